/*
 * Builds the dialog with three tabs about a machine: its large wins, its win rate and the pictures
 * left there. InHall, AtMachine and AtTable each supply a suitable MachineInfoUI to Build, which
 * lays out the pages and calls Surround for the controls around them. A tab raises an event of
 * that view with the machine's number, and the component on the page answers it with its request.
 * OnLookAnew comes before such an event when the machine changes, to clear old figures and set
 * NeedReload. LeavePictures is separate from the dialog and connects the shows of a game to the
 * taking of pictures.
 */
using SlotModule;

/// <summary>Builds the window about a machine, for its hall and for the machine itself.</summary>
public static class MachineInfoWindow
{
    const float Wide = 900,
        Foot = 82;

    /// <summary>Makes what tells of an island's machine to who sits at it.</summary>
    public static Func<MachineInfoUI> OnIsland { get; set; } = static () => new MachineInfoUI();

    /// <summary>In the hall, where one can look at all machines and sit down.</summary>
    /// <param name="rounds">Shows the last rounds of a machine, where its game tells them.</param>
    public static MachineInfoUI InHall(SceneObject scene, SeatHall hall, MachineList list, Action<int>? rounds)
    {
        var info = Build(scene, hall.Managers, new MachineInfoUI { _MachineList = list, _MachineHoldUI_05_1 = hall.Doors.Seat });
        list.Follow(info, info.CheckMachineState, info.ClosePanel);
        // The event's own value is ignored: the count comes from the whole list, not from the
        // machines in the present view. With one machine or none, SetMax hides both arrows.
        list._gettingMaxMachineCount.To(info, (i, _) => i.SetMax(list.AllMachine.Count));
        if (rounds is null)
            return info;
        info._openingDefuatPanel.To(info, static i => i.ClosePanel());
        // Reads Place when the event is raised, so the rounds are those of the machine looked at
        // by then and not of the one at building time.
        info._openingDefuatPanel.To(() => rounds(info.Place));
        // Surround has put the view on the dialog's panel, so Owner is that panel and its height
        // places the button 55 above the lower edge.
        info.Owner.Button("machine.history", Tone.Indigo, -300, -info.Owner.Size.Y / 2 + 55, 230, 50, 18)
            .OnClick.To(info, static i => i.OpenDefuatPanel());
        return info;
    }

    /// <summary>At the machine, with the pictures that large wins leave there.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        // Without a shelf nothing is set up here, neither the entrance nor the pictures.
        if (places.Shelf is not { } side)
            return;
        var entrance = side.Hang("📊", "machine.info", tone: Tone.Indigo);
        // Shared by the entrance and the developers' page. It stays null until one of them calls
        // Open, and the same window serves from then on.
        MachineInfoUI? info = null;
        entrance.Button.OnClick.To(Open);
        // Developers see how any line is drawn.
        places
            .Scene.Child("Rate")
            .Add(
                new ToolPage
                {
                    Title = "machine.rate",
                    Fill = page =>
                        page.Button("tools.tests", Tone.Green, 0, 0, 240, 56)
                            .OnClick.To(() =>
                            {
                                Open();
                                // The order matters: Open makes the window, showing the graph page
                                // lets Rate build its MachineWinRate, and only then can Get find
                                // one. ShowGraphPage raises no contents event, so this step asks
                                // for no rate of the real machine.
                                info!.ShowGraphPage();
                                info._graphContent.Get<MachineWinRate>()!.TestDraw();
                            }),
                }
            );

        void Open() => (info ??= Build(places.Scene, places.Managers, Own(places))).OpenInGameSlotScene();

