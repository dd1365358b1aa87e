using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>All folded cloth in the window becomes the same symbol before anything is paid.</summary>
sealed class TuvessaRules : SlotRules
{
    /// <summary>From so many bets on, and now and then for nothing, the thread shines while the reels still turn.</summary>
    const int Promising = 5, Bluffs = 8;

    public override SlotSheet Sheet => TuvessaSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments => new(base.Moments)
    {
        ["new cloth"] = static result => result.Scripts.Length > 1 && result.Win > 0,
        ["best cloth"] = static result => result.Scripts is [var first, var last] && last.Window[Array.IndexOf(first.Window, TuvessaSheet.Cloth)] == TuvessaSheet.FirstResult,
        ["cloth and free games"] = static result => result.Scripts.Length > 1 && result.FreeGames > 0,
    };

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        var becomes = TuvessaSheet.FirstResult + spin.Chance.Weighted(TuvessaSheet.ResultWeights);
        var result = SlotMaths.Change(fallen, SlotMaths.CellsOf(fallen.Window, TuvessaSheet.Cloth).ToDictionary(static cell => cell, _ => becomes), SlotReply.Becomes,
            window => SlotMaths.Pay(Sheet, window, spin.Bet, isFree ? Sheet.FreeMultiplier : 1));
        if (result.Scripts is not [var first, var last]) return result;
        var isPromising = last.Win >= spin.Bet * Promising || spin.Chance.Next(Bluffs) == 0;
        // Scatters bring what they bring where they fall.
        return result with { Scripts = [first with { Features = last.Features, Times = last.Times }, last with { Features = [], Sp = new() { ["hint_flag"] = isPromising ? 1 : 0 } }] };
    }
}
