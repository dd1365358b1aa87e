/// <summary>The player's own page: who he is, what he has, and his last games.</summary>
static class ProfileWindow
{
    /// <summary>
    /// The tabs and lists are measured from these too: a list is 940 - 108 = 832 wide.
    /// </summary>
    const float Wide = 940,
        High = 600;

    /// <summary>
    /// Built anew at each reading, so the rows that take it do not share an array.
    /// </summary>
    static GameRecordBoardItem.GameRecordPachiInfo[] InMai =>
        [
            .. Zelk
                .Sheets.SlotSheets.All.Where(static sheet => sheet.IsPaidInMai)
                .Select(static sheet => new GameRecordBoardItem.GameRecordPachiInfo(sheet.Id, Wording.Of("profile.mai"))),
        ];

    public static void Build(ScenePlaces places)
    {
        // Bought and Diamonds take their records from RecordProxy.Instance when their requests
        // report a count.
        places.Scene.Child("Records").Add(new RecordProxy());
        var panel = places.Scene.Child("Profile").Add(new PlayerProfilePanel());
        var dialog = Dialog.Build(places.Scene, "profile.title", Wide, High, d =>
        {
            // Goes to the panel, not straight to the dialog, just as opening does.
            d.AddClose().OnClick.To(panel, static p => p.ClosePanel());
            d.Pages(
                ("profile.account", page => Account(page, places)),
                ("profile.games", page => Games(page, places.Managers.Requester)),
                ("profile.bought", page => Bought(page, places.Managers.Requester)),
                ("profile.gems", page => Diamonds(page, places.Managers.Requester))
            );
        });
        // The door calls the panel's OpenPanel, and the dialog opens when the panel raises
        // OpenProfile.
        panel.OpenProfile.To(dialog, static d => d.Open());
        places.Doors.Open(places.Doors.Face).To(panel, static p => p.OpenPanel());
    }

