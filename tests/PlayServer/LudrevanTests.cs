/*
 * Plays the card rounds of one slot machine and checks what the player is told about a card he
 * gives away. `roll` holds the state between spins and is replaced after each, so the plays have
 * to run in order. The local `Play` makes one step and returns both what is told and the card that
 * was really drawn.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class LudrevanTests
{
    /// <summary>Before he has decided, nobody tells the player what he would give away; afterwards he sees it.</summary>
    [Fact]
    public void A_card_that_was_given_away_is_told_when_it_is_too_late()
    {
        var rules = SlotRules.Of(LudrevanSheet.Sheet);
        var (chance, roll, swaps) = (new Random(5), new SlotRoll(), 0);
        for (var game = 0; game < 20; game++)
        {
            var first = roll.Spin(100, chance);
            // The wish `cards` makes the game open the card rounds, which last while `RoundsLeft`
            // is above zero.
            roll = roll.After(first, rules.Play(first, "cards", out _));
            for (var item = 0; roll.RoundsLeft > 0; item++)
            {
                // The first step draws and may offer a swap, the second answers it with the same
                // item.
                var (offered, drawn) = Play(item);
                var told = Play(item).Told;
                if (offered.GetProperty("oneround").GetProperty("golden_chance_flag").GetInt32() == 0)
                    continue;
                // The offer shows the golden card but gives -1 for the player's own; the true one
                // is known here from the memory alone.
                Assert.Equal(-1, offered.GetProperty("oneround").GetProperty("player_result").GetInt32());
                Assert.Equal(
                    offered.GetProperty("oneround").GetProperty("golden_result").GetInt32(),
                    told.GetProperty("result").GetInt32()
                );
                Assert.Equal(drawn, told.GetProperty("oneround").GetProperty("player_result").GetInt32());
                swaps++;
            }
        }

        // Makes sure that swaps were really offered, as rounds without one check nothing.
        Assert.True(swaps > 20);

        (JsonElement Told, int Drawn) Play(int item)
        {
            var spin = roll.Spin(100, chance, selectType: 1, selectItem: item);
            var result = rules.Play(spin);
            roll = roll.After(spin, result);
            return (JsonSerializer.SerializeToElement(result.Round).GetProperty("bg3"), ((LudrevanRules.Trick)result.Memory!).Drawn[^1]);
        }
    }
}
