/*
 * Follows chat messages through ChatRoomDataBaseProxy, on a line to a test server and on one that
 * is only pretended. The first test breaks the line and checks that the lobby is heard on its
 * successor. The second pushes messages while a scene is loading: they are kept in the lists of
 * new messages and handed to the next scene's copy when loading ends. There the proxy that takes
 * messages in and the copy whose events are listened to are different objects, so both must be
 * followed. The last one returns from the exit room to the lobby.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ChatTests
{
    readonly List<string> _heard = [];

    /// <summary>
    /// Stands in for a chat window: each text becomes a message with a height entry of its own, so
    /// both lists start equally long.
    /// </summary>
    sealed class View(params string[] said) : Component, IChatView
    {
        public ChatKind Kind => ChatKind.Lobby;

        public List<ChatRoomData> ChatRoomDataList { get; } = [.. said.Select(static text => new ChatRoomData { message = text })];

        public List<ScrollElementInfo> Heights { get; } = [.. said.Select(static _ => new ScrollElementInfo())];
    }

    [Fact]
    public void The_lobby_is_heard_on_the_real_line_again_after_it_was_lost()
    {
        using var evening = new Evening().EnterLobby();
        var scenes = evening.Stage.World.Scenes;
        scenes
            .FindAll<ChatRoomDataBaseProxy>()
            .Find(static chat => chat != ChatRoomDataBaseProxy.Instance)!
            .OnChatRoomEvent.Add(said => _heard.Add($"{said.nickname == PlayerProxy.Instance.Name} {said.message} {said.timeStamp > 0}"));
        SayUntilHeard("good evening");
        evening.Server.Faults.CutSockets();
        // The break must be seen first. Otherwise IsConnected could still be true from the old
        // line, and the next wait would end at once.
        evening.WaitFor("the line to break", static () => !SocketDataBaseProxy.Instance.IsConnected);
        evening.WaitFor("a new line", static () => SocketDataBaseProxy.Instance.IsConnected);
        // A garbled message is planned for the lobby's topic, so the first word may be lost and
        // only a repeated one heard.
        evening.Server.Faults.Plan(PlayerProxy.Instance.ChatLobby, Zelk.PlayServer.Fault.Garble);
        SayUntilHeard("\"again\" 🎰");
        // One message may be sent, and so heard, several times; Distinct leaves one of each.
        Assert.Equal(["True good evening True", "True \"again\" 🎰 True"], _heard.Distinct());

        // Whoever listens on the present line alone is gone with it.
        _heard.Clear();
        var (line, topic) = (SocketDataBaseProxy.Instance, PlayerProxy.Instance.ChatLobby);
        // Takes the chat's place on the present socket: for the next message only aside is heard.
        // The joined topic itself stays known, which is how the chat is heard again on the next
        // line.
        line.OnSocket(topic, _ => _heard.Add("aside"));
        SayUntilHeard("listen");
        line.OffSocket(topic);
        line.SendTest();
        line.Interrupt();
        evening.WaitFor("the end of the line", () => !line.IsConnected);
        evening.WaitFor("another one", () => line.IsConnected);
        SayUntilHeard("back");
        Assert.Equal(["aside", "True back True"], _heard.Distinct());
        line.OnSocket("aside", static _ => { });
        // Off also clears what OnSocket put on the socket, though the topic was never joined
        // through On.
        line.Off("aside");
        Assert.False(line.Socket!.IsHeard("aside"));

        // The same server keeps its line, however it is written; another address has a line of its own.
        var (shared, known) = (SharedInformationProxy.Instance, line.Socket);
        shared.CommunityServer = shared.CommunityServer.ToUpperInvariant();
        line.Initialized();
        Assert.Same(known, line.Socket);
        // The letters are small again, so the slash at the end is what makes this another address.
        shared.CommunityServer = $"{shared.CommunityServer.ToLowerInvariant()}/";
        line.Initialized();
        Assert.NotSame(known, line.Socket);
        evening.WaitFor("its line", () => line.IsConnected);

        // A word may reach the server before the wish to listen does.
        void SayUntilHeard(string message)
        {
            // Sends again until something new is heard, at most 20 times with a wait of up to 0.5
            // each. It gives up silently, and the caller's comparison then fails.
            var known = _heard.Count;
            for (var tries = 0; _heard.Count == known && tries < 20; tries++)
            {
                scenes
                    .FindAll<RpcRequester>()[0]
                    .Request(
                        "/api/chat/send",
                        new()
                        {
                            ["uid"] = null,
                            ["class1"] = "0",
                            ["topicId"] = "lobby",
                            ["message"] = message,
                            ["type"] = "0",
                        },
                        null,
                        null
                    );
                evening.Stage.RunUntil(() => _heard.Count > known, 0.5);
            }
        }
    }

    [Fact]
    public void What_is_said_between_two_scenes_comes_after_what_was_said_before()
    {
        using var stage = new Stage();
        stage.Show(static scene => Build(scene, new View("old")), "Boot");
        // Has to come before Initialize and InitPrivateChatTopic, which join topics on the line.
        CommunityLine.Pretend();
        (PlayerProxy.Instance.ChatLobby, PlayerProxy.Instance.ChatPrivate, PlayerProxy.Instance.Id) = ("lobby", "mine", "7");
        var chat = ChatRoomDataBaseProxy.Instance;
        // Joins the lobby's topic; the private one is made of ChatPrivate, a slash and the name
        // given, here mine/7-8.
        chat.Initialize(new DatabaseReference());
        chat.InitPrivateChatTopic("7-8");
        Assert.Equal(["lobby", "mine/7-8"], CommunityLine.Topics);

        // From here on messages go to the lists of new ones, and the lists on show stay as they
        // are.
        chat.StateLoading();
        CommunityLine.Push("lobby", """{ "message": "first", "uid": "8" }""");
        CommunityLine.Push("mine/7-8", """{ "message": "secret" }""");
        CommunityLine.Push("lobby", """{ "message": "rude", "uid": "8", "ignore": true }""");
        // An ignored message is dropped if it is another's, but kept if it is the player's own.
        // The uid comes as a number here and must still match the Id "7", so the lobby has two new
        // messages and not three.
        CommunityLine.Push("lobby", """{ "message": "my own", "uid": 7, "ignore": true }""");
        chat.HandleGMChatChange(new Dictionary<string, object?> { ["message"] = "service" });
        // What is no map is dropped, so only the service message is counted.
        chat.HandleGMChatChange("nonsense");
        Assert.Equal(
            "1 0 0, 1 0 0, 2 1 1",
            $"{chat.ChatRoomNormalDataList.Count} {chat.ChatRoomPrivateDataList.Count} {chat.ChatRoomGMDataList.Count}, "
                + $"{chat.NormalScrollRectElementToolList.Count} {chat.PrivateScrollRectElementToolList.Count} "
                + $"{chat.GMScrollRectElementToolList.Count}, {chat.ChatRoomNormalNewDataList.Count} "
                + $"{chat.ChatRoomPrivateNewDataList.Count} {chat.ChatRoomGMNewDataList.Count}"
        );
        stage.Show(
            scene =>
            {
                var copy = Build(scene, new View());
                // The listeners are set while loading still goes on, so nothing may be heard until
                // FinishLoadingState.
                copy.OnNormalChatListEvent.To(list => _heard.Add($"before: {string.Join(',', list.Select(static said => said.message))}"));
                copy.OnNormalScrollChatListEvent.To(rows => _heard.Add($"{rows.Count} row"));
                copy.OnNewChatEvent.To(_ => _heard.Add("!"));
                foreach (var told in new[] { copy.OnChatRoomEvent, copy.OnPriveChatEvent, copy.OnGMChatEvent })
                    told.To(said => _heard.Add(said.message));
            },
            "Next"
        );
        Assert.Empty(_heard);
        // The private topic ends with its scene, while the lobby's is kept.
        Assert.Equal(["lobby"], CommunityLine.Topics);
        chat.FinishLoadingState();
        // The second call must hand nothing over again.
        chat.FinishLoadingState();
        CommunityLine.Push("lobby", """{ "message": "live" }""");
        // The old list and its rows come first, then the lobby's new messages, the service's and
        // the private one. Only lobby messages raise OnNewChatEvent, the exclamation mark before
        // them.
        Assert.Equal(["before: old", "1 row", "!", "first", "!", "my own", "service", "secret", "!", "live"], _heard);
        // The new messages stay in their list after they were handed over; the next StateLoading
        // clears it.
        Assert.Equal(["first", "my own"], chat.ChatRoomNormalNewDataList.Select(static said => said.message));
        chat.StateLoading();
        Assert.Empty(chat.ChatRoomNormalNewDataList);

        CallerProxy.Instance.Analysis("/");
        stage.Step();
        Assert.Empty(CommunityLine.Topics);
    }

    [Fact]
    public void Whoever_is_led_back_from_the_exit_room_hears_the_lobbys_chat_again()
    {
        using var evening = new Evening().EnterLobby();
        RpcRequester.ShowErrorAndGoToExitRoom("Something went wrong");
        evening.WaitForScene("ExitRoom");
        // A pause followed by a return to the game is what leads out of the exit room here.
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.WaitForScene("Lobby");
        Assert.Contains(SocketDataBaseProxy.Instance.ListOnTopicData, static topic => topic.topicId == PlayerProxy.Instance.ChatLobby);
    }

    static ChatRoomDataBaseProxy Build(SceneObject scene, View view)
    {
        Managers.Build(scene, isOnline: false);
        scene.Add(view);
        // Returns the copy in this scene, hidden or not. In a second scene that need not be
        // ChatRoomDataBaseProxy.Instance.
        return scene.Find<ChatRoomDataBaseProxy>(hiddenToo: true)!;
    }
}
