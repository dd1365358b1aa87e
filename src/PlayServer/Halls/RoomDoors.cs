/*
 * Decides whether a player's level and VIP rank admit him to a room, and stores the room he is in.
 * Both endpoints ask RefusalFor, where null means admitted; Change goes on to Enter only then.
 * Enter checks no thresholds itself, so its callers must.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Who may enter which room.</summary>
static class RoomDoors
{
    [Post("/api/room/check")]
    static object? Check(Call call) => RefusalFor(call, call.Body.Int("room"), "027");

    [Post("/api/room/change")]
    static object? Change(Call call)
    {
        var room = call.Body.Int("room");
        if (RefusalFor(call, room, "027") is { } refusal)
            return refusal;
        Enter(call, room);
        return null;
    }

    /// <summary>From now on that is the player's own: whoever asks for a seat doesn't say where.</summary>
    public static void Enter(Call call, int room)
    {
        // A call that the player has already gone on from writes nothing, or a late one would put
        // an earlier room back.
        if (call.House.Of<LastSteps>().HasGoneOnSince(call))
            return;
        call.House.Of<LastSteps>().Note(call);
        call.Store.Run($"UPDATE player SET room = {room} WHERE uid = {call.Uid}");
    }

    /// <summary>The codes of all calls that ask this end alike.</summary>
    public static Refusal? RefusalFor(Call call, int number, string group)
    {
        if (Rooms.Find(number) is not { } room)
            return call.Refuse($"{group}.004", "a026");
        var (hasLevel, hasVip) = (call.Player.Level >= room.MinLevel, call.Player.Vip >= room.MinVip);
        // With MinLevel 10 and MinVip 2, level 9 and VIP 2 give (false, true), so group "027"
        // answers "027.001".
        return (hasLevel, hasVip) switch
        {
            (true, true) => null,
            (false, true) => new Refusal(
                $"{group}.001",
                string.Format(call.Say("a023"), room.MinLevel),
                new { lvThreshold = room.MinLevel }
            ),
            (true, false) => new Refusal($"{group}.002", string.Format(call.Say("a024"), room.MinVip)),
            _ => new Refusal($"{group}.003", string.Format(call.Say("a025"), room.MinVip, room.MinLevel)),
        };
    }
}
