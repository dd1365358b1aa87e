/// <summary>Machines of one price.</summary>
public sealed class FishTableData
{
    /// <summary>
    /// The price that binds these machines together. Tabs, conditions and the choice of hall find
    /// them by this number, not by position.
    /// </summary>
    public int tableRatio;
    public List<FishTableListData> tableList = [];
}

/// <summary>
/// One machine with its seats, as the server lists it.
/// </summary>
public sealed class FishTableListData
{
    public string tableId = "";

    /// <summary>"Y" where seats can be held.</summary>
    public string canBeHold = "";

    /// <summary>"all", or "gold" where only gold is taken.</summary>
    public string changeType = "";

    public List<FishSeatListData> seatList = [];

    /// <summary>
    /// One free seat is enough. Held seats don't count, and a machine without seats is not free.
    /// </summary>
    public bool isFree => seatList.Exists(static seat => seat.status == "free");

    public static FishTableListData Read(Dictionary<string, object?> row)
    {
        // The defaults are set before Take gets the fields by reference, so they stand wherever it
        // writes nothing.
        var table = new FishTableListData
        {
            tableId = row.Text("tableId"),
            canBeHold = "Y",
            changeType = "all",
        };
        row.Take("canBeHold", ref table.canBeHold);
        row.Take("changeType", ref table.changeType);
        // Each seat is given its table's id, which is not read from its own row. FishMachineInfoUI
        // needs it there to know the seat's place among all machines.
        table.seatList =
        [
            .. row.Maps("seatList")
                .Select(seat => new FishSeatListData
                {
                    tableId = table.tableId,
                    id = seat.Text("id"),
                    seatNumber = seat.Int("seatNumber"),
                    status = seat.Text("status"),
                    isShut = seat.Flag("isShut"),
                    playerInfo = PlayerInfoData.Read<FishPlayerInfoData>(seat.Map("playerInfo")),
                }),
        ];
        return table;
    }
}

/// <summary>One price that can be chosen.</summary>
public sealed class FishRatioIndexData
{
    /// <summary>
    /// Filled by Read from the room at the same position.
    /// </summary>
    public int ratio;
    public readonly SceneEvent _clickRatioIndexEvent = new();
    public readonly IntEvent _ratioValueEvent = new();
}

/// <summary>The fish machines of a game, with their seats. Those of one price are seen at a time.</summary>
public sealed class FishMachineList : SeatList<FishTableListData>
{
    public FishRatioIndexData[] _FishRatioIndexDatas = [new(), new(), new()];

    /// <summary>A seat was chosen: its machine and its number.</summary>
    public readonly StringIntEvent _OpenMachineInfoUIEvent = new();

    /// <summary>The player wants any seat: with the game and what a shot costs.</summary>
    public readonly StringIntEvent _PlayNow = new();

    /// <summary>
    /// The same event as OnChange under a second name, so handlers added to either are called
    /// together.
    /// </summary>
    public SceneEvent _GettedRealTimeDatabase => OnChange;

    public readonly IntEvent _SetCurrentRatio = new(),
        _VipCondition = new();

    /// <summary>Seen where everybody may play, and where only VIPs may.</summary>
    public SceneObject? _vipSpace,
        _vipLimit;

    /// <summary>
    /// Holds the wait before all machines are shown again. It is made in the constructor because it
    /// needs this list as its owner.
    /// </summary>
    readonly RoutineSlot _back;
    int _currentRatio;

    public FishMachineList()
        : base(perPage: 3)
    {
        _back = new RoutineSlot(this);
        // Joins game and price into one text for OnPlayNow: game "a" at 5 gives "a_5".
        _PlayNow.Add((game, ratio) => OnPlayNow.Raise($"{game}_{ratio}"));
        // The last free seat may have been taken while the player looked for one.
        OnChange.Add(CheckFreeMachine);
        // A closed hall has no machines, whatever price is chosen there.
        _OnGameNotOpenPanel.Add(isClosed =>
        {
            if (isClosed)
                AllRoom = [];
        });
    }

    /// <summary>
    /// All machines of the game by price, shown or not. Read replaces the whole list, and a closed
    /// hall empties it.
    /// </summary>
    public List<FishTableData> AllRoom { get; private set; } = [];

    public List<FishConditionData> TableConditionList { get; private set; } = [];

    public IReadOnlyList<FishTableListData> nowTableList => Machine;

