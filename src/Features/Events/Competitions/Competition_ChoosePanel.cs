/// <summary>Where to take part: first the hall, then the game. Where there is only one of them, nobody is asked.</summary>
public sealed class Competition_ChoosePanel : Component
{
    public required Dialog Dialog { get; init; }

    public required Button[] Halls { get; init; }

    public required SceneObject _HallTypePanel { get; init; }

    public required Views<Competition_GameItem> Games { get; init; }

    public GameEventData GameEventData { get; private set; }

    string[] GameIDs => GameEventData._GameLists.GameID ?? [];

    public string GameIDMemory { get; private set; } = "";

    public int GameTypeMemory { get; private set; }

    public int HallTypeMemory { get; private set; }

    /// <summary>The way to a machine, with the game, the hall and the game's type; and that to a table of fish, with its ratio.</summary>
    public readonly StringStringStringEvent _OnGoToSlotGameEvent = new();
    public readonly StringIntEvent _OnGoToFishGameEvent = new();

    public static Competition_ChoosePanel Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "competition.where", 760, 430);
        dialog.AddClose();
        var panel = dialog.Panel;
        var rooms = Zelk.Sheets.Rooms.All;
        var hallPanel = panel.Child("Halls").At(0, 92, 690, 46);
        Competition_ChoosePanel choose = null!;
        var halls = rooms
            .Select(
                (room, place) =>
                {
                    var button = hallPanel.Button("", Tone.Indigo, (place - (rooms.Length - 1) / 2f) * 168, 0, 158, 46, 16);
                    button.OnClick.To(() => choose.ChooseHallType(room.Number));
                    return button;
                }
            )
            .ToArray();
        choose = dialog.Owner.Add(
            new Competition_ChoosePanel
            {
                Dialog = dialog,
                Halls = halls,
                _HallTypePanel = hallPanel,
                Games = panel.Across(0, -54, 690, 184, 20, (item, _) =>
                {
                    var game = Competition_GameItem.Build(item);
                    game._ChooseGameID.To(choose, static (c, id, type) => c.ChooseGameID(id, type));
                    return game;
                }),
            }
        );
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
        GameEventData = data;
        int[] rooms = data.gameType is "slotGame" or "fishGame" ? HallsOf(data._GameLists) : [];
        // Elsewhere nothing would count.
        HallTypeMemory = ((int[])[PlayerProxy.Instance.BetLevel, .. rooms]).FirstOrDefault(
            hall => rooms.Contains(hall) && Lacks(hall).Length == 0,
            rooms.FirstOrDefault(PlayerProxy.Instance.BetLevel)
        );
        if (rooms.Length < 2 && TakeOnlyGame())
            return;

        Dialog.Open();
        HallTypeActive(rooms.Length > 0);
        GameIDPanelActive(GameIDs.Length > 0);
        for (var i = 0; i < Halls.Length; i++)
        {
            Halls[i].Owner.Active = rooms.Contains(i);
            Halls[i].TextOf().Text = $"{(Lacks(i).Length > 0 ? "🔒 " : "")}{HallTypeController.GetHallType(i)}{VipOf(i)}";
        }

        Games.Show(GameIDs, static (item, one) => item.StartSetValue(one, FaceOf(one), TypeOf(one)));
        if (Lacks(HallTypeMemory).Length == 0)
            Mark(HallTypeMemory);
        else
            ChooseHallType(HallTypeMemory);
    }

    /// <summary>The tables of fish are told apart by their ratio. An only room or table leaves nothing to ask.</summary>
    static int[] HallsOf(GameLists lists)
    {
        int[] tables = [.. (lists.RatioList ?? []).Select(static ratio => GameTables.Halls.GetFishRatioHallType(ratio).BetLevel)];
        return lists.RoomList is { Length: 1 } room ? room
            : tables.Length == 1 ? tables
            : [.. lists.RoomList ?? [], .. tables];
    }

    public void CloseChoosePanel() => Dialog.Close();

    public void HallTypeActive(bool isActive) => _HallTypePanel.Active = isActive;

    public void GameIDPanelActive(bool isActive) => Games.Owner.Active = isActive;

    public void DespawnObject() => Games.Clear();

    /// <summary>The VIP level that a table of fish takes for this event.</summary>
    string VipOf(int hall)
    {
        foreach (var ratio in GameEventData._GameLists.RatioList ?? [])
            if (
                GameTables.Halls.GetFishRatioHallType(ratio).BetLevel == hall
                && GameEventData._TableConditionList?.Find(one => one.tableRatio == $"{ratio}") is { vip: > 0 } condition
            )
                return $"  ·  VIP {condition.vip}";
        return "";
    }

    static string Lacks(int hall) => HallRefusals.Of(hall, PlayerProxy.Instance.Level, PlayerProxy.Instance.Vip);

    /// <summary>A closed hall says what it takes. From an open one the way leads on at once where only one game competes.</summary>
    public void ChooseHallType(int hallType)
    {
        if (Lacks(hallType) is { Length: > 0 } lacks)
        {
            WindowManager.Instance.Prompt(lacks);
            return;
        }

        Mark(hallType);
        TakeOnlyGame();
    }

    bool TakeOnlyGame()
    {
        if (GameIDs is not [var game])
            return false;
        ChooseGameID(game, TypeOf(game));
        return true;
    }

    void Mark(int hallType)
    {
        HallTypeMemory = hallType;
        for (var i = 0; i < Halls.Length; i++)
            Halls[i].Get<Image>()!.Sprite = Look.Button(i == hallType ? Tone.Gold : Tone.Indigo, 46);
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

    static int TypeOf(string gameID) => GameTables.Games.Find(gameID)?.GameType ?? 0;

    static Sprite? FaceOf(string gameID) => GameFaces.Find(gameID) is { } face ? HallLook.Emblem(face) : null;
}

public sealed class Competition_GameItem : Component
{
    public required Image Picture { get; init; }

    public required Label Name { get; init; }

    /// <summary>With the game and its type.</summary>
    public readonly StringIntEvent _ChooseGameID = new();

    public string CurrentGameID { get; private set; } = "";

    public Sprite? LogoSprite { get; private set; }

    public int GameType { get; private set; }

    public static Competition_GameItem Build(SceneObject item)
    {
        item.Size = new Vector2(180, 180);
        item.Draw(Look.Well);
        var game = item.Add(
            new Competition_GameItem
            {
                Picture = item.Child("Picture").At(0, 18, 120, 120).Add(new Image()),
                Name = item.Child("Name").At(0, -66, 164, 30).Write("", Styles.Text.Sized(19)),
            }
        );
        item.Add(new Button()).OnClick.To(game, static g => g.ChooseGameID());
        return game;
    }

    public void ChooseGameID() => _ChooseGameID.Raise(CurrentGameID, GameType);

    public void StartSetValue(string gameID, Sprite? sprite, int gameType)
    {
        (CurrentGameID, LogoSprite, GameType) = (gameID, sprite, gameType);
        Name.Text = MultilanguageManager.GetGameName(gameID);
        Picture.Sprite = sprite?.Scaled(Picture.Owner.Size.X / sprite.Size.X);
    }
}
