/*
 * Draws the symbols of the reels as vector shapes around the point 0, 0, with y growing downwards.
 * Paint picks a drawing by the letter of the symbol, and letters without a picture of their own
 * become written labels. Ink, Flacon and Vial are public because the room, the theme or the
 * title's picture and effects use them too. The methods hold no state, but they build up a drawing
 * from back to front and move the canvas between Save and Restore, so the order of the lines
 * matters.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What a perfumer works with.</summary>
static class ZarupelSymbols
{
    /// <summary>
    /// Outline colour of the theme, the room's vials and the title's picture, and also the dark
    /// edge of the words on the wild and the scatter.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x2A1204);

    /// <summary>
    /// Shades from light to dark, handed whole to the fills that run down a shape.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFF0B0), Palette.Of(0xE8A83A), Palette.Of(0x8A5210)],
        Copper = [Palette.Of(0xFFD0A0), Palette.Of(0xD87A3A), Palette.Of(0x7A3410)],
        Cork = [Palette.Of(0xE8C08A), Palette.Of(0x9A6834)];

    /// <summary>
    /// M and N are one method with a flag, so a change to the vial shows in both colours.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // Moves the flacon and its word down together. There is no Save here, so the shift
                // is still in force when Paint returns.
                canvas.Translate(0, 4);
                Flacon(canvas);
                canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFE8FF), Palette.Of(0xE09AFF));
                break;
            case 'S':
                Still(canvas);
                break;
            case 'M':
                Vial(canvas, true);
                break;
            case 'N':
                Vial(canvas, false);
                break;
            case 'D':
                Lavender(canvas);
                break;
            case 'H':
                Orange(canvas);
                break;
            case 'L':
                Dropper(canvas);
                break;
            case 'P':
                Jasmine(canvas);
                break;
            default:
                Label(canvas, letter);
                break;
        }
    }

    public static void Flacon(SKCanvas canvas)
    {
        canvas.Shape(
            "M0 -34 L46 -8 L52 40 L26 62 L-26 62 L-52 40 L-46 -8 Z",
            Palette.Of(0xFFE8FF),
            Palette.Of(0xC88AF0),
            Palette.Of(0x5A2A9A)
        );
        // The light and dark facets reuse corners of the body, such as 46 -8 and 52 40, so a
        // change to its outline has to be made in these paths as well.
        canvas.Shape("M0 -34 L46 -8 L18 6 L0 -34 Z M-46 -8 L-52 40 L-22 28 L-18 6 Z", SKColors.White.WithAlpha(130));
        canvas.Shape("M18 6 L22 28 L52 40 L46 -8 Z M-22 28 L22 28 L26 62 L-26 62 Z", Palette.Of(0x7A3AC0).WithAlpha(130));
        canvas.FillDown(SKRect.Create(-15, -46, 30, 16), 3, Gold);
        // The stopper ends at -46, where the neck begins, and the neck in turn hides the tip of
        // the body at -34.
        canvas.Shape("M0 -78 L18 -62 L12 -46 L-12 -46 L-18 -62 Z", Palette.Of(0xFFFFFF), Palette.Of(0xE0B0FF), Palette.Of(0x9A5AE0));
        canvas.Star(-26, -2, 4, 15, 3, SKColors.White);
    }

    static void Still(SKCanvas canvas)
    {
        canvas.Shape("M-52 64 L-40 40 L30 40 L42 64 Z", Palette.Of(0x5A3A2A), Palette.Of(0x24120A));
        // Drawn after the hearth and before the kettle, so that the kettle covers the tip of the
        // flame.
        canvas.Shape("M-20 58 C-26 46 -10 42 -8 30 C4 38 8 50 0 58 Z", Palette.Of(0xFFF0A0), Palette.Of(0xFF8A1E));
        canvas.Shape(
            "M-6 -58 C10 -58 14 -48 12 -38 C36 -28 44 -8 40 12 C36 32 20 40 -6 40 C-32 40 -48 32 -52 12 C-56 -8 -48 -28 -24 -38 C-26 -48 -22 -58 -6 -58 Z",
            Copper
        );
        // The same path twice: 13 wide in dark copper, then 8 wide in light, which leaves an edge
        // of 2.5 on both sides. The drop below starts at 42, just under the mouth of the pipe at
        // 34.
        canvas.Stroke("M0 -54 C40 -76 66 -50 62 -20 L62 34", Palette.Of(0x7A3410), 13);
        canvas.Stroke("M0 -54 C40 -76 66 -50 62 -20 L62 34", Palette.Of(0xF0A060), 8);
        canvas.Stroke("M-50 4 L38 4", Palette.Of(0x7A3410), 4);
        canvas.Glow(SKRect.Create(-44, -24, 16, 40), 8, SKColors.White.WithAlpha(170), 6);
        canvas.Shape("M62 42 C70 54 68 62 62 62 C56 62 54 54 62 42 Z", Palette.Of(0xF0C8FF), Palette.Of(0xB060F0));
        canvas.LargeText("FREE", -4, 36, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFB84A));
    }

    /// <summary>A round one with amber oil, or a slim one with lilac water.</summary>
    public static void Vial(SKCanvas canvas, bool isAmber)
    {
        // The first shade also colours the bubbles, so it has to stay lighter than the rest of the
        // oil to be seen.
        SKColor[] oil = isAmber
            ? [Palette.Of(0xFFE08A), Palette.Of(0xF09A1E), Palette.Of(0x9A4A06)]
            : [Palette.Of(0xF4D8FF), Palette.Of(0xB86AF0), Palette.Of(0x5A1EA0)];
        var glass = isAmber
            ? "M-15 -44 L15 -44 L15 -24 C44 -16 58 6 54 30 C48 56 26 64 0 64 C-26 64 -48 56 -54 30 C-58 6 -44 -16 -15 -24 Z"
            : "M-24 -46 L24 -46 L24 -38 L19 -34 L26 44 C26 62 14 66 0 66 C-14 66 -26 62 -26 44 L-19 -34 L-24 -38 Z";
        canvas.Shape(glass, Palette.Of(0xFFFAF0), Palette.Of(0xE8DCD0), Palette.Of(0xB8A8A0));
        canvas.Save();
        // The oil is drawn from -70 to 70 and down to 80, wider than either glass, and the clip
        // trims it to the outline. The cork reaches up to -66, above the glass, so it is drawn
        // after Restore, when the clip no longer holds.
        using (var path = SKPath.ParseSvgPathData(glass))
            canvas.ClipPath(path, antialias: true);
        canvas.Shape("M-70 4 C-30 -10 20 16 70 0 L70 80 L-70 80 Z", oil);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-12, 34, 6), (8, 22, 4.5f), (12, 48, 7), (-6, 54, 4)])
            canvas.Ball(x, y, size, oil[0]);
        canvas.Restore();
        canvas.Stroke(isAmber ? "M-38 8 C-44 24 -40 40 -30 50" : "M-13 -26 L-16 44", SKColors.White.WithAlpha(220), 6);
        canvas.FillDown(SKRect.Create(isAmber ? -14 : -20, -66, isAmber ? 28 : 40, 24), 5, Cork);
    }

    static void Lavender(SKCanvas canvas)
    {
        // The stalks turn about their foot at 0, 56, so they fan out from one point, and the
        // wrapping drawn afterwards hides where they cross.
        foreach (var (turn, height) in (ReadOnlySpan<(float, float)>)[(-24, 54), (24, 54), (-9, 68), (10, 64)])
        {
            canvas.Save();
            canvas.Translate(0, 56);
            canvas.RotateDegrees(turn);
            canvas.Stroke($"M0 0 L0 {-height - 10}", Palette.Of(0x4A8A4A), 4);
            // Seven pairs of blossoms, narrowing upwards: the distance from the stalk goes from
            // 8.5 to 3.7 and the radius from 7.8 to 4.8.
            for (var i = 0; i < 7; i++)
                foreach (var side in (float[])[-1, 1])
                    canvas.Ball(
                        side * (8.5f - i * 0.8f),
                        -height + 14 - i * 9,
                        7.8f - i * 0.5f,
                        Palette.Of(i % 2 == 0 ? 0xA06AF0u : 0x7A44D0u)
                    );
            canvas.Restore();
        }

        canvas.Shape("M-14 30 L14 30 L20 64 L-20 64 Z", Palette.Of(0x7AC06A), Palette.Of(0x2E6A3A));
        canvas.FillDown(SKRect.Create(-19, 34, 38, 12), 5, Gold);
    }

    static void Orange(SKCanvas canvas)
    {
        canvas.Ball(-8, 4, 52, Palette.Of(0xFF8A1E));
        for (var i = 0; i < 26; i++)
        {
            // A step of 2.4 radians is about 137.5 degrees, so neighbouring pores do not line up
            // in rays. The last lies 25 * 1.7 = 42.5 from the centre, inside the fruit's radius of
            // 52.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            canvas.Ball(-8 + sin * (i * 1.7f), 4 + cos * (i * 1.7f), 1.9f, Palette.Of(0xD85A08));
        }

        // The peel is one path at 19 and then at 13, which leaves an edge of 3, with a thinner
        // orange band on top.
        canvas.Stroke("M-44 -26 C-10 -50 40 -26 32 12 C26 46 -14 44 -10 18 C-6 0 22 8 12 30 C6 50 46 60 62 34", Palette.Of(0xA84A08), 19);
        canvas.Stroke("M-44 -26 C-10 -50 40 -26 32 12 C26 46 -14 44 -10 18 C-6 0 22 8 12 30 C6 50 46 60 62 34", Palette.Of(0xFFF0C8), 13);
        canvas.Stroke("M-44 -28 C-10 -52 42 -28 34 12 C28 42 -8 42 -7 18", Palette.Of(0xFFB050), 6);
        canvas.Shape("M-12 -46 C-6 -70 24 -74 36 -64 C26 -48 4 -42 -12 -46 Z", Palette.Of(0x8AD86A), Palette.Of(0x2A7A2E));
    }

    static void Dropper(SKCanvas canvas)
    {
        canvas.Save();
        // Turns the pipette alone. Its tip at 0, 46 comes to about -27, 37, and the drop is drawn
        // upright beside it after Restore.
        canvas.RotateDegrees(36);
        canvas.Shape("M-19 -70 C-24 -84 24 -84 19 -70 L15 -36 L-15 -36 Z", Palette.Of(0x8A4A5A), Palette.Of(0x3A0E1E));
        canvas.FillDown(SKRect.Create(-17, -40, 34, 13), 4, Gold);
        canvas.Shape("M-12 -27 L12 -27 L10 22 L4 46 L-4 46 L-10 22 Z", Palette.Of(0xF4FCFF), Palette.Of(0xA8C4D4));
        canvas.Shape("M-9 0 L9 0 L7 22 L3 42 L-3 42 L-7 22 Z", Palette.Of(0x7AF0E0), Palette.Of(0x0E9A9A));
        canvas.Stroke("M-6 -22 L-5 20", SKColors.White, 3.5f);
        canvas.Restore();
        canvas.Shape(
            "M-40 26 C-22 46 -26 66 -42 66 C-58 66 -60 46 -40 26 Z",
            Palette.Of(0x9AFFF0),
            Palette.Of(0x1EB0A8),
            Palette.Of(0x0A5A62)
        );
        canvas.Ball(-46, 52, 4, SKColors.White);
    }

    static void Jasmine(SKCanvas canvas)
    {
        // The leaves come first, so that the blossoms cover their inner ends.
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-44, 36, 210), (46, 38, 140), (42, -44, 40)])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Shape("M0 -30 C20 -16 20 10 0 28 C-20 10 -20 -16 0 -30 Z", Palette.Of(0x7AC870), Palette.Of(0x1E6A36));
            canvas.Restore();
        }

        Flower(canvas, -6, -4, 1.12f);
        Flower(canvas, 42, 34, 0.5f);
    }

    static void Flower(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        for (var i = 0; i < 5; i++)
        {
            // Five petals at 72 degrees make a full turn. Restoring after each petal keeps the
            // angles from adding up, and the yellow ball hides the roots.
            canvas.Save();
            canvas.RotateDegrees(i * 72);
            canvas.Shape("M0 -4 C22 -18 20 -48 0 -58 C-20 -48 -22 -18 0 -4 Z", SKColors.White, Palette.Of(0xFFF4D8), Palette.Of(0xE8C8A0));
            canvas.Stroke("M0 -14 L0 -40", Palette.Of(0xE8C8A0), 2.4f);
            canvas.Restore();
        }

        canvas.Ball(0, 0, 11, Palette.Of(0xFFC83A));
        canvas.Restore();
    }

    /// <summary>Written with a pen on the label of a bottle.</summary>
    static void Label(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Save();
        // The tilt follows the character code: 'A' is 65, odd, and turns by 4 degrees, while an
        // even code turns by -4.
        canvas.RotateDegrees(letter % 2 == 0 ? -4 : 4);
        var outline = letter switch
        {
            'A' => "M-42 -60 L42 -60 L50 -48 L50 46 L42 58 L-42 58 L-50 46 L-50 -48 Z",
            'K' => "M0 -66 L60 -30 L60 30 L0 66 L-60 30 L-60 -30 Z",
            'Q' => "M0 -62 C42 -62 66 -34 66 0 C66 34 42 62 0 62 C-42 62 -66 34 -66 0 C-66 -34 -42 -62 0 -62 Z",
            _ => "M-34 -62 L34 -62 C34 -50 44 -44 52 -44 L52 62 L0 48 L-52 62 L-52 -44 C-44 -44 -34 -50 -34 -62 Z",
        };
        canvas.Shape(outline, Palette.Of(0xFFF8E4), top.Lighter(0.55f), top.Lighter(0.2f));
        // Repeats the outline as an inner border. The scale thins the pen too, from 4 to about
        // 3.5, and must be undone before the letter is drawn.
        canvas.Save();
        canvas.Scale(0.87f);
        canvas.Stroke(outline, foot, 4);
        canvas.Restore();
        using var font = new SKFont(Fonts.Face(FontRole.Display), 96) { SkewX = -0.22f };
        // Centres the letter by half its width, then moves it 5 further left, since the skew leans
        // it to the right. As a path it has bounds, which set where the shading starts and ends.
        using var path = font.GetTextPath($"{letter}", new SKPoint(-font.MeasureText($"{letter}") / 2 - 5, 32));
        using var shader = Brushes.Downward(path.Bounds, top.Darker(0.9f), foot);
        using var pen = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, pen);
        canvas.Stroke("M-28 42 C-14 36 -6 48 6 41 C14 37 22 44 30 40", foot, 2.6f);
        canvas.Restore();
    }
}
