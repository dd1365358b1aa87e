/// <summary>Asks the server for something of the card case.</summary>
public abstract class PropCardAsk : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public Refusing Refusing { get; init; }

    /// <summary>The player has read that it did not work.</summary>
    public readonly SceneEvent _OnError = new();

    protected Ask Get(string path) => Heard(new(_RpcRequester, $"/api/bag/{path}", "GET") { Refusing = Refusing, IsRenewed = true });

    /// <param name="sign">While the player waits for what it brings.</param>
    /// <param name="lacking">The code that only says what he lacks for it: nothing has gone wrong.</param>
    protected Ask Post(string path, SceneObject? sign = null, string lacking = "") =>
        Heard(new(_RpcRequester, $"/api/bag/{path}") { Refusing = Refusing, Sign = sign }, lacking);

    Ask Heard(Ask ask, string lacking = "")
    {
        ask.OnRead.To(error =>
        {
            if (lacking.Length == 0 || error.Code != lacking)
                _OnError.Raise();
        });
        return ask;
    }
}

/// <summary>The cards that the player has.</summary>
public sealed class PropCardCardList : PropCardAsk
{
    public readonly PropCardCardDataListEvent _OnCardListEvent = new();

    Ask List => field ??= Get("cardList");

    public void CallApi() => List.Send(null, reply =>
        {
            if (PropCardCardData.List(reply) is { } cards)
                _OnCardListEvent.Raise(cards);
        });
}

/// <summary>What the player has looked at is not new any more.</summary>
public sealed class PropCardCleanLight : PropCardAsk
{
    /// <summary>With all cards, as they are now.</summary>
    public readonly PropCardCardDataListEvent _OnCardListEvent = new();

    /// <summary>Whoever leafs quickly has seen them all.</summary>
    Ask Clean => Post("cleanLight");

    public void CallApi(PropCardCardData card) =>
        CallApi(
            "propCard",
            new()
            {
                ["cardProvider"] = card.cardProvider,
                ["level"] = card.level,
                ["gameId"] = card.gameId,
                ["gameOption"] = card.gameOption,
            }
        );

    public void CallApi(PropCardCardPackListData pack) => CallApi("cardPack", new() { ["groupId"] = pack.cardPackId });

    public void CallApi(Dictionary<string, object?> body) => Clean.Send(body, reply =>
        {
            if (PropCardCardData.List(reply) is { } cards)
                _OnCardListEvent.Raise(cards);
        });

    void CallApi(string group, Dictionary<string, object?> condition) =>
        CallApi(new Dictionary<string, object?> { ["condition"] = condition, ["group"] = group });
}

/// <summary>Makes a card better, with some luck.</summary>
public sealed class PropCardCardUpgrade : PropCardAsk
{
    const string NotEnough = "604.003";

    List<PropCardCardData> _cardPackDataList = [];
    int currentIdx;

    /// <summary>How it went, with the card as it was before.</summary>
    public readonly PropCardCardDataEvent _OnSuccessEvent = new(),
        _OnFailedEvent = new();

    public readonly PropCardCardDataListEvent _OnCardListEvent = new();

    /// <summary>With the better card.</summary>
    public readonly PropCardCardDataEvent _OnShowSuccessEvent = new();

    PropCardCardData _tempCardData = new();

    Ask Better => field ??= Post("cardUpgrade", WaitPanel.BuildOver(this), NotEnough);

    /// <summary>Whoever has chips enough reads that it takes gold.</summary>
    public void CallApi(PropCardCardData card) =>
        Better.Send(
            new() { ["groupId"] = card.groupId },
            reply =>
            {
                _tempCardData = card;
                (_cardPackDataList, currentIdx) = (PropCardCardData.List(reply) ?? [], reply.Int("currentIdx"));
                if (reply.Has("success"))
                    Upgrade(reply.Flag("success"));
            },
            words: error => error.Code == NotEnough ? $"{Wording.Of("b300")}\n🥇 {Wording.Of("store.gold")} {card.upgradeGold:N0}" : null
        );

    public void Upgrade(bool success) => (success ? _OnSuccessEvent : _OnFailedEvent).Raise(_tempCardData);

    public void Success()
    {
        _OnCardListEvent.Raise(_cardPackDataList);
        if (_cardPackDataList.ElementAtOrDefault(currentIdx) is { } better)
            _OnShowSuccessEvent.Raise(better);
    }
}

/// <summary>The packs that the player has.</summary>
public sealed class PropCardCardPackList : PropCardAsk
{
    public readonly PropCardCardPackListDataListEvent _OnCardPackListEvent = new();

    Ask List => field ??= Get("cardPackList");

    public void CallApi() => List.Send(null, reply =>
        {
            if (PropCardCardPackListData.List(reply) is { } packs)
                _OnCardPackListEvent.Raise(packs);
        });
}

