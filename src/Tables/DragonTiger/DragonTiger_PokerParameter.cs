/*
 * Finds the face of a card and hands it to the listeners of a card on the table.
 * DragonTiger_PokerParameter builds 13 faces for each suit when it is created, and GetSprite
 * searches them by suit and then by value. DragonTiger_CardItem reaches that table through the
 * game controller's instance, which must exist before SetView is called.
 */
namespace BetGameModule;

/// <param name="_Point">The card's value, from the ace to the king.</param>
public readonly record struct DragonTigerCardSprite(int _Point, Sprite _Sprite);

public sealed record DragonTigerPokerData(DragonTiger_PokerRank _PokerSuit, DragonTigerCardSprite[] PokerCardData);

/// <summary>The faces of the cards.</summary>
public sealed class DragonTiger_PokerParameter
{
    public DragonTigerPokerData[] _PokerData { get; init; } =
    [
        .. Enum.GetValues<DragonTiger_PokerRank>()
            .Select(static suit => new DragonTigerPokerData(
                suit,
                [
                    .. Enumerable
                        .Range(1, 13)
                        .Select(value => new DragonTigerCardSprite(
                            value,
                            DragonTigerLook.Large(Cards.Face(suit, value), $"{suit} {value}")
                        )),
                ]
            )),
    ];

    /// <summary>
    /// A suit without an entry gives null, and a value outside 1 to 13, such as 14, finds only a
    /// default entry with no sprite.
    /// </summary>
    public Sprite? GetSprite(BET_POKER_CARD_DATA data)
    {
        var suit = _GetRank(data.suit);
        return Array
            .Find(_PokerData, entry => entry._PokerSuit == suit)
            ?.PokerCardData.FirstOrDefault(card => card._Point == data.value)
            ._Sprite;
    }

    /// <param name="suit">A bit for each.</param>
    public static DragonTiger_PokerRank _GetRank(int suit)
    {
        // The error does not stop the call: 0 comes out as Club, like 8 and every number except 1,
        // 2 and 4.
        if (suit == 0)
            Debug.LogError("NONSUIT");
        return suit switch
        {
            1 => DragonTiger_PokerRank.Spade,
            2 => DragonTiger_PokerRank.Heart,
            4 => DragonTiger_PokerRank.Diamond,
            _ => DragonTiger_PokerRank.Club,
        };
    }
}

/// <summary>A card that lies open on the table.</summary>
public sealed class DragonTiger_CardItem : Component
{
    public readonly SpriteEvent _OnSpr = new();

    public void SetView(BET_POKER_CARD_DATA data)
    {
        // Without a face nothing is raised, and listeners keep what they had.
        if (DragonTiger_GameController.Instance.PokerParameter.GetSprite(data) is { } face)
            _OnSpr.Raise(face);
    }
}
