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
            column.Add(new RowLayout { Upright = true, FitsHeight = true, Padding = 5, Spacing = new Vector2(0, 3) });
            column.Child("A").At(0, 0, 50, 20);
            column.Child("Hidden").At(0, 0, 50, 500).Active = false;
            var line = column.Child("Text").At(0, 0, 190, 0);
            text = line.Add(new Label { Text = "short", Style = new TextStyle { Wrap = true, Size = 20 } });
            line.Add(new Fitter { Height = true });
        });
        _stage.Step();
        Assert.Equal(5 + 20 + 3 + 25 + 5, column.Size.Y);
        text.Text = "a text that is long enough for more than one line";
        _stage.Step();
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
            for (var i = 0; i < 4; i++) grid.Child($"{i}");
        });
        _stage.Step();
        Assert.Equal([new(-110, 55), new(0, 55), new(110, 55), new(-110, -55)], grid.Children.Select(static c => new Vector2(c.LocalPosition.X, c.LocalPosition.Y)));
    }
}
