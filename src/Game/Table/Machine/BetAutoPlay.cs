using SlotModule;

namespace BetGameModule;

/// <summary>Plays the same chips again and again, as long as the machine's <see cref="AutoSpiner"/> counts.</summary>
public sealed class BetAutoPlay : Component
{
    const double LookTime = 0.8;

    readonly RoutineSlot _wait;

    public BetAutoPlay() => _wait = new RoutineSlot(this);

    public required BetMachineParts Parts { get; init; }

    static AutoSpiner Auto => AutoSpiner.Instance;

    /// <summary>With the button that starts a run and ends it.</summary>
    public static BetAutoPlay Build(BetMachineParts parts, float x, float y)
    {
        var item = parts.Machine.Owner;
        var counter = item.Add(new AutoSpiner());
        var play = item.Add(new BetAutoPlay { Parts = parts });
        var button = parts.Frame.Bar.Button("slot.auto", Tone.Green, x, y, 70, 38, 16);
        AutoSpinerPanel.Lead(button, counter, AutoSpinerPanel.BuildForBets(parts.Frame.Scene));
        counter.OnStartAutoSpin.To(play, static p => p.Go(0));
        parts.Backend._APIError.To(static () =>
        {
            if (Auto.isInAutoSpinState)
                Auto.Stop();
        });
        return play;
    }

    /// <summary>A play was seen to its end.</summary>
    public void Shown(double win)
    {
        if (Parts.Own.PlayerTotalBet is > 0 and var bet)
            Auto.StopAfter(PlayerProxy.Instance.PlayerScoreCredit, win / bet, hasJackpot: false, hasFeature: false);
        Auto.ShowStopPanel();
        Go(LookTime);
    }

    void Go(double delay) => _wait.Replace(Play(delay));

    IEnumerator<Wait> Play(double delay)
    {
        if (delay > 0)
        {
            // What is still being counted can't be read yet.
            yield return Wait.Until(() => Parts.Frame.Win.GetCurrentValue() >= Parts.Own.PlayerTotalWin);
            yield return Wait.Seconds(delay);
        }

        yield return AutoSpiner.UntilNothingIsBought;
        // What is under way comes first; its end leads here again.
        if (Auto.CurrentCount < 1 || Parts.Frame.IsBusy())
            yield break;
        Parts.Machine.GameSpin();
        // An engine on this machine has answered by now.
        if (Parts.Frame.IsBusy())
            Auto.AddCurrentCount(-1);
        else
            Auto.Stop();
    }
}
