/*
 * Paints the 1280 by 720 room that ZarupelTheme gives to its base class, in amber for the normal
 * game and in lilac for free games. Picture asks Look for a sprite by name, and Paint fills it
 * from back to front: wall, shelves, burners, vapour and last the beam at the top. Later shapes
 * cover earlier ones, so the order of the calls is part of the picture. The random numbers come
 * from fixed seeds, so a room painted again looks the same.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The laboratory late at night, and the same in lilac vapour.</summary>
static class ZarupelRoom
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the name, so the two rooms do not share one picture.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Zarupel room {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isLilac)
    {
        var flame = isLilac ? Palette.Of(0xD08AFF) : Palette.Of(0xFFA03A);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isLilac
                ? [Palette.Of(0x2A1048), Palette.Of(0x5A2A8A), Palette.Of(0x240A3A)]
                : [Palette.Of(0x2A1404), Palette.Of(0x5A3208), Palette.Of(0x241004)]
        );
        // Bricks of 66 by 32 lie in a grid of 68 by 34, which leaves joints of two pixels. y / 34
        // grows by one a row, and odd values start half a brick to the left: y = 60 gives 1 and x
        // = -34, y = 94 gives 2 and x = 0.
        for (var y = 60; y < Height; y += 34)
        for (var x = y / 34 % 2 * -34; x < Width; x += 68)
            canvas.FillDown(
                SKRect.Create(x + 1, y + 1, 66, 32),
                3,
                Lamp.Light(
                    isLilac ? Palette.Of(0x6A4A8A) : Palette.Of(0x7A5030),
                    x + 34,
                    y,
                    0.3f,
                    new Lamp(100, 480, 420, flame),
                    new Lamp(1180, 480, 420, flame)
                ),
                isLilac ? Palette.Of(0x2A1248) : Palette.Of(0x2E1806)
            );
        // A board is 204 wide, so the two sides span -6 to 198 and 1082 to 1286, mirrored about
        // the middle. The seeds come to 14, 25, 1102 and 1113, which gives four different rows of
        // bottles.
        foreach (var left in (float[])[-6, 1082])
        {
            Shelf(canvas, left, 214, (int)left + 20, isLilac);
            Shelf(canvas, left, 344, (int)left + 31, isLilac);
        }

        Apparatus(canvas, 96, flame);
        // Turns x into 1280 - x, so the second flask stands at 1184. Without the Restore the
        // vapour and the beam would be mirrored too.
        canvas.Save();
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Apparatus(canvas, 96, flame);
        canvas.Restore();
        if (isLilac)
        {
            var chance = new Random(3);
            for (var i = 0; i < 44; i++)
                canvas.Glow(
                    SKRect.Create(chance.NextSingle() * Width - 120, 120 + chance.NextSingle() * 500, 240, 70),
                    35,
                    Palette.Of(0xE0B0FF).WithAlpha(34),
                    22
                );
        }

        canvas.FillDown(
            SKRect.Create(196, 58, Width - 392, 66),
            8,
            isLilac ? [Palette.Of(0x7A4AB0), Palette.Of(0x2E1252)] : [Palette.Of(0x8A5A24), Palette.Of(0x3A1E04)]
        );
        canvas.Stroke($"M210 118 L{Width - 210} 118", flame.WithAlpha(170), 3);
    }

    static void Shelf(SKCanvas canvas, float x, float y, int seed, bool glows)
    {
        // The glow takes no number from the generator, so a shelf holds the same bottles in both
        // rooms. Heights run from 44 to 77, measured upwards from y, the top of the board.
        var chance = new Random(seed);
        uint[] oils = [0xF09A1E, 0xC84A2A, 0xB86AF0, 0x3AA88A, 0xE8C83A, 0xE06A9A];
        for (var i = 0; i < 5; i++)
        {
            var (color, height, left) = (Palette.Of(oils[chance.Next(oils.Length)]), 44 + chance.Next(34), x + 10 + i * 38);
            if (glows)
                canvas.Glow(SKRect.Create(left - 4, y - height, 38, height), 14, color.WithAlpha(190), 10);
            canvas.FillDown(
                SKRect.Create(left, y - height, 30, height),
                chance.Next(4, 14),
                color.Lighter(0.3f),
                color.Darker(glows ? 0.9f : 0.75f),
                color.Darker(0.4f)
            );
            canvas.FillDown(SKRect.Create(left + 9, y - height - 12, 12, 15), 3, Palette.Of(0xE8C08A), Palette.Of(0x8A5A2A));
            canvas.Fill(SKRect.Create(left + 5, y - height * 0.6f, 20, height * 0.34f), 2, Palette.Of(0xFFF4DC));
            canvas.Fill(SKRect.Create(left + 4, y - height + 5, 4, height - 14), 2, SKColors.White.WithAlpha(120));
        }

        canvas.FillDown(SKRect.Create(x, y, 204, 12), 3, Palette.Of(0xA8703A), Palette.Of(0x4A2A10));
    }

    /// <summary>A flask over its flame.</summary>
    static void Apparatus(SKCanvas canvas, float x, SKColor flame)
    {
        // The table has a fixed place; x moves the burner, the stand and the vial.
        canvas.FillDown(SKRect.Create(-10, 584, 214, 140), 4, Palette.Of(0x9A6430), Palette.Of(0x3A1E08));
        new Lamp(x, 540, 150, flame).Paint(canvas, 120, isDark: true);
        canvas.Shape($"M{x - 20} 584 L{x - 15} 556 L{x + 15} 556 L{x + 20} 584 Z", Palette.Of(0xD89A5A), Palette.Of(0x7A4418));
        canvas.Shape($"M{x} 516 C{x + 15} 536 {x + 13} 554 {x} 556 C{x - 13} 554 {x - 15} 536 {x} 516 Z", SKColors.White, flame);
        canvas.Stroke($"M{x - 50} 584 L{x - 40} 508 L{x + 40} 508 L{x + 50} 584", Palette.Of(0x2A1A14), 5);
        canvas.Save();
        // The vial reaches 64 below its centre, and 452 + 64 * 0.86 is about 507, so it rests on
        // the stand's top at 508.
        canvas.Translate(x, 452);
        canvas.Scale(0.86f);
        canvas.Rim(ZarupelSymbols.Ink, static c => ZarupelSymbols.Vial(c, true), 2.5f);
        ZarupelSymbols.Vial(canvas, true);
        canvas.Restore();
    }
}
