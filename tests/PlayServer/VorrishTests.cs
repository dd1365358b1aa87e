/*
 * Plays seeded main games and compares the first window with the last, row by row, to check that
 * symbols change two at a time.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class VorrishTests
{
    /// <summary>Each swings with one beside it. Of three in a row the last stays as it is.</summary>
    [Fact]
    public void Pendulums_turn_wild_in_pairs()
    {
        var (rules, chance, seen) = (new VorrishRules(), new Random(1), 0);
        var pendulum = rules.Sheet.NumberOf('P');
        for (var i = 0; i < 60_000; i++)
        {
            // Only games of exactly two scripts show a window before and after the change.
            if (rules.Play(new(SlotGame.Main, 100, chance)).Scripts is not [{ Window: var first }, { Window: var last }])
                continue;
            for (var row = 0; row < rules.Sheet.Rows; row++)
            {
                int[] cells = [.. Enumerable.Range(row * rules.Sheet.Reels, rules.Sheet.Reels)];
                seen += cells.Count(cell => first[cell] == pendulum) > 2 ? 1 : 0;
                Assert.Equal(0, cells.Count(cell => first[cell] != last[cell]) % 2);
            }
        }

        // Without enough rows of three or more pendulums, the odd one left over would go untested.
        Assert.True(seen > 10);
    }
}
