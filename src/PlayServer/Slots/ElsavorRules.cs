using System.Globalization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Each spin brings new lanterns to the lowest row and lifts all others by one. Where a wild symbol falls on a lantern, it pays what
/// that carries: an amount or free games. The lanterns wait at the bet that they were set afloat with.
/// </summary>
sealed class ElsavorRules : SlotRules<ElsavorRules.Lake>
{
    const int LanternOnceIn = 9,
        InFreeGamesOnceIn = 4,
        CarriesGamesOnceIn = 12;

    /// <summary>In tenths of the bet, and how often each comes.</summary>
    static readonly (int Tenths, int Weight)[] Amounts = [(5, 34), (10, 30), (20, 20), (50, 11), (100, 4), (250, 1)];

    static readonly int[] Games = [5, 5, 8, 10];

    /// <summary>What floats on one bet's window, row by row: free games, and amounts.</summary>
    public sealed record Layer(int[] CellsFgTimes, long[] CellsScore);

    /// <summary>By the room's number, and by the bet.</summary>
    public sealed record Lake
    {
        public Dictionary<string, Dictionary<string, Layer>> Mg { get; init; } = [];

        public Dictionary<string, Dictionary<string, Layer>> Fg { get; init; } = [];
    }

    public override SlotSheet Sheet => ElsavorSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(ElsavorSheet.Sheet))
        {
            ["lantern"] = static result => Caught(result) is { Amount: > 0, Times: 0 },
            ["lanterns"] = static result => Caught(result) is { Cells.Length: > 1 },
            ["lantern with games"] = static result => Caught(result) is { Times: > 0 },
        };

    /// <summary>For each bet and reel, what a lantern can carry: amounts in bets, and from the twentieth on free games.</summary>
    public override Dictionary<string, object> TablesOf(string memory, long bet)
    {
        const int amounts = 19;
        int[] games = [.. Games.Distinct()];
        double[] scores =
        [
            .. Enumerable.Range(0, amounts).Select(static place => Amounts[Math.Min(place, Amounts.Length - 1)].Tenths / 10.0),
            .. new double[games.Length],
        ];
        object reel = new object[] { scores, (int[])[.. new int[amounts], .. games] };
        return new() { ["mg_rising_prize"] = Sheet.Bets.Select(_ => Enumerable.Repeat(reel, Sheet.Reels)) };
    }

    protected override SlotResult Play(SlotSpin spin, Lake lake)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var (lakes, room, bet) = (isFree ? lake.Fg : lake.Mg, $"{spin.Room.Number}", spin.Bet.ToString(CultureInfo.InvariantCulture));
        if (!lakes.TryGetValue(room, out var bets))
            lakes[room] = bets = [];
        var (times, scores) = Rise(bets.GetValueOrDefault(bet), spin);
        var fallen = SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        var told = new Dictionary<string, object> { ["cells_fg_times"] = times.ToArray(), ["cells_score"] = scores.ToArray() };
        int[] caught = fallen.WholeWindow is null
            ?
            [
                .. Enumerable
                    .Range(0, Sheet.Cells)
                    .Where(cell => times[cell] + scores[cell] > 0 && Sheet[fallen.Window[cell]].Kind == SymbolKind.Wild),
            ]
            : [];
        if (caught.Length > 0)
            fallen = fallen with
            {
                Features =
                [
                    .. fallen.Features,
                    new(SlotSheet.FreeGameFeature, caught.Sum(cell => times[cell]), caught, caught.Sum(cell => scores[cell])),
                ],
            };
        foreach (var cell in caught)
            (times[cell], scores[cell]) = (0, 0);
        bets[bet] = new(times, scores);
        return new(fallen with { Sp = told }) { Memory = lake, PerBet = lake };
    }

    (int[] Times, long[] Scores) Rise(Layer? before, SlotSpin spin)
    {
        var (times, scores, reels, chance) = (new int[Sheet.Cells], new long[Sheet.Cells], Sheet.Reels, spin.Chance);
        for (var cell = 0; cell < Sheet.Cells - reels && before is not null; cell++)
            (times[cell], scores[cell]) = (before.CellsFgTimes[cell + reels], before.CellsScore[cell + reels]);
        for (var cell = Sheet.Cells - reels; cell < Sheet.Cells; cell++)
        {
            if (chance.Next(spin.Game == SlotGame.Free ? InFreeGamesOnceIn : LanternOnceIn) > 0)
                continue;
            if (chance.Next(CarriesGamesOnceIn) == 0)
                times[cell] = Games[chance.Next(Games.Length)];
            else
                scores[cell] = Amounts[chance.Weighted([.. Amounts.Select(static amount => amount.Weight)])].Tenths * spin.Bet / 10;
        }

        return (times, scores);
    }

    static SlotFeature? Caught(SlotResult result) =>
        result
            .Scripts[0]
            .Features.FirstOrDefault(feature => ElsavorSheet.Sheet[result.Scripts[0].Window[feature.Cells[0]]].Kind == SymbolKind.Wild);
}
