/*
 * Shows the standing theme tasks and pays for them, with the progress held in a ThemeProgress for
 * Seasons.Tasks. A collected task adds its points to a running total, and passing a multiple of
 * PointsForAChest sends a chest by mail. The page's request and CollectAll share the private
 * Collect, which takes the task, adds points, keeps the progress and answers with a fresh
 * description.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The theme tasks, which are always on: their points fill a chest that comes by mail.</summary>
static class DailyTasks
{
    [SetsGoals]
    static IEnumerable<Goal> Goals(Call call) => ThemeProgress.Goals(call, Seasons.Tasks, "themeTask", ThemeTasks.Daily);

    [AddsTo("/api/theme/list", "task")]
    static object IsOn(Call call) => Seasons.IsOn(Seasons.Tasks, call.Now);

    [Get("/api/theme/task/checkCollect")]
    static object Check(Call call) => new { checkData = ThemeProgress.HasDone(call, Seasons.Tasks, ThemeTasks.Daily) };

    [Get("/api/theme/task/detail")]
    static object Detail(Call call) => Describe(call, ThemeProgress.Of(call, Seasons.Tasks));

    [Post("/api/theme/task/collectReward")]
    static object Collect(Call call) => Collect(call, call.Body.Text("taskId"));

    /// <summary>
    /// Each call loads and keeps the progress itself, so points add up from one task to the next.
    /// Refusals are returned, not thrown, and are dropped here, so an unfinished task doesn't stop
    /// the rest.
    /// </summary>
    public static void CollectAll(Call call) => Array.ForEach(ThemeTasks.Daily, task => Collect(call, task.Id));

    static object Collect(Call call, string id)
    {
        var own = ThemeProgress.Of(call, Seasons.Tasks);
        // Only what is done can be pressed: if it isn't, the page shows yesterday's tasks.
        if (own.Take(call, ThemeTasks.Daily, id) is not { } task)
            return call.Refuse("522.001", "lesson.over");
        // Whole chests are counted before and after the points are added, and a rise means that a
        // threshold was passed. With 100 points for a chest, going from 90 to 110 turns 0 into 1
        // and sends the mail, while going from 110 to 130 stays at 1.
        var chests = own.Points / ThemeTasks.PointsForAChest;
        own.Points += task.Points;
        if (own.Points / ThemeTasks.PointsForAChest > chests)
            Mails.Send(
                call,
                call.Uid,
                new("theme.chest", "theme.chestText")
                {
                    Kind = "treasureBox",
                    TreasureLevel = 2,
                    Chip = ThemeTasks.ChestChips,
                    Scraps = [2, 1],
                }
            );
        // Until this call the new points exist only in the loaded record, so it has to follow the
        // change to Points.
        own.Keep(call, Seasons.Tasks);
        return Describe(call, own);
    }

    static object Describe(Call call, ThemeProgress own)
    {
        // Deeds count from the progress's own day, and the shown value stops at the goal. Points
        // are never reduced here when a chest is sent, so the page gets the remainder: 110 points
        // with 100 for a chest show as 10.
        var deeds = Deeds.Of(call, call.Uid);
        return new
        {
            tasks = ThemeTasks.Daily.Select(task => new
            {
                taskId = task.Id,
                title = call.Say(task.Name),
                status = (int)own.StageOf(task, deeds),
                threshold = task.Goal,
                value = Math.Min(task.Goal, deeds.Since(own.Day, task.Deed)),
                type = (int)task.Deed,
                reward = new
                {
                    gold = 0,
                    chip = task.Chips,
                    diamond = task.Diamonds,
                    treasureType = "",
                    treasureLevel = -1,
                    themeEventPoint = task.Points,
                },
            }),
            playerData = new
            {
                themeEventPoint = own.Points % ThemeTasks.PointsForAChest,
                themeEventThreshold = ThemeTasks.PointsForAChest,
            },
            assetInfo = call.Wallet.Describe(),
        };
    }
}
