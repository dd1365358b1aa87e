/// <summary>The cards that the player has: one is chosen, and can be played or made better.</summary>
public sealed class PropCardCardUI : LayoutView
{
    const int SlotGame = 0;

    /// <summary>
    /// The whole list as last told, not just what the filters let through. The setter of
    /// CardItmeList needs it to tell "no cards at all" from "none of these".
    /// </summary>
    List<PropCardCardData> _CardList = [];

    /// <summary>
    /// Null until a card in sight is chosen. It is kept while the filters show nothing, so the same
    /// card can be found again by its groupId later.
    /// </summary>
    PropCardCardData? _CurCardData;

    /// <summary>The way to a card's game. Whoever closes the window meanwhile has thought better of it.</summary>
    readonly RoutineSlot _way;

    /// <summary>
    /// Written by the two room check events and read by GoToGame. Use clears both before each
    /// start.
    /// </summary>
    bool isApiDone,
        isUseSuccess;

    /// <summary>
    /// The slot needs "this", which a field initializer cannot use.
    /// </summary>
    public PropCardCardUI() => _way = new RoutineSlot(this);

    public required PropCardCardDropDownList Filters { get; init; }

    public required PropCardDetail Detail { get; init; }

    public required Label Nothing { get; init; }

    /// <summary>With the chosen card, with one that the player sees for the first time, and with one that he wants to be better.</summary>
    public readonly PropCardCardDataEvent _OnCardClick = new(),
        _OnCleanLightClick = new(),
        _OnUseCardUpgrade = new();

    /// <summary>There are cards, or there are none.</summary>
    public readonly PropCardCardDataListEvent _OnDropdownInit = new();

    public readonly SceneEvent _OnNoCardEvent = new();

    /// <summary>The chosen card may be played here and now.</summary>
    public readonly SceneEvent _OnUseCardClick = new();

    /// <summary>
    /// Both the guard against a second start and the sign by which UseSuccess and UseApiDone know
    /// that an answer is awaited here.
    /// </summary>
    bool isUseCard => _way.IsRunning;

    /// <summary>The cards in sight. The one that was chosen stays so, else the first one is.</summary>
    public List<PropCardCardItem> CardItmeList
    {
        get;
        set
        {
            // Stored first, because SelectedSetData ends in UpdateSelectedData, which looks for
            // the card among these very items.
            field = value;
            (Nothing.Owner.Active, Detail.Owner.Active) = (value.Count == 0, value.Count > 0);
            Nothing.Text = Wording.Of(_CardList.Count == 0 ? "card.none" : "card.noneOfThese");
            if (value.Count > 0)
                SelectedSetData((value.Find(item => item.CardData.groupId == _CurCardData?.groupId) ?? value[0]).CardData);
        }
    } = [];

    static PlayerProxy Player => PlayerProxy.Instance;

