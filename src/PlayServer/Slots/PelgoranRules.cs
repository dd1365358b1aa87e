using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.PelgoranSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Three keys lead to the doors: each level has one that ends the ride. In the free games bellboys turn cells wild.
/// </summary>
sealed class PelgoranRules : SlotRules<PelgoranRules.Ride>
{
    /// <summary>How many cells turn wild in a free game: none, one, and so on, by weight.</summary>
    static readonly int[] Bellboys = [7, 4, 2, 1];

    /// <param name="Level">The doors that have been opened; 0 is none.</param>
    /// <param name="IsLucky">Whoever sleeps here is at home elsewhere: the ride goes up to the suite.</param>
    public sealed record Ride(int Level, long Won, bool IsLucky)
    {
        public Ride()
            : this(0, 0, false) { }
    }

    public override SlotSheet Sheet => PelgoranSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["doors"] = static result => result is { RoundsLeft: > 0, Memory: Ride { IsLucky: false } },
            ["suite"] = static result => result is { RoundsLeft: > 0, Memory: Ride { IsLucky: true } },
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        return BetsOf(round.GetProperty("state").GetInt32(), round.GetProperty("id").GetInt32()) * spin.Bet;
    }

    protected override SlotResult Play(SlotSpin spin, Ride ride)
    {
        switch (spin.Game)
        {
            case SlotGame.Bonus:
                return Knock(spin, ride);
            case SlotGame.Free:
                return Serve(spin);
        }

        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false);
        return Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature)
            ? new(script) { RoundsLeft = 1, Memory = new Ride(0, 0, spin.Chance.Next(40) == 0) }
            : new(script);
    }

    static SlotResult Knock(SlotSpin spin, Ride ride)
    {
        var level = ride.Level + 1;
        var doors = PelgoranSheet.Doors[level - 1];
        // Nobody rides home with empty hands: at the first level all are awake.
        var id = doors[spin.Chance.Next(ride.IsLucky || level == 1 ? doors.Length - 1 : doors.Length)].Id;
        var win = BetsOf(level, id) * spin.Bet;
        var isOver = id == Asleep || level == Doors.Length;
        return new()
        {
            Round = new
            {
                id,
                state = level,
                win,
                total_win = ride.Won + win,
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = isOver ? 0 : 1,
            Memory = new Ride(level, ride.Won + win, ride.IsLucky),
        };
    }

    SlotResult Serve(SlotSpin spin)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: true);
        int[] plain = [.. Enumerable.Range(0, fallen.Window.Length).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        spin.Chance.Shuffle(plain);
        var wild = Sheet.NumberOf('W');
        return SlotMaths.Change(
            fallen,
            plain.Take(spin.Chance.Weighted(Bellboys)).ToDictionary(static cell => cell, _ => wild),
            SlotReply.Becomes,
            changed => SlotMaths.Pay(Sheet, changed, spin.Bet, 1)
        );
    }

    static long BetsOf(int level, int id) => Array.Find(Doors[level - 1], door => door.Id == id).Bets;
}
