/*
 * Paints the scenery in code: Picture gives the field at dawn or the sky above the clouds, Plane a
 * lone biplane, and PaintPicture a small scene with a plane and five lamps over the dawn picture.
 * Painting goes from back to front, so the order of the calls decides what hides what. Dawn and
 * Clouds draw their chance from fixed seeds, so the scenery comes out alike each time; one more
 * draw from chance shifts all that follow it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The airfield in the fog, and what is above it in the free games: the sun.</summary>
static class KorviField
{
    /// <summary>
    /// Skia counts y downwards, so the horizon lies 330 below the upper edge, and a larger y is
    /// nearer to the player.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Horizon = 330;

    public static Sprite Picture(bool isFlying) =>
        Look.Get($"Korvi field {isFlying}", () => new Sprite(Width, Height, isFlying ? Above : Dawn));

    public static Sprite Plane =>
        Look.Get("Korvi plane", static () =>
            new Sprite(200, 170, static canvas => canvas.Thing(100, 85, 1, -10, KorviSymbols.Ink, KorviSymbols.Biplane))
        );

    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.9f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-96, -70, 192, 150), 75, Palette.Of(0xFFF4D0).WithAlpha(190), 24);
        canvas.Thing(4, -14, 1.2f, -9, KorviSymbols.Ink, KorviSymbols.Biplane);
        for (var i = -2; i <= 2; i++)
            Lantern(canvas, i * 44, 78 - Math.Abs(i) * 2, 1.5f);
    }

    /// <summary>A light of the runway in the grass.</summary>
    static void Lantern(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Glow(
            SKRect.Create(x - 13 * size, y - 13 * size, 26 * size, 26 * size),
            13 * size,
            KorviSymbols.Amber.WithAlpha(190),
            8 * size
        );
        canvas.Fill(SKRect.Create(x - 2 * size, y, 4 * size, 9 * size), 1, KorviSymbols.Ink);
        canvas.Ball(x, y, 5.5f * size, Palette.Of(0xFFD070));
        canvas.Ball(x, y, 2.6f * size, SKColors.White);
    }

    static void Dawn(SKCanvas canvas)
    {
        var chance = new Random(37);
        canvas.FillDown(SKRect.Create(Width, Horizon + 20), 0, Palette.Of(0x7E96A0), Palette.Of(0xBACCCA), Palette.Of(0xFFE6BC));
        canvas.Glow(SKRect.Create(1010, 170, 150, 150), 75, Palette.Of(0xFFF6D8), 26);
        canvas.Glow(SKRect.Create(1050, 210, 70, 70), 35, SKColors.White, 5);
        // Far: woods and hangars, hardly to be seen.
        using (var woods = new SKPathBuilder())
        {
            // The ridge wavers between y 279 and 322. Its straight foot at 350 lies below the top
            // of the meadow at 334, which is painted later and hides it.
            woods.MoveTo(0, Horizon + 20);
            for (var x = 0; x <= Width; x += 14)
                woods.LineTo(x, Horizon - 22 - chance.Next(16) - 14 * MathF.Sin(x * 0.01f));
            woods.LineTo(Width, Horizon + 20);
            woods.Close();
            using var path = woods.Detach();
            canvas.FillPath(path, Palette.Of(0x8EA2A2), Palette.Of(0xC4D0C4));
        }

        // The walls end at y 345 and 343 (250 + 50 × 1.9 and 268 + 50 × 1.5), so the meadow from
        // 334 down covers their feet.
        Hangar(canvas, 44, 250, 190);
        Hangar(canvas, 1150, 268, 150);
        canvas.FillDown(
            SKRect.Create(0, Horizon + 4, Width, Height),
            0,
            Palette.Of(0xC8D2B4),
            Palette.Of(0x8EA468),
            Palette.Of(0x4E6A3A),
            Palette.Of(0x2A3E26)
        );
        canvas.Shape($"M600 {Horizon + 4} H680 L980 720 H300 Z", Palette.Of(0xD6DAC0), Palette.Of(0xA2B07A), Palette.Of(0x6E8450));
        for (var i = 0; i < 900; i++)
        {
            // A power below 1 moves blades towards the player: 0.5 becomes 0.66, so y is about 611
            // instead of 550, and the blade 10.8 high. At the far end, y 360, it is only 1.2.
            var y = Horizon + 30 + MathF.Pow(chance.NextSingle(), 0.6f) * 380;
            var (x, high) = (chance.NextSingle() * Width, (y - Horizon) / 26);
            // Invariant, since a culture with a decimal comma would break the numbers of the path
            // apart.
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {y} l{chance.Next(-3, 4)} {-high}"),
                (i % 3 == 0 ? Palette.Of(0xE0E8A8) : Palette.Of(0x2E4A26)).WithAlpha(90),
                1.6f
            );
        }

        // It has just set down: its wheels touch the grass.
        canvas.Glow(SKRect.Create(56, 538, 118, 12), 6, Palette.Of(0x1E3A1A).WithAlpha(170), 5);
        canvas.Thing(112, 491, 0.82f, -9, KorviSymbols.Ink, KorviSymbols.Biplane);
        canvas.Thing(1186, 470, 0.9f, 0, KorviSymbols.Ink, static c =>
        {
            c.Scale(-1, 1);
            KorviSymbols.Paint(c, 'D');
        });
        Foot(canvas, 1234, 500);
        // Two rows of lamps run towards the player.
        for (var i = 0; i < 10; i++)
        {
            // The power crowds the far lamps together as perspective does: the first stands 58
            // from the middle at y 351, the fifth 185 at 425, the last 614 at 678. Going from far
            // to near lets closer lamps cover those behind.
            var near = MathF.Pow((i + 1) / 10f, 2.1f);
            foreach (var side in (int[])[-1, 1])
                Lantern(canvas, 640 + side * (54 + near * 560), Horizon + 18 + near * 330, 0.35f + near * 1.5f);
        }

        // Eight heights from y 300 to 580, each used twice. Painted last, the mist also lies over
        // planes and lamps.
        for (var i = 0; i < 16; i++)
        {
            var (y, wide) = (Horizon - 30 + i % 8 * 40, chance.Next(240, 520));
            canvas.Glow(SKRect.Create(chance.Next(-200, 1200), y, wide, 24), 12, Palette.Of(0xF4F8F0).WithAlpha(60), 16);
        }
    }

    /// <summary>The lower end of a pole, in the grass that has grown around it.</summary>
    static void Foot(SKCanvas canvas, float x, float top)
    {
        var ground = top + 88;
        canvas.Glow(SKRect.Create(x - 40, ground - 6, 52, 10), 5, Palette.Of(0x1E3A1A).WithAlpha(170), 4);
        canvas.Fill(SKRect.Create(x - 7, top, 14, 88), 0, KorviSymbols.Ink);
        canvas.FillDown(SKRect.Create(x - 4, top - 6, 8, 94), 0, Palette.Of(0x7C8E9E), Palette.Of(0x4A5A6A));
        // The middle blade is upright and 16 high, the outermost are 8 high and lean outwards by
        // 8. They start 5 below the ground line and so cover the foot of the pole.
        for (var i = -4; i <= 4; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{x + i * 4} {ground + 5} q{i} -9 {i * 2} {-16 + Math.Abs(i) * 2}"),
                i % 2 == 0 ? Palette.Of(0x5E7E40) : Palette.Of(0x8EAA5A),
                3
            );
    }

    static void Hangar(SKCanvas canvas, float x, float y, float width)
    {
        // Drawn 100 wide and 50 high, then scaled to width; Restore keeps that scale from what is
        // painted next.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(width / 100);
        canvas.Shape("M0 50 V20 C10 -6 90 -6 100 20 V50 Z", Palette.Of(0xA8B8B4), Palette.Of(0x8A9C9A));
        canvas.Shape("M14 50 V26 H86 V50 Z", Palette.Of(0x6E8284), Palette.Of(0x8A9C9A));
        canvas.Stroke("M32 26 V50 M50 26 V50 M68 26 V50", Palette.Of(0xA8B8B4), 1.5f);
        canvas.Restore();
    }

    /// <summary>A sea of them without a gap: small where it begins, and large below the player.</summary>
    static void Clouds(SKCanvas canvas)
    {
        const int rows = 6;
        var chance = new Random(5);
        for (var row = 0; row < rows; row++)
        {
            // Goes from 0 to 1. Its square lets rows grow faster towards the player: row 0 has y
            // 426 and size 20, row 3 about 530 and 55, row 5 676 and 116.
            var near = row / (rows - 1f);
            var (y, size) = (426 + near * 60 + near * near * 190, 20 + near * near * 96);
            canvas.FillDown(
                SKRect.Create(0, y - size * 0.4f, Width, size * 2),
                0,
                Palette.Of(0xFFD8B0).WithAlpha(0),
                Palette.Of(0xFFD0A4).WithAlpha(210)
            );
            canvas.Save();
            // Stretches the puffs sideways, so x is counted in wider units: about 753 of them span
            // the 1280 of the picture.
            canvas.Scale(1.7f, 1);
            for (var x = -size * chance.NextSingle(); x < Width / 1.7f + size; x += size * 0.72f)
                canvas.Puff(
                    x,
                    y + size * (0.5f + (chance.NextSingle() - 0.5f) * 0.5f),
                    size * (0.75f + chance.NextSingle() * 0.45f),
                    Palette.Of(0xFFF4E6),
                    chance.Next(1000)
                );
            canvas.Restore();
        }
    }

    static void Above(SKCanvas canvas)
    {
        var chance = new Random(5);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(0x2E7EC8),
            Palette.Of(0x8AD0F4),
            Palette.Of(0xFFE8B0),
            Palette.Of(0xFFC070)
        );
        canvas.Rays(Width / 2, 210, 24, 1100, 0.05f, SKColors.White.WithAlpha(70));
        canvas.Glow(SKRect.Create(Width / 2 - 150, 60, 300, 300), 150, Palette.Of(0xFFF8D0), 60);
        canvas.FillDown(SKRect.Create(0, 420, Width, 300), 0, Palette.Of(0xFFE8C8), Palette.Of(0xE8B890));
        Clouds(canvas);
        canvas.FillDown(SKRect.Create(Width, 90), 0, Palette.Of(0x1E3A5A).WithAlpha(150), Palette.Of(0x1E3A5A).WithAlpha(0));
    }
}
