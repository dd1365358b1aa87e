/*
 * Draws slot symbols as layered vector art on a Skia canvas the caller has already positioned.
 * Paint picks one figure for a letter, and a letter without a picture becomes a brushed glyph; Lid
 * is not reached through Paint and needs its own call. Within a figure, later calls cover earlier
 * ones, so the order of statements is the depth order. The three vessels hand one outline first to
 * Shape and then to Inside, which clips their decoration to it and shades it. Nothing is kept
 * between calls except the shared colours.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// White ware with cobalt painting, and what the kiln has given to it. Everything is painted around the middle of its
/// cell.
/// </summary>
static class Selquin2Symbols
{
    public static readonly SKColor Cobalt = Palette.Of(0x1C3F9A),
        Deep = Palette.Of(0x0E2258),
        Ember = Palette.Of(0xFF6A2E);

    /// <summary>
    /// Readonly protects the array references but not their elements: writing to an element would
    /// recolour later drawings that use the same set.
    /// </summary>
    public static readonly SKColor[] Glaze = [SKColors.White, Palette.Of(0xF2F7FC), Palette.Of(0xA8BEDC)],
        Gilt = [Palette.Of(0xFFF4B8), Palette.Of(0xF0B83A), Palette.Of(0x9A6414)];

    /// <summary>
    /// The match is case-sensitive, so 'w' is drawn as a brushed letter and not as the dragon.
    /// Captions come after their figure so that they lie on top of it.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Dragon(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                Kiln(canvas);
                Word(canvas, "FREE");
                break;
            case 'D':
                Vase(canvas);
                break;
            case 'H':
                Flask(canvas);
                break;
            case 'L':
                Jar(canvas);
                break;
            case 'P':
                Crane(canvas);
                break;
            default:
                Brushed(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 66, 48, Deep, SKColors.White, Palette.Of(0xFFE8B0), Palette.Of(0xFF8A2E));

    /// <summary>White all over, with a fire inside that he guards.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-34, -14, 68, 62), 30, Ember, 14);
        canvas.Ball(0, 18, 25, Palette.Of(0xFF7A2E));
        canvas.Glow(SKRect.Create(-12, 4, 22, 20), 10, Palette.Of(0xFFF4C0), 6);
        const string coil = "M28 -32 C-10 -52 -62 -26 -56 18 C-50 62 30 70 52 36 C64 12 44 -6 28 2";
        using (var path = SKPath.ParseSvgPathData(coil))
        {
            // Scales each point by 1.17 about (0, 14) to push the fins outward: (52, 36) becomes
            // (60.84, 39.74), about 9.6 units away. The body strokes that follow reach 12.5 units
            // to either side of the coil, so they must come later to hide the inner part of each
            // fin.
            foreach (var fin in path.Along(15))
                canvas.Ball(fin.X * 1.17f, (fin.Y - 14) * 1.17f + 14, 5, Cobalt);
            // The same path is stroked at 25 and then at 20, which leaves a 2.5 unit bluish rim on
            // both sides of the white body.
            canvas.StrokePath(path, Palette.Of(0x8AA4CC), 25);
            canvas.StrokePath(path, Palette.Of(0xF6FAFF), 20);
            // Each scale is a shallow arc from (X - 4, Y - 3) to (X + 4, Y - 2). Invariant
            // formatting is needed because path data reads a comma as a separator, so a culture
            // that writes 3,5 would turn one coordinate into two.
            foreach (var scale in path.Along(10))
                canvas.Stroke(FormattableString.Invariant($"M{scale.X - 4} {scale.Y - 3} a5 5 0 0 0 8 1"), Palette.Of(0x4A78D0), 2.2f);
        }

        // Comes before the head so that the head covers the root. The second stroke starts on the
        // first one, at about (4, -62), and so reads as a branch.
        canvas.Stroke("M14 -52 C6 -64 -6 -64 -10 -76 M4 -62 C12 -66 14 -72 12 -80", Palette.Of(0xF0B83A), 6);
        canvas.Shape("M0 -30 C-6 -56 24 -64 40 -52 C54 -56 72 -46 72 -32 L46 -26 L66 -18 C62 -6 44 -4 30 -8 C14 -8 2 -16 0 -30 Z", Glaze);
        canvas.Shape("M46 -27 L70 -31 L62 -18 Z", Palette.Of(0xC83A1E), Ember);
        canvas.Shape(
            "M2 -36 C-14 -42 -22 -34 -30 -40 C-24 -26 -12 -20 2 -22 Z M4 -24 C-8 -20 -14 -12 -24 -12 C-14 -4 0 -6 8 -12 Z",
            Palette.Of(0x6A9AF0),
            Cobalt
        );
        canvas.Ball(30, -40, 7, Ember);
        canvas.Ball(30, -40, 3, Deep);
        canvas.Stroke("M20 -50 C28 -56 38 -54 42 -48", Cobalt, 4);
        canvas.Stroke("M64 -40 C78 -44 80 -58 74 -64", Cobalt, 3.5f);
    }

    /// <summary>A beehive of bricks that glows through all its cracks.</summary>
    public static void Kiln(SKCanvas canvas)
    {
        // The chimney goes down to y = -44 and the dome rises to -52, so painting the dome second
        // hides the joint.
        canvas.Shape("M-12 -70 L12 -70 L16 -44 L-16 -44 Z", Palette.Of(0xD8A890), Palette.Of(0x8A5A4A));
        canvas.Shape(
            "M-62 62 C-66 -14 -40 -52 0 -52 C40 -52 66 -14 62 62 Z",
            Palette.Of(0xF4DCCC),
            Palette.Of(0xC89A84),
            Palette.Of(0x7A4A3E)
        );
        canvas.Stroke(
            "M-56 2 C-20 8 20 8 56 2 M-46 -24 C-16 -18 16 -18 46 -24 M-61 30 L-34 32 M34 32 L61 30 M-28 -20 L-30 4 M28 -20 L30 4 M0 -50 L0 -18",
            Palette.Of(0x8A5A4A),
            3
        );
        canvas.Stroke("M-58 46 L-44 30 L-50 12 L-36 -4 M44 40 L54 18 L42 2 L46 -14 M-14 -46 L-6 -30 L-12 -18", Palette.Of(0xFFB04A), 3.5f);
        // The halo precedes the opening, which then covers its middle and leaves the glow around
        // the edge. The flames come last and stand on the same base line, y = 60.
        canvas.Glow(SKRect.Create(-32, -2, 64, 64), 28, Ember, 8);
        canvas.Shape("M-28 60 L-28 22 C-28 -10 28 -10 28 22 L28 60 Z", Palette.Of(0xFFF4B8), Palette.Of(0xFFA02E), Palette.Of(0xD83A0E));
        canvas.Fire(0, 60, 44, 46, 5);
    }

    public static void Vase(SKCanvas canvas)
    {
        const string body =
            "M-17 -70 L17 -70 C14 -56 9 -50 10 -42 C30 -28 36 -6 26 18 C18 36 15 50 22 68 L-22 68 C-15 50 -18 36 -26 18 C-36 -6 -30 -28 -10 -42 C-9 -50 -14 -56 -17 -70 Z";
        canvas.Shape(body, Glaze);
        // The bands and flowers may run past the outline because Inside cuts them off. The
        // highlight is painted after Inside returns, so it lies above the shading.
        Inside(canvas, body, static c =>
        {
            Band(c, -70, 9);
            Band(c, 50, 7);
            Band(c, -40, 3);
            c.Stroke("M-22 26 C-6 22 -12 0 4 -6 C16 -12 8 -24 20 -30 M-8 14 C2 16 8 10 10 4", Palette.Of(0x2A5AC0), 3.5f);
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-9, -10, 11), (12, -1, 8), (-13, 15, 7)])
                Flower(c, x, y, size);
        });
        Shine(canvas, -20, -22, 7, 36);
    }

    public static void Flask(SKCanvas canvas)
    {
        // The handles end inside the body outline, so they have to be painted before it for the
        // body to cover their ends.
        canvas.Stroke("M-10 -58 C-58 -70 -66 -34 -46 -20 M10 -58 C58 -70 66 -34 46 -20", Cobalt, 8);
        const string body =
            "M-14 -72 L14 -72 L11 -46 C42 -40 58 -16 58 10 C58 38 38 56 22 60 L26 70 L-26 70 L-22 60 C-38 56 -58 38 -58 10 C-58 -16 -42 -40 -11 -46 Z";
        canvas.Shape(body, Glaze);
        Inside(canvas, body, static c =>
        {
            Band(c, -72, 8);
            Band(c, 60, 12);
            c.Line(SKRect.Create(-40, -30, 80, 80), 40, Palette.Of(0x2A5AC0), 4);
            // Two discs make a crescent: one 34 across centred on (13, -5), then one 30 across
            // centred on (19, -11) in nearly the glaze colour. The second covers the upper right,
            // leaving about 10.5 units at the thickest point on the lower left.
            c.Fill(SKRect.Create(-4, -22, 34, 34), 17, Palette.Of(0xBCD4F8));
            c.Fill(SKRect.Create(4, -26, 30, 30), 15, Palette.Of(0xF4F8FE));
            c.Stroke("M-34 20 C-20 8 -8 30 4 18 C16 8 26 28 36 18 M-30 32 C-18 22 -4 42 10 30 C20 24 26 36 32 32", Palette.Of(0x2A5AC0), 4);
        });
        Shine(canvas, -44, -12, 8, 34);
    }

    public static void Jar(SKCanvas canvas)
    {
        const string body = "M-24 -38 L24 -38 C58 -30 64 8 48 38 C42 52 36 60 34 68 L-34 68 C-36 60 -42 52 -48 38 C-64 8 -58 -30 -24 -38 Z";
        canvas.Shape(body, Glaze);
        Inside(canvas, body, static c =>
        {
            c.Fill(SKRect.Create(-70, -26, 140, 74), 0, Palette.Of(0x2450B0));
            c.Fill(SKRect.Create(-70, -22, 140, 3), 0, SKColors.White);
            c.Fill(SKRect.Create(-70, 41, 140, 3), 0, SKColors.White);
            foreach (
                var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                    [(0, 8, 21), (-42, 2, 14), (42, 2, 14), (-26, 30, 8), (26, 30, 8), (-24, -12, 7), (24, -12, 7)]
            )
                Flower(c, x, y, size, SKColors.White);
        });
        // The cover reaches down to y = -36 while the body starts at -38, and this overlap keeps a
        // gap from showing between them.
        canvas.Shape("M-30 -36 C-34 -60 -16 -66 0 -66 C16 -66 34 -60 30 -36 Z", Glaze);
        canvas.Stroke("M-28 -43 C-10 -39 10 -39 28 -43 M-22 -55 C-8 -52 8 -52 22 -55", Palette.Of(0x2A5AC0), 3.5f);
        canvas.Ball(0, -70, 8, Cobalt);
        Shine(canvas, -45, -14, 8, 40);
    }

    /// <summary>Made of porcelain, and about to leave it.</summary>
    public static void Crane(SKCanvas canvas)
    {
        // Legs, wings, body, tail, neck and head are stacked in that order. The legs start at y =
        // 34, just inside the lower edge of the body, which hides their upper ends.
        canvas.Stroke("M4 34 L0 72 M16 34 L26 52 L14 66 M-8 73 L10 73", Palette.Of(0x2A3A6A), 5);
        canvas.Shape(
            "M-70 -34 C-40 -46 -10 -30 8 -2 C-6 4 -26 0 -40 -8 L-62 -10 L-48 -18 L-74 -22 L-54 -28 Z",
            Palette.Of(0x6A9AF0),
            Cobalt,
            Deep
        );
        canvas.Shape(
            "M74 -40 C46 -52 18 -38 2 -8 C16 2 36 -2 46 -12 L68 -14 L54 -22 L78 -28 L60 -34 Z",
            SKColors.White,
            Palette.Of(0xD0E0F4),
            Cobalt
        );
        canvas.Shape("M-24 22 C-30 0 -12 -14 6 -12 C30 -10 44 8 56 30 L40 28 L44 40 L28 34 C10 42 -16 40 -24 22 Z", Glaze);
        canvas.Shape("M36 22 L66 34 L46 36 L56 46 L30 38 Z", Palette.Of(0x2A5AC0), Deep);
        canvas.Stroke("M-12 10 C-34 -10 -8 -34 -26 -54", Palette.Of(0x8AA4CC), 14);
        canvas.Stroke("M-12 10 C-34 -10 -8 -34 -26 -54", Palette.Of(0xF8FBFF), 10);
        canvas.Ball(-28, -58, 11, Palette.Of(0xF2F7FC));
        canvas.Shape("M-34 -64 C-32 -72 -20 -72 -18 -62 Z", Palette.Of(0xFF9A5A), Ember);
        canvas.Shape("M-36 -62 L-64 -52 L-36 -54 Z", Gilt);
        canvas.Ball(-31, -59, 2.6f, Deep);
        canvas.Stroke("M-8 16 C4 22 16 20 26 24 M-2 4 C8 8 20 8 28 14", Palette.Of(0x4A78D0), 3);
    }

    /// <summary>A gilded lid, which crowns whatever it lies on.</summary>
    public static void Lid(SKCanvas canvas)
    {
        canvas.Ball(0, -38, 11, Palette.Of(0xFF7A3A));
        canvas.FillDown(SKRect.Create(-9, -32, 18, 12), 3, Gilt);
        canvas.Shape("M-58 24 C-54 -18 -24 -26 0 -26 C24 -26 54 -18 58 24 Z", Gilt);
        canvas.Stroke("M-46 8 C-20 0 20 0 46 8", Cobalt, 5);
        // The studs drop by 0.16 per unit from the middle, following the dome: y is -8 at the
        // centre and -3.52 at x = -28 and 28.
        foreach (var x in (float[])[-28, 0, 28])
            canvas.Ball(x, -8 + Math.Abs(x) * 0.16f, 5, Cobalt);
        canvas.FillDown(SKRect.Create(-66, 20, 132, 14), 7, Gilt);
    }

    /// <summary>Cobalt under glaze, and nothing else.</summary>
    static void Brushed(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // The path is disposed when this method ends, so Letter has to supply one that nobody else
        // still uses.
        using var path = Painting.Letter(letter, 122);
        canvas.StrokePath(path, Palette.Of(0x9AB0D0), 17);
        canvas.Save();
        // Lifting the narrower white stroke by 2 makes the rim uneven: below, 8.5 against 5.5
        // leaves 3 units of blue, while above the white overhangs by 1. Restore keeps the shift
        // from reaching the later strokes.
        canvas.Translate(0, -2);
        canvas.StrokePath(path, SKColors.White, 15);
        canvas.Restore();
        canvas.StrokePath(path, Cobalt, 4);
        canvas.FillPath(path, top.Lighter(0.1f), foot);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Six faint brush marks start at x = -62, -38 and so on up to 58, and the clip keeps them
        // within the letter.
        for (var i = 0; i < 6; i++)
            canvas.Stroke($"M{-62 + i * 24} 60 c10 -30 -8 -46 8 -66 c8 -12 0 -26 10 -40", SKColors.White.WithAlpha(90), 2);
        canvas.Restore();
    }

    /// <summary>
    /// The outline must be valid path data, since parsing yields null otherwise. The callback
    /// paints under the clip and must balance any Save of its own, or the Restore here would undo
    /// the wrong state.
    /// </summary>
    static void Inside(SKCanvas canvas, string outline, Action<SKCanvas> paint)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        paint(canvas);
        // Without explicit positions the four colours are spaced evenly, so the left third fades
        // from white, the middle stays clear and the right third darkens. For the flask, 116 wide,
        // the changes fall near x = -19 and 19. It is drawn after the callback so that it tints
        // the decoration too.
        using var shade = SKShader.CreateLinearGradient(
            new SKPoint(path.Bounds.Left, 0),
            new SKPoint(path.Bounds.Right, 0),
            [SKColors.White.WithAlpha(60), SKColors.White.WithAlpha(0), Deep.WithAlpha(0), Deep.WithAlpha(95)],
            SKShaderTileMode.Clamp
        );
        using var paper = new SKPaint { Shader = shade };
        canvas.DrawRect(path.Bounds, paper);
        canvas.Restore();
    }

    /// <summary>
    /// Spans x = -80 to 80, wider than the vessels, and so relies on the clip set by Inside.
    /// </summary>
    static void Band(SKCanvas canvas, float y, float height) => canvas.Fill(SKRect.Create(-80, y, 160, height), 0, Palette.Of(0x2450B0));

    static void Shine(SKCanvas canvas, float x, float y, float width, float height) =>
        canvas.Glow(SKRect.Create(x, y, width, height), width / 2, SKColors.White.WithAlpha(230), 3);

    /// <summary>
    /// Petals are circles 0.72 of the size across, set 0.55 of it from the centre at 60 degree
    /// steps. At size 10 their centres are 5.5 apart and they are 7.2 wide, so neighbours overlap
    /// and the flower reaches 9.1 from its middle.
    /// </summary>
    static void Flower(SKCanvas canvas, float x, float y, float size, SKColor? color = null)
    {
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            canvas.Fill(
                SKRect.Create(x + cos * size * 0.55f - size * 0.36f, y + sin * size * 0.55f - size * 0.36f, size * 0.72f, size * 0.72f),
                size * 0.36f,
                color ?? Palette.Of(0x2A5AC0)
            );
        }

        // Covers the hole between the petals: at size 10 they begin 1.9 from the centre and this
        // disc reaches 2.4. Its colour depends on whether a colour was passed, not on which one,
        // so even the default blue passed explicitly gives a gold heart.
        canvas.Fill(
            SKRect.Create(x - size * 0.24f, y - size * 0.24f, size * 0.48f, size * 0.48f),
            size * 0.24f,
            color is null ? SKColors.White : Palette.Of(0xF0B83A)
        );
    }
}
