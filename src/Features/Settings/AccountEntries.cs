/// <summary>The ways that lead on from the settings. Those that fit the player's account are there, and none while a game is played.</summary>
sealed class AccountEntries : Component
{
    /// <summary>
    /// The distance from one row to the next, gap included: 62 less the entry's height of 50 leaves
    /// 12 between rows, and half of that, 6, above the first.
    /// </summary>
    public const float Row = 62;

    static readonly Vector2 Entry = new(206, 50);

    public required AccountBind Account { get; init; }

    public required FeatureMainUI_Setting_Facebook Network { get; init; }

    public required FeatureMainUI_Setting_Line Messenger { get; init; }

    public required FeatureMainUI_Setting_ChangePhone Number { get; init; }

    public required FeatureMainUI_Setting_ChangePW Password { get; init; }

    public required FeatureMainUI_Setting_PhoneBind Phone { get; init; }

    /// <summary>
    /// It stands on the page and not in the grid, so Stand has to switch it separately.
    /// </summary>
    public required SceneObject SignOut { get; init; }

    /// <summary>Read in their place while a game is played.</summary>
    public required SceneObject Later { get; init; }

    /// <summary>They are hidden meanwhile.</summary>
    RoutineSlot Waiting => field ??= new(Account);

    /// <summary>
    /// The buttons are added to the grid in the order of the calls here, including those made by
    /// JoinPhone and JoinNetworks, so moving a call moves its entries.
    /// </summary>
    public static AccountEntries Build(
        SceneObject page,
        float x,
        float high,
        SceneObject scene,
        Managers managers,
        SettingPanelUIControl control
    )
    {
        // Two entries and the gap between them make 2 × 206 + 12 = 424 across; five rows make 310
        // down.
        var grid = page.Child("Entries").At(x, -2, 2 * Entry.X + 12, 5 * Row);
        grid.Add(
            new GridLayout
            {
                Cell = Entry,
                Columns = 2,
                Spacing = new(12, Row - Entry.Y),
                Top = (Row - Entry.Y) / 2,
                Down = Align.Start,
            }
        );
        // On the page rather than the grid: the grid is switched off during a game, and the wait
        // for the game's end, which runs on this component, must go on.
        var account = page.Add(new AccountBind { RpcRequester = managers.Requester });
        Add(grid, "settings.language", Tone.Indigo, SelectLanguagePanelAPI.Build(scene, managers).GetAPI);
        var signOut = page.Button("settings.signOut", Tone.Red, x, -high / 2 + 78, 300, 52);
        signOut.OnClick.To(FeatureMainUI_Setting_SignOut.Build(page), static s => s.SignOut());
        // Added to the grid itself, so that Owner is the grid and switching Owner off hides all
        // its entries at once.
        var entries = grid.Add(
            new AccountEntries
            {
                Account = account,
                Network = page.Add(new FeatureMainUI_Setting_Facebook()),
                Messenger = page.Add(new FeatureMainUI_Setting_Line()),
                Phone = Add(grid, "settings.phone", Tone.Indigo).Owner.Add(new FeatureMainUI_Setting_PhoneBind()),
                Number = FeatureMainUI_Setting_ChangePhone.Build(scene, account),
                Password = FeatureMainUI_Setting_ChangePW.Build(scene, account),
                SignOut = signOut.Owner,
                Later = page.Child("Later").At(x, 0, 380, 120).Write("", Styles.Reading.Sized(19)).Speak("settings.later").Owner,
            }
        );
        // Must come before the first Show, since it gives Number and Password the entries that
        // they lack until then.
        entries.JoinPhone(PhoneBindPanel.In(scene, managers.Requester));
        entries.JoinNetworks();
        // An empty address leaves its button out altogether, instead of one that leads nowhere.
        var pages = control.WebAddressPathParameter;
        if (pages.GetAddress("StorePage").Length > 0)
            Add(grid, "settings.rate", Tone.Gold, control.ClickRateNow);
        if (pages.GetAddress("FacebookFanPage").Length > 0)
            Add(grid, "settings.fans", Tone.Violet, control.OpenFaceBookFanPage);
        Add(grid, "settings.restart", Tone.Violet, control.ReStartGame);
        var delete = Add(grid, "settings.delete", Tone.Grey).Owner.Add(new FeatureMainUIDelAccount());
        delete.Get<Button>()!.OnClick.To(delete, static d => d.OpenUI());
        delete.OnOpenEvent.To(DeleteAccountManager.Build(scene, managers.Requester), static m => m.Initialize());
        return entries;
    }

