namespace BetGameModule;

/// <summary>
/// Plays the same chips again and again, as <see cref="AutoSpiner"/> tells it to: that knows how many plays the player wants, and what ends
/// them.
/// </summary>
public sealed class BetAutoPlay : Component
{
    const float LookTime = 0.8f;

    readonly RoutineSlot _look;

    public BetAutoPlay() => _look = new RoutineSlot(this);

    public required BetMachineParts Parts { get; init; }

    public required AutoSpiner Auto { get; init; }

    /// <summary>With the button that starts a run and ends it.</summary>
    public static BetAutoPlay Build(BetMachineParts parts, float x, float y)
    {
        var (item, manager, chips) = (parts.Machine.Owner, parts.Manager, parts.Levels.betGameBetCoinGroup);
        var run = item.Add(new AutoSpiner { AutoBetTime = LookTime });
        var play = item.Add(new BetAutoPlay { Parts = parts, Auto = run });
        var button = parts.Frame.Bar.Button("slot.auto", Tone.Green, x, y, 70, 38, 16);
        AutoSpinerPanel.Lead(button, run, AutoSpinerPanel.BuildForBets(parts.Frame.Scene));
        run.OnStartAutoSpin.To(chips, static c => c.ButtonCoinGroupEnabled(false));
        run.OnStartAutoSpin.To(run, r =>
        {
            parts.Own.TakeLying(parts.Bets.SelfBetChipArray);
            r.CheckAutoBet("autobetstart");
        });
        run.OnStopAutoSpin.To(chips, static c => c.ButtonCoinGroupEnabled(true));
        run.OnStopAutoSpin.To(run, static r => r.AutoBetStop());
        run.OnAutoBetStart.To(play, static p => p.Play());
        run.OnAutoBetBet.To(manager, static m => m.UseAutoBetCheck());
        manager._OnCanUseAutoBet.To(play, static p => p.Again());
        manager._OnUseAutoBet.To(play, static p =>
        {
            // Not every machine takes chips back by itself that the player has taken away.
            if (p.Parts.Own.PlayerTotalBet > 0)
                p.Play();
            else
                p.Stop();
        });
        foreach (var ends in (SceneEvent[])[manager._OnStopAutoBet, parts.Machine._OutOfCoinsEvent, parts.Backend.ApiError])
            ends.To(play, static p => p.Stop());
        return play;
    }

    /// <summary>A play was seen to its end.</summary>
    public void Shown(double win)
    {
        if (Parts.Own.PlayerTotalBet is > 0 and var bet)
            Auto.CheckAutoBetStop(win / bet, hasJackpot: false);
        Auto.ShowStopPanel();
        _look.Replace(Look());
    }

    void Play()
    {
        Parts.Machine.GameSpin();
        // An engine on this machine has answered by now.
        if (!Parts.Frame.IsBusy())
            Stop();
    }

    /// <summary>What still lies there is played as it is.</summary>
    void Again()
    {
        if (Parts.Own.PlayerTotalBet > 0)
            Play();
        else
            Parts.Manager.UseAutoBet();
    }

    void Stop()
    {
        if (Auto.isInAutoSpinState)
            Auto.Stop();
    }

    /// <summary>What is still being counted can't be read yet.</summary>
    IEnumerator<Wait> Look()
    {
        yield return Wait.Until(() => Parts.Frame.Win.GetCurrentValue() >= Parts.Own.PlayerTotalWin);
        Auto.CheckAutoBet($"{Auto.autoStatus}");
    }
}
