/*
 * Plays the VorRishPantry machine: its bonus game behind three doors, and the bean that jumps at a
 * scatter. The first test takes some of the turns, cuts the power, and looks at the restored scene
 * before the remaining turns run to their end. The second sets symbols in the window by hand and
 * starts the effect directly, without a spin.
 */
using System.Numerics;
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class VorRishEveningTests
{
    /// <summary>What was taken is paid. It must not lie there again, and the turns that are left are played to their end.</summary>
    [Theory]
    [InlineData(0, "VorRishPantry_BonusGame")]
    [InlineData(1, "VorRishPantry_BonusGame2")]
    [InlineData(2, "VorRishPantry_BonusGame3")]
    public void Whoever_leaves_the_pantry_finds_it_as_he_left_it(int way, string scene)
    {
        // There is no using here, because the variable later takes the evening that follows the
        // power cut, and that one is disposed of at the end.
        var evening = new Evening().Sit("VorRishPantry");
        evening.Server.Wish = "seven turns";
        evening.Press("SPIN");
        evening.WaitFor("the doors", () => evening.Stage.World.Scenes.FindAll<VorRishBonusSelectPlayer>().Count > 0);
        evening.Stage.Run(0.5);
        evening.Press(evening.Stage.World.Scenes.FindAll<VorRishBonusSelectPlayer>()[0].DoorAnimator[way].Owner.Position);
        evening.WaitForScene(scene);
        // With seven turns wished for, 5 or fewer left means that two are done, and more than 0
        // that something is left to go on with.
        evening.WaitFor(
            "two turns",
            () => GameProxy.Instance.SlotModule_BonusGameResponse is { TotalScore: > 0, BonusChooseData.Times: > 0 and <= 5 },
            60
        );
        var won = GameProxy.Instance.SlotModule_BonusGameResponse!.TotalScore;

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene(scene);
        Assert.Equal(won, GameProxy.Instance.SlotModule_BonusGameResponse!.TotalScore);
        // The list pattern matches only where the scene has exactly one such player, so this check
        // and the next are passed over behind the other doors.
        if (evening.Stage.World.Scenes.FindAll<VorRishJackCPlayer>() is [var cloths])
            Assert.Equal(5, cloths.Cloths.Count(static cloth => cloth.Owner.Active));
        if (evening.Stage.World.Scenes.FindAll<VorRishJackAPlayer>() is [var boxes])
            Assert.All(boxes.Treasures, static box => Assert.False(box.Get<Button>()!.Usable));
        evening.WaitFor("the end", () => evening.IsIn("VorRishPantry_MainGame") && evening.IsReady, 200);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void The_bean_jumps_where_it_lies_in_the_window()
    {
        using var evening = new Evening().Sit("VorRishPantry");
        var bean = evening.Stage.World.Scenes.FindAll<VorRishFeatureGameEffectPlayer>()[0];
        // The neighbours are set to King, so that no scatter that lies there by chance can draw
        // the bean away from cell 7.
        foreach (var cell in (int[])[6, 7, 8])
            SlotsMachine.Instance.SymbolAt(cell).Rank = cell == 7 ? SlotModule_SymbolRank.ScatterB : SlotModule_SymbolRank.King;
        bean.Plaer();
        evening.Stage.Run(0.1);
        Assert.Equal(180, bean._BeanEffectRoot.LocalPosition.Y);
        Assert.Empty(evening.Stage.Errors);
    }
}
