using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The game at a machine says hello, and learns what may be bet there.</summary>
static class GameEntry
{
    [Post("/api/game/slot/entry")]
    [Post("/api/game/entry")]
    static object Enter(Call call)
    {
        if (Seats.Of(call, call.Uid) is not { } seat)
            return call.Refuse("412", "01040");
        Seats.Touch(call, call.Uid);
        // He was cut off before he had got up, and plays on: the seat is kept for later no more.
        if (seat.Holder == call.Uid)
            Seats.Free(call, call.Uid, seat.Kind);
        Sessions.GiveGameToken(call);
        if (Games.Find(seat.GameId) is MachineSheet machine)
            return MachineRules.Of(machine).Enter(call, seat);
        var (game, room, roll) = (Games.Find(seat.GameId)!, Rooms.All[seat.Room], SlotRoll.Of(call, call.Uid, seat.GameId));
        return new
        {
            betList = new
            {
                bet = game.BetsIn(room),
                vipRule = game.BetVips,
                jpRule = game.Bets.Select((_, place) => place * Jackpots.Nearest / Math.Max(1, game.Bets.Length - 1)),
            },
            lastRoll = roll.Describe(
                SlotBoard.Describe(call, seat),
                memory => game is SlotSheet sheet ? SlotRules.Of(sheet).RecordOf(memory, room) : [],
                call.IsElsewhere(roll.Device)
            ),
            history = roll.SpinId.Length > 0 ? null : SlotBoard.Describe(call, seat),
            idle = game is SlotSheet slot ? SlotReply.Idle(slot, call.Chance("idle")) : null,
            doubleGameInfo = game is SlotSheet { HasDoubleGame: true } ? DoubleGame.PastOf(call, call.Uid, seat.GameId) : null,
        };
    }

    [Post("game.exit")]
    static object? Leave(Call call) => null;
}
