/*
 * Checks the chat, friend, mail and photo parts of the social features, handing incoming messages
 * straight to the recv methods instead of going through a server. Tests that need a scene build it
 * with Show, which adds PlayerProxy and SystemProxy first and gives the player the id 7 at the
 * end, so uid 7 means the player himself. Events mostly write short words into _told, and the
 * assertion compares that list in order. xUnit makes a new instance for each case, so stage and
 * list start fresh, and Dispose takes the stage down afterwards.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CommunityTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The same four things come in for each row: a room message, a private one, one from an agent,
    /// and an agent going online. The open page gets no light of its own. A private message also
    /// knocks, unless the chat list is open, where "talks 7-8" is told instead. That an agent is
    /// online is told on the agents' page alone.
    /// </summary>
    [Theory]
    [InlineData(eCommunityStatus.eNone, "light chatRoom, light chatList, knock, light gmList")]
    [InlineData(eCommunityStatus.eChatRoom, "light chatList, knock, light gmList")]
    [InlineData(eCommunityStatus.eChatList, "light chatRoom, talks 7-8, light gmList")]
    [InlineData(eCommunityStatus.eGM, "light chatRoom, light chatList, knock, agents 7-9, online")]
    public void What_comes_in_is_shown_on_the_open_page_or_lights_its_dot(eCommunityStatus page, string told)
    {
        // The two topics differ so that the update events can be told apart: "talks" has to name
        // the private topic and "agents" the agents' one.
        var manager = new CommunityManager { CurPreivateTopic = "7-8", CurGMTopic = "7-9" };
        manager.OnLightEvent.Add(name => _told.Add($"light {name}"));
        manager.OnChatListUpdateEvent.Add(topic => _told.Add($"talks {topic}"));
        manager.OnGMUpdateEvent.Add(topic => _told.Add($"agents {topic}"));
        manager.OnAudioEvent.Add(() => _told.Add("knock"));
        manager.OnGMOnlineEvent.Add(() => _told.Add("online"));
        manager.SetCurPage((int)page);
        manager.recvMessage();
        manager.recvPrivateMessage();
        manager.recvGMMessage();
        manager.recvGMOnline();
        Assert.Equal(told, string.Join(", ", _told));
    }

    [Fact]
    public void The_entrance_shines_as_long_as_any_page_does()
    {
        var manager = new CommunityManager();
        manager.OnSocialRedDotEvent.Add(shines => _told.Add($"{shines}"));
        manager.SetCurPage((int)eCommunityStatus.eGM);
        // The agents' page is open and lit, which gives the first True. Clearing the chat room
        // leaves that light on, so True again. The private mark is set without being told, and it
        // keeps the entrance lit when the agents' page goes dark: the third True. Clearing the
        // chat list takes the last light away and gives False.
        manager.ShowCurPageRedDot(true);
        manager.CheckRedDot(eCommunityStatus.eChatRoom, false);
        manager.PrivateChatStatus(true);
        manager.ShowCurPageRedDot(false);
        manager.ShowPageRedDot((int)eCommunityStatus.eChatList, false);
        Assert.Equal(["True", "True", "True", "False"], _told);
        // These three are told with the next one.
        foreach (var mark in (Action<bool>[])[manager.SocialStatus, manager.GMChatStatus, manager.PrivateChatStatus])
        {
            mark(true);
            // The friend list has no light to lose here; the call is made because it tells the
            // state of the entrance. The mark is taken back afterwards so that the next round
            // rests on its own mark alone.
            manager.ShowPageRedDot((int)eCommunityStatus.eFriendList, false);
            mark(false);
        }

        // The first four entries were checked above. Three rounds must add exactly three more,
        // which also shows that setting or clearing a mark tells nothing by itself.
        Assert.Equal(["True", "True", "True"], _told[4..]);
    }

    /// <summary>
    /// The sender decides between eSelf and eOther, with 7 as the player's own id. A small picture
    /// matters for types 1 and 3, which then take the look ending in _S, while a face of type 2
    /// ignores it. The unknown type 9 falls back to the look of a plain message.
    /// </summary>
    [Theory]
    [InlineData("0", "7", false, eChatRoomMessage.eSelf_Message)]
    [InlineData("0", "8", false, eChatRoomMessage.eOther_Message)]
    [InlineData("2", "8", true, eChatRoomMessage.eOther_Emoji)]
    [InlineData("1", "7", true, eChatRoomMessage.eSelf_Pic_S)]
    [InlineData("3", "8", true, eChatRoomMessage.eOther_V_Pic_S)]
    [InlineData("3", "7", false, eChatRoomMessage.eSelf_V_Pic)]
    [InlineData("9", "7", false, eChatRoomMessage.eSelf_Message)]
    public void A_message_looks_like_what_it_is(string type, string uid, bool isSmall, eChatRoomMessage look)
    {
        ChatRoomMessage row = null!;
        Show(scene => row = ChatRoomMessage.Build(scene.Child("Row").At(0, 0, 600, 10)));
        row.Initialize(
            new ChatRoomData
            {
                type = type,
                uid = uid,
                smallPic = isSmall,
                message = type == "2" ? "0_3" : "Good evening",
            }
        );
        Assert.Equal(look, row.SetChatRoomMessage);
        // The row was placed with a height of 10, so it must have grown to hold its content.
        Assert.True(row.Owner.Size.Y > 40);
    }

    [Fact]
    public void A_row_keeps_nothing_of_the_message_before()
    {
        ChatRoomMessage row = null!;
        Show(scene => row = ChatRoomMessage.Build(scene.Child("Row").At(0, 0, 600, 10)));
        row.OnEmoji.Add(_ => _told.Add("face"));
        row.OnSlotPic.Add(_told.Add);
        // One row is filled four times, as happens when a list reuses its rows. The last message
        // is of the face type but carries no usable code, so "face" is told only once, and neither
        // the word "Hello" nor the sprite of 0_3 may be left over.
        foreach (var (type, said) in ((string, string)[])[("0", "Hello"), ("2", "0_3"), ("1", "photo"), ("2", "no face")])
            row.Initialize(new() { type = type, message = said });
        Assert.Equal(["face", "photo"], _told);
        Assert.Equal(("", null), (row.Text.Text, row.Emoji.Sprite));
    }

    [Fact]
    public void Blocked_players_are_not_heard_and_pictures_come_as_small_as_wanted()
    {
        Show(scene =>
        {
            // The proxies get no requester, so what is called on them here has to work without
            // asking the server.
            scene.Add(new FriendBlackProxy { RpcRequester = null! }).AddBlackList("666");
            scene.Add(new ChatRoomProxy { RpcRequester = null! }).OnChatRoomEvent.Add(said => _told.Add($"{said.uid} {said.smallPic}"));
        });
        var lobby = ChatRoomProxy.Instance;
        lobby.recvChatRoomMessage(new ChatRoomData { uid = "666" });
        lobby.recvChatRoomMessage(new ChatRoomData { uid = "8" });
        // The player's setting is written into a message as it comes in. Changing it between two
        // messages therefore gives False for the first and True for the second. The one from 666
        // is neither told nor kept, which leaves two in the list.
        PlayerProxy.Instance.SmallPic = true;
        lobby.recvChatRoomMessage(new ChatRoomData { uid = "8" });
        Assert.Equal(["8 False", "8 True"], _told);
        Assert.Equal(2, lobby.ChatRoomDataList.Count);
    }

    [Fact]
    public void The_lobby_keeps_what_was_said_last_for_whoever_looks_in_again_and_all_for_whoever_reads()
    {
        Show(static scene => scene.Add(new ChatRoomProxy { RpcRequester = null! }));
        var (lobby, list) = (ChatRoomProxy.Instance, PlayerProxy.Instance.Owner.Child("List"));
        lobby.ScrollRectContentTool = list.Add(new ScrollRectContentTool());
        for (var said = 1; said <= 150; said++)
        {
            lobby.recvChatRoomMessage(new ChatRoomData { uid = "8", timeStamp = said });
            // Heights are added by hand, one for each message and with the message's number as its
            // value, so that it can be seen later which ones were dropped.
            lobby.Heights.Add(new() { height = said });
        }

        Assert.Equal((150, 150), (lobby.ChatRoomDataList.Count, lobby.Heights.Count));
        // While the list is active all 150 messages stay. Once it is inactive, the next message
        // cuts the list to the last 100: of 151 the first 51 go, and number 52 becomes the oldest.
        // The heights lose the same 51 from the front, but none was added for message 151, so 99
        // are left.
        list.Active = false;
        lobby.recvChatRoomMessage(new ChatRoomData { uid = "8", timeStamp = 151 });
        Assert.Equal(
            (100, 52, 151),
            (lobby.ChatRoomDataList.Count, lobby.ChatRoomDataList[0].timeStamp, lobby.ChatRoomDataList[^1].timeStamp)
        );
        Assert.Equal((99, 52), (lobby.Heights.Count, lobby.Heights[0].height));
    }

    [Fact]
    public void Between_two_messages_is_a_pause()
    {
        Show(static scene => scene.Add(new ChatRoomProxy { RpcRequester = null! }));
        var lobby = ChatRoomProxy.Instance;
        foreach (var isPausing in (bool[])[true, false])
        {
            lobby.IsCountingDown = isPausing;
            Assert.Equal(isPausing, lobby.IsCountingDown);
        }

        var row = ChatRoomMessage.Build(PlayerProxy.Instance.Owner.Child("Row").At(0, 0, 600, 10));
        // Receiving a message raises OnCreateElement, and the listener fills the same row with the
        // newest message. The row is asked for its profile right after each call, so this has to
        // happen before recvChatRoomMessage returns.
        lobby.OnCreateElement.Add(() => lobby.InitMessageTmp(row));
        row.OnProfileEvent.Add(_told.Add);
        foreach (var uid in (string[])["7", "8"])
        {
            lobby.recvChatRoomMessage(new ChatRoomData { uid = uid, type = "0" });
            row.OpenProfile();
        }

        Assert.Equal(["7", "8"], _told);
        lobby.InitPhraseMessage();
        // The message to send is put together from the proxy's own properties in the order
        // message, topicId, class1, uid, type. InitPhraseMessage sets them back to the lobby with
        // nobody addressed; the assignment after it shows that each one reaches its place.
        Assert.Equal(new("", "lobby", "0", null, "0"), lobby.ChatRoomSendMessage);
        (lobby.message, lobby.topicId, lobby.class1, lobby.uid, lobby.type) = ("Hello", "7-8", "2", "8", "2");
        Assert.Equal(new("Hello", "7-8", "2", "8", "2"), lobby.ChatRoomSendMessage);
    }

    [Fact]
    public void The_chats_own_switches_tell_what_they_show()
    {
        var (pictures, head, friends) = (default(ChatRoomPicSetting)!, new ChatRoomMain(), default(FriendListContent)!);
        Show(scene =>
        {
            pictures = scene.Add(new ChatRoomPicSetting { Switch = scene.Switch(0, 0) });
            friends = FriendListContent.Build(scene, 0, new(900, 400), static _ => { });
        });
        pictures.picSettingState(true);
        // The switch changes both the view's own state and the player's setting, which is the one
        // ChatRoomProxy copies into incoming messages.
        Assert.Equal((ChatRoomPicSetting.eChatRoomPicSetting.eSmall, true), (pictures.SetPicSetting, PlayerProxy.Instance.SmallPic));
        // The state is locked first so that the name arriving through the event can be seen to
        // lift it to eNormal.
        head.QuestRewardState = ChatRoomMain.eChatRoomStatus.eLock;
        var named = new CahtRoomNickNameEvent();
        named.To(head, static (h, name) => h.SetNickname(name));
        named.Raise(new("Mira"));
        Assert.Equal(ChatRoomMain.eChatRoomStatus.eNormal, head.QuestRewardState);
        var all = new FriendListMain();
        all.FriendDataList.AddRange([new() { uid = "8" }, new() { uid = "9" }]);
        friends.Initialize(all);
        Assert.Equal(2, friends.Rows.Records.Count);
        friends.Despawn();
        Assert.Empty(friends.Rows.Records);
    }

    [Fact]
    public void What_is_said_is_new_to_whoever_does_not_look()
    {
        Show(static _ => { });
        var frame = new ChatRoomFrame { OnePageHeight = 400 };
        frame.OnGreenHandEvent.Add(() => _told.Add("new"));
        frame.OnRefreshEvent.Add(place => _told.Add($"read at {place}"));
        // The line at 5 comes unseen and is new. The one at 6 is seen and refreshes the view
        // instead. The second line at 6 is no later than the one already read, so nothing is told,
        // while 7 is new again. Four messages thus give three entries.
        foreach (var (isSeen, time) in ((bool, int)[])[(false, 5), (true, 6), (false, 6), (false, 7)])
        {
            frame.IsSeen = isSeen;
            frame.recvChatRoomMessage(new() { timeStamp = time });
        }

        Assert.Equal(["new", "read at 0", "new"], _told);
        Assert.Equal(400, frame.OnePageHeight);
    }

    [Fact]
    public void Views_lay_out_what_they_hold_as_soon_as_they_are_asked()
    {
        // Each entry sets up a view with little more than the object to lay out. Members given as
        // null! must not be touched by the layout call.
        Action<SceneObject>[] all =
        [
            static row => new FriendListElement { updateRect = [row] }.ResetLayout(),
            static row => Finish(new FriendListElement { updateRect = [row] }.UpdateLayout()),
            static row => row.Add(new ChatRoomLiteProxy { Lines = null! }).UpdateContentFitter(),
            static row => ChatRoomLitePart.GetPreferredSize(row),
            static row => new MailPanel { _BoardPanel = row }.ResetViewport(),
            MailOpenPanel.ResetLayout,
            static row =>
                Finish(
                    new MailMainUIControl
                    {
                        Column = row,
                        Coins = null!,
                        MailSample = null!,
                        BannerSample = null!,
                    }.RefreshLayout()
                ),
        ];
        Show(scene =>
        {
            foreach (var ask in all)
            {
                var row = scene.Child("Row").At(0, 0, 200, 20);
                row.Add(new RowLayout());
                var (one, other) = (row.Child("One").At(0, 0, 20, 20), row.Child("Other").At(0, 0, 20, 20));
                ask(row);
                // Both children start at the same place with the same size. Different positions
                // straight after the call mean that the layout was done at once and did not wait
                // for a later step of the stage.
                Assert.NotEqual(one.LocalPosition, other.LocalPosition);
            }
        });

        // Runs the steps to their end without honouring the waits between them, so no time passes
        // on the stage.
        static void Finish(IEnumerator<Wait> steps)
        {
            while (steps.MoveNext()) { }
        }
    }

    [Fact]
    public void A_face_is_sent_as_it_was_shown()
    {
        var (chat, table) = (
            new EmojiSpriteElement { _emojiSpriteParameter = EmojiContent.Faces },
            new CannedMsgItem { _emojiSpriteParameter = CannedPanel.Faces }
        );
        table.OnSpriteEvent.Add(face => _told.Add(face == CannedPanel.Faces.GetEmoji("basic", "👍") ? "👍" : "another"));
        chat.OnSendEmojiEvent.Add(face => _told.Add($"{face.Index}_{face.Key}"));
        table.OnSendCanndeMsgEvent.Add(face => _told.Add($"{face.Index}_{face.Key}"));
        chat.Initialize(new() { Index = "0", Key = "3" });
        table.Initialize(new() { Index = "basic", Key = "👍" });
        chat.SendEmoji();
        table.SendEmojiMessage();
        // Initializing the table shows its face, which gives the first entry before anything is
        // sent. The two codes follow in the order of the send calls, each made of Index and Key
        // joined by an underscore.
        Assert.Equal(["👍", "0_3", "basic_👍"], _told);
        // Takes the code the table has just sent. Made from table, player and message alone, the
        // data has the seat number -1 and counts as a face.
        var said = new CannedMsgData("12", "8", _told[2]);
        Assert.Equal(("12", "8", -1, CannedMsgData.Face), (said.tableId, said.uid, said.seatNumber, said.type));
    }

    [Fact]
    public void A_phrase_that_was_emptied_counts_as_kept_until_it_is_shown_again()
    {
        var phrase = new PhraseElement();
        phrase.OnInitElementUIEvent.Add(isThere => _told.Add($"{isThere}"));
        phrase.OnSavePhraseEvent.Add(info => _told.Add($"{info.Index} {info.message}"));
        phrase.Initialize(new PhraseInfo(3, ""));
        phrase.SavePhrase("");
        // Initialize tells False for the empty phrase. Saving it empty still passes on index 3 and
        // then tells True, in that order.
        Assert.Equal(["False", "3 ", "True"], _told);
    }

    [Fact]
    public void A_line_that_comes_late_from_another_conversation_is_not_shown_in_this_one()
    {
        Show(static scene => scene.Add(new PrivateChatProxy { RpcRequester = null! }));
        var talk = PrivateChatProxy.Instance;
        talk.PrivateChatData.topicId = "7-8";
        foreach (var topic in (string[])["7-9", "7-8", ""])
            talk.recvChatRoomMessage(new ChatRoomData { topicId = topic });
        // Only the line whose topic names another conversation is dropped.
        Assert.Equal(["7-8", ""], talk.ChatRoomDataList.Select(static said => said.topicId));
    }

    [Fact]
    public void Over_a_game_the_newest_line_is_read_whole_and_the_oldest_goes()
    {
        ChatRoomLiteProxy lines = null!;
        Show(scene =>
        {
            scene.Add(new SharedInformationProxy());
            lines = ChatRoomLiteProxy.Build(scene, (0, 0, 600));
        });
        foreach (var text in (string[])["one", "two", "three"])
            Say(text);
        // There is room for two short lines, so the third one pushes out the oldest.
        Assert.Equal(["two", "three"], Lines());
        const string Long = "Half my chips are gone, and I have only just sat down.";
        // A short line stays beside a long one. Of one that is long itself, a few letters would be left.
        Say(Long);
        Assert.Equal(["three", Long], Lines());
        Say("Lower your bet and let the evening come to you.");
        Assert.Single(Lines());
        // Switching the lines off stops the next one and also clears the one still standing, which
        // is why the list is empty and doesn't hold one line.
        SharedInformationProxy.Instance.IsChatLite = 0;
        Say("unheard");
        Assert.Empty(Lines());
        // Switched on again so that there is a line on the screen; its item is taken below and
        // initialized directly.
        SharedInformationProxy.Instance.IsChatLite = 1;
        Say("heard again");
        // A name with a colour of its own stands there without brackets.
        var line = lines.Rect.Children[0].Get<ChatRoomLiteMessageItem>()!;
        line.NameColorHex = "FF0000";
        line.Initialize(
            new()
            {
                type = "0",
                nickname = "Mira",
                message = "four",
            }
        );
        line.Fit(600);
        Assert.StartsWith("<color=#FF0000>Mira<", line.Line._uiText!.Text);
        // Faces and pictures tell their sender by his name alone. A face without a code isn't shown.
        line.NameColorHex = "";
        line.OnNickNameEvent.Add(name => _told.Add(name));
        line.OnPicEvent.Add(url => _told.Add(url));
        line.OnEmojiEvent.Add(_ => _told.Add("face"));
        foreach (var (type, message) in ((string, string)[])[("1", "photo"), ("2", "0_0"), ("2", "nothing"), ("9", "unknown")])
            line.Initialize(
                new()
                {
                    type = type,
                    nickname = "Mira",
                    message = message,
                }
            );
        // Picture and face are each told before their sender's name. The last two messages, a face
        // without a code and an unknown type, add only one name between them.
        Assert.Equal(["photo", "[Mira]", "face", "[Mira]", "[Mira]"], _told);

        void Say(string text) =>
            lines.ShowChatLite(
                new ChatRoomData
                {
                    type = "0",
                    nickname = "Mira",
                    message = text,
                }
            );

        // Strips the markup and returns what follows the name. It fails on the index for a line
        // without "[Mira]:", so it suits only lines said through Say, whose names carry no colour.
        string[] Lines() => [.. lines.Owner.Children.Select(static line => MarkedText.Plain(line.Find<Label>()!.Text).Split("[Mira]:")[1])];
    }

    /// <summary>
    /// The words stand in the order in which Initialize raises its events. An offline friend tells
    /// his last login, the others tell where they are. Of "1011_2_5" only the part before the first
    /// underscore is told. A vip of 2 brings a badge, while 0 and -1 bring none, and an award that
    /// is null counts as no win.
    /// </summary>
    [Theory]
    [InlineData("offline", 0, "offline, away, Mira, no badge, no win")]
    [InlineData("lobby", 2, "onlien, lobby, Mira, badge, no win")]
    [InlineData("1011_2_5", -1, "onlien, 1011, Mira, no badge, no win")]
    public void A_friend_is_where_the_server_says(string status, int vip, string told)
    {
        var friend = new FriendListElement();
        foreach (var look in friend._friendShowTypeEvents)
            look.OnLayout.Add(() => _told.Add($"{look.Status}"));
        friend.OnVip.Add(badge => _told.Add(badge is null ? "no badge" : "badge"));
        friend.OnLastLogin.Add(_ => _told.Add("away"));
        friend.OnStatus.Add(_told.Add);
        friend.OnNickName.Add(_told.Add);
        friend.OnAwardEvent.Add(hasWin => _told.Add(hasWin ? "win" : "no win"));
        // One that lacks a field doesn't keep the others away.
        friend.Initialize(
            FriendData.Read(
                new()
                {
                    ["status"] = status,
                    ["nickname"] = "Mira",
                    ["vip"] = vip,
                    ["award"] = null,
                }
            )
        );
        Assert.Equal(told, string.Join(", ", _told));
    }

    [Fact]
    public void An_agent_is_written_to_from_his_own_tile_and_can_be_left_for_a_while()
    {
        GMChatStatus tile = null!;
        Show(scene =>
        {
            scene.Add(new GMChatProxy { RpcRequester = null! });
            tile = GMChatStatus.Build(scene.Child("Row").At(0, 0, 300, 70));
        });
        tile.OnCahtRoomSendMessageEvent.Add(said => _told.Add($"{said}"));
        GMChatProxy.Instance.OnCloseEvent.Add(_told.Add);
        // Close is called with nobody there, with agent 9 and again after turning to nobody, yet
        // only one closing is told.
        GMChatProxy.Instance.Close();
        GMChatProxy.Instance.ListenTopic(new() { uid = "9" });
        GMChatProxy.Instance.Close();
        // Whoever turns to nobody is with nobody.
        GMChatProxy.Instance.ListenTopic(null);
        GMChatProxy.Instance.Close();
        GMChatProxy.Instance.ListenTopic(new() { uid = "9" });
        // These listeners have to be added before Initialize, which tells the red dot and the
        // status. The agent's data names no status, and the look is eOffline.
        foreach (var (status, look) in tile.OnStatusEvents)
            look.To(() => _told.Add($"{status}"));
        tile.OnRedDot.Add(isNew => _told.Add(isNew ? "new" : "read"));
        tile.Initialize(new() { uid = "9", topicId = "7-9" });
        // Topic and uid come from the agent the tile was initialized with, so the caller passes
        // nothing but the words.
        tile.SendChatroomMessage("Hello");
        Assert.Equal(["", "read", "eOffline", $"{new CahtRoomSendMessage("Hello", "7-9", "1", "9", null)}"], _told);
        Assert.Equal("9", GMChatProxy.Instance.currentGM!.uid);
    }

    [Fact]
    public void What_is_said_at_a_seat_stands_in_a_bubble_as_it_was_written()
    {
        CannedMsgPlayer seat = null!;
        Show(scene =>
        {
            // Templates and pool enter the scene before the seat does, so both are there when the
            // first message is played.
            CannedPanel.AddTemplates(scene);
            scene.Add(new GameObjectPool());
            seat = scene.Child("Seat").Add(new CannedMsgPlayer { _emojiSpriteParameter = CannedPanel.Faces });
        });
        seat.testcode();
        Assert.Equal("testtesttesttesttesttest", seat.Owner.Find<Label>()!.Text);
        seat.PlayCannedMsg(new("7", "See you", CannedMsgData.Words));
        // Looks through all labels at the seat, as the bubble from testcode may still be among
        // them.
        Assert.Contains(seat.Owner.FindAll<Label>(), static label => label.Text == "See you");
        Assert.Equal(CannedPanel.Faces.emojiMain.Length, CannedPanel.Faces.GetGroupMax());
    }

    [Fact]
    public void A_light_that_was_set_shines_when_all_are_shown()
    {
        var lights = new MeLightProxy { _RpcRequester = null! };
        Show(static _ => { });
        lights.OnBagEvent.Add(shines => _told.Add($"{shines}"));
        // Setting a light only remembers it; RunLightState is what tells the listeners. A name
        // that has no light is passed over without an error.
        lights.setLight("bag");
        lights.setLight("nothing");
        Assert.Empty(_told);
        lights.RunLightState();
        Assert.Equal(["True"], _told);
    }

    [Theory]
    [InlineData("bigWin", "bigWin")]
    [InlineData("allPlate_7", "game1011_")]
    public void Only_a_full_window_is_named_by_the_game(string type, string key)
    {
        Show(static _ => { });
        // The key for "allPlate_7" is made with the id of the game being played, so that id must
        // be set before SetWinType is called. Only the start of the key is compared; what follows
        // "game1011_" is left open.
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1011";
        Assert.StartsWith(key, FriendListElement.SetWinType(type));
    }

    [Fact]
    public void Words_are_masked_and_what_the_server_cannot_keep_is_marked()
    {
        Show(static _ => { });
        var words = new SwearWordsParameter { Words = [new("cat", "", "", "gato")] };
        // The word is found whatever its case and also inside a longer one, since "CATS" holds
        // "cat".
        Assert.True(words.CheckSwearWords("The CATS"));
        // The whole word becomes a single star and the S after it stays. Quotes are replaced here
        // as well, but the next text has no such word and comes back with its quotes untouched.
        Assert.Equal("The *S say 〃hi〃", words.Clean("The CATS say \"hi\""));
        Assert.Equal("A dog says \"hi\"", words.Clean("A dog says \"hi\""));
        // The first sign lies outside the basic plane and takes two chars in a .NET string, so it
        // gives two question marks. The cup fits into one char and is kept.
        Assert.Equal("?? ☕", EmojiChecker.Emoji("🎰 ☕"));
    }

    /// <summary>
    /// The cut is 16 to 9 and centred on the screen. At 2340 by 1080 the height allows a width of
    /// 1920, which leaves (2340 - 1920) / 2 = 210 on each side. At 1080 by 1920 the width allows a
    /// height of 607.5, cut down to 607, and the top is at (1920 - 607) / 2 = 656.5, cut down to
    /// 656.
    /// </summary>
    [Theory]
    [InlineData(ePhotoShareType.eHorizontal, 1920, 1080, 0, 0, 1920, 1080)]
    [InlineData(ePhotoShareType.eHorizontal, 2340, 1080, 210, 0, 1920, 1080)]
    [InlineData(ePhotoShareType.eVertical, 1080, 1920, 0, 656, 1080, 607)]
    public void A_picture_has_its_shape_on_every_screen(ePhotoShareType type, int width, int height, int x, int y, int wide, int high) =>
        Assert.Equal((x, y, wide, high), new PhotoShareProxy { RpcRequester = null!, ePhotoShareType = type }.Cut(width, height));

    /// <summary>
    /// Call this before using the Instance of a proxy. The player and the system stand in the scene
    /// when build runs, so views made there can find them, but the player's id is set only after
    /// the scene is shown and build can't rely on it yet.
    /// </summary>
    void Show(Action<SceneObject> build)
    {
        _stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new SystemProxy());
            build(scene);
        });
        PlayerProxy.Instance.Id = "7";
    }
}
