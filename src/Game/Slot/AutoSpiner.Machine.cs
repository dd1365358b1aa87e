using SlotModule;

/// <summary>At a slot machine it presses the spin button itself, and hears what each spin has brought.</summary>
public sealed partial class AutoSpiner
{
    /// <summary>What belongs to the quickest way of showing.</summary>
    public sealed class ExtremelyAutoSpinSetting
    {
        /// <summary>Offers it to the player. It is seen where the machine has that way.</summary>
        public SceneObject? ExtremelyAutoSpin;

        /// <summary>Wins are shown so many times as fast.</summary>
        public float BoostSpeed = 2;
    }

    public readonly SceneEvent OnSpin = new();
    public readonly BoolEvent OnSpinPlayerSkip = new(),
        OnSlotMachineSkip = new();

    readonly RoutineSlot _next;

    public AutoSpiner() => _next = new RoutineSlot(this);

    public ExtremelyAutoSpinSetting ExtremelySetting { get; } = new();

    /// <summary>Knows what a spin has brought, where there are spins.</summary>
    public ServerPlatformBackend? Platform { get; init; }

    /// <summary>The last state of the spin button.</summary>
    public string ButtonSwitcherState { get; private set; } = "";

    /// <summary>Hears each state of the spin button, and presses it when its turn has come.</summary>
    public void CheckAutoSpin(string state)
    {
        ButtonSwitcherState = state;
        if (state == SpinButton.Spin && ZelkPlusModuleProxy.IsExist())
            LeaveSkip();
        if (state != SpinButton.AutoSpin || CurrentCount < 1)
            return;
        SetSkip();
        _next.Replace(Spin());
    }

    public void SetSkip()
    {
        OnSpinPlayerSkip.Raise(SkipType != Normal);
        OnSlotMachineSkip.Raise(SkipType != Normal);
        SetExtremelyAutoSpin(restore: false);
    }

    /// <summary>The pace of a run that ended before its next spin is not that of the player's own.</summary>
    void LeaveSkip()
    {
        OnSpinPlayerSkip.Raise(false);
        OnSlotMachineSkip.Raise(false);
        SetExtremelyAutoSpin(restore: true);
    }

    public void SetExtremelyAutoSpin(bool restore) =>
        ZelkPlusModuleProxy.Instance.SetPayResultSpeed(ExtremelyFast && SkipType == Fastest && !restore ? ExtremelySetting.BoostSpeed : 1);

    /// <summary>A spin has been shown.</summary>
    public void CheckAutoSpinSop(double scoreTimes)
    {
        SetExtremelyAutoSpin(restore: true);
        if (GameProxy.Instance.ShownResponse is not { } response)
            return;
        StopAfter(
            SlotsMachine.Instance.Credit + response.TotalScore,
            scoreTimes,
            Platform is { HasJackpot: true } || response.JackpotPayResult.Score > 0,
            PlayerProxy.Instance.GameRecordDates is [{ GameType: "FreeGame" or "BonusGame" }, ..]
        );
    }

    /// <summary>The player is at the machine again. What he has played beside it was a part of the run, too.</summary>
    /// <param name="spin">The one that has brought it.</param>
    public void CheckFeatureGame(SlotModule_SlotsResponse spin)
    {
        if (LoadingControl.Instance.FromScene is "bonusgame" or "freegame")
            StopAfter(
                SlotsMachine.Instance.Credit,
                GameProxy.Instance.FeatureGameWin / Math.Max(1, spin.Bet),
                Platform is { HasJackpot: true },
                hasFeature: true
            );
    }

    IEnumerator<Wait> Spin()
    {
        yield return Wait.Seconds(0.05);
        yield return UntilNothingIsBought;
        if (CurrentCount < 1)
            yield break;
        OnSpin.Raise();
        AddCurrentCount(-1);
    }
}
