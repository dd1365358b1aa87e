using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <summary>What a hand is worth as it lies.</summary>
public enum NiuNiuWinType
{
    None,
    One,
    Two,
    Three,
    Four,
    Five,
    Six,
    Seven,
    Eight,
    Nine,
    NiuNiu,
    SpNiuNiu,
}

/// <param name="suit">From 1.</param>
public readonly record struct NiuNiuPokerInfo(int value, int suit, int point)
{
    public static NiuNiuPokerInfo[]? ReadAll(Dictionary<string, object?>? from, string key) =>
        from?.GetValueOrDefault(key) is List<object?> cards
            ?
            [
                .. cards
                    .OfType<Dictionary<string, object?>>()
                    .Select(static card => new NiuNiuPokerInfo(card.Int("value", 0), card.Int("suit", 0), card.Int("point", 0))),
            ]
            : null;
}

/// <summary>The cards that a seat was dealt.</summary>
public sealed class NiuNiuPlayersPokerInfo
{
    public bool _isDealer;
    public NiuNiuPokerInfo[]? _PlayerPokerInfo;
}

/// <summary>A seat's cards as they are laid, and as they would be best: the niu first.</summary>
public sealed class NiuNiuPlayersHandInfo
{
    public bool _isBanker,
        _isWatch;
    public NiuNiuWinType _curTypeRank,
        _bestTypeRank;
    public NiuNiuPokerInfo[]? _CurrentHandPokerInfo,
        _BestHandPokerInfo;
}

/// <summary>1 is paid by the dealer, 2 pays him.</summary>
public sealed class NiuNiuPrizeInfo
{
    public int type;
    public double total_win;
}

/// <summary>A round. All lists go by the seats; the dealer comes last. What has not been told yet is null.</summary>
public sealed class NiuNiuGameResponse
{
    public NiuNiuPlayersPokerInfo[]? _PlayersDealInfo;
    public NiuNiuPlayersHandInfo?[]? _PlayersHandInfo;
    public List<NiuNiuPrizeInfo> _PlayersPrizeInfo = [];
    public double _BankerWin;
}

public class NiuNiuGameResponseEvent : SceneEvent<NiuNiuGameResponse>;

public class NiuNiuPokerClickEvent : SceneEvent<NiuNiuPokerInfo, bool>;

public class NiuNiuWinTypeEvent : SceneEvent<NiuNiuWinType>;

/// <summary>Holds the round, and knows what a hand is worth.</summary>
public sealed class NiuNiuGameProbability : MonoSingleton<NiuNiuGameProbability>
{
    /// <summary>Where the dealer stands in the server's lists; nowhere until the scene says it.</summary>
    public int bankerToDealDataNum = -1;

    public readonly SceneEvent _OnAwake = new();

    NiuNiuPlayersHandInfo?[] _handAllPlayerInfoArray = [];

    public NiuNiuGameResponse? GameResponse { get; private set; }

    public static NiuNiuPokerRank GetCurrentRank(int suit) => (NiuNiuPokerRank)(suit - 1);

    /// <param name="type">As the server counts.</param>
    public static NiuNiuWinType GetWinType(int type) => (NiuNiuWinType)type;

    public static bool CheckPlayerHasPlay(NiuNiuPlayersPokerInfo? info) => info?._PlayerPokerInfo is { Length: > 0 };

    public static bool CheckPlayerHasPlay(NiuNiuPlayersHandInfo? info) => info?._CurrentHandPokerInfo is { Length: > 0 };

    /// <summary>Looks for no other order of the cards: a niu that isn't laid first is none.</summary>
    public static NiuNiuWinType GetAllCardWinType(IReadOnlyCollection<NiuNiuPokerInfo> cards)
    {
        if (cards.All(static card => card.value > 10))
            return NiuNiuWinType.SpNiuNiu;
        if (cards.Take(Niu).Sum(static card => card.point) % 10 != 0)
            return NiuNiuWinType.None;
        return cards.Sum(static card => card.point) % 10 is > 0 and var points ? (NiuNiuWinType)points : NiuNiuWinType.NiuNiu;
    }

    /// <summary>Whether the card that decides is among the two that count.</summary>
    public static bool GetBetterGroupCard(IEnumerable<NiuNiuPokerInfo> handCard, NiuNiuPokerInfo[] betterCard)
    {
        var group = NiuNiuGroupCardProcessor.Instance;
        return betterCard is [.., var last]
            && handCard
                .Take(group.GameParameter.GroupCardCount)
                .Skip(group.CanClickCardLimit)
                .Any(card => (card.suit, card.value) == (last.suit, last.value));
    }

