/// <summary>The older mailbox's window: messages and pictures in one column.</summary>
public sealed class MailMainUIControl : Component
{
    const float Wide = 860,
        High = 620;
    const double Leaving = 0.6;

    /// <summary>What came out of the last message.</summary>
    MailBoxCollectResultResponse _got = new();

    readonly List<MailUIControl> _messages = [];
    readonly List<SceneObject> _rows = [];

    public required SceneObject Column { get; init; }

    public required CoinFlight Coins { get; init; }

    public required Pool MailSample { get; init; }

    public required Pool BannerSample { get; init; }

    /// <summary>Whether there is nothing in the box.</summary>
    public readonly BoolEvent _OnHaveLetter = new();

    public readonly SceneEvent _OnOpenPanel = new(),
        _CloseMailPanel = new();

    /// <summary>With all that is to be seen.</summary>
    public readonly MailDataResponseEvent _OnOpenMailPanel = new();

    public readonly MailDataCollectResponseEvent _OnCollectResponse = new();

    public bool isOpen { get; private set; }

    /// <returns>Opens the window.</returns>
    public static Action Build(ScenePlaces places)
    {
        var scene = places.Scene;
        var box = scene.Child("Older mail").Add(new MailBoxProxy { _RpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(scene, "mail.board", Wide, High, d => Fill(d, box, places.Coins));
        box._OnOpenPanel.To(dialog, static d => d.Open());
        box._OnCollectResponse.To(places.Lights, static (l, _) => l.getLight());
        NewDay.Watch(dialog, box.Request);
        if (DeveloperTools.AreOn)
            box.Owner.Add(new ToolPage { Title = "mail.board", Fill = page => FillTrial(page, box) });
        return box.Request;
    }

    public void OpenPanel()
    {
        isOpen = true;
        _OnOpenPanel.Raise();
    }

    public void CloseMailUI()
    {
        isOpen = false;
        _CloseMailPanel.Raise();
    }

    /// <summary>What comes when the player has gone on is not shown: the box is asked again when he comes back.</summary>
    public void OpenMailUI(MailBoxListResponse response)
    {
        if (!isOpen)
            return;
        _OnOpenMailPanel.Raise(response);
        _OnHaveLetter.Raise(response.IsEmpty);
    }

    public void GetCollctResponse(MailBoxCollectResponse response) => _OnCollectResponse.Raise(response);

    public void OnClickResponse(MailBoxCollectResponse response) => GetCollctResponse(response);

    public void CreateMail(MailBoxListResponse response)
    {
        ClearMailData();
        foreach (var one in response.InOrder())
        {
            var row = (one is MailMsg ? MailSample : BannerSample).Spawn(Column);
            _rows.Add(row);
            if (one is MailMsg message)
            {
                MailMsgSetting(row, message);
                continue;
            }

            var banner = row.Get<BannerUIControl>()!;
            banner.Init();
            banner.MailBannerSetting((MailBanner)one);
        }
    }

    public void MailMsgSetting(SceneObject obj, MailMsg msg)
    {
        var row = obj.Get<MailUIControl>()!;
        row.Init();
        row.MailMsgSetting(msg);
        _messages.Add(row);
    }

    public void ClearMailData()
    {
        while (_rows.Count > 0)
            ClearMailData(_rows[^1]);
    }

    public void ClearMailData(SceneObject obj)
    {
        obj.Despawn();
        _rows.Remove(obj);
        _messages.RemoveAll(message => message.Owner == obj);
    }

    /// <summary>What was taken goes, but not at once: whoever presses twice doesn't mean the row below.</summary>
    public void DoCollectResponse(MailBoxCollectResponse response)
    {
        if (response.errorData is { } error)
            Debug.Log($"[ERROR] Collect Error! CODE: {error.ErrorID}, Message: {error.ErrorMessage}");
        var id = response.id.id;
        if (response.errorData is not null || response.resultData is null || _messages.Find(message => message.MailId == id) is not { } row)
            return;
        _got = response.resultData;
        MailBoxProxy.Instance.RemoveMail(id);
        _messages.Remove(row);
        row.Collect.Owner.Active = false;
        MailBoxProxy.Instance._BoxChipStartPos = MailBoxProxy.Instance._BoxTicketStartPos = row.Collect.Owner;
        Run(Leave(row, id));
    }

    /// <summary>The box as it would be without a server.</summary>
    static void FillTrial(SceneObject page, MailBoxProxy box)
    {
        Press("mail.trial", Tone.Green, 60, MailBoxParameter.ControlType.OffLineTestData);
        Press("tools.fromServer", Tone.Grey, -20, MailBoxParameter.ControlType.OnlineNormal);

        void Press(string key, Tone tone, float y, MailBoxParameter.ControlType from) =>
            page.Button(key, tone, 0, y, 420, 60)
                .OnClick.To(() =>
                {
                    box._MailBoxParameter.MailBoControlType = from;
                    box.Init();
                    if (from == MailBoxParameter.ControlType.OnlineNormal)
                    {
                        box.Request();
                        return;
                    }

                    box._OnOpenPanel.Raise();
                    box._OnResponse.Raise(box.CurrentMailBoxResponse);
                });
    }

    IEnumerator<Wait> Leave(MailUIControl row, string id)
    {
        yield return Wait.Seconds(Leaving);
        // It may show another one by now.
        if (row.MailId != id || !_rows.Contains(row.Owner))
            yield break;
        ClearMailData(row.Owner);
        _OnHaveLetter.Raise(MailBoxProxy.Instance.CurrentMailBoxResponse.IsEmpty);
    }

    static void Fill(Dialog dialog, MailBoxProxy box, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var list = panel.List(0, -36, Wide - 92, High - 150);
        var none = panel.Child("None").At(0, -36, Wide - 160, 60).Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("mail.none").Owner;
        none.Active = false;
        var window = panel.Add(
            new MailMainUIControl
            {
                Coins = coins,
                Column = list.Content,
                MailSample = panel.Child("Messages").Add(new Pool { Template = "MailSample", Build = MailUIControl.Build }),
                BannerSample = panel.Child("Banners").Add(new Pool { Template = "BannerSample", Build = BannerUIControl.Build }),
            }
        );
        window._OnHaveLetter.To(none, static (n, isEmpty) => n.Active = isEmpty);
        dialog.OnOpen.To(window, static w => w.OpenPanel());
        dialog.OnClose.To(window, static w => w.CloseMailUI());
        box._OnResponse.To(window, static (w, response) => w.OpenMailUI(response));
        window._OnOpenMailPanel.To(window, static (w, response) => w.CreateMail(response));
        box._OnCollectResponse.To(window, static (w, response) => w.GetCollctResponse(response));
        window._OnCollectResponse.To(window, static (w, response) => w.DoCollectResponse(response));
        box._OnChip.To(window, static (w, from, _) =>
        {
            if (w._got.chip > 0)
                w.Coins.Fly(from, w._got.chip);
        });
        box._OnTicket.To(window, static (w, _, total) =>
        {
            if (w._got.ticket > 0)
                WindowManager.Instance.Prompt($"+{w._got.ticket:N0} 💎  ({total:N0})");
        });
    }
}

/// <summary>What all in the column have in common: their row, and the way to a page.</summary>
public abstract class MailBaseUI : Component
{
    protected const float Wide = 736;

    protected static void Begin(SceneObject row, float high)
    {
        row.Size = new Vector2(Wide, high);
        row.Draw(Look.Tab(false));
    }

    protected static void OpenURL(string url)
    {
        if (url.Length > 0)
            PageReader.Open(url);
    }

    /// <summary>Leaves for another scene.</summary>
    public static void GoPath(string path)
    {
        if (path.Length > 0)
            ShortCuter.Instance.GoTo(path);
    }
}

/// <summary>Shows the one of several buttons that a message has.</summary>
public sealed class MailButtonSwitcher : Component
{
    public sealed class StateMailEvent(eMailClickState state)
    {
        public eMailClickState State { get; } = state;

        public readonly SceneEvent OnEnter = new();

        public readonly IntEvent _OnStateChanged = new();
    }

    StateMailEvent _Current = new(eMailClickState.eMailClickTypeNone);

    public StateMailEvent[] _StateEvents { get; init; } =
    [
        new(eMailClickState.eMailClickStateMsgAnnouncement),
        new(eMailClickState.eMailClickTypeMsgOfficialGift),
        new(eMailClickState.eMailClickTypeMsgShareGift),
    ];

    public eMailClickState State
    {
        get => _Current.State;
        set
        {
            if (Array.Find(_StateEvents, one => one.State == value) is not { } entry)
                return;
            _Current = entry;
            entry._OnStateChanged.Raise((int)value);
            entry.OnEnter.Raise();
        }
    }
}

/// <summary>One message: who sends it, and what can be taken out.</summary>
public sealed class MailUIControl : MailBaseUI
{
    /// <summary>What a message of that kind fills of its row.</summary>
    public sealed class StateMailTypeEvent(eMailMsgType state)
    {
        public eMailMsgType State { get; } = state;

        public readonly SceneEvent OnEnter = new();

        public readonly MailMsgResponseEvent _OnTypeControl = new();

        public readonly StringEvent _OnPic = new(),
            _OnPhotoSticker = new(),
            _OnName = new(),
            _OnContent = new();

        public readonly SpriteEvent _OnPhotoStickerOfficial = new(),
            _OnSprite = new();

        public readonly MailButtonEvent _OnButtonSet = new();

        public readonly BoolEvent _OnButtonShow = new();

        public readonly DoubleEvent _OnChip = new();

        public readonly FloatEvent _OnTicket = new();
    }

    /// <summary>What lies in it.</summary>
    public sealed class StateMailGiftTypeEvent(eMailGiftType state)
    {
        public eMailGiftType State { get; } = state;

        public readonly SceneEvent OnEnter = new(),
            OnClick = new();
    }

    const float High = 104;

    MailMsg _MsgData = new();
    eMailClickState _MailClickState = eMailClickState.eMailClickTypeNone;
    StateMailTypeEvent _CurrentMailType = new(eMailMsgType.eMailTypeMsgNone);
    StateMailGiftTypeEvent _CurrentMailGiftType = new(eMailGiftType.eMailGiftTypeWithNone);

    public required Button Collect { get; init; }

    public StateMailTypeEvent[] _StateMailTypeEvents { get; } =
    [new(eMailMsgType.eMailMsgTypeAnnouncement), new(eMailMsgType.eMailTypeMsgGift), new(eMailMsgType.eMailTypeMsgShare)];

    public StateMailGiftTypeEvent[] _StateMailGiftTypeEvents { get; } =
    [
        new(eMailGiftType.eMailGiftTypeWithChip),
        new(eMailGiftType.eMailGiftTypeWithTicket),
        new(eMailGiftType.eMailGiftTypeWithChipTicket),
        new(eMailGiftType.eMailGiftTypeWithNothing),
    ];

    public readonly MailMsgResponseEvent _OnStart = new();

    public readonly SceneEvent _OnAnnouncementBtnClick = new(),
        _OnOfficialGiftBtnClick = new(),
        _OnShareGiftBtnClick = new();

    public string MailId => _MsgData.id;

    public eMailMsgType MailTypeState
    {
        get => _CurrentMailType.State;
        set => _CurrentMailType = Array.Find(_StateMailTypeEvents, one => one.State == value) ?? _CurrentMailType;
    }

    public eMailGiftType MailGiftTypeState
    {
        get => _CurrentMailGiftType.State;
        set
        {
            if (Array.Find(_StateMailGiftTypeEvents, one => one.State == value) is not { } entry)
                return;
            _CurrentMailGiftType = entry;
            entry.OnEnter.Raise();
        }
    }

    static MailBoxProxy Box => MailBoxProxy.Instance;

    public static void Build(SceneObject row)
    {
        Begin(row, High);
        var (collect, go) = (
            row.Button("mail.collect", Tone.Green, Wide / 2 - 84, 0, 132, 48, 17),
            row.Button("mail.go", Tone.Blue, Wide / 2 - 84, 0, 132, 48, 17)
        );
        var message = row.Add(new MailUIControl { Collect = collect });
        message._OnStart.To(message, static (m, data) => m.SetMsgMailType(data));
        message._OnStart.To(message, static (m, data) => m.SetMsgGiftType(data));
        message._OnStart.To(message, static (m, data) => m.SetClickType(data));
        var buttons = row.Add(new MailButtonSwitcher());
        foreach (var state in buttons._StateEvents)
            state._OnStateChanged.To(shown =>
                (collect.Owner.Active, go.Owner.Active) = (
                    shown != (int)eMailClickState.eMailClickStateMsgAnnouncement,
                    shown == (int)eMailClickState.eMailClickStateMsgAnnouncement
                )
            );
        message.Show(row, buttons);
        // News that lead nowhere have none.
        foreach (var kind in message._StateMailTypeEvents)
            kind._OnButtonShow.To(go, static (g, isShown) => g.Owner.Active &= isShown);
        foreach (var button in (Button[])[collect, go])
            button.OnClick.To(message, static m => m.RunEvent());
    }

    /// <summary>All kinds fill one row; only shared ones show a game beside the face.</summary>
    void Show(SceneObject row, MailButtonSwitcher buttons)
    {
        var face = TalksPage.Photo(row.Child("Face").At(-Wide / 2 + 56, 0, 68, 68), 68);
        var game = row.Child("Game").At(-Wide / 2 + 84, -26, 34, 34).Add(new Image());
        var name = row.Child("Name").At(-66, 32, 360, 26).Write("", Styles.Name.Sized(19));
        var content = row.Child("Content").At(-66, 6, 360, 26).Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold));
        var rewards = RewardStrip.Build(row, -66, -27, 360, 30);
        rewards.Owner.Get<RowLayout>()!.Across = Align.Start;
        foreach (var kind in _StateMailTypeEvents)
        {
            kind._OnTypeControl.To(game, static (g, _) => g.Sprite = null);
            kind._OnPhotoStickerOfficial.To(face, static (f, picture) => f.SpriteBasicPicture = picture);
            foreach (var picture in (StringEvent[])[kind._OnPic, kind._OnPhotoSticker])
                picture.To(face, static (f, url) => f.PhotoStickerUrl = url);
            kind._OnName.To(name, static (n, text) => n.Text = text);
            kind._OnContent.To(content, static (c, text) => c.Text = text);
            kind._OnButtonSet.To(buttons, static (b, state) => b.State = state);
            kind._OnTicket.To(rewards, (r, ticket) => r.Show(Reward.Read(new() { ["chip"] = _MsgData.chip, ["diamond"] = ticket })));
        }

        _StateMailTypeEvents[(int)eMailMsgType.eMailTypeMsgShare]._OnSprite.To(game, static (g, picture) => g.Sprite = picture);
    }

