/*
 * Checks spins played with a wish, a named moment that the result should contain. One test
 * compares the reported miss with the moments really present; the other wishes again and again
 * while a player's state builds up from spin to spin.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class WishTests
{
    [Theory]
    [InlineData("Brisvane", "ring+free games", false)]
    [InlineData("Brisvane", "nothing+win", true)]
    [InlineData("Kevrano", "calabashes+free games", false)]
    [InlineData("Lumo38", "street jackpot", false)]
    public void What_is_wished_for_comes_or_is_said_to_be_missed(string name, string wish, bool isMissed)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var rules = SlotRules.Of(sheet);
        var result = rules.Play(new SlotSpin(SlotGame.Main, sheet.Bets[0], new Random(1)), wish, out var wasMissed);
        Assert.Equal(isMissed, wasMissed);
        // A plus joins moments that must all hold in the same result. "nothing+win" contradicts
        // itself, so it has to be reported as missed.
        Assert.Equal(!isMissed, wish.Split('+').All(moment => rules.Moments[moment](result)));
    }

    /// <summary>Some moments can't come in the very next spin, since that is settled already.</summary>
    [Theory]
    [InlineData("Suvalric", "replay")]
    [InlineData("Suvalric", "promise")]
    [InlineData("Nepolar", "all crowns")]
    public void A_wish_never_fails_whatever_the_player_has_gathered(string name, string wish)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var (rules, roll, chance) = (SlotRules.Of(sheet), new SlotRoll(), new Random(1));
        for (var spins = 0; spins < 3000; spins++)
        {
            var spin = roll.Spin(sheet.Bets[0], chance);
            if (spins % 10 == 0)
            {
                // Every tenth spin, 300 in all, is also tried with the wish. That result is
                // dropped; the state goes on from the play without a wish below.
                rules.Play(spin, wish, out var isMissed);
                Assert.False(isMissed);
            }

            roll = roll.After(spin, rules.Play(spin));
        }
    }
}
