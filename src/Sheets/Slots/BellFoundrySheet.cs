namespace Zelk.Sheets;

/// <summary>The bell foundry at night: rare pours, and three times as much in free games.</summary>
public static class BellFoundrySheet
{
    public static readonly SlotSheet Sheet = new("8002", "BellFoundry")
    {
        Face = new("🔔", 0xD8621E, 0x1C1420),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 10, 15] },
            new('G', SymbolKind.Plain, 98, 432, 2373), new('H', SymbolKind.Plain, 43, 184, 863),
            new('F', SymbolKind.Plain, 28, 119, 453), new('B', SymbolKind.Plain, 20, 81, 280),
            new('A', SymbolKind.Plain, 12, 43, 152), new('K', SymbolKind.Plain, 11, 37, 125),
            new('Q', SymbolKind.Plain, 7, 24, 87), new('J', SymbolKind.Plain, 5, 20, 70),
        ],
        Strips =
        [
            "KGHHJABFQFBKBFJAJHAFKFQJQAQKKBFAAAJQBSBQQGJKSKHHG",
            "SGJKQAKKWFQJHAQHQHAKAFGBJQQKQKBKABBFFBAJGHJJSAAF",
            "QAJBAGFQJBJHQHAFKJGKKBJGBFQFQWQKJAFABSHQAQFAKWAHJKS",
            "KHWHFFAKHHGAJQGASQAFJBBGQJKKWAJGJAFJFKJQSQQAQFBBKBA",
            "SABJQBBKBHKJGAQBFKQQAKHFFGJBGSFQQHFHAAJJKAJGAKAKF",
        ],
        FreeStrips =
        [
            "HBFHBBGQQFAAKJGFHAGJQQBQBJABAQJGFFHAAQJKGJHKFSKHK",
            "BQBFWJQQJHAKAGKQFJAAFBJHJJHBWFQAFHAKHFGHGKSGFBKBG",
            "FKBJAQBFHJBHAJQJAKBBGWHKAJWHBAKFKFFGFAQFSQGAHGQJJ",
            "GBJJJAAWHGABJGQGHJKGKKHKJAHFHSFFAABFBQKFFHQAQKBQJBFWQ",
            "FGKBHAFSBQHFQAKKFAABBFHJGHKFQKBJKBJGJHQJAQFQAG",
        ],
        FreeMultiplier = 3,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
