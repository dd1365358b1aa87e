using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Who wins climbs the vine by one floor and plays once more there, until a floor brings nothing or other games. Free
/// games come down from the top, one floor each.
/// </summary>
sealed class GoldenVorrishRules : SlotRules<GoldenVorrishRules.Vine>
{
    const int Nest = 0,
        Paths = 1;

    /// <summary>Each climb brings so many coins to a path, each worth so many tenths of the bet.</summary>
    const int FewestCoins = 3,
        MostCoins = 11,
        CoinTenths = 5;

    /// <summary>What a golden bean holds, in tenths of the bet, and how often.</summary>
    static readonly (int Tenths, int Weight)[] Beans = [(10, 40), (15, 26), (20, 18), (40, 11), (80, 4), (200, 1)];

    /// <summary>How often a basket is empty, and how often it holds what.</summary>
    static readonly int[] BasketWeights = [2, 4, 3, 2],
        EggWeights = [4, 4, 2, 1];

    /// <param name="Floor">Where other games were found; the next spin begins there.</param>
    /// <param name="FreeFloor">Of the next free game.</param>
    public sealed record Vine(int Floor, int FreeFloor)
    {
        public Vine()
            : this(0, GoldenVorrishSheet.TopFloor) { }
    }

    public override SlotSheet Sheet => GoldenVorrishSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(GoldenVorrishSheet.Sheet))
        {
            ["climb"] = static result => result is { Scripts.Length: 3, BringsGames: false } && !HasBeans(result),
            ["golden beans"] = HasBeans,
            ["bonus games"] = static result => result.Choices.Length > 0,
            ["games on a higher floor"] = static result => result is { Scripts.Length: > 1, FreeGames: > 0 },
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (HasBeans(result))
            return ((long[])result.Scripts[1].Sp["beans_sequence"]).Sum();
        if (result.Round is not Dictionary<string, object> round)
            return 0;
        if (spin.SelectType == Nest)
            return GoldenVorrishSheet.Baskets[(int)round["result"]] * spin.Bet;
        var path = (Dictionary<string, object>)round["sp"];
        return First("path_total_count") * (int)path["path_obj_value"] * spin.Bet / 10 * First("path_multi");

        int First(string key) => ((int[])path[key])[0];
    }

    protected override SlotResult Play(SlotSpin spin, Vine vine) =>
        spin.Game switch
        {
            SlotGame.Free => PlayFree(spin, vine),
            SlotGame.Choice => new() { RoundsLeft = 1 },
            SlotGame.Bonus => spin.SelectType == Nest ? PickBasket(spin) : WalkPaths(spin),
            _ => Climb(spin, vine.Floor),
        };

    SlotResult Climb(SlotSpin spin, int floor)
    {
        var scripts = new List<SlotOutcome>();
        while (true)
        {
            var paid = Fall(spin, floor, isFree: false);
            if (CountBeans(paid) >= GoldenVorrishSheet.GoldenBeans)
            {
                // Beans are opened on the first floor that a spin sees, and by themselves.
                if (scripts.Count == 0 && paid.Features.Length == 0)
                    return new(Show(Tell(paid with { Lines = [] }, floor)), Ripen(spin, paid))
                    {
                        Memory = new Vine(),
                        PerBet = new { rollState = 0 },
                    };
                continue;
            }

            if (paid.Features.Length > 1)
                continue;
            var hasGames = paid.Features.Length > 0;
            var next =
                hasGames ? floor
                : paid.Win > 0 ? Math.Min(floor + 1, GoldenVorrishSheet.TopFloor)
                : 0;
            scripts.Add(Tell(paid, next));
            if (paid.Win > 0 && !hasGames && next > floor)
            {
                floor = next;
                continue;
            }

            return new([.. scripts])
            {
                Choices = paid.Features.Any(static feature => feature.Id == SlotSheet.BonusGameFeature)
                    ? [new { game = Nest }, new { game = Paths }]
                    : [],
                Memory = new Vine(next, GoldenVorrishSheet.TopFloor),
                PerBet = new { rollState = next },
            };
        }
    }

    SlotResult PlayFree(SlotSpin spin, Vine vine)
    {
        SlotOutcome paid;
        do paid = Fall(spin, vine.FreeFloor, isFree: true);
        while (CountBeans(paid) >= GoldenVorrishSheet.GoldenBeans);
        var (floor, added) = (vine.FreeFloor, paid.FreeGames);
        var next =
            added > 0
                ? floor + added < GoldenVorrishSheet.TopFloor
                    ? floor + added - 1
                    : GoldenVorrishSheet.TopFloor
                : floor > 0
                    ? floor - 1
                    : GoldenVorrishSheet.TopFloor;
        return new(Tell(paid, next))
        {
            Memory = vine with { FreeFloor = next },
            // The machine is waiting where these games were found.
            PerBet = new { rollState = vine.Floor, stateIdx = GoldenVorrishSheet.TopFloor - next },
        };
    }

    SlotOutcome Fall(SlotSpin spin, int floor, bool isFree) =>
        SlotMaths.Pay(
            Sheet,
            SlotMaths.Fall(Sheet, spin.Chance, isFree) with
            {
                Top = Sheet.Rows - Sheet.Seen - floor,
            },
            spin.Bet,
            isFree ? Sheet.FreeMultiplier : 1
        );

    /// <summary>Where the view is after this window. The reels turn for each of them.</summary>
    static SlotOutcome Tell(SlotOutcome paid, int next) =>
        paid with
        {
            Scheme = [.. paid.Window.Select(static _ => SlotReply.Rolls)],
            Sp = new()
            {
                ["floor"] = GoldenVorrishSheet.Sheet.Rows - GoldenVorrishSheet.Sheet.Seen - paid.Top,
                ["roll_state"] = next,
                ["scatter_count"] = CountBeans(paid),
            },
        };

    /// <summary>The beans are looked at before anything becomes of them.</summary>
    static SlotOutcome Show(SlotOutcome fallen)
    {
        int[] beans = [.. Middle(fallen)];
        return fallen with { Scheme = [.. fallen.Scheme.Select((word, cell) => beans.Contains(cell) ? word | SlotReply.Pays : word)] };
    }

    /// <summary>All beans in the middle turn to gold, each with something in it.</summary>
    static SlotOutcome Ripen(SlotSpin spin, SlotOutcome paid)
    {
        int[] cells = [.. Middle(paid)];
        int[] weights = [.. Beans.Select(static bean => bean.Weight)];
        var values = cells.Select(_ => Beans[spin.Chance.Weighted(weights)].Tenths * spin.Bet / 10).ToArray();
        return paid with
        {
            Scheme = [.. paid.Window.Select((_, cell) => cells.Contains(cell) ? SlotReply.Becomes : 0)],
            OwnWin = values.Sum(),
            Sp = new()
            {
                ["roll_state"] = 0,
                ["scatter_count"] = cells.Length,
                ["beans_count"] = cells.Length,
                ["beans_sequence"] = values,
                ["beans_win"] = values.Sum(),
                ["beans_real_win"] = values.Sum(),
            },
        };
    }

    static SlotResult PickBasket(SlotSpin spin)
    {
        int[] drawn =
        [
            spin.Chance.Weighted(BasketWeights),
            spin.Chance.Weighted(BasketWeights),
            spin.Chance.Weighted(BasketWeights),
            spin.Chance.Weighted(BasketWeights),
        ];
        // What was left must make the player's heart beat: one of the baskets is always the best.
        var best = GoldenVorrishSheet.Baskets.Length - 1;
        if (!drawn.Contains(best))
            drawn[1 + spin.Chance.Next(3)] = best;
        var wins = drawn.Select(basket => GoldenVorrishSheet.Baskets[basket] * spin.Bet).ToArray();
        return new()
        {
            Round = new Dictionary<string, object>
            {
                ["result"] = drawn[0],
                ["win"] = wins[0],
                ["total_win"] = wins[0],
                ["remain_id"] = drawn[1..],
                ["remain_win"] = wins[1..],
                ["exit"] = 1,
            },
            RoundWin = wins[0],
        };
    }

    /// <summary>
    /// Coins fly up three paths in two climbs; then an egg multiplies what was gathered on each. The first is the
    /// player's.
    /// </summary>
    static SlotResult WalkPaths(SlotSpin spin)
    {
        var chance = spin.Chance;
        int[] first = [.. Enumerable.Range(0, 3).Select(_ => chance.Next(FewestCoins, MostCoins + 1))],
            second = [.. Enumerable.Range(0, 3).Select(_ => chance.Next(FewestCoins, MostCoins + 1))];
        int[] eggs = [.. Enumerable.Range(0, 3).Select(_ => GoldenVorrishSheet.Eggs[chance.Weighted(EggWeights)])];
        int[] total = [.. first.Zip(second, static (a, b) => a + b)];
        long[] wins = [.. total.Select(count => count * CoinTenths * spin.Bet / 10)],
            real = [.. wins.Zip(eggs, static (win, egg) => win * egg)];
        return new()
        {
            Round = new Dictionary<string, object>
            {
                // What the path has brought is told with the paths.
                ["exit"] = 1,
                ["sp"] = new Dictionary<string, object>
                {
                    ["path_obj_value"] = CoinTenths,
                    ["path_multi"] = eggs,
                    ["path_real_win"] = real,
                    ["path_win"] = wins,
                    ["path_step_1_count"] = first,
                    ["path_step_2_count"] = second,
                    ["path_total_count"] = total,
                },
            },
            RoundWin = real[0],
        };
    }

    /// <summary>The beans in view on the three reels in the middle.</summary>
    static int CountBeans(SlotOutcome outcome) => Middle(outcome).Count();

    static IEnumerable<int> Middle(SlotOutcome outcome)
    {
        var sheet = GoldenVorrishSheet.Sheet;
        return Enumerable
            .Range(outcome.Top * sheet.Reels, sheet.Seen * sheet.Reels)
            .Where(cell => cell % sheet.Reels is > 0 and < 4 && outcome.Window[cell] == sheet.NumberOf('B'));
    }

    static bool HasBeans(SlotResult result) => result.Scripts is [_, { Sp: var sp }] && sp.ContainsKey("beans_sequence");
}