/// <summary>Opens a pack.</summary>
public sealed class PropCardCardPackUse : PropCardAsk
{
    PropCardCardPackUseData _found = new([], []);
    PropCardCardPackListData? _UseCardPack;

    /// <summary>With the pack that was opened, and with what is left of it.</summary>
    public readonly PropCardCardPackListDataEvent _OnSuccess = new(),
        _OnShowSuccess = new();

    /// <summary>With the cards that were in it.</summary>
    public readonly PropCardCardDataListEvent _OnCardListEvent = new();

    public readonly PropCardCardPackListDataListEvent _OnCardPackListEvent = new();

    /// <summary>There is nothing to look at, after which <see cref="Success"/> would come.</summary>
    public readonly SceneEvent OnNothing = new();

    Ask Use => field ??= Post("cardPackUse", WaitPanel.BuildOver(this), lacking: "608.003");

    public void CallApi(PropCardCardPackListData pack) => Use.Send(new() { ["cardPackId"] = pack.cardPackId }, reply =>
        {
            _OnSuccess.Raise(pack);
            _found = new(PropCardCardPackListData.List(reply) ?? [], CardsOf(reply));
            _UseCardPack = _found.cardPackList.Find(left => left.cardPackId == pack.cardPackId) ?? pack;
            if (reply.Has("cardList"))
                _OnCardListEvent.Raise(_found.cardListData);
            else
                OnNothing.Raise();
        });

    /// <summary>The player has seen what was in it.</summary>
    public void Success()
    {
        _OnCardPackListEvent.Raise(_found.cardPackList);
        if (_UseCardPack is not null)
            _OnShowSuccess.Raise(_UseCardPack);
    }

    /// <summary>Each card by itself, also where the reply counts them as one stack.</summary>
    static List<PropCardCardData> CardsOf(Dictionary<string, object?> reply) =>
        [
            .. reply
                .Maps("cardList")
                .Where(static card => card.ContainsKey("count"))
                .SelectMany(static card => Enumerable.Range(0, Math.Max(1, card.Int("count"))).Select(_ => Single(card))),
        ];

    static PropCardCardData Single(Dictionary<string, object?> told)
    {
        var card = PropCardCardData.Read(told);
        (card.count, card.isNew) = (1, false);
        return card;
    }
}

/// <summary>How many scraps the player has.</summary>
public sealed class PropCardCompositeList : PropCardAsk
{
    public readonly PropCardCompositeScrapDataEvent _OnCompositeScrapEvent = new();

    Ask List => field ??= Get("composite/list");

    public void CallApi() => List.Send(null, reply => _OnCompositeScrapEvent.Raise(PropCardCompositeScrapData.Read(reply)));
}

/// <summary>Makes a card of scraps, and says beforehand what it costs.</summary>
public sealed class PropCardCompositeMake : PropCardAsk
{
    string[] _previewed = [];

    /// <summary>With the new card.</summary>
    public readonly PropCardCardDataEvent _OnCardDataEvent = new();

    public readonly PropCardCompositeScrapPreviewDataEvent _OnCompositeScrapPreviewDataEvent = new();

    /// <summary>Nobody knows what the scraps would become.</summary>
    public readonly SceneEvent OnNoPreview = new();

    Ask Make => field ??= Post("composite/make", WaitPanel.BuildOver(this));

    Ask Preview => field ??= Post("composite/makePreview");

    /// <summary>How many there are of each level, as the server wants to hear it.</summary>
    public static List<object?> SetScrapBodyObject(IEnumerable<string> levels) =>
        [
            .. levels
                .GroupBy(static level => level)
                .OrderBy(static level => level.Key, StringComparer.Ordinal)
                .Select(static level => new Dictionary<string, object?>
                {
                    ["scrapId"] = $"scrapLevel_{level.Key}",
                    ["count"] = level.Count(),
                }),
        ];

    public void CallApi(IEnumerable<string> levels) => Make.Send(new() { ["scrapIdList"] = SetScrapBodyObject(levels) }, reply =>
        {
            if (reply.Map("reward") is { } made)
                _OnCardDataEvent.Raise(PropCardCardData.Read(made));
        });

    public void CallPreviewApi(IEnumerable<string> levels)
    {
        string[] laid = [.. levels];
        _previewed = laid;
        Preview.Send(
            new() { ["scrapIdList"] = SetScrapBodyObject(laid) },
            reply =>
            {
                // Other scraps may have been laid down meanwhile, and cost something else.
                if (laid != _previewed)
                    CallPreviewApi(_previewed);
                else
                    _OnCompositeScrapPreviewDataEvent.Raise(PropCardCompositeScrapPreviewData.Read(reply));
            },
            failed: OnNoPreview.Raise
        );
    }
}