    /// <summary>Empties the row, whatever it showed before.</summary>
    public void Init()
    {
        _MsgData = new();
        var kind = _CurrentMailType;
        foreach (var text in (StringEvent[])[kind._OnPhotoSticker, kind._OnName, kind._OnPic, kind._OnContent])
            text.Raise("");
        kind._OnButtonSet.Raise(eMailClickState.eMailClickTypeNone);
        kind._OnButtonShow.Raise(true);
        kind._OnChip.Raise(0);
        kind._OnTicket.Raise(0);
    }

    public void SetMsgMailType(MailMsg data) => MailTypeState = (eMailMsgType)data.class1;

    public void SetMsgGiftType(MailMsg data) =>
        MailGiftTypeState = (data.chip > 0, data.ticket > 0) switch
        {
            (true, true) => eMailGiftType.eMailGiftTypeWithChipTicket,
            (true, false) => eMailGiftType.eMailGiftTypeWithChip,
            (false, true) => eMailGiftType.eMailGiftTypeWithTicket,
            _ => eMailGiftType.eMailGiftTypeWithNothing,
        };

    public void SetClickType(MailMsg data) => _MailClickState = SetButtonState(data, null);

    /// <summary>What the button of a message does, or that of a picture.</summary>
    public static eMailClickState SetButtonState(MailMsg? msgData, MailBanner? bannerData)
    {
        if (msgData is null == bannerData is null)
        {
            Debug.Log("[LOG] ButtonState Set Error.");
            return eMailClickState.eMailClickTypeNone;
        }

        var state = msgData?.class1 ?? (int)bannerData!.MailClickTypeState;
        return state is >= 0 and < (int)eMailClickState.eMailClickTypeNone ? (eMailClickState)state : eMailClickState.eMailClickTypeNone;
    }

