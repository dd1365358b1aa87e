/*
 * Builds two kinds of sprite: a backdrop of 1280 by 720, coloured for normal or free games, and
 * the rim-lit shadow of one dancer. Picture paints from back to front, sky, far trees, grass, near
 * trees and blades, so later layers cover earlier ones. Shadow leaves the figure itself to
 * KevranoHerd. Both go through Look.Get under a key that contains their argument, so that variants
 * don't share a key. What looks random comes from seeded generators and repeats at each painting.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The savanna when the sun comes up, and those who dance before it.</summary>
static class KevranoSavanna
{
    /// <summary>
    /// Horizon only places the far trees; the paths in Grass carry their own numbers, so the two
    /// must be moved together.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Horizon = 470;

    static readonly SKColor Dark = Palette.Of(0x2A0C08);

    public static Sprite Picture(bool isFreeGame) => Look.Get($"Kevrano savanna {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                Sky(canvas, isFreeGame);
                // The feet stand at 476, a little below the grass edge near 470, so Grass, painted
                // next, buries them.
                foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(250, 0.32f), (330, 0.26f), (900, 0.3f), (1010, 0.34f)])
                    Acacia(canvas, x, Horizon + 6, size, Palette.Of(isFreeGame ? 0x7A1A10u : 0xA8481Au));
                Grass(canvas, isFreeGame);
                Acacia(canvas, 66, 616, 1.15f, isFreeGame ? Dark : Palette.Of(0x4A1A0A));
                Acacia(canvas, 1216, 610, 1.3f, isFreeGame ? Dark : Palette.Of(0x4A1A0A));
                Blades(canvas, isFreeGame ? Dark : Palette.Of(0x5A220E));
            }));

    /// <summary>A dancer as a shadow, seen from the side.</summary>
    /// <param name="letter">Whose, by the symbols.</param>
    public static Sprite Shadow(char letter) => Look.Get($"Kevrano shadow {letter}", () => new Sprite(220, 220, canvas =>
            {
                canvas.Translate(110, 122);
                // The figure is painted again after the rim, so its dark body covers whatever
                // light falls inside the outline.
                canvas.Rim(Palette.Of(0xFFC86A), c => KevranoHerd.Paint(c, letter), 2.4f, reach: 124);
                KevranoHerd.Paint(canvas, letter);
            }) { Margin = 8 });

    static void Sky(SKCanvas canvas, bool isFreeGame)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            [
                .. (isFreeGame ? (uint[])[0x7A0E2A, 0xD8381E, 0xFF8A1E, 0xFFD04A] : [0x5A6AB8, 0xE88A8A, 0xFFB04A, 0xFFE69A]).Select(
                    Palette.Of
                ),
            ]
        );
        // With 520 around (640, 400) the sun's top lies at -120, outside the picture; with 350 it
        // shows at y = 50. Grass later hides its lower part.
        var radius = isFreeGame ? 520f : 350f;
        // Both branches are cast because a choice between two int constants is an int, which does
        // not turn into a byte by itself.
        canvas.Rays(640, 400, 26, 1200, 0.06f, SKColors.White.WithAlpha(isFreeGame ? (byte)40 : (byte)60));
        canvas.Glow(SKRect.Create(640 - radius, 400 - radius, radius * 2, radius * 2), radius, Palette.Of(0xFFE08A).WithAlpha(200), 50);
        canvas.FillDown(
            SKRect.Create(640 - radius, 400 - radius, radius * 2, radius * 2),
            radius,
            Palette.Of(0xFFF6C8),
            Palette.Of(0xFFC83A),
            Palette.Of(0xFF7A1E)
        );
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(60, 130, 90), (190, 190, 130), (1080, 150, 140), (1200, 220, 90)]
        )
            Wisp(canvas, x, y, size, Palette.Of(0xFFE8C8).WithAlpha(isFreeGame ? (byte)34 : (byte)70));
    }

    /// <summary>A thin cloud of the morning, drawn out by the wind.</summary>
    static void Wisp(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        // Seeding with the cloud's x gives each cloud its own form; two at the same x would get
        // the same draws.
        var chance = new Random((int)x);
        for (var i = 0; i < 9; i++)
        {
            // The draws run from left to right, so reordering them changes the clouds. Next leaves
            // out its upper bound: at moves by -50 to 49, high by -13 to 13. The width is 40 to
            // 100 percent of size.
            var (at, high, wide, thick) = (
                x + chance.Next(-50, 50),
                y + chance.Next(-13, 14),
                size * (0.4f + chance.NextSingle() * 0.6f),
                3 + chance.NextSingle() * 6
            );
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{at - wide} {high} C{at - wide * 0.3f} {high - thick} {at + wide * 0.4f} {high - thick} {at + wide} {high - 4} C{at + wide * 0.5f} {high + thick} {at - wide * 0.4f} {high + thick} {at - wide} {high} Z"
                ),
                color
            );
        }
    }

    static void Grass(SKCanvas canvas, bool isFreeGame)
    {
        canvas.Shape(
            "M0 480 C240 456 460 476 640 470 C860 462 1060 480 1280 460 V720 H0 Z",
            Palette.Of(isFreeGame ? 0xB8340Eu : 0xE89A2Eu),
            Palette.Of(isFreeGame ? 0x4A0E08u : 0x8A4014u)
        );
        canvas.Shape(
            "M0 560 C200 530 420 570 640 556 C880 540 1080 576 1280 540 V720 H0 Z",
            Palette.Of(isFreeGame ? 0x7A1A0Cu : 0xB86A1Eu),
            Palette.Of(isFreeGame ? 0x2A0806u : 0x5A2A0Eu)
        );
    }

    /// <summary>A flat crown on a crooked trunk.</summary>
    static void Acacia(SKCanvas canvas, float x, float foot, float size, SKColor color)
    {
        canvas.Save();
        // Moving before scaling makes the tree grow around its foot, while x and foot stay in
        // picture units.
        canvas.Translate(x, foot);
        canvas.Scale(size);
        canvas.Stroke(
            "M0 0 C-6 -50 12 -90 0 -140 C-10 -180 -50 -200 -80 -216 M2 -120 C20 -160 50 -190 86 -214 M0 -150 C4 -180 6 -200 8 -222",
            color,
            15
        );
        foreach (
            var (at, high, wide) in (ReadOnlySpan<(float, float, float)>)
                [(-76, -226, 72), (4, -246, 88), (84, -228, 74), (-30, -214, 60), (50, -216, 58)]
        )
        {
            canvas.Save();
            canvas.Translate(at, high);
            // The circle is flattened to an ellipse: wide = 88 gives 176 across and about 60 high.
            // The inner Save and Restore keep the squashing from adding up from crown to crown.
            canvas.Scale(1, 0.34f);
            canvas.Fill(SKRect.Create(-wide, -wide, wide * 2, wide * 2), wide, color);
            canvas.Restore();
        }

        canvas.Restore();
    }

    static void Blades(SKCanvas canvas, SKColor color)
    {
        var chance = new Random(6);
        // From -10 to 1278 this makes 185 blades, with tips 90 to 139 above the lower edge.
        for (var x = -10f; x < Width; x += 7)
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x} 720 q{chance.Next(-14, 15)} {-60 - chance.Next(40)} {chance.Next(-20, 21)} {-90 - chance.Next(50)}"
                ),
                color.Lighter(chance.NextSingle() * 0.12f),
                3.4f
            );
    }
}
