using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Zelk.PlayServer;

/// <summary>
/// A call that moved money, played a game or gave tokens is carried out once. When its answer got lost and the game sends
/// the very same call again, it gets the first answer. One with tokens is never written to the disk.
/// </summary>
static class Once
{
    const int KeptSeconds = 24 * 3600;

    /// <summary>
    /// For each session, and more than a game ever waits for: while it asks its player whether to go on, it calls nothing.
    /// </summary>
    const int KeptAnswers = 100;

    [Tables("Once.Answers")]
    static readonly string[] Answers =
    [
        """
            CREATE TABLE answer (session TEXT, request BLOB, at INTEGER NOT NULL, reply BLOB NOT NULL,
                PRIMARY KEY (session, request)) WITHOUT ROWID
            """,
        // Each session had kept a whole day of them. No game waits for one while its server starts.
        "DELETE FROM answer",
        "CREATE INDEX answerAge ON answer (session, at)",
    ];

    public static byte[] KeyOf(HttpRequest request, byte[] body) =>
        SHA256.HashData([.. Encoding.UTF8.GetBytes($"{request.Path}{request.QueryString}\n"), .. body]);

    public static byte[]? Find(Call call, byte[] request)
    {
        if (!call.HasSession)
            return null;
        var session = call.Session.Id;
        return call.House.Of<LastTokens>().TryGetValue(session, out var last) && last.Request.AsSpan().SequenceEqual(request)
            ? last.Reply
            : call.Store.One<byte[]>($"SELECT reply FROM answer WHERE session = {session} AND request = {request}");
    }

    public static void Keep(Call call, byte[] request, byte[] reply)
    {
        if (!call.HasSession)
            return;
        if (call.HasGivenTokens)
            call.House.Of<LastTokens>()[call.Session.Id] = (request, reply, call.Now);
        else if (call.IsOnce)
            Keep(call.Store, call.Session.Id, request, reply, call.Now);
    }

    /// <summary>The latest are those that came last, also when the clock is set back.</summary>
    public static void Keep(Store store, string session, byte[] request, byte[] reply, long now)
    {
        store.Run(
            $"""
            INSERT OR REPLACE INTO answer SELECT {session}, {request}, MAX({now}, IFNULL(MAX(at) + 1, 0)), {reply}
            FROM answer WHERE session = {session}
            """
        );
        store.Run(
            $"""
            DELETE FROM answer WHERE session = {session}
            AND at < (SELECT at FROM answer WHERE session = {session} ORDER BY at DESC LIMIT 1 OFFSET {KeptAnswers - 1})
            """
        );
    }

    /// <summary>A game that starts anew counts its calls from one again.</summary>
    public static void Forget(Turn turn, string session)
    {
        turn.House.Of<LastTokens>().Remove(session);
        turn.Store.Run($"DELETE FROM answer WHERE session = {session}");
    }

    [Every(3600)]
    static void ForgetOld(Turn turn)
    {
        var tokens = turn.House.Of<LastTokens>();
        foreach (var (session, last) in tokens)
            if (last.At < turn.Now - KeptSeconds)
                tokens.Remove(session);
        turn.Store.Run($"DELETE FROM answer WHERE at < {turn.Now - KeptSeconds}");
    }

    /// <summary>Each session's last reply with tokens, and the call that it answers.</summary>
    sealed class LastTokens : Dictionary<string, (byte[] Request, byte[] Reply, long At)>;
}
