/*
 * Paints the title's symbols as vector drawings, with y growing downwards. Paint picks a drawing
 * by the symbol's letter, and letters without a picture of their own become tie-dyed letters. Each
 * drawing goes from back to front, so the order of calls decides what covers what, and clips and
 * transforms are held between Save and Restore. Chameleon and Splash are also used by
 * BrinsadaTitle for its picture and effects, and the four named colours by the theme, so a change
 * here shows there too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is dyed, what it is dyed with, and who does it. Everything is painted around the middle of its cell.</summary>
static class BrinsadaSymbols
{
    /// <summary>
    /// These must stay above the arrays that follow: static fields are set in the order they are
    /// written, and RedSkin and BlueSkin copy Madder and Indigo.
    /// </summary>
    public static readonly SKColor Plum = Palette.Of(0x3E0E30),
        Saffron = Palette.Of(0xF0A822),
        Indigo = Palette.Of(0x2A5AC8),
        Madder = Palette.Of(0xD82A3E);

    /// <summary>
    /// Each runs from light to dark. Chameleon takes the first entry for highlights and the second
    /// for tail and legs, so a skin needs at least these two.
    /// </summary>
    static readonly SKColor[] Clay = [Palette.Of(0xF0A070), Palette.Of(0xC0603A), Palette.Of(0x6E2A1A)],
        Leaf = [Palette.Of(0xD0F46A), Palette.Of(0x5AB82E), Palette.Of(0x1E6A1E)],
        RedSkin = [Palette.Of(0xFF9A6A), Madder, Palette.Of(0x8A0E2E)],
        BlueSkin = [Palette.Of(0x7AC8FF), Indigo, Palette.Of(0x14287A)];

    /// <summary>
    /// For W and X the canvas is still moved up by 8 on return, as nothing here undoes the
    /// Translate. Whoever paints on with the same canvas has to restore it first.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            // The same skin at both ends gives a chameleon of one colour, without a seam.
            case 'W':
                canvas.Translate(0, -8);
                Chameleon(canvas, Leaf, Leaf);
                canvas.LargeText("WILD", 0, 62, 46, Plum, SKColors.White, Palette.Of(0xF0FFB0), Palette.Of(0x9AE03A));
                break;
            case 'X':
                // Comes before the Translate, so the splash keeps its middle at -4 and does not
                // move up with the animal.
                Splash(canvas, 0, -4, 70, 5);
                canvas.Translate(0, -8);
                Chameleon(canvas, BlueSkin, RedSkin);
                canvas.LargeText("WILD", 0, 62, 46, Plum, SKColors.White, Palette.Of(0xFFE8A0), Saffron);
                break;
            case 'S':
                Vat(canvas);
                break;
            case 'D':
                Donkey(canvas);
                break;
            case 'P':
                Pomegranate(canvas);
                break;
            case 'F':
                Bowl(canvas);
                break;
            case 'Y':
                Skein(canvas);
                break;
            default:
                TieDye(canvas, letter);
                break;
        }
    }

    /// <param name="back">The colours of its hind half, which may differ from those of the front.</param>
    public static void Chameleon(SKCanvas canvas, SKColor[] back, SKColor[] front)
    {
        // The branch comes first, so that tail, legs and body lie over it.
        canvas.Stroke("M-66 40 C-30 32 30 46 68 34", Palette.Of(0x6A3A1A), 12);
        canvas.Stroke("M-64 38 C-30 30 30 43 66 32", Palette.Of(0xC08A4A), 4);
        // The tail is drawn twice along nearly the same curl, wide and dark and then thin and
        // light, which makes it look round.
        canvas.Stroke("M-22 16 C-48 34 -74 16 -66 -6 C-60 -24 -34 -20 -36 -4 C-38 8 -54 6 -52 -4", back[1].Darker(0.8f), 14);
        canvas.Stroke("M-22 14 C-48 31 -72 14 -64 -7 C-58 -22 -36 -18 -38 -5", back[0], 4);
        // The hind leg at -16 takes the back's colours and the front leg at 22 the front's, to
        // agree with the two halves of the body.
        foreach (var (x, colors) in (ReadOnlySpan<(float, SKColor[])>)[(-16, back), (22, front)])
            canvas.Stroke($"M{x} 10 L{x - 8} 26 L{x + 4} 36", colors[1].Darker(0.75f), 10);
        // Kept as text because it is used three times: for both coats of colour and for the clip
        // that holds the stripes inside.
        const string body =
            "M-34 12 C-38 -22 -10 -48 20 -42 C26 -62 44 -66 50 -52 C66 -48 76 -30 70 -18 C64 -8 50 -8 40 -8 C32 14 8 28 -14 24 C-24 24 -32 20 -34 12 Z";
        // The whole body gets the front colours, and then its hind part is painted over. Both
        // coats use the full outline, so their edges meet exactly.
        canvas.Shape(body, front);
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(body))
            canvas.ClipPath(path, antialias: true);
        canvas.Save();
        // The rectangle starts at -80 and is 90 wide, so the back colours end at x = 10, between
        // the two legs.
        canvas.ClipRect(SKRect.Create(-80, -80, 90, 160), antialias: true);
        canvas.Shape(body, back);
        // Lifts only the rectangle. The clip to the body's outline still holds, and the stripes
        // need it.
        canvas.Restore();
        // Five stripes, at -30, -15, 0, 15 and 30. They run past the body above and below and are
        // cut off by the clip.
        for (var x = -30; x < 40; x += 15)
            canvas.Stroke($"M{x} -44 q10 30 -2 66", SKColors.White.WithAlpha(70), 6);
        // From here nothing is clipped, so the eye may bulge over the edge of the head.
        canvas.Restore();
        canvas.Stroke("M46 -14 C56 -10 66 -14 70 -20", Plum, 3.5f);
        canvas.Ball(48, -32, 14, front[0].Lighter(0.3f));
        canvas.Ball(50, -32, 6.5f, Palette.Of(0x1A1420));
        canvas.Fill(SKRect.Create(50, -37, 4, 4), 2, SKColors.White);
    }

    /// <summary>Dye of five colours that has been flung there: each runs out into tongues, and drops fly ahead of them.</summary>
    public static void Splash(SKCanvas canvas, float x, float y, float reach, int seed)
    {
        const int tongues = 7;
        // The same seed gives the same splash each time it is painted. Each tongue draws five
        // numbers in a fixed order, so an added or moved draw changes everything after it.
        var chance = new Random(seed);
        SKColor[] colors = [Indigo, Palette.Of(0x2AA87A), Saffron, Palette.Of(0x9A3AC8), Madder];
        foreach (var (place, color) in colors.Index())
        {
            // The five colours stand 72 degrees apart. The seed is also added as an angle in
            // radians, so it turns the whole ring.
            var (sin, cos) = MathF.SinCos(place * MathF.Tau / colors.Length + seed);
            // With a reach of 70 each blob lies 17.5 from the middle with a size of 23.1. Since
            // tongues and loose drops go at most 2.32 sizes out, the splash ends at about 1.06
            // times its reach.
            var (middle, size) = (new Vector2(x, y) + new Vector2(cos, sin) * reach * 0.25f, reach * 0.33f);
            using var builder = new SKPathBuilder();
            builder.AddCircle(middle.X, middle.Y, size * 0.72f);
            for (var i = 0; i < tongues; i++)
            {
                // Tongues are about 0.9 radians apart and are shifted by less than 0.6, so they
                // keep their order around the blob.
                var turn = i * MathF.Tau / tongues + chance.NextSingle() * 0.6f;
                // A unit vector along the tongue and one at right angles to it; all points of the
                // tongue are built from these two.
                var (way, side) = (new Vector2(MathF.Cos(turn), MathF.Sin(turn)), new Vector2(-MathF.Sin(turn), MathF.Cos(turn)));
                // Away from the middle of the whole they are long.
                var far = size * (1 + 0.3f * chance.NextSingle() + 0.5f * MathF.Max(0, Vector2.Dot(way, new(cos, sin))));
                var (tip, drop) = (middle + way * far, size * (0.08f + 0.08f * chance.NextSingle()));
                // The roots lie about 0.65 sizes from the blob's middle, inside its circle of
                // 0.72, so no gap opens between tongue and blob.
                var (left, right) = (middle + way * size * 0.5f - side * size * 0.42f, middle + way * size * 0.5f + side * size * 0.42f);
                // The curves bend towards a point at 72 percent of the length and only half as
                // wide as the tip, which draws the tongue in before its end.
                var neck = middle + way * (far * 0.72f);
                builder.MoveTo(left.X, left.Y);
                builder.QuadTo(neck.X - side.X * drop * 0.5f, neck.Y - side.Y * drop * 0.5f, tip.X - side.X * drop, tip.Y - side.Y * drop);
                builder.LineTo(tip.X + side.X * drop, tip.Y + side.Y * drop);
                builder.QuadTo(neck.X + side.X * drop * 0.5f, neck.Y + side.Y * drop * 0.5f, right.X, right.Y);
                builder.Close();
                // Slightly wider than the tip, to round off its straight end.
                builder.AddCircle(tip.X, tip.Y, drop * 1.15f);
                var loose = middle + way * (far + size * (0.22f + 0.3f * chance.NextSingle()));
                builder.AddCircle(loose.X, loose.Y, drop * (0.4f + 0.4f * chance.NextSingle()));
            }

            // Blob, tongues and drops of one colour form a single path, so they are filled in one
            // go and share their shading.
            using var path = builder.Detach();
            canvas.FillPath(path, color.Lighter(0.18f), color, color.Darker(0.86f));
            // The invariant format keeps a point in the decimals; in a culture that writes a comma
            // the path text would be read wrongly.
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{middle.X - size * 0.42f:0.0} {middle.Y - size * 0.1f:0.0} q{size * 0.1f:0.0} {-size * 0.32f:0.0} {size * 0.42f:0.0} {-size * 0.36f:0.0}"
                ),
                SKColors.White.WithAlpha(150),
                size * 0.09f
            );
        }
    }

    static void Vat(SKCanvas canvas)
    {
        // The steam is drawn first and starts at -22, so the rim and the dye hide its lower ends.
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-26, -50), (4, -64), (30, -48)])
            canvas.Stroke(
                FormattableString.Invariant($"M{x} -22 C{x - 14} {high * 0.6f} {x + 14} {high * 0.8f} {x} {high}"),
                SKColors.White.WithAlpha(200),
                8
            );
        canvas.Shape("M-60 -16 C-66 30 -46 60 0 60 C46 60 66 30 60 -16 Z", Clay);
        canvas.Shape("M-64 -18 C-64 -34 64 -34 64 -18 C64 -4 -64 -4 -64 -18 Z", Clay);
        // Smaller than the rim on every side, so a ring of clay stays visible around the dye.
        canvas.Shape("M-52 -18 C-52 -28 52 -28 52 -18 C52 -8 -52 -8 -52 -18 Z", Palette.Of(0x7AA8FF), Indigo);
        canvas.Stroke("M-52 8 C-30 18 30 18 52 8", Palette.Of(0xFFD8A0).WithAlpha(190), 4);
        canvas.LargeText("FREE", 0, 52, 52, Plum, SKColors.White, Palette.Of(0xFFF0B0), Saffron);
    }

    static void Donkey(SKCanvas canvas)
    {
        // One ear is described, and a scale of -1 mirrors it to the left. Save and Restore keep
        // the mirroring from reaching the head.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape("M12 -36 C14 -66 30 -78 42 -70 C48 -52 40 -34 26 -24 Z", Palette.Of(0xA8A4C0), Palette.Of(0x6A6688));
            canvas.Shape("M20 -38 C22 -56 30 -64 37 -62 C38 -50 34 -40 26 -32 Z", Palette.Of(0xF4B8B8), Palette.Of(0xC07A8A));
            canvas.Restore();
        }

        // Covers the roots of both ears, so it has to come after them.
        canvas.Shape(
            "M-34 -24 C-34 -46 34 -46 34 -24 C36 4 26 28 24 44 C20 66 -20 66 -24 44 C-26 28 -36 4 -34 -24 Z",
            Palette.Of(0xC4C0D8),
            Palette.Of(0x8480A0),
            Palette.Of(0x5A5678)
        );
        canvas.Shape("M-26 34 C-30 20 30 20 26 34 C28 66 -28 66 -26 34 Z", Palette.Of(0xFFF4E8), Palette.Of(0xD8C8C0));
        canvas.Shape("M-12 -42 C-10 -64 10 -64 12 -42 C8 -28 -8 -28 -12 -42 Z", Palette.Of(0x4A3A58), Plum);
        // Each pass paints an eye at x and a nostril at half of x, so at 19 and 9.5 on the right.
        foreach (var x in (float[])[-19, 19])
        {
            canvas.FillDown(SKRect.Create(x - 8, -22, 16, 19), 8, SKColors.White, Palette.Of(0xD8E0F0));
            canvas.Ball(x, -11, 6, Palette.Of(0x2A1A28));
            canvas.Fill(SKRect.Create(x * 0.5f - 3, 34, 6, 8), 3, Palette.Of(0x6A4A58));
        }

        canvas.Stroke("M-12 52 C-4 58 4 58 12 52", Palette.Of(0x8A4A58), 4);
        canvas.Stroke("M-34 8 C-14 18 14 18 34 8", Madder, 7);
        // The strap sags to 15.5 in the middle, and the beads at 17 sit along it.
        foreach (var (x, color) in (ReadOnlySpan<(float, SKColor)>)[(-24, Saffron), (-8, Indigo), (8, Palette.Of(0x2AA87A)), (24, Saffron)])
            canvas.Ball(x, 17, 6.5f, color);
    }

    static void Pomegranate(SKCanvas canvas)
    {
        // The crown reaches down to -44 and the fruit begins at -50, so the fruit covers the
        // crown's lower edge.
        canvas.Shape("M-16 -44 L-22 -70 L-8 -58 L0 -74 L8 -58 L22 -70 L16 -44 Z", Palette.Of(0xF08A5A), Palette.Of(0xA82A2A));
        canvas.FillDown(SKRect.Create(-58, -50, 116, 112), 56, Palette.Of(0xFF8A6A), Madder, Palette.Of(0x7A0A2E));
        canvas.Shape("M-4 -30 C32 -34 50 -10 46 18 C42 44 16 54 -2 50 C12 26 12 -6 -4 -30 Z", Palette.Of(0xFFE8C8), Palette.Of(0xE8B88A));
        foreach (
            var (x, y) in (ReadOnlySpan<(float, float)>)
                [(16, -18), (30, -8), (18, 0), (34, 10), (20, 17), (32, 28), (17, 35), (8, 44), (41, 0)]
        )
            canvas.Ball(x, y, 7.5f, Palette.Of(0xE01A48));
        canvas.Glow(SKRect.Create(-42, -34, 22, 34), 11, SKColors.White.WithAlpha(150), 6);
    }

    static void Bowl(SKCanvas canvas)
    {
        canvas.Shape("M-54 -4 C-40 -30 -14 -62 0 -62 C14 -62 40 -30 54 -4 Z", Palette.Of(0xFFD84A), Saffron, Palette.Of(0xD85A14));
        // A fixed seed, so the heap looks the same each time it is painted.
        var chance = new Random(3);
        for (var i = 0; i < 34; i++)
        {
            var y = -50 + chance.NextSingle() * 44;
            // The threads spread with the slope of the heap: at y = -50 they start at most 8.4
            // from the middle, at y = -6 at most 39.2.
            var x = (chance.NextSingle() * 2 - 1) * (y + 62) * 0.7f;
            // Next leaves out its upper bound, so the bends run evenly from -6 to 6 and from -9 to
            // 9. Each third thread is darker.
            canvas.Stroke(
                FormattableString.Invariant($"M{x:0.0} {y:0.0} q{chance.Next(-6, 7)} 4 {chance.Next(-9, 10)} 8"),
                i % 3 == 0 ? Palette.Of(0xB8240E) : Palette.Of(0xF0601A),
                3
            );
        }

        // Comes after the threads and hides those that hang below the rim.
        canvas.Shape(
            "M-66 -8 H66 C62 34 34 56 0 56 C-34 56 -62 34 -66 -8 Z",
            Palette.Of(0xF4F8FF),
            Palette.Of(0x9ABCE8),
            Palette.Of(0x3A5A9A)
        );
        canvas.Stroke("M-58 8 C-30 18 30 18 58 8", Indigo, 6);
        for (var x = -36; x <= 36; x += 18)
            canvas.Star(x, 29 - MathF.Abs(x) * 0.12f, 4, 10, 4, Indigo);
        canvas.FillDown(SKRect.Create(-24, 52, 48, 11), 4, Palette.Of(0xD8E4F8), Palette.Of(0x4A6AA8));
    }

    static void Skein(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-24);
        canvas.Scale(0.9f);
        canvas.Stroke("M56 12 C86 22 82 48 50 44 C30 42 30 58 44 60", Palette.Of(0xB02A84), 7);
        // Serves as both the shape and the clip, so the strands end exactly at the edge of the
        // hank.
        const string hank = "M-70 0 C-66 -34 -40 -42 0 -38 C40 -42 66 -34 70 0 C66 34 40 42 0 38 C-40 42 -66 34 -70 0 Z";
        canvas.Shape(hank, Palette.Of(0xFF8AD0), Palette.Of(0xD84AA8), Palette.Of(0x8A1E6A));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(hank))
            canvas.ClipPath(path, antialias: true);
        // Starts far left because each strand leans 52 to the right on its way up. The step of 13
        // is odd, so x is even and odd by turns and light and dark strands alternate; an even step
        // would give one colour only.
        for (var x = -110; x < 90; x += 13)
            canvas.Stroke(
                $"M{x} 46 C{x + 22} 20 {x + 26} -20 {x + 52} -46",
                x % 2 == 0 ? Palette.Of(0xFFC8EC).WithAlpha(190) : Palette.Of(0x7A165A).WithAlpha(150),
                4
            );
        // Ends the clip but keeps the tilt, so the band can reach over the edge of the hank and
        // still lies at its angle.
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-20, -42, 40, 84), 8, Palette.Of(0xFFE89A), Saffron, Palette.Of(0xA8600E));
        canvas.Star(0, 0, 8, 14, 6, Madder);
        canvas.Restore();
    }

    /// <summary>Tied, dipped, and opened again.</summary>
    static void TieDye(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // White at 13, dark at 6 and then the fill: each covers the middle of the one before,
        // which leaves a dark line with a white rim around it.
        canvas.StrokePath(path, SKColors.White, 13);
        canvas.StrokePath(path, foot.Darker(0.6f), 6);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // Holds the rings and rays inside the letter; the largest ring is 85 by 76.
        canvas.ClipPath(path, antialias: true);
        using var ring = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        // Wide light rings and narrow dark ones alternate outwards from the middle.
        for (var i = 0; i < 8; i++)
        {
            (ring.StrokeWidth, ring.Color) = (
                i % 2 == 0 ? 6 : 3,
                i % 2 == 0 ? top.Lighter(0.55f).WithAlpha(200) : foot.Darker(0.7f).WithAlpha(170)
            );
            canvas.DrawOval(0, -2, 8 + i * 11, 6 + i * 10, ring);
        }

        canvas.Rays(0, -2, 9, 110, 0.05f, SKColors.White.WithAlpha(90));
        canvas.Restore();
    }
}
