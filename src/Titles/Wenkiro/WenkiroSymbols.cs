/*
 * Paints the symbols of the reels with vector shapes, in units around the middle of the cell.
 * Paint picks a painter by the symbol's letter; letters without a picture of their own go to
 * Negative. Each painter works from back to front, so later shapes hide the ends and seams of
 * earlier ones, and the order of the lines is part of the drawing. The pictures share the metal,
 * leather and enamel colors, while Ink and Red serve other classes of the title, too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What a photographer works with at night. Everything is painted around the middle of its cell.</summary>
static class WenkiroSymbols
{
    /// <summary>
    /// Also used by WenkiroTheme and WenkiroTitle, so a change here shows beyond the reels.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x160204),
        Red = Palette.Of(0xFF3A2A);

    /// <summary>
    /// Passed whole to FillDown and Shape as their list of colors. The arrays are shared by all
    /// pictures, so nothing may write into them.
    /// </summary>
    static readonly SKColor[] Leather = [Palette.Of(0x7A4A34), Palette.Of(0x42241A), Palette.Of(0x1C0C0A)],
        Steel = [SKColors.White, Palette.Of(0xC0CCD8), Palette.Of(0x566476)],
        Brass = [Palette.Of(0xFFF2C0), Palette.Of(0xE0A83C), Palette.Of(0x74480E)],
        Enamel = [SKColors.White, Palette.Of(0xE8F0F4), Palette.Of(0x9CB0BE)];

    /// <summary>
    /// The words WILD and FREE are painted after their pictures and so lie on top of them.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Enlarger(canvas);
                canvas.LargeText("WILD", 0, 60, 44, Ink, SKColors.White, Palette.Of(0xFFD8C8), Palette.Of(0xFF7A5A));
                break;
            case 'B':
                // Move first, then scale: a point y lands at 0.86 * y + 6, so the glow's top at
                // -78 comes to about -61. The other way round the move would shrink to 5.16. The
                // change stays on the canvas when Paint returns.
                canvas.Translate(0, 6);
                canvas.Scale(0.86f);
                Door(canvas);
                break;
            case 'S':
                Flash(canvas);
                canvas.LargeText("FREE", 0, 60, 42, Ink, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xF0A82E));
                break;
            case 'D':
                Camera(canvas);
                break;
            case 'H':
                Film(canvas);
                break;
            case 'L':
                Tripod(canvas);
                break;
            case 'P':
                Tray(canvas);
                break;
            default:
                // Takes any letter without a case above, so a new picture symbol needs its own
                // case or it comes out as a letter of film.
                Negative(canvas, letter);
                break;
        }
    }

    /// <summary>A lamp house on a column, with its cone of light on the board below.</summary>
    public static void Enlarger(SKCanvas canvas)
    {
        // The cone of light comes first, because the board covers its foot at 44 and the brass
        // rings cover its top at -18.
        canvas.Shape("M-18 -18 L18 -18 L46 46 L-46 46 Z", Palette.Of(0xFFF6D8).WithAlpha(235), Palette.Of(0xFFC890).WithAlpha(120));
        canvas.FillDown(SKRect.Create(-58, 44, 116, 14), 5, Leather);
        canvas.FillDown(SKRect.Create(44, -66, 10, 112), 4, Steel);
        canvas.FillDown(SKRect.Create(16, -44, 34, 12), 4, Steel);
        canvas.Shape(
            "M-30 -34 C-30 -84 30 -84 30 -34 L22 -26 L-22 -26 Z",
            Palette.Of(0xFF8A78),
            Palette.Of(0xC0202A),
            Palette.Of(0x5A0A14)
        );
        canvas.Shape(
            "M-18 -60 C-10 -72 4 -72 10 -66 C-4 -66 -12 -54 -14 -40 L-22 -40 C-22 -48 -21 -54 -18 -60 Z",
            SKColors.White.WithAlpha(130)
        );
        // Half the width to the left of zero keeps each ring in the middle: 44 starts at -22. The
        // first ends at -19 and the second starts at -20, so no gap shows.
        foreach (var (y, width) in (ReadOnlySpan<(float, float)>)[(-28, 44), (-20, 34)])
            canvas.FillDown(SKRect.Create(-width / 2, y, width, 9), 3, Brass);
    }

    /// <summary>The way into the dark, and the lamp above it that forbids it.</summary>
    public static void Door(SKCanvas canvas)
    {
        // Lies under the lamp, which is painted near the end, so that the light seems to come from
        // behind the glass.
        canvas.Glow(SKRect.Create(-30, -78, 60, 40), 20, Red.WithAlpha(230), 12);
        canvas.FillDown(SKRect.Create(-44, -44, 88, 108), 4, Palette.Of(0xC89A6A), Palette.Of(0x7A4A2A));
        canvas.FillDown(SKRect.Create(-36, -36, 72, 100), 2, Palette.Of(0x5A1418), Palette.Of(0x1A0406));
        // The leaf ends at x 20 while the opening runs to 36, and the dark strip left between them
        // makes the door stand ajar. Its free edge sits lower than its hinge edge, which turns it
        // out of the wall.
        canvas.Shape("M-36 -36 L20 -26 L20 70 L-36 64 Z", Palette.Of(0xB86A4A), Palette.Of(0x7A3A28), Palette.Of(0x4A1E18));
        canvas.Line(SKRect.Create(-28, -18, 38, 30), 3, Palette.Of(0x3A140E), 3);
        canvas.Line(SKRect.Create(-28, 20, 38, 32), 3, Palette.Of(0x3A140E), 3);
        canvas.Ball(12, 20, 5, Palette.Of(0xE0A83C));
        canvas.FillDown(SKRect.Create(-20, -66, 40, 20), 8, Palette.Of(0xFFD0C0), Red, Palette.Of(0xA00A14));
        canvas.Stroke("M-20 -46 H20", Palette.Of(0x3A140E), 5);
    }

    /// <summary>A dish with a bulb in it, on a handle.</summary>
    public static void Flash(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-9, 14, 18, 56), 6, Leather);
        canvas.FillDown(SKRect.Create(-15, 10, 30, 14), 5, Steel);
        // The dish, its inside, the glow and the bulb share the middle (0, -24): -72 + 48 and -64
        // + 40 both give -24. They have to be moved together.
        canvas.FillDown(SKRect.Create(-50, -72, 100, 96), 50, Steel);
        canvas.FillDown(SKRect.Create(-42, -64, 84, 80), 42, Palette.Of(0x8A98AA), Palette.Of(0xF4F8FC), SKColors.White);
        canvas.Rays(0, -24, 14, 40, 0.12f, Palette.Of(0xFFE89A).WithAlpha(200));
        canvas.Glow(SKRect.Create(-24, -48, 48, 48), 24, Palette.Of(0xFFD84A), 8);
        canvas.Ball(0, -24, 19, Palette.Of(0xFFF0A0));
        canvas.Ball(-6, -31, 5, SKColors.White);
    }

    /// <summary>Open, with the bellows drawn out towards the lens.</summary>
    public static void Camera(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(10, -46, 56, 100), 9, Leather);
        canvas.Line(SKRect.Create(14, -42, 48, 92), 7, Palette.Of(0xE0A83C), 2.5f);
        canvas.FillDown(SKRect.Create(26, -60, 26, 16), 4, Brass);
        canvas.Shape("M-62 50 L66 50 L66 60 L-66 60 Z", Brass);
        // Six folds from the body towards the lens, all around y 4. The first has x 12 and half
        // height 40, the last x -43 and 23. Each is 13 wide but only 11 further on, so neighbors
        // overlap by 2 and no gap opens.
        for (var i = 0; i < 6; i++)
        {
            var (x, high) = (12 - i * 11f, 40 - i * 3.4f);
            canvas.FillDown(
                SKRect.Create(x - 12, 4 - high, 13, high * 2),
                3,
                Palette.Of(0xE05A4A),
                Palette.Of(0x8A1A20),
                Palette.Of(0x3A0810)
            );
            // A shadow 3 wide on the fold's left edge. The next fold covers 2 of it, and the thin
            // line that stays looks like a crease.
            canvas.Fill(SKRect.Create(x - 12, 4 - high + 3, 3, high * 2 - 6), 1, SKColors.Black.WithAlpha(110));
        }

        // Covers the left end of the last fold, which reaches x -55. Board, mount and lens sit on
        // the same middle line, y 4, as the bellows.
        canvas.FillDown(SKRect.Create(-68, -28, 18, 64), 5, Steel);
        canvas.FillDown(SKRect.Create(-78, -16, 26, 40), 13, Brass);
        canvas.Ball(-67, 4, 12, Palette.Of(0x2A4A7A));
        canvas.Ball(-71, -1, 3.5f, SKColors.White);
    }

    /// <summary>A cartridge with the film's tongue out.</summary>
    static void Film(SKCanvas canvas)
    {
        // Starts at x 2, under the cartridge that reaches to 24, so the film seems to come out of
        // it.
        canvas.Shape("M2 -34 L70 -34 C76 -20 60 -14 62 0 L62 42 L2 42 Z", Palette.Of(0x6A4A5A), Palette.Of(0x2E1A28));
        // Holes stand at 10, 23, 36 and 49; the cartridge hides the first and a sliver of the
        // second.
        for (var x = 10; x < 60; x += 13)
            foreach (var y in (int[])[-28, 30])
                canvas.Fill(SKRect.Create(x, y, 7, 7), 2, Palette.Of(0xF0D8D0));
        canvas.FillDown(SKRect.Create(-16, -62, 16, 18), 4, Steel);
        canvas.FillDown(SKRect.Create(-50, -48, 74, 104), 12, Palette.Of(0xFFE27A), Palette.Of(0xF0A01E), Palette.Of(0xA05008));
        canvas.FillDown(SKRect.Create(-50, -8, 74, 30), 0, Palette.Of(0xE03A34), Palette.Of(0x9A1420));
        canvas.LargeText("36", -13, 17, 26, Ink, SKColors.White, Palette.Of(0xFFE8D8));
        foreach (var y in (float[])[-54, 48])
            canvas.FillDown(SKRect.Create(-54, y, 82, 14), 6, Steel);
    }

    /// <summary>
    /// Legs first, then the brace and the head, which hides where the legs meet.
    /// </summary>
    static void Tripod(SKCanvas canvas)
    {
        // The second value repeats the x at which the path ends; change both together, or the foot
        // leaves its leg.
        foreach (var (leg, foot) in (ReadOnlySpan<(string, float)>)[("M0 -26 L2 54", 2), ("M-4 -28 L-52 60", -52), ("M4 -28 L52 60", 52)])
        {
            // The dark stroke of 13 under the light one of 7 leaves an outline of 3 on each side.
            canvas.Stroke(leg, Palette.Of(0x5A3214), 13);
            canvas.Stroke(leg, Palette.Of(0xD08A48), 7);
            // The middle leg is known by the last characters of its path: it ends at 54 and gets
            // its foot at 57, the others end at 60 and get 62. Another end for that leg has to be
            // changed in this test, too.
            canvas.Ball(foot, leg.EndsWith("54", StringComparison.Ordinal) ? 57 : 62, 7, Palette.Of(0x566476));
        }

        // At y 16 the outer legs are halfway down, at x -28 and 28, so the brace just meets them.
        canvas.Stroke("M-27 16 L27 16", Palette.Of(0xE0A83C), 5);
        canvas.FillDown(SKRect.Create(-13, -44, 26, 24), 6, Brass);
        canvas.FillDown(SKRect.Create(-32, -60, 64, 18), 6, Steel);
        canvas.Stroke("M14 -34 L52 -20", Palette.Of(0x566476), 7);
        canvas.Ball(54, -19, 8, Red);
    }

    /// <summary>A picture comes up in the bath; the tongs wait.</summary>
    public static void Tray(SKCanvas canvas)
    {
        canvas.Shape("M-74 -22 L74 -22 L58 48 L-58 48 Z", Enamel);
        canvas.Shape("M-62 -14 L62 -14 L50 36 L-50 36 Z", Palette.Of(0xFF9A8A), Palette.Of(0xB8303A));
        // The turn is for the print alone; without Restore the tongs and the rim would tilt with
        // it.
        canvas.Save();
        canvas.RotateDegrees(-6);
        canvas.FillDown(SKRect.Create(-34, -12, 64, 42), 2, SKColors.White, Palette.Of(0xF0E0DC));
        canvas.FillDown(SKRect.Create(-29, -7, 54, 32), 0, Palette.Of(0xC8A8A8), Palette.Of(0x8A6468));
        canvas.Shape("M-29 25 L-12 4 L0 16 L10 8 L25 25 Z", Palette.Of(0x3A1E26));
        canvas.Restore();
        // The same path twice, wide and dark, then narrow and light, gives the tongs an outline.
        // Both strings have to stay alike.
        canvas.Stroke("M66 -62 L18 6 M54 -68 L12 2", Palette.Of(0x74480E), 9);
        canvas.Stroke("M66 -62 L18 6 M54 -68 L12 2", Palette.Of(0xFFD27A), 4.5f);
        canvas.Line(SKRect.Create(-74, -24, 148, 7), 3, SKColors.White.WithAlpha(200), 3);
    }

    /// <summary>White on black: a letter cut out of film, with the holes along its edge.</summary>
    static void Negative(SKCanvas canvas, char letter)
    {
        // The path is made for this call and disposed when it ends.
        using var path = Painting.Letter(letter, 124);
        var (top, foot) = Painting.ColorsOf(letter);
        // A stroke lies half on each side of the outline, so 25 under 20 leaves a rim of 2.5
        // around the film. The fill at the end covers the inner halves, which is why it comes
        // last.
        canvas.StrokePath(path, Palette.Of(0x1A0C0E), 25);
        canvas.StrokePath(path, Palette.Of(0x3E2428), 20);
        foreach (var place in path.Along(11))
            canvas.Fill(SKRect.Create(place.X - 2.6f, place.Y - 2.6f, 5.2f, 5.2f), 1.5f, Palette.Of(0xF0C8BC));
        canvas.StrokePath(path, foot, 4);
        canvas.FillPath(path, SKColors.White, SKColors.White, top);
    }
}
