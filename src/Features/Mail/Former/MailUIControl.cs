/// <summary>What all in the column have in common: their row, and the way to a page.</summary>
public abstract class MailBaseUI : Component
{
    protected const float Wide = 736;

    /// <summary>What stands in the row, and since when it has been in the box.</summary>
    public eMailMainType mailType = eMailMainType.eMailMainTypeMsg;

    public string createDate = "";

    protected static void Begin(SceneObject row, float high)
    {
        row.Size = new Vector2(Wide, high);
        row.Draw(Look.Tab(false));
    }

    /// <summary>
    /// An empty address is passed over. Null would throw, so callers must hand in a string.
    /// </summary>
    protected static void OpenURL(string url)
    {
        if (url.Length > 0)
            PageReader.OpenOutside(url);
    }

    /// <summary>Leaves for another scene.</summary>
    public static void GoPath(string path)
    {
        if (path.Length > 0)
            ShortCuter.Instance.GoTo(path);
    }
}

/// <summary>One message: who sends it, and what can be taken out.</summary>
public sealed class MailUIControl : MailBaseUI
{
    /// <summary>What a message of that kind fills of its row.</summary>
    public sealed class StateMailTypeEvent(eMailMsgType state) : MailState<eMailMsgType>(state)
    {
        public readonly SceneEvent OnEnter = new();

        public readonly MailMsgResponseEvent _OnTypeControl = new();

        public readonly StringEvent _OnPic = new(),
            _OnPhotoSticker = new(),
            _OnName = new(),
            _OnContent = new();

        /// <summary>For a row with room for a large face. Here all are small.</summary>
        public readonly StringEvent _OnPhotoStickerBigPic = new();

        public readonly SpriteEvent _OnPhotoStickerOfficial = new(),
            _OnSprite = new();

        public readonly MailButtonEvent _OnButtonSet = new();

        public readonly BoolEvent _OnButtonShow = new();

        /// <summary>
        /// Raised before _OnTicket, whose handler shows both amounts together.
        /// </summary>
        public readonly DoubleEvent _OnChip = new();

        public readonly FloatEvent _OnTicket = new();
    }

    /// <summary>What lies in it.</summary>
    public sealed class StateMailGiftTypeEvent(eMailGiftType state) : MailState<eMailGiftType>(state)
    {
        public readonly SceneEvent OnEnter = new(),
            OnClick = new();
    }

    /// <summary>
    /// High is the least height of a row: two texts at their least, 26 each, and 52 for the rewards
    /// make 104. Words is the width at which name and content wrap.
    /// </summary>
    const float High = 104,
        Words = 360;

    (Label Name, Label Content, SceneObject Rewards) _parts;

    /// <summary>
    /// SetClickType writes it from the message; MailMsgSetting chooses the button by it and
    /// RunEvent acts on it.
    /// </summary>
    eMailClickState _MailClickState = eMailClickState.eMailClickTypeNone;
    /// <summary>
    /// Starts outside the array, where Show hooks no handlers, so Init on a row that has had no
    /// message yet reaches no part of it.
    /// </summary>
    StateMailTypeEvent _CurrentMailType = new(eMailMsgType.eMailTypeMsgNone);
    StateMailGiftTypeEvent _CurrentMailGiftType = new(eMailGiftType.eMailGiftTypeWithNone);

    public required Button Collect { get; init; }

    /// <summary>
    /// Show reaches the gift entry with the number of its enum value as index, so its place here
    /// must match that number.
    /// </summary>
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

    /// <summary>
    /// Not null before a message is set or after Init, so MailId can be read at those times too.
    /// </summary>
    public MailMsg GetMsgData { get; private set; } = new();

    public string MailId => GetMsgData.id;

    public eMailMsgType MailTypeState
    {
        get => _CurrentMailType.State;
        // A kind without an entry leaves the last one standing. Nothing is raised here;
        // MailMsgSetting raises the kind's events afterwards.
        set => _StateMailTypeEvents.Change(ref _CurrentMailType, value);
    }

    public eMailGiftType MailGiftTypeState
    {
        get => _CurrentMailGiftType.State;
        set
        {
            // OnEnter is raised for the entry found, also when the same state is set again.
            if (_StateMailGiftTypeEvents.Change(ref _CurrentMailGiftType, value))
                _CurrentMailGiftType.OnEnter.Raise();
        }
    }

    static MailBoxProxy Box => MailBoxProxy.Instance;

    public static void Build(SceneObject row)
    {
        Begin(row, High);
        // Both buttons stand at x 284 (736 / 2 - 84), one over the other, so the switcher shows
        // one and hides the other.
        var (collect, go) = (
            row.Button("mail.collect", Tone.Green, Wide / 2 - 84, 0, 132, 48, 17),
            row.Button("mail.go", Tone.Blue, Wide / 2 - 84, 0, 132, 48, 17)
        );
        var message = row.Add(new MailUIControl { Collect = collect });
        // These three run inside _OnStart.Raise, and MailMsgSetting needs the kind and the click
        // state right after it.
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
        // Either button leads to RunEvent, which goes by _MailClickState and not by which one was
        // pressed.
        foreach (var button in (Button[])[collect, go])
            button.OnClick.To(message, static m => m.RunEvent());
    }

