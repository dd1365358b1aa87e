/*
 * Keeps a player's seat at a table for a limited time, over HTTP posts. Hold reserves at once
 * unless he already holds a seat he doesn't sit on; then it only describes that one as "exchange",
 * and his client confirms through Exchange, which goes straight to Keep.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Seats at tables that wait for their players.</summary>
sealed class TableHolds
{
    /// <summary>Who has come back to his seat and hasn't been greeted yet.</summary>
    public HashSet<string> Returned { get; } = [];

    /// <summary>
    /// True once for each return, as asking takes the name out.
    /// </summary>
    public bool Greet(string uid) => Returned.Remove(uid);

    [Post("/api/game/bet/reserveSeat")]
    [Form("reserveSeat")]
    public static object Hold(Call call)
    {
        TableCalls.Here(call);
        return Seats.HeldBy(call, call.Uid, GameKind.Table) is { } held && held.Uid != call.Uid
            ? new { action = "exchange", table = Describe(call, held) }
            : Keep(call);
    }

    [Post("/api/game/bet/exchangeReserve")]
    static object Exchange(Call call) => Keep(call);

    [Post("/api/game/bet/cancelReserve")]
    [Form("cancelReserve")]
    static object? Cancel(Call call)
    {
        Seats.Free(call, call.Uid, GameKind.Table);
        return null;
    }

    public static object Keep(Call call)
    {
        TableCalls.Here(call);
        if (call.Player.Vip < 1)
            return new Refusal("253.006", string.Format(call.Say("a024"), 1));
        // The end is a point in time, in seconds: 10 minutes from 1000 give 1600, and Describe
        // turns that back into the 600 still left.
        Seats.Hold(call, Seats.Of(call, call.Uid)!, call.Now + VipLevels.Of(call.Player.Vip).HoldMinutes * 60, null, remind: false);
        return new { action = "reserve", table = Describe(call, Seats.HeldBy(call, call.Uid, GameKind.Table)!) };
    }

    static object Describe(Call call, Seat seat) =>
        new
        {
            seat.GameId,
            seat.Room,
            seat.Number,
            seatNumber = seat.Chair,
            seconds = seat.HeldUntil - call.Now,
        };
}
