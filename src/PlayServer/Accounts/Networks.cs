namespace Zelk.PlayServer;

/// <summary>
/// Players whom another service knows. That service says whose a token is; where it can't be asked, nobody comes in
/// that way.
/// </summary>
static class Networks
{
    [Tables("Networks.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE network (type TEXT, user TEXT, uid TEXT NOT NULL, PRIMARY KEY (type, user)) WITHOUT ROWID",
    ];

    /// <summary>The service's name for the owner of the token; nothing for a token that it does not know.</summary>
    public static string? UserOf(Call call, string type, string token) =>
        token.Length > 0 ? call.House.Options.AskNetwork?.Invoke(type, token) : null;

    public static string? PlayerOf(Turn turn, string type, string user) =>
        turn.Store.One<string>($"SELECT uid FROM network WHERE type = {type} AND user = {user}");

    public static bool Knows(Turn turn, string type, string uid) =>
        turn.Store.One<string>($"SELECT user FROM network WHERE type = {type} AND uid = {uid}") is not null;

    public static void Join(Turn turn, string type, string user, string uid) =>
        turn.Store.Run($"INSERT INTO network VALUES ({type}, {user}, {uid})");

    [Post("/api/me/bindAccount")]
    static object Join(Call call)
    {
        var type = call.Body.Text("type");
        if (UserOf(call, type, call.Body.Text("token")) is not { } user)
            return call.Refuse("016.010", "loginClosed");
        if (PlayerOf(call, type, user) is { } owner)
            return owner == call.Uid ? call.Refuse("016.004", "11019") : call.Refuse("016.003", "11018");
        if (Knows(call, type, call.Uid))
            return call.Refuse("016.004", "11019");
        Join(call, type, user, call.Uid);
        return new { message = call.Say("network.linked") };
    }
}
