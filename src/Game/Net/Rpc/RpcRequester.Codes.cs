/// <summary>The alert that the exit room shows.</summary>
public sealed class RpcSaveData
{
    public enum AlertType
    {
        NormalAlert,
    }

    public AlertType type;
    public string errorCode = "";
    public string url = "";
    public string errorMsg = "";
    public string title = "";
    /// <summary>
    /// 1 or 0 for a bool; ShowErrorAndGoToExitRoom writes it anew at each farewell.
    /// </summary>
    public int isGoToBoot;
}

/// <summary>Codes that mean the same whatever was asked: an alert, a farewell, or a line in the log.</summary>
public sealed partial class RpcRequester
{
    /// <summary>
    /// Lose raises no alert for TalksToItself, so such a refusal reaches the player at most through
    /// the call's own Lost.
    /// </summary>
    const string SeatLost = "412",
        TalksToItself = "400";

    /// <summary>
    /// Codes are matched whole, so 411.1 needs a row of its own beside 411. A code without a row
    /// gives null and passes on to the later branches of _ErrorCodeMessage.
    /// </summary>
    static readonly ServerCodeTransform Farewells = new()
    {
        ServerCodeKey =
        [
            new("401", "a021"),
            new("402", ""),
            new("405", "a145"),
            new("411", "a021"),
            new("411.1", "a039"),
            new("411.2", "BET0026"),
            new("411.3", "BET0028"),
            new("411.4", "a162"),
            new(SeatLost, "01040"),
            new("416", "a162"),
            new("417", "01041"),
            new("418", "a145"),
            new("500", "500Error"),
            new("507", "diskFull"),
        ],
    };

    static readonly ServerCodeTransform Alerts = new() { ServerCodeKey = [new("413", "a152"), new("414", "a153"), new("415", "a154")] };

    sealed class Farewell
    {
        public bool IsUnderWay;
    }

    static RpcSaveData _SaveData => World.Of<RpcSaveData>();

    /// <summary>A farewell is under way; the first one's words are shown.</summary>
    public static bool isChangeScene
    {
        // Lose reads it too, and tells the player nothing more while it is true.
        get => World.Of<Farewell>().IsUnderWay;
        set => World.Of<Farewell>().IsUnderWay = value;
    }

    /// <summary>
    /// The message is shown only if Wording has no text for "-1", since a text found for the key
    /// wins.
    /// </summary>
    public static void ShowErrorAndGoToExitRoom(string message) =>
        ShowErrorAndGoToExitRoom(new ErrorInfo { Message = message }, "-1", true);

    public static void ShowErrorAndGoToExitRoom(string key, bool isGoToBoot) => ShowErrorAndGoToExitRoom(new ErrorInfo(), key, isGoToBoot);

    /// <summary>Leaves for the exit room, which tells the player why.</summary>
    public static void ShowErrorAndGoToExitRoom(ErrorInfo errorInfo, string key, bool isGoToBoot)
    {
        // A later farewell turns back before it writes anything, so the first one's words stay in
        // the saved data.
        if (isChangeScene || World.Scenes.ActiveName == "ExitRoom")
            return;
        isChangeScene = true;
        // An empty code or address leaves what the saved data already holds.
        if (errorInfo.Code.Length > 0)
            _SaveData.errorCode = errorInfo.Code;
        if (errorInfo.URL.Length > 0)
            _SaveData.url = errorInfo.URL;
        _SaveData.isGoToBoot = isGoToBoot ? 1 : 0;
        _SaveData.type = RpcSaveData.AlertType.NormalAlert;
        _SaveData.errorMsg = Wording.Of(key) is { Length: > 0 } text ? text : errorInfo.Message;
        // Saved before the guide is called, so that the exit room's record is complete by then.
        PlayerPrefsUtility.SaveData(_SaveData);
        Singles.Find<IGuide>()!.Analysis("/exitroom");
    }

    /// <summary>
    /// Answer calls this for every code but 200, once the request is off the open list; a 401 gets
    /// here only after a renewal. Whatever branch is taken, even an early return, Answer runs
    /// Finished afterwards.
    /// </summary>
    void _ErrorCodeMessage(RpcCall call, string code, Dictionary<string, object?> reply)
    {
        var info = new ErrorInfo
        {
            Code = code,
            Message = reply.Text("message"),
            errorData = reply.Map("data"),
            errorRawData = reply,
        };
        // Raised ahead of the early returns, so listeners also hear the codes that are dropped
        // below.
        _OnErrorEvent.Raise(code);
        if (code is "400" or "402" or "405" or "418")
            info.Log();
        // Replaced only after info.Log() has run with the server's own message.
        if (code == TalksToItself)
            info.Message = Wording.Of("NetworkError");
        // Returns before SignOut, so the token stays when another request than the leaving one
        // gets a 418.
        if (code == "418" && Leaving is { } leaving && call.Method != leaving)
            return;
        // Whoever leaves a machine as soon as he has come asks for his seat when it is given up already.
        if (code == SeatLost && Singles.Find<IWayOut>() is { HasLeft: true })
            return;
        if (code is "405" or "418")
            SignOut(fromFacebook: code == "418");
        if (code == "402" && PlayerProxy.IsExist())
            PlayerProxy.Instance.ResetPlayerData();

        // Only what ends his stay is told to a player who has asked for nothing.
        if (call.IsQuiet && (code is "406" or "500" or "507" or "reqInfoError.001" || Alerts.KeyOf(code) is not null))
            Debug.LogFormat("{0} was answered by {1}", call.Method, code);
        else if (Farewells.KeyOf(code) is { } key)
            ShowErrorAndGoToExitRoom(info, key, true);
        else if (code is TalksToItself or "406" or "reqInfoError.001")
            Lose(call, info);
        else if (Alerts.KeyOf(code) is { } text)
        {
            // With 413 the text is that of a152. The code stays in info, so Lose alerts without
            // raising OnUnread.
            info.Message = Wording.Of(text);
            Lose(call, info);
        }
        else
            call.Error?.Invoke(info);
    }

    /// <summary>
    /// The token goes even when there is no player object; the rest needs one.
    /// </summary>
    static void SignOut(bool fromFacebook)
    {
        SystemProxy.Instance.DeleteServiceToken();
        if (!PlayerProxy.IsExist())
            return;
        PlayerProxy.Instance.AlreadyLogin = false;
        if (fromFacebook)
            PlayerProxy.Instance.FBLogOut();
    }
}
