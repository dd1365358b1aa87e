using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Little Mary's ring of prizes, a run a visit for whoever has played on that day. What she gives follows from the player's VIP level,
/// and a month card adds to her chips.
/// </summary>
sealed record LittleMary : IKept
{
    public static string KeptAs => "LittleMary";

    /// <summary>Spins on a day that open her door.</summary>
    const int Knocks = 10;

    /// <summary>So many seconds she waits, when her time is over, for whoever has her ring before him.</summary>
    const int Patience = 600;

    const string Here = "mary.title";

    static readonly (long Chips, int Spins, int Weight)[] Ring =
    [
        (1_000_000, 0, 1),
        (5_000, 0, 30),
        (10_000, 0, 24),
        (0, 5, 18),
        (20_000, 0, 16),
        (8_000, 0, 26),
        (0, 10, 10),
        (50_000, 0, 8),
        (5_000, 0, 30),
        (15_000, 0, 20),
        (0, 5, 18),
        (100_000, 0, 4),
        (0, 50, 1),
        (5_000, 0, 30),
        (12_000, 0, 22),
        (0, 5, 18),
        (30_000, 0, 12),
        (8_000, 0, 26),
        (0, 10, 10),
        (60_000, 0, 6),
        (5_000, 0, 30),
        (10_000, 0, 24),
        (0, 15, 6),
        (200_000, 0, 2),
    ];

    public long Day { get; init; }

    public int Spins { get; init; }

    /// <summary>The visit at which the player had his last run.</summary>
    public long Visit { get; init; }

    /// <summary>The one before: the machine's clock may have been wrong for a while.</summary>
    public long VisitBefore { get; init; }

    /// <summary>The visit at which the player had her ring before him.</summary>
    public long Opened { get; init; }

    /// <summary>The seconds until she leaves; -1 when there is no run to be had.</summary>
    public static int WaitOf(Turn turn, string uid) =>
        Seasons.MaryTimeOf(turn.Now) is { } visit
        && turn.Store.Load<LittleMary>(uid) is var last
        && last.Visit != visit.Number
        && last.VisitBefore != visit.Number
            ? visit.Left(turn.Now)
            : -1;

    /// <summary>Whoever has not spun enough yet sees her too, but has no run to take.</summary>
    [Shines("littleMary")]
    static bool IsReady(Call call) => Refused(call) is null;

    /// <summary>Whoever is in the lobby sees her come, and go.</summary>
    [Every(1)]
    static void Arrive(Turn turn)
    {
        var (visit, known) = (Seasons.MaryTimeOf(turn.Now)?.Number ?? 0, turn.House.Of<Known>());
        if (known.Visit == visit)
            return;
        known.Visit = visit;
        foreach (var uid in Sessions.Players(turn))
            Tell(turn, uid);
    }

    /// <summary>She may have come or gone while the line was down.</summary>
    [TellsListeners(TopicNames.Player)]
    static void TellAgain(Call call) => Tell(call, call.Uid);

