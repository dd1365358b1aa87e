/// <summary>A machine of the island before the player.</summary>
public sealed class IslandMachineGroupSeatUI : IslandSeatView
{
    public enum IslandMachineGroupSeatType
    {
        someOne,
        noOne,
    }

    public sealed record IslandMachineGroupSeatInfo(IslandMachineGroupSeatType type)
    {
        public SceneEvent invoke { get; } = new();
    }

    public required IslandMachineGameParameter _GameParameter { get; init; }

    public IslandMachineGroupSeatInfo[] _SeatInfo = [new(IslandMachineGroupSeatType.someOne), new(IslandMachineGroupSeatType.noOne)];

    /// <summary>There is a machine in this place at all.</summary>
    public readonly BoolEvent _OnStatus = new();

    public readonly StringEvent _machineIDEvent = new(),
        _avatarEvent = new();
    public readonly IntEvent _machineNumberEvent = new();
    public readonly SpriteEvent _onTitleSprite = new(),
        _onMonitorSprite = new();

    /// <summary>It was pressed: with its game and its place on the island.</summary>
    public readonly StringIntEvent _selectThisEvent = new();

    /// <summary>True for one that nobody can hold.</summary>
    public readonly BoolEvent _OnCanHold = new();

    /// <summary>Somebody plays there; it is held for another player; it is held for this one.</summary>
    public readonly BoolEvent _OnUsedImage = new(),
        _OnKeepImage = new(),
        _OnKeepSelfImage = new();

    /// <summary>With its place on the island.</summary>
    public readonly IntEvent _OnBigWinDone = new();

    /// <summary>The number of its island.</summary>
    public int GroupIndex { get; private set; }

    public string MachineId => Seat.machineId.Length > 0 ? Seat.machineId : $"{GroupIndex}-{Seat.seatNumber}";

    public int GroupMachineNumber
    {
        get => Seat.seatNumber;
        set => Seat.seatNumber = value;
    }

    /// <summary>The machine's number among all of its game.</summary>
    public int CurrentNumber
    {
        get => Seat.number;
        set => Seat.number = value;
    }

    public string GameId
    {
        get => Seat.gameId;
        set => Seat.gameId = value;
    }

    public string Uid
    {
        get => Seat.playerInfo.uid;
        set => Seat.playerInfo.uid = value;
    }

    public string Avatar
    {
        get => Seat.playerInfo.avatar;
        set => Seat.playerInfo.avatar = value;
    }

    public string Status => Seat.status;

    public void SetMachineInfo(IslandMachineSeatData? data, int groupIndex)
    {
        _OnStatus.Raise(data is not null);
        if (data is null)
            return;
        Take(data);
        GroupIndex = groupIndex;
        _onTitleSprite.Raise(_GameParameter.GetGameTitleSprite(data.gameId));
        _onMonitorSprite.Raise(_GameParameter.GetGameMonitorSprite(data.gameId));
        _machineIDEvent.Raise(MachineId);
        _machineNumberEvent.Raise(CurrentNumber);
        _OnCanHold.Raise(data.canBeHold != "Y");
        PlayBigWinCoinEffect(data.action == "win");
        var type = BoolCheckMachineStatus(Status) ? IslandMachineGroupSeatType.someOne : IslandMachineGroupSeatType.noOne;
        Array.Find(_SeatInfo, info => info.type == type)?.invoke.Raise();
        CheckMachineStatus(Status);
        _avatarEvent.Raise(Avatar);
    }

    /// <summary>A word that is none of these leaves the marks as they are.</summary>
    public void CheckMachineStatus(string status)
    {
        if (status == "free" || BoolCheckMachineStatus(status))
            SetStatus(status == "playing", status == "reserve", status == "myReserve");
    }

    public void SetStatus(bool playing, bool keep, bool keepSelf)
    {
        _OnUsedImage.Raise(playing);
        _OnKeepImage.Raise(keep);
        _OnKeepSelfImage.Raise(keepSelf);
    }

    public void SelectThis() => _selectThisEvent.Raise(Seat.gameId, Seat.seatNumber);

    public override void StopEffect() => _OnBigWinDone.Raise(Seat.seatNumber);
}
