/// <summary>Takes the player to the seat that he chose in a hall. One that is held for somebody else wants its password.</summary>
public sealed class MachineHoldUI_05_1 : Component
{
    /// <summary>How the seat of another player stands who keeps it and is away.</summary>
    public const string Reserved = "reserve";

    public required SeatEntries Entries { get; init; }

    /// <summary>Asks for the <see cref="PassWord"/>; <see cref="Enter"/> follows. The second is for whoever has no other seat to stay at.</summary>
    public readonly SceneEvent _OpenPanel = new(),
        _OpenForcePassWordPanel = new();

    /// <summary>The player stays where he is: he was refused, or doesn't know the password.</summary>
    public readonly SceneEvent OnStay = new();

    /// <summary>The player has given up his seat for this one.</summary>
    public bool MustEntrySuccess { get; set; }

    string _tableId = "";
    int _machineIndex;
    bool _isShut;

    /// <summary>Of the chosen seat: "free", "reserve", "playing" or "myReserve".</summary>
    public string MachineHoldStatus { get; set; } = "";

    public string PassWord { get; set; } = "";

    public void EnterMachine(int machineIndex, string machineHoldStatus, bool isShut = false) =>
        EnterMachine("", machineIndex, machineHoldStatus, isShut);

    /// <param name="isShut">No password opens it: nobody is asked for one.</param>
    public void EnterMachine(string tableId, int machineIndex, string machineHoldStatus, bool isShut = false)
    {
        // What was written for one seat is not told to the next.
        (_tableId, _machineIndex, MachineHoldStatus, PassWord, _isShut) = (tableId, machineIndex, machineHoldStatus, "", isShut);
        EnterMachine();
    }

    /// <summary>Goes to the chosen seat, or asks for its password first.</summary>
    public void EnterMachine()
    {
        if (MachineHoldStatus == Reserved && _isShut)
        {
            Refusals.Prompt("a0291");
            OnStay.Raise();
        }
        else if (MachineHoldStatus == Reserved)
            OpenPanel();
        else if (MachineHoldStatus is "free" or "playing" or "myReserve")
            Enter();
    }

    /// <summary>Takes another seat at the player's fish machine.</summary>
    public void ChangeFishMachineSeat(int machineIndex) => ChangeFishMachineSeat(machineIndex, MachineHoldStatus);

    public void ChangeFishMachineSeat(int machineIndex, string machineHoldStatus) =>
        EnterMachine(PlayerProxy.Instance._PlayerMachineInfo.TableId, machineIndex, machineHoldStatus);

    public void OpenPanel() => (MustEntrySuccess ? _OpenForcePassWordPanel : _OpenPanel).Raise();

    public void Enter()
    {
        if (Entries.Of(PlayerProxy.Instance.GetGameType) is not { } entry)
            return;
        if (MachineHoldStatus == Reserved && PassWord.Length == 0)
            Refusals.Prompt("a035");
        else
            entry.Enter(_tableId, _machineIndex, PassWord);
    }
}
