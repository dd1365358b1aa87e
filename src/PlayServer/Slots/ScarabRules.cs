/*
 * Plays a slot game with a board of shells and multiplied free games, both kept in one Sand record
 * that travels as Memory. A paid spin draws the multiplier when it wins free games, and lays out a
 * closed board when the bonus feature comes. Each bonus round then goes to Turn, which opens one
 * shell, pays it and ends the board once Equal shells share a colour. Free spins only read the
 * multiplier.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.ScarabSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Three shells lead to the board: the player turns over one after the other until three are of one colour. A fallen
/// star multiplies the free games.
/// </summary>
sealed class ScarabRules : SlotRules<ScarabRules.Sand>
{
    /// <summary>
    /// Weights for the entries of StarTimes, in the same order: out of ten, the first comes five
    /// times, the second three times and the third twice.
    /// </summary>
    static readonly int[] StarWeights = [5, 3, 2];

    public sealed record Sand
    {
        /// <summary>The colour of each shell that was turned over, by its place; -1 for the others.</summary>
        public int[] Found { get; init; } = [];

        /// <summary>
        /// Sum of the wins on the current board; a new board sets it back to 0.
        /// </summary>
        public long Won { get; init; }

        /// <summary>What the wins of the free games are multiplied by.</summary>
        public int Times { get; init; } = 1;
    }

    public override SlotSheet Sheet => ScarabSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments) { ["shells"] = static result => result.RoundsLeft > 0 };

    /// <summary>
    /// Works the price out from the pay tables rather than from the told win. The colour's extra
    /// pay is due only when the told count has reached Equal, the same test that Turn uses.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        var colour = round.GetProperty("result").GetInt32();
        return (ShellPays[colour] + (round.GetProperty("item_collect")[0].GetInt32() == Equal ? ColourPays[colour] : 0)) * spin.Bet;
    }

    protected override SlotResult Play(SlotSpin spin, Sand sand)
    {
        switch (spin.Game)
        {
            case SlotGame.Bonus:
                return Turn(spin, sand);
            case SlotGame.Free:
                return new(SlotMaths.Pay(Sheet, SlotMaths.Fall(Sheet, spin.Chance, isFree: true), spin.Bet, sand.Times));
        }

        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false);
        if (script.FreeGames > 0)
            sand = sand with { Times = StarTimes[spin.Chance.Weighted(StarWeights)] };
        if (script.FreeGames > 0)
            script = script with { Sp = new() { ["free_times"] = sand.Times } };
        if (!Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature))
            return new(script) { Memory = sand };
        // Only the board is reset; Times stays, since the same spin may have won free games too.
        sand = sand with { Found = [.. Enumerable.Repeat(-1, Shells.Sum())], Won = 0 };
        return new(script)
        {
            RoundsLeft = 1,
            Memory = sand,
            Record = Describe(sand),
        };
    }

    static SlotResult Turn(SlotSpin spin, Sand sand)
    {
        // The cast turns a negative choice into a huge number, so one comparison covers both ends
        // of the range. A bad or already opened choice falls back to the first closed shell.
        var place =
            (uint)spin.SelectItem < sand.Found.Length && sand.Found[spin.SelectItem] < 0 ? spin.SelectItem : Array.IndexOf(sand.Found, -1);
        // The colour is drawn only now, weighted by the shells still left of it: with five of a
        // colour and two found, it weighs three. The chosen place has no influence.
        var colour = spin.Chance.Weighted([.. Shells.Select((count, colour) => count - sand.Found.Count(found => found == colour))]);
        // Copied because records share their arrays: writing into sand.Found would also change the
        // earlier Sand.
        int[] found = [.. sand.Found];
        found[place] = colour;
        var count = found.Count(other => other == colour);
        var isOver = count == Equal;
        var win = (ShellPays[colour] + (isOver ? ColourPays[colour] : 0)) * spin.Bet;
        sand = sand with { Found = found, Won = sand.Won + win };
        return new()
        {
            Round = new
            {
                id = place,
                result = colour,
                win,
                total_win = sand.Won,
                item_collect = new[] { count },
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Memory = sand,
            Record = Describe(sand),
        };
    }

    /// <summary>
    /// The first list has a flag for each shell, the second only the opened colours, by place and
    /// not in order of turning: Found [-1, 2, -1, 0] gives 0, 1, 0, 1 and 2, 0.
    /// </summary>
    static object Describe(Sand sand) =>
        new
        {
            selectedItemList = sand.Found.Select(static colour => colour < 0 ? 0 : 1),
            itemList = sand.Found.Where(static colour => colour >= 0),
            clientScene = 0,
        };
}
