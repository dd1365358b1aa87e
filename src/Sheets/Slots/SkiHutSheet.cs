namespace Zelk.Sheets;

/// <summary>A hut in the snow with its stove lit: large wins on the high symbols.</summary>
public static class SkiHutSheet
{
    public static readonly SlotSheet Sheet = new("8004", "SkiHut")
    {
        Face = new("⛷️", 0xC85A3A, 0x3A1E1A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('C', SymbolKind.Plain, 94, 351, 1614), new('H', SymbolKind.Plain, 51, 201, 833),
            new('F', SymbolKind.Plain, 34, 127, 471), new('M', SymbolKind.Plain, 24, 94, 336),
            new('A', SymbolKind.Plain, 15, 56, 188), new('K', SymbolKind.Plain, 13, 46, 154),
            new('Q', SymbolKind.Plain, 9, 32, 114), new('J', SymbolKind.Plain, 8, 27, 97),
        ],
        Strips =
        [
            "MMFJMFSJJAHQACQJSKAAQJACAHJAFHKKCMFQKMQHKQJQFHK",
            "JQFCKKQJFAHQQHQMSKAJKSJHAAMWMMQQFHCFFKAACQMKAJJFMJ",
            "AFJWAJHKCSHKMFJJCJASFAFKAHQQQWKCHQQMJKMJHKKQQMMFAMQAA",
            "JHHCFQWFAJAAQMQSQJJQFCAMJKHCKFAKMMQMAAJFMKJKHJSQK",
            "AAKMQJFJAQJKCAQCMQQAKFJASKFAKJMFHFHACJJFQHMMSQHK",
        ],
        FreeStrips =
        [
            "CMMJJAHHQQJMAMFQKFKMHSCQKMQACFFAAJFFHHKJHQMACKQ",
            "AJHFQAJMHMASKAMJWQKJCQMHFAFCJFCHQQFFQKKHJKFMCWCAM",
            "KAFAFMHAJFHWHKQJMKFHAWACHCKQQKJCJFAMMHCFCMSJFQQJQM",
            "FJJFQCKQWQHQCJMCMWHFAKQKQJKMASHJHFAMCKJAQMFMAAJHAFKF",
            "SMMAHCQHMHFJMHHCJJAHKFAFKJFKMMJQQAMQFKKCAFQFCJAQ",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
