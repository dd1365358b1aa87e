using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.EskovalSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Three oysters hold one prize, whichever the player opens: it pays at once, brings free games, or leads to a dive.
/// Now and then
/// pearls turn cells wild, and in the free games every oyster adds some.
/// </summary>
sealed class EskovalRules : SlotRules<EskovalRules.Dip>
{
    const int Needed = 3,
        PearlsOnceIn = 14,
        PearlsInFreeGamesOnceIn = 3;

    /// <summary>How often an oyster brings free games, pays at once, or leads to a dive.</summary>
    static readonly int[] Prizes = [9, 8, 3];

    /// <summary>How many games an oyster adds in the free games, from one on.</summary>
    static readonly int[] Added = [3, 4, 2];

    /// <param name="Number">Of the place; 0 is none.</param>
    /// <param name="Opened">The shells that are open, by their places, and what each held.</param>
    public sealed record Dip(int Number, long Won, int[][] Opened)
    {
        public Dip()
            : this(0, 0, []) { }
    }

    public override SlotSheet Sheet => EskovalSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["lagoon"] = static result => result.Memory is Dip { Number: 1 },
                ["reef"] = static result => result.Memory is Dip { Number: 2 },
                ["wreck"] = static result => result.Memory is Dip { Number: 3 },
                ["oyster that pays"] = static result => result.Scripts[^1].OwnWin > 0,
                ["pearls"] = static result => result is { Scripts.Length: 2, Win: > 0 },
                ["free games"] = static result => result.FreeGames > 0,
            }.Concat(MomentsOf(EskovalSheet.Sheet))
        );

    /// <summary>By the oyster's own words, and by what lay in the shell.</summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is not null)
            return JsonSerializer.SerializeToElement(result.Round).GetProperty("id").GetInt64() * spin.Bet;
        return result
            .Scripts.SelectMany(static script => script.Features)
            .Sum(feature => feature.Sp.TryGetValue("instant_pays_bet", out var bets) ? (int)bets * spin.Bet : 0);
    }

    protected override SlotResult Play(SlotSpin spin, Dip dip)
    {
        if (spin.Game == SlotGame.Bonus)
            return Open(spin, dip);
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        var result =
            chance.Next(isFree ? PearlsInFreeGamesOnceIn : PearlsOnceIn) == 0
                ? Scatter(spin, isFree)
                : new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        var last = result.Scripts[^1];
        var oysters = last.WholeWindow is null ? SlotMaths.CellsOf(last.Window, Sheet.NumberOf('S')) : [];
        if (isFree)
        {
            if (oysters.Length == 0)
                return result;
            var times = new int[Sheet.Cells];
            foreach (var cell in oysters)
                times[cell] = 1 + chance.Weighted(Added);
            return With(new SlotFeature(SlotSheet.FreeGameFeature, times.Sum(), oysters) { Sp = new() { ["scatter_add_times"] = times } });
        }

        if (oysters.Length < Needed)
            return result;
        switch (chance.Weighted(Prizes))
        {
            case 0:
                return With(new SlotFeature(SlotSheet.FreeGameFeature, FreeGames, oysters));
            case 1:
                var bets = Pays[chance.Weighted([.. Pays.Select(static pay => pay.Share)])].Bets;
                return With(new SlotFeature(InstantPay, 0, oysters) { Sp = new() { ["instant_pays_bet"] = bets } }, bets * spin.Bet);
            default:
                var number = Dives[chance.Weighted([.. Dives.Select(static dive => dive.Share)])].Number;
                return With(new SlotFeature(SlotSheet.BonusGameFeature, 1, oysters) { Number = number }) with
                {
                    RoundsLeft = 1,
                    Memory = new Dip(number, 0, []),
                    Record = new { game = number, opened = Array.Empty<int[]>() },
                };
        }

        SlotResult With(SlotFeature feature, long win = 0) =>
            new([.. result.Scripts[..^1], last with { Features = [feature], OwnWin = win }]);
    }

    /// <summary>Pearls roll over the window, and some cells are wild when they have gone.</summary>
    SlotResult Scatter(SlotSpin spin, bool isFree)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        int[] cells =
        [
            .. Enumerable
                .Range(0, Sheet.Cells)
                .Where(cell => cell % Sheet.Reels > 0 && Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain),
        ];
        spin.Chance.Shuffle(cells);
        var wild = Sheet.NumberOf('W');
        return SlotMaths.Change(
            fallen,
            cells.Take(spin.Chance.Next(2, 5)).ToDictionary(static cell => cell, _ => wild),
            SlotReply.WildCell,
            changed => SlotMaths.Pay(Sheet, changed, spin.Bet, isFree ? Sheet.FreeMultiplier : 1)
        );
    }

    /// <summary>The first shell never holds a crab, and who has opened all of them comes up as well.</summary>
    static SlotResult Open(SlotSpin spin, Dip dip)
    {
        var pearls = Array.Find(Dives, dive => dive.Number == dip.Number)!.Pearls;
        int[] closed = [.. Enumerable.Range(0, Shells).Except(dip.Opened.Select(static shell => shell[0]))];
        var place = closed.Contains(spin.SelectItem) ? spin.SelectItem : closed[0];
        var id = dip.Opened.Length > 0 && spin.Chance.Next(4) == 0 ? Crab : pearls[spin.Chance.Next(pearls.Length)];
        var isOver = id == Crab || closed.Length == 1;
        var (win, opened) = (id * spin.Bet, (int[][])[.. dip.Opened, [place, id]]);
        return new()
        {
            Round = new
            {
                id,
                win,
                total_win = dip.Won + win,
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Memory = new Dip(dip.Number, dip.Won + win, opened),
            Record = new { game = dip.Number, opened },
        };
    }
}
