/*
 * Describes a machine in two parts: a ring of letters with its own pays, and a slot sheet that
 * WheelSheet.Machine puts together from pays and strips. The two share the letters of the symbols,
 * but each has its own pay table, so a change to one leaves the other as it was.
 */
namespace Zelk.Sheets;

/// <summary>The bathtub at war: a light runs round its rim, and a tap pours out one multiplier after the other.</summary>
public static class FomarelSheet
{
    /// <summary>
    /// The ring has 26 places, and what a letter pays falls as it gets more common: D lies there
    /// once for 12, J four times for 1. X, U and W have no entry in Pays.
    /// </summary>
    public static readonly WheelSheet Rim = new()
    {
        Ring = "XLKJDQUPXAJQHXLKJWQKPXAJQH",
        LuckyPays = [30, 22, 16, 14, 10, 8, 6, 5],
        FindOnceIn = 5,
        Pays = [('D', 12), ('H', 8), ('L', 6), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
    };

    /// <summary>
    /// U lies on no strip, only on the rim; B lies on the ordinary strips but on none for free
    /// games.
    /// </summary>
    public static readonly SlotSheet Sheet = WheelSheet.Machine(
        "1022",
        "Fomarel",
        new("🛁", 0xCBB8F4, 0x4A3C90),
        "fomarel.boat",
        new('S', SymbolKind.Scatter, 0, 0, 0, 2, 9, 36) { Games = [0, 0, 0, 9, 12, 18] },
        [
            [34, 120, 470],
            [28, 100, 380],
            [24, 86, 320],
            [15, 50, 190],
            [12, 42, 140],
            [10, 33, 105],
            [7, 24, 76],
            [5, 18, 56],
        ],
        [
            "KADLAJSLKJKDKJPHQSDQJQBHPKJKQLAQKAPAKDJHLKQPA",
            "QLKAKJKJWQPASHJPAQALBQJKQPJKWJALJHQWPADHKPDKQBJL",
            "KQLJAKDAQDPSAQWJSDWJPAQAKJLKJQKPJDWKAJLHLQPBWHLD",
            "LAJKLKJLJQHKAJKPWHADWDLQSQAHJHPQPJLBKJAPKADQWHB",
            "DPJKJPJKAQDHPLQKQHAJQAJLHAPQSALBJKQHPKLKSAHJQP",
        ],
        [
            "LQJQKAHDJPJLQPJDLKHAJADAKLKPQJKQHQAPALSHPQKJ",
            "WLJQHAQAJPAKJAJLKDHQPLQKJPQJKLWDAHLPWDQPQAKSJHK",
            "WPAJKPJHKJAPQAKDALKSWQDPLAQKLJQKLDJWHJQPJHQALH",
            "WPKJKJHAQKSHPWALDJALAHJPQDWJQPKLKQPLDJQJKHKAQA",
            "DLQJLJPHLKJDAJLPAKQPJAHQAJDKQHALPQKQKHSKAPQJ",
        ],
        new SlotSymbol('U', SymbolKind.Lucky) { Words = "fomarel.tap" }
    );
}
