using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The game at a machine says hello, and learns what may be bet there.</summary>
static class GameEntry
{
    [Post("/api/game/slot/entry")]
    [Post("/api/game/entry")]
    static object Enter(Call call)
    {
        if (Seats.Of(call, call.Uid) is not { } seat) return call.Refuse("412", "01040");
        Seats.Touch(call, call.Uid);
        Sessions.GiveGameToken(call);
        var game = Games.Find(seat.GameId)!;
        return new { betList = new { bet = game.BetsIn(Rooms.All[seat.Room]), vipRule = game.BetVips,
            jpRule = game.Bets.Select((_, place) => place * Jackpots.Nearest / Math.Max(1, game.Bets.Length - 1)) },
            lastRoll = SlotRoll.Of(call, call.Uid, seat.GameId).Describe(SlotBoard.Describe(call, seat)) };
    }

    [Post("game.exit")]
    static object? Leave(Call call) => null;
}
