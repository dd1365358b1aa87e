using SkiaSharp;

/// <summary>Paints a game into a picture of that size. What stands out belongs to the upper two thirds; the name is written below.</summary>
public delegate void PaintGame(SKCanvas canvas, float width, float height);

/// <summary>What games paint of themselves, for tiles and posters.</summary>
public static class GamePictures
{
    static readonly Dictionary<string, PaintGame> Painters = [];

    public static void Give(string gameId, PaintGame painter) => Painters[gameId] = painter;

    internal static void Paint(SKCanvas canvas, GameFace face, float width, float height)
    {
        if (Painters.TryGetValue(face.GameId, out var paint))
        {
            paint(canvas, width, height);
            return;
        }

        var (middle, size) = (height * 0.4f, Math.Min(width * 0.6f, height * 0.55f));
        canvas.FillDown(SKRect.Create(width, height), 0, face.TopColor, face.FootColor);
        canvas.Rays(width / 2, middle, 12, height * 1.3f, 0.07f, SKColors.White.WithAlpha(16));
        canvas.Emoji(face.Emoji, width / 2, middle, Math.Min(size, 130));
    }

    /// <summary>Covers the area with a part of another picture, painted anew in that size.</summary>
    /// <param name="across">Which part is seen: 0 the left, 1 the right.</param>
    public static void Cover(this SKCanvas canvas, Sprite picture, float width, float height, float across = 0.5f, float zoom = 1)
    {
        var scale = Math.Max(width / picture.Size.X, height / picture.Size.Y) * zoom;
        var fitted = picture.Scaled(scale);
        using var paint = new SKPaint();
        fitted.Draw(canvas, SKRect.Create((width - fitted.Size.X) * across, (height - fitted.Size.Y) / 2, fitted.Size.X, fitted.Size.Y), paint);
        if (fitted != picture) fitted.Dispose();
    }
}
