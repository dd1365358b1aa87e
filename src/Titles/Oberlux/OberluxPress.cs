namespace SlotModule;

/// <summary>Counts the presses that a moment takes. For a player who only looks on, they come by themselves.</summary>
public sealed class OberluxPress : Component
{
    /// <summary>Until somebody else presses, and between his presses.</summary>
    const float Patience = 6,
        Pace = 0.5f;

    readonly RoutineSlot _helper;
    int _left;

    public OberluxPress() => _helper = new RoutineSlot(this);

    public required Button Place { get; init; }

    /// <summary>Shows how long he is waited for.</summary>
    public required PickClock Waiting { get; init; }

    /// <summary>With the presses that are left, also when they begin to be counted.</summary>
    public readonly IntEvent OnLeft = new();

    public readonly SceneEvent OnPress = new(),
        OnDone = new();

    public void Ask(int presses)
    {
        _left = Math.Max(1, presses);
        OnLeft.Raise(_left);
        Place.Owner.Active = true;
        _helper.Replace(Help());
    }

    protected override void Created()
    {
        Place.OnClick.To(this, static p => p.Press());
        Place.Owner.Active = false;
    }

    void Press()
    {
        if (_left == 0)
            return;
        _left--;
        Waiting.Stop();
        OnPress.Raise();
        OnLeft.Raise(_left);
        if (_left > 0)
            return;
        Place.Owner.Active = false;
        OnDone.Raise();
    }

    IEnumerator<Wait> Help()
    {
        var isAutomatic = AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState;
        if (!isAutomatic)
            Waiting.Begin(Patience);
        for (var (asked, pause) = (_left, isAutomatic ? Pace : Patience); _left > 0; pause = _left < asked ? Pace : Patience)
        {
            var before = _left;
            yield return Wait.Seconds(pause);
            if (_left == before)
                Place.Click();
        }
    }
}
