/*
 * Redeems codes in two steps: first as a friend's code, which is a database row that one other
 * player can claim, then as one of the fixed Gifts, which usedCode allows once per player. A code
 * that fits neither counts as a try, and too many tries block both ways.
 */
using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>Codes that can be turned into a gift, once by each player.</summary>
static class GiftCodes
{
    const int MostTries = 10,
        TriesSeconds = 600;

    static readonly Dictionary<string, (Currency Currency, long Amount)> Gifts = new(StringComparer.OrdinalIgnoreCase)
    {
        ["WELCOME"] = (Currency.Chip, 100_000),
        ["ZELK2026"] = (Currency.Diamond, 50),
    };

    /// <summary>For whoever is given a code by a friend.</summary>
    const long FriendChips = 50_000;

    [Tables("GiftCodes.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE usedCode (uid TEXT, code TEXT COLLATE NOCASE, PRIMARY KEY (uid, code)) WITHOUT ROWID",
        "CREATE TABLE friendCode (code TEXT COLLATE NOCASE PRIMARY KEY, uid TEXT NOT NULL, usedBy TEXT) WITHOUT ROWID",
    ];

    /// <summary>A new code that one friend of this player can use.</summary>
    public static string ForFriendOf(Turn turn, string uid)
    {
        // The code is the table's primary key, so inserting one that already exists fails.
        var code = $"ZELK-{RandomNumberGenerator.GetHexString(8)}";
        turn.Store.Run($"INSERT INTO friendCode (code, uid) VALUES ({code}, {uid})");
        return code;
    }

    [Post("/api/redeem/use")]
    static object? Use(Call call)
    {
        var code = call.Body.Text("sn").Trim();
        var tries = Tries.Load(call, $"code {call.Uid}");
        if (tries.Count >= MostTries)
            return call.Refuse("701.001", "a0062");
        // Check and claim are one statement: a changed row means that the code is now this
        // player's. His own code or a used one changes nothing and goes on to the Gifts look-up.
        if (call.Store.Run($"UPDATE friendCode SET usedBy = {call.Uid} WHERE code = {code} AND uid <> {call.Uid} AND usedBy IS NULL") > 0)
        {
            call.Wallet.Give(Currency.Chip, FriendChips, "code of a friend");
            return new Dictionary<string, object?> { [Wallet.NameOf(Currency.Chip)] = FriendChips };
        }

        if (!Gifts.TryGetValue(code, out var gift))
        {
            tries.Add(call, $"code {call.Uid}", TriesSeconds);
            return call.Refuse("701.003", "100343");
        }

        // The key of player and code ignores case, so "welcome" after "WELCOME" inserts no row and
        // pays nothing.
        if (call.Store.Run($"INSERT OR IGNORE INTO usedCode VALUES ({call.Uid}, {code})") == 0)
            return call.Refuse("701.004", "100345");
        call.Wallet.Give(gift.Currency, gift.Amount, $"code {code.ToUpperInvariant()}");
        return new Dictionary<string, object?> { [Wallet.NameOf(gift.Currency)] = gift.Amount };
    }
}
