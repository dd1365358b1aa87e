/// <summary>The group jackpot that a game belongs to.</summary>
public sealed class GroupJackPotInformaion
{
    /// <summary>-1 for none.</summary>
    public int _GroupJpType = -1;

    public Sprite? _GroupJpSprtie;
}

/// <summary>How a game shows itself outside its scenes, and where it begins.</summary>
public sealed record GamePlatformParameterInformation
{
    public string GameId { get; init; } = "";

    public string GameName { get; init; } = "";

    public GameJpClassType GameJpClass { get; init; }

    public GameConnectType GameConnectType { get; init; }

    public int GameType { get; init; }

    public string MainGameBundleName { get; init; } = "";

    public Sprite? GameEnterImage { get; init; }

    /// <summary>The address of the large picture.</summary>
    public string GameEnterBigImage { get; init; } = "";

    public Sprite? LoadingIcon { get; init; }

    public Sprite? HeartTimeImage { get; init; }

    public GroupJackPotInformaion _GroupJpInfo { get; init; } = new();

    public string Description { get; init; } = "";

    /// <summary>The address of a picture for the time being.</summary>
    public string GameBundleName { get; init; } = "";

    /// <summary>The game has no hall: it is entered at once.</summary>
    public bool isGoToGameScene { get; init; }
}

public sealed class GamePlatformParameter
{
    public List<GamePlatformParameterInformation> GamePlatformParameterInformation { get; init; } = [];

    public GamePlatformParameterInformation? Find(string gameId) => GamePlatformParameterInformation.Find(game => game.GameId == gameId);

    public int GetGameType(string gameId) => Find(gameId)?.GameType ?? 0;
}
