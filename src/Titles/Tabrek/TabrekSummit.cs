/*
 * Paints the scenery as sprites in code: the background in two moods, the flash over the sky, the
 * bolt along a row and the lanterns. Each public member hands Look.Get a name and a painter that
 * runs on a canvas of fixed size. Paint builds the background from back to front, with Rock, Hut
 * and Fork as its parts, so the order of its calls decides what covers what. Irregular shapes draw
 * on Random with fixed seeds, which makes a painting come out the same each time; one more or one
 * fewer draw changes all that follow from that generator.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The summit around the machine: a storm at dusk, and the same storm when it stands overhead.</summary>
static class TabrekSummit
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the name, so that the two moods do not go by the same one.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Tabrek summit {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>What is seen of the sky while it is struck.</summary>
    public static Sprite Strike => Look.Get("Tabrek strike", static () => new Sprite(Width, Height, static canvas =>
            {
                // The lamps light the sky around the places where the two forks below come down,
                // near the left and the right edge.
                new Lamp(86, 220, 420, Palette.Of(0xA8C8FF)).Paint(canvas, 210);
                new Lamp(1200, 190, 420, Palette.Of(0xA8C8FF)).Paint(canvas, 210);
                // The seeds differ from those in Paint, so these forks take other ways than the
                // ones that stand in the overhead picture.
                Fork(canvas, 60, 90, 5);
                Fork(canvas, 1216, 90, 9);
            }));

    /// <summary>From end to end of a row.</summary>
    public static Sprite RowBolt => Look.Get("Tabrek row", static () => new Sprite(880, 150, static canvas =>
            {
                var chance = new Random(8);
                foreach (
                    var (color, width, soft) in (ReadOnlySpan<(SKColor, float, float)>)
                        [(Palette.Of(0x6AA8FF), 22, 11), (Palette.Of(0xCFE4FF), 9, 3), (SKColors.White, 4, 0)]
                )
                {
                    using var builder = new SKPathBuilder();
                    // Starting again from the same seed gives each of the three strokes the same
                    // zigzag. With one running generator the blue glow, the pale middle and the
                    // white core would drift apart.
                    chance = new Random(8);
                    builder.MoveTo(0, 75);
                    // The points swing at most 42 to either side of 75, so they keep between 33
                    // and 117 of the 150 in height. Both ends lie at 75.
                    for (var x = 30; x < 880; x += 30)
                        builder.LineTo(x, 75 + (chance.NextSingle() - 0.5f) * 84);
                    builder.LineTo(880, 75);
                    using var path = builder.Detach();
                    // The white core has a softness of 0 and gets no filter. A using declaration
                    // accepts null, and a paint without a mask filter draws a crisp edge.
                    using var blur = soft > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft) : null;
                    using var paint = new SKPaint
                    {
                        IsAntialias = true,
                        Style = SKPaintStyle.Stroke,
                        StrokeWidth = width,
                        StrokeJoin = SKStrokeJoin.Round,
                        Color = color,
                        MaskFilter = blur,
                    };
                    canvas.DrawPath(path, paint);
                }
            }) { Margin = 30 });

    public static Sprite Lantern(bool isLit) => Look.Get($"Tabrek lantern {isLit}", () => new Sprite(54, 54, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(5, 5, 44, 44), 22, TabrekSymbols.Ember, 7);
                // Each corner radius is half the side, 19 of 38 and 14 of 28, which makes circles
                // around the middle at 27. The rim comes first and the glass covers all but 5
                // units of it.
                canvas.FillDown(SKRect.Create(8, 8, 38, 38), 19, Palette.Of(0xFFD0A0), Palette.Of(0x74341A));
                canvas.FillDown(
                    SKRect.Create(13, 13, 28, 28),
                    14,
                    isLit ? [Palette.Of(0xFFF8C0), Palette.Of(0xFFB02E), TabrekSymbols.Ember] : [Palette.Of(0x2A3252), Palette.Of(0x4A5680)]
                );
                // The bolt is 138 high at size 1, so it is about 23 high when lit and 18 when
                // dark, inside the glass of 28.
                TabrekSymbols.Bolt(canvas, 27, 27, isLit ? 0.17f : 0.13f);
            }));

    static void Paint(SKCanvas canvas, bool isOverhead)
    {
        if (isOverhead)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x1A1438),
                Palette.Of(0x3C2A6A),
                Palette.Of(0x6A4A8A),
                Palette.Of(0x2A2048)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x1C2238),
                Palette.Of(0x4A5888),
                Palette.Of(0xB0705A),
                Palette.Of(0xFF9A4A)
            );
        var chance = new Random(14);
        if (isOverhead)
            canvas.Clouds(SKRect.Create(0, 90, Width, 220), Palette.Of(0x44386E), 90, 14);
        else
            canvas.Clouds(SKRect.Create(0, 90, Width, 150), Palette.Of(0x4C5780), 90, 14, below: Palette.Of(0xB06A5A));
        // The farther ridge comes first, so the nearer and lower one covers its foot. Both draw on
        // one generator and so get different peaks.
        foreach (var (y, color) in (ReadOnlySpan<(float, uint)>)[(430, 0x4A4E78), (490, 0x30345A)])
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(0, Height);
            // Even points stay on the base line and odd ones rise 46 to 91 above it. For the ridge
            // at 430 the peaks lie between 339 and 384.
            for (var x = 0; x <= Width; x += 64)
                builder.LineTo(x, y - (x / 64 % 2 == 0 ? 0 : 46 + chance.Next(46)));
            builder.LineTo(Width, Height);
            builder.Close();
            using var path = builder.Detach();
            canvas.FillPath(path, Palette.Of(color).Lighter(0.2f), Palette.Of(color), TabrekSymbols.Storm);
        }

        // Painted before the rock, which covers whatever part of a bolt reaches down to it.
        if (isOverhead)
            foreach (var (x, seed) in (ReadOnlySpan<(float, int)>)[(52, 3), (1146, 12)])
                Fork(canvas, x, 90, seed);
        Rock(canvas, isOverhead);
        Hut(canvas);
        // The mast ends at 460, about where the mirrored ledge of the right rock lies at this
        // place. It has to follow Rock, or its foot would be hidden.
        canvas.FillDown(SKRect.Create(1186, 330, 10, 130), 3, Palette.Of(0xF0F4FF), Palette.Of(0x505C7A));
        // Laid over everything else, so the top of the picture goes dark and the shade fades out
        // at 130, below where clouds and bolts begin.
        canvas.FillDown(
            SKRect.Create(Width, 130),
            0,
            TabrekSymbols.Storm,
            TabrekSymbols.Storm.WithAlpha(200),
            TabrekSymbols.Storm.WithAlpha(0)
        );
    }

    static void Rock(SKCanvas canvas, bool isOverhead)
    {
        // Made once for both edges: the outlines mirror each other, but the stones on the right
        // get sizes and gaps of their own.
        var chance = new Random(4);
        foreach (var edge in (int[])[0, 1])
        {
            canvas.Save();
            if (edge == 1)
            {
                // Moving before mirroring sends x to 1280 - x, so the ledge at 60 appears at 1220.
                // The other way round, the rock would land left of the canvas.
                canvas.Translate(Width, 0);
                canvas.Scale(-1, 1);
            }

            canvas.Shape(
                "M-10 470 L60 452 L132 470 L190 520 L260 560 L340 640 V720 H-10 Z",
                Palette.Of(0x7A86AC),
                Palette.Of(0x3E466C),
                TabrekSymbols.Storm
            );
            // Hut and mast stand on its highest ledge.
            for (var row = 0; row < 4; row++)
            for (var x = -30 + row % 2 * 40; x < 290; x += 66 + chance.Next(16))
            {
                // Stones are 104 to 149 wide but only 66 to 81 apart, and at least 74 high in rows
                // 52 apart, so they overlap and leave no gaps. Odd rows start 40 further in, like
                // brickwork. Past x = 90 they sink by 0.6 for each unit, following the slope: at
                // 190 they lie 60 lower.
                var (wide, high) = (104 + chance.Next(46), 74 + chance.Next(24));
                canvas.Rock(
                    SKRect.Create(x - wide / 2, 480 + row * 52 + MathF.Max(0, x - 90) * 0.6f, wide, high),
                    (isOverhead ? Palette.Of(0x463C72) : Palette.Of(0x424E74)).Darker(1 - row * 0.08f),
                    row * 40 + x
                );
            }

            // Ends the mirroring, so that the hut and the mast are painted in plain coordinates.
            canvas.Restore();
        }
    }

    /// <summary>Four walls against the wind, with a light on.</summary>
    static void Hut(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(14, 352, 130, 112), 3, Palette.Of(0xB89A84), Palette.Of(0x6A4E48));
        for (var y = 360; y < 460; y += 13)
            canvas.Stroke($"M16 {y} H142", Palette.Of(0x3A2A30).WithAlpha(130), 2);
        // The roof follows the walls and boards to cover their upper edge, and juts out 12 on both
        // sides.
        canvas.Shape("M2 356 L79 300 L156 356 Z", Palette.Of(0x8E4A44), Palette.Of(0x4A2430));
        // The glow reaches 4 beyond the pane on each side and must come first, so that the pane
        // stays sharp on top of it.
        canvas.Glow(SKRect.Create(40, 380, 46, 46), 6, Palette.Of(0xFFC85A), 12);
        canvas.FillDown(SKRect.Create(44, 384, 38, 38), 3, Palette.Of(0xFFF4B8), Palette.Of(0xFFB03A));
        canvas.Stroke("M63 384 V422 M44 403 H82", Palette.Of(0x4A2430), 4);
        canvas.FillDown(SKRect.Create(100, 396, 30, 68), 3, Palette.Of(0x4A6A8A), Palette.Of(0x1E2E48));
    }

    /// <summary>Down from the clouds, and not the shortest way.</summary>
    static void Fork(SKCanvas canvas, float x, float y, int seed)
    {
        var chance = new Random(seed);
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, y);
        // Each step goes down by 18 to 44 and sideways by at most 33, so the loop must end. From
        // 90 it takes between 8 and 19 steps.
        for (var (at, down) = (x, y); down < 420; )
        {
            at += (chance.NextSingle() - 0.5f) * 66;
            down += 18 + chance.NextSingle() * 26;
            builder.LineTo(at, down);
            // Only a draw of 0 out of four goes on to a side branch, about one joint in four.
            if (chance.Next(4) > 0)
                continue;
            builder.LineTo(at + (chance.NextSingle() - 0.5f) * 110, down + 40);
            // Returns to the joint, so the main bolt goes on from there and not from the tip of
            // the branch.
            builder.MoveTo(at, down);
        }

        using var path = builder.Detach();
        canvas.Neon(path, Palette.Of(0x9AC4FF), 4);
    }
}
