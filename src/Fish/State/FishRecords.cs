/// <summary>The server counts seats from 1, the game from 0.</summary>
public static class FishMachineSeatNumberConvert
{
    public static int GetFishMachineSeatNumberToServer(int client) => client + 1;

    public static int GetFishMachineSeatNumberFromServer(int server) => server - 1;

    /// <summary>The client seat that a message of the server is about.</summary>
    public static int SeatIn(Dictionary<string, object?>? data) => GetFishMachineSeatNumberFromServer(data.Int("seatNumber"));
}

public enum FishPlatformType
{
    ZELK_PLUS,
    QUARVEL_SLOTS,
}

/// <summary>A seat's bet.</summary>
public sealed class UseBetData
{
    public int betType,
        betLevel,
        betIndex,
        betValue;

    /// <summary>Above 1 while the power cannon shoots.</summary>
    public int powerCannonBet = 1;

    /// <summary>What a shot costs.</summary>
    public int PerShot => betValue * Math.Max(1, powerCannonBet);
}

public sealed class FishMachineInfoDetail
{
    public int StartSec,
        EndSec,
        CurrentSec;
    public string CurrentState = "UNINIT";
}

public sealed class FishMachineInfo
{
    public string FishRoomId = "";
    public FishMachineInfoDetail Detail = new();
    public string State = "none";

    /// <summary>Only gold is taken here.</summary>
    public bool isGoldLimitedRoom;
}

/// <summary>Who sits at a cannon, and what he has.</summary>
public sealed class FishMachinePlayerInfo
{
    public int FortOwnerId;
    public string seatId = "",
        uid = "",
        nickName = "",
        role = "",
        avatarUrl = "";
    public FortShoot.FortType FortStatus;
    public bool IsLockTarget;

    /// <summary>The groups of fish that the cannon followed when its player was last here, in their order.</summary>
    public int[] LockFish = [];

    /// <summary>All fish coins, and those of them whose win is still on its way.</summary>
    public double currentScore,
        keepScore;

    public UseBetData betData = new();
    public int bulletCount;

    /// <summary>Takes over what a seat row of the server says.</summary>
    public void Read(Dictionary<string, object?> row)
    {
        FortOwnerId = FishMachineSeatNumberConvert.SeatIn(row);
        (nickName, uid, avatarUrl, role) = (row.Text("nickname"), row.Text("uid"), row.Text("avatar"), $"{FortOwnerId}");
        currentScore = row.Number("fishCoins");
        IsLockTarget = row.Text("lockStatus") == "1";
        LockFish = row.List<int>("lockFish");
        betData = new()
        {
            betLevel = row.Int("betLevel"),
            betValue = row.Int("bet"),
            powerCannonBet = row.Int("betWeights"),
        };
    }
}

public sealed class FishData
{
    public string directorId = "",
        groupId = "",
        id = "",
        status = "",
        type = "",
        subType = "",
        name = "",
        size = "",
        display = "";
    public int orderInGroup,
        growthMulti,
        fishStage,
        crackStage,
        frontTypes;
    public long ExitTs,
        hitTs;
    public float exitSec;
    public double fishJp;
    public FishControl? _fishControl;

    public static FishData Read(Dictionary<string, object?> fish, string groupId, string directorId) =>
        new()
        {
            groupId = groupId,
            directorId = directorId,
            id = fish.Text("id"),
            name = fish.Text("name"),
            type = fish.Text("type"),
            subType = fish.Text("type"),
            size = fish.Text("size"),
            status = fish.Text("status"),
            display = fish.Text("display"),
            orderInGroup = fish.Int("order"),
            growthMulti = fish.Int("growthMulti"),
            fishStage = fish.Int("fishStage"),
            crackStage = fish.Int("crackStage"),
            frontTypes = fish.Int("frontTypes"),
            ExitTs = fish.Long("exitTs"),
            exitSec = fish.Int("exitSec"),
            hitTs = fish.Long("hitTs"),
            fishJp = fish.Number("fishJp"),
        };
}

/// <summary>Fish that move together on one timeline.</summary>
public sealed class DirectorInfo
{
    /// <summary>The type of a boss's timeline.</summary>
    public const string Boss = "5";

    public string id = "",
        ScriptIndex = "",
        type = "",
        name = "";
    public int StartSec,
        EndSec;

    /// <summary>Where the timeline stood when the server told of it, and when it begins and ends, by the server's clock.</summary>
    public double CurrentSec,
        StartTS,
        EndTS;

    public DirectorControl? _directorControl;

    public static DirectorInfo Read(string id, Dictionary<string, object?> director) =>
        new()
        {
            id = id,
            ScriptIndex = director.Text("directorId"),
            type = director.Text("type"),
            name = director.Text("name"),
            StartSec = director.Int("startSec"),
            EndSec = director.Int("endSec"),
            CurrentSec = director.Number("currentSec"),
            StartTS = director.Number("startTs"),
            EndTS = director.Number("endTs"),
        };
}

/// <summary>A special weapon's icon beside a seat.</summary>
public sealed class WeaponIconData
{
    public int playerIndex,
        actType,
        remainCount;
    public string id = "",
        specId = "";
    public double baseScore,
        bet;
}

/// <summary>Tells a scene whether its machine takes gold only.</summary>
public sealed class FishMachineInfoProxy : Component
{
    public readonly BoolEvent _isGoldLimitedRoomTrue = new(),
        isGoldLimitedRoomFalse = new();

    public FishMachineInfo _fishMachineInfo { get; private set; } = new();

    public void SetFishMachineInfo(FishMachineInfo info)
    {
        _fishMachineInfo = info;
        if (info.isGoldLimitedRoom)
            _isGoldLimitedRoomTrue.Raise(true);
        else
            isGoldLimitedRoomFalse.Raise(false);
    }
}

public class FishMachineInfoEvent : SceneEvent<FishMachineInfo>;

public class FishMachineInfoDetailEvent : SceneEvent<FishMachineInfoDetail>;

/// <summary>The player's own seat, the seat it is about, and who sits there.</summary>
public class PlayerSingleSeatSetEvent : SceneEvent<int, int, FishMachinePlayerInfo>;

/// <summary>The player's own seat, and who sits where.</summary>
public class PlayerSeatSetEvent : SceneEvent<int, Dictionary<int, FishMachinePlayerInfo>>;

public class PlayerBetUpdateEvent : SceneEvent<int, UseBetData>;

/// <summary>The seat, its bet, and 1 for more or 0 for less.</summary>
public class PlayerBetClickEvent : SceneEvent<int, UseBetData, int>;

public class FishDataEvent : SceneEvent<FishData>;

public class IntFishDataEvent : SceneEvent<int, FishData>;

public class WeaponIconDataEvent : SceneEvent<WeaponIconData>;
