using SkiaSharp;

namespace BetGameModule;

/// <summary>Paints a road: a grid of marks that runs to the right.</summary>
public abstract class RoadDraw<T> : HistoryDraw
    where T : RoadProxy
{
    /// <summary>How high and wide a mark is.</summary>
    public float _ItemNumberSize = 23;

    /// <summary>How high the whole picture is.</summary>
    public float _Texture2dWidth = 135;

    public required T _proxy { get; init; }

    /// <summary>None for a result that nobody knows: it leaves a gap.</summary>
    public abstract Sprite? GetIcon(int index);

    public void DrawTexture()
    {
        var (size, columns) = (_ItemNumberSize, _proxy._DataOrderGroupList);
        // The next road empties the lists.
        var marks = new List<(Sprite Icon, int Column, int Row)>();
        foreach (var (column, rows) in columns.Index())
        foreach (var (row, index) in rows._DataIndexOrderDic)
        {
            if (GetIcon(index) is { } icon)
                marks.Add((icon, column, row));
            else
                World.Log.Info($"[ERROR] BaccaratHistory draw texture2d is null, index:{index}, rowIndex:{column}, columnIndex:{row}");
        }

        Show(columns.Count * size, _Texture2dWidth, canvas =>
        {
            foreach (var (icon, column, row) in marks)
                AddWatermark(canvas, icon, column * size, row * size, size / icon.Size.X);
        });
    }
}

/// <summary>The paper of a road, which moves under a window when it is longer.</summary>
public static class RoadPaper
{
    /// <param name="make">Makes who paints the marks on the picture in that view.</param>
    /// <param name="draw">When all marks have their places.</param>
    /// <param name="isFull">Whether there are more of them than fit into the view.</param>
    public static void Build<T>(
        SceneObject panel,
        T proxy,
        int road,
        float x,
        float y,
        float width,
        float size,
        SceneEvent draw,
        BoolEvent isFull,
        Func<Image, ScrollView, RoadDraw<T>> make
    )
        where T : RoadProxy
    {
        var high = proxy.maxElementCountInRow * size;
        var box = panel.Child($"Road {road}").At(x, y, width, high + 4);
        box.Draw(Grid(width, high + 4, size));
        var window = box.Child("Window").Fill(2, 2, 2, 2);
        var picture = window.Child("Picture").At(0, 0);
        var view = window.Add(
            new ScrollView
            {
                Content = picture,
                Across = true,
                Down = false,
            }
        );
        var drawer = make(picture.Add(new Image()), view);
        (drawer._ItemNumberSize, drawer._Texture2dWidth) = (size, high);
        box.Add(drawer);
        draw.To(drawer, static d => d.DrawTexture());
        proxy._pageMaxShowCount[road] = (int)(width / size);
        isFull.To(drawer, static (d, isFull) => d.SetScrollPosInHorizontal(isFull));
    }

    static Sprite Grid(float width, float high, float size) => Look.Get($"road grid {width} {size}", () => new Sprite(width, high, canvas =>
            {
                canvas.Fill(SKRect.Create(width, high), 5, Palette.Of(0xF7F3E8));
                using var line = new SKPaint { Color = Palette.Of(0xC9C2B0), StrokeWidth = 1 };
                for (var x = 2f; x <= width; x += size)
                    canvas.DrawLine(x, 2, x, high - 2, line);
                for (var y = 2f; y <= high; y += size)
                    canvas.DrawLine(2, y, width - 2, y, line);
            }));
}