    public static PropCardCardUI Build(SceneObject page, SceneObject scene, RpcRequester requester)
    {
        // The filters are built before the view but must call it. Their lambda captures the
        // variable, which is filled further down.
        PropCardCardUI ui = null!;
        var box = page.Child("Cards").At(-180, -92, 660, 418);
        box.Draw(Look.Well);
        var filters = PropCardCardDropDownList.Build(page, box, card => ui.SelectedSetData(card));
        var nothing = box.Child("Nothing").At(0, 0, 560, 90).Write("", Styles.Reading.Colored(Palette.PaleGold));
        // Hangs below the words for "nothing", so it comes and goes with them and fills the place
        // of the hidden detail.
        var about = nothing.Owner.Child("About").At(525, 38, 330, 494);
        about.Draw(Look.Well);
        about.Child("Card").At(0, 80).Draw(CardLook.Back);
        about.Child("Text").At(0, -130, 270, 150).Write("", Styles.Reading.Sized(18)).Speak("card.about");
        ui = page.Add(
            new PropCardCardUI
            {
                Filters = filters,
                Detail = PropCardDetail.Build(page, 345, -54),
                Nothing = nothing,
            }
        );
        ui._OnDropdownInit.To(filters, static (f, cards) => f.Initialize(cards));
        ui._OnNoCardEvent.To(filters, static f => f.Initialize([]));
        // The second half of the way that a list takes: SetData hands the cards to the filters,
        // and the items that these give back are set here, which also chooses a card.
        filters._OnCardItem.To(ui, static (u, items) => u.CardItmeList = items);
        ui._OnCardClick.To(ui.Detail, static (d, card) => d.SetView(card));
        // Playing takes a detour through the detail's card: its _OnUse asks Use, which may raise
        // _OnUseCardClick; that calls Used on the card, and its _OnUsed at last leads to UsedCard.
        ui.Detail.Card._OnUse.To(ui, static (u, card) => u.Use(card));
        ui._OnUseCardClick.To(ui.Detail.Card, static c => c.Used());
        ui.Detail.Card._OnUsed.To(ui, static (u, card) => u.UsedCard(card));
        ui.Detail.Better.OnClick.To(ui, static u => u.CardUpgrade());
        (nothing.Owner.Active, ui.Detail.Owner.Active) = (false, false);
        if (RoomCheckProxy.IsExist())
        {
            RoomCheckProxy.Instance._OnOtherSuccessEvent.To(ui, static u => u.UseSuccess());
            RoomCheckProxy.Instance._OnApiSuccessEvent.To(ui, static u => u.UseApiDone());
        }

        var list = page.Add(new PropCardCardList { _RpcRequester = requester });
        var clean = page.Add(new PropCardCleanLight { _RpcRequester = requester });
        var upgrade = page.Add(new PropCardCardUpgrade { _RpcRequester = requester });
        list._OnCardListEvent.To(ui, static (u, cards) => u.SetData(cards));
        ui._OnCleanLightClick.To(clean, static (c, card) => c.CallApi(card));
        // Goes to TakeNews and not to SetData, as a full SetData would send the cards through the
        // filters again.
        clean._OnCardListEvent.To(ui, static (u, cards) => u.TakeNews(cards));
        ui._OnUseCardUpgrade.To(upgrade, static (u, card) => u.CallApi(card));
        var better = PropCardCardUpgradeItem.Build(scene);
        upgrade._OnSuccessEvent.To(before =>
        {
            // Must be set before Success: the setter of UpgradeCardData draws both cards, and the
            // exchange below reads the earlier one too.
            better.BeforeCardData = before;
            upgrade.Success();
        });
        upgrade._OnFailedEvent.To(ui.Detail, static (d, _) => d.Fail());
        upgrade._OnCardListEvent.To(ui, static (u, cards) => u.SetData(cards));
        upgrade._OnShowSuccessEvent.To(ui, static (u, card) => u.SelectedSetData(card));
        upgrade._OnShowSuccessEvent.To(better, static (b, card) => b.UpgradeCardData = card);
        if (PropCardProxy.IsExist())
            upgrade._OnShowSuccessEvent.To(PropCardProxy.Instance, (p, card) => p.Exchange(better.BeforeCardData, card));
        upgrade._OnError.To(list, static l => l.CallApi());
        ui._OnLayoutOpenEvent.To(list, static l => l.CallApi());
        return ui;
    }

    public void SetData(List<PropCardCardData> cardList) => SetMethodCardValue(cardList);

    public void SetMethodCardValue(List<PropCardCardData> cardList)
    {
        // Stored before either event is raised, since the answer of the filters reaches the setter
        // of CardItmeList, which reads this list.
        _CardList = cardList;
        if (cardList.Count > 0)
            _OnDropdownInit.Raise(cardList);
        else
            _OnNoCardEvent.Raise();
    }

    /// <summary>What is not new any more loses its mark, and nothing moves under the player's hand.</summary>
    void TakeNews(List<PropCardCardData> cards)
    {
        // Only a card that is found and no longer new loses its mark. One that is missing from the
        // answer keeps it.
        foreach (var item in CardItmeList)
            if (cards.Find(card => card.groupId == item.CardData.groupId) is { isNew: false })
                item.New.Active = item.CardData.isNew = false;
    }

