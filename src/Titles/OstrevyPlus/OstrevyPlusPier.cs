/*
 * Paints the seaside background for day and night, the awning around an area and the title
 * picture. Picture keeps one sprite for each time of day, made by Paint from back to front: sky,
 * stars or sun, clouds, water, glints, then Floor and Side. Side knows only the left edge, and
 * Paint mirrors it for the right. PaintPicture reuses the day sprite and Floor and sets the dancer
 * before them, while Awning stands alone and takes its measures from the area it is given.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Sea, sun and the lamps of the pier.</summary>
static class OstrevyPlusPier
{
    /// <summary>
    /// Horizon is the top of the water and Boards the top of the floor, both in the pixels of the
    /// 1280 by 720 picture.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Horizon = 330,
        Boards = 566;

    static SKColor Ink => OstrevyPlusSymbols.Ink;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"OstrevyPlus pier {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        // The fixed seed gives the same picture at every painting. Stars, clouds and glints draw
        // from this one sequence in turn, so one more call to it shifts whatever is placed after
        // it.
        var chance = new Random(21);
        // The sky reaches 4 below the horizon, and the water painted later covers that strip, so
        // no seam shows.
        canvas.FillDown(
            SKRect.Create(Width, Horizon + 4),
            0,
            isNight
                ? [Palette.Of(0x140A3A), Palette.Of(0x3A1E6E), Palette.Of(0xB04A8A)]
                : [Palette.Of(0x8A3A8A), Palette.Of(0xFF6A6A), Palette.Of(0xFFC87A)]
        );
        // By day the condition fails at once and no number is drawn, which is why clouds and
        // glints lie differently by day and by night.
        for (var i = 0; isNight && i < 170; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(290),
                4,
                1.5f + chance.NextSingle() * 4,
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(80, 240))
            );
        if (isNight)
            canvas.Glow(SKRect.Create(360, Horizon - 30, 560, 50), 25, Palette.Of(0xFF8A6A).WithAlpha(200), 40);
        else
        {
            new Lamp(640, Horizon, 620, Palette.Of(0xFFB05A)).Paint(canvas, 200);
            // A square of 260 with a radius of 130 is a full disc centred on the horizon. The
            // water covers its lower half later, so the sun must come first.
            canvas.FillDown(
                SKRect.Create(510, Horizon - 130, 260, 260),
                130,
                Palette.Of(0xFFF8C0),
                Palette.Of(0xFF9A4A),
                Palette.Of(0xFF5A5A)
            );
        }

        // Nine flat clouds, each 26 lower and 2 thicker than the last; the lowest ends at 294,
        // still above the horizon.
        for (var i = 0; i < 9; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(-80, 1180), 60 + i * 26, 180 + chance.Next(240), 10 + i * 2),
                8,
                (isNight ? Palette.Of(0x6A3A9A) : Palette.Of(0xFFB0A0)).WithAlpha(150),
                5
            );
        canvas.FillDown(
            SKRect.Create(0, Horizon, Width, Height - Horizon),
            0,
            isNight
                ? [Palette.Of(0x8A3A80), Palette.Of(0x2A1A62), Palette.Of(0x0E0A30)]
                : [Palette.Of(0xFFB070), Palette.Of(0xD0507A), Palette.Of(0x4A1E5E)]
        );
        for (var i = 0; i < 260; i++)
        {
            // Depth 0 is at the horizon and 1 is near: a glint grows from 20 by 2 at height 335
            // towards 100 by 5 at 585.
            var depth = chance.NextSingle();
            // Far glints gather in a band 500 wide below the sun, and from half the depth on they
            // scatter over 1500, past both edges.
            var x = 640 + (chance.NextSingle() - 0.5f) * (depth < 0.5f ? 500 : 1500);
            canvas.Fill(
                SKRect.Create(x, Horizon + 5 + depth * 250, 20 + depth * 80, 2 + depth * 3),
                2,
                (isNight ? Palette.Of(0xFFB0D8) : Palette.Of(0xFFF0B0)).WithAlpha((byte)chance.Next(40, 150))
            );
        }

        // The floor begins at 566 and hides the nearest glints, so it has to follow them.
        Floor(canvas, isNight);
        foreach (var side in (float[])[1, -1])
        {
            canvas.Save();
            canvas.Translate(640, 0);
            // Scaling by -1 between the two moves turns x into 1280 - x: the post at 176 to 188
            // appears again at 1092 to 1104.
            canvas.Scale(side, 1);
            canvas.Translate(-640, 0);
            Side(canvas, isNight);
            canvas.Restore();
        }
    }

    static void Floor(SKCanvas canvas, bool isNight)
    {
        canvas.FillDown(
            SKRect.Create(0, Boards, Width, 160),
            0,
            isNight ? [Palette.Of(0x8A5A8A), Palette.Of(0x2E1A42)] : [Palette.Of(0xF0A878), Palette.Of(0x8A4040)]
        );
        // The joints stand 52 apart at the top and 110 apart at 730, so they all point to one spot
        // near (640, 419).
        for (var i = -14; i <= 14; i++)
            canvas.Stroke($"M{640 + i * 52} {Boards} L{640 + i * 110} 730", Ink.WithAlpha(110), 2.5f);
        canvas.Stroke("M0 600 H1280 M0 650 H1280", Ink.WithAlpha(80), 2);
    }

    /// <summary>White rail, a lamp post and a string of lights.</summary>
    static void Side(SKCanvas canvas, bool isNight)
    {
        SKColor[] white = isNight ? [Palette.Of(0xD8C8F0), Palette.Of(0x8A70B0)] : [SKColors.White, Palette.Of(0xF0C0B0)];
        canvas.FillDown(SKRect.Create(-10, 470, 210, 15), 4, white);
        canvas.FillDown(SKRect.Create(-10, 552, 210, 13), 4, white);
        // The bars run from 482 to 556 and so overlap both rails, which leaves no gap at either
        // end.
        for (var x = 4; x < 200; x += 26)
            canvas.FillDown(SKRect.Create(x, 482, 9, 74), 3, white);
        canvas.FillDown(SKRect.Create(176, 120, 12, 460), 4, white);
        canvas.FillDown(SKRect.Create(169, 572, 26, 12), 4, white);
        for (var i = 0; i < 14; i++)
        {
            // The string hangs from the post in half a sine wave: lamp 0 is at (182, 128), lamp 6
            // at the lowest point near (86, 174), and lamp 12 is back at about 129, already
            // outside the picture.
            var (x, y) = (182 - i * 16, 128 + MathF.Sin(i * 0.26f) * 46);
            SKColor light = Palette.Of(
                (i % 3) switch
                {
                    0 => 0xFFE27Au,
                    1 => 0xFF8AB0u,
                    _ => 0x8AF0E8u,
                }
            );
            canvas.Glow(SKRect.Create(x - 10, y - 6, 20, 20), 10, light, isNight ? 9 : 5);
            canvas.Ball(x, y + 4, 7, light);
        }
    }

    /// <summary>Stripes of canvas that end in a scallop, and a white rail around the rest.</summary>
    public static void Awning(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 14, SKColors.White, Palette.Of(0xFFF0E0), Palette.Of(0xE0B0A8));
        canvas.Line(SKRect.Inflate(area, -8, -8), 10, Palette.Of(0xD88A8A), 3);
        // The patches on the left and right both keep 5 from the edge, since the right one starts
        // at 21 and is 16 wide.
        for (var y = area.Top + 60; y < area.Bottom - 30; y += 38)
            foreach (var x in (float[])[area.Left + 5, area.Right - 21])
                canvas.FillDown(SKRect.Create(x, y, 16, 12), 4, Palette.Of(0xFFC89A), Palette.Of(0xE88A7A));
        const float stripe = 44;
        // Rounding the count and then dividing the width by it makes the stripes fit exactly: a
        // width of 1000 gives 23 stripes of about 43.5. A width below 22 gives none.
        var count = (int)MathF.Round(area.Width / stripe);
        for (var i = 0; i < count; i++)
        {
            var (left, width) = (area.Left + i * area.Width / count, area.Width / count);
            var color = i % 2 == 0 ? Palette.Of(0xFF4A5E) : Palette.Of(0xFFF4E0);
            // The extra half unit runs under the next stripe, so no crack shows between them.
            canvas.FillDown(SKRect.Create(left, area.Top - 4, width + 0.5f, 24), 0, color.Lighter(0.15f), color);
            // A disc as wide as the stripe, centred 17 below the top; its lower half hangs out
            // under the band as the scallop.
            canvas.FillDown(SKRect.Create(left, area.Top + 17 - width / 2, width, width), width / 2, color, color.Darker(0.82f));
        }
    }

    /// <summary>The dancer before half a sun.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Palette.Of(0xFFE0A0).WithAlpha(170), 24);
        canvas.Save();
        canvas.Translate(0, 70);
        canvas.Scale(0.7f, 1.3f);
        // The moves act on the floor from the last to the first: its top middle (640, 566) goes to
        // the origin, is scaled, and lands at (0, 70) under the dancer's feet.
        canvas.Translate(-Width / 2, -Boards);
        Floor(canvas, isNight: false);
        canvas.Restore();
        canvas.Glow(SKRect.Create(-38, 84, 52, 10), 5, Ink.WithAlpha(150), 4);
        canvas.Thing(0, -2, 1.02f, 0, Ink, static c => OstrevyPlusDancer.Paint(c, isNight: false));
        canvas.Thing(62, -60, 0.36f, 12, Ink, OstrevyPlusSymbols.Lips);
    }
}
