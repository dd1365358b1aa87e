/// <summary>Where to take part: first the hall, then the game. Where there is only one of them, nobody is asked.</summary>
public sealed class Competition_ChoosePanel : Component
{
    public required Dialog Dialog { get; init; }

    /// <summary>A button for each hall.</summary>
    public required Button[] _HallObject { get; init; }

    public required SceneObject _HallTypePanel { get; init; }

    public required Views<Competition_GameItem> Games { get; init; }

    public readonly SceneEvent _OpenChoosePanel = new(),
        _CloseChoosePanel = new();

    /// <summary>What competes: the sign of the only game, or else what the competition is called.</summary>
    public readonly SpriteEvent _gameSpriteEvent = new();

    public readonly StringEvent _activeTitleEvent = new();

    /// <summary>For each hall, when it is open to the competition: with its number, or with the ratio of its tables of fish.</summary>
    public readonly IntEvent[] _OnRatioEvent = [.. Zelk.Sheets.Rooms.All.Select(static _ => new IntEvent())],
        _FishRatio = [.. Zelk.Sheets.Rooms.All.Select(static _ => new IntEvent())];

    /// <summary>The games to choose from are shown, or hidden.</summary>
    public readonly BoolEvent _OnGameSelectPanel = new();

    /// <summary>With the number of games to choose from.</summary>
    public readonly AnimatorCtrlInfoEvent _OnPanelTemplet = new();

    /// <summary>Where they would be played: the hall, and the ratio of a table of fish.</summary>
    public readonly IntEvent _PlayerBetLevel = new(),
        _FishRatioGamePanel = new();

    /// <summary>The way to a machine, with the game, the hall and the game's type; and that to a table of fish, with its ratio.</summary>
    public readonly StringStringStringEvent _OnGoToSlotGameEvent = new();
    public readonly StringIntEvent _OnGoToFishGameEvent = new();

    public GameEventData GameEventData { get; private set; }

    public string GameIDMemory { get; private set; } = "";

    public int GameTypeMemory { get; private set; }

    public int HallTypeMemory { get; private set; }

    string[] GameIDs => GameEventData._GameLists.GameID ?? [];

    bool HasHalls => GameEventData.gameType is "slotGame" or "fishGame";

