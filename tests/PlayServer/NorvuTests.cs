using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class NorvuTests
{
    /// <summary>A wild lights one pumpkin however many fall, and its own win counts by the new light already.</summary>
    [Fact]
    public void Free_games_count_by_the_pumpkins_that_are_lit()
    {
        var (rules, chance, lit, memory) = (SlotRules.Of(NorvuSheet.Sheet), new Random(7), 0, "");
        for (var i = 0; i < 300; i++)
        {
            var result = rules.Play(new(SlotGame.Free, 100, chance) { Memory = memory });
            var script = Assert.Single(result.Scripts);
            var hasWild = script.Window.Any(symbol => NorvuSheet.Sheet[symbol].Kind == SymbolKind.Wild);
            if (hasWild && lit < NorvuSheet.Pumpkins)
                lit++;
            Assert.Equal(1 + lit, script.Times);
            memory = JsonSerializer.Serialize(result.Memory, Json.Options);
        }

        Assert.Equal(NorvuSheet.Pumpkins, lit);
    }
}
