/// <summary>Customer service: who is there, and the conversation with one of them.</summary>
static class ServicePage
{
    public static void Build(SceneObject page, CommunityParts parts)
    {
        var (service, manager) = (parts.Service, parts.Manager);
        // The outer lambda makes and wires a row; the one it returns fills that row with a record.
        // Subscriptions belong in the outer one, since a refill would otherwise add them again.
        var list = TalksPage.People<GMChatData>(page, "community.noService", row =>
        {
            var agent = GMChatStatus.Build(row);
            agent.OnGMChatDataEvent.To(service, static (s, data) => s.ListenTopic(data));
            agent.OnCahtRoomSendMessageEvent.To(service, static (s, said) => s.rpcSendMessage(said));
            return data =>
            {
                agent.Initialize(data);
                // With nobody chosen the right side is null, so a row with a uid does not match:
                // it is drawn at half alpha and told to rest.
                var isOpen = data.uid == service.currentGM?.uid;
                agent.Ground.Alpha = isOpen ? 1 : 0.5f;
                agent.ChangGMAni(isOpen ? 1 : 0);
            };
        });
        // The two empty actions make clicks on the partner or on a writer do nothing here, whereas
        // TalksPage.Build opens a profile for them.
        var right = TalksPage.Beside(
            page,
            service,
            "community.noWords",
            static (m, place) => m.GetGMMessageData(place),
            static _ => { },
            static () => { },
            out var head
        );
        right.Active = false;
        var layout = page.Add(new GMChatLayoutStatus { Agents = list });
        service.OnGMUpdateStatusEvent.To(list, static (l, agents) => l.Refresh([.. agents.listGMChatData]));
        service.OnGMChatDataMainEvent.To(layout, static (l, agents) => l.Initialized(agents));
        // Opens a conversation only while none is chosen, so a later list does not pull the player
        // away from the one he reads. The place was found in the list given to Initialized and is
        // looked up in GMChatDataMain, so both must have the same order. An empty list gives place
        // 0, for which ElementAtOrDefault returns null.
        layout.OnInitGMListEvent.To(service, static (s, place) =>
        {
            if (s.currentGM is null && s.GMChatDataMain.listGMChatData.ElementAtOrDefault(place) is { } agent)
                s.ListenTopic(agent);
        });
        // Brings the page in line with currentGM. Without one, the conversation is hidden and the
        // manager's topic becomes empty, while head and rows are left as they are.
        service.OnChange.To(() =>
        {
            right.Active = service.currentGM is not null;
            manager.CurGMTopic = service.currentGM?.topicId ?? "";
            if (service.currentGM is not { } agent)
                return;
            head.Initialize(new PrivateChatData { nickName = agent.nickName, avatar = agent.avatar });
            // The records are the same; refilling the rows is what moves the highlight and the nod
            // to the agent now chosen.
            list.Refresh(list.Records);
        });
        var seen = page.Add(new GameObjectActiveEvent());
        // The service is started and its topic dropped with the page's visibility, not with its
        // building.
        seen._OnEnableEvent.To(service, static s => s.Initialize());
        seen._OnDisableEvent.To(service, static s => s.DestroyTopic());
    }
}

/// <summary>All of customer service, and who of them can answer at once.</summary>
public sealed class GMChatLayoutStatus : Component
{
    public required Rows<GMChatData> Agents { get; init; }

    /// <summary>With the place of the first who is there; the first of all where nobody is.</summary>
    public readonly IntEvent OnInitGMListEvent = new();

    /// <summary>Silent: each of them tells by himself that he is wanted.</summary>
    public readonly GMChatDataEvent OnListenTopic = new();

    public void Initialized(GMChatDataMain main)
    {
        Agents.Refresh([.. main.listGMChatData]);
        // The rows are filled before this is raised, because a listener may choose an agent at
        // once and so cause them to be refilled. FindIndex gives -1 where nobody is online, which
        // Max turns into 0: offline, offline, online gives 2; offline, offline gives 0. An empty
        // list gives 0 too, so listeners must check the place.
        OnInitGMListEvent.Raise(Math.Max(0, main.listGMChatData.FindIndex(static agent => agent.status == GMChatData.Online)));
    }
}

/// <summary>Somebody of customer service in the list.</summary>
public sealed class GMChatStatus : Component
{
    public enum eGMStatus
    {
        eOnline,
        eOffline,
    }

    public readonly record struct GMStatusEvent(eGMStatus Status, SceneEvent OnLayout);

    /// <summary>
    /// The left edge of a row measured from its middle: -160 for a list 320 wide, which puts the
    /// face at -108 and the dot at -86.
    /// </summary>
    const float Left = -TalksPage.ListWide / 2;

