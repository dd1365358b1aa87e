using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Each hour begins with heart time in one game of each room: its spins gather hearts, and hearts become diamonds.</summary>
static class HeartTimes
{
    /// <summary>So much bet in the first room is a heart, as the game's own table says.</summary>
    const int BetForAHeart = 45;

    const int HeartsForADiamond = 60,
        MostDiamonds = 10;

    /// <summary>When it is, or will be again.</summary>
    public static Season Next(long now) =>
        Seasons.HeartTimeOf(now).Time is var time && time.IsOn(now) ? time : Seasons.HeartTimeOf(now + 3600).Time;

    /// <summary>The one that a developer has called, or that of the hour.</summary>
    static HeartTime In(Turn turn, int room) =>
        CalledBy(turn) is { } called && called.Room == room ? called : Seasons.HeartTimeOf(turn.Now, room);

    static HeartTime? CalledBy(Turn turn) => turn.House.Of<Called>().Time is { } called && called.Time.IsOn(turn.Now) ? called : null;

    /// <summary>Nobody is called to a room that he may not enter, nor to where he has won all that there is.</summary>
    [Post("heartTime.getList")]
    static object List(Call call) =>
        new
        {
            data = from room in Rooms.All
            where RoomDoors.RefusalFor(call, room.Number, "027") is null
            let now = In(call, room.Number)
            let left = MostDiamonds - Gathered.In(call.Store.Load<Hearts>(call.Uid), now).Diamonds
            where now.Time.IsOn(call.Now) && left > 0
            select new
            {
                gameId = now.GameId,
                room = now.Room,
                remaining = now.Time.Left(call.Now),
                totalSecond = now.Time.Ends - now.Time.Begins,
                maxDiamond = left,
            },
        };

    /// <summary>The diamonds that a bet brings.</summary>
    /// <param name="hearts">What it has gathered.</param>
    public static long Gain(Call call, Seat seat, long bet, out long hearts)
    {
        hearts = 0;
        var now = In(call, seat.Room);
        if (!now.Time.IsOn(call.Now) || seat.GameId != now.GameId)
            return 0;
        var all = call.Store.Load<Hearts>(call.Uid);
        var own = all.InRooms[seat.Room] = Gathered.In(all, now);
        var before = own.Diamonds;
        if (before == MostDiamonds)
            return 0;
        hearts = (bet / Rooms.All[seat.Room].Ratio + BetForAHeart - 1) / BetForAHeart;
        own.Count += hearts;
        call.Store.Save(call.Uid, all);
        var gained = own.Diamonds - before;
        if (gained > 0)
            call.Wallet.Give(Currency.Diamond, gained, $"ht {seat.GameId}");
        return gained;
    }

    /// <summary>Begins one at once, for as long as any other.</summary>
    public static void CallFor(Turn turn, string gameId, int room)
    {
        var usual = Seasons.HeartTimeOf(turn.Now).Time;
        turn.House.Of<Called>().Time = new(gameId, room, new(-turn.Now, turn.Now, turn.Now + usual.Ends - usual.Begins));
    }

    /// <summary>Everybody hears when another one begins.</summary>
    [Every(20)]
    public static void Tell(Turn turn)
    {
        var (now, told) = (CalledBy(turn) ?? Seasons.HeartTimeOf(turn.Now), turn.House.Of<Told>());
        if (told.Hour == now.Time.Number || !now.Time.IsOn(turn.Now))
            return;
        told.Hour = now.Time.Number;
        turn.Push(TopicNames.Everyone, new { type = "heartTime", data = new { gameId = now.GameId, room = now.Room } });
    }

    sealed class Called
    {
        public HeartTime? Time { get; set; }
    }

    sealed class Told
    {
        public long Hour { get; set; }
    }

    sealed record Hearts : IKept
    {
        public static string KeptAs => "HeartTimes.Hearts";

        public Dictionary<int, Gathered> InRooms { get; init; } = [];
    }

    /// <summary>What a player's spins have gathered in one heart time.</summary>
    sealed record Gathered
    {
        public long Hour { get; init; }

        public long Count { get; set; }

        public long Diamonds => Math.Min(Count / HeartsForADiamond, MostDiamonds);

        public static Gathered In(Hearts all, HeartTime time) =>
            all.InRooms.GetValueOrDefault(time.Room) is { } own && own.Hour == time.Time.Number ? own : new() { Hour = time.Time.Number };
    }
}
