/// <summary>The page of switches, and of all that a player can do with his account.</summary>
public static class FeatureMainUI_Setting
{
    const float Row = 62,
        Top = 122,
        Column = 222;

    static readonly Vector2 Entry = new(206, 50);

    static PlayerProxy Player => PlayerProxy.Instance;

    /// <param name="scene">Where the windows stand that lead on from here.</param>
    /// <param name="tellUs">Leads to somebody who listens.</param>
    public static void Build(SceneObject page, SceneObject scene, Managers managers, float high, Action tellUs)
    {
        Switch<FeatureMainUI_Setting_Music>(page, 0, "settings.music");
        Switch<FeatureMainUI_Setting_Sound>(page, 1, "settings.sound");
        Switch<FeatureMainUI_Setting_ChatLite>(page, 2, "settings.chatLite");
        Switch<FeatureMainUI_Setting_Shock>(page, 3, "settings.shock");
        var notices = Switch(page, 4, "settings.notices");
        var ask = new Ask(managers.Requester, "setting.switchNotification") { Refusing = Refusing.InPassing, IsRenewed = true };
        notices.OnChange.To(SwitchNotificationButton);

        var account = page.Add(new AccountBind { RpcRequester = managers.Requester });
        var (networks, pages) = (FacebookProxy.IsThere, Servers.Pages);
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
        var shown = new List<(Button Button, Func<bool> IsThere)>();
        Add("settings.language", Tone.Indigo, SelectLanguagePanelAPI.Build(scene, managers).GetAPI);
        var phone = PhoneBindPanel.In(scene, managers.Requester);
        phone.OnClose.To(ShowEntries);
        Add("settings.phone", Tone.Indigo, phone.Open, static () => Player.GetTelStatus != PhoneBindRequest.Verified);
        Add("settings.changePhone", Tone.Indigo, FeatureMainUI_Setting_ChangePhone.Build(scene, account).OpenChangePhonePanel, static () =>
            Player.GetTelStatus == PhoneBindRequest.Verified
        );
        Add("settings.password", Tone.Indigo, FeatureMainUI_Setting_ChangePW.Build(scene, account).Open, static () =>
            Player.RegType == "AA"
        );
        var facebook = Add("settings.facebook", Tone.Blue, account.BindFaceBook, () => networks || IsOnFacebook);
        var line = Add("settings.line", Tone.Green, account.BindLine, () => networks || Player.GetIsLineConnected);
        account.OnBindFB.To(CheckFacebookState);
        account.OnBindFB.To(static () => Singles.Find<IGuideFinger>()!.CheckFBTelPanel());
        account.OnBindLine.To(CheckLineState);
        var store = LinkTo("StorePage");
        if (pages.GetAddress("StorePage").Length > 0)
            Add("settings.rate", Tone.Gold, ClickRateNow);
        if (pages.GetAddress("FacebookFanPage").Length > 0)
            Add("settings.fans", Tone.Violet, LinkTo("FacebookFanPage").OpenWebUrl);
        Add("settings.restart", Tone.Violet, ReStartGame);
        Add("settings.delete", Tone.Grey, DeleteAccountManager.Build(scene, managers.Requester).Initialize);

        var (id, version) = (page.Child("UID").At(-Column, -high / 2 + 72, 360, 28).Write("", Styles.Small.Sized(16)), "");
        page.Add(new AppVersion())
            .Version.To(text =>
            {
                version = text;
                SetPlayerUID();
            });
        page.IconButton("ℹ️", -Column - 118, -high / 2 + 72, 28).OnClick.To(page.Add(new ApplicationVersion()), static v => v.FeedBack());
        var feedback = page.Button("settings.feedback", Tone.Indigo, -28, -high / 2 + 78, 150, 44, 17);
        feedback.OnClick.To(ReportPanel.AddReportEvent);
        feedback.OnClick.To(tellUs);
        var later = page.Child("Later").At(Column, 0, 380, 120).Write("", Styles.Reading.Sized(19)).Speak("settings.later").Owner;
        var signOut = page.Button("settings.signOut", Tone.Red, Column, -high / 2 + 78, 300, 52).Owner;
        signOut.Get<Button>()!.OnClick.To(static () => LogoutProxy.Instance.Ask());
        page.WhenShown(() =>
        {
            SetPlayerUID();
            notices.SetQuietly(Player.isPush == 1);
            ShowEntries();
            Player._ConnectFBPos = facebook.Owner;
            CheckFacebookState();
            CheckLineState();
            account.Run(ShowOnceOver());
        });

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

        Button Add(string key, Tone tone, Action step, Func<bool>? isThere = null)
        {
            var button = entries.Button(key, tone, 0, 0, Entry.X, Entry.Y, 18);
            button.OnClick.To(step);
            if (isThere is not null)
                shown.Add((button, isThere));
            return button;
        }

        void SetPlayerUID() => id.Text = $"ID {Player.Id}   ·   {version}";

        void ShowEntries()
        {
            foreach (var (button, isThere) in shown)
                button.Owner.Active = isThere();
        }

        void SwitchNotificationButton(bool on)
        {
            Player.isPush = on ? 1 : 0;
            ask.Send(new() { ["isPush"] = on ? "1" : "0" }, refused: _ =>
            {
                Player.isPush = on ? 0 : 1;
                notices.SetQuietly(!on);
            });
        }

        void CheckFacebookState() => Mark(facebook, "settings.facebook", IsOnFacebook);

        void CheckLineState() => Mark(line, "settings.line", Player.GetIsLineConnected);

        void ClickRateNow()
        {
            if (AppsFlyerProxy.IsExist())
                AppsFlyerProxy.Instance.AppFlyerEvent("af_rating");
            store.OpenWebUrl();
        }

        OpenUrl LinkTo(string name) =>
            page.Child(name).Add(new OpenUrl { URL = $"{pages.GetAddress(name)}&lang={SystemProxy.Instance.LanguageCode}" });
    }

    static void ReStartGame() =>
        WindowManager.Instance.Confirm(
            Refusals.Text("settings.restartAsk"),
            Refusals.Text("settings.restart"),
            Refusals.Text("b017"),
            static () => CallerProxy.Instance.Analysis("/")
        );

    /// <summary>Whoever came in that way is linked, whatever the flag says.</summary>
    static bool IsOnFacebook => Player.RegType == "AF" || Player.getIsFacebookConnected;

    static void Mark(Button button, string key, bool isLinked)
    {
        button.Usable = !isLinked;
        var name = button.TextOf().Get<MultiLanguageFetcher>()!;
        name.SetKey(isLinked ? $"{key}Linked" : key);
        name.ReFetch();
    }

    static void Switch<T>(SceneObject page, int row, string key)
        where T : SettingSwitch, new()
    {
        var toggle = Switch(page, row, key);
        toggle.OnChange.To(toggle.Owner.Add(new T { Toggle = toggle }), static (setting, on) => setting.Switch(on));
    }

    static Toggle Switch(SceneObject page, int row, string key)
    {
        page.Child(key).At(-Column - 40, Top - row * Row, 260, 40).Write("", Styles.Left.Sized(21)).Speak(key);
        return page.Switch(-Column + 130, Top - row * Row);
    }
}
