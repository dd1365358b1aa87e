/*
 * Keeps a player's task calendar for the month: shows it, pays for tasks, grants the daily wish,
 * lets missed days be made up and hands out the month's prizes. Requests begin with Book.Of, which
 * loads the book and turns it over when the month has changed; those that change it end by saving
 * it. StatusOf works out a day's state from the book and the clock, and CollectTask and MakeUp ask
 * it before they change anything. Days go by their number in the month, but Day.Since holds the
 * running number from Seasons.DayOf, so the two must not be mixed.
 */
using System.Globalization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The month's calendar: each day its tasks, a wish for who did them, and prizes for the points of the month.</summary>
static class DailyLesson
{
    /// <summary>
    /// None of these is stored: StatusOf derives them anew. Missed means that a key can still bring
    /// the day back, GivenUp that it can't.
    /// </summary>
    const string Waiting = "waiting",
        Running = "running",
        Finished = "finish",
        GivenUp = "giveUp",
        Missed = "canReossie",
        MakingUp = "reossie";

    /// <summary>More keys for missed days, beside those of the month.</summary>
    public static void GiveKeys(Call call, int count)
    {
        var book = Book.Of(call);
        book.KeysWon += count;
        call.Store.Save(call.Uid, book);
    }

    [Get("/api/dailyQuest/list")]
    static object List(Call call) => Month(call, Book.Of(call));

    [Post("/api/dailyQuest/taskCollect")]
    static object CollectTask(Call call) => CollectTask(call, NumberOf(call), call.Body.Text("taskId"));

    public static void CollectAll(Call call)
    {
        // The answers are dropped: a task that is not done or already taken is refused, and the
        // loop goes on. A day that is being made up is left alone.
        foreach (var task in DailyLessons.TasksOf(Today(call)))
            CollectTask(call, Today(call), task.Id);
    }

    static object CollectTask(Call call, int number, string id)
    {
        var book = Book.Of(call);
        // A page that was open over midnight shows yesterday's tasks.
        if (StatusOf(call, book, number) is not (Running or MakingUp))
            return call.Refuse("516.001", "lesson.over");
        var day = book.Open(number);
        var task = DailyLessons.TasksOf(day.Number).FirstOrDefault(task => task.Id == id);
        // Taken is what bars a second payment for the same task.
        if (task is null || day.Taken.Contains(task.Id) || Done(call, day, task) < task.Goal)
            return call.Refuse("516.001", "lesson.notDone");
        day.Taken.Add(task.Id);
        // With its last task taken, the made-up day makes room for another, which then needs no
        // forceRun.
        if (book.MakingUp == day.Number && IsFinished(day))
            book.MakingUp = 0;
        // A tenth more for each VIP level: 1,500 chips at VIP 3 bring 450 extra, 1,950 in all.
        var extra = task.Chips * call.Player.Vip / 10;
        call.Wallet.Give(Currency.Chip, task.Chips + extra, "calendar");
        return Keep(
            call,
            book,
            new()
            {
                ["chip"] = task.Chips + extra,
                ["addChip"] = extra,
                ["defaultAddChip"] = task.Chips,
                ["vip"] = call.Player.Vip,
            }
        );
    }

    [Get("/api/dailyQuest/dailyWish")]
    static object Wish(Call call)
    {
        var book = Book.Of(call);
        // A day without an entry has no task taken, so there is nothing to wish for. Only today is
        // looked at: a made-up day brings no wish.
        if (book.Days.GetValueOrDefault(Today(call)) is not { } day || !CanWish(day))
            return call.Refuse("516.002", "lesson.noWish");
        day.IsWished = true;
        var chance = call.Chance("wish");
        // One wish in four brings 1 to 3 diamonds, the others 3,000 to 10,000 chips.
        var (currency, name, amount) =
            chance.Next(4) == 0 ? (Currency.Diamond, "diamond", chance.Next(1, 4)) : (Currency.Chip, "chip", 1_000 * chance.Next(3, 11));
        call.Wallet.Give(currency, amount, "wish");
        return Keep(call, book, new() { ["reward"] = new Dictionary<string, object?> { [name] = amount } });
    }

