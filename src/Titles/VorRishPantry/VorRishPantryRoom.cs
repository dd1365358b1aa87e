/*
 * Paints the whole background of the pantry in code, by day, by night, and by night without the
 * keyhole. Picture and Hall ask Look for a sprite under their own keys, and both lead to Paint,
 * which works from the back forwards: wall, keyhole, two shelves, table, and a shadow along the
 * top. One random generator passes through wall and shelves, so the order of the drawing calls
 * also decides the shades. The two Arch methods stand apart from this and provide a doorway as a
 * shape or as a filled picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The pantry around the machine: at the crack of dawn, and when the candles are out.</summary>
static class VorRishPantryRoom
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The key must differ for day and night, and from that of Hall, since each names one finished
    /// picture.
    /// </summary>
    public static Sprite Picture(bool isDark) =>
        Look.Get($"VorRish pantry {isDark}", () => new Sprite(Width, Height, canvas => Paint(canvas, isDark)));

    /// <summary>By night, where the doors take the keyhole's place.</summary>
    public static Sprite Hall =>
        Look.Get("VorRish hall", static () => new Sprite(Width, Height, static canvas => Paint(canvas, isDark: true, hasKeyhole: false)));

    static void Paint(SKCanvas canvas, bool isDark, bool hasKeyhole = true)
    {
        var wall = isDark ? Palette.Of(0x2E2A58) : Palette.Of(0x6A74A4);
        canvas.FillDown(SKRect.Create(Width, Height), 0, wall.Darker(0.5f), wall, wall.Lighter(isDark ? 0.05f : 0.22f));
        // The fixed seed gives the same stones at each painting. Day and night draw equally many
        // numbers, so their patterns match; an additional draw shifts the shades of everything
        // after it.
        var chance = new Random(3);
        // Every second row starts at -70, half a stone to the left. Stones of 136 by 54 in steps
        // of 140 by 58 leave joints of 4, and the last row, at 580, runs on behind the table.
        for (var y = 0; y < 600; y += 58)
        for (var x = -(y / 58 % 2) * 70; x < Width; x += 140)
            canvas.Fill(SKRect.Create(x + 2, y + 2, 136, 54), 8, wall.Lighter(0.1f + chance.NextSingle() * 0.14f).WithAlpha(110));
        // hasKeyhole counts only in the dark; by day the keyhole is painted in any case.
        if (!isDark)
            Keyhole(canvas);
        else if (hasKeyhole)
        {
            canvas.Glow(SKRect.Create(560, 96, 150, 150), 75, Palette.Of(0xA0A8F0).WithAlpha(90), 40);
            KeyholeShape(canvas, Palette.Of(0x8A94D8));
        }

        Shelf(canvas, 176, chance, isDark, upper: true);
        Shelf(canvas, 420, chance, isDark, upper: false);
        Table(canvas, isDark);
        // Comes last, so the shadow also falls on whatever reaches up to the top 130.
        canvas.FillDown(
            SKRect.Create(Width, 130),
            0,
            VorRishSymbols.Dark,
            VorRishSymbols.Dark.WithAlpha(190),
            VorRishSymbols.Dark.WithAlpha(0)
        );
    }

    /// <summary>A doorway: round above, and straight where it stands on the floor.</summary>
    public static SKRoundRect Arch(SKRect area, float rounding)
    {
        var arch = new SKRoundRect();
        // The corners go clockwise from the upper left, so the last two, left at zero, are the
        // square ones at the floor. The caller owns the shape and must dispose of it.
        arch.SetRectRadii(area, [new(rounding, rounding), new(rounding, rounding), default, default]);
        return arch;
    }

    public static void Arch(this SKCanvas canvas, SKRect area, float rounding, params SKColor[] colors)
    {
        using var arch = Arch(area, rounding);
        using var shader = Brushes.Downward(area, colors);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawRoundRect(arch, paint);
    }

    /// <summary>The only way for the day to come in.</summary>
    static void Keyhole(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16);
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(640, 140),
            new SKPoint(640, 720),
            [Palette.Of(0xFFEFA8).WithAlpha(150), Palette.Of(0xFFEFA8).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        // Plus adds the beam's light to the stones instead of covering them. It widens from 72 at
        // the keyhole to 740 at the lower edge while fading to nothing.
        using var beam = new SKPaint
        {
            MaskFilter = soft,
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
        };
        using var path = SKPath.ParseSvgPathData("M604 130 H676 L1010 720 H270 Z");
        canvas.DrawPath(path, beam);
        canvas.Glow(SKRect.Create(550, 80, 180, 190), 90, Palette.Of(0xFFE890).WithAlpha(180), 36);
        // Painted after beam and glow, so that the plate covers the place where the beam begins.
        KeyholeShape(canvas, Palette.Of(0xFFF8D0));
    }

    static void KeyholeShape(SKCanvas canvas, SKColor light)
    {
        canvas.FillDown(SKRect.Create(572, 78, 136, 190), 60, Palette.Of(0xB08A3A), Palette.Of(0x5A3E14));
        canvas.Shape(
            "M640 104 C672 104 684 130 676 150 C672 162 662 168 662 168 L674 240 H606 L618 168 C618 168 608 162 604 150 C596 130 608 104 640 104 Z",
            light,
            light.Darker(0.9f)
        );
    }

    /// <summary>Jars, loaves and cheeses, each as large as a house to a small boy.</summary>
    static void Shelf(SKCanvas canvas, float y, Random chance, bool isDark, bool upper)
    {
        // y is not the board itself: it lies 90 lower, and loaf, cheese and jars all end at y +
        // 90. The shelves at 176 and 420 thus have their boards at 266 and 510.
        var light = isDark ? 0.45f : 0.95f;
        foreach (var edge in (int[])[0, 1])
        {
            canvas.Save();
            if (edge == 1)
            {
                // Mirrors the right shelf, so it is drawn with the left one's numbers: what is at
                // 30 appears at 1250.
                canvas.Translate(Width, 0);
                canvas.Scale(-1, 1);
            }

            canvas.FillDown(SKRect.Create(-10, y + 90, 262, 20), 5, Tone(0xB87A44), Tone(0x6A3E1E));
            canvas.FillDown(SKRect.Create(-10, y + 110, 262, 16), 3, VorRishSymbols.Dark.WithAlpha(120), VorRishSymbols.Dark.WithAlpha(0));
            // The comparison binds before the ^, so jars stand on the upper left and the lower
            // right, with loaf and cheese on the other two.
            if (upper ^ edge == 1)
            {
                Jar(30, 62, 0xE86A5A);
                Jar(122, 74, 0xF0C050);
            }
            else
            {
                canvas.Shape(
                    FormattableString.Invariant($"M20 {y + 90} C14 {y + 30} 120 {y + 16} 126 {y + 90} Z"),
                    Tone(0xF0B868),
                    Tone(0x9A5A24)
                );
                for (var i = 0; i < 3; i++)
                    canvas.Stroke(FormattableString.Invariant($"M{46 + i * 24} {y + 50} l14 16"), Tone(0xFFE8B8), 6);
                canvas.FillDown(SKRect.Create(136, y + 42, 96, 48), 10, Tone(0xFFDE6A), Tone(0xD0901E));
                foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(154, 60), (186, 74), (212, 58)])
                    canvas.FillDown(SKRect.Create(x - 8, y + high - 6, 16, 13), 6, Tone(0xA86A0E), Tone(0xE0A030));
            }

            canvas.Restore();
        }

        // Each call draws a number and darkens by a slightly different factor, 0.855 to 0.95 by
        // day and 0.405 to 0.45 by night.
        SKColor Tone(uint color) => Palette.Of(color).Darker(light * (0.9f + chance.NextSingle() * 0.1f));

        void Jar(float x, float wide, uint inside)
        {
            canvas.FillDown(SKRect.Create(x, y + 4, wide, 86), 14, Tone(0xE8F0FF), Tone(0x9AA8D0));
            // The filling is 6 narrower than the glass on both sides and ends 6 above its bottom,
            // which leaves a rim of glass. Its lower colour skips Tone and so draws no number.
            canvas.FillDown(SKRect.Create(x + 6, y + 26, wide - 12, 58), 10, Tone(inside), Palette.Of(inside).Darker(light * 0.55f));
            canvas.FillDown(SKRect.Create(x + 6, y - 8, wide - 12, 16), 5, Tone(0xD8A85A), Tone(0x7A5224));
            // The gleam is weaker at night, when little light falls on the glass.
            canvas.Fill(SKRect.Create(x + 9, y + 14, 7, 60), 3.5f, SKColors.White.WithAlpha(isDark ? (byte)60 : (byte)140));
        }
    }

    /// <summary>The edge of the table, and what has fallen from it.</summary>
    static void Table(SKCanvas canvas, bool isDark)
    {
        var light = isDark ? 0.5f : 1;
        // Starts at 596 and fills the rest of the 720, covering the lower end of wall and beam.
        canvas.FillDown(SKRect.Create(0, 596, Width, 124), 0, Palette.Of(0xA86E42).Darker(light), Palette.Of(0x54301A).Darker(light));
        for (var x = 40; x < Width; x += 210)
            canvas.Stroke($"M{x} 600 C{x + 20} 640 {x - 10} 680 {x + 8} 720", Palette.Of(0x4A2814).WithAlpha(130), 3);
        // The crumbs keep to the two sides, up to 96 and from 1150, and leave the middle free.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(60, 622, 9), (96, 634, 6), (1190, 620, 10), (1230, 634, 7), (1150, 636, 5)]
        )
            canvas.Ball(x, y, size, Palette.Of(0xF0C078).Darker(light));
    }
}
