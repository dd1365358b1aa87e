namespace Zelk.PlayServer;

/// <summary>A machine that a player sits at, holds, or both.</summary>
sealed record Seat(string GameId, int Room, int Number, string? Uid, long Seen, string? Holder, long HeldUntil, string? Password)
{
    /// <summary>Where its player is, as the game calls it.</summary>
    public string Position => $"{GameId}_{Room}_{Number}";

    public (string GameId, int Room, int Number) Place => (GameId, Room, Number);
}

/// <summary>Who sits where. A free machine has no row.</summary>
static class Seats
{
    /// <summary>How long a player may be silent before the seat is given up.</summary>
    const int AwaySeconds = 900;

    const int ReminderSeconds = 60;

    [Tables]
    static readonly string[] Tables =
    [
        """
        CREATE TABLE seat (
            gameId TEXT, room INTEGER, number INTEGER, uid TEXT UNIQUE, seen INTEGER NOT NULL DEFAULT 0,
            holder TEXT UNIQUE, heldUntil INTEGER NOT NULL DEFAULT 0, password TEXT, remind INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (gameId, room, number)
        ) WITHOUT ROWID
        """,
    ];

    /// <summary>The machine that a player sits at.</summary>
    public static Seat? Of(Turn turn, string uid) => turn.Store.One<Seat>($"SELECT * FROM seat WHERE uid = {uid}");

    public static Seat? HeldBy(Turn turn, string uid) => turn.Store.One<Seat>($"SELECT * FROM seat WHERE holder = {uid}");

    public static Seat? At(Turn turn, string gameId, int room, int number) =>
        turn.Store.One<Seat>($"SELECT * FROM seat WHERE gameId = {gameId} AND room = {room} AND number = {number}");

    public static List<Seat> In(Turn turn, string gameId, int room) => turn.Store.All<Seat>($"SELECT * FROM seat WHERE gameId = {gameId} AND room = {room}");

    public static void Touch(Turn turn, string uid) => turn.Store.Run($"UPDATE seat SET seen = {turn.Now} WHERE uid = {uid}");

    /// <summary>Seats a player; whatever hold there was ends.</summary>
    public static void Take(Call call, string gameId, int room, int number)
    {
        if (Of(call, call.Uid)?.Place == (gameId, room, number))
        {
            Touch(call, call.Uid);
            return;
        }

        Leave(call, call.Uid);
        call.Store.Run($"INSERT OR REPLACE INTO seat (gameId, room, number, uid, seen) VALUES ({gameId}, {room}, {number}, {call.Uid}, {call.Now})");
        Tell(call, "in", gameId, room, number);
    }

    public static void Leave(Turn turn, string uid)
    {
        if (Of(turn, uid) is not { } seat) return;
        turn.Store.Run($"UPDATE seat SET uid = NULL WHERE uid = {uid}");
        ForgetFree(turn);
        Tell(turn, "out", seat.GameId, seat.Room, seat.Number);
    }

    /// <summary>Keeps the player's seat for later, in place of any other that was held.</summary>
    public static void Hold(Call call, long until, string? password, bool remind)
    {
        Free(call, call.Uid);
        call.Store.Run($"UPDATE seat SET holder = uid, heldUntil = {until}, password = {password}, remind = {remind} WHERE uid = {call.Uid}");
    }

    public static void Free(Turn turn, string holder)
    {
        if (HeldBy(turn, holder) is not { } seat) return;
        turn.Store.Run($"UPDATE seat SET holder = NULL, heldUntil = 0, password = NULL WHERE holder = {holder}");
        ForgetFree(turn);
        if (seat.Uid is null) Tell(turn, "out", seat.GameId, seat.Room, seat.Number);
    }

    [Every(5)]
    static void Remind(Turn turn)
    {
        foreach (var holder in turn.Store.All<string>($"SELECT holder FROM seat WHERE remind = 1 AND uid IS NULL AND heldUntil <= {turn.Now + ReminderSeconds}"))
        {
            turn.Store.Run($"UPDATE seat SET remind = 0 WHERE holder = {holder}");
            Marquee.Tell(turn, holder, "hold.soon");
        }
    }

    /// <summary>Holds end with their time, and seats with their players' silence.</summary>
    [Every(1)]
    public static void RunOut(Turn turn)
    {
        foreach (var holder in turn.Store.All<string>($"SELECT holder FROM seat WHERE heldUntil <= {turn.Now} AND holder IS NOT NULL")) Free(turn, holder);
        foreach (var seat in turn.Store.All<Seat>($"SELECT * FROM seat WHERE seen < {turn.Now - AwaySeconds} AND uid IS NOT NULL"))
        {
            Leave(turn, seat.Uid!);
            turn.Store.Save(seat.Uid!, new LostSeat { Position = seat.Position });
        }
    }

    /// <summary>Whether a player still believes to sit where the seat was given up meanwhile. Told once.</summary>
    public static bool WasLost(Turn turn, string uid, string position)
    {
        if (turn.Store.Load<LostSeat>(uid).Position != position || position.Length == 0) return false;
        turn.Store.Save(uid, new LostSeat());
        return true;
    }

    static void ForgetFree(Turn turn) => turn.Store.Run($"DELETE FROM seat WHERE uid IS NULL AND holder IS NULL");

    public static void Tell(Turn turn, string action, string gameId, int room, int number) =>
        turn.Push(TopicNames.OfHall(gameId, room), new { action, slotMac = Machines.Describe(turn, gameId, room, number, viewer: null) });

    sealed record LostSeat
    {
        public string Position { get; init; } = "";
    }
}