    /// <summary>
    /// Choosing a price here also changes the machines shown, out of what is already loaded.
    /// ChangeRatioValue alone changes only the price and its tab.
    /// </summary>
    public int currentRatio
    {
        get => _currentRatio;
        set
        {
            // The same price again does nothing: no event is raised and the machines are not
            // replaced.
            if (value == _currentRatio)
                return;
            // The price goes first, so that it is already the new one when the machines are
            // replaced. The check for free machines needs the new ones and comes last.
            ChangeRatioValue(value);
            Replace(TablesOf(value));
            CheckFreeMachine();
        }
    }

    /// <summary>An empty hall is no sight: a moment later all machines are there again.</summary>
    public override void CheckFreeMachine()
    {
        base.CheckFreeMachine();
        // Only starts the wait. Where all machines are shown already, an empty list is left as it
        // is.
        if (!IsAllMachine && nowTableList.Count == 0)
            _back.Start(ShowAll());
    }

    IEnumerator<Wait> ShowAll()
    {
        // The test is made again a frame later, for by then machines may have come or the player
        // may have switched by himself.
        yield return Wait.Frame;
        if (!IsAllMachine && nowTableList.Count == 0)
            SwitchAllMachine();
    }

    public void ClickRatioIndex(int index)
    {
        // A tab without a room behind it is ignored, such as the third where there are only two
        // prices.
        if (index >= 0 && index < AllRoom.Count)
            currentRatio = AllRoom[index].tableRatio;
    }

    /// <summary>
    /// Writes the field and not currentRatio, since FindKnown and Read return the tables themselves
    /// and must not replace them from here. The events are raised even when the price is the same;
    /// a price without a tab raises only the last one.
    /// </summary>
    public void ChangeRatioValue(int ratio)
    {
        _currentRatio = ratio;
        Array.Find(_FishRatioIndexDatas, tab => tab.ratio == ratio)?._clickRatioIndexEvent.Raise();
        _SetCurrentRatio.Raise(ratio);
    }

    public void SetCondition(int ratio)
    {
        // Conditions carry their price as text, so the number is compared as text. Without a
        // condition both signs stay as they were.
        if (TableConditionList.Find(row => row.tableRatio == $"{ratio}") is not { } condition)
            return;
        // With vip 0 the open sign is seen, from 1 on the limited one, and never both.
        _vipSpace?.Active = condition.vip < 1;
        _vipLimit?.Active = condition.vip > 0;
        _VipCondition.Raise(condition.vip);
    }

    /// <summary>Whoever can't play at these machines yet may look at them all the same, from the hall in which he is.</summary>
    public bool IsOpenToPlayer =>
        TableConditionList.Find(row => row.tableRatio == $"{currentRatio}") is not { } asked
        || (Player.Vip >= asked.vip && Player.Level >= asked.lv);

    public void OpenMachineInfoUI(string tableId, int seatNumber) => _OpenMachineInfoUIEvent.Raise(tableId, seatNumber);

    public override void EnterNow() => _PlayNow.Raise(Player._PlayerMachineInfo.GameId, currentRatio);

    /// <param name="seatNumber">All seats of a machine are where it is.</param>
    public bool CheckHasThisMachine(string tableId, int seatNumber) => nowTableList.Any(table => table.tableId == tableId);

    /// <summary>
    /// Looks only among the machines shown now, unlike SeatOf. Null where the table or the seat is
    /// missing.
    /// </summary>
    public FishSeatListData? GetFishSeatListData(string tableId, int seatNumber) =>
        nowTableList.FirstOrDefault(table => table.tableId == tableId)?.seatList.Find(seat => seat.seatNumber == seatNumber);

    /// <summary>A seat of any machine, also of one that is not shown now.</summary>
    public FishSeatListData? SeatOf(string tableId, int seatNumber) =>
        AllRoom
            .SelectMany(static room => room.tableList)
            .FirstOrDefault(table => table.tableId == tableId)
            ?.seatList.Find(seat => seat.seatNumber == seatNumber);

