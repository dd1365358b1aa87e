/*
 * Gives one machine's reels and pays, together with the numbers for its three picking games. The
 * choice among the three runs through one shared numbering: it names the game, and the same number
 * finds its count in Items. BonusScenes has to agree with how many there are.
 */
namespace Zelk.Sheets;

/// <summary>The sleeping giant's pantry: one jumping bean opens a way to boxes, doors or napkins.</summary>
public static class VorRishPantrySheet
{
    /// <summary>
    /// These are places in Items counted from zero: Items[Boxes] is 3, Items[Doors] is 5 and
    /// Items[Cloths] is 7. Reordering one without the other gives a game the wrong number of things
    /// to pick.
    /// </summary>
    public const int Boxes = 0,
        Doors = 1,
        Cloths = 2;

    /// <summary>What there is to pick in each of the three.</summary>
    public static readonly int[] Items = [3, 5, 7];

    /// <summary>
    /// B has neither pays nor Games, and no strip of either set holds it, so it cannot come up from
    /// the strips. X, C, N and T are plain symbols here, though X means the exit in some other
    /// sheets. The first strip has no W in either set; the other four do.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1019", "VorRishPantry")
    {
        Face = new("🧀", 0x8C9CC8, 0x3A3048),
        BonusScenes = 3,
        HasBonusChoice = true,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "vorRish.spoon" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 7, 9, 12], Words = "vorRish.candle" },
            new('B', SymbolKind.Scatter) { Words = "vorRish.bean" },
            new('T', SymbolKind.Plain, 61, 245, 1100),
            new('X', SymbolKind.Plain, 39, 141, 527),
            new('C', SymbolKind.Plain, 29, 100, 368),
            new('N', SymbolKind.Plain, 22, 74, 288),
            new('A', SymbolKind.Plain, 13, 47, 153),
            new('K', SymbolKind.Plain, 12, 37, 129),
            new('Q', SymbolKind.Plain, 9, 27, 98),
            new('J', SymbolKind.Plain, 7, 22, 81),
        ],
        Strips =
        [
            "JTNJANANTSJXJKQKAJKACJCQQAJCQKACXTNASNQXKXQNKNC",
            "NWCACQJKAKWAXQKACJQNKNSKCCXTNNTXAQAJTAJXQKTQK",
            "AXQTJAXASKCNWNXQKACNAJASCJJQQTKWNCNJKCJQKXKTJQ",
            "CCQJQJQAJNXAJCKJCNANKTWCQKTQTJNKJAAKXNQANAXKXKS",
            "CJQAKJTXTNQKACQKNKKSXCACASAJTJNJQWXNJCKQAQAXJNAQ",
        ],
        FreeStrips =
        [
            "QKQKJCAXNCQXJATNACJSTANJQTQNNKQKCKAKAJXXCJ",
            "JXTWAQKCQCJQXKNJQXJACCNWNKNXKJKTACAQJNSQKATA",
            "NCTCCJQAKJNTWXQJNQSJKJQCTKAXQKQXAKACNKWJNAXA",
            "NKNQCKTQAJSKJKWXAKAJQTWQNCNKTAJXQXXQCCJACANJ",
            "QNCNCSQJKAQXKNQAJJCQWQAKAKAKJCTXAXWJNTXCJKNT",
        ],
        FreeMultiplier = 3,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
