/*
 * Plays the daily and weekly events and checks that their prizes and letters arrive once, also for
 * players who stay away or whose clock goes back. A test typically moves the clock to a chosen
 * second, tells the house of plays through Count, and then asks for the lists as a game would.
 * What came of it is read from Chips or Letters. Count and Chips go straight to the house, while
 * Letters and Collect send requests.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class EventPrizeTests : ServerTest
{
    /// <summary>
    /// Looks through the next three weeks and leaves out the present one, so that Advance goes
    /// forwards to the week's beginning. First throws if Siege is on in none of them.
    /// </summary>
    Season WeekOfTheSiege() =>
        Enumerable
            .Range(1, 3)
            .Select(later => Seasons.WeekOf(Host.Clock.Now.ToUnixTimeSeconds()).Later(later))
            .First(static week => Seasons.IsOn(Seasons.Siege, week.Begins));

    [Fact]
    public async Task A_friends_present_that_was_shown_is_there_also_when_another_friend_has_won_meanwhile()
    {
        using var bob = new GameClient(Host, "machine-2");
        using var game = new GameClient(Host);
        var rival = await bob.Play();
        await game.Play();
        // The rival is added alone and a second before the others, which makes him the oldest
        // friend and puts his presents at the front.
        await game.Post("/api/friend", new { action = "add", uid = rival });
        // The oldest friend comes first.
        Host.Clock.Advance(TimeSpan.FromSeconds(1));
        foreach (var member in Cast.All.Take(5))
            await game.Post("/api/friend", new { action = "add", uid = member.Uid });
        var shown = await Presents();
        Count(rival, Games.Dunmora, 1);
        // The rival's win must really have changed the list; otherwise collecting the ids shown
        // before would prove nothing.
        Assert.NotEqual(shown, await Presents());
        foreach (var id in shown)
            Assert.Equal("200", (await game.Post("box.collect", new { id })).Code());

        // Keeps only the ids of letters whose class1 is not "0", in the order in which the server
        // lists them.
        async Task<string[]> Presents() =>
            [
                .. (await game.Post("box.getList"))
                    .GetProperty("msg")
                    .EnumerateArray()
                    .Where(static letter => letter.Text("class1") != "0")
                    .Select(static letter => letter.Text("id")),
            ];
    }

    [Fact]
    public async Task Whoever_stays_away_for_weeks_finds_his_prizes_and_keeps_the_keys_that_he_has_won()
    {
        // 43,200 seconds are twelve hours, so the test begins in the middle of the next day, far
        // from midnight.
        Advance(Seasons.DayOf(Host.Clock.Now.ToUnixTimeSeconds()).Ends + 43_200);
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var now = (await game.Get("/api/lobby/getEventList")).GetProperty("data")[0];
        // One play in a game of the running competition is enough to take part in it.
        Count(uid, now.GetProperty("gameList")[0].GetString()!, 1);
        Host.House.Do(turn => Tickets.Give(turn, uid, 10, "quest.title"));
        var question = (await game.Get("/api/gambling/list")).GetProperty("list")[0].Text("id");
        // Bets 3 + 3 + 2 + 2, just the ten tickets given above, on four different answers, so that
        // one of them wins whichever is right.
        foreach (var (answer, count) in ((int, int)[])[(0, 3), (1, 3), (2, 2), (3, 2)])
            Assert.Equal(
                "200",
                (
                    await game.Post(
                        "/api/gambling/bet",
                        new
                        {
                            id = question,
                            betId = $"{answer}",
                            tickets = new[] { new { type = 1, count } },
                        }
                    )
                ).Code()
            );
        await game.Get("/api/gambling/collectreissueKey");

        // Forty days always lead into another month, and past the ends of the competition and of
        // the question.
        Host.Clock.Advance(TimeSpan.FromDays(40));
        using var later = new GameClient(Host);
        await later.Play();
        await later.Get("/api/lobby/getEventList");
        await later.Get("/api/theme/list");
        var letters = await Letters(later);
        Assert.Single(letters, static letter => letter.Text("title").Contains("Competition"));
        Assert.Single(letters, static letter => letter.Text("title") == Texts.In("bet.won", "en"));
        // One more than DailyLessons.Keys: the key fetched before the forty days is still there.
        Assert.Equal($"{DailyLessons.Keys + 1}", (await later.Get("/api/dailyQuest/list")).Text("reissueKey"));
    }

    [Fact]
    public async Task Whoever_forgets_to_collect_has_the_next_day_what_the_careful_one_has_and_only_once()
    {
        var week = WeekOfTheSiege();
        // 80,000 seconds are a little over 22 hours. It is still the first day of the week, and
        // one step of a day leads into the second.
        Advance(week.Begins + 80_000);
        using GameClient careful = new(Host),
            forgetful = new(Host, "machine-2");
        string[] players = [await careful.Play(), await forgetful.Play()];
        // Both players get exactly the same plays, 60 in each of three games, so only collecting
        // can make their chips differ.
        foreach (var uid in players)
        foreach (var id in (string[])["1011", "1012", "1013"])
            Count(uid, id, 60);
        foreach (var id in Ids(ThemeTasks.Siege))
            Assert.Equal("200", (await careful.Post("/api/siege/collectReward", new { taskId = id })).Code());
        foreach (var id in Ids(ThemeTasks.Daily))
            Assert.Equal("200", (await careful.Post("/api/theme/task/collectReward", new { taskId = id })).Code());
        var quest = await careful.Post("quests.getList");
        foreach (var task in quest.GetProperty("normalTasks").EnumerateArray().Append(quest.GetProperty("hideTask")))
            await careful.Post("quests.collectReward", new { questId = quest.Text("questId"), taskId = task.Text("taskId") });
        // The days of the month are listed from the first on, so the 5th is found at index 4.
        var today = (await careful.Get("/api/dailyQuest/list")).GetProperty("dailyObj")[Seasons.ClockAt(week.Begins).Day - 1];
        foreach (var task in today.GetProperty("taskList").EnumerateArray())
            await careful.Post("/api/dailyQuest/taskCollect", new { date = today.Text("key"), taskId = task.Text("taskId") });
        // The careful one must have more by now; otherwise the equality below would hold without
        // anything being paid late.
        Assert.NotEqual(Chips(players[0]), Chips(players[1]));

        // The machine's clock is wrong for a while.
        foreach (var days in (int[])[1, -1, 1])
        {
            Host.Clock.Advance(TimeSpan.FromDays(days));
            // The forgetful one comes twice in each pass, so that a prize paid at every visit
            // would show as too many chips.
            foreach (var game in (GameClient[])[careful, forgetful, forgetful])
            {
                await game.Play();
                await game.Get("/api/theme/list");
            }

            // Holds after each of the three steps: on the second day, back on the first, and on
            // the second again.
            Assert.Equal(Chips(players[0]), Chips(players[1]));
        }

        // His pages were open over midnight, which may have ended a month.
        foreach (var date in (string[])[today.Text("key"), "2000/12/31"])
            await IsOver("/api/dailyQuest/taskCollect", new { date, taskId = today.Text("taskList.0.taskId") });
        await IsOver("/api/theme/task/collectReward", new { taskId = ThemeTasks.Daily[0].Id });
        // All those visits have brought him a single letter about what was late, and the careful
        // one, who left nothing, has none.
        Assert.Single(await Letters(forgetful), static letter => letter.Text("title") == Texts.In("late.title", "en"));
        Assert.DoesNotContain(await Letters(careful), static letter => letter.Text("title") == Texts.In("late.title", "en"));

        static IEnumerable<string> Ids(ThemeTask[] tasks) => tasks.Select(static task => task.Id);

        // Asks as the forgetful one and compares the message of the reply, not its code.
        async Task IsOver(string name, object body) =>
            Assert.Equal(Texts.In("lesson.over", "en"), (await forgetful.Post(name, body)).Text("message"));
    }

    [Fact]
    public async Task A_competition_that_ended_while_the_clock_was_ahead_pays_once()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var now = (await game.Get("/api/lobby/getEventList")).GetProperty("data")[0];
        Count(uid, now.GetProperty("gameList")[0].GetString()!, 1);
        // The first step leads past the end of the competition, the second back before it, and the
        // third past it again. Only one of the two endings may pay.
        foreach (var days in (int[])[3, -3, 3])
        {
            Host.Clock.Advance(TimeSpan.FromDays(days));
            await game.Play();
            await game.Get("/api/lobby/getEventList");
        }

        Assert.Single(await Letters(game), static letter => letter.Text("title").Contains("Competition"));
    }

    [Theory]
    [InlineData(6)]
    // The others end it while he sleeps, and the week with it.
    [InlineData(4)]
    public async Task The_last_boss_of_the_siege_guards_a_chest_for_all_who_have_struck(int lastDay)
    {
        var week = WeekOfTheSiege();
        // The others do the rest, but for the last blow.
        foreach (var day in (int[])[0, 1, 2, 3, lastDay])
        {
            Advance(week.Begins + day * 86_400 + 80_000);
            using var visit = new GameClient(Host);
            var uid = await visit.Play();
            // 120 plays in two games are enough for every task of the siege, as each collection
            // below must be answered with 200.
            foreach (var id in (string[])["1011", "1012"])
                Count(uid, id, 60);
            foreach (var task in ThemeTasks.Siege)
                Assert.Equal("200", (await visit.Post("/api/siege/collectReward", new { taskId = task.Id })).Code());
        }

        // An hour after the end of the week, when what the siege has brought can only come by
        // letter.
        Advance(week.Ends + 3_600);
        using var last = new GameClient(Host);
        await last.Play();
        await last.Get("/api/theme/list");
        // Asks a second time, because a chest given at each visit would then lie there twice.
        await last.Get("/api/theme/list");
        Assert.Single(await Letters(last), static letter =>
            letter.Text("title") == Texts.In("siege.open", "en") && letter.Text("collect.chip") == "100000"
        );
    }

    [Fact]
    public async Task The_gate_that_one_player_breaks_is_open_for_the_other()
    {
        var week = WeekOfTheSiege();
        Advance(week.Begins + 3_600);
        using GameClient one = new(Host),
            two = new(Host, "machine-2");
        // The first player gets as many points as all bosses together have health and so breaks
        // the gate alone. The second has merely struck, with 200.
        foreach (var (game, points) in ((GameClient, long)[])[(one, ThemeTasks.Bosses.Sum(static boss => boss.Health)), (two, 200)])
        {
            var call = new Call(Host.House, "blow", Fields.None, Fields.None)
            {
                Session = new Session("", "", await game.Play(), "", IsOver: false),
            };
            Host.House.Do(call, () =>
            {
                var own = ThemeProgress.Of(call, Seasons.Siege);
                // Sets the points instead of adding to them, so the result does not depend on what
                // was there before.
                own.Points = points;
                own.Keep(call, Seasons.Siege);
                return true;
            });
        }

        // The second player comes first and finds the gate open without having broken it. His
        // other visit must not bring another letter.
        foreach (var game in (GameClient[])[two, one, two])
        {
            await game.Get("/api/theme/list");
            Assert.Single(await Letters(game), static letter => letter.Text("title") == Texts.In("siege.open", "en"));
        }
    }

    /// <summary>
    /// With prizes left, a hunt that does not repeat pays its row once. With 100 winners before him
    /// it pays none, and one that repeats pays three times within the seven days.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1)]
    [InlineData(false, 100, 0)]
    [InlineData(true, 0, 3)]
    public async Task Hunts_side_by_side_keep_their_tasks_letters_and_prizes_apart(bool repeats, int wonByOthers, int payments)
    {
        // Looks for a week with at least two hunts, the second of which repeats or not as asked.
        // The second is played; the first is there to show that nothing spills over.
        var hunts = BeginHunts(hunts => hunts.Length > 1 && hunts[1].Repeats == repeats);
        // Sums what collecting alone brings over the seven days. At the end it must be the chips
        // of the row times payments, plus the bonus once: for the hunt that repeats 3 * Chips +
        // Bonus, and with no prizes left just Bonus.
        var paid = 0L;
        for (var day = 0; day < 7; day++)
        {
            if (day > 0)
                Host.Clock.Advance(TimeSpan.FromDays(1));
            using var game = new GameClient(Host);
            var uid = await game.Play();
            Count(uid, "1011", 30);
            var ids = (await game.Get("/api/scrabble/list"))
                .GetProperty("data")
                .EnumerateArray()
                .Select(static hunt => hunt.Text("id"))
                .ToArray();
            if (day == 0)
            {
                // Written on the first day before anything is collected, so that the others have
                // won before him. The detail must then show that many prizes fewer.
                Host.House.Do(turn => turn.Store.Save(ids[1], new Words.Winners { Count = wonByOthers }));
                Assert.Equal(
                    $"{hunts[1].Prizes - wonByOthers}",
                    (await game.Post("/api/scrabble/detail", new { scrabbleId = ids[1] })).Text("quest.0.readyHand")
                );
            }

            var (before, great) = (Chips(uid), await Great());
            foreach (var task in hunts[1].Tasks)
            {
                // A task of the second hunt is refused under the id of the first, taken under its
                // own, and refused when it is collected again.
                Assert.Equal("523.002", (await Collect(game, ids[0], task.Id)).Code());
                Assert.Equal("200", (await Collect(game, ids[1], task.Id)).Code());
                Assert.Equal("523.002", (await Collect(game, ids[1], task.Id)).Code());
            }

            // Chips is read just before and after collecting, which keeps what the plays
            // themselves may bring out of the sum.
            paid += Chips(uid) - before;
            Assert.Equal(great, await Great());

            // What the first hunt shows as collected, and its bonus. Both must be the same before
            // and after collecting in the second.
            async Task<(string, string)> Great()
            {
                var detail = await game.Post("/api/scrabble/detail", new { scrabbleId = ids[0] });
                return (detail.Text("quest.0.playerCollectContent"), detail.Text("bonusQuest.0.value"));
            }
        }

        // The row, and the tenth ball.
        Assert.Equal(payments * hunts[1].Wanted.Single().Chips + hunts[1].Bonus, paid);
    }

    /// <summary>
    /// Finds the first of the next twelve weeks that has word hunts of the wanted kind, and moves
    /// the clock half an hour into it. First throws if there is none.
    /// </summary>
    WordHunt[] BeginHunts(Func<WordHunt[], bool> isWanted)
    {
        var week = Enumerable
            .Range(1, 12)
            .Select(later => Seasons.WeekOf(Host.Clock.Now.ToUnixTimeSeconds()).Later(later))
            .First(week => Seasons.IsOn(Seasons.Words, week.Begins) && isWanted(Words.HuntsOf(week)));
        Advance(week.Begins + 1800);
        return Words.HuntsOf(week);
    }

    long Chips(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]);
        return chips;
    }

    static Task<JsonElement> Collect(GameClient game, string hunt, string task) =>
        game.Post("/api/scrabble/collectReward", new { scrabbleId = hunt, taskId = task });

    /// <summary>
    /// Takes a point in time in Unix seconds, not a span. The host's clock only takes steps, so the
    /// difference to its present time is handed on.
    /// </summary>
    void Advance(long time) => Host.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(time) - Host.Clock.Now);

    /// <summary>
    /// Tells the house of finished plays without playing them, all in one turn. Each has a bet of
    /// 100 and a win of 2,000, twenty times the bet.
    /// </summary>
    void Count(string uid, string gameId, int times)
    {
        var call = new Call(Host.House, "plays", Fields.None, Fields.None) { Session = new Session("", "", uid, "", IsOver: false) };
        Host.House.Do(call, () =>
        {
            for (var i = 0; i < times; i++)
                Plays.Tell(call, new Play(gameId, 0, 100, 2_000, IsFree: false));
            return true;
        });
    }

    static async Task<JsonElement[]> Letters(GameClient game) => [.. (await game.Get("/api/box/list")).GetProperty("box").EnumerateArray()];
}
