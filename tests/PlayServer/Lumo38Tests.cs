/*
 * Checks a fever that is won at one bet and played off at the same one. Both tests drive the rules
 * through a `SlotRoll` with seeded chance, and hand each result to `After` so that the next spin
 * knows what was won. The numbers told to the player are read from the first script's `Sp`.
 */
using System.Text.Json;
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
        // The games at 200 have used nothing up: with 5 added, the plays at 100 tell 5, 4, 3, 2,
        // 1, 0.
        for (var left = added; left >= 0; left--)
            Assert.Equal(left, Play(100).Fever);

        (int Fever, int Added) Play(long bet)
        {
            SlotSpin spin;
            SlotResult result;
            // Free games left from the play before are spun off first, until a main game comes.
            do
            {
                spin = roll.Spin(bet, chance);
                roll = roll.After(spin, result = rules.Play(spin));
            } while (spin.Game != SlotGame.Main);
            return ((int)result.Scripts[0].Sp["cur_fever_times"], (int)result.Scripts[0].Sp["fever_add_times"]);
        }
    }

    [Fact]
    public void What_a_fever_has_won_counts_its_free_games_and_nothing_else()
    {
        var (rules, roll, chance) = (SlotRules.Of(Lumo38Sheet.Sheet), new SlotRoll(), new Random(3));
        var (sum, isFever, freeGames) = (0L, false, 0);
        while (freeGames < 8 || isFever)
        {
            var spin = roll.Spin(100, chance);
            var result = rules.Play(spin);
            roll = roll.After(spin, result);
            var told = result.Scripts[0].Sp;
            // Free games keep the state of the main game that brought them.
            if (spin.Game == SlotGame.Main)
                isFever = (int)told["cur_fever_times"] > 0;
            // Wins outside a fever are left out, and a newly won fever begins again at zero.
            if (isFever)
                sum += result.Win;
            else if ((int)told["fever_add_times"] > 0)
                sum = 0;
            freeGames += isFever && spin.Game == SlotGame.Free ? 1 : 0;
            Assert.Equal(sum, JsonSerializer.Deserialize<Lumo38Rules.Bar>(roll.Memory, Json.Options)!.Of(100).Won);
        }
    }
}
