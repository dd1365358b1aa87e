/// <summary>Stones for other players: for whom, how many of each colour, and what was sent before.</summary>
public sealed class PetSystemExploreGiftPageUI : Component
{
    /// <summary>
    /// While a name is being written this holds that name with an empty uid; once a player is found
    /// it is his whole record. A uid that is not empty therefore means that somebody was found.
    /// </summary>
    PlayerInfomation _giftPlayerBaseInfo = new();
    /// <summary>
    /// The amounts chosen so far. They outlive a change of receiver, and Recipient is filled in
    /// when the gift is confirmed.
    /// </summary>
    GiftGachaCoinSummary _giftGachaCoinSummary = new();
    /// <summary>
    /// The name last sent to be looked up, kept to tell whether a reply still fits what is written
    /// now.
    /// </summary>
    string _inertName = "";

    public required TextField NameField { get; init; }

    /// <summary>Blue, red and green.</summary>
    public required PetSystemExchangeZone[] Stones { get; init; }

    public required Button Send { get; init; }

    /// <summary>The player comes to the page, or leaves it.</summary>
    public readonly BoolEvent _OnSetGiftMainUIEvent = new();

    /// <summary>How many stones may be sent in a day and how many were, the same for those that come, and how many may still be sent.</summary>
    public readonly IntEvent _OnSetGiftMaxEvent = new(),
        _OnSetGiftCurEvent = new(),
        _OnSetGetMaxEvent = new(),
        _OnSetGetCurEvent = new(),
        _OnSetGiftRemain = new();

    /// <summary>With the word for no limit, where there is none.</summary>
    public readonly StringEvent _OnGiftInfinityEvent = new(),
        _OnGetInfinityEvent = new(),
        _OnCoinRemainInfinityEvent = new();

    /// <summary>For whom it is. Two players may have the same name.</summary>
    public readonly StringEvent _OnSetRecipientNameEvent = new(),
        _OnSetRecipientUidEvent = new(),
        _OnSetRecipientAvatarEvent = new();

    /// <summary>What the player has of blue, red and green stones.</summary>
    public readonly ExchangeZoneEvent[] _OnExchangeZoneEvent = [new(), new(), new()];

    /// <summary>
    /// The steps of a gift: the first one asks for whom it is, the third one shows him, and <see cref="_OnCoinPageLayoutStatusEvent"/>
    /// tells of the stones.
    /// </summary>
    public readonly BoolEvent[] _PageActiveEvent = [new(), new(), new()];

    /// <summary>What is about to be sent of blue, red and green stones.</summary>
    public readonly IntEvent[] _OnConfirmPagesEvent = [new(), new(), new()];

    /// <summary>Numbers can be chosen.</summary>
    public readonly BoolEvent _OnCoinPageLayoutStatusEvent = new();

    public readonly StringEvent _OnCallGiftPlayerApiEvent = new();
    public readonly GiftGachaCoinSummaryEvent _OnCallGiftActionApiEvent = new();

    /// <summary>
    /// Makes the asks, the view and the two lists, then joins them by events: the view raises what
    /// it wants asked, and the asks raise what was answered. The view has to be there before the
    /// lists, because a pressed row writes into it.
    /// </summary>
    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.gift");
        var requester = rooms.Places.Managers.Requester;
        var quota = page.Add(new PetSystemExploreGiftProxy { _RpcRequester = requester });
        var find = page.Add(new PetSystemExploreGiftPlayer { _RpcRequester = requester });
        var send = page.Add(new PetSystemExploreGiftAction { _RpcRequester = requester });
        var last = page.Add(new PetSystemGiftPlayerList { _RpcRequester = requester });
        var record = page.Add(new PetSystemGiftRecord { _RpcRequester = requester });
        var ui = Build(page);
        var receivers = PetSystemGiftPlayerListCom.Build(page, "gift.last", "gift.noLast", 48, 130, ui);
        var log = PetSystemGiftPlayerListCom.Build(page, "petGift.log", "petGift.noLog", -118, 192, ui);

