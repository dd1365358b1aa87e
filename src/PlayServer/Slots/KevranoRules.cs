using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.KevranoSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Now and then an animal dances. While the reels turn, cells or whole reels become wild; or the window changes when it lies
/// still. Three calabashes are a round of their own, in which the player opens one of them.
/// </summary>
sealed class KevranoRules : SlotRules<KevranoRules.Harvest>
{
    const int DanceOnceIn = 14,
        DanceInFreeGamesOnceIn = 4;

    /// <summary>How often each dance is danced, in the order of their numbers.</summary>
    static readonly int[] Dances = [44, 16, 5, 35];

    /// <summary>How many reels turn wild together.</summary>
    static readonly int[] Reels = [0, 70, 24, 6];

    /// <summary>How many calabashes lie there.</summary>
    public sealed record Harvest(int Count)
    {
        public Harvest()
            : this(0) { }
    }

    public override SlotSheet Sheet => KevranoSheet.Sheet;

    /// <summary>What is played at the machine comes before what leads away from it.</summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["calabashes"] = static result => result.RoundsLeft > 0,
                ["wild cells"] = static result => Shown(result) == WildCells,
                ["wild reel"] = static result => Shown(result) == WildReels && WildIn(result) == 1,
                ["three wild reels"] = static result => Shown(result) == WildReels && WildIn(result) == 3,
                ["both dances"] = static result => Shown(result) == Both,
                ["animals"] = static result => Shown(result) == Changes,
            }.Concat(MomentsOf(KevranoSheet.Sheet))
        );

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is null ? 0 : JsonSerializer.SerializeToElement(result.Round).GetProperty("remain_win")[0].GetInt64();

    protected override SlotResult Play(SlotSpin spin, Harvest harvest)
    {
        if (spin.Game == SlotGame.Bonus)
            return Open(spin, harvest);
        var isFree = spin.Game == SlotGame.Free;
        var dance = spin.Chance.Next(isFree ? DanceInFreeGamesOnceIn : DanceOnceIn) == 0 ? 1 + spin.Chance.Weighted(Dances) : 0;
        var result = dance == Changes ? SlotMaths.WithoutLoss(Sheet, spin.Bet, () => Change(spin, Fall())) : GiveWilds(spin, Fall(), dance);
        var calabashes = Array.Find(result.Scripts[^1].Features, static feature => feature.Id == SlotSheet.BonusGameFeature);
        return calabashes is null ? result : result with { RoundsLeft = 1, Memory = new Harvest(calabashes.Cells.Length) };

        SlotOutcome Fall() => SlotMaths.Fall(Sheet, spin.Chance, isFree);
    }

    SlotResult GiveWilds(SlotSpin spin, SlotOutcome fallen, int dance)
    {
        var (chance, marks) = (spin.Chance, new int[Sheet.Cells]);
        if (dance is WildReels or Both)
        {
            var count = chance.Weighted(Reels);
            var first = 1 + chance.Next(Sheet.Reels - count);
            foreach (var cell in Enumerable.Range(first, count).SelectMany(reel => SlotMaths.Column(Sheet, reel)))
                marks[cell] = SlotReply.WildReel;
        }

        if (dance is WildCells or Both)
            foreach (var cell in Free(chance, fallen, cell => cell % Sheet.Reels > 0 && marks[cell] == 0).Take(3 + chance.Next(3)))
                marks[cell] = SlotReply.WildCell;
        // Nothing that leads to other games is danced over.
        if (marks.Index().Any(mark => mark.Item > 0 && IsScatter(fallen, mark.Index)))
            Array.Clear(marks);
        int[] wild = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => marks[cell] > 0)];
        var paid = SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, wild, Sheet.NumberOf('W')), spin.Bet, 1);
        return new(
            wild.Length == 0
                ? paid
                : paid with
                {
                    Scheme = [.. marks.Select(static mark => mark | SlotReply.Rolls)],
                    Sp = new() { ["show_type"] = dance },
                }
        );
    }

    /// <summary>The first cells of a line, and some others, become the animal that dances.</summary>
    SlotResult Change(SlotSpin spin, SlotOutcome fallen)
    {
        var (chance, line) = (spin.Chance, Sheet.Lines[spin.Chance.Next(Sheet.Lines.Length)]);
        var animal = Sheet.NumberOf("EZGM"[chance.Weighted(1, 2, 4, 5)]);
        int[] cells =
        [
            .. line.Take(3)
                .Select((row, reel) => (row - '0') * Sheet.Reels + reel)
                .Union(Free(chance, fallen, static _ => true).Take(1 + chance.Next(3)))
                .Where(cell => !IsScatter(fallen, cell)),
        ];
        var result = SlotMaths.Change(fallen, cells.ToDictionary(static cell => cell, _ => animal), SlotReply.Becomes, window =>
            SlotMaths.Pay(Sheet, window, spin.Bet, 1)
        );
        result.Scripts[0] = result.Scripts[0] with { Sp = new() { ["show_type"] = Changes } };
        return result;
    }

    /// <summary>What the player opens was drawn first; the others only show what he has missed.</summary>
    static SlotResult Open(SlotSpin spin, Harvest harvest)
    {
        var chance = spin.Chance;
        long[] wins =
        [
            .. Enumerable
                .Range(0, harvest.Count)
                .Select(_ => Prizes[chance.Weighted([.. Prizes.Select(static prize => prize.Share)])].Bets * spin.Bet),
        ];
        return new()
        {
            Round = new
            {
                id = spin.SelectItem,
                win = wins[0],
                total_win = wins[0],
                remain_win = wins,
                next = 0,
                exit = 1,
            },
            RoundWin = wins[0],
        };
    }

    /// <summary>The cells with a plain symbol, in any order.</summary>
    int[] Free(Random chance, SlotOutcome fallen, Func<int, bool> fits)
    {
        int[] cells =
        [
            .. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain && fits(cell)),
        ];
        chance.Shuffle(cells);
        return cells;
    }

    bool IsScatter(SlotOutcome fallen, int cell) => Sheet[fallen.Window[cell]].Kind == SymbolKind.Scatter;

    static int Shown(SlotResult result) => result.Scripts[0].Sp.GetValueOrDefault("show_type") is int dance ? dance : 0;

    static int WildIn(SlotResult result) =>
        result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / KevranoSheet.Sheet.Rows;
}
