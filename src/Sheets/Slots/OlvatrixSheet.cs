namespace Zelk.Sheets;

/// <summary>The diving tower at the lido: every score card shows what it is worth, and free games come in rounds of ten dives.</summary>
public static class OlvatrixSheet
{
    /// <summary>A round of free games.</summary>
    public const int Dives = 10;

    /// <summary>So many cards are counted, and bring a round.</summary>
    public const int Cards = 3;

    /// <summary>What a card may show, in tenths of the bet.</summary>
    public static readonly int[] Scores = [5, 10, 15, 20, 30, 50, 100];

    public static readonly SlotSheet Sheet = new("1062", "Olvatrix")
    {
        Face = new("🏊", 0x66CCF8, 0x0C4C8C),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "olvatrix.wild" },
            new('S', SymbolKind.Scatter) { Games = [0, 0, 0, Dives, 2 * Dives, 3 * Dives], Words = "olvatrix.card" },
            new('C', SymbolKind.Plain, 44, 174, 870),
            new('H', SymbolKind.Plain, 26, 105, 435),
            new('L', SymbolKind.Plain, 19, 74, 279),
            new('R', SymbolKind.Plain, 15, 57, 218),
            new('A', SymbolKind.Plain, 10, 35, 114),
            new('K', SymbolKind.Plain, 9, 27, 92),
            new('Q', SymbolKind.Plain, 6, 19, 70),
            new('J', SymbolKind.Plain, 5, 15, 61),
        ],
        Strips =
        [
            "JQJAJRHCJALRHAHQKHJALJQJKLQLQAKQLHRSQJHLRCJHRJCJSCAKAQLCQKACAKHLRKJRJQKACKAHRSQKLQCLARKQKR",
            "LJHLAJALKQHLWCHCHJCRQRHALKAJRJKQKRHKLSAHCJRKQLKLWAQLRQALKJKHSKCARQAJQCJQJQJRHACKRCQKQAJRJAQS",
            "HJLRHQKCLCKQJCHRKAKARQKSJLAJQJHJHWAJQRQRQKCKSJLAKALALRQRCKJQAKJQLKAQHSACRHLJHRAQLCWKJACRHJLQ",
            "RKQRHCHACAWKJLQJRHQKHAJRQJRAKCRLKJKLRLQJLHQJRQAHKQJSQJQJQAQLJHARKWLALSHACKQRCKLAJCLCAKASJHKC",
            "HLAKQHARQHQAQHLJKSQKJAQAKCHSRLCAQKJRQJQKJCARQJSCRJHRHCLHQLALKACRCHJLJKJCAJRLAJLKRKLARJQKQK",
        ],
        FreeStrips =
        [
            "CHKLJAJAJAJRAKCAQRKQAHQJLCQLKHRQRJQSRQHQKLHCHALKJAKCARQAJHLHRLRASCQKAJRHJKQLQKRJLJCJKLCKQ",
            "JQJCLRARARLHQKRCQALQJRCLHKQRWQLACQSKRHAQAWKCRJRAHQJRKJHJKJKAQHAJCALQKLAJHCLJSLQKAJKLKCHJQKH",
            "RAKRACQKRJQJQCQJKJAHJCLJCLJKQKJKLCRKHQAQKALQWHAKAKHLJRAKALAQLHJLRJHACSQJCRQWKLRHJQHALRHSRCQ",
            "RCKRQJKAQKAJQRHJQJKHSJQJAJCKAKQRLARHLHKJQJLRAWQCACACAJKQCLHJRLKQLCLKQRLJALRHAHRKHSWLJCQHKQA",
            "RHJKACHQAJHJQRQCLHKQKQJRJSQKALAQLHJASRLKCHLRQALCJAHQAKJQLRCHKLQKCRAJRHKQAKJRJAKJLAQLKCRCJ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 6100,
        WholeWindowPrizes = [200, 120, 90, 70, 40, 30, 20, 15],
        Return = 0.94,
    };
}
