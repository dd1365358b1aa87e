/*
 * Draws the title's symbols with Skia from fixed shapes and colours, without image files. Paint
 * takes a letter and picks the method for it; letters without a picture of their own become dough.
 * The methods keep no state and draw straight onto the canvas, so the order of calls is the order
 * of depth, and what comes later covers what came before. The caller has to move and scale the
 * canvas first, since the pictures' coordinates lie within 80 units of the origin.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who works in the kitchen, and with what. Everything is painted around the middle of its cell.</summary>
static class BrisvaneSymbols
{
    /// <summary>The apprentice is on no reel, and looks on when sugar is thrown.</summary>
    public const char Apprentice = 'Y';

    public static readonly SKColor Ink = Palette.Of(0x34120A);

    /// <summary>
    /// The colours run from light to dark, and whole arrays go to the shape methods as gradients,
    /// so another order would turn the shading round.
    /// </summary>
    public static readonly SKColor[] Copper = [Palette.Of(0xFFD0A0), Palette.Of(0xE07A3A), Palette.Of(0x8A3A16)];

    /// <summary>
    /// Skin has two tones where the others have three; the boy's ears take the second by index, so
    /// it may not shrink to one.
    /// </summary>
    static readonly SKColor[] Steel = [SKColors.White, Palette.Of(0xB8C4CC), Palette.Of(0x5E6C76)],
        Wood = [Palette.Of(0xF0C488), Palette.Of(0xB87A3E), Palette.Of(0x6E3E18)],
        Skin = [Palette.Of(0xFFE4C8), Palette.Of(0xF4B488)];

    /// <summary>
    /// A new picture needs a case here, as an unknown letter raises no error but falls through to
    /// Dough. W and S get their word after the picture, so that it lies on top.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Mill(canvas);
                Word(canvas, "WILD");
                break;
            case 'S':
                Gong(canvas);
                Word(canvas, "FREE");
                break;
            case 'B':
                Dome(canvas);
                break;
            case 'D':
                Cook(canvas);
                break;
            case 'H':
                Waitress(canvas);
                break;
            case Apprentice:
                Boy(canvas);
                break;
            case 'L':
                Ladle(canvas);
                break;
            case 'P':
                Pin(canvas);
                break;
            case 'X':
                Empty(canvas);
                break;
            default:
                Dough(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 60, 46, Ink, SKColors.White, Palette.Of(0xFFF0B8), Palette.Of(0xFFB01E));

    static void Mill(SKCanvas canvas)
    {
        canvas.Ball(0, -58, 10, Palette.Of(0xE8B04A));
        canvas.Shape("M-22 -28 C-30 -52 30 -52 22 -28 Z", Wood);
        // The ring spans -30 to -21 and hides the seam between the cap, which ends at -28, and the
        // body, which begins at -21.
        canvas.FillDown(SKRect.Create(-24, -30, 48, 9), 4, Palette.Of(0xFFE8A0), Palette.Of(0xA8701E));
        canvas.Shape("M-20 -21 C-12 -4 -14 4 -20 14 C-34 30 -36 46 -34 62 L34 62 C36 46 34 30 20 14 C14 4 12 -4 20 -21 Z", Wood);
        canvas.Stroke("M-16 12 C-4 17 4 17 16 12 M-30 34 C-10 41 10 41 30 34", Palette.Of(0x6E3E18), 3);
        canvas.Glow(SKRect.Create(-14, -16, 8, 54), 4, SKColors.White.WithAlpha(150), 4);
        // Three grains on either side. The nearest is at 42 with a radius of 4.5, so it reaches in
        // to 37.5 and stays clear of the body, which is at most 36 wide to each side.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-48, 10), (-54, 30), (-42, 40), (46, 14), (54, 34), (42, 46)])
            canvas.Ball(x, y, 4.5f, Palette.Of(0x3A2A24));
    }

    public static void Gong(SKCanvas canvas)
    {
        canvas.Stroke("M-56 62 L-48 -60 L48 -60 L56 62", Palette.Of(0x7A3E18), 10);
        canvas.Stroke("M-24 -58 L-18 -36 M24 -58 L18 -36", Palette.Of(0xF4E4C0), 4);
        // A square of 88 with corners of 44 is a circle around (0, -4). The ring and the boss
        // below share that middle and have to move with it. The disc also covers the lower ends of
        // the cords.
        canvas.FillDown(SKRect.Create(-44, -48, 88, 88), 44, Palette.Of(0xFFF0A8), Palette.Of(0xF0A82E), Palette.Of(0x9A5A10));
        canvas.Line(SKRect.Create(-34, -38, 68, 68), 34, Palette.Of(0x9A5A10).WithAlpha(170), 4);
        canvas.Ball(0, -4, 15, Palette.Of(0xFFD04A));
        canvas.Glow(SKRect.Create(-30, -38, 30, 16), 8, SKColors.White.WithAlpha(190), 6);
        canvas.Stroke("M62 -34 L30 4", Palette.Of(0xB87A3E), 6);
        canvas.Ball(28, 6, 10, Palette.Of(0xD83A2E));
    }

    public static void Dome(SKCanvas canvas, bool steams = true)
    {
        canvas.FillDown(SKRect.Create(-66, 34, 132, 18), 9, Steel);
        canvas.Shape("M-56 36 C-56 -20 -30 -38 0 -38 C30 -38 56 -20 56 36 Z", Steel);
        canvas.Ball(0, -46, 11, Palette.Of(0xF0B84A));
        canvas.Glow(SKRect.Create(-36, -20, 18, 38), 9, SKColors.White, 6);
        canvas.Stroke("M-50 20 C-20 28 20 28 50 20", Palette.Of(0x5E6C76).WithAlpha(130), 3);
        // The steam comes last, so leaving here gives the same dome without it.
        if (!steams)
            return;
        // Keep x whole: it is written into path text, where a decimal comma of the current culture
        // would read as a separator.
        foreach (var x in (float[])[-34, 0, 34])
            canvas.Stroke($"M{x} -54 c-7 -4 7 -6 0 -11", SKColors.White, 5);
    }

    public static void Cook(SKCanvas canvas)
    {
        canvas.Shape("M-48 66 C-50 40 -26 34 0 34 C26 34 50 40 48 66 Z", SKColors.White, Palette.Of(0xC8D4DC));
        canvas.Shape("M-18 34 L0 50 L18 34 L10 58 L-10 58 Z", Palette.Of(0xE8403A), Palette.Of(0x9A1414));
        // The face comes after the scarf and hides its upper edge; the moustache then overlaps the
        // nose, and the hat the forehead.
        canvas.Shape("M-36 -14 C-38 24 -22 42 0 42 C22 42 38 24 36 -14 Z", Skin);
        canvas.Ball(0, 8, 9, Palette.Of(0xF08A6A));
        canvas.Shape(
            "M0 14 C-14 8 -34 16 -42 4 C-40 28 -16 32 0 24 C16 32 40 28 42 4 C34 16 14 8 0 14 Z",
            Palette.Of(0x7A3A1A),
            Palette.Of(0x3A1608)
        );
        foreach (var x in (float[])[-14, 14])
        {
            canvas.Ball(x, -4, 5, Ink);
            canvas.Ball(x - 1.5f, -6, 1.8f, SKColors.White);
            // The brows are not mirrored: the left runs from (-23, -15) to (-6, -11), the right
            // from (5, -15) to (22, -13).
            canvas.Stroke($"M{x - 9} -15 L{x + 8} {(x < 0 ? -11 : -19) + (x < 0 ? 0 : 6)}", Palette.Of(0x5A2A10), 4.5f);
        }

        canvas.Shape("M-38 -14 L38 -14 L36 -32 L-36 -32 Z", SKColors.White, Palette.Of(0xD0D8E0));
        canvas.Shape(
            "M-36 -30 C-66 -36 -58 -66 -34 -60 C-24 -76 24 -76 34 -60 C58 -66 66 -36 36 -30 Z",
            SKColors.White,
            Palette.Of(0xE8EEF4),
            Palette.Of(0xB0BCC8)
        );
        canvas.Stroke("M-18 -32 L-20 -52 M0 -32 L0 -56 M18 -32 L20 -52", Palette.Of(0x9AA8B4).WithAlpha(160), 3);
    }

    public static void Waitress(SKCanvas canvas)
    {
        // The hair at the back comes first, so that dress and face lie over it; the fringe is a
        // shape of its own, painted after the face.
        canvas.Shape(
            "M-40 10 C-58 -44 -34 -70 0 -68 C34 -70 58 -44 40 10 C44 34 26 36 20 28 L-20 28 C-26 36 -44 34 -40 10 Z",
            Palette.Of(0xFFA04A),
            Palette.Of(0xC84A14),
            Palette.Of(0x7A240A)
        );
        canvas.Shape("M-44 66 C-44 42 -24 36 0 36 C24 36 44 42 44 66 Z", Palette.Of(0x3AA88A), Palette.Of(0x145A4C));
        canvas.Shape("M-18 38 L18 38 L24 66 L-24 66 Z", SKColors.White, Palette.Of(0xD0D8E0));
        canvas.Shape("M-30 -22 C-32 20 -18 38 0 38 C18 38 32 20 30 -22 C20 -34 -20 -34 -30 -22 Z", Skin);
        canvas.Shape(
            "M-32 -18 C-24 -44 10 -46 32 -20 C18 -26 4 -28 -6 -34 C-12 -26 -22 -20 -32 -18 Z",
            Palette.Of(0xFFB05A),
            Palette.Of(0xD05A1A)
        );
        foreach (var x in (float[])[-12, 12])
        {
            canvas.Ball(x, -2, 5.5f, Palette.Of(0x1E5A4A));
            canvas.Ball(x - 1.6f, -4, 2, SKColors.White);
            canvas.Stroke($"M{x - 7} -8 C{x - 3} -13 {x + 3} -13 {x + 7} -8", Ink, 3);
            // The blush sits further out than the eye: for x = 12 it spans 12 to 24, around 18.
            canvas.Glow(SKRect.Create(x * 1.5f - 6, 6, 12, 7), 4, Palette.Of(0xFF6A5A).WithAlpha(180), 3);
        }

        canvas.Shape("M-9 15 C-4 25 4 25 9 15 Z", Palette.Of(0xD02A3A));
        canvas.Shape("M-30 -52 C-14 -70 14 -70 30 -52 C14 -58 -14 -58 -30 -52 Z", SKColors.White, Palette.Of(0xD8E0E8));
    }

    static void Boy(SKCanvas canvas)
    {
        canvas.Shape("M-42 66 C-44 42 -24 36 0 36 C24 36 44 42 42 66 Z", Palette.Of(0x5A9AE0), Palette.Of(0x1E4A8A));
        canvas.Shape("M-20 44 L20 44 L24 66 L-24 66 Z", SKColors.White, Palette.Of(0xD0D8E0));
        // Ears before the face, which covers their inner halves.
        canvas.Ball(-34, 0, 9, Skin[1]);
        canvas.Ball(34, 0, 9, Skin[1]);
        canvas.Shape("M-34 -20 C-38 22 -20 40 0 40 C20 40 38 22 34 -20 Z", Skin);
        canvas.Shape("M-36 -14 C-34 -34 34 -34 36 -14 C26 -22 18 -10 8 -20 C0 -10 -10 -22 -16 -12 C-22 -22 -30 -20 -36 -14 Z", Wood);
        foreach (var x in (float[])[-13, 13])
        {
            canvas.Ball(x, 2, 6, Ink);
            canvas.Ball(x - 2, 0, 2.2f, SKColors.White);
            canvas.Stroke($"M{x - 6} -9 q6 -5 12 0", Palette.Of(0x6E3E18), 3);
            // Three freckles on each cheek in a small arch: i * i lowers the outer two to 17,
            // while the middle one stays at 14.
            for (var i = -1; i <= 1; i++)
                canvas.Ball(x * 1.5f + i * 5, 14 + i * i * 3, 1.5f, Palette.Of(0xD8804A));
        }

        canvas.Shape("M-11 20 C-6 32 6 32 11 20 Z", Palette.Of(0x9A2A2A));
        canvas.Shape("M-34 -26 C-46 -58 46 -58 34 -26 C16 -34 -16 -34 -34 -26 Z", SKColors.White, Palette.Of(0xC0CCD8));
        canvas.Stroke("M-33 -26 C-16 -35 16 -35 33 -26", Palette.Of(0xE8403A), 5);
    }

    public static void Ladle(SKCanvas canvas)
    {
        canvas.Stroke("M44 -62 C30 -30 8 -8 -14 16", Palette.Of(0x6E3016), 15);
        // The same line again, 10 wide over 15, leaves 2.5 of the dark one on each side as an
        // outline.
        canvas.Stroke("M44 -62 C30 -30 8 -8 -14 16", Palette.Of(0xE07A3A), 10);
        canvas.Stroke("M42 -58 C28 -28 8 -8 -12 12", Palette.Of(0xFFD0A0), 3);
        canvas.Shape("M-62 10 C-62 48 -36 64 -14 62 C10 60 22 36 16 10 Z", Copper);
        // Two half arcs make the ellipse, because an arc that ends where it starts draws nothing.
        // The rim and the soup are both centred on x = -23.
        canvas.Shape("M-62 10 a39 13 0 1 0 78 0 a39 13 0 1 0 -78 0", Palette.Of(0xFFE0B8), Palette.Of(0xB05A28));
        canvas.Shape("M-54 10 a31 8 0 1 0 62 0 a31 8 0 1 0 -62 0", Palette.Of(0xFFB02E), Palette.Of(0xD0560E));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-38, 9), (-20, 12), (-6, 8)])
            canvas.Ball(x, y, 4, Palette.Of(0x5AB03A));
        canvas.Ball(46, -62, 8, Palette.Of(0xE07A3A));
    }

    public static void Pin(SKCanvas canvas)
    {
        // Save and Restore belong together: without the latter, whatever is painted next on this
        // canvas would be tilted, too.
        canvas.Save();
        canvas.RotateDegrees(-38);
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Ball(side * 68, 0, 9, Palette.Of(0xD83A2E));
            // The handle covers the knob up to 72 and leaves its end, up to 77, in view. Its inner
            // end at 44 goes under the roller, which reaches 48 and is therefore painted
            // afterwards.
            canvas.FillDown(SKRect.Create(side * 58 - 14, -7, 28, 14), 6, Palette.Of(0xFF6A4A), Palette.Of(0x9A1A14));
        }

        canvas.FillDown(SKRect.Create(-48, -21, 96, 42), 12, Wood);
        canvas.FillDown(SKRect.Create(-42, -16, 84, 8), 4, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(30));
        canvas.Stroke("M-40 6 L38 6 M-34 13 L30 13", Palette.Of(0x6E3E18).WithAlpha(120), 2);
        canvas.Restore();
    }

    /// <summary>A plate with nothing but crumbs.</summary>
    static void Empty(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-62, -58, 124, 116), 58, SKColors.White, Palette.Of(0xC0CCD8));
        canvas.Line(SKRect.Create(-42, -40, 84, 80), 40, Palette.Of(0x5A86C0), 4);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-12, 6), (6, -10), (14, 12), (-4, 20)])
            canvas.Ball(x, y, 5, Palette.Of(0xC07A3A));
        // Struck through last, over plate and crumbs.
        canvas.Stroke("M-30 -26 L30 28 M30 -26 L-30 28", Palette.Of(0xD83A2E), 9);
    }

    /// <summary>A letter of bread dough, with jam.</summary>
    static void Dough(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        // Widest first, or the narrower crusts would vanish: strokes of 20, 16 and 11 reach 10, 8
        // and 5.5 out from the outline, which leaves bands of 2 and 2.5.
        foreach (var (width, color) in (ReadOnlySpan<(float, uint)>)[(20, 0xA85E22), (16, 0xE8A858), (11, 0xFFDC9C)])
            canvas.StrokePath(path, Palette.Of(color), width);
        // The jam covers what the strokes left inside the outline. Its gradient spans a fixed box,
        // not the letter's own bounds, so the colours change at the same heights in all letters.
        using (var shader = Brushes.Downward(SKRect.Create(-60, -50, 120, 96), top, foot))
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(path, fill);
        // The remainder shifts the dots by -1, 0 and 1 in turn, so they don't sit exactly on the
        // outline.
        foreach (var (i, place) in path.Along(30).Index())
            canvas.Ball(place.X + i % 3 - 1, place.Y, 2.6f, Palette.Of(0xFFF8E4));
    }
}
