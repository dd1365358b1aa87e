namespace BetGameModule;

/// <summary>A card's face by its value.</summary>
/// <param name="_NoPointSpr">Without the value in its corners: one has to guess from the marks, as when it is peeled.</param>
public readonly record struct BaccaratCardSprite(int _Point, Sprite _NoPointSpr, Sprite _Sprite);

/// <summary>The faces of one suit.</summary>
public sealed record BaccaratPokerData(Baccarat_PokerRank _PokerSuit, BaccaratCardSprite[] PokerCardData);

/// <summary>The faces of all cards, from the ace up.</summary>
public sealed class Baccarat_PokerRankParameter
{
    const int Ranks = 13;

    public BaccaratPokerData[] _PokerData { get; } =
    [
        .. Enum.GetValues<Baccarat_PokerRank>()
            .Select(static suit => new BaccaratPokerData(
                suit,
                [
                    .. Enumerable
                        .Range(1, Ranks)
                        .Select(value => new BaccaratCardSprite(
                            value,
                            Cards.Face(suit, value, hasCorners: false),
                            Cards.Face(suit, value)
                        )),
                ]
            )),
    ];

    /// <summary>Each face is painted in its place: there is nothing to number.</summary>
    public void SetIndexAndSprite() { }

    /// <summary>Null where there is no such card.</summary>
    public BaccaratCardSprite? Find(Baccarat_PokerRank suit, int value) =>
        Array.Find(_PokerData, data => data._PokerSuit == suit)?.PokerCardData is { } faces && value is >= 1 and <= Ranks
            ? faces[value - 1]
            : null;
}
