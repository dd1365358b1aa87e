/// <summary>The page of switches, and of all that a player can do with his account.</summary>
public sealed class FeatureMainUI_Setting : Component
{
    const float Row = 62,
        Top = 122,
        Column = 222;

    static readonly Vector2 Entry = new(206, 50);

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    public readonly StringEvent SetUID = new();

    static PlayerProxy Player => PlayerProxy.Instance;

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        SetPlayerUID();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void SetPlayerUID() => SetUID.Raise(Player.Id);

    protected override void Hidden() => ClosePanel();

    /// <param name="scene">Where the windows stand that lead on from here.</param>
    /// <param name="tellUs">Leads to somebody who listens.</param>
    public static void Build(SceneObject page, SceneObject scene, Managers managers, float high, Action tellUs)
    {
        Switch<FeatureMainUI_Setting_Music>(page, 0, "settings.music");
        Switch<FeatureMainUI_Setting_Sound>(page, 1, "settings.sound");
        Switch<FeatureMainUI_Setting_ChatLite>(page, 2, "settings.chatLite");
        Switch<FeatureMainUI_Setting_Shock>(page, 3, "settings.shock");
        var notices = Switch(page, 4, "settings.notices");
        var control = page.Add(new SettingPanelUIControl { RpcRequester = managers.Requester });
        control.NotificationButton = notices.TakeKnob();
        notices.OnChange.To(control, static (c, _) => c.SwitchNotificationButton());
        // A press while the knob still slides doesn't count.
        notices.OnChange.To(control, static (c, _) => c.NotificationButtonState(Player.isPush));
        control.NotificationResult.To(control, static c => c.NotificationButtonState(Player.isPush));
        control.OpenNotification.To(notices, static n => n.SetQuietly(true));
        control.CloseNotification.To(notices, static n => n.SetQuietly(false));
        control.OpenNotification.To(control, static c => c.NotificationButtonPlace(SwitchKnob.Reach));
        control.CloseNotification.To(control, static c => c.NotificationButtonPlace(-SwitchKnob.Reach));

        var account = page.Add(new AccountBind { RpcRequester = managers.Requester });
        var (networks, pages) = (FacebookProxy.IsThere, control.WebAddressPathParameter);
        var entries = page.Child("Entries").At(Column, -2, 2 * Entry.X + 12, 5 * Row);
        entries.Add(
            new GridLayout
            {
                Cell = Entry,
                Columns = 2,
                Spacing = new(12, Row - Entry.Y),
                Top = (Row - Entry.Y) / 2,
                Down = Align.Start,
            }
        );
        var number = FeatureMainUI_Setting_ChangePhone.Build(scene, account);
        var password = FeatureMainUI_Setting_ChangePW.Build(scene, account);
        Add("settings.language", Tone.Indigo, SelectLanguagePanelAPI.Build(scene, managers).GetAPI);
        var phone = PhoneBindPanel.In(scene, managers.Requester);
        var link = Add("settings.phone", Tone.Indigo).Owner.Add(new FeatureMainUI_Setting_PhoneBind());
        link.Get<Button>()!.OnClick.To(link, static l => l.OpenPhoneBind());
        link.OpenPhoneBindPanel.To(phone, static p => p.Open());
        phone.OnClose.To(link, static l => l.ClosePhoneBind());
        link.ClosePhoneBindPanel.To(ShowEntries);
        number.Entry = Add("settings.changePhone", Tone.Indigo, number.OpenChangePhonePanel).Owner;
        password.Entry = Add("settings.password", Tone.Indigo, password.OpenPWPanel).Owner;
        var facebook = Add("settings.facebook", Tone.Blue, account.BindFaceBook);
        var line = Add("settings.line", Tone.Green, account.BindLine);
        var (network, messenger) = (page.Add(new FeatureMainUI_Setting_Facebook()), page.Add(new FeatureMainUI_Setting_Line()));
        foreach (var linked in (SceneEvent[])[network.FacebookOriginBind, network.FacebookBind])
            linked.To(() => Mark(facebook, "settings.facebook", isLinked: true, isThere: true));
        network.FacebookDidntBind.To(() => Mark(facebook, "settings.facebook", isLinked: false, networks));
        messenger.LineBind.To(() => Mark(line, "settings.line", isLinked: true, isThere: true));
        messenger.LineDidntBind.To(() => Mark(line, "settings.line", isLinked: false, networks));
        account.OnBindFB.To(network, static n => n.CheckFacebookState());
        account.OnBindFB.To(static () => Singles.Find<IGuideFinger>()!.CheckFBTelPanel());
        account.OnBindLine.To(messenger, static m => m.CheckLineState());
        if (pages.GetAddress("StorePage").Length > 0)
            Add("settings.rate", Tone.Gold, control.ClickRateNow);
        if (pages.GetAddress("FacebookFanPage").Length > 0)
            Add("settings.fans", Tone.Violet, control.OpenFaceBookFanPage);
        Add("settings.restart", Tone.Violet, control.ReStartGame);
        var delete = Add("settings.delete", Tone.Grey).Owner.Add(new FeatureMainUIDelAccount());
        delete.Get<Button>()!.OnClick.To(delete, static d => d.OpenUI());
        delete.OnOpenEvent.To(DeleteAccountManager.Build(scene, managers.Requester), static m => m.Initialize());

        var foot = page.Child("UID").At(-Column - 12, -high / 2 + 72, 250, 28);
        var (id, version) = (foot.Write("", Styles.Small.Sized(16) with { Across = Align.Start }), "");
        var settings = page.Add(new FeatureMainUI_Setting());
        settings.SetUID.To(id, (label, uid) => label.Text = $"ID {uid} · {version}");
        var about = page.Add(new ApplicationVersion());
        about._OnVersion.To(text =>
        {
            version = text;
            settings.SetPlayerUID();
        });
        page.IconButton("ℹ️", -Column - 156, -high / 2 + 72, 28).OnClick.To(about, static v => v.FeedBack());
        var feedback = page.Button("settings.feedback", Tone.Indigo, -28, -high / 2 + 78, 150, 44, 17);
        feedback.OnClick.To(ReportPanel.AddReportEvent);
        feedback.OnClick.To(tellUs);
        var later = page.Child("Later").At(Column, 0, 380, 120).Write("", Styles.Reading.Sized(19)).Speak("settings.later").Owner;
        var signOut = page.Button("settings.signOut", Tone.Red, Column, -high / 2 + 78, 300, 52).Owner;
        signOut.Get<Button>()!.OnClick.To(FeatureMainUI_Setting_SignOut.Build(page), static s => s.SignOut());
        page.WhenShown(settings.OpenPanel);
        settings._OpenPanel.To(() =>
        {
            control.OpenSettingPanel();
            control.NotificationButtonState(Player.isPush);
            ShowEntries();
            Player._ConnectFBPos = facebook.Owner;
            network.CheckFacebookState();
            messenger.CheckLineState();
            account.Run(ShowOnceOver());
        });
        settings._ClosePanel.To(control, static c => c.CloseSettingPanel());

        // Whoever waits for the end of his game with the window open sees it come.
        IEnumerator<Wait> ShowOnceOver()
        {
            later.Active = SceneCheck.IsPlayUnderWay;
            entries.Active = signOut.Active = !later.Active;
            if (!later.Active)
                yield break;
            yield return Wait.Until(static () => !SceneCheck.IsPlayUnderWay);
            (later.Active, entries.Active, signOut.Active) = (false, true, true);
        }

        Button Add(string key, Tone tone, Action? step = null)
        {
            var button = entries.Button(key, tone, 0, 0, Entry.X, Entry.Y, 18);
            if (step is not null)
                button.OnClick.To(step);
            return button;
        }

        void ShowEntries()
        {
            link.CheckPhoneCertifyState();
            number.CheckChangePhoneState();
            password.CheckChangePWState();
        }
    }

    static void Mark(Button button, string key, bool isLinked, bool isThere)
    {
        (button.Owner.Active, button.Usable) = (isThere, !isLinked);
        var name = button.TextOf().Get<MultiLanguageFetcher>()!;
        name.SetKey(isLinked ? $"{key}Linked" : key);
        name.ReFetch();
    }

    static void Switch<T>(SceneObject page, int row, string key)
        where T : SettingSwitch, new()
    {
        var toggle = Switch(page, row, key);
        toggle.Owner.Add(new T()).Join(toggle);
    }

    static Toggle Switch(SceneObject page, int row, string key)
    {
        page.Child(key).At(-Column - 40, Top - row * Row, 260, 40).Write("", Styles.Left.Sized(21)).Speak(key);
        return page.Switch(-Column + 130, Top - row * Row);
    }
}
