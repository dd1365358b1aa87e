/*
 * Keeps the newest pictures of each machine in a table and serves them as pages. Leave stores one
 * for the machine where the caller sits and clears out the oldest; List gives addresses under
 * Folder, which Show answers by the picture's id. Asked makes the machine's key for both.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Pictures of large wins, which stay at the machine.</summary>
static class Greetings
{
    const int Most = 6;
    const string Folder = "/greetings/";

    [Tables("Greetings.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE greeting (id INTEGER PRIMARY KEY, machine TEXT NOT NULL, uid TEXT NOT NULL, kind TEXT NOT NULL, jpeg BLOB NOT NULL)",
        "CREATE INDEX greetingAt ON greeting (machine)",
    ];

    [Get("/api/slotMac/greetings")]
    static object List(Call call)
    {
        var left = call.Store.All<Greeting>($"SELECT id, uid, kind FROM greeting WHERE machine = {Asked(call)} ORDER BY id DESC");
        // Pictures whose player can't be found are left out, so fewer than six may show.
        return new
        {
            data = left.Select(greeting =>
                    Players.Find(call, greeting.Uid) is not { } player
                        ? null
                        : new
                        {
                            avatar = Players.PictureOf(call.House, player.Avatar),
                            player.Nickname,
                            snapshotUrl = $"{call.House.Address}{Folder}{greeting.Id}.jpg",
                            imgType = greeting.Kind,
                        }
                )
                .Where(static greeting => greeting is not null),
        };
    }

    /// <summary>Only whoever sits there can leave one.</summary>
    [Post("/api/slotMac/uploadGreetings")]
    static object? Leave(Call call)
    {
        var machine = Asked(call);
        if (Seats.Of(call, call.Uid, GameKind.Slot) is not { } seat || machine != $"{seat.GameId}_{seat.Room}_{seat.Number}")
            return call.Refuse("023.005", "a0361");
        if (SentPicture.Read(call.Body.Text("snapshot")) is not { } jpeg)
            return call.Refuse("023.006", "a056");
        // Whatever is not "v" is kept as "h", so kind has just these two values.
        call.Store.Run(
            $"INSERT INTO greeting (machine, uid, kind, jpeg) VALUES ({machine}, {call.Uid}, {(call.Query.Text("imgType") == "v" ? "v" : "h")}, {jpeg})"
        );
        // Runs after the insert, so the new picture is among the six that stay: of ids 3, 5, 8, 9,
        // 12, 14 and 20 it deletes 3.
        call.Store.Run(
            $"DELETE FROM greeting WHERE machine = {machine} AND id NOT IN (SELECT id FROM greeting WHERE machine = {machine} ORDER BY id DESC LIMIT {Most})"
        );
        return null;
    }

    /// <summary>
    /// A name ending in 12.jpg gives id 12. No number, or a picture deleted since, gives null.
    /// </summary>
    [Page(Folder)]
    static Page? Show(Call call) =>
        int.TryParse(call.Name.Split('/')[^1].Split('.')[0], out var id)
        && call.Store.One<byte[]>($"SELECT jpeg FROM greeting WHERE id = {id}") is { } jpeg
            ? new Page("image/jpeg", jpeg)
            : null;

    /// <summary>
    /// Must have the form that Leave builds from the seat: game, room, number.
    /// </summary>
    static string Asked(Call call) => $"{call.Query.Text("gameId")}_{call.Query.Int("room")}_{call.Query.Int("slotMacNumber")}";

    sealed record Greeting(long Id, string Uid, string Kind);
}
