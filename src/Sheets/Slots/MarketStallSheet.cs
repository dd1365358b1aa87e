namespace Zelk.Sheets;

/// <summary>The fruit stall before the town is awake: many small wins.</summary>
public static class MarketStallSheet
{
    public static readonly SlotSheet Sheet = new("8001", "MarketStall")
    {
        Face = new("🍍", 0xFFB85A, 0x2E6A4A),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20] },
            new('P', SymbolKind.Plain, 72, 263, 1077), new('G', SymbolKind.Plain, 41, 156, 622),
            new('N', SymbolKind.Plain, 29, 108, 407), new('T', SymbolKind.Plain, 22, 84, 299),
            new('A', SymbolKind.Plain, 13, 50, 168), new('K', SymbolKind.Plain, 12, 41, 132),
            new('Q', SymbolKind.Plain, 8, 29, 102), new('J', SymbolKind.Plain, 7, 24, 84),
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
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
