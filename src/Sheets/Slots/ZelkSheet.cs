/*
 * Pairs a five-reel machine with the lamp ring of its bonus game. B on the paid strips leads to
 * the game, and Ring then supplies the lamps and the three small reels. Ring is made from a copy
 * of Sheet, so Sheet must stay above it: static fields are filled in the order they are written,
 * and Sheet would otherwise still be null.
 */
namespace Zelk.Sheets;

/// <summary>The harbour: each lamp round the bay lets three small reels turn.</summary>
public static class ZelkSheet
{
    /// <summary>
    /// Three, four or five B give 4, 6 or 8 in the bonus game; the free strips hold no B.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1001", "Zelk")
    {
        Face = new("⚓", 0x123A5C, 0x0A1C30),
        IsClassic = true,
        BonusScenes = 1,
        PayBy = PayBy.Ways,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "zelk.lighthouse" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 4, 6, 8],
                Feature = SlotSheet.BonusGameFeature,
                Words = "zelk.bell",
            },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 20] },
            new('D', SymbolKind.Plain, 7, 22, 90),
            new('H', SymbolKind.Plain, 5, 14, 60),
            new('L', SymbolKind.Plain, 4, 11, 45),
            new('P', SymbolKind.Plain, 3, 8, 30),
            new('A', SymbolKind.Plain, 2, 5, 22),
            new('K', SymbolKind.Plain, 2, 5, 20),
            new('Q', SymbolKind.Plain, 1, 4, 14),
            new('J', SymbolKind.Plain, 1, 3, 12),
        ],
        Strips =
        [
            "ALJPJSADAKQQKKHDQKLBAJKJQASQPHKJJHQBDDPPLQL",
            "JKJPQHQPJQKAJLJWKDQHJSQWKAJLDPHPAKDALBQHLPLA",
            "BJPKJLAAKHWQPQJJWHAJKKDPJQQDJSQLKBDQAHPASLLK",
            "HJQLKPJASDPLWKADAQJDAPHHWJAKBPQKJKQJJKQLPQL",
            "QQJDPLJAJPQPHPHKSPQHALDBKQKKJQAKJSLAJBDHKAJL",
        ],
        FreeStrips =
        [
            "DQJJQHHPAJHLKKSJDJPAKLAASAJQKPQPLQLQKJPDH",
            "HJQAAPDKQQJKJLQWKPALJHKAAPJLLDKQQPSJHDPWJW",
            "AASKAKJHAQKKHHWLLJQJWKHDQAJPLDDJPLPSQPQKQWJP",
            "ADALQJLHPWJPJQQJKAJLKAHSKKQHDPWPLQWAJQDKJ",
            "JKDSJQKAHAAPQPKLKKDDLQHPJJSLAPHJLJQHQQA",
        ],
        WholeWindowOnceIn = 33000,
        WholeWindowPrizes = [200, 120, 80, 60, 35, 25, 18, 12],
        Return = 0.94,
    };

    /// <summary>
    /// The ring has 24 places, D on just one of them and P on six. The copy keeps whatever is not
    /// named here, so PayBy goes back from ways to lines and the window prizes are emptied. One row
    /// and the single line "000" leave one result for each spin of the three reels. Fewest is 2, so
    /// the first pay is for two equal ones and the second for three: D brings 4 or 50. Each strip
    /// has eight places with one D, so three D come once in 8 × 8 × 8 = 512 if all stops are
    /// equally likely.
    /// </summary>
    public static readonly LampRing Ring = new(
        "HP1L2PH1PL21DP1LH2P1LP2H",
        [
            new('1', SymbolKind.Plain, 1),
            new('2', SymbolKind.Plain, 2),
            new('P', SymbolKind.Plain, 1),
            new('L', SymbolKind.Plain, 2),
            new('H', SymbolKind.Plain, 3),
            new('D', SymbolKind.Plain, 10),
        ],
        Sheet with
        {
            Rows = 1,
            PayBy = PayBy.Lines,
            Strips = ["DPHLPLHP", "PLHDPHLP", "HPDLPPHL"],
            FreeStrips = ["DPHLPLHP", "PLHDPHLP", "HPDLPPHL"],
            Lines = ["000"],
            Fewest = 2,
            WholeWindowPrizes = [],
            Symbols =
            [
                new('D', SymbolKind.Plain, 4, 50),
                new('H', SymbolKind.Plain, 2, 15),
                new('L', SymbolKind.Plain, 1, 8),
                new('P', SymbolKind.Plain, 1, 4),
            ],
        }
    );
}
