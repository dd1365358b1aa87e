/// <summary>
/// Fills one row of a gift list and turns presses on it into requests. SetData keeps the gift and
/// raises events, and the listeners attached by the two Build methods and by Look turn these into
/// words, icons and buttons, so a row has to be built before it is filled. One Build makes rows
/// with steps, tied to the request, the proofs and the message panel; the other makes rows of
/// finished gifts, which only tell the outcome. Presses use the stored Gift and Id, so a refilled
/// row acts on the gift it was given last.
/// </summary>
public class GiftMessageItemEvent : SceneEvent<GiftMessageItem>;

/// <summary>One gift, on its way or finished.</summary>
public sealed class GiftMessageItem : Component
{
    public readonly StringEvent _OnName = new(),
        _OnUID = new(),
        _OnID = new(),
        _OnTimeString = new(),
        _OnSerial = new(),
        _OnAcceptRequest = new(),
        _OnCancelRequest = new(),
        _OnCodeRequest = new(),
        _OnKeepID = new(),
        _OnOpenProfileEvent = new();

    /// <summary>The gift that is about to be confirmed, and its receiver's name and id.</summary>
    public readonly StringEvent _OnTransfer = new(),
        _OnTmpName = new(),
        _OnTmpUID = new();

    public readonly IntEvent _OnTime = new();
    public readonly DoubleEvent _OnGold = new();
    public readonly SceneEvent _OnIsSenderIcon = new(),
        _OnIsReceiverIcon = new(),
        _OnIsSenderBtn = new(),
        _OnIsReceiverBtn = new(),
        _OnIsWait = new(),
        _OnSendSuccess = new(),
        _OnSendFail = new(),
        _OnBGEven = new(),
        _OnBGOdd = new();
    public readonly GiftMessageItemEvent _OnGiftSelectEvent = new();

    /// <summary>
    /// Set together with Id, which is the gift's id as text for the string events. Listeners and
    /// presses read both later, so they must not drift apart.
    /// </summary>
    public GiftProxy.GiftMessageData Gift { get; private set; } = new();

    public string Id { get; private set; } = "";

    /// <summary>
    /// The rows lie between the window's foot and 170, hence the mean for the middle and the
    /// difference for the height. What build returns is called to fill the row it was given.
    /// </summary>
    public static Rows<GiftProxy.GiftMessageData> List(
        SceneObject page,
        string nothing,
        Func<SceneObject, Action<GiftProxy.GiftMessageData>> build
    ) => page.Rows(0, (GiftWindow.Foot + 170) / 2, GiftWindow.Inner, 170 - GiftWindow.Foot, 74, nothing, build);

    /// <summary>A row of the gifts on their way, with the steps that the player can take.</summary>
    public static Action<GiftProxy.GiftMessageData> Build(
        SceneObject row,
        GiftRequest request,
        GiftSelectTypeProxy proofs,
        GiftMessagePanel messages
    )
    {
        // The first two share one place, so at most one of them may be seen; Show takes care of
        // that. The button to cancel lies beside them and isn't touched by Show.
        var (accept, prove, cancel) = (
            row.Button("gift.accept", Tone.Green, 276, 0, 118, 46, 17),
            row.Button("gift.prove", Tone.Green, 276, 0, 118, 46, 17),
            row.Button("b017", Tone.Grey, 382, 0, 84, 44, 15)
        );
        var (item, state) = Look(row, 124, 170);
        // A sender whose step is awaited has to prove himself, a receiver has to accept. Whoever
        // only waits gets no button, and the words depend on the gift's status at that moment.
        item._OnIsSenderBtn.To(() => Show("gift.said", prove));
        item._OnIsReceiverBtn.To(() => Show("gift.yours", accept));
        item._OnIsWait.To(() => Show(item.Gift.status == "0" ? "gift.waits" : "gift.sender", null));
        accept.OnClick.To(item, static i => i.AcceptRequest());
        prove.OnClick.To(item, static i => i.OpenGiftSelectType());
        cancel.OnClick.To(item, static i => i.CancelRequest());
        item._OnAcceptRequest.To(request, static (r, id) => r.AcceptGift(id));
        // It lies beside "Accept", and what went back is gone.
        item._OnCancelRequest.To(id =>
            WindowManager.Instance.Confirm(Wording.Format("gift.back", item.Gift.gold), () => request.CancelGift(id))
        );
        item._OnCodeRequest.To(request, static (r, id) => r.GiftCodeRequest(id));
        item._OnGiftSelectEvent.To(proofs, static (p, chosen) => p.Initialize(chosen));
        item._OnTmpName.To(messages, static (m, name) => m.TargetTmpName = name);
        item._OnTmpUID.To(messages, static (m, uid) => m.TargetTmpIndex = uid);
        item._OnTransfer.To(messages, static (m, id) => m.Open(id));
        // The filler is bound to this row's item, so the list needs to know nothing of
        // GiftMessageItem.
        return item.SetData;

        // Without a step both comparisons are false, and both buttons vanish.
        void Show(string key, Button? step)
        {
            state.Text = Wording.Of(key);
            (accept.Owner.Active, prove.Owner.Active) = (step == accept, step == prove);
        }
    }

    /// <summary>A row of the finished ones.</summary>
    public static Action<GiftProxy.GiftMessageData> Build(SceneObject row)
    {
        var (item, state) = Look(row, 230, 320);
        // These words come from the status that SetData reads: "3" is done, "4" and "5" have
        // failed.
        item._OnSendSuccess.To(state, static label => label.Text = Wording.Of("gift.done"));
        item._OnSendFail.To(state, static label => label.Text = Wording.Of("gift.failed"));
        return item.SetData;
    }

