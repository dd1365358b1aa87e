/*
 * Wins twice at one bet, goes to another bet and back, then restarts after a power cut, and reads
 * the scoops at each stop, so that a count shared by all bets or lost with the power is found out.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class NepolarEveningTests
{
    [Fact]
    public void Each_bet_has_its_own_glass_which_is_still_as_full_after_a_power_cut()
    {
        var evening = new Evening().Sit("Nepolar");
        evening.Server.Wish = "win";
        for (var wins = 1; wins <= 2; wins++)
        {
            evening.Spin();
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
            Assert.Equal(wins, Scoops(evening));
        }

        evening.Press("+");
        Assert.Equal(0, Scoops(evening));
        evening.Press("−");
        Assert.Equal(2, Scoops(evening));

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsIn("Nepolar_MainGame") && evening.IsReady);
        Assert.Equal(2, Scoops(evening));
        evening.Dispose();
    }

    static int Scoops(Evening evening)
    {
        var glass = evening.Stage.World.Scenes.FindAll<NepolarGlass>()[0];
        // The scoops in view must equal the stored count, so a reading checks the glass as well as
        // the data behind it.
        Assert.Equal(Nepolar_SpDataParameter.Instance.ComboCount, glass.Scoops._pointList.Count(static scoop => scoop.Active));
        return Nepolar_SpDataParameter.Instance.ComboCount;
    }
}
