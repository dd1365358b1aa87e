namespace Zelk.Sheets;

/// <summary>A worth in whole bets, and how often it is drawn among the others.</summary>
public readonly record struct CoinWorth(int Bets, int Share);

/// <summary>
/// What a title's coins are worth, and how the respins go that enough of them bring: the coins stay where they lie, and the
/// other cells turn again. How many it takes, and how many respins they bring, the symbol itself says.
/// </summary>
public sealed record CoinSheet
{
    /// <summary>The coin's, on the strips.</summary>
    public const char Letter = 'C';

    /// <summary>Kinds of coins: one that pays chips, and the largest jackpot's; the smaller ones follow it.</summary>
    public const int Chips = 1,
        Grand = 2;

    /// <summary>A place of <see cref="Strip"/> on which nothing lies.</summary>
    public const char Open = '.';

    /// <summary>What a coin brings by its number: three respins for six or more.</summary>
    public static readonly int[] Games = [0, 0, 0, 0, 0, 0, 3];

    /// <summary>The two largest jackpots grow with all bets on the title. The third is never larger, whatever the bet.</summary>
    public static readonly JackpotPool[] Pools = [new(5_000_000, 0.0015), new(1_000_000, 0.0015)];

    /// <summary>The count goes down whatever lands. Otherwise each new coin starts it again.</summary>
    public bool CountsDown { get; init; }

    /// <summary>Once in so many respins, on average, an open cell stops on a coin.</summary>
    public int OnceIn { get; init; } = 20;

    /// <summary>What the open cells turn through in respins. Chance decides what they stop on.</summary>
    public string Strip { get; init; } = "C..C.C..C.C..C.C..C.C..C.C..C.C..C.C..C.";

    public required CoinWorth[] ScoreList { get; init; }

    /// <summary>From the largest to the smallest. Those with a pool pay what lies in it.</summary>
    public required CoinWorth[] Jackpots { get; init; }

    /// <summary>The machine that all titles with such coins have.</summary>
    /// <param name="coin">The key of the coin's name.</param>
    /// <param name="own">Symbols that only this title has.</param>
    public static SlotSheet Machine(
        string id,
        string name,
        Face face,
        string coin,
        string[] strips,
        string[] freeStrips,
        params SlotSymbol[] own
    ) =>
        new(id, name)
        {
            Face = face,
            Symbols =
            [
                new('W', SymbolKind.Wild),
                new(Letter, SymbolKind.Scatter)
                {
                    Games = Games,
                    Feature = SlotSheet.BonusGameFeature,
                    Rank = "Jackpot",
                    Words = coin,
                },
                new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
                .. own,
                new('D', SymbolKind.Plain, 50, 180, 750),
                new('H', SymbolKind.Plain, 30, 110, 400),
                new('L', SymbolKind.Plain, 22, 85, 320),
                new('P', SymbolKind.Plain, 18, 65, 240),
                new('A', SymbolKind.Plain, 11, 40, 130),
                new('K', SymbolKind.Plain, 10, 30, 100),
                new('Q', SymbolKind.Plain, 7, 25, 80),
                new('J', SymbolKind.Plain, 6, 20, 65),
            ],
            Strips = strips,
            FreeStrips = freeStrips,
            Attachments = [],
            Pools = Pools,
            WholeWindowOnceIn = 8600,
            WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
            Return = 0.95,
        };
}
