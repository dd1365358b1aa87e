/*
 * Describes one slot title as plain data: symbols with their pays, reel strips for the main and
 * the free games, and two symbol numbers. SlotSheet works out the rest from it, and what is left
 * unset keeps that record's defaults, such as twenty lines and doubled wins in free games. Wild
 * and Door are places in the symbol list, counted from 1, so list and constants must change
 * together.
 */
namespace Zelk.Sheets;

/// <summary>The Advent calendar: doors on cells and whole reels, and a large one over several of them.</summary>
public static class SemvaraSheet
{
    /// <summary>The numbers of the gingerbread man and of a closed door.</summary>
    public const int Wild = 1,
        Door = 3;

    /// <summary>
    /// 'O' is third in the list, which makes it Door. It lies only on the first, third and fifth
    /// reels: singly on the main strips, but three in a row on the free strips, where one stop can
    /// fill all three rows.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1043", "Semvara")
    {
        Face = new("🎄", 0xC02634, 0x1E4A34),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 9, 12, 18] },
            new('O', SymbolKind.Lucky) { Rank = "Five", Words = "semvara.door" },
            new('G', SymbolKind.Plain, 32, 130, 650),
            new('N', SymbolKind.Plain, 23, 80, 320),
            new('M', SymbolKind.Plain, 17, 58, 230),
            new('C', SymbolKind.Plain, 13, 46, 180),
            new('A', SymbolKind.Plain, 8, 28, 100),
            new('K', SymbolKind.Plain, 8, 26, 85),
            new('Q', SymbolKind.Plain, 5, 20, 65),
            new('J', SymbolKind.Plain, 5, 16, 50),
        ],
        Strips =
        [
            "CNJQJQJQGCJNCSCJQJMKQAJKAQNQKJQNGSCOAKMAQJKCQ",
            "MAJMAQKJNCMQACKMKMAMAKMJSGKMKJAGQKWCJNKGJGKA",
            "JCQWQKJOKQNMJNAJSCNAQCMQMGCSQMGKGKJKQGQKACJNCQ",
            "SNACMQAGKMNQCNCNJCNCANJGKMCQMGKJACKCJKCQNJNW",
            "JMCJNGQGKCMSCGKAJGQKJMKNMSOMQJQMJMGNJCJCAQMKC",
        ],
        FreeStrips =
        [
            "CAQNQJKCJSACJQCQMAKACGMKNKGKNJAQJQJANMQGJMOOOK",
            "SCQACKMNAMKACQJJJWKNAKQJJJKJJJAQMKGJJJAJJJNQCQGCMJJJJJJKNQ",
            "CNAJGKAJQJWQCANKQCOOOQJSKMQMACMJNGKCJAJKAGMQKQN",
            "NCJJJNKMQCQAGKCQJJJKMNACAMAJJJCWKAJJJQGJJJMJJJNAQKSQKJJJQK",
            "GKSCQKJNAOOONCJMQKQMJQKQCGAMQJNAMQCJGJKANACAKJ",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
