/*
 * Paints the backgrounds at 1280 by 720: the night view in two variants, and the inner wall that
 * the bonus game uses. Paint works from back to front, from sky, stars and moon over tree and
 * house to the hill and the heaps of pumpkins, and ends with the fog, so the order of its calls
 * decides what covers what. House and Heap borrow the door and the pumpkin from NorvuSymbols and
 * place them with Thing.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A crooked house on an October night, with a candle in every pumpkin. In the free games fog has come up, and more of
/// them are lit.
/// </summary>
static class NorvuHouse
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Candle = NorvuSymbols.Candle,
        Night = NorvuSymbols.Night;

    /// <summary>
    /// The flag is part of the key, so the clear and the foggy picture are kept apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Norvu house {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The wall of the house, before which heads and doors stand: one floor high.</summary>
    public static Sprite Wall => Look.Get("Norvu wall", static () => new Sprite(Width, Height, static canvas =>
            {
                var lamps = (Lamp[])[new(640, 190, 800, Palette.Of(0x5A3410)), new(640, 700, 760, Palette.Of(0x30203A))];
                canvas.Clear(Palette.Of(0x24122E));
                // Boards come every 30 but are 28 high, so the dark ground shows as a gap of 2
                // between them.
                for (var y = 0; y < Height; y += 30)
                {
                    // The light is worked out once for a board, at its middle, so it changes from
                    // row to row and not along the board.
                    var color = Lamp.Light(Palette.Of(y % 60 == 0 ? 0x6A4680u : 0x5E3C74u), 640, y, 0.5f, lamps);
                    canvas.FillDown(SKRect.Create(0, y, Width, 28), 0, color.Lighter(0.12f), color, color.Darker(0.72f));
                    // The first joint moves with the row, so that joints of neighbouring boards do
                    // not line up: row 0 starts at 0, row 30 at 210 % 190 = 20, row 60 at 40.
                    for (var x = y * 7 % 190; x < Width; x += 230)
                        canvas.Fill(SKRect.Create(x, y, 3, 28), 0, Night.WithAlpha(150));
                }

                // Two ledges, each with a shadow of 9 beneath. The lower one ends at 716, so just
                // 4 of its shadow fall within the height of 720.
                foreach (var y in (float[])[292, 694])
                {
                    canvas.FillDown(SKRect.Create(0, y, Width, 22), 0, Palette.Of(0xB88AD0), Palette.Of(0x5A3670));
                    canvas.Fill(SKRect.Create(0, y + 22, Width, 9), 0, Night.WithAlpha(120));
                }

                foreach (var x in (float[])[0, 1238])
                    canvas.FillDown(SKRect.Create(x, 0, 42, Height), 0, Palette.Of(0x8A64A0), Palette.Of(0x3A2050));
                new Lamp(640, 170, 620, Candle).Paint(canvas, 60);
            }));

    static void Paint(SKCanvas canvas, bool isFoggy)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isFoggy
                ? [Palette.Of(0x2A2050), Palette.Of(0x6A4A80), Palette.Of(0xC89AA8)]
                : [Palette.Of(0x140A24), Palette.Of(0x3A1E58), Palette.Of(0x8A4A5A)]
        );
        // One random source with a fixed seed serves the stars and later the fog. The fog goes on
        // where the stars stopped, so another number of stars, or another draw for each, would
        // also move the fog.
        var chance = new Random(13);
        for (var i = 0; i < 90; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(300),
                4,
                1 + chance.NextSingle() * 4,
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(80, 220))
            );
        canvas.Glow(SKRect.Create(1104, 70, 150, 150), 75, Palette.Of(0xFFE8B0).WithAlpha(150), 26);
        // A square of 130 with a corner of 65 is a circle; its centre, 1179 by 145, is also that
        // of the glow before it.
        canvas.FillDown(SKRect.Create(1114, 80, 130, 130), 65, Palette.Of(0xFFF8DC), Palette.Of(0xF4D08A));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(1160, 122, 15), (1200, 154, 20), (1150, 168, 9)])
            canvas.Fill(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Palette.Of(0xE0B878).WithAlpha(150));
        canvas.Thing(1226, 262, 0.36f, -12, Night, NorvuSymbols.Bat);
        canvas.Thing(1160, 330, 0.24f, 10, Night, NorvuSymbols.Bat);
        Tree(canvas);
        House(canvas, isFoggy);
        // The hill comes after tree and house to cover their feet, and runs 10 past either side so
        // that no gap shows at the edge.
        canvas.Shape("M-10 600 C260 560 420 590 640 584 C860 590 1080 556 1290 596 L1290 730 L-10 730 Z", Palette.Of(0x3A2440), Night);
        Heap(canvas, 1186, 560, isFoggy);
        Heap(canvas, 70, 590, isFoggy);
        if (!isFoggy)
            return;
        for (var i = 0; i < 60; i++)
        {
            // The strips go down from 420 to 715 while their alpha rises from 36 to 65, so the fog
            // is thickest at the ground.
            var y = 420 + i * 5;
            canvas.Glow(
                SKRect.Create(chance.Next(-200, 1180), y, chance.Next(180, 460), chance.Next(26, 60)),
                28,
                Palette.Of(0xE0D4F4).WithAlpha((byte)(36 + i / 2)),
                24
            );
        }
    }

    static void Tree(SKCanvas canvas)
    {
        canvas.Stroke(
            "M1262 620 C1250 520 1264 420 1236 340 M1244 430 C1210 400 1196 360 1170 346 M1238 360 C1250 320 1240 290 1256 262 M1200 386 C1196 360 1206 346 1200 326",
            Palette.Of(0x1E0E2A),
            16
        );
        // The twigs begin exactly where the thick branches end, at 1170 346, 1256 262 and 1200
        // 326; moving a branch means moving its twigs.
        canvas.Stroke(
            "M1170 346 L1146 352 M1170 346 L1156 324 M1256 262 L1244 240 M1256 262 L1274 246 M1200 326 L1188 310",
            Palette.Of(0x1E0E2A),
            7
        );
    }

    static void House(SKCanvas canvas, bool isFoggy)
    {
        canvas.Save();
        canvas.Translate(100, 0);
        // The house is drawn around x = 0 and leans about a point at its foot, so it stays on the
        // ground. Restore ends the lean; without it the hill and the heaps would tilt too.
        canvas.RotateDegrees(-2, 0, 600);
        canvas.Shape("M-90 610 L-96 260 L92 248 L104 610 Z", Palette.Of(0x7A5290), Palette.Of(0x4A2A62), Palette.Of(0x24122E));
        for (var y = 280; y < 600; y += 26)
            canvas.Stroke($"M-94 {y} L100 {y - 6}", Night.WithAlpha(90), 3);
        canvas.Shape("M-124 270 L-6 92 L128 250 Z", Palette.Of(0x4A2A5E), Palette.Of(0x1E0E2A));
        canvas.Stroke("M-124 270 L-6 92 L128 250", Palette.Of(0x9A72B0), 7);
        canvas.Shape("M44 160 L44 96 L74 94 L76 200 Z", Palette.Of(0x6A4A60), Palette.Of(0x2A1424));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-6, 190, 22), (-52, 330, 27), (48, 326, 27), (-54, 448, 27)])
        {
            canvas.Glow(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Candle, 13);
            canvas.FillDown(SKRect.Create(x - size, y - size, size * 2, size * 2.1f), 6, Palette.Of(0xFFF4B0), Palette.Of(0xFFB03A));
            canvas.Stroke($"M{x} {y - size} l0 {size * 2.1f} M{x - size} {y} l{size * 2} 0", Palette.Of(0x3A1E40), 5);
            canvas.Line(SKRect.Create(x - size, y - size, size * 2, size * 2.1f), 6, Palette.Of(0x3A1E40), 5);
        }

        canvas.Thing(48, 540, 0.86f, 0, Night, NorvuSymbols.Door);
        canvas.Restore();
        if (isFoggy)
            new Lamp(110, 380, 300, Candle).Paint(canvas, 60);
    }

    static void Heap(SKCanvas canvas, float x, float y, bool isFoggy)
    {
        var place = 0;
        foreach (
            var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(-46, 6, 0.62f), (44, 10, 0.68f), (0, -44, 0.56f), (2, 26, 0.8f)]
        )
        {
            // On a clear night the pumpkins at places 1 and 3 are lit, in fog all four. This is
            // worked out before place++ below, so light and face belong to the same pumpkin.
            var isLit = isFoggy || place % 2 == 1;
            if (isLit)
                canvas.Glow(SKRect.Create(x + dx - 50, y + dy - 44, 100, 96), 48, Candle.WithAlpha(150), 20);
            var face = place++ % 4;
            canvas.Thing(x + dx, y + dy, size, dx / 9, Night, c => NorvuSymbols.Pumpkin(c, face, isLit));
        }
    }
}
