/*
 * Paints each symbol of the title with vector shapes on a canvas whose origin is the middle of the
 * cell. Paint picks a painter by letter, and letters without a picture of their own go to Pebble.
 * Within a painter the order of calls is the stacking order: what is drawn later covers what came
 * before, so moving a line can hide a part. Painters that move, scale, turn or clip the canvas put
 * it between Save and Restore, so the next drawing starts from the state it expects.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What lives and works at the mill brook. Everything is painted around the middle of its cell.</summary>
static class AzulbeckSymbols
{
    /// <summary>
    /// Outlines the lettering here and the frame in AzulbeckTheme, which also passes it to its base
    /// class.
    /// </summary>
    public static readonly SKColor Deep = Palette.Of(0x0E2444);

    /// <summary>
    /// Both run from light to dark, and the painters pass them whole as the colours of a shape.
    /// Wood is shared by the paddles and spokes of the wheel, Fur by the body and head of the
    /// otter.
    /// </summary>
    static readonly SKColor[] Wood = [Palette.Of(0xE0A868), Palette.Of(0xA86C38), Palette.Of(0x5C3418)],
        Fur = [Palette.Of(0xB07848), Palette.Of(0x7A4A28), Palette.Of(0x4A2814)];

    /// <summary>
    /// AzulbeckTheme hands this method to its base class as the symbol painter, so its signature
    /// has to fit what that constructor takes.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Scatter(canvas);
                break;
            case 'T':
                Trout(canvas);
                break;
            case 'M':
                Millstone(canvas);
                break;
            case 'F':
                Flour(canvas);
                break;
            case 'D':
                Dragonfly(canvas);
                break;
            // Nothing is rejected here: an unexpected letter also ends up as a pebble with that
            // letter on it.
            default:
                Pebble(canvas, letter);
                break;
        }
    }

    static void Wild(SKCanvas canvas)
    {
        canvas.Save();
        // The shift is set before the scale, so it counts in full cell units: a point at y = 58
        // lands at 58 * 0.9 - 5 = 47.2. This lifts the otter to make room for the word below.
        canvas.Translate(0, -5);
        canvas.Scale(0.9f);
        Otter(canvas);
        // Restoring first keeps the word at its own size and place. It is drawn last, so it lies
        // over the otter's lower body.
        canvas.Restore();
        canvas.LargeText("WILD", 0, 62, 48, Deep, SKColors.White, Palette.Of(0xE4FFB0), Palette.Of(0x9ADB3A));
    }

    /// <summary>He floats on his back to the shoulders and looks at the player.</summary>
    public static void Otter(SKCanvas canvas)
    {
        canvas.Shape("M-62 58 C-66 24 -40 10 0 10 C40 10 66 24 62 58 Z", Fur);
        canvas.Shape("M-30 58 C-34 30 -18 18 0 18 C18 18 34 30 30 58 Z", Palette.Of(0xF6E4C4), Palette.Of(0xC8A47A));
        // The ears come before the head, which then covers their inner edges. Multiplying x by -1
        // and 1 mirrors a part about the middle.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 42, -34, 13, Palette.Of(0x8A5630));
            canvas.Ball(side * 42, -33, 6, Palette.Of(0xE0A888));
        }

        canvas.Shape("M-52 -16 C-54 -54 -28 -66 0 -66 C28 -66 54 -54 52 -16 C50 12 26 24 0 24 C-26 24 -50 12 -52 -16 Z", Fur);
        canvas.Shape(
            "M-40 0 C-40 -18 -18 -22 0 -22 C18 -22 40 -18 40 0 C38 18 18 26 0 26 C-18 26 -38 18 -40 0 Z",
            Palette.Of(0xFFF2DC),
            Palette.Of(0xDDBB92)
        );
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Ball(side * 22, -30, 9, Palette.Of(0x1A1014));
            // The offset of -5 is not multiplied by side, so the glint sits on the left half of
            // both eyes, as if lit from one direction.
            canvas.Fill(SKRect.Create(side * 22 - 5, -35, 5, 5), 2.5f, SKColors.White);
            // The whiskers fan out because the far end also gains y / 2 in whole numbers. For y =
            // 2, 9, 16 they run from 0 to -4, from 7 to 6 and from 14 to 17, so the top one rises
            // and the bottom one drops.
            foreach (var y in (int[])[2, 9, 16])
                canvas.Stroke($"M{side * 24} {y - 2} L{side * 60} {y - 7 + y / 2}", SKColors.White.WithAlpha(190), 1.8f);
            canvas.Ball(side * 34, 40, 11, Palette.Of(0x7A4A28));
        }

        canvas.Shape("M-15 -15 C-12 -24 12 -24 15 -15 C13 -4 4 -1 0 0 C-4 -1 -13 -4 -15 -15 Z", Palette.Of(0x5A3A3A), Palette.Of(0x1A0E12));
        canvas.Fill(SKRect.Create(-8, -18, 8, 4), 2, SKColors.White.WithAlpha(150));
        canvas.Stroke("M0 0 L0 7 M-13 6 C-10 15 -2 14 0 7 C2 14 10 15 13 6", Palette.Of(0x4A2418), 3.2f);
    }

    /// <summary>
    /// Follows the same steps as Wild: the picture is lifted and shrunk a little, the canvas
    /// restored, and the word laid over it at full size.
    /// </summary>
    static void Scatter(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(0, -4);
        canvas.Scale(0.98f);
        Wheel(canvas);
        canvas.Restore();
        canvas.LargeText("FREE", 0, 56, 46, Deep, SKColors.White, Palette.Of(0xFFF6A0), Palette.Of(0xFFB82E));
    }

    /// <summary>The mill's wheel, 130 across, with wet paddles.</summary>
    public static void Wheel(SKCanvas canvas)
    {
        // Ten turns of 36 degrees close the circle. Each pass draws its paddle and spoke pointing
        // straight up and lets the rotation place them. Without Restore the angles would add up,
        // giving 0, 36, 108 and so on.
        for (var i = 0; i < 10; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 36);
            canvas.FillDown(SKRect.Create(-13, -67, 26, 20), 3, Wood);
            canvas.Fill(SKRect.Create(-11, -65, 22, 4), 2, Palette.Of(0xCDEFFF).WithAlpha(200));
            canvas.FillDown(SKRect.Create(-3.5f, -54, 7, 54), 2, Wood);
            canvas.Restore();
        }

        // A corner radius of half the side turns each square into a circle. The light ring is 4
        // narrower than the dark one and sits 1 higher, so the dark one shows as a rim, thicker
        // below. Both rings cover the spokes, and the hub then covers the point where the spokes
        // meet.
        foreach (var (radius, width) in (ReadOnlySpan<(float, float)>)[(52, 9), (32, 7)])
        {
            canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, Palette.Of(0x5C3418), width);
            canvas.Line(SKRect.Create(-radius, -radius - 1, radius * 2, radius * 2), radius, Palette.Of(0xD89C5C), width - 4);
        }

        canvas.Ball(0, 0, 14, Palette.Of(0x7C8CA4));
        canvas.Ball(0, 0, 6, Palette.Of(0xD8E4F4));
    }

    /// <summary>
    /// Builds from back to front: the splash, then tail and fins, then the body, which hides their
    /// roots. Stripe, spots, gill and eye need the body under them.
    /// </summary>
    static void Trout(SKCanvas canvas)
    {
        canvas.Shape(
            "M-70 58 C-54 44 -34 52 -22 44 C-30 62 -54 70 -70 58 Z M70 60 C52 48 40 56 26 48 C34 64 56 70 70 60 Z",
            SKColors.White.WithAlpha(230),
            Palette.Of(0x8ADCFF)
        );
        canvas.Shape("M-46 34 L-70 22 C-66 40 -66 52 -58 62 L-34 46 Z", Palette.Of(0xFFB06A), Palette.Of(0xD8562A));
        canvas.Shape(
            "M-4 -44 C8 -62 30 -66 38 -58 L20 -34 Z M4 22 C10 36 24 40 30 34 L22 12 Z",
            Palette.Of(0xFFA05A),
            Palette.Of(0xC84A24)
        );
        canvas.Shape(
            "M-50 44 C-46 -6 -12 -46 40 -42 C58 -40 68 -30 66 -18 C56 14 6 40 -50 44 Z",
            Palette.Of(0x5AA86A),
            Palette.Of(0xA8CC8A),
            Palette.Of(0xFFE0C0)
        );
        canvas.Stroke("M-42 36 C-26 4 12 -22 46 -24", Palette.Of(0xFF7A7A).WithAlpha(190), 8);
        foreach (
            var (x, y) in (ReadOnlySpan<(float, float)>)[(-30, 4), (-16, -12), (0, -24), (-22, 18), (-6, 0), (12, -12), (16, -32), (4, 12)]
        )
            canvas.Ball(x, y, 4.5f, Palette.Of(0xB8302A));
        canvas.Stroke("M36 -38 C30 -26 32 -12 40 -4", Palette.Of(0x3A6A4A), 3.5f);
        canvas.Ball(50, -28, 7.5f, SKColors.White);
        canvas.Ball(51, -28, 4, Palette.Of(0x14181E));
        canvas.Stroke("M64 -16 L54 -12", Palette.Of(0x3A5A3A), 3);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-60, 4, 6), (-52, -16, 4), (54, 24, 6), (34, 44, 4)])
            canvas.Ball(x, y, size, Palette.Of(0x9AE4FF));
    }

    static void Millstone(SKCanvas canvas)
    {
        canvas.Shape(
            "M-66 6 C-66 -26 66 -26 66 6 L66 26 C66 60 -66 60 -66 26 Z",
            Palette.Of(0x9AA0AE),
            Palette.Of(0x565C6C),
            Palette.Of(0x343846)
        );
        // An ellipse of 66 by 40 made of two half arcs, centred on (0, 4). It is the upper face
        // seen at a slant, laid over the side of the stone.
        canvas.Shape("M-66 4 a66 40 0 1 0 132 0 a66 40 0 1 0 -132 0", Palette.Of(0xF2F0EA), Palette.Of(0xB4B4BC));
        // Twelve grooves, 30 degrees apart. The outer end is 0.35 radians further round than the
        // inner one, which gives the slanted cut. Height is 0.6 of width at both ends (12 to 20,
        // 36 to 60) to match the tilted face. For i = 0 the path is "M19.6 6.4 L51.2 22.8".
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6 + 0.2f);
            var (sin2, cos2) = MathF.SinCos(i * MathF.PI / 6 + 0.55f);
            // The invariant format keeps a point as the decimal mark. With a decimal comma, path
            // data would read 19,6 as two numbers.
            canvas.Stroke(
                FormattableString.Invariant($"M{cos * 20:0.0} {4 + sin * 12:0.0} L{cos2 * 60:0.0} {4 + sin2 * 36:0.0}"),
                Palette.Of(0x7A7E8C),
                3.5f
            );
        }

        // The hole measures 18 by 11, just inside the 20 by 12 where the grooves begin, so the two
        // do not touch. Widening it means moving the groove starts outwards too.
        canvas.Shape("M-18 4 a18 11 0 1 0 36 0 a18 11 0 1 0 -36 0", Palette.Of(0x1E222C), Palette.Of(0x4A5060));
        canvas.Stroke("M-64 14 C-58 50 58 50 64 14", SKColors.White.WithAlpha(90), 2.5f);
        canvas.Shape(
            "M-16 -34 C-18 -58 6 -60 4 -36 C10 -60 32 -52 18 -32 C10 -22 -8 -22 -16 -34 Z",
            Palette.Of(0xFFE9A8),
            Palette.Of(0xD89A3A)
        );
        canvas.Stroke("M2 -30 L-8 -54 M4 -30 L6 -58 M8 -30 L20 -50", Palette.Of(0xB87818), 2.5f);
    }

    static void Flour(SKCanvas canvas)
    {
        canvas.Shape(
            "M-46 62 C-66 34 -54 2 -26 -22 L26 -22 C54 2 66 34 46 62 Z",
            Palette.Of(0xFFF8E8),
            Palette.Of(0xE4CCA4),
            Palette.Of(0xA8845A)
        );
        canvas.Shape(
            "M-26 -22 C-40 -46 -34 -62 -16 -56 C-8 -66 8 -66 16 -56 C34 -62 40 -46 26 -22 Z",
            Palette.Of(0xFFFFFF),
            Palette.Of(0xD8C09A)
        );
        // The ribbon goes on after both halves of the sack because it hides the seam where they
        // meet at y = -22.
        canvas.Shape("M-30 -28 C-10 -18 10 -18 30 -28 L30 -16 C10 -6 -10 -6 -30 -16 Z", Palette.Of(0x4A90E0), Palette.Of(0x1E4A94));
        canvas.Stroke("M22 -18 C34 -8 30 4 40 10 M18 -16 C22 -4 14 4 20 14", Palette.Of(0x2E62B0), 5);
        canvas.Stroke("M0 52 C-2 34 2 20 0 6", Palette.Of(0xC08420), 4);
        // Three rows on two sides make six grains. Each starts and ends on the stem at y + 10,
        // that is at 18, 30 and 42, which lies on the stem's run from 52 up to 6. Flipping side
        // mirrors the curve.
        foreach (var y in (int[])[8, 20, 32])
        foreach (var side in (int[])[-1, 1])
            canvas.Shape(
                $"M0 {y + 10} C{side * 6} {y - 2} {side * 20} {y - 6} {side * 24} {y - 2} C{side * 22} {y + 10} {side * 10} {y + 14} 0 {y + 10} Z",
                Palette.Of(0xFFD25A),
                Palette.Of(0xD0901E)
            );
        canvas.Stroke("M-42 50 C-54 30 -44 8 -28 -8", SKColors.White.WithAlpha(170), 4);
    }

    public static void Dragonfly(SKCanvas canvas)
    {
        // Wings go first, so the body covers their roots near x = 4 and -4. Their colours are
        // partly see-through, so whatever is behind the symbol shows faintly.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Shape(
                $"M{side * 4} -22 C{side * 30} -58 {side * 70} -58 {side * 70} -42 C{side * 66} -22 {side * 30} -12 {side * 4} -14 Z",
                SKColors.White.WithAlpha(235),
                Palette.Of(0x8AE8FF).WithAlpha(225),
                Palette.Of(0x3AA0E8).WithAlpha(215)
            );
            canvas.Shape(
                $"M{side * 4} -10 C{side * 28} -8 {side * 64} 4 {side * 62} 20 C{side * 52} 32 {side * 22} 14 {side * 4} -2 Z",
                SKColors.White.WithAlpha(225),
                Palette.Of(0x9AF0E0).WithAlpha(220),
                Palette.Of(0x2E9AC0).WithAlpha(210)
            );
            canvas.Stroke(
                $"M{side * 6} -18 L{side * 64} -42 M{side * 20} -24 L{side * 44} -48 M{side * 6} -6 L{side * 56} 18 M{side * 24} 2 L{side * 44} 8",
                Palette.Of(0x1E6AA0).WithAlpha(150),
                1.8f
            );
        }

        // The tail is seven balls from y = 4 to y = 58, with radii shrinking from 7.5 to 3.9 and
        // two alternating colours, starting and ending on green. The larger ball drawn next covers
        // the top of the first one.
        for (var i = 0; i < 7; i++)
            canvas.Ball(0, 4 + i * 9, 7.5f - i * 0.6f, i % 2 == 0 ? Palette.Of(0x2EC46A) : Palette.Of(0x147A8A));
        canvas.Ball(0, -12, 14, Palette.Of(0x2EC46A));
        foreach (var side in (int[])[-1, 1])
            canvas.Ball(side * 10, -32, 10, Palette.Of(0xFF5A3A));
        // Comes after the eyes so that it overlaps their inner edges and joins them.
        canvas.Ball(0, -28, 7, Palette.Of(0x1E8A5A));
    }

    /// <summary>Round from the water, each in the colour of its card.</summary>
    static void Pebble(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // A, K and Q have outlines of their own, and each other letter shares the last one. The
        // same string is used for the fill and for the clip below, so the markings follow whatever
        // shape is chosen.
        var outline = letter switch
        {
            'A' => "M-66 34 C-66 4 -26 -58 2 -60 C30 -60 66 6 66 34 C64 58 30 58 0 58 C-32 58 -66 58 -66 34 Z",
            'K' => "M-70 6 C-68 -26 -40 -40 0 -42 C40 -42 70 -28 70 4 C68 34 40 50 0 50 C-42 50 -70 36 -70 6 Z",
            'Q' => "M-46 8 C-50 -34 -26 -64 2 -64 C32 -64 50 -32 48 8 C46 44 26 62 0 62 C-26 62 -44 44 -46 8 Z",
            _ => "M-50 -50 C-10 -62 40 -58 52 -40 C60 -12 60 26 48 48 C20 62 -30 60 -48 48 C-60 20 -60 -24 -50 -50 Z",
        };
        canvas.Shape(outline, top.Lighter(0.85f), top.Lighter(0.4f), foot.Lighter(0.2f));
        // The clip holds the veins and the shine inside the stone. The veins run out to x = -70
        // and 70, past most of the edge, and would spill over without it. Restore lifts the clip
        // before the letter is drawn.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(outline))
            canvas.ClipPath(path, antialias: true);
        canvas.Stroke("M-70 34 C-30 50 30 44 70 22 M-70 -30 C-40 -44 -10 -40 12 -60", foot.WithAlpha(70), 7);
        canvas.Fill(SKRect.Create(-44, -50, 70, 24), 12, SKColors.White.WithAlpha(120));
        canvas.Restore();
        canvas.Save();
        canvas.Scale(0.74f);
        // This follows the scale, so the shift shrinks as well: 4 * 0.74 is about 3 units down.
        canvas.Translate(0, 4);
        using var mark = Painting.Letter(letter);
        // The stroke is centred on the letter's edge and the fill then covers its inner half. That
        // leaves 4.5 units of white outside, about 3.3 after scaling.
        canvas.StrokePath(mark, SKColors.White, 9);
        canvas.FillPath(mark, foot, foot.Darker(0.6f));
        canvas.Restore();
    }
}
