/// <summary>Where a player links his phone.</summary>
static class PhoneBindPanel
{
    /// <summary>
    /// The width both rows share, from -210 to 210 around the middle. The number field, 292 wide at
    /// 64, ends at 210. The code field, 256 wide at -82, spans -210 to 46, and the send button, 148
    /// wide at 136, runs from 62 to 210.
    /// </summary>
    const float Wide = 420;

    public static Dialog Build(SceneObject scene, RpcRequester requester)
    {
        var dialog = Dialog.Build(scene, "settings.phone", 600, 410);
        dialog.AddClose();
        var (panel, bind) = (dialog.Panel, dialog.Panel.Add(new PhoneBindRequest { RpcRequester = requester }));
        var prefix = PrefixChooser.Build(panel, -Wide / 2 + 62, 66);
        prefix.OnPrefix.To(bind, static (b, text) => b.CountryNumber = text);
        var number = panel.Field("login.number", 64, 66, Wide - 128);
        // Digits only, so a plus sign cannot be typed; the country's part comes from the chooser.
        number.Allows = char.IsAsciiDigit;
        number.OnChange.To(bind, static (b, text) => b.InputCellPhoneNumber = text);
        var code = panel.Field("login.code", -82, 6, Wide - 164);
        code.Allows = char.IsAsciiDigit;
        code.OnChange.To(bind, static (b, text) => b.InputCertificationCode = text);
        code.OnSubmit.To(bind, static b => b.CellPhoneCertification());
        var send = panel.Button("login.sendCode", Tone.Indigo, Wide / 2 - 74, 6, 148, 48, 16);
        send.OnClick.To(bind, static b => b.GetCellPhoneCertificationCode());
        var wait = send.Owner.Add(new CoolDownButton { Button = send, Key = "login.sendCode" });
        bind.OnCDTimeSet.To(wait, static (w, seconds) => w.Wait(seconds));
        // Asks at each opening, so that a wait begun earlier can show on the send button again,
        // through OnCDTimeSet.
        panel.Add(new GameObjectActiveEvent())._OnEnableEvent.To(bind, static b => b.GetCountDownTime());
        panel.Button("settings.link", Tone.Green, 0, -112, 240, 62).OnClick.To(bind, static b => b.CellPhoneCertification());
        // Closes only once the link is confirmed.
        bind.OnBindCertification.To(dialog, static d => d.Close());
        return dialog;
    }
}
