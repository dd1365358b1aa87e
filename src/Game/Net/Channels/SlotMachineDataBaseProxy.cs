/// <summary>Tells of every seat that changes in the hall on screen.</summary>
public sealed class SlotMachineDataBaseProxy : MonoSingleton<SlotMachineDataBaseProxy>
{
    public readonly SlotMachineDataEvent OnSlotMachineDataEvent = new();
    public readonly TableRoomDataEvent OnTableRoomDataEvent = new();
    public readonly FishSeatListDataEvent FishSeatListDataEventEvent = new();
    public readonly IslandMachineSeatDataEvent IslandMachineSeatDataEvent = new();

    /// <summary>The topics of the hall on screen; left as they were joined, wherever the player is by then.</summary>
    readonly List<string> _joined = [];

    /// <summary>
    /// Filled by PlayerProxyInitial; until then it is empty, and InitSlotMachineTopic without
    /// arguments would join nothing.
    /// </summary>
    string[] _games = [];
    int betLevel;

    /// <summary>Of which kind the hall's games are.</summary>
    public int PlayerProxyGameType { get; private set; }

    /// <summary>Set once topics may be joined.</summary>
    public DatabaseReference? DatabaseReference { get; private set; }

    /// <summary>
    /// Only keeps the reference; the topics are joined when InitSlotMachineTopic is called.
    /// </summary>
    public void Initialize(DatabaseReference database) => DatabaseReference = database;

    /// <summary>Learns in which hall the player is.</summary>
    public void PlayerProxyInitial()
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (PlayerProxyGameType, betLevel) = (seat.GameType, seat.Room);
        // An island with a list of games gets one topic for each of them, all with the same
        // betLevel: ["a", "b"] gives two. A seat without island, or with an empty list, falls back
        // to its own GameId.
        _games = seat is { island: true, islandGameId.Length: > 0 } ? seat.islandGameId : [seat.GameId];
    }

    public void InitSlotMachineTopic()
    {
        // The old hall is left before the new one is read, so that moving between halls, or
        // calling this twice, does not leave earlier topics joined.
        DestroySlotMachineTopic();
        PlayerProxyInitial();
        foreach (var gameId in _games)
            InitSlotMachineTopic(gameId, betLevel);
    }

    /// <summary>
    /// Uses the game type that PlayerProxyInitial read last, so that has to run first; until then
    /// the type is 0.
    /// </summary>
    public void InitSlotMachineTopic(string gameId, int roomId)
    {
        // A game type outside 0, 1, 2 and 4 has an empty template and no listener, and ends here
        // without joining.
        if (GetTopicId(gameId, roomId) is not { Length: > 0 } topic || Of(PlayerProxyGameType).Listener is not { } listener)
            return;
        SocketDataBaseProxy.Join(topic, listener);
        // The finished topic is kept, not its parts, because the game type may have changed by the
        // time it is left.
        _joined.Add(topic);
    }

    public void DestroySlotMachineTopic()
    {
        foreach (var topic in _joined)
            SocketDataBaseProxy.Leave(topic);
        _joined.Clear();
    }

    /// <summary>
    /// Leaves one topic of the hall. The name is built again from the present game type, so it
    /// matches only while that type is the one it was joined with.
    /// </summary>
    public void DestroySlotMachineTopic(string gameId, int roomId)
    {
        var topic = GetTopicId(gameId, roomId);
        // A topic that is not in the list is passed over, so calling this for a hall that was not
        // joined does nothing.
        if (_joined.Remove(topic))
            SocketDataBaseProxy.Leave(topic);
    }

    /// <summary>Empty for games whose halls have none.</summary>
    public string GetTopicId(string gameId, int roomId) =>
        Of(PlayerProxyGameType).Template.Replace(":gameId", gameId).Replace(":roomId", $"{roomId}");

    protected override void Destroyed()
    {
        DatabaseReference = null;
        DestroySlotMachineTopic();
        base.Destroyed();
    }

    (string Template, Action<string>? Listener) Of(int gameType)
    {
        var player = PlayerProxy.Instance;
        // Types 0 and 4 share a template but not a listener: the same kind of push becomes
        // SlotMachines for one and IslandMachineSeatData for the other.
        return gameType switch
        {
            0 => (player.SlotMac, TakeSlotMachine),
            1 => (player.TableList, TakeTable),
            2 => (player.FishTable, TakeFishSeat),
            4 => (player.SlotMac, TakeIslandMachine),
            _ => ("", null),
        };
    }

    void TakeSlotMachine(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        // A push without "slotMac" is still raised, with its action and otherwise default values,
        // such as Number 0.
        var machine = push.Map("slotMac") is { } seat ? SlotMachines.Read(seat) : new SlotMachines();
        machine.Action = push.Text("action");
        OnSlotMachineDataEvent.Raise(machine);
    }

    void TakeTable(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        var room = new TableRoom { action = push.Text("action") };
        if (push.Map("tableInfo") is { } table)
        {
            (room.gameId, room.room, room.tableId) = (table.Text("gameId"), table.Text("room"), table.Text("tableId"));
            (room.playerCounts, room.PlayerLimit) = (table.Text("playerCounts"), table.Text("playerLimit"));
            // Table and player each send a "number"; they are kept in separate fields so that
            // neither overwrites the other.
            room.tableInfonumber = table.Int("number");
        }

        if (push.Map("playerInfo") is { } player)
        {
            room.playerInfonumber = player.Int("number");
            (room.uid, room.avatar) = (player.Text("uid"), player.Text("avatar"));
        }

        OnTableRoomDataEvent.Raise(room);
    }

    void TakeFishSeat(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        // Without "fishTable" the listeners still get the action, with an empty tableId and
        // seatNumber 0.
        var seat = new FishSeatListData { action = push.Text("action") };
        if (push.Map("fishTable") is { } table)
        {
            (seat.tableId, seat.status, seat.seatNumber) = (table.Text("tableId"), table.Text("status"), table.Int("seatNumber"));
            seat.isShut = table.Flag("isShut");
            seat.playerInfo = PlayerInfoData.Read<FishPlayerInfoData>(table.Map("playerInfo"));
        }

        FishSeatListDataEventEvent.Raise(seat);
    }

    void TakeIslandMachine(string frame)
    {
        if (!SocketIO.AnalyticsResult(frame, out _, out var push))
            return;
        var seat = new IslandMachineSeatData { action = push.Text("action") };
        if (push.Map("slotMac") is { } machine)
        {
            (seat.gameId, seat.status) = (machine.Text("gameId"), machine.Text("status"));
            (seat.room, seat.number) = (machine.Int("room"), machine.Int("number"));
            // A machine that does not mention canBeHold counts as "Y"; if the push has no machine
            // at all, the field stays empty.
            seat.canBeHold = machine.Text("canBeHold") is { Length: > 0 } can ? can : "Y";
            seat.isShut = machine.Flag("isShut");
            seat.playerInfo = PlayerInfoData.Read<PlayerInfoData>(machine.Map("playerInfo"));
        }

        IslandMachineSeatDataEvent.Raise(seat);
    }
}
