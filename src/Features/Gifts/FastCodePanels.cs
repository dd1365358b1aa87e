/// <summary>The gift password is asked for.</summary>
public sealed class FastCodeSend : Component
{
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new(),
        _OnApplyForGiftFastCodeEvent = new();

    /// <summary>With what was written.</summary>
    public readonly StringEvent _OnSendFastCodeEvent = new();

    /// <summary>There once the window has been opened.</summary>
    public TextField? _fastCode { get; set; }

    /// <summary>
    /// Links the window to the proxy in both directions: what the panel raises becomes a call on
    /// the proxy, and what the proxy raises closes the panel. Nobody has to call the proxy directly
    /// from a button.
    /// </summary>
    public static FastCodeSend Build(SceneObject scene, GiftSelectTypeProxy proxy)
    {
        var panel = new FastCodeSend();
        // The last argument fills the box. It is also what sets _fastCode, so until it has run the
        // field is null and SendFastCode has to cope with that.
        GiftParts.Box(scene, panel, "gift.word", 600, 350, panel._OnShowEvent, panel._OnCloseEvent, d =>
        {
            panel._fastCode = d.Secret("gift.word", 34, limit: 20);
            d.Submit("gift.prove", -50, panel._fastCode, panel.SendFastCode);
            d.Panel.Button("gift.set", Tone.Indigo, 0, -116, 320, 44, 17).OnClick.To(panel, static p => p.ApplyForGiftFastCode());
        });
        panel._OnApplyForGiftFastCodeEvent.To(proxy._OnApplyForGiftFastCodeEvent.Raise);
        panel._OnSendFastCodeEvent.To(proxy, static (p, code) => p.RpcSendFastCode(code));
        // Two things end the asking: the proxy has dealt with the password, or it raises OnGone.
        // Both only close the window.
        foreach (var ended in (SceneEvent[])[proxy._OnSendFastCodeEvent, proxy.OnGone])
            ended.To(panel, static p => p.Close());
        return panel;
    }

    /// <summary>Its field is empty each time.</summary>
    public void Open() => _OnShowEvent.Raise();

    public void Close() => _OnCloseEvent.Raise();

    public void ApplyForGiftFastCode() => _OnApplyForGiftFastCodeEvent.Raise();

    /// <summary>
    /// The pattern fails for a field that isn't there as well as for an empty text, so both lead to
    /// the alert and nothing is sent. A text of blanks has a length and goes out. The window stays
    /// open here; closing is left to the proxy's events.
    /// </summary>
    public void SendFastCode()
    {
        if (_fastCode is not { Text.Length: > 0 })
            WindowManager.Instance.Alert(Wording.Of("a170"));
        else
            _OnSendFastCodeEvent.Raise(_fastCode.Text);
    }
}

/// <summary>Before a new one is set, the player's phone has to be in his hand.</summary>
public sealed class FastCodeCertification : Component
{
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new(),
        _OnGetPhoneMessageEvent = new(),
        _OnOpenSettingFastCodeEvent = new();

    /// <summary>With the code that the phone has got.</summary>
    public readonly StringEvent _OnSendCertificationCodeEvent = new();

    /// <summary>Whether a code can be asked for.</summary>
    public readonly BoolEvent _OnSendMessageBtnStatusEvent = new();

    /// <summary>
    /// Follows the code field through its OnChange, so SendCertificationCode reads this and not the
    /// field itself. Open has to clear it, or a code from an earlier opening could be sent again.
    /// </summary>
    public string PhoneMessageCode { get; set; } = "";

    public static FastCodeCertification Build(SceneObject scene, GiftSelectTypeProxy proxy)
    {
        var panel = new FastCodeCertification();
        GiftParts.Box(scene, panel, "gift.phone", 600, 380, panel._OnShowEvent, panel._OnCloseEvent, d =>
        {
            d.Panel.Child("Words").At(0, 72, 520, 40).Write("", Styles.Reading.Sized(18)).Speak("gift.phoneText");
            var code = d.Secret("gift.code", 12, limit: 12, isSecret: false, x: -96, width: 250);
            code.OnChange.To(panel, static (p, text) => p.PhoneMessageCode = text);
            var send = d.Panel.Button("gift.sendCode", Tone.Blue, 146, 12, 200, 54, 17);
            send.OnClick.To(d.Panel, static p => p.BeginToWrite());
            send.OnClick.To(panel, static p => p.GetPhoneMessageCode());
            // The button's state is changed only through this event, so that Open, a press and the
            // proxy's report of a missing message can all set it without knowing the button.
            panel._OnSendMessageBtnStatusEvent.To(send, static (s, isUsable) => s.Usable = isUsable);
            d.Submit("gift.on", -88, code, panel.SendCertificationCode);
        });
        panel._OnGetPhoneMessageEvent.To(proxy, static p => p.RpcGetPhoneMessage());
        panel._OnSendCertificationCodeEvent.To(proxy, static (p, code) => p.RpcSendCertificationCode(code));
        // Where none was sent, the player may ask once more.
        proxy.OnNoPhoneMessage.To(panel, static p => p._OnSendMessageBtnStatusEvent.Raise(true));
        // The proxy's event bears the same name as the panel's but runs the other way: the panel's
        // carries the code out, the proxy's brings back the word that the step is done.
        proxy._OnSendCertificationCodeEvent.To(panel, static p => p.CheckCertificationCodeSuccess());
        return panel;
    }

    /// <summary>
    /// The send button begins to listen inside the callback that fills the box, so its state is
    /// raised after the show event, when the button is there to hear it.
    /// </summary>
    public void Open()
    {
        PhoneMessageCode = "";
        _OnShowEvent.Raise();
        _OnSendMessageBtnStatusEvent.Raise(true);
    }

