using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class KrudoTests
{
    /// <summary>The belt comes past where lines have won. Whatever else is paid has to be as large as the pay table says.</summary>
    [Fact]
    public void Nothing_is_multiplied_by_a_belt_that_nobody_sees()
    {
        var (rules, chance) = (SlotRules.Of(KrudoSheet.Sheet), new Random(3));
        var memory = JsonSerializer.Serialize(new KrudoRules.Works(KrudoSheet.Belt, 3), Json.Options);
        SlotOutcome[] spins =
        [
            .. Enumerable.Range(0, 2000).Select(_ => rules.Play(new SlotSpin(SlotGame.Main, 100, chance) { Memory = memory }).Scripts[0]),
        ];
        Assert.Contains(spins, static spin => spin.Times > 1);
        Assert.Contains(spins, static spin => spin is { Lines: [], Features: not [] });
        Assert.All(spins, static spin => Assert.True(spin.Times == 1 || spin.Lines.Length > 0));
    }
}
