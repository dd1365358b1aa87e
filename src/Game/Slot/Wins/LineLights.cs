namespace SlotModule;

/// <summary>Switches a pay line's lamps with its drawing.</summary>
public sealed class LineLightController : Component
{
    internal const string Flash = "Flash";

    public required SceneObject[] _lights { get; init; }

    public WinLineManager? _winLineManager { get; init; }

    public void LightSwitch(bool value)
    {
        foreach (var light in _lights)
            light.Active = value;
    }

    /// <summary>Lamps that can't flash just stay on.</summary>
    public void PlayLightAnimation()
    {
        foreach (var light in _lights)
            light.Get<StateMachine>()?.Trigger(Flash);
    }

    protected override void Shown()
    {
        LightSwitch(true);
        _winLineManager?.AddWinLineInList(this);
    }

    protected override void Hidden() => LightSwitch(false);
}

/// <summary>Remembers the lines that have been shown, so that their lamps can flash when the drawings have gone.</summary>
public sealed class WinLineManager : Component
{
    readonly List<LineLightController> _winLines = [];

    public void AddWinLineInList(LineLightController line) => _winLines.Add(line);

    public void PlayWinLineFlashAnimtion()
    {
        foreach (var line in _winLines)
            FlashOne(line);
    }

    /// <param name="index">Counted in the order in which the lines were shown.</param>
    public void PlayWinLineFlashAnimationAlone(int index)
    {
        if (index >= 0 && index < _winLines.Count)
            FlashOne(_winLines[index]);
    }

    public void CloseLineLightAlone(int index)
    {
        if (index >= 0 && index < _winLines.Count)
            _winLines[index].LightSwitch(false);
    }

    /// <summary>Puts the lamps out and forgets the lines.</summary>
    public void CloseAllLineLight()
    {
        foreach (var line in _winLines)
            line.LightSwitch(false);
        _winLines.Clear();
    }

    static void FlashOne(LineLightController line)
    {
        line.LightSwitch(true);
        line.PlayLightAnimation();
    }
}
