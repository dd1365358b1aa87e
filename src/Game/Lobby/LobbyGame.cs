public enum LobbyGameStatus { CommingSoon = 1, Online = 2, Offline = 4 }

/// <summary>A game as the server offers it.</summary>
public sealed record LobbyGame(string GameId, LobbyGameStatus Status, int GameType)
{
    /// <summary>The islands' shared jackpot stands in the list like a game.</summary>
    public const string Island = "8xxx";

    const int IslandType = 4;

    public GameJpClassType JpClass { get; init; }

    public int HaveJp { get; init; }

    public bool IsNew { get; init; }

    /// <summary>It has a place of its own, twice as high.</summary>
    public bool IsBig { get; init; }

    public string Description { get; init; } = "";

    /// <summary>The server of this game alone.</summary>
    public string EndPoint { get; init; } = "";

    public static LobbyGame Read(Dictionary<string, object?> game, bool isBig)
    {
        var id = JsonValueCheck.GetString(game, "id");
        return new(id, StatusOf(JsonValueCheck.GetString(game, "status")), id == Island ? IslandType : JsonValueCheck.GetInt(game, "gameType"))
        {
            JpClass = Enum.TryParse<GameJpClassType>(JsonValueCheck.GetString(game, "jpClass"), out var family) ? family : GameJpClassType.none,
            HaveJp = JsonValueCheck.GetInt(game, "haveJp"),
            IsNew = JsonValueCheck.GetInt(game, "isNew") == 1,
            IsBig = isBig,
            Description = JsonValueCheck.GetString(game, "description"),
            EndPoint = JsonValueCheck.GetString(game, "endPoint"),
        };
    }

    static LobbyGameStatus StatusOf(string text) => text switch
    {
        "online" => LobbyGameStatus.Online,
        "coming soon" => LobbyGameStatus.CommingSoon,
        _ => LobbyGameStatus.Offline,
    };
}
