/*
 * Pushes notices as JSON into a pretended community line and checks which events they raise, or
 * what they do to windows and seats. The topic set for everybody names a notice by its "type",
 * while the player's own topic names it by its "action". ActionAllDataBaseProxy hands such notices
 * on, and SlotMachineDataBaseProxy does the same for the seats of one hall. The line has to be
 * pretended and the topics set before a proxy is initialized, and only then can something be
 * pushed.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What the server tells on the community's line, and who hears of it.</summary>
public sealed class NoticeTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public NoticeTests()
    {
        _stage.Show(
            static scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Add(new SlotMachineDataBaseProxy());
            },
            "Boot"
        );
        // Replaces the real line with one that the test feeds through Push. The player's Id
        // matters as well: a marquee about uid 7 counts as his own.
        CommunityLine.Pretend();
        (PlayerProxy.Instance.ActionAll, PlayerProxy.Instance.ActionPlayer, PlayerProxy.Instance.Id) = ("all", "me", "7");
        SystemProxy.Instance.LanguageCode = "cn";
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(
        "all",
        """{ "type": "marquee", "data": { "message": { "en": "Hi", "tw": "您好" }, "priority": "3", "playerInfo": { "uid": 8, "nickname": "Ann" } } }""",
        "others 您好 3 room1 8 Ann"
    )]
    [InlineData(
        "all",
        """{ "type": "marquee", "data": { "message": { "cn": "你好" }, "room": 2, "playerInfo": { "uid": "7" } } }""",
        "own 你好 0 room2 7 "
    )]
    [InlineData("all", """{ "type": "marquee", "data": null }""", "")]
    [InlineData("all", """{ "type": "heartTime", "data": { "gameId": 1011, "room": 3 } }""", "heart 1011 3")]
    [InlineData("all", """{ "type": "newBox" }""", "box")]
    [InlineData("all", """{ "type": "monopoly" }""", "")]
    [InlineData("me", """{ "action": "marquee", "time": 5, "data": { "message": { "tw": "只給您" } } }""", "own 只給您 0 room1  ")]
    [InlineData("me", """{ "action": "monopoly" }""", "monopoly")]
    [InlineData("me", """{ "action": "gmonline" }""", "")]
    [InlineData("me", """{ "action": "giftReceived" }""", "given")]
    [InlineData("me", """{ "action": "privateMessage", "data": { "uid": "8" } }""", "letter")]
    [InlineData("me", """{ "action": "privateMessage", "data": { "uid": 9 } }""", "")]
    [InlineData("me", """{ "action": "privateMessage", "data": { "uid": "9", "regType": "GM" } }""", "service")]
    [InlineData("me", """{ "action": "siegeTask" }""", "siege")]
    [InlineData("me", """{ "action": "buyInfo", "data": { "gold": 5 } }""", "bought 5")]
    [InlineData("me", """["no object"]""", "")]
    public void Each_notice_reaches_those_it_is_for(string topic, string said, string heard)
    {
        // In the first row uid 8 isn't the player, so "others" hear it. There is no "cn" text, so
        // "tw" is taken, the priority "3" is read from text, and the missing room becomes 1. A uid
        // may come as a number or as text. "monopoly" counts only on the player's own topic: the
        // same word sent to everybody raises nothing.
        var notices = ActionAllDataBaseProxy.Instance;
        // All events write into one list, so a row fails on an event too many as well as on a
        // missing one.
        notices.OnMarqueeDataEvent.Add(n => _heard.Add($"others {Words(n)}"));
        notices.OnMarqueeDataSelfEvent.Add(n => _heard.Add($"own {Words(n)}"));
        notices.OnHeartTimeDataEvent.Add(h => _heard.Add($"heart {h.gameId} {h.roomId}"));
        notices.OnBuyInfo.Add(info => _heard.Add($"bought {info["gold"]}"));
        notices.OnBoxNoticeEvent.Add(() => _heard.Add("box"));
        notices.OnMonopolyEvent.Add(() => _heard.Add("monopoly"));
        // No row expects this word; "gmonline" has to leave the list empty.
        notices.OnGMOnlineEvent.Add(() => _heard.Add("online"));
        // Here to show that "giftReceived" raises only its own event and not this one.
        notices.OnGiftNoticeEvent.Add(() => _heard.Add("gift"));
        notices.OnGiftReceived.Add(() => _heard.Add("given"));
        notices.OnNewPrivateMessageEvent.Add(() => _heard.Add("letter"));
        notices.OnNewGMMessageEvent.Add(() => _heard.Add("service"));
        notices.OnSiegeTaskEvent.Add(() => _heard.Add("siege"));
        // Uid 9 is blocked whether it comes as a number or as text. A sender whose regType is GM
        // gets through all the same and is heard as "service".
        notices.IsBlocked = static uid => uid == "9";
        notices.Initialize(new DatabaseReference());
        CommunityLine.Push(topic, said);
        Assert.Equal(heard, string.Join('|', _heard));
        // Notices that are null, unknown or no object at all must be passed over without a logged
        // error.
        Assert.Empty(_stage.Errors);

        // Id and nickname are blank when the notice brings no playerInfo, which is why some
        // expected texts end in spaces.
        static string Words(MarqueeData n) => $"{n.message} {n.priority} room{n.room} {n.id} {n.nickname}";
    }

    [Fact]
    public void Who_is_sent_out_reads_why_and_goes_back_to_the_start()
    {
        // The notice brings only English and Chinese words, and the window is still expected to
        // speak Spanish.
        SystemProxy.Instance.LanguageCode = "es";
        var notices = ActionAllDataBaseProxy.Instance;
        notices.Initialize(new DatabaseReference());
        CommunityLine.Push("all", """{ "type": "kickPlayer", "data": { "info": { "en": "Bye", "tw": "再見" } } }""");
        var window = WindowManager.Instance.Alerts.Single();
        Assert.Contains(window.Owner.FindAll<Label>(), static label => label.Text == "Se cerró tu sesión.");
        window.Confirm();
        _stage.Step();
        // The scene was called "Boot" before as well, so it is the vanished proxy and the empty
        // list of topics that show the restart.
        Assert.False(notices.Exists());
        Assert.Equal(("Boot", 0), (_stage.World.Scenes.ActiveName, CommunityLine.Topics.Length));
    }

    [Fact]
    public void Who_loses_a_kept_seat_reads_of_it_and_sees_it_no_longer()
    {
        // Takes the place of the scene from the constructor, so the line is pretended and the
        // topics are set once more below.
        _stage.Show(static scene => SeatDoors.Build(scene, Managers.Build(scene, isOnline: false), SeatDoors.LieAtFoot), "Lobby");
        var root = _stage.World.Scenes.On[0].Root;
        CommunityLine.Pretend();
        var player = PlayerProxy.Instance;
        (player.ActionAll, player.ActionPlayer) = ("all", "me");
        ActionAllDataBaseProxy.Instance.Initialize(new DatabaseReference());
        // The seat is kept for another 60 seconds while the test runs for half a second, so only
        // the notice, not the clock, can take it away.
        player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1011",
                ["room"] = 1,
                ["number"] = 3,
                ["expire"] = UTC.GetFutureTimeStamp(60),
            },
            gameType: 0
        );
        root.Find<MachineHoldListProxy>(hiddenToo: true)!.StartMachineHold();
        Assert.True(root.FindObject("Held")!.Active);

        CommunityLine.Push("me", """{ "action": "marquee", "data": { "message": { "tw": "即將釋出" } } }""");
        // Must clear both the sign on the screen and the player's list of kept seats, which are
        // checked separately below.
        CommunityLine.Push("me", """{ "action": "slotMacEntryByOther" }""");
        _stage.Run(0.5);
        Assert.Contains(root.FindAll<Label>(), static label => label.Text == "即將釋出");
        Assert.False(root.FindObject("Held")!.Active);
        Assert.Empty(player.GetHoldMachineInfoArray());
        Assert.Empty(_stage.Errors);
    }

    [Theory]
    [InlineData(
        0,
        "slot/1011/3",
        """{ "action": "in", "slotMac": { "number": 5, "status": "playing", "playerInfo": { "uid": "8" } } }""",
        "in 5 playing Y 8"
    )]
    [InlineData(
        1,
        "table/1011/3",
        """{ "action": "in", "tableInfo": { "tableId": "t1", "number": "2", "playerLimit": 7 } }""",
        "in t1 2 7 "
    )]
    [InlineData(
        2,
        "fish/1011/3",
        """{ "action": "out", "fishTable": { "tableId": "f1", "seatNumber": 4, "playerInfo": { "uid": 8 } } }""",
        "out f1 4 8"
    )]
    [InlineData(4, "slot/1/3,slot/2/3", """{ "slotMac": { "gameId": 2, "room": 3, "canBeHold": "N" } }""", " 2 3 -1 N")]
    [InlineData(3, "", "", "")]
    public void A_hall_hears_of_its_own_seats_until_it_closes(int gameType, string topics, string said, string heard)
    {
        // The placeholders are filled from the player's seat: game 1011 in room 3 gives
        // "slot/1011/3". Game types 0, 1 and 2 choose among the three patterns, and type 3 listens
        // to nothing.
        var player = PlayerProxy.Instance;
        (player.SlotMac, player.TableList, player.FishTable) = ("slot/:gameId/:roomId", "table/:gameId/:roomId", "fish/:gameId/:roomId");
        // An island, type 4, ignores GameId and opens one topic for each id in islandGameId, all
        // with the same room: "slot/1/3" and "slot/2/3".
        var seat = player._PlayerMachineInfo;
        (seat.GameId, seat.Room, seat.GameType, seat.island, seat.islandGameId) = ("1011", 3, gameType, gameType == 4, ["1", "2"]);
        var hall = SlotMachineDataBaseProxy.Instance;
        // Each kind of hall raises its own event. Fields that a notice lacks show as defaults: "Y"
        // for canBeHold in the slot row, -1 for the number in the island row, blank for a missing
        // uid.
        hall.OnSlotMachineDataEvent.Add(m => _heard.Add($"{m.Action} {m.Number} {m.Status} {m.canBeHold} {m.Uid}"));
        hall.OnTableRoomDataEvent.Add(t => _heard.Add($"{t.action} {t.tableId} {t.tableInfonumber} {t.PlayerLimit} {t.uid}"));
        hall.FishSeatListDataEventEvent.Add(f => _heard.Add($"{f.action} {f.tableId} {f.seatNumber} {f.playerInfo.uid}"));
        hall.IslandMachineSeatDataEvent.Add(m => _heard.Add($"{m.action} {m.gameId} {m.room} {m.number} {m.canBeHold}"));
        // Gives the hall its reference first; the topics are opened only by the next call.
        hall.Initialize(FirebaseDatabaseProxy.DatabaseReference);
        Assert.NotNull(hall.DatabaseReference);
        hall.InitSlotMachineTopic();
        Assert.Equal(topics, string.Join(',', CommunityLine.Topics));
        if (said.Length > 0)
            CommunityLine.Push(CommunityLine.Topics[^1], said);
        Assert.Equal(heard, string.Join('|', _heard));
        // The seat changes before the hall closes. Closing must therefore let go of the topics
        // that were opened, not of ones worked out anew from the seat.
        seat.GameId = "another";
        if (gameType == 4)
        {
            // An island can leave one game and keep listening to the others.
            hall.DestroySlotMachineTopic("1", 3);
            Assert.Equal("slot/2/3", Assert.Single(CommunityLine.Topics));
        }

        hall.DestroySlotMachineTopic();
        Assert.Empty(CommunityLine.Topics);
    }
}
