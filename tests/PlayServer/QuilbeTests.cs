/*
 * Plays 20,000 seeded rounds in the main or the free game and looks at the last window of each.
 * Where the two blossoms together fill three cells or more, that window must carry a feature.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class QuilbeTests
{
    /// <summary>Pink and gold ones are not counted together, but FREE stands on both.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Three_blossoms_always_bring_free_games(bool isFree)
    {
        var (rules, chance, seen) = (new QuilbeRules(), new Random(1), 0);
        int[] blossoms = [rules.Sheet.NumberOf('S'), rules.Sheet.NumberOf('G')];
        for (var i = 0; i < 20_000; i++)
        {
            var last = rules.Play(new(isFree ? SlotGame.Free : SlotGame.Main, 100, chance)).Scripts[^1];
            if (last.Window.Count(blossoms.Contains) < 3)
                continue;
            seen++;
            Assert.NotEmpty(last.Features);
        }

        // Without this the loop could pass having skipped nearly every window.
        Assert.True(seen > 20);
    }
}
