namespace Zelk.Sheets;

/// <summary>The desert by starlight: three shells lead to the board on which colours are collected.</summary>
public static class ScarabSheet
{
    /// <summary>So many equal shells complete a colour, and end the game.</summary>
    public const int Equal = 3;

    /// <summary>How many shells of each colour lie in the sand: amber, ruby, sapphire.</summary>
    public static readonly int[] Shells = [6, 5, 4];

    /// <summary>What a shell of each colour brings, and the whole colour, in bets.</summary>
    public static readonly int[] ShellPays = [1, 2, 3],
        ColourPays = [5, 10, 25];

    /// <summary>Fallen stars: one of them says how many times the wins of all free games count.</summary>
    public static readonly int[] StarTimes = [2, 3, 5];

    public static readonly SlotSheet Sheet = new("1032", "Scarab")
    {
        Face = new("🪲", 0x5A4470, 0x1E1430),
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 9, 45) { Games = [0, 0, 0, 9, 14, 21], Words = "scarab.star" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "scarab.shell",
            },
            new('D', SymbolKind.Plain, 46, 190, 880),
            new('H', SymbolKind.Plain, 32, 120, 480),
            new('L', SymbolKind.Plain, 22, 84, 320),
            new('P', SymbolKind.Plain, 18, 66, 260),
            new('A', SymbolKind.Plain, 9, 34, 115),
            new('K', SymbolKind.Plain, 9, 30, 100),
            new('Q', SymbolKind.Plain, 6, 22, 74),
            new('J', SymbolKind.Plain, 5, 18, 62),
        ],
        Strips =
        [
            "KJKQKPAPHADKAJQAPALJQALQJSKLPJAQKHQBKPKLQJDSQ",
            "QHKBKLAJKJAJAPKQPAJWQLKSQAWKDQJPBHDLAPQAJADHPKQW",
            "PHJQPAKHJAWAQKWJAJQKBKQWSKHJLJHLDAHKQPWDLALSAJKJ",
            "AHPJKAWADJPAHQJQDLQWKQKQBJKQLPLAWKABHPJPSQJLAQH",
            "AQJAQJKJPKLJQJKAQPKLKBAKQKSQDJLAHLSPJLDPAJPLQH",
        ],
        FreeStrips =
        [
            "JLPPQKKAJPLQLQQPADJKASAJQJHKHHPJQQDHADKLLJAK",
            "HDQDKJPPHALWLJKLWLJQHAQKJDQQAQQSJAKPKHLJAPKPAWJ",
            "LLHDKQQPPLDQWAKJJPHWJJQPHSLKKLQDHJWAPAKAAKQJJA",
            "WAJLKSQHHKAQHJPLQPJJAPDDKQAQWHKAJAKDJJLWKKPLQP",
            "KJAKDPQJHLPDAJLQKQPKLAQHPLJLSKJQQDPQJJHAAKAH",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 8200,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.96,
    };
}
