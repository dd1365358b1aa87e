/// <summary>The small windows in which a player proves that it is he who gives.</summary>
static class GiftDialogs
{
    /// <summary>
    /// Builds the six windows and ties them together by the proxy's events. From the choice the
    /// player goes on to a code or a password; from the password window the way to a new one leads
    /// through proof by phone and setting, and then back to the password.
    /// </summary>
    public static GiftSelectTypeProxy Build(SceneObject scene, GiftRequest request)
    {
        var proxy = request.Owner.Add(new GiftSelectTypeProxy { _rpcRequester = request._RpcRequester });
        // Not the row itself: that may show another gift by the time the code is written.
        GiftProxy.GiftMessageData gift = new();
        // These are set further down or by the fillers. The handlers capture the variables, so
        // windows can refer to one another before all of them exist.
        Label question = null!;
        Dialog choice = null!, byPassword = null!, proof = null!;
        // Handed over as a function, so that the code window asks for the id at each click and
        // gets the gift chosen last.
        var byCode = ByCode(scene, request, () => $"{gift.id}");
        choice = Dialog.Build(scene, "gift.how", 640, 340, d =>
        {
            d.AddClose();
            question = d.Panel.Child("Question").At(0, 36, 540, 80).Write("", Styles.Reading.Sized(21));
            d.Panel.Button("gift.byCode", Tone.Blue, -146, -80, 270, 64, 19).OnClick.To(() =>
            {
                d.Close();
                byCode.Open();
                // A code is requested only if UpdateLastSendTime returns true for this gift and
                // the time of its last sending; the window opens in either case.
                if (GiftProxy.Instance.UpdateLastSendTime($"{gift.id}", gift.snsLastSendTime)) request.GiftCodeRequest($"{gift.id}");
            });
            d.Panel.Button("gift.byPassword", Tone.Green, 146, -80, 270, 64, 19).OnClick.To(() =>
            {
                d.Close();
                byPassword.Open();
            });
        });
        byPassword = Dialog.Build(scene, "gift.word", 600, 350, d =>
        {
            d.AddClose();
            var word = Secret(d, "gift.word", 34, limit: 20);
            Submit(d, "gift.prove", -50, word, proxy.RpcSendFastCode);
            // Raises the proxy's event instead of opening a window here; the handler below closes
            // this one and opens the proof by phone.
            d.Panel.Button("gift.set", Tone.Indigo, 0, -116, 320, 44, 17).OnClick.To(proxy._OnApplyForGiftFastCodeEvent.Raise);
        });
        var setting = Dialog.Build(scene, "gift.newWord", 600, 390, d =>
        {
            d.AddClose();
            var (first, again) = (Secret(d, "gift.word", 58, limit: 20), Secret(d, "gift.wordAgain", -12, limit: 20));
            // Submit refuses an empty first field. The second is only compared, so leaving it
            // empty ends in the alert for words that differ.
            Submit(d, "profile.save", -106, first, word =>
            {
                if (word == again.Text) proxy.RpcSetFastCode(word);
                else WindowManager.Instance.Alert(Refusals.Text("a172"));
            });
        });
        proof = Dialog.Build(scene, "gift.phone", 600, 380, d =>
        {
            d.AddClose();
            d.Panel.Child("Words").At(0, 72, 520, 40).Write("", Styles.Reading.Sized(18)).Speak("gift.phoneText");
            var code = Secret(d, "gift.code", 12, limit: 6, isSecret: false, x: -96, width: 250);
            var send = d.Panel.Button("gift.sendCode", Tone.Blue, 146, 12, 200, 54, 17);
            send.OnClick.To(proxy, static p => p.RpcGetPhoneMessage());
            // One code at a time; another one after the window was opened anew.
            proxy._OnGetPhoneMessageEvent.To(send, static s => s.Usable = false);
            d.OnOpen.To(send, static s => s.Usable = true);
            Submit(d, "gift.on", -88, code, proxy.RpcSendCertificationCode);
        });
        var conditions = Dialog.Build(scene, "gift.conditions", 600, 360, static d => d.AddClose());

        // A new window belongs in this list too: from it GiftProxy gets the objects it watches,
        // and each closing makes it run CheckPageOpen.
        Dialog[] all = [choice, byCode, byPassword, proof, setting, conditions];
        GiftProxy.Instance._needStopUpdatePanel = [.. all.Select(static dialog => dialog.Owner)];
        foreach (var dialog in all) dialog.OnClose.To(GiftProxy.Instance, static g => g.CheckPageOpen());

        proxy._OnSelectTypeEvent.To(item =>
        {
            // Set before the window opens, as each later step reads the id from here.
            gift = item.Gift;
            choice.Open();
            // Comes after Open, because the label is made by the window's filler and is null until
            // then.
            question.Text = Refusals.Format("gift.howText", item.Gift.gold, item.Gift.nickname);
        });
        proxy._OnApplyForGiftFastCodeEvent.To(() =>
        {
            byPassword.Close();
            proof.Open();
        });
        proxy._OnGoBackSelectPageEvent.To(() =>
        {
            byPassword.Close();
            choice.Open();
        });
        proxy._OnSendCertificationCodeEvent.To(() =>
        {
            proof.Close();
            setting.Open();
        });
        // After a new password is set the player still has to enter it, so the password window
        // comes back.
        proxy._OnSetFastCodeEvent.To(() =>
        {
            setting.Close();
            byPassword.Open();
        });
        proxy._OnSendFastCodeEvent.To(byPassword, static d => d.Close());
        proxy._OnGiftFastCodePermissionsInfoEvent.To(info =>
        {
            conditions.Open();
            // Lines of an earlier answer go first, or the new ones would lie on top of them. Only
            // children named "Condition" go, so the close button stays. The array is a copy, as
            // destroying changes the children while they are walked through.
            foreach (var old in conditions.Panel.Children.Where(static child => child.Name == "Condition").ToArray()) old.Destroy();
            // Lines lie 48 apart from the top: 60, 12, -36.
            foreach (var (i, one) in info.giftFastCodePermissions.Index())
                Condition(conditions.Panel, 60 - i * 48).Show(one.flag, one.message);
        });
        return proxy;
    }

