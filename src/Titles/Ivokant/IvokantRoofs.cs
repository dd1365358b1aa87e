/*
 * Paints the Ivokant backdrop in code, one picture for the main game and one for free games. Paint
 * works from back to front: sky, sun, clouds, two rows of far roofs, the two near roofs, the
 * animals, and a dark band at the top. What comes later covers what came before, so the order of
 * calls is part of the picture. The scattered details come from seeded random numbers, which makes
 * a repainted picture come out the same. Bricks can also be called from outside.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The roofs around the machine: at dawn, with the sun still behind them, and when it has climbed over them.</summary>
static class IvokantRoofs
{
    /// <summary>Where the two near chimneys smoke, from the middle of the screen.</summary>
    public static readonly Vector2[] Chimneys = [new(-552, 108), new(556, 60)];

    const float Width = 1280,
        Height = 720;

    static readonly SKColor Sun = Palette.Of(0xFFE9A8),
        Glow = Palette.Of(0xFFB45A);

    /// <summary>
    /// The name includes the mode, so the two pictures don't share one entry.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Ivokant roofs {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isDay)
    {
        // Clouds and both rows draw from this one sequence. One draw more or less, or another
        // order, changes all that is painted from it afterwards.
        var chance = new Random(11);
        if (isDay)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x5AA8E8),
                Palette.Of(0xA8D8F0),
                Palette.Of(0xFFE9A0),
                Palette.Of(0xFFC46A),
                Palette.Of(0xF09A4A)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x56648E),
                Palette.Of(0x9A84A4),
                Palette.Of(0xF4AE8C),
                Palette.Of(0xFFD69A),
                Palette.Of(0xC8807A)
            );
        // The disc has a radius of 56. At dawn it spans 316 to 428 in height, and the roofs
        // painted later cover part of it; by day it ends at 238, above them all.
        var (x, y) = isDay ? (1176f, 182f) : (1172f, 372f);
        new Lamp(x, y, isDay ? 760 : 620, Glow).Paint(canvas, 190);
        canvas.Rays(x, y, 22, 1700, 0.045f, Sun.WithAlpha(isDay ? (byte)60 : (byte)34));
        canvas.Glow(SKRect.Create(x - 66, y - 66, 132, 132), 66, Sun, 16);
        canvas.FillDown(SKRect.Create(x - 56, y - 56, 112, 112), 56, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFD070));
        for (var i = 0; i < 16; i++)
        {
            var (left, top, wide) = (chance.Next(-80, 1200), 80 + chance.Next(240), 90 + chance.Next(170));
            canvas.Glow(
                SKRect.Create(left, top, wide, 10 + chance.Next(12)),
                10,
                (isDay ? SKColors.White : Palette.Of(0xFFD0B8)).WithAlpha(110),
                8
            );
        }

        Row(canvas, chance, 430, 46, isDay ? Palette.Of(0xE8B080) : Palette.Of(0xC48E90));
        Row(canvas, chance, 486, 64, isDay ? Palette.Of(0xC47A54) : Palette.Of(0x8E6474));
        // Chimneys has to follow the edge and top given here. The left stack's middle is at x 88,
        // which is 552 left of the screen's middle at 640; its smoke starts 41 above the top of
        // 293, at 252, which is 108 above the middle at 360.
        Near(canvas, 0, 1, 520, 293, isDay, sunFromRight: true);
        Near(canvas, Width, -1, 470, 341, isDay, sunFromRight: false);
        canvas.Thing(80, 552, 0.62f, 0, IvokantSymbols.Soot, IvokantSymbols.Cat);
        canvas.Thing(1206, 540, 0.6f, 0, IvokantSymbols.Soot, IvokantSymbols.Stork);
        // The machine's name and number are written on it.
        canvas.FillDown(
            SKRect.Create(Width, 170),
            0,
            IvokantSymbols.Soot.WithAlpha(215),
            IvokantSymbols.Soot.WithAlpha(130),
            IvokantSymbols.Soot.WithAlpha(0)
        );
    }

    /// <summary>Gables and chimneys from end to end, paler the farther they are.</summary>
    static void Row(SKCanvas canvas, Random chance, float y, float size, SKColor color)
    {
        // Starts one size outside the picture so that no gap shows at the left. Each step is 0.82
        // of a roof's width, so the next roof covers the last 18 percent of this one.
        for (var x = -size; x < Width + size; )
        {
            var (width, high) = (size * (1.1f + chance.NextSingle()), size * (0.6f + chance.NextSingle() * 0.7f));
            var chimney = x + width * (0.2f + chance.NextSingle() * 0.5f);
            // Painted before the gable, which then hides the chimney's foot.
            canvas.FillDown(SKRect.Create(chimney, y - high - size * 0.2f, size * 0.2f, size), 0, color.Darker(0.9f), color.Darker(0.8f));
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y} L{x + width / 2} {y - high} L{x + width} {y} V{Height} H{x} Z"),
                color.Lighter(0.12f),
                color,
                color.Darker(0.75f)
            );
            // A thin band of light down the right slope only, since the sun stands at the right in
            // both pictures.
            canvas.Shape(
                FormattableString.Invariant($"M{x + width / 2} {y - high} L{x + width} {y} V{y + 6} L{x + width / 2} {y - high + 8} Z"),
                Glow.WithAlpha(120),
                Glow.WithAlpha(60)
            );
            if (chance.Next(2) == 0)
                canvas.Fill(SKRect.Create(x + width * 0.42f, y + 6, size * 0.18f, size * 0.24f), 2, Sun.WithAlpha(220));
            x += width * 0.82f;
        }
    }

    /// <summary>The roof that the player stands on, seen to one side, with its chimney.</summary>
    static void Near(SKCanvas canvas, float edge, int side, float ridge, float top, bool isDay, bool sunFromRight)
    {
        canvas.Save();
        canvas.Translate(edge, 0);
        // A side of -1 mirrors the roof, so x grows inward from either edge. Light is mirrored
        // with it, which is why the right roof is called with sunFromRight false: on the screen
        // its light still comes from the right.
        canvas.Scale(side, 1);
        SKColor tile = isDay ? Palette.Of(0xC85A3C) : Palette.Of(0x9E4C4C),
            brick = isDay ? Palette.Of(0xB8684A) : Palette.Of(0x8E5450);
        // The bricks reach 80 below the ridge, so that the tiles painted afterwards cover their
        // foot.
        Bricks(canvas, SKRect.Create(46, top + 20, 84, ridge - top + 60), brick, sunFromRight);
        canvas.FillDown(SKRect.Create(38, top + 8, 100, 20), 4, brick.Lighter(0.3f), brick.Darker(0.7f));
        foreach (var x in (float[])[54, 96])
        {
            canvas.FillDown(SKRect.Create(x, top - 22, 26, 34), 5, Palette.Of(0xE08A5A), Palette.Of(0x7A3A2A));
            canvas.Fill(SKRect.Create(x + (sunFromRight ? 18 : 2), top - 20, 4, 28), 2, Sun.WithAlpha(170));
            canvas.Fill(SKRect.Create(x + 3, top - 24, 20, 7), 3, IvokantSymbols.Soot);
        }

        // From the eaves up: each row lies on the one below it, and its round ends are seen.
        for (var row = 13; row >= 0; row--)
        for (var column = -1; column < 16; column++)
        {
            // Odd rows shift by half a tile, and each column lies 5.5 lower than the last, which
            // makes the slope. Tiles are 30 high but rows only 19 apart, so 11 are overlapped.
            var (x, y) = (column * 24f + row % 2 * 12, ridge + row * 19f + column * 5.5f);
            // Each lower row may reach 18 farther. From row 7 on the limit is 376 or more, and the
            // last column, at 372 at most, ends the row instead.
            if (x > 250 + row * 18)
                continue;
            // The remainder varies the tiles without random numbers, and the last term brightens
            // them toward the sun. The sum can pass 1, hence the Math.Min below.
            var light = 0.72f + (column * 7 + row * 5) % 9 * 0.035f + (sunFromRight ? column * 0.022f : 0.3f - column * 0.02f);
            canvas.FillDown(
                SKRect.Create(x, y, 25, 30),
                9,
                tile.Darker(Math.Min(1, light)).Lighter(0.08f),
                tile.Darker(Math.Min(1, light) * 0.55f)
            );
        }

        canvas.Restore();
    }

    /// <summary>Sooty bricks, each a little different, lit from one side.</summary>
    public static void Bricks(SKCanvas canvas, SKRect area, SKColor clay, bool sunFromRight = true)
    {
        var chance = new Random(5);
        canvas.Fill(area, 0, Palette.Of(0x3A2C34));
        for (var row = 0; row * 14 < area.Height; row++)
        for (var x = row % 2 * -15f; x < area.Width; x += 30)
        {
            // Bricks are 28 wide in steps of 30, which leaves 2 of the dark ground as a joint. Odd
            // rows start at -15, so their first brick is cut to 14.
            var (left, right) = (Math.Max(area.Left, area.Left + x + 1), Math.Min(area.Right, area.Left + x + 29));
            if (right <= left)
                continue;
            // Where the brick's middle lies, from 0 at the left edge to 1 at the right; it decides
            // how much light is added.
            var share = (left + right - 2 * area.Left) / (2 * area.Width);
            var color = clay.Darker(0.66f + chance.NextSingle() * 0.3f).Lighter((sunFromRight ? share : 1 - share) * 0.16f);
            canvas.FillDown(
                SKRect.Create(left, area.Top + row * 14 + 1, right - left, Math.Min(12, area.Bottom - area.Top - row * 14 - 1)),
                2,
                color.Lighter(0.1f),
                color.Darker(0.75f)
            );
        }
    }
}
