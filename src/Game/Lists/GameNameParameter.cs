public enum GameJpClassType
{
    none,
    slotGameJp,
    betGameJp,
    fishGameJp,
}

public enum GameConnectType
{
    http,
    socket,
}

/// <summary>The scene of one of a game's bonus games.</summary>
public readonly record struct GameNameGameInfo(int Game_No, string GameBundleName);

/// <summary>A game that can be entered.</summary>
public sealed class GameNameParameterInformation
{
    public string GameId = "";
    public string SceneName = "";

    /// <summary>0 slot machine, 1 table, 2 fish machine, 3 single game, 4 island.</summary>
    public int GameType;

    public GameJpClassType GameJpClass = GameJpClassType.slotGameJp;
    public GameConnectType GameConnectType;
    public string GameName = "";
    public string BundleName = "";
    public string FreeGameBundleName = "";
    public List<GameNameGameInfo> BonusGameBundleInfo = [];

    /// <summary>Where the player chooses his free or bonus games first, in titles that let him.</summary>
    public string SelectFreeGameBundleName = "",
        SelectBonusGameBundleName = "";

    public required int WindowRowCount;
    public required int WindowColumnCount;
}

public readonly record struct GameTypeMachineSceneInfo(int GameType, string MachineSceneName, string MachineBundleName);

/// <summary>All games, and the hall of each kind.</summary>
public sealed class GameNameParameter
{
    public List<GameNameParameterInformation> GameNameParameterInformation { get; init; } = [];

    public GameTypeMachineSceneInfo[] GameTypeMachineSceneInfos { get; init; } = [];

    public GameNameParameterInformation? Find(string gameId) => GameNameParameterInformation.Find(game => game.GameId == gameId);

    public string? GetSceneName(string gameId) => Find(gameId)?.SceneName;

    public GameTypeMachineSceneInfo GetGameTypeMachineSceneInfo(int gameType) =>
        Array.Find(GameTypeMachineSceneInfos, info => info.GameType == gameType);

    public string? GetMachineSceneName(int gameType) => GetGameTypeMachineSceneInfo(gameType).MachineSceneName;

    public string? GetMachineBundleName(int gameType) => GetGameTypeMachineSceneInfo(gameType).MachineBundleName;
}
