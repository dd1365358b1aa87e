/// <summary>The page of switches on the left, and of all that a player can do with his account on the right.</summary>
public sealed class FeatureMainUI_Setting : Component
{
    const float Row = AccountEntries.Row,
        Top = 122,
        Column = 222;

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    public readonly StringEvent SetUID = new();

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        SetPlayerUID();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void SetPlayerUID() => SetUID.Raise(PlayerProxy.Instance.Id);

    protected override void Hidden() => ClosePanel();

    /// <param name="scene">Where the windows stand that lead on from here.</param>
    /// <param name="tellUs">Leads to somebody who listens.</param>
    public static void Build(SceneObject page, SceneObject scene, Managers managers, float high, Action tellUs)
    {
        var settings = page.Add(new FeatureMainUI_Setting());
        var control = page.Add(new SettingPanelUIControl { RpcRequester = managers.Requester });
        settings._OpenPanel.To(control, static c => c.OpenSettingPanel());
        settings._ClosePanel.To(control, static c => c.CloseSettingPanel());
        Switch<FeatureMainUI_Setting_Music>(page, 0, "settings.music");
        Switch<FeatureMainUI_Setting_Sound>(page, 1, "settings.sound");
        Switch<FeatureMainUI_Setting_ChatLite>(page, 2, "settings.chatLite");
        Switch<FeatureMainUI_Setting_Shock>(page, 3, "settings.shock");
        JoinNotices(Switch(page, 4, "settings.notices"), settings, control);
        var account = AccountEntries.Build(page, Column, high, scene, managers, control);
        settings._OpenPanel.To(account, static a => a.Show());
        settings.BuildFoot(page, high, tellUs);
        page.WhenShown(settings.OpenPanel);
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

    /// <summary>The server has a say in it: the switch stands as the player's record does, whatever was pressed.</summary>
    static void JoinNotices(Toggle notices, FeatureMainUI_Setting settings, SettingPanelUIControl control)
    {
        control.NotificationButton = notices.TakeKnob();
        notices.OnChange.To(control, static (c, _) => c.SwitchNotificationButton());
        // A press while the knob still slides doesn't count.
        notices.OnChange.To(control, static (c, _) => Stand(c));
        control.NotificationResult.To(control, Stand);
        settings._OpenPanel.To(control, Stand);
        control.OpenNotification.To(notices, static n => n.SetQuietly(true));
        control.CloseNotification.To(notices, static n => n.SetQuietly(false));
        control.OpenNotification.To(control, static c => c.NotificationButtonPlace(SwitchKnob.Reach));
        control.CloseNotification.To(control, static c => c.NotificationButtonPlace(-SwitchKnob.Reach));

        static void Stand(SettingPanelUIControl control) => control.NotificationButtonState(PlayerProxy.Instance.isPush);
    }

    /// <summary>Who plays which version, and where he can say what he thinks of it.</summary>
    void BuildFoot(SceneObject page, float high, Action tellUs)
    {
        var about = page.Add(new ApplicationVersion());
        page.Child("UID")
            .At(-Column - 12, -high / 2 + 72, 250, 28)
            .Write("", Styles.Small.Sized(16) with { Across = Align.Start })
            .Follow(SetUID, uid => $"ID {uid} · {about.Version}");
        page.IconButton("ℹ️", -Column - 156, -high / 2 + 72, 28).OnClick.To(about, static v => v.FeedBack());
        var feedback = page.Button("settings.feedback", Tone.Indigo, -28, -high / 2 + 78, 150, 44, 17);
        feedback.OnClick.To(ReportPanel.AddReportEvent);
        feedback.OnClick.To(tellUs);
    }
}
