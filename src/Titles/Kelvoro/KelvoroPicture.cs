/*
 * Puts together the lobby picture from the still bay, three bursts and a flower, and draws the
 * spark dragon as a figure of its own. The two paintings share no state and leave all else to
 * KelvoroBay, KelvoroSymbols and the canvas helpers.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The green burst over black water, for the lobby; and the figure that the greatest of all fireworks draws.</summary>
static class KelvoroPicture
{
    public static void Paint(SKCanvas canvas, float width, float height)
    {
        // Painted at the bay's own size first and then fitted by Cover, so the lobby may ask for
        // other proportions.
        using var bay = new Sprite(KelvoroBay.Width, KelvoroBay.Height, KelvoroBay.PaintStill);
        canvas.Cover(bay, width, height, 0.05f);
        canvas.ToFigure(width, height);
        KelvoroBay.Burst(canvas, 0, -10, 104, KelvoroBay.Colors[1]);
        canvas.Save();
        canvas.Translate(0, -10);
        canvas.Scale(0.9f);
        // Flower expects its colours from light to dark.
        KelvoroSymbols.Flower(canvas, [Palette.Of(0xE0FFC0), Palette.Of(0x4AF08A), Palette.Of(0x0E9A5A)]);
        canvas.Restore();
        KelvoroBay.Burst(canvas, 74, 60, 42, KelvoroBay.Colors[0]);
        KelvoroBay.Burst(canvas, -78, 52, 34, KelvoroBay.Colors[2]);
    }

    /// <summary>A dragon of sparks; 520 wide.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        const string outline =
            "M20 170 C60 90 120 90 160 150 C200 210 250 210 290 150 C320 100 360 84 400 92 M400 92 C420 66 456 62 478 82 C500 88 512 100 504 112 C480 122 452 120 430 114 C414 130 396 126 390 112 "
            + "M412 72 L398 40 L432 62 M160 150 L140 196 L182 182 M290 150 L276 108 L318 118 M20 170 L2 142 M20 170 L4 196 M470 116 L486 136 M450 118 L460 140";
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.Neon(path, Palette.Of(0xFF8A2A), 6);
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        // The remainders by 5 and 7 scatter the falling sparks from -6 to 6 sideways and 8 to 38
        // down; the pattern repeats only after 35 places.
        foreach (var (place, spark) in path.Along(9).Index())
        {
            canvas.Star(spark.X, spark.Y, 4, place % 3 == 0 ? 13 : 7, 2, Palette.Of(0xFFF4C0));
            paint.Color = Palette.Of(0xFFB040).WithAlpha(150);
            canvas.DrawCircle(spark.X + place % 5 * 3 - 6, spark.Y + 8 + place % 7 * 5, 2, paint);
        }

        canvas.Star(456, 92, 6, 12, 5, SKColors.White);
    }
}
