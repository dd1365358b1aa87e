/*
 * Plans faults for chosen calls of the server and checks that the screen ends up with what the
 * server holds. A task is offered again unless the server did collect it, the lobby's own
 * questions fail without an alert, and windows without an answer show no words that they lack on a
 * good day. Planned faults are used up by the calls they meet, so the tests wait until none is
 * left before they judge. LookAround supplies the pages that the last test compares.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What becomes of things that were shown in advance when no answer comes.</summary>
public sealed class FailedAnswerTests
{
    /// <summary>
    /// A row names the entrance to press, the call that collects a reward and the call that fetches
    /// the tasks afterwards.
    /// </summary>
    [Theory]
    [InlineData("Quest", "quests.collectReward", "quests.getList")]
    [InlineData("Medals", "/api/achievement/collectReward", "/api/achievement/getDetail")]
    [InlineData("Tasks", "/api/theme/task/collectReward", "/api/theme/task/detail")]
    [InlineData("Siege", "/api/siege/collectReward", "/api/siege/detail")]
    [InlineData("Collector", "/api/scrabble/collectReward", "/api/scrabble/detail")]
    [InlineData("Calendar", "/api/dailyQuest/taskCollect", "/api/dailyQuest/list")]
    public void A_task_counts_as_collected_only_where_the_server_says_so(string entrance, string collect, string list)
    {
        using var evening = ThemeEveningTests.InWeekOf(entrance == "Collector" ? Seasons.Words : Seasons.Siege);
        // 40 plays on each of three games, 120 in all, so that tasks are fulfilled and there is
        // something to collect behind each of these entrances.
        foreach (var game in (string[])["1011", "1012", "1013"])
            evening.Count(new Play(game, 0, 100, 5_000, IsFree: false), 40);
        evening.Press(entrance);
        if (entrance == "Calendar")
        {
            evening.WaitFor("Calendar of the house");
            // The day stands there with two digits: 7 is pressed as "07".
            evening.Press($"{DailyLessonProxy.Instance.GetDailyLessonListData().RunDate:00}");
        }

        evening.WaitFor("a task to collect", () => Offers().Length > 0);
        evening.Stage.Run(1);
        // The number is taken once and serves all cases, so the case that really collects must
        // stay the last. After it one offer fewer is left, and a further refusal would be measured
        // against the wrong number.
        var offers = Offers().Length;
        (string What, Fault Fault, bool IsDone)[] cases =
        [
            ("it rests", Fault.Refuse("413"), false),
            ("it is refused", Fault.Refuse("999", "Not now"), false),
            ("the server talks to itself", Fault.Refuse("400"), false),
            ("noise comes back", Fault.Garble, true),
        ];
        foreach (var (what, fault, isDone) in cases)
        {
            evening.Server.Faults.Plan(collect, fault);
            // Where one question finds nobody, the next doesn't, either.
            if (what == "it rests")
                evening.Server.Faults.Plan(list, fault);
            // Offers is asked again for every case, since the buttons may have been built anew
            // after the last answer.
            evening.Press(Offers()[0].Owner.Position);
            // Waits until the planned faults have met their calls. Judged sooner, the number could
            // be right just because nothing had happened yet.
            evening.WaitFor($"the end when {what}", () => !evening.Server.Faults.Plans(collect) && !evening.Server.Faults.Plans(list));
            evening.Stage.Run(0.5);
            while (evening.Sees("OK"))
                evening.Press("OK");
            // With noise the server has done its work and just the answer is spoilt, so the task
            // must go. After a refusal it must come back.
            evening.WaitFor($"the task as it is when {what}", () => Offers().Length == (isDone ? offers - 1 : offers), 5);
        }

        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        // Looks for the buttons by the name of their object, and takes those that are in view and
        // can be pressed.
        Engine.Button[] Offers() =>
            [
                .. evening
                    .Stage.World.Scenes.FindAll<Engine.Button>()
                    .Where(static button => button.Owner.ActiveInTree && button.Usable && button.Owner.Name == "Button task.collect"),
            ];
    }

    [Fact]
    public void What_the_lobby_asks_by_itself_fails_without_a_word()
    {
        using var evening = new Evening();
        string[] calls =
        [
            "/api/dailyQuest/checkCollect",
            "/api/theme/task/checkCollect",
            "/api/lobby/banner",
            "/api/friend/list",
            "/api/pack/list",
            "/api/activity/vipReward/detail",
            "/api/friend/blackList",
            "/api/theme/list",
        ];
        foreach (var call in calls)
            evening.Server.Faults.Plan(call, Fault.Refuse("413"));
        evening.EnterLobby();
        // What is on says which of the others are asked.
        evening.WaitFor("the first answer", () => !evening.Server.Faults.Plans("/api/theme/list"));
        // The first question for this list was refused, so it is asked once more. With its answer
        // the game goes on to the calls that depend on it.
        ThemeListProxy.Instance.ReloadGetThemeList();
        evening.WaitFor("all answers", () => !Array.Exists(calls, evening.Server.Faults.Plans));
        evening.Stage.Run(1);
        Assert.False(WindowManager.Instance.IsAsking);
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_window_that_got_no_answer_claims_nothing_and_is_whole_the_next_time(bool isNoise)
    {
        // What the pages say on a good day, taken from an evening of its own that is closed before
        // the next one begins.
        Dictionary<string, string[]> clean;
        using (var first = new Evening().EnterLobby())
            clean = LookAround(first);
        using var evening = new Evening().EnterLobby();
        // The lobby must be complete before the faults are planned, for it is the windows that are
        // to go without answers, not the lobby.
        evening.WaitFor("Dunmora");
        evening.Server.Faults.Plan(Faults.Any, isNoise ? Fault.Garble : Fault.Refuse("413"), times: 10_000);
        // Keeps the words that the same page lacks on a good day, and parts them by whether they
        // end with the text "notHere". Those under false are claims and must not occur; those
        // under true admit that something is missing. A page that is unknown from the good day
        // would fail here as well.
        var claims = LookAround(evening)
            .SelectMany(page => page.Value.Except(clean[page.Key]).Select(word => $"{page.Key}: {word}"))
            .ToLookup(static claim => claim.EndsWith(Texts.In("notHere", "en"), StringComparison.Ordinal));
        // Much of the 10,000 is still unused, and it would spoil the third look around.
        evening.Server.Faults.Clear();
        Assert.Empty(claims[false]);
        Assert.Equal(["To competition.short", "To pack.short 4"], claims[true].Select(static claim => claim.Split(':')[0]));
        var again = LookAround(evening);
        Assert.Equal(
            clean.Select(static page => $"{page.Key}: {string.Join(" | ", page.Value)}"),
            again.Select(static page => $"{page.Key}: {string.Join(" | ", page.Value)}")
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>What stands on all pages of the lobby's windows. Numbers change by themselves.</summary>
    static Dictionary<string, string[]> LookAround(Evening evening)
    {
        evening.WaitFor("Dunmora");
        Settle();
        var pages = new Dictionary<string, string[]>();
        var entrances = evening.Stage.World.Scenes.FindAll<Entrance>().FindAll(static entrance => entrance.Owner.ActiveInTree);
        // The wheel and the chips are passed over.
        foreach (var entrance in entrances.Where(static entrance => entrance.Owner.Name is not ("To wheel.short" or "To chips.collect")))
        {
            entrance.Button.Click();
            Settle();
            Read(entrance.Owner.Name);
            // Some windows open on the page that was last looked at: that is the first one again.
            foreach (
                var (place, tab) in (Top()?.Owner.FindAll<Engine.Toggle>() ?? [])
                    .FindAll(static tab => tab.Owner.ActiveInTree)
                    .Index()
                    .Reverse()
            )
            {
                // The places were given before the order was turned round, so three tabs are
                // clicked as 2, 1, 0 and keep their own numbers in the names of the pages.
                tab.Click();
                Settle();
                Read($"{entrance.Owner.Name} {place}");
            }

            // A click may have left more than one window open. They are closed from the top down,
            // with time for each to go.
            while (Top() is { } open)
            {
                open.Close();
                evening.Stage.Run(0.5);
            }
        }

        return pages;

        void Read(string page)
        {
            // Without an open window the page is kept as an empty list, so it still takes part in
            // the comparison.
            var top = Top();
            // What a window is called claims nothing.
            var title = top?.Panel.FindObject("Title");
            // A label with a digit is left out whole, "3 left" as well as "3", and a text that
            // stands there twice counts once.
            pages[page] =
            [
                .. (top?.Owner.FindAll<Engine.Label>() ?? [])
                    .Where(label =>
                        label.Owner != title && label.Owner.ActiveInTree && label.Text.Length > 0 && !label.Text.Any(char.IsDigit)
                    )
                    .Select(static label => label.Text)
                    .Distinct(),
            ];
        }

        Dialog? Top() => evening.Stage.World.Scenes.FindAll<Dialog>().FindLast(static dialog => dialog.Owner.ActiveInTree);

        void Settle()
        {
            // An answer may lead to a further question, hence three rounds. The frames stand still
            // while SpinUntil waits in real time, at most two seconds a round, and then the look
            // goes on even if something is still expected.
            for (var answer = 0; answer < 3; answer++)
            {
                evening.Stage.Run(0.3);
                SpinWait.SpinUntil(() => !evening.Stage.World.MainThread.IsExpecting, TimeSpan.FromSeconds(2));
            }

            // Alerts would lie over the window that is to be read. Pressing one away may reveal
            // the next, so this goes on until none is left.
            while (WindowManager.Instance.Alerts.Count > 0)
            {
                evening.Press("OK");
                evening.Stage.Run(0.3);
            }
        }
    }
}
