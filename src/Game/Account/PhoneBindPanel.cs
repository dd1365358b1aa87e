/// <summary>Where a player links his phone: one window in a scene, whoever leads there.</summary>
public static class PhoneBindPanel
{
    /// <summary>
    /// When the scene already holds the window, that one comes back and the requester passed in
    /// goes unused. The handlers in Build are therefore attached once per window, and a code is not
    /// asked for twice by one click.
    /// </summary>
    public static Dialog In(SceneObject scene, RpcRequester requester) =>
        scene.FindObject("Dialog settings.phone")?.Get<Dialog>() ?? Build(scene, requester);

    static Dialog Build(SceneObject scene, RpcRequester requester)
    {
        var dialog = Dialog.Build(scene, "settings.phone", 600, 410);
        dialog.AddClose();
        var bind = dialog.Panel.Add(new PhoneBindRequest { RpcRequester = requester });
        var form = PhoneForm.Build(dialog, "PhoneBind", "settings.link");
        form.OnPrefix.To(bind, static (b, text) => b.CountryNumber = text);
        form.OnNumber.To(bind, static (b, text) => b.InputCellPhoneNumber = text);
        form.OnCode.To(bind, static (b, text) => b.InputCertificationCode = text);
        form.OnSend.To(bind, static b => b.GetCellPhoneCertificationCode());
        form.OnConfirm.To(bind, static b => b.CellPhoneCertification());
        // The wait starts only once the server has taken the request, so after a refusal the
        // player may ask again at once.
        bind.OnBindCellPhone.To(form, static f => f.Sent());
        var notice = dialog.Panel.Add(new PhoneBindManager { verifyingText = form.Verifying });
        dialog.OnOpen.To(notice, static n => n.OpenPanel());
        // PhoneBindRequest writes the status before it raises these events, and the notice relies
        // on that when it reads the status to show or hide its text.
        bind.OnBindCellPhone.To(notice, static n => n.SendMessageSuccess());
        bind.OnBindCellPhoneFail.To(notice, static n => n.SendMessageFail());
        bind.OnBindCertification.To(notice, static n => n.SendCodeSuccess());
        bind.OnBindCertificationFail.To(notice, static n => n.SendCodeFail());
        bind.OnBindCertification.To(dialog, static d => d.Close());
        bind.OnBindCertification.To(static () => Singles.Find<IGuideFinger>()!.CheckFBTelPanel());
        return dialog;
    }
}
