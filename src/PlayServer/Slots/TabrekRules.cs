/*
 * Plays a slot whose main spins gather clouds in a memory that lasts from spin to spin. A spin
 * first adds its clouds, then burns plain cells into wilds by the new rank, pays the lines, and
 * last lets lightning strike. Free games use the rank but leave the memory alone. Line amounts
 * stay unmultiplied: the extra is the script's own win, which PriceAgain reckons again.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Two burning clouds call the dragon, who burns more cells the higher the storm stands. Lightning may strike the wild cells of
/// a win: each line on such a cell pays as many times as the highest of them says.
/// </summary>
sealed class TabrekRules : GatheringRules<TabrekRules.Sky>
{
    const int CloudsForDragon = 2,
        FewestBurnt = 3,
        StrikesOnceIn = 3;

    /// <summary>How the storm stands, and the clouds that have fed it.</summary>
    public sealed record Sky(int Clouds = 0)
    {
        /// <summary>
        /// An optional parameter alone doesn't make a parameterless constructor, such as a new()
        /// constraint asks for.
        /// </summary>
        public Sky()
            : this(0) { }

        /// <summary>
        /// Counts the thresholds reached: with 5, 10 and 20, 12 clouds give rank 2.
        /// </summary>
        public int Rank => TabrekSheet.Storm.Count(clouds => clouds <= Clouds);
    }

    public override SlotSheet Sheet => TabrekSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(TabrekSheet.Sheet))
        {
            ["dragon"] = static result => result is { Scripts.Length: 2, Win: > 0 },
            ["lightning"] = static result => result.Scripts[^1].OwnWin > 0,
            ["storm rises"] = static result => (int)result.Scripts[^1].Sp["rank"] == 2,
        };

    /// <summary>Line by line, from the numbers that the player sees on the cells.</summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        var last = result.Scripts[^1];
        // Flattened row by row, so that a cell's number is its index: with 5 reels, cell 7 is row
        // 1, reel 2.
        var told = ((int[][])last.Sp["wild_multi"]).SelectMany(static row => row).ToArray();
        return last.Lines.Sum(line => line.Amount * line.Cells.Max(cell => told[cell])) - last.Lines.Sum(static line => line.Amount);
    }

    /// <summary>
    /// One cloud short of the second threshold, so that a single cloud lifts the storm to it.
    /// </summary>
    protected override object? MemoryBefore(string wish) => wish == "storm rises" ? new Sky(TabrekSheet.Storm[1] - 1) : null;

    protected override SlotResult Play(SlotSpin spin, Sky sky)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var clouds = SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('F'));
        // From its height the storm begins anew.
        if (!isFree)
            sky = new(sky.Clouds >= TabrekSheet.Storm[^1] && clouds.Length > 0 ? clouds.Length : sky.Clouds + clouds.Length);
        var burnt = new Dictionary<int, int>();
        if (clouds.Length >= CloudsForDragon)
        {
            // Ranks 0 and 1 burn 3 cells, 2 and 3 burn 4, and so on; fewer where the window has
            // fewer plain symbols.
            int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
            chance.Shuffle(cells);
            foreach (var cell in cells.Take(FewestBurnt + sky.Rank / 2))
                burnt[cell] = Sheet.NumberOf('W');
        }

        var result = SlotMaths.Change(fallen, burnt, SlotReply.WildCell, script =>
            Strike(SlotMaths.Pay(Sheet, script, spin.Bet, 1), turns: burnt.Count == 0, isFree, chance)
        );
        if (burnt.Count > 0)
            result.Scripts[0] = result.Scripts[0] with { Features = [new SlotFeature(Sheet[Sheet.NumberOf('F')].Feature, 0, clouds)] };
        // Strike gives its script a new Sp, so what is written there before it would be lost.
        for (var i = 0; i < result.Scripts.Length; i++)
            result.Scripts[i].Sp["rank"] = sky.Rank;
        for (var i = 0; i < result.Scripts.Length; i++)
            result.Scripts[i].Sp["collect"] = sky.Clouds;
        return isFree ? result : result with { Memory = sky };
    }

    SlotOutcome Strike(SlotOutcome script, bool turns, bool isFree, Random chance)
    {
        int[][] times = [.. Enumerable.Range(0, Sheet.Rows).Select(_ => Enumerable.Repeat(1, Sheet.Reels).ToArray())];
        // A wild cell on several lines is listed once, so it gets one draw that holds for all of
        // them.
        int[] wild =
        [
            .. script
                .Lines.SelectMany(static line => line.Cells)
                .Distinct()
                .Where(cell => Sheet[script.Window[cell]].Kind == SymbolKind.Wild),
        ];
        // Sp holds this very array, so the numbers drawn below are told without another step.
        script = script with { Sp = new() { ["wild_multi"] = times } };
        // In free games a wild in a win is struck each time, in the main game one time in three.
        if (wild.Length == 0 || (!isFree && chance.Next(StrikesOnceIn) > 0))
            return script;
        foreach (var cell in wild)
            times[cell / Sheet.Reels][cell % Sheet.Reels] = chance.Next(10) switch
            {
                < 7 => 2,
                < 9 => 3,
                _ => 5,
            };
        // Only what comes on top: a line of 20 whose highest cell says 5 adds 80, and a line
        // without a wild adds 0.
        return SlotMaths.Mark(script, wild, SlotReply.WildReel, turns) with
        {
            OwnWin = script.Lines.Sum(line => line.Amount * (line.Cells.Max(cell => times[cell / Sheet.Reels][cell % Sheet.Reels]) - 1)),
        };
    }
}
