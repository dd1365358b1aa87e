/*
 * Paints the symbols of the reels, the digging mole and the finds of the bonus game with vector
 * shapes. SolquentTheme passes Paint on as its symbol painter; Paint picks a picture by letter,
 * and letters without one of their own are drawn by Roots. SolquentTitle also uses Mole and Find
 * directly. The shapes are laid out around the origin and painted from back to front, so the order
 * of the calls decides what covers what.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What a mole meets below a kitchen garden. Everything is painted around the middle of its cell.</summary>
static class SolquentSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x24140A),
        Leaf = Palette.Of(0xA8E04A);

    /// <summary>
    /// Each list runs from its lightest colour to its darkest and is handed to Shape whole.
    /// </summary>
    static readonly SKColor[] Earth = [Palette.Of(0xB8824E), Palette.Of(0x7A4E2A), Palette.Of(0x3E2412)],
        Fur = [Palette.Of(0x8A86A0), Palette.Of(0x4E4A62), Palette.Of(0x262436)],
        Greens = [Palette.Of(0xD8FF7A), Palette.Of(0x6AB82E), Palette.Of(0x2A6A1A)],
        Steel = [SKColors.White, Palette.Of(0xB4C4D4), Palette.Of(0x5A6C80)];

    /// <summary>
    /// Expects the origin in the middle of the cell. The moves made for S and H, and the turn
    /// inside Spade, stay on the canvas after the return, so a caller that goes on drawing has to
    /// save and restore around this call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Mole(canvas);
                canvas.LargeText("WILD", 0, 60, 46, Ink, SKColors.White, Palette.Of(0xE8FFB0), Leaf);
                break;
            case 'B':
                Hill(canvas);
                break;
            case 'S':
                // The move comes before the scaling, so it stays a full 4 units. A point at y =
                // -74, the top of the handle, lands at 4 - 74 * 0.92, about -64.
                canvas.Translate(0, 4);
                canvas.Scale(0.92f);
                Lamp(canvas);
                break;
            case 'D':
                Turnip(canvas);
                break;
            case 'H':
                canvas.Translate(0, 5);
                Spade(canvas);
                break;
            case 'L':
                Worm(canvas);
                break;
            case 'P':
                Can(canvas);
                break;
            default:
                Roots(canvas, letter);
                break;
        }
    }

    /// <summary>With a lamp on the brow, and hands like shovels.</summary>
    public static void Mole(SKCanvas canvas)
    {
        canvas.Shape("M-50 58 C-62 4 -42 -46 0 -48 C42 -46 62 4 50 58 Z", Fur);
        canvas.Shape("M-26 58 C-30 26 -16 8 0 8 C16 8 30 26 26 58 Z", Palette.Of(0xC8C0D4), Palette.Of(0x8A8298));
        // Multiplying x by side mirrors the paw, the claws and the eye, so one set of numbers
        // serves both halves.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Shape(
                $"M{side * 34} 22 C{side * 50} 6 {side * 76} 16 {side * 74} 36 C{side * 66} 52 {side * 44} 50 {side * 36} 42 Z",
                Palette.Of(0xFFC8B8),
                Palette.Of(0xE08A84)
            );
            // Claw 0 starts at x = 68, y = 18 and rises by 4; claw 3 starts at x = 47, y = 45 and
            // drops by 2, which spreads them like a fan. The values are whole numbers, so no
            // decimal separator can get into the path text.
            for (var claw = 0; claw < 4; claw++)
                canvas.Stroke($"M{side * (68 - claw * 7)} {18 + claw * 9} l{side * 9} {claw * 2 - 4}", SKColors.White, 4.5f);
            canvas.Fill(SKRect.Create(side * 17 - 4.5f, -16, 9, 10), 4.5f, Ink);
            // The + 1 is not multiplied by side, so the glint sits to the right in both eyes, as
            // from one light.
            canvas.Ball(side * 17 + 1, -13, 1.8f, SKColors.White);
        }

        canvas.Shape("M-16 0 C-12 -14 12 -14 16 0 C10 14 -10 14 -16 0 Z", Palette.Of(0xFFB0A8), Palette.Of(0xE0606A));
        canvas.Fill(SKRect.Create(-6, -6, 9, 6), 3, SKColors.White.WithAlpha(170));
        canvas.Stroke("M-41 -22 C-20 -38 20 -38 41 -22", Palette.Of(0x5A2E14), 8);
        canvas.Glow(SKRect.Create(-24, -62, 48, 44), 22, Palette.Of(0xFFE87A), 8);
        canvas.Ball(0, -41, 17, Palette.Of(0xE0A030));
        canvas.Ball(0, -41, 12, Palette.Of(0xFFF6B0));
    }

    static void Hill(SKCanvas canvas)
    {
        canvas.Shape("M-72 54 C-50 50 -40 -2 -22 -18 C-8 -30 10 -28 24 -14 C42 4 50 48 72 54 C40 66 -40 66 -72 54 Z", Earth);
        // The fixed seed gives the same clods at each painting. Another call to chance in the loop
        // would shift all clods after it.
        var chance = new Random(2);
        for (var i = 0; i < 22; i++)
            canvas.Ball(chance.Next(-44, 44), chance.Next(6, 56), 3 + chance.Next(5), Palette.Of(i % 2 == 0 ? 0x9A6A3Cu : 0x5E3A1Eu));
        // The dark hole goes on before the head, whose lower edge at y = -14 lies within it, so
        // the mole seems to look out.
        canvas.Fill(SKRect.Create(-24, -24, 48, 18), 9, Ink);
        canvas.Shape("M-16 -14 C-18 -48 18 -48 16 -14 Z", Fur);
        canvas.Ball(0, -26, 7, Palette.Of(0xFF8A8A));
        foreach (var x in (float[])[-8, 8])
            canvas.Ball(x, -37, 2.6f, Ink);
        canvas.Stroke("M26 -20 L26 -68", Palette.Of(0x7A4E2A), 5);
        canvas.Shape("M28 -68 L66 -56 L28 -42 Z", Palette.Of(0xFF7A5A), Palette.Of(0xD8303A));
        // turn / 2 is a division of whole numbers that cuts towards zero: -5 bends the blade by
        // -2, and 7 by 3.
        foreach (var (x, turn) in (ReadOnlySpan<(int, int)>)[(-62, -8), (-52, 4), (54, -5), (64, 7)])
            canvas.Stroke($"M{x} 54 q{turn / 2} -14 {turn} -22", Leaf, 4);
    }

    static void Lamp(SKCanvas canvas)
    {
        canvas.Line(SKRect.Create(-30, -74, 60, 50), 28, Palette.Of(0x5A3A14), 7);
        canvas.FillDown(SKRect.Create(-36, -46, 72, 16), 6, Palette.Of(0xFFD76A), Palette.Of(0x8A5A12));
        // The glow has to come before the glass, which covers its middle and leaves light around
        // the edges.
        canvas.Glow(SKRect.Create(-44, -34, 88, 76), 34, Palette.Of(0xFFD84A).WithAlpha(210), 9);
        canvas.FillDown(SKRect.Create(-34, -32, 68, 70), 14, Palette.Of(0xFFFBD8), Palette.Of(0xFFD84A), Palette.Of(0xF0902A));
        canvas.Shape("M0 -24 C18 -4 16 22 0 24 C-16 22 -18 -4 0 -24 Z", SKColors.White, Palette.Of(0xFFE87A), Palette.Of(0xFF8A2A));
        foreach (var x in (float[])[-35, 31])
            canvas.FillDown(SKRect.Create(x, -34, 5, 74), 2, Palette.Of(0xFFD76A), Palette.Of(0x8A5A12));
        canvas.FillDown(SKRect.Create(-42, 36, 84, 22), 8, Palette.Of(0xFFD76A), Palette.Of(0x8A5A12));
        canvas.LargeText("FREE", 0, 30, 50, Ink, SKColors.White, Palette.Of(0xF0FFC0), Leaf);
    }

    public static void Turnip(SKCanvas canvas)
    {
        // The upright leaf comes last and so lies over the two that lean outwards.
        foreach (var (turn, length) in (ReadOnlySpan<(float, float)>)[(-38, 42), (34, 44), (-8, 50)])
        {
            // Without Save and Restore the turns would add up: the second leaf would stand at -38
            // + 34 = -4 degrees, and each one 22 units further along.
            canvas.Save();
            canvas.Translate(0, -22);
            canvas.RotateDegrees(turn);
            // For a length of 50 the tip is at -50, the sides bulge towards -30 and the vein below
            // ends at -42. The numbers are floats, hence the invariant format, which keeps a
            // decimal comma out of the path.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M-4 0 C-24 {-length * 0.6f:0} -10 {-length:0} 0 {-length:0} C12 {-length:0} 22 {-length * 0.6f:0} 4 0 Z"
                ),
                Greens
            );
            canvas.Stroke(FormattableString.Invariant($"M0 0 L0 {-length + 8:0}"), Palette.Of(0xE8FFB0), 2.5f);
            canvas.Restore();
        }

        // Painted after the leaves to hide where they start: they grow from y = -22, and the top
        // of the root reaches about -26.
        canvas.Shape(
            "M-54 -4 C-50 -34 50 -34 54 -4 C56 26 26 40 10 46 C4 52 4 62 -4 68 C-6 58 -6 50 -12 46 C-30 40 -56 26 -54 -4 Z",
            Palette.Of(0xE86AC0),
            Palette.Of(0xF8D8EC),
            SKColors.White,
            Palette.Of(0xE0D0C0)
        );
        canvas.Shape("M-54 -6 C-50 -34 50 -34 54 -6 C36 8 -36 8 -54 -6 Z", Palette.Of(0xF07AD0), Palette.Of(0xA02A8A));
        canvas.Stroke("M-38 -16 C-24 -26 -8 -28 6 -28", SKColors.White.WithAlpha(150), 5);
    }

    static void Spade(SKCanvas canvas)
    {
        // Everything after this is drawn upright and tilted by the canvas, so the numbers below
        // can be read as those of a straight spade.
        canvas.RotateDegrees(24);
        canvas.FillDown(SKRect.Create(-6, -50, 12, 62), 4, Palette.Of(0xE8B070), Palette.Of(0x8A5426));
        // The same outline is drawn twice, 11 wide and then 6, which leaves a dark rim of 2.5 on
        // both sides.
        canvas.Line(SKRect.Create(-20, -74, 40, 26), 12, Palette.Of(0x6A3A16), 11);
        canvas.Line(SKRect.Create(-20, -74, 40, 26), 12, Palette.Of(0xE8B070), 6);
        canvas.Shape("M-32 4 L32 4 L30 40 C26 58 10 66 0 72 C-10 66 -26 58 -30 40 Z", Steel);
        canvas.Fill(SKRect.Create(-34, 0, 68, 9), 4, Palette.Of(0x5A6C80));
        canvas.Stroke("M-18 16 L-17 42", SKColors.White, 6);
        canvas.Shape("M-26 46 C-10 40 12 52 29 44 C24 60 10 66 0 72 C-10 66 -22 60 -26 46 Z", Earth);
    }

    static void Worm(SKCanvas canvas)
    {
        // Shared by the dark stroke, the lighter one and the rings, so that they follow one curve.
        // The widths 27 and 20 leave a rim of 3.5 on each side.
        const string body = "M-58 40 C-40 66 -22 34 -14 12 C-6 -14 18 -20 24 4 C30 30 52 30 52 2 C52 -20 44 -34 34 -44";
        canvas.Stroke(body, Palette.Of(0x9A2E4A), 27);
        canvas.Stroke(body, Palette.Of(0xF0809A), 20);
        using (var path = SKPath.ParseSvgPathData(body))
            foreach (var (place, at) in path.Along(11).Index())
                if (place > 1)
                    canvas.Fill(SKRect.Create(at.X - 8, at.Y - 2, 16, 3.5f), 1.5f, Palette.Of(0xC04A6A).WithAlpha(190));
        // The body's path ends at (34, -44), and the head covers that end.
        canvas.Ball(32, -46, 16, Palette.Of(0xFF9AB0));
        foreach (var x in (float[])[26, 39])
        {
            canvas.Ball(x, -50, 6, SKColors.White);
            canvas.Fill(SKRect.Create(x - 1, -52, 5, 6), 2.5f, Ink);
        }

        canvas.Stroke("M26 -40 C30 -34 36 -34 40 -40", Palette.Of(0x7A1A34), 3);
        canvas.FillDown(SKRect.Create(14, -72, 34, 14), 5, Greens);
        canvas.FillDown(SKRect.Create(8, -61, 46, 6), 3, Palette.Of(0x2A6A1A));
    }

    static void Can(SKCanvas canvas)
    {
        // The handle and the spout go first, because the can's body has to cover the ends where
        // they join it.
        canvas.Line(SKRect.Create(-62, -42, 52, 74), 26, Palette.Of(0x1A5A6A), 10);
        canvas.Stroke("M28 34 L58 -22", Palette.Of(0x1A5A6A), 15);
        canvas.Stroke("M28 34 L58 -22", Palette.Of(0x5AC8D8), 9);
        canvas.Shape("M44 -30 L74 -18 L70 -8 L42 -20 Z", Palette.Of(0x8AE8F0), Palette.Of(0x1E7A8A));
        canvas.Shape("M-34 -30 L28 -30 L36 56 L-42 56 Z", Palette.Of(0x9AF0F4), Palette.Of(0x2EA0B4), Palette.Of(0x0E4A5A));
        canvas.FillDown(SKRect.Create(-40, -38, 74, 13), 6, Palette.Of(0x8AE8F0), Palette.Of(0x1E7A8A));
        canvas.Stroke("M-38 28 L33 28", Palette.Of(0x0E4A5A), 4);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(66, 4), (76, -2), (58, 14), (72, 18)])
            canvas.Ball(x, y, 4, Palette.Of(0xB8F0FF));
        canvas.Star(-4, 4, 5, 14, 6, Palette.Of(0xFFE06A));
        canvas.Ball(-4, 4, 5, Palette.Of(0xF0902A));
    }

    /// <summary>Grown, not written: pale roots with hairs.</summary>
    static void Roots(SKCanvas canvas, char letter)
    {
        // The path belongs to this method and is disposed at its end, so Letter must not hand out
        // one that others still use.
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        foreach (var (place, at) in path.Along(17).Index())
        {
            // Each hair is turned by 2.4 radians, about 137 degrees, from the one before, so
            // neighbours point different ways. Hair 0 ends 13 to the right; hair 1 ends 10 to the
            // left and 8 down.
            var (sin, cos) = MathF.SinCos(place * 2.4f);
            canvas.Stroke(
                FormattableString.Invariant($"M{at.X:0} {at.Y:0} q{cos * 8:0} {sin * 8 + 4:0} {cos * 13:0} {sin * 12:0}"),
                Palette.Of(0xE8D0A0),
                3.5f
            );
        }

        // Strokes lie half outside the outline. After the fill, 5 units of the pale stroke still
        // show around the letter and 2.5 of the dark one around that; the hairs, drawn earlier,
        // come out from beneath.
        canvas.StrokePath(path, Palette.Of(0x6A4A24), 15);
        canvas.StrokePath(path, Palette.Of(0xF4E2B8), 10);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // The clip keeps the grain inside the letter, and Restore lifts it again.
        canvas.ClipPath(path, antialias: true);
        for (var x = -70; x < 70; x += 13)
            canvas.Stroke($"M{x} -70 q6 30 0 60 t0 70", SKColors.White.WithAlpha(46), 3);
        canvas.Restore();
    }

    /// <summary>What lies at the end of a tunnel.</summary>
    public static Sprite Find(int times, bool isLit) => Look.Get($"Solquent find {times} {isLit}", () => new Sprite(116, 116, canvas =>
            {
                // Moves the origin to the middle of the 116 by 116 sprite, since the shapes below
                // are drawn around zero.
                canvas.Translate(58, 58);
                // Multipliers without a colour of their own, such as 1 or 10, share the yellow
                // one.
                var color = times switch
                {
                    2 => Palette.Of(0x5AC86A),
                    3 => Palette.Of(0x3AA8E8),
                    5 => Palette.Of(0xB45AE8),
                    8 => Palette.Of(0xF0603A),
                    _ => Palette.Of(0xFFC82E),
                };
                // Only the lit variant gets a glow, behind the gem. The key in Look.Get holds both
                // times and isLit, which keeps the two variants apart.
                if (isLit)
                    canvas.Glow(SKRect.Create(-46, -46, 92, 92), 46, color.Lighter(0.3f), 12);
                canvas.Shape("M0 -48 L34 -18 L26 34 L0 48 L-26 34 L-34 -18 Z", color.Lighter(0.6f), color, color.Darker(0.4f));
                canvas.Shape("M0 -48 L12 -12 L0 48 L-12 -12 Z", SKColors.White.WithAlpha(120), color.WithAlpha(60));
                canvas.Stroke("M-34 -18 L-12 -12 L12 -12 L34 -18", SKColors.White.WithAlpha(150), 2.5f);
                canvas.LargeText($"×{times}", 0, 18, 44, Ink, SKColors.White, Palette.Of(0xFFF6D0));
            }) { Margin = 8 });
}
