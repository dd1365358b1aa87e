using System.Globalization;

/// <summary>A fish machine's own line: its clock, and what becomes of the player when it is lost.</summary>
public sealed class SocketIOManager : SocketIOSingletion<SocketIOManager>
{
    /// <summary>Seconds that only a window takes that stands still.</summary>
    const double Standstill = 1;

    public readonly StringEvent _OnSocketMS = new();
    public readonly DoubleEvent _OnServerTimeOffset = new();

    /// <summary>What a connection shows that is made for a test server, and where developers have one of their own.</summary>
    public string DefaultToken = "Bearer Fm4Kq8Zty",
        DevelopmentEndPoint = "";

    double lastMSTime = double.NegativeInfinity,
        _seenAt,
        _stoodStillAt;

    /// <summary>Developers' own, until the line has been opened.</summary>
    public string ServerURL
    {
        get => field ?? DevelopmentEndPoint;
        private set;
    }

    /// <summary>The game's clock less the server's, in seconds.</summary>
    public double ServerDifTs { get; private set; }

    /// <summary>Opens the line to the machine at which the player was given a seat.</summary>
    public void Begin()
    {
        ZelkToken = DefaultToken;
        ServerURL = _BuildVersion switch
        {
            BuildVersion.BuildZelkServerVersion => PlayerProxy.Instance.GameEndPoint,
            BuildVersion.VemkServerVersion => DevelopmentEndPoint,
            _ => (Of(_BuildVersion) ?? Of(BuildVersion.BuildRDServerVersion))?.serverUrl ?? "",
        };
        if (ServerURL.Length > 0)
            Connect(ServerURL, reconnection: true);
        else
            GotoExitRoom(Wording.Of("ServerError"));
    }

    /// <summary>The row of an event in the channel's table, made when it is first asked for.</summary>
    public SocketIOReceiveData On(string name) => Row(_OnSocketIOReceiveData, name);

    /// <summary>The row of what other players' games tell.</summary>
    public SocketIOReceiveData OnNotification(string subEvent) => Row(_OnSocketIOReceiveNotificationData, subEvent);

    public override void EachFrame()
    {
        NoteStandstill();
        if (IsCheckConnectStatus && !IsConnectErrorShow && IsSocketIOReady && Clock.Real - lastMSTime > _waitMSDelayTime)
        {
            lastMSTime = Clock.Real;
            EmitMS();
        }

        base.EachFrame();
    }

    public void EmitMS() =>
        _socket?.EmitJson("ms", $"{{\"timestamp\":\"{FishMachineProxy.Now.ToString("F3", CultureInfo.InvariantCulture)}\"}}");

    /// <summary>Asks once, a moment after the line is there.</summary>
    public IEnumerator<Wait> _EmitMS()
    {
        yield return Wait.Until(() => IsSocketIOReady);
        yield return Wait.Seconds(1);
        EmitMS();
    }

    /// <summary>For developers: is there anybody?</summary>
    public void SendMessage() =>
        SendData(
            "hello",
            new Dictionary<string, object?>
            {
                ["tableId"] = "fish_0_1",
                ["nickname"] = "tester",
                ["deviceId"] = World.Of<FishMachinePlayerData>().DeviceId,
            }
        );

    public void SocketMS(string frame)
    {
        if (!AnalyticsResult(frame, out _, out var reply) || reply.Text("code") != "200" || reply.Map("data") is not { } data)
            return;
        NoteStandstill();
        // This answer has waited for the window: it says nothing of the line, nor how late it is at the server's.
        if (data.Number("requestTs") is > 1000 and var asked && asked < _stoodStillAt)
            return;
        ServerDifTs = FishMachineProxy.Now - data.Number("serverTs") / 1000;
        _OnServerTimeOffset.Raise(ServerDifTs);
        CheckSocketConnectStatus(data);
    }

    /// <summary>A line that answers too late is as good as none.</summary>
    public void CheckSocketConnectStatus(Dictionary<string, object?> data)
    {
        var asked = data.Number("requestTs");
        if (asked <= 1000)
            return;
        var delay = FishMachineProxy.Now - asked;
        _OnSocketMS.Raise($"{Math.Round(delay * 1000)}");
        if (delay <= _limitDelayReceiveMsTime)
            return;
        ConnectInterrupt();
        Debug.LogFormat("{0}: the line is too slow, DelayTime: {1:F1}", Owner.Name, delay);
        AskBack("fish.slow", Wording.Of("LostConnection"));
    }

    /// <summary>Hands on what another player's game tells. The own words come back too, and are passed over.</summary>
    public void ReceiveNotificationData(Dictionary<string, object?> data)
    {
        if (
            data.Map("message") is not { } message
            || FishMachineSeatNumberConvert.SeatIn(message) == FishMachineProxy.Instance.OwnerFortIndex
        )
            return;
        var name = message.Text("subEvent");
        _OnSocketIOReceiveNotificationData.Find(row => row._event == name)?._OnDicReceiveData.Raise(message);
    }

    public void CloseCheckSocketConnectStatus() => IsCheckConnectStatus = false;

    /// <summary>Whether a lost line is taken up again by itself.</summary>
    public void SetReConnect(bool isOn) => SocketManager.Reconnection = isOn;

    /// <summary>A lost line comes back by itself, or the player is asked.</summary>
    public void SetReConnectNow() { }

    /// <summary>Only what the server says to the player's token counts.</summary>
    public void SocketConnectOpen(string text) { }

    public void GotoExitRoom(string message) => _OnGotoExitRoom.Raise(message);

    public override void EventBind()
    {
        _socket!.On("ms", SocketMS);
        base.EventBind();
    }

    /// <summary>Refusals that say what weapons there are.</summary>
    public static bool IsWeaponList(string code) => code is "5512.004" or "5512.005" or "5512.006";

    /// <summary>Where the game has lost count of its weapons, the refusal says what there is, and goes where answers go.</summary>
    protected override void Refuse(SocketIOReceiveData row, Dictionary<string, object?> reply)
    {
        var code = reply.Text("code");
        if (!IsWeaponList(code))
            base.Refuse(row, reply);
        else if (reply.Map("data") is { } data)
        {
            data["code"] = code;
            row._OnDicReceiveData.Raise(data);
        }
    }

    /// <summary>Each connection is watched again, also after one was lost.</summary>
    protected override void SocketConnect()
    {
        base.SocketConnect();
        (IsCheckConnectStatus, IsConnectErrorShow) = (true, false);
    }

    /// <summary>
    /// Its middle: what was asked before lies before it, and what is asked now behind it. The window may stand still between two
    /// frames, or within one.
    /// </summary>
    void NoteStandstill()
    {
        var now = FishMachineProxy.Now;
        if (now - _seenAt >= Standstill)
            _stoodStillAt = (_seenAt + now) / 2;
        _seenAt = now;
    }

    protected override void TellOfLoss(string text) => AskBack("fish.lost", text);

    /// <summary>The way back leads to the same cannon, with all that it had.</summary>
    void AskBack(string question, string text) =>
        WindowManager.Instance.Confirm(Wording.Of(question), Wording.Of("b001"), Wording.Of("b017"), _OnConnectDelay.Raise, () =>
            GotoExitRoom(text)
        );

    SocketIOServerUrl? Of(BuildVersion version) => _ServerUrl.Find(server => server.version == version);

    static SocketIOReceiveData Row(List<SocketIOReceiveData> table, string name)
    {
        if (table.Find(row => row._event == name) is { } known)
            return known;
        var made = new SocketIOReceiveData { _event = name };
        table.Add(made);
        return made;
    }
}
