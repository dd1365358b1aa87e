/// <summary>Asks whether the player really wants to give his account up, and gives him a moment to think.</summary>
public sealed class DeleteAccountManager : Component
{
    /// <summary>Seconds until the button works.</summary>
    public int delCountDownSec = 5;

    public required DeleteAccountProxy Account { get; init; }

    public readonly SceneEvent OnShowUIEvent = new(),
        OnCloseUIEvent = new(),
        OnClickDelEvent = new();
    public readonly IntEvent OnCountDownTimerEvent = new();

    /// <summary>
    /// Ties the dialog, the delayed button and the proxy to the manager by events. It shows nothing
    /// yet: Initialize does that, and the raises below only reach anything because of these
    /// bindings.
    /// </summary>
    public static DeleteAccountManager Build(SceneObject scene, RpcRequester requester)
    {
        var dialog = Dialog.Build(scene, "settings.delete", 620, 400);
        dialog.AddClose();
        dialog.Panel.Child("Text").At(0, 24, 500, 130).Write("", Styles.Reading).Speak("settings.deleteText");
        var item = scene.Child("Delete account");
        var manager = item.Add(new DeleteAccountManager { Account = item.Add(new DeleteAccountProxy { RpcRequester = requester }) });
        var delete = dialog.Panel.Button("settings.deleteNow", Tone.Red, 130, -116, 220, 60);
        delete.OnClick.To(manager, static m => m.OnClickDel());
        dialog.Panel.Button("seat.stay", Tone.Green, -130, -116, 220, 60).OnClick.To(manager, static m => m.CloseUI());
        var wait = delete.Owner.Add(new CoolDownButton { Button = delete, Key = "settings.deleteNow" });
        manager.OnShowUIEvent.To(dialog, static d => d.Open());
        manager.OnCloseUIEvent.To(dialog, static d => d.Close());
        manager.OnCountDownTimerEvent.To(wait, static (w, seconds) => w.Wait(seconds));
        manager.OnClickDelEvent.To(manager.Account, static a => a.SendDeleteAccount());
        return manager;
    }

    /// <summary>
    /// Asks the proxy first. While the 30 days (2,592,000 seconds) since the stored deletion have
    /// not run out, the player gets a notice with the date of that deletion, and the dialog stays
    /// shut.
    /// </summary>
    public void Initialize()
    {
        if (!Account.CanDelete())
        {
            WindowManager.Instance.Alert(Wording.Format("11040", UTC.GetDate(Account.lastTimeStamp)));
            return;
        }

        // Raised at each opening, so the button waits the full delCountDownSec again, 5 seconds
        // unless changed. ShowUI alone would open the dialog without starting this wait.
        OnCountDownTimerEvent.Raise(delCountDownSec);
        ShowUI();
    }

    public void ShowUI() => OnShowUIEvent.Raise();

    public void CloseUI() => OnCloseUIEvent.Raise();

    /// <summary>
    /// Build binds this to the proxy's SendDeleteAccount. Nothing here closes the dialog.
    /// </summary>
    public void OnClickDel() => OnClickDelEvent.Raise();
}
