/*
 * Checks how a ranking line names and cuts its value, then uses a dialog with a list of tasks and
 * a ranking board as a player would. The second test builds both in one dialog, fills them, lets
 * the stage run and presses buttons and names. Two lists, one of collected task ids and one of
 * player ids asked for, record what the callbacks tell, so the callbacks have to be attached
 * before the presses.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What all events are shown with.</summary>
public sealed class EventShapeTests
{
    /// <summary>What a ranking ranks by stands at the end of its lines, and the rest below the names.</summary>
    [Theory]
    [InlineData("gold", "gold", 10.9, "gold 10")]
    [InlineData("gold", "goldWin", 2500, "gold 2,500")]
    [InlineData("gold", "jpWin", 7_000_000_000, "gold 7,000,000,000")]
    [InlineData("lvInc", "lvInc", 12, "lvInc 12")]
    [InlineData("gold", "lvInc", 12, "lvInc 12")]
    public void A_ranking_shows_what_it_ranks_by(string type, string key, double value, string shown)
    {
        // The key that is found counts as well as the type asked for: goldWin is shown as gold,
        // yet lvInc stays lvInc even when gold was asked for. N0 alone would round 10.9 to 11, so
        // the 10 expected there means that reading cuts the fraction off.
        var row = RankDetailItem.Read(new() { ["rank"] = 1, [key] = value }, type);
        Assert.Equal(shown, $"{row.ValueType} {row.Value:N0}");
    }

    [Fact]
    public void Tasks_can_be_collected_once_they_are_done_and_a_board_leads_to_the_own_place()
    {
        using var evening = new Evening().EnterLobby();
        var scene = evening.Stage.World.Scenes.Find("Managers")!.Parent ?? evening.Stage.World.Scenes.Find("Managers")!;
        var dialog = Dialog.Build(scene, "settings.codes", 1240, 640);
        TaskState[] tasks =
        [
            new("a", "Play 20 spins", TaskStage.Done, 20, 20, new Reward("🪙", 2000), new Reward("💎", 1)),
            new("b", "Win in ten different games", TaskStage.UnderWay, 3, 10, new Reward("🪙", 30_000)),
            new("c", "Come back tomorrow", TaskStage.Collected, 1, 1, new Reward("🎫", 5)),
        ];
        var collected = new List<string>();
        var rows = dialog.Panel.Rows<TaskState>(-262, -40, 660, 480, TaskRow.Height, "rank.none", row =>
            TaskRow.Build(row, 624, task => collected.Add(task.Id))
        );
        var board = RankBoard.Build(dialog.Panel, 336, -40, 500, 480);
        dialog.Open();
        rows.Show(tasks);
        var lines = Enumerable
            .Range(1, 100)
            .Select(static i => new RankLine(
                i,
                i == 60 ? PlayerProxy.Instance.Id : $"{1_000_000 + i}",
                i == 60 ? "Me" : $"Player {i}",
                "",
                $"🪙 {(101 - i) * 12_345:N0}"
            ))
            .ToArray();
        board.Show(lines, lines[59]);
        evening.Stage.Run(1.5);
        evening.Stage.SavePicture("out/event-shapes.png");
        Assert.True(evening.Sees("3 / 10"));
        // Each button found is pressed, yet only a is collected: b stands at 3 of 10 and c has
        // been collected before.
        foreach (var button in rows.Owner.FindAll<Button>())
            button.Click();
        Assert.Equal(["a"], collected);

        var asked = new List<string>();
        board.OnPlayer.Add(asked.Add);
        evening.Press("Player 2");
        Assert.False(evening.Sees("Player 59"));
        // Rank 59 is out of sight until a press on the own line, rank 60, brings the board there.
        // That press adds no id to asked, which is why two are expected after three presses.
        evening.Press("Me");
        evening.WaitFor("Player 59");
        evening.Press("Player 59");
        Assert.Equal(["1000002", "1000059"], asked);
        Assert.Empty(evening.Stage.Errors);
    }
}
