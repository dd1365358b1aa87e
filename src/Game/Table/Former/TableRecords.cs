/// <summary>One of the older tables.</summary>
public sealed class Table
{
    public string status = "",
        tableId = "";
    public int countTimes,
        spectatorCounts;
    public long lastUpdate;
}

/// <summary>Who has won a table's jackpot; nobody when he doesn't sit there.</summary>
public sealed class JackPotWin
{
    public int JpWin;
    public BetModule.PlayerInfo? player;
}

/// <summary>Where a table is found, and with which key.</summary>
public struct GameTable()
{
    public string gameUrl = "",
        token = "";
    public int gameId,
        room,
        number;
}

/// <summary>The table that a scene begins with, where no hall has led to it. All scenes share it.</summary>
public sealed class RoomDataParameter
{
    public GameTable GameTable = new();

    public string GameUrl
    {
        get => GameTable.gameUrl;
        set => GameTable.gameUrl = value;
    }

    public string Token
    {
        get => GameTable.token;
        set => GameTable.token = value;
    }

    public int GameId
    {
        get => GameTable.gameId;
        set => GameTable.gameId = value;
    }

    public int Room
    {
        get => GameTable.room;
        set => GameTable.room = value;
    }

    public int Number
    {
        get => GameTable.number;
        set => GameTable.number = value;
    }
}

/// <summary>Hands the picture of a jackpot's winner to whoever shows it.</summary>
public sealed class TableGameJackPotWin : Component
{
    public readonly StringEvent _SendAvatarURL = new();

    public void SendAvatarURL(string url) => _SendAvatarURL.Raise(url);
}
