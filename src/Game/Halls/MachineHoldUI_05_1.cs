/// <summary>Takes the player to the seat that he chose in a hall. One that is held for somebody else wants its password.</summary>
public sealed class MachineHoldUI_05_1 : Component
{
    public required MachineEntry _MachineEntry { get; init; }

    /// <summary>Asks for the password, which then goes to <see cref="Enter(string)"/>.</summary>
    public readonly SceneEvent _OpenPanel = new();

    int _machineIndex;

    /// <param name="machineIndex">The machine's number.</param>
    /// <param name="machineHoldStatus">"free", "reserve", "playing" or "myReserve".</param>
    public void EnterMachine(int machineIndex, string machineHoldStatus)
    {
        _machineIndex = machineIndex;
        if (machineHoldStatus == "reserve") _OpenPanel.Raise();
        else if (machineHoldStatus is "free" or "playing" or "myReserve") _MachineEntry.Entry(machineIndex, "");
    }

    public void Enter(string passWord)
    {
        if (passWord.Length == 0) Refusals.Prompt("a035");
        else _MachineEntry.Entry(_machineIndex, passWord);
    }
}
