namespace Zelk.Sheets;

/// <summary>The mill brook: what has won is washed away, and each fall raises the multiplier.</summary>
public static class AzulbeckSheet
{
    /// <summary>The gauge at the mill: so many falls fill it, and sweep the bed of the brook clean.</summary>
    public const int Gauge = 5;

    /// <summary>By this number the game knows that win; it pays so many bets for each step of the multiplier.</summary>
    public const int Clear = 13,
        ClearBets = 4;

    public static readonly SlotSheet Sheet = new("1050", "Azulbeck")
    {
        Face = new("🦦", 0x4C9CF0, 0x1C3E72),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "azulbeck.wild" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('T', SymbolKind.Plain, 16, 62, 249),
            new('M', SymbolKind.Plain, 12, 41, 166),
            new('F', SymbolKind.Plain, 8, 32, 125),
            new('D', SymbolKind.Plain, 8, 25, 104),
            new('A', SymbolKind.Plain, 4, 16, 51),
            new('K', SymbolKind.Plain, 4, 13, 41),
            new('Q', SymbolKind.Plain, 4, 10, 32),
            new('J', SymbolKind.Plain, 3, 8, 25),
        ],
        Strips =
        [
            "FSDFFKJQAFDQAMKKQDTMKDJATAAKATMFJMJQJFDJQAQJK",
            "FFQJFAJJMKKJDWFKDWAMAWQJFKDMKQTTAQDADSQKAJQMSTQ",
            "AKMMAKQWDDQQSTKKFWAKTQAADFMQJFWKJJTJDAWJJJQDFM",
            "QFDDJWMJFDJMQTFAAJKQJDJASADKTKQKSQMKAWTKQQWMFA",
            "JFMAAJSKQATKQQMKAQDMFJKJDJAFKMJDFAKTDJQFDTQ",
        ],
        FreeStrips =
        [
            "DMMQQKFKDSJDJMFDMTJFFAKAAQAFTJTJSAQQKKDAQK",
            "AKFAKJAFJWTMDMKQQSMAJMSKDJFQKKWFQQJAADWTQWTFDQD",
            "MTAQMWFDJJQDWAFAFWKDQAKDWSFJWJKKMDTQKAJAQTMQK",
            "AFDJMKFWQAAMKJAJJFSDDQQMKWDMASWKTTKTQFWKDQJAQQ",
            "FFAMQSMQFKJJJAKKJJDKMFQDKQKQMQADAAATDFDTT",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.935,
    };
}
