/*
 * Paints the symbols of the reels as vector shapes around 0, 0, and lends its frog, leaf, bamboo
 * and main colours to other pictures of the game. Paint chooses by letter: six have a picture of
 * their own, and any other is painted as a wet leaf in the form of that letter. Shapes are laid
 * from back to front, so a later one hides the edges and roots of those before it. Mirrored parts
 * are drawn once and repeated with a side of -1 and 1.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Who lives in the monsoon forest, and what grows there. Everything is painted around the middle of its cell.
/// </summary>
static class KovoSymbols
{
    /// <summary>
    /// The dark rim and the yellow are also used by the classes that paint the forest, the frog and
    /// the button, so a change here shows there too.
    /// </summary>
    public static readonly SKColor Night = Palette.Of(0x0E2A16),
        Sun = Palette.Of(0xFAF25A);

    /// <summary>
    /// From light to dark, for the head and the bulges of the eyes alike, so that they look like
    /// one skin.
    /// </summary>
    static readonly SKColor[] Skin = [Palette.Of(0xD8F86A), Palette.Of(0x5CC43A), Palette.Of(0x1E7A30)];

    /// <summary>
    /// F, G and the plain letters move or scale the canvas and do not set it back, so a caller that
    /// goes on painting must save and restore around the call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                canvas.Save();
                // The stalk's joints reach 7 past its ends, to -82 at the top; the clip cuts them
                // off at -79.
                canvas.ClipRect(SKRect.Create(-60, -79, 120, 158)); // it goes on in the next cell
                Bamboo(canvas, SKRect.Create(-35, -75, 70, 150), isGlowing: false);
                // Lifts the clip first, because the word may be wider than the 120 it allows.
                canvas.Restore();
                canvas.LargeText("WILD", 0, 18, 50, Night, SKColors.White, Palette.Of(0xFFFCC0), Palette.Of(0xFFC82E));
                break;
            case 'S':
                Drum(canvas);
                break;
            case 'F':
                canvas.Translate(0, 6);
                Face(canvas, 1);
                break;
            case 'H':
                Hornbill(canvas);
                break;
            case 'G':
                canvas.Translate(0, 4);
                Gecko(canvas);
                break;
            case 'U':
                Umbrella(canvas);
                break;
            // Also takes letters that nobody planned for; what they look like is then up to
            // Painting.
            default:
                Leaf(canvas, letter);
                break;
        }
    }

    /// <summary>A piece of a hollow stalk, a joint for each cell. One that has taken root glows from within.</summary>
    public static void Bamboo(SKCanvas canvas, SKRect area, bool isGlowing)
    {
        // Five tones across the stalk, from edge to edge. The joints below take numbers 1, 2 and 4
        // from the same list, so its order matters.
        SKColor[] stalk = isGlowing
            ? [Palette.Of(0x9A8A1E), Palette.Of(0xFFF69A), Palette.Of(0xFFE04A), Palette.Of(0xE0A81E), Palette.Of(0x7A5A0E)]
            : [Palette.Of(0x3A7A1E), Palette.Of(0xD8F48A), Palette.Of(0x9AD04A), Palette.Of(0x5A9A2A), Palette.Of(0x245A1A)];
        // The uneven stops put the brightest tone at 0.24 of the width, as if light came from the
        // left.
        using (
            var shader = SKShader.CreateLinearGradient(
                new SKPoint(area.Left, 0),
                new SKPoint(area.Right, 0),
                stalk,
                [0, 0.24f, 0.45f, 0.75f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawRect(area, paint);
        // One pass for each cell the area covers. The 1 taken off keeps a rounding error from
        // starting another joint at the very end: three cells high gives three passes.
        for (var top = area.Top; top < area.Bottom - 1; top += SlotTheme.Cell.Y)
        {
            // Here wide is half the width of the hollow: an area of 70 gives 16.8, so the opening
            // is 33.6 across. As its corner radius it makes the ends round.
            var (middle, wide) = (area.MidX, area.Width * 0.24f);
            canvas.Fill(SKRect.Create(middle - wide, top + 24, wide * 2, 102), wide, Night.WithAlpha(isGlowing ? (byte)90 : (byte)150));
            // Set in by 4 at the sides and 5 above and below, which leaves the dark shape behind
            // it as a rim.
            canvas.FillDown(
                SKRect.Create(middle - wide + 4, top + 29, wide * 2 - 8, 92),
                wide - 4,
                isGlowing ? [SKColors.White, Palette.Of(0xFFF8B0), Sun] : [Palette.Of(0x123A1A), Palette.Of(0x2E6A2A), Palette.Of(0x6AA83A)]
            );
            // A ring at both ends of the cell, centred on the border. Between two cells the same
            // ring is painted twice; the second pass is needed so that the last cell is closed
            // below.
            foreach (var y in (float[])[top - 7, top + SlotTheme.Cell.Y - 7])
            {
                var joint = SKRect.Create(area.Left - 5, y, area.Width + 10, 14);
                canvas.FillDown(joint, 7, stalk[1], stalk[2], stalk[4]);
                canvas.Fill(SKRect.Create(joint.Left + 8, y + 3, joint.Width * 0.5f, 3), 1.5f, SKColors.White.WithAlpha(150));
            }
        }
    }

    /// <summary>The thunder frog, from the front.</summary>
    /// <param name="opens">How far the mouth is open, 0 to 1.</param>
    public static void Face(SKCanvas canvas, float opens, float look = 0)
    {
        // The bulges for the eyes come before the head, which covers their lower halves.
        foreach (var side in (int[])[-1, 1])
            canvas.FillDown(SKRect.Create(side * 34 - 25, -66, 50, 52), 25, Skin);
        canvas.Shape("M-70 2 C-74 -40 -36 -46 0 -46 C36 -46 74 -40 70 2 C68 42 36 58 0 58 C-36 58 -68 42 -70 2 Z", Skin);
        canvas.Shape("M-50 18 C-40 52 40 52 50 18 C54 44 30 56 0 56 C-30 56 -54 44 -50 18 Z", Palette.Of(0xFFFCC8), Palette.Of(0xE8D878));
        foreach (var side in (int[])[-1, 1])
        {
            // The eyes come after the head, or it would hide all of them below -46.
            canvas.FillDown(SKRect.Create(side * 34 - 18, -60, 36, 38), 18, SKColors.White, Palette.Of(0xE4F4D8));
            // The pupil is 20 wide in an eye of 36, so 8 is free on each side. A look of 1 moves
            // it 7 to the right and leaves 1; values outside -1 to 1 push it over the edge.
            canvas.Fill(SKRect.Create(side * 34 - 10 + look * 7, -52, 20, 24), 10, Night);
            // The glint is not mirrored: it sits in the same part of both eyes and moves along
            // with the pupil.
            canvas.Fill(SKRect.Create(side * 34 - 5 + look * 7, -49, 8, 8), 4, SKColors.White);
            canvas.Fill(SKRect.Create(side * 52 - 12, -4, 24, 16), 8, Palette.Of(0xFF8A4A).WithAlpha(150));
            canvas.Fill(SKRect.Create(side * 8 - 2.5f, -14, 5, 4), 2, Night.WithAlpha(170));
        }

        // There are only two mouths: 0.3 and less is shut, and anything above is fully open, so
        // 0.8 and 1 paint the same.
        if (opens > 0.3f)
        {
            canvas.Shape("M-44 4 C-20 12 20 12 44 4 C40 42 -40 42 -44 4 Z", Palette.Of(0x5A0E1E), Palette.Of(0xB0283A));
            canvas.Shape("M-24 28 C-14 18 14 18 24 28 C14 38 -14 38 -24 28 Z", Palette.Of(0xFF9AA0), Palette.Of(0xE0506A));
        }
        else
            canvas.Stroke("M-44 8 C-20 24 20 24 44 8", Night, 5);

        // The bolt on his brow comes late, so that it lies over the skin and between the eyes.
        canvas.Shape("M5 -46 L-15 -24 L-2 -24 L-9 -8 L15 -31 L2 -31 L13 -46 Z", SKColors.White, Sun, Palette.Of(0xFFB81E));
        canvas.Stroke("M-62 -6 C-61 -16 -56 -23 -50 -27", SKColors.White.WithAlpha(140), 4);
    }

    /// <summary>His drum: who strikes it, calls the thunder.</summary>
    public static void Drum(SKCanvas canvas)
    {
        // The sticks come first, so that the drum's rim hides the lower part of their red heads.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Stroke("M66 -70 L22 -40", Palette.Of(0x6A3A18), 9);
            canvas.Stroke("M66 -72 L24 -43", Palette.Of(0xE8B070), 3);
            canvas.Ball(20, -40, 10, Palette.Of(0xFF5A3A));
            canvas.Restore();
        }

        canvas.Shape(
            "M-50 -28 C-62 4 -54 40 -40 58 H40 C54 40 62 4 50 -28 Z",
            Palette.Of(0xFF9A4A),
            Palette.Of(0xD8461E),
            Palette.Of(0x7A1A14)
        );
        // Each V ends where the next begins, 24 further on, so the cord runs unbroken from -48 to
        // 48.
        for (var i = 0; i < 4; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{-48 + i * 24} -20 L{-36 + i * 24} 30 L{-24 + i * 24} -20"),
                Palette.Of(0xFFE8A0),
                3.5f
            );
        // The larger brown oval, set 2 lower, stays visible around the pale skin as the drum's
        // rim.
        using (var skin = new SKPaint { IsAntialias = true, Color = Palette.Of(0x8A4A1E) })
            canvas.DrawOval(0, -28, 54, 17, skin);
        using (var skin = new SKPaint { IsAntialias = true, Color = Palette.Of(0xFFF4D0) })
            canvas.DrawOval(0, -30, 48, 13, skin);
        canvas.Shape("M4 -42 L-18 -28 L-4 -28 L-10 -19 L18 -32 L4 -32 L12 -42 Z", Palette.Of(0xFFB01E), Palette.Of(0xE8701E));
        canvas.LargeText("FREE", 0, 60, 50, Night, SKColors.White, Palette.Of(0xFFFCC0), Palette.Of(0xFFB01E));
    }

    static void Hornbill(SKCanvas canvas)
    {
        canvas.Shape(
            "M-66 66 C-72 10 -50 -40 -10 -44 C18 -46 32 -26 28 -4 C24 20 6 30 8 66 Z",
            Palette.Of(0x5A6A8A),
            Palette.Of(0x26304A),
            Palette.Of(0x0E1426)
        );
        // The white breast lies on the dark body, and both reach down to 66, where the bird is cut
        // off straight.
        canvas.Shape("M-30 66 C-34 40 -20 22 -2 14 C8 24 4 44 8 66 Z", SKColors.White, Palette.Of(0xC8D4E0));
        canvas.Shape("M10 -28 C40 -30 74 -12 76 30 C58 4 36 4 14 4 Z", Palette.Of(0xFFF0A0), Palette.Of(0xFFB01E), Palette.Of(0xD8601E));
        canvas.Shape("M12 2 C34 2 54 8 66 32 C46 20 28 16 10 14 Z", Palette.Of(0xF0901E), Palette.Of(0xA8460E));
        // The casque is painted after the bill and covers its root; the eye follows on top of
        // both.
        canvas.Shape(
            "M-6 -38 C-2 -70 36 -74 62 -50 C44 -52 40 -34 44 -18 C28 -30 10 -30 -6 -38 Z",
            Palette.Of(0xFFE86A),
            Palette.Of(0xFF7A2A),
            Palette.Of(0xC8321E)
        );
        canvas.FillDown(SKRect.Create(-16, -32, 26, 26), 13, Palette.Of(0xFF8A5A), Palette.Of(0xD8301E));
        canvas.FillDown(SKRect.Create(-11, -27, 16, 16), 8, SKColors.White, Palette.Of(0xE8E8F0));
        canvas.Fill(SKRect.Create(-5, -23, 9, 10), 4.5f, Night);
        canvas.Stroke("M-56 20 C-50 -8 -38 -24 -22 -32 M-54 44 C-48 24 -40 10 -28 2", Palette.Of(0x9AB0DC).WithAlpha(150), 4);
        canvas.Stroke("M28 -62 C38 -64 46 -60 52 -56", SKColors.White.WithAlpha(190), 4);
    }

    /// <summary>Seen from above, as he sits on the pane.</summary>
    static void Gecko(SKCanvas canvas)
    {
        SKColor[] skin = [Palette.Of(0xA8F8F0), Palette.Of(0x2AC0B8), Palette.Of(0x0E6A7A)];
        // The tail is stroked twice, 15 wide in dark and 9 in light, which leaves about 3 of dark
        // on each side. It comes before the body, which hides its root.
        canvas.Stroke("M6 34 C24 66 64 62 62 34 C60 18 42 22 46 34", skin[2], 15);
        canvas.Stroke("M6 34 C24 62 60 60 60 36 C58 22 44 24 47 34", skin[1], 9);
        foreach (
            var (leg, x, y) in (ReadOnlySpan<(string, float, float)>)
                [
                    ("M-20 -16 C-44 -14 -46 -30 -54 -38", -56, -42),
                    ("M18 -18 C42 -22 42 -40 52 -48", 54, -52),
                    ("M-14 26 C-38 24 -42 42 -54 46", -58, 48),
                    ("M14 20 C34 10 44 6 54 8", 58, 6),
                ]
        )
        {
            // The same two strokes as for the tail give the legs an edge to match.
            canvas.Stroke(leg, skin[2], 15);
            canvas.Stroke(leg, skin[1], 9);
            for (var i = 0; i < 4; i++)
            {
                // Four toes a quarter turn apart, 9 from the foot's middle. Adding x as an angle
                // only turns each foot differently, so moving a foot sideways also turns its toes.
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + x);
                canvas.Ball(x + cos * 9, y + sin * 9, 5.5f, Palette.Of(0x7AE8D8));
            }
        }

        // Body and head cover the inner ends of the legs and of the tail.
        canvas.Shape("M-22 -34 C-34 0 -26 34 0 46 C26 34 30 0 20 -34 Z", skin);
        canvas.Shape("M-30 -48 C-30 -72 -12 -76 0 -76 C12 -76 30 -72 28 -48 C26 -28 -26 -28 -30 -48 Z", skin);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-10, -18, 6), (9, -6, 7), (-9, 8, 7), (7, 22, 5.5f), (-2, -30, 4.5f)]
        )
            canvas.Ball(x, y, size, Palette.Of(0xFF8A2A));
        foreach (var x in (float[])[-22, 20])
        {
            canvas.FillDown(SKRect.Create(x - 10, -66, 20, 20), 10, Palette.Of(0xFFF8B0), Palette.Of(0xFFC02E));
            canvas.Fill(SKRect.Create(x - 2, -64, 4, 16), 2, Night);
        }
    }

    /// <summary>A leaf on its stalk, and the rain on it.</summary>
    static void Umbrella(SKCanvas canvas)
    {
        // The stalk comes first, so that the leaf hides its upper end.
        canvas.Stroke("M4 -20 C8 20 -6 40 4 66 C8 74 22 70 20 60", Palette.Of(0x3A6A1A), 10);
        canvas.Stroke("M3 -18 C7 20 -7 40 2 62", Palette.Of(0xC0E86A), 3.5f);
        canvas.Shape(
            "M-72 18 C-66 -34 -34 -64 2 -68 C40 -64 68 -32 72 14 C60 2 50 2 40 14 C28 0 14 0 4 12 C-8 0 -22 0 -34 16 C-46 4 -58 6 -72 18 Z",
            Palette.Of(0xE8FF8A),
            Palette.Of(0x6AC83A),
            Palette.Of(0x1E7A2A)
        );
        // The ribs fan out from one point near the top, 2, -62, to the scalloped lower edge.
        canvas.Stroke(
            "M2 -64 C4 -30 4 -10 4 10 M2 -62 C-16 -36 -28 -10 -34 14 M2 -62 C24 -36 34 -10 40 12 M2 -62 C-34 -42 -56 -14 -68 12 M2 -62 C38 -44 58 -14 68 10",
            Palette.Of(0x1E6A22).WithAlpha(170),
            3
        );
        canvas.Stroke("M-52 -16 C-44 -34 -30 -48 -14 -56", SKColors.White.WithAlpha(150), 5);
        // Four drops hang below the leaf and two lie on it. A drop's tip is 1.7 * size above its
        // point and its base 1 * size below: size 6 at y = 32 runs from 21.8 to 38.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-48, 32, 6), (50, 30, 7), (-22, 50, 5), (34, 54, 5.5f), (20, -34, 6), (-20, -20, 5)]
        )
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x} {y - size * 1.7f} C{x + size * 1.3f} {y} {x + size} {y + size} {x} {y + size} C{x - size} {y + size} {x - size * 1.3f} {y} {x} {y - size * 1.7f} Z"
                ),
                SKColors.White,
                Palette.Of(0x6AC8FF)
            );
    }

    /// <summary>The letter lies on the forest's floor, wet, with its veins.</summary>
    static void Leaf(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Scale(0.94f);
        // Both strokes are centred on the outline, and the fill then covers their inner halves.
        // What stays outside is 3.5 of pale edge and 3 of dark rim, before the scale of 0.94.
        canvas.StrokePath(path, Night, 13);
        canvas.StrokePath(path, Palette.Of(0xD8F0A0), 7);
        canvas.FillPath(path, top.Lighter(0.1f), foot);
        canvas.Save();
        // Keeps the veins inside the letter, whatever its form.
        canvas.ClipPath(path, antialias: true);
        canvas.Stroke("M-70 52 L70 -58", SKColors.White.WithAlpha(150), 4.5f);
        for (var i = -4; i < 5; i++)
        {
            // The side veins start along the middle one: 13.4 up for 17 across is nearly its slope
            // of 110 to 140. Changing one line means changing the other.
            var (x, y) = (i * 17f, -i * 13.4f);
            canvas.Stroke(FormattableString.Invariant($"M{x} {y} q16 6 20 30 M{x} {y} q-4 -18 -24 -26"), SKColors.White.WithAlpha(90), 3);
        }

        // Ends the clip before the drops, so that they stay whole where they pass the letter's
        // edge.
        canvas.Restore();
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-16, -28), (20, 16)])
        {
            canvas.FillDown(SKRect.Create(x - 7, y - 7, 14, 14), 7, SKColors.White.WithAlpha(230), Palette.Of(0xA8E0FF).WithAlpha(120));
            canvas.Fill(SKRect.Create(x - 4, y - 4, 4, 4), 2, SKColors.White);
        }
    }

    /// <summary>A leaf of the forest, from its stalk to its tip.</summary>
    public static void Frond(SKCanvas canvas, float x, float y, float length, float turn, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // The leaf is drawn along the x axis from its stalk at 0, 0, so turn 0 points right and 90
        // straight down.
        canvas.RotateDegrees(turn);
        // A measure for the control points, not the real width: a length of 100 gives 20, and the
        // curves swell to about 17 on each side.
        var wide = length * 0.2f;
        canvas.Shape(
            FormattableString.Invariant(
                $"M0 0 C{length * 0.25f} {-wide * 1.3f} {length * 0.7f} {-wide} {length} 0 C{length * 0.7f} {wide} {length * 0.25f} {wide * 1.3f} 0 0 Z"
            ),
            color.Lighter(0.3f),
            color,
            color.Darker(0.6f)
        );
        // The midrib stops at 0.94 of the length, short of the tip. Its width grows with leaves
        // longer than 125; below that it stays 1.5, so that it does not vanish on small ones.
        canvas.Stroke(
            FormattableString.Invariant($"M0 0 H{length * 0.94f}"),
            color.Lighter(0.45f).WithAlpha(170),
            Math.Max(1.5f, length * 0.012f)
        );
        canvas.Restore();
    }
}
