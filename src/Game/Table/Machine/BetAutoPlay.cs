using SlotModule;

namespace BetGameModule;

/// <summary>
/// Plays the same chips again and again: <see cref="BetAutoButton"/> counts the rounds and makes their bets, <see cref="AutoSpiner"/> knows
/// how many the player wants and what ends them.
/// </summary>
public sealed class BetAutoPlay : Component
{
    const float LookTime = 0.8f;

    readonly RoutineSlot _look;

    public BetAutoPlay() => _look = new RoutineSlot(this);

    public required BetMachineParts Parts { get; init; }

    public required AutoSpiner Limits { get; init; }

    public required BetAutoButton Rounds { get; init; }

    /// <summary>With the button that starts a run and ends it.</summary>
    public static BetAutoPlay Build(BetMachineParts parts, float x, float y)
    {
        var (item, manager, chips) = (parts.Machine.Owner, parts.Manager, parts.Levels.betGameBetCoinGroup);
        var (limits, rounds) = (
            item.Add(new AutoSpiner()),
            item.Add(
                new BetAutoButton { _AutoBetTime = LookTime, IsHeld = static () => AutoSpiner.IsBuying || MachineGameReserved.IsAsking }
            )
        );
        var play = item.Add(
            new BetAutoPlay
            {
                Parts = parts,
                Limits = limits,
                Rounds = rounds,
            }
        );
        var button = parts.Frame.Bar.Button("slot.auto", Tone.Green, x, y, 70, 38, 16);
        AutoSpinerPanel.Lead(button, limits, AutoSpinerPanel.BuildForBets(parts.Frame.Scene));
        limits.OnCurrentCount.To(rounds, static (r, left) => r.BetCurrentCount = left);
        // A run without end loses none.
        rounds._OnCurrentCount.To(limits, (l, _) =>
        {
            l.AddCurrentCount(-1);
            rounds.BetCurrentCount = l.CurrentCount;
        });
        limits.OnStartAutoSpin.To(chips, static c => c.ButtonCoinGroupEnabled(false));
        limits.OnStartAutoSpin.To(rounds, r =>
        {
            parts.Own.TakeLying(parts.Bets.SelfBetChipArray);
            r.CheckAutoBet("autobetstart");
        });
        limits.OnStopAutoSpin.To(chips, static c => c.ButtonCoinGroupEnabled(true));
        limits.OnStopAutoSpin.To(rounds, static r => r.AutoBetStop());
        rounds._OnAutoBetStart.To(play, static p => p.Play());
        rounds._OnAutoBetBet.To(manager, static m => m.UseAutoBetCheck());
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
            Limits.CheckAutoBetStop(win / bet, hasJackpot: false);
        Limits.ShowStopPanel();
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
        if (Limits.isInAutoSpinState)
            Limits.Stop();
    }

    /// <summary>What is still being counted can't be read yet.</summary>
    IEnumerator<Wait> Look()
    {
        yield return Wait.Until(() => Parts.Frame.Win.GetCurrentValue() >= Parts.Own.PlayerTotalWin);
        Rounds.CheckAutoBet($"{Rounds._autoStatus}");
    }
}