        LeavePictures(places.Scene, places.Managers);
    }

    /// <summary>In a game beside the machine: what is won there was won at the machine.</summary>
    public static void InBonusGame(SideScene side)
    {
        // The game must hang under a parent, as the effects are looked for in that whole scene and
        // not just inside the game.
        var scene = side.Game.Parent!;
        scene.Child("Camera").Add(new PhotoShareProxy { RpcRequester = side.Managers.Requester });
        LeavePictures(scene, side.Managers);
    }

    static void LeavePictures(SceneObject scene, Managers managers)
    {
        // MachineUploadGreetings decides about the picture; the code below only tells it the shape
        // of the screen, the size of a win, and when a show begins or has counted to its end.
        var greetings = scene.Child("Greetings").Add(new MachineUploadGreetings { _rpcRequester = managers.Requester });
        greetings._prepareTakePhoto.To(greetings, static g =>
        {
            // Measured just before each picture, since the screen may have been turned meanwhile.
            // 1080 by 1920 is vertical; a square screen counts as horizontal.
            var size = World.Current.Size;
            g._shareType = size.Y > size.X ? ePhotoShareType.eVertical : ePhotoShareType.eHorizontal;
        });
        // The show that is worth a picture takes no longer.
        greetings._prepareTakePhoto.To(static () => NotificationProxy.Instance.KeepQuiet(20));
        greetings._tookPhoto.To(static () => NotificationProxy.Instance.KeepQuiet(0));
        managers.Starter.OnStart.To(greetings, g =>
        {
            // The search waits for the start and includes hidden objects, as a show may be
            // inactive until it plays. Where there is none, no win or jackpot is connected to the
            // pictures.
            if (scene.Find<HighScoreEffect>(hiddenToo: true) is not { } show)
                return;
            // Coins, banks and whole features have shows of their own, before their spin is counted or without one.
            show._PlayEffect.To(g, static (g, win) =>
            {
                // All that a spin leads to is played for its bet.
                if (GameProxy.Instance.SlotModule_Response is { Bet: > 0 and var bet })
                    g.CheckScoreTimes(win / bet);
                // Follows the check, which has just set how many times the bet was won: 500,000 at
                // a bet of 20,000 gives 25. Without a response or with a bet of 0 the check is
                // left out, which avoids a division by zero, and this call is still made.
                g.ScoreTimesSnapShot();
            });
            // When the amount is full, everything shines.
            show._OnCounted.To(g, static (g, _) => g.StartScreenShot = true);
            // A jackpot speaks for the rest of its spin, not for the next one.
            SlotsMachine.Instance._OnAsked.To(g, static g => g.CheckScoreTimes(0));
            // Jackpots on coins are an extra: a scene without this component keeps the connections
            // made above.
            if (scene.Find<SlotModule_AttachPlayer>(hiddenToo: true) is not { } coins)
                return;
            foreach (var award in (HighScoreAutoEvent[])[coins._OnJackpot5, coins._OnJackpot4, coins._OnJackpot3])
                award.To(g, static (g, _, _) => g.JackpotSnapShot());
        });
    }

    /// <summary>At a machine without reels. Tables show what has been drawn there in its place.</summary>
    public static void AtTable(ScenePlaces places)
    {
        // The entrance is hung only while the player's game type is SlotGame; for any other type
        // the method does nothing.
        if (PlayerProxy.Instance.GetGameType != (int)GameTypeSwitch.GameType.SlotGame)
            return;
        TableRoomInfoUI? info = null;
        places
            .Top.Hang("📊", "machine.info")
            .Button.OnClick.To(() =>
            {
                if (info is null)
                {
                    info = new TableRoomInfoUI
                    {
                        _rpcRequester = places.Managers.Requester,
                        _MachineHoldUI_05_1 = SeatDoors.ToKept(places.Scene, places.Managers),
                    };
                    // The result can be dropped, because Build fills and returns the very view
                    // that it was given.
                    Build(places.Scene, places.Managers, info);
                }

                info.OpenInGameSlotScene();
            });
    }

    /// <summary>The neighbours of an island's machine are other games.</summary>
    static MachineInfoUI Own(ScenePlaces places) =>
        PlayerProxy.Instance._PlayerMachineInfo.island
            ? OnIsland()
            : new OwnMachineInfoUI
            {
                _rpcRequester = places.Managers.Requester,
                _MachineHoldUI_05_1 = SeatDoors.ToKept(places.Scene, places.Managers),
            };

    internal static MachineInfoUI Build(SceneObject scene, Managers managers, MachineInfoUI info)
    {
        // The height is 508, or 590 where the view leads on to other machines. Everything is
        // measured from the top, so the added 82 lies below the pages: the space under them grows
        // from 11 to 93, which holds the buttons of the foot.
        var high = 508 + (info.LeadsOn ? Foot : 0);
        var dialog = Dialog.Build(scene, "machine.title", Wide, high);
        dialog.AddClose();
        var (panel, top) = (dialog.Panel, high / 2 - 109);
        var tabs = panel.Tabs(-Wide / 2 + 54, top - 60, "machine.wins", "machine.rate", "machine.greetings");
        SceneObject[] pages = [.. tabs.Select((_, page) => panel.Child($"Page {page}").At(0, top - 238, Wide - 90, 300))];
        (info._winningButton, info._graphButton, info._listButton) = (tabs[0], tabs[1], tabs[2]);
        (info._winningContent, info._graphContent, info._listContent) = (pages[0], pages[1], pages[2]);
        Surround(dialog, info);
        // Showing a page and asking for its contents are separate steps for the first two tabs,
        // while OpenList does both for the third.
        tabs[0].OnClick.To(info, static i => i.ShowWinningPage());
        tabs[0].OnClick.To(info, static i => i.OpenWinning());
        // Must stand before the next subscription. The first showing builds the page and
        // subscribes MachineWinRate to the event that OpenGraph raises; the other way round, the
        // first click would reach no listener.
        tabs[1].OnClick.To(info, static i => i.ShowGraphPage());
        tabs[1].OnClick.To(info, static i => i.OpenGraph());
        tabs[2].OnClick.To(info, static i => i.OpenList());
        info._OpenPanel.To(dialog, static d => d.Open());

        Wins(pages[0], managers, info);
        // In a hall the player waits for this window: the pages behind the others are built when he comes to them.
        foreach (var (page, build) in pages[1..].Zip((Action<SceneObject, Managers, MachineInfoUI>[])[Rate, Pictures]))
            page.WhenShown(() =>
            {
                // An empty page is one that was not built yet. Later showings find children and
                // leave them alone, so components and subscriptions are not doubled.
                if (page.Children.Count == 0)
                    build(page, managers, info);
            });
        return info;
    }

    /// <summary>What stands around every view of a machine: its number, the ways to the next ones, who sits there, and the way to it.</summary>
    internal static void Surround(Dialog dialog, MachineView info)
    {
        var frame = SeatFrame.Build(dialog, info.LeadsOn);
        (info._leftButton, info._rightButton, info._machineIndexText) = (frame.Left, frame.Right, frame.Name);
        (info._enterButton, info._PlayerInfoButton) = (frame.WayIn.Owner, frame.Who.Owner);
        (info._playerPic, info._HoldMachineImage, info._HoldMachineSprite) = (frame.Face, frame.Held, SeatFrame.HeldSprites);
        // Makes the dialog's panel the view's Owner, on which InHall relies to place its button.
        dialog.Panel.Add(info);
        frame.Left.OnClick.To(info, static i => i.MachineIndexChange(-1));
        frame.Right.OnClick.To(info, static i => i.MachineIndexChange(1));
        frame.WayIn.OnClick.To(info, static i => i.EnterMachine());
        frame.Who.OnClick.To(info, static i => i.OpenPlayerInfo());
        // The view knows nothing of its dialog. It closes by raising this event, also when it
        // leads on to a player's profile.
        info._ClosePanel.To(dialog, static d => d.Close());
    }

    static void Wins(SceneObject page, Managers managers, MachineInfoUI info)
    {
        // Six rows fit a board: they stand 37 apart from 62 down to -123, and the last one ends at
        // -140, above the board's edge at -148.
        const int rows = 6;
        var wait = page.Emoji("⏳", 0, 0, 44);
        wait.Active = false;
        // The middle and the special board lie in the same place, so only one of them may be
        // active at a time. The boards are 396 wide, which leaves a gap of 12 between left and
        // right.
        var (large, middle, special) = (Board(-204), Board(204), Board(204));
        special.Title.Speak("machine.own");
        var wins = page.Add(
            new MachineBigWinList
            {
                _rpcRequester = managers.Requester,
                _loadingPanel = wait,
                _machineBigWinItems = large.Rows,
                _machineBigWin15TimesItems = middle.Rows,
                _machineBigWinSpecialItems = special.Rows,
                _SlotGameBigWinResult =
                [
                    .. MachineWinBoards.All.Select(static board => new MachineBigWinList.SlotGameBigWinResult { gameId = board.Key }),
                ],
                _SlotGameSpecialResult =
                [
                    .. Zelk
                        .Sheets.SlotSheets.All.Where(static sheet => sheet.OwnPrizes.Length > 0)
                        .Select(static sheet => new MachineBigWinList.SlotGameSpecialResult { gameId = sheet.Id }),
                ],
            }
        );
        // Title.Owner is only the label's object; its parent is the board, so switching that hides
        // the ground, figures and rows together.
        SceneObject[] lists = [.. new[] { large, middle, special }.Select(static board => board.Title.Owner.Parent!)];
        // The usual state, large and middle, is set again here, and a game with prizes of its own
        // then changes the middle board for the special one.
        wins._OnInitEvent.To(() => (lists[0].Active, lists[1].Active, lists[2].Active) = (true, true, false));
        foreach (var game in wins._SlotGameSpecialResult)
            game._invoke.To(() => (lists[1].Active, lists[2].Active) = (false, true));
        foreach (var game in wins._SlotGameBigWinResult)
        {
            // Belongs to this one game. It is made with the first reply and kept, so later replies
            // fill the same board instead of building another over it.
            Action<Dictionary<string, object?>>? show = null;
            var board = page.Child("Own").Fill();
            info.OnLookAnew.To(board, static b => b.Active = false);
            game.resultInvoke.To(reply =>
            {
                foreach (var list in lists)
                    list.Active = false;
                board.Active = true;
                // The lookup finds its key because these results were made from the keys of
                // MachineWinBoards.All. A game added there needs nothing more here.
                show ??= MachineWinBoards.All[game.gameId](board);
                show(reply);
            });
        }

        // Hides the special board until a reply calls for it, as it would otherwise cover the
        // middle one.
        lists[2].Active = false;
        wins._settingbigWinTitleEvent.To(large.Title, static (l, text) => l.Text = text);
        wins._setting15TimesTitleEvent.To(middle.Title, static (l, text) => l.Text = text);
        large.Count.Follow(wins._settingTotalBigWinCountEvent, static count => Wording.Format("machine.total", count));
        middle.Count.Follow(wins._settingTotalBigWin15TimesCountEvent, static count => Wording.Format("machine.total", count));
        large.Since.Follow(wins._settingNotWinSpinCountEvent, static count => Wording.Format("machine.since", count));
        middle.Since.Follow(wins._settingNotWinSpin15TimesCountEvent, static count => Wording.Format("machine.since", count));
        special.Count.Follow(wins._settingTotalBigWinSpecialCountEvent, static count => Wording.Format("machine.total", count));
        special.Since.Follow(wins._settingNotWinSpinSpecialCountEvent, static count => Wording.Format("machine.since", count));
        // None was so long ago where there was none.
        wins._settingTotalBigWinCountEvent.To(large.Since.Owner, static (since, count) => since.Active = count > 0);
        wins._settingTotalBigWin15TimesCountEvent.To(middle.Since.Owner, static (since, count) => since.Active = count > 0);
        wins._settingTotalBigWinSpecialCountEvent.To(special.Since.Owner, static (since, count) => since.Active = count > 0);
        // Figures of one machine are not seen under the name of the next.
        foreach (var board in (ReadOnlySpan<(Label, Label Count, Label Since, MachineBigWinItem[])>)[large, middle, special])
        foreach (var figure in (Label[])[board.Count, board.Since])
            info.OnLookAnew.To(figure, static f => f.Text = "");
        info._OnBigWinListEvent.To(wins, static (w, machine) => w.GetBigWin(machine));
        info.OnLookAnew.To(wins, static w => w.NeedReload = true);

        (Label Title, Label Count, Label Since, MachineBigWinItem[] Rows) Board(float x)
        {
            var board = page.Child("Board").At(x, 0, 396, 296);
            board.Draw(Look.Well);
            return (
                board.Child("Title").At(0, 124, 370, 30).Write("", Styles.Golden.Sized(20)),
                board.Child("Count").At(-94, 96, 180, 22).Write("", Styles.Small.Sized(15)),
                board.Child("Since").At(94, 96, 180, 22).Write("", Styles.Small.Sized(15)),
                [.. Enumerable.Range(0, rows).Select(row => Row(board.Child("Row").At(0, 62 - row * 37, 370, 34)))]
            );
        }

        static MachineBigWinItem Row(SceneObject row)
        {
            row.Draw(Look.Tab(false));
            var item = row.Add(new MachineBigWinItem());
            row.Child("Win").At(-80, 0, 180, 32).Write("", Styles.Golden.Sized(21)).Follow(item._settingAllPlateType);
            var after = row.Child("After").At(90, 0, 170, 30).Write("", Styles.Text.Sized(15));
            // The label has two sources, the number of spins and the time of the win. Whichever is
            // raised last is the text that stays.
            after.Follow(item._settingSpinCount, static spins => Wording.Format("machine.after", spins));
            after.Follow(item._settingWinTime, static time => UTC.GetDate(time));
            // Hidden at first, so that no bare plate is seen before a win fills it.
            row.Active = false;
            return item;
        }
    }

    static void Rate(SceneObject page, Managers managers, MachineInfoUI info)
    {
        page.Child("Ground").At(0, 0, 800, 296).Draw(Look.Well);
        // Pairs a percentage with its height as a share of the graph. The scale is not even: 50 to
        // 100 takes the lower half, while 100 to 200 takes only 0.3 of the height. These places
        // are written out here and do not follow from the settings of MachineWinRate below.
        foreach (var (percent, share) in (ReadOnlySpan<(int, float)>)[(50, 0), (75, 0.25f), (100, 0.5f), (200, 0.8f)])
        {
            // Counts from the middle of the graph, whose height of 240 is repeated here: 50% lies
            // at -120, 100% at 0 and 200% at 72. The lines also share its centre of 20 and width
            // of 720, so a change to the graph must be made here too.
            var y = (share - 0.5f) * 240;
            page.Child("Line").At(20, y, 720, 2).Draw(Look.BarTrough);
            page.Child("Percent").At(-368, y, 50, 22).Write($"{percent}%", Styles.Small);
        }

        var graph = page.Child("Graph").At(20, 0, 720, 240);
        var line = graph.Add(
            new Polyline
            {
                Color = Palette.Gold,
                Width = 4,
                Glow = 8,
            }
        );
        // MachineWinRate receives this object as its point and the line above as its renderer;
        // nothing here places either of them by data.
        var dot = graph.Child("Last").At(0, 0, 18, 18);
        dot.Draw(EntranceLook.Dot);
        var rate = page.Add(
            new MachineWinRate
            {
                // What most machines pay fills the lower part; jackpots still find room above.
                _startPercent = 50,
                _topPercent = 120,
                _maxPercent = 1,
                // There is room above for the numbers of the highest points.
                _pointHeightMax = 1,
                _rpcRequester = managers.Requester,
                _uiLineRenderer = line,
                _redPoint = dot,
                _rateTextSample = page.Child("Numbers")
                    .Add(
                        new Pool
                        {
                            Template = "Rate",
                            // They stand above their points, and have room beside each other.
                            Build = static item =>
                                item.Child("Number")
                                    .At(0, 15, 70, 20)
                                    .Write("", Styles.Small.Sized(12))
                                    .Follow(item.Add(new TextFormator { _Format = "{0}%" })._OnFormat),
                        }
                    ),
            }
        );
        // Beside the tabs: the line and its figures reach up to the frame.
        var next = page.Child("Count").At(254, 178, 260, 24).Write("", Styles.Small with { Across = Align.End });
        // Its height of 178 is above the page, whose upper edge is at 150, and equals the distance
        // from the page's middle up to the tabs.
        next.Follow(rate._CountView, static plays => Wording.Format("machine.next", plays));
        info.OnLookAnew.To(next, static n => n.Text = "");
        var locked = page.Child("Locked").At(0, 0, 560, 90).Write("", Styles.Reading.Sized(20)).Speak("machine.locked");
        // Hidden until the lock event says otherwise; the same event hides it again when it brings
        // false.
        locked.Owner.Active = false;
        rate._OnLockEvent.To(locked.Owner, static (l, isLocked) => l.Active = isLocked);
        info._OnWinRateEvent.To(rate, static (r, machine) => r.GetWinRate(machine));
        info.OnLookAnew.To(rate, static r => r.NeedReload = true);
    }

    static void Pictures(SceneObject page, Managers managers, MachineInfoUI info)
    {
        var none = page.Child("None").At(0, 0, 640, 90).Write("", Styles.Reading.Sized(20)).Speak("machine.noGreetings").Owner;
        // Each shape has its own root with six items, since one grid cannot hold both. The two
        // fill the same page and are switched by separate events.
        var (wide, upright) = (page.Child("Wide").Fill(), page.Child("Upright").Fill());
        // Wide pictures stand in two rows of three: place 4 gives x 0 and y -74. Upright ones
        // stand in a single row, from x -335 for place 0 to 335 for place 5.
        var greetings = page.Add(
            new MachineGreetings
            {
                _rpcRequester = managers.Requester,
                _noItemTextGameObject = none,
                _machineGreetingItems =
                [
                    .. Enumerable.Range(0, 6).Select(place => Item(wide, (place % 3 - 1) * 268, 74 - place / 3 * 148, new(244, 122))),
                ],
                _machineGreetingItemsV = [.. Enumerable.Range(0, 6).Select(place => Item(upright, (place - 2.5f) * 134, 0, new(122, 244)))],
            }
        );
        greetings._OnHRoot.To(wide, static (w, isSeen) => w.Active = isSeen);
        greetings._OnVRoot.To(upright, static (u, isSeen) => u.Active = isSeen);
        info._OnGreetingsEvent.To(greetings, static (g, machine) => g.GetGreetings(machine));
        info.OnLookAnew.To(greetings, static g => g.NeedReload = true);

        static MachineGreetingItem Item(SceneObject root, float x, float y, Vector2 size)
        {
            // The frame is 12 wider and 18 higher than the picture. As the picture is raised by 6,
            // that leaves 6 at each side, 3 above and 15 below.
            var item = root.Child("Greeting").At(x, y, size.X + 12, size.Y + 18);
            item.Draw(Look.Well);
            var photo = item.Child("Screen").At(0, 6, size.X, size.Y);
            // Who can turn his screen leaves wide and upright ones at the same machine.
            photo.Add(new Image { KeepsShape = true });
            var screen = photo.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.NoPicture });
            // The insets leave a strip 26 high whatever the picture's height, because size.Y
            // cancels out: size.Y + 18 - 6 - (size.Y - 14). The face in it is 26 as well.
            var strip = item.Child("Strip").Fill(6, 6, 6, size.Y - 14);
            strip.Draw(Look.Shade);
            var face = strip.Child("Face").Corner(0, 0.5f);
            (face.Size, face.AnchoredPosition) = (new Vector2(26, 26), new Vector2(4, 0));
            var avatar = face.PlayerPhoto(22);
            var greeting = item.Add(
                new MachineGreetingItem { _playerNameText = strip.Child("Name").Fill(36, 0, 6, 0).Write("", Styles.Left.Sized(15)) }
            );
            // The item only passes on addresses through its events; the two stickers load the
            // pictures, the face here and the screen in the next line.
            greeting._settingAvatarPicUrl.To(avatar, static (a, url) => a.PhotoStickerUrl = url);
            greeting._settingScreenShotPicUrl.To(screen, static (s, url) => s.PhotoStickerUrl = url);
            // Stays hidden until there is a greeting for it, so places without one show no empty
            // frame.
            item.Active = false;
            return greeting;
        }
    }
}
