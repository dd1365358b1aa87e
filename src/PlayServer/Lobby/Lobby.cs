/*
 * Answers the login to the lobby and the heartbeat that follows. Enter settles old seats first and
 * then reports where the player still sits; Beat keeps the seat and the lastSeen time fresh.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The way into the lobby, and what the game tells from there.</summary>
static class Lobby
{
    [Post("/api/lobby/login")]
    static object Enter(Call call)
    {
        Seats.RunOut(call);
        Seats.LeaveIfSentOff(call, call.Uid);
        Chat.BeginVisit(call);
        // Read only after the two seat calls above, so that the reply tells what they left.
        var seat = Seats.Of(call, call.Uid);
        return new
        {
            isNeedToAgree = Papers.MustAgree(call),
            useRegulationsUrl = PrintedPage.AddressOf(call, "terms"),
            onlineStatus = seat?.Position ?? "lobby",
            onlineType = seat?.Kind switch
            {
                null => "",
                GameKind.Table => "bet",
                GameKind.Fish => "fish",
                _ => "slot",
            },
            realtimeDbTopic = TopicNames.Of(call, call.Uid),
        };
    }

    [Post("/api/heartbeat/do")]
    static object? Beat(Call call)
    {
        // Comes before Touch: a lost seat is not refreshed, and lastSeen stays as it was.
        if (Seats.WasLost(call, call.Uid, call.Body.Text("position")))
            return call.Refuse("417", "01041");
        Seats.Touch(call, call.Uid);
        call.Store.Run($"UPDATE player SET lastSeen = {call.Now} WHERE uid = {call.Uid}");
        return null;
    }
}
