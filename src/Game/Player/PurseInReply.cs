/// <summary>Finds what a reply says of the player's money, wherever a server writes it.</summary>
public static class PurseInReply
{
    static readonly string[] Money =
    [
        "chip",
        "gold",
        "mai",
        "diamond",
        "petCollectionKey",
        "manaStone",
        "blueStone",
        "redStone",
        "greenStone",
    ];

    /// <summary>All that the player has, as far as the reply says it.</summary>
    public static Dictionary<string, object?>? Find(Dictionary<string, object?> reply)
    {
        // The first is known by its number; servers without it use the others.
        Dictionary<string, object?>?[] places =
        [
            reply.Map("purse"),
            reply.Map("assetInfo"),
            reply.Map("playerAsset"),
            reply.Map("extra").Map("playerData"),
            reply.Map("playerData"),
            reply.Map("asset").Map("after"),
        ];
        return Array.Find(places, static place => place is not null && Array.Exists(Money, place.Has));
    }

    /// <summary>Money is spoken of: a price, a prize, or what was paid.</summary>
    public static bool IsMoneyNamed(object? told) =>
        told switch
        {
            Dictionary<string, object?> map => Array.Exists(Money, map.ContainsKey) || map.Values.Any(IsMoneyNamed),
            List<object?> list => list.Exists(IsMoneyNamed),
            _ => false,
        };
}
