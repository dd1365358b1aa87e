/*
 * Paints the symbols of the mountain rescue from vector shapes written in code. Paint is the way
 * in for the reels: it picks a painter by the symbol's letter, and a letter with no picture of its
 * own is carved from snow. The painters keep no state; they share only the fixed colours, and
 * pairs of Save and Restore hand the canvas back with the transform and clip it came with. Dog and
 * Cask also serve the title, which uses them for its cover picture, its running dog and its row of
 * barrels.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to the mountain rescue. Everything is painted around the middle of its cell.</summary>
static class BrisvaneHeroesSymbols
{
    public static readonly SKColor Night = Palette.Of(0x12283C);

    /// <summary>
    /// Each triple runs from light to dark. Wood is also a body in Cask, which reads the third
    /// entry for the seams, so it must keep at least three colours.
    /// </summary>
    static readonly SKColor[] Red = [Palette.Of(0xFF8A5A), Palette.Of(0xF2542D), Palette.Of(0xA82410)],
        Steel = [SKColors.White, Palette.Of(0xB8C8D8), Palette.Of(0x5A6E84)],
        Wood = [Palette.Of(0xF0BC78), Palette.Of(0xB8743A), Palette.Of(0x6A3A18)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Flare(canvas);
                break;
            case 'G':
                Goggles(canvas);
                break;
            case 'P':
                Axe(canvas);
                break;
            case 'L':
                Sledge(canvas);
                break;
            case 'C':
                CableCar(canvas);
                break;
            case 'X':
                Storm(canvas);
                break;
            case 'B':
                Radio(canvas);
                canvas.LargeText("BONUS", 0, 62, 40, Night, SKColors.White, Palette.Of(0xD8F0FF), Palette.Of(0x5AB0F0));
                break;
            default:
                SnowBlock(canvas, letter);
                break;
        }
    }

    static void Wild(SKCanvas canvas)
    {
        // Lifts the dog by 10 to leave room for the word. Restore has to come before the
        // lettering, which would otherwise stand at 50 instead of 60.
        canvas.Save();
        canvas.Translate(0, -10);
        Dog(canvas);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 60, 46, Night, SKColors.White, Palette.Of(0xFFE0C8), Palette.Of(0xFF8A4A));
    }

    /// <summary>The head of a large dog, with the small barrel at its collar.</summary>
    public static void Dog(SKCanvas canvas)
    {
        // Only the right-hand ear has coordinates; Twice supplies its twin. The ears come first,
        // so that the head painted next covers their roots.
        canvas.Twice(static half =>
        {
            half.Shape("M26 -46 C58 -62 76 -34 70 2 C66 20 50 22 44 8 C40 -10 34 -24 26 -46 Z", Palette.Of(0xA8602A), Palette.Of(0x5A2C10));
        });
        canvas.Shape(
            "M-44 -24 C-44 -66 44 -66 44 -24 C52 0 44 38 0 46 C-44 38 -52 0 -44 -24 Z",
            Palette.Of(0xD88A48),
            Palette.Of(0xA85E28),
            Palette.Of(0x8A4618)
        );
        canvas.Shape(
            "M-10 -58 C-4 -62 4 -62 10 -58 C10 -30 20 -14 34 -2 C46 18 28 46 0 46 C-28 46 -46 18 -34 -2 C-20 -14 -10 -30 -10 -58 Z",
            SKColors.White,
            Palette.Of(0xF4F0E8),
            Palette.Of(0xC8C4C8)
        );
        canvas.Twice(static half =>
        {
            half.Shape("M14 -26 C20 -36 34 -34 36 -22 C32 -10 18 -12 14 -26 Z", Palette.Of(0x4A2410), Palette.Of(0x2A1408));
            half.Ball(24, -21, 7, Palette.Of(0x3A1E0E));
            half.Ball(22, -24, 2.2f, SKColors.White);
            half.Stroke("M12 -38 q12 -9 24 0", Palette.Of(0x5A2C10), 4);
            half.Stroke("M0 14 C4 28 20 28 24 16", Palette.Of(0x5A4038), 3.5f);
        });
        canvas.Shape("M-15 -2 C-12 -12 12 -12 15 -2 C14 10 4 14 0 14 C-4 14 -14 10 -15 -2 Z", Palette.Of(0x4A4650), Palette.Of(0x14121A));
        canvas.FillDown(SKRect.Create(-8, -6, 12, 5), 2.5f, SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(40));
        canvas.Shape("M-9 24 C-8 42 8 42 9 24 C4 29 -4 29 -9 24 Z", Palette.Of(0xFF9AA0), Palette.Of(0xD84A5A));
        canvas.Stroke("M-44 34 C-24 56 24 56 44 34", Palette.Of(0xC81E1E), 10);
        // Cask draws around its own middle, so the canvas is first moved to the collar and shrunk:
        // 150 by 80 becomes 54 by about 29.
        canvas.Save();
        canvas.Translate(0, 60);
        canvas.Scale(0.36f);
        Cask(canvas, 1);
        canvas.Restore();
    }

    /// <summary>A lying barrel, 150 by 80.</summary>
    /// <param name="type">1 is of wood, 2 is bound with iron, 3 is of gold; any other is broken open.</param>
    public static void Cask(SKCanvas canvas, int type)
    {
        // The type picks one colour set for the staves and one for the hoops. The casts give two
        // arms a full type, from which the compiler types the bare lists in the other two. Type 0,
        // with which the title asks for an opened barrel, ends in the last arm, and so would 4 or
        // -1.
        var (body, hoops) = type switch
        {
            3 => ((SKColor[])[Palette.Of(0xFFF6B0), Palette.Of(0xFFC42E), Palette.Of(0xA8640A)], Red),
            2 => ([Palette.Of(0xE89AA8), Palette.Of(0xA84A6A), Palette.Of(0x5A1E3A)], Steel),
            1 => (Wood, (SKColor[])[Palette.Of(0x9AA8B8), Palette.Of(0x4A586A), Palette.Of(0x28323E)]),
            _ => (
                [Palette.Of(0xFF9A4A), Palette.Of(0xE0501E), Palette.Of(0x8A1E0A)],
                (SKColor[])[Palette.Of(0xFFF0A8), Palette.Of(0xF0A81E), Palette.Of(0x9A5A0A)]
            ),
        };
        canvas.Shape("M-66 -30 C-30 -42 30 -42 66 -30 C76 -12 76 12 66 30 C30 42 -30 42 -66 30 C-76 12 -76 -12 -66 -30 Z", body);
        // The seams bend away from the middle: their ends lie at y and their control points at 1.3
        // times y, so -20 bulges to -26 and 8 to 10. Rounding with :0 also keeps a decimal comma
        // of the current culture out of the path text.
        foreach (var y in (int[])[-20, -6, 8, 21])
            canvas.Stroke($"M-70 {y} C-30 {y * 1.3f:0} 30 {y * 1.3f:0} 70 {y}", body[2].WithAlpha(120), 2);
        // Each pair is a hoop's left edge and half its height: (-62, 30) covers x -62 to -54 and y
        // -30 to 30. The outer hoops are lower because the barrel narrows towards its ends.
        foreach (var (x, half) in (ReadOnlySpan<(float, float)>)[(-62, 30), (-44, 35), (36, 35), (54, 31)])
            canvas.FillDown(SKRect.Create(x, -half, 8, half * 2), 3, hoops);
        canvas.Stroke("M-56 -27 C-24 -34 24 -34 56 -27", SKColors.White.WithAlpha(140), 4);
    }

    static void Flare(SKCanvas canvas)
    {
        // Six rays fan out from one point. Moving before turning makes (10, -26) the pivot; in the
        // other order that point itself would swing around the cell. It sits near the mouth of the
        // tube below, whose top, 42 above its centre (-4, 16), comes to about (9, -24) when turned
        // by 18 degrees.
        foreach (var turn in (int[])[-62, -36, -12, 14, 40, 66])
        {
            canvas.Save();
            canvas.Translate(10, -26);
            canvas.RotateDegrees(turn);
            canvas.Shape("M-6 0 L0 -50 L6 0 Z", SKColors.White, Palette.Of(0xFFE070), Palette.Of(0xFF5A1E));
            canvas.Restore();
        }

        canvas.Glow(SKRect.Create(-14, -50, 48, 44), 22, Palette.Of(0xFFF6C0), 9);
        canvas.Save();
        canvas.Translate(-4, 16);
        canvas.RotateDegrees(18);
        canvas.FillDown(SKRect.Create(-13, -42, 26, 84), 7, Red);
        canvas.FillDown(SKRect.Create(-15, -48, 30, 13), 4, Steel);
        canvas.FillDown(SKRect.Create(-15, 34, 30, 12), 4, Steel);
        canvas.FillDown(SKRect.Create(-9, -34, 6, 66), 3, SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(20));
        canvas.Restore();
        canvas.LargeText("FREE", 0, 58, 46, Night, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB02E));
    }

    static void Goggles(SKCanvas canvas)
    {
        // The strap goes first, so that the frame hides its middle and only the ends show.
        canvas.Stroke("M-76 -16 C-50 -30 50 -30 76 -16 M-76 18 C-50 26 50 26 76 18", Palette.Of(0xA82410), 8);
        canvas.Shape(
            "M-64 -32 C-30 -46 30 -46 64 -32 C76 -8 72 28 52 38 C34 46 18 40 10 26 C4 18 -4 18 -10 26 C-18 40 -34 46 -52 38 C-72 28 -76 -8 -64 -32 Z",
            Red
        );
        canvas.Shape(
            "M-54 -24 C-26 -34 26 -34 54 -24 C62 -6 60 20 46 27 C32 32 22 28 14 15 C6 5 -6 5 -14 15 C-22 28 -32 32 -46 27 C-60 20 -62 -6 -54 -24 Z",
            Palette.Of(0xFFE08A),
            Palette.Of(0xFF7AB8),
            Palette.Of(0x4A5AE8)
        );
        canvas.Shape(
            "M-50 14 L-30 -12 L-16 4 L2 -18 L22 2 L34 -8 L54 14 C50 24 40 28 30 24 C20 20 16 8 6 5 L-6 5 C-16 8 -20 20 -30 24 C-40 28 -48 24 -50 14 Z",
            SKColors.White.WithAlpha(220),
            Palette.Of(0x8AB0F8).WithAlpha(190)
        );
        canvas.Stroke("M-46 -18 C-30 -24 -12 -26 0 -26", SKColors.White, 5);
    }

    static void Axe(SKCanvas canvas)
    {
        canvas.Save();
        // Shaft, grip, spike and head are drawn upright and turned together. The cord at the end
        // is painted after Restore, so a change of this angle does not move it.
        canvas.RotateDegrees(32);
        canvas.FillDown(SKRect.Create(-6, -52, 12, 116), 5, Palette.Of(0x7AC4FF), Palette.Of(0x1E62B8), Palette.Of(0x0E3468));
        canvas.FillDown(SKRect.Create(-9, 22, 18, 30), 6, Palette.Of(0x3A4654), Palette.Of(0x141C26));
        canvas.Shape("M-5 62 L5 62 L0 80 Z", Steel);
        canvas.Shape("M-10 -64 L12 -64 C38 -62 54 -48 62 -22 C46 -40 30 -46 10 -44 L-12 -44 L-44 -36 L-50 -54 L-14 -58 Z", Steel);
        // The teeth follow the underside of the blade, half a unit down for each unit to the
        // right: x 22, 32 and 42 give y -44, -39 and -34.
        foreach (var x in (int[])[22, 32, 42])
            canvas.Stroke($"M{x} {-44 + (x - 22) / 2} l3 8", Palette.Of(0x4A5E74), 3);
        canvas.Stroke("M-40 -48 L14 -57 C32 -55 44 -46 52 -36", SKColors.White, 3);
        canvas.Restore();
        canvas.Stroke("M-44 54 C-70 30 -50 0 -30 18 C-14 34 -30 56 -52 44", Palette.Of(0xF2542D), 6);
    }

    static void Sledge(SKCanvas canvas)
    {
        canvas.Stroke("M-62 48 L48 48 C76 46 74 10 54 8", Palette.Of(0x4A586A), 9);
        canvas.Stroke("M-62 46 L48 46 C72 44 71 12 54 10", Palette.Of(0xE4ECF4), 4);
        // The posts reach from 14 to 46, and the boards laid next cover their tops.
        foreach (var x in (int[])[-46, -4, 36])
            canvas.FillDown(SKRect.Create(x, 14, 8, 32), 2, Wood);
        foreach (var y in (int[])[-2, 11])
            canvas.FillDown(SKRect.Create(-66, y, 122, 11), 4, Wood);
        canvas.Shape("M-60 0 C-62 -32 -40 -40 -10 -36 C20 -42 44 -30 46 0 Z", Red);
        canvas.Stroke("M-34 -35 L-36 0 M20 -36 L22 0", Palette.Of(0xFFE0A0), 6);
        canvas.FillDown(SKRect.Create(-17, -28, 26, 22), 4, SKColors.White, Palette.Of(0xE0E8F0));
        // Both bars of the cross share the centre (-4, -17), which is also the middle of the white
        // box, so the three have to move together.
        canvas.FillDown(SKRect.Create(-7, -25, 6, 16), 0, Red);
        canvas.FillDown(SKRect.Create(-12, -20, 16, 6), 0, Red);
        canvas.Stroke("M54 10 C72 -10 66 -40 40 -56", Palette.Of(0x2E7AC8), 5);
    }

    static void CableCar(SKCanvas canvas)
    {
        // The cable climbs 26 over 160 units and passes x 0 at y -53, where the hanger begins. The
        // clamp across it keeps nearly the same slope.
        canvas.Stroke("M-80 -40 L80 -66", Palette.Of(0x3A4654), 5);
        canvas.Stroke("M0 -52 L0 -26 M-14 -50 L14 -55", Palette.Of(0x5A6E84), 8);
        canvas.Shape("M-54 -26 L54 -26 L62 4 L56 56 L-56 56 L-62 4 Z", Palette.Of(0xFFE070), Palette.Of(0xF4A81E), Palette.Of(0xB0640A));
        foreach (var x in (int[])[-50, -15, 20])
            canvas.FillDown(SKRect.Create(x, -16, 30, 32), 5, Palette.Of(0xE8FAFF), Palette.Of(0x5AA8E0), Palette.Of(0x2A62A0));
        foreach (var x in (int[])[-46, -11, 24])
            canvas.Stroke($"M{x} 8 l14 -20", SKColors.White.WithAlpha(190), 4);
        canvas.FillDown(SKRect.Create(-60, 24, 120, 10), 2, Red);
        canvas.FillDown(SKRect.Create(-58, -32, 116, 11), 5, SKColors.White, Palette.Of(0xD4E6F4));
    }

    /// <summary>Calls for a search.</summary>
    static void Radio(SKCanvas canvas)
    {
        // Two waves beside the aerial. A reach of 18 gives M48 -68 q9 9 0 18, and 32 gives M62 -72
        // q16 16 0 32, since whole-number division makes 32 / 3 into 10.
        foreach (var reach in (int[])[18, 32])
            canvas.Stroke($"M{30 + reach} {-62 - reach / 3} q{reach / 2} {reach / 2} 0 {reach}", Palette.Of(0x5AB0F0), 5);
        canvas.Save();
        canvas.Translate(-4, -14);
        canvas.RotateDegrees(10);
        canvas.FillDown(SKRect.Create(16, -62, 9, 36), 4, Palette.Of(0x4A586A), Palette.Of(0x1E2834));
        canvas.FillDown(SKRect.Create(-24, -54, 18, 20), 5, Steel);
        canvas.FillDown(SKRect.Create(-36, -40, 72, 96), 14, Red);
        canvas.FillDown(SKRect.Create(-26, -30, 52, 26), 6, Palette.Of(0xE8FFD8), Palette.Of(0x8AD85A));
        canvas.Stroke("M-18 -17 h10 l5 -8 l7 14 l5 -6 h8", Night, 4);
        foreach (var y in (int[])[8, 18, 28, 38])
            canvas.FillDown(SKRect.Create(-24, y, 48, 5), 2.5f, Palette.Of(0x6A1408), Palette.Of(0x4A0C04));
        canvas.Stroke("M-30 -34 C-18 -37 10 -37 28 -35", SKColors.White.WithAlpha(150), 4);
        canvas.Restore();
    }

    /// <summary>Sends the search home.</summary>
    static void Storm(SKCanvas canvas)
    {
        canvas.Shape(
            "M-62 10 C-76 -10 -58 -32 -38 -28 C-32 -58 14 -62 24 -34 C48 -44 74 -20 62 4 C58 18 44 20 30 18 L-40 18 C-52 18 -58 16 -62 10 Z",
            Palette.Of(0xC4D4E8),
            Palette.Of(0x7A90B0),
            Palette.Of(0x3E5070)
        );
        canvas.Stroke("M-44 -14 C-34 -22 -26 -20 -22 -14 M0 -30 C8 -38 18 -32 18 -24", SKColors.White.WithAlpha(170), 5);
        // Each flake is three bars through one centre, turned by 0, 60 and 120 degrees. A bar
        // reaches out by size to both sides, so three of them make six arms.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-38, 40, 15), (2, 52, 18), (40, 38, 14)])
            for (var turn = 0; turn < 3; turn++)
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn * 60);
                canvas.FillDown(SKRect.Create(-2.5f, -size, 5, size * 2), 2.5f, SKColors.White, Palette.Of(0xA8D4F8));
                canvas.Restore();
            }
    }

    /// <summary>Cut from a block of snow; its colour shines through.</summary>
    static void SnowBlock(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter, 138);
        // Nine shifted copies make the thickness, farthest first: depth 9 lies at (9, 6.3) and
        // depth 1 at (1, 0.7). Counting down lets the nearer copies cover the farther ones, and
        // the front follows unmoved.
        for (var depth = 9; depth > 0; depth--)
        {
            canvas.Save();
            canvas.Translate(depth, depth * 0.7f);
            canvas.FillPath(path, top.Darker(0.75f), foot.Darker(0.7f));
            canvas.Restore();
        }

        canvas.StrokePath(path, SKColors.White, 7);
        canvas.FillPath(path, top.Lighter(0.35f), foot.Lighter(0.1f));
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Seeded with the letter, so a symbol gets the same specks each time it is painted.
        // Position and opacity are drawn in turn from one sequence, and changing the order of
        // those calls changes the pattern.
        var chance = new Random(letter);
        for (var i = 0; i < 60; i++)
            canvas.Fill(
                SKRect.Create(-60 + chance.NextSingle() * 120, -54 + chance.NextSingle() * 104, 3, 3),
                1.5f,
                SKColors.White.WithAlpha((byte)chance.Next(70, 220))
            );
        canvas.Restore();

        // Fresh snow lies on top.
        canvas.Save();
        // Works on a copy, because Transform changes the path it is called on and the clip still
        // needs the letter in its place.
        using (var lower = new SKPath(path))
        {
            lower.Transform(SKMatrix.CreateTranslation(0, 11));
            canvas.ClipPath(path, antialias: true);
            // Leaves the letter minus itself moved down by 11, which is a band up to 11 deep below
            // each upper edge. A bar with its top at y -50 turns white from -50 to -39 and keeps
            // its colour below that.
            canvas.ClipPath(lower, SKClipOperation.Difference, antialias: true);
            canvas.Fill(SKRect.Create(-75, -75, 150, 150), 0, SKColors.White);
        }

        canvas.Restore();
    }
}
