/*
 * Spins with bets of 100 and 500 in turn, over one roll, and follows the jackpots that the small
 * bet sees.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class PazorilTests
{
    /// <summary>Nobody can fill them with small bets and win them with a large one.</summary>
    [Fact]
    public void Jackpots_grow_with_the_bet_that_fills_them_and_begin_anew_when_won()
    {
        var (rules, roll, chance) = (SlotRules.Of(PazorilSheet.Sheet), new SlotRoll(), new Random(2));
        double[] last = [];
        for (var spin = 0; spin < 4000; spin++)
        {
            var next = roll.Spin(spin % 2 == 0 ? 100 : 500, chance);
            var result = rules.Play(next);
            roll = roll.After(next, result);
            // The larger bets are played but not compared: whatever they add must not show on the
            // next screen of the small bet.
            if (next.Bet != 100)
                continue;
            var (sp, kinds) = (result.Scripts[0].Sp, (int[])result.Scripts[0].Sp["cells_prize_type"]);
            if (last.Length > 0)
                Assert.Equal(last, (double[])sp["jp_cur_screen"]);
            // Prize types count from 1 and tiers from 0. A tier that was won must start again at
            // its JackpotBets times the bet of 100; the others carry their amount over.
            last =
            [
                .. ((double[])sp["jp_next_screen"]).Select(
                    (amount, tier) => kinds.Append((int)sp["bonus_obj"]).Contains(tier + 1) ? PazorilSheet.JackpotBets[tier] * 100 : amount
                ),
            ];
        }
    }
}
