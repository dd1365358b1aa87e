/*
 * Plays a slot where a row of targets hangs over the reels and a scatter wins the one above it.
 * Play takes the rows from Forest, renews that of this mode and bet with Hang, lets the symbols
 * fall and pays the prizes hit. Other targets give free games in the main game; in free games
 * PlayFree and Mark turn them into wild cells and price the changed window. The new Forest goes
 * back in Memory, and the next play builds on its waiting targets and ice.
 */
using Zelk.Sheets;
using static Zelk.Sheets.AravostSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Each bet has its own row of ice targets. A scatter wins what hangs over its reel: a prize, free games, or in these wild
/// symbols of three kinds.
/// </summary>
sealed class AravostRules : SlotRules<AravostRules.Forest>
{
    const int Reaches = 8;

    /// <summary>
    /// Each place here is the place of a target in the sheet's lists, so the orders must agree. The
    /// last one comes up 5 times in 865 in the main game, but 160 times in 806 in free games.
    /// </summary>
    static readonly int[] MainWeights = [250, 220, 160, 105, 56, 20, 3, 33, 13, 5],
        FreeWeights = [130, 110, 80, 50, 24, 10, 2, 130, 110, 160];

    public sealed record Forest
    {
        /// <summary>What hangs there, main game and free games, for each bet: places in the lists of the sheet.</summary>
        public int[][][] Rows { get; init; } = [];

        /// <summary>Cells that stay wild in this series of free games.</summary>
        public int[] Ice { get; init; } = [];
    }

