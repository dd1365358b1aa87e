/*
 * Paints a fish from vector shapes and turns it into the frames of a swimming loop. Swimming sizes
 * the picture, and Still draws the unbent fish once, through Fish or the coat's own Shape. Bend
 * then copies that image in narrow strips, each moved up or down along a sine wave, so a new frame
 * needs no new drawing of the fish. Shapes are laid out around the origin with y growing downward,
 * and whoever gets a paint or path from a helper here disposes it.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>How a fish is painted, looking to the right.</summary>
public sealed record FishCoat(uint BackColor, uint BellyColor, uint FinColor)
{
    public SKColor Back => Palette.Of(BackColor);

    public SKColor Belly => Palette.Of(BellyColor);

    public SKColor Fin => Palette.Of(FinColor);

    public uint? Bands { get; init; }

    public int BandCount { get; init; } = 2;

    /// <summary>How tall the fins stand, as a share of the body.</summary>
    public float Fins { get; init; } = 0.34f;

    public bool Spots { get; init; }

    public bool Crown { get; init; }

    /// <summary>For who has another shape than a fish.</summary>
    public Action<SKCanvas, float, float, FishCoat>? Shape { get; init; }
}

/// <summary>Paints fish, and bends them as they swim: a few pictures of a wave that runs from head to tail.</summary>
public static class FishPainter
{
    /// <summary>
    /// Margins for fins and sway. With the default Fins of 0.34 the back fin peaks at about 1.37
    /// half heights and the sway adds at most 0.28, which fits into 1.75; much taller fins would be
    /// cut off.
    /// </summary>
    const float Room = 1.34f,
        Tall = 1.75f;

    public static Sprite[] Swimming(FishKind kind, FishCoat coat)
    {
        // Large pictures take much room, and their strokes are slow.
        var frames = kind.IsBoss ? 8 : 12;
        // Whole pixels on nearly every screen: none of them is blurred, and neighbours can be drawn together.
        var (width, height) = (Even(kind.Length * Room), Even(kind.Height * Tall));
        // The frames share this one image, which is drawn when the first of them asks for it.
        var still = new Lazy<SKImage>(() => Still(width, height, kind, coat));
        // The phases split one full turn evenly, so the loop closes without a jump: with 8 frames
        // each step is 45 degrees, also the one from 315 back to 0.
        return
        [
            .. Enumerable
                .Range(0, frames)
                .Select(frame => new Sprite(width, height, canvas =>
                    Bend(canvas, still.Value, width, height, frame * MathF.Tau / frames, kind.Height * (kind.IsBoss ? 0.07f : 0.12f))
                )),
        ];
    }

    /// <summary>
    /// Rounds up to an even number, so that the strips of 2 in Bend end exactly at the right edge:
    /// 67 gives 68, and 68 stays.
    /// </summary>
    static float Even(float length) => MathF.Ceiling(length / 2) * 2;

    /// <summary>
    /// Works in half lengths l and half heights h, with the nose at +l and the tail tips at -l.
    /// Order is depth: tail and outer fins come first so that the body hides their roots, the rest
    /// lies on top.
    /// </summary>
    public static void Fish(SKCanvas canvas, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        using var edge = Edge(length, coat);
        var fin = h * coat.Fins * 2;
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(-l * 0.5f, 0);
                b.CubicTo(-l * 0.75f, -h * 0.3f, -l * 0.85f, -h * 0.95f, -l, -h * 0.95f);
                b.CubicTo(-l * 0.86f, -h * 0.3f, -l * 0.86f, h * 0.3f, -l, h * 0.95f);
                b.CubicTo(-l * 0.85f, h * 0.95f, -l * 0.75f, h * 0.3f, -l * 0.5f, 0);
            },
            coat.Fin.Lighter(0.35f),
            coat.Fin,
            coat.Fin.Darker(0.7f)
        );
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(l * 0.35f, -h * 0.8f);
                b.CubicTo(l * 0.1f, -h - fin, -l * 0.35f, -h - fin * 0.8f, -l * 0.5f, -h * 0.4f);
                b.Close();
            },
            coat.Fin.Lighter(0.35f),
            coat.Fin
        );
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(l * 0.15f, h * 0.8f);
                b.CubicTo(-l * 0.05f, h + fin * 0.8f, -l * 0.35f, h + fin * 0.6f, -l * 0.42f, h * 0.45f);
                b.Close();
            },
            coat.Fin,
            coat.Fin.Darker(0.7f)
        );
        // The control points reach past h, but the back itself rises only to about 0.83 h. The
        // rear end at -0.62 l overlaps the tail's root at -0.5 l, so they join without a gap.
        using var body = Path(b =>
        {
            b.MoveTo(l, h * 0.06f);
            b.CubicTo(l * 0.78f, -h * 0.9f, l * 0.1f, -h * 1.25f, -l * 0.62f, -h * 0.16f);
            b.LineTo(-l * 0.62f, h * 0.16f);
            b.CubicTo(l * 0.1f, h * 1.25f, l * 0.78f, h * 0.95f, l, h * 0.06f);
            b.Close();
        });
        Fill(canvas, body, edge, coat.Back, coat.Back.Lighter(0.22f), coat.Belly);
        Skin(canvas, body, length, height, coat);
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(l * 0.28f, h * 0.12f);
                b.CubicTo(l * 0.05f, h * 0.05f, -l * 0.12f, h * 0.35f, -l * 0.14f, h * 0.62f);
                b.CubicTo(l * 0.05f, h * 0.6f, l * 0.25f, h * 0.45f, l * 0.28f, h * 0.12f);
                b.Close();
            },
            coat.Fin.Lighter(0.4f),
            coat.Fin
        );
        using (
            var gill = Path(b =>
            {
                b.MoveTo(l * 0.42f, -h * 0.4f);
                b.QuadTo(l * 0.3f, 0, l * 0.42f, h * 0.45f);
            })
        )
            canvas.DrawPath(gill, edge);
        if (coat.Crown)
            Crown(canvas, l * 0.42f, -h * 0.82f, h * 0.62f);
        // The smaller limit wins, so the eye suits slim and tall bodies: at length 100, height 40
        // gives min(5.4, 8) = 5.4 and height 80 gives min(10.8, 8) = 8.
        Eye(canvas, l * 0.64f, -h * 0.18f, MathF.Min(h * 0.27f, l * 0.16f), edge);
    }

    public static void Eye(SKCanvas canvas, float x, float y, float size, SKPaint edge)
    {
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var black = new SKPaint { IsAntialias = true, Color = Palette.Of(0x101830) };
        canvas.DrawCircle(x, y, size, white);
        canvas.DrawCircle(x, y, size, edge);
        canvas.DrawCircle(x + size * 0.2f, y, size * 0.6f, black);
        canvas.DrawCircle(x + size * 0.38f, y - size * 0.25f, size * 0.22f, white);
    }

    public static void Crown(SKCanvas canvas, float x, float foot, float size)
    {
        using var edge = Line(size * 0.05f, Palette.DeepGold);
        Part(
            canvas,
            edge,
            b =>
            {
                b.MoveTo(x - size * 0.55f, foot);
                b.LineTo(x - size * 0.66f, foot - size * 0.72f);
                b.LineTo(x - size * 0.3f, foot - size * 0.4f);
                b.LineTo(x, foot - size);
                b.LineTo(x + size * 0.3f, foot - size * 0.4f);
                b.LineTo(x + size * 0.66f, foot - size * 0.72f);
                b.LineTo(x + size * 0.55f, foot);
                b.Close();
            },
            Palette.PaleGold,
            Palette.Gold,
            Palette.DeepGold
        );
        foreach (var (dx, color) in (ReadOnlySpan<(float, uint)>)[(-0.3f, 0xFF4B6A), (0, 0x5AD8FF), (0.3f, 0xFF4B6A)])
            canvas.Fill(
                SKRect.Create(x + dx * size - size * 0.08f, foot - size * 0.26f, size * 0.16f, size * 0.16f),
                size * 0.08f,
                Palette.Of(color)
            );
    }

    /// <summary>
    /// The outline grows with the fish but is at least 1: length 50 would give 0.8 and gets 1,
    /// length 200 gets 3.2.
    /// </summary>
    public static SKPaint Edge(float length, FishCoat coat) => Line(Math.Max(1, length * 0.016f), coat.Back.Darker(0.42f));

    public static SKPaint Line(float width, SKColor color) =>
        new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            Color = color,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };

    /// <summary>
    /// Runs draw before returning, so the outline may use its caller's locals. Detach moves the
    /// finished path out of the builder, which can then be disposed while the path lives on.
    /// </summary>
    public static SKPath Path(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static void Part(SKCanvas canvas, SKPaint edge, Action<SKPathBuilder> draw, params SKColor[] colors)
    {
        using var path = Path(draw);
        Fill(canvas, path, edge, colors);
    }

    /// <summary>
    /// The gradient spans the bounds of the path, and a lone colour is doubled to give it two equal
    /// ends. At least one colour is needed, since colors[0] is read. The outline comes last, or the
    /// fill would cover its inner half; null leaves it out.
    /// </summary>
    public static void Fill(SKCanvas canvas, SKPath path, SKPaint? edge, params SKColor[] colors)
    {
        using var shader = Brushes.Downward(path.Bounds, colors.Length > 1 ? colors : [colors[0], colors[0]]);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
        if (edge is not null)
            canvas.DrawPath(path, edge);
    }

    /// <summary>Bands or spots, scales, light from above and shade below.</summary>
    public static void Skin(SKCanvas canvas, SKPath body, float length, float height, FishCoat coat)
    {
        var (l, h) = (length / 2, height / 2);
        canvas.Save();
        // Up to Restore, drawing is cut to the body, so the patterns may run past its outline.
        canvas.ClipPath(body, antialias: true);
        if (coat.Bands is { } bands)
        {
            using var dark = Line(length * 0.125f, coat.Back.Darker(0.3f));
            using var light = Line(length * 0.085f, Palette.Of(bands));
            for (var i = 0; i < coat.BandCount; i++)
            {
                // Three bands stand at 0.42, -0.01 and -0.44 l; two use only three quarters of
                // that way, 0.42 and -0.225 l. Max keeps a single band from dividing zero by zero,
                // which would give NaN.
                var x = l * (0.42f - i * 0.86f / Math.Max(1, coat.BandCount - 1) * (coat.BandCount > 2 ? 1 : 0.75f));
                using var band = Path(b =>
                {
                    b.MoveTo(x, -h * 1.2f);
                    b.QuadTo(x + l * 0.16f, 0, x, h * 1.2f);
                });
                canvas.DrawPath(band, dark);
                canvas.DrawPath(band, light);
            }
        }

        if (coat.Spots)
        {
            // Seeded by the back colour, so a coat shows the same spots whenever it is painted.
            var chance = new Random((int)coat.BackColor);
            for (var i = 0; i < 16; i++)
            {
                var size = length * (0.02f + chance.NextSingle() * 0.05f);
                canvas.Fill(
                    SKRect.Create((chance.NextSingle() - 0.6f) * length * 0.8f, (chance.NextSingle() - 0.75f) * height * 0.8f, size, size),
                    size / 2,
                    coat.Fin.WithAlpha(170)
                );
            }
        }

        // Each scale is the left half of a circle, from the bottom clockwise to the top, so it
        // bulges toward the tail. Every second row moves by half a step, which makes the scales
        // interlock.
        using (var scale = Line(Math.Max(0.6f, length * 0.008f), SKColors.White.WithAlpha(50)))
            for (var x = -l * 0.5f; x < l * 0.4f; x += length * 0.09f)
            for (var y = -h; y < h; y += length * 0.09f)
                canvas.DrawArc(
                    SKRect.Create(x + (int)((y + h) / (length * 0.09f)) % 2 * length * 0.045f, y, length * 0.09f, length * 0.09f),
                    90,
                    180,
                    false,
                    scale
                );
        canvas.Glow(SKRect.Create(-l * 0.4f, -h * 0.78f, l * 1.05f, h * 0.42f), h * 0.2f, SKColors.White.WithAlpha(130), h * 0.1f);
        canvas.Glow(SKRect.Create(-l * 0.6f, h * 0.55f, l * 1.4f, h * 0.5f), h * 0.2f, coat.Back.Darker(0.4f).WithAlpha(90), h * 0.12f);
        canvas.Restore();
    }

    static SKImage Still(float width, float height, FishKind kind, FishCoat coat)
    {
        const int Fine = 2;
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * Fine), (int)(height * Fine)));
        var canvas = surface.Canvas;
        // Scaling first makes the shift below count in picture units, not in the doubled pixels.
        canvas.Scale(Fine);
        canvas.Translate(width / 2, height / 2);
        (coat.Shape ?? Fish)(canvas, kind.Length, kind.Height, coat);
        // The snapshot is an image of its own and outlives the surface disposed here.
        return surface.Snapshot();
    }

    static void Bend(SKCanvas canvas, SKImage still, float width, float height, float phase, float reach)
    {
        const float Strip = 2;
        for (var x = 0f; x < width; x += Strip)
        {
            // The head stays calm, the tail swings.
            var back = 1 - x / width;
            // back is 1 at the tail and near 0 at the nose, and its square gathers the swing
            // behind: 1.15 times reach at the tail, 0.4 in the middle, 0.15 in front. The 4.2
            // radians put about two thirds of a wave along the picture.
            var shift = reach * (0.15f + back * back) * MathF.Sin(phase + back * 4.2f);
            var from = SKRect.Create(x / width * still.Width, 0, Strip / width * still.Width, still.Height);
            // Each strip is drawn 0.35 wider than its step, to cover the seam to the next one.
            canvas.DrawImage(
                still,
                from,
                SKRect.Create(x, shift, Strip + 0.35f, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
        }
    }
}
