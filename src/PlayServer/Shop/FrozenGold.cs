/*
 * Notes how much gold of each sale is frozen and until when. Time alone thaws it: both queries
 * pass over rows whose until has come, and no row is changed or deleted here.
 */
namespace Zelk.PlayServer;

/// <summary>Half of what was bought can be played with at once, but given away only later.</summary>
static class FrozenGold
{
    /// <summary>
    /// Three days, 259,200 seconds. It is also the upper bound in both queries: a row that thaws
    /// later than that from now was written while the clock was ahead, and is left out.
    /// </summary>
    const int Seconds = 3 * 24 * 3600;

    [Tables("FrozenGold.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE frozen (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, sale TEXT NOT NULL, gold INTEGER NOT NULL, until INTEGER NOT NULL)",
    ];

    public static void Add(Turn turn, Sale sale, long gold) =>
        turn.Store.Run($"INSERT INTO frozen (uid, sale, gold, until) VALUES ({sale.Uid}, {sale.Id}, {gold}, {turn.Now + Seconds})");

    /// <summary>No more than the player still has.</summary>
    public static long Of(Turn turn, string uid) =>
        Math.Min(
            turn.WalletOf(uid)[Currency.Gold],
            turn.Store.One<long>(
                $"SELECT COALESCE(SUM(gold), 0) FROM frozen WHERE uid = {uid} AND until > {turn.Now} AND until <= {turn.Now + Seconds}"
            )
        );

    /// <summary>
    /// Parts are shown in full, the next to thaw first. Unlike Of, the list is not capped by the
    /// wallet, so its sum can be larger.
    /// </summary>
    [Get("/api/gift/frozenDetail")]
    static object List(Call call) =>
        new
        {
            list = call
                .Store.All<Part>(
                    $"SELECT id, sale, gold, until FROM frozen WHERE uid = {call.Uid} AND until > {call.Now} AND until <= {call.Now + Seconds} ORDER BY until"
                )
                .Select(part => new
                {
                    id = $"{part.Id}",
                    billingType = call.Say("shop.title"),
                    dromelTradeSeq = part.Sale,
                    thawDate = part.Until,
                    frozenGold = part.Gold,
                }),
        };

    sealed record Part(long Id, string Sale, long Gold, long Until);
}
