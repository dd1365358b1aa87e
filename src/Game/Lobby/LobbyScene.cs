/// <summary>The lobby: the player's games, hall and wallet.</summary>
public static class LobbyScene
{
    const float Top = 506, Gap = 14, Left = 40;

    public static void Build(SceneObject scene)
    {
        var palette = Palette.Night;
        scene.Backdrop(palette);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter("/api/game/list");
        var lobby = Games(scene, managers);
        Banner(scene, lobby);
        Tabs(scene, lobby);
        Buttons(header, SettingsWindow.Build(scene, managers));
        SeatDoors.Build(scene, managers);
        FacebookChange.Build(scene, managers);
        var halls = HallChooser.Build(scene, managers, 410, 257);
        halls.Manager._OnChangeSuccess.To(lobby, static l => l.CallGameListAPI());
        lobby._HallType.To(halls.Panel, static (p, hall) => p.UpdateCurRatio(hall));
        lobby._MinBetInvoke.To(halls.Panel._OnBetLevel, static (told, bet) => told.Raise(bet));
        lobby._OpenChangeHallTypePanel.To(halls.Panel, static p => p.OpenLobbyHallPanel());
        lobby._ChangeHallType.To(halls.Panel, static (p, hall) => p.ChangeHallType(hall));
        managers.Starter.OnStart.To(lobby, static l => l.CallGameListAPI());
    }

    static LobbyMiddleLayout Games(SceneObject scene, Managers managers)
    {
        // Badges reach up over their tiles.
        var view = scene.Child("Games").Fill(Left + LobbyLook.Big.X, 66, 0, 136 - Gap);
        var content = view.Child("Content").Corner(0, 1);
        content.Size = new Vector2(1280, Top + Gap);
        var row = content.Add(new RowLayout { Spacing = new Vector2(Gap), Left = Gap, Right = Left, Top = Gap, FitsWidth = true, Down = Align.Start });
        view.Add(new ScrollView { Content = content, Across = true, Down = false });

        var pools = scene.Child("Tiles");
        LobbyMiddleLayout lobby = null!;
        var small = pools.Child("Small").Add(new Pool { Template = "Tile", Build = item => Tile(item, lobby, managers, isBig: false) });
        var big = pools.Child("Big").Add(new Pool { Template = "BigTile", Build = item => Tile(item, lobby, managers, isBig: true) });
        var columns = pools.Child("Columns").Add(new Pool
        {
            Template = "Column",
            Build = static item => item.Add(new RowLayout { Upright = true, Spacing = new Vector2(Gap), FitsWidth = true, FitsHeight = true, Down = Align.Start }),
        });
        lobby = view.Add(new LobbyMiddleLayout
        {
            _RpcRequester = managers.Requester, GameEntranceRoot = content, GameEntranceObject = small, _gameEntranceBig = big, _gameEntranceIsland = big, Columns = columns,
        });
        var none = view.Child("None").At(0, 0, 800, 80).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.none");
        none.Owner.Active = false;
        lobby.OnShown.To(row, (r, _) => r.LeastWidth = view.Size.X);
        lobby.OnShown.To(none.Owner, (item, count) => item.Active = count == 0 && lobby.OnlyFavorites);
        return lobby;
    }

    static void Tile(SceneObject item, LobbyMiddleLayout lobby, Managers managers, bool isBig)
    {
        var size = isBig ? LobbyLook.Big : LobbyLook.Small;
        item.Size = size;
        var tile = item.Add(new LobbyGameEntranceItem());
        var picture = item.Add(new Image());
        tile._SetGameSprite.To(picture, static (image, sprite) => image.Sprite = sprite);
        tile._SetGameBundleSprite.To(picture, static (image, address) => image.Sprite = LobbyLook.Find(address));
        item.Add(new Button()).OnClick.To(tile, static t => t.LoadBundleName());
        tile._OnEnterGame.To(managers.ShortCuter, static (s, scene) => s.GoTo(scene));

        var name = isBig
            ? item.Child("Name").At(0, -size.Y / 2 + 86, size.X - 30, 64).Write("", Styles.Title.Sized(44))
            : item.Child("Name").At(0, -size.Y / 2 + 31, size.X - 16, 40).Write("", Styles.Text.Sized(21));
        tile._SetGameID.To(name, static (label, id) => label.Text = Refusals.Text($"game{id}"));
        if (isBig) tile._OnDescription.To(item.Child("About").At(0, -size.Y / 2 + 32, size.X - 36, 36).Write("", Styles.Text.Sized(17)), static (label, text) => label.Text = text);

        var heart = item.IconButton("❤️", -size.X / 2 + 28, size.Y / 2 - 28, isBig ? 34 : 26);
        heart.OnClick.To(tile, static t => t.SwitchFavorite());
        tile._OnAddGameId.To(lobby, static (l, id) => l.AddFavoriteList(id));
        tile._OnRemoveGameId.To(lobby, static (l, id) => l.RemoveFavoriteList(id));
        tile._OnFavorite.To(heart.Owner.Get<Image>()!, static (image, on) => image.Alpha = on > 0 ? 1 : 0.28f);
        Marks(item, tile, picture, size);
    }

