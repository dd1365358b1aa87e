/*
 * Paints a 1280 by 720 backdrop in code, in one of two moods picked by a flag, and hands it out as
 * a sprite under a key that names the mood. Paint works from back to front, so a later step covers
 * an earlier one: sky and stars, hills, poles, cloths, lanterns, the near bank, the fires and last
 * the loose sparks. Random places come from fixed seeds, so a repaint gives the same picture. The
 * helpers share nothing but the canvas, and those that move it or add a layer put it back.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A river bank at dusk, lit by the bonfire below. Carps of cloth fly on their poles; in the free games they have become
/// dragons, and the air is full of sparks.
/// </summary>
static class SelquinFestival
{
    /// <summary>
    /// Paths and random ranges below repeat these as plain numbers, some running on to -10 and 1290
    /// so that no edge shows; a new size here would not move them.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = SelquinSymbols.Ink;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Selquin festival {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        if (isNight)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x180A34),
                Palette.Of(0x4A1440),
                Palette.Of(0xB8322A),
                Palette.Of(0xFF8A2E)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x3A3A7A),
                Palette.Of(0xA84A6A),
                Palette.Of(0xEA6A3A),
                Palette.Of(0xFFB85A)
            );
        // The stars and the later sparks draw from this one sequence. A star takes three numbers,
        // so another count of stars also moves the sparks.
        var chance = new Random(8);
        for (var i = 0; i < (isNight ? 70 : 26); i++)
            canvas.Star(chance.Next(1280), chance.Next(300), 4, 1.5f + chance.NextSingle() * 3, 0.8f, Palette.Of(0xFFF0D0).WithAlpha(200));
        Hills(canvas, isNight);
        Pole(canvas, 92, 78, isNight);
        Pole(canvas, 1188, 100, isNight);
        if (isNight)
        {
            Streamer(canvas, 120, 180, 0.84f, -5, SelquinSymbols.CarpWithDragonHead);
            Streamer(canvas, 106, 336, 1.05f, 5, SelquinSymbols.BlueDragon);
            Streamer(canvas, 1160, 200, 1.05f, -4, SelquinSymbols.GoldDragon);
            Streamer(canvas, 1182, 350, 0.84f, 5, SelquinSymbols.CarpWithDragonHead);
        }
        else
        {
            Streamer(canvas, 146, 158, 1.25f, -4, SelquinSymbols.RedCarp);
            // A hue of 205 turns pure red into about (0, 0.35, 0.74), a blue, so one painting
            // serves for carps of several colours.
            Streamer(canvas, 136, 262, 1.05f, 3, SelquinSymbols.RedCarp, 205);
            Streamer(canvas, 126, 352, 0.86f, -3, SelquinSymbols.RedCarp, 42);
            Streamer(canvas, 1240, 178, 1.2f, 4, SelquinSymbols.RedCarp, 205);
            Streamer(canvas, 1232, 280, 1, -4, SelquinSymbols.RedCarp);
        }

        Lanterns(canvas, isNight);
        // Comes after the poles to hide their feet, which reach down to 638 and 660.
        canvas.Shape(
            "M-10 576 C200 552 420 590 640 582 C860 590 1080 552 1290 576 L1290 730 L-10 730 Z",
            Palette.Of(0x5A1E1E),
            Palette.Of(0x240A12)
        );
        Bonfire(canvas, 96, isNight ? 1.5f : 1.12f, 4);
        Bonfire(canvas, 1186, isNight ? 1.5f : 1.12f, 9);
        // These are the places of the two bonfires above; move them together.
        foreach (var x in (float[])[96, 1186])
            new Lamp(x, 560, isNight ? 620 : 470, SelquinSymbols.Fire).Paint(canvas, isNight ? (byte)110 : (byte)84, isDark: true);
        // Even sparks rise at the left edge and odd ones at the right, which leaves the middle
        // free; at night one in five may be anywhere.
        for (var i = 0; i < (isNight ? 190 : 60); i++)
        {
            var x = i % 2 == 0 ? chance.Next(0, 210) : chance.Next(1070, 1280);
            if (isNight && i % 5 == 0)
                x = chance.Next(1280);
            // The power crowds the sparks near the fires: a draw of 0.5 gives 0.33, so y is 422
            // and not 320. The range is 20 to 620.
            var y = 620 - MathF.Pow(chance.NextSingle(), 1.6f) * 600;
            canvas.Glow(SKRect.Create(x, y, 5, 5), 2.5f, Palette.Of(i % 3 == 0 ? 0xFFF4B0u : 0xFFA03Au), 1.2f);
        }
    }

    static void Hills(SKCanvas canvas, bool isNight)
    {
        canvas.Shape(
            "M-10 430 C120 330 220 370 330 400 C470 300 560 330 690 392 C820 330 960 320 1080 396 C1160 350 1230 360 1290 400 L1290 730 L-10 730 Z",
            isNight ? Palette.Of(0x4A1638) : Palette.Of(0x8A3A5E),
            isNight ? Palette.Of(0x6A1E32) : Palette.Of(0xC85A4A)
        );
        canvas.Shape(
            "M-10 500 C200 440 420 480 640 470 C860 480 1080 430 1290 490 L1290 730 L-10 730 Z",
            isNight ? Palette.Of(0x34102A) : Palette.Of(0x6A2A46),
            Palette.Of(0x4C1220)
        );
        // This strip ends at 590, and the near bank, painted later, begins no lower than that, so
        // its lower edge stays hidden.
        canvas.FillDown(
            SKRect.Create(0, 520, Width, 70),
            0,
            isNight ? Palette.Of(0xC84A2A) : Palette.Of(0xFFB070),
            isNight ? Palette.Of(0x6A1A2A) : Palette.Of(0xB85A4E)
        );
        // A sequence of its own keeps these streaks in the same places in both moods, however many
        // stars there are.
        var chance = new Random(2);
        for (var i = 0; i < 60; i++)
            canvas.Stroke($"M{chance.Next(1280)} {chance.Next(526, 584)} l{chance.Next(20, 70)} 0", Palette.Of(0xFFE8B0).WithAlpha(110), 2);
    }

    static void Pole(SKCanvas canvas, float x, float top, bool isNight)
    {
        canvas.FillDown(SKRect.Create(x - 7, top, 14, 560), 6, Palette.Of(0xD8C06A), Palette.Of(0x7A5A2A), Palette.Of(0xE88A3A));
        for (var y = top + 40; y < 620; y += 74)
            canvas.Fill(SKRect.Create(x - 9, y, 18, 5), 2, Palette.Of(0x5E4A1E));
        canvas.Ball(x, top - 8, 14, SelquinSymbols.Gold[1]);
        for (var i = 0; i < 8; i++)
        {
            // Eight rays, 45 degrees apart. Sine serves as x and cosine as y, so the first points
            // straight down and the third to the right.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            // Path data needs a point in its fractions, whatever the culture of the machine.
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {top - 8} l{sin * 26} {cos * 26}"),
                isNight ? SelquinSymbols.Fire : SelquinSymbols.Gold[1],
                4
            );
        }
    }

    /// <param name="hue">Turns its colours, in degrees.</param>
    static void Streamer(SKCanvas canvas, float x, float y, float size, float turn, Action<SKCanvas> paint, float hue = 0)
    {
        // At zero the matrix below would change nothing, so the layer and the filter are spared.
        if (hue == 0)
        {
            canvas.Thing(x, y, size, turn, Ink, paint);
            return;
        }

        var (sin, cos) = MathF.SinCos(hue / 180 * MathF.PI);
        // Four rows of five: red, green, blue, alpha. The weights 0.213, 0.715 and 0.072 are the
        // shares of the colours in brightness. In the colour rows the factors of sine and of
        // cosine add up to zero and the rest to one, so greys stay as they are; keep that when
        // changing a number.
        using var filter = SKColorFilter.CreateColorMatrix([
            0.213f + cos * 0.787f - sin * 0.213f,
            0.715f - cos * 0.715f - sin * 0.715f,
            0.072f - cos * 0.072f + sin * 0.928f,
            0,
            0,
            0.213f - cos * 0.213f + sin * 0.143f,
            0.715f + cos * 0.285f + sin * 0.14f,
            0.072f - cos * 0.072f - sin * 0.283f,
            0,
            0,
            0.213f - cos * 0.213f - sin * 0.787f,
            0.715f - cos * 0.715f + sin * 0.715f,
            0.072f + cos * 0.928f + sin * 0.072f,
            0,
            0,
            0,
            0,
            0,
            1,
            0,
        ]);
        using var layer = new SKPaint { ColorFilter = filter };
        // The filter acts on the finished layer at Restore, so the ink is turned along with the
        // cloth.
        canvas.SaveLayer(layer);
        canvas.Thing(x, y, size, turn, Ink, paint);
        canvas.Restore();
    }

    static void Lanterns(SKCanvas canvas, bool isNight)
    {
        canvas.Stroke("M-10 74 C320 118 960 118 1290 74", Palette.Of(0x3A1420), 3);
        for (var i = 0; i < 15; i++)
        {
            var x = 30 + i * 87;
            // A parabola that follows the rope's sag: y is about 80 for the first lantern and 109
            // for the middle one, where the rope hangs at 107.
            var y = 76 + 33 * (1 - MathF.Pow((x - 640) / 650f, 2));
            canvas.Glow(SKRect.Create(x - 17, y, 34, 38), 17, Palette.Of(0xFFC04A).WithAlpha(isNight ? (byte)220 : (byte)130), 10);
            canvas.FillDown(
                SKRect.Create(x - 12, y + 3, 24, 29),
                11,
                i % 2 == 0 ? SelquinSymbols.Red : [SKColors.White, Palette.Of(0xFFE8C0), Palette.Of(0xF0B070)]
            );
            canvas.Stroke($"M{x - 10} {y + 12} l20 0 M{x - 11} {y + 19} l22 0", Ink.WithAlpha(70), 1.6f);
        }
    }

    static void Bonfire(SKCanvas canvas, float x, float size, int seed)
    {
        canvas.Save();
        // It stands above the machine's lower bar.
        canvas.Translate(x, 622 - 38 * size);
        // Local y 38, the foot of the lowest stone, lands on 622 at any size: 565 + 38 * 1.5 =
        // 622. Scaling before the move would scale the move too.
        canvas.Scale(size);
        canvas.Fire(0, 0, 130, 124, seed);
        // Embers hide where the flames begin.
        canvas.FillDown(SKRect.Create(-84, -12, 168, 32), 16, Palette.Of(0xFFB04A), Palette.Of(0xB83A14), Palette.Of(0x3A1410));
        // The remainders scatter the embers without a random source; x stays within -74 to 65 and
        // y within -6 to 13, inside the bed.
        for (var i = 0; i < 26; i++)
            canvas.Fill(
                SKRect.Create(i * 37 % 140 - 74, i * 23 % 20 - 6, 8, 5),
                2.5f,
                Palette.Of(
                    i % 3 == 0 ? 0xFFE08Au
                    : i % 3 == 1 ? 0x5A1E12u
                    : 0x2A100Eu
                )
            );
        // Each log turns about the fire's origin. Save and Restore keep the turns from adding up,
        // and the last log lies on top.
        foreach (var turn in (float[])[-24, 22, -8])
        {
            canvas.Save();
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-62, -9, 124, 18), 8, Palette.Of(0xA85A2A), Palette.Of(0x3A160C));
            canvas.Fill(SKRect.Create(53, -9, 13, 18), 6.5f, Palette.Of(0xE8A868));
            canvas.Line(SKRect.Create(56, -5.5f, 7, 11), 3.5f, Palette.Of(0x9A5A2A), 1.5f);
            canvas.Restore();
        }

        // The stones bend round the front: the middle one sits at y 16, the outer ones at 1.6.
        for (var i = 0; i < 9; i++)
            canvas.Rock(SKRect.Create(i * 22 - 104, 16 - (i - 4) * (i - 4) * 0.9f, 30, 22), Palette.Of(0x7A5650), seed + i);
        canvas.Restore();
    }
}