    public void Close() => _OnCloseEvent.Raise();

    /// <summary>One code at a time; another one after the window was opened anew.</summary>
    public void GetPhoneMessageCode()
    {
        _OnGetPhoneMessageEvent.Raise();
        _OnSendMessageBtnStatusEvent.Raise(false);
    }

    /// <summary>
    /// Without a code nothing happens, not even an alert, unlike in the window that asks for the
    /// password.
    /// </summary>
    public void SendCertificationCode()
    {
        if (PhoneMessageCode.Length > 0)
            _OnSendCertificationCodeEvent.Raise(PhoneMessageCode);
    }

    /// <summary>
    /// Runs on the proxy's answer, not on the press. It only passes the word on and leaves this
    /// window as it is.
    /// </summary>
    public void CheckCertificationCodeSuccess() => _OnOpenSettingFastCodeEvent.Raise();
}

/// <summary>The new one, written twice.</summary>
public sealed class FastCodeSetting : Component
{
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCancelEvent = new(),
        _OnCloseEvent = new();

    public readonly StringEvent _OnSetFastCode = new();

    /// <summary>There once the window has been opened.</summary>
    public TextField? _fastCode { get; set; }

    /// <summary>
    /// Only compared with _fastCode; its text is never sent.
    /// </summary>
    public TextField? _fastCodeChk { get; set; }

    public static FastCodeSetting Build(SceneObject scene, GiftSelectTypeProxy proxy)
    {
        var panel = new FastCodeSetting();
        GiftParts.Box(scene, panel, "gift.newWord", 600, 390, panel._OnShowEvent, panel._OnCloseEvent, d =>
        {
            (panel._fastCode, panel._fastCodeChk) = (d.Secret("gift.word", 58, limit: 20), d.Secret("gift.wordAgain", -12, limit: 20));
            d.Panel.Button("b017", Tone.Grey, -126, -106, 220, 58, 21).OnClick.To(panel, static p => p.Cancel());
            d.Submit("profile.save", -106, panel._fastCodeChk, panel.SetFastCode, x: 126);
        });
        // The cancel button goes through its own event before the window closes, so others can
        // tell a cancel from a plain close by listening to _OnCancelEvent.
        panel._OnCancelEvent.To(panel, static p => p.Close());
        panel._OnSetFastCode.To(proxy, static (p, word) => p.RpcSetFastCode(word));
        return panel;
    }

    /// <summary>Its fields are empty each time.</summary>
    public void Open() => _OnShowEvent.Raise();

    public void Close() => _OnCloseEvent.Raise();

    public void Cancel() => _OnCancelEvent.Raise();

    /// <summary>
    /// The texts are compared exactly, so capitals and blanks count: "Rose1" and "rose1" bring the
    /// alert, and no event is raised. When they agree, the first field's text goes to the proxy.
    /// </summary>
    public void SetFastCode()
    {
        if (_fastCode?.Text == _fastCodeChk?.Text)
            _OnSetFastCode.Raise(_fastCode?.Text ?? "");
        else
            WindowManager.Instance.Alert(Wording.Of("a172"));
    }
}

/// <summary>What the server still wants before it takes the password.</summary>
public sealed class FastCodePermissions : Component
{
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new();

    /// <summary>One for each line of the window.</summary>
    public StringEvent[] _OnMessageEvent = [];

    /// <summary>
    /// Goes by the same index as _OnMessageEvent. Build runs over the messages and takes the flag
    /// of the same number, so both arrays need the same length.
    /// </summary>
    public BoolEvent[] _OnFlagEvent = [];

    public static FastCodePermissions Build(SceneObject scene, GiftSelectTypeProxy proxy)
    {
        var panel = new FastCodePermissions
        {
            _OnMessageEvent = [new(), new(), new(), new(), new()],
            _OnFlagEvent = [new(), new(), new(), new(), new()],
        };
        var dialog = GiftParts.Box(scene, panel, "gift.conditions", 600, 400, panel._OnShowEvent, panel._OnCloseEvent);
        for (var i = 0; i < panel._OnMessageEvent.Length; i++)
        {
            // Declared inside the loop, so each pair of listeners keeps its own words and row.
            // Rows go down in steps of 46: the first lies at 78, the second at 32, the fifth at
            // -106.
            var (words, (row, show)) = ("", dialog.Panel.Condition(78 - i * 46));
            row.Active = false;
            panel._OnMessageEvent[i].To(text => words = text);
            // The message was only stored; the flag is what shows the row, together with the words
            // stored last. A flag raised before its message would show old words.
            panel
                ._OnFlagEvent[i]
                .To(isMet =>
                {
                    row.Active = true;
                    show(isMet, words);
                });
            // Rows are hidden again on closing. Otherwise a list of two conditions after one of
            // four would still show the last two of the old ones.
            dialog.OnClose.To(row, static r => r.Active = false);
        }

        // This window is opened by the proxy's news and not by a press, since the conditions come
        // with that news.
        proxy._OnGiftFastCodePermissionsInfoEvent.To(panel, static (p, info) => p.Open(info));
        return panel;
    }

    /// <summary>
    /// Zip stops at the shortest of the three, so three conditions fill three rows and the others
    /// stay hidden, while of seven only the first five are shown. For each row the message goes
    /// first, because the flag's listener uses it. The window is shown last, when its rows are
    /// filled.
    /// </summary>
    public void Open(GiftFastCodePermissionsInfo info)
    {
        foreach (var (one, words, flag) in info.giftFastCodePermissions.Zip(_OnMessageEvent, _OnFlagEvent))
        {
            words.Raise(one.message);
            flag.Raise(one.flag);
        }

        _OnShowEvent.Raise();
    }

    public void Close() => _OnCloseEvent.Raise();
}
