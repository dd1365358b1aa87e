/// <summary>The gifts that are on their way, and the window in which one is confirmed by a code on the phone.</summary>
public sealed class GiftMessagePanel : Component
{
    /// <summary>With the gift, the code, and the receiver's name and id.</summary>
    public readonly StringStringStringStringEvent _OnCodeConfirm = new();

    /// <summary>A new code is wanted: with the gift.</summary>
    public readonly StringEvent _OnCodeRequestAgain = new();

    /// <summary>
    /// CheckIsDataEmpty raises one of these two after each refresh, and the picture from WhenEmpty
    /// shows or hides by them.
    /// </summary>
    public readonly SceneEvent _OnDataIsEmpty = new(),
        _OnDataNotEmpty = new();

    /// <summary>The list, and the field for the code, once they are there.</summary>
    Rows<GiftProxy.GiftMessageData>? _root;

    /// <summary>
    /// Set only by Build, so CodeConfirm has to reckon with null.
    /// </summary>
    TextField? _inputField;

    /// <summary>
    /// Open sets it, and both confirming and asking for another code send whatever id stands here.
    /// </summary>
    public string CurTransID { get; set; } = "";

    /// <summary>
    /// Goes with the code to GiftCodeConfirm, whose question to the server holds only the gift's id
    /// and the code.
    /// </summary>
    public string TargetTmpName { get; set; } = "";

    public string TargetTmpIndex { get; set; } = "";

    public static GiftMessagePanel Build(SceneObject scene, GiftRequest request)
    {
        var panel = new GiftMessagePanel();
        Dialog
            .Build(scene, "gift.byCode", 600, 370, d =>
            {
                d.AddClose();
                var words = d.Panel.Child("Words").At(0, 72, 520, 44).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold));
                // Not a password, so the code stays readable while it is typed. Secret empties the
                // field at each opening, so no code is carried over from the gift before.
                panel._inputField = d.Secret("gift.code", 12, limit: 12, isSecret: false, x: -96, width: 250);
                var again = d.Panel.Button("gift.again", Tone.Blue, 146, 12, 200, 54, 17);
                again.OnClick.To(d.Panel, static p => p.BeginToWrite());
                again.OnClick.To(panel, static p => p.CodeRequireAgain());
                // Submit stops an empty field with an alert, so from here CodeConfirm runs only
                // with at least one character.
                d.Submit("gift.prove", -88, panel._inputField, panel.CodeConfirm);
                var clock = d
                    .Panel.Child("Clock")
                    .Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.UseDefault });
                clock.TimerFormat.To(words, static (label, seconds) => label.Text = Wording.Format("gift.wait", seconds));
                // A wait ends in two ways: this clock runs out, or UpdateLastSendTime finds less
                // than one second left.
                clock._OnTimeEnd.To(CanResend);
                GiftProxy.Instance._OnCanResend.To(CanResend);
                // The row named GiftRequest.Code must be in _RequestEvent before Build runs, since
                // its events are read right below and Of gives null without it.
                var asked = request.Of(GiftRequest.Code);
                // The wait comes from two sides: reckoned from the last sending (180 seconds less
                // 50 that have passed gives 130), or named by the server when it refuses with
                // 055.017.
                foreach (var wait in (IntEvent[])[GiftProxy.Instance._OnSetWaitSec, asked._OnTimesCD])
                    wait.To(seconds =>
                    {
                        again.Usable = false;
                        clock.Restart(seconds);
                    });
                // No clock is started here, unlike for a wait.
                asked._OnTimesOver.To(() => (words.Text, again.Usable) = (Wording.Of("gift.noMore"), false));
                foreach (var ended in (SceneEvent[])[request._OnSuccessGiftSend, request.OnGone])
                    ended.To(d, static dialog => dialog.Close());

                void CanResend() => (words.Text, again.Usable) = (Wording.Of("gift.phoneText"), true);
            })
            .Owner.Add(panel);
        // All four values are strings, so the compiler can't notice a swap: the order has to match
        // CodeConfirm's Raise.
        panel._OnCodeConfirm.To(request, static (r, id, code, name, uid) => r.GiftCodeConfirm(id, code, name, uid));
        panel._OnCodeRequestAgain.To(request, static (r, id) => r.GiftCodeRequest(id));
        return panel;
    }

    /// <summary>The page with the list.</summary>
    public void BuildPage(SceneObject page, GiftRequest request, GiftSelectTypeProxy proofs)
    {
        _root = GiftMessageItem.List(page, "gift.none", row => GiftMessageItem.Build(row, request, proofs, this));
        page.WhenEmpty("📭", 0, (GiftWindow.Foot + 170) / 2, _OnDataIsEmpty, _OnDataNotEmpty);
        // Take has already filled the shared list when this end is told. A hidden page is left
        // alone, as it asks anew when it is shown.
        request
            .Of(GiftRequest.LogMessage)
            ._OnEnd.To(() =>
            {
                // The row of a gift that is being confirmed keeps it.
                if (!page.ActiveInTree || GiftProxy.Instance.CheckPrepareSendGift())
                    return;
                CreateItem();
                CheckIsDataEmpty();
            });
        // By this slot CheckPageOpen sees whether the page is visible before it raises
        // _OnMessagePageUpdate.
        GiftProxy.Instance._GameObjPage[GiftProxy.MessagePage] = page;
        GiftProxy.Instance._OnMessagePageUpdate.To(request, static r => r.GetGiftMessage());
        page.WhenShown(request.GetGiftMessage);
    }

    /// <summary>The player has chosen the phone: the code that comes is for this gift.</summary>
    public void Open(string id)
    {
        CurTransID = id;
        // Build puts the panel on the dialog's own object, so this finds the dialog only for a
        // panel made there.
        Owner.Get<Dialog>()!.Open();
    }

    /// <summary>
    /// The rows get a copy, because the next reply clears and refills the proxy's list. Before
    /// BuildPage nothing happens.
    /// </summary>
    public void CreateItem() => _root?.Refresh([.. GiftProxy.Instance.GiftMessageDataList]);

    public void CheckIsDataEmpty() => (GiftProxy.Instance.GiftMessageDataList.Count == 0 ? _OnDataIsEmpty : _OnDataNotEmpty).Raise();

    public void CodeConfirm() => _OnCodeConfirm.Raise(CurTransID, _inputField?.Text ?? "", TargetTmpName, TargetTmpIndex);

    /// <summary>
    /// The answer returns through the proxy's or the request's events, which then lock or free the
    /// button.
    /// </summary>
    public void CodeRequireAgain() => _OnCodeRequestAgain.Raise(CurTransID);
}

