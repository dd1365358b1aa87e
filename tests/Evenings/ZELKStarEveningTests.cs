using SlotModule;

namespace Zelk.Game.Tests;

public sealed class ZELKStarEveningTests
{
    [Theory]
    [InlineData("rocket", "ZELKStar_BonusGame", "ZELKStar_MainGame")]
    [InlineData("free games", "ZELKStar_FreeGame")]
    public void What_the_tanks_hold_can_be_read_before_the_reels_turn(string wish, params string[] scenes)
    {
        using var evening = new Evening().Sit("ZELKStar");
        evening.Server.Wish = wish;
        evening.Press("SPIN");
        foreach (var scene in scenes)
            evening.WaitForScene(scene);
        Assert.All(evening.Stage.World.Scenes.FindAll<ZELKStar_Random_JpItemInfomation>(), static tank => Assert.True(tank.JPScore > 0));
    }
}
