/// <summary>Tells the server what went wrong here.</summary>
public sealed class WebRequestErrorLog : MonoSingleton<WebRequestErrorLog>
{
    /// <summary>
    /// WebRequester compares a failed call with this path too, so that a report that can't be
    /// delivered doesn't bring forth another.
    /// </summary>
    internal const string Path = "/api/log/clientErrorLog";

    /// <summary>A fault that comes back every frame is no news.</summary>
    const int MostFaults = 20;

    /// <summary>
    /// Messages that TakeFault has sent. The message alone is the key: the same one with another
    /// stack counts as known.
    /// </summary>
    readonly HashSet<string> _faults = [];

    public required RpcRequester _RpcRequester { get; init; }

    static string Position => World.Scenes.ActiveName;

    protected override void Destroyed()
    {
        // Otherwise the log would go on holding and calling this object after its end. Where
        // WatchFaults never ran, this does nothing.
        World.Log.Written -= TakeFault;
        base.Destroyed();
    }

    /// <summary>From now on every fault that the log tells of is sent, once.</summary>
    public void WatchFaults() => World.Log.Written += TakeFault;

    public void SendConnectErrorLog(string message) =>
        Send("ConnectError", "Error01", new() { ["position"] = Position, ["message"] = message });

    public void SendIAPErrorLog(string code, bool isReconsume, string receipt, string errorMessage) =>
        Send(
            "IAP",
            code,
            new()
            {
                ["isReconsume"] = isReconsume,
                ["position"] = Position,
                ["receipt"] = receipt,
                ["appStartTime"] = AppStartTime.StartTime,
                ["errorMessage"] = errorMessage,
            }
        );

    /// <summary>
    /// The text goes out as it is, without a position and without being written as JSON.
    /// </summary>
    public void SendSDKErrorLog(string code, string log) => SendClientErrorLog("IAP", code, log);

    public void SendExceptionLog(string message, string stack) =>
        Send(
            "Exception",
            "Error01",
            new()
            {
                ["position"] = Position,
                ["message"] = message,
                ["stack"] = stack,
            }
        );

    /// <summary>Why a player who was away had to leave; only from a game, and with what auto-spin was set to.</summary>
    public void SendKickInfo()
    {
        if (!SceneCheck.CheckInGameType(-1) || Singles.Find<IAutoPlay>() is not { } game)
            return;
        var log = new Dictionary<string, object?>
        {
            ["position"] = Position,
            ["chip"] = PlayerProxy.Instance.Chip,
            ["gold"] = PlayerProxy.Instance.Gold,
            ["timeStamp"] = UTC.GetLocalTimeStamp(),
        };
        // Set by index, so a setting named like an entry above replaces it instead of throwing.
        foreach (var (name, value) in game.StopSettings())
            log[name] = value;
        Send("Kick", "KickInfo01", log);
    }

    void TakeFault(LogEntry entry)
    {
        if (entry.Kind != LogKind.Exception)
            return;
        // The set is touched only in what is posted here, so it needs no lock. This object may be
        // gone by the time that runs, hence the check.
        World.MainThread.Post(() =>
        {
            // The count is tested before adding: with 19 known, a new message is stored and sent
            // as the 20th; the next new one is neither.
            if (this.Exists() && _faults.Count < MostFaults && _faults.Add(entry.Message))
                SendExceptionLog(entry.Message, entry.Stack);
        });
    }

    void Send(string type, string code, Dictionary<string, object?> log) => SendClientErrorLog(type, code, JsonText.Write(log));

    /// <summary>
    /// Being quiet, a failed report never brings up a question to the player. Where a repeat is
    /// allowed, it's tried again after 1 and 2 seconds, then given up.
    /// </summary>
    public void SendClientErrorLog(string type, string code, string log) =>
        _RpcRequester.Request(
            Path,
            new()
            {
                ["type"] = type,
                ["code"] = code,
                ["log"] = log,
            },
            _ => Debug.LogFormat("{0} {1} was told", type, code),
            static _ => Debug.LogError("發送 clientErrorLog 失敗!"),
            isQuiet: true
        );
}
