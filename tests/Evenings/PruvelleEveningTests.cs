/*
 * Checks that the small reel beside Pruvelle's main reels shows the same symbol after a power cut
 * as before it.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class PruvelleEveningTests
{
    [Fact]
    public void The_jar_beside_the_reels_lies_as_the_player_left_it()
    {
        var evening = new Evening().Sit("Pruvelle");
        // Spins until the symbol isn't zero, so that a reel which merely came back at zero would
        // fail the comparison.
        do
        {
            evening.Spin();
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady);
        } while (Jar(evening) == 0);

        var jar = Jar(evening);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsIn("Pruvelle_MainGame") && evening.IsReady);
        Assert.Equal(jar, Jar(evening));
        evening.Dispose();
    }

    static int Jar(Evening evening) => evening.Stage.World.Scenes.FindAll<SmallReel>()[0].GetWindowSymbols()[0];
}
