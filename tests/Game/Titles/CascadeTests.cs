/*
 * Plays 200 spins by the rules of one sheet and compares each window with the next, to prove that
 * the fall distances worked out for the show agree with the windows.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class CascadeTests
{
    /// <summary>What the game lets fall lies where the server says that it does.</summary>
    [Fact]
    public void Every_symbol_falls_to_where_the_next_window_has_it()
    {
        var (sheet, chance, steps) = (AzulbeckSheet.Sheet, new Random(3), 0);
        for (var spin = 0; spin < 200; spin++)
        {
            var scripts = SlotRules.Of(sheet).Play(new SlotSpin(SlotGame.Main, 100, chance)).Scripts;
            foreach (var (before, after) in scripts.Zip(scripts.Skip(1)))
            {
                // Windows count cells row by row, falls reel by reel. With 5 reels and 3 rows,
                // cell 6 becomes 1 * 3 + 1 = 4, and ByRow turns 4 back into 6.
                int ByReel(int cell) => cell % sheet.Reels * sheet.Rows + cell / sheet.Reels;
                int ByRow(int cell) => cell % sheet.Rows * sheet.Reels + cell / sheet.Rows;
                var gone = Cascade.Gone(before).Select(ByReel).ToHashSet();
                var falls = CascadePlayer.Falls(gone, sheet.Reels, sheet.Rows);
                for (var cell = 0; cell < falls.Length; cell++)
                {
                    var from = cell - falls[cell];
                    if (from / sheet.Rows != cell / sheet.Rows || from < 0)
                        continue; // It has come from above.
                    Assert.DoesNotContain(from, gone);
                    Assert.Equal(before.Window[ByRow(from)], after.Window[ByRow(cell)]);
                    steps++;
                }
            }
        }

        // Without enough checked falls the loops could pass while comparing next to nothing.
        Assert.True(steps > 500);
    }
}
