/*
 * Shows the machines of a hall and guards who may sit at or hold one, while Seats keeps the seats
 * themselves. A machine's state is put together from two sources, the seat of a real player and
 * the made-up guest, and Describe, FreeNumbers and RefusalFor must all look at both. Enter checks
 * room, number and RefusalFor before it takes the seat; Hold and Exchange lead through Keep, which
 * needs the caller to be sitting there already. Changes reach the hall through Tell.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A machine as a hall shows it.</summary>
sealed record Machine(string GameId, int Room, int Number, string Status, string CanBeHold, object? PlayerInfo)
{
    /// <summary>Where it stands on its island, from 1.</summary>
    public int? Sort { get; init; }

    /// <summary>It is kept for another player, and no password opens it.</summary>
    public bool IsShut { get; init; }
}

/// <summary>The numbered machines of a hall: looking at them, sitting down, holding one, and leaving.</summary>
static class Machines
{
    const int MostTries = 3,
        TriesSeconds = 600,
        FewMai = 50,
        FullTray = 150;

    [Get("/api/slotMac/list")]
    static object List(Call call)
    {
        var (gameId, room) = (call.Query.Text("gameId"), call.Query.Int("room"));
        if (Games.Find(gameId) is not { HasMachines: true } game)
            return call.Refuse("034.013", "a178");
        Seats.LookAround(call, gameId, room);
        return new { slotMac = All(call, game, room) };
    }

    /// <summary>Those of one game in a room, by their numbers, as the caller sees them.</summary>
    public static Machine[] All(Call call, Game game, int room)
    {
        // Needs at most one seat per number, as a second would throw. Numbers without a seat give
        // null below, and machine n ends up at index n - 1, on which IslandHall relies.
        var seats = Seats.In(call, game.Id, room).ToDictionary(static seat => seat.Number);
        return
        [
            .. Enumerable
                .Range(1, game.Machines)
                .Select(number =>
                    Describe(
                        call,
                        game.Id,
                        room,
                        number,
                        seats.GetValueOrDefault(number),
                        call.House.Of<Guests>().At(game.Id, room, number),
                        call.Uid
                    )
                ),
        ];
    }

    [Post("/api/slotMac/entry")]
    static object Enter(Call call)
    {
        var (gameId, room, number) = Asked(call);
        if (Games.Find(gameId) is not { HasMachines: true } game)
            return call.Refuse("034.013", "a178");
        if (RoomDoors.RefusalFor(call, room, "027") is { } closed)
            return closed;
        // A negative number asks for any free machine, so this comes before the range check. Zero
        // is no such wish and is refused there.
        if (number < 0)
            number = AnyFree(call, game, room) ?? throw call.Refuse("027.009", "a1122");
        if (number < 1 || number > game.Machines)
            return call.Refuse("034.004", "a036");
        if (RefusalFor(call, gameId, room, number) is { } refusal)
            return refusal;
        // Nothing is changed before this point, so a refused player keeps the seat he had.
        Seats.Take(call, call.Uid, game, room, number);
        if (game is SlotSheet { IsPaidInMai: true })
            FillTray(call.Wallet);
        RoomDoors.Enter(call, room);
        Sessions.GiveGameToken(call);
        return new
        {
            slotMac = new
            {
                gameId,
                room,
                number,
                canBeHold = CanBeHeld(number) ? "Y" : "N",
            },
            gameEndPoint = call.House.Address,
            showFreeSpinBook = false,
        };
    }

    /// <summary>Mai can't be bought: the house sees to it that whoever sits down can play.</summary>
    static void FillTray(Wallet wallet)
    {
        // With 30 mai he gets 120 and has 150; with 50 or more he gets nothing.
        if (wallet[Currency.Mai] < FewMai)
            wallet.Give(Currency.Mai, FullTray - wallet[Currency.Mai], "tray");
    }

    /// <summary>Asked twice, it does not take the player from the next machine.</summary>
    [Post("/api/slotMac/exit")]
    static object? Leave(Call call)
    {
        if (IsAtAsked(call, Seats.Of(call, call.Uid)))
            Seats.Leave(call, call.Uid);
        return null;
    }

    /// <summary>A player holds one machine at a time: one that already holds another is asked first.</summary>
    [Post("/api/slotMac/hold")]
    static object Hold(Call call) =>
        Seats.HeldBy(call, call.Uid, GameKind.Slot) is { } held && held != Seats.Of(call, call.Uid)
            ? new { action = "exchange", slotMac = Held(call, held) }
            : Keep(call, "032");

    /// <summary>
    /// Goes on without asking about another machine that he holds: this is the answer to the
    /// "exchange" that Hold sends back.
    /// </summary>
    [Post("/api/slotMac/exchange")]
    static object Exchange(Call call) => Keep(call, "033");

    public static int[] FreeNumbers(Turn turn, Game game, int room)
    {
        // Held seats are taken too, even with nobody on them, and so is the machine of a guest who
        // is away.
        var taken = Seats.In(turn, game.Id, room).ConvertAll(static seat => seat.Number);
        return
        [
            .. Enumerable
                .Range(1, game.Machines)
                .Where(number => !taken.Contains(number) && turn.House.Of<Guests>().At(game.Id, room, number) is null),
        ];
    }

    /// <summary>A machine as the whole hall hears of it.</summary>
    public static Machine Describe(Turn turn, string gameId, int room, int number) =>
        Describe(
            turn,
            gameId,
            room,
            number,
            Seats.At(turn, gameId, room, number),
            turn.House.Of<Guests>().At(gameId, room, number),
            viewer: null
        );

    static Machine Describe(Turn turn, string gameId, int room, int number, Seat? seat, Guest? guest, string? viewer)
    {
        // A real player comes before a guest, and a guest who is away does not count as sitting
        // there.
        var uid = seat?.Uid ?? (guest is { IsAway: false } ? guest.Uid : null);
        // The order matters: whoever plays hides that the machine is held. A guest who is away has
        // no seat and no holder, and falls through to "reserve". With viewer null no holder
        // matches, so news to the whole hall says "reserve" to the holder as well.
        var status = (uid, seat?.Holder, guest) switch
        {
            (not null, _, _) => "playing",
            (_, null, null) => "free",
            (_, { } holder, _) when holder == viewer => "myReserve",
            _ => "reserve",
        };
        return new(
            gameId,
            room,
            number,
            status,
            CanBeHeld(number) ? "Y" : "N",
            uid is null ? null : new { uid, avatar = Players.PictureOf(turn.House, Players.Find(turn, uid)?.Avatar ?? Faces.PathOf(uid)) }
        )
        {
            // Also true for the machine of a guest who is away, since there is no seat to have a
            // password.
            IsShut = status == "reserve" && seat?.Password is null,
        };
    }

    [TellsHall(GameKind.Slot)]
    static void Tell(Turn turn, string action, Seat seat) =>
        turn.Push(TopicNames.OfHall(seat.GameId, seat.Room), new { action, slotMac = Describe(turn, seat.GameId, seat.Room, seat.Number) });

    /// <summary>
    /// The group begins the refusal codes, so the same failure is 032.005 from Hold and 033.005
    /// from Exchange.
    /// </summary>
    static object Keep(Call call, string group)
    {
        if (Seats.Of(call, call.Uid, GameKind.Slot) is not { } seat || !IsAtAsked(call, seat))
            return call.Refuse($"{group}.005", "a0361");
        if (!CanBeHeld(seat.Number))
            return call.Refuse($"{group}.006", "a099");
        if (call.Player.Vip < 1)
            return new Refusal($"{group}.007", string.Format(call.Say("a024"), 1));
        var password = call.Body.Text("pwd");
        // Time is counted in seconds: a level with 30 minutes holds until now + 1,800. An empty
        // password is kept as null, which lets nobody but the holder in.
        Seats.Hold(
            call,
            seat,
            call.Now + VipLevels.Of(call.Player.Vip).HoldMinutes * 60,
            password.Length > 0 ? Passwords.Hash(password) : null,
            call.Body.Flag("reminder")
        );
        call.Store.Save(call.Uid, call.Store.Load<Notices>(call.Uid) with { OfHeldSeat = call.Body.Flag("reminder") });
        // The seat is read again, because the one found above dates from before the hold and lacks
        // its new end.
        return new { action = "reserve", slotMac = Held(call, Seats.HeldBy(call, call.Uid, GameKind.Slot)!) };
    }

    static object Held(Call call, Seat seat) =>
        new
        {
            seat.GameId,
            seat.Room,
            seat.Number,
            seconds = seat.HeldUntil - call.Now,
        };

    static (string GameId, int Room, int Number) Asked(Call call) =>
        (call.Query.Text("gameId"), call.Query.Int("room"), call.Query.Int("slotMacNumber"));

    /// <summary>
    /// Game, room and number must all agree; without a seat it is false.
    /// </summary>
    static bool IsAtAsked(Call call, Seat? seat) => seat is not null && (seat.GameId, seat.Room, seat.Number) == Asked(call);

    /// <summary>One that he may keep when he goes, if there is any.</summary>
    static int? AnyFree(Call call, Game game, int room)
    {
        var free = FreeNumbers(call, game, room);
        // Of 10, 17 and 20 it leaves 17; if just 10 and 20 are free, it draws from these.
        free = Array.FindAll(free, CanBeHeld) is { Length: > 0 } kept ? kept : free;
        return free.Length > 0 ? free[call.Chance("seats").Next(free.Length)] : null;
    }

    /// <summary>
    /// Null means that he may sit down. Enter asks this before it takes the seat.
    /// </summary>
    static Refusal? RefusalFor(Call call, string gameId, int room, int number)
    {
        var (seat, guest) = (Seats.At(call, gameId, room, number), call.House.Of<Guests>().At(gameId, room, number));
        // The holder needs no password, but only while nobody else sits there.
        if (seat?.Uid == call.Uid || (seat is { Uid: null } && seat.Holder == call.Uid))
            return null;
        // Where somebody plays, not even the right password helps.
        if (seat?.Uid is not null || guest is { IsAway: false })
            return call.Refuse("034.006", "a029");
        if (seat is null && guest is null)
            return null;
        // A guest's machine has no password either.
        if (call.Body.Text("pwd").Length == 0 || seat?.Password is not { } hash)
            return call.Refuse("034.007", "a0291");
        // From here the seat is empty, held by another and has a password. Null from the check
        // lets the caller in.
        var refusal = RefusalOf(call, $"{gameId}_{room}_{number}", hash, "034.008", "034.009");
        // It ends what its holder keeps among the slot machines. Of a cannon nobody says so: he may keep a machine besides.
        if (refusal is null)
            call.Push(TopicNames.OfPlayer(call, seat.Holder!), new { action = "slotMacEntryByOther" });
        return refusal;
    }

    /// <summary>Whether the password of a held seat is right.</summary>
    public static Refusal? RefusalOf(Call call, string place, string hash, string wrong, string tooMany)
    {
        // Tries are counted by player and place, so failures at one machine don't use up those at
        // the next.
        var owner = $"{call.Uid} {place}";
        var tries = Tries.Load(call, owner);
        // The count is looked at first: once it is 3, the right password is refused too. A right
        // one returns before anything is added.
        if (tries.Count < MostTries && Passwords.IsRight(call.Body.Text("pwd"), hash))
            return null;
        tries.Add(call, owner, TriesSeconds);
        // Capped at 3, and reaching 3 changes the refusal: a count of 1 gives 2 and wrong, a count
        // of 2 or more gives 3 and tooMany.
        var holdRetry = Math.Min(tries.Count + 1, MostTries);
        return call.Refuse(holdRetry < MostTries ? wrong : tooMany, "a006", new { holdRetry, holdRetryMax = MostTries });
    }

    /// <summary>
    /// Machines 10, 20, 30 and so on can't be held. Guests keep to this as well and leave such a
    /// machine for good.
    /// </summary>
    public static bool CanBeHeld(int number) => number % 10 != 0;
}
