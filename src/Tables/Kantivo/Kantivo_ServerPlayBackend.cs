namespace BetGameModule;

/// <summary>Asks the server for a new map, or for what lies in a cell.</summary>
public sealed class Kantivo_ServerPlayBackend : MachineBackend
{
    /// <summary>A request may go out, for that cell and bet.</summary>
    public readonly IntDoubleEvent _CallAPIEvent = new();

    bool _init;

    public required Kantivo_MinesweeperManager _minesweeperManager { get; init; }

    /// <summary>One at a time.</summary>
    public void Request(int index, double bet, bool init, Action<Reserved, bool> responseHandler)
    {
        if (!Begin(() => responseHandler(_minesweeperManager.Map, true)))
            return;
        _init = init;
        _CallAPIEvent.Raise(index, bet);
    }

    /// <summary>Without a cell it is the start of a map, or its end.</summary>
    public void GetSpinAPI(int index, double bet)
    {
        var cell = !_init && index >= 0 ? Kantivo_MinesweeperMachine.Instance.GetCurrentMinesItems()[index] : null;
        var body = new Dictionary<string, object?>
        {
            ["currentBet"] = bet,
            ["choseIndex"] = new List<object?> { cell?.X ?? 0, cell?.Y ?? 0 },
            ["hacker"] = false,
        };
        if (_init)
            body["bet"] = bet;
        Send(
            "/api/game/slot/KantivaPlay",
            "Kantiva",
            body,
            reply =>
            {
                SetPlayAPI(reply);
                End();
            },
            Refuse,
            Fail
        );
    }

    public void SetPlayAPI(Dictionary<string, object?> result)
    {
        TakeReply(result);
        if (result.Map("gameResult").Map("transmit") is { } map)
            _minesweeperManager.AddTransmitDataToReserved(map);
        Succeed();
    }
}
