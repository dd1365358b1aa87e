/*
 * Joins a machine's fixed data with the two numbers that pace its bonfire. Three levels of three
 * torches make nine torches for a full fire. The sheet does not read these constants, so changing
 * them alters the pace but neither the strips nor the pays.
 */
namespace Zelk.Sheets;

/// <summary>The spring bonfire: torches feed it until embers fly, and cloth carps become dragons.</summary>
public static class SelquinSheet
{
    /// <summary>So many torches raise the fire by a level; when all levels burn, the next spin brings embers.</summary>
    public const int TorchesPerLevel = 3,
        Levels = 3;

    /// <summary>
    /// WholeWindowPrizes goes by the order of the ten plain symbols, not by size: P comes seventh
    /// and has 50, above the 25 of F in fourth place, just as its own pays of 13, 42 and 160 exceed
    /// 9, 30 and 100. Whoever reorders Symbols must move the prizes along. WholeWindowOnceIn and
    /// FreeMultiplier are not set, so the defaults of SlotSheet hold. W is only on the middle three
    /// strips of both sets.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1034", "Selquin")
    {
        Face = new("🎏", 0xEA5A34, 0x4C1220),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "selquin.ember" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20], Words = "selquin.torch" },
            new('D', SymbolKind.Plain, 32, 110, 450),
            new('H', SymbolKind.Plain, 24, 82, 320),
            new('L', SymbolKind.Plain, 18, 64, 240),
            new('F', SymbolKind.Plain, 9, 30, 100),
            new('G', SymbolKind.Plain, 8, 27, 88),
            new('I', SymbolKind.Plain, 8, 24, 76),
            new('P', SymbolKind.Plain, 13, 42, 160),
            new('A', SymbolKind.Plain, 6, 18, 54),
            new('K', SymbolKind.Plain, 5, 16, 48),
            new('Q', SymbolKind.Plain, 5, 15, 42),
        ],
        Strips =
        [
            "DQGHPAQFQAKLFQDFKPSGKAKIQALKQKAIAHKQIPQIAGQKSA",
            "KHQFGFASDWQLKPKDIGFGAKAKIPALAQHKAQGAQIKHQKAQPQL",
            "LHSPQAQFIQPKSDKFWAPQWQAHKFIKALQFHAKGAGLKIKADQGKQ",
            "GKHKDPGQAIQAKPAKLAKIHQIQGFAFLIPQKQKQSFWDQALAPA",
            "SAKGDQAKAQLPKHGFQLKQKGQDHKGAPFAIQSAIKPAQFIPQKA",
        ],
        FreeStrips =
        [
            "SKIPKLGQIHFGFQDAIKQLQHPKALKQPGAQKAKQPHADFAFIG",
            "WQIKAKLQPFGKSKHFGAQKAKPGLHAPQAIPILHDGFQFQDIAQ",
            "FQFPHQKWQKAKPSQAKGSDQHIAILAFDQPKLIAWAGPGKFLGIH",
            "ADPAIAFSWLIFQIHDGKQFGKLHQKPKQKQGALAIQPKFGAPAH",
            "HDGKPSIGFQIHKPGQLAPGLQKQAQFIAFKIFAQKADKLHAQPAK",
        ],
        WholeWindowPrizes = [150, 110, 80, 25, 22, 20, 50, 15, 12, 10],
        Return = 0.95,
    };
}
