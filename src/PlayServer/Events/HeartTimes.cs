using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Each hour begins with heart time in one game: its spins gather hearts, and hearts become diamonds.</summary>
static class HeartTimes
{
    /// <summary>So much bet in the first room is a heart, as the game's own table says.</summary>
    const int BetForAHeart = 45;

    const int HeartsForADiamond = 60, MostDiamonds = 10;

    [Post("heartTime.getList")]
    static object List(Call call)
    {
        var now = Seasons.HeartTimeOf(call.Now);
        return new
        {
            data = now.Time.IsOn(call.Now)
                ? new[] { new { gameId = now.GameId, room = now.Room, remaining = now.Time.Left(call.Now), totalSecond = now.Time.Ends - now.Time.Begins, maxDiamond = MostDiamonds } }
                : [],
        };
    }

    /// <summary>The diamonds that a bet brings.</summary>
    public static long Gain(Call call, Seat seat, long bet)
    {
        var now = Seasons.HeartTimeOf(call.Now);
        if (!now.Time.IsOn(call.Now) || seat.GameId != now.GameId || seat.Room != now.Room) return 0;
        var own = call.Store.Load<Hearts>(call.Uid);
        if (own.Hour != now.Time.Number) own = new Hearts { Hour = now.Time.Number };
        var before = own.Diamonds;
        own.Count += (bet / Rooms.All[seat.Room].Ratio + BetForAHeart - 1) / BetForAHeart;
        call.Store.Save(call.Uid, own);
        var gained = own.Diamonds - before;
        if (gained > 0) call.Wallet.Give(Currency.Diamond, gained, "heart time");
        return gained;
    }

    /// <summary>Everybody hears when another one begins.</summary>
    [Every(20)]
    static void Tell(Turn turn)
    {
        var (now, told) = (Seasons.HeartTimeOf(turn.Now), turn.House.Of<Told>());
        if (told.Hour == now.Time.Number || !now.Time.IsOn(turn.Now)) return;
        told.Hour = now.Time.Number;
        turn.Push(TopicNames.Everyone, new { type = "heartTime", data = new { gameId = now.GameId, room = now.Room } });
    }

    sealed class Told
    {
        public long Hour { get; set; }
    }

    sealed record Hearts
    {
        public long Hour { get; init; }

        public long Count { get; set; }

        public long Diamonds => Math.Min(Count / HeartsForADiamond, MostDiamonds);
    }
}