    /// <summary>All kinds fill one row; shared ones show a game beside the face.</summary>
    void Show(SceneObject row, MailButtonSwitcher buttons)
    {
        var face = TalksPage.Photo(row.Child("Face").At(-Wide / 2 + 56, 0, 68, 68), 68);
        var game = row.Child("Game").At(-Wide / 2 + 84, -26, 34, 34).Add(new Image());
        var name = row.Child("Name").Write("", Styles.Name.Sized(19) with { Wrap = true });
        var content = row.Child("Content").Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold) with { Wrap = true });
        var rewards = RewardStrip.Build(row, 0, 0, Words, 30);
        rewards.Owner.Get<RowLayout>()!.Across = Align.Start;
        // Kept for ResetLayout, which places them again whenever _OnTicket is raised.
        _parts = (name, content, rewards.Owner);
        // Shared by the handlers of all kinds in this row: _OnChip stores the amount here and
        // _OnTicket reads it. With 500 chips and 3 tickets, the 500 waits here until the 3 comes,
        // and then the strip is given both.
        var chips = 0.0;
        // The kinds are hooked to the same widgets, so whichever is current can fill the row
        // without hooking anew.
        foreach (var kind in _StateMailTypeEvents)
        {
            // Takes away the game picture of the message before. For gifts, the handler added
            // after this loop sets a new one, so this must be hooked first.
            kind._OnTypeControl.To(game, static (g, _) => g.Sprite = null);
            kind._OnPhotoStickerOfficial.To(face, static (f, picture) => f.SpriteBasicPicture = picture);
            foreach (var picture in (StringEvent[])[kind._OnPic, kind._OnPhotoSticker])
                picture.To(face, static (f, url) => f.PhotoStickerUrl = url);
            game.Follow(kind._OnSprite);
            kind._OnName.To(name, static (n, text) => n.Text = text);
            kind._OnContent.To(content, static (c, text) => c.Text = text);
            kind._OnButtonSet.To(buttons, static (b, state) => b.State = state);
            kind._OnChip.To(chip => chips = chip);
            kind._OnTicket.To(rewards, (r, ticket) => r.Show(Reward.Read(new() { ["chip"] = chips, ["diamond"] = ticket })));
            // Hooked after the strip's handler, since the layout looks at the strip's children.
            kind._OnTicket.To(this, static m => m.ResetLayout());
        }

        // The house's own carry a gift.
        _StateMailTypeEvents[(int)eMailMsgType.eMailTypeMsgGift]
            ._OnTypeControl.To(this, static (m, data) => m.CheckGamePic(data.pic, m.MailTypeState));
    }

    /// <summary>Empties the row, whatever it showed before.</summary>
    public void Init()
    {
        // The kind isn't reset along with the message: its events are the way to the widgets that
        // have to be emptied.
        GetMsgData = new();
        var kind = _CurrentMailType;
        foreach (var text in (StringEvent[])[kind._OnPhotoSticker, kind._OnName, kind._OnPic, kind._OnContent])
            text.Raise("");
        kind._OnButtonSet.Raise(eMailClickState.eMailClickTypeNone);
        kind._OnButtonShow.Raise(true);
        // Chips before tickets here too: the second event fills the strip from both and lays out
        // the row.
        kind._OnChip.Raise(0);
        kind._OnTicket.Raise(0);
    }

    /// <summary>However much a message says, its row has room for it.</summary>
    public void ResetLayout()
    {
        var (name, content, rewards) = _parts;
        var (above, below) = (RoomFor(name), RoomFor(content));
        // With rewards 52 is added, without them 19. Say the name takes 26, the content 61 and
        // there are rewards: 26 + 61 + 52 = 139. The name then stands at 49.5, the content at 6
        // and the strip at -44.5, counted from the middle of the row.
        var high = above + below + (rewards.Children.Count > 0 ? 52 : 19);
        Owner.Size = new Vector2(Wide, high = Math.Max(High, high));
        // By now high has been raised to at least 104, and the places are worked out from that.
        // The content begins where the name ends: in the example the name covers 62.5 to 36.5 and
        // the content 36.5 to -24.5, with 7 left free at the top.
        name.Owner.At(-66, (high - above) / 2 - 7, Words, above);
        content.Owner.At(-66, (high - below) / 2 - 7 - above, Words, below);
        rewards.At(-66, 25 - high / 2, Words, 30);

        // One more than the text wants when wrapped at 360, and at least 26 even for an empty
        // text.
        static float RoomFor(Label text) => Math.Max(26, text.Wanted(Words).Y + 1);
    }

    /// <summary>
    /// The cast doesn't check class1. The setter does, since it takes a kind only if there is an
    /// entry for it.
    /// </summary>
    public void SetMsgMailType(MailMsg data) => MailTypeState = (eMailMsgType)data.class1;

    /// <summary>
    /// With 200 chips and 0 tickets the pair is (true, false), which gives eMailGiftTypeWithChip.
    /// Zero and below count as none.
    /// </summary>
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
        // True when both are null or both are given, while exactly one is wanted. Past this check
        // a null msgData means bannerData is there, which the ! below depends on.
        if (msgData is null == bannerData is null)
        {
            Debug.Log("[LOG] ButtonState Set Error.");
            return eMailClickState.eMailClickTypeNone;
        }

        // For a message class1 serves twice, as its kind in SetMsgMailType and as its click state
        // here, so the numbers of the two enums must agree.
        var state = msgData?.class1 ?? (int)bannerData!.MailClickTypeState;
        // Numbers from 0 to just below eMailClickTypeNone are taken as they are. Others, such as
        // -1, become eMailClickTypeNone, for which RunEvent has no case.
        return state is >= 0 and < (int)eMailClickState.eMailClickTypeNone ? (eMailClickState)state : eMailClickState.eMailClickTypeNone;
    }

    /// <summary>
    /// Raised on the current kind, so the kind must be set beforehand. picIndexAddress counts for
    /// shared messages alone; the rest get a picture by a fixed name.
    /// </summary>
    public void CheckGamePic(string picIndexAddress, eMailMsgType msgType) =>
        _CurrentMailType._OnSprite.Raise(
            msgType switch
            {
                eMailMsgType.eMailTypeMsgShare => MailBoxProxy.GetGameSprite(picIndexAddress),
                eMailMsgType.eMailTypeMsgGift => Box.GetGameSpriteFromMailParameter("giftPic"),
                _ => Box.GetGameSpriteFromMailParameter("OfficialHeadPic"),
            }
        );

    public void MailMsgSetting(MailMsg? data)
    {
        // Without data the row keeps what it shows.
        if (data is null)
            return;
        GetMsgData = data;
        _OnStart.Raise(data);
        // Read after _OnStart, which may have switched the kind. Read earlier, the events would go
        // out through the old one.
        var kind = _CurrentMailType;
        // Comes before the pictures, as its handler clears the game picture.
        kind._OnTypeControl.Raise(data);
        if (kind.State == eMailMsgType.eMailTypeMsgShare)
        {
            kind._OnPhotoStickerOfficial.Raise(Box.GetGameSpriteFromMailParameter("giftPic"));
            // A missing sender gives an empty address and an empty name.
            kind._OnPhotoSticker.Raise(data.from?.pic ?? "");
            kind._OnName.Raise(data.from?.nickname ?? "");
            // It may be of no game.
            kind._OnSprite.Raise(MailBoxProxy.GetGameSprite(data.pic) ?? Box.GetGameSpriteFromMailParameter(data.pic));
        }
        else
        {
            kind._OnPhotoStickerOfficial.Raise(Box.GetGameSpriteFromMailParameter("OfficialGM"));
            kind._OnName.Raise(data.title);
            kind._OnPic.Raise(data.pic);
        }

        kind._OnButtonSet.Raise(_MailClickState);
        // Must follow _OnButtonSet. The handler uses &=, so it can hide the go button but not show
        // it; the other way round, the switcher would show it again. An announcement with no go
        // ends with no button.
        kind._OnButtonShow.Raise(kind.State != eMailMsgType.eMailMsgTypeAnnouncement || data.go is not null);
        kind._OnContent.Raise(data.body);
        kind._OnChip.Raise(data.chip);
        // Comes last because its handlers measure the row, and the texts and the chips must be in
        // place by then.
        kind._OnTicket.Raise(data.ticket);
    }

    /// <summary>Each button runs what it stands for by itself.</summary>
    public void ButtonClick() { }

    public void RunEvent()
    {
        // Raised for each press, before the click state is looked at.
        _CurrentMailGiftType.OnClick.Raise();
        switch (_MailClickState)
        {
            case eMailClickState.eMailClickTypeMsgOfficialGift:
                _OnOfficialGiftBtnClick.Raise();
                // The press sends the id and no more; the row stays until the reply reaches
                // DoCollectResponse.
                Box.RequestClick(MailId);
                break;
            case eMailClickState.eMailClickTypeMsgShareGift:
                _OnShareGiftBtnClick.Raise();
                Box.RequestClick(MailId);
                break;
            case eMailClickState.eMailClickStateMsgAnnouncement:
                _OnAnnouncementBtnClick.Raise();
                // An address comes before a path: with both, the page opens. With neither, or
                // without go, nothing more happens.
                if (GetMsgData.go is { url.Length: > 0 } link)
                    OpenURL(link.url);
                else if (GetMsgData.go is { path.Length: > 0 } way)
                    CallerProxy.Instance.Analysis(way.path);
                break;
        }
    }
}