    /// <summary>A missed day's tasks begin now, and what is done today counts for them.</summary>
    [Post("/api/dailyQuest/reissue")]
    static object MakeUp(Call call)
    {
        var book = Book.Of(call);
        var number = NumberOf(call);
        if (StatusOf(call, book, number) != Missed)
            return call.Refuse("516.003", "lesson.tooLate");
        if (book.Keys <= 0)
            return call.Refuse("516.004", "lesson.noKey");
        // One missed day runs at a time. With forceRun the new one replaces it; the key spent on
        // the old one does not come back, but tasks taken there stay taken.
        if (book.MakingUp > 0 && !call.Body.Flag("forceRun"))
            return call.Refuse("516.005", "lesson.other");
        (book.MakingUp, book.KeysUsed) = (number, book.KeysUsed + 1);
        // Done counts from here on, past midnight too. Making the same day up again later moves
        // this forward, and deeds from before no longer count.
        book.Open(number).Since = Seasons.DayOf(call.Now).Number;
        return Keep(call, book, []);
    }

    [Post("/api/dailyQuest/monthCollectionCollect")]
    static object CollectPrize(Call call)
    {
        var (book, step) = (Book.Of(call), call.Body.Int("step"));
        var isLast = call.Body.Text("type") == "last";
        var month = isLast ? book.Last : book;
        // The order matters. The cast turns a negative step into a huge number, so the range check
        // refuses it before Prizes is indexed. Add comes last because it marks the prize as taken;
        // it returns false if it was taken before.
        if (
            month is null
            || (uint)step >= DailyLessons.Prizes.Length
            || month.Points < DailyLessons.Prizes[step].Points
            || !month.Prizes.Add(step)
        )
            return call.Refuse("516.006", "lesson.notDone");
        var prize = DailyLessons.Prizes[step];
        call.Wallet.Give(Currency.Diamond, prize.Diamonds, "calendar");
        HandOuts.Give(call, call.Uid, "wheel", prize.Wheel, prize.Turns);
        // Chest is an index into Chests, negative for none, while levels are counted from 1.
        if (prize.Chest >= 0)
            Mails.Send(
                call,
                call.Uid,
                new("lesson.chest", "lesson.chestText")
                {
                    Kind = "treasureBox",
                    TreasureLevel = prize.Chest + 1,
                    Chip = DailyLessons.Chests[prize.Chest],
                }
            );
        // Last is part of the book, so this also keeps a prize taken from the month before.
        call.Store.Save(call.Uid, book);
        return new
        {
            reward = Describe(prize),
            diamond = call.Wallet[Currency.Diamond],
            questReward = Prizes(call, month),
            monthCollection = month.Points,
        };
    }

    [Get("/api/dailyQuest/getLastMonthRewardList")]
    static object Last(Call call)
    {
        var last = Book.Of(call).Last ?? new Book();
        return new { questReward = Prizes(call, last), monthCollection = last.Points };
    }

    [Get("/api/dailyQuest/checkCollect")]
    static object HasPrize(Call call)
    {
        var book = Book.Of(call);
        // Puts today among Days, which the search below goes through. Without it, tasks done
        // before the first one is collected would go unnoticed. Nothing is saved here.
        var today = book.Open(Today(call));
        var hasTask = book.Days.Values.Any(day =>
            StatusOf(call, book, day.Number) is Running or MakingUp
            && DailyLessons.TasksOf(day.Number).Any(task => !day.Taken.Contains(task.Id) && Done(call, day, task) >= task.Goal)
        );
        return new { checkData = hasTask || CanWish(today) || HasPrizes(book) || book.Last is { } last && HasPrizes(last) };
    }

    static Dictionary<string, object?> Keep(Call call, Book book, Dictionary<string, object?> more)
    {
        // Callers change the wallet first, so assetInfo shows the new balance. The month's entries
        // come last and replace those of the same name.
        call.Store.Save(call.Uid, book);
        more["assetInfo"] = call.Wallet.Describe();
        foreach (var (name, value) in Month(call, book))
            more[name] = value;
        return more;
    }

