using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Every cannon shoots down a lantern and pays what that holds; two of them are enough. With each spin one lantern grows, and the
/// player's lanterns wait at the bet that has filled them.
/// </summary>
sealed class HulmazeRules : SlotRules<HulmazeRules.Tent>
{
    /// <summary>What a spin adds to a lantern, in tenths of the bet: to one with chips, and to the golden one.</summary>
    static readonly int[] More = [1, 4];

    /// <summary>How much more often a lantern with chips is hit than the golden one.</summary>
    const int ChipsWeight = 3,
        FewestCannons = 2;

    /// <summary>What the lanterns hold, in tenths of the bet, by the bet.</summary>
    public sealed record Tent
    {
        public Dictionary<long, int[]> Main { get; init; } = [];

        public Dictionary<long, int[]> Free { get; init; } = [];

        /// <summary>Among so many lines the last bet was divided. Its free games are played on the same ones.</summary>
        public int Lines { get; init; } = HulmazeSheet.BetLines[^1];
    }

    sealed record Shot(long Data, int Pos, int Type);

    public override SlotSheet Sheet => HulmazeSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(HulmazeSheet.Sheet))
        {
            ["cannons"] = static result => result is { FreeGames: 0 } && ShotsOf(result).Length > 0,
            ["golden lantern"] = static result => Array.Exists(ShotsOf(result), static shot => shot.Type == HulmazeSheet.Gold),
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result) => ShotsOf(result).Sum(static shot => shot.Data);

    public override Dictionary<string, object> RecordOf(string memory, Room room)
    {
        var tent = Read<Tent>(memory);
        return new()
        {
            ["mg.spPrizeList"] = Lists(tent.Main),
            ["fg.spPrizeList"] = Lists(tent.Free),
            ["mg.betLines"] = tent.Lines,
        };

        object Lists(Dictionary<long, int[]> lanterns) =>
            Sheet.BetsIn(room).Select(bet => Tell(lanterns.GetValueOrDefault(bet) ?? New(), bet));
    }

    /// <summary>The lanterns of that bet.</summary>
    public override Dictionary<string, object> TablesOf(string memory, long bet)
    {
        var tent = Read<Tent>(memory);
        return new()
        {
            ["mg_prize_list"] = Tell(tent.Main.GetValueOrDefault(bet) ?? New(), bet),
            ["fg_prize_list"] = Tell(tent.Free.GetValueOrDefault(bet) ?? New(), bet),
        };
    }

    protected override SlotResult Play(SlotSpin spin, Tent tent)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        if (!isFree)
            tent = tent with
            {
                Lines = HulmazeSheet.BetLines.ElementAtOrDefault(spin.SelectType) is > 0 and var chosen
                    ? chosen
                    : HulmazeSheet.BetLines[^1],
            };
        var fallen = SlotMaths.Spin(HulmazeSheet.Of(tent.Lines), chance, spin.Bet, isFree);
        var all = isFree ? tent.Free : tent.Main;
        if (!all.TryGetValue(spin.Bet, out var lanterns))
            all[spin.Bet] = lanterns = New();
        var cannons = SlotMaths.CellsOf(fallen.Window, Sheet.NumberOf('S'));
        var shots = cannons.Length < FewestCannons ? [] : Shoot(lanterns, cannons.Length, spin);
        foreach (var shot in shots)
            lanterns[shot.Pos] = HulmazeSheet.First[shot.Type];
        var grown = chance.Next(lanterns.Length);
        lanterns[grown] += More[HulmazeSheet.KindOf(grown)];

        var (win, sp) = (shots.Sum(static shot => shot.Data), new Dictionary<string, object> { ["prize_list"] = Tell(lanterns, spin.Bet) });
        if (shots.Length > 0)
            (sp["win_prize"], sp["win"]) = (shots, win);
        return new(
            fallen with
            {
                Features = shots.Length > 0 && fallen.Features.Length == 0 ? [new(SlotSheet.FreeGameFeature, 0, cannons)] : fallen.Features,
                Sp = sp,
                OwnWin = win,
            }
        )
        {
            Memory = tent,
        };
    }

    /// <summary>Each cannon at a lantern of its own.</summary>
    static Shot[] Shoot(int[] lanterns, int count, SlotSpin spin)
    {
        int[] weights = [.. lanterns.Select(static (_, place) => HulmazeSheet.KindOf(place) == HulmazeSheet.Gold ? 1 : ChipsWeight)];
        var shots = new Shot[count];
        for (var i = 0; i < count; i++)
        {
            var place = spin.Chance.Weighted(weights);
            weights[place] = 0;
            shots[i] = new(lanterns[place] * spin.Bet / 10, place, HulmazeSheet.KindOf(place));
        }

        return shots;
    }

    static int[] New() =>
        [.. Enumerable.Range(0, HulmazeSheet.Lanterns).Select(static lantern => HulmazeSheet.First[HulmazeSheet.KindOf(lantern)])];

    /// <summary>The lanterns as the scene reads them, string by string.</summary>
    static object Tell(int[] lanterns, long bet) =>
        lanterns
            .Select((tenths, place) => new { data = tenths * bet / 10, type = HulmazeSheet.KindOf(place) })
            .Chunk(HulmazeSheet.OnString);

    static Shot[] ShotsOf(SlotResult result) => (Shot[]?)result.Scripts[0].Sp.GetValueOrDefault("win_prize") ?? [];
}
