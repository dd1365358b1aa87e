/*
 * Leads a player through the community pages against a play server: friends, lobby chat, private
 * talks, customer service and shared pictures. The tests press and type as he would, and play the
 * other side through the server, by telling messages in its house, advancing its clock, refusing
 * requests or cutting sockets. Results are checked twice over, as text on the stage and as message
 * lists in the chat proxies, where counts show that nothing is lost or said double. WaitToListen
 * keeps a message from being sent before its topic is heard, and Look only saves a picture and
 * compares nothing.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class CommunityEveningTests
{
    /// <summary>Where the very first list is refused, nothing is waited for.</summary>
    [Fact]
    public void The_friends_page_waits_only_while_its_list_is_on_its_way()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Community");
        evening.WaitFor("Be kind");
        // Planned before the press, because opening the page is what asks for the list.
        evening.Server.Faults.Plan("/api/friend/list", Fault.Refuse("999.001", "No list now."));
        evening.Press("Friends");
        // The object is found once and kept, so the second visit below is checked on the same sign
        // as the first.
        var wait = evening.Stage.World.Scenes.FindAll<FriendListContent>()[0].Owner.FindObject("Wait")!;
        Assert.True(wait.Active);
        evening.WaitFor("No list now.");
        Assert.False(wait.Active);
        evening.Press("Lobby");
        // No refusal is planned for this visit, so the sign must come back, and go again once the
        // empty list has arrived.
        evening.Press("Friends");
        Assert.True(wait.Active);
        evening.WaitFor("make a friend");
        Assert.False(wait.Active);
    }

    [Fact]
    public void A_player_greets_the_lobby_makes_a_friend_and_talks_with_him()
    {
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, guests: 3)).EnterLobby();
        evening.WaitFor("Dunmora");
        var (lobby, isLaidOut) = (ChatRoomProxy.Instance, false);
        // Subscribed before the page is opened, so that a layout finished early is not missed.
        lobby.ForceUpdateLayoutResize.To(() => isLaidOut = true);
        evening.Press("Community");
        evening.WaitFor("Be kind");
        evening.WaitFor("what was said before", () => lobby.ChatRoomDataList.Count > 5);
        // The view must hold one element for each message, or what is shown and what is stored
        // have drifted apart.
        Assert.Equal(lobby.ChatRoomDataList.Count, lobby.ScrollRectContentTool!.ScrollRectElementToolList.Count);
        evening.WaitFor("the room to be laid out", () => isLaidOut);
        evening.Stage.World.Input.Type("Hello everybody");
        // Whoever writes on while the answer is awaited keeps what he has begun.
        evening.Stage.World.Of<SlowLine>().Longest = 1;
        evening.Press("Send");
        evening.Stage.World.Input.Type("And then");
        evening.WaitFor("Hello everybody");
        // Longer than the longest delay of 1 set above, so even a late answer has had its chance
        // to wipe the new text.
        evening.Stage.Run(1.5);
        Assert.True(evening.Sees("And then"));
        evening.Stage.World.Of<SlowLine>().Longest = 0;
        // The answers of others fall due by the server's clock, so it is moved on instead of
        // waiting.
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("an answer by name", () =>
            ChatRoomProxy.Instance.ChatRoomDataList.Exists(static said => said.message.Contains(PlayerProxy.Instance.Name))
        );
        Look(evening, "lobby");

        // The faces to choose from stand there once, however often they are opened.
        var faces = evening.Stage.World.Scenes.FindAll<EmojiContent>()[0].Owner;
        // The second pass is the one that matters: if opening added faces without regard to those
        // already there, a group of n would leave 2n children.
        for (var i = 0; i < 2; i++)
        {
            EmojiMessageProxy.Instance.Initialize(default);
            Assert.Equal(EmojiContent.Faces.GetEmojiGroup("0")!.emojiSprite.Length, faces.Children.Count);
            EmojiMessageProxy.Instance.OnShowUIEvent.Raise(false);
        }

        // Whoever has sent one writes on.
        evening.Stage.World.Input.Type(" we play");
        evening.Stage.Run(0.1);
        // Typed without pressing the box again, the words must join the draft that was there
        // before the faces were opened.
        Assert.True(evening.Sees("And then we play"));

        evening.Press("Friends");
        // Written small on purpose of the check: the search must find Mira by it.
        evening.Write("Whom are you looking for?", "mira");
        evening.Press("Add friend");
        evening.WaitFor("Mira is your friend now.");
        Look(evening, "friends");
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.Press("Messages");
        evening.WaitFor("his thanks", static () => PrivateChatProxy.Instance.ChatRoomDataList.Count == 1);
        // The topic is the player's private prefix, a slash and the id of this talk. His next
        // words must not be answered before the server knows that he listens to it.
        WaitToListen(evening, $"{PlayerProxy.Instance.ChatPrivate}/{PrivateChatProxy.Instance.PrivateChatData.topicId}");
        evening.Stage.World.Input.Type("See you at the tables");
        evening.Press("Send");
        evening.WaitFor("See you at the tables");
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        // Three are his thanks, the player's own line and this answer. The message told below
        // while the line is down makes four.
        evening.WaitFor("an answer", static () => PrivateChatProxy.Instance.ChatRoomDataList.Count == 3);
        Look(evening, "talk");

        // What is said while the line is down is there as soon as it is back.
        var (talk, player) = (PrivateChatProxy.Instance, PlayerProxy.Instance.Id);
        // Kept apart, because the talk moves to another partner and back further down.
        var mira = talk.PrivateChatData.uid;
        // The message is told right after the cut, so it cannot count on the old sockets. The
        // count of 4 then shows that it came in just once.
        evening.Server.Faults.CutSockets();
        evening.Server.House.Do(turn => Chat.Tell(turn, mira, player, Chat.Words, "Can you hear me?"));
        evening.WaitFor("Can you hear me?");
        Assert.Equal(4, talk.ChatRoomDataList.Count);

        // What was begun for one is not there to be sent to another.
        evening.Write("Say something", "For you alone");
        // The draft is dropped on the way to another partner and is not brought back on the
        // return. Mira comes last, as the steps that follow take place in her talk.
        foreach (var uid in (string[])["1000003", mira])
        {
            talk.Initialize(uid);
            evening.WaitFor($"the talk with {uid}", () => talk.PrivateChatData.uid == uid);
            Assert.False(evening.Sees("For you alone"));
        }

        // What is refused in a window stands there still, to be sent again.
        evening.Server.Faults.Plan("/api/chat/send", Fault.Refuse("406", "Not now."));
        evening.Write("Say something", "Or at the wheel");
        evening.Press("Send");
        evening.WaitFor("Not now.");
        evening.Press("OK");
        // Nothing is typed between the two presses, so the line can only appear if the refused
        // text was still in the box.
        evening.Press("Send");
        evening.WaitFor("Or at the wheel");
        // Whoever else is named as its reader: what is said here is for the partner.
        talk.IsCountingDown = false;
        talk.rpcSendMessage(new("I’ll be there", talk.PrivateChatData.topicId, "2", "1000003", "0"));
        evening.WaitFor("I’ll be there");
        // Whoever is written to while he looks elsewhere comes to the talk, and not to where he was last.
        evening.Press("Lobby");
        evening.WaitFor("Be kind");
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        // First the server hears how far the talk was read.
        evening.Live(1);
        evening.Server.House.Do(turn => Chat.Tell(turn, mira, player, Chat.Words, "Where are you?"));
        // The light has to be on before the press, since unread words are what should lead to the
        // talk instead of the page last shown.
        evening.WaitFor("the light", static () => PlayerProxy.Instance.PlayerRedDotData.chatList);
        evening.Press("Community");
        evening.WaitFor("Where are you?");
        evening.Stage.Run(1);

        ThrowAway();
        evening.WaitFor("Delete your conversation with Mira?");
        // Whoever writes meanwhile stands where she stood.
        var talks = ChatListProxy.Instance.ChatListMain.ChatList;
        evening.Server.House.Do(turn => Chat.Tell(turn, "1000003", player, Chat.Words, "Are you here?"));
        // The newcomer takes the first place and pushes Mira to the second while the question
        // about her is still open.
        evening.WaitFor("the other talk", () => talks is [{ uid: "1000003" }, _]);
        evening.Stage.Run(0.2);
        // The answer must go by the talk that was asked about, not by its row. Were it the row,
        // the first entry would go and Mira would be the one left.
        evening.Press("OK");
        evening.WaitFor("one talk to be left", () => talks.Count == 1);
        Assert.Equal("1000003", talks[0].uid);
        ThrowAway();
        evening.WaitFor("Delete your conversation with");
        evening.Press("OK");
        evening.WaitFor("Write to a friend, and it stands here.");
        Assert.False(evening.Sees("See you at the tables"));

        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        // This entrance is found by the name of its owner and pressed at its position. Find gives
        // null if it is absent, and the test fails here.
        evening.Press(
            evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To menu")!.Owner.Position
        );
        // Whoever writes where nothing was heard of what was said before hears it then.
        evening.Server.Faults.Plan("/api/chat/topicId", Fault.Refuse("413"));
        evening.Press("Customer service");
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.Write("Say something", "Where are my free chips?");
        evening.Press("Send");
        // Two, not one: what was said there before arrives together with the player's question.
        evening.WaitFor("the question", static () => GMChatProxy.Instance.ChatRoomDataList.Count == 2);
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("Read more");
        Look(evening, "service");
        // A restart closes the window after its chat has ended.
        SystemProxy.GotoBoot();
        evening.WaitForScene("Boot");
        // One cut of the sockets leaves one entry. The refusals planned above are answers to the
        // player and must not be recorded as errors.
        Assert.Equal(["Connection lost"], evening.Stage.Errors);

        // Takes the row with the greatest Y among those active in the tree and presses its bin.
        // Hidden rows are left out, as they cannot be pressed. With no row at all MaxBy gives
        // null, and the test fails.
        void ThrowAway() =>
            evening.Press(
                evening
                    .Stage.World.Scenes.FindAll<ChatListElement>()
                    .Where(static chat => chat.Owner.ActiveInTree)
                    .MaxBy(static chat => chat.Owner.Position.Y)!
                    .Owner.Children.First(static item => item.Name == "🗑️")
                    .Position
            );
    }

    [Fact]
    public void What_was_said_goes_along_to_the_machine_and_a_picture_from_there_to_the_lobby()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // The greeting is counted when it comes back over the line, so the lobby must be listened
        // to first.
        WaitToListen(evening, PlayerProxy.Instance.ChatLobby);
        // It is sent again, but said once.
        evening.Server.Faults.Plan("/api/chat/send", Fault.Cut);
        ChatRoomProxy.Instance.SendChatroomMessage("Good evening");
        evening.WaitFor("the greeting", static () => Said().Count == 1);
        evening.Press("Community");
        // Left unsent on purpose: the draft is looked for again after the trip to the machine.
        evening.Write("Say something", "And then he");
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the greeting to come along", static () => Said().Count == 1);
        evening.Server.Faults.CutSockets();
        // Both changes are awaited in turn. Waiting only for a connection could succeed at once on
        // the old line, before its end was noticed.
        evening.WaitFor("the line to break", static () => !SocketDataBaseProxy.Instance.IsConnected);
        evening.WaitFor("a new line", static () => SocketDataBaseProxy.Instance.IsConnected);
        // Leaves time for a repeated greeting to come in over the new line; without it the count
        // would prove little.
        evening.Live(1);
        Assert.Single(Said());

        evening.Press(
            evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To photo.title")!.Owner.Position
        );
        using (evening.Stage.Picture())
            evening.WaitFor("Show it in the lobby");
        Texture? part = null;
        // Left, top, width and height are given, and the part comes by callback. The stage is
        // pictured first and part is read only afterwards, so the callback must have run by then;
        // otherwise it is still null and the assertion throws.
        PhotoShareProxy.Instance.CaptureCamera((20, 10, 40, 30), picture => part = picture);
        using (evening.Stage.Picture())
        using (part)
            Assert.Equal((40, 30), (part!.Width, part.Height));
        Look(evening, "photo");
        // The first try is stopped by the request for a phone. Once the status is set on the
        // proxy, the same press goes through.
        evening.Press("Show it in the lobby");
        evening.WaitFor("Link your phone");
        evening.Press("Next time");
        PlayerProxy.Instance.GetTelStatus = "verified";
        evening.Press("Show it in the lobby");
        evening.WaitFor("Your picture was sent.");
        evening.WaitFor("the picture", static () => Said().Count == 2);
        // The picture is the latest message, and its type tells it from the written greeting.
        Assert.Equal("1", Said()[^1].type);
        // Nobody has others load a picture from elsewhere.
        evening.Stage.Run(3);
        ChatRoomProxy.Instance.SendChatroomPhoto("https://example.com/a.jpg");
        evening.WaitFor("This message can’t be sent.");
        evening.Press(
            evening
                .Stage.World.Scenes.FindAll<Entrance>()
                .Find(static entrance => entrance.Owner.Name == "To community.title")!
                .Owner.Position
        );
        evening.WaitFor("Be kind");
        Assert.True(evening.Sees("And then he"));
        Look(evening, "shown");
        // The greeting has its photo switched off, so the first message with an active one is the
        // picture.
        evening.Press(
            evening.Stage.World.Scenes.FindAll<ChatRoomMessage>().Find(static said => said.Photo.Owner.ActiveInTree)!.Photo.Owner.Position
        );
        evening.WaitFor("the picture to be large", static () => LargePicture.Instance.Photo.Owner.Size.X > 600);
        Look(evening, "large");
        Assert.Equal(["Connection lost"], evening.Stage.Errors);

        // The proxy is asked at each call, so a poll sees the list that is there at that moment,
        // also after a change of scene.
        static List<ChatRoomData> Said() => ChatRoomProxy.Instance.ChatRoomDataList;
    }

    /// <summary>A word may reach the server before the wish to listen does.</summary>
    [Fact]
    public void What_is_said_at_the_moment_at_which_a_talk_opens_is_read_there()
    {
        const string other = "1000003";
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Community");
        evening.WaitFor("Be kind");
        evening.Press("Messages");
        evening.WaitFor("Write to a friend, and it stands here.");
        var (talk, player, isSaid) = (PrivateChatProxy.Instance, PlayerProxy.Instance.Id, false);
        // The server has told what was said until now, and nobody listens yet.
        talk.OnStartPrivateChatEvent.To(_ =>
        {
            // The talk is opened several times below, and the event may come with each. The flag
            // lets the greeting be told only once, or the log could not settle at one message.
            if (!isSaid)
                evening.Server.House.Do(turn => Chat.Tell(turn, other, player, Chat.Words, "Hello, you"));
            isSaid = true;
        });
        talk.Initialize(other);
        evening.WaitFor("the message", () => talk.ChatRoomDataList.Exists(static said => said.message == "Hello, you"), 20);
        evening.Live(1);
        // What the log has told is not said again by a line that comes late.
        talk.Renew();
        evening.WaitFor("the log", () => talk.ChatRoomDataList.Count == 1);
        // The very message that the log has brought is handed in again, as the line would do it,
        // and the list must not grow.
        talk.recvChatRoomMessage(talk.ChatRoomDataList[0]);
        Assert.Single(talk.ChatRoomDataList);
        evening.Server.House.Do(turn => Chat.Tell(turn, other, player, Chat.Words, "Are you still here?"));
        evening.WaitFor("Are you still here?");
        // Nobody is asked to begin before it is known what was said.
        talk.Renew();
        // Asked straight after Renew, with no time run in between, so the log cannot have been
        // answered on the stage yet.
        Assert.False(evening.Sees("Say hello!"));
        // Nothing has been said with this partner, so here the invitation must appear once the
        // empty log is known.
        talk.Initialize("1000004");
        evening.WaitFor("Say hello!");
        // Whoever goes on to somebody else has read all of it.
        evening.Live(1);
        Assert.False(ChatListProxy.Instance.ChatListMain.ChatList[0].redDot);
    }

    /// <summary>
    /// Asks the server's sockets and not the client, since a wish to listen that is still on its
    /// way does not count. The topic must be spelled as the client subscribes to it.
    /// </summary>
    static void WaitToListen(Evening evening, string topic) =>
        evening.WaitFor($"somebody to listen to {topic}", () => evening.Server.House.Sockets.IsHeard(topic));

    /// <summary>
    /// Runs the stage for a moment so that movement can settle, then saves the picture under the
    /// working directory. The names used here all differ, so no picture replaces another.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/community-{name}.png");
    }
}
