/*
 * Paints the symbols of the reels as vector shapes around the origin, with y growing downwards.
 * Paint picks the picture by its letter, and a letter without a picture of its own is drawn by
 * Bits. Key, Padlock and Keyhole are building blocks that take their metal or color from the
 * caller and are used again inside larger pictures. Later shapes cover earlier ones, so the order
 * of the calls is part of each drawing. Helpers that move, turn or scale the canvas save it first
 * and restore it afterwards.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lies on a locksmith's bench. Everything is painted around the middle of its cell.</summary>
static class DrustelSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1C242C),
        Amber = Palette.Of(0xF0B82E);

    /// <summary>
    /// Each metal runs from light to dark: 0 for shine, 1 for the body, 2 for edges and shadow.
    /// Code here picks single shades by these places, so the order and the length of three must
    /// stay. The arrays are shared, so writing to one would recolor everything painted later.
    /// </summary>
    public static readonly SKColor[] Gold = [Palette.Of(0xFFF6C0), Palette.Of(0xF8C83A), Palette.Of(0xB87410)],
        Steel = [Palette.Of(0xF4FAFC), Palette.Of(0x9EB0BA), Palette.Of(0x4E606C)],
        Copper = [Palette.Of(0xFFD8B0), Palette.Of(0xD8823E), Palette.Of(0x7A3A16)],
        Iron = [Palette.Of(0x8C9CA8), Palette.Of(0x4C5C68), Palette.Of(0x222C36)],
        Rust = [Palette.Of(0xC88A5A), Palette.Of(0x8E4E26), Palette.Of(0x4A2410)];

    /// <summary>
    /// The shifts for H and P are not undone here, so a caller that goes on drawing on the same
    /// canvas has to save and restore it around this call.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Padlock(canvas, Gold, isOpen: false);
                canvas.LargeText("FREE", 0, 62, 50, Ink, SKColors.White, Palette.Of(0xFFF08A), Amber);
                break;
            case 'B':
                Strongbox(canvas);
                break;
            case 'D':
                Smaller(canvas, 0.85f, Knocker);
                break;
            case 'H':
                // Shifted before Smaller scales the canvas, so this is a full 3 units and not 3 *
                // 0.8.
                canvas.Translate(-3, 0);
                Smaller(canvas, 0.8f, Ring);
                break;
            case 'L':
                Vice(canvas);
                break;
            case 'P':
                // The pointer makes the dial reach 76 up but only 68 down. Moved by 3, it spans
                // -73 to 71 and sits nearly in the middle.
                canvas.Translate(0, 3);
                Dial(canvas);
                break;
            default:
                Bits(canvas, letter);
                break;
        }
    }

    /// <summary>Hangs with its bow up, 150 high.</summary>
    public static void Key(SKCanvas canvas, SKColor[] metal, bool isBroken = false)
    {
        // The three inner outlines run against the direction of the outer one, which cuts them out
        // as holes in the bow.
        canvas.Shape(
            "M0 -74 C16 -74 21 -60 14 -50 C26 -57 39 -47 37 -34 C35 -21 20 -17 11 -24 L9 -14 L-9 -14 L-11 -24 C-20 -17 -35 -21 -37 -34 C-39 -47 -26 -57 -14 -50 C-21 -60 -16 -74 0 -74 Z M0 -65 C-7 -65 -8 -57 0 -52 C8 -57 7 -65 0 -65 Z M23 -43 C16 -45 10 -39 12 -33 C18 -25 28 -29 29 -34 C30 -39 27 -42 23 -43 Z M-23 -43 C-27 -42 -30 -39 -29 -34 C-28 -29 -18 -25 -12 -33 C-10 -39 -16 -45 -23 -43 Z",
            metal
        );
        canvas.Shape("M-13 -16 H13 V-8 H-13 Z M-10 -5 H10 V1 H-10 Z", metal);
        if (isBroken)
        {
            // A jagged stump that ends at 24 instead of 74. The return skips the bit and the long
            // streak of light, which would otherwise hang in the air below the break.
            canvas.Shape("M-6 0 H6 V18 L2 24 L-2 16 L-6 22 Z", metal);
            return;
        }

        canvas.Shape("M-6 0 H6 V28 H34 V40 H24 V47 H34 V66 H20 V58 H13 V66 H6 V74 H-6 Z", metal);
        canvas.Stroke("M-3 2 V70", SKColors.White.WithAlpha(130), 2.5f);
    }

    /// <summary>A lock with its bow above, shut or sprung open.</summary>
    public static void Padlock(SKCanvas canvas, SKColor[] metal, bool isOpen, bool hasLight = false)
    {
        // Shut, both legs end at -8, behind the body that is painted over them. Open, the bow
        // stands 12 higher and its right leg stops at -40, clear of the body, while the left one
        // still reaches in.
        var bow = isOpen ? "M-28 -14 V-46 C-28 -84 28 -84 28 -50 V-40" : "M-28 -8 V-34 C-28 -72 28 -72 28 -34 V-8";
        // One path in three widths, widest first, gives a dark edge, the metal and a thin shine.
        canvas.Stroke(bow, Steel[2], 17);
        canvas.Stroke(bow, Steel[1], 12);
        canvas.Stroke(bow, Steel[0], 4);
        canvas.Shape("M-46 -14 C-46 -20 46 -20 46 -14 C50 8 48 36 38 50 C24 62 -24 62 -38 50 C-48 36 -50 8 -46 -14 Z", metal);
        canvas.Stroke(
            "M-39 -8 C-30 -12 30 -12 39 -8 C42 12 40 32 32 43 C20 52 -20 52 -32 43 C-40 32 -42 12 -39 -8 Z",
            metal[2].WithAlpha(190),
            3
        );
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-33, -3), (33, -3), (-27, 38), (27, 38)])
            canvas.Ball(x, y, 4, metal[0]);
        // The glow has to come before the keyhole, which then turns white so that the light seems
        // to fall through it.
        if (hasLight)
            canvas.Glow(SKRect.Create(-22, -10, 44, 54), 22, Palette.Of(0xFFF0A0), 10);
        Keyhole(canvas, 0, 12, 1, hasLight ? SKColors.White : Ink);
        canvas.Glow(SKRect.Create(-36, -4, 12, 34), 6, SKColors.White.WithAlpha(120), 4);
    }

    /// <summary>
    /// The origin is not the middle of the shape: it reaches 13 up and 25 down, times size. Padlock
    /// puts it at 12 with size 1, so it spans -1 to 37.
    /// </summary>
    public static void Keyhole(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Shape("M0 -13 C10 -13 14 0 5 6 L10 25 H-10 L-5 6 C-14 0 -10 -13 0 -13 Z", color);
        canvas.Restore();
    }

    static void Smaller(SKCanvas canvas, float size, Action<SKCanvas> paint)
    {
        canvas.Save();
        canvas.Scale(size);
        paint(canvas);
        canvas.Restore();
    }

    static void Wild(SKCanvas canvas)
    {
        // The calls act on the key from last to first: it is scaled, turned by 52 degrees, then
        // moved. The top of its bow lands near (60, -60) and its tip near (-64, 36). Stars and
        // lettering come after Restore, so they stay upright.
        canvas.Save();
        canvas.Translate(-2, -12);
        canvas.RotateDegrees(52);
        canvas.Scale(1.06f);
        Key(canvas, Gold);
        canvas.Restore();
        canvas.Star(-40, -46, 4, 14, 3, SKColors.White);
        canvas.Star(52, 2, 4, 10, 2.5f, SKColors.White);
        canvas.LargeText("WILD", 0, 62, 52, Ink, SKColors.White, Palette.Of(0xFFF0A0), Amber);
    }

    static void Strongbox(SKCanvas canvas)
    {
        canvas.Shape("M-62 -34 L-50 -56 H50 L62 -34 Z", Iron[0].Lighter(0.25f), Iron[1]);
        canvas.Shape("M-64 -34 H64 V40 H-64 Z", Palette.Of(0x4A86A4), Palette.Of(0x22506C), Palette.Of(0x123044));
        // The straps are 16 wide and cover the left edge, the middle and the right edge of the
        // box, which spans -64 to 64. The rivets below, at -56, 0 and 56, sit on their center
        // lines, in rows at -20, 5 and 30.
        foreach (var x in (float[])[-64, -8, 48])
            canvas.FillDown(SKRect.Create(x, -36, 16, 78), 2, Steel);
        canvas.FillDown(SKRect.Create(-66, -38, 132, 10), 3, Steel);
        foreach (var x in (float[])[-32, 32])
            Keyhole(canvas, x, -6, 0.85f, Amber);
        foreach (var x in (float[])[-56, 0, 56])
            for (var y = -20; y <= 30; y += 25)
                canvas.Ball(x, y, 3.5f, Steel[0]);
        canvas.LargeText("BONUS", 0, 60, 42, Ink, SKColors.White, Palette.Of(0xB8F0FF), Palette.Of(0x5AB4D8));
    }

    /// <summary>A lion that holds the ring with which one knocks.</summary>
    static void Knocker(SKCanvas canvas)
    {
        using (var mane = new SKPathBuilder())
        {
            // Even steps reach 64 and odd ones 51 around (0, -12), which gives 13 points. Step 0
            // is the top at (0, -76), step 13 the notch at (0, 39), and step 26 meets step 0 again
            // and closes the outline. That only works with an even number of steps.
            for (var i = 0; i <= 26; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
                var reach = i % 2 == 0 ? 64 : 51;
                if (i == 0)
                    mane.MoveTo(0, -12 - reach);
                else
                    mane.LineTo(reach * sin, -12 - reach * cos);
            }

            using var path = mane.Detach();
            canvas.FillPath(path, Gold[1], Palette.Of(0xD08A1A), Palette.Of(0x7A4408));
        }

        canvas.Twice(static c => c.Ball(32, -46, 12, Gold[1]));
        canvas.Shape("M0 -52 C30 -52 42 -34 38 -8 C34 14 20 30 0 30 C-20 30 -34 14 -38 -8 C-42 -34 -30 -52 0 -52 Z", Gold);
        canvas.Twice(static c =>
        {
            c.Stroke("M8 -32 C16 -38 26 -37 31 -30", Palette.Of(0x7A4408), 6);
            c.Shape("M9 -22 C13 -28 23 -28 27 -21 C22 -15 14 -15 9 -22 Z", Ink);
            c.Ball(17, -22, 3, Amber);
            c.Shape("M0 -4 C10 -10 26 -4 25 8 C22 18 8 18 0 12 Z", Palette.Of(0xFFF6C8), Gold[1]);
        });
        canvas.Shape("M-11 -12 H11 C10 -4 5 0 0 0 C-5 0 -10 -4 -11 -12 Z", Ink);
        // Painted last, so that the ring hangs in front of the chin. The path stays open, and its
        // ends lie beside the mouth at x = -22 and 22.
        const string ring = "M-22 10 C-62 40 -40 74 0 74 C40 74 62 40 22 10";
        canvas.Stroke(ring, Ink, 17);
        canvas.Stroke(ring, Steel[1], 11);
        canvas.Stroke(ring, Steel[0], 4);
    }

    static void Ring(SKCanvas canvas)
    {
        const string ring = "M0 -70 C44 -70 44 -8 0 -8 C-44 -8 -44 -70 0 -70 Z";
        canvas.Stroke(ring, Steel[2], 11);
        canvas.Stroke(ring, Steel[0], 5);
        // The list is also the order of painting: copper leans to the left, steel to the right,
        // and gold hangs straight down over both.
        foreach (var (turn, x, metal) in (ReadOnlySpan<(float, float, SKColor[])>)[(38, -20, Copper), (-38, 20, Steel), (0, 0, Gold)])
        {
            canvas.Save();
            canvas.Translate(x, -20);
            canvas.RotateDegrees(turn);
            // Turning before this move makes each key swing about its hanging point at (x, -20).
            // At 0.68 the top of its bow lies at 46 - 50 = -4, just above that point, so the key
            // seems to hang from the ring.
            canvas.Translate(0, 46);
            canvas.Scale(0.68f);
            // The dark rim goes under the key and keeps the overlapping keys apart.
            canvas.Rim(Ink, c => Key(c, metal), 4);
            Key(canvas, metal);
            canvas.Restore();
        }
    }

    /// <summary>From the side, with a blank between its jaws.</summary>
    static void Vice(SKCanvas canvas)
    {
        SKColor[] paint = [Palette.Of(0x6AD0B8), Palette.Of(0x1E8A78), Palette.Of(0x0C4A44)];
        // Spindle and handle come first, so that the left jaw covers the inner end of the spindle.
        canvas.FillDown(SKRect.Create(-72, -6, 60, 12), 5, Steel);
        canvas.FillDown(SKRect.Create(-70, -34, 9, 68), 4, Steel);
        canvas.Ball(-65.5f, -36, 8, Steel[1]);
        canvas.Ball(-65.5f, 36, 8, Steel[1]);
        canvas.Shape("M-46 -40 H-12 V-24 H-18 V18 H-46 Z", paint);
        canvas.Shape("M14 -40 H50 C64 -34 66 -8 54 6 V26 H66 V46 H-34 V26 H-8 V14 H12 V-24 H14 Z", paint);
        canvas.FillDown(SKRect.Create(-17, -46, 10, 26), 2, Steel);
        canvas.FillDown(SKRect.Create(7, -46, 10, 26), 2, Steel);
        // At 0.42 the key spans about -65 to -3, so its bow stands out above the jaw plates, whose
        // tops are at -46. It is painted after the plates and lies in front of them.
        canvas.Save();
        canvas.Translate(0, -34);
        canvas.Scale(0.42f);
        Key(canvas, Gold);
        canvas.Restore();
        canvas.Ball(-20, 36, 5, Steel[0]);
        canvas.Ball(52, 36, 5, Steel[0]);
        canvas.Stroke("M20 -32 H46", SKColors.White.WithAlpha(150), 4);
    }

    /// <summary>The dial of a safe, with its handle.</summary>
    static void Dial(SKCanvas canvas)
    {
        canvas.Ball(0, 0, 68, Palette.Of(0x5A7482));
        canvas.Ball(0, 0, 58, Palette.Of(0x202A34));
        // 40 marks of 9 degrees fill the circle. Every fifth is 14 long instead of 8, and the
        // amber one, i = 5, stands at 45 degrees.
        for (var i = 0; i < 40; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 9);
            canvas.Fill(SKRect.Create(-1.3f, -56, 2.6f, i % 5 == 0 ? 14 : 8), 1, i == 5 ? Amber : SKColors.White);
            canvas.Restore();
        }

        for (var i = 0; i < 3; i++)
        {
            canvas.Save();
            // The arms point to 20, 140 and 260 degrees. Their inner ends meet at the origin,
            // where the hub painted after the loop covers them.
            canvas.RotateDegrees(i * 120 + 20);
            canvas.FillDown(SKRect.Create(-6, -38, 12, 38), 6, Steel);
            canvas.Ball(0, -36, 9, Palette.Of(0xE8503A));
            canvas.Restore();
        }

        canvas.Ball(0, 0, 17, Steel[1]);
        canvas.Shape("M-9 -76 H9 L0 -58 Z", Amber);
    }

    /// <summary>A letter whose outline is cut like a key.</summary>
    static void Bits(SKCanvas canvas, char letter)
    {
        // Takes whatever letter Paint has no picture for, and the path has to live until the last
        // fill, hence the using.
        using var path = Painting.Letter(letter, 122);
        var place = 0;
        foreach (var point in path.Along(17))
            if (place++ % 2 == 0)
                canvas.FillDown(SKRect.Create(point.X - 8, point.Y - 8, 16, 16), 1, Steel[1], Steel[2]);
        canvas.StrokePath(path, Steel[2], 11);
        canvas.StrokePath(path, Steel[0], 5);
        var (top, foot) = Painting.ColorsOf(letter);
        // The fill comes last and hides the inner halves of the teeth and strokes, so the cut edge
        // shows only outside the letter.
        canvas.FillPath(path, top, foot);
    }
}