    /// <summary>Somebody came to a seat, left it, or holds it.</summary>
    public void RealTimeSlotMachineValueChanged(FishSeatListData push)
    {
        // Machines of other prices are searched too, so that they are up to date when their price
        // is chosen. The pushed seat takes the old one's place as a whole and must therefore be
        // complete; an unknown seat number is passed over.
        foreach (var table in AllRoom.SelectMany(static room => room.tableList).Where(table => table.tableId == push.tableId))
            if (table.seatList.FindIndex(seat => seat.seatNumber == push.seatNumber) is >= 0 and var place)
                table.seatList[place] = push;
        // Comes even when no seat matched.
        Renew();
    }

    /// <summary>Each list has the machines of all halls.</summary>
    protected override IEnumerable<FishTableListData> FindKnown()
    {
        // Null before a list has come, or where none of its prices is that of the hall.
        if (RoomOfHall is not { } room)
            return [];
        // The price has to move along with the machines, or the tab would show another one than
        // they have.
        ChangeRatioValue(room.tableRatio);
        return room.tableList;
    }

    /// <summary>
    /// Asks for the whole game at once, every price included, which is why choosing a price needs
    /// no request.
    /// </summary>
    protected override void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished) =>
        _rpcRequester.Request(
            "/api/fishTable/list",
            "GET",
            null,
            new() { ["gameId"] = Player._PlayerMachineInfo.GameId },
            take,
            error => refuse(error),
            finished: finished
        );

    protected override IEnumerable<FishTableListData> Read(Dictionary<string, object?> reply)
    {
        // Must be filled before anything below, as the tabs, RoomOfHall and TablesOf all read from
        // it.
        AllRoom =
        [
            .. reply
                .Maps("fishTable")
                .Select(static room => new FishTableData
                {
                    tableRatio = room.Int("tableRatio"),
                    tableList = [.. room.Maps("tableList").Select(FishTableListData.Read)],
                }),
        ];
        // The reply keeps conditions by price: the key becomes the text that SetCondition
        // compares. A reply without them gives an empty list.
        TableConditionList =
        [
            .. (reply.Map("condition") ?? [])
                .Select(static row => (row.Key, Value: row.Value as Dictionary<string, object?>))
                .Select(static row => new FishConditionData(
                    row.Key,
                    row.Value.Int("account", 0),
                    row.Value.Int("chipAndGold", 0),
                    row.Value.Int("vip", 0),
                    row.Value.Int("lv", 0),
                    row.Value.Int("credit", 0)
                )),
        ];
        // Stores the price in the tab and raises it in one go. This must come before the choice
        // below, which looks for a tab by its price; tabs beyond the rooms are left alone.
        for (var i = 0; i < Math.Min(_FishRatioIndexDatas.Length, AllRoom.Count); i++)
            _FishRatioIndexDatas[i]._ratioValueEvent.Raise(_FishRatioIndexDatas[i].ratio = AllRoom[i].tableRatio);
        // Without a room there is no price to fall back on, and AllRoom[0] would fail.
        if (AllRoom.Count == 0)
            return [];
        // Where the player last sat; otherwise the hall that he has chosen says what a shot costs.
        var last = Player._PlayerMachineInfo.TableRatio;
        // With tabs at 1, 5 and 10, a last price of 5 is kept, while 0 or 7 gives way to the
        // hall's price. If no room has that either, the first room's is taken.
        ChangeRatioValue(
            last >= 1 && Array.Exists(_FishRatioIndexDatas, tab => tab.ratio == last) ? last : (RoomOfHall ?? AllRoom[0]).tableRatio
        );
        return TablesOf(_currentRatio);
    }

    protected override bool IsFree(FishTableListData place) => place.isFree;

    protected override string NameOf(FishTableListData place) => place.tableId;

    /// <summary>The machines whose price belongs to the hall in which the player is.</summary>
    FishTableData? RoomOfHall
    {
        get
        {
            // The player's bet level gives the price, and the price the room.
            var ratio = GameTables.Halls.GetFishRatioHallTypeBetLevel(Player.BetLevel).Ratio;
            return AllRoom.Find(room => room.tableRatio == ratio);
        }
    }

    /// <summary>
    /// An unknown price gives an empty list and not null, so callers can show it as it is.
    /// </summary>
    List<FishTableListData> TablesOf(int ratio) => AllRoom.Find(room => room.tableRatio == ratio)?.tableList ?? [];
}

/// <summary>A machine in its hall.</summary>
public sealed class FishMachineGroupUI : SeatTile<FishTableListData>
{
    public required FishMachineSeatUI[] fishMachineSeatUIs { get; init; }

