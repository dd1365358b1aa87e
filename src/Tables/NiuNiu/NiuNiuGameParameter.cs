using SkiaSharp;
using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <param name="_Point">The value that the face shows.</param>
public readonly record struct NiuNiuCardSprite(int _Point, Sprite _Sprite);

public sealed record NiuNiuPokerData(NiuNiuPokerRank _PokerSuit, NiuNiuCardSprite[] PokerCardData);

/// <summary>How a hand is written: its letters run from one colour to the other, and have two edges.</summary>
public sealed record NiuNiuGamePointToType(
    NiuNiuWinType _WinType,
    uint _FirstColor,
    uint _SecondColor,
    uint _OutlineColor,
    uint _BetterOutlineColor
)
{
    public string _WinTypeName => Wording.Of($"niu.{(int)_WinType}");
}

/// <summary>The size of a hand, what the player reads while he looks for his niu, and how cards and hands look.</summary>
public sealed class NiuNiuGameParameter
{
    public int GroupCardCount { get; init; } = Hand;

    public string NormalMessage => Wording.Of("niu.hint");

    public string BetterMessage => Wording.Of("niu.better");

    public string ErrorMessage => Wording.Of("niu.error");

    public NiuNiuPokerData[] NiuNiuPokerData { get; } =
    [
        .. Enum.GetValues<NiuNiuPokerRank>()
            .Select(static suit => new NiuNiuPokerData(
                suit,
                [.. Enumerable.Range(1, 13).Select(value => new NiuNiuCardSprite(value, Cards.Face(suit, value)))]
            )),
    ];

    /// <summary>The better the hand, the warmer it shines.</summary>
    public NiuNiuGamePointToType[] NiuNiuGamePointToType { get; } =
    [
        new(NiuNiuWinType.None, 0xD4D4E0, 0x8A8AA0, 0x2A2A3A, 0x12121C),
        new(NiuNiuWinType.One, 0xF4F8FF, 0xA8C4E8, 0x1E3A60, 0x0A1830),
        new(NiuNiuWinType.Two, 0xF0FAFF, 0x98C8EC, 0x1A4064, 0x081C32),
        new(NiuNiuWinType.Three, 0xEAFCFF, 0x84D0E8, 0x16485E, 0x06202E),
        new(NiuNiuWinType.Four, 0xE6FFFA, 0x78D8CC, 0x145048, 0x062622),
        new(NiuNiuWinType.Five, 0xE8FFEC, 0x7CDC9C, 0x185430, 0x082814),
        new(NiuNiuWinType.Six, 0xF0FFE0, 0x98DC6C, 0x30541A, 0x142808),
        new(NiuNiuWinType.Seven, 0xFFFCD0, 0xF0CC48, 0x6A4608, 0x301E02),
        new(NiuNiuWinType.Eight, 0xFFF4C0, 0xF8B038, 0x743808, 0x361802),
        new(NiuNiuWinType.Nine, 0xFFE8B8, 0xFF8C30, 0x7A2808, 0x3A1002),
        new(NiuNiuWinType.NiuNiu, 0xFFE4EC, 0xFF5C98, 0x7A0E46, 0xFFD24A),
        new(NiuNiuWinType.SpNiuNiu, 0xFFFFFF, 0xE07CFF, 0x5A1090, 0xFFE48A),
    ];

    /// <summary>Each face is painted in its place: there is nothing to number.</summary>
    public void SetIndexAndSprite() { }

    /// <summary>None where there is no such card.</summary>
    public Sprite? GetCardSprite(NiuNiuPokerRank rank, int point) =>
        Array.Find(NiuNiuPokerData, suit => suit._PokerSuit == rank)?.PokerCardData is { } faces
            ? Array.Find(faces, card => card._Point == point)._Sprite
            : null;

    public string GetWinType(NiuNiuWinType type) => Of(type)._WinTypeName;

    public SKColor GetFirstColor(NiuNiuWinType type) => Palette.Of(Of(type)._FirstColor);

    public SKColor GetSecondColor(NiuNiuWinType type) => Palette.Of(Of(type)._SecondColor);

    public SKColor GetOutlineColor(NiuNiuWinType type) => Palette.Of(Of(type)._OutlineColor);

    public SKColor GetBetterOutlineColor(NiuNiuWinType type) => Palette.Of(Of(type)._BetterOutlineColor);

    NiuNiuGamePointToType Of(NiuNiuWinType type) => Array.Find(NiuNiuGamePointToType, entry => entry._WinType == type)!;
}
