/// <summary>
/// Listens to what is said under one name, leaves it while the game is in the background, and joins it again.
/// </summary>
public abstract class TableTopic<T> : MonoSingleton<T>
    where T : TableTopic<T>
{
    /// <summary>
    /// The topic joined last. It outlives DeTopic, which is how Resume knows what to join.
    /// </summary>
    string topicBackup = "";

    /// <summary>
    /// Leaves the old topic while topicBackup still names it; with the new name stored first, the
    /// old one would stay joined.
    /// </summary>
    public void TopicListen(string topic)
    {
        DeTopic();
        topicBackup = topic;
        SocketDataBaseProxy.Join(topic, frame => Take(SocketIO.AnalyticsResult(frame, out _, out var push) ? push : null));
    }

    /// <summary>
    /// Leaves without forgetting the name, so that a pause can be undone.
    /// </summary>
    public void DeTopic() => SocketDataBaseProxy.Leave(topicBackup);

    /// <param name="push">Null for what can't be read.</param>
    protected abstract void Take(Dictionary<string, object?>? push);

    /// <summary>
    /// Each handler added here has to be removed in Destroyed, or the notices would go on calling a
    /// destroyed object.
    /// </summary>
    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(DeTopic);
        World.Notices.Resumed.Add(Resume);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(DeTopic);
        World.Notices.Resumed.Remove(Resume);
        DeTopic();
        base.Destroyed();
    }

    /// <summary>
    /// Runs the whole of TopicListen, so the topic is left once more before it is joined and isn't
    /// joined twice.
    /// </summary>
    void Resume() => TopicListen(topicBackup);
}

/// <summary>What happens at a table.</summary>
public sealed class BetGameDataBaseProxy : TableTopic<BetGameDataBaseProxy>
{
    public readonly DictionaryEvent _OnTableChange = new();

    public DictionaryEvent OnTableChange => _OnTableChange;

    /// <summary>
    /// Sends a text down the same path as a push from the socket.
    /// </summary>
    public void TableValueChanged(string text) => Take(JsonText.ReadMap(text));

    /// <summary>
    /// Raised for an unreadable push as well, with null; listeners have to expect that.
    /// </summary>
    protected override void Take(Dictionary<string, object?>? push) => _OnTableChange.Raise(push!);
}

/// <summary>What the players at a table say to each other.</summary>
public sealed class CannedMsgDataBaseProxy : TableTopic<CannedMsgDataBaseProxy>
{
    public readonly SceneEvent _OnInitial = new();
    public readonly CannedMsgDataEvent _OnCannedMsgDataEvent = new();

    public required RpcRequester _RpcRequester { get; init; }

    public RpcRequester[] _RpcRequesterPool { get; init; } = [];

    public CannedMsgDataEvent OnCannedMsgDataEvent => _OnCannedMsgDataEvent;

    public DatabaseReference? DatabaseReference { get; set; }

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    static bool IsFishGame => PlayerProxy.Instance.GetGameType == (int)GameTypeSwitch.GameType.FishGame;

    /// <summary>
    /// The reference is set before the event, so listeners of _OnInitial can already read it.
    /// </summary>
    public void Initialize(DatabaseReference reference)
    {
        DatabaseReference = reference;
        _OnInitial.Raise();
    }

    /// <summary>Listens at the player's own fish machine; other games name their topic.</summary>
    public void TopicListen() =>
        TopicListen(IsFishGame ? PlayerProxy.Instance.FishGameMsg.Replace(":gameId", Seat.GameId).Replace(":tableId", Seat.TableId) : "");

    public void HandleCannedMsgValueChange(string text) => Take(JsonText.ReadMap(text));

    /// <summary>At fish machines; tables have a command of their own for it.</summary>
    public void SendCannedEmojiMsg(EmojiKeyInfo info)
    {
        // Index and key travel as one text: "2" and "hi" become "2_hi". With either empty, or in
        // another game, nothing is sent. The -1 picks the single requester.
        if (info.Index.Length > 0 && info.Key.Length > 0 && IsFishGame)
            GameBetCannedMsg("/api/fishTable/cannedMsg", $"{info.Index}_{info.Key}", -1);
    }

    /// <summary>
    /// A negative index picks _RpcRequester, others a place in the pool, which is empty by default,
    /// so the index has to be below its length. The seat is read at the moment of the call. Success
    /// is ignored; a refusal goes to TableCommand.Refuse.
    /// </summary>
    public void GameBetCannedMsg(string path, string cannedMsg, int index) =>
        (index < 0 ? _RpcRequester : _RpcRequesterPool[index]).Request(
            path,
            "POST",
            new()
            {
                ["cannedMsg"] = cannedMsg,
                ["tableId"] = Seat.TableId,
                ["seatNumber"] = Seat.SeatNumber,
                ["gameId"] = Seat.GameId,
            },
            null,
            static _ => { },
            BetGameModule.TableCommand.Refuse
        );

    protected override void Destroyed()
    {
        DatabaseReference = null;
        base.Destroyed();
    }

    protected override void Take(Dictionary<string, object?>? push)
    {
        // Unlike table pushes, unreadable ones are dropped here.
        if (push is null)
            return;
        // Two shapes of message: with "tableId" the sender is known by table and seat, without it
        // by player. The order of the arguments selects the constructor.
        _OnCannedMsgDataEvent.Raise(
            push.ContainsKey("tableId")
                ? new CannedMsgData(push.Text("tableId"), push.Int("seatNumber"), push.Text("message"))
                : new CannedMsgData(push.Text("player"), push.Text("message"), push.Int("type"))
        );
    }
}
