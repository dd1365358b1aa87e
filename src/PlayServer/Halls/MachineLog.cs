using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a machine has paid lately. Those of the cast play there too, so each has a past.</summary>
sealed record MachineLog : IKept
{
    public static string KeptAs => "MachineLog";

    /// <summary>Plays that make one point of the graph.</summary>
    const int Block = 50;

    const int Points = 20,
        MostWins = 8,
        MostJackpots = 3,
        Big = 50,
        Many = 15,
        BlockSeconds = 600,
        OwnOnceIn = 400,
        VipForRates = 2;

    const double UsualReturn = 0.95;

    public long At { get; init; }

    public int Spins { get; init; }

    public double Bet { get; init; }

    public double Win { get; init; }

    public double[] Rates { get; init; } = [];

    public Wins Large { get; init; } = new();

    public Wins Middle { get; init; } = new();

    /// <summary>Of the prizes that only this machine has.</summary>
    public Wins Own { get; init; } = new();

    /// <summary>Those of its island that were won there, the newest first.</summary>
    public Jackpot[] Jackpots { get; init; } = [];

    public sealed record Jackpot(string Kind, long At);

    /// <param name="Since">Plays since the last of them.</param>
    /// <param name="Times">How many times the bet each has paid, the newest first, and after how many plays it came.</param>
    /// <param name="Whole">What had filled the whole window, where something had. Wins of old have no place here.</param>
    public sealed record Wins(int Total = 0, int Since = 0, int[]? Times = null, int[]? After = null, string?[]? Whole = null)
    {
        public Wins Count(bool isOne, int times, string? whole) =>
            isOne
                ? new(
                    Total + 1,
                    0,
                    [times, .. (Times ?? []).Take(MostWins - 1)],
                    [Since + 1, .. (After ?? []).Take(MostWins - 1)],
                    [whole, .. (Whole ?? []).Take(MostWins - 1)]
                )
                : this with
                {
                    Since = Since + 1,
                };
    }

    MachineLog With(double bet, double win, string? whole = null, string? own = null)
    {
        var times = (int)(win / Math.Max(bet, 1));
        var next = this with
        {
            Spins = Spins + 1,
            Bet = Bet + bet,
            Win = Win + win,
            Large = Large.Count(times >= Big, times, whole),
            Middle = Middle.Count(times is >= Many and < Big, times, whole),
            Own = Own.Count(own is not null, times, own),
        };
        return next.Spins % Block != 0
            ? next
            : next with
            {
                Bet = 0,
                Win = 0,
                Rates = [.. next.Rates.TakeLast(Points - 1), Math.Round(next.Win / next.Bet, 3)],
            };
    }

    /// <summary>What happened there while nobody real looked.</summary>
    MachineLog Until(long now, string key, string gameId)
    {
        var (log, blocks) = (this, At == 0 ? Points - 2 : (int)Math.Min((now - At) / BlockSeconds, Points));
        if (blocks == 0)
            return log;
        var chance = House.ChanceOf((int)(now / BlockSeconds), key);
        var (spots, prizes) = ((Games.Find(gameId) as BetMachineSheet)?.Spots, SlotSheets.Find(gameId)?.OwnPrizes ?? []);
        for (var spin = 0; spin < blocks * Block; spin++)
            log =
                spots is not null ? log.With(1, OnPlace(chance, spots[chance.Next(spots.Length)].Pays / 100))
                : prizes.Length > 0 && chance.Next(OwnOnceIn) == 0
                    ? log.With(1, chance.Next(Many, Big), own: prizes[chance.Next(prizes.Length)])
                : log.With(1, OnReels(chance));
        return log with { At = now };

        static int OnReels(Random chance) =>
            chance.Next(1000) switch
            {
                < 2 => chance.Next(Big, 220),
                < 9 => chance.Next(Many, Big),
                < 60 => chance.Next(2, 10),
                < 300 => 1,
                _ => 0,
            };

        // Where chips lie on places, nothing is paid but what those pay.
        static int OnPlace(Random chance, int pays) => chance.NextDouble() * pays < UsualReturn ? pays : 0;
    }

