using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Each lamp pays, and lets three small reels turn.</summary>
sealed class ZelkRules : RingRules
{
    public override SlotSheet Sheet => ZelkSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments => field ??= new(base.Moments)
    {
        ["three alike"] = static result => result.Round is LampGame game && Array.Exists(game.Data, static round => round.CurRoll.Distinct().Count() == 1),
    };

    protected override LampRing Ring => ZelkSheet.Ring;

    protected override (string[] Window, long Times) Open(SlotSymbol lamp, Random chance)
    {
        var small = Ring.Machine;
        var fallen = SlotMaths.Fall(small, chance, isFree: true);
        return ([.. fallen.Window.Select(static symbol => $"{symbol - 1}")], SlotMaths.Wins(small, fallen.Window, 1).Sum(static win => win.Amount));
    }

    protected override long PriceAgain(LampRound round) => Ring.Machine.Symbols[int.Parse(round.CurRoll[0], null)].PayOf(round.CurRoll.TakeWhile(key => key == round.CurRoll[0]).Count() - Ring.Machine.Fewest);
}