    static void Tell(Turn turn, string uid) =>
        turn.Push(TopicNames.OfPlayer(turn, uid), new { action = "littleMary", data = new { littleMaryCd = WaitOf(turn, uid) } });

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        var (mary, today) = (call.Store.Load<LittleMary>(call.Uid), Seasons.DayOf(call.Now).Number);
        if (play.IsFree || (mary.Day == today && mary.Spins >= Knocks))
            return;
        call.Store.Save(call.Uid, mary with { Day = today, Spins = (mary.Day == today ? mary.Spins : 0) + 1 });
    }

    [Post("/api/littleMary/entry")]
    static object Enter(Call call)
    {
        if (Refused(call) is { } refusal)
            return refusal;
        Sessions.GiveGameToken(call);
        call.Store.Save(call.Uid, call.Store.Load<LittleMary>(call.Uid) with { Opened = Seasons.MaryTimeOf(call.Now)!.Value.Number });
        return new
        {
            plate = $"{Plate(call)}",
            vip = $"{call.Player.Vip}",
            gameEndPoint = call.House.Address,
            roll = Ring.Select(
                (field, place) =>
                    new
                    {
                        id = $"{place + 1}",
                        type = field.Spins > 0 ? "freeSpin" : "chip",
                        room = Room(call).Number,
                        gameId = GameAt(call, place).Id,
                        value = field.Spins > 0 ? field.Spins : ChipsAt(call, place),
                        level = place % 12 == 0 ? "MAX" : "",
                    }
            ),
        };
    }

    [Post("/api/game/slot/entry", Type = "littleMarySpin")]
    static object Greet(Call call)
    {
        Sessions.GiveGameToken(call);
        return new { };
    }

    [Post("/api/game/slot/play", Type = "littleMarySpin")]
    static object Play(Call call)
    {
        if (
            Seasons.MaryTimeOf(call.Now - Patience) is not { } visit
            || visit.IsOn(call.Now)
            || visit.Number != call.Store.Load<LittleMary>(call.Uid).Opened
        )
            return Turn(call);
        object? reply = null;
        call.At(visit.Ends - 1, () => reply = Turn(call));
        return reply!;
    }

    static object Turn(Call call)
    {
        if (Refused(call) is { } refusal)
            return refusal;
        var place = call.Chance("little mary").Weighted([.. Ring.Select(static field => field.Weight)]);
        var (spins, hasCard) = (Ring[place].Spins, Packs.HasMonthCard(call, call.Uid));
        var (basis, percent) = (spins > 0 ? 0 : ChipsAt(call, place), hasCard ? Vip.BonusAt(call.Player.Vip) : 0);
        var chips = basis + basis * percent / 100;
        var (game, room, isGreat) = (GameAt(call, place), Room(call), place % 12 == 0);
        call.Wallet.Give(Currency.Chip, chips, "little mary");
        if (spins > 0)
            Vouchers.Give(call, call.Uid, new Voucher(room.Number, game.Id, "min", spins, spins));
        var worth = spins * game.BetsIn(room)[0];
        call.IsOnce = true;
        var last = call.Store.Load<LittleMary>(call.Uid);
        call.Store.Save(call.Uid, last with { Visit = Seasons.MaryTimeOf(call.Now)!.Value.Number, VisitBefore = last.Visit });
        return new
        {
            data = new
            {
                id = $"{place + 1}",
                chip = chips,
                useVipMonth = percent > 0 && spins == 0,
                vipBonusPercent = percent,
                baseChip = basis,
                freeSpin = spins > 0
                    ? new
                    {
                        gameId = game.Id,
                        room = room.Number,
                        bet = "min",
                        spinCount = spins,
                        value = worth,
                    }
                    : null,
                marquee = isGreat ? GreatWins.Promise(call, Here, 0, chips + worth) : [],
            },
            assetInfo = call.Wallet.Describe(),
        };
    }

    static Refusal? Refused(Call call)
    {
        if (WaitOf(call, call.Uid) < 0)
            return call.Refuse("101.001", "LittleMary010");
        var mary = call.Store.Load<LittleMary>(call.Uid);
        var missing = Knocks - (mary.Day == Seasons.DayOf(call.Now).Number ? mary.Spins : 0);
        return missing <= 0 ? null : new Refusal("101.003", string.Format(call.Say("mary.knock"), missing));
    }

    static int Plate(Call call) => call.Player.Vip;

    static long ChipsAt(Call call, int place) => Ring[place].Chips * (2 + Plate(call)) / 2;

    /// <summary>The room that vouchers of the house are for: the best that his VIP level gives, of those that he may enter.</summary>
    public static Room Room(Call call)
    {
        var player = call.Player;
        return Rooms.All.Last(room =>
            room.Number <= VipLevels.Of(player.Vip).VoucherRoom && room.MinLevel <= player.Level && room.MinVip <= player.Vip
        );
    }

    /// <summary>Other games each day.</summary>
    public static SlotSheet GameAt(Call call, int place)
    {
        var games = Array.FindAll(SlotSheets.All, static sheet => sheet is { IsOnIslands: false, IsClassic: false, IsPaidInMai: false });
        return games[(Seasons.DayOf(call.Now).Number * 5 + place) % games.Length];
    }

    sealed class Known
    {
        public long Visit { get; set; }
    }
}
