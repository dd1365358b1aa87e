namespace BetGameModule;

/// <summary>Plays a round, or doubles its win, at the server.</summary>
public sealed class ServerBetGameBackend : Component
{
    /// <summary>A round is wanted, with what lies on the places of the game and beside it.</summary>
    public readonly BetModule.IntTwoArrEvent _CallAPIEvent = new();

    public readonly SceneEvent _APIError = new();

    /// <summary>Whether the server has played is not known: an answer could not be read. It comes after the error.</summary>
    public readonly SceneEvent OnLost = new();

    /// <summary>Every good reply, whole.</summary>
    public readonly DictionaryEvent _APIResultBackend = new();

    public readonly DictionaryEvent _DoubleGameAPIResult = new();

    bool _isDoubling;

    /// <summary>Waits for the round that is on its way.</summary>
    Action<bool>? _handler;

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Knows whether the last win may be staked.</summary>
    public ServerPlatformBackend? _ServerPlatformBackend;

    public bool CanDoubleGame => _ServerPlatformBackend is { CanDoubleGame: true };

    public SceneEvent ApiError => _APIError;

    public bool APIReceivedSucced { get; private set; }

    public bool IsGetAPIDone { get; private set; }

    public Dictionary<string, object?>? APIResult { get; private set; }

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    /// <summary>One at a time.</summary>
    public void Request(int[] mainBetCondition, int[] baccaratBetCondition, Action<bool> handler)
    {
        if (_handler is not null)
            return;
        ClearSimpleData();
        _handler = handler;
        _CallAPIEvent.Raise(mainBetCondition, baccaratBetCondition);
    }

    /// <summary>
    /// Asks for the round, or takes the next of those that were recorded. The server counts the chips that lie there, not the amounts.
    /// </summary>
    public void GetSpinAPI(int[] mainBetCondition, int[] baccaratBetCondition)
    {
        if (!SlotModule.GameProxyStorage.isReproduceMode || !SlotModule.GameProxyStorage.IsExist())
            Send("gameSpin", Round(), Take, Refuse, Fail);
        else if (SlotModule.GameProxyStorage.Instance.CallAllSpinData() is { } recorded)
            Take(recorded);
        else
            Fail();
    }

    public void SetSpinAPI(Dictionary<string, object?> reply)
    {
        TakeReply(reply);
        if (reply.Map("spinData").Map("transmit") is { } round)
            BetRandEngineProxy.Instance.SetMainGameResult(round);
    }

    /// <summary>A reply, or what stands in its place.</summary>
    public void TakeReply(Dictionary<string, object?> reply) => _APIResultBackend.Raise(APIResult = reply);

    public void ClearSimpleData() => (APIResult, IsGetAPIDone, APIReceivedSucced) = (null, false, false);

    public void GetDoubleGameAPI()
    {
        if (_isDoubling)
        {
            _APIError.Raise();
            return;
        }

        if (!CanDoubleGame)
        {
            ShowCanNotDoubleGameAlert();
            return;
        }

        _isDoubling = true;
        Send(
            "doubleGameSpin",
            Place(),
            reply =>
            {
                _isDoubling = false;
                _APIResultBackend.Raise(reply);
                if (reply.Map("spinData") is { } result)
                    _DoubleGameAPIResult.Raise(result);
            },
            error =>
            {
                _isDoubling = false;
                RefuseDouble(error);
                _APIError.Raise();
            },
            () =>
            {
                _isDoubling = false;
                _APIError.Raise();
            }
        );
    }

    public static void ShowCanNotDoubleGameAlert() => WindowManager.Instance.Alert(Wording.Of("a139"));

    static Dictionary<string, object?> Place() =>
        new()
        {
            ["gameId"] = BetMachine.Instance.GameId,
            ["room"] = Seat.Room,
            ["slotMacNumber"] = Seat.Number,
        };

    static Dictionary<string, object?> Round()
    {
        var (body, places) = (Place(), BetGameSelfBetController.Instance.BetAreaInfos);
        if (places.Count > 0)
            body["betArray"] = places
                .Select(
                    static (place, i) =>
                        (object?)
                            new Dictionary<string, object?>
                            {
                                ["pos"] = i,
                                ["bet"] = place.betDic.ToDictionary(static chip => chip.Key, static chip => (object?)chip.Value),
                            }
                )
                .ToList();
        (body["bet"], body["hacker"], body["clientGameType"]) = (BetGameSelfProxy.Instance.PlayerTotalBet, false, "mg");
        if (Singles.Find<IVouchers>()?.Payer is { } voucher)
        {
            body["freeSpin"] = voucher;
            BetGameSelfBetController.Instance.IsFreeSpin = true;
        }

        if (Singles.Find<IHeartTime>() is { } heart)
            body["isHeartTime"] = heart.IsHeartTime(Seat.GameId, PlayerProxy.Instance.BetLevel);
        return body;
    }

    void Take(Dictionary<string, object?> reply)
    {
        SetSpinAPI(reply);
        (APIReceivedSucced, IsGetAPIDone) = (true, true);
        var done = _handler;
        _handler = null;
        done?.Invoke(true);
    }

    void Send(
        string type,
        Dictionary<string, object?> body,
        Action<Dictionary<string, object?>> take,
        Action<ErrorInfo> refuse,
        Action lost
    ) =>
        RpcRequester.Request(
            "/api/game/slot/play",
            "POST",
            body,
            new() { ["type"] = type },
            reply => take(reply),
            error => refuse(error),
            isGameToken: true,
            gameUri: PlayerProxy.Instance.GameEndPoint,
            lost: why =>
            {
                lost();
                if (why.Code.Length > 0)
                {
                    WindowManager.Instance.Alert(why.Message);
                    return;
                }

                WindowManager.Instance.Prompt(why.Message);
                OnLost.Raise();
            }
        );

    void Refuse(ErrorInfo error)
    {
        switch (error.Code)
        {
            case "202.006":
                WindowManager.Instance.Alert(Wording.Of("05020a"));
                break;
            case "202.003" or "202.005":
                Restart();
                break;
            case "202.004":
                WindowManager.Instance.Alert(Wording.Of("a155"), static () => CallerProxy.Instance.OnOpenLobby());
                break;
            case "255.019" or "202.008":
                WindowManager.Instance.Alert(error.Message);
                break;
        }

        Fail();
    }

    static void RefuseDouble(ErrorInfo error)
    {
        switch (error.Code)
        {
            case "202.005":
                Restart();
                break;
            case "205.002":
                WindowManager.Instance.Alert(error.Message);
                break;
            case "202.007":
                SlotModule.ServerSlotsMachineBackend.TakeVip(error);
                WindowManager.Instance.Alert(Wording.Of("06081"));
                break;
        }
    }

    static void Restart() => WindowManager.Instance.Alert(Wording.Of("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));

    void Fail()
    {
        (APIReceivedSucced, IsGetAPIDone, _handler) = (false, true, null);
        _APIError.Raise();
    }
}