    static Dictionary<string, object?> Month(Call call, Book book)
    {
        var (now, today) = (Seasons.ClockAt(call.Now), Seasons.DayOf(call.Now));
        var days = DateTime.DaysInMonth(now.Year, now.Month);
        // On the 28th of a month of 30 days, expiredTime runs to the end of today.Later(2), the
        // 30th.
        return new()
        {
            ["title"] = call.Say("lesson.title"),
            ["description"] = call.Say("lesson.about"),
            ["month"] = now.Month,
            ["monthCollection"] = book.Points,
            ["canViewLastMonth"] = book.Last is { Points: > 0 },
            ["reissueDate"] = book.MakingUp,
            ["runDate"] = now.Day,
            ["rewardStep"] = book.Prizes.Count,
            ["reissueKey"] = book.Keys,
            ["freeReissueKey"] = DailyLessons.Keys,
            ["dailyExpired"] = (int)(today.Ends - call.Now),
            ["expiredTime"] = today.Later(days - now.Day).Ends - call.Now,
            ["questReward"] = Prizes(call, book),
            ["dailyObj"] = Enumerable.Range(1, days).Select(day => Describe(call, book, day)),
        };
    }

    static object Describe(Call call, Book book, int number)
    {
        var (status, day) = (StatusOf(call, book, number), book.Days.GetValueOrDefault(number) ?? new Day { Number = number });
        if (status == Waiting)
            return new { status };
        return new
        {
            status,
            key = $"{book.Month}/{number:00}",
            dailyCollection = day.Points,
            monthCollection = book.Points - day.Points,
            wished = day.IsWished,
            canWish = number == Today(call) && CanWish(day),
            taskCollectOT = status == GivenUp,
            taskList = DailyLessons
                .TasksOf(number)
                .Select(task =>
                {
                    // Deeds are counted only while the tasks run, and no further than the goal: 35
                    // of 20 shows 20, ready to collect. On other days an untaken task shows 0,
                    // whatever was done.
                    var done =
                        status is Running or MakingUp ? Math.Min(task.Goal, Done(call, day, task))
                        : day.Taken.Contains(task.Id) ? task.Goal
                        : 0;
                    return new
                    {
                        title = call.Say(task.Name),
                        type = (int)task.Deed,
                        taskId = task.Id,
                        status = day.Taken.Contains(task.Id) ? 2
                        : done >= task.Goal ? 1
                        : 0,
                        threshold = task.Goal,
                        displayValue = done,
                        reward = new { collection = DailyLessons.Points, chip = task.Chips },
                    };
                }),
        };
    }

    /// <summary>
    /// The step is a prize's index in DailyLessons.Prizes, and CollectPrize stores the same number.
    /// Reordering that list would change which prizes count as taken.
    /// </summary>
    static IEnumerable<object> Prizes(Call call, Book month) =>
        DailyLessons.Prizes.Select(
            (prize, step) =>
                new
                {
                    status = month.Prizes.Contains(step) ? 2
                    : month.Points >= prize.Points ? 1
                    : 0,
                    threshold = prize.Points,
                    pic = prize.Chest < 0 ? "diamond" : "chest",
                    description = string.Format(call.Say("lesson.prizeAt"), prize.Points),
                    reward = Describe(prize),
                }
        );

    static object Describe(MonthPrize prize) =>
        new
        {
            diamond = prize.Diamonds,
            luckyWheelFree = new { type = prize.Wheel, count = prize.Turns },
            treasure = prize.Chest < 0 ? null : new { treasureType = "chest", treasureLevel = prize.Chest + 1 },
        };

    static bool HasPrizes(Book month) =>
        DailyLessons.Prizes.Index().Any(prize => month.Points >= prize.Item.Points && !month.Prizes.Contains(prize.Index));

    static string StatusOf(Call call, Book book, int number)
    {
        var today = Today(call);
        if (number > today)
            return Waiting;
        var day = book.Days.GetValueOrDefault(number);
        // Asked before the cases below, so that a finished day, be it today or a made-up one, is
        // closed to CollectTask.
        if (day is not null && IsFinished(day))
            return Finished;
        // A day being made up is tested before the limit, so it keeps running however old it gets.
        // Early in the month the limit can fall below zero (on the 2nd with 7 days, say, to -5),
        // and number > 0 then keeps the -1 of NumberOf from being Missed.
        return number == today ? Running
            : number == book.MakingUp ? MakingUp
            : number > 0 && number >= today - DailyLessons.DaysToMakeUp ? Missed
            : GivenUp;
    }

