/// <summary>Where a player changes the phone that belongs to his account.</summary>
public sealed class FeatureMainUI_Setting_ChangePhone : Component
{
    /// <summary>
    /// Kept up to date by the form's events while the player types, and read only when he asks for
    /// a code or confirms.
    /// </summary>
    public string CountryNumber = "",
        ChangePhoneNumerText = "",
        ChangePhoneCodeText = "";

    /// <summary>With the whole number.</summary>
    public readonly StringEvent GetChangePhoneCode = new();

    /// <summary>With the code.</summary>
    public readonly StringEvent _SendChangePhoneNum = new();

    public readonly SceneEvent _OpenChangePhonePanel = new(),
        _CloseChangePhonePanel = new();

    /// <summary>What leads here, for whoever has a phone.</summary>
    public SceneObject? Entry { get; set; }

    /// <summary>
    /// Joins form, dialog and account for a change in two steps. The number goes to the account,
    /// which raises OnChangePhone, and the form is told that the code was sent. Then the code goes
    /// to the account, and OnChangePhoneCertification closes the dialog.
    /// </summary>
    public static FeatureMainUI_Setting_ChangePhone Build(SceneObject scene, AccountBind account)
    {
        var dialog = Dialog.Build(scene, "settings.changePhone", 600, 410);
        dialog.AddClose();
        var change = scene.Child("Change phone").Add(new FeatureMainUI_Setting_ChangePhone());
        change._OpenChangePhonePanel.To(dialog, static d => d.Open());
        change._CloseChangePhonePanel.To(dialog, static d => d.Close());
        var form = PhoneForm.Build(dialog, "PhoneChange", "settings.change");
        form.OnPrefix.To(change, static (c, text) => c.CountryNumber = text);
        form.OnNumber.To(change, static (c, text) => c.ChangePhoneNumerText = text);
        form.OnCode.To(change, static (c, text) => c.ChangePhoneCodeText = text);
        form.OnSend.To(change, static c => c.GetChangePhoneNum());
        form.OnConfirm.To(change, static c => c.SendChangePhoneNum());
        change.GetChangePhoneCode.To(account, static (a, tel) => a.GetChangePhoneCode(tel));
        change._SendChangePhoneNum.To(account, static (a, code) => a.ChangePhoneCertification(code));
        account.OnChangePhone.To(form, static f => f.Sent());
        account.OnChangePhoneCertification.To(change, static (c, _) => c.CloseChangePhonePanel());
        return change;
    }

    /// <summary>
    /// The entry is shown only while the phone's status is Verified. Without an Entry nothing
    /// happens.
    /// </summary>
    public void CheckChangePhoneState() => Entry?.Active = PlayerProxy.Instance.GetTelStatus == PhoneBindRequest.Verified;

    public void CloseChangePhonePanel() => _CloseChangePhonePanel.Raise();

    /// <summary>When he may change it again is told when he tries to.</summary>
    public void ChangePhoneNumSucceed(long nextUpdateTelTime) { }

    /// <summary>
    /// Each opening also brings up a notice, raised after the dialog has been told to open.
    /// </summary>
    public void OpenChangePhonePanel()
    {
        _OpenChangePhonePanel.Raise();
        WindowManager.Instance.Alert(Wording.Of("11011"), Wording.Of("b037"));
    }

    /// <summary>
    /// First step. An empty number ends in a notice; otherwise prefix and number are joined into
    /// one string, which Build's binding passes to the account.
    /// </summary>
    public void GetChangePhoneNum()
    {
        if (ChangePhoneNumerText.Length == 0)
            WindowManager.Instance.Alert(Wording.Of("phonebind0001"));
        else
            GetChangePhoneCode.Raise(PhoneNumber.Join(CountryNumber, ChangePhoneNumerText));
    }

    /// <summary>
    /// Second step. Only the code is handed on, without the number, so it relies on the request
    /// made by GetChangePhoneNum. An empty code ends in a notice, and the dialog stays open.
    /// </summary>
    public void SendChangePhoneNum()
    {
        if (ChangePhoneCodeText.Length == 0)
            WindowManager.Instance.Alert(Wording.Of("phonebind0002"));
        else
            _SendChangePhoneNum.Raise(ChangePhoneCodeText);
    }
}
