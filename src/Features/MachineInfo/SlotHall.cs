/// <summary>The hall of a slot game: its numbered machines, and who plays at them.</summary>
public static class SlotHall
{
    public static void Build(SceneObject scene)
    {
        var list = new MachineList();
        var hall = SeatHall.Build(scene, list, "/api/slotMac/list", root => MachineTiles.Page(root, list));
        hall.Seats.OnSlotMachineDataEvent.To(list, static (l, machine) => l.RealTimeSlotMachineValueChanged(machine));
        MachineInfoUI? info = null;
        SlotMachineHistoryController? history = null;
        // What fell last counts more at a machine without reels than how often it fell.
        list._selectingMachine.To(number => (HasRounds() ? (Action<int>)ShowRounds : ShowInfo)(number));
        Effects.Build(scene, HallLook.Machine);

        void ShowRounds(int number) => (history ??= MachineHistoryWindow.InHall(scene, hall, list, ShowInfo)).NeedDetail(number);

        void ShowInfo(int number) =>
            (info ??= MachineInfoWindow.InHall(scene, hall, list, HasRounds() ? ShowRounds : null)).OpenMachineInfoUI(number);
    }

    static bool HasRounds() => Zelk.Sheets.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is Zelk.Sheets.MachineSheet;
}
