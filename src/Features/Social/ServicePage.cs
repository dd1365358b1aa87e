/// <summary>Customer service: who is there, and the conversation with one of them.</summary>
static class ServicePage
{
    public static void Build(SceneObject page, CommunityParts parts)
    {
        var (service, manager) = (parts.Service, parts.Manager);
        var list = TalksPage.People<GMChatData>(page, "community.noService", row =>
        {
            var agent = GMChatStatus.Build(row);
            agent.OnGMChatDataEvent.To(service, static (s, data) => s.ListenTopic(data));
            agent.OnCahtRoomSendMessageEvent.To(service, static (s, said) => s.rpcSendMessage(said));
            return data =>
            {
                agent.Initialize(data);
                var isOpen = data.uid == service.currentGM?.uid;
                agent.Ground.Alpha = isOpen ? 1 : 0.5f;
                agent.ChangGMAni(isOpen ? 1 : 0);
            };
        });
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
        layout.OnInitGMListEvent.To(service, static (s, place) =>
        {
            if (s.currentGM is null && s.GMChatDataMain.listGMChatData.ElementAtOrDefault(place) is { } agent)
                s.ListenTopic(agent);
        });
        service.OnChange.To(() =>
        {
            right.Active = service.currentGM is not null;
            manager.CurGMTopic = service.currentGM?.topicId ?? "";
            if (service.currentGM is not { } agent)
                return;
            head.Initialize(new PrivateChatData { nickName = agent.nickName, avatar = agent.avatar });
            list.Refresh(list.Records);
        });
        var seen = page.Add(new GameObjectActiveEvent());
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

    public void Initialized(GMChatDataMain main)
    {
        Agents.Refresh([.. main.listGMChatData]);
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

    const float Left = -TalksPage.ListWide / 2;

    /// <summary>Whoever is spoken to nods.</summary>
    static readonly Controller Nodding = new Controller()
        .Parameter("GM")
        .State("Rest")
        .State("Nod", new Clip(0.7f).Move(Motions.Swing(8), length: 0.6f))
        .When("GM", Compare.Equal, 1, to: "Nod", from: "Rest")
        .When("GM", Compare.Equal, 0, to: "Rest", from: "Nod");

    public required Image Ground { get; init; }

    public required PhotoSticker Avatar { get; init; }

    public required Label Name { get; init; }

    public required Label State { get; init; }

    public required SceneObject Dot { get; init; }

    public readonly GMChatDataEvent OnGMChatDataEvent = new();

    /// <summary>With something to say to him, whether his conversation is open or not.</summary>
    public readonly CahtRoomSendMessageEvent OnCahtRoomSendMessageEvent = new();

    /// <summary>With how he behaves: 1 while he is spoken to.</summary>
    public readonly AnimatorCtrlInfoEvent OnChgGMEvent = new();

    public GMChatData GMChatData { get; set; } = new();

    public eGMStatus GMStatus { get; set; }

    public static GMChatStatus Build(SceneObject row)
    {
        var dot = row.Child("Dot").At(Left + 74, 18, 18, 18);
        var face = row.Child("Face").At(Left + 52, 0, 48, 48);
        var agent = row.Add(
            new GMChatStatus
            {
                Ground = row.Draw(Look.Tab(false)),
                Avatar = TalksPage.Photo(face, 48),
                Name = row.Child("Name").At(34, 13, 186, 24).Write("", Styles.Name.Sized(19)),
                State = row.Child("State").At(34, -12, 186, 22).Write("", Styles.Left.Sized(15)),
                Dot = dot,
            }
        );
        dot.Draw(EntranceLook.Dot);
        dot.SiblingIndex = int.MaxValue;
        row.Add(new Button()).OnClick.To(agent, static a => a.OpenGMChat());
        agent.OnChgGMEvent.To(face.Add(new AnimatorCtrl { _animator = face.Add(new StateMachine { Controller = Nodding }) }).SetInteger);
        return agent;
    }

    public void Initialize(GMChatData data)
    {
        GMChatData = data;
        GMStatus = data.status == GMChatData.Online ? eGMStatus.eOnline : eGMStatus.eOffline;
        (Name.Text, Avatar.PhotoStickerUrl, Dot.Active) = (data.nickName, data.avatar, data.redDot);
        (State.Text, State.Color) =
            GMStatus == eGMStatus.eOnline
                ? (Refusals.Text("community.here"), SkiaSharp.SKColors.LightGreen)
                : (Refusals.Text("community.away"), SkiaSharp.SKColors.Silver);
    }

    public void OpenGMChat() => OnGMChatDataEvent.Raise(GMChatData);

    public void SendChatroomMessage(string msg) =>
        OnCahtRoomSendMessageEvent.Raise(new(msg, GMChatData.topicId, "1", GMChatData.uid, null));

    public void ChangGMAni(int value) => OnChgGMEvent.Raise(new() { key = "GM", value = value });
}
