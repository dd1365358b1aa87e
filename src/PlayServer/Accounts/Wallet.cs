using System.Text.Json;

namespace Zelk.PlayServer;

enum Currency
{
    Chip,
    Gold,
    Mai,
    Diamond,
    ManaStone,
    BlueStone,
    RedStone,
    GreenStone,
    PetCollectionKey,
}

/// <summary>Marks a function that says what a game has set aside of somebody's gold and chips, though it is still his.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class SetsAsideAttribute : Attribute;

/// <summary>
/// A player's money, in whole pieces. Every change stands in the book with its reason and what was left after it.
/// </summary>
sealed class Wallet(Turn turn, string uid)
{
    const int KeptSeconds = 60 * 24 * 3600,
        KeptLines = 100_000;

    [Tables("Wallet.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE wallet (uid TEXT, currency TEXT, amount INTEGER NOT NULL CHECK (amount >= 0), PRIMARY KEY (uid, currency)) WITHOUT ROWID",
        "CREATE TABLE book (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, at INTEGER NOT NULL, currency TEXT NOT NULL, change INTEGER NOT NULL, amount INTEGER NOT NULL, reason TEXT NOT NULL)",
        "CREATE INDEX bookOfPlayer ON book (uid, id)",
    ];

    static readonly Lazy<Func<Turn, string, (long Gold, long Chip)>[]> Found = new(static () =>
        [.. Features.Methods<SetsAsideAttribute>().Select(static found => found.Method.As<Func<Turn, string, (long, long)>>())]
    );

    /// <exception cref="InvalidOperationException">One has another shape.</exception>
    [KnownAtStart]
    static Func<Turn, string, (long Gold, long Chip)>[] Aside => Found.Value;

    /// <summary>What bets are paid from: chips, then gold.</summary>
    public long Credit => this[Currency.Chip] + this[Currency.Gold];

    public long this[Currency currency] => turn.Store.One<long>($"SELECT amount FROM wallet WHERE uid = {uid} AND currency = {currency}");

    /// <summary>All that the player has, as replies tell it.</summary>
    public Dictionary<string, long> Describe() => Enum.GetValues<Currency>().ToDictionary(NameOf, currency => this[currency]);

    /// <summary>As replies call it.</summary>
    public static string NameOf(Currency currency) => JsonNamingPolicy.CamelCase.ConvertName($"{currency}");

    /// <summary>
    /// The same as the player sees it, with his VIP points and the number of the last change. By that his game knows what has come late.
    /// </summary>
    public Dictionary<string, long> Purse
    {
        get
        {
            var purse = Describe();
            foreach (var (gold, chip) in Aside.Select(of => of(turn, uid)))
                (purse["gold"], purse["chip"]) = (purse["gold"] + gold, purse["chip"] + chip);
            purse["vip"] = turn.Store.One<long>($"SELECT vip FROM player WHERE uid = {uid}");
            purse["vipExp"] = turn.Store.One<long>($"SELECT vipExp FROM player WHERE uid = {uid}");
            purse["change"] = turn.Store.One<long>($"SELECT id FROM book WHERE uid = {uid} ORDER BY id DESC LIMIT 1");
            return purse;
        }
    }

    public void Give(Currency currency, long amount, string reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Change(currency, amount, reason);
    }

    /// <summary>What wins are paid in: gold for whoever has bought something, chips for all others.</summary>
    public Currency WinsIn => turn.Store.One<bool>($"SELECT paid FROM player WHERE uid = {uid}") ? Currency.Gold : Currency.Chip;

    /// <summary>Pays out what was won at any game.</summary>
    public void Win(long amount, string reason) => Give(WinsIn, amount, reason);

    /// <summary>All of it or, when there is not enough, nothing.</summary>
    public bool Take(Currency currency, long amount, string reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (this[currency] < amount)
            return false;
        Change(currency, -amount, reason);
        return true;
    }

    /// <summary>Takes chips first and the rest in gold; all of it or nothing.</summary>
    public bool Pay(long amount, string reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (Credit < amount)
            return false;
        var chips = Math.Min(amount, this[Currency.Chip]);
        return Take(Currency.Chip, chips, reason) && Take(Currency.Gold, amount - chips, reason);
    }

    /// <summary>
    /// Each spin writes two lines. The last stays, since the next counts on from it, and so do those that players can look at. Everybody
    /// waits meanwhile: a very long book becomes shorter by a part each time.
    /// </summary>
    [Every(3600)]
    static void ForgetOld(Turn turn) =>
        turn.Store.Run(
            $"""
            DELETE FROM book WHERE id IN (
                SELECT id FROM book WHERE (at < {turn.Now - KeptSeconds} OR id <= (SELECT MAX(id) FROM book) - {KeptLines})
                AND currency <> {Currency.Diamond} AND id NOT IN (SELECT MAX(id) FROM book GROUP BY uid) LIMIT {KeptLines}
            )
            """
        );

    void Change(Currency currency, long change, string reason)
    {
        if (change == 0)
            return;
        turn.IsOnce = true;
        turn.Moved.Add(uid);
        var amount = checked(this[currency] + change);
        turn.Store.Run($"INSERT OR REPLACE INTO wallet VALUES ({uid}, {currency}, {amount})");
        turn.Store.Run(
            $"INSERT INTO book (uid, at, currency, change, amount, reason) VALUES ({uid}, {turn.Now}, {currency}, {change}, {amount}, {reason})"
        );
    }
}
