using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Zelk.PlayServer;

/// <summary>A game program that talks to the server, and who plays in it.</summary>
sealed record Session(string Id, string Device, string? Uid, string Login, bool IsOver);

enum TokenKind
{
    Player,
    Game,
    Refresh,
}

/// <summary>
/// Sessions and the tokens that prove them. Only a token's hash is kept. A refresh token dies when what it brought is first
/// used, not before: the reply may have been lost.
/// </summary>
static class Sessions
{
    public const int TokenSeconds = 3600;
    const int GameTokenSeconds = 12 * 3600,
        RefreshSeconds = 60 * 24 * 3600;

    [Tables("Sessions.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE session (id TEXT PRIMARY KEY, device TEXT NOT NULL, uid TEXT, login TEXT NOT NULL DEFAULT '', isOver INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID",
        "CREATE TABLE token (hash BLOB PRIMARY KEY, session TEXT NOT NULL, kind TEXT NOT NULL, generation INTEGER NOT NULL, expires INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE INDEX tokenOfSession ON token (session)",
        "CREATE INDEX sessionOfPlayer ON session (uid)",
    ];

    /// <summary>Lets a call in by its token.</summary>
    public static void Enter(Call call)
    {
        if (Find(call, call.Token) is not var (session, token))
            throw new Refusal("401");
        if (session.IsOver)
            throw call.Refuse("418", "a145");
        var isForGames = call.Line is not null || call.Name.StartsWith("/api/game/", StringComparison.Ordinal);
        var isMeantFor = token.Kind == TokenKind.Player || (token.Kind == TokenKind.Game && isForGames);
        if (!isMeantFor || (token.Expires <= call.Now && call.Line?.Session != session.Id))
            throw new Refusal("401");
        call.Session = session;
        if (call.Query.Text("lang") is { Length: > 0 } language)
            call.House.Of<SpokenLanguages>().Note(session.Id, language);
        call.Store.Run(
            $"DELETE FROM token WHERE session = {session.Id} AND kind = {TokenKind.Refresh} AND generation < {token.Generation}"
        );
    }

    /// <summary>The session behind a token, also behind one that has run out.</summary>
    public static (Session Session, Token Token)? Find(Turn turn, string token) =>
        turn.Store.One<Token>($"SELECT * FROM token WHERE hash = {Hash(token)}") is { } found
        && turn.Store.One<Session>($"SELECT * FROM session WHERE id = {found.Session}") is { } session
            ? (session, found)
            : null;

    /// <summary>The one in which a player is there; null for one who has signed out.</summary>
    public static Session? Of(Turn turn, string uid) => turn.Store.One<Session>($"SELECT * FROM session WHERE uid = {uid} AND isOver = 0");

    public static Session Begin(Turn turn, string device)
    {
        var id = NewSecret();
        turn.Store.Run($"INSERT INTO session (id, device) VALUES ({id}, {device})");
        return new Session(id, device, null, "", false);
    }

    /// <summary>A player comes in; whoever played this account elsewhere is out.</summary>
    public static void Seat(Call call, string uid, string login)
    {
        var store = call.Store;
        store.Run($"UPDATE session SET isOver = 1 WHERE uid = {uid} AND id <> {call.Session.Id}");
        store.Run($"UPDATE session SET uid = {uid}, login = {login} WHERE id = {call.Session.Id}");
        call.Session = call.Session with { Uid = uid, Login = login };
    }

    /// <summary>Everybody who has come and not signed out.</summary>
    public static List<string> Players(Turn turn) =>
        turn.Store.All<string>($"SELECT uid FROM session WHERE uid IS NOT NULL AND isOver = 0");

    public static void Leave(Call call)
    {
        call.Store.Run($"UPDATE session SET uid = NULL, login = '' WHERE id = {call.Session.Id}");
        call.Session = call.Session with { Uid = null, Login = "" };
    }

    /// <summary>New tokens, as replies bring them.</summary>
    public static Tokens NewTokens(Turn turn, Session session)
    {
        turn.HasGivenTokens = true;
        var generation = 1 + turn.Store.One<int>($"SELECT MAX(generation) FROM token WHERE session = {session.Id}");
        return new Tokens(
            NewToken(turn, session, TokenKind.Player, generation, TokenSeconds),
            NewToken(turn, session, TokenKind.Refresh, generation, RefreshSeconds),
            TokenSeconds
        );
    }

    /// <summary>A token for the game servers; it goes out in the header of the reply.</summary>
    public static void GiveGameToken(Call call) => call.ReplyHeaders["gameToken"] = NewGameToken(call, call.Session);

    public static string NewGameToken(Turn turn, Session session)
    {
        var generation = turn.Store.One<int>($"SELECT MAX(generation) FROM token WHERE session = {session.Id}");
        return NewToken(turn, session, TokenKind.Game, generation, GameTokenSeconds);
    }

    public static void ExpireAll(Turn turn) => turn.Store.Run($"UPDATE token SET expires = {turn.Now} WHERE kind <> {TokenKind.Refresh}");

    static string NewToken(Turn turn, Session session, TokenKind kind, int generation, int seconds)
    {
        var secret = NewSecret();
        turn.Store.Run($"INSERT INTO token VALUES ({Hash(secret)}, {session.Id}, {kind}, {generation}, {turn.Now + seconds})");
        return secret;
    }

    static string NewSecret() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    [Every(3600)]
    static void ForgetOld(Turn turn)
    {
        turn.Store.Run($"DELETE FROM token WHERE expires < {turn.Now - RefreshSeconds}");
        turn.Store.Run($"DELETE FROM session WHERE id NOT IN (SELECT session FROM token)");
    }
}

sealed record Token(string Session, TokenKind Kind, int Generation, long Expires);

sealed record Tokens(string ZelkToken, string RefreshToken, int ExpiresIn);
