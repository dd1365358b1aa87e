using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A place that a player sits at, holds, or both. A slot machine has one chair, 0; others have several, from 1.</summary>
sealed record Seat(
    GameKind Kind,
    string GameId,
    int Room,
    int Number,
    int Chair,
    string? Uid,
    string? Holder,
    long HeldUntil,
    string? Password
)
{
    /// <summary>Fish machines are known by one number, whichever room they stand in.</summary>
    public int TableId => Room * 100 + Number;

    /// <summary>Where its player is, as the lobby tells it.</summary>
    public string Position =>
        Kind switch
        {
            GameKind.Fish => $"{GameId}_{TableId}_{Chair}",
            // A table with a line of its own is found by its name alone.
            GameKind.Table when Games.Find(GameId)?.Line == GameLine.Socket => TableName,
            _ => $"{GameId}_{Room}_{Number}",
        };

    public string TableName => $"{GameId}_{Number}";

    public (string GameId, int Room, int Number, int Chair) Place => (GameId, Room, Number, Chair);
}

/// <summary>Tells a hall of one kind of games who comes ("in"), goes ("out") or wins much ("win") at a seat.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class TellsHallAttribute(GameKind kind) : Attribute
{
    public GameKind Kind => kind;
}

/// <summary>Who sits where. A player sits at one place, and may hold one of each kind. A free seat has no row.</summary>
static class Seats
{
    /// <summary>How long a player may be silent before the seat is given up, or do nothing at a table before his game sends him off.</summary>
    const int AwaySeconds = 900;

    /// <summary>A game at a table asks something more often than that.</summary>
    const int QuietSeconds = 90;

    const int ReminderSeconds = 60;

    static readonly int LongestHold = VipLevels.All[^1].HoldMinutes * 60;

    [Tables("Seats.Tables")]
    static readonly string[] Tables =
    [
        """
            CREATE TABLE seat (
                gameId TEXT, room INTEGER, number INTEGER, uid TEXT UNIQUE, seen INTEGER NOT NULL DEFAULT 0,
                holder TEXT UNIQUE, heldUntil INTEGER NOT NULL DEFAULT 0, password TEXT, remind INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (gameId, room, number)
            ) WITHOUT ROWID
            """,
        "ALTER TABLE seat RENAME TO oldSeat",
        """
            CREATE TABLE seat (
                kind TEXT NOT NULL, gameId TEXT, room INTEGER, number INTEGER, chair INTEGER, uid TEXT UNIQUE, seen INTEGER NOT NULL DEFAULT 0,
                holder TEXT, heldUntil INTEGER NOT NULL DEFAULT 0, password TEXT, remind INTEGER NOT NULL DEFAULT 0,
                PRIMARY KEY (gameId, room, number, chair), UNIQUE (holder, kind)
            ) WITHOUT ROWID
            """,
        "INSERT INTO seat SELECT 'Slot', gameId, room, number, 0, uid, seen, holder, heldUntil, password, remind FROM oldSeat",
        "DROP TABLE oldSeat",
        // When the player did something himself.
        "ALTER TABLE seat ADD COLUMN acted INTEGER NOT NULL DEFAULT 0",
        "UPDATE seat SET acted = seen",
    ];

    static readonly Dictionary<GameKind, Action<Turn, string, Seat>> Halls = Features
        .Methods<TellsHallAttribute>()
        .ToDictionary(static found => found.Attribute.Kind, static found => found.Method.CreateDelegate<Action<Turn, string, Seat>>());

    /// <summary>The place that a player sits at.</summary>
    public static Seat? Of(Turn turn, string uid) => turn.Store.One<Seat>($"SELECT * FROM seat WHERE uid = {uid}");

    public static Seat? Of(Turn turn, string uid, GameKind kind) =>
        turn.Store.One<Seat>($"SELECT * FROM seat WHERE uid = {uid} AND kind = {kind}");

    public static Seat? HeldBy(Turn turn, string uid, GameKind kind) =>
        turn.Store.One<Seat>($"SELECT * FROM seat WHERE holder = {uid} AND kind = {kind}");

