/*
 * Paints the whole backdrop in code, as a sprite with a day and an evening version. Picture hands
 * the painter to Look under a name for each version, and Paint lays the layers from back to front:
 * sky, sun, clouds, hills with trees and hives, flowers, and a shade on top. Later layers cover
 * earlier ones, so the order of the calls is the depth of the scene.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The meadow with its hives: in the forenoon, and in the evening, when the swarm carries the blossoms away.</summary>
static class YelvarnMeadow
{
    /// <summary>
    /// The hills' outlines and the places of sun, trees and hives are plain numbers made for this
    /// size; changing only the constants would leave them behind.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the name, so the two versions never share an entry.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Yelvarn meadow {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isEvening)
    {
        // A fixed seed gives the same meadow at each painting. Clouds, fruit and flowers draw from
        // it in turn, and no draw depends on isEvening, so both versions match in layout; one more
        // draw early on would move all that follows.
        var chance = new Random(17);
        if (isEvening)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x6A4A9A),
                Palette.Of(0xE87A6A),
                Palette.Of(0xFFC86A),
                Palette.Of(0x8A8A3A)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x4AA8F0),
                Palette.Of(0xA8DCFA),
                Palette.Of(0xF4FBE0),
                Palette.Of(0xB8DC6A)
            );
        var (x, y) = isEvening ? (52f, 330f) : (52f, 176f);
        new Lamp(x, y, 620, Palette.Of(0xFFE07A)).Paint(canvas, 200);
        canvas.Rays(x, y, 20, 1500, 0.05f, Palette.Of(0xFFF4C0).WithAlpha(64));
        canvas.FillDown(SKRect.Create(x - 46, y - 46, 92, 92), 46, SKColors.White, Palette.Of(0xFFE98A));
        for (var i = 0; i < 8; i++)
        {
            var (left, top) = (chance.Next(200, 1180), 100 + chance.Next(150));
            // Puffs are 46 wide but only 22 apart, so they overlap into one cloud; the odd ones
            // sit 14 higher.
            for (var puff = 0; puff < 5; puff++)
                canvas.Glow(
                    SKRect.Create(left + puff * 22, top - puff % 2 * 14, 46, 30),
                    15,
                    (isEvening ? Palette.Of(0xFFD0B0) : SKColors.White).WithAlpha(170),
                    5
                );
        }

        Hill(
            canvas,
            "M0 400 C200 320 380 350 560 390 C780 330 1000 330 1280 390 V720 H0 Z",
            isEvening ? Palette.Of(0x9A8A5A) : Palette.Of(0x8AC87A)
        );
        Hill(
            canvas,
            "M0 450 C260 390 480 460 700 430 C920 400 1100 420 1280 460 V720 H0 Z",
            isEvening ? Palette.Of(0x7A8A3A) : Palette.Of(0x6AB842)
        );
        Trees(canvas, chance, isEvening);
        Hill(
            canvas,
            "M0 520 C300 470 520 540 760 510 C980 480 1120 500 1280 530 V720 H0 Z",
            isEvening ? Palette.Of(0x6A7A2A) : Palette.Of(0x56A02A)
        );
        foreach (var (left, foot, size) in (ReadOnlySpan<(float, float, float)>)[(50, 540, 0.7f), (1010, 532, 0.8f), (1216, 486, 1.1f)])
        {
            // The posts' distance grows with size, their 12 by 70 does not. They start below foot:
            // with 540 and 0.7 they reach from 582 to 652.
            canvas.FillDown(SKRect.Create(left - 60 * size, foot + 60 * size, 12, 70), 3, Palette.Of(0xA8703A), Palette.Of(0x5A3416));
            canvas.FillDown(SKRect.Create(left + 48 * size, foot + 60 * size, 12, 70), 3, Palette.Of(0xA8703A), Palette.Of(0x5A3416));
            canvas.Thing(left, foot, size, 0, YelvarnSymbols.Bark, YelvarnSymbols.Hive);
        }

        Flowers(canvas, chance);
        var shade = Palette.Of(isEvening ? 0x3A1E3Eu : 0x1E4A6Au);
        canvas.FillDown(SKRect.Create(Width, 160), 0, shade.WithAlpha(190), shade.WithAlpha(110), shade.WithAlpha(0));
    }

    /// <summary>
    /// The outline must run down to 720 and close, or the ground below the crest stays open.
    /// </summary>
    static void Hill(SKCanvas canvas, string outline, SKColor color) =>
        canvas.Shape(outline, color.Lighter(0.25f), color, color.Darker(0.55f));

    static void Trees(SKCanvas canvas, Random chance, bool isEvening)
    {
        foreach (
            var (x, foot, size) in (ReadOnlySpan<(float, float, float)>)
                [(1120, 470, 1), (1250, 452, 1.25f), (300, 446, 0.6f), (1000, 440, 0.55f)]
        )
        {
            canvas.FillDown(
                SKRect.Create(x - 9 * size, foot - 70 * size, 18 * size, 80 * size),
                4,
                Palette.Of(0x9A6A3A),
                Palette.Of(0x4A2E16)
            );
            // The crown gets its number from x and leaves chance untouched.
            canvas.Crown(x, foot - 118 * size, 84 * size, isEvening ? Palette.Of(0x8A7A2E) : Palette.Of(0x4EA83A), (int)x);
            for (var i = 0; i < 9; i++)
                canvas.Ball(x + chance.Next(-60, 60) * size, foot - (118 + chance.Next(-44, 44)) * size, 6.5f * size, Palette.Of(0xF03A2A));
        }
    }

    /// <summary>Grass and blossoms at the player's feet, nearer and larger towards the lower edge.</summary>
    static void Flowers(SKCanvas canvas, Random chance)
    {
        uint[] colors = [0xFF5AA8, 0xF0301E, 0x3A6AF4, 0xFFFFFF, 0xFFD23A];
        for (var i = 0; i < 420; i++)
        {
            // Depth runs from 0 to just under 1, so nearer plants are painted later, over farther
            // ones. At i = 210 it is 0.5: y is 620, size 9.5.
            var depth = i / 420f;
            var (x, y, size) = (chance.NextSingle() * Width, 520 + depth * 200, 4 + depth * 11);
            // Invariant formatting keeps a decimal point in the path; a culture's comma would
            // break the numbers apart.
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {y} q{chance.Next(-5, 6)} {-size * 1.4f} {chance.Next(-6, 7)} {-size * 2.6f}"),
                Palette.Of(0x2E7A1E).Lighter(chance.NextSingle() * 0.35f),
                1.4f + depth * 1.6f
            );
            // Only every third stalk bears a blossom, 140 in all.
            if (i % 3 > 0)
                continue;
            var color = Palette.Of(colors[chance.Next(colors.Length)]);
            for (var petal = 0; petal < 5; petal++)
            {
                var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
                canvas.Ball(x + sin * size * 0.55f, y - size * 2.6f + cos * size * 0.55f, size * 0.48f, color);
            }

            canvas.Ball(x, y - size * 2.6f, size * 0.34f, Palette.Of(0xFFC02A));
        }
    }
}
