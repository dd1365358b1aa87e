/*
 * Pairs a slot sheet with the gloves from which the player chooses before free games. Scatters on
 * the reels only open the choice; the pair chosen then says how many games there are and which
 * factors may multiply their wins. The sheet and the choices don't refer to each other, so they
 * have to be kept in step by hand.
 */
namespace Zelk.Sheets;

/// <summary>The boxing gym: before each round of free games the player chooses his gloves.</summary>
public static class KELNOVARSheet
{
    /// <summary>What a pair of gloves brings: so many games, and by what a glove in the window multiplies its game's wins.</summary>
    public sealed record Gloves(int Games, params int[] Times);

    /// <summary>
    /// The first number is the games and the rest are the factors. Fewer games come with higher
    /// factors: games times the plain mean of the factors gives 50, 50, 48, about 53 and about 58.
    /// </summary>
    public static readonly Gloves[] Choices = [new(20, 2, 3), new(15, 2, 3, 5), new(12, 3, 5), new(10, 3, 5, 8), new(7, 5, 8, 12)];

    /// <summary>
    /// The 1 in Games stands for the choice and isn't a number of games, which comes from the
    /// gloves. FreeMultiplier is 1 so that it adds nothing to their factors.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1039", "KELNOVAR")
    {
        Face = new("🥊", 0x9A4430, 0x2C1512),
        HasFreeGameChoice = true,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 1] },
            new('D', SymbolKind.Plain, 40, 140, 500),
            new('H', SymbolKind.Plain, 30, 100, 360),
            new('L', SymbolKind.Plain, 22, 75, 280),
            new('P', SymbolKind.Plain, 18, 60, 210),
            new('A', SymbolKind.Plain, 14, 43, 150),
            new('K', SymbolKind.Plain, 14, 39, 125),
            new('Q', SymbolKind.Plain, 9, 28, 100),
            new('J', SymbolKind.Plain, 9, 25, 84),
        ],
        Strips =
        [
            "QLJJKJPAQPPAQHAPJJLHLHJDJPKLHDAKAKQAKQKQQSD",
            "JSWJQLDHKKPQAAKALQJLDJQJQPPWKAHQLDHPAAKJJKHPQ",
            "PPQAHJWKPKQJLSAQJLKJHLAKQQJAPKHKJPJDAQLHQDWADS",
            "DJAQDJKLJHSHWAKKJAKQQAPLAQDKQPJAPQPJPWLLKHQHJ",
            "AKAHKLSHPQDJLQKJKHQAAJALKQKSJPPJDPLPDJHQQJQA",
        ],
        FreeStrips =
        [
            "AHSKJJPJJHJPAQJDPKAJQHHPKLQKQADALDLKLQQKAQP",
            "SAQPLAWQKQJJLJKPJHQKALJJAKKPHDDSPHJLQWHQPAQAWKD",
            "QWPKKDPSJAJJHLLDSALPQQJHQAQQJHAKDWKPJPAKLWAJHQK",
            "DKJDQKJPAPHHQWKQSWAQLJJKPKQPHLKJLAHJQQPJAWSAALD",
            "LQJPJKKJKJLQJAHDAAPKDHSLQPAQPHKJHPQQLKJAQDA",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 9100,
        WholeWindowPrizes = [180, 110, 75, 55, 40, 30, 20, 15],
        Return = 0.925,
    };
}