    public static Competition_ChoosePanel Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "competition.where", 760, 470);
        dialog.AddClose();
        var panel = dialog.Panel;
        var hallPanel = panel.Child("Halls").At(0, 90, 690, 46);
        Competition_ChoosePanel choose = null!;
        choose = dialog.Owner.Add(
            new Competition_ChoosePanel
            {
                Dialog = dialog,
                _HallObject = [.. Zelk.Sheets.Rooms.All.Select(_ => hallPanel.Button("", Tone.Indigo, 0, 0, 158, 46, 16))],
                _HallTypePanel = hallPanel,
                Games = panel.Across(0, -56, 690, 188, 20, (item, _) =>
                {
                    var game = Competition_GameItem.Build(item);
                    game._ChooseGameID.To(choose, static (c, id, type) => c.ChooseGameID(id, type));
                    return game;
                }),
            }
        );
        foreach (var (hall, button) in choose._HallObject.Index())
        {
            button.OnClick.To(choose, c => c.ChooseHallType(hall));
            choose._OnRatioEvent[hall].To(choose, c => c.Offer(hall));
            choose._FishRatio[hall].To(choose, c => c.Offer(hall));
        }

        var title = panel.Child("Competition").At(0, 135, 640, 26).Write("", Styles.Text.Sized(19).Colored(Palette.PaleGold));
        title.Follow(choose._activeTitleEvent);
        var ratio = panel.Child("Ratio").At(0, -180, 640, 24).Write("", Styles.Text.Sized(16));
        ratio.Follow(choose._FishRatioGamePanel, static times => Wording.Format("ratio", times));
        var only = panel.Child("Only game").At(0, -56, 150, 150).Add(new Image());
        choose._gameSpriteEvent.To(only, (o, sign) =>
            (o.Sprite, title.Text) = (sign?.Scaled(o.Owner.Size.X / sign.Size.X), MultilanguageManager.GetGameName(choose.GameIDs[0]))
        );
        choose._OpenChoosePanel.To(choose, c =>
        {
            c.DespawnObject();
            c.HallTypeActive(false);
            (title.Text, ratio.Text, only.Sprite) = ("", "", null);
            foreach (var hall in c._HallObject)
                hall.Owner.Active = false;
        });
        choose._PlayerBetLevel.To(choose, static (c, hall) =>
        {
            c.Games.Owner.AnchoredPosition = new Vector2(0, c.HasHalls ? -56 : 4);
            if (c.HasHalls)
                c.Mark(hall);
        });
        choose._OnGameSelectPanel.To(choose.Games.Owner, static (games, isShown) => games.Active = isShown);
        choose._CloseChoosePanel.To(dialog, static d => d.Close());
        dialog.OnClose.To(choose, static c => c.DespawnObject());
        choose._OnGoToSlotGameEvent.To(static (game, hall, _) => CallerProxy.Instance.Analysis($"/machine/{game}/{hall}"));
        choose._OnGoToFishGameEvent.To(
            static (game, ratio) =>
                CallerProxy.Instance.Analysis($"/machine/{game}/{GameTables.Halls.GetFishRatioHallType(ratio).BetLevel}")
        );
        return choose;
    }

    public void OpenChoosePanel(GameEventData data)
    {
        _OpenChoosePanel.Raise();
        GameEventData = data;
        if (HasHalls)
            ChooseHall(data._GameLists);
        else
            ChooseGame();
    }

    public void CloseChoosePanel() => _CloseChoosePanel.Raise();

    public void HallTypeActive(bool isActive) => _HallTypePanel.Active = isActive;

    public void GameIDPanelActive(bool isActive) => _OnGameSelectPanel.Raise(isActive);

    public void DespawnObject() => Games.Clear();

    /// <summary>A closed hall says what it takes. From an open one the way leads on at once where only one game competes.</summary>
    public void ChooseHallType(int hallType)
    {
        if (Lacks(hallType) is { Length: > 0 } lacks)
        {
            WindowManager.Instance.Prompt(lacks);
            return;
        }

        HallTypeMemory = hallType;
        ChooseGame();
    }

    public void ChooseGameID(string gameID, int gameType)
    {
        (GameIDMemory, GameTypeMemory) = (gameID, gameType);
        switch (GameEventData.gameType)
        {
            case "slotGame":
                _OnGoToSlotGameEvent.Raise(GameIDMemory, $"{HallTypeMemory}", $"{GameTypeMemory}");
                break;
            case "fishGame":
                _OnGoToFishGameEvent.Raise(GameIDMemory, GameTables.Halls.GetFishRatioHallTypeBetLevel(HallTypeMemory).Ratio);
                break;
            case "betGame":
                CallerProxy.Instance.GoToMachineBundleName(GameIDMemory);
                break;
        }
    }

    /// <summary>The tables of fish are told apart by their ratio. An only room or table leaves nothing to ask.</summary>
    void ChooseHall(GameLists lists)
    {
        if (GameIDs is [var game])
            _gameSpriteEvent.Raise(LobbyTables.Platform.Find(game)?.LoadingIcon);
        else
            _activeTitleEvent.Raise(GameEventData.title);
        // The server may name a hall that this game doesn't know.
        var (rooms, ratios) = (Array.FindAll(lists.RoomList ?? [], room => (uint)room < _HallObject.Length), lists.RatioList ?? []);
        int[] halls =
            rooms.Length == 1 ? rooms
            : ratios.Length == 1 ? [HallOf(ratios[0])]
            : [.. rooms, .. ratios.Select(HallOf)];
        // Elsewhere nothing would count.
        HallTypeMemory = ((int[])[PlayerProxy.Instance.BetLevel, .. halls]).FirstOrDefault(
            hall => halls.Contains(hall) && Lacks(hall).Length == 0,
            halls.FirstOrDefault(PlayerProxy.Instance.BetLevel)
        );
        if (halls.Length > 1)
        {
            foreach (var room in rooms)
                _OnRatioEvent[room].Raise(room);
            foreach (var ratio in ratios)
                _FishRatio[HallOf(ratio)].Raise(ratio);
            HallTypeActive(true);
            Open();
            // The hall alone is asked for.
            if (GameIDs.Length == 1)
                return;
        }

        ChooseGame();
        if (GameIDs.Length > 1 && Lacks(HallTypeMemory) is { Length: > 0 } lacks)
            WindowManager.Instance.Prompt(lacks);
    }

    void ChooseGame()
    {
        if (GameIDs is [var game])
        {
            ChooseGameID(game, LobbyTables.Platform.GetGameType(game));
            return;
        }

        GameIDPanelActive(true);
        _OnPanelTemplet.Raise(new() { key = "NumberOfGames", value = GameIDs.Length });
        _PlayerBetLevel.Raise(HallTypeMemory);
        if (GameEventData.gameType == "fishGame")
            _FishRatioGamePanel.Raise(GameTables.Halls.GetFishRatioHallTypeBetLevel(HallTypeMemory).Ratio);
        Games.Show([.. GameIDs.Select(LobbyTables.Platform.Find).OfType<GamePlatformParameterInformation>()], (item, one) =>
            item.StartSetValue(one.GameId, one.GameEnterImage, HallTypeMemory, one.GameType)
        );
        Open();
    }

    /// <summary>Whoever is asked nothing sees no window.</summary>
    void Open()
    {
        Button[] offered = [.. _HallObject.Where(static hall => hall.Owner.Active)];
        foreach (var (place, hall) in offered.Index())
            hall.Owner.AnchoredPosition = new Vector2((place - (offered.Length - 1) / 2f) * 168, 0);
        if (!Dialog.Owner.Active)
            Dialog.Open();
    }

    void Offer(int hall)
    {
        var button = _HallObject[hall];
        (button.Owner.Active, button.TextOf().Text) = (
            true,
            $"{(Lacks(hall).Length > 0 ? "🔒 " : "")}{HallTypeController.GetHallType(hall)}{VipOf(hall)}"
        );
        button.Get<Image>()!.Sprite = Look.Button(Tone.Indigo, 46);
    }

    void Mark(int chosen)
    {
        HallTypeActive(true);
        Offer(chosen);
        foreach (var (hall, button) in _HallObject.Index())
            button.Get<Image>()!.Sprite = Look.Button(hall == chosen ? Tone.Gold : Tone.Indigo, 46);
    }

    /// <summary>The VIP level that a table of fish takes for this event.</summary>
    string VipOf(int hall)
    {
        foreach (var ratio in GameEventData._GameLists.RatioList ?? [])
            if (
                HallOf(ratio) == hall
                && GameEventData._TableConditionList?.Find(one => one.tableRatio == $"{ratio}") is { vip: > 0 } condition
            )
                return $"  ·  VIP {condition.vip}";
        return "";
    }

    static int HallOf(int ratio) => GameTables.Halls.GetFishRatioHallType(ratio).BetLevel;

    static string Lacks(int hall) => HallRefusals.Of(hall, PlayerProxy.Instance.Level, PlayerProxy.Instance.Vip);
}

