namespace Zelk.Sheets;

/// <summary>Mole tunnels under a kitchen garden: three moles dig, and the player bets on one.</summary>
public static class SolquentSheet
{
    /// <summary>Each tunnel has so many blocks, each of which is dug in so many steps.</summary>
    public const int Blocks = 10,
        Steps = 10;

    /// <summary>So many steps are worth a whole bet.</summary>
    public const int StepsPerBet = 20;

    /// <summary>By what the chosen mole's find is multiplied in the end, and how often.</summary>
    public static readonly (int Times, int Weight)[] Finds = [(2, 8), (3, 6), (5, 4), (8, 2), (15, 1)];

    public static readonly SlotSheet Sheet = new("1014", "Solquent")
    {
        Face = new("🥕", 0x8E5E38, 0x3A2212),
        IsClassic = true,
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "solquent.mole" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "solquent.hill",
            },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 12, 20] },
            new('D', SymbolKind.Plain, 42, 155, 650),
            new('H', SymbolKind.Plain, 25, 90, 370),
            new('L', SymbolKind.Plain, 20, 72, 280),
            new('P', SymbolKind.Plain, 16, 55, 225),
            new('A', SymbolKind.Plain, 9, 34, 115),
            new('K', SymbolKind.Plain, 8, 28, 95),
            new('Q', SymbolKind.Plain, 6, 22, 70),
            new('J', SymbolKind.Plain, 5, 18, 55),
        ],
        Strips =
        [
            "HSAHHKPSLJAQPKLKPKPLLHBQQJDJBDDAJQJKQPQ",
            "PKPSLKJAPPJAWPAKJWDQQJKHQQHKLJLDQAJBDL",
            "DHPSPPLSLKBKHJAADJLAQPJHWJWHKJKKQQALQBQPD",
            "PDSPDJQJKAHQJLBPHWKQQDWDPKQJHPLQJAKAKL",
            "LKJQPBJKKSKAPHHQAJJQQLLDBQPKDSLHPAAQPJDD",
        ],
        FreeStrips =
        [
            "KKLQQDLSPAJDKJPJHPJAAQHQLKPPJQAJDSKDAQH",
            "SAWPQJQKQPQDHLPKHADPPJALKLJWJJHJLDAQKWKAH",
            "SLWJJQDQWKKPAPLAJQKJAQDDPLHPHALHWJKJSKQD",
            "AQPHDSDAAWLKQJHJKHAKQQJAJDPWKJLJLKPQLPKHPWQ",
            "KPJJKSLHHPDJPLALPQQKJDADHSJAQQKJKAQ",
        ],
        FreeMultiplier = 1,
        WholeWindowPrizes = [180, 110, 75, 55, 35, 25, 18, 12],
        Return = 0.95,
    };
}
