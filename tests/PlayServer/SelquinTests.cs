/*
 * Checks that torches are counted for each bet apart. What a spin remembers is written to JSON and
 * handed to the next one, and the torches are read from that text.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SelquinTests
{
    /// <summary>Nobody feeds the fire with small bets and warms himself at a large one.</summary>
    [Fact]
    public void The_fire_burns_only_at_the_bet_that_has_fed_it()
    {
        var (rules, chance, memory) = (SlotRules.Of(SelquinSheet.Sheet), new Random(3), "");
        while (TorchesAt(100) < 9)
            Spin(100);
        // The other bet starts with none, and a spin there leaves the nine at 100 alone.
        Assert.Equal(0, TorchesAt(5000));
        Spin(5000);
        Assert.InRange(TorchesAt(5000), 0, 5);
        Assert.Equal(9, TorchesAt(100));
        // With nine torches the next spin at that bet brings wild cells and uses the fire up.
        Assert.Contains(Spin(100).Scripts[0].Scheme, static word => (word & SlotReply.WildCell) != 0);
        Assert.InRange(TorchesAt(100), 0, 5);

        SlotResult Spin(long bet)
        {
            var result = rules.Play(new(SlotGame.Main, bet, chance) { Memory = memory });
            memory = JsonSerializer.Serialize(result.Memory, Json.Options);
            return result;
        }

        // Before the first spin, or for a bet not yet played, there is no entry and the count is
        // 0.
        int TorchesAt(long bet) =>
            memory.Length > 0
            && JsonDocument
                .Parse(memory)
                .RootElement.GetProperty("mg")
                .EnumerateObject()
                .First()
                .Value.TryGetProperty($"{bet}", out var fire)
                ? fire.GetProperty("torches").GetInt32()
                : 0;
    }
}