    /// <summary>
    /// Wires three components to the page: update sends changes, account raises the player's
    /// values, and info looks after the id, the phone state and the last login. The wiring comes
    /// first and the values are asked for when the page is shown, so no label misses its event.
    /// </summary>
    static void Account(SceneObject page, ScenePlaces places)
    {
        var update = page.Add(new ProfileInfoUpdateRequest { RpcRequester = places.Managers.Requester });
        var account = page.Add(new ProfileAccount { VIPLevelParameter = GameTables.VipLevels });
        var info = page.Add(
            new PlayerProfileInfoPanel
            {
                AccountIdentifyText = page.Child("Id").At(-330, -76, 130, 26).Write("", Styles.Text.Sized(17)),
                PhoneConfrimkStateText = page.Child("Phone").At(-336, -106, 146, 24).Write("", Styles.Small.Sized(15)),
            }
        );

        var sticker = page.Face(-330, 60, 170);
        var choose = page.Add(new PictureControl());
        var middle = page.Add(new TextureResizeControl());
        // A chosen picture goes from choose to middle, and from there to update.
        choose._OnTexture2D.To(middle, static (m, picture) => m.RePixel(picture!));
        // The picture is disposed as soon as UpdateAvatar returns, so UpdateAvatar must not keep
        // it for its later callbacks.
        middle._OnRePixEvent.To(update, static (u, square) =>
        {
            using (square)
                u.UpdateAvatar(square!);
        });
        // Where choose cannot ask for a file, the shelf opens instead and hands its file back to
        // choose.
        choose.OnCannotAsk.To(() => PictureShelf.OpenOwn(places.Scene, file => choose.Take(file)));
        // A face from the shelf goes straight to middle, without passing through choose.
        page.IconButton("📷", -262, 0, 40).OnClick.To(() => PictureShelf.OpenFaces(places.Scene, middle.RePixel, choose.OpenSelectPanel));
        page.IconButton("📋", -252, -76, 24).OnClick.To(info, static i => i.CopyText());
        page.IconButton("📣", -408, -76, 24).OnClick.To(info, static i => i.Invite());
        account.PlayerUID.To(info.AccountIdentifyText, static (label, id) => label.Text = id);
        account.PlayerTelBinding.To(info, static (i, _) => i.CheckPhoneConfirmBtn());
        var link = page.Child("Link phone").At(-252, -106);
        link.Draw(EntranceLook.More);
        // The link leaves the page once the phone is verified.
        account.PlayerTelBinding.To(link, static (l, state) => l.Active = state != PhoneBindRequest.Verified);
        Dialog? phone = null;
        link.Add(new Button())
            .OnClick.To(() =>
            {
                // Built at the first click and then kept. Wiring OnClose in here adds its listener
                // once; outside the condition each click would add another.
                if (phone is null)
                    (phone = PhoneBindPanel.In(places.Scene, places.Managers.Requester)).OnClose.To(account, static a =>
                        a.ShowPlayerProperty()
                    );
                phone.Open();
            });
        account.PlayerHeaderPic.To(sticker, static (s, address) => s.PhotoStickerUrl = address);
        // The sticker has two sources: the address that account shows, and the one the server has
        // just stored.
        update.OnUpdateAvatar.To(sticker, static (s, address) => s.PhotoStickerUrl = address);

        var hide = page.Child("Hide").At(-330, -172, 230, 80);
        hide.Child("Text").At(0, 28, 230, 24).Write("", Styles.Small.Sized(15)).Speak("profile.hideVip");
        var hidden = hide.Switch(0, -8);
        // The switch's new position is ignored, since HiddenVIP6 sends the opposite of the
        // recorded flag.
        hidden.OnChange.To(_ => update.HiddenVIP6());
        // Set quietly, because a change that raised OnChange would send another request.
        account.PlayerHiddenVIP6.To(hidden, static (h, isHidden) => h.SetQuietly(isHidden));
        // Raised after a failure as well, with the unchanged flag, which puts the switch back.
        update.OnUpdateHiddenVIP6.To(hidden, static (h, isHidden) => h.SetQuietly(isHidden));
        update.OnUpdateHiddenVIP6.To(account, static (a, _) => a.ShowPlayerVip());

        var name = Field("profile.name", 118, 16, update.UpdateNickName, update.OnUpdateNickName, account.PlayerName);
        // A refused name gives way to the recorded one. The intro has no such event, so its typed
        // text stays for another try.
        update.OnUpdateNickNameFail.To(name, static (field, text) => field.Text = text);
        Field("profile.intro", 58, 120, update.UpdateIntro, update.OnUpdateInfro, account.PlayerIntro);

        var facts = page.Child("Facts").At(104, -126, 640, 290);
        facts.Draw(Look.Well);
        Fact("🪙", "profile.chips", 0).Follow(account.PlayerChip, static chips => $"{chips:N0}");
        Fact("💎", "profile.diamonds", 1).Follow(account.PlayerTicket, static diamonds => $"{diamonds:N0}");
        Fact("🥇", "profile.gold", 2).Follow(account.PlayerQuarvel, static gold => $"{gold:N0}");
        var level = Fact("⭐", "profile.level", 3);
        level.Follow(account.PlayerLv, static reached => $"{reached}");
        // Appends to the text that PlayerLv has just written, giving for example "12  ·  3,400 /
        // 5,000". PlayerLv must therefore be raised first; experience raised alone would be
        // appended a second time.
        account.PlayerLvExp.To(level, static (label, exp) => label.Text += $"  ·  {exp:N0} / {PlayerProxy.Instance.maxExp:N0}");
        var vip = Fact("👑", "VIP", 4);
        vip.Follow(account.PlayerVip, static level => $"{level}");
        // Appends like the experience above, so PlayerVip has to come before it.
        account.PlayerVipRemain.To(vip, static (label, points) =>
            label.Text += $"  ·  {Wording.Format("profile.toNext", points, PlayerProxy.Instance.nextVipLevel)}"
        );
        Fact("💰", "profile.rich", 5).Follow(account.OnRichRankEvent);
        Fact("🔥", "profile.active", 6).Follow(account.OnActiveRankEvent);
        // Also appends to the text that PlayerVip wrote, in this case without any points.
        account.TopLevel.To(vip, static label => label.Text += $"  ·  {Wording.Of("profile.top")}");
        account.PlayerLastLogin.To(info, static (i, time) => i.SetLastLoginTime(time));
        // The time makes a detour: account hands it to info, and the label follows what info
        // raises.
        Fact("🕰", "profile.since", 7).Follow(info.OnLastLoginTimeSet, TextRemainTime.Of);
        var country = page.Add(new CountryDataControl());
        // The account knows a country code; the control raises the name, and an empty name becomes
        // a dash.
        account.PlayerLocate.To(country, static (c, code) => c.GetCountry(code));
        Fact("🌍", "login.country", 8).Follow(country._OnCountrySet, static name => name.Length > 0 ? name : "–");
        // Without Facebook neither the row of links nor its button is built, and place 9 stays
        // empty.
        if (FacebookProxy.IsThere)
        {
            var links = Fact("🔗", "profile.links", 9);
            links.FollowLinks(account.PlayerFBAccount, account.PlayerFBConnected, account.PlayerLineConnected, "–");
            var bind = page.Add(new AccountBind { RpcRequester = places.Managers.Requester });
            // Kept in account because the click below reads its place from there.
            account.FbGameObject = links.Owner.Parent!.Child("Link network").At(20, -14);
            account.FbGameObject.Draw(EntranceLook.More);
            var button = account.FbGameObject.Add(new Button());
            // From here fly the chips that the first link brings.
            button.OnClick.To(account, static a => PlayerProxy.Instance._ConnectFBPos = a.FbGameObject);
            button.OnClick.To(bind, static b => b.BindFaceBook());
            // Passes 1 for a linked account or one whose RegType is "AF", otherwise 0.
            account.PlayerFBConnected.To(account, static (a, isLinked) =>
                a.ShowFBConnectBtn(isLinked || PlayerProxy.Instance.RegType == "AF" ? 1 : 0)
            );
            // A new link changes what the account shows, so its values are raised again.
            bind.OnBindFB.To(account, static a => a.ShowPlayerProperty());
            bind.OnBindFB.To(static () => Singles.Find<IGuideFinger>()!.CheckFBTelPanel());
        }

        page.WhenShown(() =>
        {
            // Looked up at each showing, as the player's VIP level may have changed since the page
            // was built.
            hide.Active = GameTables.VipLevels.GetVipLevel(PlayerProxy.Instance.Vip).CanHideVIP;
            // Shows what the record holds now; the request after it brings newer values, which
            // arrive through the listeners below.
            account.OpenProfileAccount();
            // His places among the others change while he plays.
            places.Managers.Starter.GetUserData();
        });
        // The number raised is ignored, since ShowRanks has account raise the ranks itself.
        foreach (var rank in (IntEvent[])[PlayerProxy.Instance._OnRichRankEvent, PlayerProxy.Instance._OnActiveRankEvent])
            rank.To(account, static (a, _) => a.ShowRanks());
        // A gift or a prize may come while he looks at what he has.
        PlayerProxy.Instance._OnChip.To(account, static (a, chips) => a.PlayerChip.Raise(chips));
        // Passed on through account's own event, so the label's one format serves both the first
        // showing and later changes.
        PlayerProxy.Instance._OnDimond.To(account, static (a, diamonds) => a.PlayerTicket.Raise(diamonds));
        PlayerProxy.Instance._OnGold.To(account, static (a, gold) => a.PlayerQuarvel.Raise(gold));

        // An input with its save button. Enter and the button lead to the same save, while stored
        // and shown both write the text: the first after the server's reply, the second when the
        // account is shown.
        TextField Field(string hint, float y, int limit, Action<string> save, StringEvent stored, StringEvent shown)
        {
            var field = page.Field(hint, 36, y, 504);
            field.Limit = limit;
            field.OnSubmit.To(save);
            page.Button("profile.save", Tone.Green, 362, y, 124, 48, 18).OnClick.To(() => save(field.Text));
            stored.To(field, static (f, text) => f.Text = text);
            shown.To(field, static (f, text) => f.Text = text);
            return field;
        }

        // Two columns, filled row by row. The remainder picks x = -158 or 158, and the whole
        // division picks the row, 55 lower each time: place 5 stands at (158, 0), place 9 at (158,
        // -110).
        Label Fact(string emoji, string key, int place) => facts.Fact(emoji, key, (place % 2 - 0.5f) * 316, 110 - place / 2 * 55);
    }