    static (GiftMessageItem Item, Label State) Look(SceneObject row, float x, float width)
    {
        var item = row.Add(new GiftMessageItem());
        // Inside this class the plain name Look means the method, so the class for pictures needs
        // the global prefix.
        var ground = row.Draw(global::Look.Tab(false));
        item._OnBGEven.To(ground, static image => image.Alpha = 1);
        item._OnBGOdd.To(ground, static image => image.Alpha = 0.7f);
        var way = row.Child("Way").At(-400, 0, 46, 46).Add(new Image());
        item._OnIsSenderIcon.To(way, static image => image.Sprite = global::Look.Emoji("📤", 38));
        item._OnIsReceiverIcon.To(way, static image => image.Sprite = global::Look.Emoji("📥", 38));
        var who = row.Child("Who").At(-250, 11, 230, 28).Write("", Styles.Left.Sized(20));
        who.Follow(item._OnName);
        who.Owner.Add(new Button()).OnClick.To(item, static i => i.OpenOtherPlayerProfile());
        item._OnOpenProfileEvent.To(static uid => OtherProfileWindow.Open(uid));
        var when = row.Child("When").At(-250, -15, 230, 20).Write("", Styles.Left.Sized(14).Colored(Palette.Gold));
        when.Follow(item._OnTimeString);
        // The clock writes to the same label as _OnTimeString. That works because SetData raises
        // only one of the two events for a gift.
        item._OnTime.To(row.CountDown(when, CountDownTimerManager.CountDownType.TransformBeginHour), static (clock, seconds) =>
            clock.Restart(seconds)
        );
        row.Child("Gold").At(-52, 4, 170, 34).Write("", Styles.Golden.Sized(23)).Follow(item._OnGold, static gold => $"{gold:N0}");
        row.Child("Number").At(-52, -22, 170, 16).Write("", Styles.Small.Sized(12)).Follow(item._OnSerial);
        return (item, row.Child("State").At(x, 0, width, 50).Write("", Styles.Reading.Sized(16)));
    }

    /// <summary>
    /// The gift is stored before the events that follow, since the listener of _OnIsWait reads
    /// item.Gift. For example, a "send" gift with index 3 that is awaited gets the paler ground,
    /// the outgoing icon and the button to prove; were it not awaited, it would get no button.
    /// </summary>
    public void SetData(GiftProxy.GiftMessageData data)
    {
        (data.index % 2 == 1 ? _OnBGOdd : _OnBGEven).Raise();
        (Gift, Id) = (data, $"{data.id}");
        _OnName.Raise(data.nickname);
        _OnUID.Raise(data.uid);
        _OnID.Raise(Id);
        // A finished gift shows the date it was made. Another one starts the clock with its time,
        // whose fraction is cut off by the cast.
        if (data.logtype == GiftProxy.GiftMessageData.LOGTYPE.eGiftLog)
            _OnTimeString.Raise(UTC.GetDate(data.createDate));
        else
            _OnTime.Raise((int)data.time);
        _OnGold.Raise(data.gold);
        _OnSerial.Raise(data.serial);
        switch (data.type)
        {
            case "send":
                _OnIsSenderIcon.Raise();
                (data.IsAwaited ? _OnIsSenderBtn : _OnIsWait).Raise();
                break;
            case "receive":
                _OnIsReceiverIcon.Raise();
                (data.IsAwaited ? _OnIsReceiverBtn : _OnIsWait).Raise();
                break;
        }

        // Only rows of finished gifts listen to the outcome; on a row with steps these events go
        // unheard.
        if (data.status == "3")
            _OnSendSuccess.Raise();
        if (data.status is "4" or "5")
            _OnSendFail.Raise();
    }

    /// <summary>Shows the gift of this place in the list, if there is one.</summary>
    public void GetData(int index)
    {
        (Gift, Id) = (new(), "");
        // The search goes by the gift's own index and not by its position in the list. Gift and Id
        // were emptied just before, so when none is found the row no longer holds the former gift.
        if (GiftProxy.Instance.GiftMessageDataList.Find(gift => gift.index == index) is not { } data)
            return;
        Owner.Active = true;
        SetData(data);
    }

    /// <summary>A code to the phone: a new one only after a while.</summary>
    public void CodePanelOpen()
    {
        // The message panel opens in any case and is told the receiver. Only the request for a
        // code depends on the proxy, which is given the time of the last one and may say no.
        _OnTransfer.Raise(Id);
        TellReceiver();
        if (GiftProxy.Instance.UpdateLastSendTime(Id, Gift.snsLastSendTime))
            CodeRequest();
    }

    /// <summary>
    /// Asks for a code without looking at the time of the last one; that check is made in
    /// CodePanelOpen alone.
    /// </summary>
    public void CodeRequest()
    {
        _OnCodeRequest.Raise(Id);
        TellReceiver();
    }

    /// <summary>
    /// Hands over the whole row, so the proofs can read its Gift and Id and call its methods.
    /// </summary>
    public void OpenGiftSelectType() => _OnGiftSelectEvent.Raise(this);

    public void AcceptRequest() => _OnAcceptRequest.Raise(Id);

    /// <summary>
    /// Nothing is cancelled yet: the listener first asks the player, naming the gold, and sends the
    /// request only when he agrees.
    /// </summary>
    public void CancelRequest() => _OnCancelRequest.Raise(Id);

    public void SelectItemID() => _OnKeepID.Raise(Id);

    public void OpenOtherPlayerProfile() => _OnOpenProfileEvent.Raise(Gift.uid);

    /// <summary>
    /// The panel keeps name and uid apart from the gift's id, so both are raised from the same Gift
    /// to belong together.
    /// </summary>
    void TellReceiver()
    {
        _OnTmpName.Raise(Gift.nickname);
        _OnTmpUID.Raise(Gift.uid);
    }
}
