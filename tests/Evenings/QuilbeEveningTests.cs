/*
 * Plays one spin with the wish "sky" and follows the sky from visible to switched off while three
 * reels turn wild, counting two events of the flower manager on the way. A second manager, put
 * together from the parts of the first, then shows what happens with nothing to change. Both share
 * the counter of changes, so the second check builds on the result of the first.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class QuilbeEveningTests
{
    /// <summary>The sky that promises three wild reels is there until they are.</summary>
    [Fact]
    public void The_sky_changes_until_its_three_reels_have_come()
    {
        using var evening = new Evening().Sit("Quilbe");
        var sky = evening.Stage.World.Scenes.FindAll<Quilbe_SkyChange>()[0].Sky;
        var (changes, dreams) = (0, 0);
        var flowers = evening.Stage.World.Scenes.FindAll<Quilbe_FlowerManager>()[0];
        flowers._SkyChangeWildPlayer.Add(_ => changes++);
        flowers.BigGoldFlowerEffectEnd.Add(_ => dreams++);
        evening.Server.Wish = "sky";
        evening.Spin();
        evening.WaitFor("the sky", () => sky is { Enabled: true, Alpha: 1 });
        evening.WaitFor("the reels", static () => WildReels() == 3);
        Assert.True(sky.Enabled);
        evening.WaitFor("the end", () => evening.IsReady);
        Assert.Equal((false, 3), (sky.Enabled, WildReels()));
        Assert.Equal((1, 0), (changes, dreams));
        // The range 3..12 takes the nine words at indexes 3 to 11. They are compared whole, so one
        // further flag in a word fails as well as a missing one.
        Assert.All(GameProxy.Instance.ShownResponse!.SCRIPT_DATA_ST[0].scheme[3..12], static word =>
            Assert.Equal(Scheme.StartRoll | Scheme.Score, word)
        );

        // Where no cell is to change, they are through at once.
        var idle = flowers.Owner.Add(
            new Quilbe_FlowerManager
            {
                PinkFlower = flowers.PinkFlower,
                GoldFlower = flowers.GoldFlower,
                SkyChangeEffect = flowers.SkyChangeEffect,
                FlowerTips = flowers.FlowerTips,
                BigEffectRoot = flowers.BigEffectRoot,
                WildSymbolRoot = flowers.WildSymbolRoot,
            }
        );
        idle._Stop.Add(_ => changes++);
        // No time passes between this call and the check, so _Stop has to be raised within the
        // call itself, taking the counter from 1 to 2.
        idle.PlayWildEffect(new());
        Assert.Equal(2, changes);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// One symbol of another rank in its window is enough to leave a reel out.
    /// </summary>
    static int WildReels() =>
        SlotsMachine.Instance.SlotModule_Reels.Count(static reel =>
            reel.GetWindowSymbols().All(static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll)
        );
}
