/*
 * Draws the symbols of the calendar slot as vector shapes around the point 0, 0, so the caller has
 * to bring that point to the middle of the picture first. Paint is the way in for the theme: it
 * picks a drawing by its letter and falls back on an iced letter. SemvaraTitle also calls
 * Gingerbread directly. The drawings share nothing but a few colours. They paint from back to
 * front, so the order of the calls decides what covers what, and each transform or clip stands
 * between Save and Restore, which hands the canvas back as it came.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What is behind the doors of an Advent calendar.</summary>
static class SemvaraSymbols
{
    /// <summary>
    /// The theme and the title pass this colour on as well, so a change here also shows outside
    /// these drawings.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x38101A);

    static readonly SKColor Red = Palette.Of(0xC02634),
        Green = Palette.Of(0x1E6A44),
        Icing = Palette.Of(0xFFFAF0);

    /// <summary>
    /// Runs from light to dark, because FillDown gets it as the shades of a metal band from its top
    /// to its foot.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFF4C0), Palette.Of(0xF4BE4A), Palette.Of(0xA86818)];

    /// <summary>
    /// A letter without a case of its own is no error: it goes to IcedLetter, which asks Painting
    /// for its colours and its outline.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Gingerbread(canvas);
                // The word comes after the figure so that it lies over the feet.
                canvas.LargeText("WILD", 0, 64, 44, Ink, SKColors.White, Palette.Of(0xFFF0C0), Palette.Of(0xFFC04A));
                break;
            case 'S':
                NumberedDoor(canvas);
                break;
            case 'O':
                ClosedDoor(canvas);
                break;
            case 'G':
                SnowGlobe(canvas);
                break;
            case 'N':
                Nutcracker(canvas);
                break;
            case 'M':
                Mittens(canvas);
                break;
            case 'C':
                CandyCane(canvas);
                break;
            default:
                IcedLetter(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// Leaves out the word WILD, which only Paint adds, so that the title can use the bare figure
    /// for its effects and its picture.
    /// </summary>
    public static void Gingerbread(SKCanvas canvas)
    {
        const string body =
            "M0 -70 C22 -70 32 -54 28 -36 C26 -28 22 -24 20 -20 L54 -24 C68 -24 68 0 54 2 L26 4 C24 14 26 22 30 32 L42 54 C42 68 20 70 14 58 L0 36 L-14 58 C-20 70 -42 68 -42 54 L-30 32 C-26 22 -24 14 -26 4 L-54 2 C-68 0 -68 -24 -54 -24 L-20 -20 C-22 -24 -26 -28 -28 -36 C-32 -54 -22 -70 0 -70 Z";
        canvas.Shape(body, Palette.Of(0xE8A05A), Palette.Of(0xB8682C), Palette.Of(0x7A3A16));
        // The same outline is stroked again at 0.88 of its size, which puts the icing inside the
        // edge of the dough. The scale also thins the line, from 3.4 to about 3. Without the
        // Restore the face and the buttons would shrink too.
        canvas.Save();
        canvas.Scale(0.88f);
        canvas.Stroke(body, Icing, 3.4f);
        canvas.Restore();
        foreach (var x in (float[])[-10, 10])
            canvas.Ball(x, -48, 4.2f, Ink);
        canvas.Stroke("M-12 -36 C-6 -29 6 -29 12 -36", Ink, 3);
        foreach (var (y, color) in (ReadOnlySpan<(float, SKColor)>)[(-12, Red), (4, Green), (20, Red)])
            canvas.Ball(0, y, 5.4f, color.Lighter(0.25f));
        // Scarf and hanging end are one path. It is painted after the buttons because it overlaps
        // the top one.
        canvas.Shape("M-20 -22 L20 -22 L22 -13 L-22 -13 Z M8 -14 L20 6 L10 8 L2 -12 Z", Palette.Of(0xE8404A), Palette.Of(0x9A1424));
    }

    static void NumberedDoor(SKCanvas canvas)
    {
        // This doorway, x from -44 to 52 and y from -66 to 58, appears again in the clip and in
        // the red frame below. Change all three together.
        canvas.FillDown(SKRect.Create(-44, -66, 96, 124), 6, Palette.Of(0xFFFDE8), Palette.Of(0xFFE27A), Palette.Of(0xFFB03A));
        canvas.Save();
        // Keeps the rays inside the doorway. They start from its middle, 4, -4.
        canvas.ClipRect(SKRect.Create(-44, -66, 96, 124));
        canvas.Rays(4, -4, 14, 70, 0.12f, SKColors.White.WithAlpha(180));
        canvas.Restore();
        canvas.Star(8, -16, 5, 34, 15, Palette.Of(0xFFF8D0));
        canvas.Stroke("M-44 -66 L52 -66 L52 58 L-44 58 Z", Red, 7);
        // The open leaf hangs on the left side of the doorway. Its free edge is shorter, 122
        // against 128 at the hinge, and sits lower, which makes it look turned. It has to follow
        // the frame, whose left side it covers.
        canvas.Shape("M-44 -68 L-2 -56 L-2 66 L-44 60 Z", Palette.Of(0xF04A56), Red, Palette.Of(0x7A1020));
        canvas.Stroke("M-38 -54 L-9 -46 L-9 54 L-38 49 Z", Palette.Of(0xFFD27A), 2.6f);
        canvas.Ball(-9, 6, 5, Palette.Of(0xFFD23A));
        canvas.LargeText("24", -24, -10, 30, Ink, SKColors.White, Palette.Of(0xFFE8A8));
        canvas.LargeText("FREE", 4, 50, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFC03A));
    }

    /// <summary>
    /// The title also uses this symbol, through the letter O, as the leaf that swings open in front
    /// of a cell.
    /// </summary>
    public static void ClosedDoor(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-64, -62, 128, 122), 8, Palette.Of(0x3A8A5E), Palette.Of(0x1E4A34), Palette.Of(0x0E2A1E));
        canvas.Line(SKRect.Create(-55, -53, 110, 104), 5, Palette.Of(0xF0C86A), 3);
        // Two columns and two rows give four panels of 42 by 40, with a gap of 8 between them in
        // both directions.
        foreach (var x in (float[])[-46, 4])
        foreach (var y in (float[])[-44, 4])
            canvas.FillDown(SKRect.Create(x, y, 42, 40), 4, Palette.Of(0x143A28), Palette.Of(0x2E7A52));
        for (var i = 0; i < 16; i++)
        {
            // Sine serves for x and minus cosine for y, so ball 0 is at the top and the rest
            // follow clockwise in steps of 22.5 degrees. Ball 4, for example, lies at 27, -2, to
            // the right of the middle.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            canvas.Ball(sin * 27, -2 - cos * 27, 9.5f, i % 2 == 0 ? Palette.Of(0x4AB06A) : Palette.Of(0x1E7A44));
            // Picks balls 1, 5, 9 and 13, a quarter turn apart. They are odd, so each red berry
            // lies on a dark green ball.
            if (i % 4 == 1)
                canvas.Ball(sin * 27, -2 - cos * 27, 4.5f, Palette.Of(0xFF4A56));
        }

        canvas.Shape(
            "M0 22 L-22 12 L-20 36 Z M0 22 L22 12 L20 36 Z M-4 22 L-12 50 L0 42 L12 50 L4 22 Z",
            Palette.Of(0xFF5A64),
            Palette.Of(0xA81828)
        );
        canvas.Ball(50, 2, 6, Palette.Of(0xFFD23A));
        // Snow comes last because it has to lie over the door's top edge and its gold line.
        canvas.Shape(
            "M-66 -62 C-50 -74 -30 -58 -12 -66 C10 -76 30 -58 66 -64 L66 -54 C40 -46 30 -56 10 -52 C-10 -48 -30 -56 -66 -50 Z",
            SKColors.White,
            Palette.Of(0xD0E4F4)
        );
    }

    static void SnowGlobe(SKCanvas canvas)
    {
        canvas.Shape("M-46 38 L46 38 L56 62 L-56 62 Z", Palette.Of(0xE04A56), Palette.Of(0x7A1020));
        canvas.FillDown(SKRect.Create(-48, 32, 96, 11), 5, Gold);
        // Width and height are 104 and the corner radius is half of that, so the rounded rectangle
        // is a full circle around 0, -16.
        canvas.FillDown(SKRect.Create(-52, -68, 104, 104), 52, Palette.Of(0xD8F0FF), Palette.Of(0x6AB0E8), Palette.Of(0x2A5AA0));
        canvas.Save();
        // The clip is a circle with the same middle, 2 smaller all round, which leaves a rim of
        // glass. The snowy ground below runs far past it and relies on being cut.
        using (var round = new SKRoundRect(SKRect.Create(-50, -66, 100, 100), 50))
            canvas.ClipRoundRect(round, antialias: true);
        canvas.Shape("M-60 12 C-30 -4 20 4 60 14 L60 60 L-60 60 Z", SKColors.White, Palette.Of(0xB8D4EC));
        // Each tier is 16 lower and 5 wider on both sides than the one before: the tips are at
        // -46, -30 and -14, the feet at -18, -2 and 14. Going downwards, each tier covers the foot
        // of the one above.
        for (var layer = 0; layer < 3; layer++)
            canvas.Shape(
                $"M-18 {-46 + layer * 16} L{4 + layer * 5} {-18 + layer * 16} L{-40 - layer * 5} {-18 + layer * 16} Z",
                Palette.Of(0x4ACB7A),
                Palette.Of(0x146A3E)
            );
        canvas.Shape("M6 -12 L24 -28 L42 -12 Z", Palette.Of(0xE84A56), Palette.Of(0x9A1828));
        canvas.Fill(SKRect.Create(10, -12, 28, 26), 1, Palette.Of(0xFFE0A0));
        canvas.Fill(SKRect.Create(20, 0, 9, 14), 1, Palette.Of(0x8A4A24));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -34), (-4, -52), (20, -44), (36, -30), (-30, -8), (2, -30), (44, 0)])
            canvas.Ball(x, y, 3.2f, SKColors.White);
        canvas.Restore();
        // The shine is on the outside of the glass, so it is drawn once the clip is gone.
        canvas.Stroke("M-40 -32 C-34 -50 -20 -58 -6 -60", SKColors.White.WithAlpha(220), 6);
    }

    static void Nutcracker(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-22, -72, 44, 28), 5, Palette.Of(0x3A3A5A), Palette.Of(0x14142A));
        canvas.FillDown(SKRect.Create(-27, -48, 54, 8), 3, Gold);
        canvas.Star(0, -58, 5, 9, 4, Palette.Of(0xFFD23A));
        canvas.FillDown(SKRect.Create(-22, -42, 44, 38), 6, Palette.Of(0xFFE4C8), Palette.Of(0xE8B088));
        foreach (var x in (float[])[-9, 9])
        {
            canvas.Ball(x, -30, 4, Ink);
            // The cheeks come from the eye positions: 9 times 1.7 puts them at 15.3 on either
            // side.
            canvas.Ball(x * 1.7f, -20, 4.5f, Palette.Of(0xFF8A7A));
        }

        canvas.Fill(SKRect.Create(-14, -17, 28, 10), 2, SKColors.White);
        // Three lines split the white plate of 28 into four teeth, each 7 wide.
        foreach (var x in (float[])[-7, 0, 7])
            canvas.Stroke($"M{x} -17 L{x} -7", Ink, 1.4f);
        canvas.Shape("M-16 -7 L16 -7 L8 10 L-8 10 Z", SKColors.White, Palette.Of(0xD8DCE8));
        canvas.Shape("M-34 -2 L34 -2 L30 40 L-30 40 Z", Palette.Of(0xF0505A), Red, Palette.Of(0x7A1020));
        // The arms reach from 32 to 48 on either side, so their middles are at 40, where the gold
        // shoulder pieces below are centred.
        foreach (var side in (float[])[-1, 1])
            canvas.FillDown(SKRect.Create(side < 0 ? -48 : 32, -2, 16, 42), 7, Palette.Of(0xE0404C), Palette.Of(0x8A1424));
        foreach (var side in (float[])[-40, 40])
            canvas.FillDown(SKRect.Create(side - 12, -6, 24, 9), 4, Gold);
        canvas.Stroke("M-22 6 L22 6 M-21 16 L21 16 M-20 26 L20 26", Palette.Of(0xFFD23A), 3);
        // The boots start at 38, above the coat's hem at 40, so that no gap shows between them.
        canvas.FillDown(SKRect.Create(-26, 38, 22, 28), 4, Palette.Of(0x4A4A6A), Palette.Of(0x14142A));
        canvas.FillDown(SKRect.Create(4, 38, 22, 28), 4, Palette.Of(0x4A4A6A), Palette.Of(0x14142A));
    }

    static void Mittens(SKCanvas canvas)
    {
        canvas.Stroke("M-38 -58 C-20 -74 20 -74 38 -58", Palette.Of(0xFFF2D0), 5);
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Save();
            // A scale of -1 mirrors all that follows, including the shift by 32 and the turn by 10
            // degrees. One outline therefore gives both mittens, with the thumbs towards each
            // other.
            canvas.Scale(side, 1);
            canvas.Translate(32, 2);
            canvas.RotateDegrees(10);
            canvas.Shape(
                "M-22 -34 L22 -34 C30 0 30 30 18 48 C8 60 -12 58 -20 46 C-26 36 -24 24 -24 20 C-34 24 -44 16 -40 4 C-36 -6 -28 -6 -24 -8 Z",
                Palette.Of(0x5AC8F0),
                Palette.Of(0x2A7AC0),
                Palette.Of(0x143A7A)
            );
            canvas.FillDown(SKRect.Create(-27, -54, 54, 24), 9, SKColors.White, Palette.Of(0xC8D8E8));
            foreach (var x in (float[])[-16, -5, 6, 17])
                canvas.Stroke($"M{x} -50 L{x} -35", Palette.Of(0x9AB4CC), 2);
            // Each stroke has a tip at both ends, so three of them at 0, 60 and 120 degrees make a
            // snowflake with six arms. The inner Save keeps the turns from adding up.
            for (var i = 0; i < 3; i++)
            {
                canvas.Save();
                canvas.Translate(2, 8);
                canvas.RotateDegrees(i * 60);
                canvas.Stroke("M0 -15 L0 15 M-5 -12 L0 -7 L5 -12 M-5 12 L0 7 L5 12", SKColors.White, 2.8f);
                canvas.Restore();
            }

            canvas.Restore();
        }
    }

    static void CandyCane(SKCanvas canvas)
    {
        const string way = "M-22 62 L16 -20 C28 -48 6 -68 -14 -60 C-30 -54 -36 -40 -32 -28";
        // The same line is stroked twice, 25 wide and then 21, which leaves a grey edge of 2 on
        // both sides.
        canvas.Stroke(way, Palette.Of(0xD8C8C8), 25);
        canvas.Stroke(way, SKColors.White, 21);
        using (var path = SKPath.ParseSvgPathData(way))
        using (var measure = new SKPathMeasure(path))
            for (var at = 6f; at < measure.Length - 4; at += 21)
            {
                if (!measure.GetPositionAndTangent(at, out var place, out var direction))
                    continue;
                canvas.Save();
                canvas.Translate(place.X, place.Y);
                // Turns the stripe so that its x axis follows the cane, round the hook as well.
                // Atan2 gives radians and the canvas wants degrees. The stripe is 22 across,
                // enough to cover the white but not the grey edge.
                canvas.RotateDegrees(MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI);
                canvas.Shape("M-6 -11 L4 -11 L10 11 L0 11 Z", Palette.Of(0xFF4A56), Palette.Of(0xB01428));
                canvas.Restore();
            }

        canvas.Stroke("M-17 50 L20 -28", SKColors.White.WithAlpha(140), 3.5f);
        canvas.Shape("M6 14 L-24 -4 L-26 28 Z M6 14 L38 2 L34 34 Z", Palette.Of(0x5AD08A), Palette.Of(0x14603A));
        canvas.Shape("M2 16 L-10 52 L4 44 L12 54 L12 18 Z", Palette.Of(0x3AA86A), Palette.Of(0x0E4A2C));
        canvas.Ball(6, 14, 9, Palette.Of(0x5AD08A));
    }

    /// <summary>Coloured gingerbread, with a line of icing around it.</summary>
    static void IcedLetter(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // The path is disposed at the end of this method, so it has to be one that nobody else
        // keeps.
        using var path = Painting.Letter(letter);
        // A stroke lies half outside the outline, so the dough reaches 6.5 beyond the letter. The
        // icing after it reaches 2.5, which leaves 4 of dough in sight.
        using (
            var dough = new SKPaint
            {
                IsAntialias = true,
                Color = Palette.Of(0xA8602C),
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = 13,
                StrokeJoin = SKStrokeJoin.Round,
            }
        )
            canvas.DrawPath(path, dough);
        using (
            var icing = new SKPaint
            {
                IsAntialias = true,
                Color = Icing,
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = 5,
                StrokeJoin = SKStrokeJoin.Round,
            }
        )
            canvas.DrawPath(path, icing);
        // Only fills the letter itself, so the icing stays visible as a line around the colour.
        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), top, foot))
        using (var sugar = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, sugar);
        foreach (var place in path.Along(11))
            canvas.Ball(place.X, place.Y, 3.1f, Icing);
        // The gloss is a large circle around 0, -70 that ends at y 2. Clipped to the letter, it
        // lightens the upper half with a curved lower edge.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.Fill(SKRect.Create(-72, -142, 144, 144), 72, SKColors.White.WithAlpha(55));
        canvas.Restore();
    }
}