    public void CheckGamePic(string picIndexAddress, eMailMsgType msgType) =>
        _CurrentMailType._OnSprite.Raise(
            msgType switch
            {
                eMailMsgType.eMailTypeMsgShare => MailBoxProxy.GetGameSprite(picIndexAddress),
                eMailMsgType.eMailTypeMsgGift => Box.GetGameSpriteFromMailParameter("giftPic"),
                _ => Box.GetGameSpriteFromMailParameter("OfficialGM"),
            }
        );

    public void MailMsgSetting(MailMsg data)
    {
        _MsgData = data;
        _OnStart.Raise(data);
        var kind = _CurrentMailType;
        kind._OnTypeControl.Raise(data);
        if (kind.State == eMailMsgType.eMailTypeMsgShare)
        {
            kind._OnPhotoStickerOfficial.Raise(Box.GetGameSpriteFromMailParameter("giftPic"));
            kind._OnPhotoSticker.Raise(data.from?.pic ?? "");
            kind._OnName.Raise(data.from?.nickname ?? "");
            CheckGamePic(data.pic, kind.State);
        }
        else
        {
            kind._OnPhotoStickerOfficial.Raise(
                Box.GetGameSpriteFromMailParameter(kind.State == eMailMsgType.eMailTypeMsgGift ? "giftPic" : "OfficialGM")
            );
            kind._OnName.Raise(data.title);
            kind._OnPic.Raise(data.pic);
        }

        kind._OnButtonSet.Raise(_MailClickState);
        kind._OnButtonShow.Raise(kind.State != eMailMsgType.eMailMsgTypeAnnouncement || data.go is not null);
        kind._OnContent.Raise(data.body);
        kind._OnChip.Raise(data.chip);
        kind._OnTicket.Raise(data.ticket);
    }