    public override SlotSheet Sheet => AravostSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["prize"] = static result => Prizes(result).Any(static prize => prize > 0),
            ["two targets"] = static result => Prizes(result).Count(static prize => prize > 0) == 2,
            ["free games"] = static result => result.FreeGames > 0,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result) => Prizes(result).Sum();

    public override Dictionary<string, object> RecordOf(string memory, Room room)
    {
        int[] ice = [.. Sheet.Strips.SelectMany(static _ => new int[AravostSheet.Sheet.Rows])];
        foreach (var cell in Read<Forest>(memory).Ice)
            ice[cell] = 1;
        return new() { ["fg.sp"] = new { specialFixedWildPos = ice } };
    }

    protected override SlotResult Play(SlotSpin spin, Forest forest)
    {
        var (isFree, bets) = (spin.Game == SlotGame.Free, Sheet.BetsIn(spin.Room));
        var (mode, bet) = (isFree ? 1 : 0, Math.Max(0, Array.IndexOf(bets, spin.Bet)));
        // At the first play each of the two modes gets a row for every bet. They all share the one
        // FirstRow array, which works because Play replaces rows and does not write into them.
        if (forest.Rows.Length == 0)
            forest = forest with { Rows = [.. Enumerable.Repeat(bets.Select(static _ => FirstRow).ToArray(), 2)] };
        var row = Hang(spin.Chance, isFree ? FreeWeights : MainWeights, forest.Rows[mode][bet][^1]);
        forest = forest with
        {
            Rows =
            [
                .. forest.Rows.Select((rows, game) => game != mode ? rows : [.. rows.Select((old, place) => place == bet ? row : old)]),
            ],
        };

        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        // Old ice goes in before the scatters are looked for, so a scatter that falls beneath it
        // wins nothing.
        if (isFree)
            fallen = SlotMaths.Put(fallen, forest.Ice, Sheet.NumberOf('W'));
        int[] hits = [.. SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('S'))];
        // Prizes are in tenths of the bet: an entry of 25 at a bet of 1,000 gives 2,500. A reel's
        // prize is set, not added, so two scatters on one reel pay it once.
        var prizes = new long[Sheet.Reels];
        foreach (var reel in hits.Select(cell => cell % Sheet.Reels))
            if (row[reel] <= BetCount)
                prizes[reel] = MainGame[row[reel]] * spin.Bet / 10;
        fallen = fallen with
        {
            Sp = new() { ["special_prize_row"] = forest.Rows, ["scatter_score"] = prizes },
        };
        return isFree
            ? PlayFree()
            : new(
                SlotMaths.Pay(Sheet, fallen, spin.Bet, 1) with
                {
                    OwnWin = prizes.Sum(),
                    Features =
                    [
                        .. hits.Where(cell => row[cell % Sheet.Reels] > BetCount)
                            .Select(cell => new SlotFeature(SlotSheet.FreeGameFeature, MainGame[row[cell % Sheet.Reels]], [cell])),
                    ],
                }
            )
            {
                // A play of the main game clears the ice, so a new series of free games starts
                // without it.
                Memory = forest with { Ice = [] },
            };

        SlotResult PlayFree()
        {
            var marks = new Dictionary<int, int>();
            foreach (var cell in hits)
                if (row[cell % Sheet.Reels] is > BetCount and var target)
                    Mark(marks, cell, AravostSheet.FreeGame[target]);
            // Of the three kinds only Frozen marks with Becomes, so its cells alone stay wild for
            // the games that follow.
            forest = forest with { Ice = [.. forest.Ice, .. marks.Keys.Where(cell => marks[cell] == SlotReply.Becomes)] };
            if (marks.Count == 0)
                return new(SlotMaths.Pay(Sheet, fallen, spin.Bet, 1) with { OwnWin = prizes.Sum() }) { Memory = forest };
            // The first script shows the fall with its marks and carries the prizes in Sp; the
            // second, with Sp emptied, holds the pay and OwnWin. This way the prizes are neither
            // told nor paid twice.
            var changed = SlotMaths.Put(fallen with { Sp = [] }, marks.Keys, Sheet.NumberOf('W'));
            return new(
                fallen with
                {
                    Scheme = [.. fallen.Window.Select((_, cell) => SlotReply.Rolls | marks.GetValueOrDefault(cell))],
                },
                SlotMaths.Pay(Sheet, changed, spin.Bet, 1) with
                {
                    OwnWin = prizes.Sum(),
                }
            )
            {
                Memory = forest,
            };
        }

        // Each kind takes cells that nothing else has changed.
        void Mark(Dictionary<int, int> marks, int scatter, int kind)
        {
            int[] plain =
            [
                .. Enumerable
                    .Range(0, fallen.Window.Length)
                    .Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain && !marks.ContainsKey(cell)),
            ];
            spin.Chance.Shuffle(plain);
            // Weighted gives a place in its list: Frozen adds no further cell in 2 cases of 3 and
            // one in the third, while the last kind adds 2, 3 or 4 cells in 3, 2 and 1 cases of 6.
            var (cells, mark) = kind switch
            {
                Frozen => ([scatter, .. plain.Take(spin.Chance.Weighted(2, 1))], SlotReply.Becomes),
                Reaching => (SlotMaths.Column(Sheet, scatter % Sheet.Reels), Reaches),
                _ => ([scatter, .. plain.Take(2 + spin.Chance.Weighted(3, 2, 1))], SlotReply.WildCell),
            };
            // An earlier mark stands, which matters for Reaching: it takes its column whole,
            // marked cells included.
            foreach (var cell in cells)
                marks.TryAdd(cell, mark);
        }
    }

    /// <summary>A new row; over the last reel hangs what has waited.</summary>
    static int[] Hang(Random chance, int[] weights, int waiting) =>
        [.. Enumerable.Range(0, Targets).Select(place => place == Targets - 2 ? waiting : chance.Weighted(weights))];

    /// <summary>
    /// PriceAgain and Moments get the prizes from here, so Play must put scatter_score into the
    /// first script, and as a long[].
    /// </summary>
    static long[] Prizes(SlotResult result) => result.Scripts[0].Sp.TryGetValue("scatter_score", out var told) ? (long[])told : [];
}
