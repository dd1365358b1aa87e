/*
 * Creates the community's components under one scene object and wires their events, so that chats,
 * pickers, red dots and friends work without the window. Build adds the proxies first, and the
 * four Join methods then connect them. Messages go from the chat database to the conversation they
 * belong to. News goes through CommunityManager to the lists or to the lights, and what the lights
 * report comes back through the manager to the red dots. A link left out here fails silently, as
 * nobody hears the event.
 */
using Note = Zelk.Engine.Tone;

/// <summary>What every scene has of the community, whether its window is open or not, and who hears whom.</summary>
sealed record CommunityParts
{
    static readonly AudioClip Knock = Synth.Clip(
        "new message",
        0.5f,
        [
            .. Synth.Tune(
                "15 20",
                0.09f,
                new Note(0, 0.4f, 0)
                {
                    Bell = true,
                    Attack = 0.004f,
                    Decay = 9,
                    Volume = 0.4f,
                    Release = 0.1f,
                }
            ),
        ],
        Loud.Press
    );

    public required CommunityManager Manager { get; init; }

    public required ChatRoomProxy Lobby { get; init; }

    public required ChatRoomFrame Frame { get; init; }

    public required PrivateChatProxy Talk { get; init; }

    public required ChatListProxy Talks { get; init; }

    public required GMChatProxy Service { get; init; }

    public required FriendListProxy Friends { get; init; }

    public required OtherProfileInfoRequest Player { get; init; }

    public static CommunityParts Build(ScenePlaces places)
    {
        var (item, requester) = (places.Scene.Child("Community"), places.Managers.Requester);
        // The templates go into the scene here; the panels themselves are built by
        // PickerPanels.Build when the window is made.
        PickerPanels.AddTemplates(item);
        // Player is not created but looked up, hidden objects included, so it has to be in the
        // scene before Build is called; JoinFriends relies on it.
        var parts = new CommunityParts
        {
            Manager = item.Add(new CommunityManager()),
            Lobby = item.Add(new ChatRoomProxy { RpcRequester = requester }),
            Frame = item.Add(new ChatRoomFrame()),
            Talk = item.Add(new PrivateChatProxy { RpcRequester = requester }),
            Talks = item.Add(new ChatListProxy { RpcRequester = requester }),
            Service = item.Add(new GMChatProxy { RpcRequester = requester }),
            Friends = item.Add(new FriendListProxy { RpcRequester = requester }),
            Player = places.Scene.Find<OtherProfileInfoRequest>(hiddenToo: true)!,
        };
        parts.JoinChats(places.Managers.Chat);
        parts.JoinPickers(
            item.Add(new EmojiMessageProxy { RpcRequester = requester }),
            item.Add(new PhraseProxy { RpcRequester = requester })
        );
        parts.JoinMarks(places, item.Add(new ReadToProxy { RpcRequester = requester }));
        parts.JoinFriends(places, item.Add(new FriendListDataManager { RpcRequester = requester }));
        return parts;
    }

    /// <summary>
    /// Three streams run to each conversation: the single message, the list and the heights. In
    /// return the private and service conversations tell the database when a topic begins and ends.
    /// </summary>
    void JoinChats(ChatRoomDataBaseProxy chat)
    {
        chat.OnChatRoomEvent.To(Lobby, static (l, said) => l.recvChatRoomMessage(said));
        chat.OnNormalChatListEvent.To(Lobby, static (l, list) => l.UpdateChatRoomDataList(list));
        chat.OnNormalScrollChatListEvent.To(Lobby, static (l, heights) => l.UpdateHeights(heights));
        chat.OnPriveChatEvent.To(Talk, static (t, said) => t.recvChatRoomMessage(said));
        chat.OnPriveChatListEvent.To(Talk, static (t, list) => t.UpdateChatRoomDataList(list));
        chat.OnPriveChatScrollListEvent.To(Talk, static (t, heights) => t.UpdateHeights(heights));
        chat.OnGMChatEvent.To(Service, static (s, said) => s.recvChatRoomMessage(said));
        chat.OnGMChatListEvent.To(Service, static (s, list) => s.UpdateChatRoomDataList(list));
        chat.OnGMChatScrollListEvent.To(Service, static (s, heights) => s.UpdateHeights(heights));
        Talk.OnlistenTopic.To(static topic => ChatRoomDataBaseProxy.Instance.InitPrivateChatTopic(topic));
        Talk.OnCloseEvent.To(chat, static (c, _) => c.DestroyPrivateChatTopic());
        Service.OnListenTopic.To(static topic => ChatRoomDataBaseProxy.Instance.InitGMChatTopic(topic));
        // Raised whenever an agent is left, also when another is opened in his place, so the old
        // topic goes before the new one is set up.
        Service.OnDestroyTopic.To(chat, static (c, _) => c.DestroyGMChatTopic());
    }

