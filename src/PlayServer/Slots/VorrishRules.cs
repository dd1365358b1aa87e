/*
 * Adds two things to the play of the base class: pendulums that turn wild in a main game, and the
 * drawer as a bonus. Play takes the finished result and replaces it only if a pair falls into
 * step. PlayBonus draws all rounds of a drawer at once with Draw, and PriceAgain finds each told
 * win again in the sheet's loot.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Pendulums side by side may fall into step and turn wild. A drawer is emptied, thing by thing; the last round is the
/// way out.
/// </summary>
sealed class VorrishRules : ShownRules
{
    public override SlotSheet Sheet => VorrishSheet.Sheet;

    const int InStepOnceIn = 6;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments) { ["pendulums"] = static result => result is { Win: > 0, Scripts.Length: > 1 } };

    public override SlotResult Play(SlotSpin spin)
    {
        var result = base.Play(spin);
        // Only a main spin with a single script, no whole window and no features goes on, so a
        // feature that was won can't be lost by the change.
        if (spin.Game != SlotGame.Main || result.Scripts is not [{ WholeWindow: null, Features: [] } fallen])
            return result;
        // Left cells of the pairs. The extra step after a find skips the right cell: three
        // pendulums in cells 0 to 2 give only pair 0, four give 0 and 2.
        var (pendulum, pairs) = (Sheet.NumberOf('P'), new List<int>());
        // Each swings with one other. A third beside them has nobody.
        for (var cell = 0; cell < Sheet.Cells; cell++)
            if (cell % Sheet.Reels < Sheet.Reels - 1 && fallen.Window[cell] == pendulum && fallen.Window[cell + 1] == pendulum)
                pairs.Add(cell++);
        if (pairs.Count == 0 || spin.Chance.Next(InStepOnceIn) > 0)
            return result;
        var cells = pairs.SelectMany(static left => (int[])[left, left + 1]).ToDictionary(static cell => cell, _ => Sheet.NumberOf('W'));
        // The lines are cleared, so that only the changed window pays and nothing is won twice.
        // The told places run reel by reel, the window row by row: with three rows and five reels,
        // place 4 is row 1 of reel 1, which is cell 6.
        return SlotMaths.Change(fallen with { Lines = [] }, cells, SlotReply.Becomes, changed =>
            SlotMaths.Pay(Sheet, changed, spin.Bet, 1)
        ) with
        {
            Told = new()
            {
                ["boyGirlPos"] = Enumerable
                    .Range(0, Sheet.Cells)
                    .Select(cell => cells.ContainsKey(cell % Sheet.Rows * Sheet.Reels + cell / Sheet.Rows) ? 1 : 0),
            },
        };
    }

    /// <summary>
    /// The empty last round counts 0. For the others Single throws unless exactly one thing fits,
    /// so no two things in the loot may have the same times.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is Drawer drawer
            ? drawer.Data.Sum(round =>
                round.Win == 0 ? 0 : VorrishSheet.Loot.Single(thing => thing.Times * spin.Bet == round.Win).Times * spin.Bet
            )
            : 0;

    protected override (object Game, long Win) PlayBonus(SlotSpin spin, int times)
    {
        var chance = spin.Chance;
        int[] shown = [chance.Next(2, 9), chance.Next(2, 9)];
        // There are up to two rounds more than asked for, and then one that wins nothing. All
        // share the same shown numbers.
        Round[] rounds =
        [
            .. Enumerable.Range(0, times + chance.Next(3)).Select(_ => new Round(Draw(chance) * spin.Bet, shown)),
            new Round(0, shown),
        ];
        var win = rounds.Sum(static round => round.Win);
        return (new Drawer(0, rounds.Length, win, rounds), win);
    }

    /// <summary>
    /// Takes the weights off one after the other until the place falls below 0. With weights 3 and
    /// 2, places 0 to 2 give the first thing, 3 and 4 the second.
    /// </summary>
    static int Draw(Random chance)
    {
        var place = chance.Next(VorrishSheet.Loot.Sum(static thing => thing.Weight));
        return VorrishSheet.Loot.First(thing => (place -= thing.Weight) < 0).Times;
    }

    /// <param name="ShowTimes">What the clocks of the other drawers had shown.</param>
    sealed record Round(long Win, int[] ShowTimes);

    sealed record Drawer(int GameNo, int Times, long BgWin, Round[] Data);
}
