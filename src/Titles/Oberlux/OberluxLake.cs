/*
 * Paints the Oberlux lake from code, together with the plank board and the title picture. Picture
 * turns the free game flag into day or night and hands it to Paint, which works from back to
 * front: sky, stars or sun, mountains, water, reeds, boat. The random numbers come from fixed
 * seeds, so a picture looks the same each time it is painted. PaintPicture reuses the night lake
 * as its ground and lays the shadow of the pike and the lamp over it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The lake between its mountains: by the light of the boat's lamp, and when the first ray of sun turns it to gold.
/// </summary>
static class OberluxLake
{
    /// <summary>
    /// Shore is the height of the waterline, counted from the top. Several loops below write 1280,
    /// 640 or 1340 out as numbers, so a new Width has to be carried over to them by hand.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Shore = 372;

    static SKColor Ink => OberluxSymbols.Ink;

    /// <summary>
    /// The flag is part of the key because day and night are two different pictures.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Oberlux lake {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isDay)
    {
        // Stars, glints and reeds share this sequence. By day no stars are drawn, so glints and
        // reeds fall in other places than at night; the mountains have their own seeds and keep
        // their ridges.
        var chance = new Random(8);
        // The sky reaches 40 below the shore, and the water painted later covers that strip, so no
        // seam can open between them.
        if (isDay)
            canvas.FillDown(SKRect.Create(Width, Shore + 40), 0, Palette.Of(0x5A78A8), Palette.Of(0xF0A070), Palette.Of(0xFFE49A));
        else
            canvas.FillDown(SKRect.Create(Width, Shore + 40), 0, Palette.Of(0x06161C), Palette.Of(0x123A44), Palette.Of(0x3A7470));
        for (var i = 0; !isDay && i < 150; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(300),
                4,
                1.5f + chance.NextSingle() * 3.5f,
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(70, 230))
            );
        if (isDay)
        {
            new Lamp(640, 330, 560, Palette.Of(0xFFD070)).Paint(canvas, 210);
            canvas.Rays(640, 340, 22, 1100, 0.05f, Palette.Of(0xFFF0B0).WithAlpha(60));
            canvas.Ball(640, 338, 46, Palette.Of(0xFFE880));
        }

        Mountains(canvas, isDay, 0, 190, isDay ? 0x9A7898u : 0x1E4850u, 3);
        // The nearer range is lower and darker. Its low of 60 lifts the whole ridge by 12, and
        // another seed keeps it from repeating the far one.
        Mountains(canvas, isDay, 60, 130, isDay ? 0x6A4A6Au : 0x12343Cu, 5);
        canvas.FillDown(
            SKRect.Create(0, Shore, Width, Height - Shore),
            0,
            isDay
                ? [Palette.Of(0xFFE08A), Palette.Of(0xF0A040), Palette.Of(0x9A5A34), Palette.Of(0x4A3030)]
                : [Palette.Of(0x3A7874), Palette.Of(0x174A50), Palette.Of(0x0A2A30), Palette.Of(0x061A1E)]
        );
        for (var i = 0; i < 240; i++)
        {
            var depth = chance.NextSingle();
            // Squaring the depth crowds the glints towards the shore, as distance would. A depth
            // of 0.5 gives y = 460.5 and a length of 59; close to 1 it is about 708 and 104.
            var (y, length) = (Shore + 6 + depth * depth * 330, 14 + depth * 90);
            var near = Math.Max(0, 1 - Math.Abs(chance.Next(1280) - 640) / 900f);
            canvas.Fill(
                SKRect.Create(chance.Next(-40, 1280), y, length, 1.5f + depth * 2.5f),
                1.5f,
                (isDay ? Palette.Of(0xFFF4C0) : Palette.Of(0x8AD8CC)).WithAlpha((byte)(30 + near * 90))
            );
        }

        Reeds(canvas, isDay, chance);
        Boat(canvas, isDay);
        canvas.FillDown(SKRect.Create(Width, 130), 0, Ink.WithAlpha(170), Ink.WithAlpha(0));
    }

    /// <summary>
    /// Draws one ridge as a closed shape with a point every 60. The cosine factor is 1 at x = 640
    /// and falls to about 0.25 at the sides, and chance then takes away up to 30 percent. With low
    /// 0 and high 190 the middle rises 133 to 190 above the shore, the left end 33 to 48.
    /// </summary>
    static void Mountains(SKCanvas canvas, bool isDay, float low, float high, uint color, int seed)
    {
        var chance = new Random(seed);
        using var ridge = new SKPathBuilder();
        // The foot lies 4 below the shore, where the water will cover its straight edge.
        ridge.MoveTo(-20, Shore + 4);
        for (var x = -20; x <= 1340; x += 60)
            ridge.LineTo(
                x,
                Shore - low * 0.2f - high * (0.25f + 0.75f * MathF.Abs(MathF.Cos((x - 640) / 420f))) * (0.7f + chance.NextSingle() * 0.3f)
            );
        ridge.LineTo(1340, Shore + 4);
        using var path = ridge.Detach();
        canvas.FillPath(path, Palette.Of(color).Lighter(isDay ? 0.3f : 0.2f), Palette.Of(color));
    }

    static void Reeds(SKCanvas canvas, bool isDay, Random chance)
    {
        var green = isDay ? Palette.Of(0x5A4A2A) : Palette.Of(0x0A2E2C);
        for (var i = 0; i < 34; i++)
        {
            // Even reeds start anywhere from 1110, odd ones from 1180, so they stand denser
            // towards the right edge.
            var x = i % 2 == 0 ? chance.Next(1110, 1290) : chance.Next(1180, 1290);
            var (tall, lean) = (130 + chance.Next(170), chance.Next(-26, 14));
            // All the numbers are whole, the halves too, so no decimal comma can get into the
            // path. With x 1200, tall 201 and lean -13 the tip is at 1187, 519. The root at 730 is
            // below the picture.
            canvas.Stroke(
                $"M{x} 730 C{x} {650 - tall / 2} {x + lean / 2} {640 - tall / 2} {x + lean} {720 - tall}",
                green.Lighter(chance.NextSingle() * 0.3f),
                5
            );
            // Every third reed carries a brown head. Its origin is moved to the tip, and it turns
            // by a part of the lean.
            if (i % 3 != 0)
                continue;
            canvas.Save();
            canvas.Translate(x + lean, 720 - tall);
            canvas.RotateDegrees(lean * 0.6f);
            canvas.FillDown(SKRect.Create(-6, -34, 12, 42), 6, Palette.Of(0xA86A3A), Palette.Of(0x4A2A1A));
            canvas.Restore();
        }
    }

    /// <summary>The bow reaches into the picture, with the lamp on its pole.</summary>
    static void Boat(SKCanvas canvas, bool isDay)
    {
        if (!isDay)
        {
            new Lamp(128, 360, 470, Palette.Of(0xFF9A30)).Paint(canvas, 120);
            // The lamp's reflection: strips 12 apart that grow wider and fainter, from an alpha of
            // 190 down to 55. Odd ones are 40 narrower, which breaks up the edge. The hull is
            // painted afterwards and covers what lies beneath it.
            for (var i = 0; i < 16; i++)
                canvas.Glow(
                    SKRect.Create(150 - i * 5 + i % 3 * 12, 470 + i * 12, 90 + i * 9 - i % 2 * 40, 5),
                    3,
                    OberluxSymbols.Flame.WithAlpha((byte)(190 - i * 9)),
                    2
                );
        }

        canvas.Stroke("M60 640 C64 500 70 360 128 292", Palette.Of(0x3A2212), 13);
        canvas.Stroke("M58 640 C62 500 68 360 126 290", Palette.Of(0x9A6A3A), 5);
        canvas.Thing(128, 354, 0.94f, 4, Ink, OberluxSymbols.Lamp);
        canvas.Shape(
            "M-40 590 C60 560 190 560 300 612 C250 680 180 720 110 740 H-40 Z",
            Palette.Of(0xA87444),
            Palette.Of(0x5A3418),
            Palette.Of(0x2A160C)
        );
        canvas.Stroke("M-40 632 C70 606 180 610 270 646 M-40 680 C60 656 140 664 214 690", Palette.Of(0x2A160C), 4);
        canvas.Stroke("M-40 590 C60 560 190 560 300 612", Palette.Of(0xE0B070), 8);
    }

    /// <summary>Boat planks, a net over their corners, and cork on its rope.</summary>
    public static void Planks(SKCanvas canvas, SKRect area)
    {
        var chance = new Random(4);
        canvas.FillDown(area, 16, Palette.Of(0xB8804C), Palette.Of(0x7A4A26), Palette.Of(0x43240F));
        for (var i = 0; i < 46; i++)
        {
            var y = area.Top + chance.NextSingle() * area.Height;
            // The area must be at least 130 wide, or Random.Next gets a negative limit and throws.
            // The longest scratch is 129, so none runs past the right edge.
            canvas.Fill(
                SKRect.Create(area.Left + chance.Next((int)area.Width - 130), y, 40 + chance.Next(90), 1.6f),
                1,
                Palette.Of(i % 2 == 0 ? 0x3A1E0Cu : 0xE0B078u).WithAlpha(110)
            );
        }

        canvas.Line(SKRect.Inflate(area, -3, -3), 14, Palette.Of(0xF0C890).WithAlpha(150), 3);
        canvas.Line(SKRect.Inflate(area, -13, -13), 10, Palette.Of(0x2A3A34), 6);
        // The same line as before at half the width, which leaves a dark edge of 1.5 on both sides
        // of the rope.
        canvas.Line(SKRect.Inflate(area, -13, -13), 10, Palette.Of(0xE8DCB0), 3);
        for (var x = area.Left + 70; x < area.Right - 50; x += 74)
            foreach (var y in (float[])[area.Top + 13, area.Bottom - 13])
                canvas.FillDown(SKRect.Create(x, y - 8, 24, 16), 7, Palette.Of(0xF0B878), Palette.Of(0xA8643A));
        foreach (var corner in area.Corners(15))
        {
            canvas.Ball(corner.X, corner.Y, 15, Palette.Of(0x2A8A88));
            canvas.Ball(corner.X, corner.Y, 8, OberluxSymbols.Flame);
        }
    }

    /// <summary>The lamp above the water, and a large shadow below it.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.06f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -110, 160, 150), 70, OberluxSymbols.Flame.WithAlpha(210), 26);
        // SrcIn keeps the alpha of what was drawn and replaces its colour, so the whole fish
        // becomes one flat, dark shape.
        using var dark = SKColorFilter.CreateBlendMode(Palette.Of(0x04191D).WithAlpha(215), SKBlendMode.SrcIn);
        using var shadow = new SKPaint { ColorFilter = dark };
        canvas.Save();
        canvas.Translate(0, 90);
        canvas.Scale(0.36f);
        // The layer gathers the fish before the filter is applied. The first Restore closes the
        // layer, the second takes back the move and the scale.
        canvas.SaveLayer(shadow);
        OberluxPike.PaintShadow(canvas);
        canvas.Restore();
        canvas.Restore();
        // Each strip is 12 narrower than the last and starts 6 further right, so all stay centred
        // below the lamp.
        for (var i = 0; i < 5; i++)
            canvas.Glow(SKRect.Create(-46 + i * 6, 56 + i * 13, 92 - i * 12, 5), 3, OberluxSymbols.Flame.WithAlpha(200), 2);
        canvas.Thing(0, -34, 0.96f, 0, Ink, OberluxSymbols.Lamp);
    }
}
