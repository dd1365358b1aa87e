/*
 * Keeps which player belongs to which user of another service. Login looks players up here and
 * links new ones, while the bindAccount handler links the player who is already logged in. The
 * table allows one player for each type and user; that a player has just one user of a type rests
 * on the Knows check in that handler.
 */
namespace Zelk.PlayServer;

/// <summary>Players whom another service knows. That service says whose a token is.</summary>
static class Networks
{
    [Tables("Networks.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE network (type TEXT, user TEXT, uid TEXT NOT NULL, PRIMARY KEY (type, user)) WITHOUT ROWID",
    ];

    /// <summary>For whoever links his account to the network of players.</summary>
    const int Bonus = 50_000;

    /// <summary>What the player is to be reminded of.</summary>
    public static int OfferTo(Call call) => call.House.Options.Greets && !Knows(call, PlayNetwork.Pass, call.Uid) ? Bonus : 0;

    public static string? PlayerOf(Turn turn, string type, string user) =>
        turn.Store.One<string>($"SELECT uid FROM network WHERE type = {type} AND user = {user}");

    public static bool Knows(Turn turn, string type, string uid) =>
        turn.Store.One<string>($"SELECT user FROM network WHERE type = {type} AND uid = {uid}") is not null;

    /// <summary>
    /// A plain INSERT, which fails on a pair that is already there. Both callers therefore ask
    /// PlayerOf first.
    /// </summary>
    public static void Join(Turn turn, string type, string user, string uid) =>
        turn.Store.Run($"INSERT INTO network VALUES ({type}, {user}, {uid})");

    [Post("/api/me/bindAccount")]
    static object Join(Call call)
    {
        var type = call.Body.Text("type");
        if (PlayNetwork.UserOf(call, type, call.Body.Text("token")) is not { } user)
            return call.Refuse("016.010", "loginClosed");
        // The link exists already: the refusal tells a player's own link from one that belongs to
        // somebody else.
        if (PlayerOf(call, type, user) is { } owner)
            return owner == call.Uid ? call.Refuse("016.004", "11019") : call.Refuse("016.003", "11018");
        // This user is free, but the player may already be linked to another one of the same type.
        if (Knows(call, type, call.Uid))
            return call.Refuse("016.004", "11019");
        Join(call, type, user, call.Uid);
        // Only the first of the three networks pays the bonus. As a link can't be made twice,
        // neither is it paid twice here.
        if (type != PlayNetwork.Pass)
            return new { message = call.Say("network.linked") };
        call.Wallet.Give(Currency.Chip, Bonus, "link");
        return new
        {
            data = new
            {
                call.Uid,
                nickName = call.Player.Nickname,
                pic = Players.PictureOf(call.House, call.Player.Avatar),
                class1 = 0,
                getFbChip = Bonus,
                chip = call.Wallet[Currency.Chip],
            },
        };
    }
}
