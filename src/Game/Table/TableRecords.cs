namespace BetGameModule;

/// <summary>One stake. Two are the same only when they are one object.</summary>
public sealed class BetChip
{
    /// <summary>The place on the cloth, from 0; -1 for none.</summary>
    public int Index = -1;

    public double Value;
}

/// <summary>What one player has just staked.</summary>
public sealed class BetChipPlayerInfo
{
    public string PlayerId = "";
    public List<BetChip> BetChipList = [];
}

public enum PlayerStatus
{
    Reset,
    New,
    Reserve,
    Back,
    Bet,
    Show,
    JP,
    Celebrate,
    Ready,
    Win,
    BigWin,
    Disconnect,
    Idle,
}

/// <summary>The names travel on the wire as they are.</summary>
public enum TableStatus
{
    reset,
    bet,
    settle,
    show,
    jp,
    celebrate,
    fix,
    begin,
    idle,
    betend,
    deal,
    sort,
    compare,
    prize,
}

/// <summary>Who sits in a seat; a free one has no id.</summary>
public sealed class PlayerData
{
    public PlayerStatus Status;
    public string Id = "",
        Name = "",
        Color = "",
        Avatar = "";
    public double Gold,
        Chip,
        TotalBet;
    public int Number = -1;
    public bool AutoBet;
    public List<BetChip> BetChipList = [];

    /// <summary>A code that the server has for the player himself.</summary>
    public string Hint = "";

    public void SetStatus(string text) => Status = GetStatus(text);

    public static PlayerStatus GetStatus(string text) => StatusWords.Read<PlayerStatus>(text);

    /// <summary>Some servers leave out what is 0, such as the number of the first seat.</summary>
    /// <param name="id">Snapshots, pushes and tables with a line of their own call the player by three names.</param>
    public static PlayerData Read(Dictionary<string, object?> player, string id = "playerUid")
    {
        var status = GetStatus(player.Text("status"));
        // Who comes in the middle of a show doesn't give its end away.
        var old = id == "uid" && status == PlayerStatus.Show ? "old" : "";
        return new PlayerData
        {
            Status = status,
            Id = player.Text(id),
            Name = player.Text("nickname"),
            Color = player.Text("color"),
            Avatar = player.Text("avatar"),
            Hint = player.Text("hint"),
            Gold = Math.Floor(player.Number(old.Length > 0 ? "oldGold" : "gold", 0)),
            Chip = Math.Floor(player.Number(old.Length > 0 ? "oldChip" : "chip", 0)),
            Number = player.Int("number", 0),
            AutoBet = player.Text("autoBet") == "Y",
            BetChipList = BetGameSelfBetController.TransformToBetChipList(player.List<double>("bet")),
        };
    }
}

public sealed class TableData
{
    public TableStatus Status;
    public string TableId = "",
        Topic = "",
        ChatTopic = "",
        SpinId = "";
    public int SpectatorCounts;
}

/// <summary>The winner of the jackpot in this round; nobody without an id.</summary>
public sealed record JackpotWinData(string Id = "", double WinScore = 0)
{
    /// <summary>On the wire it is the amount, then the player.</summary>
    public static JackpotWinData? Read(Dictionary<string, object?> from) =>
        from.GetValueOrDefault("jpWin") is List<object?> { Count: 2 } pair
            ? new(Convert.ToString(pair[1]) ?? "", Math.Floor(Convert.ToDouble(pair[0])))
            : null;
}

public class BetChipEvent : SceneEvent<BetChip>;

public class BetChipArrayEvent : SceneEvent<BetChip[]>;

public class BetChipListEvent : SceneEvent<List<BetChip>>;

public class BetChipPlayerInfoEvent : SceneEvent<BetChipPlayerInfo>;

public class PlayerDataEvent : SceneEvent<PlayerData>;

public class TableDataEvent : SceneEvent<TableData>;

public class JackpotWinDataEvent : SceneEvent<JackpotWinData>;
