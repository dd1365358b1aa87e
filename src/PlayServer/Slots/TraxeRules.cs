/*
 * Plays a spin as one script, or as two when the middle reel burns. Play lets the window fall and
 * then draws whether there is a fire; without one the window is paid at once. With one, the first
 * script shows the reels as they stopped and carries the scatters, and the second is paid with the
 * middle reel wild. The moments tell a fire by the two scripts and the marks in the first.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Now and then the middle reel catches fire: it stops as it is, and then burns until it is wild. Seldom its neighbours have
/// turned wild before. What its scatters have brought stays won.
/// </summary>
sealed class TraxeRules : SlotRules
{
    const int BurnsOnceIn = 11,
        BurnsInFreeGamesOnceIn = 3,
        Middle = 2;

    public override SlotSheet Sheet => TraxeSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(TraxeSheet.Sheet))
        {
            ["fire"] = static result => result is { Scripts.Length: 2, Win: > 0 },
            ["three wild reels"] = static result =>
                result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) == 3 * TraxeSheet.Sheet.Rows,
            ["games out of the fire"] = static result => result.Scripts is [{ FreeGames: > 0 }, _],
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var burns = chance.Next(isFree ? BurnsInFreeGamesOnceIn : BurnsOnceIn) == 0;
        // The window lies row by row, so a cell's index modulo the reels is its reel. Three
        // scatters outside the middle could stand in both windows, so such a spin is paid plainly.
        if (
            !burns
            || fallen.Window.Index().Count(cell => cell.Index % Sheet.Reels != Middle && Sheet[cell.Item].Kind == SymbolKind.Scatter) > 2
        )
            return new(Pay(fallen));

        // Next(100) is 0 once in a hundred, and only then do the neighbours turn wild too.
        int[] burning = SlotMaths.Column(Sheet, Middle),
            neighbours = chance.Next(100) > 0 ? [] : [.. SlotMaths.Column(Sheet, Middle - 1), .. SlotMaths.Column(Sheet, Middle + 1)];
        var wild = Sheet.NumberOf('W');
        var stopped = SlotMaths.Put(fallen, neighbours, wild);
        // Scatters are taken from the stopped window, because in the next one the wild reel covers
        // those in the middle.
        return new(
            SlotMaths.Mark(
                stopped with
                {
                    Features = [.. SlotMaths.Scatters(Sheet, stopped.Window, spin.Bet)],
                },
                [.. burning, .. neighbours],
                SlotReply.WildReel
            ),
            Pay(SlotMaths.Put(stopped, burning, wild))
        );

        SlotOutcome Pay(SlotOutcome outcome) => SlotMaths.Pay(Sheet, outcome, spin.Bet, 1);
    }
}
