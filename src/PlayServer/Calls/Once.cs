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

    [Tables]
    static readonly string[] Answers =
        ["CREATE TABLE answer (session TEXT, request BLOB, at INTEGER NOT NULL, reply BLOB NOT NULL, PRIMARY KEY (session, request)) WITHOUT ROWID"];

    public static byte[] KeyOf(HttpRequest request, byte[] body) =>
        SHA256.HashData([.. Encoding.UTF8.GetBytes($"{request.Path}{request.QueryString}\n"), .. body]);

    public static byte[]? Find(Call call, byte[] request)
    {
        if (!call.HasSession) return null;
        var session = call.Session.Id;
        return call.House.Of<LastTokens>().TryGetValue(session, out var last) && last.Request.AsSpan().SequenceEqual(request)
            ? last.Reply
            : call.Store.One<byte[]>($"SELECT reply FROM answer WHERE session = {session} AND request = {request}");
    }

    public static void Keep(Call call, byte[] request, byte[] reply)
    {
        if (!call.HasSession) return;
        if (call.HasGivenTokens) call.House.Of<LastTokens>()[call.Session.Id] = (request, reply, call.Now);
        else if (call.IsOnce)
            call.Store.Run($"INSERT OR REPLACE INTO answer VALUES ({call.Session.Id}, {request}, {call.Now}, {reply})");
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
            if (last.At < turn.Now - KeptSeconds) tokens.Remove(session);
        turn.Store.Run($"DELETE FROM answer WHERE at < {turn.Now - KeptSeconds}");
    }

    /// <summary>Each session's last reply with tokens, and the call that it answers.</summary>
    sealed class LastTokens : Dictionary<string, (byte[] Request, byte[] Reply, long At)>;
}
