/// <summary>All islands of the player's room, and who sits there.</summary>
public sealed class IslandMachineList() : SeatList<IslandMachineData>(perPage: 6)
{
    public const string Path = "/api/island/list";

    /// <summary>An island was chosen.</summary>
    public readonly IslandMachineDataEvent _OpenMachineInfoUIEvent = new();

    /// <summary>The hall was answered, whatever the answer.</summary>
    public readonly SceneEvent _OnAPIDoneEvent = new();

    /// <summary>A seat has changed: with the place of its island, from 0.</summary>
    public readonly IntEvent _GettedRealTimeDatabase = new();

    public StringEvent _PlayNow => OnPlayNow;

    string _islandId = "";

    public IReadOnlyList<IslandMachineData> NowIslandList => AllMachine;

    protected override void Created()
    {
        base.Created();
        World.Notices.FocusChanged.Add(Refresh);
    }

    protected override void Destroyed()
    {
        World.Notices.FocusChanged.Remove(Refresh);
        base.Destroyed();
    }

    /// <param name="islandId">Only that one; all by default.</param>
    public void GetIslandMachineList(string islandId = "")
    {
        _islandId = islandId;
        GetMachineList();
    }

    public void ChangeHallType(int hallType) => HallManager.Instance.ChangeHallType(hallType);

    public void OpenMachineInfoUI(string islandId)
    {
        if (AllMachine.FirstOrDefault(island => island.islandId == islandId) is { } chosen)
            _OpenMachineInfoUIEvent.Raise(chosen);
    }

    /// <summary>Any free machine, whichever game it has. Before the islands are listed only the server knows whether there is one.</summary>
    public override void EnterNow()
    {
        string[] games = IsKnown
            ?
            [
                .. AllMachine
                    .SelectMany(static island => island.seatMacList)
                    .Where(static seat => seat.status == "free")
                    .Select(static seat => seat.gameId),
            ]
            : Player._PlayerMachineInfo.islandGameId;
        if (games.Length > 0)
            OnPlayNow.Raise(World.Chance.Pick(games));
        else
            Refusals.Prompt(_noFreeMachineMsgKey);
    }

    /// <summary>Somebody came to a machine, left it, or won there.</summary>
    public void RealTimeSlotMachineValueChanged(IslandMachineSeatData islandSeatData)
    {
        var island = Of(islandSeatData.gameId, islandSeatData.number, out var place);
        if (island is not null)
        {
            var known = island.seatMacList[place];
            (islandSeatData.seatNumber, islandSeatData.machineId) = (known.seatNumber, known.machineId);
            island.seatMacList[place] = islandSeatData;
            if (islandSeatData.action != "win")
                Change(island);
            else if (Owner.ActiveInTree)
                (TileOf(island, isSeen: false) as IslandMachineGroupUI)?.SetWinItem(place, islandSeatData);
        }

        _GettedRealTimeDatabase.Raise(island is null ? 0 : island.number - 1);
    }

    /// <summary>The win was seen.</summary>
    public void StopBigWin(string gameId, int number)
    {
        if (Of(gameId, number, out var place) is { } island)
            island.seatMacList[place].action = "";
    }

    /// <summary>For developers: much was won at the first, the fifth or the tenth machine of a game.</summary>
    public void TestWin1() => TestWin(1);

    public void TestWin2() => TestWin(5);

    public void TestWin3() => TestWin(10);

    void TestWin(int number) =>
        RealTimeSlotMachineValueChanged(
            new()
            {
                action = "win",
                gameId = "8003",
                number = number,
                status = "reserve",
            }
        );

    protected override void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished)
    {
        var seat = Player._PlayerMachineInfo;
        (seat.island, seat.islandId, seat.islandSeries) = (true, "", 0);
        var body = new Dictionary<string, object?> { ["room"] = Player.BetLevel };
        if (_islandId.Length > 0)
            body["islandId"] = _islandId;
        _rpcRequester.Request(
            Path,
            "POST",
            body,
            null,
            take,
            error => refuse(error),
            finished: () =>
            {
                finished();
                _OnAPIDoneEvent.Raise();
            }
        );
    }

    protected override IEnumerable<IslandMachineData> Read(Dictionary<string, object?> reply)
    {
        if (reply.Has("gameIdList"))
            Player._PlayerMachineInfo.islandGameId = reply.List<string>("gameIdList");
        return reply.Maps("list").Select(IslandMachineData.Read);
    }

    protected override bool IsFree(IslandMachineData place) => place.seatMacList.Exists(static seat => seat.status == "free");

    protected override string NameOf(IslandMachineData place) => place.islandId;

    /// <summary>Whoever has looked at another window finds the hall as it is now.</summary>
    void Refresh(bool isBack)
    {
        if (isBack)
            GetIslandMachineList();
    }

    IslandMachineData? Of(string gameId, int number, out int place)
    {
        foreach (var island in AllMachine)
            if ((place = island.PlaceOf(gameId, number)) >= 0)
                return island;
        place = -1;
        return null;
    }
}