    public readonly IntEvent _tableIdEvent = new();
    public readonly StringIntEvent _selectThisEvent = new();
    public readonly BoolEvent _OnGoldLimitedIcon = new();

    public FishTableListData _machine { get; private set; } = new();

    /// <summary>
    /// SetMachineInfo keeps the very object it is given, so writing here, or to the two properties
    /// below, also changes the data of whoever else holds that machine.
    /// </summary>
    public string TableId
    {
        get => _machine.tableId;
        set => _machine.tableId = value;
    }

    public string CanBeHold
    {
        get => _machine.canBeHold;
        set => _machine.canBeHold = value;
    }

    public List<FishSeatListData> SeatList
    {
        get => _machine.seatList;
        set => _machine.seatList = value;
    }

    /// <summary>
    /// Passes each seat to the cannon at the same position. The data is stored first because the
    /// properties read from it.
    /// </summary>
    public override void SetMachineInfo(FishTableListData table)
    {
        _machine = table;
        _tableIdEvent.Raise(FishMachineInfoUI.Number(TableId));
        ShowCanBeHold(CanBeHold);
        // Seats without a cannon are left out, and cannons without a seat keep what they showed.
        for (var i = 0; i < Math.Min(SeatList.Count, fishMachineSeatUIs.Length); i++)
            fishMachineSeatUIs[i].SetMachineInfo(SeatList[i]);
        SetOtherStatus();
    }

    public void SetOtherStatus()
    {
        // Any other text leaves the icon as it was.
        if (_machine.changeType is "all" or "gold")
            _OnGoldLimitedIcon.Raise(_machine.changeType == "gold");
    }

    /// <summary>
    /// A cannon knows only its own number; the machine's id is added here.
    /// </summary>
    public void SelectThis(int seatNumber) => _selectThisEvent.Raise(TableId, seatNumber);
}

/// <summary>Three of them on a page.</summary>
public sealed class FishMachinePage : SeatPage<FishTableListData>;

/// <summary>One of a machine's cannons in the hall.</summary>
public sealed class FishMachineSeatUI : Component
{
    public readonly IntEvent _seatNumberEvent = new(),
        _selectThisEvent = new();
    public readonly StringEvent _avatarEvent = new();
    public readonly BoolEvent _OnUsedImage = new(),
        _OnNotUsedImage = new(),
        _OnKeepImage = new(),
        _OnKeepSelfImage = new();

    public FishSeatListData seatData { get; private set; } = new();

    /// <summary>
    /// This and the properties below write to the shared seat data but raise nothing. What is seen
    /// changes only through SetMachineInfo or the status methods.
    /// </summary>
    public int SeatNumber
    {
        get => seatData.seatNumber;
        set => seatData.seatNumber = value;
    }

    public string Status
    {
        get => seatData.status;
        set => seatData.status = value;
    }

    public string Uid
    {
        get => seatData.playerInfo.uid;
        set => seatData.playerInfo.uid = value;
    }

    public string Avatar
    {
        get => seatData.playerInfo.avatar;
        set => seatData.playerInfo.avatar = value;
    }

    /// <summary>
    /// Stores the seat before the events, since status, number and avatar are read back from it.
    /// </summary>
    public void SetMachineInfo(FishSeatListData seat)
    {
        seatData = seat;
        CheckMachineStatus(Status);
        _seatNumberEvent.Raise(SeatNumber);
        _avatarEvent.Raise(Avatar);
    }

    /// <summary>
    /// A status other than these four leaves the signs as they were. "reserve" gives playing false,
    /// keep true and keepSelf false; "free" gives three times false.
    /// </summary>
    public void CheckMachineStatus(string status)
    {
        if (status is "free" or "reserve" or "playing" or "myReserve")
            SetStatus(status == "playing", status == "reserve", status == "myReserve");
    }

    /// <summary>
    /// Not used means only that nobody plays, so a held seat raises that sign together with its
    /// keep sign. All four are raised each time, which clears the previous state.
    /// </summary>
    public void SetStatus(bool playing, bool keep, bool keepSelf)
    {
        _OnUsedImage.Raise(playing);
        _OnNotUsedImage.Raise(!playing);
        _OnKeepImage.Raise(keep);
        _OnKeepSelfImage.Raise(keepSelf);
    }

    public void SelectThis() => _selectThisEvent.Raise(SeatNumber);
}
