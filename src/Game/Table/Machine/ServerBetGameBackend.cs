/*
 * Carries a round, or the doubling of its win, to the server and passes the reply on as events.
 * Request keeps the caller's handler and announces the bets; GetSpinAPI then gets the reply, which
 * Take publishes before it calls the handler. Doubling runs beside this with its own flag, and
 * neither takes the handler nor changes the state kept for the round. Failures of both end in the
 * error event.
 */
namespace BetGameModule;

/// <summary>Plays a round, or doubles its win, at the server.</summary>
public sealed class ServerBetGameBackend : MachineBackend
{
    const string Path = "/api/game/slot/play";

    /// <summary>A round is wanted, with what lies on the places of the game and beside it.</summary>
    public readonly BetModule.IntTwoArrEvent _CallAPIEvent = new();

    public readonly DictionaryEvent _DoubleGameAPIResult = new();

    bool _isDoubling;

    /// <summary>Knows whether the last win may be staked.</summary>
    public ServerPlatformBackend? _ServerPlatformBackend;

    public bool CanDoubleGame => _ServerPlatformBackend is { CanDoubleGame: true };

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    /// <summary>One at a time.</summary>
    public void Request(int[] mainBetCondition, int[] baccaratBetCondition, Action<bool> handler)
    {
        // While another round is pending, Begin returns false and this call ends with neither
        // event nor handler. The handler only ever hears true: Fail drops it uncalled, so failures
        // must be heard through the error event.
        if (Begin(() => handler(true)))
            _CallAPIEvent.Raise(mainBetCondition, baccaratBetCondition);
    }

    /// <summary>
    /// Asks for the round, or takes the next of those that were recorded. The server counts the chips that lie there, not the amounts.
    /// </summary>
    public void GetSpinAPI(int[] mainBetCondition, int[] baccaratBetCondition)
    {
        // A recorded reply goes through Take within this same call, without the network. When the
        // recordings yield null, the round fails like a refused one.
        if (!SlotModule.GameProxyStorage.isReproduceMode || !SlotModule.GameProxyStorage.IsExist())
            Send(Path, "gameSpin", Round(), Take, Refuse, Fail);
        else if (SlotModule.GameProxyStorage.Instance.CallAllSpinData() is { } recorded)
            Take(recorded);
        else
            Fail();
    }

    public void SetSpinAPI(Dictionary<string, object?> reply)
    {
        TakeReply(reply);
        // A reply without this map raises no result, yet Take still counts the round as succeeded.
        if (reply.Map("spinData").Map("transmit") is { } round)
            BetRandEngineProxy.Instance.SetMainGameResult(round);
    }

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
            Path,
            "doubleGameSpin",
            Place(),
            reply =>
            {
                // Cleared before the events, so that a listener may ask for the next doubling at
                // once.
                _isDoubling = false;
                // Raised directly, not through TakeReply, so APIResult still holds the round's
                // reply.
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
                // Send calls this before it shows its message or raises OnLost; without the reset
                // every later doubling would be turned away.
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
                                // The index in the list, from 0: chips on the third place go out
                                // with pos 2.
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
        // The order matters: listeners to the result run while the round is still pending, so a
        // Request from them is refused. End frees the slot before it calls the handler, which may
        // therefore start the next round.
        SetSpinAPI(reply);
        Succeed();
        End();
    }

    static void RefuseDouble(ErrorInfo error)
    {
        // Other codes show no message here; the caller raises the error event for every code.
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
}
