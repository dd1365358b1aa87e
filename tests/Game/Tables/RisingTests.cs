using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class RisingTests
{
    /// <summary>The next round can hide a hand while its win still rises above it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mark_that_rises_is_gone_after_its_time_also_where_its_place_was_hidden(bool isHidden)
    {
        using var stage = new Stage();
        var place = stage.Show(static _ => { });
        place.Rise("+290");
        stage.Run(0.5);
        Assert.Equal("+290", Assert.Single(place.FindAll<Label>()).Text);
        place.Active = !isHidden;
        stage.Run(1.5);
        place.Active = true;
        stage.Step();
        Assert.Empty(place.FindAll<Label>());
    }
}
