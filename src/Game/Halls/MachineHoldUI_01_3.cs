/// <summary>Says which seat is held now, and for how long.</summary>
public sealed class MachineHoldUI_01_3 : Component
{
    public readonly SceneEvent _OpenPanel = new();
    public readonly StringEvent _description = new();

    /// <summary>In minutes.</summary>
    public readonly IntEvent _holdTime = new();

    public void OpenPanel(Dictionary<string, object?> seat)
    {
        _OpenPanel.Raise();
        _description.Raise(SeatTexts.OfOwn());
        _holdTime.Raise(seat.Int("seconds") / 60);
    }
}
