public enum LobbyGameStatus
{
    CommingSoon = 1,
    Online = 2,
    Offline = 4,
}

/// <summary>A game as its tile shows it: its own row, with what the server says of it today.</summary>
public sealed record LobbyGame
{
    /// <summary>The islands' shared jackpot stands in the list like a game.</summary>
    public const string Island = "8xxx";

    public GamePlatformParameterInformation Information { get; init; } = new();

    public LobbyGameStatus Status { get; init; } = LobbyGameStatus.Online;

    public int HaveJp { get; init; }

    public bool IsNew { get; init; }

    /// <summary>It has a place of its own, twice as high.</summary>
    public bool IsBig { get; init; }

    /// <summary>By which players look for it: on islands too stand slot machines, and whoever wants cards, dice or lamps looks among the tables.</summary>
    public int Kind =>
        (int)(
            (GameTypeSwitch.GameType)Information.GameType switch
            {
                GameTypeSwitch.GameType.IslandJpGame => GameTypeSwitch.GameType.SlotGame,
                GameTypeSwitch.GameType.SlotGame when Zelk.Sheets.Games.Find(Information.GameId) is Zelk.Sheets.MachineSheet =>
                    GameTypeSwitch.GameType.TableGame,
                var kind => kind,
            }
        );

    /// <summary>The server of this game alone.</summary>
    public string EndPoint { get; init; } = "";

    /// <summary>Null for a game that this version does not know.</summary>
    public static LobbyGame? Read(Dictionary<string, object?> game, bool isBig)
    {
        var id = game.Text("id");
        if (LobbyTables.Platform.Find(id) is not { } row)
            return null;
        return new LobbyGame
        {
            Information = row with
            {
                GameType = id == Island ? (int)GameTypeSwitch.GameType.IslandJpGame : game.Whole("gameType"),
                GameJpClass = FamilyOf(game.Text("jpClass")),
                Description = game.Text("description"),
                GameBundleName = game.Map("info").Text("bundle"),
            },
            Status = StatusOf(game.Text("status")),
            HaveJp = game.Int("haveJp"),
            IsNew = game.Int("isNew") == 1,
            IsBig = isBig,
            EndPoint = game.Text("endPoint"),
        };
    }

    static GameJpClassType FamilyOf(string text) =>
        text switch
        {
            nameof(GameJpClassType.slotGameJp) => GameJpClassType.slotGameJp,
            nameof(GameJpClassType.betGameJp) => GameJpClassType.betGameJp,
            nameof(GameJpClassType.fishGameJp) => GameJpClassType.fishGameJp,
            _ => GameJpClassType.none,
        };

    static LobbyGameStatus StatusOf(string text) =>
        text switch
        {
            "online" => LobbyGameStatus.Online,
            "coming soon" => LobbyGameStatus.CommingSoon,
            _ => LobbyGameStatus.Offline,
        };
}
