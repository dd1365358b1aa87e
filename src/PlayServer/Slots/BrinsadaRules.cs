/*
 * Plays a slot spin in which a dyer may land and turn neighbouring cells wild. Play puts the dyer
 * into the fallen window and collects the cells to dye, then has them changed and the result paid
 * in one step. Dyers and the moments rely on this order: the first script still shows the dyer
 * beside undyed cells, and a second script means that something was dyed.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Now and then the dyer sits on a reel. On the second and fourth he dyes the cells on both his sides, elsewhere the
/// one behind him. Scatters take no colour.
/// </summary>
sealed class BrinsadaRules : SlotRules
{
    const int DyerOnceIn = 12,
        DyerInFreeGamesOnceIn = 3;

    public override SlotSheet Sheet => BrinsadaSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(BrinsadaSheet.Sheet))
        {
            ["one side"] = static result => result is { Scripts.Length: 2, Win: > 0 } && !Dyers(result).Any(DyesBoth),
            ["both sides"] = static result => result is { Scripts.Length: 2, Win: > 0 } && Dyers(result).Any(DyesBoth),
            ["two dyers"] = static result => Dyers(result).Length == 2,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var dyed = new Dictionary<int, int>();
        if (chance.Next(isFree ? DyerInFreeGamesOnceIn : DyerOnceIn) == 0)
        {
            int[] reels = [.. Enumerable.Range(0, Sheet.Reels)];
            chance.Shuffle(reels);
            foreach (var reel in reels[..(chance.Next(6) == 0 ? 2 : 1)])
            {
                // Cells count row by row, so neighbours on a row differ by 1. A dyer that would
                // land on a scatter or a dyed cell is dropped without another try.
                var cell = chance.Next(Sheet.Rows) * Sheet.Reels + reel;
                if (!TakesColour(cell) || dyed.ContainsKey(cell))
                    continue;
                fallen = SlotMaths.Put(fallen, [cell], Sheet.NumberOf('X'));
                dyed[cell] = Sheet.NumberOf('X');
                // The first reel has nothing to its left, so its dyer dyes to the right. TryAdd
                // protects an earlier dyer: with five reels and one on cell 7, a second on cell 8
                // dyes 9 but leaves 7 as it is.
                foreach (var beside in DyesBoth(cell) ? [cell - 1, cell + 1] : new[] { reel > 0 ? cell - 1 : cell + 1 })
                    if (TakesColour(beside))
                        dyed.TryAdd(beside, Sheet.NumberOf('W'));
            }
        }

        return SlotMaths.Change(fallen, dyed, SlotReply.Becomes, script => SlotMaths.Pay(Sheet, script, spin.Bet, 1));

        bool TakesColour(int cell) => Sheet[fallen.Window[cell]].Kind != SymbolKind.Scatter;
    }

    static bool DyesBoth(int cell) => cell % BrinsadaSheet.Sheet.Reels is 1 or 3;

    static int[] Dyers(SlotResult result) =>
        result.Scripts.Length == 2 ? SlotMaths.CellsOf(result.Scripts[0].Window, BrinsadaSheet.Sheet.NumberOf('X')) : [];
}
