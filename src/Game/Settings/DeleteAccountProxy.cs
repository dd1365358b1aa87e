/// <summary>Gives the account up for good. It takes a second thought, and a month before it can be asked for again.</summary>
public sealed class DeleteAccountProxy : Component
{
    public sealed class DeleteAccountData
    {
        public long lastTimeStamp;
    }

    /// <summary>Seconds between two requests, and seconds of thought before the button works.</summary>
    public int CDDayTimes = 30 * 24 * 3600, delCountDownSec = 5;

    public required RpcRequester RpcRequester { get; init; }

    public required Dialog Dialog { get; init; }

    public readonly IntEvent OnCountDownTimerEvent = new();

    /// <summary>The account is given up.</summary>
    public readonly SceneEvent OnDeleteAccountEvent = new();

    /// <summary>
    /// Saved without a uid, so the wait holds for the device, whichever account is signed in.
    /// Created fills this same object from the disk.
    /// </summary>
    readonly DeleteAccountData _data = new();
    bool _isSending;

    public static DeleteAccountProxy Build(SceneObject scene, RpcRequester requester)
    {
        var dialog = Dialog.Build(scene, "settings.delete", 620, 400);
        dialog.AddClose();
        dialog.Panel.Child("Text").At(0, 24, 500, 130).Write("", Styles.Reading).Speak("settings.deleteText");
        var panel = scene.Child("Delete account").Add(new DeleteAccountProxy { RpcRequester = requester, Dialog = dialog });
        var delete = dialog.Panel.Button("settings.deleteNow", Tone.Red, 130, -116, 220, 60);
        delete.OnClick.To(panel, static p => p.SendDeleteAccount());
        dialog.Panel.Button("seat.stay", Tone.Green, -130, -116, 220, 60).OnClick.To(dialog, static d => d.Close());
        // The delete button gets its own cool-down, which each opening starts anew through
        // OnCountDownTimerEvent.
        var wait = delete.Owner.Add(new CoolDownButton { Button = delete, Key = "settings.deleteNow" });
        panel.OnCountDownTimerEvent.To(wait, static (w, seconds) => w.Wait(seconds));
        return panel;
    }

    /// <summary>When the last account was given up on this device.</summary>
    public long lastTimeStamp
    {
        get => _data.lastTimeStamp;
        // Written to the disk at once, so the wait outlasts a restart.
        set
        {
            _data.lastTimeStamp = value;
            PlayerPrefsUtility.SaveDataWithoutUid(_data);
        }
    }

    protected override void Created() => PlayerPrefsUtility.LoadDataOverwriteWithoutUid(_data);

    /// <summary>
    /// The wait is 30 * 24 * 3600 = 2,592,000 seconds, and a request exactly that old passes. With
    /// nothing saved the time is 0, so the difference is the whole Unix time and the answer is yes.
    /// </summary>
    public bool CanDelete() => UTC.GetUtcTimeStamp() - _data.lastTimeStamp >= CDDayTimes;

    /// <summary>
    /// The way to open the dialog: opening it directly would skip both the check of the last
    /// request and the seconds of thought.
    /// </summary>
    public void Initialize()
    {
        if (!CanDelete())
        {
            // Tells when the last request was made, in the device's local time, not when the next
            // is allowed.
            WindowManager.Instance.Alert(Refusals.Format("11040", DateTimeOffset.FromUnixTimeSeconds(_data.lastTimeStamp).ToLocalTime().ToString("yyyy/MM/dd HH:mm")));
            return;
        }

        Dialog.Open();
        OnCountDownTimerEvent.Raise(delCountDownSec);
    }

    public void SendDeleteAccount()
    {
        // A second press while the first request is under way does nothing. The flag is lowered in
        // the finished callback, not on success, so a refused request can be tried again.
        if (_isSending) return;
        _isSending = true;
        RpcRequester.Request("/api/auth/delete", [], _ =>
        {
            // The time is kept first, and listeners are told while the player's id is still there.
            // Only then is the sign-in cleared and the start page called for.
            lastTimeStamp = UTC.GetUtcTimeStamp();
            OnDeleteAccountEvent.Raise();
            PlayerProxy.Instance.AlreadyLogin = false;
            PlayerProxy.Instance.Id = "";
            PlayerProxy.Instance.FBLogOut();
            CallerProxy.Instance.Analysis("/");
        }, static error => WindowManager.Instance.Alert(error.Message), finished: () => _isSending = false);
    }
}
