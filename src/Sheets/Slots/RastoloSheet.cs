namespace Zelk.Sheets;

/// <summary>The travel bureau: before the free games the player says how far he wants to go.</summary>
public static class RastoloSheet
{
    /// <summary>By what each of the trips multiplies its games' wins, the shortest trip first.</summary>
    public static readonly int[] Times = [5, 3, 2];

    /// <summary>How many games so many boarding tickets offer, one number for each trip.</summary>
    public static readonly Dictionary<int, int[]> Games = new()
    {
        [3] = [6, 10, 15],
        [4] = [8, 14, 20],
        [5] = [12, 20, 30],
    };

    public static readonly SlotSheet Sheet = new("1027", "Rastolo")
    {
        Face = new("🧳", 0x4C88B0, 0x7A2424),
        HasFreeGameChoice = true,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 6, 8, 12], Words = "rastolo.ticket" },
            new('C', SymbolKind.Plain, 60, 241, 1002),
            new('P', SymbolKind.Plain, 49, 180, 702),
            new('F', SymbolKind.Plain, 36, 131, 481),
            new('M', SymbolKind.Plain, 28, 100, 361),
            new('A', SymbolKind.Plain, 18, 60, 220),
            new('K', SymbolKind.Plain, 16, 52, 180),
            new('Q', SymbolKind.Plain, 12, 40, 140),
            new('J', SymbolKind.Plain, 12, 36, 120),
        ],
        Strips =
        [
            "JFPAFPPKAQKJMKCACKQPQMJAKKJSFJAPMCSMMFQAQJMAFQKCQJ",
            "MJFPPKAKQMKPFFAJJCQMWKKMKCAJPCQCJQFPMCAMQASQJFAKJQ",
            "CFKKFAAJPAQPMPMQFMPAQACKKMFQCKJQKSFCJCWJJAMJFPJQSK",
            "JAKQKKACJAFMKJQFQPJMFAPCPKJPCMCKMKFFPAQQCQJAAMQJMWS",
            "MMAAQFPKKJCQFJMFAKMAMKCQQFSJCQFAPPQJCKPSQMAPJJCKJKA",
        ],
        FreeStrips =
        [
            "APMAKPJQAQCQAMMKFJKCQPFMSMCQFPKJAFCFSKPQJKAMJCJ",
            "CMJAACWPAKQAPJMPSQKPMAFMJMWCKQFQFQQFMCKWFCAKKJJJP",
            "QWAMKMKPKMFAPQCAASFWPAAWJQPFJMCQJKCKQJMQFKPJCFSJCF",
            "JAPKCAMJPMPFFFKFSMCAMKAJQWAQJAJCJQQQWKMMPKCWKCQPF",
            "PKAFJQQQFCMSAQKCSKAPACAJKJCFFPJCMQMKJMAAQKMFJPMP",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.965,
    };
}
