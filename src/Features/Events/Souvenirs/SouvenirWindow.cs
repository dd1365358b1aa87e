/// <summary>The souvenirs that the house keeps for the player, and those that have become gold.</summary>
public static class SouvenirWindow
{
    const float Wide = 900,
        High = 600,
        Row = 112;

    /// <summary>
    /// Joins the window to the rest of the scene: the caller's event opens it, closing it puts out
    /// the "entity" light, and a finished exchange has both the user data and the list read anew.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var managers = places.Managers;
        var proxy = places.Scene.Child("Souvenirs").Add(new ReceiveAwardProxy { _rpcRequester = managers.Requester });
        var dialog = Dialog.Build(places.Scene, "souvenir.title", Wide, High, d => Fill(d, proxy, managers));
        managers.Caller.OnOpenEntity.To(dialog, static d => d.Open());
        dialog.OnClose.To(places.Lights, static l => l.closeLight("entity"));
        // Older servers only say that it was done.
        proxy.OnChanged.To(managers.Starter, static s => s.GetUserData());
        proxy.OnChanged.To(proxy, static p => p.GetEntityList());
    }

    static void Fill(Dialog dialog, ReceiveAwardProxy proxy, Managers managers)
    {
        dialog.AddClose();
        // The code and phone dialogs are hung on the parent of this dialog, beside it and not
        // inside its panel.
        var (panel, scene) = (dialog.Panel, dialog.Owner.Parent!);
        var tabs = panel.Tabs(-Wide / 2 + 54, High / 2 - 116, "souvenir.kept", "souvenir.done");
        for (var i = 0; i < tabs.Length; i++)
        {
            // The click handler needs its own copy. A for loop has one i for all its rounds, so
            // with two tabs both handlers would ask for list 2.
            var kind = i;
            tabs[i].OnClick.To(proxy, p => p.GetEntityList(kind));
        }

        panel
            .Child("About")
            .At(0, -High / 2 + 62, Wide - 120, 48)
            .Write("", Styles.Reading.Sized(16).Colored(Palette.PaleGold))
            .Speak("souvenir.about");
        var code = CodeDialog(scene, proxy);
        // One variable for all rows: the panel is built at the first press in whichever row and
        // used again by the others.
        Dialog? phone = null;
        var rows = panel.Rows<EntityData>(0, -18, Wide - 90, High - 240, Row, "souvenir.none", row =>
        {
            var item = BuildRow(row, Wide - 126);
            // The pid must be set before the exchange is asked for, since EntityExchangeGold takes
            // none. The button that asks for another code calls it without setting a pid again.
            item._OnSendPid.To(proxy, static (p, pid) =>
            {
                p.SetPid(pid);
                p.EntityExchangeGold();
            });
            item._OnPhoneBind.To(() =>
            {
                // Subscribing within this branch happens once, so each closing asks for the list
                // once, however often the panel was opened. The new list lets the rows choose
                // their button again.
                if (phone is null)
                    (phone = PhoneBindPanel.In(scene, managers.Requester)).OnClose.To(proxy, static p => p.GetEntityList());
                phone.Open();
            });
            return item.Initialize;
        });
        // What is on the other list is not known yet.
        foreach (var tab in tabs)
            tab.OnClick.To(rows, static r =>
            {
                r.Show([]);
                // Without this, the note for an empty list would claim that there is nothing while
                // the answer is still on its way.
                r.Nothing.Active = false;
            });
        proxy._OnDataCount.To(rows, static (r, count) =>
        {
            var now = ReceiveAwardProxy.Instance._entityDatas;
            // A longer list with the same first entry is the old one with more at its end, so it
            // is refreshed in place: 20 rows shown and 40 told. The same count, a shorter list or
            // another first entry is shown afresh. The check for shown records has to come before
            // the look at the first of them.
            if (count > r.Records.Count && r.Records.Count > 0 && now[0] == r.Records[0])
                r.Refresh(now);
            else
                r.Show(now);
        });
        var view = rows.Get<ScrollView>()!;
        view.OnScroll.To(_ =>
        {
            // Asks for more once less than one row is left below: with a range of 800, an offset
            // of 700 leaves 100, which is under 112, while 688 leaves exactly 112 and does not ask
            // yet.
            if (view.Range.Y - view.Offset.Y < Row)
                proxy.MoreEntityList();
        });
        // Opening loads list 0, which fits the tabs because closing turns the first one on again.
        // Change one of these two lines and the other must follow.
        dialog.OnOpen.To(proxy, static p => p.GetEntityList(0));
        dialog.OnClose.To(tabs[0], static t => t.IsOn = true);
        proxy.OnCodeSent.To(code, static c => c.Open());
        // Whoever has closed it comes back to the code that he has.
        proxy.OnCodeRefused.To(code, c =>
        {
            if (proxy.HasCode && !c.Owner.Active)
                c.Open();
        });
        proxy.OnChanged.To(code, static c => c.Close());
        // The handler reads the gold when the exchange is done, not when the window is built.
        proxy.OnChanged.To(() => ChestRewardShow.In(scene).Show(Wording.Of("souvenir.paid"), ChestRewardData.Of(("gold", proxy.Gold))));
    }

    /// <summary>
    /// Lays out one row and ties its parts to the events of a ReceiveAwardItem. The item tells what
    /// the record holds; the handlers here decide how it looks.
    /// </summary>
    static ReceiveAwardItem BuildRow(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var picture = row.Child("Picture").At(-width / 2 + 54, 0, 92, 92).Add(new Image());
        var game = row.Child("Game").At(-width / 2 + 280, 26, 330, 30).Write("", Styles.Left.Sized(21));
        var reason = row.Child("Reason").At(-width / 2 + 280, -2, 330, 24).Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold));
        var state = row.Child("State").At(-width / 2 + 315, -28, 400, 22).Write("", Styles.Left.Sized(15).Colored(Palette.Gold));
        // The two buttons below share one place, so at most one of them may be active at a time.
        var value = row.Pill("🥇", width / 2 - 300, 14, 150);
        var change = row.Button("souvenir.change", Tone.Green, width / 2 - 112, 0, 200, 52, 17);
        var phone = row.Button("souvenir.phone", Tone.Indigo, width / 2 - 112, 0, 200, 52, 17);
        var item = row.Add(
            new ReceiveAwardItem
            {
                _entityTypeLayouts = [.. SouvenirLook.Kinds.Select(static kind => new ReceiveAwardItem.EntityTypeLayout(kind))],
                _telStatusLayouts = [new(PhoneBindRequest.Verified)],
            }
        );
        // Shared by the handlers of this row. It is cleared at the start, set by the layout for a
        // verified phone and read when the item tells whether an exchange is open, so the item has
        // to raise these in that order.
        var mayChange = false;
        // Rows are filled again with other records. Without this reset, a kind that has no layout
        // would keep the picture of the record before, and a verified phone would carry over.
        item._OnStart.To(() => (mayChange, picture.Sprite) = (false, SouvenirLook.Picture("")));
        // The row may have shown one that was late.
        item._OnStart.To(() => Warn(false));
        foreach (var kind in item._entityTypeLayouts)
            kind.Layout.To(() => picture.Sprite = SouvenirLook.Picture(kind.Type));
        item._telStatusLayouts[0].Layout.To(() => mayChange = true);
        // Open with a verified phone shows the exchange, open without one shows the phone button,
        // and closed shows neither.
        item._OnCanExchange.To(isOpen => (change.Owner.Active, phone.Owner.Active) = (isOpen && mayChange, isOpen && !mayChange));
        item._OnGameName.To(game, static (label, text) => label.Text = text);
        item._OnActivityName.To(reason, static (label, text) => label.Text = text);
        item._OnValue.To(value, static (label, gold) => label.Text = $"{gold:N0}");
        item._OnExpireTime.To(state, static (label, time) => label.Text = Wording.Format("souvenir.until", time));
        item._OnNoticeTimeOut.To(Warn);
        item._OnRecordStatus.To(state, static (label, text) => label.Text = text);
        // One without an end is simply there.
        item._OnLastLogState.To(state, static (label, key) => label.Text = Wording.Of(key));
        // The state label has room for one text: a closed record tells its state, an open one its
        // end. The late notice is checked last, as it only recolours that text.
        item._OnCanExchange.To(item, static (i, isOpen) =>
        {
            if (!isOpen)
            {
                i.ShowRecordState();
                return;
            }

            i.ShowExpireTime();
            i.CheckTimeOutNotice();
        });
        change.OnClick.To(item, static i => i.SendPid());
        phone.OnClick.To(item, static i => i.PhoneBind());
        return item;

        // Takes the label's present style and replaces nothing but the colour, so size and
        // alignment stay.
        void Warn(bool isLate) => state.Style = state.Style with { Color = isLate ? Palette.Of(0xFF8A7A) : Palette.Gold };
    }

    /// <summary>
    /// Asks for the code that confirms an exchange. It passes neither code nor pid when confirming:
    /// the proxy already holds both.
    /// </summary>
    static Dialog CodeDialog(SceneObject scene, ReceiveAwardProxy proxy)
    {
        var dialog = Dialog.Build(scene, "souvenir.change", 620, 380);
        dialog.AddClose();
        var panel = dialog.Panel;
        panel.Child("Text").At(0, 66, 520, 70).Write("", Styles.Reading.Sized(19)).Speak("souvenir.code");
        var code = panel.Field("login.code", -82, -12, 300);
        // Lets through 0 to 9 alone; digits of other scripts, which char.IsDigit would accept, are
        // refused.
        code.Allows = char.IsAsciiDigit;
        // Each change goes to the proxy at once, so that the enter key and the button below can
        // both confirm without handing over the text.
        code.OnChange.To(proxy, static (p, text) => p.SetConfirmCode(text));
        code.OnSubmit.To(proxy, static p => p.EntityExchangeConfirm());
        var again = panel.Button("souvenir.again", Tone.Indigo, 160, -12, 164, 48, 16);
        again.OnClick.To(panel, static p => p.BeginToWrite());
        again.OnClick.To(proxy, static p => p.EntityExchangeGold());
        var wait = again.Owner.Add(new CoolDownButton { Button = again, Key = "souvenir.again" });
        proxy._OnCaptchaTime.To(wait, static (w, seconds) => w.Wait(seconds));
        // A sent code leads to the check of the time, and the seconds that the proxy tells then
        // make the button wait, for the first code as well as for later ones.
        proxy.OnCodeSent.To(proxy, static p => p.CheckCaptchaTime());
        // Also clears a refused code when the refusal brings the dialog back.
        dialog.OnOpen.To(code, static c => c.Text = "");
        dialog.OnOpen.To(panel, static p => p.BeginToWrite());
        panel.Button("souvenir.change", Tone.Green, 0, -112, 260, 60).OnClick.To(proxy, static p => p.EntityExchangeConfirm());
        return dialog;
    }
}
