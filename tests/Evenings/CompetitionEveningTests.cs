/*
 * Plays competitions and the weekly VIP reward through from the lobby to the prize, against a
 * server whose store and clock the tests can reach. A test first brings the clock to the wanted
 * moment with Skip or Await, then presses words on the screen and waits for what they bring.
 * GameEventProxy and VipOnePieceProxy hold what the game knows, so after a change on the server's
 * side a test has them ask again before it looks. Plays are mostly counted straight into the
 * server with Count, which spares hundreds of real spins. Look leaves pictures behind, and the
 * tests end by requiring that the stage has noted no errors.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class CompetitionEveningTests
{
    [Fact]
    public void One_good_win_counts_in_bets_and_its_prize_comes_by_mail_when_all_is_over()
    {
        // The new directory keeps letters and plays of earlier runs out of this one. The guests
        // are needed further down, where the board must show somebody besides the player.
        using var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("competition").FullName, guests: 14));
        Await(evening, kind: 0, hours: 36); // others have played by then
        evening.EnterLobby();
        evening.WaitFor("Contest");
        var now = GameEventProxy.Instance.GameEventDataLists[0];
        // What was won before counts along with the win: (500,000 + 400,000) / 100 makes the 9000
        // bets that the board is to show. The win alone would give 5000.
        evening.Count(new Play(now._GameLists.GameID![0], 0, 100, 500_000, IsFree: true, Before: 400_000));
        evening.Press("Contest");
        // The pattern wants the player's own row at the very top, with the result in its third
        // cell. That is also why row 1 can be taken for somebody else below.
        evening.WaitFor("the own place", static () =>
            GameEventProxy.Instance.GameRankDataLists._gameRankDataBody is [{ _gamDataBodyDetail: [_, _, "× 9000.0", ..] }, ..]
        );
        Look(evening, "board");
        Assert.Equal(["competition fanfare"], Music(evening));
        evening.Press("Best wins");
        Look(evening, "boards");
        evening.Press("Friends");
        // The player has no friends yet, so his own row is what remains. Waiting for exactly one
        // row here makes the later wait for more than one prove that the full board has returned.
        evening.WaitFor("nobody else", static () => GameEventProxy.Instance.GameRankDataLists._gameRankDataBody.Count == 1);
        evening.Press("Friends");
        evening.Press("Best wins");
        evening.WaitFor("the others", static () => GameEventProxy.Instance.GameRankDataLists._gameRankDataBody.Count > 1);
        var second = GameEventProxy.Instance.GameRankDataLists._gameRankDataBody[1]._gamDataBodyDetail[1];
        evening.Press(second);
        evening.WaitFor("Add friend");
        Assert.True(evening.Sees(second));
        Look(evening, "player");
        // The profile lies over the competition's page, and the next press is meant for that page.
        evening.Stage.World.Scenes.FindAll<OtherProfileInfoRequest>()[0].ClosePanel();
        evening.Press("Take part");
        evening.WaitFor("Where do you want to play?");
        evening.Press("🔒 Silver Hall");
        evening.WaitFor("You need level 10 for this.");
        Look(evening, "choose");
        // The dialogs are searched for anew in each pass, so the second pass finds the one that is
        // last once the first has closed. Only after both does the evening's own music play again.
        for (var window = 0; window < 2; window++)
            evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();
        Assert.Equal(["evening"], Music(evening));

        // Three days carry the clock past the end of this competition. The game still holds its
        // old list then, so it is reset, and the wait compares event ids lest the old entry be
        // taken for the new one.
        evening.Skip(TimeSpan.FromDays(3));
        GameEventProxy.Instance.ResetEventList();
        evening.WaitFor("the next one", () => GameEventProxy.Instance.GameEventDataLists is [var next, ..] && next.eventId != now.eventId);
        // The letters are joined to one text because the search is for a part of a letter. In a
        // list, Assert.Contains would want a letter that equals the word.
        Assert.Contains("competition.won", string.Join(' ', evening.Server.House.Store.All<string>($"SELECT letter FROM mail")));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Where_tables_compete_whoever_takes_part_is_led_to_one()
    {
        using var evening = new Evening();
        Await(evening, kind: 3);
        evening.EnterLobby();
        evening.Press("Contest");
        evening.WaitFor("The lucky table");
        Look(evening, "tables");
        evening.Press("Take part");
        evening.WaitFor("Where do you want to play?");
        Look(evening, "table");
        var game = evening.Stage.World.Scenes.FindAll<Competition_GameItem>()[0];
        Assert.Equal((true, (int)GameTypeSwitch.GameType.TableGame), (game.LogoSprite is not null, game.GameType));
        // The table is found by its type and clicked through its own button, so the test depends
        // on no table's name. The click leads to the hall's betting scene.
        game.Get<Engine.Button>()!.Click();
        evening.WaitForScene("MachineHall_Bet");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>As servers send them: one that is entered elsewhere, one that is still to come, and one at tables of fish.</summary>
    [Fact]
    public void Cards_and_pages_say_what_is_known_of_each_competition()
    {
        using var evening = new Evening().EnterLobby();
        // The lobby asks for the list by itself. Were the answer below planned before that one is
        // in, the lobby's own question would use it up, and the reset would bring the server's
        // real list.
        evening.WaitFor("the list", static () => GameEventProxy.Instance.IsGetEventListDone);
        evening.Server.Faults.Plan(
            "/api/lobby/getEventList",
            Fault.Say(
                new
                {
                    data = new[]
                    {
                        Event("Photo week", "open", joinGame: false),
                        Event("Later", "comingSoon", joinGame: true),
                        Event("The great catch", "open", joinGame: true, new { title = "Catches", endPoint = "/catch" }),
                    },
                }
            )
        );
        // The board's endPoint "/catch" is asked for under /api/activity. Its row has six cells
        // under five heads.
        evening.Server.Faults.Plan(
            "/api/activity/catch",
            Fault.Say(
                new
                {
                    data = new
                    {
                        tHead = new[] { "#", "Player", "Fish", "Shots", "Prize" },
                        tBody = new[] { new[] { "1", "Ann", "31", "204", "a boat", "77" } },
                    },
                }
            )
        );
        GameEventProxy.Instance.ResetEventList();
        evening.WaitFor("Contest");
        evening.Press("Contest");
        evening.WaitFor("Photo week");
        Assert.True(evening.Sees("On now") && evening.Sees("Soon") && evening.Sees("+1"));
        // Photo week is open, so nothing is said of a board still to come, but joinGame is false,
        // so there is no way in from here.
        Assert.False(evening.Sees("Take part") || evening.Sees("The board opens with the competition."));
        Look(evening, "special");
        evening.Press("Later");
        evening.WaitFor("The board opens with the competition.");
        // Here it is the other way round: joinGame is true, but the competition has not begun.
        // Both conditions must hold before anybody can take part.
        Assert.False(evening.Sees("Take part"));
        evening.Press("🏆");
        evening.WaitFor("a boat");
        Assert.True(evening.Sees("Catches") && evening.Sees("Hourly"));
        Look(evening, "five-columns");
        evening.Press("▶");
        evening.WaitFor("Where do you want to play?");
        Assert.True(evening.Sees($"bets ×{Zelk.Sheets.Rooms.All[0].Ratio}"));
        Look(evening, "fish-tables");
        Assert.Empty(evening.Stage.Errors);

        // The title serves as the id too, so titles must differ within a list. All three events
        // have the same times, hence it is the status that makes one of them "Soon". The one
        // without joinGame is marked as main, and its page is the one that stands open first.
        static object Event(string title, string status, bool joinGame, params object[] boards) =>
            new
            {
                eventId = title,
                title,
                status,
                joinGame,
                isMain = joinGame ? 0 : 1,
                startTime = 1_800_000_000,
                endTime = 4_102_358_400, // it is to go on for ever
                gameType = "fishGame",
                gameList = Zelk.Sheets.Games.All.Take(4).Select(static game => game.Id),
                ratioList = Zelk.Sheets.Rooms.All.Select(static room => room.Ratio),
                condition = new Dictionary<string, object> { [$"{Zelk.Sheets.Rooms.All[1].Ratio}"] = new { vip = 2 } },
                detail = new
                {
                    info = string.Join(' ', Enumerable.Repeat("Whoever catches most wins.", 20)),
                    price = "",
                    imgUrl = "news/competition",
                },
                rankFeqInfo = "Hourly",
                rankList = boards,
            };
    }

    [Fact]
    public void Whoever_looks_on_while_one_ends_sees_the_next()
    {
        using var evening = new Evening();
        var now = Seasons.CompetitionOf(evening.Server.Clock.Now.ToUnixTimeSeconds());
        // Five minutes before the end there is time to enter the lobby and open the page while
        // this competition still runs.
        evening.Skip(DateTimeOffset.FromUnixTimeSeconds(now.Ends - 300) - evening.Server.Clock.Now);
        evening.EnterLobby();
        evening.Press("Contest");
        evening.WaitFor("Take part");
        // An evening's frames run ahead of its server.
        evening.Server.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(now.Ends - 15) - evening.Server.Clock.Now);
        // The server's clock has just leapt to 15 seconds before the end, and the stage has to be
        // told the same time, or the two would disagree about what is over. The 25 seconds lived
        // below then reach about 10 seconds past the end.
        evening.Stage.Utc = evening.Server.Clock.Now;
        GameEventProxy.Instance.ResetEventList();
        evening.Live(25);
        evening.WaitFor("the next one", () =>
            GameEventProxy.Instance.GameEventDataLists is [{ status: "open" } next, ..] && next.startTime == now.Ends
        );
        // The third card is pressed by its position. The player has counted no plays in this test,
        // so the page of a finished competition has no place to show for him.
        evening.Press(evening.Stage.World.Scenes.FindAll<Competition_EventSample>()[2].Owner.Position);
        evening.WaitFor("You had no place in this one.");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Shifts the system's time by whole days. Days is read at each call, so a change takes effect
    /// with the next reading, as when somebody sets the clock of a running machine.
    /// </summary>
    sealed class WrongClock : TimeProvider
    {
        public int Days;

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddDays(Days);
    }

    [Theory]
    [InlineData(-400)]
    [InlineData(4)]
    public void On_a_machine_with_a_wrong_clock_it_goes_by_the_servers_time(int days)
    {
        using var evening = new Evening();
        var clock = new WrongClock { Days = days };
        // The calendar is exchanged before the lobby is entered, so that the first answers from
        // the server already meet the wrong clock.
        evening.Stage.World.Clock.Calendar = new ServersTime(clock);
        evening.EnterLobby();
        var end = Seasons.CompetitionOf(evening.Server.Clock.Now.ToUnixTimeSeconds()).Ends;
        evening.WaitFor("the list", static () => GameEventProxy.Instance.IsGetEventListDone);
        AssertCountedDown();
        // Somebody puts it right.
        clock.Days = 0;
        // No frame runs between the change and this count, so the time has to be right at once,
        // without a new answer from the server.
        AssertCountedDown();
        Assert.Empty(evening.Stage.Errors);

        // Compares the seconds that the game still counts with those by the server's clock. If 600
        // are left there, 595 to 605 will do; a clock that is 4 days off and not corrected would
        // miss by 345,600.
        void AssertCountedDown() => Assert.InRange(UTC.GetRemainTime(end) - (end - evening.Server.Clock.Now.ToUnixTimeSeconds()), -5, 5);
    }

    [Fact]
    public void A_VIP_players_week_of_spins_is_rewarded_once()
    {
        using var evening = new Evening().EnterLobby();
        // A threshold above zero shows that the answer is in. IsExist comes first so that Instance
        // is not touched before there is one.
        evening.WaitFor("the first answer", static () => VipOnePieceProxy.IsExist() && VipOnePieceProxy.Instance.VipOnePiece.Threshold > 0);
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET vip = 2"));
        evening.Count(new Play("1011", 0, 100, 0, IsFree: false), 300);
        // The 300 spins were counted at the server without the game's knowledge, so it must be
        // told to ask.
        VipOnePieceProxy.Instance.CheckSpinning();
        evening.WaitFor("300 / 300");
        Look(evening, "vip");
        evening.Press("Collect");
        evening.WaitFor("You have this week’s reward already.");
        // Calls for the reward once more without the button. The server has to refuse by itself,
        // and the single letter in the store proves that it paid once.
        VipOnePieceProxy.Instance.CallCollect();
        evening.WaitFor("There are spins missing yet.");
        Assert.Single(evening.Server.House.Store.All<string>($"SELECT letter FROM mail WHERE letter LIKE '%vipReward%'"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <param name="saysHowFar">Other servers only say with a spin that there is something to do.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_spin_that_was_missing_brings_the_VIP_reward_to_the_machine(bool saysHowFar)
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the first answer", static () => VipOnePieceProxy.Instance.VipOnePiece.Threshold > 0);
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET vip = 2"));
        // One spin short of 300: the real spin below is the one that completes the week, and until
        // then the machine must not show the sign.
        evening.Count(new Play("1011", 0, 100, 0, IsFree: false), 299);
        Assert.False(evening.Sees("VIP"));
        // Takes the count out of the VIP entry in the answer to the spin. The sign must appear all
        // the same, and the window must still find its 300 / 300.
        if (!saysHowFar)
            evening.Server.Faults.Plan(
                "/api/game/slot/play",
                Fault.Reword(static reply =>
                    reply["activityList"]!.AsArray().First(static one => $"{one!["eventId"]}" == "vip")!["data"]!.AsObject().Remove("value")
                )
            );
        evening.Spin();
        evening.WaitFor("VIP");
        evening.WaitFor("the machine", () => evening.IsReady, 90);
        evening.Press("VIP");
        evening.WaitFor("300 / 300");
        Look(evening, "vip-machine");
        evening.Press("Collect");
        evening.WaitFor("You have this week’s reward already.");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Names what plays in a loop at the moment. Sounds that play once are left out, so a fanfare
    /// or a click cannot upset the comparison.
    /// </summary>
    static string[] Music(Evening evening) =>
        [
            .. evening
                .Stage.World.Scenes.FindAll<Engine.AudioSource>()
                .Where(static one => one is { IsPlaying: true, Loops: true })
                .Select(static one => one.Clip!.Name),
        ];

    /// <summary>Until the next competition of that kind has begun: the first three are held at machines, and the last at tables.</summary>
    static void Await(Evening evening, int kind, int hours = 0)
    {
        var now = Seasons.CompetitionOf(evening.Server.Clock.Now.ToUnixTimeSeconds());
        // The step lies between 1 and 7, so the running competition is never the one chosen. With
        // a remainder of 3, kind 0 is 4 + 0 - 3 = 1 ahead; with a remainder of 0 it is 4 ahead.
        // The 60 seconds put the clock safely behind the start.
        var begins = DateTimeOffset.FromUnixTimeSeconds(now.Later((int)(4 + kind - now.Number % 4)).Begins + 60);
        evening.Skip(begins.AddHours(hours) - evening.Server.Clock.Now);
    }

    static void Look(Evening evening, string name)
    {
        // Lets movements of the window come to rest before the picture is taken. The picture is
        // for the eye; nothing is compared with it.
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture($"out/competition-{name}.png");
    }
}
