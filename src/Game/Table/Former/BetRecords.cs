namespace BetModule;

public enum GameType
{
    Server,
    Single,
    None,
}

public enum PlayerStatus
{
    bet,
    ready,
    reserve,
    disconnect,
}

/// <summary>The names travel on the wire as they are.</summary>
public enum TableStatus
{
    bet,
    settle,
    show,
    jp,
    celebrate,
}

/// <summary>A player at one of the older tables.</summary>
public sealed class PlayerInfo
{
    public string PlayerID = "",
        PlayerColor = "";
    public double Gold,
        Chip;

    /// <summary>"ready" and "reserve" are shown.</summary>
    public string Status = "";

    /// <summary>One amount for each place.</summary>
    public int[] Bet = [];

    /// <summary>The seat, as the server counts, and as the screen does: there the player himself is 0.</summary>
    public int Number,
        Index;

    public bool Ready;
    public string Avatar = "";
    public bool AutoBet;
    public string NickName = "",
        Hint = "";
}

public sealed class PlayerData
{
    public int[]? LastBet;
}

/// <summary>One bet, or several at once.</summary>
public sealed class BetInfo
{
    public string PlayerID = "";
    public int loc,
        bet,
        betValue;
    public int[]? locArray,
        betArray,
        betValueArray;

    /// <summary>Which of several senders takes it; -1 for the only one.</summary>
    public int betIndex = -1;
}

/// <summary>What a round has brought.</summary>
public sealed class TransmitData
{
    public int total_bet;
    public int[]? total_bet_condition,
        player_total_bet;
    public Rand_Result_prize? total_rand_Result_Prizes;

    /// <summary>By the numbers of the seats.</summary>
    public Rand_Result_prize[]? rand_Result_Prizes;
}

public sealed class Rand_Result_prize
{
    public int[]? hit_flag,
        win_condition;
    public int total_win;
}

public sealed class Two_Dimensional_Array
{
    public int[]? array;
    public string[]? HorseNameArray;
}

public sealed class Audios_Array
{
    public List<AudioClip> audios = [];
}

public record struct ErrorInfo(string Code, string Title, string Message, string URL);
