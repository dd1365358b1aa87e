using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A stack of cards. Each pays one spin of its game, in its room and at its bet.</summary>
/// <param name="Provider">Where such cards come from.</param>
/// <param name="Level">How many bets above the lowest one.</param>
sealed record Card(string Provider, string GameId, int Room, int Level, int Count = 1, bool IsNew = true)
{
    public const string FromPack = "pack",
        FromScraps = "scrap";

    const int MostLevel = 5;

    /// <summary>Those that stand in halls of their own, and have a bet for each level.</summary>
    static readonly SlotSheet[] Games =
    [
        .. SlotSheets.All.Where(static sheet => sheet is { IsPaidInMai: false, IsOnIslands: false, Bets.Length: > MostLevel }),
    ];

    /// <summary>Cards that have the same one lie on one stack.</summary>
    public string GroupId => $"{Provider}.{GameId}.{Room}.{Level}";

    /// <summary>No card grows beyond what its owner may play.</summary>
    public bool CanGrow(Player owner) => Level < MostLevel && SlotSheets.Find(GameId)!.BetVips[Level + 1] <= owner.Vip;

    public bool IsFor(Seat seat) => (GameId, Room) == (seat.GameId, seat.Room);

    public long BetAt(int level) => SlotSheets.Find(GameId)!.BetsIn(Rooms.All[Room])[level];

    /// <summary>One for a game that chance chooses, in a room that the player may enter.</summary>
    public static Card Draw(Call call, string provider, int level)
    {
        var (chance, player) = (call.Chance("cards"), call.Player);
        var room = Rooms.All.Last(room => room.Number < 2 && room.MinLevel <= player.Level && room.MinVip <= player.Vip);
        return new(provider, Games[chance.Next(Games.Length)].Id, chance.Next(3) == 0 ? room.Number : 0, Math.Clamp(level, 1, MostLevel));
    }
}

/// <summary>What a player has of cards, packs of them, and scraps.</summary>
sealed record CardCase : IKept
{
    public static string KeptAs => "CardCase";

    public const int ScrapLevels = 3;

    public sealed record Pack(string Id, int Count, bool IsNew);

    public List<Card> Cards { get; init; } = [];

    public List<Pack> Packs { get; init; } = [];

    /// <summary>By their level.</summary>
    public int[] Scraps { get; init; } = new int[ScrapLevels];

    /// <summary>Something was put in since it was kept last.</summary>
    bool _isRicher;

    public static CardCase Of(Turn turn, string uid) => turn.Store.Load<CardCase>(uid);

    public void Put(Card card)
    {
        _isRicher = true;
        var place = Cards.FindIndex(one => one.GroupId == card.GroupId);
        if (place < 0)
            Cards.Add(card);
        else
            Cards[place] = Cards[place] with { Count = Cards[place].Count + card.Count, IsNew = true };
    }

    public void Put(string pack)
    {
        _isRicher = true;
        var place = Packs.FindIndex(one => one.Id == pack);
        if (place < 0)
            Packs.Add(new(pack, 1, IsNew: true));
        else
            Packs[place] = new(pack, Packs[place].Count + 1, IsNew: true);
    }

    public void TakeOne(Card card)
    {
        var place = Cards.IndexOf(card);
        if (card.Count > 1)
            Cards[place] = card with { Count = card.Count - 1 };
        else
            Cards.RemoveAt(place);
    }

    public void Keep(Turn turn, string uid)
    {
        turn.IsOnce = true;
        turn.Store.Save(uid, this);
        if (_isRicher)
            turn.Push(TopicNames.OfPlayer(turn, uid), new { action = "newBag" });
        _isRicher = false;
    }
}