    public void SelectedSetData(PropCardCardData card)
    {
        if (card.isNew)
        {
            _OnCleanLightClick.Raise(card);
            // Once reported, the card in the list counts as seen, so choosing it from there again
            // does not raise the event a second time. A card that is not in the list is passed
            // over.
            _CardList.Find(own => own.groupId == card.groupId)?.isNew = false;
        }

        UpdateSelectedData(card);
    }

    public void UpdateSelectedData(PropCardCardData card)
    {
        // A card that the filters hide cannot be chosen: the earlier choice, its light and the
        // detail all stay as they are.
        if (CardItmeList.Find(item => item.CardData.groupId == card.groupId) is not { } chosen)
            return;
        _CurCardData = card;
        foreach (var item in CardItmeList)
            item.IsSelect = item == chosen;
        _OnCardClick.Raise(card);
    }

    /// <summary>At a machine the card is laid there; from elsewhere it leads to its game.</summary>
    public void Use(PropCardCardData card)
    {
        if (SceneCheck.CheckInGameType(SlotGame))
        {
            // The place of the card's bet among the machine's bets, or -1 if the bet level, the
            // game or the bet does not fit. With bets of 100, 200 and 500, a card for 200 gives 1,
            // and rule 1 is the one compared with the player's Vip.
            var place =
                card.gameOption == Player.BetLevel && card.gameId == Player._PlayerMachineInfo.GameId
                    ? Array.IndexOf(SlotModule.PayTable.Instance.SubBets, card.bet)
                    : -1;
            // The first hindrance found is the one told: wrong place, then Vip, then whatever
            // WhyNot answers. A place beyond the end of the rules yields the default value instead
            // of an exception.
            if (place < 0)
                WindowManager.Instance.Alert(Wording.Format("b387", card.gameOptionName, MultilanguageManager.GetGameName(card.gameId)));
            else if (Player.Vip < PropCardProxy.Instance.GameVipRules.ElementAtOrDefault(place))
                WindowManager.Instance.Alert(Wording.Of("b392"));
            else if (BetLevelAPI.Instance.WhyNot(SpinPayer.Card) is { Length: > 0 } reason)
                WindowManager.Instance.Alert(reason);
            else
                _OnUseCardClick.Raise();
            // At a machine it ends here, whether the card was laid or refused; the way to another
            // game is never begun.
            return;
        }

        // A second press while the way is running does nothing.
        if (isUseCard || !RoomCheckProxy.IsExist())
            return;
        (isApiDone, isUseSuccess) = (false, false);
        // The flags are cleared first, else an answer to an earlier check would end the wait at
        // once.
        _way.Start(GoToGame(card));
    }

    public void UsedCard(PropCardCardData card)
    {
        if (SceneCheck.CheckInGameType(SlotGame))
            PropCardProxy.Instance.UseCard(card);
    }

    /// <summary>
    /// Takes the news only while GoToGame is running. At other times the flag is set to false, so
    /// the outcome of somebody else's room check does not count.
    /// </summary>
    public void UseSuccess() => isUseSuccess = isUseCard;

    public void UseApiDone() => isApiDone = isUseCard;

    /// <summary>
    /// A card is chosen whenever this can be pressed: the button lies in the detail, which is shown
    /// only with cards in sight, and one of them is then selected.
    /// </summary>
    public void CardUpgrade() => _OnUseCardUpgrade.Raise(_CurCardData!);

    IEnumerator<Wait> GoToGame(PropCardCardData card)
    {
        RoomCheckProxy.Instance.RoomCheck(card.gameId, card.gameOption, "0", useOtherSuccess: true);
        yield return Wait.Until(() => isApiDone);
        // Read once, as soon as the check is done, so the success must have been reported by then.
        // Otherwise the way ends and the bet level stays unchanged.
        if (!isUseSuccess)
            yield break;
        // Set before leaving for the machine, because Use compares the card's gameOption with it
        // there.
        Player.BetLevel = card.gameOption;
        CallerProxy.Instance.Analysis($"/machine/{card.gameId}");
    }
}
