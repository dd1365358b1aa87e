/*
 * Plays Hulmaze with the lowest choice of lines, then restarts the evening to see that the choice
 * was kept.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class HulmazeEveningTests
{
    [Fact]
    public void Who_plays_fewer_lines_wins_on_these_and_finds_them_again()
    {
        // ComeBackAfterPowerCut returns the evening to go on with, and a using variable can't be
        // reassigned, hence the Dispose at the end.
        var evening = new Evening().Sit("Hulmaze");
        Lines(evening).Choose(0);
        for (var spin = 0; spin < 6; spin++)
        {
            evening.Server.Wish = "win";
            evening.Spin();
            evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
            // Choice 0 plays five lines, indexes 0 to 4.
            Assert.All(GameProxy.Instance.SlotModule_Response!.LinePayResults, static line => Assert.InRange(line.LineIndex, 0, 4));
            evening.AssertSameAsServer();
        }

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Hulmaze_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.Equal(0, Lines(evening).Choice);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static HulmazeLines Lines(Evening evening) => evening.Stage.World.Scenes.FindAll<HulmazeLines>()[0];
}
