/*
 * Supplies the symbols, pays and strips of one slot title, with no logic of its own. SlotSheet
 * finds symbols by their place in the list and reels by the place of their strip, so the order of
 * both carries meaning. The middle reel is the third string of each set.
 */
namespace Zelk.Sheets;

/// <summary>The night express: the middle reel catches fire, stops last, and burns until it is wild.</summary>
public static class TraxeSheet
{
    /// <summary>
    /// 'S' has games but no pays, so three bring 10 free games and no coins, and Fewest comes out
    /// as 3 from the games alone. 'W' lies only on the second to fourth strips.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1025", "Traxe")
    {
        Face = new("🚂", 0xFF8A1E, 0x3C424C),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "traxe.wild" },
            new('S', SymbolKind.Scatter) { Games = [0, 0, 0, 10, 15, 25] },
            new('D', SymbolKind.Plain, 62, 249, 1246),
            new('G', SymbolKind.Plain, 33, 135, 571),
            new('T', SymbolKind.Plain, 25, 93, 353),
            new('C', SymbolKind.Plain, 19, 73, 270),
            new('A', SymbolKind.Plain, 12, 44, 145),
            new('K', SymbolKind.Plain, 10, 35, 114),
            new('Q', SymbolKind.Plain, 7, 25, 88),
            new('J', SymbolKind.Plain, 6, 21, 73),
        ],
        Strips =
        [
            "AAKAJAJTQTKAQGTGQSQCJDTKJQGAJJSQKDKCQCJGDCTKAC",
            "JGJDDQTCKAQAAKTCKTKGAGJWTAQCKAKQJCSDQGJTJCQJQ",
            "TAJAJQSCJDQJJKQGQCQQCKGTGJGSJWQTTKTKAKCKDACAAD",
            "DJAACKKGQKGKQJAKAJJAQWGJTQTTQDCCAJCDCJQKSQTTG",
            "DTDDJGKTQQJCATCJAQKQKSCTCGGQTKJAAQJAKQJSCKAGAJ",
        ],
        FreeStrips =
        [
            "AJQJAAGACTATDKTQAGQKDKKTGQCJTQCKJJCQCKDSJQAGJ",
            "JDQQKQCTSAWKTKJDCKAGCJJTKKGDAQJQQCAAJTTQJGGCA",
            "AKKAJJATJKCTJGDQGAGJCCSJTQJAQTCQAQQGDKWCKKDTQ",
            "KTQCAQCQDQGAJTJKTDDKGJJACAQCJCTSKGTAJJGKQKWAQ",
            "JCATJJCKATQATTQJGAQKJQGKCGQQJKKCKGAACDSJAQTDD",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
