/*
 * Holds the symbols, strips and odds of a machine whose cells turn one by one instead of in whole
 * reels. All of it goes into one SlotSheet, built once and shared, and the class has no logic of
 * its own. Letters join its parts: each one on a strip stands for the entry in Symbols with that
 * letter.
 */
namespace Zelk.Sheets;

/// <summary>The yard of a goat master: fifteen boards that turn by themselves, and he punches, leaps and breathes symbols over.</summary>
public static class BexoltSheet
{
    /// <summary>
    /// W, the master, has no pays of its own and lies on the three middle strips only, in the main
    /// game as in free games. FreeMultiplier is 1, so free games differ by their strips and not by
    /// a higher pay. WholeWindowPrizes has eight entries, as many as there are plain symbols, and
    /// both lists run from the dearest to the cheapest; keep them in step when a symbol is added or
    /// moved.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1073", "Bexolt")
    {
        Face = new("🐐", 0xCADCB0, 0x4A3828),
        HasCellReels = true,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "bexolt.master" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 14, 21] },
            new('B', SymbolKind.Plain, 48, 180, 900),
            new('R', SymbolKind.Plain, 31, 120, 480),
            new('T', SymbolKind.Plain, 24, 90, 324),
            new('M', SymbolKind.Plain, 19, 70, 252),
            new('A', SymbolKind.Plain, 12, 43, 132),
            new('K', SymbolKind.Plain, 11, 34, 110),
            new('Q', SymbolKind.Plain, 7, 24, 84),
            new('J', SymbolKind.Plain, 6, 19, 72),
        ],
        Strips =
        [
            "RTQBMBTJRABTQTMTKAMQAMQAQMRBQJKATBRBTQJBJQTKAKJRAMAQJMJQJMJKQTQMJRKSKAJAJTKQKRMQKBMJMSRKA",
            "KAKJTARTJKMBARTRMKTBABAQSQBTBKMJAMJBMRAQRTKJAMJQWBATQJTJRWQAJMRKQMAQABAQTKRKJQRKSBKRJBTAQAJ",
            "JQTJRJQTARJBKBTJKJTARAQRKTBSMJAKQRQKAMTWRTMARQRQBTKQMAJBJKTJKTWJAMAMTQMKQMQBSAJARBKQMAQMJQK",
            "QARTQKBMBJARTJBRAJTJQKMAMARTSKTKAMJRTAMKQKBJRQTQAKAKJMQAJRMQJBMKTKBJRAJSQBAQAWQMKJKJWARQRQT",
            "RBAQMARBQJMAQMJKBQRKATQJAKQTKQAKATQAMKQTRJTQBTKSRJAQKJSRKRKQJRTRKMJMBARMATMQBMAMTJTBKJAJB",
        ],
        FreeStrips =
        [
            "MRKSKQMRQMTJQTJRTAJKJASQBKMQKRBKAJAJQKABKQTAMQBRTMTJTBRMAJQAKARJRQKJMBJTATKATBQRMQBMKAJQJ",
            "RSTMJQMAQJABKTMWQJQJKBAJBKQBRTQMQBJKRKRMKABABJAJTKATATKAJKSKMJMAMQMWJQTATRMQBTKJQARKJRTRQRQ",
            "KRMKJRKSTKWMQMAJBJQRMJQABTKATQKARMQRJAQAKBMQAQKRMJKQJTMTAJTRKATMRQBJQKTBABTJKAMQBWJABQSJRJT",
            "WKMJTBAJQKSBJQMKMKJTRQBWQMRTABQTJAMQAKTRAQAQKRMQJQJAJKQAKJKARSJQKJTBKBRTRTQJRMAMAKMBRBMTJTA",
            "AQMAQRABRMQTJQBMSRKQARKQJKTRTKAJAKAQJBAKRSJTMKAMJTBJKMBAKTMJQJMJKATRBTJQAQMJRBMKQTJTQKRBQ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 4400,
        WholeWindowPrizes = [200, 120, 90, 70, 40, 30, 20, 15],
        Return = 0.95,
    };
}
