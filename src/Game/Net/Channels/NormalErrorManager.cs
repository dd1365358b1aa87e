/// <summary>What the player reads when a game's own line says no, and whether he can stay.</summary>
public sealed class NormalErrorManager : Component
{
    /// <summary>What follows one code.</summary>
    public sealed class FishErrorEvent
    {
        public string key = "";
        public readonly DictionaryEvent _OnReceiveErrorFinishDicEvent = new();
    }

    static readonly Dictionary<string, string> Keys = new()
    {
        ["5512.001"] = "fishgame0001",
        ["5511.001"] = "fishgame0001",
        ["5513.001"] = "fishgame0001",
        ["5514.001"] = "fishgame0001",
        ["5514.002"] = "fishgame0001",
        ["5515.001"] = "fishgame0001",
        ["5515.002"] = "fishgame0001",
        ["5515.003"] = "fishgame0001",
        ["1005.010"] = "fishgame0001",
        ["1005.014"] = "fishgame0001",
        ["1006.010"] = "fishgame0001",
        ["1006.014"] = "fishgame0001",
        ["1008.004"] = "fishgame0001",
        ["1008.005"] = "fishgame0001",
        ["408"] = "fishgame0001",
        ["200.003"] = "fishgame0002",
        ["1008.003"] = "fishgame0004",
        ["5510.001"] = "fishgame0006",
        ["004.001"] = "BET0010",
        ["004.002"] = "BET0010",
        ["004.005"] = "BET0010",
        ["005.001"] = "BET0010",
        ["005.002"] = "BET0010",
        ["006.001"] = "BET0010",
        ["006.002"] = "BET0010",
        ["006.003"] = "BET0010",
        ["008.001"] = "BET0010",
        ["008.002"] = "BET0010",
        ["004.003"] = "BET0006",
        ["004.004"] = "BET0036",
    };

    /// <summary>The player's shots have not landed yet; he can read that without a code.</summary>
    static readonly string[] TooEarly = ["5507.001", "5508.001"];

    static readonly string[] SeatLost =
    [
        "5501.002",
        "5503.001",
        "5504.001",
        "5507.002",
        "5507.003",
        "5508.002",
        "5511.002",
        "5513.002",
        "1004.001",
        "1004.002",
        "1004.003",
        "1014.001",
    ];

    static readonly string[] TableLost = ["003.001", "003.002", "007.002", "008.003", "010.002", "011.002"];

    /// <summary>For a scene that shows refusals in its own place. Here they are read in a window.</summary>
    public readonly StringEvent _OnErrorMessage = new();

    /// <summary>The code stands before the text.</summary>
    public bool _FishModuleErrorFormat = true;

    public List<FishErrorEvent> _ReceiveErrorEvent = [];

    /// <summary>The player gives his seat up himself. What he did just before may be answered when it is gone already.</summary>
    public bool IsLeaving { get; set; }

    /// <summary>The numbers that a code's text speaks of. Tables tell them while they have any.</summary>
    public Dictionary<string, Func<object>> Limits { get; } = [];

    public void ReceiveNormalSocketError(Dictionary<string, object?> reply)
    {
        if (reply.Text("code") is not { Length: > 0 } code)
            return;
        if (!IsLeaving || !SeatLost.Contains(code))
            Tell(code);
        _ReceiveErrorEvent.Find(row => row.key == code)?._OnReceiveErrorFinishDicEvent.Raise(reply);
    }

    void Tell(string code)
    {
        if (SeatLost.Contains(code))
            GotoSceneExitRoom(Coded(code, "fishgame0002"));
        if (TextOf(code) is { Length: > 0 } text)
            WindowManager.Instance.Prompt(text);
        if (TableLost.Contains(code))
            GotoSceneExitRoom();
    }

    public void GotoSceneExitRoom() => GotoSceneExitRoom(Wording.Of("ServerError"));

    public void GotoSceneExitRoom(string message) => RpcRequester.ShowErrorAndGoToExitRoom(message);

    string TextOf(string code)
    {
        if (SeatLost.Contains(code))
            return Coded(code, "fishgame0002");
        if (TooEarly.Contains(code))
            return Wording.Of("fishgame0003");
        if (!Keys.TryGetValue(code, out var key))
            return "";
        if (Limits.TryGetValue(code, out var limit))
            return Wording.Format(key, limit());
        return _FishModuleErrorFormat ? Coded(code, key) : Wording.Of(key);
    }

    static string Coded(string code, string key) => $"CODE:{code}, {Wording.Of(key)}";
}