    /// <summary>Games of all kinds, each kind with a list of its own.</summary>
    static void Games(SceneObject page, RpcRequester requester)
    {
        (string Title, Recipe Build)[] lists =
        [
            ("profile.machines", Machines),
            ("profile.fish", list => Fish(list, requester)),
            ("profile.lucky", list => LuckyTimes(list, requester)),
        ];
        var tabs = page.Tabs(-Wide / 2 + 54, High / 2 - 166, [.. lists.Select(static list => list.Title)]);
        // The first list is built along with the page, the others when their tab is clicked.
        var open = page.Child("List", item => lists[0].Build(item.Fill()));
        for (var i = 0; i < tabs.Length; i++)
        {
            // Taken out inside the loop, so each click handler keeps its own pair. A handler that
            // read i itself would find it equal to tabs.Length.
            var (title, build) = lists[i];
            tabs[i]
                .OnClick.To(() =>
                {
                    // The old list goes before the new one is built, so one list stands at a time.
                    // A click on the open tab builds its list anew.
                    open.Destroy();
                    open = page.Child(title, item => build(item.Fill()));
                });
        }
    }

    /// <summary>
    /// The common frame of the three game lists. The build function makes a row's cells once and
    /// returns the action that fills them with a record.
    /// </summary>
    static Rows<T> GameRows<T>(SceneObject page, string nothing, Func<SceneObject, Action<T>> build) =>
        page.Rows<T>(0, -72, Wide - 108, High - 250, 58, nothing, row =>
        {
            row.Draw(Look.Tab(false));
            return build(row);
        });

