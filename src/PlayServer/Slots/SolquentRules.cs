using Zelk.Sheets;
using static Zelk.Sheets.SolquentSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Three tunnels are dug at once. What comes first belongs to the one that the player will choose, whichever that is.
/// </summary>
sealed class SolquentRules : ShownRules
{
    public override SlotSheet Sheet => SolquentSheet.Sheet;

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is Show { Data: [{ Result: var dig }] } ? dig.Path[0].Sum() * dig.Worth / 100 * dig.Multi[0] : 0;

    protected override (object Game, long Win) PlayBonus(SlotSpin spin, int times)
    {
        var (chance, worth) = (spin.Chance, spin.Bet / StepsPerBet);
        int[][] path = [.. Enumerable.Range(0, 3)
            .Select(_ => Enumerable.Range(0, Blocks).Select(_ => chance.Next(Steps + 1)).ToArray())];
        int[] multi = [.. path.Select(_ => Draw(chance))];
        long[] prize = [.. path.Select(steps => steps.Sum() * worth)];
        var win = prize[0] * multi[0];
        return (new Show(0, 1, win, [new(win, new(multi, prize, path, worth * 100, win))]), win);
    }

    static int Draw(Random chance)
    {
        var place = chance.Next(Finds.Sum(static find => find.Weight));
        return Finds.First(find => (place -= find.Weight) < 0).Times;
    }

    /// <param name="Worth">Of each step, in hundredths of a chip.</param>
    sealed record Dig(int[] Multi, long[] Prize, int[][] Path, long Worth, long Win);

    sealed record Entry(long Win, Dig Result);

    sealed record Show(int GameNo, int Times, long BgWin, Entry[] Data);
}