    public static Seat? At(Turn turn, string gameId, int room, int number, int chair = 0) =>
        turn.Store.One<Seat>($"SELECT * FROM seat WHERE gameId = {gameId} AND room = {room} AND number = {number} AND chair = {chair}");

    /// <summary>All seats of one table that somebody sits at or holds, by their chairs.</summary>
    public static List<Seat> Around(Turn turn, string gameId, int room, int number) =>
        turn.Store.All<Seat>($"SELECT * FROM seat WHERE gameId = {gameId} AND room = {room} AND number = {number} ORDER BY chair");

    public static List<Seat> In(Turn turn, string gameId, int room) =>
        turn.Store.All<Seat>($"SELECT * FROM seat WHERE gameId = {gameId} AND room = {room}");

    public static void Touch(Turn turn, string uid) => turn.Store.Run($"UPDATE seat SET seen = {turn.Now} WHERE uid = {uid}");

    /// <summary>The player has done something at his table that no game does by itself.</summary>
    public static void Act(Turn turn, string uid) => turn.Store.Run($"UPDATE seat SET acted = {turn.Now} WHERE uid = {uid}");

    /// <summary>Whoever has gone away from his table was sent off by his game, which asks nothing there, and begins anew.</summary>
    public static void LeaveIfSentOff(Turn turn, string uid)
    {
        if (
            turn.Store.One<Seat>($"SELECT * FROM seat WHERE uid = {uid} AND kind = {GameKind.Table} AND acted <= {turn.Now - AwaySeconds}")
            is not null
        )
            Leave(turn, uid);
    }

    /// <summary>Seats a player; whatever hold there was ends.</summary>
    public static void Take(Turn turn, string uid, Game game, int room, int number, int chair = 0)
    {
        if (turn is Call { HasSession: true } call)
            turn.House.Of<LastSteps>().Note(call);
        if (Of(turn, uid)?.Place == (game.Id, room, number, chair))
        {
            Touch(turn, uid);
            Act(turn, uid);
            return;
        }

        Leave(turn, uid);
        // Whoever sits down again where he has lost his seat has it now.
        if (turn.Store.Load<LostSeat>(uid).Position.Length > 0)
            turn.Store.Save(uid, new LostSeat());
        // An island's machines are slot machines.
        var kind = game.Kind is GameKind.Table or GameKind.Fish ? game.Kind : GameKind.Slot;
        turn.Store.Run(
            $"INSERT OR REPLACE INTO seat (kind, gameId, room, number, chair, uid, seen, acted) VALUES ({kind}, {game.Id}, {room}, {number}, {chair}, {uid}, {turn.Now}, {turn.Now})"
        );
        Tell(turn, "in", Of(turn, uid)!);
    }

    [SeesOff]
    public static void Leave(Turn turn, string uid)
    {
        if (Of(turn, uid) is not { } seat)
            return;
        turn.Store.Run($"UPDATE seat SET uid = NULL WHERE uid = {uid}");
        ForgetFree(turn);
        Tell(turn, "out", seat);
    }

    /// <summary>Whoever looks around in the lobby or in another hall has left his seat, also where nobody has said so.</summary>
    /// <param name="gameId">Whose hall it is; the lobby is nobody's.</param>
    /// <param name="room">None where a hall shows all rooms at once.</param>
    public static void LookAround(Call call, string gameId = "", int? room = null)
    {
        if (Of(call, call.Uid) is not { } seat || call.House.Of<LastSteps>().HasGoneOnSince(call))
            return;
        var isItsHall = gameId == seat.GameId || (gameId == Islands.Game.Id && Islands.Of(seat.GameId, seat.Number) is not null);
        if (!isItsHall || (room ?? seat.Room) != seat.Room)
            Leave(call, call.Uid);
    }

    /// <summary>Keeps the player's seat for later, in place of any other of its kind that was held.</summary>
    public static void Hold(Turn turn, Seat seat, long until, string? password, bool remind)
    {
        Free(turn, seat.Uid!, seat.Kind);
        turn.Store.Run(
            $"UPDATE seat SET holder = uid, heldUntil = {until}, password = {password}, remind = {remind} WHERE uid = {seat.Uid}"
        );
    }