    static void Fish(SceneObject page, RpcRequester requester)
    {
        var rows = GameRows<FishGameRecordData>(page, "profile.noFish", static row =>
        {
            var item = row.Add(new FishMachineRecordBoardItem());
            Cell(row, -312, 150, Styles.Left.Sized(19)).Follow(item.OnGameNameText);
            Cell(row, -172, 124, Styles.Small.Sized(15)).Follow(item.OnRoomInfoText);
            // Numbers arrive as text and are read again to be grouped: "1234" becomes "1,234".
            Cell(row, -68, 76, Styles.Text.Sized(16)).Follow(item.OnBulletText, static shots => $"🎯 {Number(shots):N0}");
            Cell(row, 16, 84, Styles.Text.Sized(16)).Follow(item.OnBetText, static bet => $"{Number(bet):N0}");
            Cell(row, 110, 96, Styles.Small.Sized(14)).Follow(item.OnSpWeaponText);
            // A win of zero, or one that cannot be read, shows as a dash.
            Cell(row, 212, 100, Styles.Golden.Sized(20)).Follow(item.OnWinText, static win => Number(win) > 0 ? $"+{Number(win):N0}" : "–");
            Cell(row, 330, 126, Styles.Small.Sized(13)).Follow(item.OnTimeText);
            return item.SetItem;
        });
        var record = page.Add(new ProfileFishGameRecord { RpcRequester = requester });
        // The event carries no records; the rows take them from PlayerProxy. It is wired before
        // the page can ask for them.
        record._OnOpen.To(rows, static r => r.Show(PlayerProxy.Instance.FishGameRecordDatas));
        page.WhenShown(record.OpenProfileGameRecord);
    }

