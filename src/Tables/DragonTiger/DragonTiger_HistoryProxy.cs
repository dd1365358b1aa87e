namespace BetGameModule;

/// <param name="winner">1 and 2 for the sides, 0 as long as nobody has won.</param>
/// <param name="drawTimes">Ties that are written on the same mark.</param>
public readonly record struct DragonTigerHistoryRoadData(int winner, int drawTimes)
{
    /// <summary>Nothing has been yet.</summary>
    public DragonTigerHistoryRoadData()
        : this(-1, 0) { }
}

/// <summary>
/// Keeps what has been: a strip with the last results, and two roads for the panel. The roads are laid out one after the
/// other in one grid, and each is painted before the next takes its place.
/// </summary>
public sealed partial class DragonTiger_HistoryProxy : RoadProxy
{
    public const int BeadPlate = 0,
        BigRoad = 1;

    /// <summary>The strip has room for one result fewer.</summary>
    public required int _HistoryCount;

    /// <summary>By road: whether it has more columns than its view, and the opposite.</summary>
    public readonly BoolEvent[] _OnScrollControl = [new(), new()],
        _OnBGControl = [new(), new()];

    /// <summary>For all results, both sides, and ties.</summary>
    public readonly IntEvent[] _OnResultCount = [new(), new(), new(), new()];

    public readonly SceneEvent _OnInit = new(),
        _OnDrawBigRoad = new(),
        _OnDrawBeadPlateRoad = new();
    public readonly BoolEvent _OnPanel = new();

    readonly int[] _pageCurrentShowCount = new int[2];
    readonly List<int> _currentHistoryData = [];
    readonly RoutineSlot _opening;

    public DragonTiger_HistoryProxy() => _opening = new RoutineSlot(this);

    public required SceneObject _HistoryLayout { get; init; }

    /// <summary>The pictures of the roads.</summary>
    public List<SceneObject> _HistoryImage { get; } = [];

    /// <summary>The newest result comes first. Without any, all items of the strip are taken.</summary>
    public DragonTiger_HistoryRecordItem[] _HistoryItems { get; set; } = [];

    public List<DragonTigerHistoryRoadData> _BigRoadDataList { get; private set; } = [];

    public List<DragonTigerHistoryRoadData> _BeadPlateRoadDataList { get; private set; } = [];

    /// <summary>All winners of the shoe, the oldest first.</summary>
    public List<int> _GameDataList { get; private set; } = [];

    public void OnInit()
    {
        if (_HistoryItems.Length == 0)
            _HistoryItems = [.. _HistoryLayout.FindAll<DragonTiger_HistoryRecordItem>(hiddenToo: true)];
        foreach (var item in _HistoryItems)
            item.OnInit();
    }

    public void ReceiveSpinHistoryData(Dictionary<string, object?>? lastRoll)
    {
        OnInit();
        if (ResultsOf(lastRoll.Map("symbolRecord")) is { } results)
        {
            _currentHistoryData.Clear();
            _currentHistoryData.AddRange(results.Reverse().Take(_HistoryCount - 1));
        }

        ShowStrip();
    }

    public void GameSpinData(int result)
    {
        _currentHistoryData.Insert(0, result);
        if (_currentHistoryData.Count >= _HistoryCount)
            _currentHistoryData.RemoveAt(_currentHistoryData.Count - 1);
        ShowStrip();
        _HistoryItems.FirstOrDefault()?.Get<StateMachine>()?.Trigger("Win");
    }

    public void GamePanelHistoryInit()
    {
        _currentHistoryData.Clear();
        foreach (var item in _HistoryItems)
            item.OnInit();
    }

    public void ParseHistory(Dictionary<string, object?>? spin)
    {
        if (ResultsOf(spin.Map("symbolRecord")) is { } results)
            _GameDataList = [.. results.Select(GetGameType)];
    }

    public void RecviceLastRollHistroy(Dictionary<string, object?>? lastRoll) => ParseHistory(lastRoll);

    public void SetSymbolRecordHistroy(Dictionary<string, object?>? reply) => ParseHistory(reply.Map("spinData"));

