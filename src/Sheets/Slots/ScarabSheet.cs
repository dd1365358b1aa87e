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
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20], Words = "scarab.star" },
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 1],
                Feature = SlotSheet.BonusGameFeature,
                Words = "scarab.shell",
            },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 26, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75),
            new('J', SymbolKind.Plain, 6, 20, 60),
        ],
        Strips =
        [
            "AJKHAQHJSLKJKPJKLPPDQQSQDLJPQJAQAAKKHABAPKLQK",
            "KJQWQHLJQJKQQPDAQPHALAJKAPQBAWPBPKKAKALDSJJWKDHL",
            "AHHQHJSAHAKWKSLQLDKQLAAKJPQWDLJADJPPJPKKWKWBAJQQ",
            "QWAAJQAPLBLLAQJKWLQSKKAPDJQJJPHJPHDHBAAKQKPKWKQ",
            "PKQLHKLKAQJKDAHKPHPDAKSKAPSKQPQQJLBQLAJJAJQJAJ",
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
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.96,
    };
}
