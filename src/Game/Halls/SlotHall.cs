/// <summary>The hall of a slot game: its numbered machines, and who plays at them.</summary>
public static class SlotHall
{
    public static void Build(SceneObject scene)
    {
        var list = new MachineList();
        var hall = SeatHall.Build(scene, list, "/api/slotMac/list", root => MachineTiles.Page(root, list));
        hall.Seats.OnSlotMachineDataEvent.To(list, static (l, machine) => l.RealTimeSlotMachineValueChanged(machine));
        var info = MachineInfoWindow.InHall(scene, hall, list);
        list.OnAsk.To(info, static (i, number) => i.OpenMachineInfoUI(number));
        // Who wants to play sits down at once; where somebody plays, one can see who.
        list._selectingMachine.To(info, (i, number) =>
        {
            if (list.GetMachine(number) is { Status: "playing" } taken && taken.Uid != PlayerProxy.Instance.Id) i.OpenMachineInfoUI(number);
            else i.EnterMachineDirectly(number);
        });
        Effects.Build(scene, HallLook.Machine);
    }
}
