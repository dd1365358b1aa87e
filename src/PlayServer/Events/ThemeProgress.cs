using Zelk.Sheets;

namespace Zelk.PlayServer;

enum TaskStage
{
    UnderWay,
    Done,
    Collected,
}

/// <summary>What a player has taken of an event's tasks today, and gathered in its season.</summary>
sealed record ThemeProgress : IOfATime<ThemeProgress>
{
    public long Season { get; init; }

    public ThemeProgress? Aside { get; set; }

    long IOfATime<ThemeProgress>.Time => Season;

    public long Day { get; set; }

    public HashSet<string> Taken { get; set; } = [];

    /// <summary>Of the day before, which goes on when the machine's clock was wrong.</summary>
    public long LastDay { get; set; }

    public HashSet<string> TakenLast { get; set; } = [];

    /// <summary>Points, or the strength of all blows.</summary>
    public long Points { get; set; }

    /// <summary>What waits at the season's end is paid.</summary>
    public bool HasPrize { get; set; }

    /// <summary>Each event has a record of its own, by its name.</summary>
    public static ThemeProgress Of(Call call, string theme) => Of(call, call.Uid, theme);

    public static ThemeProgress Of(Turn turn, string uid, string theme)
    {
        var (week, day) = (Seasons.WeekOf(turn.Now).Number, Seasons.DayOf(turn.Now).Number);
        var last = turn.Store.Load<All>(uid).Themes.GetValueOrDefault(theme) ?? new();
        var own = IOfATime<ThemeProgress>.Of(last, week, () => new() { Season = week, Day = day });
        // What is always on begins nothing anew.
        if (theme == Seasons.Tasks)
            own.Points = last.Points;
        if (own.Day != day)
            (own.Day, own.Taken, own.LastDay, own.TakenLast) = (day, own.LastDay == day ? own.TakenLast : [], own.Day, own.Taken);
        return own;
    }

    public void Keep(Call call, string theme)
    {
        var all = call.Store.Load<All>(call.Uid);
        all.Themes[theme] = this;
        call.Store.Save(call.Uid, all);
    }

    public TaskStage StageOf(ThemeTask task, Deeds deeds) =>
        Taken.Contains(task.Id) ? TaskStage.Collected
        : deeds.Since(Day, task.Deed) >= task.Goal ? TaskStage.Done
        : TaskStage.UnderWay;

    /// <summary>The task, once it is done; by then it counts as collected.</summary>
    public ThemeTask? Take(Call call, ThemeTask[] tasks, string id)
    {
        var task = Array.Find(tasks, task => task.Id == id);
        if (task is null || StageOf(task, Deeds.Of(call, call.Uid)) != TaskStage.Done)
            return null;
        Taken.Add(id);
        call.Wallet.Give(Currency.Chip, task.Chips, "theme");
        call.Wallet.Give(Currency.Diamond, task.Diamonds, "theme");
        Vip.GainByEvent(call, 1);
        return task;
    }

    public static bool HasDone(Call call, string theme, ThemeTask[] tasks)
    {
        var (own, deeds) = (Of(call, theme), Deeds.Of(call, call.Uid));
        return Array.Exists(tasks, task => own.StageOf(task, deeds) == TaskStage.Done);
    }

    public static IEnumerable<Goal> Goals(Call call, string theme, string push, ThemeTask[] tasks) =>
        Seasons.IsOn(theme, call.Now) ? tasks.Select(task => new Goal(push, task.Deed, task.Goal, Seasons.DayOf(call.Now).Number)) : [];

    sealed record All : IKept
    {
        public static string KeptAs => "ThemeProgress.All";

        public Dictionary<string, ThemeProgress> Themes { get; init; } = [];
    }
}
