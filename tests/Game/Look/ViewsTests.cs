/*
 * Shows five lists of different length in one scrolling row and checks the texts in sight, the
 * scroll range and how many views were built.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ViewsTests
{
    sealed class View : Component
    {
        public string Text = "";
    }

    [Fact]
    public void There_are_as_many_views_as_records_and_what_is_beyond_the_window_can_be_scrolled_to()
    {
        using var stage = new Stage();
        Views<View> views = null!;
        // Counts the factory's calls, and so also checks that places are handed out as 0, 1, 2 and
        // so on.
        var built = 0;
        var scene = stage.Show(scene => views = scene.Across(0, 0, 300, 100, 10, (item, place) =>
            {
                Assert.Equal(built++, place);
                item.Size = new(90, 90);
                return item.Add(new View());
            }));
        // Each letter is one record. Five views take 5 * 90 + 4 * 10 = 490, which is 190 more than
        // the window's 300; up to three fit, so their range is 0.
        foreach (var (records, range) in ((string, float)[])[("ab", 0), ("abcde", 190), ("x", 0), ("", 0), ("abc", 0)])
        {
            views.Show([.. records], static (view, letter) => view.Text = $"{letter}");
            stage.Run(0.1);
            Assert.Equal(records, string.Concat(views.InSight.Select(static view => view.Text)));
            Assert.Equal(range, scene.FindAll<ScrollView>()[0].Range.X);
        }

        // Eleven records were shown in all, but views are used again, so only the longest list
        // decides how many are built.
        Assert.Equal(5, built);
        Assert.Empty(stage.Errors);
    }
}
