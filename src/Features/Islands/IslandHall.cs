/*
 * Registers the island hall as a scene and builds it as two views over one IslandMachineList:
 * pages of island cards, and a near view with a page of huts for an island. Most of the work is
 * joining events. A pressed card goes to the list, whose event opens the near view; a pressed hut
 * goes to the near view, whose event opens the machine's window, built when it is first needed.
 * When a big win has been shown, word travels back from the hut to the list. Opening the near view
 * switches the list off, and closing it switches the list on again.
 */
using Zelk.Sheets;

/// <summary>The hall of all islands: from afar as cards, and from near with the huts in which their machines stand.</summary>
public static class IslandHall
{
    /// <summary>
    /// Six cards make two rows of three. Page spaces them for that, so a larger PerPage would add
    /// rows further down.
    /// </summary>
    const int Columns = 3,
        PerPage = 6;

    /// <summary>
    /// Page puts this on the parent of the cards Island 0 to Island 5; keep their name and count in
    /// step with it.
    /// </summary>
    static readonly Controller Arriving = SeatPages.Arriving("Island", PerPage, 0.04f);

    static readonly Controller Swaying = new Controller().State("Sway", new Clip(4.5f, loops: true).Move(Motions.Swing(1.2f)));

    /// <summary>Seen where much was won, on an island from afar.</summary>
    const string HutWin = "Hut win";

    /// <summary>
    /// The clip finds its target by the name Hut, which Shine gives to the child. The hut grows for
    /// 0.7 and has faded at 0.9, while 40 coins and then 25 more are thrown; the rest of the 1.9 is
    /// left for them to fly.
    /// </summary>
    static readonly Controller Shining = Effects.Once(
        new Clip(1.9f)
            .Move("Hut", Motions.Scale(1, 1.7f), length: 0.7f)
            .Move("Hut", Motions.Fade(1, 0), length: 0.9f)
            .At<Burst>(0, static coins => coins.Emit(40))
            .At<Burst>(0.12f, static coins => coins.Emit(25))
    );

    /// <summary>
    /// Only registers: Build and Prepare are handed over as methods and run when the scenes call
    /// for them.
    /// </summary>
    public static void AddTo(World world)
    {
        GamePictures.Give(Islands.Game.Id, IslandLook.PaintPicture);
        MachineInfoWindow.OnIsland = static () => new IslandMachineInfoUI();
        world.Scenes.Add("MachineHall_Island", Build, IslandLook.Prepare);
    }

    /// <summary>
    /// The list comes first, since the hall, its pages and the near view are all given the same
    /// one. The near view must be joined to the list before the window is, because the window
    /// relies on being told second.
    /// </summary>
    static void Build(SceneObject scene)
    {
        var list = new IslandMachineList();
        var hall = SeatHall.Build(scene, list, IslandMachineList.Path, root => Page(root, list), IslandLook.Bay, IslandSounds.Surf);
        hall.Begin._OnGetIslandList.To(list, static l => l.GetIslandMachineList());
        hall.Seats.IslandMachineSeatDataEvent.To(list, static (l, seat) => l.RealTimeSlotMachineValueChanged(seat));
        // Registered under the same name that Hut gives as its _bigWinEffect; a hut's win is found
        // by it.
        Effects.Build(scene, new Vector2(130), static root => Effects.Add(root, HutWin, Shine));
        var island = FromNear(scene, list);
        list._OpenMachineInfoUIEvent.To(island, static (i, chosen) => i.OpenMachineGroupUI(chosen));
        list._OnAPIDoneEvent.To(island, static i => i.Refresh());
        list._GettedRealTimeDatabase.To(island, static (i, page) => i.ResetPage(page));
        // The near view knows only the island and the place in it, but the list stops a win by
        // game and machine number. So the seat is looked up in the islands shown now; if the
        // island or the seat is not among them, nothing happens.
        island._machineStopBigWinEvent.To(
            (id, place) =>
            {
                var seats = list.NowIslandList.FirstOrDefault(one => one.islandId == id)?.seatMacList;
                if (seats?.Find(seat => seat.seatNumber == place) is { } seat)
                    list.StopBigWin(seat.gameId, seat.number);
            }
        );

        // Stays null until a machine is first chosen. The handlers below share this variable.
        IslandMachineInfoUI? info = null;
        island._OpenMachineInfoUIEvent.To(place =>
        {
            // Goes through Info, which builds the window if need be. The game is read from
            // _PlayerMachineInfo only after this call.
            Info().OpenMachineInfoUI(place);
            // Each machine has another game: what its scene needs is made while the player reads of it.
            World.Current.Scenes.Prepare(GameTables.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId)?.BundleName ?? "");
        });
        // Reads the variable and does not call Info, so staying at a seat never builds the window.
        // It acts only if the window exists, is hidden, and an island machine is still noted for
        // the player.
        hall.Doors.Seat.OnStay.To(() =>
        {
            if (info is { Owner.ActiveInTree: false } && PlayerProxy.Instance._PlayerMachineInfo.islandMachineId.Length > 0)
                info.CloseIslandPanel();
        });

