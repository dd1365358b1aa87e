/// <summary>The slot machines of a game in the player's hall.</summary>
public sealed class MachineList() : SeatList<SlotMachines>(perPage: 10)
{
    /// <summary>A machine was chosen: its number.</summary>
    public readonly IntEvent _selectingMachine = new();

    public StringEvent _PlayNow => OnPlayNow;

    public SceneEvent _GettedRealTimeDatabase => OnChange;

    /// <summary>
    /// Null when no machine in the list has that number, so callers have to check.
    /// </summary>
    public SlotMachines? GetMachine(int number) => AllMachine.FirstOrDefault(machine => machine.Number == number);

    /// <summary>
    /// What arrives as the index is the machine's number, since the tiles raise their MachineNumber
    /// and not their place on the page.
    /// </summary>
    public void SelectMachine(int index) => _selectingMachine.Raise(index);

    /// <summary>Somebody came to a machine, left it, or won there.</summary>
    public void RealTimeSlotMachineValueChanged(SlotMachines data)
    {
        // A win goes straight to the machine's tile and is dropped when it has none at the moment.
        // Any other action goes through Change.
        if (data.Action == "win")
            TileOf(data)?.SetMachineInfo(data);
        else
            Change(data);
    }

    protected override void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished) =>
        _rpcRequester.Request(
            "/api/slotMac/list",
            "GET",
            null,
            new() { ["gameId"] = Player._PlayerMachineInfo.GameId, ["room"] = Player.BetLevel },
            take,
            error => refuse(error),
            finished: finished
        );

    protected override IEnumerable<SlotMachines> Read(Dictionary<string, object?> reply) => reply.Maps("slotMac").Select(SlotMachines.Read);

    /// <summary>
    /// A machine that is held for this player ("myReserve") doesn't count as free either.
    /// </summary>
    protected override bool IsFree(SlotMachines place) => place.Status == "free";

    /// <summary>
    /// Without a leading zero: machine 7 is "7" here, though its tile shows "07".
    /// </summary>
    protected override string NameOf(SlotMachines place) => $"{place.Number}";
}