    /// <summary>Games send a day's key; another month's is none of this month's days.</summary>
    static int NumberOf(Call call)
    {
        // In month 05 a key ending in 05/07 gives 7, and one ending in 04/30 gives -1, which
        // StatusOf calls GivenUp. NumberStyles.None takes digits only, no sign or space.
        var (key, month) = (call.Body.Text("date"), Book.MonthOf(Seasons.ClockAt(call.Now)) + "/");
        return
            key.StartsWith(month, StringComparison.Ordinal)
            && int.TryParse(key.AsSpan(month.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : -1;
    }

    static int Today(Call call) => Seasons.ClockAt(call.Now).Day;

    /// <summary>
    /// Since is 0 for a day that was never made up, which then counts from today. One deed can
    /// count for today and for a made-up day at once.
    /// </summary>
    static long Done(Call call, Day day, QuestTaskSheet task) =>
        Deeds.Of(call, call.Uid).Since(day.Since > 0 ? day.Since : Seasons.DayOf(call.Now).Number, task.Deed);

    /// <summary>
    /// Taken holds only ids from this day's tasks, so equal counts mean all of them. If the sheets
    /// gain a task for a day, it is no longer finished.
    /// </summary>
    static bool IsFinished(Day day) => day.Taken.Count == DailyLessons.TasksOf(day.Number).Count();

    static bool CanWish(Day day) => IsFinished(day) && !day.IsWished;

    sealed record Day
    {
        public int Number { get; init; }

        public HashSet<string> Taken { get; init; } = [];

        public bool IsWished { get; set; }

        /// <summary>Since when its tasks are done, for one that is made up.</summary>
        public long Since { get; set; }

        public int Points => Taken.Count * DailyLessons.Points;
    }

    /// <summary>What a player has done in a month.</summary>
    sealed record Book : IKept
    {
        const int MostOthers = 3;

        public static string KeptAs => "DailyLesson.Book";

        public string Month { get; init; } = "";

        public Dictionary<int, Day> Days { get; init; } = [];

        /// <summary>The prizes that he has taken.</summary>
        public HashSet<int> Prizes { get; init; } = [];

        public int KeysUsed { get; set; }

        public int KeysWon { get; set; }

        /// <summary>The missed day whose tasks run, or 0.</summary>
        public int MakingUp { get; set; }

        /// <summary>
        /// The month before this one. Of empties its Last and Others, so books do not nest deeper.
        /// </summary>
        public Book? Last { get; init; }

        /// <summary>Those of other months. The machine's clock may have been wrong, and is right again.</summary>
        public Book[] Others { get; init; } = [];

        public int Keys => DailyLessons.Keys + KeysWon - KeysUsed;

        public int Points => Days.Values.Sum(static day => day.Points);

        public static string MonthOf(DateTimeOffset date) => date.ToString("yyyy'/'MM", CultureInfo.InvariantCulture);

        public static Book Of(Call call)
        {
            // Nothing is saved here: until a caller saves the book, the next request turns it over
            // again.
            var (book, today) = (call.Store.Load<Book>(call.Uid), Seasons.ClockAt(call.Now));
            var month = MonthOf(today);
            if (book.Month == month)
                return book;
            // Only the month right before this one can still be looked at. Keys that were won and not used go on; each month's own are used first.
            var before = MonthOf(today.AddMonths(-1));
            Book[] all = [book with { Last = null, Others = [] }, .. book.Last is { } last ? [last] : (Book[])[], .. book.Others];
            // A book of this month that is found again keeps its days and prizes. Otherwise only
            // won keys go over: with, say, 3 of the month and 2 won, 4 used leave 1 to carry, and
            // 1 used leaves 2, not 4. A new player's book has no month and is dropped by the
            // length test.
            return (
                Array.Find(all, one => one.Month == month) ?? new Book { Month = month, KeysWon = Math.Clamp(book.Keys, 0, book.KeysWon) }
            ) with
            {
                Last = Array.Find(all, one => one.Month == before),
                Others = [.. all.Where(one => one.Month.Length > 0 && one.Month != month && one.Month != before).Take(MostOthers)],
            };
        }

        public Day Open(int number)
        {
            if (!Days.TryGetValue(number, out var day))
                Days[number] = day = new Day { Number = number };
            return day;
        }
    }
}
