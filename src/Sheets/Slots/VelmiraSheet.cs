namespace Zelk.Sheets;

/// <summary>The puppet theatre: medals that stay pinned for a few rounds, and three curtains with more of them.</summary>
public static class VelmiraSheet
{
    public static readonly CoinSheet Coins = new()
    {
        CountsDown = true,
        OnceIn = 11,
        ScoreList = [new(1, 6400), new(2, 2300), new(3, 800), new(5, 350), new(10, 110)],
        Jackpots = [new(0, 3), new(0, 4), new(50, 20), new(20, 45), new(10, 66)],
    };

    /// <summary>Behind the curtain that the player opens: how many rounds, each as likely as the others.</summary>
    public static readonly int[] Curtains = [1, 2, 3];

    public static readonly SlotSheet Sheet = CoinSheet.Machine(
        "1031",
        "Velmira",
        new("🎭", 0x8A1440, 0x30081C),
        "velmira.medal",
        [
            "CCAKJQHQPQKLAPJCCCSAJHKDQADQAJSKJPLPJQKQJHL",
            "LHASHJDQJWHALKAJDQCCCPAPQJLJCKJPQKWPKLKQDWQ",
            "LQPAKJHPALJCCCQKPQHQSACJAQWAJKWSKDWLKHPDQHJLJ",
            "JPQHACCWJKPKCAQDSLJKJAWPHAWQLJLHKQKAJDLQPDQ",
            "QJQKPDLQKPSLJAKHAKPJQLJQSADAQCCCPQKHLJCJHAJPK",
        ],
        [
            "JDKPAKDKSPLJAJLHJQPJAHCCCQDKLQHQPKQAQHA",
            "AJQWPJALWHDLKLQPQADSJHCCCKDJHDHJPQLKWPKQK",
            "QLCCCPHJLJWJHQJKALAJAKHDWQPQHDKPSQDKAWPLAH",
            "ADKHWQJSQPLALDHQKCCCPKHJPQKPDWJLJKALJAHQWD",
            "HLAPQHQSKACCCPJHQALJDJQKAJQDLQPJPDHKLAKPKQ",
        ]
    );
}
