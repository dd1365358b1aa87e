/*
 * Builds the settings dialog with its three pages: the switches and entries, the questions, and
 * the redeeming of codes. Build makes everything once, and the tabs then choose the page through
 * the window's CurrentState. Since the controls outlive many openings, they take their values anew
 * whenever their page is enabled, from PlayerProxy or SharedInformationProxy. The player's changes
 * go straight back to these two, and the notices switch also tells the server. The language,
 * phone, password and deletion entries open dialogs of their own, built along with the page.
 */
using static FeatureMainUI;

/// <summary>The settings, as the lobby shows them.</summary>
public static class SettingsWindow
{
    const float Wide = 860, High = 560, Row = 62, Top = 92, Column = 205;

    static PlayerProxy Player => PlayerProxy.Instance;

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    public static Dialog Build(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "settings.title", Wide, High);
        dialog.AddClose();
        var window = dialog.Panel.Add(new FeatureMainUI());
        var tabs = dialog.Panel.Tabs(-Wide / 2 + 54, High / 2 - 118, "settings.settings", "settings.questions", "settings.codes");
        Settings(window.AddPage(eFeatureState.Setting, dialog.Panel), scene, managers);
        FeatureMainUI_QA.Build(window.AddPage(eFeatureState.QA, dialog.Panel), Wide - 108, High - 206);
        Codes(window.AddPage(eFeatureState.SerialNumber, dialog.Panel), managers);
        for (var i = 0; i < tabs.Length; i++)
        {
            // The tabs must stand in the order of the enum's values, beginning with Setting. The
            // copy is needed because the loop has one i for all its turns: the handlers would
            // otherwise all see its last value, 3.
            var state = eFeatureState.Setting + i;
            tabs[i].OnClick.To(window, w => w.CurrentState = state);
        }

