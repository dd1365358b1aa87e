/*
 * Plays evenings against a test server and checks what the event features do when other parts of
 * the game call them: competitions, news, calendar, quests, rankings, announcements, siege,
 * souvenirs and festivals. A test usually enters the lobby, plans an answer with Faults.Plan,
 * calls a proxy or presses a button, waits, and compares the recorded events or the texts on the
 * stage. An answer has to be planned before the call that fetches it. The proxies are reached
 * through their static Instance, which belongs to the running evening, so each test starts its
 * own.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What parts of the events do when others ask them to.</summary>
public sealed class EventPartsTests
{
    [Fact]
    public void Competitions_open_from_their_cards_and_close_with_all_others()
    {
        using var evening = AmongOthers();
        evening.WaitFor("Contest");
        evening.Press("Contest");
        // The cards are built once the list has come; the indices 0 and 2 below rely on all three
        // being there.
        evening.WaitFor("the cards", static () => Find<Competition_EventSample>().Count == 3);
        var (main, last) = (Find<Competition_MainUI>()[0], Find<Competition_EventSample>()[2]);
        last.OpenEventRank();
        Assert.Equal(last.GameEventData.eventId, main.Detail.GameEventData.eventId);
        evening.WaitFor("its board", static () => GameEventProxy.Instance.GameRankDataLists._gameRankDataBody.Count > 1);
        var head = main.Detail.Board.Head;
        // GetDate(1) fills the row with the record at index 1, so its second label must match the
        // second column of that record.
        head.GetDate(1);
        Assert.Equal(GameEventProxy.Instance.GameRankDataLists._gameRankDataBody[1]._gamDataBodyDetail[1], TextsIn(head)[1]);
        Find<Competition_EventSample>()[0].GoToCompetition();
        evening.WaitFor("Where do you want to play?");
        var choose = Find<Competition_ChoosePanel>()[0];
        choose.CloseChoosePanel();
        ActivityListController.Instance.CloseActivityLayout();
        // Find also returns dialogs that are closed, hence the check on ActiveInTree.
        Assert.DoesNotContain(Find<Dialog>(), static dialog => dialog.Owner.ActiveInTree);

        // An only room or table of fish settles the hall, and other tables have none.
        var games = new List<int>();
        // Each opening tells how many games there are to choose from. All four cases below offer
        // two games, which gives the four twos checked after the loop.
        choose._OnPanelTemplet.Add(told => games.Add(told.value));
        string[] two = [Zelk.Sheets.Games.Dunmora, Zelk.Sheets.Games.Ostrevy];
        var ratio = Zelk.Sheets.Rooms.All[2].Ratio;
        // The expected text joins the indices of the halls on show. One room, 0, gives "0"; one
        // ratio taken from room 2 gives "2", although rooms 0 and 1 are named; without a ratio
        // both rooms show as "01"; betGame shows no hall.
        foreach (
            var (kind, rooms, ratios, halls) in ((string, int[], int[], string)[])
                [
                    ("slotGame", [0], [ratio], "0"),
                    ("fishGame", [0, 1], [ratio], "2"),
                    ("fishGame", [0, 1], [], "01"),
                    ("betGame", [0, 1], [], ""),
                ]
        )
        {
            choose.OpenChoosePanel(new() { gameType = kind, _GameLists = new(two, rooms, ratios) });
            Assert.Equal(
                halls,
                string.Concat(choose._HallObject.Index().Where(static hall => hall.Item.Owner.Active).Select(static hall => hall.Index))
            );
            choose.CloseChoosePanel();
        }

        Assert.Equal([2, 2, 2, 2], games);
        // Where only one game competes, the hall alone is asked for.
        choose.OpenChoosePanel(new() { gameType = "slotGame", _GameLists = new([Zelk.Sheets.Games.Dunmora], [0, 1], null) });
        Assert.True(choose.Dialog.Owner.Active);
        // Hall 1 is chosen first and must leave no game remembered; the choice of hall 0 is the
        // one that leads to the slot hall.
        choose.ChooseHallType(1);
        Assert.Equal("", choose.GameIDMemory);
        choose.ChooseHallType(0);
        evening.WaitForScene("MachineHall_Slot");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_lobbys_events_and_their_boards_are_read_as_a_server_sends_them()
    {
        const string list = "/api/lobby/getEventList";
        using var evening = new Evening().EnterLobby();
        // The lobby asks for the list by itself. Without this wait, its request could use up the
        // answers planned below.
        evening.WaitFor("the list", static () => GameEventProxy.Instance.IsGetEventListDone);
        var (events, told) = (GameEventProxy.Instance, new List<string>());
        events._OnActivityListReceive.Add(() => told.Add("list"));
        events._OnActivityListReceiveInit.Add(() => told.Add("nothing"));
        // After an answer that never came, the list is asked for as if for the first time.
        evening.Server.Faults.Plan(list, Fault.Refuse("1"));
        events.ResetEventList();
        // A refusal raises neither event, so nothing is in the record yet when the empty list
        // comes and adds its two entries.
        evening.WaitFor("the refusal", () => !events.IsAsking);
        evening.Server.Faults.Plan(list, Fault.Say(new { data = Array.Empty<object>() }));
        events.GetInitEventRequest();
        evening.WaitFor("an empty list", () => told.Count == 2);
        Assert.Equal(["list", "nothing"], told);

        var board = new
        {
            title = "Best",
            endPoint = "/best",
            body = new { later = 0 },
        };
        // This event is sent in awkward forms: isMain as a number, a null among the conditions,
        // and a ranking list in which two of three entries hold no board.
        var asked = new
        {
            eventId = "b",
            isMain = 1,
            condition = new Dictionary<string, object> { ["5"] = new { vip = 3, lv = (int?)null } },
            rankList = new object[] { board, new { }, Array.Empty<object>() },
        };
        evening.Server.Faults.Plan(
            list,
            Fault.Say(
                new
                {
                    data = new object[]
                    {
                        new
                        {
                            eventId = "a",
                            isMain = true,
                            gameList = "all",
                        },
                        asked,
                    },
                }
            )
        );
        events.ResetEventList();
        evening.WaitFor("the next list", () => told.Count == 3);
        var (first, second) = (events.GameEventDataLists[0], events.GameEventDataLists[1]);
        // The first event sends isMain as true and is read as false, while the 1 of the second is
        // read as true. Values that were not sent become -1 or an empty text.
        Assert.Equal((false, -1, ""), (first.isMain, first.startTime, first.imgUrl));
        // The word "all" instead of a list of games stands for the games that are online.
        Assert.Equal(events.OnlineGame, first._GameLists.GameID!);
        Assert.True(second.isMain);
        // The vip of 3 is kept; the null and the values that were not sent get their defaults,
        // which are 0 or -1 depending on the field.
        Assert.Equal([new("5", 0, 0, 3, -1, 0)], second._TableConditionList);
        Assert.Equal(["Best"], second._GameRankDetailList.Select(static one => one.title));

        // From here on the record holds what a single board tells, in the order in which it tells
        // it.
        told.Clear();
        events._OnHeadSet.Add(_ => told.Add("head"));
        events._OnAvtivityTitle.Add(told.Add);
        events._OnAvtivityFeqSet.Add(told.Add);
        events._SetUpdateTime.Add(_ => told.Add("time"));
        events._OnSelfSet.Add(own => told.Add(string.Join(' ', own._gamDataBodyDetail)));
        events._OnGetBoardRankCount.Add(count => told.Add($"{count}"));
        // Without a head the player's own line has no columns and joins to an empty text, and one
        // row gives the count 1. With two headings the own line is filled with two dashes, "--
        // --", and the count is 0. A time in the answer is told instead of the "daily" from the
        // request.
        foreach (
            var (answer, heard) in ((object, string[])[])
                [
                    (new { data = new { tBody = new[] { new object?[] { 1, null } } } }, ["daily", "", "1"]),
                    (new { data = new { tHead = new[] { "#", "Name" } }, lastUpdateTime = 1 }, ["head", "time", "-- --", "0"]),
                ]
        )
        {
            evening.Server.Faults.Plan("/api/activity/best", Fault.Say(answer));
            events.GetEventBoardRank(
                new()
                {
                    eventId = "b",
                    title = "Best",
                    endPoint = "/best",
                    activityTitle = GameEventProxy.NotGiven,
                    updateFeq = "daily",
                }
            );
            evening.WaitFor("the board", () => told.Count == heard.Length);
            Assert.Equal(heard, told);
            told.Clear();
        }

        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void News_are_for_the_lobby_for_the_store_or_for_nobody()
    {
        using var evening = new Evening();
        // Planned before the lobby is entered, so that the first request for news already gets it.
        // The first entry has a picture for the store and none for the lobby; the second has
        // nothing to show anywhere.
        evening.Server.Faults.Plan(
            "/api/news/list",
            Fault.Say(new { data = new object[] { new { id = "1", picStore = "news/vip" }, new { } } })
        );
        evening.EnterLobby();
        var news = NewsListProxy.Instance;
        news.GetEventRequest();
        evening.WaitFor("the news", () => news.IsGetEventListDone);
        Assert.Equal(["1"], news.GetEventData("Store")!.Select(static one => one.id));
        // A known place without news gives an empty list, an unknown one gives null. Names are
        // compared with their case, so "lobby" is unknown.
        Assert.Empty(news.GetEventData("Lobby")!);
        Assert.Null(news.GetEventData("lobby"));
        // The case of the letter counts here too: "n" is accepted as a link inside the game, "N"
        // is not.
        Assert.False(news.ClickButton(new(urlOpenBlank: "N", url: "/buyChip")));
        Assert.True(news.ClickButton(new(urlOpenBlank: "n", url: "/buyChip")));

        // Where there is no browser, a page of the web is read in the game.
        evening.Stage.World.Device.HasBrowser = false;
        Assert.False(news.ClickButton(new(urlOpenBlank: "y", url: Servers.Pages.GetAddress("StorePage"))));
        evening.WaitFor("the page", static () => PageReader.Instance.Dialog.Owner.Active);
    }

    [Fact]
    public void The_calendar_knows_its_row_and_what_is_left_of_the_day_and_older_servers_tell_its_diamonds()
    {
        using var evening = new Evening();
        // Set before the lobby is entered, so that the whole evening runs against a server that
        // behaves this way.
        evening.Server.Faults.HidesPurse = true;
        evening.EnterLobby();
        evening.Press("Calendar");
        evening.WaitFor("Calendar of the house");
        var (calendar, proxy, rows) = (Find<DailyLessonMainDataController>()[0], DailyLessonProxy.Instance, new List<float>());
        var month = proxy.GetDailyLessonListData();
        var (today, seconds) = (month.RunDate, new List<int>());
        calendar._OnDailyExpired.Add(seconds.Add);
        calendar.SetDailyExpired();
        Assert.Equal([month.DailyExpired], seconds);
        // Days are written with two digits, so the sixth is pressed as "06".
        evening.Press($"{today:00}");
        evening.WaitFor("Ends in");
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture("out/calendar-today.png");
        Assert.Equal(month.DailyObjs[today - 1].TaskList, proxy.GetCurrentTaskList());

        calendar._OnScrollPosVertical.Add(rows.Add);
        // 35 days make five rows of seven, whatever the length of the current month.
        proxy.SetDailyObjs([.. Enumerable.Range(0, 35).Select(static _ => new DailyLessonProxy.DailyObj())]);
        // The position runs from 1 at the top to 0 at the bottom, in steps of a quarter for five
        // rows. Day 7 is still in the first row and gives 1, day 8 gives 0.75, day 15 gives 0.5
        // and day 35 gives 0. In the last case a day to make up, 3, goes before today, and the
        // view returns to 1.
        foreach (var (run, late) in ((int, int)[])[(7, 0), (8, 0), (15, 0), (35, 0), (35, 3)])
        {
            (month.RunDate, month.ReissueDate) = (run, late);
            calendar.SetScrollViewPos();
        }

        Assert.Equal([1, 0.75f, 0.5f, 0, 1], rows);
        // The two amounts mean different things: 77 is what the player owns afterwards, 2 is what
        // the prize brought. Both are checked below.
        evening.Server.Faults.Plan(
            "/api/dailyQuest/monthCollectionCollect",
            Fault.Say(
                new
                {
                    reward = new { diamond = 2 },
                    diamond = 77,
                    questReward = Array.Empty<object>(),
                }
            )
        );
        // Prizes bring free turns, too. The game may still ask because its line has just come up.
        evening.Server.Faults.Plan("/api/me/light", Fault.Say(new { light = new { luckyWheel = true } }), times: 9);
        proxy.GetMonthCollectReward();
        evening.WaitFor("the diamonds", static () => PlayerProxy.Instance.Dimond == 77);
        evening.WaitFor("the wheel's red dot", static () =>
            Find<Entrance>().Find(static one => one.Owner.Name == "To wheel.short")!.Dot.Active
        );
        Assert.Equal(2, proxy.GetMonthCollectRewardData().Diamond);
    }

    [Fact]
    public void A_prize_of_the_last_month_that_comes_late_leaves_this_months_prizes_alone()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Calendar");
        evening.WaitFor("Calendar of the house");
        // Kept from before the request, to be compared once the late answer has arrived.
        var (proxy, prizes) = (DailyLessonProxy.Instance, DailyLessonProxy.Instance.GetDailyLessonListData().QuestRewards);
        var last = new { threshold = 7, reward = new { diamond = 1 } };
        // The answer is held back for 0.3 seconds, so that the progress bar is drawn while the
        // request is still on its way. Its threshold of 7 marks the prize of the other month.
        evening.Server.Faults.Plan(
            "/api/dailyQuest/monthCollectionCollect",
            Fault.Say(
                new
                {
                    reward = new { diamond = 2 },
                    questReward = new[] { last },
                    monthCollection = 9,
                }
            ) with
            {
                Wait = TimeSpan.FromSeconds(0.3),
            }
        );
        // The type has to be set before the request, since it makes this a prize of the last
        // month.
        proxy.Type = DailyLessonProxy.Last;
        proxy.GetMonthCollectReward();
        Find<DailyLessonMainDataController>()[0].SetCurrentProgressBar();
        evening.WaitFor("the prize", () => proxy.GetMonthCollectRewardData().Diamond == 2);
        // The prize is known by now; the extra half second lets the page redraw, so that a wrongly
        // replaced list would show.
        evening.Stage.Run(0.5);
        Assert.Equal(prizes, proxy.GetDailyLessonListData().QuestRewards);
        // Checks the page as well as the data: this month's first threshold is still on it and the
        // 7 from the answer is not.
        Assert.True(evening.Sees($"⭐{prizes[0].Threshold}") && !evening.Sees("⭐7"));
    }

    /// <summary>However many prizes and days it has, and whatever they are.</summary>
    [Fact]
    public void The_calendar_shows_any_month_that_it_is_told_of()
    {
        using var evening = new Evening();
        evening.EnterLobby();
        // Fills the calendar with a sample month, so the texts below do not depend on today's date
        // or on the server's tasks.
        DailyLessonProxy.Instance.TestGetDailyLessonList();
        evening.WaitFor("August");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/calendar-sample.png");
        foreach (var text in (string[])["⭐45", "⭐90", "✔", "💎10", "🎡2", "🔑 2 to make up"])
            Assert.True(evening.Sees(text), text);
        Assert.False(evening.Sees("11"));
        evening.Press("06");
        foreach (var text in (string[])["🎰 Spins", "3 / 5", "Day 06: 15 stars", "⭐ 45 this month"])
            evening.WaitFor(text);
        evening.Stage.SavePicture("out/calendar-sample-day.png");
        // The day's window lies over the calendar. It is closed, and given time to go, because the
        // next press aims at a position and would otherwise hit the window.
        Find<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();
        evening.Stage.Run(0.5);
        // Pressed by position, for the third prize at index 2.
        evening.Press(Find<DailyLessonProgressReward>()[2].Owner.Position);
        evening.WaitFor("Third prize   💎40   🎡 Wheel for 💎10 ×2");
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/calendar-sample-prize.png");

        // A wish that brings a chest, from a server without a calendar.
        evening.Server.Faults.Plan(
            "/api/dailyQuest/dailyWish",
            Fault.Say(
                new
                {
                    reward = new
                    {
                        gold = 3,
                        treasureType = "chest",
                        treasureLevel = 2,
                        name = "Silver surprise",
                    },
                }
            )
        );
        DailyLessonProxy.Instance.GetDailyLessonWish();
        evening.WaitFor("Silver surprise");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/calendar-sample-wish.png");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Theme_tasks_call_once_and_show_no_half_answer()
    {
        const string detail = "/api/theme/task/detail";
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(2);
        var (tasks, calls, counts) = (EventQuestProxy.Instance, new List<bool>(), new List<int>());
        tasks._OnCheckCollectEvent.Add(calls.Add);
        tasks._OnTaskCount.Add(counts.Add);
        tasks.ShowCollectEvent(true);
        // The second call comes before the first has been told, and the two together must raise
        // one event.
        tasks.ShowCollectEvent(true);
        Assert.Empty(calls);
        // Switching on is told after a delay, so the record is empty just before this second and
        // has one entry after it. Switching off is told at once.
        evening.Stage.Run(1);
        tasks.ShowCollectEvent(false);
        Assert.Equal([true, false], calls);
        var whole = new { taskId = "1", reward = new { gold = 10.9 } };
        // The first answer has no tasks and the second has a task without a reward; neither may
        // raise the count. Only the whole one is told, as one task.
        foreach (var answer in (object[])[new { }, new { tasks = new[] { new { taskId = "1" } } }, new { tasks = new[] { whole } }])
        {
            evening.Server.Faults.Plan(detail, Fault.Say(answer));
            tasks.GetDetail();
            // An answer that is turned down raises no event to wait for. The test therefore waits
            // until the plan is used up and nothing more is expected on the main thread.
            evening.WaitFor("the answer", () => !evening.Server.Faults.Plans(detail) && !evening.Stage.World.MainThread.IsExpecting);
            evening.Stage.Run(0.2);
        }

        Assert.Equal([1], counts);
        // Gold is cut to a whole number, not rounded: 10.9 becomes 10.
        Assert.Equal(10, tasks.GetTaskData()[0].Reward.Gold);
    }

    /// <summary>The window waits with its cards, and shows none of the old ones meanwhile.</summary>
    [Fact]
    public void Competitions_wait_for_a_list_that_is_still_on_its_way()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Contest");
        // The list is dropped and asked for again right before the press, so the window opens
        // while the answer is still on its way.
        GameEventProxy.Instance.ResetEventList();
        evening.Press("Contest");
        evening.WaitFor("the cards", static () => Find<Competition_EventSample>().Count == 3);
        Assert.False(Find<Competition_MainUI>()[0].LoadingWaitPanel.Active);
        // This time the window is already open, and its cards must give way to the sentence about
        // no competition.
        evening.Server.Faults.Plan("/api/lobby/getEventList", Fault.Say(new { data = Array.Empty<object>() }));
        GameEventProxy.Instance.ResetEventList();
        evening.WaitFor("There is no competition at the moment.");
        Assert.False(evening.Sees("Take part"));

        // Whether there is one, nobody knows where the list is refused. Whoever looks again sees it.
        evening.Press(Key.Escape);
        evening.Server.Faults.Plan("/api/lobby/getEventList", Fault.Refuse("413"));
        GameEventProxy.Instance.ResetEventList();
        evening.WaitFor("the refusal", static () => !GameEventProxy.Instance.IsAsking);
        // Opening the window without a list asks for it again, so a second refusal is needed to
        // see the message. The next opening has no refusal planned and gets the real list.
        evening.Server.Faults.Plan("/api/lobby/getEventList", Fault.Refuse("413"));
        CallerProxy.Instance.Analysis("/competition");
        evening.WaitFor("This can’t be shown right now.");
        evening.Press(Key.Escape);
        CallerProxy.Instance.Analysis("/competition");
        evening.WaitFor("Take part");
        Assert.False(evening.Sees("This can’t be shown right now."));
    }

    [Fact]
    public void Rankings_are_leafed_through_by_their_places()
    {
        using var evening = AmongOthers();
        // Right after midnight nobody has played yet.
        evening.SkipToTomorrow(new TimeSpan(12, 0, 0));
        var (boards, ownLines) = (World.Current.Scenes.FindAll<RankListUIController>()[0], new List<string>());
        // Listens to the line of the player's own place, which must hear the name of the first
        // list once when the window opens.
        boards._detailItemsByListNames[0]._OnGetListName.Add(ownLines.Add);
        Find<RankList>()[0].OpenNormalLeaderBoard();
        evening.WaitFor("two rankings", static () => Find<RankDetail>().Count > 0);
        Assert.Equal(["daySpins"], ownLines);
        var (first, areEmpty) = (boards.Seen!, new List<bool>());
        boards.ClickRankItem(1);
        // Seen is compared with the page noted before the click, because the old page stays until
        // the second ranking has come.
        evening.WaitFor("the second", () => boards.Seen != first && boards.GetRankDetail(0).Rank == 1);
        boards.Seen!._HaveDataEvent.Add(areEmpty.Add);
        // A click on the ranking that is already shown asks for it again, which is what raises the
        // event on the same page.
        boards.ClickRankItem(1);
        evening.WaitFor("the second anew", () => areEmpty.Count > 0);
        // No list is no other one.
        Find<RankList>()[0].SetRankItems([]);
        // The single false comes from the second click. The empty list set in between must not be
        // told as a ranking without data.
        Assert.Equal([false], areEmpty);
        // A place beyond the end gives a blank record instead of an exception.
        Assert.Equal(new(), boards.GetRankDetail(100_000));
        // Takes a line that is really visible and is not the player's own, since that one is kept
        // apart from the board's rows.
        var (row, players) = (
            Find<RankDetailItemManager>().Find(static one => one.Owner.ActiveInTree && !one._isSelf)!,
            new List<string>()
        );
        row.Board.OnPlayer.Add(players.Add);
        // The line has to be filled first, because OpenPlayerInfo passes on the uid of the record
        // it holds.
        row.GetDetail(0);
        row.OpenPlayerInfo();
        Assert.Equal([boards.GetRankDetail(0).Uid], players);
        boards.ClickRankItem(2);
        evening.WaitFor("the richest", static () => Richest.GetRegalDate(1).Rank == "2");
        // Unlike the rankings above, a place beyond the end of this board gives the first record.
        Assert.Equal("1", Richest.GetRegalDate(100_000).Rank);
        // The heroes have not been asked for yet, so there is nothing to return.
        Assert.Equal(default, Richest.GetJackpotDate(0));
        // The first place is at 1 and the last at 0, with the others spread evenly between. For
        // 50.5 of 100 this is 1 - 49.5 / 99 = 0.5.
        Assert.Equal([1, 0.5f, 0], ((float[])[1, 50.5f, 100]).Select(static place => Richest.CheckRankToScrollbarValue(place, 100)));
        foreach (var (test, place) in ((Action, float)[])[(Richest.TestRank100, 100), (Richest.TestRank50, 50), (Richest.TestRank1, 1)])
        {
            test();
            Assert.Equal(place, Richest.CurrentRank);
        }

        var places = Richest.Page!.Places!;
        // The first part is the place in the world, the second the local one. A dash stands for a
        // place that the player does not have.
        foreach (
            var (test, shown) in ((Action, string)[])
                [(places.TestRank1, "10 3"), (places.TestRank2, "– –"), (places.TestRank3, "– 10"), (places.TestRank4, "10 –")]
        )
        {
            test();
            Assert.Equal(shown, $"{places.Global.Text} {places.Local.Text}");
        }

        // Whoever turns on before an answer has come sees the board that he has turned to, and no other.
        Richest.StartGetLocalRegal();
        Richest.StartGetJackpotHero();
        // The second request has taken the place of the first, whose data must be gone at once,
        // not when the heroes arrive.
        Assert.Equal(default, Richest.GetRegalDate(0));
        evening.WaitFor("the heroes", static () => Richest.GetJackpotDate(1).Rank == "2");
        Assert.Equal(Richest.GetJackpotDate(0).Uid, Richest.Page.Board.Rows.Records[0].Uid);
        boards.Dialog.Close();
        // Closing the window also resets the manager, so that it holds neither a state nor a page
        // that is no longer shown.
        Assert.Equal((LeaderBoardManager.LeaderBoardState.None, null), (Richest._state, Richest.Page));
    }

    [Fact]
    public void Whoever_has_won_no_jackpot_yet_has_no_place_among_its_heroes()
    {
        using var evening = AmongOthers();
        PlayerProxy.Instance.class1 = 1;
        // The house's own boards are there also where the server keeps no ranking.
        evening.Server.Faults.Plan("/api/rank/getList", Fault.Say(new { data = Array.Empty<object>() }));
        evening.Press("Ranks");
        evening.WaitFor("Jackpots");
        evening.Press("Jackpots");
        // The page may not exist yet right after the press, so the pattern checks it before the
        // data is read.
        evening.WaitFor("the heroes", static () =>
            Richest is { Page.Board.Own.Active: true } heroes && heroes.GetJackpotDate(0).Rank == "1"
        );
        Assert.Equal("--", Richest.Page!.Board.Own.FindAll<Label>()[0].Text);

        // Among the richest he has one, which is told when their board has come.
        var told = new List<string>();
        Richest._gettingGlobalRegal.Add(() => told.Add("asks"));
        Richest._notInRankBoard.Add(place => told.Add($"not in: {place}"));
        Richest._inRankBoard.Add(place => told.Add($"in: {place}"));
        Richest._gettedGlobalRegal.Add(() => told.Add("has"));
        // Planned before the press on "Richest" that asks for it. The answer names the player's
        // place, 2 in the world, and gives no uid with any line.
        evening.Server.Faults.Plan(
            "leaderBoard.chip",
            Fault.Say(
                new
                {
                    ranking = new Dictionary<string, int> { ["global"] = 2, ["local"] = 0 },
                    board = new[] { new { nickname = "Ann", ranking = 1 }, new { nickname = "Me", ranking = 2 } },
                }
            )
        );
        evening.Press("Richest");
        evening.WaitFor("the board", () => told.Contains("has"));
        // While the board is on its way the player counts as having no place, shown as "--". The
        // place follows from the answer, and the end of the request is told last.
        Assert.Equal(["asks", "not in: --", "in: 2", "has"], told);
        // Ann's uid stays empty, since none was sent; the line at the player's own place gets the
        // player's id.
        Assert.Equal(["", PlayerProxy.Instance.Id], Richest.Page.Board.Rows.Records.Select(static line => line.Uid));
        evening.Stage.SavePicture("out/leaderboard-own.png");
    }

    /// <summary>Two may share a place, and a guest has won what he has won.</summary>
    [Fact]
    public void A_leaderboard_tells_places_as_the_server_does_and_guests_of_their_best_jackpot()
    {
        using var evening = AmongOthers();
        evening.Press("Ranks");
        evening.WaitFor("Jackpots");
        // The player has a best win but an empty place, and two players share place 4. Lines must
        // show the rank that was sent and not be counted through as 1 and 2.
        evening.Server.Faults.Plan(
            "leaderBoard.jp",
            Fault.Say(
                new
                {
                    player = new { jpBestWin = 1234, ranking = "" },
                    board = new[]
                    {
                        new
                        {
                            name = "Ann",
                            win = 9,
                            rank = 4,
                        },
                        new
                        {
                            name = "Ben",
                            win = 9,
                            rank = 4,
                        },
                    },
                }
            )
        );
        evening.Press("Jackpots");
        // Checked right after the press, before the answer can have been handled; by the end of
        // the test the wait sign must be gone.
        Assert.True(Richest.Page!.Wait.Active);
        evening.WaitFor("Best win: 1,234k");
        Assert.Equal([4, 4], Richest.Page.Board.Rows.Records.Select(static line => line.Rank));
        evening.Stage.Run(0.6);
        Assert.False(Richest.Page.Wait.Active);
        evening.Stage.SavePicture("out/leaderboard-heroes.png");
    }

    /// <summary>What only they switch on, and what scenes may ask for.</summary>
    [Fact]
    public void Developers_see_a_reward_and_a_collected_task_without_the_server()
    {
        using var evening = new Evening().EnterLobby();
        // The first real answer has to be in before the test values are set, or it could overwrite
        // them.
        evening.WaitFor("the first answer", static () => VipOnePieceProxy.IsExist() && VipOnePieceProxy.Instance.VipOnePiece.Threshold > 0);
        var vip = VipOnePieceProxy.Instance;
        (vip._IsTestResult, vip._testVipOnePiece) = (true, new() { Threshold = 7, Status = VipOnePieceProxy.Locked });
        // The planned piece is locked, and it is the player's level that opens it: at 4 it stays
        // locked, at 5 it is open. The threshold of 7 is left as it was set.
        foreach (var (level, status) in ((int, int)[])[(4, VipOnePieceProxy.Locked), (5, VipOnePieceProxy.Open)])
        {
            PlayerProxy.Instance.Vip = level;
            vip.CallDetail();
            Assert.Equal((7, status), (vip.VipOnePiece.Threshold, vip.VipOnePiece.Status));
        }

        vip.TestCallDetailGot();
        vip.CallDetail();
        // The test result counts as finished, so the value has reached the threshold of 7.
        Assert.Equal((7, VipOnePieceProxy.Collected), (vip.VipOnePiece.Value, vip.VipOnePiece.Status));
        vip.CallCollect();
        Assert.Equal("", vip.VipOnePieceCollect);
        var words = new List<string>();
        vip._CollectMsg.Add(words.Add);
        // Nothing came back from the collecting, so there is no message to pass on and the record
        // stays empty.
        vip.CollectMessage();
        Assert.Empty(words);
        vip.CheckSpinning();
        var reward = Find<VIPOnePiecePanel>()[0];
        // The name must be set before CallDetail, which puts it, coloured, in place of {0} in the
        // lock message.
        reward.VipName = "Silver";
        vip._testVipOnePiece = new()
        {
            Title = "A golden week",
            LockMsg = "From {0} on",
            Status = VipOnePieceProxy.Locked,
        };
        // At the level of 5 left over from above the piece would be opened and no lock message
        // sent.
        PlayerProxy.Instance.Vip = 0;
        reward._GotLockMsg.Add(words.Add);
        vip.CallDetail();
        Assert.Equal(["From <color=#FFC93A>Silver</color> on"], words);
        evening.WaitFor("A golden week");
        reward.Owner.FindUp<Dialog>()!.Close();

        evening.Press("Quest");
        evening.WaitFor("Quest of the day");
        var quest = QuestSystemProxy.Instance;
        // Searched without Find, which leaves out inactive objects: a locked hidden task is
        // inactive, as the loop further down checks.
        Assert.Equal(QuestHideTask.eQuestHideTaskState.eLock, World.Current.Scenes.FindAll<QuestHideTask>()[0].QuestTaskState);
        // Two separate enums describe the same state, so their numbers have to stay in step.
        Assert.Equal((int)Find<QuestItem>()[0].QuestItemState, (int)Find<QuestRewardInfo>()[0].QuestRewardState);
        Assert.Equal("", quest.QuestDataParamater.getTaskName("none", "1", ""));
        quest._TestMode = true;
        // In test mode this reward is used without asking the server, and the window shows the
        // bonus amount of 150.
        quest.TestReward = new() { chip = 100, bonusChip = 150 };
        quest.CollectReward("");
        evening.WaitFor("150");
        Assert.False(quest.isCollecting);
        quest._TestMode = false;
        var rewards = 0;
        quest._OnQuestCollectRewardDataEvent.Add(_ => rewards++);
        // Parts of the reward are left out here. Such an answer raises no reward event, yet it
        // must end the collecting, or the quest would stay blocked.
        evening.Server.Faults.Plan("quests.collectReward", Fault.Say(new { isbox = 1, chip = 5 }));
        quest.CollectReward("1");
        evening.WaitFor("half an answer", () => !quest.isCollecting);
        Assert.Equal(0, rewards);
        foreach (var state in Enum.GetValues<QuestHideTask.eQuestHideTaskState>())
        {
            var hidden = World.Current.Scenes.FindAll<QuestHideTask>()[0];
            hidden.QuestTaskState = state;
            Assert.Equal((state, state != QuestHideTask.eQuestHideTaskState.eLock), (hidden.QuestTaskState, hidden.Owner.Active));
        }

        var siege = SiegeProxy.Instance;
        (siege.siegeBossData, siege.siegeTasks) = (new() { round = 2 }, [new() { taskId = "a" }]);
        // Boss and tasks were set on the proxy itself and must be readable through siegeDetail
        // too.
        Assert.Equal((2, "a"), (siege.siegeDetail.bossData.round, siege.siegeDetail.tasks[0].taskId));
        siege.hitReward = new() { score = 3 };
        siege.ClearData();
        // After clearing, the tasks are empty and the reward is back at its defaults, where -1 and
        // not 0 means that there is no treasure.
        Assert.Equal((0, 0, -1), (siege.siegeTasks.Count, siege.hitReward.score, siege.hitReward.treasureLevel));

        var (link, told) = (World.Current.Scenes.FindAll<DynamicLinkLayOutCtrl>()[0], new List<string>());
        link._OnInitEvent.Add(() => told.Add("new"));
        link._OnPassPicUrlEvent.Add(told.Add);
        link._OnLayOutSwitchEvent.Add(isShown => told.Add($"{isShown}"));
        link.Init(new() { pic = "chest" });
        link.Show();
        link.Close();
        // Init tells that it is new before it passes on the picture; showing and closing then tell
        // True and False.
        Assert.Equal(["new", "chest", "True", "False"], told);
        link.Show();
        // A new Init while the layout is shown must put away the chest of the one before.
        link.Init(new() { pic = "news/heart" });
        Assert.False(link.Dialog.Panel.FindObject("Chest")!.Active);
        link.Close();
        Assert.False(link.Dialog.Owner.Active);
        Assert.Equal(new GamblingProxy.Ticket(0, 0), GamblingProxy.CreateTicket(null));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Where the answer names no version, the last one counts.</summary>
    [Fact]
    public void An_announcement_can_be_shown_although_it_was_read()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        var control = Find<AnnouncementControl>()[0];
        var last = control.version;
        // The same answer comes twice. Unforced, it counts as read and stays hidden; with 1 it is
        // shown all the same.
        foreach (var (force, isShown) in ((int, bool)[])[(0, false), (1, true)])
        {
            evening.Server.Faults.Plan("lobby.getAnnouncement", Fault.Say(new { content = "Read it again", isAnnouncement = "0" }));
            control.CheckAnnouncementOpen(force);
            evening.Live(0.5);
            Assert.Equal(isShown, evening.Sees("Read it again"));
        }

        Assert.True(evening.Sees($"#{last}"));
        evening.Stage.SavePicture("out/announcement.png");

        evening.Press("OK");
        evening.WaitFor("the window to close", () => control.PanelStatus == PanelStatus.Close);
        // Confirming must keep the version, since the answer brought no new one.
        Assert.Equal(last, control.version);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Each_kind_of_announcement_tells_what_its_page_shows()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        const string Web = "http://pictures.example/heart.png";
        // Hands over the picture as if it had been downloaded from that address, so the page can
        // show it without a connection.
        PhotoSticker.FinishDownload(Web, Look.Chest(2, isOpen: true));
        // One entry for each case: a picture with a link, a text with small print, a type that is
        // not known, and a picture entry without a picture.
        object[] news =
        [
            new
            {
                id = "a",
                title = "Picture",
                type = "image",
                image = Web,
                url = "/competition",
            },
            new
            {
                id = "b",
                title = "Words",
                type = "text",
                content = "Read me",
                memo = "Small print",
                buttonColor = "orange",
            },
            new
            {
                id = "c",
                title = "Riddle",
                type = "unheard of",
            },
            new
            {
                id = "d",
                title = "Bare",
                type = "image",
            },
        ];
        evening.Server.Faults.Plan("/api/activity/list", Fault.Say(new { data = news }));
        CallerProxy.Instance.OnOpenLoudPublicEvent.Raise();
        evening.WaitFor("Riddle");
        var (page, told) = (Find<AnnouncementPanel>()[0], new List<string>());
        page._OnTitle.Add(text => told.Add($"title {text}"));
        page._OnUrlButtonShowEvent.Add(leads => told.Add($"leads {leads}"));
        page._OnNoGift.Add(text => told.Add($"no gift{text}"));
        page._OnMeno.Add(text => told.Add($"memo {text}"));
        // The position in the list is the kind of page: 0 for pictures and 1 for texts, as the
        // expected entries below show.
        foreach (var (kind, shown) in page._OnPageType.Index())
            shown.Add(() => told.Add($"page {kind}"));
        SceneObject[] lights = [];
        page._OnImageObjs.Add(all => lights = all);
        // Raises the event with the lights again, now that the listener above is there to keep
        // them.
        page.DynamicSetObj();
        // A text tells about link, title, gift and memo before its page; a picture tells its title
        // and page. The unknown type tells nothing, yet its light at place 2 must still come on,
        // and no other.
        foreach (
            var (place, name, says, words) in ((int, string, string[], bool)[])
                [
                    (1, "Words", ["leads False", "title Words", "no gift", "memo Small print", "page 1"], true),
                    (0, "Picture", ["title Picture", "page 0"], false),
                    (2, "Riddle", [], false),
                ]
        )
        {
            told.Clear();
            evening.Press(name);
            Assert.Equal(says, told);
            Assert.Equal(words, evening.Sees("Read me"));
            Assert.False(evening.Sees("Go there"));
            Assert.Equal([place], lights.Index().Where(static light => light.Item.Active).Select(static light => light.Index));
        }

        // Nobody sees the last page's picture on one that has none.
        var picture = page.Owner.FindObject("Large picture")!.Get<Image>()!;
        // The picture shown earlier is still set after the unknown type, so the next press has
        // something to remove.
        Assert.NotNull(picture.Sprite);
        evening.Press("Bare");
        Assert.Null(picture.Sprite);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Developers_see_made_up_news_and_one_decoration_everywhere()
    {
        using var stage = new Stage();
        var named = new List<string>();
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Add(new AnnouncementManager { _UseFakeData = true });
                scene.Child("Festival").Add(new FestivalProxy());
                scene.Child("Seen").Add(new FestivalObjectCtrl())._OnFestivalDownloadEvent.Add(named.Add);
                // This one is inactive when the festival is announced, and must not be told of it;
                // so the record below has one name and not two.
                var hidden = scene.Child("Hidden").Add(new FestivalObjectCtrl { _imageId = "tree" });
                hidden._OnFestivalDownloadEvent.Add(named.Add);
                hidden.Owner.Active = false;
            },
            "Boot"
        );
        stage.Run(0.1);
        var news = AnnouncementManager.Instance;
        Assert.Equal(["image", "text", "webview", "text", "image"], news.AnnounceInfoList.Select(static info => info.type));
        // An unknown id gives the blank entry rather than null, so callers can read its fields.
        Assert.Equal(AnnouncementManager.AnnounceInfo.Blank, news.GetAnnounceInfo("none"));
        FestivalProxy.Instance.TestInitialize();
        Assert.Equal(["HappyNewYears_TestPrefab"], named);
        Assert.Empty(stage.Errors);
    }

    /// <summary>
    /// Five rounds with the third being fought: rounds before it have fallen and rounds after it
    /// are locked. The third burns while its boss has 5 left and counts as fallen at 0.
    /// </summary>
    [Theory]
    [InlineData(5, "🏴🏴🔥🔒🔒")]
    [InlineData(0, "🏴🏴🏴🔒🔒")]
    public void The_siege_marks_who_has_fallen_and_who_is_still_to_come(int left, string marks)
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        SiegeProxy.Instance.OpenPanel();
        SiegeProxy.Instance.siegeDetail = new() { totalRound = 5 };
        SiegeProxy.Instance.siegeBossData = new()
        {
            round = 3,
            hpValue = left,
            hpThreshold = 10,
            name = "",
        };
        SiegeBossPanel.Instance.ShowUI();
        // The stages are sorted by round, because the search need not return them in that order.
        // Each picture is then turned back into its mark by comparing it with the emoji of size
        // 28, so the size must match the one that the panel uses.
        Assert.Equal(
            marks,
            string.Concat(
                World
                    .Current.Scenes.FindAll<SiegeStageItem>()
                    .OrderBy(static stage => stage.round)
                    .Select(static stage =>
                        Array.Find(["🏴", "🔥", "🔒"], mark => Look.Emoji(mark, 28) == stage.Get<Engine.Image>()!.Sprite)
                    )
            )
        );

        var asked = "";
        SiegeProxy.Instance.siegeTasks =
        [
            new()
            {
                taskId = "ram",
                groupId = 1,
                reward = new(),
            },
        ];
        SiegeTaskPanel.Instance.ShowUI();
        var task = World.Current.Scenes.FindAll<SiegeTaskItem>()[0];
        task._ForceGetCollectEvent.Add((id, group) => asked = $"{id} of {group}");
        // Passes on the task's own id and group, which the listener joins to one text.
        task.ForceCollect();
        Assert.Equal("ram of 1", asked);
    }

    [Fact]
    public void Praise_waits_until_it_could_be_sent()
    {
        using var evening = new Evening().EnterLobby();
        var praise = new SendMarquee { _RpcRequester = World.Current.Scenes.FindAll<RpcRequester>()[0] };
        evening.Server.Faults.Plan("/api/marquee/send", Fault.Refuse("500.001", "Not now"));
        // Without words nothing is sent: the refusal is still to come.
        praise.SendMarqueeSend();
        evening.Live(0.3);
        // The first round is refused, so its praise stays in the queue and 1 is left. The second
        // adds no words but sends the one that is waiting, which leaves 0.
        foreach (var left in (int[])[1, 0])
        {
            praise.SendMarqueeSend(left == 1 ? ["Ann has won"] : []);
            evening.Live(0.5);
            Assert.Equal(left, praise.Marquee.Length);
        }
    }

    [Fact]
    public void Souvenirs_come_page_by_page_until_one_is_empty()
    {
        using var evening = new Evening().EnterLobby();
        var (shelf, counts) = (ReceiveAwardProxy.Instance, new List<int>());
        shelf._OnDataCount.Add(counts.Add);
        // The pages add up: 20, then 20 + 5 = 25. The empty third page tells 25 once more and
        // marks the end.
        foreach (
            var (ask, count) in ((Action, int)[])[(() => shelf.GetEntityList(1), 20), (shelf.MoreEntityList, 5), (shelf.MoreEntityList, 0)]
        )
        {
            Answer(count);
            ask();
            evening.Live(0.4);
        }

        // After the empty page another request for more tells nothing, so the record keeps its
        // three entries.
        shelf.MoreEntityList();
        evening.Live(0.4);
        Assert.Equal([20, 25, 25], counts);
        // One that begins anew has its next pages again.
        Answer(20);
        // Starting over drops the old souvenirs and the mark of the end: the count begins at 20
        // again, and the next page makes it 23.
        shelf.GetEntityList();
        evening.Live(0.4);
        Answer(3);
        shelf.MoreEntityList();
        evening.Live(0.4);
        Assert.Equal([20, 25, 25, 20, 23], counts);
        Assert.Empty(evening.Stage.Errors);

        void Answer(int count) =>
            evening.Server.Faults.Plan(
                "/api/entity/list",
                Fault.Say(new { data = Enumerable.Range(0, count).Select(static place => new { pid = $"{place}" }), telStatus = "" })
            );
    }

    /// <summary>
    /// The notice starts somewhere between 4.2 and 3.2 days before the end and also holds for a
    /// date nine days past. Only the capital "Y" allows the exchange.
    /// </summary>
    [Theory]
    [InlineData(3.2, "Y", "True True")]
    [InlineData(4.2, "y", "False False")]
    [InlineData(-9, "", "False True")]
    public void A_souvenir_says_whether_it_may_become_gold_and_whether_it_is_late(double days, string transform, string said)
    {
        using var stage = new Stage();
        var (item, heard) = (new ReceiveAwardItem(), new List<string>());
        item._OnGameName.Add(heard.Add);
        item._OnCanExchange.Add(may => heard.Add($"{may}"));
        item._OnNoticeTimeOut.Add(isLate => heard.Add($"{isLate}"));
        // Counted from the stage's own clock, so the result does not depend on the day on which
        // the test runs.
        var end = $"{stage.Utc.AddDays(days):yyyy/MM/dd HH:mm:ss}";
        item.Initialize(new("1", "mug", "", "Dunmora (Silver)", "", transform, "", end, 5, ""));
        item.CheckTimeOutNotice();
        // The room in brackets is cut from the name, while the space before it stays.
        Assert.Equal(["Dunmora ", .. said.Split(' ')], heard);
    }

    [Fact]
    public void Heart_time_knows_its_games_and_rooms_by_name()
    {
        var logo = new Sprite(2, 2, static _ => { });
        var names = new HeartTimeParameter { _gameLogo = [new("1011", logo)], _roomText = [new("2", "Silver")] };
        Assert.Equal((logo, null), (names.GetGameIcon("1011"), names.GetGameIcon("1")));
        // An unknown game gives null, an unknown room an empty text.
        Assert.Equal(("Silver", ""), (names.GetRoomStr("2"), names.GetRoomStr("3")));
    }

    /// <summary>From the next scene on, and each place once.</summary>
    [Fact]
    public void A_festival_decorates_lobby_and_halls_and_no_machine()
    {
        using var evening = new Evening().EnterLobby();
        var named = new List<string>();
        foreach (var festival in (string[])["", Zelk.Sheets.Festival.All[0].Name])
        {
            // The festival must be set before the scene is loaded, because the lobby that is
            // already open is not decorated afterwards. Without a festival no place is marked;
            // with one, two are.
            SharedInformationProxy.Instance.Festival = festival;
            evening.Stage.World.Scenes.Load("Lobby");
            evening.Stage.Run(1);
            evening.WaitForScene("Lobby");
            Assert.Equal(
                festival.Length > 0 ? 2 : 0,
                World.Current.Scenes.FindAll<FestivalObjectCtrl>().Count(static place => place.IsDownload)
            );
        }

        var places = World.Current.Scenes.FindAll<FestivalObjectCtrl>();
        evening.WaitFor("the garlands", () => places.TrueForAll(static place => place.Owner.Children.Count > 0));
        places[0]._OnFestivalDownloadEvent.Add(named.Add);
        // The places are already marked as done, so a second call tells nothing. Once the mark of
        // the first is taken away, that place is told again, as festival name and image id joined
        // by an underscore.
        FestivalProxy.Instance.Initialize();
        Assert.Empty(named);
        places[0].IsDownload = false;
        FestivalProxy.Instance.Initialize();
        Assert.Equal([$"{Zelk.Sheets.Festival.All[0].Name}_{places[0]._imageId}"], named);
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        Assert.Empty(World.Current.Scenes.FindAll<FestivalObjectCtrl>());
        Assert.Empty(evening.Stage.Errors);
    }

    static LeaderBoardManager Richest => LeaderBoardManager.Instance;

    /// <summary>
    /// Each call starts its server in a new temporary folder, so evenings share no players or
    /// results. The 14 guests fill the rankings and boards that would otherwise hold too few lines.
    /// </summary>
    static Evening AmongOthers() =>
        new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("events").FullName, guests: 14)).EnterLobby();

    /// <summary>
    /// Leaves out components whose own object is inactive, but keeps closed dialogs. Active says
    /// nothing about the parents, so whoever needs what is visible must check ActiveInTree as well.
    /// </summary>
    static List<T> Find<T>()
        where T : Component => [.. World.Current.Scenes.FindAll<T>().Where(static one => one is Dialog || one.Owner.Active)];

    static string[] TextsIn(Component row) => [.. row.Owner.FindAll<Label>().Select(static label => label.Text)];
}
