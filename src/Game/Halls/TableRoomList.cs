/// <summary>The tables of a game in the player's hall.</summary>
public sealed class TableRoomList() : SeatList<TableRoom>(perPage: 6)
{
    /// <summary>A table was chosen: its number and its name.</summary>
    public readonly IntStringEvent _selectingMachine = new();

    public readonly IntEvent _SendTableNumber = new(),
        _SendTableCount = new();

    /// <summary>Players and seats of the chosen table: "4/6".</summary>
    public readonly StringEvent _SendTablePlayerCount = new();

    public StringEvent _PlayNow => OnPlayNow;

    public SceneEvent _GettedRealTimeDatabase => OnChange;

    public IReadOnlyList<TableRoom> AllRoom => AllMachine;

    /// <summary>Where somebody can still sit down.</summary>
    public IReadOnlyList<TableRoom> FreeRoom => FreeMachine;

    public IReadOnlyList<TableRoom> TableRoom => Machine;

    /// <summary>The tiles of all pages, also those that are hidden.</summary>
    public TableRoomUI[] AllTableRoomUI => [.. _machineGroups.SelectMany(static group => group.Machines).OfType<TableRoomUI>()];

    /// <summary>Tables with a line of their own have names, and are asked for in another way.</summary>
    static bool IsNamed =>
        PlayerProxy.IsExist() && GameTables.Games.Find(Player._PlayerMachineInfo.GameId)?.GameConnectType == GameConnectType.socket;

    public static string ListPath => IsNamed ? "/api/betTable/list" : "/api/table/list";

    public TableRoom? GetMachine(int number) => AllMachine.FirstOrDefault(table => table.tableInfonumber == number);

    public void SelectMachine(int number, string tableId)
    {
        _selectingMachine.Raise(number, tableId);
        Tell(number);
    }

    public void SelectMachine(int number)
    {
        if (GetMachine(number) is { } table)
            SelectMachine(number, table.tableId);
    }

    public void CheckFreeRoom() => CheckFreeMachine();

    public static void KickToBoot() => KickRoom();

    /// <summary>Somebody came to a table, left it, or won there.</summary>
    public void RealTimeTableRoomValueChanged(TableRoom push)
    {
        // What a table wants of its players is not told again.
        if (GetMachine(push.tableInfonumber) is { } table)
            (push.minBetForPlay, push.joinCondition.vip) = (table.minBetForPlay, table.joinCondition.vip);
        if (push.action == "win")
            TileOf(push)?.SetMachineInfo(push);
        else
            Change(push);
    }

    protected override void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished)
    {
        var (isNamed, which) = (IsNamed, new Dictionary<string, object?> { ["gameId"] = Player._PlayerMachineInfo.GameId });
        if (!isNamed)
            which["room"] = Player.BetLevel;
        _rpcRequester.Request(
            ListPath,
            isNamed ? "GET" : "POST",
            isNamed ? null : which,
            isNamed ? which : null,
            take,
            error => refuse(error),
            finished: finished
        );
    }

    protected override IEnumerable<TableRoom> Read(Dictionary<string, object?> reply)
    {
        TableRoom[] tables = reply.Has("betTable")
            ?
            [
                .. reply
                    .Maps("betTable")
                    .Select(static table =>
                        Of(table, "betTableNumber", table.Text("tableId"), table.Int("vipLimit", 0), table.Number("betMin"))
                    ),
            ]
            :
            [
                .. reply
                    .Maps("table")
                    .Select(static table =>
                        Of(table, "number", "", table.Map("joinCondition").Int("vip", 0), table.Number("minBetForPlay"))
                    ),
            ];
        foreach (var table in tables)
            yield return table;
        // The hall has taken all of them by now.
        _SendTableCount.Raise(tables.Length);
    }

    protected override bool IsFree(TableRoom place) =>
        int.TryParse(place.playerCounts, out var players) && int.TryParse(place.PlayerLimit, out var seats) && players < seats;

    protected override string NameOf(TableRoom place) => $"{place.tableInfonumber}";

    void Tell(int number)
    {
        if (GetMachine(number) is not { } table)
            return;
        _SendTableNumber.Raise(table.tableInfonumber);
        _SendTablePlayerCount.Raise($"{table.playerCounts}/{table.PlayerLimit}");
    }

    static TableRoom Of(Dictionary<string, object?> table, string number, string tableId, int vip, double lowest)
    {
        var room = new TableRoom
        {
            tableInfonumber = table.Int(number),
            tableId = tableId,
            playerCounts = table.Text("playerCounts"),
            PlayerLimit = table.Text("playerLimit"),
            minBetForPlay = lowest,
        };
        room.joinCondition.vip = vip;
        return room;
    }
}