        quota._OnPassApiDataEvent.To(ui, static (u, data) => u.Init(data));
        quota._OnPassCoinDataEvent.To(ui, static (u, stones) => u.SetGiftAmountValue(stones));
        ui._OnCallGiftPlayerApiEvent.To(find, static (f, name) => f.CallApi(name));
        find._OnPassRecipientInfoEvent.To(ui, static (u, player) => u.SetRecipientInfo(player));
        ui._OnCallGiftActionApiEvent.To(send, static (s, gift) => s.AskGachaGiftingApiData(gift));
        last._OnSetPlayerListEvent.To(receivers, static (r, players) => r.PlayerListInit(players));
        record._OnSetPlayerListEvent.To(log, static (l, gifts) => l.PlayerListInit(gifts));
        // The reply with the log also raises OnDone and closes the light. A reply without a list
        // raises nothing, so both then stay as they are.
        record._OnSetPlayerListEvent.To(rooms.OnDone, static (done, _) => done.Raise());
        record._OnSetPlayerListEvent.To(rooms.Places.Lights, static (l, _) => l.closeLight("petGift"));
        // The form is emptied first; then limits, stones and lists are asked for again, as the
        // gift has changed them.
        send._OnEndEvent.To(ui, static u => u.BackToFistPage());
        send._OnEndEvent.To(Load);
        ui._OnSetGiftMainUIEvent.To(isShown =>
        {
            // The same event tells of leaving the page, when nothing needs to be asked.
            if (!isShown)
                return;
            Load();
            page.BeginToWrite();
        });
        // The limits count by the day, so the numbers in sight are out of date when a new one
        // begins.
        NewDay.Watch(page, Load);
        // Often the phone was all that was missing.
        PhoneBindPanel
            .In(rooms.Places.Scene, requester)
            .OnClose.To(page, p =>
            {
                // The panel can close while another page is open, or with something still missing;
                // in neither case is anything asked.
                if (p.ActiveInTree && GiftProxy.FindMissing() is null)
                    Load();
            });

