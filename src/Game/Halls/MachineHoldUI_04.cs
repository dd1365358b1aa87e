/// <summary>Shows the seat that the player holds already, and leaves him the choice between the two.</summary>
public sealed class MachineHoldUI_04 : Component
{
    public readonly SceneEvent _OpenPanel = new();
    public readonly StringEvent _gameName = new();

    /// <summary>What the held seat is called, with its hall.</summary>
    public readonly StringEvent _description = new();

    /// <summary>The seconds that it stays held.</summary>
    public readonly IntEvent _remainTime = new();

    public void OpenPanel(Dictionary<string, object?> reply)
    {
        _OpenPanel.Raise();
        var seat = MachineHoldUI_01_2.SeatIn(reply) ?? [];
        var number = Math.Max(0, seat.Int(seat.ContainsKey("number") ? "number" : "seatNumber"));
        _gameName.Raise(MultilanguageManager.GetGameName(seat.Text("gameId")));
        _description.Raise(
            (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType switch
            {
                GameTypeSwitch.GameType.FishGame => SeatTexts.OfFishHall(
                    PlayerProxy.Instance.GetHoldMachineInfoByCurrentType().TableRatio,
                    seat.Text("tableId"),
                    number
                ),
                GameTypeSwitch.GameType.TableGame => SeatTexts.OfTable(number),
                _ => SeatTexts.OfHall(seat.Text("gameId"), seat.Int("room"), number),
            }
        );
        _remainTime.Raise(seat.Int("seconds"));
    }
}
