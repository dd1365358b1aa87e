/*
 * Draws one of two vial colours as the winner, turns its vials into Flacon and all vials of the
 * other colour into one shared symbol, then pays the changed window. Play rests on
 * SlotMaths.Change for the two steps and passes the result through TellEarly. It then rewrites the
 * first script, so that it shows what happens to each cell and names the winner, which Tells reads
 * back.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>One colour of vials wins and turns wild; those of the other become the same symbol.</summary>
sealed class ZarupelRules : OneSymbolRules
{
    public override SlotSheet Sheet => ZarupelSheet.Sheet;

    protected override int Hidden => ZarupelSheet.Amber;

    /// <summary>
    /// Looks at the window of the first script, where the vials still have their own colours.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["both colours"] = static result =>
                result.Win > 0
                && result.Scripts[0].Window.Contains(ZarupelSheet.Amber)
                && result.Scripts[0].Window.Contains(ZarupelSheet.Lilac),
        };

    /// <summary>Here they say which colour wins.</summary>
    protected override bool Tells(SlotResult result, int wanted) =>
        result.Scripts[0].Sp.GetValueOrDefault("sp_obj") is int winner && winner == wanted;

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        int[] colours = [ZarupelSheet.Amber, ZarupelSheet.Lilac];
        // Either colour wins with the same chance, while the weights choose the shared symbol,
        // counted from FirstResult.
        var (winner, scent) = (colours[spin.Chance.Next(colours.Length)], FirstResult + spin.Chance.Weighted(Weights));
        // A cell holds one symbol, so no key can come twice from the two colours.
        var vials = colours
            .SelectMany(colour => SlotMaths.CellsOf(fallen.Window, colour))
            .ToDictionary(static cell => cell, cell => fallen.Window[cell] == winner ? ZarupelSheet.Flacon : scent);
        var result = TellEarly(
            spin,
            SlotMaths.Change(fallen, vials, 0, window => SlotMaths.Pay(Sheet, window, spin.Bet, isFree ? Sheet.FreeMultiplier : 1))
        );
        // The marks belong to a pair of scripts, before and after the change; any other result
        // goes out untouched.
        if (result.Scripts is not [var first, var last])
            return result;
        // Each cell gets Rolls, and a vial also the flag for its fate: WildCell for the winner,
        // Becomes for the other colour.
        var marks = fallen.Window.Select(
            (symbol, cell) =>
                SlotReply.Rolls
                | (
                    !vials.ContainsKey(cell) ? 0
                    : symbol == winner ? SlotReply.WildCell
                    : SlotReply.Becomes
                )
        );
        return result with
        {
            Scripts =
            [
                first with
                {
                    Scheme = [.. marks],
                    Sp = new() { ["sp_obj"] = winner },
                },
                last,
            ],
        };
    }
}