        // The three requests do not wait for one another. The first one is left out for a player
        // who may not give, but the lists are asked for all the same.
        void Load()
        {
            quota.CallApi();
            last.AskApiData();
            record.AskApiData();
        }
    }

    public void ShowUI() => _OnSetGiftMainUIEvent.Raise(true);

    public void CloseUI() => _OnSetGiftMainUIEvent.Raise(false);

    protected override void Shown() => ShowUI();

    protected override void Hidden() => CloseUI();

    public void Init(GiftGachaCoinUI data) => SetGiftQuotaInfo(data);

    /// <summary>
    /// The order matters: the label stores a maximum silently and is written when the current count
    /// comes, so the maximum goes first. The words for no limit go last, to replace what the
    /// numbers wrote.
    /// </summary>
    public void SetGiftQuotaInfo(GiftGachaCoinUI data)
    {
        _OnSetGiftMaxEvent.Raise(data.giftMaxAmount);
        _OnSetGiftCurEvent.Raise(data.giftCurrentAmount);
        _OnSetGetMaxEvent.Raise(data.getMaxAmount);
        _OnSetGetCurEvent.Raise(data.getCurrentAmount);
        _OnSetGiftRemain.Raise(data.giftMaxAmount - data.giftCurrentAmount);
        var noLimit = Wording.Of("petGift.noLimit");
        // With a maximum of -1 and 3 sent, the labels first get "3 / -1" and a remainder of -4;
        // these two events then write the words for no limit over both.
        if (data.giftMaxAmount < 0)
        {
            _OnGiftInfinityEvent.Raise(noLimit);
            _OnCoinRemainInfinityEvent.Raise(noLimit);
        }

        if (data.getMaxAmount < 0)
            _OnGetInfinityEvent.Raise(noLimit);
    }

    /// <summary>Of each colour as many can be chosen as there are.</summary>
    public void SetGiftAmountValue(Dictionary<string, object?> data)
    {
        // Events and colours are paired by place, so the first one reads "blueStone". A count
        // below zero becomes 0, which leaves nothing to choose.
        foreach (var (zone, color) in _OnExchangeZoneEvent.Zip((string[])["blue", "red", "green"]))
            zone.Raise(new() { attribute = color, amount = Math.Max(0, data.Int($"{color}Stone")) });
    }

    /// <summary>Another name is another player: who was found before is not meant any more.</summary>
    public void InertName(string name)
    {
        // This has to come first, because it puts an empty record in place of the old one. The
        // name then goes into the new record, whose empty uid keeps the send button off until a
        // player is found.
        CloseAllSendPage();
        _giftPlayerBaseInfo.name = name;
        _PageActiveEvent[0].Raise(true);
    }

    public void CheckEmptyInert()
    {
        // A name of nothing but spaces counts as empty. Trimming serves the test alone; the name
        // is sent as it was written.
        if (_giftPlayerBaseInfo.name.Trim().Length == 0)
            WindowManager.Instance.Alert(Wording.Of("petGift.who"));
        else
            PassRecipientToApi();
    }

    /// <summary>
    /// The name is remembered before the event is raised, so that even the quickest reply finds it
    /// to compare with.
    /// </summary>
    public void PassRecipientToApi() => _OnCallGiftPlayerApiEvent.Raise(_inertName = _giftPlayerBaseInfo.name);

    /// <summary>Who was looked for before another name was written is not wanted any more.</summary>
    public void SetRecipientInfo(PlayerInfomation info)
    {
        // If "Ann" was asked for and "Anna" is written by now, the reply for "Ann" is dropped. An
        // empty uid means that nobody was found, and the page stays as it is.
        if (_giftPlayerBaseInfo.name != _inertName || info.uid.Length == 0)
            return;
        // Closing wipes the receiver, so it must come before the new one is stored.
        CloseAllSendPage();
        _giftPlayerBaseInfo = info;
        ShowRecipientInfo();
        ShowSettingCoinPage(true);
        // The check made while closing saw no receiver and turned the button off. Amounts chosen
        // earlier are still there, so it may be usable at once.
        Check();
    }

    public void ShowRecipientInfo()
    {
        _PageActiveEvent[2].Raise(true);
        _OnSetRecipientNameEvent.Raise(_giftPlayerBaseInfo.name);
        _OnSetRecipientUidEvent.Raise(_giftPlayerBaseInfo.uid);
        _OnSetRecipientAvatarEvent.Raise(_giftPlayerBaseInfo.avatar);
    }

    public void GetGiftGachaCoinData(CombineZoneAndGiftApiData data)
    {
        // An amount replaces the earlier one of its colour and is not added to it. An unknown
        // colour changes nothing.
        switch (data.attributeIndex)
        {
            case "blue":
                _giftGachaCoinSummary.BlueGachaCoinAmount = data.amount;
                break;
            case "red":
                _giftGachaCoinSummary.RedGachaCoinAmount = data.amount;
                break;
            case "green":
                _giftGachaCoinSummary.GreenGachaCoinAmount = data.amount;
                break;
        }

        Check();
    }

    /// <summary>Before the player is asked whether he means it.</summary>
    public void CovertSumToEx()
    {
        // The places are blue, red and green, as in the other arrays of the page; whoever listens
        // knows the colour by the place alone.
        _OnConfirmPagesEvent[0].Raise(_giftGachaCoinSummary.BlueGachaCoinAmount);
        _OnConfirmPagesEvent[1].Raise(_giftGachaCoinSummary.RedGachaCoinAmount);
        _OnConfirmPagesEvent[2].Raise(_giftGachaCoinSummary.GreenGachaCoinAmount);
    }

    public void CallActionApi()
    {
        // The uid is taken at the moment of the confirmation. If the receiver was cleared while
        // the question stood open, it is empty and nothing is sent.
        _giftGachaCoinSummary.Recipient = _giftPlayerBaseInfo.uid;
        if (_giftGachaCoinSummary.Recipient.Length > 0)
            _OnCallGiftActionApiEvent.Raise(_giftGachaCoinSummary);
    }

    /// <summary>The next gift begins with nobody and nothing.</summary>
    public void BackToFistPage()
    {
        // The amounts must be new before InertName runs, since its check reads them. The number
        // fields and the name field keep their own values and have to be reset as well.
        _giftGachaCoinSummary = new();
        foreach (var zone in Stones)
            zone.Number.FinalNum = 0;
        NameField.Text = "";
        InertName("");
    }

    /// <summary>Nobody is meant any more; what was chosen for him stays.</summary>
    public void CloseAllSendPage()
    {
        // Hides all steps, whichever was open, so a caller that wants one in sight must raise it
        // afterwards.
        _giftPlayerBaseInfo = new();
        foreach (var step in _PageActiveEvent)
            step.Raise(false);
        ShowSettingCoinPage(false);
        Check();
    }

    public void ShowSettingCoinPage(bool show) => _OnCoinPageLayoutStatusEvent.Raise(show);

    /// <summary>
    /// Both a found player and at least one stone are needed: a written name without a uid is not
    /// enough, nor are three stones for nobody. It does not follow the fields by itself, so it must
    /// be called after either of them changes.
    /// </summary>
    void Check() => Send.Usable = _giftPlayerBaseInfo.uid.Length > 0 && _giftGachaCoinSummary.Count > 0;

    /// <summary>
    /// Draws the page and joins its parts to the events of the view. Nothing is asked of the server
    /// here; until the first reply the limits show a dash.
    /// </summary>
    static PetSystemExploreGiftPageUI Build(SceneObject page)
    {
        var facts = page.Child("Facts").At(-300, 113, 500, 66);
        facts.Draw(Look.Well);
        var card = page.Child("Gift").At(272, -82, 590, 456);
        card.Draw(Look.Well);
        var field = card.Field("petGift.name", -66, 190, 400, 50);
        var find = card.Button("gift.find", Tone.Blue, 214, 190, 124, 50, 18);
        // This hint and the person below stand in the same place, so one must be hidden when the
        // other is shown. Steps 0 and 2 switch them.
        var nobody = card.Child("Nobody").At(0, 100, 540, 100);
        nobody.Child("Words").At(0, 0, 500, 60).Write("", Styles.Text.Sized(20).Colored(Palette.PaleGold)).Speak("petGift.who");
        var person = card.Child("Person").At(0, 100, 540, 100);
        person.Active = false;
        var ui = page.Add(
            new PetSystemExploreGiftPageUI
            {
                NameField = field,
                Stones = [.. Enumerable.Range(0, 3).Select(place => Zone(card, place))],
                Send = card.Button("petGift.send", Tone.Green, 0, -182, 270, 64, 24),
            }
        );
        Limit(facts.Fact("📤", "petGift.out", -166, 0, 160), ui._OnSetGiftMaxEvent, ui._OnSetGiftCurEvent, ui._OnGiftInfinityEvent);
        Limit(facts.Fact("📥", "petGift.in", 0, 0, 160), ui._OnSetGetMaxEvent, ui._OnSetGetCurEvent, ui._OnGetInfinityEvent);
        var left = facts.Fact("🎁", "petGift.left", 166, 0, 160);
        left.Text = "–";
        // Two events write this one label and the later one wins, which is why SetGiftQuotaInfo
        // raises the words after the number.
        left.Follow(ui._OnSetGiftRemain, static count => $"{count}");
        left.Follow(ui._OnCoinRemainInfinityEvent);
        ui._OnSetRecipientAvatarEvent.To(person.Face(-96, 0, 84), static (face, url) => face.PhotoStickerUrl = url);
        person
            .Child("Name")
            .At(120, 10, 300, 44)
            .Write("", Styles.Golden.Sized(28) with { Across = Align.Start })
            .Follow(ui._OnSetRecipientNameEvent);
        person
            .Child("Uid")
            .At(120, -22, 300, 24)
            .Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold))
            .Follow(ui._OnSetRecipientUidEvent, static uid => $"ID {uid}");
        // Zone and event are matched by place. Each zone gets the number of stones at hand, is
        // dimmed and locked while no receiver is found, and hands the chosen amount back.
        foreach (var (zone, told) in ui.Stones.Zip(ui._OnExchangeZoneEvent))
        {
            told.To(zone, static (z, stones) => z.SetExchangeZoneData(stones));
            // They wait in sight for whom they are.
            ui._OnCoinPageLayoutStatusEvent.To(zone.Owner.Add(new Group()), static (stones, isFree) =>
                (stones.Touchable, stones.Alpha) = (isFree, isFree ? 1 : 0.45f)
            );
            zone._PassApiReqEvent.To(ui, static (u, stones) => u.GetGiftGachaCoinData(stones));
        }

        field.OnChange.To(ui, static (u, name) => u.InertName(name));
        field.OnSubmit.To(ui, static (u, _) => u.CheckEmptyInert());
        find.OnClick.To(ui, static u => u.CheckEmptyInert());
        ui._PageActiveEvent[0].To(nobody, static (n, isShown) => n.Active = isShown);
        ui._PageActiveEvent[2].To(person, static (p, isShown) => p.Active = isShown);
        // Filled by the confirm events and read for the question, so the words show the same
        // amounts that are about to be sent.
        var sum = new int[3];
        foreach (var (color, told) in ui._OnConfirmPagesEvent.Index())
            told.To(count => sum[color] = count);
        ui.Send.OnClick.To(ui, u =>
        {
            // This must run before the question is worded, as it is what fills the sum. The gift
            // itself is handed on as the action of the question.
            u.CovertSumToEx();
            WindowManager.Instance.Confirm(Wording.Format("petGift.sure", u._giftPlayerBaseInfo.name, WordsOf(sum)), u.CallActionApi);
        });
        // The first state is raised after all listeners are joined, so that they hear it: colours
        // with no stones, all steps closed, then the hint in sight.
        ui.SetGiftAmountValue([]);
        ui.CloseAllSendPage();
        ui._PageActiveEvent[0].Raise(true);
        return ui;
    }

    /// <summary>Says how many there were of how many.</summary>
    static void Limit(Label label, IntEvent max, IntEvent current, StringEvent noLimit)
    {
        // Both values are kept between events. A maximum of 10 is only stored; a count of 3 then
        // writes "3 / 10", and the words for no limit reuse that 3.
        var (count, limit) = (0, "");
        label.Text = "–";
        max.To(most => limit = $"{most}");
        label.Follow(current, now => $"{count = now} / {limit}");
        label.Follow(noLimit, words => $"{count} / {words}");
    }

    /// <param name="stones">Blue, red and green.</param>
    static string WordsOf(int[] stones) =>
        string.Join(
            "  ",
            stones.Zip((string[])["🔵", "🔴", "🟢"]).Where(static one => one.First > 0).Select(static one => $"{one.Second} {one.First}")
        );

    static PetSystemExchangeZone Zone(SceneObject card, int place)
    {
        // Places 0, 1 and 2 give -188, 0 and 188, so the middle stone stands in the centre of the
        // card.
        var x = (place - 1) * 188;
        card.Child("Stone").At(x, 6, 60, 60).Draw(Look.Stone(Zelk.Sheets.Pets.Elements[place]));
        return PetSystemExchangeZone.Build(card, x, -84);
    }
}
