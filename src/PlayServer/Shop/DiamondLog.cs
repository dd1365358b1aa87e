namespace Zelk.PlayServer;

/// <summary>What came and went in diamonds, read from the wallet's book.</summary>
static class DiamondLog
{
    const int Most = 100;

    /// <summary>The reasons that the game has words for.</summary>
    static readonly Dictionary<string, string> Reasons = new()
    {
        ["level"] = "lvup",
        ["mail"] = "mail",
        ["wheel"] = "lw",
        ["wish"] = "dailyQuestWish",
    };

    /// <param name="call">Its "nextId" is the first entry that is wanted, counted from the newest.</param>
    [Get("/api/diamond/log")]
    static object Show(Call call) =>
        new
        {
            data = call
                .Store.All<Entry>(
                    $"SELECT at, change, amount, reason FROM book WHERE uid = {call.Uid} AND currency = {Currency.Diamond} ORDER BY id DESC LIMIT {Most} OFFSET {Math.Max(0, call.Query.Int("nextId"))}"
                )
                .Select(static entry => (Entry: entry, Words: entry.Reason.Split(' ', 2)))
                .Select(static one => new
                {
                    class1 = Reasons.GetValueOrDefault(one.Words[0], one.Words[0]),
                    param1 = one.Words.ElementAtOrDefault(1),
                    value = Math.Abs(one.Entry.Change),
                    action = one.Entry.Change > 0 ? "gain" : "use",
                    total = one.Entry.Amount,
                    time = one.Entry.At,
                }),
        };

    sealed record Entry(long At, long Change, long Amount, string Reason);
}