    /// <summary>Whoever is spoken to nods.</summary>
    static readonly Controller Nodding = new Controller()
        .Parameter("GM")
        .State("Rest")
        .State("Nod", new Clip(0.7f).Move(Motions.Swing(8), length: 0.6f))
        .When("GM", Compare.Equal, 1, to: "Nod", from: "Rest")
        .When("GM", Compare.Equal, 0, to: "Rest", from: "Nod");

    public required Image Ground { get; init; }

    /// <summary>Whether he can answer at once.</summary>
    public readonly GMStatusEvent[] OnStatusEvents = [new(eGMStatus.eOnline, new()), new(eGMStatus.eOffline, new())];

    public readonly StringEvent OnName = new(),
        OnAvatar = new();

    /// <summary>Whether he has written something that is not read yet.</summary>
    public readonly BoolEvent OnRedDot = new();

    public readonly GMChatDataEvent OnGMChatDataEvent = new();

    /// <summary>With something to say to him, whether his conversation is open or not.</summary>
    public readonly CahtRoomSendMessageEvent OnCahtRoomSendMessageEvent = new();

    /// <summary>With how he behaves: 1 while he is spoken to.</summary>
    public readonly AnimatorCtrlInfoEvent OnChgGMEvent = new();

    /// <summary>
    /// A copy of one entry of OnStatusEvents, sharing its OnLayout event. Until GMStatus is first
    /// set it is the default struct: Status reads as eOnline, but OnLayout is null.
    /// </summary>
    GMStatusEvent _currentStatus;

    public GMChatData GMChatData { get; set; } = new();

    public eGMStatus GMStatus
    {
        get => _currentStatus.Status;
        set => _currentStatus = Array.Find(OnStatusEvents, look => look.Status == value);
    }

    public static GMChatStatus Build(SceneObject row)
    {
        var dot = row.Child("Dot").At(Left + 74, 18, 18, 18);
        var face = row.Child("Face").At(Left + 52, 0, 48, 48);
        var agent = row.Add(new GMChatStatus { Ground = row.Draw(Look.Tab(false)) });
        agent.OnAvatar.To(TalksPage.Photo(face, 48), static (photo, address) => photo.PhotoStickerUrl = address);
        agent.OnName.To(row.Child("Name").At(34, 13, 186, 24).Write("", Styles.Name.Sized(19)), static (label, name) => label.Text = name);
        agent.OnRedDot.To(dot, static (d, isNew) => d.Active = isNew);
        var state = row.Child("State").At(34, -12, 186, 22).Write("", Styles.Left.Sized(15));
        // Index 0 is online and 1 offline, by the order in which OnStatusEvents is filled. Whoever
        // reorders that array must change these two subscriptions as well.
        agent
            .OnStatusEvents[0]
            .OnLayout.To(state, static s => (s.Text, s.Color) = (Wording.Of("community.here"), SkiaSharp.SKColors.LightGreen));
        agent
            .OnStatusEvents[1]
            .OnLayout.To(state, static s => (s.Text, s.Color) = (Wording.Of("community.away"), SkiaSharp.SKColors.Silver));
        dot.Draw(EntranceLook.Dot);
        // The dot was made before the face and overlaps its corner; going last among the siblings
        // keeps the photo from covering it.
        dot.SiblingIndex = int.MaxValue;
        row.Add(new Button()).OnClick.To(agent, static a => a.OpenGMChat());
        agent.OnChgGMEvent.To(face.Add(new AnimatorCtrl { _animator = face.Add(new StateMachine { Controller = Nodding }) }).SetInteger);
        return agent;
    }

    /// <summary>
    /// Keeps the record for later clicks and messages, then passes its parts to the listeners wired
    /// in Build. GMStatus must be set before OnLayout is raised, since setting it selects whose
    /// OnLayout that is. A status other than Online counts as offline.
    /// </summary>
    public void Initialize(GMChatData data)
    {
        GMChatData = data;
        OnName.Raise(data.nickName);
        OnAvatar.Raise(data.avatar);
        OnRedDot.Raise(data.redDot);
        GMStatus = data.status == GMChatData.Online ? eGMStatus.eOnline : eGMStatus.eOffline;
        _currentStatus.OnLayout.Raise();
    }

    public void OpenGMChat() => OnGMChatDataEvent.Raise(GMChatData);

    /// <summary>
    /// Topic and uid come from the record last given to Initialize, so the message goes to this
    /// row's agent.
    /// </summary>
    public void SendChatroomMessage(string msg) =>
        OnCahtRoomSendMessageEvent.Raise(new(msg, GMChatData.topicId, "1", GMChatData.uid, null));

    /// <summary>
    /// Reaches the Nodding controller through SetInteger: 1 leads from Rest to Nod and 0 back.
    /// Other numbers meet neither condition and leave the state as it is.
    /// </summary>
    public void ChangGMAni(int value) => OnChgGMEvent.Raise(new() { key = "GM", value = value });
}
