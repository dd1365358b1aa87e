/// <summary>The choice of how the player proves that it is he who gives.</summary>
public sealed class GiftSelectType : Component
{
    /// <summary>
    /// Each of these announces a step and opens nothing by itself: Build ties the first two to the
    /// dialog box and the last to the password window.
    /// </summary>
    public readonly SceneEvent _OnShowEvent = new(),
        _OnCloseEvent = new(),
        _OnFastCodeEvent = new();

    /// <summary>
    /// Stays set after the dialog closes, so the way back from the password window can show the
    /// same gift through the Open without arguments. It has to be set before the first showing,
    /// because the question text reads it without a null check.
    /// </summary>
    public GiftMessageItem? GiftMessageItem { get; set; }

    /// <summary>With the windows of both ways.</summary>
    public static GiftSelectTypeProxy Build(SceneObject scene, GiftRequest request, GiftMessagePanel messages)
    {
        // The proxy sits on the same object as the request and shares its requester, so the
        // windows built below talk to the server through one place.
        var proxy = request.Owner.Add(new GiftSelectTypeProxy { _rpcRequester = request._RpcRequester });
        // All four exist before any event is tied, since the handlers below refer to one another's
        // Open and Close.
        var (choice, byPassword, setting, proof) = (
            new GiftSelectType(),
            FastCodeSend.Build(scene, proxy),
            FastCodeSetting.Build(scene, proxy),
            FastCodeCertification.Build(scene, proxy)
        );
        GiftParts.Box(scene, choice, "gift.how", 640, 340, choice._OnShowEvent, choice._OnCloseEvent, d =>
        {
            var question = d.Panel.Child("Question").At(0, 36, 540, 80).Write("", Styles.Reading.Sized(21));
            d.Panel.Button("gift.byCode", Tone.Blue, -146, -80, 270, 64, 19).OnClick.To(choice, static c => c.ClickMessageCode());
            d.Panel.Button("gift.byPassword", Tone.Green, 146, -80, 270, 64, 19).OnClick.To(choice, static c => c.ClickFastCode());
            // Written anew at each opening, because the same dialog serves one gift after another.
            d.OnOpen.To(() =>
                question.Text = Wording.Format("gift.howText", choice.GiftMessageItem!.Gift.gold, choice.GiftMessageItem.Gift.nickname)
            );
        });
        // The proxy's Initialize raises this with the gift, which is how the choice gets its item
        // before it shows.
        proxy._OnSelectTypeEvent.To(choice, static (c, item) => c.Open(item));
        choice._OnFastCodeEvent.To(() => Instead(choice.Close, byPassword.Open));
        proxy._OnApplyForGiftFastCodeEvent.To(() => Instead(byPassword.Close, proof.Open));
        proxy._OnGoBackSelectPageEvent.To(() => Instead(byPassword.Close, choice.Open));
        proof._OnOpenSettingFastCodeEvent.To(() => Instead(proof.Close, setting.Open));
        proxy._OnSetFastCodeEvent.To(() => Instead(setting.Close, byPassword.Open));

        // The choice, the gift messages, the three password windows and the permissions list share
        // two rules: GiftProxy holds their owners in _needStopUpdatePanel, and closing one runs
        // CheckPageOpen.
        Component[] all = [choice, messages, byPassword, proof, setting, FastCodePermissions.Build(scene, proxy)];
        GiftProxy.Instance._needStopUpdatePanel = [.. all.Select(static panel => panel.Owner)];
        foreach (var panel in all)
            panel.Owner.Get<Dialog>()!.OnClose.To(GiftProxy.Instance, static g => g.CheckPageOpen());
        return proxy;

        // The next one is there before the last one goes.
        static void Instead(Action close, Action open)
        {
            // Closing runs CheckPageOpen through the OnClose handlers above, so the order lets
            // that check come after the next window has been opened.
            open();
            close();
        }
    }

    public void Open(GiftMessageItem giftMessageItem)
    {
        GiftMessageItem = giftMessageItem;
        Open();
    }

    public void Open() => _OnShowEvent.Raise();

    public void Close() => _OnCloseEvent.Raise();

    /// <summary>
    /// The phone code is handled by the gift item itself, so this hands over to it and then closes.
    /// With no gift set, it just closes.
    /// </summary>
    public void ClickMessageCode()
    {
        GiftMessageItem?.CodePanelOpen();
        _OnCloseEvent.Raise();
    }

    /// <summary>
    /// Doesn't close the choice here; Build's handler opens the password window first and closes
    /// this one afterwards.
    /// </summary>
    public void ClickFastCode() => _OnFastCodeEvent.Raise();
}
