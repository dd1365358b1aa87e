using SkiaSharp;

/// <summary>Paints a game into a picture of that size. What stands out belongs to the upper two thirds; the name is written below.</summary>
public delegate void PaintGame(SKCanvas canvas, float width, float height);

/// <summary>What games paint of themselves, for tiles and posters.</summary>
public static class GamePictures
{
    static readonly Dictionary<string, PaintGame> Painters = [];

    public static void Give(string gameId, PaintGame painter) => Painters[gameId] = painter;

    public static void Paint(SKCanvas canvas, GameFace face, float width, float height)
    {
        if (Painters.TryGetValue(face.GameId, out var paint))
        {
            canvas.Save();
            paint(canvas, width, height);
            canvas.Restore();
            return;
        }

        var (middle, size) = (height * 0.4f, Math.Min(width * 0.6f, height * 0.55f));
        canvas.FillDown(SKRect.Create(width, height), 0, face.TopColor, face.FootColor);
        canvas.Rays(width / 2, middle, 12, height * 1.3f, 0.07f, SKColors.White.WithAlpha(16));
        canvas.Emoji(face.Emoji, width / 2, middle, Math.Min(size, 130));
    }

    /// <summary>Covers the picture with a part of another one, painted anew in that size.</summary>
    /// <param name="across">Which part is seen: 0 the left, 1 the right.</param>
    /// <param name="below">What lies higher in the picture is left out, such as the board behind a machine's name.</param>
    public static void Cover(this SKCanvas canvas, Sprite picture, float width, float height, float across, float below = 0)
    {
        var scale = Math.Max(width / picture.Size.X, height / (picture.Size.Y - below));
        var size = picture.Size * scale;
        canvas.Cover(picture, SKRect.Create((width - size.X) * across, (height - size.Y - below * scale) / 2, size.X, size.Y));
    }

    public static void Cover(this SKCanvas canvas, Sprite picture, SKRect area)
    {
        // What is large elsewhere is not kept in memory for a small picture.
        var own = picture.Scaled(area.Width / picture.Size.X * canvas.TotalMatrix.ScaleX / Sprite.PixelScale);
        using var paint = new SKPaint();
        own.Draw(canvas, area, paint);
        if (own != picture)
            own.Dispose();
    }

    /// <summary>Goes to where the main figure stands, in its size: it is painted 200 wide around the middle.</summary>
    public static void ToFigure(this SKCanvas canvas, float width, float height)
    {
        // A poster of middling height has words above and below.
        var (middle, share) = height is > 200 and < 400 ? (0.36f, 0.46f) : (0.39f, 0.72f);
        canvas.Translate(width / 2, height * middle);
        canvas.Scale(Math.Min(width * 0.88f, height * share) / 200);
    }
}
