namespace BetGameModule;

/// <summary>A card as the server tells it. 14 is the cut card; a card that was never dealt has no residue.</summary>
/// <param name="residue">How many cards are left in the shoe after it.</param>
public readonly record struct Baccarat_GamePlayerInfo(int value, int suit, int point, int belong, int residue)
{
    public const int Cut = 14;

    public Baccarat_PokerRank Rank => Baccarat_GameController.GetCurrentRank(suit);

    public static Baccarat_GamePlayerInfo[] ReadAll(Dictionary<string, object?>? from, string key) =>
        [
            .. from.List<object?>(key)
                .OfType<Dictionary<string, object?>>()
                .Select(static card => new Baccarat_GamePlayerInfo(
                    card.Int("value", 0),
                    card.Int("suit", 0),
                    card.Int("point", 0),
                    card.Int("belong", 0),
                    card.Int("residue", 0)
                )),
        ];
}

/// <summary>What the cards mean for the show.</summary>
/// <param name="isSixSeven">Both hands stand.</param>
/// <param name="isWhiteCardIndex">As which card of the round the cut card came out, from 1; 0 for not at all.</param>
public readonly record struct Baccarat_GameInfo(
    bool playerPair,
    bool bankerPair,
    bool bothPair,
    bool isNatural,
    bool isSixSeven,
    bool isPlayerOut,
    bool isBankerOut,
    int isWhiteCardIndex
);

/// <summary>One round's result.</summary>
public sealed class Baccarat_GameResponse
{
    public int _player_Point,
        _banker_Point,
        _round_Num,
        _burn_Num;

    /// <summary>As the server counts rounds and shoes.</summary>
    public int _cycle_Flag,
        _cycle_Idx,
        _cut_Idx;

    public Baccarat_GamePlayerInfo[] _player_Result = [],
        _banker_Result = [],
        _round_Seq = [],
        _burn_Seq = [];

    /// <summary>By the numbers of the seats.</summary>
    public Baccarat_GamePrizeInfo[] _allPlayerPrize = [];

    /// <summary>Of the whole table.</summary>
    public Baccarat_GamePrizeInfo _playerTotalPrize;

    public Baccarat_GameInfo _GameInfo;
    public readonly List<int> _WinPosition = [],
        _LosePosition = [],
        _PairWinPosition = [],
        _PairLosePosition = [];

    public Baccarat_GamePrizeInfo PrizeOf(int seat) => seat >= 0 && seat < _allPlayerPrize.Length ? _allPlayerPrize[seat] : default;
}

public class BaccaratResponseEvent : SceneEvent<Baccarat_GameResponse>;

public class BaccaratGamePlayerInfoListEvent : SceneEvent<List<Baccarat_GamePlayerInfo>>;