    public void ReceiveHistoryData(Dictionary<string, object?> record)
    {
        if (ResultsOf(record) is { } results)
            _GameDataList = [.. results.Select(GetGameType)];
        OpenHistoryPanel();
    }

    public void AddHistroyData(int result) => _GameDataList.Add(GetGameType(result));

    /// <summary>The winner's number on the roads.</summary>
    public static int GetGameType(int result) =>
        result switch
        {
            0 => 1,
            1 => 2,
            2 => 0,
            _ => -1,
        };

    public void HistoryInit()
    {
        _GameDataList.Clear();
        InitReset();
    }

    public void OpenHistoryPanel()
    {
        _OnInit.Raise();
        Clear();
        InitReset();
        _BigRoadDataList = GetBigRoadList();
        for (var i = 0; i < _BigRoadDataList.Count; i++)
            OrderListIndex(i, _BigRoadDataList[i].winner);
        if (_BigRoadDataList.Count > 0)
            _OnDrawBigRoad.Raise();
        _pageCurrentShowCount[BigRoad] = _DataOrderGroupList.Count;
        _BeadPlateRoadDataList = GetBeadPlateRoadList();
        ResetTmp();
        SetBeadPlateRoad();
        if (_BeadPlateRoadDataList.Count > 0)
            _OnDrawBeadPlateRoad.Raise();
        _pageCurrentShowCount[BeadPlate] = _DataOrderGroupList.Count;
        SetTotalResult();
        _opening.Replace(Open());
    }

    /// <summary>The pictures go with it.</summary>
    public void CloseHistoryPanel()
    {
        Clear();
        _OnPanel.Raise(false);
    }

    public void SetScrollRectPosition()
    {
        for (var road = 0; road < _pageMaxShowCount.Length; road++)
        {
            var isFull = _pageMaxShowCount[road] < _pageCurrentShowCount[road];
            _OnScrollControl[road].Raise(isFull);
            _OnBGControl[road].Raise(!isFull);
        }
    }

    public void SetTotalResult()
    {
        _OnResultCount[0].Raise(_BeadPlateRoadDataList.Count);
        foreach (var (place, winner) in new[] { 1, 2, 0 }.Index())
            _OnResultCount[place + 1].Raise(_BeadPlateRoadDataList.Count(cell => cell.winner == winner));
    }

    public void InitReset()
    {
        ResetTmp();
        _BigRoadDataList.Clear();
        _BeadPlateRoadDataList.Clear();
    }

    /// <summary>Ties are written on the win before them; those that come first wait for one.</summary>
    public List<DragonTigerHistoryRoadData> GetBigRoadList()
    {
        List<DragonTigerHistoryRoadData> cells = [];
        foreach (var winner in _GameDataList)
        {
            var last = cells.Count > 0 ? cells[^1] : new();
            if (winner is 1 or 2)
            {
                if (last.winner == 0)
                    cells[^1] = last with { winner = winner };
                else
                    cells.Add(new(winner, 0));
            }
            else if (winner == 0)
            {
                if (cells.Count > 0)
                    cells[^1] = last with { drawTimes = last.drawTimes + 1 };
                else
                    cells.Add(new(0, 1));
            }
        }

        return cells;
    }

    /// <summary>Ties have marks of their own there.</summary>
    public List<DragonTigerHistoryRoadData> GetBeadPlateRoadList() =>
        [.. _GameDataList.Select(static winner => new DragonTigerHistoryRoadData(winner, 0))];

    public void SetBeadPlateRoad() => FillColumns(_BeadPlateRoadDataList.Count);

    void Clear() => _HistoryImage.ForEach(static image => image.Size = Vector2.Zero);

    /// <returns>Nothing where the record tells no history.</returns>
    static IEnumerable<int>? ResultsOf(Dictionary<string, object?>? record) =>
        record is null || !record.ContainsKey("history")
            ? null
            : record.Maps("history").Where(static round => round.ContainsKey("result")).Select(static round => round.Int("result"));

    void ShowStrip()
    {
        foreach (var (item, result) in _HistoryItems.Zip(_currentHistoryData))
            item.SetView(result);
    }

    IEnumerator<Wait> Open()
    {
        _OnPanel.Raise(true);
        yield return Wait.Seconds(0.05);
        SetScrollRectPosition();
    }
}
