/// <summary>A stack of cards that pay for a spin: of one game, in one room, at one bet.</summary>
public sealed class PropCardCardData
{
    public string groupId = "",
        gameId = "";
    public int count;

    /// <summary>Where such cards come from, and how that is called.</summary>
    public string cardProvider = "",
        cardProviderName = "";

    public string gameType = "";

    /// <summary>The room in which the card plays.</summary>
    public int gameOption;

    public string gameOptionName = "";
    public int level,
        bet;

    /// <summary>What a better one would play, how often it comes about, in percent, and what a try costs.</summary>
    public int upgradeBet,
        upgradeProbability,
        upgradeGold;

    public bool isNew;
    public string description = "";

    public static PropCardCardData Read(Dictionary<string, object?> told)
    {
        var card = new PropCardCardData();
        told.Take("cardId", ref card.groupId);
        told.Take("groupId", ref card.groupId);
        told.Take("gameId", ref card.gameId);
        told.Take("cardProvider", ref card.cardProvider);
        told.Take("cardProviderName", ref card.cardProviderName);
        told.Take("gameType", ref card.gameType);
        told.Take("gameOptionName", ref card.gameOptionName);
        told.Take("description", ref card.description);
        (card.count, card.gameOption, card.level, card.bet) = (
            told.Int("count", 0),
            told.Int("gameOption", 0),
            told.Int("level", 0),
            told.Int("bet", 0)
        );
        (card.upgradeBet, card.upgradeProbability, card.upgradeGold) = (
            told.Int("upgradeBet", 0),
            told.Int("upgradeProbability", 0),
            told.Int("upgradeGold", 0)
        );
        card.isNew = told.Flag("isNew");
        return card;
    }

    /// <summary>Nothing where the reply has no such list.</summary>
    public static List<PropCardCardData>? List(Dictionary<string, object?> reply) =>
        reply.Has("cardList") ? [.. reply.Maps("cardList").Select(Read)] : null;
}

/// <summary>Packs that turn into cards.</summary>
public sealed record PropCardCardPackListData(
    string cardPackId = "",
    string title = "",
    int count = 0,
    string pic = "",
    string description = "",
    bool isNew = false
)
{
    public static List<PropCardCardPackListData>? List(Dictionary<string, object?> reply) =>
        !reply.Has("cardPackList")
            ? null
            :
            [
                .. reply
                    .Maps("cardPackList")
                    .Select(static pack => new PropCardCardPackListData(
                        pack.Text("cardPackId"),
                        pack.Text("title"),
                        pack.Int("count"),
                        pack.Text("pic"),
                        pack.Text("description"),
                        pack.Flag("isNew")
                    )),
            ];
}

/// <summary>What an opened pack leaves: the packs that are still there, and the cards that were in it.</summary>
public sealed record PropCardCardPackUseData(List<PropCardCardPackListData> cardPackList, List<PropCardCardData> cardListData);

/// <summary>How many scraps there are of each level.</summary>
public sealed record PropCardCompositeScrapData(int scrapLevel_0 = 0, int scrapLevel_1 = 0, int scrapLevel_2 = 0)
{
    public int[] All => [scrapLevel_0, scrapLevel_1, scrapLevel_2];

    public static PropCardCompositeScrapData Read(Dictionary<string, object?>? told) =>
        new(Count(told, "scrapLevel_0"), Count(told, "scrapLevel_1"), Count(told, "scrapLevel_2"));

    static int Count(Dictionary<string, object?>? told, string key) => told.Has(key) ? told.Int(key) : 0;
}

/// <summary>What a full field of scraps costs, and the best that can come of it.</summary>
public readonly record struct PropCardCompositeScrapPreviewData(int costGold, int percentage, int room, int level)
{
    public static PropCardCompositeScrapPreviewData Read(Dictionary<string, object?> reply)
    {
        var best = reply.Map("maxRandData");
        return new(reply.Whole("costGold"), best.Int("percentage", 0), best.Int("room", 0), best.Int("level", 0));
    }
}

/// <summary>What a letter has held for the card case.</summary>
public sealed class PropCardItemInMail
{
    /// <summary>Empty when there is no pack.</summary>
    public string cardPackName = "";

    public PropCardCompositeScrapData ScrapData = new();

    public static PropCardItemInMail Read(Dictionary<string, object?> reply) =>
        new() { cardPackName = reply.Text("cardPackName"), ScrapData = PropCardCompositeScrapData.Read(reply.Map("cardScrap")) };
}

public class PropCardCardDataEvent : SceneEvent<PropCardCardData>;

public class PropCardCardDataListEvent : SceneEvent<List<PropCardCardData>>;

public class PropCardCardItemListEvent : SceneEvent<List<PropCardCardItem>>;

public class PropCardCardPackListDataEvent : SceneEvent<PropCardCardPackListData>;

public class PropCardCardPackListDataListEvent : SceneEvent<List<PropCardCardPackListData>>;

public class PropCardCompositeScrapDataEvent : SceneEvent<PropCardCompositeScrapData>;

public class PropCardCompositeScrapPreviewDataEvent : SceneEvent<PropCardCompositeScrapPreviewData>;

public class PropCardItemInMailEvent : SceneEvent<PropCardItemInMail>;
