using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SuvalricTests
{
    /// <summary>A hand that keeps to the order, one that stops the wrong reel first, and one that errs later.</summary>
    [Theory]
    [InlineData(0, 0.95)]
    [InlineData(1, 0.62)]
    [InlineData(2, 0.63)]
    public void What_comes_back_hangs_on_the_players_hand_and_each_game_ends_as_it_was_told(int hand, double expected)
    {
        var (rules, chance, roll, board) = (SlotRules.Of(SuvalricSheet.Sheet), new Random(5), new SlotRoll(), "");
        long paid = 0,
            won = 0,
            bonus = 0;
        SlotOutcome[] told = [];
        for (var game = 0; game < 300_000; game++)
        {
            var spin = roll.Spin(3, chance, hand) with { Board = board };
            var (price, result) = (rules.PriceOf(spin), rules.Play(spin));
            (paid, won) = (paid + price, won + result.Win);
            // The cabinet takes the bet off what the bonus has won, and adds what the game pays.
            bonus = (int)result.Scripts[0].Sp["cur_screen"] >= 8 ? bonus + result.Win - price : 0;
            Assert.Equal(bonus, result.Scripts[0].Sp["bonus_total_win"]);
            if (told.Length > 0)
            {
                Assert.Equal(told[hand].Window, result.Scripts[0].Window);
                Assert.Equal(told[hand].Win, result.Win);
            }

            (roll, told) = (roll.After(spin, result), result.Announced);
        }

        Assert.InRange(won / (double)paid, expected - 0.025, expected + 0.025);
    }
}
