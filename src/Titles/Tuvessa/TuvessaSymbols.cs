/*
 * Paints the reel symbols as vector drawings around the canvas origin, where a character picks the
 * drawing. Paint is the way in: the theme takes it as a callback, while Ink and Machine are also
 * used on their own for the frame and the title picture. Every drawing goes from back to front, so
 * the order of the calls decides what covers what. Wherever a drawing turns, scales, moves or
 * clips the canvas, it does so between Save and Restore, and the next drawing starts from the same
 * state.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies on a tailor's table.</summary>
static class TuvessaSymbols
{
    /// <summary>
    /// Shared with the theme and the title, so a change here also recolours the frame's marks and
    /// the needle's eye.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x4A1430);

    static readonly SKColor Teal = Palette.Of(0x1F9A92),
        Rose = Palette.Of(0xE0568A),
        Cream = Palette.Of(0xFFF4E0);

    /// <summary>
    /// These arrays are shared by several drawings. Readonly guards only the reference, so nothing
    /// may write into their elements.
    /// </summary>
    static readonly SKColor[] Steel = [Palette.Of(0xFFFFFF), Palette.Of(0xC4D0DC), Palette.Of(0x6A7A90)],
        Brass = [Palette.Of(0xFFF0B0), Palette.Of(0xF0B848), Palette.Of(0xA86A18)];

    /// <summary>
    /// A character without a case is not an error: it falls to Cloth, which draws the character
    /// itself as a cut-out.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Smaller(canvas, SewingMachine);
                break;
            case 'S':
                Smaller(canvas, DressForm);
                break;
            case 'M':
                FoldedCloth(canvas);
                break;
            case 'D':
                Thread(canvas);
                break;
            case 'H':
                Thimble(canvas);
                break;
            case 'L':
                Smaller(canvas, Pincushion);
                break;
            case 'P':
                Bow(canvas);
                break;
            default:
                Cloth(canvas, letter);
                break;
        }
    }

    /// <summary>For what is taller than a cell.</summary>
    static void Smaller(SKCanvas canvas, Action<SKCanvas> paint)
    {
        // A point (x, y) lands at (0.9x, 0.9y + 4), because the move is made before the scaling.
        // The dress form's top at -83 comes to about -71 and its foot at 66 to about 63.
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.Scale(0.9f);
        paint(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// The word goes on last so that it lies over the machine. It is kept out of Machine because
    /// the title picture wants the machine without it.
    /// </summary>
    static void SewingMachine(SKCanvas canvas)
    {
        Machine(canvas);
        canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFE6B0), Palette.Of(0xFFB83A));
    }

    public static void Machine(SKCanvas canvas)
    {
        SKColor[] enamel = [Palette.Of(0x5ADCCC), Teal, Palette.Of(0x0A4A52)];
        canvas.FillDown(SKRect.Create(-66, 20, 132, 26), 8, Palette.Of(0xC88A4A), Palette.Of(0x6A3A1A));
        canvas.Shape(
            "M-60 -44 C-60 -58 -52 -62 -42 -62 L44 -62 C60 -62 64 -52 64 -38 L64 22 L30 22 L30 -12 C30 -20 24 -24 16 -24 L-32 -24 L-32 -6 L-58 -6 Z",
            enamel
        );
        canvas.Shape(
            "M-56 -46 C-54 -55 -48 -57 -40 -57 L42 -57 C52 -57 56 -54 58 -46 Z",
            SKColors.White.WithAlpha(150),
            SKColors.White.WithAlpha(20)
        );
        canvas.Stroke("M-24 -42 C-12 -52 0 -34 12 -44 M38 -30 C48 -20 36 -8 48 4", Palette.Of(0xFFD878), 3.5f);
        // The bar begins at -8, two units above the lower edge of the machine's head at -6, so no
        // gap shows. The needle below shares its middle, x = -45, and starts at 18, inside the
        // bar's end at 20.
        canvas.FillDown(SKRect.Create(-49, -8, 8, 28), 3, Steel);
        canvas.Stroke("M-45 18 L-45 32", Palette.Of(0xE8F0F8), 3);
        canvas.FillDown(SKRect.Create(60, -42, 15, 40), 6, Brass);
        canvas.FillDown(SKRect.Create(8, -78, 16, 17), 4, Rose.Lighter(0.3f), Rose.Darker(0.7f));
        // Starts on the spool (x 8 to 24, middle 16) and ends straight above the needle at x =
        // -45.
        canvas.Stroke("M16 -74 C-10 -84 -40 -78 -45 -60", Rose, 2.4f);
    }

    static void DressForm(SKCanvas canvas)
    {
        // Stand and foot come before the body, whose lower edge then hides the top of the stand.
        canvas.Shape("M-4 30 L4 30 L5 62 L-5 62 Z", Brass);
        canvas.Shape("M-26 66 C-20 56 20 56 26 66 Z", Brass);
        canvas.Shape(
            "M-11 -72 L11 -72 L12 -56 C30 -52 42 -46 42 -32 C42 -16 26 -10 24 2 C24 14 40 22 40 38 C24 46 -24 46 -40 38 C-40 22 -24 14 -24 2 C-26 -10 -42 -16 -42 -32 C-42 -46 -30 -52 -12 -56 Z",
            Palette.Of(0xFFE0E8),
            Palette.Of(0xF08AB0),
            Palette.Of(0x9A2A5E)
        );
        canvas.Ball(0, -74, 9, Palette.Of(0xF0B848));
        canvas.Stroke(
            "M0 -54 L0 42 M-20 -52 C-8 -30 -16 -8 -14 2 C-14 16 -24 28 -24 42 M20 -52 C8 -30 16 -8 14 2 C14 16 24 28 24 42",
            Palette.Of(0xFFF0F4).WithAlpha(190),
            1.8f
        );
        Tape(canvas, "M-26 -56 C-12 -30 12 -30 26 -56");
        canvas.LargeText("FREE", 0, 34, 50, Ink, SKColors.White, Palette.Of(0xFFF4C0), Palette.Of(0xFFC03A));
    }

    /// <summary>
    /// The same path is stroked twice: 10 wide in the dark colour, then 7.5 wide in yellow, which
    /// leaves a border of 1.25 on either side. The ticks are centred on the path's places but stay
    /// upright, since the canvas is not turned to the slope.
    /// </summary>
    static void Tape(SKCanvas canvas, string way)
    {
        canvas.Stroke(way, Palette.Of(0xC08A10), 10);
        canvas.Stroke(way, Palette.Of(0xFFE04A), 7.5f);
        using var path = SKPath.ParseSvgPathData(way);
        foreach (var place in path.Along(7))
            canvas.Fill(SKRect.Create(place.X - 0.7f, place.Y - 3, 1.4f, 5), 0, Ink);
    }

    /// <summary>Nobody sees yet what it will be.</summary>
    static void FoldedCloth(SKCanvas canvas)
    {
        SKColor[] silk = [Palette.Of(0xFFC0D8), Rose, Palette.Of(0x8A1E56)];
        // Runs from the lowest fold up. Folds are 22 high but only 17 apart, so each covers the
        // top 5 units of the one below. The dark line at y + 19 lies in that overlap and would be
        // hidden if the loop ran the other way.
        for (var fold = 3; fold >= 0; fold--)
        {
            var y = -20 + fold * 17;
            canvas.Shape($"M-62 {y} C-70 {y} -70 {y + 22} -62 {y + 22} L56 {y + 22} C68 {y + 20} 68 {y + 2} 56 {y} Z", silk);
            canvas.Stroke($"M-58 {y + 19} L54 {y + 19}", Palette.Of(0x6A1240).WithAlpha(120), 2);
        }

        canvas.Shape("M-62 -20 C-40 -58 -10 -34 10 -56 C30 -62 54 -44 60 -18 C30 -8 -30 -8 -62 -20 Z", Palette.Of(0xFFE0EC), Rose);
        canvas.Stroke("M-48 -24 C-20 -14 24 -14 48 -22", SKColors.White.WithAlpha(170), 2.4f);
        canvas.FillDown(SKRect.Create(-31, -34, 62, 76), 12, Cream, Palette.Of(0xF0D0A0));
        // Four stitches of 8 and three gaps of 6 run from x = -22 to 28. Both rows keep 8 units
        // from the label's edges at -34 and 42.
        foreach (var y in (float[])[-26, 34])
            canvas.Stroke($"M-22 {y} l8 0 m6 0 l8 0 m6 0 l8 0 m6 0 l8 0", Teal, 2.4f);
        canvas.LargeText("?", 0, 27, 62, Ink, Palette.Of(0x5AE0D0), Teal, Palette.Of(0x0A5A5E));
    }

    static void Thread(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-14);
        canvas.FillDown(SKRect.Create(-32, -36, 64, 74), 5, Palette.Of(0x6AF0DC), Teal, Palette.Of(0x0A5058));
        // Each winding climbs 4 units from left to right. The remainder keeps the sign of y in C#,
        // so -32, -20 and -8 give -8 and are light, while from 4 on it is 4 or 10 and the winding
        // is dark.
        for (var y = -32; y < 36; y += 6)
            canvas.Stroke($"M-31 {y + 4} L31 {y}", y % 12 == -8 ? SKColors.White.WithAlpha(130) : Palette.Of(0x07454C).WithAlpha(150), 2);
        SKColor[] wood = [Palette.Of(0xFFE0A8), Palette.Of(0xD89A50), Palette.Of(0x8A5020)];
        // The wooden ends follow the windings, so they cover whatever sticks out above -36 or
        // below 38.
        canvas.Shape("M-46 -54 L46 -54 L36 -36 L-36 -36 Z", wood);
        canvas.Shape("M-36 38 L36 38 L46 56 L-46 56 Z", wood);
        canvas.Shape("M-46 -54 a46 11 0 1 0 92 0 a46 11 0 1 0 -92 0", Palette.Of(0xFFF0C8), Palette.Of(0xE8B068));
        canvas.Shape("M-11 -54 a11 4 0 1 0 22 0 a11 4 0 1 0 -22 0", Palette.Of(0x4A2810));
        canvas.Restore();
        // Drawn after Restore: the loose thread and the needle do not share the spool's tilt of 14
        // degrees.
        canvas.Stroke("M36 18 C66 14 66 46 44 46 C34 46 40 62 62 58", Teal.Lighter(0.3f), 4);
        canvas.Stroke("M60 62 L40 -10", Palette.Of(0xF4F8FF), 4);
    }

    static void Thimble(SKCanvas canvas)
    {
        // One outline serves for both the fill and the clip, so the dents cannot leave the metal
        // if the shape is changed.
        const string cap = "M-34 -40 C-32 -66 32 -66 34 -40 L46 44 C28 56 -28 56 -46 44 Z";
        canvas.Shape(cap, Steel);
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(cap))
            canvas.ClipPath(path, antialias: true);
        for (var row = 0; row < 8; row++)
        for (var column = -4; column <= 4; column++)
        {
            // Odd rows move by half a column, 5.5 units, which staggers the dents. Columns reach
            // from -44 to 49.5, wider than the thimble, and the clip cuts off the rest.
            var (x, y) = ((column + row % 2 * 0.5f) * 11, -54 + row * 10);
            // A dark ball and a smaller light one, pushed right and down, together read as a
            // hollow.
            canvas.Ball(x, y, 3.4f, Palette.Of(0x55657C));
            canvas.Ball(x + 0.8f, y + 1.2f, 2, Palette.Of(0xF0F6FF));
        }

        canvas.Glow(SKRect.Create(-28, -54, 15, 92), 8, SKColors.White.WithAlpha(190), 5);
        canvas.Restore();
        // Needs the clip gone, since the band reaches 50 to either side and the cap only 46.
        canvas.Shape("M-47 26 C-28 38 28 38 47 26 L50 46 C30 60 -30 60 -50 46 Z", Brass);
        // The parabola follows the sagging band: at x = 10 the bead sits at about 43.2, at x = 30
        // at about 37.1.
        foreach (var x in (float[])[-30, -10, 10, 30])
            canvas.Ball(x, 44 - x * x / 130, 4, Rose);
    }

    static void Pincushion(SKCanvas canvas)
    {
        foreach (
            var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)
                [(-40, -46, 0xFFE04A), (-14, -64, 0x5AE0D0), (16, -60, 0xFFFFFF), (42, -44, 0x8A7AFF)]
        )
        {
            // Each pin starts at half its head's x, so the pins fan out. The pin to (-40, -46)
            // starts at (-20, 0), which the cushion painted afterwards hides.
            canvas.Stroke($"M{x * 0.5f} 0 L{x} {y}", Palette.Of(0xE8F0FA), 3.4f);
            canvas.Ball(x, y, 8.5f, Palette.Of(color));
        }

        canvas.Shape(
            "M0 -28 C44 -34 66 -8 62 20 C58 50 30 58 0 58 C-30 58 -58 50 -62 20 C-66 -8 -44 -34 0 -28 Z",
            Palette.Of(0xFF7A6A),
            Palette.Of(0xD82A3A),
            Palette.Of(0x7A0A24)
        );
        foreach (var way in (string[])["M0 -24 C-34 -10 -38 34 -18 56", "M0 -24 C34 -10 38 34 18 56", "M0 -24 L0 57"])
            canvas.Stroke(way, Palette.Of(0x7A0A24).WithAlpha(160), 2.6f);
        canvas.Shape(
            "M0 -34 L10 -20 L32 -22 L16 -8 L22 10 L0 0 L-22 10 L-16 -8 L-32 -22 L-10 -20 Z",
            Palette.Of(0x7AE08A),
            Palette.Of(0x1E8A4A)
        );
        canvas.Glow(SKRect.Create(-46, 0, 20, 26), 10, SKColors.White.WithAlpha(120), 6);
    }

    static void Bow(SKCanvas canvas)
    {
        SKColor[] silk = [Palette.Of(0xE0C0FF), Palette.Of(0x9A5AE0), Palette.Of(0x4A1E8A)];
        canvas.Shape("M-8 4 L-38 62 L-20 52 L-8 64 L6 10 Z M8 4 L38 62 L20 52 L8 64 L-6 10 Z", Palette.Of(0xA86AE8), Palette.Of(0x4A1E8A));
        foreach (var side in (float[])[1, -1])
        {
            canvas.Save();
            // A side of -1 mirrors x, so one set of paths gives both loops. Restore keeps the
            // mirror from outlasting its turn.
            canvas.Scale(side, 1);
            canvas.Shape("M2 -4 C20 -44 58 -54 68 -34 C76 -14 66 24 52 30 C36 34 14 20 2 6 Z", silk);
            canvas.Shape("M14 0 C28 -20 46 -30 54 -22 C58 -8 50 10 42 14 C32 16 20 10 14 0 Z", Palette.Of(0x3A1470), Palette.Of(0x7A44C8));
            canvas.Stroke("M10 -8 C26 -34 48 -44 60 -34", SKColors.White.WithAlpha(150), 3);
            canvas.Restore();
        }

        // The knot comes last to cover the inner ends of the loops and tails.
        canvas.FillDown(SKRect.Create(-14, -20, 28, 36), 10, silk);
        canvas.Stroke("M-5 -16 L-5 12 M5 -16 L5 12", Palette.Of(0x4A1E8A).WithAlpha(150), 2);
    }

    /// <summary>A letter cut out of cloth, with pinked edges and a seam.</summary>
    static void Cloth(SKCanvas canvas, char letter)
    {
        // Works in layers over one outline: cream edge, cream teeth, cloth, weave, seam. The cloth
        // covers the inner half of the edge and teeth, so only what lies outside the outline stays
        // cream.
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        using (
            var edge = new SKPaint
            {
                IsAntialias = true,
                Color = Cream,
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = 9,
            }
        )
            canvas.DrawPath(path, edge);
        foreach (var place in path.Along(8))
        {
            canvas.Save();
            canvas.Translate(place.X, place.Y);
            // A square of 9.2 stood on its corner reaches about 6.5 from the outline, while the
            // edge stroke reaches 4.5. The 2 units between them are the visible teeth.
            canvas.RotateDegrees(45);
            canvas.Fill(SKRect.Create(-4.6f, -4.6f, 9.2f, 9.2f), 1, Cream);
            canvas.Restore();
        }

        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), top, foot))
        using (var cloth = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, cloth);
        canvas.Save();
        // From here on nothing may leave the letter. The slanted weave runs far past it, and the
        // seam relies on losing its outer half.
        canvas.ClipPath(path, antialias: true);
        for (var i = -130; i < 130; i += 7)
            canvas.Stroke($"M{i} -70 L{i + 70} 70", SKColors.White.WithAlpha(28), 1.6f);
        using var dashes = SKPathEffect.CreateDash([7, 5], 0);
        using var seam = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White.WithAlpha(220),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 8,
            PathEffect = dashes,
        };
        // The stroke is 8 wide and the clip keeps its inner 4. The next stroke, 4 wide in the foot
        // colour, covers the outer 2 of those, so the white dashes show only between 2 and 4 units
        // inside the outline.
        canvas.DrawPath(path, seam);
        using var inner = new SKPaint
        {
            IsAntialias = true,
            Color = foot,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4,
        };
        canvas.DrawPath(path, inner);
        canvas.Restore();
    }
}
