using SlotModule;

namespace Zelk.Game.Tests;

public sealed class PrizeRowEveningTests
{
    [Theory]
    [InlineData("ZELKStar", "rocket", "ZELKStar_BonusGame", "ZELKStar_MainGame")]
    [InlineData("ZELKStar", "free games", "ZELKStar_FreeGame")]
    [InlineData("BrisvaneHeroes", "search", "BrisvaneHeroes_BonusGame", "BrisvaneHeroes_MainGame")]
    [InlineData("BrisvaneHeroes", "free games", "BrisvaneHeroes_FreeGame")]
    public void What_may_be_won_can_be_read_before_the_reels_turn(string title, string wish, params string[] scenes)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Wish = wish;
        evening.Press("SPIN");
        foreach (var scene in scenes)
        {
            evening.WaitForScene(scene);
            Assert.All(evening.Stage.World.Scenes.FindAll<ValueItem>(), static prize => Assert.True(prize.JPScore > 0));
        }
    }
}
