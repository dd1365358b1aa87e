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

/// <summary>The table that a scene begins with, where no hall has led to it. All scenes share it.</summary>
public sealed class RoomDataParameter
{
    public string GameUrl { get; set; } = "";

    public string Token { get; set; } = "";

    public int GameId { get; set; }

    public int Room { get; set; }

    public int Number { get; set; }
}

/// <summary>Hands the picture of a jackpot's winner to whoever shows it.</summary>
public sealed class TableGameJackPotWin : Component
{
    public readonly StringEvent _SendAvatarURL = new();

    public void SendAvatarURL(string url) => _SendAvatarURL.Raise(url);
}
