/*
 * Draws the Caspiro symbols around (0, 0). Paint picks the drawing by letter: seven letters have a
 * picture of their own, and whatever else arrives goes to Typed as a letter with its Morse code.
 * Paint writes WILD and FREE after the picture is done, so CipherWheel and Envelope stay free of
 * words for other callers, while Lock writes its BONUS itself. Later calls cover earlier ones, so
 * the calls run from back to front. Methods that turn or shift the canvas put it back with Restore
 * before they return.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What lies on the desk of somebody who reads other people's letters. Everything is painted around the middle of its
/// cell.
/// </summary>
static class CaspiroSymbols
{
    /// <summary>
    /// CaspiroTheme and CaspiroTitle read Ink and Light too, so a change here also reaches the
    /// frame, the palette and the title picture.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x161C1A),
        Light = Palette.Of(0xF8EA90),
        Red = Palette.Of(0xD8343A);

    /// <summary>
    /// The stops run from bright to dark and are handed over as whole arrays. Several pictures
    /// share Brass, so writing into it would recolour them together.
    /// </summary>
    static readonly SKColor[] Steel = [Palette.Of(0xE8F0EC), Palette.Of(0x8A9C98), Palette.Of(0x3E4E4C)],
        Brass = [Palette.Of(0xFFF4B8), Palette.Of(0xD8A83A), Palette.Of(0x7A5014)];

    /// <summary>
    /// The match is by exact character and nothing is refused: a letter without a case, a
    /// lower-case one included, ends in Typed.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                CipherWheel(canvas);
                canvas.LargeText("WILD", 0, 20, 54, Ink, SKColors.White, Light, Palette.Of(0xE0A82A));
                break;
            case 'S':
                Envelope(canvas);
                canvas.LargeText("FREE", 0, 60, 48, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case 'B':
                Lock(canvas);
                break;
            case 'D':
                Agent(canvas);
                break;
            case 'H':
                Glass(canvas);
                break;
            case 'L':
                Pigeon(canvas);
                break;
            case 'P':
                Briefcase(canvas);
                break;
            default:
                Typed(canvas, letter);
                break;
        }
    }

    /// <summary>Two discs that turn against each other.</summary>
    public static void CipherWheel(SKCanvas canvas)
    {
        // The larger disc must come first, because the smaller one covers its middle. Its letters
        // stand 55 from the centre, outside the inner radius of 48, and so remain readable.
        Disc(canvas, 70, "ABCDEFGHIKLMNOPQRSTVXYZ&", 14, Brass, Ink);
        Disc(canvas, 48, "7042918365027", 15, Steel, Red);
        canvas.FillDown(SKRect.Create(-24, -24, 48, 48), 24, Brass);
        canvas.Shape("M-5 -66 L5 -66 L3 0 L-3 0 Z", Red, Palette.Of(0x8A1420));
        canvas.Ball(0, 0, 8, Palette.Of(0xD8A83A));

        static void Disc(SKCanvas canvas, float radius, string signs, float size, SKColor[] metal, SKColor ink)
        {
            canvas.FillDown(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, metal);
            canvas.Line(SKRect.Create(-radius + 2, -radius + 2, radius * 2 - 4, radius * 2 - 4), radius, Ink.WithAlpha(140), 1.5f);
            using var font = new SKFont(Fonts.Face(FontRole.Text), size);
            using var paint = new SKPaint { IsAntialias = true, Color = ink };
            for (var i = 0; i < signs.Length; i++)
            {
                canvas.Save();
                // The signs share the circle evenly: 24 letters stand 15 degrees apart, 13 digits
                // about 27.7. The float 360f matters, since whole-number division would drop the
                // fraction and leave a gap after the last digit.
                canvas.RotateDegrees(i * 360f / signs.Length);
                // The sign is drawn at the top of the turned canvas with its baseline size + 1
                // inside the rim: -70 + 14 + 1 = -55 for the outer ring and -48 + 15 + 1 = -32 for
                // the inner one.
                canvas.DrawText($"{signs[i]}", 0, -radius + size + 1, SKTextAlign.Center, font, paint);
                canvas.Restore();
            }
        }
    }

    public static void Envelope(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-7);
        canvas.Shape("M-64 -40 L64 -40 L64 42 L-64 42 Z", Palette.Of(0xFFF6DC), Palette.Of(0xE0C898));
        canvas.Shape("M-64 42 L-8 -2 L8 -2 L64 42 Z", Palette.Of(0xF8E6BC), Palette.Of(0xD0B480));
        // The flap goes over the lower fold, and the stroke after it follows the same edge, so the
        // two paths have to change together.
        canvas.Shape("M-64 -40 L64 -40 L6 16 C2 19 -2 19 -6 16 Z", SKColors.White, Palette.Of(0xEAD4A4));
        canvas.Stroke("M-64 -40 L-6 16 C-2 19 2 19 6 16 L64 -40", Palette.Of(0x9A7A48), 2);
        canvas.Shape(
            "M-20 4 C-24 -10 -10 -18 -2 -14 C10 -20 24 -8 20 4 C26 16 12 26 2 22 C-10 28 -26 18 -20 4 Z",
            Palette.Of(0xFF6A5A),
            Red,
            Palette.Of(0x7A1018)
        );
        canvas.Star(0, 4, 5, 11, 5, Palette.Of(0x8A1420));
        canvas.Restore();
    }

    static void Lock(SKCanvas canvas)
    {
        // One path stroked twice, 17 wide in dark and 10 wide in light, leaves a dark edge of 3.5
        // on both sides of the shackle. The body comes later and hides its open ends.
        canvas.Stroke("M-28 -18 C-32 -76 32 -76 28 -18", Palette.Of(0x3E4E4C), 17);
        canvas.Stroke("M-28 -18 C-32 -76 32 -76 28 -18", Palette.Of(0xC8D8D4), 10);
        canvas.FillDown(SKRect.Create(-56, -22, 112, 58), 14, Brass);
        canvas.Line(SKRect.Create(-52, -18, 104, 50), 11, Palette.Of(0x7A5014), 2);
        for (var i = 0; i < 3; i++)
        {
            canvas.FillDown(SKRect.Create(-43 + i * 30, -12, 26, 38), 5, Ink, Palette.Of(0x4A5A58), Ink);
            // The formula gives 7, then 11 % 10 = 1, then 15 % 10 = 5. The text centre of -30 + i
            // * 30 is the middle of the window above, which starts at -43 + i * 30 and is 26 wide.
            canvas.LargeText($"{(i * 4 + 7) % 10}", -30 + i * 30, 17, 28, Ink, SKColors.White, Light);
        }

        canvas.LargeText("BONUS", 0, 64, 40, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    /// <summary>Collar up, hat down.</summary>
    public static void Agent(SKCanvas canvas)
    {
        canvas.Shape(
            "M-62 70 C-60 34 -40 26 -24 20 L24 20 C40 26 60 34 62 70 Z",
            Palette.Of(0xD8B07A),
            Palette.Of(0x9A6E3E),
            Palette.Of(0x5A3A1E)
        );
        canvas.Shape("M-27 -14 L27 -14 C28 12 18 30 0 34 C-18 30 -28 12 -27 -14 Z", Palette.Of(0xFFD8B4), Palette.Of(0xC88A62));
        // The shapes in this callback keep to x of 0 and above, so only one half of collar and
        // dark glasses is written down and Twice is left to deal with the pair.
        canvas.Twice(static c =>
        {
            c.Shape("M0 46 L22 12 L40 8 L46 36 L24 62 Z", Palette.Of(0xF0CC98), Palette.Of(0xA87A48));
            c.Shape("M5 -2 L25 -4 L23 8 C18 12 10 11 5 6 Z", Ink);
            c.Stroke("M9 1 L15 7", SKColors.White.WithAlpha(150), 2.5f);
        });
        canvas.Stroke("M-8 24 C-2 21 4 21 9 23", Palette.Of(0x6A2E1E), 3);
        // The hat follows the face because its brim has to lie over the forehead, whose flat upper
        // edge at -14 would otherwise show.
        canvas.Shape(
            "M-70 -14 C-52 -22 -40 -22 -36 -26 C-36 -56 -30 -70 -12 -70 C-4 -66 4 -66 12 -70 C30 -70 36 -56 36 -26 C40 -22 52 -22 70 -14 C46 0 -46 0 -70 -14 Z",
            Palette.Of(0x8A9A8E),
            Palette.Of(0x4A5A50),
            Palette.Of(0x222C28)
        );
        canvas.Shape("M-37 -34 C-16 -26 16 -26 37 -34 L37 -22 C16 -14 -16 -14 -37 -22 Z", Ink);
        canvas.Shape("M-6 46 L6 46 L9 70 L-9 70 Z", Red, Palette.Of(0x7A1018));
    }

    static void Glass(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-10, -10);
        // The inner Save confines the turn to the handle. At -45 degrees what points down swings
        // to the lower right, while the lens and its question mark stay upright. The outer shift
        // by -10 makes room for the handle on that side.
        canvas.Save();
        canvas.RotateDegrees(-45);
        canvas.Shape("M-8 42 L8 42 L11 94 C11 102 -11 102 -11 94 Z", Palette.Of(0x9A4A2A), Palette.Of(0x4A1A10));
        canvas.Shape("M-10 38 L10 38 L11 52 L-11 52 Z", Brass);
        canvas.Restore();
        // The rim reaches 50 from the centre and the handle begins at 38, so painting the rim
        // second hides the joint.
        canvas.FillDown(SKRect.Create(-50, -50, 100, 100), 50, Brass);
        canvas.FillDown(SKRect.Create(-40, -40, 80, 80), 40, Palette.Of(0xE8FFF4), Palette.Of(0xA8D8C8), Palette.Of(0x6AA898));
        canvas.LargeText("?", 0, 24, 66, Palette.Of(0xD8F4EA), Palette.Of(0x2A5A50), Palette.Of(0x12302C));
        canvas.Shape(
            "M-32 -12 C-28 -28 -14 -36 0 -36 C-12 -28 -22 -18 -24 -6 Z",
            SKColors.White.WithAlpha(230),
            SKColors.White.WithAlpha(120)
        );
        canvas.Restore();
    }

    static void Pigeon(SKCanvas canvas)
    {
        canvas.Shape("M-22 30 L-74 40 L-60 52 L-70 62 L-16 52 Z", Palette.Of(0xC8D4E4), Palette.Of(0x5A6A8A));
        canvas.Shape(
            "M34 -40 C54 -40 54 -20 46 -8 C50 24 30 54 -6 54 C-40 54 -52 32 -46 14 C-20 20 6 0 12 -22 C16 -34 24 -40 34 -40 Z",
            Palette.Of(0xF4F8FF),
            Palette.Of(0xA8B8D4),
            Palette.Of(0x5A6A94)
        );
        canvas.Shape("M18 -24 C30 -14 44 -14 49 -16 C50 -6 46 2 40 8 C28 6 16 -4 14 -14 Z", Palette.Of(0x5AD8A8), Palette.Of(0x7A5AC0));
        // The wing lies over both the body and the shimmering neck, so it follows them, and the
        // feather strokes follow the wing.
        canvas.Shape(
            "M-62 -14 C-44 -44 -6 -30 16 4 C18 26 -4 38 -26 34 C-40 30 -56 12 -62 -14 Z",
            SKColors.White,
            Palette.Of(0xB8C4DC),
            Palette.Of(0x6A7AA4)
        );
        canvas.Stroke("M-50 -2 C-34 4 -14 8 6 10 M-42 12 C-28 18 -10 20 4 20", Palette.Of(0x4A5A84), 4);
        canvas.Shape("M50 -32 L68 -24 L50 -20 Z", Palette.Of(0xFFC04A), Palette.Of(0xD0701A));
        canvas.Ball(39, -27, 5.5f, Palette.Of(0xE0602A));
        canvas.Stroke("M-2 52 L-2 66 M12 50 L12 66", Palette.Of(0xE07A3A), 5);
        // The letter tube gets its own origin at the feet, so it can be tilted by 14 degrees
        // without moving the bird. The red band is laid across it in the same turned space.
        canvas.Save();
        canvas.Translate(20, 58);
        canvas.RotateDegrees(-14);
        canvas.FillDown(SKRect.Create(-4, -8, 34, 15), 6, SKColors.White, Palette.Of(0xE0C898));
        canvas.Fill(SKRect.Create(8, -8, 7, 15), 1, Red);
        canvas.Restore();
    }

    static void Briefcase(SKCanvas canvas)
    {
        canvas.Stroke("M-20 -28 C-20 -54 20 -54 20 -28", Palette.Of(0x4A2212), 10);
        canvas.FillDown(SKRect.Create(-66, -30, 132, 84), 10, Palette.Of(0xC8743A), Palette.Of(0x8A3E1C), Palette.Of(0x4A1E0E));
        canvas.Stroke("M-64 6 L64 6", Palette.Of(0x3A140A), 4);
        // Both clasps are built from their middle x: a plate reaching 10 to either side and a
        // keyhole reaching 2.
        foreach (var x in (float[])[-38, 38])
        {
            canvas.FillDown(SKRect.Create(x - 10, -4, 20, 24), 3, Brass);
            canvas.Fill(SKRect.Create(x - 2, 6, 4, 8), 2, Ink);
        }

        canvas.Line(SKRect.Create(-60, -24, 120, 72), 7, Palette.Of(0xF0B070).WithAlpha(170), 2);
        // The stamp is turned around its own middle, so frame and word tilt together. Its word is
        // given Transparent where the other words get Ink, which leaves it plain red.
        canvas.Save();
        canvas.Translate(6, 32);
        canvas.RotateDegrees(-10);
        canvas.Line(SKRect.Create(-36, -13, 72, 25), 3, Red, 3);
        canvas.LargeText("SECRET", 0, 7, 18, SKColors.Transparent, Red, Red);
        canvas.Restore();
    }

    /// <summary>Typed twice, a little beside itself, and told in dots and dashes on a strip of tape.</summary>
    static void Typed(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 124);
        // The pale stroke goes under both fills. Half of its width of 10 falls outside the letter
        // and remains as a rim.
        canvas.StrokePath(path, Palette.Of(0xF4F0DC), 10);
        canvas.Save();
        // The second strike is the same path moved by 4 and 2 in a see-through foot colour. The
        // solid fill after Restore covers most of it and leaves a ghost at the right and lower
        // edges.
        canvas.Translate(4, 2);
        canvas.FillPath(path, foot.WithAlpha(110), foot.WithAlpha(110));
        canvas.Restore();
        canvas.FillPath(path, top, foot);
        const float Gap = 4;
        // These are the Morse signs for A, K and Q. The fallback is J, and an unexpected letter
        // would carry it as well.
        var code = letter switch
        {
            'A' => ".-",
            'K' => "-.-",
            'Q' => "--.-",
            _ => ".---",
        };
        // The gaps lie only between marks, hence Length - 1. A gives 7 + 15 + 4 = 26, K gives 37 +
        // 8 = 45, and Q and J give 52 + 12 = 64.
        var width = code.Sum(static mark => WidthOf(mark)) + Gap * (code.Length - 1);
        // Short codes are centred on x = 38; once the marks are wider than 52, their right end is
        // held at 64 instead. A starts at min(25, 38) = 25 and Q at min(6, 0) = 0. The 8 taken off
        // here and the 16 added to the width leave a margin of 8 at both ends.
        var tape = SKRect.Create(Math.Min(38 - width / 2, 64 - width) - 8, 34, width + 16, 22);
        canvas.Glow(tape, 3, Ink.WithAlpha(120), 3);
        canvas.FillDown(tape, 3, Palette.Of(0xFBF8E8), Palette.Of(0xDCD6B8));
        var x = tape.Left + 8;
        foreach (var mark in code)
        {
            canvas.Fill(SKRect.Create(x, tape.MidY - 3.5f, WidthOf(mark), 7), 3.5f, Ink);
            // The step uses the same WidthOf and Gap as the sum above, so the last mark ends
            // exactly 8 before the end of the tape.
            x += WidthOf(mark) + Gap;
        }

        static float WidthOf(char mark) => mark == '.' ? 7 : 15;
    }
}
