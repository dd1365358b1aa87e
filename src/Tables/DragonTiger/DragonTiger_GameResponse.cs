namespace BetGameModule;

/// <summary>A card as the server tells it.</summary>
/// <param name="belong">Where it goes: 1 to the dragon, 2 to the tiger, 3 away unseen. 4 is the red card.</param>
/// <param name="residue">How many cards are left in the shoe after it.</param>
public readonly record struct BET_POKER_CARD_DATA(int value, int suit, int point, int belong, int residue)
{
    public const int Dragon = 1,
        Tiger = 2,
        Burnt = 3,
        Red = 4;

    public static BET_POKER_CARD_DATA Read(Dictionary<string, object?>? card) =>
        new(card.Int("value"), card.Int("suit"), card.Int("point"), card.Int("belong"), card.Int("residue"));
}

/// <summary>What a reply tells of the shoe.</summary>
public sealed class DragonTiger_PokerInfo
{
    public int cycle_flag,
        cycle_idx,
        first_game_flag;

    /// <summary>So many cards are dealt in this round; one more may be told, when it is the red one.</summary>
    public int round_num;

    public List<BET_POKER_CARD_DATA> round_seq = [];

    /// <summary>So many are put away after a shuffle, the first one face up.</summary>
    public int burn_num;

    public List<BET_POKER_CARD_DATA> burn_seq = [];

    public static DragonTiger_PokerInfo Read(Dictionary<string, object?>? info) =>
        new()
        {
            cycle_flag = info.Int("cycle_flag", 0),
            cycle_idx = info.Int("cycle_idx", 0),
            first_game_flag = info.Int("first_game_flag", 0),
            round_num = info.Int("round_num", 0),
            round_seq = Cards(info, "round_seq"),
            burn_num = info.Int("burn_num", 0),
            burn_seq = Cards(info, "burn_seq"),
        };

    static List<BET_POKER_CARD_DATA> Cards(Dictionary<string, object?>? info, string key) =>
        [.. info.Maps(key).Select(BET_POKER_CARD_DATA.Read)];
}

/// <summary>A round as it was told, before it is made ready for the show.</summary>
public sealed class DragonTiger_MainData
{
    public DragonTiger_PokerInfo pokerInfo = new();

    public int player_point,
        banker_point,
        total_bet;

    public BET_POKER_CARD_DATA player_result,
        banker_result;

    public BET_PRIZE_STRUCT_DATA main_prize_data;
}

/// <summary>A round as it is shown.</summary>
public sealed class DragonTigerGameResponse
{
    public DragonTiger_PokerInfo pokerInfo = new();

    /// <summary>The dragon has the player's place on the wire, and the tiger the banker's.</summary>
    public int player_point,
        banker_point;

    public BET_POKER_CARD_DATA player_result,
        banker_result;

    /// <summary>By place: 1 where the round was won, whatever lies there.</summary>
    public int[] _BetHitFlag = [];

    /// <summary>By place: what comes back, with the stake.</summary>
    public double[] _BetWinCondition = [];

    public double _TotalWin;

    /// <summary>The stake on the tie is paid.</summary>
    public bool _IsDraw;

    /// <summary>A new shoe follows.</summary>
    public bool _IsShuffling;
}

/// <summary>The first cards of a new shoe.</summary>
public sealed class DragonTigerShuffleResponse
{
    public DragonTiger_PokerInfo pokerInfo = new();
}

public class DragonTigerGameResponseEvent : SceneEvent<DragonTigerGameResponse>;

public class DragonTigerShuffleResponseEvent : SceneEvent<DragonTigerShuffleResponse>;
