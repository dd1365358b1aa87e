/*
 * Plays five titles from the main game on, handing the roll from spin to spin so that bonus games
 * come up as they do in play. Each of 300 bonus games must end with a win.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class RingTests
{
    [Theory]
    [InlineData("Brisvane")]
    [InlineData("Fomarel")]
    [InlineData("Lotravi")]
    [InlineData("Mapesco")]
    [InlineData("Pruvelle")]
    public void Nobody_leaves_the_ring_with_nothing(string name)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var (rules, roll, chance, won, games) = (SlotRules.Of(sheet), new SlotRoll(), new Random(1), 0L, 0);
        while (games < 300)
        {
            var spin = roll.Spin(sheet.Bets[0], chance);
            var result = rules.Play(spin);
            roll = roll.After(spin, result);
            if (spin.Game != SlotGame.Bonus)
                continue;
            // Wins of bonus rounds alone are summed, and judged once After leaves no round to
            // play.
            won += result.Win;
            if (roll.RoundsLeft > 0)
                continue;
            Assert.True(won > 0);
            (won, games) = (0, games + 1);
        }
    }
}
