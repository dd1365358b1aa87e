/// <summary>A game that somebody wants to go to, and the room; empty for his own.</summary>
public sealed record GotoMachinInfo(string gameId = "", string room = "")
{
    /// <param name="info">The game's id, or the id and a room: "1011_2".</param>
    public static GotoMachinInfo Of(string info) => info.Split('_') is [var gameId, var room, ..] ? new(gameId, room) : new(info);
}

public class GotoMachinInfoEvent : SceneEvent<GotoMachinInfo>;

/// <summary>The way to slot machines.</summary>
public sealed class MachineEntry : SeatEntry
{
    const int AnyMachine = -1;

    /// <summary>Somebody else has the machine: its game, room and number.</summary>
    public readonly StringIntIntEvent _occupiedEvent = new();

    public override GameTypeSwitch.GameType Kind => GameTypeSwitch.GameType.SlotGame;

    public override void RandomEntry(string info)
    {
        var (gameId, room) = GotoMachinInfo.Of(info);
        RandomEntry(gameId, int.TryParse(room, out var wanted) ? wanted : Seat.Room);
    }

    public void RandomEntry(string gameID, int betLevel) => Entry(AnyMachine, "", gameID, betLevel);

    public override void Return()
    {
        if (
            Player.onlineStatus.Split('_') is [var gameId, var place, var seat]
            && int.TryParse(place, out var room)
            && int.TryParse(seat, out var number)
        )
            Entry(number, "", gameId, room);
        else
            OnRefused.Raise();
    }

    public override void Enter(PlayerProxy.HoldMachineInfo held) => Entry(held.Number, "", held.GameId, held.Room);

    public override void Enter(string tableId, int number, string passWord) => Entry(number, passWord);

    public override void Release(MachineCountDownTimer held) =>
        _occupiedEvent.To(held, static (h, game, room, machine) => h.ClearSlotHoldMachine(game, room, machine));

    /// <param name="machineIndex">The machine's number.</param>
    /// <param name="passWord">Of a machine that is kept for another player.</param>
    /// <param name="gameID">By default the player's own game, as the room is.</param>
    /// <param name="betLevel">The room.</param>
    public void Entry(int machineIndex, string passWord, string gameID = "", int? betLevel = null)
    {
        var (gameId, room) = (gameID.Length > 0 ? gameID : Seat.GameId, betLevel ?? Seat.Room);
        var query = new Dictionary<string, object?> { ["gameId"] = gameId, ["room"] = room };
        if (machineIndex != AnyMachine)
            query["slotMacNumber"] = machineIndex;
        var isBack = Player.onlineStatus is not ("" or "lobby" or "offline");
        Ask(
            gameId,
            "/api/slotMac/entry",
            new() { ["pwd"] = passWord, ["reconnect"] = isBack },
            query,
            "slotMac",
            (machine, reply) =>
            {
                Seat.Number = machine.Int("number");
                // Some servers leave out what is 0, as the first room is.
                Player.BetLevel = machine.Int("room", room);
                Player.ShowFreeSpinBook = reply.Flag("showFreeSpinBook");
                Seat.canBeHold = machine.Text("canBeHold") is { Length: > 0 } can ? can : "Y";
            },
            error => Refuse(error, gameId, room, machineIndex)
        );
    }

    void Refuse(ErrorInfo error, string gameId, int room, int number)
    {
        switch (error.Code)
        {
            case "034.004":
                Refusals.Prompt("a036");
                break;
            case "034.006" or "034.007":
                _occupiedEvent.Raise(gameId, room, number);
                OnOccupied.Raise();
                Refusals.Prompt(error.Code == "034.006" ? "a029" : "a0291");
                break;
            case "034.008" or "034.009":
                _enteringError.Raise(error);
                break;
            case "034.010":
                ReturnTo(gameId, room);
                break;
            case "034.011" or "034.012":
                RpcRequester.ShowErrorAndGoToExitRoom("NetworkRetry", isGoToBoot: true);
                break;
            case "034.013":
                Refusals.Prompt("a178");
                break;
            default:
                if ((error.Code is "420" or "870.012" ? error.Message : HallRefusals.Of(error, room)) is { Length: > 0 } text)
                    WindowManager.Instance.Alert(text);
                break;
        }
    }
}