    /// <summary>What a game may have on it: news, jackpots, a heart time, or that it can't be played.</summary>
    static void Marks(SceneObject item, LobbyGameEntranceItem tile, Image picture, Vector2 size)
    {
        var fresh = Badge(item, size.X / 2 - 34, size.Y / 2 - 8, 64, "hall.new");
        tile._OnInitialEvent.To(fresh, static badge => badge.Active = false);
        tile._IsNew.To(fresh, static badge => badge.Active = true);

        var (soon, resting) = (Badge(item, 0, 0, 130, "lobby.soon"), Badge(item, 0, 0, 130, "lobby.resting"));
        Closed(tile._IsComingSoon, soon);
        Closed(tile._IsOffline, resting);
        tile._IsOnline.To(picture, static image => image.Alpha = 1);

        var jackpot = item.Emoji("💰", size.X / 2 - 30, -size.Y / 2 + 84, 36);
        tile._OnHaveJp.To(jackpot, static (j, count) => j.Active = count > 0);
        var shared = item.Child("Shared").At(0, size.Y / 2 - 40, 90, 40).Add(new Image());
        tile._SetJpSprite.To(shared, static (image, sprite) => image.Sprite = sprite);

        var time = tile._HeartTimePnl = item.Child("HeartTime").At(0, size.Y / 2 - 68, 116, 34);
        time.Draw(Look.Pill);
        time.Emoji("💗", -38, 0, 24);
        time.Active = false;
        var clock = time.CountDown(time.Child("Clock").At(14, 0, 70, 30).Write("", Styles.Text.Sized(18)));
        clock._OnTimeEnd.To(tile, static t => t.CloseHeartTimePnl());
        tile._OnInitialEvent.To(tile, static t => t.CloseHeartTimePnl());
        tile._HeartTime.To(time, static (panel, _) => panel.Active = true);
        tile._HeartTime.To(clock, static (c, seconds) =>
        {
            c.TimeReset(seconds);
            c.Play();
        });

        void Closed(SceneEvent told, SceneObject badge)
        {
            tile._OnInitialEvent.To(badge, static b => b.Active = false);
            told.To(badge, static b => b.Active = true);
            told.To(picture, static image => image.Alpha = 0.45f);
        }
    }

    static SceneObject Badge(SceneObject item, float x, float y, float width, string words)
    {
        var badge = item.Child(words).At(x, y, width, 26);
        badge.Draw(Look.Badge);
        badge.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15)).Speak(words);
        return badge;
    }

    /// <summary>One game is praised beside all others; below it an event may be announced.</summary>
    static void Banner(SceneObject scene, LobbyMiddleLayout lobby)
    {
        var item = scene.Child("Hot").Corner(0, 0);
        (item.AnchoredPosition, item.Size, item.Active) = (new Vector2(Left, 80), LobbyLook.Big, false);
        var hot = item.Add(new LobbyHotPanel());
        var picture = item.Add(new Image());
        item.Child("Tonight").At(0, 206, 270, 36).Write("", Styles.Golden.Sized(24)).Speak("lobby.tonight");
        var name = item.Child("Name").At(0, -128, 270, 60).Write("", Styles.Title.Sized(46));
        var shared = item.Child("Shared").At(0, 168, 110, 44).Add(new Image());
        var play = item.Button("lobby.try", Tone.Red, 0, -196, 220, 62, 26);
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        foreach (var button in (Button[])[play, item.Add(new Button())]) button.OnClick.To(hot, static h => h.LoadBundleName());
        lobby._EndCallGameList.To(lobby, static l => l.ChangeHotBanner());
        lobby._OnChangeHotBanner.To(hot, static (h, game) => h.SetLobbyHotBanner(game));
        hot._OnInitialEvent.To(item, static i => i.Active = true);
        hot._SetGameSprite.To(picture, static (image, sprite) => image.Sprite = sprite);
        hot._SetJpSprite.To(shared, static (image, sprite) => image.Sprite = sprite);
        hot._SetGameID.To(name, static (label, id) => label.Text = Refusals.Text($"game{id}"));

        var news = scene.Child("Event").Corner(1, 0);
        (news.AnchoredPosition, news.Size, news.Active) = (new Vector2(-Left, 8), new Vector2(320, 64), false);
        news.Add(new Group { Clips = true, Rounding = 14 });
        news.Add(new Image());
        var photo = news.Add(new PhotoSticker { canCancelLastRequest = true });
        news.Add(new Button()).OnClick.To(lobby, static l => l.OpenLobbyEventPanel());
        lobby._LobbyEventPic.To(news, static (n, address) => n.Active = address.Length > 0);
        lobby._LobbyEventPic.To(photo, static (p, address) => p.PhotoStickerUrl = address);
    }

    static void Tabs(SceneObject scene, LobbyMiddleLayout lobby)
    {
        var tabs = scene.Tabs(-600, 257, "hall.all", "hall.favourites");
        tabs[0].OnClick.To(lobby, static l => l.ShowAll());
        tabs[1].OnClick.To(lobby, static l => l.GetFavoriteList());
    }

    /// <summary>Sound and the way out.</summary>
    static void Buttons(SceneObject header, Dialog settings)
    {
        SoundSwitch.Build(header, 450);
        header.IconButton("⚙️", 520, 0, 34).OnClick.To(settings, static s => s.Open());
        header.IconButton("🚪", 590, 0, 34).OnClick.To(static () =>
            WindowManager.Instance.Confirm(Refusals.Text("lobby.signOut"), Refusals.Text("seat.leave"), Refusals.Text("seat.stay"), static () => LogoutProxy.Instance.LogoutToBoot()));
    }
}
