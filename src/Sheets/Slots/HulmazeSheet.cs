namespace Zelk.Sheets;

/// <summary>A travelling circus: lanterns hang above the reels, and each cannon shoots one down.</summary>
public static class HulmazeSheet
{
    /// <summary>So many strings of lanterns, with so many on each. The golden one hangs in the middle.</summary>
    public const int Strings = 3,
        OnString = 3,
        Lanterns = Strings * OnString,
        Golden = Lanterns / 2;

    /// <summary>What a lantern holds: chips, or the golden one's.</summary>
    public const int Chips = 0,
        Gold = 1;

    /// <summary>What it holds when it is hung up, in tenths of the bet, by what it holds.</summary>
    public static readonly int[] First = [5, 100];

    /// <summary>Among so many lines the player can divide his bet; all of them unless he chooses.</summary>
    public static readonly int[] BetLines = [5, 10, 15, 20];

    /// <summary>The sheet by which so many lines are paid.</summary>
    public static SlotSheet Of(int lines) => lines == Sheet.Lines.Length ? Sheet : Sheet with { Lines = Sheet.Lines[..lines] };

    public static int KindOf(int lantern) => lantern == Golden ? Gold : Chips;

    public static readonly SlotSheet Sheet = new("1060", "Hulmaze")
    {
        Face = new("🎪", 0x2C5CC4, 0x5A0E1E),
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter) { Games = [0, 0, 0, 8, 12, 20], Words = "hulmaze.cannon" },
            new('M', SymbolKind.Plain, 64, 257, 1287),
            new('U', SymbolKind.Plain, 40, 157, 644),
            new('P', SymbolKind.Plain, 30, 114, 429),
            new('T', SymbolKind.Plain, 24, 89, 329),
            new('A', SymbolKind.Plain, 14, 54, 172),
            new('K', SymbolKind.Plain, 13, 43, 143),
            new('Q', SymbolKind.Plain, 10, 30, 107),
            new('J', SymbolKind.Plain, 7, 24, 93),
        ],
        Strips =
        [
            "APAKAQATUKJMUAQMJAKSKPQKAJUMUAUQTPQJQKTMPMQTPKJQAPJKTPJQSTMQUPKTQMAJQTKTJPKUTUAJKQTUSJAJPJ",
            "KUQUTJAKJTPMAKMJQMUSTJAQATJSTJPKQUPKPKQJUJKJAWPKJAPKAPJMTSQKAQAQAMTKUPUPTWQTQJMQTAUMTUAJQKPQ",
            "JTJPKJAQTKWJSQJQAQKTAMAMKQMTJAUAUTAMPTQUTPQPQMKTAQJQAUJAPKTMPUKPJPTSQTUKJSPJAQUAKPKWKMJKQUJU",
            "UQATQUMKJMKJQPKTPKQUMAPSKAJKPKAKPUQTUTKJPTMQAUKQKAQATUJQJQJQUTPTSPTATJAJWAKJMQMWJAPQJUSPATJM",
            "PMTSTMUKPKJQMPKJQKJKQUJTAUKJUPAKPSJPTJAJAQPMUAKUJQPUAJTKMAQKQUAMQTJTAQPTKMQUAJPQKATSATQJTQ",
        ],
        FreeStrips =
        [
            "JAJQTJATQJTQJKJQKTUMUMAJSTKPJAUQAQPQKMTJSQPKUKAJPTQAKJMPQKAKAPJMPTQKPTJPTKUQUAUQASMUPKAUTM",
            "UMJKAJQTQPAPQMJKPTKMJTSJUPTKWTQKAMJMSAKQMSUPQAUQAQTQJUQKUJPUJKTAPAUJKPAKMAQUJWTAKTAPKQTJTJPQ",
            "JSMQJPATUPKTKQUAUKUTKJPMTATKWAUQJAPJTJQTQPUPTAMKPKJAJTATAPMJQMQPKJAUMTQKAQSMUKJQUPKQJSQAKJWQ",
            "MKTQTPKAJQAJTUPWUQJAKJAKTASKTQMJUJUQJMWTQPSJPQPQPJAQPKMUAPUQAKAKTJPTUPTJAJKJSQKMAQKMUKTMQUTA",
            "TAKMAKTKQKSKJQPKUKQMJPMQJAQAJMUAQJSTKJUPAMUQPUTKJQTQAMJUTJPUPTAPTPKQUJSPTAQTJQTJPKUAMQAJKA",
        ],
        FreeMultiplier = 2,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
