namespace SlotModule;

/// <summary>Counts the spins of a gale, also for whoever comes back into it.</summary>
public sealed class Ylvane_MainSceneManager : SpinStep
{
    bool _isFreeSpinning;

    /// <summary>It has just begun.</summary>
    public bool IsInit { get; private set; }

    /// <summary>Spins that are left, and all of them; 0 while it is calm.</summary>
    public int Current { get; set; }

    public int Total { get; set; }

    /// <summary>The next spin takes no bet.</summary>
    public bool IsBlowing => _isFreeSpinning && Current > 0;

    public readonly IntEvent OnCurrent = new(),
        OnTotal = new();

    public readonly SlotModule_SlotsResponseEvent OnStart = new(),
        OnMiniEffectStop = new();

    /// <summary>The player has come back in the middle of it.</summary>
    public readonly SceneEvent OnReconnectInit = new();

    /// <summary>With what it has brought until then.</summary>
    public readonly DoubleEvent OnReconnectTotalWin = new();

    public void SetFreeSpinInfo()
    {
        OnCurrent.Raise(Current);
        OnTotal.Raise(Total);
    }

    public void ServerLastrollToYlvane(Dictionary<string, object?> lastRoll)
    {
        // Free games that were won in it have left their own windows as the last ones.
        var won = 0.0;
        foreach (var script in lastRoll.Map("symbolRecord").Map("mg").Maps("script"))
        {
            if (script.Map("sp") is not { } sp)
                continue;
            Read(sp);
            won = sp.Amount("total_win");
        }

        if (!IsBlowing)
            return;
        Total = Zelk.Sheets.YlvaneSheet.GaleSpins;
        OnReconnectInit.Raise();
        OnReconnectTotalWin.Raise(won);
        SetFreeSpinInfo();
    }

    /// <summary>A spin has been shown; the last one ends the gale.</summary>
    public void Reset(SlotModule_SlotsResponse response)
    {
        if (Total == 0 || Current > 0)
            return;
        Total = 0;
        SetFreeSpinInfo();
        OnMiniEffectStop.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Read(response.sp);
        IsInit = _isFreeSpinning && Total < 1;
        if (!_isFreeSpinning)
            return null;
        if (IsInit)
        {
            Total = Current + 1;
            OnStart.Raise(response);
        }

        SetFreeSpinInfo();
        return null;
    }

    void Read(Dictionary<string, object?> sp)
    {
        if (sp.ContainsKey("mini_fg_flag"))
            _isFreeSpinning = sp.Int("mini_fg_flag") == 1;
        Current = _isFreeSpinning ? sp.Int("times", 0) : 0;
    }
}

/// <summary>The wind runs through the reel that it keeps wild, and what it brings is added up.</summary>
public sealed class Ylvane_MiniFGController : GiveWildReelPlayer_V2
{
    public required Ylvane_MainSceneManager _MainSceneManager { get; init; }

    /// <summary>Another spin of the gale follows, or it is over.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSpin = new(),
        _OnFinish = new();

    /// <summary>With all that the gale has brought.</summary>
    public readonly DoubleEvent _OnChip = new();

    /// <summary>All its spins are played for this one.</summary>
    public double Bet { get; set; }

    public double MiniFGTotal
    {
        get;
        set
        {
            field = value;
            _OnChip.Raise(value);
        }
    }

    /// <summary>A spin's wins have been shown.</summary>
    public void Count(SlotModule_SlotsResponse response)
    {
        if (_MainSceneManager.Total == 0)
            return;
        MiniFGTotal += response.CurrentScore;
        (_MainSceneManager.Current > 0 ? _OnSpin : _OnFinish).Raise(response);
    }
}

/// <summary>A row of houses, and the wolf before them. Each that falls lets the free games' wins count more.</summary>
public sealed class Ylvane_FreeSceneManager : SpinStep
{
    readonly Hold _blown = new();

    public const string Blow = "Select",
        Fail = "Fail";

    public required Character _wolfAni { get; init; }

    /// <summary>In their order.</summary>
    public required SceneObject[] _houseAni { get; init; }

    /// <summary>Around the house that the wolf stands before.</summary>
    public required SceneObject _border { get; init; }

    public readonly SceneEvent OnBlow = new(),
        OnStands = new();

    /// <summary>With the house that has fallen, counted from 1.</summary>
    public readonly IntEvent OnFall = new();

    /// <summary>The house before the wolf, counted from 1.</summary>
    public int Round { get; private set; } = 1;

    /// <summary>The wolf has blown.</summary>
    public void WolfBlowFinish() => _blown.Release();

    public void ServerLastRollToYlvaneFG(Dictionary<string, object?> lastRoll)
    {
        foreach (var script in lastRoll.Map("reel").Maps("script"))
            if (script.Map("sp") is { } sp)
                Round = sp.Int("multi_index", 0) + 1;
        Initial();
    }

    public void Initial()
    {
        for (var house = 0; house < _houseAni.Length; house++)
            _houseAni[house].Get<Group>()!.Alpha = house < Round - 1 ? 0.25f : 1;
        _border.Position = _houseAni[Round - 1].Position;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.sp.Int("multi_index", -1) is >= 0 and var house && house < _houseAni.Length ? Show(house + 1) : null;

    IEnumerator<Wait> Show(int next)
    {
        if (next == Round && (Machine.Skip || Round == _houseAni.Length))
            yield break;
        _blown.Close(waits: true);
        OnBlow.Raise();
        _wolfAni.Act(next == Round ? Fail : Blow);
        var latest = Clock.Now + 3;
        yield return Wait.For(Motions.Shake(7, 6).Over(_houseAni[Round - 1], 0.6));
        if (next == Round)
        {
            OnStands.Raise();
            yield break;
        }

        yield return _blown.Passed;
        for (; Round < next && Clock.Now < latest; Round++)
        {
            OnFall.Raise(Round);
            yield return Wait.For(Motions.Spin(-70).Over(_houseAni[Round - 1], 0.35));
            yield return Wait.For(Motions.Slide(0, 0).Over(_houseAni[Round - 1], 0));
        }

        Round = next;
        Initial();
        yield return Wait.For(Motions.Pulse(0.35f).Over(_houseAni[Round - 1], 0.6));
    }
}
