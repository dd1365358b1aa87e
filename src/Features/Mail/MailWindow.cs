/// <summary>The mailbox: letters on the left, the one that is read on the right.</summary>
static class MailWindow
{
    /// <summary>
    /// Positions count from the middle of the panel, and At takes the middle of a thing. The list
    /// is centred at -520 + 46 + 215 = -259 and reaches from -474 to -44. A wider list takes its
    /// room from the reader, which gets 1040 - 430 - 116 = 494.
    /// </summary>
    const float Wide = 1040,
        High = 600,
        ListWide = 430;

    /// <summary>
    /// In a game this wires no more than a notification for new letters; in the lobby and the
    /// machine hall it builds the whole mailbox. The letters aren't fetched yet: the box's event
    /// opens the dialog, and its opening asks for the list.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        // No mailbox hangs beside a game, whose red dot would tell it.
        if (places.Kind == MeLightProxy.eMenuType.eGame)
            places.Managers.Notices.OnBoxNoticeEvent.To(static () =>
                NotificationProxy.Instance.Enqueue(
                    new NotificationInfo { class1 = NotificationProxy.News, content = Wording.Of("mail.arrived") }
                )
            );
        // A game ends here too, once its notification is wired, and so does any other kind of
        // menu.
        if (places.Kind is not (MeLightProxy.eMenuType.eLobby or MeLightProxy.eMenuType.eMachineHall))
            return;
        var (scene, managers) = (places.Scene, places.Managers);
        var item = scene.Child("Mail");
        // Fill and the rows reach the letters through MailProxy.Instance and not through a
        // parameter, so the proxy is put in place before the dialog.
        item.Add(new MailProxy());
        var request = item.Add(new MailRequest { _RpcRequester = managers.Requester });
        var box = item.Add(new MailPanel());
        var presents = MailMainUIControl.Build(places);
        var dialog = Dialog.Build(scene, "mail.title", Wide, High, d =>
        {
            Fill(d, request, box);
            MailChest.Build(scene, request);
            MailFreeSpin.Build(scene, request);
            var board = d.Panel.Button("mail.board", Tone.Violet, -Wide / 2 + 176, High / 2 - 56, 260, 44, 17);
            board.OnClick.To(presents);
            var dot = board.Owner.Child("Dot").At(124, 16, 18, 18).Draw(EntranceLook.Dot).Owner;
            dot.Active = false;
            // The dot mirrors the last value that this event brought; until the first one it stays
            // hidden.
            places.Lights.OnPresentsEvent.To(dot, static (o, waits) => o.Active = waits);
        });
        box._OnOpenMailPanel.To(dialog, static d => d.Open());
        dialog.OnClose.To(box, static b => b.CloseMailPanel());
        // The list is fetched anew at each opening, so a letter that came while the box was closed
        // needs no work before then.
        dialog.OnOpen.To(request, static r => r.GetMailListRequest());
        dialog.OnOpen.To(places.Lights, static l => l.closeLight("box"));
        // With the dialog closed this handler does nothing and leaves the light to the next
        // opening. With it open the player is already looking, so the list is fetched and the
        // light put out at once.
        managers.Notices.OnBoxNoticeEvent.To(() =>
        {
            if (!dialog.Owner.Active)
                return;
            request.GetMailListRequest();
            places.Lights.closeLight("box");
        });
        places.Top.Hang("📨", "mail.title", "box|presents").Button.OnClick.To(box, static b => b.OpenMailPanel());
        managers.Caller.OnOpenBox.To(box, static b => b.OpenMailPanel());
        MailCollectAllPanel.Build(item, request);
    }

    /// <summary>
    /// Ties the parts together by events: the request speaks with the server, the proxy holds the
    /// letters, and the views draw from the proxy. An answer that changes letters either changes
    /// the proxy or brings a new request for the list.
    /// </summary>
    static void Fill(Dialog dialog, MailRequest request, MailPanel box)
    {
        dialog.AddClose();
        var (panel, mails) = (dialog.Panel, MailProxy.Instance);
        box._BoardPanel = panel;
        var open = Reader(panel.Child("Letter").At(ListWide / 2 + 6, -22, Wide - ListWide - 116, High - 190), request, box);
        var hint = open.Owner.SayWhileHidden("mail.choose");
        (open.Owner.Active, hint.Active) = (false, false);
        // Closing the dialog closes the letter as well, so the next opening doesn't begin with an
        // old one.
        dialog.OnClose.To(open, static o => o.ClosePanel());
        // The records are indexes into MailDataList, not letters. They hold just as long as the
        // order of that list does, so after a change the rows have to be filled again.
        var rows = panel.Rows<int>(-Wide / 2 + 46 + ListWide / 2, -22, ListWide, High - 190, 84, "mail.none", row =>
            Row(row, request, open)
        );
        // A quarter and three quarters along the list put the centres at -366.5 and -151.5; with
        // both 190 wide, 25 stay free between them.
        var all = panel.Button("mail.collectAll", Tone.Green, -Wide / 2 + 46 + ListWide / 4, -High / 2 + 44, 190, 44, 17);
        var none = panel.Button("mail.deleteAll", Tone.Grey, -Wide / 2 + 46 + ListWide * 3 / 4, -High / 2 + 44, 190, 44, 17);
        all.OnClick.To(request, static r => r.MailCollectAllRequest());
        none.OnClick.To(request, static r => r.DeleteAllRequest(13011));

        foreach (var read in (StringEvent[])[mails._OnSendRead, open._OnViewClick])
            read.To(request, HaveRead);
        // A letter that comes while he looks leaves the player where he was; the next time he begins at the top.
        request._OnEnd.To(mails, static m =>
        {
            // Reordering comes before the reload because the rows hold indexes: filled first, they
            // would show the letters in the old order.
            m.ReOrderMailList();
            m.ReloadItmes(false);
        });
        // Showing the records that it already has brings the list back to its top; Refresh, used
        // for the old position below, keeps the place.
        dialog.OnClose.To(rows, static r => r.Show(r.Records));
        // With three letters the records are 0, 1 and 2, with none an empty list. The count is
        // read when the event comes, not when it is wired.
        mails._OnReloadItmesBoard.To(rows, static r => r.Show([.. Enumerable.Range(0, MailProxy.Instance.MailDataList.Count)]));
        mails._OnReloadItmesBoardWithOldPos.To(rows, static r =>
            r.Refresh([.. Enumerable.Range(0, MailProxy.Instance.MailDataList.Count)])
        );
        mails._OnStartResetBoraed.To(open, static o => o.Refresh());
        mails._OnStartResetBoraed.To(box, static b => b.ShowMailPanel());
        // One fitting letter is enough to make a button usable: "collect" is looked for in
        // listButton, "delete" in detailButton. So a letter may count for one button and not for
        // the other.
        box._OnShowMail.To(() =>
            (all.Usable, none.Usable) = (
                mails.MailDataList.Exists(static mail => mail.listButton == "collect"),
                mails.MailDataList.Exists(static mail => mail.detailButton == "delete")
            )
        );
        box._OnShowEmptyMail.To(() => (all.Usable, none.Usable) = (false, false));
        // The hint to choose a letter makes sense just while there are letters, so it follows
        // these two events besides the reader's being hidden.
        box._OnShowMail.To(hint, static h => h.Active = true);
        box._OnShowEmptyMail.To(hint, static h => h.Active = false);
        // A collected letter is changed on the spot, without a new list: it counts as read and its
        // button turns to delete.
        request._OnReceiveCollect.To(mails, static (m, id) => m.SetIsReadInClient(id));
        request._OnReceiveCollect.To(mails, static (m, id) => m.UpdateButtonTypeToDelete(id));
        // From now on its letter tells the code.
        request._OnCollectReal.To(request, static (r, prize) =>
        {
            // An empty prize asks for nothing more. Otherwise the list is fetched again, because
            // the letter's new text comes from the server.
            if (prize.Length > 0)
                r.GetMailListRequest();
        });
        request._OnReceiveJoin.To(mails, static (m, id) => m.UpdateButtonTypeToJoined(id));
        // The reader may still show the joined letter, so it is refreshed to take up the button
        // that changed in the proxy.
        request._OnReceiveJoin.To(open, static (o, _) => o.Refresh());
        // One deleted letter is taken out of the proxy by its id. The two handlers below use no
        // ids and fetch the whole list instead.
        request._OnReceiveDeleteMail.To(mails, static (m, id) => m.UpdateMailRemoveData(id));
        request._OnReceiveDeleteAllMail.To(request, static r => r.GetMailListRequest());
        request._OnReceiveCollectAll.To(request, static (r, _) => r.GetMailListRequest());
    }

    /// <summary>
    /// Tells the server and marks the letter at once, without waiting for the answer. The rows, the
    /// reader and the proxy's _OnSendRead all lead here.
    /// </summary>
    static void HaveRead(MailRequest request, string id)
    {
        request.MailViewRequest(id);
        MailProxy.Instance.SetIsReadInClient(id);
    }

    /// <summary>
    /// Builds a row once and returns the step that fills it by index, so the same row can take
    /// letter after letter. Whatever one letter sets must therefore be set again by the next.
    /// </summary>
    static Action<int> Row(SceneObject row, MailRequest request, MailOpenPanel open)
    {
        row.Draw(Look.Tab(false));
        var icon = row.Child("Icon").At(-ListWide / 2 + 54, 0, 44, 44).Draw(MailLook.IconOf(""));
        var banner = row.Child("Banner").At(-ListWide / 2 + 52, 0, 44, 44);
        var showBanner = NewsLook.Show(banner.Child("Picture").Fill().Add(new Image()), static () => new(110, 110));
        var dot = row.Child("New").At(-ListWide / 2 + 74, 18, 18, 18);
        dot.Draw(EntranceLook.Dot);
        var sender = row.Child("Sender").At(-28, 20, 200, 22).Write("", Styles.Left.Sized(14).Colored(Palette.Gold));
        var title = row.Child("Title").At(-26, -6, 204, 32).Write("", Styles.Left.Sized(18) with { Smallest = 14 });
        var age = row.Child("Age").At(-28, -28, 200, 20).Write("", Styles.Left.Sized(13).Colored(Palette.Gold));
        // All five buttons share one place, 215 - 82 = 133 right of the row's middle, and would
        // cover each other. MailItemPanel gets their owners and has to keep the unwanted ones
        // hidden.
        var (collect, chest, go, view, delete) = (
            Button("mail.collect", Tone.Green),
            Button("mail.open", Tone.Gold),
            Button("mail.go", Tone.Blue),
            Button("mail.view", Tone.Violet),
            Button("mail.delete", Tone.Grey)
        );
        row.Add(new MailItem());
        var item = row.Add(
            new MailItemPanel
            {
                _HeaderImage = icon,
                _TitleText = sender,
                _TitleBanner = banner,
                _CollectButton = collect.Owner,
                _OpenBoxButton = chest.Owner,
                _GoButton = go.Owner,
                _ViewButton = view.Owner,
                _DeleteButton = delete.Owner,
            }
        );
        row.Add(new Button()).OnClick.To(item, static i => i.ButtonClickOpenDetailPanel());
        // Collecting and opening a chest are the same request; the two buttons differ in word and
        // colour.
        collect.OnClick.To(item, static i => i.CollectRequest());
        chest.OnClick.To(item, static i => i.CollectRequest());
        go.OnClick.To(item, static i => i.GoClick());
        // Viewing takes two steps: this handler reports the letter as read, the next opens it in
        // the reader.
        view.OnClick.To(item, static i => i.ViewRequest());
        view.OnClick.To(item, static i => i.ButtonClickOpenDetailPanel());
        // Whoever goes where a letter leads has read it.
        item._DoBeforeGo.To(item, static i => i.ViewRequest());
        item._OnViewClick.To(request, HaveRead);
        // The dot goes out with the click instead of waiting for _OnRead.
        item._OnViewClick.To(dot, static (d, _) => d.Active = false);
        delete.OnClick.To(item, static i => i.DeleteRequest(MailLook.Delete));
        item._OnSetBannerPic.To(showBanner);
        // The row isn't removed here: the id goes to the server, and the proxy drops the letter
        // when _OnReceiveDeleteMail comes.
        item._OnDeleteClick.To(request, static (r, id) => r.MailDeleteRequest(id));
        // Both events write the same line, so the one that comes last is what the row shows.
        foreach (var words in (StringEvent[])[item._OnContent, item._OnContentDetail])
            words.To(text =>
            {
                // Where there are no words, the line above has their room.
                var isAlone = text.Length == 0;
                title.Text = text;
                // With words below it the sender reaches from 9 to 31 (22 high, centred at 20).
                // Alone it reaches from -17 to 29 (46 high, centred at 6), over most of the
                // title's place, and may wrap. Both cases set everything, since the row may have
                // shown the other kind before.
                sender.Owner.At(-27, isAlone ? 6 : 20, 202, isAlone ? 46 : 22);
                sender.Style = Styles.Left.Sized(isAlone ? 17 : 14).Colored(Palette.Gold) with { Wrap = isAlone };
            });
        item._OnRead.To(dot, static (d, isRead) => d.Active = !isRead);
        item._OnSetItemTime.To(age, static (label, seconds) => label.Text = TimeTransDuration.Ago(seconds));
        item._OnCollectClick.To(request, static (r, id) => r.MailCollectRequest(id));
        item._OnOpenDetailPanelClick.To(open, static (o, index) => o.OpenPanel(index));
        item._OnOpenDetailPanelClick.To(dot, static (d, _) => d.Active = false);
        return index => MailProxy.Instance.SetItemData(item, index);

        Button Button(string key, Tone tone) => row.Button(key, tone, ListWide / 2 - 82, 0, 104, 44, 15);
    }

    /// <summary>
    /// Builds the reader and returns its panel. The panel raises events for what is to be drawn or
    /// asked, and the handlers here draw it or pass the id to the request. The item measures 494 by
    /// 410, and places are counted from its middle.
    /// </summary>
    static MailOpenPanel Reader(SceneObject item, MailRequest request, MailPanel box)
    {
        var (wide, high) = (item.Size.X, item.Size.Y);
        item.Draw(Look.Well);
        // A special letter shines.
        var shine = item.Child("Special").Fill();
        shine.Glow("Light", wide, 220, Palette.Gold, 0, high / 2 - 80);
        var mark = shine.Child("Mark").At(wide / 2 - 36, high / 2 - 34, 44, 44).Draw(Look.Emoji("🌟", 44));
        shine.Active = false;
        box._SpecialMailDetail.To(shine, static (s, _) => s.Active = true);
        box._NormalMailDetail.To(shine, static (s, _) => s.Active = false);
        var icon = item.Child("Icon").At(-wide / 2 + 48, high / 2 - 46, 56, 56).Draw(MailLook.IconOf("", 56));
        var sender = item.Child("Sender").At(36, high / 2 - 26, wide - 110, 22).Write("", Styles.Left.Sized(15).Colored(Palette.Gold));
        var age = item.Child("Age")
            .At(0, high / 2 - 26, wide - 130, 22)
            .Write("", Styles.Small.Sized(13).Colored(Palette.Gold) with { Across = Align.End });
        var title = item.Child("Title")
            .At(16, high / 2 - 56, wide - 150, 36)
            .Write("", Styles.Golden.Sized(24) with { Across = Align.Start });
        // Built without height, as the handler of _OnDetailContent gives it place and size for
        // each letter.
        var body = LongText.Build(
            item.Child("Text").At(0, 0, wide - 24, 0),
            Styles.Reading.Sized(18) with
            {
                Across = Align.Start,
                Down = Align.Start,
                Smallest = 13,
            }
        );
        var banner = item.Child("Banner").At(0, high / 2 - 140, 190, 124);
        var showBanner = NewsLook.Show(banner.Child("Picture").Fill().Add(new Image()), () => banner.Size);
        var foot = item.Child("Buttons").At(0, -high / 2 + 46, wide, 54);
        // The buttons stand side by side: the arrow of 54 and two buttons of 204 with gaps of 10
        // make 482, which fits in 494.
        foot.Add(new RowLayout { Spacing = new(10, 0) });
        var rewards = RewardStrip.Build(item, 0, -high / 2 + 112, wide - 50, 44);
        var (back, single) = (foot.Button("", Tone.Grey, 0, 0, 54, 54, 34), foot.Button("mail.back", Tone.Grey, 0, 0, 260, 54));
        back.TextOf().Text = "‹";
        // Handed to the panel while still empty, because the Add calls need the panel's own
        // methods. They fill this same dictionary, so the panel must keep it and not a copy.
        var buttons = new Dictionary<string, SceneObject>();
        var open = item.Add(
            new MailOpenPanel
            {
                _HeaderImage = icon,
                _HeaderImage2 = mark,
                _BannerImage = banner,
                _TitleText = sender,
                _BackButton = back.Owner,
                _SingleBackButton = single.Owner,
                Buttons = buttons,
            }
        );
        foreach (var way in (Button[])[back, single])
            way.OnClick.To(open, static o => o.ClosePanel());
        open._OnCloseDetailDetailPanel.To(open, static o => o.Close());
        open._OnResetLayout.To(open, static o => o.ResetThisLayout());
        open._OnOpenDetailPanelClick.To(open, static (o, index) => o.GetDate(index));
        // An index past the end gives null instead of an exception and counts as a normal letter:
        // with three letters, index 3 does so.
        open._OnOpenDetailPanelClick.To(box, static (b, index) =>
        {
            if (MailProxy.Instance.MailDataList.ElementAtOrDefault(index)?.class1 == "special")
                b.ShowSpecialMailPanel(index);
            else
                b.ShowNormalMailPanel(index);
        });
        // The first word is the key under which the panel finds the button; "collect" and "open"
        // lead to the same request.
        Add("collect", "mail.collect", Tone.Green, open.CollectRequest);
        Add("open", "mail.open", Tone.Gold, open.CollectRequest);
        Add("go", "mail.go", Tone.Blue, open.GoClick);
        Add("delete", "mail.delete", Tone.Grey, open.DeleteRequest);
        Add("join", "mail.join", Tone.Green, open.JoinRequest);
        // A click does nothing: this button just shows that the player has joined.
        Add("joined", "mail.joined", Tone.Grey, static () => { });
        Add("view", "mail.view", Tone.Violet, open.ViewRequest);

        open._OnSetDiffTime.To(age, static (label, seconds) => label.Text = TimeTransDuration.Ago(seconds));
        open._OnContent.To(title, static (label, text) => label.Text = text);
        // The banner and the rewards are looked at when the words arrive, so both must be settled
        // before this event; otherwise the text gets the room of the letter before.
        open._OnDetailContent.To(body, (text, words) =>
        {
            // What the picture above and the rewards below leave.
            var top = high / 2 - (banner.Active ? 213 : 99);
            // With high at 410, the top is 205 - 99 = 106 without a banner and -8 with one.
            // Without rewards the room is then 106 + 205 - 83 = 228; with both banner and rewards
            // it shrinks to -8 + 205 - 141 = 56.
            var room = top + high / 2 - (rewards.Owner.Children.Count > 0 ? 141 : 83);
            text.Owner.At(0, top - room / 2, wide - 24, room);
            text.Show(words);
        });
        open._OnSetBanner.To(showBanner);
        // The amounts go in under the keys given to Reward.Read, where spelling counts: freespin
        // becomes "freeSpin".
        open.OnRewards.To(rewards, static (r, holds) => r.Show(
                Reward.Read(
                    new()
                    {
                        ["chip"] = holds.chip,
                        ["gold"] = holds.gold,
                        ["diamond"] = holds.diamond,
                        ["freeSpin"] = holds.freespin,
                    }
                )
            ));
        open._OnCollectClick.To(request, static (r, id) => r.MailCollectRequest(id));
        open._OnDeleteClick.To(request, static (r, id) => r.MailDeleteRequest(id));
        open._OnJoinClick.To(request, static (r, id) => r.MailJoinRequest(id));
        return open;

        void Add(string kind, string key, Tone tone, Action step)
        {
            var button = foot.Button(key, tone, 0, 0, 204, 54);
            button.OnClick.To(step);
            buttons[kind] = button.Owner;
        }
    }
}
