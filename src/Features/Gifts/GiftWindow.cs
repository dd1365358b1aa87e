/// <summary>Gold for other players: for whom, how much, and what is on its way.</summary>
static class GiftWindow
{
    /// <summary>
    /// Worked out from the window's size: Inner is 1000 - 90 = 910, Half is (910 - 20) / 2 = 445,
    /// and Foot is -640 / 2 + 40 = -280. Two columns of Half with 20 between them fill Inner, so
    /// changing Wide or High moves the contents of the pages too.
    /// </summary>
    public const float Inner = Wide - 90,
        Half = (Inner - 20) / 2,
        Foot = -High / 2 + 40;
    const float Wide = 1000,
        High = 640;

    /// <summary>
    /// Order matters here: the proxy and the request come first, then the dialog with its pages,
    /// then the events that open it. Beside a game it stops after the first step, so nothing below
    /// may be counted on there.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var notices = places.Managers.Notices;
        // Tied before the early return, so the news of an arrived gift is queued beside a game as
        // well.
        notices.OnGiftNoticeEvent.To(static () =>
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo { class1 = NotificationProxy.Gift, content = Wording.Of("gift.arrived") }
            )
        );
        // Beside a game nobody gives anything: another player's page says so.
        if (places.Kind == MeLightProxy.eMenuType.eGame)
            return;

        var item = places.Scene.Child("Gifts");
        var gifts = item.Add(new GiftProxy());
        // The names in _RequestEvent are the ones Of looks up later, here and in the list of last
        // players. A request that someone wants to follow through Of needs its entry here.
        var request = item.Add(
            new GiftRequest
            {
                _RpcRequester = places.Managers.Requester,
                _VIPLevelParameter = GameTables.VipLevels,
                _RequestEvent =
                [
                    new() { name = GiftRequest.Log },
                    new() { name = GiftRequest.LogMessage },
                    new() { name = GiftRequest.Code },
                    new() { name = GiftRequest.LastPlayers },
                ],
            }
        );
        // Both notices get the same two handlers, so a gift that changes its state and a gift that
        // arrives each lead to a check of the open page and of the lights.
        foreach (var news in (SceneEvent[])[notices.OnGiftProgressStatusChangeEvent, notices.OnGiftReceived])
        {
            news.To(gifts, static g => g.CheckPageOpen());
            news.To(places.Lights, static l => l.getLight());
        }

        // Decided when the list of messages has been fetched, since it reads that list: the light
        // stays on while at least one gift is still awaited.
        request
            .Of(GiftRequest.LogMessage)
            ._OnEnd.To(places.Lights, static l =>
                l.CloseUnless(GiftProxy.Instance.GiftMessageDataList.Exists(static gift => gift.IsAwaited), "giftMessage")
            );
        // Unlike the light above, this one has no condition: fetching the log is enough to put it
        // out.
        request.Of(GiftRequest.Log)._OnEnd.To(places.Lights, static l => l.closeLight("giftLog"));

        // Both are filled in while the dialog is being built. The handlers below capture the
        // variables and not their values, so they may name them here but must not run before the
        // building is done.
        Action<int> open = null!;
        GiftPanel panel = null!;
        var dialog = Dialog.Build(places.Scene, "gift.title", Wide, High, d =>
        {
            d.AddClose().OnClick.To(gifts, static g => g.ButtonClickClose());
            // Built before the choice, which takes this panel into its list of windows, and before
            // the page that shows it.
            var messages = GiftMessagePanel.Build(places.Scene, request);
            var proofs = GiftSelectType.Build(places.Scene, request, messages);
            // The order of the pages is their number for open: 0 gives, 1 shows the gifts on their
            // way, 2 the old ones, 3 the frozen gold. Moving a page means changing the numbers in
            // the handlers below.
            open = d.Pages(
                ("gift.give", page => panel = Give(d, page, request)),
                ("gift.open", page => messages.BuildPage(page, request, proofs)),
                ("gift.old", page => GiftGiftPanel.Build(page, request)),
                ("gift.frozen", page => FrozenPanel.Build(page, request))
            );
        });
        // ButtonClickOpen leads through the proxy, which raises its own events; entering and
        // showing are separate ones, and the dialog opens on _OnShowLayout.
        gifts._OnButtonClick.To(request, static r => r.GiftEntry());
        gifts._OnShowLayout.To(() =>
        {
            dialog.Open();
            // Where something waits for the player.
            var lights = PlayerProxy.Instance.PlayerRedDotData;
            // The first match wins. With both lights on, page 1 opens; with the log's light alone,
            // page 2. With neither, a player who lacks no condition lands on page 0, and one who
            // does lands on page 1, because he can't give yet.
            open(
                lights.giftMessage ? 1
                : lights.giftLog ? 2
                : GiftProxy.FindMissing() is null ? 0
                : 1
            );
        });
        gifts._OnShowLayout.To(request, static r => r.GiftCheckExpire());
        gifts._OnButtonClose.To(places.Lights, static l => l.getLight());
        // A sent gift takes the player to the page of gifts on their way, where it goes on.
        request._OnSendSerial.To(_ => open(1));
        Checklist(places, gifts);
        places
            .Top.Hang("🎁", "gift.title", "giftLog|giftMessage")
            .Button.OnClick.To(gifts, static g =>
            {
                // Whoever may not give yet can be given something all the same.
                if (
                    (GiftProxy.HasSeenGifts || PlayerProxy.Instance.PlayerRedDotData is { giftMessage: true } or { giftLog: true })
                    && GiftProxy.FindMissing() is not null
                )
                    g._OnShowLayout.Raise();
                else
                    g.ButtonClickOpen();
            });
        // Found even while hidden, because the other player's page need not be open yet. It must
        // already be in the scene when this runs, or the subscription fails on null.
        places
            .Scene.Find<OtherProfileInfoRequest>(hiddenToo: true)!
            .OnOtherGiftEvent.To(name =>
            {
                // Ends here when a condition is missing, so no search is sent for someone who
                // can't give.
                if (!gifts.CheckGiftQualifications())
                    return;
                // The page is opened before its field is written and searched. Showing it starts
                // writing in a field, so the focus is taken away again; otherwise the receiver's
                // card would see a text field in use and not move on to the amount.
                open(0);
                panel._inputField.Text = name;
                World.Current.Keys.SetFocus(null);
                panel.SendRequest();
            });
    }

    /// <summary>
    /// Lists the conditions for giving. The proxy reports what is missing, GiftAlert turns that
    /// into one event per condition, and each event updates its own row before or after the dialog
    /// is shown.
    /// </summary>
    static void Checklist(ScenePlaces places, GiftProxy gifts)
    {
        var alert = gifts.Owner.Add(new GiftAlert());
        gifts._OnGiftQualificationsEvent.To(alert, static (a, missing) => a.Initialize(missing));
        var dialog = Dialog.Build(places.Scene, "gift.conditions", 620, 400, d =>
        {
            d.AddClose();
            (BoolEvent, string, string, Action?)[] all =
            [
                (alert._OnLevel, "lv", "gift.needsLevel", null),
                (alert._OnVip, "vip", "gift.needsVip", static () => CallerProxy.Instance.OpenBuyChip()),
                (alert._OnTel, "tel", "gift.needsPhone", () => PhoneBindPanel.In(places.Scene, places.Managers.Requester).Open()),
                (alert._OnTel24hr, "tel24", "gift.needs24", null),
                (alert._OnFrozen, "frozen", "gift.needsThaw", null),
            ];
            // The rows stand 50 apart, from 82 down to -118. Their place in the array also decides
            // which are hidden when met, so a new entry put among the first three changes that
            // rule for the ones behind it.
            foreach (var (i, (told, condition, words, go)) in all.Index())
            {
                var (row, show) = d.Panel.Condition(82 - i * 50);
                // Conditions the player can do something about get a button; the others have null
                // as their action and get none.
                var way = go is null ? null : row.Button("mail.go", Tone.Green, 220, 0, 124, 40, 16);
                // The list closes first, so the shop or the phone window doesn't open beneath or
                // beside it.
                way?.OnClick.To(() =>
                {
                    d.Close();
                    go!();
                });
                // An unmet condition is shown in any case. A met one stays, ticked, if it is among
                // the first three and the server names it: a met "vip" is shown when TrxCondition
                // has "vip" and hidden when it hasn't, while a met "tel24" is hidden either way.
                // The wanted values are read at each event, since they come from the server.
                told.To(isMet =>
                {
                    var wanted = PlayerProxy.Instance.TrxCondition;
                    show(isMet, Wording.Format(words, wanted.Int(condition)));
                    if (way is not null)
                        way.Owner.Active = !isMet;
                    // Not every server wants them all, and the last two need no tick.
                    row.Active = !isMet || (i < 3 && wanted.Has(condition));
                });
            }
        });
        alert._OnShowAlert.To(dialog, static (d, _) => d.Open());
    }

    /// <summary>
    /// Builds the giving page and returns its panel, which the window needs to search for a player
    /// chosen elsewhere. Searching runs from the field to the panel, from there to the request, and
    /// the answer comes back through the request's events to the facts and to the receiver's card.
    /// </summary>
    static GiftPanel Give(Dialog dialog, SceneObject page, GiftRequest request)
    {
        var facts = page.Child("Facts").At(0, 138, Inner, 62);
        facts.Draw(Look.Well);
        // Who may not give yet has none.
        facts.Active = false;
        // The row of facts appears with the first gold data and isn't hidden again here.
        request._OnGoldData.To(facts, static (f, _) => f.Active = true);
        var name = page.Field("gift.name", -Half / 2 - 72, 72, Half - 134, 52);
        var panel = page.Add(
            new GiftPanel
            {
                _parameter = GameTables.VipLevels,
                _inputField = name,
                _MultiLanguageKeyEmptyInput = "gift.noName",
            }
        );
        page.Button("gift.find", Tone.Blue, -72, 72, 122, 52, 18).OnClick.To(panel, static p => p.SendRequest());
        name.OnSubmit.To(panel, static (p, _) => p.SendRequest());
        // The panel passes on the name it has accepted; the request does the looking up.
        panel._OnSelectPlayerName.To(request, static (r, text) => r.GetGiftBothDataRequest(text));
        request._OnNameSetEvent.To(name, static (n, text) => n.Text = text);
        // GoldData is set before SetGoldData raises the panel's events, because the labels below
        // read it again while they handle those events.
        request._OnGoldData.To(panel, static (p, gold) =>
        {
            p.GoldData = gold;
            p.SetGoldData();
        });
        var level = page.Child("VIP").At(Inner / 2 - 70, 200, 130, 30).Write("", Styles.Amount);
        // The badge is left blank for a player whose VIP level is 0.
        level.Follow(panel._OnVip, called => panel.GoldData.vip > 0 ? $"👑 VIP {called}" : "");
        // Free gold is what the player owns less what is held back, and never below zero: 1,000
        // with 300 frozen shows 700, and 300 with 500 frozen shows 0. It follows the event for the
        // assets and takes both numbers from GoldData.
        Fact("🥇", "gift.free", 0)
            .Follow(panel._OnCurrentAssetsEvent, _ => $"{Math.Max(0, panel.GoldData.currentAssets - panel.GoldData.frozenAssets):N0}");
        Fact("🧊", "gift.held", 1).Follow(panel._OnFrozenAssetsEvent, static gold => $"{gold:N0}");
        Fact("🗓️", "gift.today", 2).Follow(panel._OnQuota, static gold => $"{gold:N0}");
        Fact("🎁", "gift.count", 3).Follow(panel._OnGrantEvent);

        NewDay.Fill(page, request.LookAtOwn);
        GiftSendPlayerListPanel.Build(page, request);
        Receiver(dialog, page, request);
        page.WhenShown(page.BeginToWrite);
        // The name is emptied on closing, to match the receiver's card, which forgets its player
        // at the same moment.
        dialog.OnClose.To(name, static n => n.Text = "");
        return panel;

        // Places 0 to 3 come out at -328, -104, 120 and 344. Steps of 224 with a width of 210
        // leave 14 between neighbours.
        Label Fact(string emoji, string key, int place) => facts.Fact(emoji, key, (place - 1.5f) * 224 + 8, 0, 210);
    }

    /// <summary>Every gift begins with nobody and nothing.</summary>
    static void Receiver(Dialog dialog, SceneObject page, GiftRequest request)
    {
        // The card reaches from 98 down to Foot at -280: its centre is at -91 and its height is
        // 378.
        var card = page.Child("Receiver").At(Half / 2 + 10, (Foot + 98) / 2, Half, 98 - Foot);
        card.Draw(Look.Well);
        // This and the person below take turns: the handlers at the end switch both together, so
        // one of the two is shown at a time.
        var nobody = card.Child("Nobody").Fill(40, 0, 40, 0);
        nobody.Emoji("🎁", 0, 44, 96, shadow: true);
        nobody.Child("Words").At(0, -46, Half - 80, 60).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold)).Speak("gift.noName");
        var person = card.Child("Person").Fill();
        // From whom, and to whom.
        var (myFace, face) = (person.Face(-105, 132, 84), person.Face(105, 132, 84));
        person.Emoji("➡️", 0, 132, 34);
        var (me, myId, who, id) = (Name(-105, 74), Number(-105, 52), Name(105, 74), Number(105, 52));
        // Digits alone can be typed, ten at most, so the panel has no signs, points or separators
        // to deal with.
        var amount = person.Field("gift.amount", 0, 4, 380, 56);
        (amount.Allows, amount.Limit) = (char.IsAsciiDigit, 10);
        var fee = person.Child("Fee").At(0, -46, 380, 26).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold));
        var panel = person.Add(new GiftPlayerPanel { _parameter = GameTables.VipLevels, _inputField = amount });
        // The button and the enter key both go to the check, so neither can send gold without the
        // question that follows it.
        person.Button("gift.send", Tone.Green, 0, -112, 260, 62, 25).OnClick.To(panel, static p => p.DoGiftCheck());
        amount.OnChange.To(panel, static (p, text) => p.SetFee(text));
        amount.OnSubmit.To(panel, static (p, _) => p.DoGiftCheck());
        // An empty amount or a fee of 0 clears the line instead of showing a zero.
        panel._OnFee.To(fee, static (label, value) =>
            label.Text = value > 0 ? Wording.Format("gift.fee", value, PlayerProxy.Instance.CurGiftFee) : ""
        );
        panel._OnMyAvatar.To(myFace, static (f, address) => f.PhotoStickerUrl = address);
        panel._OnTargetAvatar.To(face, static (f, address) => f.PhotoStickerUrl = address);
        me.Follow(panel._OnMyName);
        who.Follow(panel._OnTargetName);
        myId.Follow(panel._OnMyID, static text => $"ID {text}");
        id.Follow(panel._OnTargetID, static text => $"ID {text}");
        // DoGiftCheck leads here with the amount. Confirming calls the panel's SendRequest, which
        // goes on through _OnGiftSend to the request; the text names the player held in
        // TargetPlayerData at this moment, and the fee worked out for the amount.
        panel._OnGiftCheck.To(gold =>
            WindowManager.Instance.Confirm(
                Wording.Format("gift.sure", gold, panel.TargetPlayerData.nickname, GiftPlayerPanel.FeeOf(gold)),
                panel.SendRequest
            )
        );
        panel._OnGiftSend.To(request, static (r, uid, gold) => r.GetSendGift(uid, gold));
        // Emptied once the gift has its serial, so the same amount isn't sent again by a second
        // press.
        request._OnSendSerial.To(amount, static (a, _) => a.Text = "");
        request._OnMyPlayerData.To(panel, static (p, me) => p.MyPlayerData = me);
        // The same gold data also reaches the giving panel; each panel keeps its own reference and
        // raises its own events, so both need the handler.
        request._OnGoldData.To(panel, static (p, gold) =>
        {
            p.GoldData = gold;
            p.SetGoldData();
        });
        request._OnTargetPlayerData.To(target =>
        {
            (nobody.Active, person.Active) = (false, true);
            // Compared before the target is replaced. Finding the same player again keeps an
            // amount already typed, while another uid clears it, so a sum meant for one player
            // isn't left standing for the next.
            if (panel.TargetPlayerData.uid != target.uid)
                amount.Text = "";
            // Set before SetUIData, which shows the names, ids and pictures through the panel's
            // events.
            panel.TargetPlayerData = target;
            panel.SetUIData();
            // Another name may be written meanwhile.
            if (World.Current.Keys.Focus is not TextField)
                person.BeginToWrite();
        });
        person.Active = false;
        // Puts the card back as it was built, so the next opening starts without a receiver and
        // without an amount.
        dialog.OnClose.To(() => (nobody.Active, person.Active, amount.Text) = (true, false, ""));

        Label Name(float x, float y) => person.Child("Who").At(x, y, 200, 28).Write("", Styles.Golden.Sized(20));

        Label Number(float x, float y) => person.Child("Id").At(x, y, 200, 20).Write("", Styles.Text.Sized(14).Colored(Palette.Gold));
    }
}
