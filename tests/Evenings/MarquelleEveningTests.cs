using SlotModule;

namespace Zelk.Game.Tests;

public sealed class MarquelleEveningTests
{
    /// <summary>A parcel hides the reels below it as long as it lies there, and not longer.</summary>
    [Fact]
    public void Reels_are_seen_again_when_the_large_parcel_is_taken_away()
    {
        using var evening = new Evening().Sit("Marquelle");
        evening.Server.Wish = "large parcel";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        var row = evening.Stage.World.Scenes.FindAll<MarquelleRowPlayer>()[0];
        Assert.Equal((true, 9), (row.EffectReel is not null, Hidden()));
        row.EffectStop();
        Assert.Equal((false, 0), (row.EffectReel is not null, Hidden()));
        Assert.Empty(evening.Stage.Errors);

        static int Hidden() => SlotsMachine.Instance.SlotModule_GetWindowSymbols().Count(static symbol => symbol.Transparent);
    }
}
