namespace BetGameModule;

/// <summary>Asks the server for a new map, or for what lies in a cell.</summary>
public sealed class Kantivo_ServerPlayBackend : Component
{
    public readonly SceneEvent _APIError = new();

    /// <summary>Whether a lost play was played, only the server knows: the next entry puts the map up as it stands there.</summary>
    public readonly SceneEvent OnLost = new();

    /// <summary>A request may go out, for that cell and bet.</summary>
    public readonly IntDoubleEvent _CallAPIEvent = new();

    /// <summary>Every good reply.</summary>
    public readonly DictionaryEvent _APIResultBackend = new();

    bool _init;

    /// <summary>Waits for the answer that is on its way.</summary>
    Action<Reserved, bool>? _handler;

    public required RpcRequester RpcRequester { get; init; }

    public required Kantivo_MinesweeperManager _minesweeperManager { get; init; }

    public SceneEvent ApiError => _APIError;

    public bool IsGetAPIDone { get; private set; }

    public bool APIReceivedSucced { get; private set; }

    public Dictionary<string, object?>? APIResult { get; private set; }

    /// <summary>One at a time.</summary>
    public void Request(int index, double bet, bool init, Action<Reserved, bool> responseHandler)
    {
        if (_handler is not null)
            return;
        ClearSimpleData();
        (_init, _handler) = (init, responseHandler);
        _CallAPIEvent.Raise(index, bet);
    }

    public void ClearSimpleData() => (IsGetAPIDone, APIReceivedSucced, APIResult) = (false, false, null);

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
        RpcRequester.Request(
            "/api/game/slot/KantivaPlay",
            "POST",
            body,
            new() { ["type"] = "Kantiva" },
            reply =>
            {
                SetPlayAPI(reply);
                var done = _handler;
                _handler = null;
                done?.Invoke(_minesweeperManager.Map, true);
            },
            Refuse,
            isGameToken: true,
            gameUri: PlayerProxy.Instance.GameEndPoint,
            lost: why =>
            {
                Fail();
                if (why.Code.Length > 0)
                {
                    WindowManager.Instance.Alert(why.Message);
                    return;
                }

                WindowManager.Instance.Prompt(why.Message);
                OnLost.Raise();
            }
        );
    }

    public void SetPlayAPI(Dictionary<string, object?> result)
    {
        _APIResultBackend.Raise(APIResult = result);
        if (result.Map("gameResult").Map("transmit") is { } map)
            _minesweeperManager.AddTransmitDataToReserved(map);
        (APIReceivedSucced, IsGetAPIDone) = (true, true);
    }

    void Refuse(ErrorInfo error)
    {
        switch (error.Code)
        {
            case "202.006":
                WindowManager.Instance.Alert(Wording.Of("05020a"));
                break;
            case "202.003":
                WindowManager.Instance.Alert(Wording.Of("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));
                break;
            case "202.004":
                WindowManager.Instance.Alert(Wording.Of("a155"), static () => CallerProxy.Instance.OnOpenLobby());
                break;
            case "255.019":
                WindowManager.Instance.Alert(error.Message);
                break;
        }

        Fail();
    }

    void Fail()
    {
        (APIReceivedSucced, IsGetAPIDone, _handler) = (false, true, null);
        _APIError.Raise();
    }
}
