namespace Zelk.Sheets;

/// <summary>The oyster divers' cove: three closed oysters on the reels, and the player opens one of them.</summary>
public static class EskovalSheet
{
    /// <summary>The number by which an oyster tells that it pays at once.</summary>
    public const int InstantPay = 255;

    public const int FreeGames = 9,
        Shells = 12;

    /// <summary>What lies in a shell that ends the dive.</summary>
    public const int Crab = 0;

    /// <summary>What an oyster may pay at once, in bets, and how often it is so much.</summary>
    public static readonly (int Bets, int Share)[] Pays = [(2, 8), (3, 10), (5, 8), (8, 4), (15, 2), (40, 1)];

    /// <summary>Where a dive may lead.</summary>
    /// <param name="Words">The key of the place's name.</param>
    /// <param name="Pearls">What the shells there hold, in bets.</param>
    public sealed record Dive(int Number, string Words, int Share, int[] Pearls);

    public static readonly Dive[] Dives =
    [
        new(1, "eskoval.lagoon", 6, [1, 1, 2, 2, 3]),
        new(2, "eskoval.reef", 3, [2, 3, 4, 5, 8]),
        new(3, "eskoval.wreck", 1, [5, 6, 8, 12, 25]),
    ];

    public static readonly SlotSheet Sheet = new("1057", "Eskoval")
    {
        Face = new("🐚", 0x22CCB4, 0x0A5A5E),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "eskoval.pearl" },
            new('S', SymbolKind.Scatter) { Words = "eskoval.oyster" },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 28, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 17, 58, 240),
            new('A', SymbolKind.Plain, 11, 36, 120),
            new('K', SymbolKind.Plain, 9, 30, 100),
            new('Q', SymbolKind.Plain, 7, 24, 78),
            new('J', SymbolKind.Plain, 6, 20, 64),
        ],
        Strips =
        [
            "PDQDKLQQJSKLAJHKKPAKJHAPQSLHQAJJQSPKPAHSJDL",
            "PPQPKHQAHHJKADKJWQQAJAKQADALJJKPJJLHLKDQLPQK",
            "KHQLKAHSWLQJQLJQPPASAQKHPPDDJAJKKDHSJPLKSAQAJ",
            "PKLKPQKDHAJHQQJJKAPQQAWJKJAPAQLKJKPHJLDQDAHL",
            "DHSAJLSDKLPSAWQPQQJKHSAQAKLPQHJLJPAAKJHPKDJQ",
        ],
        FreeStrips =
        [
            "LHKHLPJKAJLAQAPLPQJLPJQDKDQJDHPQKKHQJQAADH",
            "HAJHLQKAADDPQAPQDLWKPJJKHPQLAQQSKLJPLHKHJDJ",
            "JAJAPJKKKHWPQJQHLAAPKJQHQKPDHDLPLDDJAHQLALQ",
            "PLJKLLPPADHQPDQHHLDLJJKSKKAAQDQKJJAHAPJWQQH",
            "LJQKHLJAJJDDQJAKPJDPHAQALKHQDHLPKQPKAPWQHL",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 8500,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
