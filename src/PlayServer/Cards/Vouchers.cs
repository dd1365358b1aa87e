using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Free spins at one bet, in one room or in any, at one game or at all.</summary>
/// <param name="Bet">"min", "max", or "betStage1" to "betStage6".</param>
sealed record Voucher(int Room, string GameId, string Bet, int Remaining, int Total)
{
    public const int AnyRoom = -1;

    public const string AllGames = "all";

    public bool IsFor(Game game, Room room, long bet) =>
        (Room == AnyRoom || Room == room.Number) && (GameId == AllGames || GameId == game.Id) && game.BetOf(Bet, room) == bet;
}

/// <summary>The vouchers that players have.</summary>
static class Vouchers
{
    [Get("/api/freeSpin/list")]
    static object List(Call call) => new { data = Describe(Of(call, call.Uid).All.Where(static voucher => voucher.Remaining > 0)) };

    public static int CountLeft(Call call) => Of(call, call.Uid).All.Sum(static voucher => voucher.Remaining);

    /// <summary>More of the same kind are added to what is left.</summary>
    public static void Give(Turn turn, string uid, Voucher voucher)
    {
        var (box, place) = Find(turn, uid, voucher.Room, voucher.GameId, voucher.Bet);
        if (place < 0)
            box.All.Add(voucher);
        else
            box.All[place] = voucher with
            {
                Remaining = box.All[place].Remaining + voucher.Remaining,
                Total = box.All[place].Remaining + voucher.Total,
            };
        Keep(turn, uid, box);
    }

    /// <summary>Takes one spin of a voucher.</summary>
    /// <param name="named">By its room, game and bet.</param>
    public static bool Pay(Call call, Seat seat, Game game, Fields named, long bet)
    {
        var (box, place) = Find(call, call.Uid, named.Int("room"), named.Text("gameId"), named.Text("bet"));
        if (place < 0 || box.All[place] is not { Remaining: > 0 } voucher || !voucher.IsFor(game, Rooms.All[seat.Room], bet))
            return false;
        var left = box.All[place] = voucher with { Remaining = voucher.Remaining - 1 };
        // The one that is in use is still told when nothing is left of it.
        box.All.RemoveAll(one => one.Remaining == 0 && one != left);
        Keep(call, call.Uid, box);
        return true;
    }

    /// <summary>The play names a voucher or a card, which pay for it in the wallet's place.</summary>
    public static bool ArePaying(Call call) => call.Body.Map("useCard").Has("groupId") || IsNamed(call);

    /// <summary>It names a voucher.</summary>
    public static bool IsNamed(Call call) => call.Body.Map("freeSpin").Has("bet");

    /// <summary>As every spin tells them.</summary>
    public static IEnumerable<object> Describe(Call call) => Describe(Of(call, call.Uid).All);

    static IEnumerable<object> Describe(IEnumerable<Voucher> vouchers) =>
        vouchers.Select(static one => new
        {
            room = one.Room,
            gameId = one.GameId,
            bet = one.Bet,
            remaining = one.Remaining,
            total = one.Total,
        });

    static (Box Box, int Place) Find(Turn turn, string uid, int room, string gameId, string bet)
    {
        var box = Of(turn, uid);
        return (box, box.All.FindIndex(one => one.Room == room && one.GameId == gameId && one.Bet == bet));
    }

    static Box Of(Turn turn, string uid) => turn.Store.Load<Box>(uid);

    static void Keep(Turn turn, string uid, Box box)
    {
        turn.IsOnce = true;
        turn.Store.Save(uid, box);
    }

    sealed record Box : IKept
    {
        public static string KeptAs => "Vouchers.Box";

        public List<Voucher> All { get; init; } = [];
    }
}
