namespace Zelk.Sheets;

/// <summary>The jazz club: many small wins.</summary>
public static class OstrevySheet
{
    public static readonly SlotSheet Sheet = new(Games.Ostrevy, "Ostrevy")
    {
        Face = new("🎷", 0x3E8BFF, 0x1B2A78),
        IsNew = true,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75),
            new('J', SymbolKind.Plain, 6, 20, 60),
        ],
        Strips =
        [
            "LSPLKJQALPQAHKKQPDHKPJADAAKADHLJHJQJLPJQSQJK",
            "LLQJLAJJHKKJPWLKPWAHAWQJLKPHKQDDAQPAPSQKAJQHSDQ",
            "AKHHAKQWPPQQSDKKLWAKDQAAPLHQJLWKJJDJPAWJJJQPLH",
            "QLPPJWHJLPJHQDLAAJKQJPJASAPKDKQKSQHKAWDKQQWHLA",
            "JLHAAJSKQADKQQHKAQPHLJKJPJALKHJPLAKDPJQLPDQ",
        ],
        FreeStrips =
        [
            "PHHQQKLKPSJPJHLPHDJLLAKAAQALDJDJSAQQKKPAQK",
            "AKLAKJALJWDHPHKQQSHAJHSKPJLQKKWLQQJAAPWDQWDLPQP",
            "HDAQHWLPJJQPWALALWKPQAKPWSLJWJKKHPDQKAJAQDHQK",
            "ALPJHKLWQAAHKJAJJLSPPQQHKWPHASWKDDKDQLWKPQJAQQ",
            "LLAHQSHQLKJJJAKKJJPKHLQPKQKQHQAPAAADPLPDD",
        ],
        WholeWindowOnceIn = 3000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        HasDoubleGame = true,
        Return = 0.949,
    };
}