/// <summary>The tile of a table in its hall.</summary>
public sealed class TableRoomUI : SeatTile<TableRoom>
{
    /// <summary>The table was pressed: its number and its name.</summary>
    public readonly IntStringEvent _selecting = new();

    public readonly SceneEvent _OnInitial = new();
    public readonly SpriteEvent _SetVipEvent = new();
    public readonly DoubleEvent _SetMinBetEvent = new();
    public readonly StringEvent OnName = new();

    /// <summary>Knows whether the game has tables or rooms.</summary>
    public TableRoomParameter TableRoomParameter = GameTables.TableRooms;

    /// <summary>The signs of the VIP levels.</summary>
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;

    /// <summary>Players, and seats.</summary>
    public readonly IntIntEvent OnPlayers = new();

    /// <summary>The table itself, which looks as its game does.</summary>
    public required Image BackGround { get; init; }

    /// <summary>The tables of all games.</summary>
    public SpriteParameter? SpriteParameter { get; set; }

    /// <summary>Says whether there is a free seat.</summary>
    public required Image LimitTipsImage { get; init; }

    /// <summary>There is one; all are taken.</summary>
    public required Sprite[] LimitTipsSprite { get; init; }

    public int MachineNumber { get; private set; }

    public string MachineTableID { get; private set; } = "";

    public override void SetMachineInfo(TableRoom table)
    {
        _OnInitial.Raise();
        SetImage(PlayerProxy.Instance._PlayerMachineInfo.GameId);
        if (table.joinCondition.vip > 0)
            _SetVipEvent.Raise(_VIPLevelParameter.GetVipLevel(table.joinCondition.vip).Icon);
        if (table.minBetForPlay > 0)
            _SetMinBetEvent.Raise(table.minBetForPlay);
        if (MachineNumber != table.tableInfonumber)
            CheckEffect();
        (MachineNumber, MachineTableID) = (table.tableInfonumber, table.tableId);
        OnName.Raise(TableRoomParameter.NameOf(PlayerProxy.Instance._PlayerMachineInfo.GameId, MachineNumber));
        LimitTipsImage.Sprite = LimitTipsSprite[table.playerCounts == table.PlayerLimit ? 1 : 0];
        OnPlayers.Raise(Count(table.playerCounts), Count(table.PlayerLimit));
        if (table.action == "win")
            PlayBigWinCoinEffect();
    }

    /// <summary>A game without a table of its own leaves the last one there.</summary>
    public void SetImage(string gameId)
    {
        if (SpriteParameter is null)
            Debug.LogError("[TableRoomUI] SpriteParameter == null!!!!");
        else if (SpriteParameter.GetSpriteFromSpriteList(gameId) is { } table)
            BackGround.Sprite = table;
    }

    public void SelectedMachine() => _selecting.Raise(MachineNumber, MachineTableID);

    static int Count(string text) => int.TryParse(text, out var count) ? count : 0;
}

/// <summary>Six of them on a page.</summary>
public sealed class TableRoomGroup : SeatPage<TableRoom>;
