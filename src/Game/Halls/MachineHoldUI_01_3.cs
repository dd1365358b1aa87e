/// <summary>Says which seat is held now, and for how long.</summary>
public sealed class MachineHoldUI_01_3 : Component
{
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();
    public readonly StringEvent _description = new();

    /// <summary>In minutes.</summary>
    public readonly IntEvent _holdTime = new();

    public void OpenPanel(Dictionary<string, object?> seat) => Open(seat, SeatTexts.OfOwn());

    /// <summary>
    /// Names the seat from the table and seat number in the reply, while OpenPanel takes only the
    /// time from the reply and gets the name from SeatTexts.OfOwn.
    /// </summary>
    public void OpenFishMachinePanel(Dictionary<string, object?> seat) =>
        Open(seat, SeatTexts.OfFish(seat.Text("tableId"), seat.Int("seatNumber")));

    public void OpenSocketBetMachinePanel(Dictionary<string, object?> seat) => OpenPanel(seat);

    public void ClosePanel() => _ClosePanel.Raise();

    void Open(Dictionary<string, object?> seat, string name)
    {
        _OpenPanel.Raise();
        _description.Raise(name);
        // Integer division drops what is left of a minute: 119 seconds are told as 1, and fewer
        // than 60 as 0.
        _holdTime.Raise(seat.Int("seconds") / 60);
    }
}
