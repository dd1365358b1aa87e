/// <summary>Somebody of customer service.</summary>
public sealed class GMChatData
{
    public const string Online = "online";

    public string nickName = "",
        topicId = "",
        status = "",
        avatar = "",
        uid = "";
    public bool redDot;
}

public sealed class GMChatDataMain
{
    public readonly List<GMChatData> listGMChatData = [];
}

public class GMChatDataEvent : SceneEvent<GMChatData>;

public class GMChatDataMainEvent : SceneEvent<GMChatDataMain>;

/// <summary>Customer service: who is there, and the conversation that is open.</summary>
public sealed class GMChatProxy : Conversation<GMChatProxy>
{
    /// <summary>With the conversation's topic.</summary>
    public readonly StringEvent OnListenTopic = new(),
        OnDestroyTopic = new(),
        OnCloseEvent = new(),
        OnReadToEvent = new();

    public readonly GMChatDataMainEvent OnGMChatDataMainEvent = new(),
        OnGMUpdateStatusEvent = new();
    public readonly BoolEvent OnRedDotEvent = new();

    /// <summary>The player wants to be helped.</summary>
    public readonly SceneEvent OnService = new();

    Ask Agents => field ??= NewList;

    Ask Status => field ??= NewList;

    /// <summary>
    /// Builds a new Ask at each call. Agents and Status keep their own through field ??=, so the
    /// full load and the update never share a request object.
    /// </summary>
    Ask NewList => new(RpcRequester, "/api/chat/gm", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public override ChatKind Kind => ChatKind.Service;

    public override string Partner => currentGM?.uid ?? "";

    public GMChatDataMain GMChatDataMain { get; } = new();

    public GMChatData? currentGM { get; private set; }

    public void Initialize() => _rpcGetGMList(Agents, null, OnGMChatDataMainEvent);

    /// <param name="topicId">The conversation that is open, and so has been read.</param>
    public void UpdateGMInfo(string topicId) => _rpcGetGMList(Status, topicId, OnGMUpdateStatusEvent);

    public void OpenService() => OnService.Raise();

    /// <summary>
    /// Makes data the open conversation. The old one is left first, because DestroyTopic needs the
    /// topic still held in currentGM. With null, or with data that has no topic, no log is asked
    /// for and OnListenTopic is not raised.
    /// </summary>
    public void ListenTopic(GMChatData? data)
    {
        DestroyTopic();
        currentGM = data;
        data?.redDot = false;
        if (data is not { topicId.Length: > 0 })
            return;
        AskLog(data.uid, reply =>
        {
            foreach (var said in reply.Maps("chatLog"))
                ChatRoomDataBaseProxy.Instance.HandleGMChatChange(said);
            OnListenTopic.Raise(data.topicId);
            OnReadToEvent.Raise(data.topicId);
        });
    }

    /// <summary>
    /// The argument is read before DestroyTopic sets currentGM to null, so the same agent is left,
    /// entered again and his log asked for anew.
    /// </summary>
    public override void Renew() => ListenTopic(currentGM);

    /// <summary>
    /// Does nothing when no agent is open. The events go out before currentGM is cleared, since
    /// they carry its topic.
    /// </summary>
    public void DestroyTopic()
    {
        if (currentGM is not { } left)
            return;
        OnDestroyTopic.Raise(left.topicId);
        OnReadToEvent.Raise(left.topicId);
        currentGM = null;
        DestroyChatRoomDataList();
    }

    public void Close()
    {
        if (currentGM is { } open)
            OnCloseEvent.Raise(open.topicId);
    }

    /// <summary>
    /// An empty topic counts as open, whoever is there; any other must equal the current agent's.
    /// </summary>
    protected override bool IsOpen(string topicId) => topicId.Length == 0 || topicId == currentGM?.topicId;

    /// <summary>To nobody while no conversation is open.</summary>
    protected override CahtRoomSendMessage Address(string message, string type) =>
        new(currentGM is null ? "" : message, currentGM?.topicId ?? "", "1", currentGM?.uid, type);

    /// <summary>
    /// Refills the one list inside GMChatDataMain, so whoever holds that object sees the new
    /// agents. The entries are new objects, though, and currentGM stays the older one. The mark of
    /// the agent with topicId is dropped even if the server sets it.
    /// </summary>
    void _rpcGetGMList(Ask list, string? topicId, GMChatDataMainEvent told) =>
        list.Send(answered: reply =>
        {
            var agents = GMChatDataMain.listGMChatData;
            agents.Clear();
            agents.AddRange(
                reply
                    .Maps("data")
                    .Select(agent => new GMChatData
                    {
                        topicId = agent.Text("topicId"),
                        nickName = agent.Text("name"),
                        avatar = agent.Text("avatar"),
                        uid = agent.Text("uid"),
                        status = agent.Text("status"),
                        redDot = agent.Text("topicId") != topicId && agent.Flag("redDot"),
                    })
            );
            told.Raise(GMChatDataMain);
            // With topics A and B, A open and the only one flagged, both entries end unmarked and
            // false is raised; a flag on B raises true.
            OnRedDotEvent.Raise(agents.Exists(static agent => agent.redDot));
        });
}