    static string KeyOf(string gameId, int room, int number) => $"machine {gameId}_{room}_{number}";

    static MachineLog? Asked(Call call)
    {
        var (gameId, room, number) = (call.Query.Text("gameId"), call.Query.Int("room"), call.Query.Int("slotMacNumber"));
        if (Games.Find(gameId) is not { HasMachines: true } game || Rooms.Find(room) is null || number < 1 || number > game.Machines)
            return null;
        var key = KeyOf(gameId, room, number);
        var log = call.Store.Load<MachineLog>(key).Until(call.Now, key, gameId);
        call.Store.Save(key, log);
        return log;
    }

    /// <summary>An island's jackpot was won at one of its machines.</summary>
    /// <param name="pool">Its id: the kind, and after a dot the island.</param>
    public static void Note(Turn turn, string gameId, int room, int number, string pool)
    {
        var key = KeyOf(gameId, room, number);
        var log = turn.Store.Load<MachineLog>(key);
        turn.Store.Save(key, log with { Jackpots = [new(pool.Split('.')[0], turn.Now), .. log.Jackpots.Take(MostJackpots - 1)] });
    }

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        if (play.Bet <= 0 || Seats.Of(call, call.Uid, GameKind.Slot) is not { } seat || seat.GameId != play.GameId)
            return;
        var key = KeyOf(seat.GameId, seat.Room, seat.Number);
        var log = call.Store.Load<MachineLog>(key).Until(call.Now, key, seat.GameId);
        // A spin counts once, with all games that it has brought.
        if (!play.GoesOn)
            log = log.With(play.Bet, play.Before + play.Win, play.Whole, play.OwnPrize);
        // Nobody else plays there meanwhile.
        call.Store.Save(key, log with { At = call.Now });
    }

    [Get("/api/slotMac/bigWinList")]
    static object BigWins(Call call)
    {
        if (Asked(call) is not { } log)
            return call.Refuse("023.001", "a036");
        // Where a machine has prizes of its own, they take the place of the smaller wins.
        var hasOwn = SlotSheets.Find(call.Query.Text("gameId")) is { OwnPrizes.Length: > 0 };
        var second = hasOwn ? log.Own : log.Middle;
        return new Dictionary<string, object>
        {
            ["bigWinTitle"] = call.Say("machine.big"),
            ["totalBigWin"] = log.Large.Total,
            ["noWinSpinCount"] = log.Large.Since,
            ["log"] = log
                .Jackpots.Select(static won => (object)new { winType = won.Kind, winTime = won.At })
                .Concat(List(log.Large, "allPlate")),
            ["15TimesTitle"] = call.Say(hasOwn ? "machine.own" : "machine.middle"),
            ["total15TimesBigWin"] = second.Total,
            ["noWin15TimesSpinCount"] = second.Since,
            ["15TimesLog"] = List(second, hasOwn ? "specialType" : "allPlate"),
        };

        static object[] List(Wins wins, string kind) =>
            [
                .. (wins.Times ?? [])
                    .Zip(wins.After ?? [])
                    .Select(
                        (win, place) =>
                            new
                            {
                                winType = wins.Whole?.ElementAtOrDefault(place) is { } whole ? $"{kind}_{whole}" : $"×{win.First}",
                                spinCount = win.Second,
                            }
                    ),
            ];
    }

    [Get("/api/slotMac/winRate")]
    static object Rate(Call call)
    {
        if (call.Player.Vip < VipForRates)
            return call.Refuse("023.004", "a024");
        if (Asked(call) is not { } log)
            return call.Refuse("023.001", "a036");
        return new
        {
            data = log.Rates,
            winRateCount = log.Spins % Block,
            winRateThreshold = Block,
        };
    }
}
