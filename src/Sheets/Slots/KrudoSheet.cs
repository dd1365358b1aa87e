/*
 * Gives the robot machine its figures, together with the numbers by which other code can tell what
 * stage it is at. The stage itself is not kept here, since the class has only constants and fields
 * set once. An attack takes the range from Attack to LastAttack, so its three strengths are 7, 8
 * and 9, and a new stage must stay out of that range.
 */
namespace Zelk.Sheets;

/// <summary>The robot works: what the shift is at lasts from spin to spin.</summary>
public static class KrudoSheet
{
    /// <summary>What the works are at. An attack comes in three strengths.</summary>
    public const int Idle = 0,
        Belt = 2,
        Laser = 3,
        Robot = 6,
        Attack = 7,
        LastAttack = 9;

    /// <summary>What the belt brings past.</summary>
    public static readonly int[] Multipliers = [1, 2, 2, 3, 3, 5];

    /// <summary>
    /// The one set in Modes repeats FreeStrips letter for letter, except that the S on each reel is
    /// an A. Reels turning through it can therefore show no scatter and bring no further free
    /// games, while the wilds stay on the three middle reels. A change to a free strip has to be
    /// made in both places to keep them alike.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1059", "Krudo")
    {
        Face = new("🤖", 0x7E8638, 0x2A2E12),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "krudo.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 15, 30] },
            new('G', SymbolKind.Plain, 55, 218, 1088),
            new('O', SymbolKind.Plain, 32, 131, 544),
            new('C', SymbolKind.Plain, 24, 92, 349),
            new('B', SymbolKind.Plain, 19, 71, 272),
            new('A', SymbolKind.Plain, 12, 44, 142),
            new('K', SymbolKind.Plain, 11, 34, 115),
            new('Q', SymbolKind.Plain, 8, 24, 87),
            new('J', SymbolKind.Plain, 6, 19, 76),
        ],
        Strips =
        [
            "QJABGSQCBJKGCSKAKBCCAAJBOJKOAQBCQQGAJQOJJQKAKO",
            "KBJSQKGQOKJBKQJOJCKCOQCKQCCBOGJWJQABAQABAJAGA",
            "CJOBJAKKCJOAKGCQCQBJGAKAAGBKQQSWOAJCJBKJQQOBSQ",
            "OJBBAAQQCCKAKBKKOCGBQWCOJOJKSAJQJQAJGCKBQQGJA",
            "JBKQQKSKGCKQCOJJQCJCAOBGAJAJQBKSAQAABGAOJQCKOB",
        ],
        FreeStrips =
        [
            "GJBCBQKJKABSQCAAOBCAQQGAJAOJQCBKKAQGJQOKKJCOJ",
            "CCKBQKBJKJQJAQQOAQKOJAKGQKGAJJOBCCWAAJSGCBQBO",
            "AJKAGCOSJJCBQJGCCAKQBJQKBGOOCJAKQWKJQKQAOABQB",
            "BQAKAAQAGOOJCBQGAJQKJKBCBQCAWKGJCKCSOBQQJOKJJ",
            "QJJBBAKAJJQBAOJAAQCAGCOOGGKBBKQCKQCKJCAKSJQOQ",
        ],
        Modes =
        [
            [
                "GJBCBQKJKABAQCAAOBCAQQGAJAOJQCBKKAQGJQOKKJCOJ",
                "CCKBQKBJKJQJAQQOAQKOJAKGQKGAJJOBCCWAAJAGCBQBO",
                "AJKAGCOAJJCBQJGCCAKQBJQKBGOOCJAKQWKJQKQAOABQB",
                "BQAKAAQAGOOJCBQGAJQKJKBCBQCAWKGJCKCAOBQQJOKJJ",
                "QJJBBAKAJJQBAOJAAQCAGCOOGGKBBKQCKQCKJCAKAJQOQ",
            ],
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