    public static List<object?> SetSpinData(IEnumerable<NiuNiuPokerInfo> cards) =>
        [
            .. cards.Select(static card => new Dictionary<string, object?>
            {
                ["value"] = card.value,
                ["point"] = card.point,
                ["suit"] = card.suit,
            }),
        ];

    public void SetGameResponse(Dictionary<string, object?> data)
    {
        var response = new NiuNiuGameResponse
        {
            _PlayersDealInfo = ReadSeats(data, "deal", static (seat, isDealer) =>
                new NiuNiuPlayersPokerInfo { _PlayerPokerInfo = NiuNiuPokerInfo.ReadAll(seat, "hand"), _isDealer = isDealer }
            ),
            _PlayersHandInfo = ReadSeats(data, "hand_info", ReadHand),
            _PlayersPrizeInfo =
            [
                .. data.List<object?>("prize")
                    .Select(static prize => prize as Dictionary<string, object?>)
                    .Select(static prize => new NiuNiuPrizeInfo { type = prize.Int("type", 0), total_win = prize.Number("total_win", 0) }),
            ],
            _BankerWin = data.Number("bankerWin", 0),
        };
        GameResponse = response;
    }

    public void SetTableEntryStart() => _handAllPlayerInfoArray = new NiuNiuPlayersHandInfo?[Hand];

    public void SetTableEntryGameResponse(int seatNumber, Dictionary<string, object?>? sp)
    {
        if (seatNumber < 1 || seatNumber > _handAllPlayerInfoArray.Length)
            return;
        _handAllPlayerInfoArray[seatNumber - 1] = new NiuNiuPlayersHandInfo
        {
            _isWatch = !sp.Has("bestRank"),
            _bestTypeRank = RankOf(sp, "bestRank"),
            _CurrentHandPokerInfo = NiuNiuPokerInfo.ReadAll(sp, "hand"),
            _BestHandPokerInfo = NiuNiuPokerInfo.ReadAll(sp, "bestHand"),
        };
    }

    public void SetTableEntryStop()
    {
        if (bankerToDealDataNum >= 0 && bankerToDealDataNum < _handAllPlayerInfoArray.Length)
            _handAllPlayerInfoArray[bankerToDealDataNum] = new NiuNiuPlayersHandInfo { _isBanker = true };
        GameResponse = new NiuNiuGameResponse { _PlayersHandInfo = _handAllPlayerInfoArray };
    }

    public void ClearGameResponse() => GameResponse = null;

    /// <summary>A round as text, for developers.</summary>
    public string TestStr { private get; set; } = "";

    public void Test()
    {
        if (TestStr.Length > 0 && JsonText.ReadMap(TestStr) is { } round)
            SetGameResponse(round);
    }

    /// <summary>Everybody is dealt what is best for him, in its order.</summary>
    public void TestChangeData()
    {
        if (GameResponse is not { _PlayersDealInfo: { } deals, _PlayersHandInfo: { } hands } || deals.Length != hands.Length)
            return;
        foreach (var (dealt, hand) in deals.Zip(hands))
            dealt._PlayerPokerInfo = hand?._BestHandPokerInfo;
    }

    protected override void Created()
    {
        base.Created();
        _OnAwake.Raise();
    }

    /// <summary>One entry for each seat; null where the server says nothing of it.</summary>
    T[]? ReadSeats<T>(Dictionary<string, object?> data, string key, Func<Dictionary<string, object?>?, bool, T> read) =>
        data.Has(key)
            ? [.. data.List<object?>(key).Select((seat, i) => read(seat as Dictionary<string, object?>, i == bankerToDealDataNum))]
            : null;

    static NiuNiuWinType RankOf(Dictionary<string, object?>? hand, string key) => hand.Has(key) ? GetWinType(hand.Int(key)) : default;

    static NiuNiuPlayersHandInfo ReadHand(Dictionary<string, object?>? hand, bool isBanker) =>
        new()
        {
            _isBanker = isBanker,
            _isWatch = hand is null,
            _curTypeRank = RankOf(hand, "cur_type_rank"),
            _bestTypeRank = RankOf(hand, "best_type_rank"),
            _CurrentHandPokerInfo = NiuNiuPokerInfo.ReadAll(hand, "cur_hand"),
            _BestHandPokerInfo = NiuNiuPokerInfo.ReadAll(hand, "best_hand"),
        };
}
