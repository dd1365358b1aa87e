using SkiaSharp;

namespace SlotModule;

/// <summary>The strokes that the pictures of several titles share.</summary>
static class Painting
{
    /// <summary>So far may a symbol reach out of its cell.</summary>
    const float Reach = 8;

    /// <summary>What a symbol or thing may cover; it is painted around the middle of it.</summary>
    static readonly SKRect Around = SKRect.Create(-100, -100, 200, 200);

    /// <summary>
    /// A symbol as large as a cell, painted around the middle of it, with a dark rim and a soft shadow at its foot.
    /// </summary>
    public static Sprite Symbol(string title, char letter, SKColor rim, Action<SKCanvas> paint) =>
        Look.Get($"{title} {letter}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
            {
                canvas.Translate(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2);
                canvas.Glow(SKRect.Create(-48, 53, 96, 10), 5, SKColors.Black.WithAlpha(95), 4);
                if (letter == 'S')
                    canvas.Halo();
                canvas.Rim(rim, paint);
                paint(canvas);
            }) { Margin = Reach });

    /// <summary>Something that is painted like a symbol, in another size: for marks and rows.</summary>
    public static Sprite Small(float size, Action<SKCanvas> paint) => new(size, size, canvas =>
        {
            canvas.Translate(size / 2, size / 2);
            canvas.Scale(size / 150);
            paint(canvas);
        }) { Margin = Reach * size / 150 };

    /// <summary>What is behind a reel's symbols, darker at both ends, where the reel turns away.</summary>
    public static Sprite Reel(string title, bool isFreeGame, params SKColor[] colors) =>
        Look.Get($"{title} reel {isFreeGame}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
                canvas.FillDown(area, 8, colors);
                canvas.FillDown(SKRect.Create(area.Width, 26), 8, SKColors.Black.WithAlpha(110), SKColors.Black.WithAlpha(0));
                canvas.FillDown(
                    SKRect.Create(0, area.Height - 26, area.Width, 26),
                    8,
                    SKColors.Black.WithAlpha(0),
                    SKColors.Black.WithAlpha(110)
                );
            }));

    /// <summary>
    /// A machine's frame of what the place is made of. The paint may cover the whole area and a little around it: what
    /// lies over the reels is cut out.
    /// </summary>
    public static Sprite Frame(string title, bool isFreeGame, Vector2 size, Action<SKCanvas, SKRect> paint) =>
        Look.Get($"{title} frame {isFreeGame} {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var inside = SKRect.Create(21, 21, size.X - 42, size.Y - 42);
                using var hole = new SKPathBuilder();
                hole.AddRoundRect(new SKRoundRect(inside, 10));
                using var path = hole.Detach();
                canvas.Save();
                canvas.ClipPath(path, SKClipOperation.Difference, antialias: true);
                canvas.Glow(SKRect.Create(-3, 1, size.X + 6, size.Y + 8), 18, SKColors.Black.WithAlpha(150), 7);
                paint(canvas, SKRect.Create(-3, -3, size.X + 6, size.Y + 6));
                canvas.LineGlow(inside, 10, SKColors.Black.WithAlpha(150), 5, 3);
                canvas.Restore();
            }) { Margin = 30 });

    /// <summary>The letter of a card. Its colours are the same in every title, so that players know them by heart.</summary>
    public static void Card(this SKCanvas canvas, char letter, params SKColor[] metal)
    {
        using var path = Letter(letter);
        var area = SKRect.Create(-60, -50, 120, 96);
        using (var shader = Brushes.Downward(area, metal))
        using (
            var edge = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 9,
                StrokeJoin = SKStrokeJoin.Round,
                Shader = shader,
            }
        )
            canvas.DrawPath(path, edge);
        var (top, foot) = ColorsOf(letter);
        using (var shader = Brushes.Downward(area, top, foot))
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, fill);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.Fill(SKRect.Create(-72, -142, 144, 144), 72, SKColors.White.WithAlpha(55));
        canvas.Restore();
    }

    /// <summary>Paints a letter on a plate of that colour. Each letter has a plate of another outline.</summary>
    /// <param name="edge">What the plate is framed with.</param>
    public static void Plate(this SKCanvas canvas, char letter, SKColor edge)
    {
        var (top, foot) = ColorsOf(letter);
        using var plate = SKPath.ParseSvgPathData(
            letter switch
            {
                'A' => "M0 -58 L50 -24 L50 46 L-50 46 L-50 -24 Z",
                'K' => "M-50 -52 H50 V44 H-50 Z",
                'Q' => "M0 -56 a53 53 0 1 1 0 106 a53 53 0 1 1 0 -106 Z",
                _ => "M-48 -52 H48 V2 C46 26 24 40 0 50 C-24 40 -46 26 -48 2 Z",
            }
        );
        canvas.StrokePath(plate, edge.Darker(0.55f), 13);
        canvas.StrokePath(plate, edge, 9);
        canvas.FillPath(plate, top, foot);
        canvas.Save();
        canvas.Scale(0.72f);
        using var path = Letter(letter);
        canvas.StrokePath(path, foot.Darker(0.45f), 9);
        canvas.FillPath(path, SKColors.White, Palette.Of(0xFFF6E0));
        canvas.Restore();
    }

    /// <summary>What a card's letter is painted along, for titles that make it of something else.</summary>
    public static SKPath Letter(char letter, float size = 130)
    {
        using var font = new SKFont(Fonts.Face(FontRole.Display), size);
        var text = letter.ToString();
        return font.GetTextPath(text, new SKPoint(-font.MeasureText(text) / 2, size * 0.34f));
    }

    /// <summary>By which players know the letter, from its top to its foot.</summary>
    public static (SKColor Top, SKColor Foot) ColorsOf(char letter) =>
        letter switch
        {
            'A' => (Palette.Of(0xFF8A7A), Palette.Of(0xC2102A)),
            'K' => (Palette.Of(0xB79AFF), Palette.Of(0x4A1EC0)),
            'Q' => (Palette.Of(0x8AE2FF), Palette.Of(0x0A62C0)),
            'J' => (Palette.Of(0xA8F59A), Palette.Of(0x128A2E)),
            _ => throw new ArgumentOutOfRangeException(nameof(letter), letter, "There is no such symbol"),
        };

    /// <summary>Where a frame's corners are held together: so far within both edges.</summary>
    public static SKPoint[] Corners(this SKRect area, float within)
    {
        var inner = SKRect.Inflate(area, -within, -within);
        return [new(inner.Left, inner.Top), new(inner.Right, inner.Top), new(inner.Left, inner.Bottom), new(inner.Right, inner.Bottom)];
    }

    /// <summary>Places along an outline, so far apart: for beads, lamps and stitches.</summary>
    public static IEnumerable<SKPoint> Along(this SKPath path, float step)
    {
        using var measure = new SKPathMeasure(path);
        do
        {
            var count = Math.Max(1, MathF.Round(measure.Length / step));
            for (var i = 0; i < count; i++)
                if (measure.GetPosition(measure.Length * i / count, out var place))
                    yield return place;
        } while (measure.NextContour());
    }

    /// <summary>A picture character with light from above, so that it has a body.</summary>
    public static void Figure(this SKCanvas canvas, string character, float x, float y, float size)
    {
        canvas.SaveLayer(Around, null);
        canvas.Emoji(character, x, y, size);
        var area = SKRect.Create(x - size / 2, y - size / 2, size, size);
        using var light = Brushes.Downward(
            area,
            SKColors.White.WithAlpha(34),
            SKColors.White.WithAlpha(0),
            SKColors.Black.WithAlpha(0),
            SKColors.Black.WithAlpha(90)
        );
        using var paint = new SKPaint { Shader = light, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawRect(Around, paint);
        canvas.Restore();
    }

    /// <summary>From end to end of a game's picture, for what stands before its place.</summary>
    public static void Table(this SKCanvas canvas, float y, SKColor wood)
    {
        canvas.FillDown(SKRect.Create(-400, y + 12, 800, 400), 0, wood.Darker(0.62f), wood.Darker(0.3f), wood.Darker(0.16f));
        for (var x = -390; x < 400; x += 52)
            canvas.Stroke(FormattableString.Invariant($"M{x} {y + 16} v390"), SKColors.Black.WithAlpha(60), 2);
        canvas.FillDown(SKRect.Create(-400, y, 800, 14), 2, wood.Lighter(0.3f), wood.Darker(0.8f));
        canvas.Fill(SKRect.Create(-400, y + 14, 800, 5), 0, SKColors.Black.WithAlpha(70));
    }

    static void Halo(this SKCanvas canvas)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(0, 0),
            75,
            [Palette.Of(0xFF9A00), Palette.Of(0xFFA80A), Palette.Of(0xFFB82A).WithAlpha(0)],
            [0, 0.7f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(0, 0, 75, paint);
        canvas.SaveLayer();
        canvas.Rays(0, 0, 14, 90, 0.1f, SKColors.White.WithAlpha(200));
        using var fade = SKShader.CreateRadialGradient(
            new SKPoint(0, 0),
            75,
            [SKColors.White, SKColors.White, SKColors.Transparent],
            [0, 0.7f, 1],
            SKShaderTileMode.Clamp
        );
        using var mask = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(mask);
        canvas.Restore();
    }

    /// <summary>Five tongues of fire beside each other, standing on a line.</summary>
    public static void Fire(this SKCanvas canvas, float x, float foot, float width, float height, int seed)
    {
        var chance = new Random(seed);
        foreach (
            var (share, top, low) in (ReadOnlySpan<(float, uint, uint)>)
                [(1, 0xD8280E, 0xFF6A10), (0.72f, 0xFF7A10, 0xFFB02A), (0.42f, 0xFFD84A, 0xFFF8C0)]
        )
            for (var i = 0; i < 5; i++)
            {
                var (at, high, wide) = (
                    x + (i - 2) * width / 5 + (chance.NextSingle() - 0.5f) * width * 0.1f,
                    height * share * (0.6f + chance.NextSingle() * 0.4f),
                    width * 0.19f * (0.6f + share * 0.5f)
                );
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{at - wide} {foot} C{at - wide * 1.3f} {foot - high * 0.5f} {at + wide * 0.5f} {foot - high * 0.6f} {at} {foot - high} C{at + wide * 1.3f} {foot - high * 0.6f} {at + wide * 1.4f} {foot - high * 0.4f} {at + wide} {foot} Z"
                    ),
                    Palette.Of(top),
                    Palette.Of(low)
                );
            }
    }
}
