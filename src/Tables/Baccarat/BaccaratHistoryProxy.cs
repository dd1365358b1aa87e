namespace BetGameModule;

/// <summary>One result.</summary>
/// <param name="winner">"dealer", "player" or "draw".</param>
/// <param name="points">Of the side that won.</param>
public sealed record BaccaratHistoryRoadData(
    string winner = "",
    bool isDealerPair = false,
    bool isPlayerPair = false,
    int points = 0,
    bool isDraw = false
);

/// <summary>
/// Lays what has been drawn at a table out as roads, one after the other in one grid. Each is painted before the next
/// takes its place.
/// </summary>
public sealed partial class BaccaratHistoryProxy : RoadProxy
{
    public const int Dealer = 1,
        Player = 2;

    /// <summary>
    /// For the big road, the big eye boy, the small road, the cockroach pig and the bead plate: whether it has more
    /// columns than that.
    /// </summary>
    public readonly BoolEvent[] _OnScrollControl = [new(), new(), new(), new(), new()];

    /// <summary>For each road, whether all of it fits.</summary>
    public readonly BoolEvent[] _OnBGControl = [new(), new(), new(), new(), new()];

    public readonly SceneEvent _OnTableHistoryEvent = new(),
        _OnPrepareReceiveData = new();
    public readonly SceneEvent _OnDrawBigRoad = new(),
        _OnDrawBigEyeBoy = new(),
        _OnDrawSmallRoad = new(),
        _OnDrawCockroaRoad = new(),
        _OnDrawBeadPlateRoad = new();
    public readonly IntListEvent _OnTotalResult = new(),
        _OnPredictTableInfoDealer = new(),
        _OnPredictTableInfoPlayer = new();

    /// <summary>The predictions, where only these were asked for.</summary>
    public readonly IntListEvent _OnPredictTableDealer = new(),
        _OnPredictTablePlayer = new();

    readonly int[] _pageCurrentShowCount = new int[5];

    public List<BaccaratHistoryRoadData> _BigRoadDataList { get; } = [];

    public List<int> _BigEyeDataList { get; } = [];

    public List<int> _SmallRoadDataList { get; } = [];

    public List<int> CockroachPigDataList { get; } = [];

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Asks only for what the roads would say next.</summary>
    public void GetTableHistoryData() =>
        TableHistoryCall.Ask(_RpcRequester, reply => Tell(reply, _OnPredictTableDealer, _OnPredictTablePlayer));

    /// <summary>All lists come with the newest first.</summary>
    public void ReceiveHistoryData(Dictionary<string, object?> result)
    {
        _OnPrepareReceiveData.Raise();
        if (result.Has("daLu"))
        {
            InitReset();
            _BigRoadDataList.AddRange(result.List<object?>("daLu").Reverse().OfType<Dictionary<string, object?>>().Select(Read));
            for (var i = 0; i < _BigRoadDataList.Count; i++)
                OrderListIndex(i, GetWinnerIndex(_BigRoadDataList[i].winner));
            Tell(0, _BigRoadDataList.Count, _OnDrawBigRoad);
            ResetTmp();
            SetBeadPlateRoad();
            Tell(4, _BigRoadDataList.Count, _OnDrawBeadPlateRoad);
        }

        Take(result, "daYanTzLu", _BigEyeDataList, 1, _OnDrawBigEyeBoy);
        Take(result, "shiauLu", _SmallRoadDataList, 2, _OnDrawSmallRoad);
        Take(result, "shiauJiangLu", CockroachPigDataList, 3, _OnDrawCockroaRoad);
        Tell(result, "resultCount", _OnTotalResult);
        Tell(result, _OnPredictTableInfoDealer, _OnPredictTableInfoPlayer);
        for (var road = 0; road < _pageMaxShowCount.Length; road++)
        {
            var isOver = _pageMaxShowCount[road] < _pageCurrentShowCount[road];
            _OnScrollControl[road].Raise(isOver);
            _OnBGControl[road].Raise(!isOver);
        }

        _OnTableHistoryEvent.Raise();
    }

    public static int GetWinnerIndex(string winner) =>
        winner switch
        {
            "dealer" => Dealer,
            "player" => Player,
            _ => 0,
        };

    /// <summary>A draw has no place of its own.</summary>
    public override void OrderListIndex(int index, int data)
    {
        if (data is Dealer or Player)
            base.OrderListIndex(index, data);
    }

    public void SetBeadPlateRoad() => FillColumns(_BigRoadDataList.Count);

    public void InitReset()
    {
        ResetTmp();
        _BigRoadDataList.Clear();
        foreach (var marks in new[] { _BigEyeDataList, _SmallRoadDataList, CockroachPigDataList })
            marks.Clear();
    }

    static BaccaratHistoryRoadData Read(Dictionary<string, object?> result)
    {
        var (winner, dealer, player) = (result.Text("win"), result.Map("dealer"), result.Map("player"));
        return new(
            winner,
            dealer.Flag("pair"),
            player.Flag("pair"),
            winner switch
            {
                "dealer" when dealer is not null => dealer.Int("points"),
                "player" when player is not null => player.Int("points"),
                _ => 0,
            },
            dealer.Flag("draw") || player.Flag("draw")
        );
    }

    static void Tell(Dictionary<string, object?> result, IntListEvent dealer, IntListEvent player)
    {
        Tell(result, "juangWenLu", dealer);
        Tell(result, "jianWenLu", player);
    }

    static void Tell(Dictionary<string, object?> result, string key, IntListEvent told)
    {
        if (result.Has(key))
            told.Raise([.. result.List<int>(key)]);
    }

    void Take(Dictionary<string, object?> result, string key, List<int> marks, int road, SceneEvent draw)
    {
        if (!result.Has(key))
            return;
        InitReset();
        marks.AddRange(result.List<int>(key).Reverse());
        for (var i = 0; i < marks.Count; i++)
            OrderListIndex(i, marks[i]);
        Tell(road, marks.Count, draw);
    }

    void Tell(int road, int count, SceneEvent draw)
    {
        _pageCurrentShowCount[road] = _DataOrderGroupList.Count;
        if (count > 0)
            draw.Raise();
    }
}
