using System.Collections;
using System.Reflection;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>
/// Finds pictures that are cut off by their own edge: each is painted anew on a larger canvas, and nothing may lie around it. One
/// that is a part of something larger on purpose clips itself.
/// </summary>
static class PictureEdges
{
    const int Around = 60;

    /// <summary>So many pixels are no more than a soft edge.</summary>
    const int Few = 12;

    static readonly HashSet<string> Seen = [];

    static readonly IEnumerable Caches = (IEnumerable)
        typeof(SpriteCache).GetField("All", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;

    static readonly FieldInfo Paint = typeof(Sprite).GetField("_paint", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>All that have been painted since the last time, and reach out of themselves.</summary>
    public static IEnumerable<string> Cut() =>
        from cache in Caches.Cast<SpriteCache>()
        from name in cache.Names
        where Seen.Add(name) && cache.Get(name) is { } sprite && IsCut(sprite)
        select name;

    static bool IsCut(Sprite sprite)
    {
        // What fills the screen goes on beyond it.
        if (sprite.Size.X >= 1270 || Paint.GetValue(sprite) is not Action<SKCanvas> paint)
            return false;
        var own = SKRect.Create(sprite.Size.X, sprite.Size.Y);
        own.Inflate(sprite.Margin, sprite.Margin);
        var (width, height) = ((int)MathF.Ceiling(own.Width) + 2 * Around, (int)MathF.Ceiling(own.Height) + 2 * Around);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8));
        surface.Canvas.Translate(Around - own.Left, Around - own.Top);
        paint(surface.Canvas);
        using var pixels = surface.PeekPixels();
        var alpha = pixels.GetPixelSpan();
        var around = 0;
        for (var y = 0; y < height; y++)
        {
            var row = alpha.Slice(y * pixels.RowBytes, width);
            // Half a pixel more is only its soft edge.
            around +=
                y < Around - 1 || y > height - Around ? Opaque(row) : Opaque(row[..(Around - 1)]) + Opaque(row[(width - Around + 1)..]);
        }

        return around > Few && !IsGround(alpha, pixels.RowBytes, width, height);
    }

    static int Opaque(ReadOnlySpan<byte> alpha)
    {
        var count = 0;
        foreach (var one in alpha)
            if (one > 150)
                count++;
        return count;
    }

    /// <summary>It covers its corners: whatever goes on around it was never meant to be seen.</summary>
    static bool IsGround(ReadOnlySpan<byte> alpha, int stride, int width, int height)
    {
        foreach (var y in (ReadOnlySpan<int>)[Around + 2, height - Around - 3])
        foreach (var x in (ReadOnlySpan<int>)[Around + 2, width - Around - 3])
            if (alpha[y * stride + x] < 150)
                return false;
        return true;
    }
}
