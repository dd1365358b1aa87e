/*
 * Paints the valley behind the reels as one still picture, in two versions that Look keeps by key.
 * Paint works from back to front: sky and sun, clouds, ridge, two hills, falls, mill, brook, and a
 * dark band on top, so each step may cover what lies behind it. One Random with a fixed seed goes
 * through most of the steps, and its numbers are drawn in the order of the calls. An extra draw or
 * a changed order therefore moves everything painted later.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The blue valley with its mill: on a fresh morning, and when the snow melts and the brook swells.</summary>
static class AzulbeckValley
{
    /// <summary>The mill's wheel, from the middle of the screen.</summary>
    public static readonly Vector2 Wheel = new(-540, -76);

    /// <summary>
    /// The paths below have their numbers written out for 1280 by 720, so these two cannot be
    /// changed alone.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Shared by the disc, its rays and the lit side of the firs, so that the light has one colour.
    /// </summary>
    static readonly SKColor Sun = Palette.Of(0xFFF6C8);

    /// <summary>
    /// The flag is part of the key, which keeps the two versions apart; each is painted by the same
    /// method.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Azulbeck valley {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isMelting)
    {
        // The seed makes the picture the same on each run. The season changes colours, widths and
        // heights but not how many numbers are drawn, so firs and clouds stand in the same places
        // in both versions.
        var chance = new Random(21);
        if (isMelting)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2E7AD8),
                Palette.Of(0x7AC4F8),
                Palette.Of(0xFFF0B8),
                Palette.Of(0xBCE48A)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x3A86DC),
                Palette.Of(0x8AC8F8),
                Palette.Of(0xE8F4FF),
                Palette.Of(0x9AC8E8)
            );
        // The sun stands higher when the snow melts, at 96 instead of 168 from the top.
        var (x, y) = isMelting ? (1080f, 96f) : (1120f, 168f);
        new Lamp(x, y, 640, Palette.Of(0xFFE08A)).Paint(canvas, 190);
        canvas.Rays(x, y, 18, 760, 0.05f, Sun.WithAlpha(110), fades: true);
        // A square of 84 with corners of 42 is a circle around the sun's middle.
        canvas.FillDown(SKRect.Create(x - 42, y - 42, 84, 84), 42, SKColors.White, Sun);
        foreach (
            var (left, top, size) in (ReadOnlySpan<(float, float, float)>)
                [(56, 196, 20), (222, 168, 15), (470, 196, 24), (742, 172, 22), (1040, 206, 17), (1262, 182, 20)]
        )
            Cloud(canvas, chance, left, top, size);
        // Each cap of snow begins at a summit of the rock, such as 330 150 or 90 214. Whoever
        // moves a summit has to move its cap as well.
        Ridge(
            canvas,
            "M0 330 L90 214 L190 300 L330 150 L450 286 L600 190 L740 300 L880 204 L1010 300 L1130 222 L1280 320 V720 H0 Z",
            "M330 150 L286 198 L318 192 L336 214 L356 190 L386 214 Z M90 214 L62 250 L88 242 L108 256 L120 244 Z M600 190 L560 222 L592 216 L616 236 L640 220 Z M880 204 L846 236 L878 228 L904 242 L918 232 Z",
            isMelting ? Palette.Of(0x6A9AD0) : Palette.Of(0x7CA8DC)
        );
        // The far hill comes first, and the nearer one, 70 lower, covers its foot.
        Hill(canvas, chance, 400, 34, isMelting ? Palette.Of(0x6AB45A) : Palette.Of(0x4E8AA8), 60);
        Hill(canvas, chance, 470, 26, isMelting ? Palette.Of(0x4E9A3E) : Palette.Of(0x3A7A86), 70);
        Falls(canvas, chance, isMelting);
        Mill(canvas, isMelting);
        Brook(canvas, chance, isMelting);
        // Last of all, because it has to darken the sun and the clouds too. It is nearly opaque at
        // the top and gone at 190.
        canvas.FillDown(
            SKRect.Create(Width, 190),
            0,
            AzulbeckSymbols.Deep.WithAlpha(235),
            AzulbeckSymbols.Deep.WithAlpha(190),
            AzulbeckSymbols.Deep.WithAlpha(0)
        );
    }

    /// <summary>A small one of fair weather, flat below.</summary>
    static void Cloud(SKCanvas canvas, Random chance, float x, float y, float size)
    {
        canvas.Save();
        // Moved first and stretched afterwards, so the cloud grows wider around its own place and
        // is not pushed to the right.
        canvas.Translate(x, y);
        canvas.Scale(1.5f, 1);
        for (var i = 0; i < 9; i++)
        {
            // As 4 and 9 have no common factor, the nine values of i give nine different places
            // from -1 to 1, in mixed order: -1, 0, 1, -0.25, 0.75 and so on. Neighbours are thus
            // not painted one after the other.
            var side = (i * 4 % 9 - 4) / 4f;
            // Full size in the middle and 45 percent at the ends, each give or take 15 percent.
            var puff = size * (1 - 0.55f * MathF.Abs(side)) * (0.85f + chance.NextSingle() * 0.3f);
            canvas.Puff(side * size * 1.9f, -puff * 0.7f, puff, Palette.Of(0xF4FAFF), i);
        }

        canvas.Restore();
    }

    static void Ridge(SKCanvas canvas, string rock, string snow, SKColor color)
    {
        canvas.Shape(rock, color.Lighter(0.2f), color, color.Darker(0.75f));
        canvas.Shape(snow, SKColors.White, Palette.Of(0xD8ECFF));
    }

    /// <summary>A slope with firs on it; the sun stands behind them on the right.</summary>
    static void Hill(SKCanvas canvas, Random chance, float y, float size, SKColor color, int trees)
    {
        // Invariant, because a culture with a decimal comma would write numbers that the path
        // cannot read.
        canvas.Shape(
            FormattableString.Invariant(
                $"M0 {y} C240 {y - 70} 420 {y + 30} 640 {y - 10} C860 {y - 60} 1040 {y + 20} 1280 {y - 40} V720 H0 Z"
            ),
            color.Lighter(0.2f),
            color,
            color.Darker(0.6f)
        );
        for (var i = 0; i < trees; i++)
        {
            // A fir is twice high from foot to top. With a size of 34, high lies between 27 and
            // 54, so firs are about 54 to 109 tall.
            var (x, high) = (chance.NextSingle() * Width, size * (0.8f + chance.NextSingle() * 0.8f));
            var foot = y + 24 + chance.NextSingle() * 46;
            canvas.Shape(
                FormattableString.Invariant($"M{x} {foot - high * 2} L{x + high * 0.55f} {foot} L{x - high * 0.55f} {foot} Z"),
                color.Lighter(0.12f),
                color.Darker(0.55f)
            );
            // The same fir again, but only its strip on the right, from 0.2 to 0.55 of high, as
            // the sun's light on it.
            canvas.Shape(
                FormattableString.Invariant($"M{x} {foot - high * 2} L{x + high * 0.55f} {foot} L{x + high * 0.2f} {foot} Z"),
                Sun.WithAlpha(90),
                Sun.WithAlpha(20)
            );
        }
    }

    /// <summary>Ledges of rock on the right, over which the brook comes down: to and fro, and wider with each step.</summary>
    static void Falls(SKCanvas canvas, Random chance, bool isMelting)
    {
        // The swell widens the water only; the rocks stay as they are.
        var (stone, swell) = (Palette.Of(0x6A7C98), isMelting ? 1.5f : 1);
        canvas.Shape("M1022 640 L1060 500 L1096 400 L1124 300 L1160 270 L1290 230 V640 Z", stone.Darker(0.5f));
        (float X, float Half, float Lip, float Foot)[] falls =
        [
            (1206, 17, 262, 340),
            (1148, 21, 354, 432),
            (1200, 25, 448, 528),
            (1136, 30, 544, 622),
        ];
        // Each ledge is laid from the right edge to the left and reaches 26 further than the one
        // above. Rocks are 42 to 57 apart but at least 84 wide, so they overlap and leave no gap.
        foreach (var (step, (_, _, lip, foot)) in falls.Index())
            for (var x = 1290f; x > 1108 - step * 26; x -= 42 + chance.Next(16))
            {
                var (wide, high) = (84 + chance.Next(40), foot - lip + 26 + chance.Next(-14, 26));
                // The rock's lower edge is 14 below the foot of its fall, close to the next lip:
                // 340 + 14 is 354, where the second fall begins.
                canvas.Rock(
                    SKRect.Create(x - wide / 2, foot + 14 - high, wide, high),
                    stone.Darker(0.84f + chance.NextSingle() * 0.22f),
                    (int)x + step
                );
            }

        // One sheet of water from the uppermost lip to the brook.
        using var builder = new SKPathBuilder();
        // The outline goes down the left side of all falls and comes back up the right side, which
        // is why the second loop runs in reverse. At its foot a fall is 1.2 times as wide as at
        // its lip: 17 * 1.5 = 25.5 becomes 30.6 for the first one in the melt.
        builder.MoveTo(falls[0].X - falls[0].Half * swell, falls[0].Lip);
        foreach (var (x, half, lip, foot) in falls)
        {
            builder.LineTo(x - half * swell, lip + 5);
            builder.LineTo(x - half * swell * 1.2f, foot);
        }

        foreach (var (x, half, lip, foot) in falls.Reverse())
        {
            builder.LineTo(x + half * swell * 1.2f, foot);
            builder.LineTo(x + half * swell, lip + 5);
        }

        builder.LineTo(falls[0].X + falls[0].Half * swell, falls[0].Lip);
        builder.Close();
        using (var water = builder.Detach())
        {
            // The line is painted before the filling, which covers its inner half, so about 2.5 of
            // the 5 remain as a dark rim.
            canvas.StrokePath(water, Palette.Of(0x2E6AA8).WithAlpha(160), 5);
            canvas.FillPath(water, Palette.Of(0x7AC4F4));
        }

        foreach (var (step, (x, half, lip, foot)) in falls.Index())
        {
            var wide = half * swell;
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - wide} {lip + 4} Q{x} {lip - 5} {x + wide} {lip + 4} L{x + wide * 1.2f} {foot} H{x - wide * 1.2f} Z"
                ),
                SKColors.White,
                Palette.Of(0xA8DEFF),
                Palette.Of(0x5AAEEC),
                Palette.Of(0xC8ECFF)
            );
            // Threads of water, thick where they fall over the edge.
            for (var i = 0; i < 9; i++)
            {
                // Nine threads from -0.91 to 0.91 of half the width, so none begins outside the
                // water. Each runs through 50 to 95 percent of the way from its start to the foot.
                var (from, side) = (lip + 2 + chance.Next(22), (i - 4) / 4.4f);
                var to = from + (foot - from) * (0.5f + chance.NextSingle() * 0.45f);
                // Each thread narrows from 4.4 to 1.2 around its own middle and leans outward with
                // the sheet, 1.16 against 1.2. Threads 1, 4 and 7 are dark, the others white.
                canvas.Shape(
                    FormattableString.Invariant($"M{x + side * wide - 2.2f} {from} h4.4 L{x + side * wide * 1.16f + 0.6f} {to} h-1.2 Z"),
                    i % 3 == 1 ? Palette.Of(0x3A8AD8).WithAlpha(130) : SKColors.White.WithAlpha(235),
                    i % 3 == 1 ? Palette.Of(0x3A8AD8).WithAlpha(60) : SKColors.White.WithAlpha(150)
                );
            }

            canvas.Glow(SKRect.Create(x - wide * 1.5f, foot - 18, wide * 3, 22), 11, SKColors.White.WithAlpha(150), 7);
            using var spray = SKPath.ParseSvgPathData(
                FormattableString.Invariant($"M{x - wide * 1.35f} {foot + 2} q{wide * 1.35f} 8 {wide * 2.7f} 0")
            );
            canvas.Foam(spray, 17, SKColors.White, Palette.Of(0x8AC8F0), step);
        }
    }

    static void Mill(SKCanvas canvas, bool isMelting)
    {
        canvas.Shape("M0 330 L0 620 L196 620 L196 330 Z", Palette.Of(0xF4E4CC), Palette.Of(0xC8A888), Palette.Of(0x8A6A58));
        foreach (
            var beam in (string[])
                ["M0 336 H196", "M0 430 H196", "M14 330 V620", "M104 330 V620", "M186 330 V620", "M14 430 L104 336", "M186 430 L104 336"]
        )
            canvas.Stroke(beam, Palette.Of(0x6A4026), 11);
        foreach (var x in (int[])[36, 126])
        {
            canvas.FillDown(SKRect.Create(x, 352, 44, 54), 4, Palette.Of(0xFFF0A8), Palette.Of(0xF0B04A));
            canvas.Stroke($"M{x + 22} 352 v54 M{x} 378 h44", Palette.Of(0x6A4026), 4);
            canvas.FillDown(SKRect.Create(x - 5, 404, 54, 13), 3, Palette.Of(0x8A5630), Palette.Of(0x4A2A14));
            // Five flowers, 10 apart, from x + 2 to x + 42, in turn red and yellow. They come
            // after the box and rest on its upper edge at 404.
            for (var i = 0; i < 5; i++)
                canvas.Ball(x + 2 + i * 10, 402, 6.5f, i % 2 == 0 ? Palette.Of(0xFF5A5A) : Palette.Of(0xFFD23A));
        }

        canvas.Shape(
            "M-30 344 L92 218 L232 344 L210 352 L92 246 L-20 352 Z M-30 344 L92 218 L92 246 L-20 352 Z",
            Palette.Of(0x9A5A3A),
            Palette.Of(0x5A2E20)
        );
        canvas.Shape("M-20 348 L92 236 L214 348 Z", Palette.Of(0xC07848), Palette.Of(0x7A4028));
        // Rows grow to both sides as the roof widens: two tiles in the first, eleven in the last.
        // Tiles are 20 high but rows only 17 apart, so each row covers the lower edge of the one
        // above.
        for (var row = 0; row < 6; row++)
        for (var x = 78 - row * 17; x < 100 + row * 18; x += 18)
            canvas.FillDown(SKRect.Create(x, 248 + row * 17, 17, 20), 5, Palette.Of(0xD88A58), Palette.Of(0x8A4A2E));
        // Snow lies on the roof only before the melt, and has to come after the tiles to cover
        // them.
        if (!isMelting)
            canvas.Shape(
                "M-24 342 L92 222 L226 342 C200 330 190 352 168 330 C150 318 140 322 128 296 C112 276 104 284 92 262 C76 284 60 286 52 304 C36 320 20 322 -24 342 Z",
                SKColors.White,
                Palette.Of(0xD4E8FA)
            );
    }

    static void Brook(SKCanvas canvas, Random chance, bool isMelting)
    {
        // In the melt the water stands 20 higher. Either way it is above 620, where the wall ends,
        // so the brook, painted after the mill, hides the wall's lower edge.
        var top = isMelting ? 584f : 604f;
        canvas.Shape(
            FormattableString.Invariant(
                $"M0 {top} C200 {top - 18} 420 {top + 18} 640 {top} C860 {top - 18} 1080 {top + 16} 1280 {top - 8} V720 H0 Z"
            ),
            Palette.Of(0xBCECFF),
            Palette.Of(0x3A9AE8),
            Palette.Of(0x145090)
        );
        for (var i = 0; i < 70; i++)
        {
            // Ripples begin 10 below the surface and reach at most 110 below it, which is 714 at
            // the lower level and still inside the picture.
            var (x, y) = (chance.NextSingle() * Width, top + 10 + chance.NextSingle() * 100);
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {y} q{12 + chance.Next(16)} -5 {30 + chance.Next(40)} 0"),
                SKColors.White.WithAlpha((byte)chance.Next(70, 200)),
                2.5f
            );
        }

        foreach (var x in (float[])[16, 78, 236, 1052, 1226, 1274])
        {
            var (wide, high) = (62 + chance.Next(30), 34 + chance.Next(18));
            // The foot is 28 under the waterline and the rock 34 to 51 high, so 6 to 23 of it
            // stand out. The foam is painted over it afterwards and is a little wider, 1.12 times,
            // to close around the foot.
            canvas.Rock(SKRect.Create(x - wide / 2, top + 28 - high, wide, high), Palette.Of(0x8494AC), (int)x);
            using var wash = SKPath.ParseSvgPathData(
                FormattableString.Invariant($"M{x - wide * 0.56f} {top + 27} q{wide * 0.56f} 5 {wide * 1.12f} 0")
            );
            canvas.Foam(wash, 8, SKColors.White, Palette.Of(0x6AB4EC), (int)x);
        }
    }
}
