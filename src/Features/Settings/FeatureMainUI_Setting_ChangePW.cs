/// <summary>Changes the password of an account with a name.</summary>
public sealed class FeatureMainUI_Setting_ChangePW : Component
{
    string _old = "",
        _wanted = "",
        _again = "";

    public readonly SceneEvent OpenChangePWPanel = new(),
        CloseChangePWPanel = new();

    /// <summary>With the old password, the new one, and the new one again.</summary>
    public readonly TrippleStringEvent _SendChangePW = new();

    /// <summary>What leads here, for whoever has a password.</summary>
    public SceneObject? Entry { get; set; }

    /// <summary>Beside the repeated password: whether it is the new one.</summary>
    public required SceneObject PWComfirmSame { get; init; }

    public required SceneObject PWComfirmNotSame { get; init; }

    /// <summary>
    /// Builds the dialog and the way through it: the fields fill the three strings, SendChangePW
    /// checks them, and _SendChangePW hands them to the account. The dialog closes when the account
    /// raises OnChangePW, not when the button is pressed.
    /// </summary>
    public static FeatureMainUI_Setting_ChangePW Build(SceneObject scene, AccountBind account)
    {
        var dialog = Dialog.Build(scene, "settings.password", 560, 450);
        dialog.AddClose();
        var panel = dialog.Panel.Add(new FeatureMainUI_Setting_ChangePW { PWComfirmSame = Mark("✅"), PWComfirmNotSame = Mark("⚠️") });
        TextField[] fields =
        [
            Secret(panel, "settings.oldPassword", 84, static (p, text) => p._old = text),
            Secret(panel, "settings.newPassword", 26, static (p, text) => p._wanted = text),
            Secret(panel, "login.again", -32, static (p, text) => p._again = text),
        ];
        fields[^1].OnSubmit.To(panel, static p => p.SendChangePW());
        dialog.Panel.Button("settings.change", Tone.Green, 0, -134, 240, 62).OnClick.To(panel, static p => p.SendChangePW());
        panel._SendChangePW.To(account, static (a, old, wanted, again) => a.ChangePW(old, wanted, again));
        account.OnChangePW.To(panel, static p => p.ClosePWPanel());
        // Runs at every opening, so that no password typed on an earlier visit is left in the
        // fields.
        panel.OpenChangePWPanel.To(() =>
        {
            dialog.Open();
            foreach (var field in fields)
                field.Text = "";
            dialog.Panel.BeginToWrite();
        });
        panel.CloseChangePWPanel.To(dialog, static d => d.Close());
        return panel;

        // Both marks take the same spot, level with the repeated password, so no more than one of
        // them may be shown at a time.
        SceneObject Mark(string emoji) => dialog.Panel.Emoji(emoji, 226, -32, 26);
    }

    /// <summary>
    /// The entry is there only for accounts whose RegType is "AA". Without an Entry nothing
    /// happens.
    /// </summary>
    public void CheckChangePWState() => Entry?.Active = PlayerProxy.Instance.RegType == "AA";

    public void OpenPWPanel() => OpenChangePWPanel.Raise();

    public void ClosePWPanel() => CloseChangePWPanel.Raise();

    /// <summary>
    /// Both marks are off while the repeated password is empty. With "abc" wanted, "ab" shows the
    /// warning and "abc" the tick.
    /// </summary>
    public void CheckPassWordSame() =>
        (PWComfirmSame.Active, PWComfirmNotSame.Active) = (_again.Length > 0 && _again == _wanted, _again.Length > 0 && _again != _wanted);

    /// <summary>
    /// Empty fields are refused first, then two new passwords that differ, each with its own
    /// notice. In both cases nothing is sent and the dialog stays open for another try.
    /// </summary>
    public void SendChangePW()
    {
        if (_old.Length == 0 || _wanted.Length == 0 || _again.Length == 0)
            WindowManager.Instance.Alert(Wording.Of("a138"));
        else if (_wanted != _again)
            WindowManager.Instance.Alert(Wording.Of("a108"));
        else
            _SendChangePW.Raise(_old, _wanted, _again);
    }

    /// <summary>
    /// Sets the marks before anything is typed; with empty strings both are hidden.
    /// </summary>
    protected override void Started() => CheckPassWordSame();

    static TextField Secret(FeatureMainUI_Setting_ChangePW panel, string hint, float y, Action<FeatureMainUI_Setting_ChangePW, string> keep)
    {
        var field = panel.Owner.Field(hint, 0, y, 400);
        field.IsPassword = true;
        // Bound ahead of the check below, which compares the stored strings and not the fields.
        // The check hangs on all three fields, because a change to the new password can also make
        // or break the match.
        field.OnChange.To(panel, keep);
        field.OnChange.To(panel, static (p, _) => p.CheckPassWordSame());
        return field;
    }
}
