namespace Zelk.PlayServer;

/// <summary>
/// What a player has done and not collected when his day ends is his all the same: it is collected for him as if he had pressed just
/// before midnight, and a letter tells him.
/// </summary>
static class LateCollection
{
    [BeginsDay]
    static void Collect(Call call)
    {
        var today = Seasons.DayOf(call.Now).Number;
        var last = Deeds.Of(call, call.Uid).Days.Keys.Where(day => day < today).DefaultIfEmpty().Max();
        // Once for each day, also where the machine's clock was wrong for a while.
        if (last <= call.Store.Load<Done>(call.Uid).Day)
            return;
        call.Store.Save(call.Uid, new Done { Day = last });
        var (chips, diamonds) = (call.Wallet[Currency.Chip], call.Wallet[Currency.Diamond]);
        call.At(Seasons.MidnightOf(last + 1) - 1, () =>
        {
            DailyQuest.CollectAll(call);
            DailyLesson.CollectAll(call);
            DailyTasks.CollectAll(call);
            Siege.CollectAll(call);
            Words.CollectAll(call);
            VipReward.Collect(call);
        });
        (chips, diamonds) = (call.Wallet[Currency.Chip] - chips, call.Wallet[Currency.Diamond] - diamonds);
        if (chips + diamonds > 0)
            Mails.Send(
                call,
                call.Uid,
                new("late.title", "late.text") { Words = [$"🪙 {chips:N0}{(diamonds > 0 ? $"   💎 {diamonds:N0}" : "")}"] }
            );
    }

    sealed record Done : IKept
    {
        public static string KeptAs => "LateCollection.Done";

        public long Day { get; init; }
    }
}
