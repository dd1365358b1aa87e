using SlotModule;

namespace Zelk.Game.Tests;

public sealed class ZELKStarEveningTests
{
    [Fact]
    public void What_the_tanks_hold_can_also_be_read_after_a_flight()
    {
        using var evening = new Evening().Sit("ZELKStar");
        evening.Server.Wish = "rocket";
        evening.Press("SPIN");
        evening.WaitForScene("ZELKStar_BonusGame");
        evening.WaitForScene("ZELKStar_MainGame");
        Assert.All(evening.Stage.World.Scenes.FindAll<ZELKStar_Random_JpItemInfomation>(), static tank => Assert.True(tank.JPScore > 0));
    }
}
