/// <summary>The hall of a slot game: its numbered machines, and who plays at them.</summary>
public static class SlotHall
{
    public static void Build(SceneObject scene)
    {
        var list = new MachineList();
        var hall = SeatHall.Build(scene, list, "/api/slotMac/list", root => MachineTiles.Page(root, list));
        hall.Seats.OnSlotMachineDataEvent.To(list, static (l, machine) => l.RealTimeSlotMachineValueChanged(machine));
        list._selectingMachine.To(hall.Doors.Seat, (seat, number) => seat.EnterMachine(number, list.GetMachine(number)!.Status));
        Effects.Build(scene, HallLook.Machine);
    }
}
