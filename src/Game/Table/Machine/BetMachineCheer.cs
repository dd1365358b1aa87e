/*
 * Celebrates a win of at least ten times the bet and hands it to the caller's callback when the
 * show is over, or at once if there is none.
 */
namespace BetGameModule;

/// <summary>A win of many stakes is celebrated before the machine goes on, where its scene knows how.</summary>
public sealed class BetMachineCheer : Component
{
    const double Many = 10,
        CheerTime = 3.4;

    readonly RoutineSlot _show;

    public BetMachineCheer() => _show = new RoutineSlot(this);

    public required BetMachineParts Parts { get; init; }

    public void Play(double win, Action<double> then)
    {
        // BigWin.Play comes last because it starts the show: 90 won on a bet of 10 doesn't get
        // that far.
        if (
            Parts.Own.PlayerTotalBet is > 0 and var bet
            && win >= bet * Many
            && EffectPool.IsExist()
            && BigWin.Play(TableEffects.BigWin, EffectPool.Instance.Owner, win) is { } show
        )
            _show.Replace(Cheer(show, win, then));
        else
            then(win);
    }

    IEnumerator<Wait> Cheer(Effect show, double win, Action<double> then)
    {
        Parts.Frame.Sounds.PlayCustomizedAudio("bigWin");
        yield return Wait.Seconds(CheerTime);
        BigWin.Stop(show);
        then(win);
    }
}
