/*
 * Tests lists that keep row objects only for the part in view and take them from a pool. Rows and
 * Window build the parts the tests share: a pool of rows of a given height and a window of 300 by
 * 500 units. DynamicScrollContent is tried with rows of one height, ScrollRectContentTool with a
 * height for each. After scrolling or reloading, the tests compare the indexes of the rows under
 * the content with those the geometry demands. Others cover changing the pool, refilling parts by
 * name and measured rows.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class DynamicScrollTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    static Pool Rows(SceneObject parent, float height = 50)
    {
        var pool = parent
            .Child("Rows")
            .Add(
                new Pool
                {
                    Template = "Row",
                    Build = row =>
                    {
                        row.Size = new Vector2(300, height);
                        row.Add(new Button());
                        row.Add(new DynamicScrollElement());
                    },
                }
            );
        // Twenty rows are made ahead, more than the 14 that the longest scroll below keeps at
        // once, so scrolling need not build any.
        pool.Prepare(20);
        return pool;
    }

    static ScrollView Window(SceneObject parent)
    {
        var window = parent.Child("Window").At(0, 0, 300, 500);
        return window.Add(new ScrollView { Content = window.Child("Content") });
    }

    /// <summary>The rows that exist after 5500 frames of 40 units each, of which the later ones must allocate nothing.</summary>
    IEnumerable<int> Scroll(ScrollView view)
    {
        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                view.Offset += new Vector2(0, 40);
                _stage.World.Step(1.0 / 60);
            }
        }

        // The first 500 frames may still allocate while things warm up. Then five rounds of 1000
        // frames are measured, which leaves the view at 5500 * 40 = 220000 units.
        Frames(500);
        Assert.Equal(0, Waste.Of(() => Frames(1000), rounds: 5));
        Assert.Empty(_stage.Errors);
        return view.Content.Children.Select(static r => r.Get<DynamicScrollElement>()!.Index).Order();
    }

    [Fact]
    public void Ten_thousand_rows_run_by_with_a_screenful_of_objects_and_no_waste()
    {
        ScrollView view = null!;
        _stage.Show(o =>
        {
            view = Window(o);
            view.Owner.Add(new DynamicScrollContent { elementPrefab = Rows(o), ElementCount = 10_000 });
        });
        // At 220000 units with rows of 50, rows 4400 to 4409 fill the window. Row 4399 ends
        // exactly at its upper edge and is kept too, which makes 11.
        Assert.Equal(Enumerable.Range(4399, 11), Scroll(view));
    }

    [Fact]
    public void So_do_ten_thousand_rows_of_their_own_heights()
    {
        ScrollView view = null!;
        _stage.Show(o =>
        {
            view = Window(o);
            var list = view.Owner.Add(new ScrollRectContentTool { _Prefab = Rows(o), _InitPosition = 1 });
            list.UpdateElementList([
                .. Enumerable.Range(0, 10_000).Select(static i => new ScrollElementInfo { height = i % 2 == 0 ? 40 : 60 }),
            ]);
        });
        // Heights of 40 and 60 average 50, so row 4400 again stands at the top and ten rows fill
        // the window. Three rows above it and one below the foot are kept as well: 4397 to 4410.
        Assert.Equal(Enumerable.Range(4397, 14), Scroll(view));
    }

    [Fact]
    public void Nothing_is_missing_at_the_foot_of_a_view_that_shows_parts_of_two_rows()
    {
        ScrollView view = null!;
        _stage.Show(o =>
        {
            view = Window(o);
            view.Owner.Add(new DynamicScrollContent { elementPrefab = Rows(o, 200), ElementCount = 5 });
        });
        // The window now reaches from 150 to 650 and cuts rows 0 and 3. Its height alone, 500 /
        // 200 rounded up, would ask for three rows and leave the foot empty.
        view.Offset = new Vector2(0, 150);
        _stage.Step();
        Assert.Equal([0, 1, 2, 3], view.Content.Children.Select(static r => r.Get<DynamicScrollElement>()!.Index).Order());
    }

    [Fact]
    public void A_list_takes_the_rows_of_another_group_in_their_own_height()
    {
        DynamicScrollContent list = null!;
        DynamicScrollPrefabSwitcher groups = null!;
        _stage.Show(o =>
        {
            list = o.Child("List").Add(new DynamicScrollContent { ElementCount = 20, ScrollRect = Window(o) });
            groups = o.Add(
                new DynamicScrollPrefabSwitcher
                {
                    _dynamicScrollContent = list,
                    _dynamicScrollPrefabs = [new("small", Rows(o), [], []), new("large", Rows(o, 100), [], [])],
                }
            );
        });
        // Twenty rows of 50 are 1000 units high and need 10 + 1 objects; rows of 100 make 2000 and
        // need 5 + 1. "Small" matches no group because of its capital, so the large rows stay.
        foreach (var (group, height, rows) in new[] { ("small", 1000, 11), ("large", 2000, 6), ("Small", 2000, 6) })
        {
            groups.SetPrefab(group);
            list.ReloadItmes();
            Assert.Equal((height, rows), ((int)list.ScrollRect.Content.Size.Y, list.ScrollRect.Content.Children.Count));
            Assert.Equal(height / 20, list.ScrollRect.Owner.Find<DynamicScrollElement>()!.ElementHeight);
        }

        Assert.Empty(_stage.Errors);
    }

    sealed class Mark : Component
    {
        public int Filled;

        public void Fill() => Filled++;

        /// <summary>
        /// Adds 1 when called with 0 and null, just as Fill does, so one expectation serves both
        /// methods; other arguments would give another sum.
        /// </summary>
        public void FillAt(int place, string? word) => Filled += place + (word is null ? 1 : 9);
    }

    /// <summary>
    /// Has a method of the same name on the same object as a Mark, so a refresh that went by the
    /// method's name alone would fail here.
    /// </summary>
    sealed class Other : Component
    {
        public void Fill() => Assert.Fail("nobody has asked it");
    }

    [Theory]
    [InlineData(nameof(Mark.Fill))]
    [InlineData(nameof(Mark.FillAt))]
    public void All_parts_of_a_kind_are_filled_anew_and_no_others(string how)
    {
        var root = _stage.Show(static scene =>
        {
            for (var i = 0; i < 3; i++)
                scene.Child("Row").Child("Part").Add(new Mark());
            // The second row's part carries two marks, and both must be filled.
            scene.Children[1].Children[0].Add(new Mark());
            scene.Children[1].Children[0].Add(new Other());
            scene.Children[0].Active = false;
        });
        root.Add(new DynamicScrollElementRefresh { _component = nameof(Mark), _methodInfo = how }).Refresh();
        // The row that was hidden keeps its 0, so the refresh skips it; hiddenToo is needed to
        // find its mark at all.
        Assert.Equal([0, 1, 1, 1], root.FindAll<Mark>(hiddenToo: true).Select(static m => m.Filled));
        Assert.Empty(_stage.Errors);
    }

    /// <summary>In a window of 500 units, from the top (1) to the foot (0).</summary>
    [Theory]
    [InlineData(1, "0 1 2", 200, 200, 200, 200, 200)]
    [InlineData(0, "0 1 2 3 4", 200, 200, 200, 200, 200)]
    [InlineData(1, "0 1 2 3", 100, 100, 100, 900, 100)]
    [InlineData(0.5f, "0 1 2 3", 100, 100, 100, 2000, 100)]
    [InlineData(0, "0 1 2 3 4", 100, 100, 100, 900, 100)]
    public void Whatever_their_heights_no_row_in_view_is_missing(float position, string rows, params int[] heights)
    {
        ScrollRectContentTool list = null!;
        _stage.Show(o =>
        {
            list = Window(o).Owner.Add(new ScrollRectContentTool { _Prefab = Rows(o), _InitPosition = position });
            list.UpdateElementList([.. heights.Select(static h => new ScrollElementInfo { height = h })]);
        });
        list.ReloadItmes();
        _stage.Step();
        // Up to three rows above the first visible one are kept too. With 100, 100, 100, 2000 and
        // 100 at 0.5, the window spans 950 to 1450, wholly inside row 3, yet rows 0 to 2 are
        // expected with it.
        Assert.Equal(
            rows,
            string.Join(' ', list.scrollRect.Content.Children.Select(static r => r.Get<DynamicScrollElement>()!.Index).Order())
        );
    }

    [Fact]
    public void Rows_that_were_measured_are_as_high_as_their_list_says_and_whoever_shares_it_finds_it_empty()
    {
        ScrollRectContentTool list = null!;
        DynamicScrollElementManager manager = null!;
        _stage.Show(o =>
        {
            var rows = Rows(o, 70);
            list = Window(o).Owner.Add(new ScrollRectContentTool { _Prefab = rows });
            manager = o.Add(
                new DynamicScrollElementManager
                {
                    _elementPrefab = rows,
                    _root = o.Child("Measured"),
                    ScrollRectContentTool = list,
                }
            );
        });
        manager.Initialize(0);
        manager.Initialize();
        list.ReloadItmes();
        var row = list.scrollRect.Content.Children[0];
        row.Get<DynamicScrollElement>()!.UpdateContentFitter();
        var tool = row.Add(new ScrollRectElementTool());
        // After both calls of Initialize the content is 140 units high, two rows of 70 as the pool
        // builds them.
        Assert.Equal((140, 70, row), (list.CurContentSize, tool.ElementHeight, tool.RectTransform));
        // Taken before the clearing: the count of 0 below shows that the list itself is emptied
        // and not replaced by a new one, so other holders see the change.
        var shared = list.ScrollRectElementToolList;
        list.ClearScrollRectElementToolList();
        Assert.Equal((0, 0), (shared.Count, list.scrollRect.Content.Size.Y));
    }
}
