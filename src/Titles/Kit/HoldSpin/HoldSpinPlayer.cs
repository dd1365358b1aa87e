namespace SlotModule;

/// <summary>Plays the respins one after the other, and then has the coins paid.</summary>
public class HoldSpinPlayer : SpinStep
{
    readonly Hold _timeAddSelect = new(),
        _bonusSpin = new();

    public HoldSpinPay PayResult { get; set; } = null!;

    /// <summary>All respins, and those that are left.</summary>
    public readonly IntEvent _SetTotalTimes = new(),
        _SetCurrentTimes = new();

    /// <summary>A respin begins, with those that are left after it.</summary>
    public readonly IntEvent _OnBonusStart = new();

    /// <summary>The player may find further respins; they begin with <see cref="IsTimeAddSelectStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnTimeAddSelect = new();

    /// <summary>The last respin is over, and the coins are to be paid.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnScoreEffectPlay = new();

    /// <summary>Between two respins.</summary>
    public float PauseTime = 0.45f;

    static HoldSpinData Data => HoldSpinData.Instance;

    /// <summary>Respins that the player has still to find, where the title has such.</summary>
    protected virtual int Added => 0;

    /// <summary>A respin has been shown.</summary>
    public void IsBonusSpinStopState() => _bonusSpin.Release();

    /// <summary>The server knows of no further respins.</summary>
    public static bool CheckCurrentTimes() => Data.Times < 1;

    public void IsTimeAddSelectStopState() => _timeAddSelect.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Data.Times + Added > 0 ? PlayAll(response) : null;

    IEnumerator<Wait> PlayAll(SlotModule_SlotsResponse response)
    {
        Tell(Data.Times);
        while (!CheckCurrentTimes() || Added > 0)
        {
            if (Data.LastTimes == 0)
            {
                yield return _timeAddSelect.Reach(_OnTimeAddSelect, response, waits: true);
                Tell(Added);
            }

            yield return Wait.Seconds(Machine.Skip ? PauseTime / 2 : PauseTime);
            _SetCurrentTimes.Raise(--Data.LastTimes);
            _OnBonusStart.Raise(Data.LastTimes);
            _bonusSpin.Close(waits: true);
            HoldSpinReels.Instance.SlotModule_Spin(response.Bet);
            yield return _bonusSpin.Passed;
            if (Data.LastTimes != Data.Times)
                Tell(Data.Times);
        }

        _OnScoreEffectPlay.Raise(response);
        yield return Wait.For(PayResult.Within(response));
        RevertFeatureGameResult(response);
    }

    void Tell(int times)
    {
        Data.LastTimes = times;
        _SetTotalTimes.Raise(Data.Rounds + times);
        _SetCurrentTimes.Raise(times);
    }

    /// <summary>The spin goes on as one that has won what the coins have paid.</summary>
    static void RevertFeatureGameResult(SlotModule_SlotsResponse response)
    {
        response.FeatureGameResult =
        [
            .. response.FeatureGameResult.Where(static result => result.FeatureID != SlotModule_FeatureGameResult.BonusGame),
        ];
        response.CurrentScore += Data.win;
    }
}
