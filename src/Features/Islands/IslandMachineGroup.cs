/// <summary>The islands from near, one beside the other: the player goes from jetty to jetty.</summary>
public sealed class IslandMachineGroup : Component
{
    public required IslandMachineList _islandMachineList { get; init; }

    public required PageView _scrollSnap { get; init; }

    /// <summary>Makes the pages.</summary>
    public required Pool _machineGroup { get; init; }

    /// <summary>A machine was chosen: with its place on the island.</summary>
    public readonly IntEvent _OpenMachineInfoUIEvent = new();

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>A large win was seen: with the island and the machine's place there.</summary>
    public readonly StringIntEvent _machineStopBigWinEvent = new();

    readonly List<IslandMachineGroupPage> _machineObjects = [];
    IslandMachineData _nowIslandMachineData = new();

    public string IslandID => _nowIslandMachineData.islandId;

    public int IslandSeries => _nowIslandMachineData.series;

    static PlayerProxy.PlayerMachineInfo Player => PlayerProxy.Instance._PlayerMachineInfo;

    public void OpenMachineGroupUI(IslandMachineData islandData)
    {
        GoTo(islandData);
        if (islandData.seatMacList.Count > 0)
            SetPages();
        _scrollSnap.GoTo(islandData.number - 1, atOnce: true);
        SetGroupDataShow(islandData.number - 1);
        OpenPanel();
    }

    /// <summary>The hall was read anew while the player stands on an island.</summary>
    public void Refresh()
    {
        if (IslandID.Length == 0)
            return;
        if (Find(_nowIslandMachineData.number) is not { } island)
        {
            ClosePanel();
            return;
        }

        GoTo(island);
        SetPages();
        // Where there are more islands now, or fewer, the pages are new and begin with the first one.
        if (_scrollSnap.Current != island.number - 1)
            _scrollSnap.GoTo(island.number - 1, atOnce: true);
        SetGroupDataShow(island.number - 1);
    }

    public List<IslandMachineSeatData> GetAllSeatMachine() => _nowIslandMachineData.seatMacList;

    public IslandMachineSeatData? GetNowSeatMachine(int number) => GetAllSeatMachine().Find(seat => seat.seatNumber == number);

    /// <summary>The player has gone on to another island.</summary>
    public void SetPageText(int page)
    {
        if (Find(page + 1) is { } island)
            GoTo(island);
    }

    /// <summary>Shows a page and its neighbours.</summary>
    public void SetGroupDataShow(int index)
    {
        for (var page = Math.Max(0, index - 1); page <= Math.Min(index + 1, _machineObjects.Count - 1); page++)
        {
            if (_machineObjects[page].Owner.Active)
                continue;
            _machineObjects[page].Owner.Active = Find(page + 1) is not null;
            ResetPage(page);
        }
    }

    /// <summary>Something has changed on that island; the first has 0. One that was never seen is filled when it is.</summary>
    public void ResetPage(int number)
    {
        if (_machineObjects.Find(page => page.MachinePages == number) is { Owner.Active: true } page && Find(number + 1) is { } island)
            page.SetMachineDatas(island, number + 1);
    }

    public void OpenMachineInfoUI(string gameId, int seatNumber) => _OpenMachineInfoUIEvent.Raise(seatNumber);

    /// <param name="island">The island's number, since coins fly on those beside it, too; by default the one before the player.</param>
    public void MachineStopBigWin(int seatNumber, int? island = null) =>
        _machineStopBigWinEvent.Raise(island is { } number ? Find(number)?.islandId ?? "" : IslandID, seatNumber);

    public void OpenPanel() => _OpenPanel.Raise();

    public void ClosePanel()
    {
        GoTo(new());
        _ClosePanel.Raise();
    }

    /// <summary>What the player reads of jackpots and wins is that of the island before him.</summary>
    void GoTo(IslandMachineData island)
    {
        _nowIslandMachineData = island;
        (Player.islandId, Player.islandSeries) = (island.islandId, island.series);
    }

    IslandMachineData? Find(int number) => _islandMachineList.NowIslandList.FirstOrDefault(island => island.number == number);

    /// <summary>As many pages as there are islands. Those out of sight are hidden until the player comes near.</summary>
    void SetPages()
    {
        var count = _islandMachineList.NowIslandList.Count;
        if (_machineObjects.Count != count)
        {
            _scrollSnap.Clear();
            _machineObjects.Clear();
            for (var page = 0; page < count; page++)
            {
                var item = _machineGroup.Spawn(_scrollSnap.Content);
                item.Active = false;
                _machineObjects.Add(item.Get<IslandMachineGroupPage>()!);
                _machineObjects[page].MachinePages = page;
                _machineObjects[page].SetPositionZero();
            }
        }

        for (var page = 0; page < count; page++)
        {
            // Its island may be gone while another has come.
            if (Find(page + 1) is null)
                _machineObjects[page].Owner.Active = false;
            ResetPage(page);
        }
    }
}

/// <summary>One island from near.</summary>
public sealed class IslandMachineGroupPage : SeatPage
{
    public required IslandMachinePlatformParameter _platformParameter { get; init; }

    /// <summary>In the order of the seats.</summary>
    public required IslandMachineGroupSeatUI[] IslandMachineGroupSeatUI { get; init; }

    public readonly SpriteEvent _bgEvent = new();
    public readonly IntEvent _OnMachineIndex = new(),
        _OnBetLevel = new();
    public readonly StringEvent _OnIslandId = new(),
        OnTitle = new();

    public void SetMachineDatas(IslandMachineData data, int groupIndex)
    {
        if (_platformParameter.GetSeriesGroupBGSprite(data.series) is { } background)
            _bgEvent.Raise(background);
        OnTitle.Raise($"{Wording.Of(_platformParameter.GetSeriesMultiLanguage(data.series))} {data.number}");
        _OnMachineIndex.Raise(data.number);
        _OnIslandId.Raise(data.islandId);
        _OnBetLevel.Raise(PlayerProxy.Instance.BetLevel);
        foreach (var (place, tile) in IslandMachineGroupSeatUI.Index())
            tile.SetMachineInfo(data.seatMacList.ElementAtOrDefault(place), groupIndex);
    }
}
