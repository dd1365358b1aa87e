/// <summary>The gift password is asked for.</summary>
static class FastCodeSend
{
    public static Dialog Build(SceneObject scene, GiftSelectTypeProxy proxy) => Dialog.Build(scene, "gift.word", 600, 350, d =>
        {
            d.AddClose();
            d.Submit("gift.prove", -50, d.Secret("gift.word", 34, limit: 20), proxy.RpcSendFastCode);
            d.Panel.Button("gift.set", Tone.Indigo, 0, -116, 320, 44, 17).OnClick.To(proxy._OnApplyForGiftFastCodeEvent.Raise);
            foreach (var ended in (SceneEvent[])[proxy._OnSendFastCodeEvent, proxy.OnGone])
                ended.To(d, static dialog => dialog.Close());
        });
}

/// <summary>Before a new one is set, the player's phone has to be in his hand.</summary>
static class FastCodeCertification
{
    public static Dialog Build(SceneObject scene, GiftSelectTypeProxy proxy) => Dialog.Build(scene, "gift.phone", 600, 380, d =>
        {
            d.AddClose();
            d.Panel.Child("Words").At(0, 72, 520, 40).Write("", Styles.Reading.Sized(18)).Speak("gift.phoneText");
            var code = d.Secret("gift.code", 12, limit: 6, isSecret: false, x: -96, width: 250);
            var send = d.Panel.Button("gift.sendCode", Tone.Blue, 146, 12, 200, 54, 17);
            send.OnClick.To(d.Panel, static p => p.BeginToWrite());
            send.OnClick.To(proxy, static p => p.RpcGetPhoneMessage());
            // One code at a time; another one after the window was opened anew.
            proxy._OnGetPhoneMessageEvent.To(send, static s => s.Usable = false);
            d.OnOpen.To(send, static s => s.Usable = true);
            d.Submit("gift.on", -88, code, proxy.RpcSendCertificationCode);
        });
}

/// <summary>The new one, written twice.</summary>
static class FastCodeSetting
{
    public static Dialog Build(SceneObject scene, GiftSelectTypeProxy proxy) => Dialog.Build(scene, "gift.newWord", 600, 390, d =>
        {
            d.AddClose();
            var (first, again) = (d.Secret("gift.word", 58, limit: 20), d.Secret("gift.wordAgain", -12, limit: 20));
            d.Submit("profile.save", -106, again, word =>
            {
                if (word == first.Text)
                    proxy.RpcSetFastCode(word);
                else
                    WindowManager.Instance.Alert(Refusals.Text("a172"));
            });
        });
}

/// <summary>What the server still wants before it takes the password.</summary>
static class FastCodePermissions
{
    public static Dialog Build(SceneObject scene, GiftSelectTypeProxy proxy) => Dialog.Build(scene, "gift.conditions", 600, 360, d =>
        {
            d.AddClose();
            proxy._OnGiftFastCodePermissionsInfoEvent.To(info =>
            {
                d.Open();
                foreach (var old in d.Panel.Children.Where(static child => child.Name == "Condition").ToArray())
                    old.Destroy();
                foreach (var (i, one) in info.giftFastCodePermissions.Index())
                    d.Panel.Condition(60 - i * 48).Show(one.flag, one.message);
            });
        });
}