    public static void Free(Turn turn, string holder, GameKind kind)
    {
        if (HeldBy(turn, holder, kind) is not { } seat)
            return;
        turn.Store.Run($"UPDATE seat SET holder = NULL, heldUntil = 0, password = NULL WHERE holder = {holder} AND kind = {kind}");
        ForgetFree(turn);
        if (seat.Uid is null)
            Tell(turn, "out", seat);
    }

    [Forgets]
    static void FreeAll(Turn turn, string uid)
    {
        foreach (var kind in Enum.GetValues<GameKind>())
            Free(turn, uid, kind);
    }

    /// <summary>A seat as the game reads it, whether its player sits there or holds it.</summary>
    public static object? Describe(Seat? seat) =>
        seat?.Kind switch
        {
            null => null,
            GameKind.Table => new
            {
                seat.GameId,
                seat.Room,
                seat.Number,
                seatNumber = seat.Chair,
                tableId = seat.TableName,
                expire = seat.HeldUntil,
            },
            GameKind.Fish => new
            {
                seat.GameId,
                tableId = $"{seat.TableId}",
                tableRatio = Rooms.All[seat.Room].Ratio,
                seatNumber = seat.Chair,
                expire = seat.HeldUntil,
            },
            _ => new
            {
                seat.GameId,
                seat.Room,
                seat.Number,
                expire = seat.HeldUntil,
            },
        };

    [Every(5)]
    static void Remind(Turn turn)
    {
        foreach (
            var seat in turn.Store.All<Seat>(
                $"SELECT * FROM seat WHERE remind = 1 AND uid IS NULL AND heldUntil <= {turn.Now + ReminderSeconds}"
            )
        )
        {
            turn.Store.Run($"UPDATE seat SET remind = 0 WHERE holder = {seat.Holder} AND kind = {seat.Kind}");
            Marquee.Tell(turn, seat.Holder!, "hold.soon");
        }
    }

    /// <summary>Holds end with their time, and seats with their players' silence.</summary>
    [Every(1)]
    public static void RunOut(Turn turn)
    {
        // The machine's clock was set back: who was seen later than now is seen now, and no hold is longer than the longest.
        turn.Store.Run($"UPDATE seat SET seen = {turn.Now} WHERE seen > {turn.Now}");
        turn.Store.Run($"UPDATE seat SET heldUntil = {turn.Now + LongestHold} WHERE heldUntil > {turn.Now + LongestHold}");
        foreach (var seat in turn.Store.All<Seat>($"SELECT * FROM seat WHERE heldUntil <= {turn.Now} AND holder IS NOT NULL"))
            Free(turn, seat.Holder!, seat.Kind);
        foreach (
            var seat in turn.Store.All<Seat>(
                $"""
                SELECT * FROM seat WHERE uid IS NOT NULL AND (seen < {turn.Now - AwaySeconds}
                    OR (kind = {GameKind.Table} AND acted < {turn.Now - AwaySeconds} AND seen < {turn.Now - QuietSeconds}))
                """
            )
        )
        {
            Leave(turn, seat.Uid!);
            turn.Store.Save(seat.Uid!, new LostSeat { Position = $"{seat.GameId}_{seat.Room}_{seat.Number}" });
        }
    }

    /// <summary>Whether a player still believes to sit where the seat was given up meanwhile. Told once.</summary>
    public static bool WasLost(Turn turn, string uid, string position)
    {
        if (turn.Store.Load<LostSeat>(uid).Position != position || position.Length == 0)
            return false;
        turn.Store.Save(uid, new LostSeat());
        return true;
    }

    static void ForgetFree(Turn turn) => turn.Store.Run($"DELETE FROM seat WHERE uid IS NULL AND holder IS NULL");

    public static void Tell(Turn turn, string action, Seat seat) => Halls.GetValueOrDefault(seat.Kind)?.Invoke(turn, action, seat);

    sealed record LostSeat : IKept
    {
        public static string KeptAs => "Seats.LostSeat";

        public string Position { get; init; } = "";
    }
}
