using SlotModule;

namespace Zelk.Game.Tests;

public sealed class AravostEveningTests
{
    /// <summary>The server goes on paying frozen cells as wild, so whoever comes back must see the ice where it was.</summary>
    [Fact]
    public void Ice_stays_on_its_cells_until_the_free_games_end()
    {
        var evening = new Evening().Sit("Aravost");
        int[] ice = [];
        for (var series = 0; ice.Length == 0; series++)
        {
            Assert.True(series < 9, "nothing has frozen");
            evening.WaitFor("the machine", () => evening.IsIn("Aravost_MainGame") && evening.IsReady, 400);
            evening.Server.Wish = "free games";
            evening.Press("SPIN");
            evening.WaitForScene("Aravost_FreeGame");
            evening.WaitFor("ice", () => (ice = Ice(evening)).Length > 0 || evening.Scene != "Aravost_FreeGame", 400);
        }

        evening.WaitFor("all of it", () => !GameProxy.IsInSloting || GameProxy.Instance.SlotModule_FreeGameResponse!.DllIndex > 0);
        ice = Ice(evening);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Aravost_FreeGame");
        Assert.Superset(ice.ToHashSet(), Ice(evening).ToHashSet());
        Assert.All(Ice(evening), static cell => Assert.Equal(SlotModule_SymbolRank.WildAll, SlotsMachine.Instance.SymbolAt(cell).Rank));
        evening.WaitFor("the end", () => evening.IsIn("Aravost_MainGame") && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static int[] Ice(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Aravost_FeaturePayResultPlayer>() is [var player, ..] ? player.IceIndex : [];
}
