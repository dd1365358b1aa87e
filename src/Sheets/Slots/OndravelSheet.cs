namespace Zelk.Sheets;

/// <summary>The hot spring: a pig bank that swells with every coin, and a table of coins with four jackpots.</summary>
public static class OndravelSheet
{
    /// <summary>Once in so many spins a coin for the bank lies on a reel.</summary>
    public const int CoinOnceIn = 8;

    /// <summary>So many coins bring the bank to each of its sizes. In the last one every further coin may break it, one in so many.</summary>
    public static readonly int[] BankSizes = [0, 9, 20, 32];

    public const int BreaksOnceIn = 5;

    /// <summary>What lies in the six banks, in bets. One of them is the player's.</summary>
    public static readonly int[] BankPrizes = [2, 3, 4, 6, 10, 18];

    /// <summary>The jackpots from the largest on: bets, or nothing where they have a pool; and how often each is drawn.</summary>
    public static readonly CoinWorth[] Prizes = [new(0, 2), new(0, 8), new(22, 26), new(8, 64)];

    /// <summary>Each spin lets a jackpot without a pool grow by this part of its bet, until the player wins it.</summary>
    const int GrowsBy = 100;

    /// <summary>Once in so many spins the pig spills his coins; and that many times as often for each size of his pile.</summary>
    public const int SpillsOnceIn = 560;

    /// <summary>Wild ones that make his pile a size larger.</summary>
    public const int WildsForSize = 7;

    public const int Largest = 3;

    public static readonly SlotSheet Sheet = new("1045", "Ondravel")
    {
        Face = new("🐷", 0xF49A90, 0x8A3C4A),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "ondravel.pig" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 9, 13, 20] },
            new('D', SymbolKind.Plain, 50, 180, 750),
            new('H', SymbolKind.Plain, 30, 110, 400),
            new('L', SymbolKind.Plain, 22, 85, 320),
            new('P', SymbolKind.Plain, 18, 65, 240),
            new('A', SymbolKind.Plain, 11, 40, 130),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 80),
            new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "LHJDKQAPQSKQJHQPAJQPAKAJKQLPADJJHQKJHKJPQ",
            "SWHJKPAQJPAPKAQJPJQWQDKHLAQJKDJQLJLHLAADK",
            "DPKDWQQJSJAJALPQJSKHKJAQALQWKAKQLJLKJPHQHP",
            "AHPSQLKAKDLWQAKPQHJDJDQKJAPAPAQKWHQKHQLAP",
            "AJPKHPAJQKQAKJSDQJDLAKSQHLJLJPQKJKLQPLAQ",
        ],
        FreeStrips =
        [
            "DHPHQJKKAQJAJLKPQAPSKLHDQKJQJJPQAAHLDJQ",
            "JLKPDHQDQHADPHDQQPWQJJAQLKWSJJLHKWKPLAKJA",
            "JAQKHWDQJLDJPAQHLAWHAJKQWLPDHQKSAJJKLPHKPQ",
            "JDJPDJJLDPWKQAQHAWLHQQALHKJDQLKSJPKHQAWPKA",
            "PKKKQQPDHJADPJAAQKJPLDHQALJJQJJHPLQLQAKHSK",
        ],
        Attachments = [new('B', 1)],
        AttachmentStrip = "......B...........B..........B.....",
        Pools = [new(4_000_000, 0.0015), new(300_000, 0.0015)],
        WholeWindowOnceIn = 8600,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };

    /// <summary>What a jackpot without a pool pays after so many spins.</summary>
    public static long WorthOf(int place, long bet, int spins) => Prizes[place].Bets * bet + spins * bet / GrowsBy;

    /// <summary>How far so many coins have filled the bank.</summary>
    public static int SizeOf(int coins) => Array.FindLastIndex(BankSizes, size => size <= coins);

    /// <summary>How large the pig's pile is after so many wild ones.</summary>
    public static int PileOf(int wilds) => Math.Min(Largest, wilds / WildsForSize);

    /// <summary>In these rooms all jackpots belong to every bet.</summary>
    public static readonly int[] AllGoldRooms = [3];

    /// <summary>How many jackpots belong to a bet, from the smallest on.</summary>
    public static int JackpotsOf(int betPlace) => Math.Min(Prizes.Length, 2 + betPlace / 2);
}
