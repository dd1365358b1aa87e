/// <summary>Builds the walk's window, and leads to it from the lobby.</summary>
static class WalkWindow
{
    /// <summary>
    /// Places at the upper edge are reckoned from High: High / 2 - 52 is 280.
    /// </summary>
    const float Wide = 1180,
        High = 664;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>
    /// The proxy is added before the dialog is built, because Fill and its helpers reach it through
    /// MonopolyProxy.Instance.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        // A scene without a board gets no proxy, no entrance and no window.
        if (places.Board is not { } board)
            return;
        var proxy = places.Scene.Child("Board walk").Add(new MonopolyProxy { _rpcRequester = places.Managers.Requester });
        var entrance = board.Hang("🏖️", "walk.short", "monopoly|monopolyLog|collectionBook", Tone.Blue);
        // Hidden until the proxy says otherwise: OnMonopoly goes to EntranceActive, and
        // _OnEntranceActive shows or hides the button.
        entrance.Owner.Active = false;
        proxy._OnEntranceActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        places.Themes.OnMonopoly.To(proxy, static (p, isOn) => p.EntranceActive(isOn));
        var dialog = Dialog.Build(places.Scene, "walk.title", Wide, High, d => Fill(d, places));
        // The click does not open the dialog itself. It asks the proxy, and the dialog opens when
        // _OpenPanel is raised.
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._ClosePanel.To(dialog, static d => d.Close());
        // Details are fetched again at each opening, so the board does not rest on what an earlier
        // visit showed.
        dialog.OnOpen.To(proxy, static p => p.GetMapDetail());
        // Places change their owners at night, and a week ends.
        NewDay.Watch(dialog, proxy.GetMapDetail);
        dialog.OnOpen.To(entrance, static e => e.HasNews = false);
        dialog.OnClose.To(places.Lights, static l => l.closeLight("monopoly"));
        places.Lights.OnMonopolyEvent.To(proxy, static (p, entrance, log, book) => p.RedPointStatus(entrance, log, book));
        proxy._OnOpenProfile.To(static uid => OtherProfileWindow.Open(uid));
    }

    /// <summary>The two ends of the way, and to which of them the player walks.</summary>
    static void BuildWay(SceneObject panel, MonopolyPlayerController board)
    {
        var sign = panel.Child("Way").At(0, 178, 460, 40);
        sign.Draw(Look.Pill);
        var (start, end) = (
            sign.Child("Start").At(-132, 0, 170, 30).Write("", Styles.Text.Sized(19)),
            sign.Child("End").At(132, 0, 170, 30).Write("", Styles.Text.Sized(19))
        );
        var arrow = sign.Child("Arrow").At(0, 0, 34, 34).Draw(Look.Arrow(toLeft: false));
        board._OnStartStationName.To(start, static (l, name) => l.Text = name);
        board._OnEndStationName.To(end, static (l, name) => l.Text = name);
        // The same event also writes the label; an empty end name hides the whole sign, arrow and
        // start included.
        board._OnEndStationName.To(sign, static (s, name) => s.Active = name.Length > 0);
        // Only "desc" means the way back: the arrow turns left and the start becomes gold. Any
        // other word counts as forward and gilds the end, so gold marks where the player is
        // heading.
        board._OnPlayerDirection.To(arrow, (a, way) =>
        {
            var isBack = way == "desc";
            a.Sprite = Look.Arrow(isBack);
            (start.Color, end.Color) = isBack ? (Palette.Gold, Palette.PaleGold) : (Palette.PaleGold, Palette.Gold);
        });
    }

    /// <summary>All that can be won here, to read.</summary>
    static void BuildAwards(SceneObject panel, MonopolyUIController main)
    {
        var door = panel.IconButton("❔", 176, High / 2 - 52, 34);
        main._OnAwardPage.To(door, static (d, address) => d.Owner.Active = address.Length > 0);
        // The address is read at the click and not when the door is built, so it is the one the
        // proxy holds by then.
        door.OnClick.To(static () => PageReader.Open(Proxy.GetMapDetailData.AwardPage));
    }

    /// <summary>
    /// Puts the window together. The board comes first because BuildMain and BuildWay need it, and
    /// BuildAwards listens to the controller that BuildMain returns.
    /// </summary>
    static void Fill(Dialog dialog, ScenePlaces places)
    {
        WalkSounds.Prepare();
        dialog.AddClose();
        var panel = dialog.Panel;
        // It stands between what the player has and the doors on the right.
        var title = panel.FindObject("Title")!;
        (title.AnchoredPosition, title.Size) = (new Vector2(-39, title.AnchoredPosition.Y), new Vector2(370, title.Size.Y));
        var detail = MonopolySeatDetailItem.Build(places.Scene);
        Proxy
            .Answered("seatDetail")
            .To(detail, d =>
            {
                // An answer may come after the window was closed; then it is dropped.
                if (panel.ActiveInTree)
                    d.SetData();
            });
        var board = MonopolyPlayerController.Build(panel, static id => Proxy.GetSeatDetail(id));
        var main = BuildMain(panel, board, places);
        // Begins only when the controller has all its parts.
        main.Begin(places.Managers.Requester);
        dialog.OnClose.To(main, static m => m.Landing.Leave());
        // Much may have changed since. And an answer that a roll overtakes would put him back to where he stood before.
        dialog.OnOpen.To(main, static m => m.Allow(false));
        BuildWay(panel, board);
        BuildAwards(panel, main);
        MonopolyPanels.Build(places, panel, High / 2 - 52);
    }

    /// <summary>
    /// Makes the parts before the controller that holds them: the news strip is shared by the
    /// landing, the card and the controller, so all three write to the same text.
    /// </summary>
    static MonopolyUIController BuildMain(SceneObject panel, MonopolyPlayerController board, ScenePlaces places)
    {
        var news = WalkNews.Build(panel);
        // The site name replaces the text and the owner is appended to it, so _OnSiteName has to
        // be raised before _OnOnwer, or the owner is wiped out.
        news.Follow(board);
        var cards = panel.Add(new MonopolyChanceCardManager { _checkPlayerStatus = ["noBag"] });
        var landing = new WalkLanding
        {
            Board = board,
            News = news,
            Coins = places.Coins,
            Scene = places.Scene,
        };
        var rewards = new MonopolyRewardController
        {
            _treasureCloseParameter = Look.ChestPictures(isOpen: false),
            _treasureOpenParameter = Look.ChestPictures(isOpen: true),
        };
        var left = panel.Child("Left").At(410, 218, 260, 26).Write("", Styles.Text.Sized(17) with { Outline = 2 });
        // Below the counter stands what a star is worth.
        var gone = panel.Child("Gone").At(-436, High / 2 - 26, 90, 30);
        // The counter starts out of sight, while its label is still handed to the controller as
        // Gone.
        gone.Active = false;
        var main = panel.Add(
            new MonopolyUIController
            {
                Board = board,
                Landing = panel.Add(landing).Follow(panel.Add(rewards)),
                News = news,
                Card = new WalkCard(cards, news).Follow(),
                Roll = panel.Button("", Tone.Red, -350, -238, 190, 76, 26),
                Points = panel.Pill("👟", -470, High / 2 - 52, 140),
                Gone = gone.Write("", Styles.Golden.Sized(20)),
                Stars = panel.Pill("⭐", -312, High / 2 - 52, 150),
                Worth = panel.Child("Worth").At(-250, 218, 560, 26).Write("", Styles.Left.Sized(17) with { Outline = 2 }),
                Left = left.Owner.LongCountDown(left, "theme.left"),
                Choose = panel.Child("Or").At(-23, -206, 340, 26).Write("", Styles.Small.Sized(16)),
                Die = panel.Child("Die").At(-500, -238, 84, 84).Draw(WalkLook.Die(6)),
                Numbers = [.. Enumerable.Range(1, 6).Select(number => BuildNumber(panel, number))],
            }
        );
        cards._OnOpenChancefate.To(main, static m => m.DrawCard());
        // 0 is the plain roll, without a chosen number; the six small dice below pass 1 to 6.
        main.Roll.OnClick.To(main, static m => m.Throw(0));
        // Index counts from 0, hence the 1 that is added: the first button throws 1, the sixth 6.
        foreach (var (place, number) in main.Numbers.Index())
            number.OnClick.To(main, m => m.Throw(place + 1));
        return main;
    }

    static Button BuildNumber(SceneObject panel, int number)
    {
        // Number 1 stands at -168 and number 6 at 122.
        var item = panel.Child($"Die {number}").At(-226 + number * 58, -254);
        item.Draw(WalkLook.Die(number));
        // A die 64 wide shrinks to about 50, which leaves room between neighbours that stand 58
        // apart.
        item.LocalScale = new Vector3(0.78f, 0.78f, 1);
        return item.Add(new Button());
    }
}
