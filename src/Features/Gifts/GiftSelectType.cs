/// <summary>The choice of how the player proves that it is he who gives, and the windows of both ways.</summary>
static class GiftSelectType
{
    public static GiftSelectTypeProxy Build(SceneObject scene, GiftRequest request)
    {
        var proxy = request.Owner.Add(new GiftSelectTypeProxy { _rpcRequester = request._RpcRequester });
        GiftMessageItem gift = null!;
        Label question = null!;
        var (byCode, byPassword, setting, proof, conditions) = (
            ByCode(scene, request, () => gift),
            FastCodeSend.Build(scene, proxy),
            FastCodeSetting.Build(scene, proxy),
            FastCodeCertification.Build(scene, proxy),
            FastCodePermissions.Build(scene, proxy)
        );
        var choice = Dialog.Build(scene, "gift.how", 640, 340, d =>
        {
            d.AddClose();
            question = d.Panel.Child("Question").At(0, 36, 540, 80).Write("", Styles.Reading.Sized(21));
            d.Panel.Button("gift.byCode", Tone.Blue, -146, -80, 270, 64, 19)
                .OnClick.To(() =>
                {
                    Instead(d, byCode);
                    gift.CodePanelOpen();
                });
            d.Panel.Button("gift.byPassword", Tone.Green, 146, -80, 270, 64, 19).OnClick.To(() => Instead(d, byPassword));
        });
        proxy._OnSelectTypeEvent.To(item =>
        {
            gift = item;
            choice.Open();
            question.Text = Refusals.Format("gift.howText", item.Gift.gold, item.Gift.nickname);
        });
        proxy._OnApplyForGiftFastCodeEvent.To(() => Instead(byPassword, proof));
        proxy._OnGoBackSelectPageEvent.To(() => Instead(byPassword, choice));
        proxy._OnSendCertificationCodeEvent.To(() => Instead(proof, setting));
        proxy._OnSetFastCodeEvent.To(() => Instead(setting, byPassword));

        Dialog[] all = [choice, byCode, byPassword, proof, setting, conditions];
        GiftProxy.Instance._needStopUpdatePanel = [.. all.Select(static dialog => dialog.Owner)];
        foreach (var dialog in all)
            dialog.OnClose.To(GiftProxy.Instance, static g => g.CheckPageOpen());
        return proxy;

        static void Instead(Dialog old, Dialog next)
        {
            next.Open();
            old.Close();
        }
    }

    static Dialog ByCode(SceneObject scene, GiftRequest request, Func<GiftMessageItem> gift) =>
        Dialog.Build(scene, "gift.byCode", 600, 370, d =>
        {
            d.AddClose();
            var words = d.Panel.Child("Words").At(0, 72, 520, 44).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold));
            var code = d.Secret("gift.code", 12, limit: 6, isSecret: false, x: -96, width: 250);
            var again = d.Panel.Button("gift.again", Tone.Blue, 146, 12, 200, 54, 17);
            again.OnClick.To(d.Panel, static p => p.BeginToWrite());
            again.OnClick.To(() => gift().CodeRequest());
            d.Submit("gift.prove", -88, code, text => request.GiftCodeConfirm(gift().Id, text));
            var clock = d
                .Panel.Child("Clock")
                .Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.UseDefault });
            clock.TimerFormat.To(words, static (label, seconds) => label.Text = Refusals.Format("gift.wait", seconds));
            clock._OnTimeEnd.To(CanResend);
            GiftProxy.Instance._OnCanResend.To(CanResend);
            foreach (var wait in (IntEvent[])[GiftProxy.Instance._OnSetWaitSec, request._OnTimesCD])
                wait.To(seconds =>
                {
                    again.Usable = false;
                    clock.Restart(seconds);
                });
            request._OnTimesOver.To(() => (words.Text, again.Usable) = (Refusals.Text("gift.noMore"), false));
            foreach (var ended in (SceneEvent[])[request._OnSuccessGiftSend, request.OnGone])
                ended.To(d, static dialog => dialog.Close());

            void CanResend() => (words.Text, again.Usable) = (Refusals.Text("gift.phoneText"), true);
        });
}