        // Set after the pages are added, so that there is one to show.
        window.CurrentState = eFeatureState.Setting;
        return dialog;
    }

    static void Settings(SceneObject page, SceneObject scene, Managers managers)
    {
        Switch(page, 0, "settings.music", static () => Shared.IsMusic == 1, static on => Shared.IsMusic = on ? 1 : 0);
        Switch(page, 1, "settings.sound", static () => Shared.IsSound == 1, static on => Shared.IsSound = on ? 1 : 0);
        Switch(page, 2, "settings.chatLite", static () => Shared.IsChatLite == 1, static on => Shared.IsChatLite = on ? 1 : 0);
        // Declared ahead because the failure handler below uses the switch that this very call
        // returns. It is assigned long before anyone can turn it.
        Toggle notices = null!;
        notices = Switch(page, 3, "settings.notices", static () => Player.isPush == 1, on =>
        {
            // Takes effect before the server answers. If the request fails, both the player's
            // record and the switch go back to what they were.
            Player.isPush = on ? 1 : 0;
            managers.Requester.Request("setting.switchNotification", new() { ["isPush"] = on ? "1" : "0" }, static _ => { }, _ =>
            {
                Player.isPush = on ? 0 : 1;
                notices.SetQuietly(!on);
            });
        });

        // Lies level with the four switches, whose rows are at 92, 30, -32 and -94: their middle
        // is 92 - 93 = -1. Four buttons of 50 with gaps of 12, and 6 above and below, fill the
        // height of 248 exactly.
        var entries = page.Child("Entries").At(Column, Top - 1.5f * Row, 300, 4 * Row);
        entries.Add(new RowLayout { Upright = true, Spacing = new(0, Row - 50), Top = (Row - 50) / 2, Down = Align.Start });
        Entry("settings.language", Tone.Indigo).OnClick.To(Languages(scene, managers), static d => d.Open());
        var phone = PhoneBindPanel.Build(scene, managers.Requester);
        var bind = Entry("settings.phone", Tone.Indigo);
        bind.OnClick.To(phone, static d => d.Open());
        var password = Entry("settings.password", Tone.Indigo);
        password.OnClick.To(PasswordPanel.Build(scene, managers.Requester), static d => d.Open());
        Entry("settings.delete", Tone.Grey).OnClick.To(DeleteAccountPanel.Build(scene, managers.Requester), static d => d.Initialize());

        var id = page.Child("UID").At(-Column, -208, 360, 28).Write("", Styles.Small.Sized(16));
        page.IconButton("✉️", 14, -204, 34).OnClick.To(page.Add(new ApplicationVersion()), static v => v.FeedBack());
        var signOut = page.Button("settings.signOut", Tone.Red, Column, -202, 300, 52).Owner;
        signOut.Get<Button>()!.OnClick.To(static () => LogoutProxy.Instance.Ask());
        // Runs at each opening, as the id, the phone's state and the round under way may have
        // changed since the page was built.
        page.Add(new GameObjectActiveEvent())._OnEnableEvent.To(id, label =>
        {
            label.Text = $"ID {Player.Id}   ·   {World.Current.Device.AppVersion}";
            bind.TextOf().Text = Player.GetTelStatus == PhoneBindRequest.Verified ? $"📱 {Player.GetTel}" : Refusals.Text("settings.phone");
            // A verified number is shown in place of the entry's name and cannot be linked again
            // from here.
            bind.Usable = Player.GetTelStatus != PhoneBindRequest.Verified;
            // Only accounts registered as "AA" see the password entry.
            password.Owner.Active = Player.RegType == "AA";
            // What would leave the scene waits for the end of a spin, and of free games.
            entries.Active = signOut.Active = !SceneCheck.CheckIsSlotSpinningState(true) && Singles.Find<IGameInPlay>() is null or { IsInMainGame: true };
        });

        // The position is 0, 0 because the column's RowLayout places the buttons, in the order in
        // which they are made.
        Button Entry(string key, Tone tone) => entries.Button(key, tone, 0, 0, 300, 50, 19);
    }

    /// <summary>
    /// Reads at each enabling and writes only when the toggle changes. SetQuietly is used for the
    /// reading, so that showing a value is not taken for the player's choice.
    /// </summary>
    static Toggle Switch(SceneObject page, int row, string key, Func<bool> read, Action<bool> write)
    {
        page.Child(key).At(-Column - 40, Top - row * Row, 260, 40).Write("", Styles.Left.Sized(21)).Speak(key);
        var toggle = page.Switch(-Column + 130, Top - row * Row);
        toggle.OnChange.To(write);
        page.Add(new GameObjectActiveEvent())._OnEnableEvent.To(toggle, t => t.SetQuietly(read()));
        return toggle;
    }

    /// <summary>A new language is spoken once the scene stands anew.</summary>
    static Dialog Languages(SceneObject scene, Managers managers)
    {
        var languages = new MultiLanguageParameter().Langues;
        var dialog = Dialog.Build(scene, "settings.language", 420, 200 + languages.Length * Row);
        dialog.AddClose();
        for (var i = 0; i < languages.Length; i++)
        {
            // Worked out inside the loop, so each button's handler keeps its own code.
            var code = LanguageDec.LanguageCode(languages[i]);
            // Spreads the buttons evenly around -26, below the title. Three languages stand at 36,
            // -26 and -88, in a dialog 200 + 3 * 62 = 386 high.
            var button = dialog.Panel.Button($"language.{code}", Tone.Indigo, 0, (languages.Length - 1) * Row / 2 - 26 - i * Row, 280, 50);
            button.OnClick.To(() =>
            {
                dialog.Close();
                // The language already in use only closes the dialog and spares the scene a
                // reload. Otherwise the code is set before GoTo, since the scene's texts are built
                // anew from it.
                if (SystemProxy.Instance.LanguageCode == code) return;
                SystemProxy.Instance.LanguageCode = code;
                managers.ShortCuter.GoTo(World.Current.Scenes.ActiveName);
            });
        }

        return dialog;
    }

    static void Codes(SceneObject page, Managers managers)
    {
        page.Emoji("🎁", 0, 70, 92, shadow: true);
        page.Child("Text").At(0, 0, 600, 40).Write("", Styles.Text.Sized(21)).Speak("settings.codeHint");
        var field = page.Field("settings.code", 0, -62, 400);
        var redeem = page.Add(new FeatureMainUI_SerialNumber { RpcRequester = managers.Requester });
        field.OnChange.To(redeem, static (r, text) => r.Code = text);
        field.OnSubmit.To(redeem, static r => r.CallRedeemUse());
        page.Button("settings.redeem", Tone.Green, 0, -146, 260, 62).OnClick.To(redeem, static r => r.CallRedeemUse());
        // Only a code that was accepted empties the field; a refused one stays to be corrected.
        // The assets are then asked for again, so that the gift shows in what the player has.
        redeem.APISucceed.To(field, static f => f.Text = "");
        redeem.APISucceed.To(managers.Starter, static s => s.GetAllAssets());
    }
}
