/// <summary>Moves the pools below it to the player's room, once they may be seen.</summary>
public sealed class ControlGameEnterJackpot : Component
{
    const int LastRoom = 5;

    /// <summary>Further ones, that stand elsewhere.</summary>
    public List<JackpotProxy> Views = [];

    int _betLevel = -1;
    bool _CanChange,
        _IsStart;

    public int BetLevel
    {
        get => _betLevel;
        set
        {
            value = Math.Clamp(value, 0, LastRoom);
            if (value == _betLevel)
                return;
            _betLevel = value;
            Run(Change());
        }
    }

    protected override void Started() => Run(Begin());

    /// <summary>The scene is there.</summary>
    public void Stop() => _IsStart = true;

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => _IsStart);
        Views = [.. Owner.FindAll<JackpotProxy>(), .. Views];
        _CanChange = true;
    }

    /// <summary>The room may have changed again while this waited.</summary>
    IEnumerator<Wait> Change()
    {
        yield return Wait.Until(() => _CanChange);
        foreach (var view in Views)
            view.BetLevel = _betLevel;
    }
}
