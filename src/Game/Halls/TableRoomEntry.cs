/// <summary>The way to seats at tables. Tables with a line of their own have names, the others only numbers.</summary>
public sealed class TableRoomEntry : SeatEntry
{
    const int AnyTable = -1;

    static readonly Dictionary<string, string> Refused = new()
    {
        ["870.005"] = "BET0012",
        ["870.006"] = "BET0022",
        ["870.007"] = "BET0023",
        ["870.013"] = "BET0027",
        ["800.007"] = "BET0023",
        ["800.009"] = "BET0032",
        ["034.013"] = "a178",
        ["877.010"] = "a158",
    };

    public int TableNumber { get; set; } = 1;

    public string TableID { get; set; } = "";

    public override GameTypeSwitch.GameType Kind => GameTypeSwitch.GameType.TableGame;

    /// <summary>Only slot machines lead from game to game.</summary>
    protected override bool IsInGame => Singles.Find<IGameInPlay>() is not null;

    public void Entry() => Entry(TableNumber, "", Seat.GameId, Seat.Room);

    public void Entry(int machineIndex, string passWord, string gameID = "") => Entry(machineIndex, passWord, gameID, Seat.Room);

    /// <param name="passWord">Tables have none.</param>
    /// <param name="room">Of no account: a table is in the player's own hall, and the server knows that.</param>
    public void Entry(int machineIndex, string passWord, string gameID, int room)
    {
        var gameId = gameID.Length > 0 ? gameID : Seat.GameId;
        if (GameTables.Games.Find(gameId)?.GameConnectType == GameConnectType.socket)
            BetTableEntry(TableID, gameId);
        else
            TableEntry(machineIndex, gameId);
    }

    public override void RandomEntry(string info)
    {
        SetTableID("");
        Entry(AnyTable, "", info.Split('_')[0]);
    }

    public void RandomEntry(string gameID, int betLevel) => Entry(AnyTable, "", gameID, betLevel);

    public override void Return() => BetReconnectProxy.Of(this).CheckReconnect();

    public override void Enter(PlayerProxy.HoldMachineInfo held)
    {
        SetTableID(held.TableId);
        HallManager.Instance.ChangeHallType(held.Room, () => Entry(held.Number, "", held.GameId));
    }

    public override void Enter(string tableId, int number, string passWord)
    {
        SetTableID(tableId);
        Entry(number, passWord);
    }

    /// <summary>Nobody else can sit down where a table is kept.</summary>
    public override void Release(MachineCountDownTimer held) { }

    public void SetTableNumber(int value, string tableId) => (TableNumber, TableID) = (value, tableId);

    public void SetTableID(string tableId) => TableID = tableId;

    /// <summary>Goes straight to a table at which the player is known to sit: nobody is asked.</summary>
    public void ImmediatelyEntry(int machineIndex, string passWord, string gameID, int betLevel)
    {
        (Seat.Number, Player.BetLevel, Seat.GameId) = (machineIndex, betLevel, gameID);
        _enteringFromBoot.Raise(GameTables.Games.Find(gameID)?.BundleName ?? "");
    }

    public void TableEntry(int machineIndex, string gameID)
    {
        var body = new Dictionary<string, object?> { ["gameId"] = gameID };
        if (machineIndex != AnyTable)
            body["tableNumber"] = machineIndex;
        Ask(
            gameID,
            "/api/table/entry",
            body,
            null,
            "table",
            static (table, _) =>
            {
                (Seat.Number, Player.ShowStatus) = (table.Int("number"), table.Text("status"));
                SitDown(table);
            },
            Refuse
        );
    }

    public void BetTableEntry(string tableID, string gameID)
    {
        var body = new Dictionary<string, object?> { ["gameId"] = gameID };
        if (tableID.Length > 0)
            body["tableId"] = tableID;
        Ask(
            gameID,
            "/api/betTable/entry",
            body,
            null,
            "table",
            static (table, _) =>
            {
                Seat.TableId = table.Text("tableId");
                Seat.Number = int.TryParse(Seat.TableId.Split('_')[^1], out var number) ? number : 0;
                Seat.SeatNumber = table.Int("seatNumber");
                SitDown(table);
            },
            Refuse
        );
    }

    /// <summary>Whether a table can be held is said where one looks at it; of most nothing is said, and they can.</summary>
    static void SitDown(Dictionary<string, object?> table)
    {
        Player.Type = "table";
        if (Seat.canBeHold.Length == 0)
            Seat.canBeHold = "Y";
        if (table.Has("room"))
            Player.BetLevel = table.Int("room");
    }

    static void Refuse(ErrorInfo error)
    {
        var text = HallRefusals.Of(error, Player.BetLevel) is { Length: > 0 } closed ? closed : Refusals.Of(error, Refused);
        if (text.Length > 0)
            WindowManager.Instance.Prompt(text);
    }
}
