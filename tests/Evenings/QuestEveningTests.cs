/*
 * Plays through a day's quest: finished tasks give keys, the keys open a chest, and after the
 * chest comes a hidden task. Evening.Count enters plays on the server without spinning, and the
 * tests then collect through the buttons in the window. Tasks and Collectable read anew from the
 * scenes what is on view, so their results hold only until the next step. The second test takes
 * the same way but closes the window before the chest has come.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class QuestEveningTests
{
    [Fact]
    public void A_days_tasks_bring_three_keys_a_chest_and_then_the_hidden_task()
    {
        using var evening = new Evening().EnterLobby();
        evening.Count(new Play("1011", 0, 100, 150, IsFree: false), 59);
        evening.Press("Quest");
        evening.WaitFor("Quest of the day");
        Assert.True(evening.Sees("A hidden task waits"));
        Assert.Equal("1", QuestSystemProxy.Instance.GetRoundID);
        // Whatever the day's tasks are, the wins are enough for one of them, and a single game is not enough for another.
        QuestTask.eQuestTaskState[] states = [.. Tasks(evening).Select(static task => task.QuestTaskState)];
        Assert.Contains(QuestTask.eQuestTaskState.eCollect, states);
        Assert.Contains(QuestTask.eQuestTaskState.eProgressing, states);
        Look(evening, "begun");

        // What is asked for a window that is closed meanwhile doesn't open it again.
        QuestSystemProxy.Instance.ShowAgain();
        // Closed right after the request, while its answer is still on its way. Waiting until
        // nothing is expected any more makes sure that the answer has come and still opened
        // nothing.
        evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();
        evening.WaitFor("the answer", () => !evening.Stage.World.MainThread.IsExpecting);
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("Quest of the day"));

        // With these plays as many tasks are finished as there are keys, which the first round of
        // the loop below relies on.
        evening.Count(new Play("1012", 0, 100, 5_000, IsFree: true), 10);
        evening.Count(new Play("1013", 0, 100, 0, IsFree: false), 1);
        var chips = PlayerProxy.Instance.Chip;
        QuestSystemProxy.Instance.ShowQuestMainUI();
        for (var key = 1; key <= Quests.Keys; key++)
        {
            // The number left has to match exactly: with three keys it is 3, then 2, then 1. This
            // keeps a task that was just collected, but whose button is still there, from being
            // clicked twice.
            evening.WaitFor("a task to collect", () =>
                !QuestSystemProxy.Instance.isCollecting && Collectable(evening).Length == Quests.Keys + 1 - key
            );
            Collectable(evening)[0].Click();
            if (key == 2)
                Look(evening, "key");
        }

        evening.WaitFor("Great!");
        evening.Stage.Run(0.8);
        Look(evening, "chest");
        // Read after the tasks are collected and before the button is pressed, so that the rise
        // belongs to the chest.
        var before = PlayerProxy.Instance.Chip;
        evening.Press("Great!");
        evening.WaitFor("the chest's chips in the purse", () => PlayerProxy.Instance.Chip > before);
        // Collectable also counts the hidden task's button. The day's tasks are used up by now, so
        // the one that is left is the hidden one.
        evening.WaitFor("the hidden task", () => Collectable(evening).Length == 1);
        var hidden = evening.Stage.World.Scenes.FindAll<QuestHideTask>()[0];
        // Closing the hidden task only puts it away. ShowAgain has to bring it back with its
        // reward still to be collected.
        hidden.CloseHideTask();
        Assert.Empty(Collectable(evening));
        QuestSystemProxy.Instance.ShowAgain();
        evening.WaitFor("it again", () => Collectable(evening).Length == 1);
        before = PlayerProxy.Instance.Chip;
        Collectable(evening)[0].Click();
        // The test doesn't know which quest the day has, so the amount of any quest's hidden task
        // will do, written with separators as the window shows it.
        evening.WaitFor("what it has brought", () => Array.Exists(Quests.All, quest => evening.Sees($"{quest.Hidden.Chips:N0}")));
        Look(evening, "paid");
        Assert.Equal(before, PlayerProxy.Instance.Chip); // they haven't flown yet
        // Counted from before the first task was collected, so tasks, chest and hidden task
        // together have to bring at least 60,000.
        evening.WaitFor("the chips in the purse", () => PlayerProxy.Instance.Chip >= chips + 60_000);
        // The entrance calls for nothing more, however soon the window is closed.
        evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();
        var entrance = evening.Stage.World.Scenes.FindAll<QuestItem>()[0].Entrance;
        evening.WaitFor("the quest's dot to go out", () => !entrance.Dot.Active);
        Look(evening, "over");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_leaves_before_the_answer_sees_his_chest_all_the_same()
    {
        using var evening = new Evening().EnterLobby();
        evening.Count(new Play("1011", 0, 100, 150, IsFree: false), 59);
        evening.Count(new Play("1012", 0, 100, 5_000, IsFree: true), 10);
        evening.Count(new Play("1013", 0, 100, 0, IsFree: false), 1);
        evening.Press("Quest");
        for (var key = 1; key <= Quests.Keys; key++)
        {
            evening.WaitFor("a task to collect", () =>
                !QuestSystemProxy.Instance.isCollecting && Collectable(evening).Length == Quests.Keys + 1 - key
            );
            // Pressed at its place on the screen, so that, unlike with a direct Click, anything
            // lying above the button would be noticed.
            evening.Press(Collectable(evening)[0].Owner.Position);
        }

        // Nothing is awaited after the last key, so the window closes while that answer may still
        // be out. The chest has to appear without it.
        evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();
        evening.WaitFor("Great!");
        Assert.Empty(evening.Stage.Errors);
    }

    static QuestTask[] Tasks(Evening evening) =>
        [.. evening.Stage.World.Scenes.FindAll<QuestTask>().Where(static task => task.Owner.ActiveInTree)];

    /// <summary>
    /// Gives the buttons that can be pressed now, the day's tasks first and the hidden task after
    /// them. A task without a button yields null, which OfType drops.
    /// </summary>
    static Engine.Button[] Collectable(Evening evening) =>
        [
            .. Tasks(evening)
                .Concat<Engine.Component>(evening.Stage.World.Scenes.FindAll<QuestHideTask>().Where(static task => task.Owner.ActiveInTree))
                .Select(static task => task.Owner.Find<Engine.Button>())
                .OfType<Engine.Button>()
                .Where(static button => button.Owner.ActiveInTree && button.Usable),
        ];

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture($"out/quest-{name}.png");
    }
}
