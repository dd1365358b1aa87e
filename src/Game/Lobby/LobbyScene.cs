/// <summary>The lobby: the player's games, hall and wallet.</summary>
public static class LobbyScene
{
    /// <summary>
    /// The row of games is as high as Top plus one Gap, 520 in all, because the layout begins one
    /// Gap below the upper edge of its content.
    /// </summary>
    const float Top = 506, Gap = 14, Left = 40;

    /// <summary>
    /// The managers come first, since nearly everything after them is given them, and the lobby
    /// comes before the banner, the tabs and the hall chooser, whose events are tied to it.
    /// </summary>
    public static void Build(SceneObject scene)
    {
        var palette = Palette.Night;
        scene.Backdrop(palette);
        HouseSounds.PlayMusic(scene);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter("/api/game/list");
        // What comes back is the finished layout, with its pools and its own listeners in place,
        // so the rest of the scene only adds listeners to it.
        var lobby = Games(scene, managers);
        LobbyBanner.Build(scene, lobby, Left);
        Tabs(scene, lobby);
        Buttons(header, SettingsWindow.Build(scene, managers));
        SeatDoors.Build(scene, managers);
        if (FacebookProxy.Service is not NoFacebook) FacebookChange.Build(scene, managers);
        var halls = HallChooser.Build(scene, managers, 410, 257);
        // Lobby and hall chooser know each other only through these events. A hall change that
        // succeeded makes the lobby ask for its games again; the other way, the lobby passes hall
        // type, bet level and requests to open or change on to the panel.
        halls.Manager._OnChangeSuccess.To(lobby, static l => l.CallGameListAPI());
        lobby._HallType.To(halls.Panel, static (p, hall) => p.UpdateCurRatio(hall));
        lobby._MinBetInvoke.To(halls.Panel._OnBetLevel, static (told, bet) => told.Raise(bet));
        lobby._OpenChangeHallTypePanel.To(halls.Panel, static p => p.OpenLobbyHallPanel());
        lobby._ChangeHallType.To(halls.Panel, static (p, hall) => p.ChangeHallType(hall));
        InfoMenu.Build(scene, header, managers);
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
        // The pools' builders below capture this variable, not its value, so they see the layout
        // that is assigned further down. No tile may be built before that assignment, or it would
        // be handed null.
        LobbyMiddleLayout lobby = null!;
        var small = pools.Child("Small").Add(new Pool { Template = "Tile", Build = item => LobbyTiles.Build(item, lobby, managers, isBig: false) });
        var big = pools.Child("Big").Add(new Pool { Template = "BigTile", Build = item => LobbyTiles.Build(item, lobby, managers, isBig: true) });
        var columns = pools.Child("Columns").Add(new Pool
        {
            Template = "Column",
            Build = static item => item.Add(new RowLayout { Upright = true, Spacing = new Vector2(Gap), FitsWidth = true, FitsHeight = true, Down = Align.Start }),
        });
        // Big tiles and island tiles come from the same pool, so both are built with isBig set.
        lobby = view.Add(new LobbyMiddleLayout
        {
            _RpcRequester = managers.Requester, GameEntranceRoot = content, GameEntranceObject = small, _gameEntranceBig = big, _gameEntranceIsland = big, Columns = columns,
        });
        var none = view.Child("None").At(0, 0, 800, 80).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.none");
        none.Owner.Active = false;
        // Taken anew at each showing, so that a short row still is at least as wide as the view at
        // that moment.
        lobby.OnShown.To(row, (r, _) => r.LeastWidth = view.Size.X);
        // The note needs both: no games shown, and only favourites asked for. An empty list of all
        // games leaves it hidden.
        lobby.OnShown.To(none.Owner, (item, count) => item.Active = count == 0 && lobby.OnlyFavorites);
        return lobby;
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
        header.IconButton("🚪", 590, 0, 34).OnClick.To(static () => LogoutProxy.Instance.Ask());
    }
}
