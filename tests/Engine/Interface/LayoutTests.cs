/*
 * Checks how RowLayout, GridLayout, Fitter and LayoutSize give children their sizes and places.
 * Each test builds a small tree inside Show, changes something and compares exact numbers, with a
 * step in between only where the layout has to notice the change by itself. A place is that of an
 * object's middle, with y going up. xUnit makes a new instance for each test, so no test sees the
 * stage of another.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_column_grows_with_its_texts_and_skips_what_is_hidden()
    {
        SceneObject column = null!;
        Label text = null!;
        _stage.Show(o =>
        {
            column = o.Child("Column").At(0, 0, 200, 10);
            column.Add(
                new RowLayout
                {
                    Upright = true,
                    FitsHeight = true,
                    Padding = 5,
                    Spacing = new Vector2(0, 3),
                }
            );
            column.Child("A").At(0, 0, 50, 20);
            column.Child("Hidden").At(0, 0, 50, 500).Active = false;
            var line = column.Child("Text").At(0, 0, 190, 0);
            text = line.Add(
                new Label
                {
                    Text = "short",
                    Style = new TextStyle { Wrap = true, Size = 20 },
                }
            );
            line.Add(new Fitter { Height = true });
        });
        _stage.Step();
        // The hidden child adds neither its 500 nor a second gap: padding 5, A 20, gap 3, one line
        // of 25 and padding 5 make 58.
        Assert.Equal(5 + 20 + 3 + 25 + 5, column.Size.Y);
        text.Text = "a text that is long enough for more than one line";
        _stage.Step();
        // The text now wraps into three lines of 25. The Fitter makes its object 75 high and the
        // column has to follow within the same step.
        Assert.Equal(5 + 20 + 3 + 75 + 5, column.Size.Y);
        var top = column.Position.Y + column.Size.Y / 2;
        Assert.Equal(top - 5 - 10, column.Children[0].Position.Y, 2);
    }

    [Fact]
    public void A_grid_fills_rows_and_its_middle()
    {
        SceneObject grid = null!;
        _stage.Show(o =>
        {
            grid = o.Child("Grid").At(0, 0, 320, 210);
            grid.Add(new GridLayout { Cell = new Vector2(100, 100), Spacing = new Vector2(10, 10) });
            for (var i = 0; i < 4; i++)
                grid.Child($"{i}");
        });
        _stage.Step();
        // Three cells and two gaps fill the width of 320 exactly, so the fourth child begins a
        // second row. The first middle lies at -160 + 50 = -110 and 105 - 50 = 55.
        Assert.Equal(
            [new(-110, 55), new(0, 55), new(110, 55), new(-110, -55)],
            grid.Children.Select(static c => new Vector2(c.LocalPosition.X, c.LocalPosition.Y))
        );
    }

    [Fact]
    public void What_layouts_pass_on_to_each_other_is_settled_in_the_first_frame()
    {
        SceneObject bubble = null!,
            text = null!;
        _stage.Show(o =>
        {
            bubble = o.Child("Bubble").At(0, 0, 200, 10);
            bubble.Add(
                new RowLayout
                {
                    Upright = true,
                    FitsHeight = true,
                    FillsOtherSide = true,
                }
            );
            text = bubble.Child("Text").At(0, 0, 600, 20);
            text.Add(
                new Label
                {
                    Text = "a text that is long enough for more than one line",
                    Style = new TextStyle { Wrap = true, Size = 20 },
                }
            );
            text.Add(new Fitter { Height = true });
        });
        // No step has run since Show. The row first narrows the text from 600 to 200, only then
        // does it wrap to 75, and that height has to come back to the bubble.
        Assert.Equal((200, 75, 75), (text.Size.X, text.Size.Y, bubble.Size.Y));

        text.Get<Label>()!.Text = "short";
        // Arrange settles the whole chain at once, so the new height can be read without a step.
        bubble.Arrange();
        Assert.Equal(25, bubble.Size.Y);
    }

    [Fact]
    public void Children_share_the_room_again_whenever_it_changes()
    {
        SceneObject row = null!;
        _stage.Show(o =>
        {
            row = o.Child("Row").At(0, 0, 310, 50);
            row.Add(
                new RowLayout
                {
                    Stretches = true,
                    FillsOtherSide = true,
                    Spacing = new Vector2(10),
                }
            );
            row.Child("A");
            row.Child("B");
        });
        // What is left after the gap is shared evenly: (310 - 10) / 2 = 150.
        Assert.Equal([new(150, 50), new(150, 50)], row.Children.Select(static c => c.Size));
        row.Child("Icon").Add(new LayoutSize { Size = new Vector2(40, 40) });
        row.Size = new Vector2(260, 50);
        _stage.Step();
        // The icon keeps its 40 and the others share the rest: (260 - 40 - 2 * 10) / 2 = 100.
        // FillsOtherSide still stretches the icon's height to 50.
        Assert.Equal([new(100, 50), new(100, 50), new(40, 50)], row.Children.Select(static c => c.Size));
        // Counted from the left edge at -130: -130 + 50, then -130 + 110 + 50, then -130 + 220 +
        // 20.
        Assert.Equal([-80, 30, 110], row.Children.Select(static c => c.LocalPosition.X));
    }

    [Fact]
    public void A_child_that_is_pulled_out_of_the_row_goes_back_when_the_row_changes()
    {
        SceneObject row = null!;
        _stage.Show(o =>
        {
            row = o.Child("Row").At(0, 0, 300, 50);
            row.Add(new RowLayout());
            for (var i = 0; i < 3; i++)
                row.Child($"{i}").At(0, 0, 100, 50);
        });
        var first = row.Children[0];
        first.LocalPosition = new Vector3(40, 30, 0);
        _stage.Step();
        // A step alone must not undo the move, or a child could not be dragged or animated inside
        // a row.
        Assert.Equal(new Vector3(40, 30, 0), first.LocalPosition);
        first.SiblingIndex = 1;
        _stage.Step();
        // A new order is a change of the row, so it lays out again; the second of three children
        // lies in the middle.
        Assert.Equal(Vector3.Zero, first.LocalPosition);
    }
}
