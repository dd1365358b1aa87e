namespace SlotModule;

/// <summary>Plays the respins one after the other, and then has the coins paid.</summary>
public class HoldSpinPlayer : SpinStepSingleton<HoldSpinPlayer>
{
    /// <summary>For no effect does the spin wait longer.</summary>
    const float LongestEffect = 2;

    readonly Hold _timeAddSelect = new(),
        _timeSet = new(),
        _bonusSpin = new(),
        _scoreEffect = new();

    /// <summary>What a player who comes back had left, and all that were his.</summary>
    public int ReconnectBgRemainder { get; set; }

    public int ReconnectBgTotalTimes { get; set; }

    /// <summary>All respins, and those that are left. The next one waits until the player has seen that: <see cref="IsTimeSetStopState"/>.</summary>
    public readonly IntEvent _SetTotalTimes = new(),
        _SetCurrentTimes = new();

    /// <summary>The games that were added have been seen.</summary>
    public readonly SceneEvent _OnTimeSetStop = new();

    /// <summary>The cells are about to turn for the first time.</summary>
    public readonly SceneEvent _BonusGameInit = new();

    /// <summary>A respin begins, with those that are left after it.</summary>
    public readonly IntEvent _OnBonusStart = new();

    /// <summary>The player may find further respins; they begin with <see cref="IsTimeAddSelectStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnTimeAddSelect = new();

    /// <summary>The last respin is over. The spin goes on when the coins are paid: <see cref="IsScoreEffectStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnScoreEffectPlay = new();

    /// <summary>Nothing is to shine on the cells any more. The spin goes on when nothing does, there or below it.</summary>
    public readonly SceneEvent _OnEffectDespawn = new();

    public SceneObject? _HintEffectRoot { get; set; }

    /// <summary>Between two respins.</summary>
    public float PauseTime = 0.45f;

    /// <summary>The feature whose games they are.</summary>
    public int _featureId = SlotModule_FeatureGameResult.BonusGame;

    static HoldSpinData Data => HoldSpinData.Instance;

    /// <summary>The spin that has brought the coins.</summary>
    public SlotModule_SlotsResponse? CurrentResponse
    {
        get => field ??= Data.Response;
        set;
    }

    /// <summary>What it had won before they were held, and the games that it has brought.</summary>
    public double OriLineTotalWin { get; private set; }

    public SlotModule_FeatureGameResult[] OriFeatureGameResult { get; set; } = [];

    /// <summary>The first coin that passes by on a cell promises much, as long as none of them has turned.</summary>
    public bool _ShouldBonusGameInit { get; private set; }

    /// <summary>Respins that the player has still to find, where the title has such.</summary>
    protected virtual int Added => 0;

    /// <summary>Plays the respins of the spin that is shown now.</summary>
    public void Play() => Play(GameProxy.Instance.ShownResponse ?? new());

    public void ShouldBonusGameInitState(bool state) => _ShouldBonusGameInit = state;

    public void IsTimeSetStopState(bool state = true)
    {
        _timeSet.Close(waits: !state);
        if (state)
            _OnTimeSetStop.Raise();
    }

    /// <summary>A respin has been shown.</summary>
    public void IsBonusSpinStopState(bool state = true) => _bonusSpin.Close(waits: !state);

    public void IsScoreEffectStopState(bool state = true) => _scoreEffect.Close(waits: !state);

    /// <summary>The server knows of no further respins. Otherwise the machine counts on from where it counts: a coin begins all of them anew.</summary>
    public bool CheckCurrentTimes()
    {
        if (Data.LastTimes != Data.Times)
            Tell(Data.Times);
        return Data.Times < 1;
    }

    public void IsTimeAddSelectStopState(bool state = true) => _timeAddSelect.Close(waits: !state);

    /// <summary>The cells turn in place of the machine's reels.</summary>
    public void BonusGameIntoInit()
    {
        RandEngineProxy.Instance.GameSlotType = Data.IntoSlotType;
        HoldSpinReels.Instance.TakeOver(CurrentResponse ?? new());
    }

    /// <summary>The reels are there again.</summary>
    public void BonusGameExit()
    {
        HoldSpinReels.Instance.GiveBack();
        (CurrentResponse, RandEngineProxy.Instance.GameSlotType) = (null, Data.ExitSlotType);
    }

    /// <summary>The spin goes on as one that has won what the coins have paid, with the other games that it has brought.</summary>
    public void RevertFeatureGameResult(SlotModule_SlotsResponse response)
    {
        response.FeatureGameResult = Array.FindAll(OriFeatureGameResult, static result =>
            result.FeatureID != SlotModule_FeatureGameResult.BonusGame
        );
        response.CurrentScore = OriLineTotalWin + Data.win;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, static result => result.FeatureID == SlotModule_FeatureGameResult.BonusGame)
            ? PlayAll(response)
            : null;

    IEnumerator<Wait> PlayAll(SlotModule_SlotsResponse response)
    {
        (OriLineTotalWin, OriFeatureGameResult) = (response.CurrentScore, response.FeatureGameResult);
        var (times, total, since) = (
            response.FeatureGameResult.Where(result => result.FeatureID == _featureId).Sum(static result => result.PlayTimes),
            0,
            Clock.Now
        );
        // Whoever comes back to respins of both kinds has found the hidden ones. Otherwise they are among those that he has left.
        var hasFound = ReconnectBgRemainder > 0 && Data.Times > 0 && Added > 0;
        // Only a server knows of respins that somebody has left.
        if (Machine.IsPaid)
        {
            var hidden = hasFound ? 0 : Added;
            (times, total) = (ReconnectBgRemainder > 0 ? Math.Max(0, ReconnectBgRemainder - hidden) : times, ReconnectBgTotalTimes);
            (ReconnectBgRemainder, ReconnectBgTotalTimes) = (0, 0);
        }

        Tell(times, total);
        yield return _timeSet.Passed;
        _BonusGameInit.Raise();
        _ShouldBonusGameInit = false;
        for (var isOver = times < 1; !isOver || Added > 0 && !hasFound; isOver = CheckCurrentTimes())
        {
            if (Data.LastTimes == 0)
            {
                hasFound = true;
                yield return _timeAddSelect.Reach(_OnTimeAddSelect, response, waits: true);
                since = Clock.Now;
                Tell(Added);
            }

            yield return Wait.Until(() => _timeSet.IsOver && Clock.Now >= since + (Machine.Skip ? PauseTime / 2 : PauseTime));
            _bonusSpin.Close(waits: true);
            _OnBonusStart.Raise(--Data.LastTimes);
            HoldSpinReels.Instance.SlotModule_Spin(response.Bet);
            yield return _bonusSpin.Passed;
            since = Clock.Now;
        }

        yield return _scoreEffect.Reach(_OnScoreEffectPlay, CurrentResponse ?? response);
        RevertFeatureGameResult(response);
        _OnEffectDespawn.Raise();
        var latest = Clock.Now + LongestEffect;
        yield return Wait.Until(() => _HintEffectRoot?.Find<AnimationEffect>() is null || Clock.Now >= latest);
    }

    /// <param name="total">At least so many were his.</param>
    void Tell(int times, int total = 0)
    {
        Data.LastTimes = times;
        _timeSet.Close(waits: _SetCurrentTimes.IsHeard);
        _SetTotalTimes.Raise(Math.Max(total, Data.Rounds + times));
        _SetCurrentTimes.Raise(times);
    }
}