    void JoinPickers(EmojiMessageProxy faces, PhraseProxy phrases)
    {
        // One pair of pickers serves all three conversations, so Initialize runs again with new
        // data whenever one of them asks.
        foreach (var asked in (CahtRoomSendMessageEvent[])[Lobby.OnInitEmojiEvent, Talk.OnInitEmojiEvent, Service.OnInitEmojiEvent])
            asked.To(faces, static (f, data) => f.Initialize(data));
        foreach (var asked in (CahtRoomSendMessageEvent[])[Lobby.OnInitPhraseEvent, Talk.OnInitPhraseEvent, Service.OnInitPhraseEvent])
            asked.To(phrases, static (p, data) => p.Initialize(data));
        // What the player has said himself is the last line of a conversation, too.
        foreach (var sent in (SceneEvent[])[Talk.OnStartTimer, faces.OnStartTimer, phrases.OnStartTimer])
            sent.To(Manager, static m => m.updatePrivateMessage());
        phrases.OnSavePhraseEvent.To(static info => PlayerProxy.Instance.PhraseInfo = info);
    }

    /// <summary>
    /// Connects messages, lights and dots. A private message goes from the notices to the manager,
    /// and from there to Talks.UpdateChatList or to showLight with "chatList". What the lights
    /// report by OnChatListEvent goes through CheckRedDot to RedDotProxy.
    /// </summary>
    void JoinMarks(ScenePlaces places, ReadToProxy read)
    {
        var (lights, notices) = (places.Lights, places.Managers.Notices);
        Lobby.OnChatRoomEvent.To(Frame, static (f, said) => f.recvChatRoomMessage(said));
        // Lobby messages reach the manager by way of the Frame, so one that Frame doesn't report
        // by OnGreenHandEvent lights nothing on this path.
        Frame.OnGreenHandEvent.To(Manager, static m => m.recvMessage());
        notices.OnNewPrivateMessageEvent.To(Manager, static m => m.recvPrivateMessage());
        notices.OnNewGMMessageEvent.To(Manager, static m => m.recvGMMessage());
        notices.OnGMOnlineEvent.To(Manager, static m => m.recvGMOnline());
        Manager.OnChatListUpdateEvent.To(Talks, static (t, topic) => t.UpdateChatList(topic));
        // Asks for the agents again; the topic passed on, CurGMTopic, is the one whose mark is
        // held back.
        Manager.OnGMUpdateEvent.To(Service, static (s, topic) => s.UpdateGMInfo(topic));
        // The whole list is asked for, as the event carries nothing to say who came online.
        Manager.OnGMOnlineEvent.To(Service, static s => s.Initialize());
        Manager.OnLightEvent.To(lights, static (l, name) => l.showLight(name));
        var sound = Manager.Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        Manager.OnAudioEvent.To(sound, static s => s.PlayOnce(Knock));

        Lobby.OnReadToEvent.To(read, static (r, info) => r._sendReadTo(info));
        Talk.OnReadToEvent.To(read, static (r, topic) => r.SendPrivateReadTo(topic));
        // Service topics are reported with the same class1, "2", as private ones, while the lobby
        // brings a whole ReadToInfo of its own.
        Service.OnReadToEvent.To(read, static (r, topic) => r.SendPrivateReadTo(topic));
        read.OnLightEvent.To(lights, static (l, shining) => l.CheckPlayerLight(shining));
        Talks.OnRedDotEvent.To(lights, static (l, isNew) => l.changeChatListState(isNew));
        // The agents' marks go straight to the manager, while those of Talks go to the lights
        // first.
        Service.OnRedDotEvent.To(Manager, static (m, isNew) => m.CheckRedDot(eCommunityStatus.eGM, isNew));
        lights.OnChatRoomEvent.To(Manager, static (m, shines) => m.CheckRedDot(eCommunityStatus.eChatRoom, shines));
        lights.OnChatListEvent.To(Manager, static (m, shines) => m.CheckRedDot(eCommunityStatus.eChatList, shines));
        lights.OnGmListEvent.To(Manager, static (m, shines) => m.CheckRedDot(eCommunityStatus.eGM, shines));
        // Has to exist before CommunityWindow marks its tabs, since Mark reads
        // RedDotProxy.Instance.
        var dots = Manager.Owner.Add(new RedDotProxy());
        Manager.OnChatRoomRedDotEvent.To(dots, static (d, shines) => d.ShowChatRoomRedDot(shines));
        Manager.OnChatListRedDotEvent.To(dots, static (d, shines) => d.ShowPrivateChatRedDot(shines));
        Manager.OnGMRedDotEvent.To(dots, static (d, shines) => d.ShowGMChatRedDot(shines));
        Manager.OnSocialRedDotEvent.To(dots, static (d, shines) => d.ShowSocialRedDot(shines));
    }

    void JoinFriends(ScenePlaces places, FriendListDataManager known)
    {
        // Friends are loaded at the start, not at the window's opening. MarqueeProxy gets the
        // method itself and not a result, so each question is answered at the time it is asked.
        places.Managers.Starter.OnStart.To(known, static k =>
        {
            k.Initialize();
            MarqueeProxy.Instance.IsFriend = k.CheckIsFreiend;
        });
        Player.OnUpLoadFriendList.To(known, static k => k.Initialize());
        // Raises Player's event instead of calling Initialize, so the line above reloads the
        // friends and other listeners of that event hear it as well.
        places.Managers.Notices.OnFriendsChanged.To(Player.OnUpLoadFriendList.Raise);
        Friends.OnFriendActionBackEvent.To(known, static k => k.Initialize());
    }
}
