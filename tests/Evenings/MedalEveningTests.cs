/*
 * Follows a player from his first look at the medals, through earning and collecting them, to the
 * medals of somebody else. It is one long evening in which each part builds on the state the last
 * one left, so the steps can't be put in another order. Rows are read afresh from the scene
 * through Tasks(), and amounts are compared with the diamonds held before the first collecting.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class MedalEveningTests
{
    [Fact]
    public void A_player_collects_what_he_has_reached_and_looks_at_the_medals_of_others()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Medals");
        evening.WaitFor("The regular");
        evening.WaitFor("Still to be won");
        // Nothing may be ready yet, otherwise the medal found later would not prove that the plays
        // below have earned it.
        Assert.False(Tasks().Exists(static task => task.RewardState == AchievementTask.eRewardState.eComplete));
        evening.Stage.World.Scenes.FindAll<AchievementProxy>()[0].Close();

        // The plays are counted on the server's books instead of being spun, which would take far
        // too long for a hundred.
        evening.Count(new Play("1011", 0, 200, 5_000, IsFree: false), 100);
        evening.WaitFor("You have earned a medal!");
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/medals-new.png");
        evening.WaitFor("the red dot", static () => PlayerProxy.Instance.PlayerRedDotData.achievement);
        evening.Press("Medals");
        evening.WaitFor("a medal to collect", () =>
            Tasks().Exists(static task => task.RewardState == AchievementTask.eRewardState.eComplete)
        );
        Look("own");
        evening.Stage.Run(1);
        // Looking at the list is not enough to put out the red dot, as there is still a medal to
        // collect.
        Assert.True(PlayerProxy.Instance.PlayerRedDotData.achievement);
        // Without scrolling to it.
        Assert.Contains(evening.Stage.World.Scenes.FindAll<AchievementElement>()[0].Owner.FindAll<AchievementTask>(), static task =>
            task.RewardState == AchievementTask.eRewardState.eComplete
        );
        var before = PlayerProxy.Instance.Dimond;
        evening.Press(
            Tasks().Find(static task => task.RewardState == AchievementTask.eRewardState.eComplete)!.Owner.Find<Button>()!.Owner.Position
        );
        evening.WaitFor("the diamonds", () => PlayerProxy.Instance.Dimond == before + 3);
        Look("collected");

        // A row can collect its own, too.
        var next = Tasks().Find(static task => task.AchievementTaskData.IsWaiting)!;
        // Asks for the row directly, without its button. What this medal pays is left open, so any
        // gain beyond the first 3 diamonds will do.
        AchievementProxy.Instance.rpcGetReward(next);
        evening.WaitFor("its diamonds", () => PlayerProxy.Instance.Dimond > before + 3);
        Assert.Equal(1, next.AchievementTaskData.isCollect);
        evening.Stage.World.Scenes.FindAll<AchievementProxy>()[0].Close();

        OtherProfileWindow.Open("1000003");
        evening.WaitFor("Add friend");
        evening.Stage.World.Scenes.FindAll<OtherProfileInfoRequest>()[0].ClickAchievement();
        // The window is the same for all players, so the name tells when his answer has replaced
        // the player's own medals.
        evening.WaitFor("his medals", static () => AchievementProxy.Instance.AchievementMain.topData.nickName == "Yuki");
        Look("other");
        Assert.False(Tasks().Exists(static task => task.RewardState == AchievementTask.eRewardState.eComplete));

        // The same row, with less to say of another group.
        evening.Server.Faults.Plan(
            "/api/achievement/getDetail",
            Fault.Say(
                new
                {
                    data = new
                    {
                        achievement = new[]
                        {
                            new
                            {
                                title = "Rare deeds",
                                tasks = Enumerable
                                    .Range(1, 4)
                                    .Select(static task => new { taskId = $"{task}", title = $"Rare deed {task}" }),
                            },
                        },
                    },
                }
            )
        );
        AchievementProxy.Instance.InitializeSelf();
        evening.WaitFor("Rare deed 4");
        Look("few");
        // Rows that are no longer needed may remain in the scene switched off, so only active ones
        // are counted, in their order.
        Assert.Equal(
            ["1", "2", "3", "4"],
            Tasks().Where(static task => task.Owner.ActiveInTree).Select(static task => task.AchievementTaskData.taskId)
        );
        // A picture here would be one left over from an earlier group.
        Assert.Null(evening.Stage.World.Scenes.FindAll<AchievementElement>()[0].Owner.FindObject("Icon")!.Get<Image>()!.Sprite);
        Assert.Empty(evening.Stage.Errors);

        List<AchievementTask> Tasks() => evening.Stage.World.Scenes.FindAll<AchievementTask>();

        void Look(string name)
        {
            evening.Stage.Run(0.8);
            evening.Stage.SavePicture($"out/medals-{name}.png");
        }
    }
}