    public void RunEvent()
    {
        _CurrentMailGiftType.OnClick.Raise();
        switch (_MailClickState)
        {
            case eMailClickState.eMailClickTypeMsgOfficialGift:
                _OnOfficialGiftBtnClick.Raise();
                Box.RequestClick(MailId);
                break;
            case eMailClickState.eMailClickTypeMsgShareGift:
                _OnShareGiftBtnClick.Raise();
                Box.RequestClick(MailId);
                break;
            case eMailClickState.eMailClickStateMsgAnnouncement:
                _OnAnnouncementBtnClick.Raise();
                if (_MsgData.go is { url.Length: > 0 } link)
                    OpenURL(link.url);
                else if (_MsgData.go is { path.Length: > 0 } way)
                    CallerProxy.Instance.Analysis(way.path);
                break;
        }
    }
}

/// <summary>Does what a picture's button stands for.</summary>
public sealed class BannerButtonSwitcher : Component
{
    public sealed class StateMailEvent(eMailBannerClickState state)
    {
        public eMailBannerClickState State { get; } = state;

        public readonly SceneEvent OnClick = new();
    }

    StateMailEvent _Current = new(eMailBannerClickState.eBannerClickTypeNone);

    public StateMailEvent[] _StateEvents { get; init; } =
    [
        new(eMailBannerClickState.eBannerClickStateBuy),
        new(eMailBannerClickState.eBannerClickStateWebView),
        new(eMailBannerClickState.eBannerClickStateBrowser),
        new(eMailBannerClickState.eBannerClickStateAppOpen),
    ];

