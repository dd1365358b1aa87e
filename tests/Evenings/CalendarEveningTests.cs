/*
 * Plays the calendar of daily tasks, and the marks of news in the lobby, on a server whose clock
 * the tests move forward. Plays are reported to the server by Count instead of being spun, so
 * tasks are done quickly. The first test follows one month through its tasks, a wish, two missed
 * days and the prizes in the month after; the others let a month or a day end while something is
 * open. The clock has to be moved before plays are counted, as they belong to the server's current
 * day.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class CalendarEveningTests
{
    /// <summary>
    /// Asks the proxy anew at each read, so a wait that looks at Month sees what the last answer
    /// has changed.
    /// </summary>
    static DailyLessonProxy.DailyLessonList Month => DailyLessonProxy.Instance.GetDailyLessonListData();

    [Fact]
    public void A_days_tasks_bring_stars_and_a_wish_and_a_missed_day_can_be_made_up()
    {
        using var evening = new Evening().EnterLobby();
        // The tenth of a month, whatever day it is.
        var today = evening.Server.Clock.Now;
        // Noon on the tenth of the next month, so the skip goes forward on whatever day the test
        // runs: 25 March leads to 10 April. A tenth exists in each month, so AddMonths can't
        // shorten it.
        var tenth = new DateTimeOffset(new DateTime(today.Year, today.Month, 10, 12, 0, 0).AddMonths(1)) - today;
        evening.Skip(tenth);
        Do(evening);

        evening.Press("Calendar");
        evening.WaitFor("Calendar of the house");
        Assert.Equal((10, 0, 0), (Month.RunDate, Month.MonthCollection, Month.DailyObjs.Length % 7));
        Look(evening, "month");
        var (month, rows) = (evening.Stage.World.Scenes.FindAll<DailyLessonMainDataController>()[0], new List<float>());
        // Collects where the list is scrolled to: first for the tenth, and again below when the
        // seventh is being made up.
        month._OnScrollPosVertical.Add(rows.Add);
        month.SetScrollViewPos();
        evening.Press("10");
        evening.WaitFor("The day’s tasks");
        CollectBoth(evening);
        evening.WaitFor("Make a wish");
        Look(evening, "day");
        var calls = false;
        DailyLessonProxy.Instance._OnCheckCollect.Add(isSo => calls = isSo);
        DailyLessonProxy.Instance.DailyCheckCollect();
        evening.WaitFor("the wish to be called for", () => calls);
        evening.Press("Make a wish");
        // Days count from zero here, so the tenth is at 9 and the eighth, further down, at 7.
        evening.WaitFor("the wish", static () => Month.DailyObjs[9].Wished);
        Leave(evening);

        evening.Press("07");
        evening.Press("Make up this day");
        evening.WaitFor("the day to begin", static () => Month.ReissueDate == 7);
        month.SetScrollViewPos();
        // The list is scrolled to the week of the day, 1 being the top. With 35 days there are 5
        // rows, so the tenth, in the second row, gives 1 - 1/4 = 0.75, and the seventh, in the
        // first, gives 1.
        Assert.Equal([1 - 1f / (Month.DailyObjs.Length / 7 - 1), 1], rows);
        Leave(evening);
        evening.Press("08");
        evening.Press("Make up this day");
        evening.WaitFor("Leave it for this one?");
        Look(evening, "leave");
        evening.Press("OK");
        evening.WaitFor("the other day to begin", static () => Month.ReissueDate == 8);
        // Both days that were begun have cost a key; the seventh's doesn't come back when it is
        // left.
        Assert.Equal(DailyLessons.Keys - 2, Month.ReissueKey);
        CollectBoth(evening);
        // Two tasks of the tenth and two of the eighth; the seventh was left and brings nothing.
        // The next month shows this sum as ⭐20.
        evening.WaitFor("both days' stars", static () => Month.MonthCollection == 4 * DailyLessons.Points);
        Assert.Equal("finish", Month.DailyObjs[7].Status);
        evening.Stage.Run(2);
        evening.AssertSameAsServer();

        // Prizes of the last month can still be taken in the next, and the player finds back from them.
        Leave(evening);
        Leave(evening);
        // From the tenth, 31 days end in the next month whatever the length of this one, and not
        // in the one after.
        evening.Skip(TimeSpan.FromDays(31));
        evening.Press("Calendar");
        evening.Press("Last month’s prizes");
        evening.WaitFor("⭐20");
        evening.Press("This month’s prizes");
        evening.WaitFor("⭐0");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_days_tasks_are_put_away_when_its_month_ends()
    {
        using var evening = new Evening().EnterLobby();
        var now = evening.Server.Clock.Now;
        // An hour before the end of January next year. The two hours skipped later lead to one
        // o'clock on 1 February, with the day's tasks still open.
        evening.Skip(new DateTimeOffset(new DateTime(now.Year + 1, 1, 31, 23, 0, 0)) - now);
        evening.HearOfNewWeek();
        evening.Press("Calendar");
        evening.Press("31");
        evening.WaitFor("The day’s tasks");
        evening.Skip(TimeSpan.FromHours(2));
        evening.WaitFor("February", static () => Month.RunDate == 1);
        evening.Stage.Run(1);
        // The day's tasks belong to the old month and close by themselves, while the calendar
        // under them stays and shows the new one.
        Assert.False(evening.Sees("The day’s tasks"));
        Assert.True(evening.Sees("Calendar of the house"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_stays_in_the_lobby_over_midnight_sees_what_the_new_day_brings()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Daily spin");
        evening.Press("SPIN");
        evening.WaitFor("the turn", () => !HasNews("voucherWheel.short"));
        Leave(evening);
        evening.Press("Great!");
        evening.Press("Tickets");
        evening.WaitFor("Yesterday’s answer");
        Leave(evening);
        Assert.False(HasNews("voucherWheel.short") || HasNews("bet.short"));
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 60);
        evening.WaitFor("what is done", () => HasNews("quest.short") && HasNews("theme.short"));
        // Left open over midnight, so that the page itself has to change from waiting to a new
        // turn, and not only the mark in the lobby.
        evening.Press("Daily spin");
        evening.WaitFor("Next turn in");
        // The server has to know the old day; an evening can be quicker than its first step.
        evening.Skip(TimeSpan.FromSeconds(1));
        evening.Skip(TimeSpan.FromDays(1));
        evening.WaitFor("both again", () => HasNews("voucherWheel.short") && HasNews("bet.short"));
        evening.WaitFor("the day's turn", () => !evening.Sees("Next turn in") && evening.Sees("×1"));
        evening.WaitFor("nothing of the day before", () => !HasNews("quest.short") && !HasNews("theme.short"));
        Assert.Empty(evening.Stage.Errors);

        bool HasNews(string title) =>
            evening.Stage.World.Scenes.FindAll<Entrance>().Find(one => one.Owner.Name == $"To {title}")!.Dot.Active;
    }

    /// <summary>
    /// Goes back one step with Escape. The key is let go and a moment passes, so that the next call
    /// counts as a new press.
    /// </summary>
    static void Leave(Evening evening)
    {
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Run(0.5);
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.Stage.Run(0.1);
    }

    /// <summary>
    /// Collects the two tasks of the open day, one after the other. The button is looked for again
    /// in each round among those that can be used now, and the stars have to rise by one task's
    /// points before the next click, so a click without an answer is noticed.
    /// </summary>
    static void CollectBoth(Evening evening)
    {
        for (var task = 0; task < 2; task++)
        {
            var stars = Month.MonthCollection;
            evening.Stage.Run(1);
            var button = evening
                .Stage.World.Scenes.FindAll<Engine.Button>()
                .Last(static button => button.Owner.ActiveInTree && button.Usable && button.Owner.Name == "Button task.collect");
            Assert.True(button.Click());
            evening.WaitFor("its stars", () => Month.MonthCollection == stars + DailyLessons.Points);
        }
    }

    static void Do(Evening evening)
    {
        foreach (var game in (string[])["1011", "1012", "1013"])
            evening.Count(new Play(game, 0, 100, 200, IsFree: false), 20);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/calendar-{name}.png");
    }
}
