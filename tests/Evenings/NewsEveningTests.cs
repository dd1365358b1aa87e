/*
 * Plays evenings in the lobby, the halls and at a machine, and checks what the player gets to
 * read: running notices, banners of wins, the news windows and the weekly greeting. A test builds
 * an Evening, pushes notices through MarqueeProxy or lets the server speak, and then runs the
 * stage until a text appears or until it should have appeared. Told, IsOpen, Open and Close work
 * on the dialogs that are active, and Look saves a picture. The proxies are reached through their
 * static Instance, so the tests take them after the evening has begun.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class NewsEveningTests
{
    [Fact]
    public void Notices_run_in_their_order_and_what_is_on_can_be_read_and_reached()
    {
        using var evening = new Evening();
        // The link is opened before the lobby is entered, and its gift has to be waiting there.
        // The gift window is closed before the first notice is pushed.
        FirebaseDynamicLinkProxy.Open("zelk://open?linkid=welcome");
        evening.EnterLobby();
        evening.WaitFor("A gift for coming");
        Look(evening, "gift");
        Close(evening);
        var strip = MarqueeProxy.Instance;
        // All the notices that should run carry this same time, so their order can come only from
        // strip, type and priority.
        var now = UTC.GetUtcTimeStamp();
        strip.pushNotice(
            new MarqueeData
            {
                type = "white",
                priority = 3,
                message = "third",
                timeStamp = now,
            }
        );
        // Pushed after "third" but expected before it: among white notices priority 0 runs ahead
        // of priority 3.
        strip.pushNotice(
            new MarqueeData
            {
                type = "white",
                priority = 0,
                message = "second",
                timeStamp = now,
            }
        );
        // Yellow goes to the urgent strip and is expected ahead of both white ones, though its
        // priority 8 is the highest number here.
        strip.pushNotice(
            new MarqueeData
            {
                type = "yellow",
                priority = 8,
                message = "first",
                timeStamp = now,
            }
        );
        // This one is 181 older than now and is pushed ahead of "for you". If it were kept, it
        // would stand first in the player's own strip and the short wait for "for you" would run
        // out.
        strip.pushSelfNotice(
            new MarqueeData
            {
                type = "white",
                message = "too late",
                timeStamp = now - 181,
            }
        );
        strip.pushSelfNotice(
            new MarqueeData
            {
                type = "white",
                message = "for you",
                timeStamp = now,
            }
        );
        // What concerns the player comes first, then what is urgent.
        evening.WaitFor("for you", () => strip.SelfMarqueeTextObject?.uiText.Text == "for you", 2);
        evening.Stage.Run(2.5);
        Look(evening, "own");
        evening.WaitFor("first", () => strip.UrgentMarqueeTextObject?.uiText.Text == "first", 60);
        evening.Stage.Run(2.5);
        Look(evening, "urgent");
        // Urgent ones have their strip for themselves.
        Assert.Equal((true, false), (strip.SelfMarqueeTextObject!.Plural, strip.UrgentMarqueeTextObject!.Plural));
        // The check distance has to lie strictly inside the whole distance: at 0 or at the full
        // length the bounds of 1 and one less than the whole would fail.
        Assert.InRange(strip.AllCheckDistance, 1, strip.AllDistance - 1);
        Assert.InRange(strip.SelfCheckDistance, 1, strip.SelfDistance - 1);
        Assert.InRange(strip.UrgentDistance, 1, evening.Stage.World.Size.X);
        foreach (var next in (string[])["second", "third"])
            evening.WaitFor(next, () => strip.MarqueeTextObject?.uiText.Text == next);
        evening.Stage.Run(3);
        Look(evening, "strip");

        evening.Stage.World.Scenes.FindAll<Engine.Button>().First(static button => button.Owner.Name == "To news.title").Click();
        evening.WaitFor("The competition");
        evening.Press("The competition");
        evening.WaitFor("For three days your best single win counts");
        Look(evening, "page");
        // Several items may share an index, so duplicates are dropped first. The lowest three must
        // then be 0, 1 and 2, which shows that the numbering starts at 0 and has no gap.
        Assert.Equal(
            [0, 1, 2],
            evening.Stage.World.Scenes.FindAll<AnnouncementBtnItem>().Select(static item => item.OrderIndex).Distinct().Order().Take(3)
        );
        var (title, places) = (
            evening.Stage.World.Scenes.FindAll<AnnouncementBtnItem>().Find(static item => item.OrderIndex == 1)!,
            new List<int>()
        );
        // The listener is added before the click. One click must report the item's own index, 1,
        // and report it once.
        title._OnOrderIndex.Add(places.Add);
        title.OnButtonClick();
        Assert.Equal([1], places);
        // A page of the web lies in the window's own frame, and makes room again.
        evening.Press("Questions and answers");
        evening.WaitFor("Can I win real money?");
        Look(evening, "questions");
        // While the questions are shown, the reader's separate dialog stays inactive, which is how
        // the test knows that the page lies in the news window.
        Assert.False(PageReader.Instance.Dialog.Owner.Active);
        evening.Press("The competition");
        Assert.False(evening.Sees("Can I win real money?"));
        evening.Press("Go");
        evening.WaitFor("Competitions");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Right below the first line lie the lobby's tabs, and elsewhere the button with which he chooses his hall; at a machine also its name,
    /// behind which notices ran unread.
    /// </summary>
    [Theory]
    [InlineData("Lobby", "Fish", 18)]
    [InlineData("MachineHall_Slot", "Garden Hall", 25)]
    [InlineData("Dunmora_MainGame", "Garden Hall", 16)]
    public void No_notice_covers_what_can_be_pressed(string scene, string button, float half)
    {
        using var evening = new Evening().EnterLobby();
        if (scene != "Lobby")
            evening.EnterHall();
        if (scene == "Dunmora_MainGame")
        {
            evening.Press("05");
            evening.WaitForScene(scene);
        }

        // Y grows upwards, so the button's middle plus half its height is its upper edge. With a
        // middle of 100 and a half of 18 the room ends at 118, and a strip 40 high needs its
        // middle above 138.
        var (strip, room) = (MarqueeProxy.Instance, evening.PlaceOf(button)!.Value.Y + half);
        var (now, seen) = (UTC.GetUtcTimeStamp(), new HashSet<string>());
        // One notice for the player alone and one urgent notice for everybody, so that two
        // different strips are measured.
        foreach (
            var (type, push) in (ReadOnlySpan<(string, Action<MarqueeData>)>)
                [("white", strip.pushSelfNotice), ("red", d => strip.pushNotice(d))]
        )
            push(
                new MarqueeData
                {
                    type = type,
                    message = type,
                    timeStamp = now,
                }
            );
        // Forty steps of 0.5 cover 20 seconds. At each step exactly one strip may be in use and
        // visible; none at all fails just as two do.
        for (var time = 0; time < 40; time++)
        {
            evening.Stage.Run(0.5);
            var shown = ((MarqueeChannel[])[strip.AllChannelPos, strip.SelfChannelPos, strip.UrgentChannelPos]).Where(static one =>
                one.IsUsed && one.Strip.Active
            );
            var line = Assert.Single(shown);
            Assert.True(line.Strip.Position.Y - line.Strip.Size.Y / 2 > room);
            seen.Add(line.Text!.uiText.Text);
        }

        // Without this the position check could pass although only one of the two notices had come
        // up.
        Assert.Superset(new HashSet<string> { "white", "red" }, seen);
    }

    [Fact]
    public void A_great_win_takes_the_place_of_the_last_and_old_news_are_dropped()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        var (strip, now) = (MarqueeProxy.Instance, UTC.GetUtcTimeStamp());
        Tell("gold", "Ann has won", now);
        evening.WaitFor("Ann has won", 5);
        Tell("gold", "Ben has won", now);
        // 0.2 is too short for Ann's banner to run out by itself, so her text can be gone only
        // because Ben's has replaced it.
        evening.Stage.Run(0.2);
        Assert.Equal((false, true), (evening.Sees("Ann has won"), evening.Sees("Ben has won")));
        Look(evening, "win");
        var banner = evening.Stage.World.Scenes.FindAll<BigWinNoticeObject>()[0];
        Assert.False(banner.IsOver);
        banner.Destroy();
        Assert.True(banner.IsOver);
        Tell("white", "long ago", now - 181);
        Tell("white", "just now", now);
        // Either text ends the wait. Should the old notice be shown after all, the next line fails
        // with its name and not with a timeout.
        evening.WaitFor("the next line", () => strip.MarqueeTextObject?.uiText.Text is "long ago" or "just now", 60);
        Assert.Equal("just now", strip.MarqueeTextObject!.uiText.Text);

        // Each urgent text comes in a banner of its own: the last one's goes first.
        Tell("red", "closing soon", now);
        Tell("yellow", "open again", now);
        evening.WaitFor("the first", () => strip.UrgentMarqueeTextObject?.uiText.Text == "closing soon", 2);
        var (banners, shown) = (new List<string>(), strip.UrgentChannelPos.Strip.Get<Engine.StateMachine>()!);
        // Notes the banner's state at steps of a sixtieth of a second until the text changes. The
        // limit of 3,000 steps, 50 seconds, keeps a text that does not change from hanging the
        // test.
        while (strip.UrgentMarqueeTextObject!.uiText.Text == "closing soon" && banners.Count < 3_000)
        {
            banners.Add(shown.State().Name);
            evening.Stage.Run(1 / 60d);
        }

        // The last state noted under the old text must be Exit: the text may change only once the
        // old banner is on its way out.
        Assert.Equal(("Exit", "open again"), (banners[^1], strip.UrgentMarqueeTextObject.uiText.Text));

        void Tell(string type, string message, long at) =>
            strip.pushNotice(
                new MarqueeData
                {
                    type = type,
                    message = message,
                    timeStamp = at,
                }
            );
    }

    [Fact]
    public void The_winner_reads_of_his_great_win_once()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        var shown = new List<int>();
        NotificationProxy.Instance._ShowNotification.Add(shown.Add);
        // The win is announced from inside a server turn, under the player's own id, so he is both
        // the winner and a reader of the news.
        evening.Server.House.Do(static turn =>
            Zelk.PlayServer.Marquee.Praise(turn, Players.Find(turn, PlayerProxy.Instance.Id)!, "game1011", room: 0, win: 5_000)
        );
        evening.WaitFor("has just won 5,000 chips");
        // The text has been seen by now. Twelve more seconds give a second notification time to
        // arrive, which would make the list longer than one.
        evening.Stage.Run(12);
        Assert.Equal([NotificationProxy.GreatWin], shown);
    }

    [Fact]
    public void A_busy_house_has_no_more_news_than_can_be_read()
    {
        var folder = Directory.CreateTempSubdirectory("busy").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, guests: 400)).EnterLobby();
        var told = 0;
        ActionAllDataBaseProxy.Instance.OnMarqueeDataEvent.Add(_ => told++);
        // Each round moves the clock on by 2 seconds but runs the stage for only 0.02. So 300
        // rounds make ten minutes of the house's life out of 6 seconds of play.
        for (var i = 0; i < 300; i++)
        {
            evening.Skip(TimeSpan.FromSeconds(2));
            evening.Stage.Run(0.02);
        }

        evening.Live(0.5);
        // Between 20 and 40 notices in ten minutes is one every 15 to 30 seconds, however busy the
        // 400 guests are.
        Assert.InRange(told, 20, 40);
    }

    [Fact]
    public void Whoever_comes_back_in_a_new_week_reads_once_what_is_new()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        // The first visit must not show the window, or its appearance a week later would prove
        // nothing.
        Assert.False(evening.Sees("New this week"));
        evening.Skip(TimeSpan.FromDays(7));
        using (var later = evening.ComeBackAfterPowerCut())
        {
            later.WaitForScene("Lobby");
            later.WaitFor("New this week");
            Look(later, "week");
            later.Press("OK");
            later.WaitFor("the window to close", () => !later.Sees("New this week"));
            // No time is skipped before this second return, so it falls in the same week as the
            // window just closed with OK, and the window must stay away.
            using var again = later.ComeBackAfterPowerCut();
            again.WaitForScene("Lobby");
            again.Stage.Run(2);
            Assert.False(again.Sees("New this week"));
        }
    }

    [Fact]
    public void The_lobby_tells_all_news_once_in_an_evening_and_leads_to_what_they_are_about()
    {
        var folder = Directory.CreateTempSubdirectory("news").FullName;
        var server = Evening.StartServer(folder, greets: true);
        using var first = new Evening(folder, server).EnterLobby();
        // The level is changed in the database behind the running game. The return after a power
        // cut makes the game read the player afresh.
        server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 9"));
        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitForScene("Lobby");
        var told = new List<List<string>>();
        for (var visit = 0; visit < 4; visit++)
        {
            told.Add(Told(evening));
            // The store has news of its own, and uses up none of these.
            evening.Press("Store");
            evening.WaitFor("the store's news", static () => NewsListProxy.Instance.IsGetEventListDone);
            evening.Stage.World.Scenes.Load("Lobby");
            evening.Stage.Run(1);
            evening.WaitForScene("Lobby");
        }

        // Exactly one of the four visits may have brought news. That visit must have told more
        // than one text, and none of them twice.
        var all = Assert.Single(told, static news => news.Count > 0);
        Assert.True(all.Count > 1 && all.Distinct().Count() == all.Count);

        evening.Skip(TimeSpan.FromDays(1));
        // Visits the lobby at least once and goes on until the count is odd. In the next test a
        // count of 1 with a division of 2 opens nothing by itself.
        do
        {
            evening.Stage.World.Scenes.Load("Lobby");
            evening.Stage.Run(1);
            evening.WaitForScene("Lobby");
        } while (NewsListProxy.Instance.ShowLobbyBannerCount % 2 == 0);

        evening.HearOfNewWeek();
        evening.WaitFor("the news", () => IsOpen(evening, "news.title"));
        evening.Press("Go");
        // It is not enough that the news have closed: some other dialog must be open, or "Go"
        // would have led nowhere.
        evening.WaitFor("what they are about", () => Open(evening).Count > 0 && !IsOpen(evening, "news.title"));
        Look(evening, "there");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_scene_decides_on_which_visits_the_news_open_and_they_come_one_after_the_other()
    {
        using var evening = new Evening();
        var items = ((string[])["n", "neither"]).Select(static way => new
        {
            name = $"leads {way}",
            urlOpenBlank = way,
            picNews = "news/vip",
        });
        // The list is planned before the lobby is entered, since the news are expected on arrival.
        // The two entries differ in name and in urlOpenBlank.
        evening.Server.Faults.Plan("/api/news/list", Fault.Say(new { data = items }));
        evening.EnterLobby();
        evening.WaitFor("leads n");
        Close(evening);
        var (news, banner) = (NewsListProxy.Instance, evening.Stage.World.Scenes.FindAll<LobbyBigCoverBanner>()[0]);
        Assert.True(evening.Sees("leads neither"));
        // The entry "neither" leads nowhere, so its button is hidden; closing the window still
        // works.
        Assert.False(banner._GoToButton.Active);
        Close(evening);
        // With division 2, count 1 stays closed and count 2 opens. With division 0, count 0 opens
        // and count 2 does not. Divisions 1 and -1 stay closed at count 0.
        foreach (
            var (division, before, opens) in (ReadOnlySpan<(int, int, bool)>)
                [(2, 1, false), (2, 2, true), (1, 0, false), (0, 0, true), (0, 2, false), (-1, 0, false)]
        )
        {
            (news.ShowLobbyBannerDivision, news.ShowLobbyBannerCount) = (division, before);
            banner.Arrive();
            evening.Stage.Run(1);
            // Division and count stand on both sides only so that a failure names the case it
            // happened in.
            Assert.Equal((division, before, opens), (division, before, evening.Sees("leads n")));
            // The two pages come one after the other, so both are closed before the next case; a
            // page left open would be taken for its result.
            for (var page = 0; opens && page < 2; page++)
                Close(evening);
        }
    }

    /// <summary>What the windows of a visit to the lobby say.</summary>
    static List<string> Told(Evening evening)
    {
        List<string> told = [];
        evening.Stage.Run(3);
        // Reads the front window, closes it and looks again, since the next news open only after
        // that. Only labels longer than 40 characters are kept, which leaves out titles and
        // buttons.
        while (IsOpen(evening, "news.title"))
        {
            told.AddRange(
                Open(evening)[0].FindAll<Engine.Label>().Select(static label => label.Text).Where(static text => text.Length > 40)
            );
            Close(evening);
        }

        return told;
    }

    static bool IsOpen(Evening evening, string title) => Open(evening).Exists(dialog => dialog.Name == $"Dialog {title}");

    /// <summary>
    /// Dialogs that exist but are switched off, themselves or through a parent, do not count as
    /// open.
    /// </summary>
    static List<Engine.SceneObject> Open(Evening evening) =>
        [.. evening.Stage.World.Scenes.FindAll<Dialog>().Where(static d => d.Owner.ActiveInTree).Select(static d => d.Owner)];

    static void Close(Evening evening)
    {
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        // One step between down and up lets the game see the key as pressed. The half second
        // afterwards gives the window time to close.
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.Stage.Run(0.5);
    }

    /// <summary>
    /// Checks nothing by itself, but it runs the stage for 0.6 before the picture is taken, so a
    /// call to it also moves notices and windows on.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/news-{name}.png");
    }
}