    /// <summary>Whoever waits for the end of his game with the window open sees them come.</summary>
    public void Show()
    {
        // The account may have changed since the window was last open, so the phone entries and
        // both networks are checked again each time.
        Fit();
        Network.CheckFacebookState();
        Messenger.CheckLineState();
        // Read once, so that what is shown and whether to wait rest on the same answer. If a game
        // is under way, the wait ends with Stand(false), which brings the entries back without
        // another Show.
        var isPlaying = SceneCheck.IsPlayUnderWay;
        Stand(isPlaying);
        if (isPlaying)
            Waiting.Replace(Wait.Until(static () => !SceneCheck.IsPlayUnderWay).Then(() => Stand(isPlaying: false)));
    }

    /// <summary>
    /// The note and the entries exclude each other: during a game Later is on and both grid and
    /// sign-out are off, otherwise the reverse.
    /// </summary>
    void Stand(bool isPlaying) => (Later.Active, Owner.Active, SignOut.Active) = (isPlaying, !isPlaying, !isPlaying);

    /// <summary>Only who has a phone can change it, and only who has none can link one.</summary>
    void Fit()
    {
        // Runs at Show and again when the phone panel has closed, as a newly linked number changes
        // which of the three fit.
        Phone.CheckPhoneCertifyState();
        Number.CheckChangePhoneState();
        Password.CheckChangePWState();
    }

    /// <summary>
    /// Phone stands between its button and the panel: a press asks it to open, and its event opens
    /// the dialog. Closing the dialog is reported back to Phone, whose own closing event leads to
    /// Fit.
    /// </summary>
    void JoinPhone(Dialog panel)
    {
        Phone.Get<Button>()!.OnClick.To(Phone, static p => p.OpenPhoneBind());
        Phone.OpenPhoneBindPanel.To(panel, static p => p.Open());
        panel.OnClose.To(Phone, static p => p.ClosePhoneBind());
        Phone.ClosePhoneBindPanel.To(this, static e => e.Fit());
        // Set afterwards because Number and Password are built before their buttons exist; the
        // buttons need Owner, which is there once this component is in the grid.
        Number.Entry = Add(Owner, "settings.changePhone", Tone.Indigo, Number.OpenChangePhonePanel).Owner;
        Password.Entry = Add(Owner, "settings.password", Tone.Indigo, Password.OpenPWPanel).Owner;
    }

    void JoinNetworks()
    {
        var facebook = Add(Owner, "settings.facebook", Tone.Blue);
        // Subscribed ahead of BindFaceBook, which puts the noting of the button before the start
        // of the linking.
        facebook.OnClick.To(facebook, static f => PlayerProxy.Instance._ConnectFBPos = f.Owner);
        facebook.OnClick.To(Account, static a => a.BindFaceBook());
        var line = Add(Owner, "settings.line", Tone.Green, Account.BindLine);
        // Two different events mean linked, and both lead to the same look: the button is visible
        // but unusable. Unlinked, it is usable, and visible only if FacebookProxy.IsThere.
        foreach (var linked in (SceneEvent[])[Network.FacebookOriginBind, Network.FacebookBind])
            linked.To(facebook, static f => Mark(f, "settings.facebook", isLinked: true));
        Network.FacebookDidntBind.To(facebook, static f => Mark(f, "settings.facebook", isLinked: false));
        Messenger.LineBind.To(line, static l => Mark(l, "settings.line", isLinked: true));
        Messenger.LineDidntBind.To(line, static l => Mark(l, "settings.line", isLinked: false));
        // Linking does not mark the button directly. The state is checked again, and the events of
        // Network and Messenger then set the look, just as at Show.
        Account.OnBindFB.To(Network, static n => n.CheckFacebookState());
        Account.OnBindFB.To(static () => Singles.Find<IGuideFinger>()!.CheckFBTelPanel());
        Account.OnBindLine.To(Messenger, static m => m.CheckLineState());
    }

    /// <summary>What is linked stands there also where nothing new can be linked.</summary>
    static void Mark(Button button, string key, bool isLinked)
    {
        (button.Owner.Active, button.Usable) = (isLinked || FacebookProxy.IsThere, !isLinked);
        // The key is changed and the text fetched again, so that the label follows:
        // "settings.line" becomes "settings.lineLinked" and, when unlinked, goes back.
        var name = button.TextOf().Get<MultiLanguageFetcher>()!;
        name.SetKey(isLinked ? $"{key}Linked" : key);
        name.ReFetch();
    }

    /// <summary>
    /// Position 0, 0 will do, as the grid's layout places the button. Without a step the caller
    /// wires the press itself, as for the phone, Facebook and deletion, where the component or
    /// button to be called is only there after this returns.
    /// </summary>
    static Button Add(SceneObject grid, string key, Tone tone, Action? step = null)
    {
        var button = grid.Button(key, tone, 0, 0, Entry.X, Entry.Y, 18);
        if (step is not null)
            button.OnClick.To(step);
        return button;
    }
}
