namespace Zelk.Sheets;

/// <summary>The puppet theatre: medals that stay pinned for a few rounds, and three curtains with more of them.</summary>
public static class VelmiraSheet
{
    public static readonly CoinSheet Coins = new()
    {
        CountsDown = true, OnceIn = 11, Prizes = [new(1, 6400), new(2, 2300), new(3, 800), new(5, 350), new(10, 110)],
        Jackpots = [new(0, 3), new(0, 10), new(50, 20), new(20, 45), new(10, 60)],
    };

    /// <summary>Behind the curtain that the player opens: how many rounds, each as likely as the others.</summary>
    public static readonly int[] Curtains = [1, 2, 3];

    public static readonly SlotSheet Sheet = new("1031", "Velmira")
    {
        Face = new("🎭", 0x8A1440, 0x30081C),
        Symbols =
        [
            new('W', SymbolKind.Wild), new('C', SymbolKind.Scatter) { Games = CoinSheet.Games, Feature = SlotSheet.BonusGameFeature, Rank = "Jackpot", Words = "velmira.medal" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 50, 180, 750), new('H', SymbolKind.Plain, 30, 110, 400),
            new('L', SymbolKind.Plain, 22, 85, 320), new('P', SymbolKind.Plain, 18, 65, 240),
            new('A', SymbolKind.Plain, 11, 40, 130), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 80), new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "CCAKJQHQPQKLAPJCCCSAJHKDQADQAJSKJPLPJQKQJHL",
            "LHASHJDQJWHALKAJDQCCCPAPQJLJCKJPQKWPKLKQDWQ",
            "LQPAKJHPALJCCCQKPQHQSACJAQWAJKWSKDWLKHPDQHJLJ",
            "JPQHACCWJKPKCAQDSLJKJAWPHAWQLJLHKQKAJDLQPDQ",
            "QJQKPDLQKPSLJAKHAKPJQLJQSADAQCCCPQKHLJCJHAJPK",
        ],
        FreeStrips =
        [
            "JDKPAKDKSPLJAJLHJQPJAHJQJQDKLQHQPKQAQHA",
            "AJQWPJALWHDLKLQPQADSJHJQAKDJHDHJPQLKWPKQK",
            "QLKQJPHJLJWJHQJKALAJAKHDWQPQHDKPSQDKAWPLAH",
            "ADKHWQJSQPLALDHQKAQJPKHJPQKPDWJLJKALJAHQWD",
            "HLAPQHQSKAJKJPJHQALJDJQKAJQDLQPJPDHKLAKPKQ",
        ],
        Attachments = [],
        Pools = CoinSheet.Pools,
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
