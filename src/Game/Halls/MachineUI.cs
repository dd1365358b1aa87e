/// <summary>The tile of a machine in its hall.</summary>
public sealed class MachineUI : SeatTile<SlotMachines>
{
    /// <summary>The tile was pressed: its machine's number.</summary>
    public readonly IntEvent _selecting = new();

    public readonly StringEvent _machineNumberText = new();

    /// <summary>The picture of who plays there.</summary>
    public readonly StringEvent _avatarString = new();

    /// <summary>Somebody plays there; it is held for another player; it is held for this one; any of these.</summary>
    public readonly BoolEvent _OnUsedImage = new(),
        _OnKeepImage = new(),
        _OnKeepSelfImage = new(),
        _OnUseEvent = new();

    /// <summary>The machine has just won much.</summary>
    public readonly SceneEvent _winning = new();

    SlotMachines _machine = new();

    public int MachineNumber => _machine.Number;

    public override void SetMachineInfo(SlotMachines machine)
    {
        // Coins fly for another win, too.
        if (MachineNumber != machine.Number || machine.Action == "win")
            CheckEffect();
        _machine = machine;
        _machineNumberText.Raise($"{machine.Number:00}");
        CheckMachineStatus(machine.Status);
        _avatarString.Raise(machine.Avatar);
        ShowCanBeHold(machine.canBeHold);
        if (machine.Action == "win")
            _winning.Raise();
    }

    /// <summary>A word that is none of these leaves the marks as they are.</summary>
    public void CheckMachineStatus(string status)
    {
        if (status is "free" or "reserve" or "playing" or "myReserve")
            SetStatus(status == "playing", status == "reserve", status == "myReserve");
    }

    /// <summary>Anybody may sit down there.</summary>
    public bool IsFree { get; private set; }

    public void SetStatus(bool playing, bool keep, bool keepSelf)
    {
        IsFree = !(playing || keep || keepSelf);
        _OnUseEvent.Raise(!IsFree);
        _OnUsedImage.Raise(playing);
        _OnKeepImage.Raise(keep);
        _OnKeepSelfImage.Raise(keepSelf);
    }

    /// <summary>For developers: as if much had just been won there.</summary>
    public void Test()
    {
        _machine.Action = "win";
        SetMachineInfo(_machine);
    }

    protected override void WinSeen() => _machine.Action = "";

    public void SelectedMachine() => _selecting.Raise(MachineNumber);
}

/// <summary>Ten of them on a page.</summary>
public sealed class MachineGroup : SeatPage<SlotMachines>;
