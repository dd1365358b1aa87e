/*
 * Stores uploaded chat pictures under numbers that Keep puts into their addresses, and that Show
 * reads back from them.
 */
namespace Zelk.PlayServer;

/// <summary>Pictures that players show in the chat.</summary>
static class ChatPhotos
{
    /// <summary>More than the lobby's log can speak of.</summary>
    const int Most = 200;

    const string Folder = "/moments/";

    [Tables("ChatPhotos.Tables")]
    static readonly string[] Tables = ["CREATE TABLE moment (id INTEGER PRIMARY KEY AUTOINCREMENT, jpeg BLOB NOT NULL)"];

    /// <summary>Nobody can have others load a picture from elsewhere.</summary>
    public static bool IsOurs(Turn turn, string address) => address.StartsWith(turn.House.Address + Folder, StringComparison.Ordinal);

    [Post("/api/chat/uploadImg")]
    static object Keep(Call call)
    {
        if (SentPicture.Read(call.Body.Text("img")) is not { } jpeg)
            return call.Refuse("073.100", "a056");
        var id = call.Store.One<long>($"INSERT INTO moment (jpeg) VALUES ({jpeg}) RETURNING id");
        // With id 250 this removes 1 to 50 and leaves 200. AUTOINCREMENT never gives a number
        // twice, so an old address can't show a newer picture.
        call.Store.Run($"DELETE FROM moment WHERE id <= {id - Most}");
        return new { url = $"{call.House.Address}{Folder}{id}.jpg" };
    }

    /// <summary>
    /// Reads 57 out of "57.jpg"; a name without a number, or a picture already removed, gives null.
    /// </summary>
    [Page(Folder)]
    static Page? Show(Call call) =>
        long.TryParse(call.Name.Split('/')[^1].Split('.')[0], out var id)
        && call.Store.One<byte[]>($"SELECT jpeg FROM moment WHERE id = {id}") is { } jpeg
            ? new Page("image/jpeg", jpeg)
            : null;
}
