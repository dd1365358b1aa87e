/*
 * Draws the symbols of the game as vector shapes around the origin, and holds the colours that the
 * other drawings of this game share. Paint chooses a drawing by letter, and a letter without a
 * picture of its own becomes a striped straw. Scoop and CherryOn are building blocks that take a
 * position and a size. Within a drawing the order of calls is the order of layers, from back to
 * front.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Ice cream, what one drinks with it, and letters bent out of striped straws.</summary>
static class NepolarSymbols
{
    /// <summary>
    /// Ink is handed to Painting.Symbol by the theme; the others also colour the parlour, the frame
    /// and the scoops in the glass.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x4A1236),
        Pink = Palette.Of(0xFF7AAE),
        Mint = Palette.Of(0x7AE8C4),
        Cream = Palette.Of(0xFFF4C8),
        Cherry = Palette.Of(0xE8203A);

    /// <summary>
    /// Four steps from top to bottom, with the dark one third, which gives the look of bent metal.
    /// The array is shared by many drawings, so its entries must not be changed.
    /// </summary>
    public static readonly SKColor[] Chrome = [SKColors.White, Palette.Of(0xC8D8E4), Palette.Of(0x8A9CB0), Palette.Of(0xE8F2F8)];

    /// <summary>
    /// Some branches move or scale the canvas and do not undo it. A caller that goes on drawing on
    /// the same canvas has to save and restore it around this call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The sundae is shrunk here and not in its own method, so Sundae keeps its full
                // size for direct callers. Its foot at y = 67 ends up at about 66.
                canvas.Translate(0, 4);
                canvas.Scale(0.93f);
                Sundae(canvas);
                break;
            case 'S':
                Crown(canvas);
                break;
            case 'B':
                Jukebox(canvas);
                break;
            case 'R':
                Skate(canvas);
                break;
            case 'M':
                Milkshake(canvas);
                break;
            case 'C':
                Cornet(canvas);
                break;
            default:
                Straw(canvas, letter);
                break;
        }
    }

    /// <summary>A scoop with a frill at its foot.</summary>
    public static void Scoop(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        // The shapes are written for a radius of 30 and scaled to fit; a radius of 24 gives 0.8.
        // Save and Restore keep this from the caller, so several scoops can be placed one after
        // another. The frill is a little wider than the ball, 33 against 30.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(radius / 30);
        canvas.Ball(0, 0, 30, color);
        canvas.Shape(
            "M-33 8 C-33 24 -20 26 -16 18 C-12 28 0 28 3 19 C8 28 18 27 20 18 C25 25 34 22 33 8 C20 14 -20 14 -33 8 Z",
            color.Lighter(0.12f),
            color.Darker(0.72f)
        );
        canvas.Fill(SKRect.Create(-19, -23, 17, 10), 5, SKColors.White.WithAlpha(150));
        canvas.Restore();
    }

    public static void CherryOn(SKCanvas canvas, float x, float y, float radius)
    {
        // The stem comes first so that the ball hides its lower end. All measures follow the
        // radius: with 9 it starts 6.3 above the centre and ends 13.5 to the right and 16.2
        // higher.
        canvas.Stroke(
            FormattableString.Invariant($"M{x} {y - radius * 0.7f} q{radius * 0.3f} {-radius * 1.6f} {radius * 1.5f} {-radius * 1.8f}"),
            Palette.Of(0x4A7A2A),
            radius * 0.28f
        );
        canvas.Ball(x, y, radius, Cherry);
    }

    public static void Sundae(SKCanvas canvas)
    {
        // The two lower scoops come first, and the upper one covers the gap between them.
        Scoop(canvas, -24, -12, 28, Pink);
        Scoop(canvas, 26, -12, 28, Palette.Of(0xA86A42));
        Scoop(canvas, 0, -32, 29, Cream);
        canvas.Shape(
            "M-17 -46 C-10 -62 14 -62 18 -44 C22 -30 12 -36 10 -28 C6 -18 0 -34 -6 -26 C-12 -20 -20 -34 -17 -46 Z",
            Palette.Of(0x8A4A2A),
            Palette.Of(0x4A2010)
        );
        CherryOn(canvas, 0, -61, 9);
        // The glass is drawn after the scoops and covers their lower halves; its alpha lets a
        // little of them through.
        canvas.Shape(
            "M-60 -4 C-58 34 -24 42 -8 44 V54 C-26 56 -36 60 -36 67 H36 C36 60 26 56 8 54 V44 C24 42 58 34 60 -4 C40 6 -40 6 -60 -4 Z",
            Palette.Of(0xE8FFFA).WithAlpha(235),
            Palette.Of(0x9AE0DC).WithAlpha(225),
            Palette.Of(0xE8FFFA).WithAlpha(240)
        );
        canvas.Stroke("M-46 8 C-42 24 -30 32 -18 36", SKColors.White, 5);
        canvas.Stroke("M-57 -2 C-36 7 36 7 57 -2", SKColors.White.WithAlpha(220), 3);
    }

    public static void Crown(SKCanvas canvas)
    {
        // The darker star is slightly larger and lies 3 lower, so it shows as a shaded rim.
        canvas.Star(0, 0, 21, 64, 54, Palette.Of(0x9A0E2A));
        canvas.Star(0, -3, 21, 62, 53, Palette.Of(0xF0304E));
        // The centre of the gradient lies up and to the left of the disc's, which makes the
        // highlight. From there the farthest edge is about 70 away, so the darkest colour is
        // reached just at the lower right.
        using (
            var shader = SKShader.CreateRadialGradient(
                new SKPoint(-14, -20),
                70,
                [Palette.Of(0xFF8A96), Palette.Of(0xE0203E), Palette.Of(0x9A0E2A)],
                [0, 0.5f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawCircle(0, -2, 47, paint);
        // A corner radius of half the side turns the rectangle into a circle, 3 inside the edge of
        // the disc.
        canvas.Line(SKRect.Create(-44, -46, 88, 88), 44, SKColors.White.WithAlpha(120), 2.5f);
        canvas.Shape(
            "M-32 20 L-36 -16 L-17 -1 L0 -28 L17 -1 L36 -16 L32 20 Z",
            Palette.Of(0xFFF8C0),
            Palette.Of(0xFFC82A),
            Palette.Of(0xD8820A)
        );
        canvas.FillDown(SKRect.Create(-32, 21, 64, 7), 3, Palette.Of(0xFFE88A), Palette.Of(0xC87A0A));
        // The balls sit 3 above the three tips of the crown outline; moving a tip means moving its
        // ball.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -19), (0, -31), (36, -19)])
            canvas.Ball(x, y, 5.5f, Palette.Of(0xFFE06A));
    }

    static void Jukebox(SKCanvas canvas)
    {
        const string body = "M-50 66 V-14 C-50 -82 50 -82 50 -14 V66 Z";
        canvas.Shape(body, Palette.Of(0xFFB04A), Palette.Of(0xE0402A), Palette.Of(0x7A1230));
        // The same arch is stroked twice, wide in blue and narrow in white, to look like a lit
        // tube. Both paths have to stay equal.
        canvas.Stroke("M-41 60 V-14 C-41 -71 41 -71 41 -14 V60", Palette.Of(0x6AF0FF), 7);
        canvas.Stroke("M-41 60 V-14 C-41 -71 41 -71 41 -14 V60", SKColors.White, 2.5f);
        canvas.Shape("M-31 -6 V-16 C-31 -56 31 -56 31 -16 V-6 Z", Palette.Of(0x3A1040), Palette.Of(0x8A2A6A));
        // Plate, groove and label are rounded squares with a radius of half their side, so they
        // appear as circles. They share the centre (0, -23).
        canvas.Fill(SKRect.Create(-19, -42, 38, 38), 19, Palette.Of(0x14061A));
        canvas.Line(SKRect.Create(-13, -36, 26, 26), 13, SKColors.White.WithAlpha(90), 1.5f);
        canvas.Fill(SKRect.Create(-7, -30, 14, 14), 7, Palette.Of(0xFFD84A));
        canvas.FillDown(SKRect.Create(-31, 0, 62, 12), 3, Chrome);
        for (var i = 0; i < 6; i++)
            canvas.Fill(SKRect.Create(-27 + i * 9.4f, 3, 6, 6), 1, i % 2 == 0 ? Pink : Palette.Of(0x2AB8A8));
        for (var i = 0; i < 5; i++)
            canvas.FillDown(SKRect.Create(-28 + i * 12, 18, 8, 42), 4, Palette.Of(0xFFF0A0), Palette.Of(0xF0A02A));
        canvas.FillDown(SKRect.Create(-56, 60, 112, 9), 3, Chrome);
    }

    static void Skate(SKCanvas canvas)
    {
        canvas.Shape("M-42 -64 H6 L8 -20 C20 -8 58 -10 62 14 V28 H-44 Z", SKColors.White, Palette.Of(0xF0F4FA), Palette.Of(0xB4C4D8));
        canvas.Shape("M-42 -64 H6 L7 -50 H-42 Z", Pink, Palette.Of(0xD8407A));
        foreach (var y in (float[])[-40, -26, -12])
            canvas.Stroke($"M-12 {y} L10 {y + 5}", Pink, 5);
        canvas.Shape("M26 -12 C44 -10 62 -4 62 14 V20 H38 C36 8 32 0 26 -12 Z", Pink, Palette.Of(0xC8306A));
        canvas.FillDown(SKRect.Create(-48, 26, 114, 10), 4, Chrome);
        // Each holder runs down to 46 while its wheel starts at 36, so the wheel must be drawn
        // after it to cover the end.
        foreach (var x in (float[])[-28, 42])
        {
            canvas.FillDown(SKRect.Create(x - 5, 34, 10, 12), 1, Chrome);
            canvas.Ball(x, 52, 16, Palette.Of(0x3AC8B0));
            canvas.Ball(x, 52, 6, SKColors.White);
        }
    }

    static void Milkshake(SKCanvas canvas)
    {
        canvas.Translate(0, 5);
        canvas.Scale(0.93f);
        // The straw goes first, and the cream and cup then hide its foot. Its stripes below climb
        // 9.6 for every 4.6 sideways, nearly the slope of the straw.
        canvas.Stroke("M12 -34 L30 -72", SKColors.White, 9);
        for (var i = 0; i < 4; i++)
            canvas.Stroke(FormattableString.Invariant($"M{14 + i * 4.6f} {-39 - i * 9.6f} l6 0"), Cherry, 4.5f);
        canvas.Shape(
            "M-34 -26 C-46 -34 -36 -52 -22 -46 C-20 -64 8 -66 12 -50 C28 -56 40 -40 32 -26 Z",
            SKColors.White,
            Palette.Of(0xF4D8E4)
        );
        canvas.Shape("M-36 -28 H36 L22 50 C20 58 -20 58 -22 50 Z", Palette.Of(0xFFB8D4), Palette.Of(0xF87AAC), Palette.Of(0xD84A86));
        // The factor 0.62 is close to the taper of the cup, which narrows from 36 to 22, so the
        // ribs lean with its sides.
        foreach (var x in (float[])[-18, 0, 18])
            canvas.Stroke($"M{x} -22 L{x * 0.62f} 48", SKColors.White.WithAlpha(110), 4);
        canvas.Shape("M-40 -32 H40 L38 -22 H-38 Z", SKColors.White.WithAlpha(235), Palette.Of(0xC8ECF0));
        canvas.Shape("M-30 66 C-30 58 -12 58 -10 54 H10 C12 58 30 58 30 66 Z", SKColors.White, Palette.Of(0x9AC8D0));
        CherryOn(canvas, -8, -58, 8.5f);
    }

    static void Cornet(SKCanvas canvas)
    {
        canvas.Shape("M-29 -2 H29 L2 68 H-2 Z", Palette.Of(0xFFD08A), Palette.Of(0xD8883A));
        canvas.Save();
        // The same outline as the filled cone. The waffle lines run far beyond it and are cut
        // here; the clip must be lifted before the scoops, which stand out over the rim.
        using (var cone = SKPath.ParseSvgPathData("M-29 -2 H29 L2 68 H-2 Z"))
            canvas.ClipPath(cone, antialias: true);
        for (var i = -7; i < 8; i++)
            canvas.Stroke($"M{i * 12} -6 l40 80 M{i * 12} -6 l-40 80", Palette.Of(0x9A5418).WithAlpha(150), 2.4f);
        canvas.Restore();
        Scoop(canvas, -17, -18, 24, Mint);
        Scoop(canvas, 17, -18, 24, Pink);
        Scoop(canvas, 0, -44, 24, Cream);
    }

    static void Straw(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter, 128);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Translate(0, -4);
        canvas.FillPath(path, SKColors.White, Palette.Of(0xE8ECF4));
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Starting at -150 makes up for the lean of 80 to the right, so the stripes also cover the
        // left of the letter. They are 21 apart and about 11.5 wide along the horizontal, which
        // leaves white between them.
        for (var x = -150; x < 150; x += 21)
            canvas.Stroke($"M{x} 70 L{x + 80} -70", top.Lighter(0.05f), 10);
        using (
            var shade = Brushes.Downward(
                SKRect.Create(-70, -50, 140, 96),
                SKColors.White.WithAlpha(60),
                foot.WithAlpha(20),
                foot.WithAlpha(120)
            )
        )
        using (var paint = new SKPaint { Shader = shade })
            canvas.DrawRect(-80, -80, 160, 160, paint);
        canvas.Restore();
        // Drawn after Restore, because the clip would cut off the outer half of the outline.
        canvas.StrokePath(path, foot, 6);
    }
}
