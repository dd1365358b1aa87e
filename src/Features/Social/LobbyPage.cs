/// <summary>Where all players talk.</summary>
static class LobbyPage
{
    const float Strip = 34;

    /// <summary>A pen that moves while the player writes.</summary>
    static readonly Controller Writing = new Controller()
        .Parameter("KeyIn")
        .State("Rest", new Clip(0.15f).Move(Motions.Fade(0, 0), length: 0.15f))
        .State("Write", new Clip(0.9f, loops: true).Move(Motions.Fade(1, 1), length: 0.9f).Move(Motions.Swing(14), length: 0.9f))
        .When("KeyIn", Compare.Equal, 1, to: "Write", from: "Rest")
        .When("KeyIn", Compare.Equal, 0, to: "Rest", from: "Write");

    public static void Build(SceneObject page, CommunityParts parts, MeLightProxy lights)
    {
        var (lobby, frame, size) = (parts.Lobby, parts.Frame, page.Size);
        // As whom the player talks here.
        var (own, name) = (
            page.Child("Own").At(-size.X / 2 + 16, (size.Y - Strip) / 2 + 4, 28, 28),
            page.Child("Name")
                .At(-size.X / 2 + 122, (size.Y - Strip) / 2 + 4, 170, 28)
                .Write("", Styles.Golden.Sized(16) with { Across = Align.Start })
        );
        TalksPage.Photo(own, 28).FollowPlayer();
        var head = page.Add(new ChatRoomMain());
        name.Follow(head.OnNicknameEvent);
        head.OnUpdatelastTimeStampEvent.To(frame, static f => f.UpdatePlayerLastTimeStamp());
        page.WhenShown(head.Initialize);
        var pin = page.Child("Pin")
            .At(10, (size.Y - Strip) / 2 + 4, size.X - 390, Strip - 4)
            .Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold));
        var title = pin.Owner.Add(new ChatRoomTitle());
        // The title takes the long way through ChatRoomTitle, which notes its kind before it
        // passes the text on to the pin. An empty text wipes the pin, mark and all.
        lobby.OnTitle.To(title, static (t, data) => t.Initialize(data));
        title.OnTitle.To(pin, static (label, text) => label.Text = text.Length > 0 ? $"📌 {text}" : "");
        var small = page.Child("Small").At(size.X / 2 - 150, (size.Y - Strip) / 2 + 4, 170, Strip - 4);
        small.Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold) with { Across = Align.End }).Speak("community.smallPictures");
        var toggle = page.Switch(size.X / 2 - 30, (size.Y - Strip) / 2 + 4);
        toggle.Owner.LocalScale = new Vector3(0.65f, 0.65f, 1);
        var pictures = small.Add(new ChatRoomPicSetting { Switch = toggle });
        toggle.OnChange.To(pictures, static (p, isSmall) => p.picSettingState(isSmall));
        // The chat takes the page less the 34 of the strip, and its middle sinks by 17 so that the
        // strip stays free at the top. The frame gets the rows, since it is the one that fills and
        // clears them.
        frame.Rows = ChatBox.Build(
            page,
            lobby,
            0,
            -Strip / 2,
            size.X,
            size.Y - Strip,
            "community.quiet",
            static (m, place) => m.GetMessageData(place),
            static uid => OtherProfileWindow.Open(uid)
        );
        var pen = page.Emoji("✍️", -size.X / 2 + 25, (size.Y - Strip) / 2 - 6, 15);
        // KeyIn has to become 1 for the pen to move and 0 for it to rest; the controller knows no
        // other values.
        head.OnKeyInEvent.To(pen.Add(new AnimatorCtrl { _animator = pen.Add(new StateMachine { Controller = Writing }) }).SetInteger);
        // Has to come after ChatBox.Build, which fills the page; the search includes hidden parts,
        // and a page without a text field would fail at the handlers below.
        var field = page.Find<TextField>(hiddenToo: true)!;
        // Text alone is not enough: without the focus, a text put into the field by code does not
        // count as writing. The end of editing stops the pen even if text is left.
        field.OnChange.To(head, (h, text) => h.KeyBoardShow(field.HasFocus && text.Length > 0));
        field.OnEndEdit.To(head, static h => h.KeyBoardShow(false));
        var wait = page.Child("Wait").At(0, 0, 60, 60);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        lobby.ForceUpdateLayoutResize.To(page, static p => p.Arrange());
        lobby.OnShowLoadingUIEvent.To(wait, static (w, isWaiting) => w.Active = isWaiting);

        var seen = page.Add(new GameObjectActiveEvent());
        // Runs each time the page comes into view. The frame is marked as seen and the picture
        // setting is read before the lobby starts, so what the lobby brings meets both; the lobby
        // is told that all is read only after it has been started.
        seen._OnEnableEvent.To(() =>
        {
            frame.IsSeen = true;
            pictures.Initialize();
            lights.closeLight("chatRoom");
            lobby.Initialize();
            lobby.SendReadTo();
        });
        // The counterpart of the handler above: the messages are dropped and the room is closed,
        // so the next showing has to start the lobby again.
        seen._OnDisableEvent.To(() =>
        {
            frame.IsSeen = false;
            frame.DestroyMessage();
            lobby.CloseChatRoom();
        });
    }
}

/// <summary>What the house has to say above the chat; nothing, at times.</summary>
public sealed class ChatRoomTitle : Component
{
    public enum eTitle
    {
        eDefault,
        eNewTitle,
    }

    public readonly StringEvent OnTitle = new();

    public eTitle Title { get; set; }

    /// <summary>
    /// Title is set before the event, so a listener can already rely on it. An empty text is raised
    /// too, as that is what takes an old title away.
    /// </summary>
    public void Initialize(ChatRoomTitleData data)
    {
        Title = data.title.Length == 0 ? eTitle.eDefault : eTitle.eNewTitle;
        OnTitle.Raise(data.title);
    }
}

/// <summary>Whether pictures that come from now on are shown small.</summary>
public sealed class ChatRoomPicSetting : Component
{
    public enum eChatRoomPicSetting
    {
        eBig,
        eSmall,
    }

    public required Toggle Switch { get; init; }

    /// <summary>What the switch shows.</summary>
    public eChatRoomPicSetting SetPicSetting
    {
        get;
        // The toggle's OnChange leads to picSettingState, which sets this property. The toggle is
        // therefore set quietly, or each setting would call back into its own source.
        set
        {
            field = value;
            Switch.SetQuietly(value == eChatRoomPicSetting.eSmall);
        }
    }

    /// <summary>
    /// Brings the switch in line with what PlayerProxy holds; the same value is written back, which
    /// changes nothing there.
    /// </summary>
    public void Initialize() => picSettingState(PlayerProxy.Instance.SmallPic);

    /// <summary>
    /// Reached from the player's press as well as from Initialize. PlayerProxy keeps the choice, so
    /// it outlasts the page's being hidden.
    /// </summary>
    public void picSettingState(bool set)
    {
        PlayerProxy.Instance.SmallPic = set;
        SetPicSetting = set ? eChatRoomPicSetting.eSmall : eChatRoomPicSetting.eBig;
    }
}
