/// <summary>Changes the password of an account with a name.</summary>
public sealed class PasswordPanel : Component
{
    public required AccountBind Account { get; init; }

    /// <summary>
    /// Hold what the three fields last reported through OnChange. SendChangePW reads these, not the
    /// fields.
    /// </summary>
    string _old = "", _wanted = "", _again = "";

    public static Dialog Build(SceneObject scene, AccountBind account)
    {
        var dialog = Dialog.Build(scene, "settings.password", 560, 450);
        dialog.AddClose();
        var panel = dialog.Panel.Add(new PasswordPanel { Account = account });
        TextField[] fields = [Secret(panel, "settings.oldPassword", 84, static (p, text) => p._old = text), Secret(panel, "settings.newPassword", 26, static (p, text) => p._wanted = text), Secret(panel, "login.again", -32, static (p, text) => p._again = text)];
        dialog.Panel.Button("settings.change", Tone.Green, 0, -134, 240, 62).OnClick.To(panel, static p => p.SendChangePW());
        // Closes when the account reports the change, not at the press, so after a failed check
        // the dialog stays open with what was typed.
        account.OnChangePW.To(dialog, static d => d.Close());
        // The dialog is built once and opened many times, so the fields are emptied at each
        // opening and no password typed earlier stands there.
        dialog.Panel.Add(new GameObjectActiveEvent())._OnEnableEvent.To(() =>
        {
            foreach (var field in fields) field.Text = "";
        });
        return dialog;
    }

    void SendChangePW()
    {
        // Empty fields are refused first, then two new passwords that differ. Only past both
        // checks does a request go out; whether the old password is right is not checked here.
        if (_old.Length == 0 || _wanted.Length == 0 || _again.Length == 0) WindowManager.Instance.Alert(Refusals.Text("a138"));
        else if (_wanted != _again) WindowManager.Instance.Alert(Refusals.Text("a108"));
        else Account.ChangePW(_old, _wanted, _again);
    }

    static TextField Secret(PasswordPanel panel, string hint, float y, Action<PasswordPanel, string> keep)
    {
        var field = panel.Owner.Field(hint, 0, y, 400);
        field.IsPassword = true;
        field.OnChange.To(panel, keep);
        return field;
    }
}