    public eMailBannerClickState State
    {
        get => _Current.State;
        set => _Current = Array.Find(_StateEvents, one => one.State == value) ?? _Current;
    }

    public void Click() => _Current.OnClick.Raise();
}

/// <summary>One picture that sells something, or leads to a page or to a place in the game.</summary>
public sealed class BannerUIControl : MailBaseUI
{
    const float High = 150;

    static readonly Vector2 Picture = new(300, 134);

    MailBanner _BannerData = new();

    public required BannerButtonSwitcher Switcher { get; init; }

    public required Label Name { get; init; }

    public required Button Button { get; init; }

    /// <summary>What the button buys.</summary>
    string _product = "";

    public readonly MailBannerResponseEvent _OnStart = new();

    public readonly StringEvent _OnPicByUrl = new(),
        _OnBuyItem = new();

    public readonly SceneEvent OnClick = new();

    public string BannerId => _BannerData.id;

    public eMailBannerClickState MailClickTypeState => _BannerData.MailClickTypeState;

    public static void Build(SceneObject row)
    {
        Begin(row, High);
        var picture = row.Child("Picture").At((Picture.X - Wide) / 2 + 10, 0, Picture.X, Picture.Y);
        picture.Add(new Group { Clips = true, Rounding = 14 });
        var button = row.Button("", Tone.Gold, Wide / 2 - 214, -34, 240, 52, 18);
        var banner = row.Add(
            new BannerUIControl
            {
                Switcher = row.Add(new BannerButtonSwitcher()),
                Button = button,
                Name = row.Child("Name").At(Wide / 2 - 214, 30, 390, 60).Write("", Styles.Golden.Sized(23) with { Wrap = true }),
            }
        );
        banner._OnPicByUrl.To(NewsLook.Show(picture.Child("Image").Fill().Add(new Image()), static () => Picture));
        Action<BannerUIControl>[] ways =
        [
            static b => b._OnBuyItem.Raise(b._BannerData.refId),
            static b => MailBoxProxy.ShowWebView(b._BannerData.url, b._BannerData.goUrl, b._BannerData.goPath),
            static b => OpenURL(b._BannerData.url),
            static b => CallerProxy.Instance.Analysis(b._BannerData.path),
        ];
        foreach (var (way, state) in ways.Zip(banner.Switcher._StateEvents))
            state.OnClick.To(banner, way);
        banner._OnBuyItem.To(banner, static (b, _) => CallerProxy.Instance.IAPClick(b._product, ""));
        banner.OnClick.To(banner, static b => b.RunEvent());
        button.OnClick.To(banner, static b => b.ButtonClick());
    }

