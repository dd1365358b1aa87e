/*
 * Picks the day's quest from a fixed list by day number, shows how far a player has come and pays
 * for what is done. Nothing about the quest itself is stored: a Progress record keeps the task ids
 * taken on a Day, and keys and stages are worked out from those ids and the player's counted
 * deeds. List only reads. Both the page's collectReward and CollectAll end in the private Collect,
 * which checks the stage, records the id, pays and saves.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The quest of the day: three tasks with a key each, a chest that opens with the third, and a hidden task behind it.</summary>
static class DailyQuest
{
    /// <summary>On Sundays every task pays as many times.</summary>
    const int SundayBonus = 2;

    const string Round = "1";

    /// <summary>
    /// Yields goals for the ordinary tasks only, so the hidden task is not given away here.
    /// </summary>
    [SetsGoals]
    static IEnumerable<Goal> Goals(Call call)
    {
        var today = Seasons.DayOf(call.Now).Number;
        return Of(today).Tasks.Select(task => new Goal("questDone", task.Deed, task.Goal, today, call.Say(task.Name)));
    }

    [Post("quests.getList")]
    static object List(Call call)
    {
        // The chest's status goes straight from 0 to 2, because Collect pays the chest together
        // with the key that completes it, so there is no moment when it waits to be opened. Shown
        // values are capped at the goal: 14 deeds towards a goal of 10 show as 10.
        var (day, own, deeds) = (Seasons.DayOf(call.Now), Progress.Of(call), Deeds.Of(call, call.Uid));
        var (quest, bonus) = (Of(day.Number), BonusOf(day));
        return new
        {
            name = call.Say(quest.Name),
            identifyKey = quest.Key,
            bonusTime = bonus > 1 ? day.Left(call.Now) : 0,
            bonus,
            refreshTime = day.Left(call.Now),
            questId = $"{day.Number}",
            roundId = Round,
            normalTasks = quest.Tasks.Select(task => new
            {
                taskId = task.Id,
                status = (int)own.StageOf(task, deeds),
                threshold = task.Goal,
                value = Math.Min(deeds.Since(day.Number, task.Deed), task.Goal),
                reward = new { chip = task.Chips },
            }),
            hideTask = new
            {
                taskId = quest.Hidden.Id,
                status = (int)own.StageOf(quest.Hidden, deeds),
                isLock = own.Keys < Quests.Keys ? 1 : 0,
                threshold = quest.Hidden.Goal,
                value = Math.Min(deeds.Since(day.Number, quest.Hidden.Deed), quest.Hidden.Goal),
            },
            box = new
            {
                needKey = Quests.Keys,
                curKey = own.Keys,
                status = own.Keys < Quests.Keys ? 0 : 2,
                type = (int)(day.Number % Quests.All.Length),
            },
        };
    }

    [Post("quests.collectReward")]
    static object Collect(Call call) =>
        // A page that was open over midnight shows yesterday's quest.
        call.Body.Text("questId") == $"{Seasons.DayOf(call.Now).Number}"
            ? Collect(call, call.Body.Text("taskId"))
            : call.Refuse("515.001", "quest.over");

    public static void CollectAll(Call call)
    {
        // Unfinished tasks come back as a returned refusal, which is dropped here, so the loop
        // goes on. Each round loads the progress anew and sees the keys of the rounds before, so
        // the order of All decides whether the hidden task can be paid in the same pass.
        foreach (var task in Of(Seasons.DayOf(call.Now).Number).All)
            Collect(call, task.Id);
    }

    static object Collect(Call call, string id)
    {
        var (day, own) = (Seasons.DayOf(call.Now), Progress.Of(call));
        var quest = Of(day.Number);
        var task = quest.All.FirstOrDefault(task => task.Id == id);
        // An unknown id, a task under way and one already collected are refused alike, so a
        // repeated request pays nothing.
        if (task is null || own.StageOf(task, Deeds.Of(call, call.Uid)) != TaskStage.Done)
            return call.Refuse("515.001", "quest.over");
        // This must come before the chest test, since Keys is counted from Taken and has to
        // include the task just collected.
        own.Taken.Add(task.Id);
        var (bonus, isHidden) = (BonusOf(day), task == quest.Hidden);
        // Equality holds just once, at the ordinary task that brings the last key. The hidden task
        // adds no key, so without the first test it would open the chest again.
        var opens = !isHidden && own.Keys == Quests.Keys;
        // The bonus multiplies the task's chips but not the chest's: on a Sunday a task of 100
        // pays 200, plus ChestChips as they stand.
        var paid = task.Chips * bonus;
        call.Wallet.Give(Currency.Chip, paid + (opens ? Quests.ChestChips : 0), "quest");
        if (opens)
            Tickets.Give(call, call.Uid, Quests.ChestTickets, "quest.title");
        call.Store.Save(call.Uid, own);
        // The final flag is worked out after the id was added, so it can be set by the hidden task
        // that this very key has unlocked.
        return new
        {
            isbox = opens ? 1 : 0,
            chip = opens ? Quests.ChestChips : task.Chips,
            bonus,
            bonusChip = paid,
            key = isHidden ? 0 : 1,
            ticket = opens ? Quests.ChestTickets : 0,
            questOver = own.Taken.Count == quest.Tasks.Length + 1 ? 1 : 0,
            collect = quest.All.Any(other => own.StageOf(other, Deeds.Of(call, call.Uid)) == TaskStage.Done) ? 1 : 0,
            assetInfo = call.Wallet.Describe(),
        };
    }

    /// <summary>
    /// Days run through the list in turn: with 7 quests, day 20 gives index 6 and day 21 gives
    /// index 0. Changing the list's length or order changes which quest a day has.
    /// </summary>
    static QuestSheet Of(long day) => Quests.All[day % Quests.All.Length];

    static int BonusOf(Season day) => Seasons.ClockAt(day.Begins).DayOfWeek == DayOfWeek.Sunday ? SundayBonus : 1;

    /// <summary>What a player has taken of a day's quest.</summary>
    sealed record Progress : IKept, IOfATime<Progress>
    {
        public static string KeptAs => "DailyQuest.Progress";

        public long Day { get; init; }

        public Progress? Aside { get; set; }

        long IOfATime<Progress>.Time => Day;

        public HashSet<string> Taken { get; init; } = [];

        /// <summary>
        /// Only ids of that day's ordinary tasks count, so a collected hidden task leaves the
        /// number as it was.
        /// </summary>
        public int Keys => Taken.Count(id => DailyQuest.Of(Day).Tasks.Any(task => task.Id == id));

        public static Progress Of(Call call)
        {
            var today = Seasons.DayOf(call.Now).Number;
            return IOfATime<Progress>.Of(call.Store.Load<Progress>(call.Uid), today, () => new() { Day = today });
        }

        /// <summary>
        /// Taken is asked first, so a collected task stays collected whatever its deeds say. The
        /// hidden task has two conditions: with its goal reached but a key missing it is still
        /// under way.
        /// </summary>
        public TaskStage StageOf(QuestTaskSheet task, Deeds deeds) =>
            Taken.Contains(task.Id) ? TaskStage.Collected
            : deeds.Since(Day, task.Deed) < task.Goal || task == DailyQuest.Of(Day).Hidden && Keys < Quests.Keys ? TaskStage.UnderWay
            : TaskStage.Done;
    }
}