        // Builds the window once and joins it to the list and the near view in the same step.
        // Joining anywhere else could tell the window twice of one change.
        IslandMachineInfoUI Info()
        {
            if (info is not null)
                return info;
            info = IslandMachineInfoUI.Build(scene, hall, island);
            // The island itself is renewed first.
            list._GettedRealTimeDatabase.To(info, static (i, _) => Look(i));
            list._OnAPIDoneEvent.To(info, Look);
            island._ClosePanel.To(info, static i => i.ClosePanel());
            return info;
        }

        // A hidden window is left alone when news comes in.
        static void Look(IslandMachineInfoUI info)
        {
            if (info.Owner.ActiveInTree)
                info.CheckMachineState();
        }
    }

    /// <summary>
    /// The place of a card follows from its index: card 4 is in column 1 and row 1, which gives x =
    /// (1 - 1) * 392 = 0 and y = 122 - 240 = -118. With cards of 370 by 226 this leaves gaps of 22
    /// and 14.
    /// </summary>
    static SeatPage<IslandMachineData> Page(SceneObject root, IslandMachineList list)
    {
        var item = root.Child("Group").At(0, 0);
        item.Active = false;
        for (var i = 0; i < PerPage; i++)
            Card(
                item.Child($"Island {i}").At((i % Columns - 1) * 392, 122 - i / Columns * 240, IslandLook.Card.X, IslandLook.Card.Y),
                list
            );
        item.Add(new StateMachine { Controller = Arriving });
        return item.Add(new IslandMachinePage());
    }

    static void Card(SceneObject item, IslandMachineList list)
    {
        var picture = item.Add(new Image());
        // ToArray makes each hut once. The array is used twice below, by the card and by the loop,
        // and a lazy query would build new huts for each pass.
        var huts = IslandLook.Huts.Select(place => Hut(item.Child("Hut").At(place.X, place.Y, 62, 66))).ToArray();
        var card = item.Add(new IslandMachineGroupUI { _platformParameter = IslandLook.Platform, _islandMachineGroupSetItems = huts });
        // The whole card is one button. The huts on it have none, so from afar one chooses an
        // island and not a machine.
        item.Add(new Button()).OnClick.To(card, static c => c.SelectThis());
        card._selectThisEvent.To(list, static (l, island) => l.OpenMachineInfoUI(island));
        card._machineStopBigWinEvent.To(list, static (l, game, number) => l.StopBigWin(game, number));
        // Here the hut already tells game and number, so they go through the card to the list
        // without the search that the near view needs.
        foreach (var hut in huts)
            hut._OnBigWinDone.To(card, static (c, game, number) => c.MachineStopBigWin(game, number));
        picture.Follow(card._bgEvent);
        item.Child("Flag").At(-152, 78, 40, 50).Add(new Image()).Follow(card.OnBanner);
        var (name, number) = (
            item.Child("Name").At(-6, 84, 236, 40).Write("", Styles.Golden.Sized(24)),
            item.Child("Number").At(146, 84, 50, 44).Write("", Styles.Golden.Sized(30))
        );
        card._islandTitleEvent.To(name, static (label, text) => label.Text = text);
        card._islandNumberEvent.To(number, static (label, value) => label.Text = $"{value}");
        // A card has room for the first jackpot only; NearPage shows one for each tone.
        Jackpot(item, 0, 0, -90, new(190, 36), card._islandIdEvent, card._betLevel);
    }

    /// <summary>
    /// Entry 0 of _setInfo draws the hut with somebody before it, entry 1 the free one. The big win
    /// gets a root of its own inside the hut.
    /// </summary>
    static IslandMachineGroupSetItem Hut(SceneObject item)
    {
        var picture = item.Add(new Image());
        var hut = item.Add(new IslandMachineGroupSetItem { _bigWinEffect = HutWin, _bigWinEffectRoot = WinRoot(item) });
        hut._setInfo[0].invoke.To(picture, static image => image.Sprite = IslandLook.SmallHut(isFree: false));
        hut._setInfo[1].invoke.To(picture, static image => image.Sprite = IslandLook.SmallHut(isFree: true));
        return hut;
    }

    /// <summary>
    /// The child must be called Hut, or Shining has nothing to move.
    /// </summary>
    static void Shine(SceneObject item)
    {
        item.Child("Hut").Add(new Image { IsLight = true });
        var coins = item.Child("Coins");
        // From afar coins are small, too: they would hide half the islands.
        coins.LocalScale = new Vector3(0.4f, 0.4f, 1);
        coins.Add(new Burst(BurstStyles.Coins));
        item.PlayOnce(new AnimationEffect { IsOrnament = true }, Shining);
    }

    static SceneObject WinRoot(SceneObject item)
    {
        // Not touchable, so that a running win does not take the press meant for the button of the
        // card or hut below it.
        var root = item.Child("Win").Fill();
        root.Add(new Group { Layer = 10, Touchable = false });
        return root;
    }

    /// <summary>One of an island's jackpots, which climbs while one looks.</summary>
    static void Jackpot(SceneObject parent, int place, float x, float y, Vector2 size, StringEvent island, IntEvent room)
    {
        // Name and amount are shares of the plate, so one method serves both views. On the card's
        // plate of 190 by 36 the name is 64.6 wide around -57 and the amount 114 wide around 30.4.
        var item = parent.Child($"Jackpot {place}").At(x, y, size.X, size.Y);
        item.Draw(Look.JackpotPlate(JackpotPlates.Tones[place]));
        item.Child("Name")
            .At(-size.X * 0.3f, 0, size.X * 0.34f, size.Y * 0.6f)
            .Write("", Styles.Small.Sized(size.Y * 0.36f))
            .Speak($"jackpotShort{place + 1}");
        var amount = item.Child("Amount")
            .At(size.X * 0.16f, 0, size.X * 0.6f, size.Y * 0.8f)
            .Write("", Styles.Golden.Sized(size.Y * 0.58f));
        // The pool learns its island and bet level through the two events, so one plate can serve
        // another island later. Without a score above zero the amount stays blank.
        var pool = item.Add(new JackpotProxy { ID = Jackpots.IdOnIsland(place) });
        pool._OnScore.To(amount, static (label, score) => label.Text = score > 0 ? score.ToString("N0") : "");
        island.To(pool, static (p, id) => p.IslandID = id);
        room.To(pool, static (p, level) => p.BetLevel = level);
    }

    static IslandMachineGroup FromNear(SceneObject scene, IslandMachineList list)
    {
        // The view is 650 high and moved down by 35, so in a height of 720 it reaches from -360 to
        // 290 and leaves 70 at the top. The offset of Around below takes off the same 70.
        var item = scene.Child("Island").At(0, -35, IslandLook.Near.X, IslandLook.Near.Y);
        // News still run over it.
        if (scene.FindObject("Notices") is { } news)
            item.SiblingIndex = news.SiblingIndex;
        // A wide window, or a high one, has room around the pages: there the place goes on, up to the header.
        var around = scene.Child("Around").Fill();
        (around.OffsetMax, around.SiblingIndex, around.Active) = (new Vector2(0, IslandLook.Near.Y - 720), item.SiblingIndex, false);
        var place = around.Add(new Image { GoesOn = true });
        // The pages lie in Around and the arrows in Island, so the two must be switched on and off
        // together.
        var view = around.Child("Pages").At(0, 0, IslandLook.Near.X, IslandLook.Near.Y);
        // Pool and island need each other: the island is given the pool, and the pool's pages are
        // given the island. The function reads this variable when it builds a page, so no page may
        // be built before the island is assigned below.
        IslandMachineGroup island = null!;
        var pool = item.Child("Pool").Add(new Pool { Template = "Island", Build = page => NearPage(page, island) });
        island = item.Add(
            new IslandMachineGroup
            {
                _islandMachineList = list,
                _machineGroup = pool,
                _scrollSnap = view.Add(new PageView { Content = view.Child("Content").Fill() }),
            }
        );
        island._scrollSnap.OnPage.To(island, static (i, page) => i.SetPageText(page));
        island._scrollSnap.OnPage.To(island, static (i, page) => i.SetGroupDataShow(page));

        var back = item.Arrow(toLeft: true, -571, 284);
        back.Key = Key.Escape;
        back.OnClick.To(island, static i => i.ClosePanel());
        var (left, right) = (item.Arrow(toLeft: true, -604, -286, 50), item.Arrow(toLeft: false, 604, -286, 50));
        // Neither arrow checks the range itself; ShowWays makes it unusable at its end.
        left.OnClick.To(island._scrollSnap, static p => p.GoTo(p.Current - 1));
        right.OnClick.To(island._scrollSnap, static p => p.GoTo(p.Current + 1));
        // Joined after the island's own two handlers, because ShowWays reads the island's series.
        island._scrollSnap.OnPage.To(ShowWays);
        island._OpenPanel.To(() =>
        {
            (item.Active, around.Active, list.Owner.Active) = (true, true, false);
            // Called directly, so that arrows and background fit on opening even if no page change
            // is reported.
            ShowWays(island._scrollSnap.Current);
        });
        island._ClosePanel.To(item, i => (i.Active, around.Active, list.Owner.Active) = (false, false, true));
        // Opening and closing exchange what lies under a pointer that has not moved, so the
        // pointer is told.
        foreach (var changed in (SceneEvent[])[island._OpenPanel, island._ClosePanel])
            changed.To(static () => World.Current.Pointer.Replaced());
        item.Active = false;
        return island;

        // With four pages, page 0 has only the right arrow and page 3 only the left. A series
        // without a picture keeps the background shown before.
        void ShowWays(int page)
        {
            (left.Usable, right.Usable) = (page > 0, page < island._scrollSnap.Count - 1);
            place.Sprite = IslandLook.Platform.GetSeriesGroupBGSprite(island.IslandSeries) ?? place.Sprite;
        }
    }

    static void NearPage(SceneObject item, IslandMachineGroup island)
    {
        item.Size = IslandLook.Near;
        var picture = item.Add(new Image());
        var title = item.Child("Title").At(-330, 284, 380, 56).Write("", Styles.Title.Sized(40) with { Across = Align.Start });
        // Five places, 244 apart around the middle, stand at -488, -244, 0, 244 and 488. The huts
        // are 232 wide, which leaves 12 between them. The 2 is the middle index of five, so
        // another number of huts needs another value.
        var seats = Enumerable
            .Range(0, IslandLook.Huts.Length)
            .Select(place => Seat(item.Child($"Seat {place}").At((place - 2) * 244, -66, IslandLook.Hut.X, IslandLook.Hut.Y), island))
            .ToArray();
        var page = item.Add(new IslandMachineGroupPage { _platformParameter = IslandLook.Platform, IslandMachineGroupSeatUI = seats });
        picture.Follow(page._bgEvent);
        page.OnTitle.To(title, static (label, text) => label.Text = text);
        // The plates are 236 wide and 246 apart, counted from just right of the title, which ends
        // at -140.
        for (var place = 0; place < JackpotPlates.Tones.Length; place++)
            Jackpot(item, place, 2 + place * 246, 284, new(236, 50), page._OnIslandId, page._OnBetLevel);
    }

    static IslandMachineGroupSeatUI Seat(SceneObject item, IslandMachineGroup island)
    {
        item.Draw(IslandLook.LargeHut);
        var seat = item.Add(new IslandMachineGroupSeatUI { _GameParameter = IslandLook.Games, _bigWinEffect = Effects.CoinBurst });
        item.Add(new Button()).OnClick.To(seat, static s => s.SelectThis());
        seat._selectThisEvent.To(island, static (i, game, place) => i.OpenMachineInfoUI(game, place));
        // A place without a machine is hidden as a whole, and the same event brings it back.
        seat._OnStatus.To(item, static (i, isThere) => i.Active = isThere);
        var screen = item.Child("Screen").At(0, 10, IslandLook.Monitor.X, IslandLook.Monitor.Y).Add(new Image());
        screen.Follow(seat._onMonitorSprite);
        item.Child("Title").At(0, 146, 46, 46).Add(new Image()).Follow(seat._onTitleSprite);
        var sign = item.Child("Sign").At(0, 98);
        sign.Draw(HallLook.Sign);
        seat._machineIDEvent.To(sign.Child("Number").Fill().Write("", Styles.Golden.Sized(28)), static (label, id) => label.Text = id);
        var game = item.Child("Game").At(0, -70, 206, 34).Write("", Styles.Golden.Sized(20));
        // The number itself is dropped. The event only signals a change, and the name is looked up
        // from the seat's GameId at that moment.
        seat._machineNumberEvent.To(game, (label, _) => label.Text = MultilanguageManager.GetGameName(seat.GameId));
        var state = item.Child("State").At(0, -98, 150, 26).Write("", Styles.Text.Sized(16));
        var lights = item.Child("Lights").At(0, 64).Draw(IslandLook.HutLight);
        lights.Owner.Add(new StateMachine { Controller = Swaying });

        var face = item.Child("Player").At(58, -18, 72, 72);
        seat._avatarEvent.To(face.Child("Face").Fill().PlayerPhoto(56), static (p, url) => p.PhotoStickerUrl = url);
        face.Child("Ring").Fill().Draw(HallLook.Ring);

        // Entry 0 darkens the hut but leaves the words to Mark; entry 1 lights it and writes them
        // itself.
        seat._SeatInfo[0].invoke.To(() => (lights.Enabled, screen.Alpha) = (false, 0.55f));
        seat._SeatInfo[1].invoke.To(() => (lights.Enabled, screen.Alpha, state.Text) = (true, 1, Wording.Of("hall.free")));
        Mark(seat._OnUsedImage, face, "hall.playing");
        Mark(seat._OnKeepImage, item.Emoji("🔒", 0, 10, 60), "hall.held");
        Mark(seat._OnKeepSelfImage, item.Emoji("🔑", 0, 10, 60), "hall.mine");
        var never = item.Child("Never").At(90, -98);
        never.Draw(HallLook.NotHeld);
        seat._OnCanHold.To(never, static (n, isSo) => n.Active = isSo);
        seat._bigWinEffectRoot = WinRoot(item);
        // GroupIndex is read when the win is done, not when the seat is built, since the page may
        // have been given another island by then.
        seat._OnBigWinDone.To(island, (i, place) => i.MachineStopBigWin(place, seat.GroupIndex));
        return seat;

        // Three marks share one line of words. Only a true writes to it, so a false for one mark
        // cannot wipe out what another has just said.
        void Mark(BoolEvent told, SceneObject mark, string words) => told.To(state, (label, isSo) =>
            {
                mark.Active = isSo;
                if (isSo)
                    label.Text = Wording.Of(words);
            });
    }
}
