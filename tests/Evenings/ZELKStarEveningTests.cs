/*
 * Seats an evening at ZELKStar, starts the shots with TestPlay and counts the AnimationEffects
 * under both roots: one on each side after 0.2 seconds, none 0.1 seconds after DespawnEffect, and
 * no error on the stage.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class ZELKStarEveningTests
{
    [Fact]
    public void Shots_come_from_both_sides_until_nobody_wants_to_see_them()
    {
        using var evening = new Evening().Sit("ZELKStar");
        var shots = evening.Stage.World.Scenes.FindAll<ZELKStarPayResultSpecialPlayer>()[0];
        shots.TestPlay();
        evening.Stage.Run(0.2);
        Assert.Equal((1, 1), Flying());
        shots.DespawnEffect();
        evening.Stage.Run(0.1);
        Assert.Equal((0, 0), Flying());
        Assert.Empty(evening.Stage.Errors);

        (int, int) Flying() => (shots._leftRoot.FindAll<AnimationEffect>().Count, shots._rightRoot.FindAll<AnimationEffect>().Count);
    }
}
