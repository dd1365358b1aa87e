/*
 * Plays a cascade in which each winning line brings later windows nearer to a higher multiplier,
 * enough lines in one spin pay an extra win, and scatters fill baskets that bring free games. Play
 * carries the basket counts from spin to spin in Meadow, but counts wins from 0 each time. Its
 * callback prices the windows in order, and Gather changes the shared gathered array while the
 * features are listed.
 */
using Zelk.Sheets;
using static Zelk.Sheets.YelvarnSheet;

namespace Zelk.PlayServer;

/// <summary>Every win in a row counts towards a higher multiplier, and every flower towards free games.</summary>
sealed class YelvarnRules : GatheringRules<YelvarnRules.Meadow>
{
    /// <summary>How many flowers of each kind lie in their baskets.</summary>
    public sealed record Meadow
    {
        public int[] Gathered { get; init; } = new int[Baskets.Length];
    }

    public override SlotSheet Sheet => YelvarnSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new()
        {
            ["nothing"] = static result => result is { Win: 0, BringsGames: false, Scripts.Length: 1 },
            ["win"] = static result => result is { Win: > 0, BringsGames: false },
            ["swarm"] = static result => result.Scripts.Length > 5,
            ["all combo"] = static result => Array.Exists(result.Scripts, static script => script.OwnWin > 0),
            ["flowers"] = static result =>
                result.Scripts.Sum(static script => script.Features.Sum(static feature => feature.Cells.Length)) > 2,
            ["free games"] = static result => result.FreeGames > 0,
        };

    /// <summary>
    /// Adds up what Play stored in each Sp; the cast unboxes, so the value must be stored there as
    /// a long.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Scripts.Sum(static script => (long)script.Sp["all_combo_win"]);

    /// <summary>
    /// One flower short in every basket, so the next flower of a kind fills its own.
    /// </summary>
    protected override object? MemoryBefore(string wish) =>
        wish == "free games" ? new Meadow { Gathered = [.. Baskets.Select(static basket => basket.Flowers - 1)] } : null;

    protected override SlotResult Play(SlotSpin spin, Meadow meadow)
    {
        // The remainder taken below empties a full basket and leaves the others alone: in a basket
        // for 5, a count of 5 becomes 0 and 3 stays 3.
        var isFree = spin.Game == SlotGame.Free;
        int[] gathered = [.. meadow.Gathered.Zip(Baskets).Select(static basket => basket.First % basket.Second.Flowers)];
        var (wins, hasAll) = (0, false);
        var scripts = Cascade.Play(Sheet, isFree, SlotMaths.Fall(Sheet, spin.Chance, isFree), (window, _) =>
        {
            // Read before this window's lines are added, so they can raise only later windows;
            // past the last level the multiplier stays there.
            var multiplier = Multipliers[Math.Min(wins / WinsPerLevel, Multipliers.Length - 1)];
            var paid = SlotMaths.Pay(Sheet, window, spin.Bet, multiplier);
            wins += paid.Lines.Length;
            var all = wins >= AllCombo && !hasAll ? AllComboBets * spin.Bet : 0;
            hasAll |= all > 0;
            return paid with
            {
                Features = [.. Gather(window.Window, gathered)],
                OwnWin = all,
                Sp = new()
                {
                    ["combo_times"] = wins,
                    ["multiplier"] = multiplier,
                    ["cur_scatter_count"] = gathered.ToArray(),
                    ["all_combo_win"] = all,
                },
            };
        });
        return new(scripts)
        {
            Falls = true,
            Memory = new Meadow { Gathered = gathered },
        };
    }

    /// <summary>Each kind goes into its basket; a full one stays full until the next spin.</summary>
    IEnumerable<SlotFeature> Gather(int[] window, int[] gathered)
    {
        foreach (var (kind, number) in Sheet.Scatters.Index())
        {
            var (cells, full) = (SlotMaths.CellsOf(window, number), Baskets[kind].Flowers);
            if (cells.Length == 0)
                continue;
            // True just once, on reaching the brim: with 2 of 3 gathered, 2 more fill the basket
            // and the surplus flower is lost. Later flowers in the same spin bring 0 games.
            var isFilled = gathered[kind] < full && gathered[kind] + cells.Length >= full;
            gathered[kind] = Math.Min(full, gathered[kind] + cells.Length);
            yield return new(SlotSheet.FreeGameFeature, isFilled ? Baskets[kind].Games : 0, cells);
        }
    }
}
