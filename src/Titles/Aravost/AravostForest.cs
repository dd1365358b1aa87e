/*
 * Paints a wide forest in two color versions, and a second picture that sets the archer between
 * snowdrifts in front of the plain one. Paint works from back to front: sky, stars, lights, three
 * ranges of hills with trees between them, birches, and snowflakes over everything. Its random
 * numbers have fixed seeds, and the color choice draws none, so both versions have the same stars,
 * trees and flakes. One generator serves nearly all of Paint, so a draw added or removed there
 * shifts whatever is scattered after it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The forest under northern lights, which turn violet in the free games.</summary>
static class AravostForest
{
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isViolet) =>
        Look.Get($"Aravost forest {isViolet}", () => new Sprite(Width, Height, canvas => Paint(canvas, isViolet)));

    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.12f);
        // The shapes from here on are placed round a middle at 0, whereas Cover takes the real
        // width and height and so comes first.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -84, 168, 168), 84, AravostSymbols.Green.WithAlpha(130), 28);
        canvas.Thing(-8, 4, 1.28f, 0, AravostSymbols.Ink, AravostSymbols.Archer);
        // She stands behind a drift, and another one lies before it.
        canvas.Shape(
            "M-600 96 C-300 40 -150 92 -84 80 C-40 70 20 92 70 84 C150 70 300 60 600 100 V260 H-600 Z",
            SKColors.White,
            Palette.Of(0xA4D4E6),
            Palette.Of(0x5A94B0)
        );
        // These feet, at 122 to 130, lie below the edge of the front drift, which is near 110 to
        // 113 there. Painted next, it hides them.
        foreach (var (x, foot, size) in (ReadOnlySpan<(float, float, float)>)[(-98, 128, 0.42f), (-70, 130, 0.3f), (100, 122, 0.46f)])
            Pine(canvas, x, foot, size, Palette.Of(0x163E52));
        canvas.Shape(
            "M-600 110 C-300 150 -150 96 -60 112 C0 124 60 132 130 106 C220 80 400 130 600 110 V600 H-600 Z",
            Palette.Of(0xE8F8FC),
            Palette.Of(0x6AA4BE),
            Palette.Of(0x1E4A62)
        );
        canvas.Thing(62, 22, 0.86f, 22, AravostSymbols.Ink, AravostSymbols.Bow);
    }

    static void Paint(SKCanvas canvas, bool isViolet)
    {
        var chance = new Random(18);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(isViolet ? 0x140E34u : 0x081A2Eu),
            Palette.Of(isViolet ? 0x3A2A70u : 0x1C4A66u),
            Palette.Of(isViolet ? 0x8A6AB8u : 0x6AA8B8u)
        );
        // Stars end at 380, near the farthest crest, and the hills painted later cover those that
        // fall behind it.
        for (var i = 0; i < 260; i++)
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, chance.NextSingle() * 380, 1.6f, 1.6f),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(60, 240))
            );
        SKColor[] lights = isViolet
            ? [Palette.Of(0xD86AFF), Palette.Of(0x7A6AFF), Palette.Of(0xFF8AD0)]
            : [AravostSymbols.Green, Palette.Of(0x3AE0C8), Palette.Of(0xA8FF8A)];
        // A curtain's foot strays at most 74 + 22 = 96 from its y. The lowest, at 210, thus stays
        // above 306, clear of the far hills, whose crest rises no higher than about 356.
        Curtain(canvas, lights[0], 150, 250, 0.0042f, 0.4f);
        Curtain(canvas, lights[1], 90, 210, 0.0058f, 2.6f);
        Curtain(canvas, lights[2], 210, 170, 0.005f, 4.4f);

        Hills(canvas, 392, 26, Palette.Of(isViolet ? 0x6A5AA0u : 0x4A8AA0u), Palette.Of(isViolet ? 0x8A7AC0u : 0x7AB0C0u), 1);
        // The crest behind these trees lies between about 356 and 428, so feet at 430 to 441
        // always stand on the hill. The row starts and ends beyond the screen to leave no bare
        // edge.
        for (var x = -10; x < Width + 20; x += 24)
            Pine(
                canvas,
                x + chance.Next(-8, 8),
                430 + chance.Next(12),
                0.5f + chance.NextSingle() * 0.25f,
                Palette.Of(isViolet ? 0x4A3E80u : 0x2E6478u)
            );
        Hills(canvas, 448, 18, Palette.Of(isViolet ? 0xA89AE0u : 0x9ACCDCu), Palette.Of(isViolet ? 0x6A5AB0u : 0x4E8CA8u), 2);
        // Near trees stand at the sides only, leaving the middle from 246 to 1042 open.
        foreach (var x in (int[])[18, 74, 132, 190, 246, 1042, 1096, 1150, 1206, 1262])
            Pine(canvas, x, 560 + chance.Next(-14, 20), 1.2f + chance.NextSingle() * 0.4f, Palette.Of(isViolet ? 0x2A2056u : 0x163E52u));
        Hills(canvas, 560, 14, Palette.Of(isViolet ? 0xE4DCFFu : 0xE8F8FCu), Palette.Of(isViolet ? 0x8A7ACCu : 0x7AB4CCu), 5);
        canvas.Thing(1188, 560, 0.74f, 0, AravostSymbols.Ink, static c => AravostSymbols.Paint(c, 'L'));
        // Near: birches at both edges of the screen.
        Birch(canvas, 4, 56, isViolet, 3);
        // The negative width mirrors the trunk: its wavy, lit side faces the middle near x 1248,
        // and its straight side lies off the screen at 1308.
        Birch(canvas, Width - 2, -60, isViolet, 8);

        for (var i = 0; i < 150; i++)
        {
            var size = 1.5f + chance.NextSingle() * 3;
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, chance.NextSingle() * Height, size, size),
                size / 2,
                SKColors.White.WithAlpha((byte)chance.Next(70, 200))
            );
        }
    }

    /// <summary>A trunk that the screen's edge cuts off, lit by the sky in the middle.</summary>
    /// <param name="wide">Less than nothing where its light comes from the left.</param>
    static void Birch(SKCanvas canvas, float x, float wide, bool isViolet, int seed)
    {
        // With a generator of its own, a birch can change its bark without moving the flakes
        // painted after it.
        var chance = new Random(seed);
        canvas.Save();
        canvas.Translate(x, 0);
        // The sign has to go into the scale before the next line drops it. A width of 0 would
        // flatten the trunk to nothing.
        canvas.Scale(Math.Sign(wide), 1);
        wide = Math.Abs(wide);
        using var builder = new SKPathBuilder();
        builder.MoveTo(-wide / 2, -10);
        // Two waves ripple the edge by up to 4.6, and below y 520 the trunk widens towards its
        // root, by about 14 at y 718.
        for (var y = -10; y <= Height + 10; y += 14)
            builder.LineTo(wide / 2 + 3 * MathF.Sin(y * 0.017f + seed) + 1.6f * MathF.Sin(y * 0.06f) + MathF.Max(0, y - 520) * 0.07f, y);
        builder.LineTo(-wide / 2, Height + 10);
        builder.Close();
        using var trunk = builder.Detach();
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(-wide / 2, 0),
            new SKPoint(wide / 2 + 6, 0),
            isViolet
                ? [Palette.Of(0x6A5C98), Palette.Of(0xD8CCF0), Palette.Of(0xFAF4FF), Palette.Of(0xA898D0)]
                : [Palette.Of(0x5C8090), Palette.Of(0xC8E0E4), Palette.Of(0xF8FFFA), Palette.Of(0x8CB8BC)],
            [0, 0.45f, 0.82f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(trunk, paint);
        canvas.StrokePath(trunk, AravostSymbols.Ink, 3);
        // The outline is stroked before the clip, which would cut off its outer half. The clip
        // then keeps the bark marks on the trunk until Restore lifts it.
        canvas.ClipPath(trunk, antialias: true);
        for (var y = 0f; y < Height; y += 9 + chance.Next(20))
        {
            // Bark curls round the trunk, and tears where a branch has been.
            var (from, length) = (chance.NextSingle() * wide - wide / 2, 8 + chance.Next(20));
            // Invariant text keeps the decimal point; under a culture with decimal commas, 3.5
            // would become "3,5" and be read as two numbers.
            canvas.Stroke(
                FormattableString.Invariant($"M{from} {y} q{length / 2f} 4 {length} 0"),
                Palette.Of(0x2A2E3A).WithAlpha((byte)chance.Next(120, 220)),
                1.5f + chance.NextSingle() * 2.5f
            );
            if (chance.Next(7) == 0)
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{wide * 0.1f} {y} Q{wide * 0.3f} {y - 9} {wide * 0.52f} {y + 1} Q{wide * 0.3f} {y + 8} {wide * 0.1f} {y} Z"
                    ),
                    Palette.Of(0x3A3E4A),
                    Palette.Of(0x1A1E2A)
                );
        }

        canvas.Restore();
    }

    /// <summary>Rays that stand side by side along a wave.</summary>
    static void Curtain(SKCanvas canvas, SKColor color, float y, float high, float wave, float phase)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Plus, MaskFilter = blur };
        // Rays 11 wide stand 9 apart, so neighbors overlap by 2, and the adding blend makes those
        // strips brighter.
        for (var x = -20f; x < Width + 20; x += 9)
        {
            var foot = y + 74 * MathF.Sin(x * wave + phase) + 22 * MathF.Sin(x * wave * 3.1f);
            // The factor runs from 0.24 to 1, so a height of 250 gives rays between 60 and 250.
            var tall = high * (0.62f + 0.38f * MathF.Sin(x * 0.09f + phase * 2) * MathF.Sin(x * 0.031f));
            using var shader = SKShader.CreateLinearGradient(
                new SKPoint(0, foot),
                new SKPoint(0, foot - tall),
                [color.WithAlpha(0), color.WithAlpha(150), color.WithAlpha(50), color.WithAlpha(0)],
                [0, 0.1f, 0.4f, 1],
                SKShaderTileMode.Clamp
            );
            paint.Shader = shader;
            canvas.DrawRect(x, foot - tall, 11, tall, paint);
        }
    }

    static void Hills(SKCanvas canvas, float y, float high, SKColor top, SKColor foot, int seed)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, Height);
        // The step must divide Width for the crest to reach the right edge: 1280 / 20 is 64 steps.
        // The seed only shifts the two waves. The shape goes down to the screen's bottom and
        // covers what was painted there before.
        for (var x = 0; x <= Width; x += 20)
            builder.LineTo(x, y - high * MathF.Sin(x * 0.008f + seed) - high * 0.4f * MathF.Sin(x * 0.021f + seed * 2));
        builder.LineTo(Width, Height);
        builder.Close();
        using var path = builder.Detach();
        canvas.FillPath(path, top, foot);
    }

    /// <summary>A fir with snow on its branches.</summary>
    static void Pine(SKCanvas canvas, float x, float foot, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(size);
        for (var i = 0; i < 4; i++)
        {
            // Branches go from the lowest, 38 to either side at y 0, to the top one, 14 at y -81.
            // Each begins 17 below the tip of the one before and so covers it.
            var (wide, y) = (38 - i * 8, -i * 27);
            canvas.Shape(
                $"M{-wide} {y} L0 {y - 44} L{wide} {y} C{wide / 2} {y + 7} {-wide / 2} {y + 7} {-wide} {y} Z",
                color.Lighter(0.12f),
                color
            );
            canvas.Shape(
                $"M0 {y - 44} L{wide * 0.62f:0} {y - 16} L{wide / 4} {y - 20} L0 {y - 12} L{-wide / 3} {y - 22} L{-wide * 0.55f:0} {y - 18} Z",
                SKColors.White.WithAlpha(210),
                SKColors.White.WithAlpha(90)
            );
        }

        canvas.Restore();
    }
}
