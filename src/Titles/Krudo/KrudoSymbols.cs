/*
 * Paints the game's symbols on a canvas whose origin is the middle of the cell, with y growing
 * downwards. Paint picks the picture by letter, and letters without one of their own become
 * punched sheet metal. Eye, Head and Gear can be used apart from it: the wild is an Eye with a
 * word, the free-game symbol a Head, and KrudoRobot puts the same Head on its body. Later strokes
 * cover earlier ones, so the order within each painter is part of the picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What the shift builds with. Everything is painted around the middle of its cell.</summary>
static class KrudoSymbols
{
    /// <summary>
    /// KrudoRobot paints with these as well, so a change recolours the robot together with the
    /// symbols.
    /// </summary>
    public static readonly SKColor Grease = Palette.Of(0x1A1C0E),
        Olive = Palette.Of(0x7E8638),
        Alarm = Palette.Of(0xFF3450);

    /// <summary>
    /// Static fields are set in the order of the text: Olive has to stand above Drab, or Drab would
    /// take up an empty colour.
    /// </summary>
    static readonly SKColor[] Steel = [Palette.Of(0xF0F4F0), Palette.Of(0xA8B0A8), Palette.Of(0x565E58)],
        Drab = [Palette.Of(0xC8D07A), Olive, Palette.Of(0x3E441C)],
        Copper = [Palette.Of(0xFFD0A0), Palette.Of(0xD87A3A), Palette.Of(0x7A3414)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The lens reaches from -64 to 48, and the word is painted afterwards across its
                // lower rim.
                Eye(canvas, 0, -8, 56);
                canvas.LargeText("WILD", 0, 58, 46, Grease, SKColors.White, Palette.Of(0xFFC8C8), Alarm);
                break;
            case 'S':
                // Shifts head and word together; the shift and scale inside Save and Restore are
                // for the head alone, so the word keeps its full size.
                canvas.Translate(0, 4);
                canvas.Save();
                canvas.Translate(0, -6);
                canvas.Scale(0.92f);
                Head(canvas, isAwake: true);
                canvas.Restore();
                canvas.LargeText("FREE", 0, 60, 46, Grease, SKColors.White, Palette.Of(0xF4F8A0), Palette.Of(0xC8D03A));
                break;
            case 'G':
                Gear(canvas, 0, 0, 62, 10, Copper);
                break;
            case 'O':
                Oil(canvas);
                break;
            case 'C':
                Claw(canvas);
                break;
            case 'B':
                Battery(canvas);
                break;
            default:
                // Takes any letter not named above, so a new picture needs its own case.
                Punched(canvas, letter);
                break;
        }
    }

    /// <summary>A lens that sees in the dark, between two lids of steel.</summary>
    public static void Eye(SKCanvas canvas, float x, float y, float radius)
    {
        var area = SKRect.Create(x - radius, y - radius, radius * 2, radius * 2);
        canvas.FillDown(area, radius, Steel);
        // Eight rivets, 45 degrees apart. At 0.88 of the radius they sit midway on the steel ring,
        // whose inner edge is at 0.76.
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            canvas.Ball(x + cos * radius * 0.88f, y + sin * radius * 0.88f, radius * 0.07f, Palette.Of(0x6A726A));
        }

        // A negative inflation shrinks the area: with radius 56 it is 13.4 smaller on each side.
        // The sizes here are shares of the radius, so the eye looks alike at 56 in the wild and at
        // 32 in the head.
        canvas.FillDown(SKRect.Inflate(area, -radius * 0.24f, -radius * 0.24f), radius, Palette.Of(0x100408), Palette.Of(0x4A0A18));
        // Reaches to 0.58 of the radius, past the red ball's 0.5, and so leaves a glowing rim
        // around it.
        canvas.Glow(SKRect.Inflate(area, -radius * 0.42f, -radius * 0.42f), radius, Alarm.WithAlpha(240), radius * 0.16f);
        canvas.Ball(x, y, radius * 0.5f, Alarm);
        canvas.Ball(x, y, radius * 0.2f, Palette.Of(0xFFF0C8));
        canvas.Fill(
            SKRect.Create(x - radius * 0.34f, y - radius * 0.42f, radius * 0.26f, radius * 0.17f),
            radius * 0.08f,
            SKColors.White.WithAlpha(220)
        );
    }

    /// <summary>
    /// Reaches from the lamp's top at -77 to the jaw at 62. KrudoRobot sets its chest against that
    /// lower edge and takes its Eye from the lens at -12, so moving either here affects the robot
    /// and its beams.
    /// </summary>
    public static void Head(SKCanvas canvas, bool isAwake)
    {
        canvas.Stroke("M0 -52 V-68", Palette.Of(0x6A726A), 5);
        canvas.Ball(0, -70, 7, isAwake ? Alarm : Palette.Of(0x8A8E6A));
        foreach (var side in (int[])[-1, 1])
            canvas.FillDown(SKRect.Create(side * 60 - 9, -22, 18, 36), 5, Steel);
        canvas.Shape("M-54 -40 C-54 -54 54 -54 54 -40 L58 20 H-58 Z", Drab);
        canvas.Shape("M-50 20 H50 L42 62 H-42 Z", Palette.Of(0xA8B060), Palette.Of(0x565C28), Palette.Of(0x2A2E12));
        canvas.Fill(SKRect.Create(-46, -46, 92, 6), 3, SKColors.White.WithAlpha(80));
        if (isAwake)
            Eye(canvas, 0, -12, 32);
        else
        {
            // The closed lid is a disc of radius 32 around (0, -12), exactly where the open eye is
            // painted, so nothing shifts when he wakes.
            canvas.FillDown(SKRect.Create(-32, -44, 64, 64), 32, Steel);
            canvas.FillDown(SKRect.Create(-23, -35, 46, 46), 23, Palette.Of(0x16180E), Palette.Of(0x3A3E26));
            canvas.Stroke("M-20 -12 H20", Palette.Of(0x8A8E6A), 5);
        }

        // Five slots, from -28 to 28, which glow at the bottom when he is awake.
        for (var x = -28; x <= 28; x += 14)
            canvas.FillDown(
                SKRect.Create(x - 4, 30, 8, 22),
                2,
                Palette.Of(0x101208),
                isAwake ? Palette.Of(0xFF8A3A) : Palette.Of(0x2A2E1A)
            );
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, -32), (46, -32), (-50, 10), (50, 10)])
            canvas.Ball(x, y, 4, Palette.Of(0xD8DCC0));
    }

    /// <summary>
    /// The metal needs at least one colour, as its first and last are read for the bevel.
    /// </summary>
    public static void Gear(SKCanvas canvas, float x, float y, float radius, int teeth, params SKColor[] metal)
    {
        using var builder = new SKPathBuilder();
        for (var i = 0; i < teeth * 4; i++)
        {
            // Each tooth takes four corners, two outside and two at 0.78 of the radius. With ten
            // teeth they are 9 degrees apart, and the half step back puts the first two at -4.5
            // and 4.5, so a tooth points straight to the right.
            var (sin, cos) = MathF.SinCos((i - 0.5f) * MathF.Tau / (teeth * 4));
            var reach = i % 4 < 2 ? radius : radius * 0.78f;
            if (i == 0)
                builder.MoveTo(x + cos * reach, y + sin * reach);
            else
                builder.LineTo(x + cos * reach, y + sin * reach);
        }

        builder.Close();
        using var path = builder.Detach();
        canvas.FillPath(path, metal);
        // The colours run the other way round here, and the slightly smaller disc on top leaves a
        // thin ring of them that looks like a bevelled edge.
        canvas.FillDown(SKRect.Create(x - radius * 0.56f, y - radius * 0.56f, radius * 1.12f, radius * 1.12f), radius, metal[^1], metal[0]);
        canvas.FillDown(SKRect.Create(x - radius * 0.47f, y - radius * 0.47f, radius * 0.94f, radius * 0.94f), radius, metal);
        canvas.FillDown(
            SKRect.Create(x - radius * 0.2f, y - radius * 0.2f, radius * 0.4f, radius * 0.4f),
            radius,
            Grease,
            Palette.Of(0x4A4E38)
        );
    }

    static void Oil(SKCanvas canvas)
    {
        // Spout and handle come before the can, which hides their inner ends; the thin light
        // stroke over the dark one makes the spout look round.
        canvas.Stroke("M30 -4 L62 -50", Palette.Of(0x565E58), 9);
        canvas.Stroke("M30 -6 L60 -48", Palette.Of(0xE8ECE8), 3.5f);
        canvas.Shape("M64 -40 C72 -28 74 -22 66 -18 C58 -18 58 -28 64 -40 Z", Palette.Of(0xFFD84A), Palette.Of(0xB8780E));
        canvas.Stroke("M-46 24 C-76 12 -72 -28 -38 -20", Palette.Of(0x565E58), 8);
        canvas.Shape(
            "M-44 -10 C-30 -36 20 -36 34 -10 L44 56 C20 64 -30 64 -54 56 Z",
            Palette.Of(0xFF9A7A),
            Palette.Of(0xD8342A),
            Palette.Of(0x7A1410)
        );
        canvas.Shape("M-16 -30 H6 L2 -52 H-12 Z", Steel);
        canvas.FillDown(SKRect.Create(-36, 8, 68, 30), 5, Palette.Of(0xF8F0D0), Palette.Of(0xC8B88A));
        // Centred at -2 because the label runs from -36 to 32.
        canvas.LargeText("OIL", -2, 32, 24, Grease, Palette.Of(0xF8F0D0), Palette.Of(0xF8F0D0));
        canvas.Stroke("M-36 -6 C-40 10 -44 30 -46 48", SKColors.White.WithAlpha(130), 5);
    }

    static void Claw(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-7, -72, 14, 34), 2, Palette.Of(0x6A726A), Grease);
        canvas.FillDown(SKRect.Create(-34, -46, 68, 26), 7, Palette.Of(0xFFD84A), Palette.Of(0xE0A01E), Palette.Of(0x7A4E0E));
        // Three stripes, at -30, -10 and 10. Each leans 19 to the right, so the last ends at 29,
        // still within the housing's 34.
        for (var x = -30; x < 26; x += 20)
            canvas.Shape($"M{x} -24 l10 -18 h9 l-10 18 Z", Grease, Grease);
        foreach (var side in (int[])[-1, 1])
        {
            // Each jaw needs its own Save and Restore: without them the mirroring of the first
            // pass would last, and the second jaw would land on the first.
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Shape("M8 -22 C44 -20 66 4 58 32 C54 48 36 60 14 62 C30 46 40 30 34 14 C30 4 20 -2 8 -2 Z", Steel);
            canvas.Stroke("M18 -16 C44 -12 58 8 52 28", SKColors.White.WithAlpha(170), 4);
            canvas.Restore();
        }

        canvas.Ball(0, -12, 13, Palette.Of(0xD8342A));
        canvas.Ball(0, 34, 13, Palette.Of(0x6ACB4A));
    }

    static void Battery(SKCanvas canvas)
    {
        canvas.Save();
        // The battery is written upright and tilted as a whole, so its parts keep their straight
        // coordinates.
        canvas.RotateDegrees(14);
        canvas.FillDown(SKRect.Create(-14, -68, 28, 14), 4, Steel);
        canvas.FillDown(SKRect.Create(-34, -58, 68, 120), 12, Palette.Of(0xA0F07A), Palette.Of(0x3CA83A), Palette.Of(0x145A1E));
        // Shares left edge, top, width and corners with the green case, so that the copper covers
        // its upper end without a seam.
        canvas.FillDown(SKRect.Create(-34, -58, 68, 34), 12, Copper);
        canvas.Shape("M8 -16 L-22 24 H-2 L-10 54 L22 10 H2 L14 -16 Z", Palette.Of(0xFFFCD0), Palette.Of(0xFFD82E));
        canvas.Fill(SKRect.Create(-27, -48, 8, 98), 4, SKColors.White.WithAlpha(110));
        canvas.Restore();
    }

    /// <summary>Cut out of sheet metal that has been through the punch before.</summary>
    static void Punched(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        // From wide to narrow, and the fill last: what remains outside the letter is 4.5 of light
        // edge and 3 of dark around it.
        canvas.StrokePath(path, Palette.Of(0x2A2E1A), 15);
        canvas.StrokePath(path, Palette.Of(0xB8C0A0), 9);
        canvas.FillPath(path, top.Lighter(0.1f), foot.Darker(0.85f));
        canvas.Save();
        // Holes are laid over the whole cell and cut off at the letter's outline; Restore lifts
        // the clip again.
        canvas.ClipPath(path, antialias: true);
        for (var row = 0; row < 13; row++)
        for (var x = -66f + row % 2 * 7; x < 70; x += 14)
        {
            canvas.Fill(SKRect.Create(x - 3.4f, -62 + row * 11, 6.8f, 6.8f), 3.4f, SKColors.Black.WithAlpha(95));
            // Lies on the lower rim of the hole, which ends at -55.2 in the first row, and makes
            // it look pressed in.
            canvas.Fill(SKRect.Create(x - 3, -56.6f + row * 11, 6, 2), 1, SKColors.White.WithAlpha(90));
        }

        canvas.Restore();
    }
}
