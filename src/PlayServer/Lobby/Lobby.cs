using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The way into the lobby, and what the game tells from there.</summary>
static class Lobby
{
    [Post("/api/lobby/login")]
    static object Enter(Call call)
    {
        Seats.RunOut(call);
        Chat.BeginVisit(call);
        var seat = Seats.Of(call, call.Uid);
        return new
        {
            isNeedToAgree = Papers.MustAgree(call),
            useRegulationsUrl = Papers.AddressOf(call, "terms"),
            onlineStatus = seat?.Position ?? "lobby",
            onlineType = seat?.Kind switch { null => "", GameKind.Table => "bet", GameKind.Fish => "fish", _ => "slot" },
            realtimeDbTopic = TopicNames.Of(call, call.Uid),
        };
    }

    [Post("/api/heartbeat/do")]
    static object? Beat(Call call)
    {
        if (Seats.WasLost(call, call.Uid, call.Body.Text("position"))) return call.Refuse("417", "01041");
        Seats.Touch(call, call.Uid);
        return null;
    }

    [Post("/api/room/check")]
    static object? Check(Call call) => RefusalFor(call, call.Body.Int("room"), "027");

    [Post("/api/room/change")]
    static object? Change(Call call)
    {
        var room = call.Body.Int("room");
        if (RefusalFor(call, room, "027") is { } refusal) return refusal;
        call.Store.Run($"UPDATE player SET room = {room} WHERE uid = {call.Uid}");
        return null;
    }

    /// <summary>Who may enter which room; the codes of all calls that ask this end alike.</summary>
    public static Refusal? RefusalFor(Call call, int number, string group)
    {
        if (Rooms.Find(number) is not { } room) return call.Refuse($"{group}.004", "a026");
        var (hasLevel, hasVip) = (call.Player.Level >= room.MinLevel, call.Player.Vip >= room.MinVip);
        return (hasLevel, hasVip) switch
        {
            (true, true) => null,
            (false, true) => new Refusal($"{group}.001", string.Format(call.Say("a023"), room.MinLevel),
                new { lvThreshold = room.MinLevel }),
            (true, false) => new Refusal($"{group}.002", string.Format(call.Say("a024"), room.MinVip)),
            _ => new Refusal($"{group}.003", string.Format(call.Say("a025"), room.MinVip, room.MinLevel)),
        };
    }
}
