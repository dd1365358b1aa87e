using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Zelk.PlayServer;

/// <summary>
/// A call that changed anything is carried out once. When its answer got lost and the game sends the very same call again, it
/// gets the first answer. Those that moved money or played a game outlast the server; all others, and whatever holds tokens, are
/// remembered only while it runs.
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

    /// <summary>
    /// Games number their calls. What such a call holds, a password perhaps, is left out: who got hold of the file could try
    /// words until the sum is right.
    /// </summary>
    public static byte[] KeyOf(HttpRequest request, byte[] body) =>
        SHA256.HashData([
            .. Encoding.UTF8.GetBytes($"{request.Path}{request.QueryString}\n"),
            .. request.Query.ContainsKey("d") ? [] : body,
        ]);

    /// <summary>The answer, with the headers that go out with it.</summary>
    public static (byte[] Reply, Dictionary<string, string> Headers) Do(Call call, byte[] request, Func<byte[]> answer)
    {
        if (!call.HasSession || call.House.Faults.RepeatsCalls)
            return (answer(), call.ReplyHeaders);
        var session = call.Session.Id;
        if (call.House.Of<Remembered>().Find(session, request) is { } last)
            return (last.Reply, last.Headers);
        if (call.Store.One<byte[]>($"SELECT reply FROM answer WHERE session = {session} AND request = {request}") is { } kept)
            return (kept, []);
        var changes = call.Store.Changes;
        var reply = answer();
        var hasTokens = call.HasGivenTokens || call.ReplyHeaders.Count > 0;
        if (call.IsOnce && !hasTokens)
            Keep(call.Store, session, request, reply, call.Now);
        else if (hasTokens || call.Store.Changes > changes)
            call.Afterwards(() => call.House.Of<Remembered>().Add(session, new(request, reply, call.ReplyHeaders, call.Now)));
        return (reply, call.ReplyHeaders);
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
        turn.House.Of<Remembered>().Remove(session);
        turn.Store.Run($"DELETE FROM answer WHERE session = {session}");
    }

    [Every(3600)]
    static void ForgetOld(Turn turn)
    {
        turn.House.Of<Remembered>().ForgetBefore(turn.Now - KeptSeconds);
        turn.Store.Run($"DELETE FROM answer WHERE at < {turn.Now - KeptSeconds}");
    }

    sealed record Answered(byte[] Request, byte[] Reply, Dictionary<string, string> Headers, long At);

    /// <summary>The last answers of each session that are in no file.</summary>
    sealed class Remembered : Dictionary<string, Queue<Answered>>
    {
        public Answered? Find(string session, byte[] request) =>
            this.GetValueOrDefault(session)?.FirstOrDefault(answer => answer.Request.AsSpan().SequenceEqual(request));

        public void Add(string session, Answered answer)
        {
            if (!TryGetValue(session, out var answers))
                this[session] = answers = [];
            answers.Enqueue(answer);
            if (answers.Count > KeptAnswers)
                answers.Dequeue();
        }

        public void ForgetBefore(long time)
        {
            foreach (var (session, answers) in this)
                if (answers.Last().At < time)
                    Remove(session);
        }
    }
}
