/// <summary>What becomes of a request that has brought no answer.</summary>
public sealed partial class WebRequester
{
    const int TriesAtOnce = 3,
        TriesInAll = 8,
        AlertsWithoutNetwork = 3;

    /// <summary>Faults that trying again does not mend. Their own text is the key of what the player reads.</summary>
    static readonly HashSet<string> Final =
    [
        "Unknown/Generic HTTP Error - Check HTTP Error code",
        "Request was manually aborted by local code",
        "Failure while shutting down SSL connection",
        "Failure to authenticate SSL certificate of remote host",
        "Out of Memory",
        "Specified Transport Protocol is Unsupported",
        "Failed to transmit body data",
        "Redirect limit exceeded",
        "Timeout occurred while waiting for response from remote server",
        "Remote server denied access to the specified URL",
        "Unable to connect to host specified in URL",
        "Remote host returned data with an unrecognized/unparseable content encoding",
        "Unable to resolve specified proxy server",
        "SSL connections are not supported on the local machine",
        "Unable to resolve host specified in URL",
        "HTTP authentication failed",
        "URL is Malformatted",
        "SSL cipher received from remote host is not supported on the local machine",
        "Error when transmitting request to remote server - transmission terminated prematurely",
        "Error when reading response from remote server - transmission terminated prematurely",
        "Failed to receive response body data",
        "Unknown error",
        "Unable to connect to SSL server at remote host",
        "Error while transmitting HTTP POST body data",
        "Internal Error With Transport Layer",
        "Failure to authenticate Certificate Authority of the SSL certificate received from the remote host",
        "Received an empty response from remote host",
    ];

    public readonly ErrorEvent _OnError = new();

    /// <summary>Who hears of it begins his scene anew when the player goes on: nothing is sent again.</summary>
    public readonly SceneEvent _OnErrorReLoad = new();

    int _withoutNetwork;

    void Fail(RpcCall call, HttpTransfer transfer)
    {
        var error = DoCheckRequestError(transfer);
        if (!call.IsQuiet && CheckErrorMessage(call, transfer.Error))
            return;
        if (!Repeats.MayGoOutAgain(transfer, call.Method))
            Rpc.EndInDoubt(call, $"{Wording.Of("InDoubt")}\nCODE:[{error.Code}]");
        else if (World.Http.IsReachable && IsAway(transfer, error) && PauseAfter(++call.Failures, call.IsQuiet) is { } pause)
            Run(TryAgain(call, pause));
        else if (call.IsQuiet)
            Rpc.End(call);
        else
            DoCheckOtherNetError(call, error);
    }

    static bool IsFail(HttpTransfer transfer) => transfer.Status != 200;

    ErrorInfo DoCheckRequestError(HttpTransfer transfer)
    {
        var error = ErrorOf(transfer);
        _OnError.Raise(error);
        if (AssetBundleUrl.Bundle == "local" && error.Code == "404")
            WindowManager.Instance.Alert(
                $"ERROR Code : {error.Code}\n Can not find Local AssetBundle\n version: <color=yellow>{World.Device.AppVersion}</color>"
            );
        return error;
    }

    /// <summary>True for a fault that trying again does not mend: the player is on his way out.</summary>
    bool CheckErrorMessage(RpcCall call, string message)
    {
        if (!Final.Contains(message))
            return false;
        Debug.LogFormat("isFail: {0}", message);
        if (WebRequestErrorLog.IsExist() && call.Method != WebRequestErrorLog.Path)
            WebRequestErrorLog.Instance.SendConnectErrorLog(message);
        RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = message }, message, true);
        Rpc.End(call);
        return true;
    }

    /// <summary>It may be back in a moment. But who has waited long for nothing is not kept waiting once more without a word.</summary>
    static bool IsAway(HttpTransfer transfer, ErrorInfo error) => error.Code is "0" or "502" && transfer.Error != HttpTransfer.TimedOut;

    /// <summary>Seconds until the next try; none where it is time to ask the player, or to give up what he knows nothing of.</summary>
    static double? PauseAfter(int failures, bool isQuiet) =>
        isQuiet
            ? failures < TriesAtOnce
                ? failures
                : null
            : failures < TriesInAll
                ? Math.Clamp(failures - TriesAtOnce + 1, 0, 3)
                : null;

    IEnumerator<Wait> TryAgain(RpcCall call, double seconds)
    {
        if (seconds > 0)
            yield return Wait.RealSeconds(seconds);
        Rpc.RequestError(call);
    }

    /// <summary>The player says whether it goes on. Without any network he is not asked for ever.</summary>
    void DoCheckOtherNetError(RpcCall call, ErrorInfo error)
    {
        if (!World.Http.IsReachable && !IsAsking && ++_withoutNetwork > AlertsWithoutNetwork)
        {
            _withoutNetwork = 0;
            RpcRequester.ShowErrorAndGoToExitRoom(error, "ConnectError", true);
            Rpc.End(call);
            return;
        }

        call.Failures = 0;
        Ask(error, call, () => Rpc.RequestError(call));
    }

    void Ask(ErrorInfo error, RpcCall? failed, Action again)
    {
        _held.Add(failed, again);
        _held.Ask(Why(error));
    }

    static string Why(ErrorInfo error) => World.Current.Http.IsReachable ? TextOf(error) : Wording.Of("ConnectError");

    /// <summary>Why there is no answer, as far as it can be known here.</summary>
    internal static string TextOf(ErrorInfo error)
    {
        var key =
            !World.Current.Http.IsReachable ? "ConnectError"
            : error.Code is "0" or "" ? "NetworkError"
            : "ServerBusy";
        return $"{Wording.Of(key)}\nCODE:[{error.Code}]";
    }

    internal static ErrorInfo ErrorOf(HttpTransfer transfer) =>
        new() { Code = transfer.Status.ToString(System.Globalization.CultureInfo.InvariantCulture), Message = transfer.Error };
}