    /// <summary>One line of a checklist.</summary>
    public static (SceneObject Row, Action<bool, string> Show) Condition(SceneObject panel, float y)
    {
        var row = panel.Child("Condition").At(0, y, 480, 42);
        // Both marks lie on the same spot, and Show lets just one of them be seen.
        var (yes, no) = (row.Emoji("✅", -214, 0, 28), row.Emoji("⬜", -214, 0, 28));
        var text = row.Child("Text").Fill(56, 0, 0, 0).Write("", Styles.Left.Sized(20));
        return (row, (isMet, words) => (yes.Active, no.Active, text.Text) = (isMet, !isMet, words));
    }

    /// <summary>
    /// The window for the code sent by phone. Its button for another code is off while the clock
    /// runs, and comes back through CanResend.
    /// </summary>
    static Dialog ByCode(SceneObject scene, GiftRequest request, Func<string> gift) => Dialog.Build(scene, "gift.byCode", 600, 370, d =>
    {
        d.AddClose();
        var words = d.Panel.Child("Words").At(0, 72, 520, 44).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold));
        var code = Secret(d, "gift.code", 12, limit: 6, isSecret: false, x: -96, width: 250);
        var again = d.Panel.Button("gift.again", Tone.Blue, 146, 12, 200, 54, 17);
        again.OnClick.To(() => request.GiftCodeRequest(gift()));
        Submit(d, "gift.prove", -88, code, text => request.GiftCodeConfirm(gift(), text));
        var clock = d.Panel.Child("Clock").Add(new CountDownTimerManager { _CountDownType =
            CountDownTimerManager.CountDownType.UseDefault });
        // The line of words serves as the clock's face while it runs; CanResend writes the usual
        // text back.
        clock.TimerFormat.To(words, static (label, seconds) => label.Text = Refusals.Format("gift.wait", seconds));
        clock._OnTimeEnd.To(CanResend);
        GiftProxy.Instance._OnCanResend.To(CanResend);
        // The wait can come from the gift's last sending or from the answer to a request, and both
        // are treated alike: the button goes off and the clock starts anew from the given seconds.
        foreach (var wait in (IntEvent[])[GiftProxy.Instance._OnSetWaitSec, request._OnTimesCD])
            wait.To(seconds =>
            {
                again.Usable = false;
                clock.TimeReset(seconds);
                clock.Play();
            });
        // No further code can be had, so the words say so and the button goes off.
        request._OnTimesOver.To(() => (words.Text, again.Usable) = (Refusals.Text("gift.noMore"), false));
        request._OnSuccessGiftSend.To(d, static dialog => dialog.Close());

        void CanResend() => (words.Text, again.Usable) = (Refusals.Text("gift.phoneText"), true);
    });

    static TextField Secret(Dialog dialog, string hint, float y, int limit, bool isSecret = true, float x = 0, float width = 440)
    {
        var field = dialog.Panel.Field(hint, x, y, width, 54);
        (field.IsPassword, field.Limit) = (isSecret, limit);
        // Emptied at each opening, so that no password or code is left from the last time.
        dialog.OnOpen.To(field, static f => f.Text = "");
        return field;
    }

    /// <summary>Hands on what was written, by the button or the enter key; nothing is not enough.</summary>
    static void Submit(Dialog dialog, string key, float y, TextField field, Action<string> send)
    {
        dialog.Panel.Button(key, Tone.Green, 0, y, 240, 58, 21).OnClick.To(Send);
        // The event's own text is ignored; Send reads the field, so the key and the button act
        // alike.
        field.OnSubmit.To(_ => Send());

        void Send()
        {
            // Only a field without a single character is refused here; length and content are
            // otherwise left to the receiver.
            if (field.Text.Length == 0) WindowManager.Instance.Alert(Refusals.Text("a170"));
            else send(field.Text);
        }
    }
}
