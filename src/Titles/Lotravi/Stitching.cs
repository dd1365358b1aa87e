/*
 * Draws textile effects on a Skia canvas as extension methods: cross-stitch, weave and braid.
 * Stitch paints into a small bitmap first and sews from its pixels, while Weave and Braid draw
 * straight onto the canvas and put its state back when done. Sizes follow from the step or width
 * passed in, so a pattern scales as a whole.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Turns any painting into needlework.</summary>
static class Stitching
{
    /// <summary>What is painted is looked at through a coarse cloth, and a cross is sewn for every hole of it.</summary>
    /// <param name="area">What the painting covers.</param>
    /// <param name="step">From one cross to the next.</param>
    public static void Stitch(this SKCanvas canvas, SKRect area, float step, Action<SKCanvas> paint)
    {
        // One pixel stands for one cross. The cast drops a part cell at the right or bottom: 164
        // at step 4 gives 41 crosses, and so would 166.
        var (width, height) = ((int)(area.Width / step), (int)(area.Height / step));
        using var cloth = new SKBitmap(width, height);
        using (var coarse = new SKCanvas(cloth))
        {
            coarse.Clear();
            // Skia applies the later call to the points first, so the area's corner moves to zero
            // and is then shrunk. With Left = -80 and step 4, x = -76 lands on pixel 1.
            coarse.Scale(1 / step);
            coarse.Translate(-area.Left, -area.Top);
            paint(coarse);
        }

        using var thread = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeWidth = step * 0.46f,
        };
        using var ground = new SKPaint();
        var pixels = cloth.Pixels;
        var edge = step * 0.2f;
        for (var i = 0; i < pixels.Length; i++)
        {
            // Faint pixels get no cross and the rest become opaque, which turns soft edges into a
            // clear sewn outline and leaves unpainted cloth open.
            if (pixels[i].Alpha < 120)
                continue;
            var color = pixels[i].WithAlpha(255);
            // Pixels lie row by row. With width 41, i = 83 is column 1 of row 2, because i / width
            // is a whole-number division.
            var (x, y) = (area.Left + i % width * step, area.Top + i / width * step);
            ground.Color = color.Darker(0.62f);
            // The extra 0.3 makes neighbouring squares overlap, so no seam shows between them.
            canvas.DrawRect(x, y, step + 0.3f, step + 0.3f, ground);
            thread.Color = color.Darker(0.88f);
            canvas.DrawLine(x + edge, y + edge, x + step - edge, y + step - edge, thread);
            // The lighter thread is drawn second and so lies on top of the cross.
            thread.Color = color.Lighter(0.14f);
            canvas.DrawLine(x + edge, y + step - edge, x + step - edge, y + edge, thread);
        }
    }

    /// <summary>Threads over and under each other.</summary>
    public static void Weave(this SKCanvas canvas, SKRect area, float step, SKColor light, SKColor dark)
    {
        canvas.Save();
        // The loops run a step past the area and threads reach over its edge; the clip cuts them
        // off, and Restore lifts it again.
        canvas.ClipRect(area);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeWidth = step * 0.7f,
            StrokeCap = SKStrokeCap.Round,
        };
        for (var row = 0; row * step < area.Height + step; row++)
        for (var column = 0; column * step < area.Width + step; column++)
        {
            var (x, y) = (area.Left + column * step, area.Top + row * step);
            paint.Color = (row + column) % 2 == 0 ? light : dark;
            if ((row + column) % 2 == 0)
                canvas.DrawLine(x - step * 0.3f, y, x + step * 0.3f, y, paint);
            else
                canvas.DrawLine(x, y - step * 0.3f, x, y + step * 0.3f, paint);
        }

        canvas.Restore();
    }

    /// <summary>A plait of three strands, from one point to another.</summary>
    public static void Braid(this SKCanvas canvas, float x, float y, float toX, float toY, float width, params SKColor[] wool)
    {
        canvas.Save();
        canvas.Translate(x, y);
        var length = MathF.Sqrt((toX - x) * (toX - x) + (toY - y) * (toY - y));
        // From here the braid runs along the x axis whatever its direction, so the strands need
        // just a distance along and a side.
        canvas.RotateRadians(MathF.Atan2(toY - y, toX - x));
        var step = width * 0.62f;
        for (var i = 0; i * step < length + step; i++)
            foreach (var side in (float[])[-1, 1])
            {
                // The two sides are one colour apart: with three wools, i = 0 takes 0 and 1, i = 1
                // takes 1 and 2. At least one colour is needed, as the remainder divides by the
                // count.
                var color = wool[(i + (side > 0 ? 1 : 0)) % wool.Length];
                var (from, to) = ($"{i * step - step * 0.7f} {side * width * 0.4f}", $"{i * step + step * 0.7f} {-side * width * 0.06f}");
                // Dark, plain and light strokes, each narrower than the last, make a strand look
                // round; at width 25 they are 13, 10 and 2.5 wide.
                canvas.Stroke($"M{from} L{to}", color.Darker(0.5f), width * 0.52f);
                canvas.Stroke($"M{from} L{to}", color, width * 0.4f);
                canvas.Stroke($"M{from} L{to}", color.Lighter(0.4f).WithAlpha(150), width * 0.1f);
            }

        canvas.Restore();
    }
}
