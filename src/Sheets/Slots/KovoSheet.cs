/*
 * Describes a four-row machine as data in one static field, built once; nothing here runs a spin.
 * Code that reckons wins, such as LinePays.Of, is handed the sheet and looks up its symbols and
 * lines there.
 */
namespace Zelk.Sheets;

/// <summary>The monsoon forest: bamboo that stands three symbols tall, and takes root in the free games.</summary>
public static class KovoSheet
{
    /// <summary>
    /// The ordinary strips have wilds in runs of three on all reels but the first; the free strips
    /// have two such runs on each of the last three reels only. No first strip has a W, so the
    /// symbol there settles what a line can pay: with Fewest at 3, F W W J pays F's first figure,
    /// 38.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1044", "Kovo")
    {
        Face = new("🐸", 0x3E9438, 0x12381C),
        Rows = 4,
        Lines = SlotSheet.TwentyFiveLines,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "kovo.bamboo" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('F', SymbolKind.Plain, 38, 140, 660),
            new('H', SymbolKind.Plain, 24, 84, 330),
            new('G', SymbolKind.Plain, 19, 64, 235),
            new('U', SymbolKind.Plain, 14, 47, 185),
            new('A', SymbolKind.Plain, 9, 28, 100),
            new('K', SymbolKind.Plain, 8, 23, 82),
            new('Q', SymbolKind.Plain, 6, 18, 64),
            new('J', SymbolKind.Plain, 4, 14, 52),
        ],
        Strips =
        [
            "KAQJUHFKUAUQFAGSKGQHKUAQJAGJQJKKJKFQUAJQAHGHGJ",
            "KQUHQFSJUJFGKAGUAAJFQAGKGUQAGKUWWWKKQJHAJQKJAJHQH",
            "QKJGSKHKAQJAFUQGQAKJAQGUFKHUQAUFJKJUKGQSHJJGAWWWHA",
            "WWWKJKHJKJQQKFQSAJUAUJKFHGAUGAFAUAJGAQGJGHKQKHQQU",
            "AHAKJUJKAFSFHKGQJSUJGQGJUQJKAAKQGUHJQFUHAKAGKQQWWW",
        ],
        FreeStrips =
        [
            "AGJSJGUAQGHQUJJKJQKAKHAKAUQHKUGFAKQGFFUQHJ",
            "GKQJUJKAJAUHQKQGHKGFSJQAGUAHUAFKQGFAQUKHJJ",
            "UJQHUAQUSUQAFWWWGQJGAQAKJGFUKJKHKKAAKGHFHQJWWWJG",
            "KAQKKHUAQFUFJAQJHUJJQUGUGAQFKQGJKGKWWWAWWWGJHASH",
            "AWWWHAGJHQFGJJWWWUJKJKGAKSAHUFUKGQKQGAFUQJHAKQQU",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
