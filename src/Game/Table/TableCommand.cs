namespace BetGameModule;

/// <summary>
/// A command to the table's server. It runs once at a time, and what a cancelled one answers is not heard.
/// </summary>
public abstract class TableCommand : Component
{
    int _number;

    public required RpcRequester RpcRequester { get; init; }

    public bool IsBusy { get; private set; }

    protected static BetGameTableProxy Table => BetGameTableProxy.Instance;

    protected static PlayerProxy Player => PlayerProxy.Instance;

    protected static bool HasLeft => MachineExit.IsExist() && MachineExit.Instance.IsExitSucceed;

    /// <summary>The player has asked for his way out, and may have given up his seat already.</summary>
    protected static bool IsLeaving => MachineExit.IsExist() && MachineExit.Instance.IsInSlotExit;

    public static string PathOf(string command) => $"/api/game/bet/{command}";

    /// <summary>His money is taken from every reply; what he has reached by his bets stands beside it.</summary>
    protected static void TakeLevel(Dictionary<string, object?> reply)
    {
        // The show has begun meanwhile. It hides what comes into the purse, but his last chips have left that.
        if (Singles.Find<IRoom>() is { Status: nameof(TableStatus.show) })
            Player.ShowPurse();
        if (reply.Map("assetInfo").Int("lv") is > 0 and var level)
            Player.Level = level;
    }

    protected void Cancel()
    {
        _number++;
        IsBusy = false;
    }

    /// <param name="own">Takes a refusal that only this command knows; false leaves it to all.</param>
    /// <param name="failed">There was no answer that could be taken, whatever the reason.</param>
    /// <param name="again">Where the player sits before nothing without an answer: he may ask for it once more.</param>
    protected void Send(
        string path,
        Dictionary<string, object?> body,
        Action<Dictionary<string, object?>>? take = null,
        Func<ErrorInfo, bool>? own = null,
        Action? failed = null,
        bool isEntry = false,
        Action? again = null
    )
    {
        var (number, isTaken) = (++_number, false);
        IsBusy = true;
        Request(
            RpcRequester,
            path,
            body,
            reply =>
            {
                if (number != _number)
                    return;
                (isTaken, IsBusy) = (true, false);
                take?.Invoke(reply);
            },
            error =>
            {
                if (number != _number)
                    return;
                IsBusy = false;
                if (own?.Invoke(error) != true)
                    Refuse(error);
            },
            () =>
            {
                if (number != _number || isTaken)
                    return;
                IsBusy = false;
                failed?.Invoke();
            },
            isEntry,
            lost: again is null
                ? null
                : why =>
                {
                    // The table may ask by itself with each of its steps, and the player hasn't answered yet.
                    if (!WindowManager.Instance.IsAsking)
                        WindowManager.Instance.Confirm(why.Message, Wording.Of("b011"), again);
                }
        );
    }

    protected static void Request(
        RpcRequester requester,
        string path,
        Dictionary<string, object?> body,
        Action<Dictionary<string, object?>> take,
        Action<ErrorInfo> refuse,
        Action? finished = null,
        bool isEntry = false,
        bool isQuiet = false,
        RpcRequester.RpcError? lost = null
    ) =>
        requester.Request(
            PathOf(path),
            "POST",
            body,
            isEntry ? body : new() { ["type"] = Player.Type },
            reply => take(reply),
            error => refuse(error),
            isGameToken: !isEntry,
            gameUri: Player.GameEndPoint,
            finished: finished,
            lost: lost,
            isQuiet: isQuiet
        );

    /// <summary>What the player hears of a refusal that all commands know.</summary>
    public static void Refuse(ErrorInfo error)
    {
        switch (error.Code)
        {
            // Whoever has got up himself need not be told.
            case "200.005" when IsLeaving:
                break;
            case "200.005":
                WindowManager.Instance.Alert(Wording.Of("a155"), static () => CallerProxy.Instance.OnOpenLobby());
                break;
            case "200.007" or "200.008":
                RpcRequester.ShowErrorAndGoToExitRoom(Wording.Of("ServerError"));
                break;
            default:
                WindowManager.Instance.Alert($"[{error.Code}]{error.Message}");
                break;
        }
    }
}
