/*
 * Describes one slot machine purely as data: the initializer builds a single SlotSheet, and no
 * method here plays a round. The symbol list and the strips are tied by letters alone, so a letter
 * on a strip needs its symbol in the list.
 */
namespace Zelk.Sheets;

/// <summary>The bell foundry at night: rare pours, and three times as much in free games.</summary>
public static class BellFoundrySheet
{
    /// <summary>
    /// Games is read by the number of scatters: three bring 7 free games, four 10, five 15. Each
    /// main strip has two S and each free strip one, so free games are harder to win again while
    /// they pay threefold. Return is written down, not worked out, so it stays as it is when strips
    /// or pays change.
    /// </summary>
    public static readonly SlotSheet Sheet = new("8002", "BellFoundry")
    {
        Face = new("🔔", 0xD8621E, 0x1C1420),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "bellFoundry.bell" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 10, 15] },
            new('G', SymbolKind.Plain, 78, 345, 1893),
            new('H', SymbolKind.Plain, 34, 147, 689),
            new('F', SymbolKind.Plain, 23, 95, 362),
            new('B', SymbolKind.Plain, 16, 65, 223),
            new('A', SymbolKind.Plain, 10, 34, 122),
            new('K', SymbolKind.Plain, 9, 29, 100),
            new('Q', SymbolKind.Plain, 6, 19, 69),
            new('J', SymbolKind.Plain, 4, 16, 56),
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
