using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What a device remembers beside the player's records.</summary>
public sealed class DeviceMemoryTests
{
    [Fact]
    public void A_wait_is_not_begun_anew_while_it_lasts()
    {
        using var stage = new Stage();
        CaptchaRemainTimeCheck wait = null!;
        var left = new List<double>();
        stage.Show(scene => wait = scene.Add(new CaptchaRemainTimeCheck()));
        wait.OnRemainTime.Add(left.Add);
        wait.CheckRemainTime("code");
        wait.SetRemainTimeBySec(60);
        stage.Run(20);
        wait.SetRemainTimeBySec(60);
        wait.CheckRemainTime();
        Assert.Equal(0, left[0]);
        Assert.InRange(left[1], 38, 41);
    }

    [Fact]
    public void The_first_time_comes_once_whoever_asks()
    {
        using var stage = new Stage();
        var told = new List<string>();
        stage.Show(scene =>
        {
            foreach (var name in (string[])["a", "b"])
            {
                var once = scene.Add(new ApplicationOnceEvent { eventKey = "seen" });
                once.OnNotTriggered.Add(() => told.Add($"{name} first"));
                once.OnTriggered.Add(() => told.Add($"{name} again"));
            }
        });
        foreach (var once in stage.World.Scenes.FindAll<ApplicationOnceEvent>())
            once.CheckTrigger();
        Assert.Equal(["a first", "b again"], told);
    }
}
