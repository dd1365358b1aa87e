/// <summary>The gifts that are on their way, or those that are finished.</summary>
static class GiftMessagePanel
{
    public static void Build(SceneObject page, GiftRequest request, GiftSelectTypeProxy proofs, bool isOver)
    {
        var rows = page.Rows<GiftProxy.GiftMessageData>(
            0,
            (GiftWindow.Foot + 170) / 2,
            GiftWindow.Inner,
            170 - GiftWindow.Foot,
            74,
            isOver ? "gift.noOld" : "gift.none",
            row => Row(row, request, proofs, isOver)
        );
        request._OnGiftMessageLogCount.To(_ =>
        {
            // The row of a gift that is being confirmed keeps it.
            if (page.ActiveInTree && !GiftProxy.Instance.CheckPrepareSendGift())
                rows.Refresh([.. GiftProxy.Instance.GiftMessageDataList]);
        });
        if (isOver)
            GiftProxy.Instance.LogPage = page;
        else
            GiftProxy.Instance.MessagePage = page;
        (isOver ? GiftProxy.Instance._OnLogPageUpdate : GiftProxy.Instance._OnMessagePageUpdate).To(Load);
        page.WhenShown(Load);

        void Load()
        {
            if (isOver)
                request.GetGiftLog();
            else
                request.GetGiftMessage();
        }
    }

    static Action<GiftProxy.GiftMessageData> Row(SceneObject row, GiftRequest request, GiftSelectTypeProxy proofs, bool isOver)
    {
        row.Draw(Look.Tab(false));
        var way = row.Child("Way").At(-400, 0, 46, 46).Add(new Image());
        var who = row.Child("Who").At(-250, 11, 230, 28).Write("", Styles.Left.Sized(20));
        var when = row.Child("When").At(-250, -15, 230, 20).Write("", Styles.Left.Sized(14).Colored(Palette.Gold));
        var gold = row.Child("Gold").At(-52, 4, 170, 34).Write("", Styles.Golden.Sized(23));
        var state = row.Child("State").At(isOver ? 230 : 124, 0, isOver ? 320 : 170, 50).Write("", Styles.Reading.Sized(16));
        var (accept, prove, cancel) = (
            row.Button("gift.accept", Tone.Green, 276, 0, 118, 46, 17),
            row.Button("gift.prove", Tone.Green, 276, 0, 118, 46, 17),
            row.Button("b017", Tone.Grey, 382, 0, 84, 44, 15)
        );
        var item = row.Add(new GiftMessageItem());
        item._OnName.To(who, static (label, text) => label.Text = text);
        var clock = row.CountDown(when, CountDownTimerManager.CountDownType.TransformBeginHour);
        item._OnTimeString.To(when, static (label, text) => label.Text = text);
        item._OnTime.To(clock, static (c, seconds) => c.Restart(seconds));
        item._OnSerial.To(row.Child("Number").At(-52, -22, 170, 16).Write("", Styles.Small.Sized(12)), static (label, text) =>
            label.Text = text
        );
        item._OnGold.To(gold, static (label, value) => label.Text = $"{value:N0}");
        item._OnIsSenderIcon.To(way, static image => image.Sprite = Look.Emoji("📤", 38));
        item._OnIsReceiverIcon.To(way, static image => image.Sprite = Look.Emoji("📥", 38));
        item._OnIsSenderBtn.To(() => Show("gift.said", prove));
        item._OnIsReceiverBtn.To(() => Show("gift.yours", accept));
        item._OnIsWait.To(() => Show(item.Gift.status == "0" ? "gift.waits" : "gift.sender", null));
        item._OnSendSuccess.To(() => Show("gift.done", null));
        item._OnSendFail.To(() => Show("gift.failed", null));
        accept.OnClick.To(item, static i => i.AcceptRequest());
        prove.OnClick.To(item, static i => i.OpenGiftSelectType());
        cancel.OnClick.To(item, static i => i.CancelRequest());
        who.Owner.Add(new Button()).OnClick.To(item, static i => i.OpenOtherPlayerProfile());
        item._OnAcceptRequest.To(request, static (r, id) => r.AcceptGift(id));
        // It lies beside "Accept", and what went back is gone.
        item._OnCancelRequest.To(id =>
            WindowManager.Instance.Confirm(Refusals.Format("gift.back", item.Gift.gold), () => request.CancelGift(id))
        );
        item._OnCodeRequest.To(request, static (r, id) => r.GiftCodeRequest(id));
        item._OnGiftSelectEvent.To(proofs, static (p, chosen) => p.Initialize(chosen));
        item._OnOpenProfileEvent.To(static uid => OtherProfileWindow.Open(uid));
        return item.SetData;

        void Show(string key, Button? step)
        {
            state.Text = Refusals.Text(key);
            (accept.Owner.Active, prove.Owner.Active, cancel.Owner.Active) = (step == accept, step == prove, !isOver);
        }
    }
}