    static void LuckyTimes(SceneObject page, RpcRequester requester)
    {
        // One table serves all the rows. Its four keys must match the names in
        // ProfileLuckyTimeRecordText.Pictures, or a row will not find its picture.
        var pictures = new SpriteParameter();
        foreach (var (key, emoji) in ((string, string)[])[("BigWin", "💰"), ("XP", "⭐"), ("WinToWin", "🏁"), ("BetWin", "🎰")])
            pictures.Table.Add(key, Look.Emoji(emoji, 36));
        var rows = GameRows<LuckyTimeRecordData>(page, "profile.noLucky", row =>
        {
            var light = row.Child("Light").Fill().Draw(Look.Tab(false));
            // One cell for both diamonds and experience, as a record shows at most one of them.
            var won = Cell(row, 90, 190, Styles.Text.Sized(20));
            var item = row.Add(
                new ProfileLuckyTimeRecordText
                {
                    SpriteParameter = pictures,
                    WinText = won,
                    TextBackColor = light,
                }
            );
            // A record without an amount writes nothing here, so the former amount has to be wiped
            // first.
            item.InitialEvent.To(won, static label => label.Text = "");
            var kind = row.Child("Kind").At(-372, 0, 36, 36).Add(new Image());
            // Likewise for a type without a picture.
            item.InitialEvent.To(kind, static image => image.Sprite = null);
            kind.Follow(item.SetLuckyIDSprite);
            Cell(row, -190, 300, Styles.Left.Sized(19)).Follow(item.SetGameNameText);
            won.Follow(item.SetWinTicketText, static diamonds => $"+{diamonds} 💎");
            won.Follow(item.SetWinExpText, static points => $"+{points} XP");
            Cell(row, 310, 180, Styles.Small.Sized(14)).Follow(item.SetTimeText);
            return item.ShowText;
        });
        var record = page.Add(new ProfileLuckyTimeRecord { RpcRequester = requester });
        // Shows a copy, because the next reply clears Records itself.
        record.OpenLuckyTimeRecord.To(rows, r => r.Show([.. record.Records]));
        page.WhenShown(record.OpenProfileLuckyTimeRecord);
    }

    static void Machines(SceneObject page)
    {
        var record = page.Add(new ProfileGameRecord());
        var rows = GameRows<GameRecordDate>(page, "profile.noGames", static row =>
        {
            row.Add(new ProfileGameRecordText());
            // The format belongs to this row: the handler below replaces it, and Amount reads
            // whatever it holds at that moment. The item must therefore raise OnFormatText before
            // the bet and the win.
            var (item, format) = (row.Add(new GameRecordBoardItem { pachiInfo = InMai }), "{0}");
            item.OnFormatText.To(text => format = text);
            Cell(row, -266, 230, Styles.Left.Sized(19)).Follow(item.OnGameNameText);
            Cell(row, -74, 150, Styles.Small.Sized(15)).Follow(item.OnRoomInfoText);
            Cell(row, 58, 104, Styles.Text.Sized(16)).Follow(item.OnBetText, bet => Amount(bet));
            // The bare number decides between amount and dash, and the row's format is applied
            // only to a win above zero.
            Cell(row, 178, 130, Styles.Golden.Sized(20)).Follow(item.OnWinText, win => Number(win) > 0 ? $"+{Amount(win)}" : "–");
            Cell(row, 318, 140, Styles.Small.Sized(13)).Follow(item.OnTimeText);
            return item.SetItem;

            // Groups the number first and then sets it into the format: "1500" with "{0}" gives
            // "1,500".
            string Amount(string text) => string.Format(format, Number(text).ToString("N0"));
        });
        // The record gets its rows before WhenShown can open it.
        record.gameRecordObjects = rows;
        record._OnGameSpinRecordShow.To(rows, static r => r.Show(PlayerProxy.Instance.GameRecordDates));
        record.CloseGameRecord.To(record, static r => r.DestroyGameRecord());
        page.WhenShown(record.OpenProfileGameRecord);
    }

