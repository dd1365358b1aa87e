using SlotModule;

namespace Zelk.Game.Tests;

public sealed class AzulbeckEveningTests
{
    /// <summary>The gauge falls with the next spin only, and whoever has been away sees it as he left it.</summary>
    [Fact]
    public void The_water_stands_as_high_as_before_a_power_cut()
    {
        var evening = new Evening().Sit("Azulbeck");
        evening.Server.Wish = "falls";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady);
        var (height, times) = (Azulbeck_MonoSingletonData.Instance.Row_Index, Azulbeck_MonoSingletonData.Instance.CurrentMulti);
        Assert.True(height > 0 && times > 1);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsIn("Azulbeck_MainGame") && evening.IsReady);
        Assert.Equal((height, times), (Azulbeck_MonoSingletonData.Instance.Row_Index, Azulbeck_MonoSingletonData.Instance.CurrentMulti));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }
}
