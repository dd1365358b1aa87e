/*
 * Paints the wall around the reels with one see-through porthole per cell. Paint works out the
 * holes, clips them away, lays plates, bronze rings and rivets over the rest, then lifts the clip
 * to draw the inner rims. The free game uses the same drawing, darkened and with a glow around
 * each hole.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The boat's wall: riveted plates, and a bronze porthole for each cell.</summary>
static class UlmarroHull
{
    const float Edge = 25,
        Gap = 4,
        Inset = 7,
        Rounding = 46;

    public static Sprite Picture(Vector2 size, bool isFreeGame) =>
        Look.Get($"Ulmarro hull {isFreeGame} {size}", () =>
            new Sprite(size.X, size.Y, canvas => Paint(canvas, size, isFreeGame)) { Margin = 30 }
        );

    static void Paint(SKCanvas canvas, Vector2 size, bool isFreeGame)
    {
        var (cell, dim) = (SlotTheme.Cell, isFreeGame ? 0.55f : 1);
        // The casts drop what the borders add, so the count is right only while the two borders of
        // 25 come to less than one cell. Gap counts between columns only; rows touch.
        SKRect[] holes =
        [
            .. from x in Enumerable.Range(0, (int)(size.X / (cell.X + Gap)))
            from y in Enumerable.Range(0, (int)(size.Y / cell.Y))
            select SKRect.Create(Edge + x * (cell.X + Gap) + Inset, Edge + y * cell.Y + Inset - 2, cell.X - 2 * Inset, cell.Y - 2 * Inset),
        ];
        canvas.Save();
        using (var builder = new SKPathBuilder())
        {
            foreach (var hole in holes)
                builder.AddRoundRect(new SKRoundRect(hole, Rounding));
            using var path = builder.Detach();
            // Difference keeps only what is outside the holes. That lets the plates and rings be
            // painted as full shapes while the reels stay visible.
            canvas.ClipPath(path, SKClipOperation.Difference, antialias: true);
        }

        var hull = SKRect.Create(-10, -10, size.X + 20, size.Y + 20);
        canvas.Glow(SKRect.Inflate(hull, 4, 6), 40, SKColors.Black.WithAlpha(170), 9);
        canvas.FillDown(hull, 36, Palette.Of(0x3E8AA0).Darker(dim), Palette.Of(0x1E5A70).Darker(dim), Palette.Of(0x0C3040).Darker(dim));
        canvas.Line(SKRect.Inflate(hull, -3, -3), 33, Palette.Of(0x8AD8E0).WithAlpha((byte)(150 * dim)), 3);
        canvas.Line(SKRect.Inflate(hull, -9, -9), 28, Palette.Of(0x04202E), 2);
        foreach (var hole in holes)
            Porthole(canvas, hole, dim);
        for (var x = 16f; x < size.X; x += 41.5f)
            foreach (var y in (float[])[2, size.Y - 2])
                canvas.Ball(x, y, 4, Palette.Of(0x9AD0D8).Darker(dim));
        // The rims below lie inside the holes, where the clip would swallow them.
        canvas.Restore();
        foreach (var hole in holes)
        {
            canvas.Line(SKRect.Inflate(hole, -1, -1), Rounding - 1, SKColors.Black.WithAlpha(120), 3);
            if (isFreeGame)
                canvas.LineGlow(hole, Rounding, Palette.Of(0x3AF0E0).WithAlpha(120), 4, 4);
        }
    }

    static void Porthole(SKCanvas canvas, SKRect hole, float dim)
    {
        SKColor[] bronze = [.. UlmarroSymbols.Bronze.Select(color => color.Darker(dim)), Palette.Of(0xD88A34).Darker(dim)];
        // The dark shape stands out 2 units beyond the bronze one and so becomes its border.
        canvas.FillDown(SKRect.Inflate(hole, 8.5f, 7.5f), Rounding + 8, [.. bronze.Select(static color => color.Darker(0.5f))]);
        canvas.FillDown(SKRect.Inflate(hole, 6.5f, 5.5f), Rounding + 6, bronze);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            canvas.Ball(
                hole.MidX + x * (hole.Width / 2 - 8),
                hole.MidY + y * (hole.Height / 2 - 8),
                4.6f,
                Palette.Of(0xFFE0A0).Darker(dim)
            );
    }
}
