namespace Zelk.Sheets;

/// <summary>The tapestry: a golden thread runs along its border.</summary>
public static class LotraviSheet
{
    public static readonly WheelSheet Border = new()
    {
        Pays = [('D', 15), ('H', 9), ('L', 7), ('P', 5), ('A', 3), ('K', 2), ('Q', 1), ('J', 1)],
        RowOnceIn = 12,
    };

    public static readonly SlotSheet Sheet = WheelSheet.Machine(
        "1020",
        "Lotravi",
        new("🦄", 0xE6D6B0, 0x6A3428),
        "lotravi.spindle",
        [
            "PQAAPLSLALJAQDHJKPBLAKQPQKHQSKKJJAKJHQQPDJKKA",
            "QKKLHJPQDJAHPKQJAKKAAJWWQQSKWPABLHPDLJAJBQADPQLK",
            "KPDAHASJQLWQAAHPKKQJQWQKJKALAWQDBLHJWALPDKHPSKJJ",
            "LKHKALAWPKJQJQLPPBQQHASDJWQKKQAJAJLBAPPDJKAHKWQ",
            "ABALHQPHJAAQLDKSJPPKJKKQJAKLJJQQKKHSPKDLQJAAPQ",
        ],
        [
            "PQAAPLDLALJAHHLJKQDHPKQPJQAKJKQJJAKJHSQPDLKQ",
            "WQQWLHJPQHJALPKQJAPKKAJQSWJQLDLLDAJHAKPAJDKKQPH",
            "KPHKLALJJPPQAAHPWKQJDQJKJKAPJLQHALSJDAQDHLWWQK",
            "QQPKHKALKPPQJWLQJAPHWQWLDHJKQKSAHJDAJLPJKJDAKA",
            "HAQPAHAPLQPAJDKQHPKAJLAJQQLJJKQJPLDSKKDLKQHJ",
        ]
    );
}
