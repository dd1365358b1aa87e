using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class YlvaneTests
{
    /// <summary>Whoever raises his bet in the middle of a gale gains nothing by it, and its spins cost nothing.</summary>
    [Fact]
    public void A_gale_is_played_for_the_bet_that_began_it()
    {
        var rules = SlotRules.Of(YlvaneSheet.Sheet);
        var (chance, roll) = (new Random(3), new SlotRoll());
        var first = roll.Spin(100, chance);
        roll = roll.After(first, rules.Play(first, "gale", out _));
        for (var left = YlvaneSheet.GaleSpins - 1; left > 0; left--)
        {
            var spin = roll.Spin(10_000, chance);
            Assert.Equal((0, 100, true), (rules.PriceOf(spin), rules.BetOf(spin), rules.IsOwing(spin)));
            // Free games of such a spin are played elsewhere.
            roll = roll.After(spin, rules.Play(spin with { Bet = rules.BetOf(spin) })) with { FreeLeft = 0 };
        }

        var next = roll.Spin(10_000, chance);
        Assert.Equal((10_000, 10_000, false), (rules.PriceOf(next), rules.BetOf(next), rules.IsOwing(next)));
    }
}