    public void Init() => _BannerData = new();

    public void MailBannerSetting(MailBanner data)
    {
        _BannerData = data;
        _OnStart.Raise(data);
        _OnPicByUrl.Raise(data.pic);
        SetBannerClickType(data);
        (Name.Text, Button.TextOf().Text) = data is { MailClickTypeState: eMailBannerClickState.eBannerClickStateBuy, buy: [var offer, ..] }
            ? ($"🥇 {(double.TryParse(offer.chip, out var gold) ? gold : 0):N0}", $"{offer.currency} {offer.price}")
            : (
                NewsLook.NameOf(data.pic),
                Refusals.Text(data.MailClickTypeState == eMailBannerClickState.eBannerClickStateWebView ? "mail.view" : "mail.go")
            );
    }

    public void SetBannerClickType(MailBanner data)
    {
        Switcher.State = data.MailClickTypeState;
        SetIAPButtonID(data.buy.FirstOrDefault()?.productId ?? "");
    }

    /// <summary>One that has nothing to sell can't be bought.</summary>
    public void SetIAPButtonID(string ID) =>
        (_product, Button.Usable) = (ID, ID.Length > 0 || MailClickTypeState != eMailBannerClickState.eBannerClickStateBuy);

    public void RunEvent() => Switcher.Click();

    public void ButtonClick() => OnClick.Raise();
}
