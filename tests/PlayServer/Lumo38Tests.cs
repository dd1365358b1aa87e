using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class Lumo38Tests
{
    /// <summary>Nobody can gather it with small bets and play it with a large one, or lose it by choosing another.</summary>
    [Fact]
    public void A_fever_waits_at_the_bet_that_has_brought_it()
    {
        var (rules, roll, chance) = (SlotRules.Of(Lumo38Sheet.Sheet), new SlotRoll(), new Random(3));
        int added;
        do added = Play(100).Added;
        while (added == 0);
        for (var game = 0; game < 3; game++)
            Assert.Equal(0, Play(200).Fever);
        for (var left = added; left >= 0; left--)
            Assert.Equal(left, Play(100).Fever);

        (int Fever, int Added) Play(long bet)
        {
            SlotSpin spin;
            SlotResult result;
            do
            {
                spin = roll.Spin(bet, chance);
                roll = roll.After(spin, result = rules.Play(spin));
            } while (spin.Game != SlotGame.Main);
            return ((int)result.Scripts[0].Sp["cur_fever_times"], (int)result.Scripts[0].Sp["fever_add_times"]);
        }
    }
}