    static void Bought(SceneObject page, RpcRequester requester)
    {
        // With no tabs above it, this list is 600 - 204 = 396 high, against 350 for the games.
        var rows = page.Rows<DepositRecordData>(0, -48, Wide - 108, High - 204, 58, "profile.noBought", static row =>
        {
            row.Draw(Look.Tab(false));
            var item = row.Add(new DepositRecordBoardItem());
            Cell(row, -236, 300, Styles.Left.Sized(15)).Follow(item.OnTradeSerialText, static id => Wording.Format("gift.purchase", id));
            Cell(row, -40, 90, Styles.Small.Sized(14)).Follow(item.OnPlatformTex);
            Cell(row, 60, 110, Styles.Text.Sized(18)).Follow(item.OnMoneyText);
            Cell(row, 180, 130, Styles.Golden.Sized(20)).Follow(item.OnTradeCountText, static gold => $"+{Number(gold):N0}");
            Cell(row, 318, 140, Styles.Small.Sized(13)).Follow(item.OnTimeText);
            return item.SetItem;
        });
        var request = page.Add(new DepositRecordRequest { RpcRequester = requester });
        // The count itself is ignored; it tells that RecordProxy now holds the purchases, which
        // are copied for the rows.
        request.OnCount.To(rows, static (r, _) => r.Show([.. RecordProxy.Instance.DepositDatas]));
        page.WhenShown(request.VipInfoUpdate);
    }

    static void Diamonds(SceneObject page, RpcRequester requester)
    {
        var rows = page.Rows<DiamondRecordData>(0, -48, Wide - 108, High - 204, 54, "profile.noGems", static row =>
        {
            row.Draw(Look.Tab(false));
            var item = row.Add(new DiamondRecordBoardItem());
            Cell(row, -206, 360, Styles.Left.Sized(18)).Follow(item.OnDetailText);
            // Both cells stand on the same spot. The item's two show events below decide which of
            // them is visible.
            var (gained, used) = (Cell(row, 30, 100, Styles.Golden.Sized(20)), Cell(row, 30, 100, Styles.Text.Sized(18)));
            // Empty text stays empty; Number would make it 0, and the cell would read "+0".
            gained.Follow(item.OnGetText, static text => text.Length > 0 ? $"+{Number(text):N0}" : "");
            used.Follow(item.OnSpendText, static text => text.Length > 0 ? $"−{Number(text):N0}" : "");
            item.OnGetShowText.To(gained.Owner, static (cell, isShown) => cell.Active = isShown);
            item.OnSpendShowText.To(used.Owner, static (cell, isShown) => cell.Active = isShown);
            Cell(row, 170, 130, Styles.Text.Sized(16))
                .Follow(item.OnTotalText, static total => total.Length > 0 ? $"💎 {Number(total):N0}" : "");
            Cell(row, 318, 140, Styles.Small.Sized(13)).Follow(item.OnTimeText);
            return item.SetItem;
        });
        var request = page.Add(new DiamondRecordRequest { RpcRequester = requester });
        // Works as in Bought: the count is the signal, and the rows get a copy of the list.
        request.OnCount.To(rows, static (r, _) => r.Show([.. RecordProxy.Instance.DiamondDatas]));
        page.WhenShown(() => request.GemInfoUpdate(0));
    }

    /// <summary>
    /// Starts empty and is filled by the event that the caller lets it follow.
    /// </summary>
    static Label Cell(SceneObject row, float x, float width, TextStyle style) => row.Child("Cell").At(x, 0, width, 40).Write("", style);

    /// <summary>
    /// Reads with the invariant culture, so "1234.5" means the same in any language. Empty or
    /// unreadable text gives 0, which callers cannot tell from a real zero.
    /// </summary>
    static double Number(string text) =>
        double.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;
}
