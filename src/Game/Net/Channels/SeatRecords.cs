/// <summary>Who sits at a seat.</summary>
public class PlayerInfoData
{
    public string uid = "";
    public string avatar = "";

    public static T Read<T>(Dictionary<string, object?>? player)
        where T : PlayerInfoData, new() => new() { uid = player.Text("uid"), avatar = player.Text("avatar") };
}

/// <summary>Who sits at a fish machine.</summary>
public sealed class FishPlayerInfoData : PlayerInfoData;

/// <summary>A slot machine of a hall.</summary>
public sealed class SlotMachines
{
    public int Number;

    /// <summary>"free", "reserve" (kept by another player), "playing" or "myReserve".</summary>
    public string Status = "";

    /// <summary>Kept by another player, and no password opens it.</summary>
    public bool IsShut;

    /// <summary>What has just happened there: "in", "out" or "win"; empty in a list.</summary>
    public string Action = "";

    public string Uid = "";
    public string Avatar = "";
    public string canBeHold = "Y";

    public static SlotMachines Read(Dictionary<string, object?> machine)
    {
        var player = machine.Map("playerInfo");
        return new()
        {
            Number = machine.Int("number"),
            Status = machine.Text("status"),
            IsShut = machine.Flag("isShut"),
            canBeHold = machine.Text("canBeHold") is { Length: > 0 } can ? can : "Y",
            Uid = player.Text("uid"),
            Avatar = player.Text("avatar"),
        };
    }
}

/// <summary>Who may sit at a table.</summary>
public sealed class TableRoomJoinCondition
{
    /// <summary>The lowest VIP level; 0 or less is none.</summary>
    public int vip;
}

public sealed class TableRoom
{
    public readonly TableRoomJoinCondition joinCondition = new();

    /// <summary>The table's lowest bet; 0 or less is none.</summary>
    public double minBetForPlay;

    public string action = "",
        gameId = "",
        room = "",
        tableId = "",
        playerCounts = "",
        PlayerLimit = "",
        avatar = "",
        uid = "";
    public int tableInfonumber,
        playerInfonumber;
}

public sealed class FishSeatListData
{
    public string action = "",
        id = "",
        tableId = "",
        status = "";
    public bool isShut;
    public int seatNumber;
    public FishPlayerInfoData playerInfo = new();
}

public sealed class IslandMachineSeatData
{
    public string action = "",
        gameId = "",
        status = "",
        canBeHold = "";
    public bool isShut;
    public int room,
        number;

    /// <summary>The seat's place on its island, and the island's and the seat's together: "2-5".</summary>
    public int seatNumber;

    public string machineId = "";
    public PlayerInfoData playerInfo = new();
}

public class SlotMachineDataEvent : SceneEvent<SlotMachines>;

public class TableRoomDataEvent : SceneEvent<TableRoom>;

public class FishSeatListDataEvent : SceneEvent<FishSeatListData>;

public class IslandMachineSeatDataEvent : SceneEvent<IslandMachineSeatData>;
