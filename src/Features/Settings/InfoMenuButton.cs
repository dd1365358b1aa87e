/// <summary>Lets a menu slide out and back in.</summary>
public sealed class InfoMenuButton : Component
{
    /// <summary>How long the menu slides, in seconds.</summary>
    public float ShiftDuration = 0.2f;

    public WebAddressPathParameter _WebAddressPathParameter = new();

    /// <summary>With the address of the questions that others had.</summary>
    public readonly StringEvent _OpenFAQ = new();

    public readonly SceneEvent _OpenInfoMenu = new(),
        _CloseInfoMenu = new();

    readonly RoutineSlot _sliding;

    public InfoMenuButton() => _sliding = new RoutineSlot(this);

    public required SceneObject InfoMenuObject { get; init; }

    public bool OnMoving => _sliding.IsRunning;

    /// <summary>The menu is out.</summary>
    public bool OnSelect { get; private set; }

    public void SwitchActive()
    {
        if (OnMoving)
            return;
        if (OnSelect)
            DeSelect();
        else
            Select();
    }

    public void Select() => _OpenInfoMenu.Raise();

    public void DeSelect() => _CloseInfoMenu.Raise();

    public void OpenFAQ()
    {
        if (_WebAddressPathParameter.GetSpokenAddress("FAQ") is { Length: > 0 } address)
            _OpenFAQ.Raise(address);
    }

    public void OpenFaceBookMessager()
    {
        if (_WebAddressPathParameter.GetSpokenAddress("FacebookMessager") is { Length: > 0 } address)
            PageReader.Open(address);
    }

    /// <param name="Shift">How far up the menu moves; below zero it moves down.</param>
    public void PlayShift(float Shift) => _sliding.Start(Slide(Shift));

    IEnumerator<Wait> Slide(float shift)
    {
        InfoMenuObject.Active = true;
        var (from, start) = (InfoMenuObject.AnchoredPosition, Clock.Now);
        for (var share = 0f; share < 1; share = Clock.ShareOf(ShiftDuration, start))
        {
            InfoMenuObject.AnchoredPosition = from + new Vector2(0, share * shift);
            yield return Wait.Frame;
        }

        InfoMenuObject.AnchoredPosition = from + new Vector2(0, shift);
        // Once it is in, the keys are not left there.
        InfoMenuObject.Active = OnSelect = !OnSelect;
    }
}
