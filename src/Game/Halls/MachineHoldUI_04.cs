/// <summary>Shows the seat that the player holds already, and leaves him the choice between the two.</summary>
public sealed class MachineHoldUI_04 : Component
{
    public readonly SceneEvent _OpenPanel = new(),
        _ClickChange = new(),
        _ClickCancel = new();
    public readonly StringEvent _gameName = new();

    /// <summary>The number of a slot machine, and after it the room where it stands.</summary>
    public readonly IntEvent _machineNumber = new(),
        _HallType = new();

    /// <summary>What any other seat is called, with its hall.</summary>
    public readonly StringEvent _description = new();

    /// <summary>The seconds that it stays held.</summary>
    public readonly IntEvent _remainTime = new();

    public string GameId { get; private set; } = "";

    /// <summary>That of the seat among its game's in the hall.</summary>
    public int Number { get; private set; }

    public void OpenPanel(Dictionary<string, object?> reply)
    {
        _OpenPanel.Raise();
        var seat = MachineHoldUI_01_2.SeatIn(reply) ?? [];
        var number = Number = Math.Max(0, seat.Int(seat.ContainsKey("number") ? "number" : "seatNumber"));
        GameId = seat.Text("gameId");
        _gameName.Raise(MultilanguageManager.GetGameName(GameId));
        switch ((GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType)
        {
            case GameTypeSwitch.GameType.FishGame:
                var ratio = PlayerProxy.Instance.GetHoldMachineInfoByCurrentType().TableRatio;
                _description.Raise(SeatTexts.OfFishHall(ratio, seat.Text("tableId"), number));
                break;
            case GameTypeSwitch.GameType.TableGame:
                _description.Raise(SeatTexts.OfTable(GameId, number));
                break;
            default:
                _machineNumber.Raise(number);
                _HallType.Raise(seat.Int("room", 0));
                break;
        }

        _remainTime.Raise(seat.Int("seconds"));
    }

    public void ClickChange() => _ClickChange.Raise();

    public void ClickCancel() => _ClickCancel.Raise();
}
