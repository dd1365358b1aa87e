namespace Zelk.Sheets;

/// <summary>The space station: stars fall on whole reels, and four fuel gauges rise and may pay at any time.</summary>
public static class ZELKStarSheet
{
    /// <summary>What a gauge holds, in bets, drawn anew for each game within its limits; and once in how many games it pays.</summary>
    public readonly record struct Gauge(int From, int To, int OnceIn);

    public static readonly Gauge[] Gauges = [new(2, 6, 110), new(8, 20, 700), new(30, 80, 5000), new(150, 400, 40000)];

    public static readonly SlotSheet Sheet = new("1036", "ZELKStar")
    {
        Face = new("🚀", 0x2C2C5C, 0x141432),
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 34, 123, 450), new('H', SymbolKind.Plain, 25, 88, 332),
            new('L', SymbolKind.Plain, 18, 67, 248), new('P', SymbolKind.Plain, 16, 54, 193),
            new('A', SymbolKind.Plain, 11, 36, 120), new('K', SymbolKind.Plain, 9, 31, 99),
            new('Q', SymbolKind.Plain, 7, 22, 77), new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "KPLQJKKQAALKHAPJDJAHPPQJAQHQADKJJPQJLDLKHQS",
            "KQJKPKWADDAJQPPJLAJQJQPHALHJAQKQJKQHSKLPHALD",
            "KAQLJLDSPKHPAASKKAQWQHLJKPJQJDKPLAHJJPQQJHADQ",
            "LQQSQJHHAJPJDQPAAJJKALHKWKKLJJQDKLPKQQPDPHAA",
            "LJAJAJKQLHDSDHLPJKQPJHLAJSKAHAQDKPPKKJPQQAQQ",
        ],
        FreeStrips =
        [
            "HQQAJKPPDAKPQKAKDLDJQAHPSHAKLHLDHJJLQJPLJQ",
            "QSHPDWQLQJALHJJLKKHPAJJLLKQDHJDAQAHPPDKAKQP",
            "AQADDJPJQJLDKKPJAPKHJKAQDLLHQQAPHHSLLQWPHJK",
            "HLAJJLHQKJLDJSPDKHHKKADQPDJKPQLQAAQPQAPHWJL",
            "QKDHJQLPQKAJSQDDAJLKLPPAJQPLPHAHAKQHJKDHLJ",
        ],
        Families = [new("DP", "zelkstar.crew", 40), new("HL", "zelkstar.machines", 25)],
        WholeWindowOnceIn = 3000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