/// <summary>The gifts that are finished.</summary>
public sealed class GiftGiftPanel : Component
{
    public readonly SceneEvent _OnDataIsEmpty = new(),
        _OnDataNotEmpty = new();

    public static void Build(SceneObject page, GiftRequest request)
    {
        var panel = page.Add(new GiftGiftPanel());
        var rows = GiftMessageItem.List(page, "gift.noOld", static row => GiftMessageItem.Build(row));
        page.WhenEmpty("📦", 0, (GiftWindow.Foot + 170) / 2, panel._OnDataIsEmpty, panel._OnDataNotEmpty);
        // The number is not needed: Take raises this only for finished gifts and only once the
        // list is complete.
        request._OnGiftMessageLogCount.To(_ =>
        {
            if (!page.ActiveInTree)
                return;
            // The message page fills this same list, so it is read right after the log's own
            // answer.
            rows.Refresh([.. GiftProxy.Instance.GiftMessageDataList]);
            panel.CheckIsDataEmpty();
        });
        GiftProxy.Instance._GameObjPage[GiftProxy.LogPage] = page;
        GiftProxy.Instance._OnLogPageUpdate.To(request, static r => r.GetGiftLog());
        page.WhenShown(request.GetGiftLog);
    }

    public void CheckIsDataEmpty() => (GiftProxy.Instance.GiftMessageDataList.Count == 0 ? _OnDataIsEmpty : _OnDataNotEmpty).Raise();
}