/// <summary>A game that competes, as it stands in the lobby, with the lowest bet of the hall.</summary>
public sealed class Competition_GameItem : Component
{
    public readonly SpriteEvent _SetGameSprite = new();

    public readonly StringEvent _SetGameID = new();

    /// <summary>With the hall in which it would be played.</summary>
    public readonly IntEvent _SetRoomID = new();

    /// <summary>With the game and its type.</summary>
    public readonly StringIntEvent _ChooseGameID = new();

    public string CurrentGameID { get; private set; } = "";

    public Sprite? LogoSprite { get; private set; }

    public int GameType { get; private set; }

    public static Competition_GameItem Build(SceneObject item)
    {
        item.Size = new Vector2(174, 182);
        var game = item.Add(new Competition_GameItem());
        game._SetGameSprite.To(item.Child("Picture").At(0, 0, 174, 182).Add(new Image()), static (picture, sprite) =>
            picture.Sprite = sprite?.Scaled(picture.Owner.Size.X / sprite.Size.X)
        );
        item.Child("Name")
            .At(0, -52, 154, 28)
            .Write("", Styles.Text.Sized(19) with { Outline = 2 })
            .Follow(game._SetGameID, static id => MultilanguageManager.GetGameName(id));
        item.Child("Bets")
            .At(0, -74, 154, 20)
            .Write("", Styles.Text.Sized(13).Colored(Palette.PaleGold) with { Outline = 1.5f })
            .Follow(game._SetRoomID, hall => LowestBet(game, hall));
        item.Add(new Button()).OnClick.To(game, static g => g.ChooseGameID());
        return game;
    }

    public void ChooseGameID() => _ChooseGameID.Raise(CurrentGameID, GameType);

    public void StartSetValue(string gameID, Sprite? sprite, int roomId, int gameType)
    {
        (CurrentGameID, LogoSprite, GameType) = (gameID, sprite, gameType);
        _SetGameID.Raise(gameID);
        _SetGameSprite.Raise(sprite);
        _SetRoomID.Raise(roomId);
    }

    /// <summary>The player chooses a table's room when he is there.</summary>
    static string LowestBet(Competition_GameItem game, int hall) =>
        game.GameType != (int)GameTypeSwitch.GameType.TableGame && Zelk.Sheets.Games.Find(game.CurrentGameID) is { } sheet
            ? Wording.Format("hall.from", GameTables.Halls.Of(sheet).GetHallTypeBet(hall).AtLeastBet)
            : "";
}
