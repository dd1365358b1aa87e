/*
 * Counts the spins of the current week and lets a player with a VIP level collect chips once they
 * reach the threshold. StatusOf and Done work from the kept record, the level and the deeds, and
 * both the answer after a spin and the detail show their results. Collect checks the same two,
 * marks the week and sends the chips by mail.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Something for those who have a VIP level: a week's spins bring chips by mail, more with each level.</summary>
static class VipReward
{
    const int Spins = 300,
        ChipsPerLevel = 20_000,
        LevelNeeded = 1;

    const int Open = 1,
        Locked = 2,
        Collected = 3;

    public const string Id = "vip";

    public static object AfterASpin(Call call) =>
        new
        {
            eventId = Id,
            type = Id,
            provider = Id,
            data = new { value = Done(call), status = StatusOf(call) },
        };

    [Post("/api/activity/vipReward/detail")]
    static object Detail(Call call)
    {
        var week = Seasons.WeekOf(call.Now);
        return new
        {
            threshold = Spins,
            value = Done(call),
            title = call.Say("vipReward.title"),
            content = call.Say("vipReward.info"),
            status = StatusOf(call),
            lockMsg = call.Say("vipReward.lock"),
            restart = true,
            remaining = week.Left(call.Now),
        };
    }

    [Post("/api/activity/vipReward/collect")]
    public static object Collect(Call call)
    {
        // Open says only that the week isn't collected and the level suffices; the spins need a
        // test of their own.
        if (StatusOf(call) != Open || Done(call) < Spins)
            return call.Refuse("518.001", "vipReward.notYet");
        // The old week moves to WeekBefore, so after collecting in 10 and 11 a clock set back to
        // 10 still finds it collected.
        call.Store.Save(call.Uid, new Taken { Week = Seasons.WeekOf(call.Now).Number, WeekBefore = call.Store.Load<Taken>(call.Uid).Week });
        // Level 3 brings 60,000.
        var chips = ChipsPerLevel * call.Player.Vip;
        Mails.Send(call, call.Uid, new("vipReward.title", "vipReward.letter") { Chip = chips });
        return new { message = call.Say("vipReward.sent"), chip = chips };
    }

    static int StatusOf(Call call) =>
        call.Store.Load<Taken>(call.Uid).IsOf(Seasons.WeekOf(call.Now).Number) ? Collected
        : call.Player.Vip < LevelNeeded ? Locked
        : Open;

    /// <summary>
    /// Counts from the day on which the week began and stops at 300, so the value never passes the
    /// threshold.
    /// </summary>
    static long Done(Call call) =>
        Math.Min(Spins, Deeds.Of(call, call.Uid).Since(Seasons.DayOf(Seasons.WeekOf(call.Now).Begins).Number, Deed.Spins));

    sealed record Taken : IKept
    {
        public static string KeptAs => "VipReward.Taken";

        public long Week { get; init; }

        /// <summary>The machine's clock may have been wrong for a while.</summary>
        public long WeekBefore { get; init; }

        public bool IsOf(long week) => week == Week || week == WeekBefore;
    }
}
