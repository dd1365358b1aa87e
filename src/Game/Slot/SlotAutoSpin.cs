using SlotModule;

/// <summary>Presses the spin button of a slot machine while its <see cref="AutoSpiner"/> counts.</summary>
public sealed class SlotAutoSpin : Component
{
    public readonly SceneEvent OnSpin = new();
    public readonly BoolEvent OnSpinPlayerSkip = new(),
        OnSlotMachineSkip = new();

    public required ServerPlatformBackend Platform { get; init; }

    /// <summary>The quickest way of showing shows wins so many times as fast.</summary>
    public float BoostSpeed = 2;

    readonly RoutineSlot _next;

    public SlotAutoSpin() => _next = new RoutineSlot(this);

    static AutoSpiner Auto => AutoSpiner.Instance;

    /// <summary>Hears each state of the spin button, and presses it when its turn has come.</summary>
    public void CheckAutoSpin(string state)
    {
        if (state != SpinButton.AutoSpin || Auto.CurrentCount < 1)
            return;
        SetSkip();
        _next.Replace(Spin());
    }

    public void SetSkip()
    {
        OnSpinPlayerSkip.Raise(Auto.SkipType != AutoSpiner.Normal);
        OnSlotMachineSkip.Raise(Auto.SkipType != AutoSpiner.Normal);
        SetExtremelyAutoSpin(restore: false);
    }

    public void SetExtremelyAutoSpin(bool restore) =>
        ZelkPlusModuleProxy.Instance.SetPayResultSpeed(
            Auto.ExtremelyFast && Auto.SkipType == AutoSpiner.Fastest && !restore ? BoostSpeed : 1
        );

    /// <summary>A spin has been shown.</summary>
    public void CheckAutoSpinSop(double scoreTimes)
    {
        SetExtremelyAutoSpin(restore: true);
        if (GameProxy.Instance.ShownResponse is not { } response)
            return;
        Auto.StopAfter(
            SlotsMachine.Instance.Credit + response.TotalScore,
            scoreTimes,
            Platform.HasJackpot || response.JackpotPayResult.Score > 0,
            PlayerProxy.Instance.GameRecordDates is [{ GameType: "FreeGame" or "BonusGame" }, ..]
        );
    }

    /// <summary>The player is at the machine again. What he has played beside it was a part of the run, too.</summary>
    /// <param name="spin">The one that has brought it.</param>
    public void CheckFeatureGame(SlotModule_SlotsResponse spin)
    {
        if (LoadingControl.Instance.FromScene is "bonusgame" or "freegame")
            Auto.StopAfter(
                SlotsMachine.Instance.Credit,
                GameProxy.Instance.FeatureGameWin / Math.Max(1, spin.Bet),
                Platform.HasJackpot,
                hasFeature: true
            );
    }

    IEnumerator<Wait> Spin()
    {
        yield return Wait.Seconds(0.05);
        yield return AutoSpiner.UntilNothingIsBought;
        if (Auto.CurrentCount < 1)
            yield break;
        OnSpin.Raise();
        Auto.AddCurrentCount(-1);
    }
}
