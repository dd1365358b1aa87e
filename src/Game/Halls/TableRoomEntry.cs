/// <summary>The way to seats at tables. Tables with a line of their own have names, the others only numbers.</summary>
public sealed class TableRoomEntry : SeatEntry
{
    const int AnyTable = -1;

    /// <summary>The one in which the player was last.</summary>
    public const int OwnRoom = -1;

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
    public void Entry(int machineIndex, string passWord, string gameID, int room)
    {
        var gameId = gameID.Length > 0 ? gameID : Seat.GameId;
        if (GameTables.Games.Find(gameId)?.GameConnectType == GameConnectType.socket)
            BetTableEntry(TableID, gameId, room);
        else
            TableEntry(machineIndex, gameId, room);
    }

    public override void RandomEntry(string info)
    {
        SetTableID("");
        Entry(AnyTable, "", info.Split('_')[0], Seat.Room);
    }

    public void RandomEntry(string gameID, int betLevel) => Entry(AnyTable, "", gameID, betLevel);

    public override void Return() => BetReconnectProxy.Of(this).CheckReconnect();

    public override void Enter(PlayerProxy.HoldMachineInfo held)
    {
        SetTableID(held.TableId);
        Entry(held.Number, "", held.GameId, held.Room);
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

    public void TableEntry(int machineIndex, string gameID, int room = OwnRoom)
    {
        var body = BodyOf(gameID, room);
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
            error => Refuse(error, room)
        );
    }

    public void BetTableEntry(string tableID, string gameID, int room = OwnRoom)
    {
        var body = BodyOf(gameID, room);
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
            error => Refuse(error, room)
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

    static Dictionary<string, object?> BodyOf(string gameID, int room)
    {
        var body = new Dictionary<string, object?> { ["gameId"] = gameID };
        if (room != OwnRoom)
            body["room"] = room;
        return body;
    }

    static void Refuse(ErrorInfo error, int room)
    {
        var text = HallRefusals.Of(error, room == OwnRoom ? Player.BetLevel : room) is { Length: > 0 } closed
            ? closed
            : Refusals.Of(error, Refused);
        if (text.Length > 0)
            WindowManager.Instance.Prompt(text);
    }
}
