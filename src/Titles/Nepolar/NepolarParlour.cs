/*
 * Paints the full-screen background in two variants, a daytime shop and a neon party for free
 * games. Picture runs the helpers from back to front on one canvas, so each covers what came
 * before, and darkens the edges last. The helpers keep no state and take the variant as a flag.
 * The random parts use fixed seeds, so a variant looks the same whenever it is drawn.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The parlour: an afternoon behind a shop window, and a party when its neon is switched on.</summary>
static class NepolarParlour
{
    /// <summary>
    /// Floor is the height at which the wall ends and the first row of floor tiles begins; Wall and
    /// Tiles both rely on it.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Floor = 560;

    /// <summary>
    /// The flag is part of the name given to Look.Get, which keeps the two variants apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Nepolar parlour {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                Wall(canvas, isFreeGame);
                Window(canvas, isFreeGame);
                Tiles(canvas, isFreeGame);
                foreach (var x in (float[])[88, 202, 1078, 1192])
                    Stool(canvas, x, isFreeGame);
                Pennants(canvas, isFreeGame);
                if (isFreeGame)
                    Neon(canvas);
                var dark = Palette.Of(isFreeGame ? 0x14002Eu : 0x5A1A3Au);
                // Clear up to 0.6 of the radius, 480 from the centre, then darker outwards. A
                // lower corner lies about 750 away and gets an alpha near 126.
                using var edge = SKShader.CreateRadialGradient(
                    new SKPoint(640, 330),
                    800,
                    [dark.WithAlpha(0), dark.WithAlpha(0), dark.WithAlpha(150)],
                    [0, 0.6f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = edge };
                canvas.DrawRect(0, 0, Width, Height, paint);
            }));

    static void Wall(SKCanvas canvas, bool isParty)
    {
        SKColor wall = Palette.Of(isParty ? 0x3A1460u : 0xA6F2D4u),
            tile = Palette.Of(isParty ? 0x5A1E80u : 0xFFF4E8u);
        canvas.FillDown(SKRect.Create(Width, Floor), 0, wall.Lighter(0.1f), wall, wall.Darker(0.85f));
        for (var x = 0; x < Width; x += 80)
            canvas.Fill(SKRect.Create(x, 0, 40, 330), 0, SKColors.White.WithAlpha(isParty ? (byte)12 : (byte)70));
        // Five rows of 46 fill the 230 between 330 and Floor exactly. Changing Floor or the step
        // leaves a cut row there.
        for (var y = 330; y < Floor; y += 46)
        for (var x = 0; x < Width; x += 46)
            canvas.FillDown(SKRect.Create(x + 1, y + 1, 44, 44), 4, tile, tile.Darker(0.9f));
        // Laid over the seam at 330 where the striped wall meets the tiles, so it has to follow
        // both.
        canvas.FillDown(SKRect.Create(0, 318, Width, 16), 0, NepolarSymbols.Chrome);
        canvas.Fill(SKRect.Create(0, 324, Width, 4), 0, NepolarSymbols.Pink);
    }

    static void Window(SKCanvas canvas, bool isParty)
    {
        var area = SKRect.Create(940, 76, 330, 250);
        canvas.Glow(area, 20, Palette.Of(isParty ? 0x3A5AFFu : 0xFFF8C8u).WithAlpha(190), 30);
        canvas.FillDown(
            area,
            18,
            [.. (isParty ? (uint[])[0x1A0A4A, 0x4A1E8A, 0xD84A9A] : [0x7AD0F8, 0xD8F4FF, 0xFFF4C0]).Select(Palette.Of)]
        );
        canvas.Save();
        // The blocks are 200 high and the last one starts at 1252, so they run past the bottom and
        // right of the window. The clip cuts them, and is lifted before the frame and awning,
        // which reach outside the area.
        canvas.ClipRect(area);
        // One number is drawn per block in either variant, so day and party show the same skyline.
        var chance = new Random(9);
        for (var x = area.Left; x < area.Right; x += 52)
            canvas.FillDown(
                SKRect.Create(x, area.Bottom - 60 - chance.Next(70), 46, 200),
                3,
                Palette.Of(isParty ? 0x2A1050u : 0xF0A8B8u),
                Palette.Of(isParty ? 0x14062Eu : 0xD8788Eu)
            );
        canvas.Restore();
        canvas.Line(area, 18, Palette.Of(0xE8F2F8), 9);
        canvas.Stroke($"M{area.MidX} {area.Top} V{area.Bottom}", Palette.Of(0xE8F2F8), 6);
        // Eight panels, 43.5 apart, run from 932 to the right edge at 1280. The format rounds the
        // start to a whole number, so no decimal separator gets into the path text.
        for (var i = 0; i < 8; i++)
            canvas.Shape(
                $"M{area.Left - 8 + i * 43.5f:0} {area.Top - 18} h43 v34 c0 16 -43 16 -43 0 Z",
                i % 2 == 0 ? NepolarSymbols.Pink : SKColors.White,
                i % 2 == 0 ? Palette.Of(0xD8407A) : Palette.Of(0xE0E8F0)
            );
    }

    /// <summary>A chequered floor; at the party it is lit from below.</summary>
    static void Tiles(SKCanvas canvas, bool isParty)
    {
        SKColor[] lights = [Palette.Of(0xFF4AA8), Palette.Of(0x3AE8FF), Palette.Of(0xFFE04A), Palette.Of(0x9A5AFF)];
        var chance = new Random(3);
        for (var row = 0; row < 5; row++)
        {
            // Rows grow taller towards the viewer: they start at 560, 577 and 604, and the fifth
            // ends at 745, below the picture. The foot of one row is the top of the next, so no
            // gap opens.
            float top = Floor + row * row * 5 + row * 12,
                foot = Floor + (row + 1) * (row + 1) * 5 + (row + 1) * 12;
            for (var i = -14; i < 14; i++)
            {
                // Widths spread from the centre line at 640. The far factor of a row equals the
                // near factor of the next, which keeps the slanted joints continuous.
                float near = 1 + row * 0.22f,
                    far = 1 + (row + 1) * 0.22f;
                // The remainder is compared with zero only, so the chequer also holds for negative
                // i, where an odd sum gives -1.
                var color = isParty
                    ? (i + row) % 2 == 0
                        ? lights[chance.Next(4)]
                        : Palette.Of(0x2A0A4A)
                    : (i + row) % 2 == 0
                        ? Palette.Of(0xFFFDF4)
                        : Palette.Of(0xE86A9A);
                // The coordinates have fractions, and a culture with decimal commas would spoil
                // the path text.
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{640 + i * 62 * near} {top} H{640 + (i + 1) * 62 * near} L{640 + (i + 1) * 62 * far} {foot} H{640 + i * 62 * far} Z"
                    ),
                    color,
                    color.Darker(0.86f)
                );
            }
        }
    }

    static void Stool(SKCanvas canvas, float x, bool isParty)
    {
        // Post and foot come first, so that the seat and its chrome band cover the top of the
        // post.
        canvas.FillDown(SKRect.Create(x - 5, 520, 10, 100), 2, NepolarSymbols.Chrome);
        canvas.FillDown(SKRect.Create(x - 30, 612, 60, 10), 5, NepolarSymbols.Chrome);
        canvas.FillDown(SKRect.Create(x - 38, 494, 76, 24), 11, NepolarSymbols.Pink, Palette.Of(isParty ? 0x8A1A6Au : 0xC83070u));
        canvas.FillDown(SKRect.Create(x - 39, 513, 78, 9), 4, NepolarSymbols.Chrome);
    }

    static void Pennants(SKCanvas canvas, bool isParty)
    {
        SKColor[] colors = [NepolarSymbols.Pink, NepolarSymbols.Cream, NepolarSymbols.Mint, Palette.Of(0xFF9A4A)];
        canvas.Stroke("M0 66 Q320 118 640 84 T1280 66", SKColors.White.WithAlpha(200), 3);
        for (var i = 0; i < 26; i++)
        {
            var x = i * 50f + 10;
            // Follows the string drawn above. Left of 640 it sags by up to 26; right of it the
            // sine is negative, so -0.3 turns it into a shallower sag. At x = 310 y is about 94,
            // at x = 960 about 84.
            var y = 68 + 26 * MathF.Sin(x / 640 * MathF.PI) * (x < 640 ? 1 : -0.3f) + (x < 640 ? 0 : 8);
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y} h34 l-17 34 Z"),
                colors[i % 4].Darker(isParty ? 0.75f : 1),
                colors[i % 4].Darker(isParty ? 0.5f : 0.8f)
            );
        }
    }

    static void Neon(SKCanvas canvas)
    {
        canvas.Neon("M30 360 V150 C30 110 70 110 100 110 H250", Palette.Of(0xFF4AA8), 5);
        canvas.Neon("M1250 470 V360 H1040", Palette.Of(0x3AE8FF), 5);
        canvas.NeonText("ICE", 150, 230, 74, Palette.Of(0x3AE8FF), 4);
        canvas.Neon("M110 262 H190 L150 350 Z M106 258 C100 214 200 214 194 258", Palette.Of(0xFFE04A), 4);
    }
}
