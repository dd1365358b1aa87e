/*
 * Gives symbols values that can be combined, and lets a cell carry two of them, its own and the
 * one lying on it. Plain symbols have one bit each; the wild and prefixed ones are joined from
 * these. The win players pick cells by comparing whole values, so there a combined symbol does not
 * equal its plain part.
 */
namespace SlotModule;

/// <summary>A symbol as bits: a wild one shares a bit with each symbol that it stands for.</summary>
[Flags]
public enum SlotModule_SymbolRank
{
    None = 0,
    Zero = 1,
    One = 2,
    Two = 4,
    Three = 8,
    Four = 16,
    Five = 32,
    Six = 64,
    Seven = 128,
    Eight = 256,
    Nine = 512,
    Ten = 1024,
    Jack = 2048,
    Queen = 4096,
    King = 8192,
    Sp = 16384,
    ScatterA = 32768,
    ScatterB = 65536,
    ScatterC = 131072,
    ScatterD = 262144,
    Jackpot = 524288,
    Exit = 1048576,
    Lucky = 2097152,
    Temp1 = 4194304,
    Temp2 = 8388608,
    Heart = 67108864,
    Dart = 134217728,
    Jackpot2 = 268435456,
    Extra1 = 536870912,
    Extra2 = 1073741824,
    /// <summary>
    /// The bits from One (2) to King (8192) add up to 16384 - 2 = 16382. Zero, Sp and the scatters
    /// lie outside, so WildAll &amp; Queen gives Queen, but WildAll &amp; ScatterA gives None.
    /// </summary>
    WildAll = 16382,
    WildAll2 = WildAll | Temp1,
    WildAll3 = WildAll | Temp2,

    /// <summary>
    /// Sp is a bit of its own here, 16384 + 1 = 16385. Two such symbols overlap in it: SpTwo &amp;
    /// SpThree is Sp, not None.
    /// </summary>
    SpZero = Sp | Zero,
    SpOne = Sp | One,
    SpTwo = Sp | Two,
    SpThree = Sp | Three,
    SpFour = Sp | Four,
    SpFive = Sp | Five,
    SpSix = Sp | Six,
    SpSeven = Sp | Seven,
    SpEight = Sp | Eight,
    SpNine = Sp | Nine,
    SpTen = Sp | Ten,
    SpJack = Sp | Jack,
    SpQueen = Sp | Queen,
    SpKing = Sp | King,
    SpWildAll = Sp | WildAll,
    SpScatterA = Sp | ScatterA,
    SpScatterB = Sp | ScatterB,
    SpScatterC = Sp | ScatterC,
    SpScatterD = Sp | ScatterD,

    ExtraZero1 = Extra1 | Zero,
    ExtraOne1 = Extra1 | One,
    ExtraTwo1 = Extra1 | Two,
    ExtraThree1 = Extra1 | Three,
    ExtraFour1 = Extra1 | Four,
    ExtraFive1 = Extra1 | Five,
    ExtraSix1 = Extra1 | Six,
    ExtraSeven1 = Extra1 | Seven,
    ExtraEight1 = Extra1 | Eight,
    ExtraNine1 = Extra1 | Nine,
    ExtraTen1 = Extra1 | Ten,
    ExtraJack1 = Extra1 | Jack,
    ExtraQueen1 = Extra1 | Queen,
    ExtraKing = Extra1 | King,

    SpExtraZero1 = Extra1 | SpZero,
    SpExtraOne1 = Extra1 | SpOne,
    SpExtraTwo1 = Extra1 | SpTwo,
    SpExtraThree1 = Extra1 | SpThree,
    SpExtraFour1 = Extra1 | SpFour,
    SpExtraFive1 = Extra1 | SpFive,
    SpExtraSix1 = Extra1 | SpSix,
    SpExtraSeven1 = Extra1 | SpSeven,
    SpExtraEight1 = Extra1 | SpEight,
    SpExtraNine1 = Extra1 | SpNine,
    SpExtraTen1 = Extra1 | SpTen,
    SpExtraJack1 = Extra1 | SpJack,
    SpExtraQueen1 = Extra1 | SpQueen,
    SpExtraKing = Extra1 | SpKing,
}

/// <summary>A cell: its symbol, the small one that lies on it, and its value, if it has one.</summary>
public record struct SlotModule_SymbolAndAttachementRank(
    SlotModule_SymbolRank Rank,
    SlotModule_SymbolRank AttachementRank = SlotModule_SymbolRank.None,
    SlotModule_SymbolAttachData? AttachData = null
)
{
    public SlotModule_SymbolRank Rank = Rank,
        AttachementRank = AttachementRank;

    /// <summary>
    /// Still counts when two cells are compared, as record equality takes in each instance field.
    /// </summary>
    [NotSaved]
    public SlotModule_SymbolAttachData? AttachData = AttachData;
}

/// <summary>What older machines call two of them.</summary>
public static class OlderSymbolRank
{
    extension(SlotModule_SymbolRank)
    {
        // Not None but a bit of its own, 4194304, which WildAll2 also holds; a test against zero
        // does not find it.
        public static SlotModule_SymbolRank Nothing => SlotModule_SymbolRank.Temp1;

        public static SlotModule_SymbolRank Nothing2 => SlotModule_SymbolRank.Temp2;
    }
}
