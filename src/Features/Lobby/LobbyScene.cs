/// <summary>The lobby: the player's games, hall and wallet, and the ways to everything else.</summary>
public static class LobbyScene
{
    const float Foot = 64,
        Line = 257;

    /// <summary>Fetches what the server has for it. Whoever was told once that it did not come goes on with what the game has itself.</summary>
    public static void Prepare(Preparation preparation)
    {
        var assets = World.Current.Assets;
        if (assets.HasFailed)
            return;
        try
        {
            assets.DownloadDependencies(["lobby"], preparation);
        }
        catch (IOException) when (!assets.TellsFailure()) { }
    }

    public static void Build(SceneObject scene)
    {
        // The first view of many games takes a while to paint, and the server a while to list them.
        Sprite[] firstView =
        [
            LobbyLook.Tile(GameFaces.Find(LobbyGame.Island)!, LobbyLook.Big),
            .. GameFaces.All.Where(static face => face.GameId != LobbyGame.Island).Take(15).Select(LobbyLook.Tile),
        ];
        Task.Run(() => Sprite.Prepare(firstView));
        var palette = Palette.Night;
        scene.Backdrop(palette);
        HouseSounds.PlayMusic(scene);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter("/api/game/list");
        // Whoever goes by the keys comes to the games first.
        var lobby = Games(scene, managers, firstView);
        var (board, foot) = (BuildBoard(scene), BuildFoot(scene));
        LobbyHero.Build(scene, lobby, board);
        Choices(scene, lobby);
        ShowHeldSeat(scene, managers);
        if (FacebookProxy.IsThere)
            FacebookChange.Build(scene, managers);
        var halls = HallChooser.Build(scene, managers, 426, Line);
        halls.Button.Owner.AtEdge(1);
        halls.Manager._OnChangeSuccess.To(lobby, static l => l.CallGameListAPI());
        lobby._GoToGameMachine.To(managers.ShortCuter, static (s, hall) => s.GoTo(hall));
        lobby._GoLuckyWheelScene.To(managers.Caller, static c => c.OpenLuckyWheel());
        lobby._OpenLobbyEventPanel.To(managers.Caller, static c => c.OpenCompetition());
        managers.Caller.OnOpenEvent.To(board, static (b, name) => b.Open(name));
        lobby._HallType.To(halls.Panel, static (p, hall) => p.UpdateCurRatio(hall));
        lobby._MinBetInvoke.To(halls.Panel, static (p, _) => p.UpdateBetLevel(PlayerProxy.Instance.BetLevel));
        // Whoever looks for fish reads what a shot costs.
        var ofFish = GameTables.Halls.Of(Zelk.Sheets.Games.All.First(static game => game.Kind == Zelk.Sheets.GameKind.Fish));
        lobby.OnShown.To(halls.Panel, (p, _) =>
        {
            p._HallTypeBetParameter = lobby.Choice == LobbyChoice.Fish ? ofFish : GameTables.Halls;
            p.UpdateBetLevel(PlayerProxy.Instance.BetLevel);
        });
        lobby._OpenChangeHallTypePanel.To(halls.Panel, static p => p.OpenLobbyHallPanel());
        lobby._ChangeHallType.To(halls.Panel, static (p, hall) => p.ChangeHallType(hall));
        var top = PlayerHeader.Top(header);
        Effects.Build(scene, LobbyLook.Small);
        // What the player came for is asked first.
        managers.Starter.OnStart.To(lobby, l =>
        {
            // A link may lead to another hall at once.
            if (!halls.Manager.IsChanging)
                l.CallGameListAPI();
        });
        halls.Manager._OnChangeFail.To(lobby, static l => l.CallGameListAPI());
        managers.Curtain.OnOpen.To(lobby, static l => l.LookAhead(true));
        // What has changed since the start is there for the next visit.
        managers.Curtain.OnOpen.To(scene.Child("Packages").Add(new AddressableCatalogsUpdater()), static u => u.UpdateCatalogs());
        managers.Curtain.OnClose.To(lobby, static l => l.LookAhead(false));
        new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = top,
            Board = board,
            Foot = foot,
        }.Open();
        scene.Find<HeartTimeProxy>(hiddenToo: true)!._OnRecvEvent.To(lobby, static (l, main) => l.SetHeartTime(main));
    }

    static LobbyMiddleLayout Games(SceneObject scene, Managers managers, Sprite[] firstView)
    {
        // From beside the hero to the screen's edge. Badges reach up over their tiles.
        var place = scene.Child("Games");
        (place.AnchorMin, place.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        place.OffsetMin = new Vector2(LobbyLook.Edge + LobbyLook.Hero.X + 2, Foot + 2 - 360);
        place.OffsetMax = new Vector2(0, LobbyLook.UpperLeft.Y + LobbyLook.Gap);
        var content = place.Child("Content").Corner(0, 1);
        var view = place.Add(
            new ScrollView
            {
                Content = content,
                Across = true,
                Down = false,
                WheelStep = 120,
            }
        );

        var pools = scene.Child("Tiles");
        LobbyMiddleLayout lobby = null!;
        var small = pools.Child("Small").Add(new Pool { Template = "Tile", Build = item => LobbyTiles.Build(item, lobby, isBig: false) });
        var big = pools.Child("Big").Add(new Pool { Template = "BigTile", Build = item => LobbyTiles.Build(item, lobby, isBig: true) });
        var empty = pools.Child("Empty").Add(new Pool { Template = "Empty", Build = static item => item.Draw(LobbyLook.Empty) });
        // Beside the islands' large tile there is less room at the left.
        const int gap = (int)LobbyLook.Gap,
            edge = (int)LobbyLook.Edge;
        lobby = place.Add(
            new LobbyMiddleLayout
            {
                _RpcRequester = managers.Requester,
                View = view,
                GameEntranceObject = small,
                _gameEntranceBig = big,
                _gameEntranceIsland = big,
                _gameEntranceEmpty = empty,
                _LayoutPaddingSetting = [new("island", gap, edge, gap, 0), new("none", edge, edge, gap, 0)],
                FirstView = firstView,
            }
        );
        view.ShadeEnds();
        var none = place.Child("None").At(0, 0, 800, 80).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.none");
        none.Owner.Active = false;
        lobby.OnShown.To(none.Owner, (item, count) => item.Active = count == 0 && lobby.OnlyFavorites);
        return lobby;
    }

    /// <summary>A kind of games is offered where there are others beside it.</summary>
    static void Choices(SceneObject scene, LobbyMiddleLayout lobby)
    {
        var tabs = scene.Tabs(-616, Line, "hall.all", "hall.favourites", "hall.slots", "hall.tables", "hall.fish");
        tabs[0].Owner.Parent!.AtEdge(0);
        tabs[0].OnClick.To(lobby, static l => l.ShowAll());
        tabs[1].OnClick.To(lobby, static l => l.GetFavoriteList());
        lobby.OnKinds.To(_ => tabs[(int)lobby.Choice].SetQuietly(true));
        for (var kind = 0; kind < 3; kind++)
        {
            var (tab, choice, own) = (tabs[2 + kind], LobbyChoice.Slots + kind, kind);
            tab.Owner.Active = false;
            tab.OnClick.To(lobby, l => l.Choose(choice));
            lobby.OnKinds.To(tab.Owner, (item, kinds) => item.Active = kinds.Length > 1 && kinds.Contains(own));
        }
    }

    const float MedalScale = 0.78f;

    /// <summary>Below the hero, for what is on now. It is there while something hangs on it.</summary>
    static Entrances BuildBoard(SceneObject scene)
    {
        var board = scene.Child("Board");
        (board.Pivot, board.AnchoredPosition, board.Size) = (
            new Vector2(0, 1),
            LobbyLook.UpperLeft - new Vector2(0, LobbyLook.ShortHero.Y + 10),
            new Vector2(LobbyLook.Hero.X, LobbyLook.Hero.Y - LobbyLook.ShortHero.Y - 10)
        );
        board.AtEdge(0);
        var ground = board.Child("Ground").Fill();
        ground.Draw(Look.Well);
        var window = board.Child("Window").Fill(4, 4, 4, 4);
        // A little smaller, an evening's entrances are all in sight.
        var room = window.Child("Room").Fill();
        (room.AnchorMin, room.AnchorMax) = (new Vector2(0.5f - 0.5f / MedalScale), new Vector2(0.5f + 0.5f / MedalScale));
        room.LocalScale = new Vector3(MedalScale, MedalScale, 1);
        var entrances = Entrances.Medals(room, 4);
        entrances.OnUse.To(ground, static (g, isUsed) => g.Active = isUsed);
        return entrances;
    }

    /// <summary>It lies below the hero while there is one, and the board gives way.</summary>
    static void ShowHeldSeat(SceneObject scene, Managers managers)
    {
        var board = scene.FindObject("Board")!;
        var (place, size) = (board.AnchoredPosition, board.Size);
        var doors = SeatDoors.Build(scene, managers, card =>
        {
            card.AtEdge(0);
            (card.Pivot, card.AnchoredPosition) = (new Vector2(0, 1), place + new Vector2((size.X - SeatDoors.CardSize.X) / 2, 0));
        });
        doors.OnHeld.To(isHeld =>
        {
            var taken = new Vector2(0, isHeld ? SeatDoors.CardSize.Y + 6 : 0);
            (board.AnchoredPosition, board.Size) = (place - taken, size - taken);
        });
    }

    /// <summary>The lower edge, for what is always there. Until then lamps run along it.</summary>
    static Entrances BuildFoot(SceneObject scene)
    {
        var bar = scene.Child("Foot").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, Foot);
        bar.Draw(Look.Bar(Palette.Night, lineBelow: false));
        var lamps = bar.RunningLamps(0, 0);
        var item = bar.Child("Entrances").Corner(0, 0.5f);
        (item.AnchoredPosition, item.Size) = (new Vector2(12, 0), new Vector2(1040, 54));
        item.Add(new RowLayout { Spacing = new(16, 0), Across = Align.Start });
        var entrances = item.Add(new Entrances { Form = EntranceForm.Named });
        entrances.OnUse.To(lamps, static (l, isUsed) => l.Active = !isUsed);
        return entrances;
    }
}
