using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Five marmots or more come to the table together, wherever they lie, and pay for themselves.</summary>
sealed class SkiHutRules : SlotRules
{
    public override SlotSheet Sheet => SkiHutSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments) { ["marmots"] = static result => result.Scripts[0].OwnWin > 0 };

    public override SlotResult Play(SlotSpin spin)
    {
        var paid = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        int[] marmots = SlotMaths.CellsOf(paid.Window, SkiHutSheet.Marmot);
        if (marmots.Length < SkiHutSheet.FewestMarmots)
            return new(paid);
        var win = spin.Bet * (marmots.Length - SkiHutSheet.FewestMarmots + 2);
        return new(
            SlotMaths.Mark(paid, marmots, SlotReply.Expands) with
            {
                OwnWin = win,
                Sp = new() { ["obj"] = SkiHutSheet.Marmot, ["win"] = win },
            }
        );
    }

    /// <summary>Two bets, and one more for each marmot after the fifth.</summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Scripts[0].Scheme.Count(static word => (word & SlotReply.Expands) != 0) is >= 5 and var marmots
            ? (marmots - 3) * spin.Bet
            : 0;
}
