/*
 * Describes the fruit stall, a machine of the islands, as data that is read and never played here.
 * The number of machines is taken from Islands when the sheet is built, so it is not written a
 * second time.
 */
namespace Zelk.Sheets;

/// <summary>The fruit stall before the town is awake: many small wins.</summary>
public static class MarketStallSheet
{
    /// <summary>
    /// The family's letters P, G, N and T are the four best-paid plain symbols, and must be changed
    /// along with Symbols if one gets another letter. The order of Symbols counts too: results name
    /// a symbol by its place from 1, with 0 for none, so W is 1, S is 2 and P is 3. There are eight
    /// whole-window prizes, as many as plain symbols.
    /// </summary>
    public static readonly SlotSheet Sheet = new("8001", "MarketStall")
    {
        Face = new("🍍", 0xFFB85A, 0x2E6A4A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "marketStall.scales" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20] },
            new('P', SymbolKind.Plain, 62, 226, 926),
            new('G', SymbolKind.Plain, 35, 134, 535),
            new('N', SymbolKind.Plain, 25, 93, 350),
            new('T', SymbolKind.Plain, 19, 72, 257),
            new('A', SymbolKind.Plain, 11, 43, 144),
            new('K', SymbolKind.Plain, 10, 35, 114),
            new('Q', SymbolKind.Plain, 7, 25, 88),
            new('J', SymbolKind.Plain, 6, 21, 72),
        ],
        Strips =
        [
            "JKPAKQAJJAAQTGNJGQSKKGTQANASPQGPTQKJAJJNNJPKKTNAQT",
            "ASAJNQNWJNNKAAQGQQPKJGJQNAKTPTGJQKQJTJWJTQAKAKGSTNP",
            "JTATATNTJPKGKJAQJQANQQSGKJGKNQPGQKKAPQAQAWGAJWNKTJNPS",
            "SJNQJTJANANSJPGKQWAGNGTJKTJAQQKAQAQGWANPTKAPKTKP",
            "GGTGKQNAJJJTNJJTQTQPJNAPKQKAJNKKAKQSQAPNAANTGKSQG",
        ],
        FreeStrips =
        [
            "PKJJNKGNNKAGQJTPAGKQNTATNKQAGQAQPNAJNTTJJSKGPT",
            "PJKGKTQTNAJWAJGKQAAJNTGWNJTQNGTGPANTKTPQAJQKSGQPN",
            "NQSJNPQAQJKAPJKGAPNNGNKTPTNWATPTJQJTGKGWQKTJANQGTAA",
            "ATNTGWAQNNTNPJAQJKPNQKTPAKQJQGPATAJKQANJKSTKNPWGJGQG",
            "QTKTPTGAKKNJQJQNPAQJTJAGNGATJQNTGJKPJNKANPGQSAK",
        ],
        WholeWindowOnceIn = 13000,
        WholeWindowPrizes = [60, 50, 40, 35, 20, 18, 16, 14],
        Families = [new("PGNT", "marketStall.fruit", 30)],
        Return = 0.95,
    };
}
