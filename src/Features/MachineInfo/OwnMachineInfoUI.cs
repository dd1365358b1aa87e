/// <summary>The player's own machine. From there he can look at the others of its hall, and move to one where nobody plays.</summary>
public class OwnMachineInfoUI : MachineInfoUI
{
    SlotMachines[] _hall = [];
    SlotMachineDataBaseProxy _seats = null!;

    public required RpcRequester _rpcRequester { get; init; }

    Ask Hall => field ??= new(_rpcRequester, "/api/slotMac/list", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    protected override IReadOnlyList<SlotMachines> View => _hall;

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    protected override void Created()
    {
        _seats = Owner.Add(new SlotMachineDataBaseProxy());
        _seats.OnSlotMachineDataEvent.To(this, static (i, machine) => i.Change(machine));
    }

    /// <summary>Nobody gives his seat up for a machine that somebody has taken while he looked at it.</summary>
    protected override void Shown() => _seats.InitSlotMachineTopic();

    protected override void Hidden() => _seats.DestroySlotMachineTopic();

    public override void OpenInGameSlotScene()
    {
        base.OpenInGameSlotScene();
        foreach (var way in (Button?[])[_leftButton, _rightButton])
            way?.Usable = false;
        // Until the hall is known nobody is seen there whom the player has looked at before.
        foreach (var part in (SceneObject?[])[_enterButton, _PlayerInfoButton, _playerPic.Owner.Parent])
            part?.Active = false;
        Hall.Send(new() { ["gameId"] = Seat.GameId, ["room"] = Seat.Room }, reply =>
        {
            _hall = [.. reply.Maps("slotMac").Select(SlotMachines.Read)];
            SetMax(_hall.Length);
            SetMachineIndex(Place);
        });
    }

    public override void SetMachineIndex(int number)
    {
        base.SetMachineIndex(number);
        _enterButton?.Active &= Place != Seat.Number && Find(Place).Status.Length > 0;
    }

    void Change(SlotMachines changed)
    {
        var place = Array.FindIndex(_hall, machine => machine.Number == changed.Number);
        if (place < 0 || changed.Action == "win")
            return;
        _hall[place] = changed;
        CheckMachineState();
    }

    public override void EnterMachine()
    {
        var machine = Find(Place);
        if (machine.IsShut)
        {
            base.EnterMachine();
            return;
        }

        ClosePanel();
        MachineGameReserved.Instance.ExitMachineToOherNumber(Number, machine.Status == MachineHoldUI_05_1.Reserved);
    }
}

/// <summary>The window about the player's own machine at cards, lamps and mines, which stand in halls like slot machines.</summary>
public sealed class TableRoomInfoUI : OwnMachineInfoUI;
