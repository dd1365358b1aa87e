/*
 * Paints the scenery of the game from code, on a surface of 1280 by 720. Picture gives the kitchen
 * in two moods and Table gives the bonus scene; both hand their painter to Look.Get under a name.
 * Frame works differently: it paints straight onto the caller's canvas, around an area the caller
 * picks. Within a scene the order of calls is the order of depth, so moving a line can hide
 * something. Plums, jars and the checked cloth are borrowed from PruvelleSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The jam kitchen in plum time: a low sun in the window, copper on the stove, and jars on every shelf.</summary>
static class PruvelleKitchen
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = PruvelleSymbols.Ink,
        Sun = Palette.Of(0xFFE08A);

    /// <summary>
    /// The flag is part of the name, so the two moods are kept apart. Another input that changes
    /// the picture would have to go into the name too.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Pruvelle kitchen {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xE88A3A), Palette.Of(0xC84A7A), Palette.Of(0x7A1E6A));
                else
                    canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x9A4A7A), Palette.Of(0x74246A), Palette.Of(0x3A1238));
                Tiles(canvas);
                Window(canvas, 40, 86);
                // Lamp and rays share the point 170, 230, which lies inside the window's area of
                // 40 to 310 across and 86 to 416 down. If the window moves, both have to move with
                // it, or the light comes out of the wall.
                new Lamp(170, 230, 640, Palette.Of(0xFFB04A)).Paint(canvas, isFreeGame ? (byte)170 : (byte)120);
                canvas.Rays(170, 230, 16, 1500, 0.06f, Sun.WithAlpha(28));
                Shelf(canvas, 940, 250, 5, 0.62f);
                Shelf(canvas, 960, 400, 4, 0.74f);
                // The table, with what is still to be cooked.
                canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, Palette.Of(0xFFF4FA), Palette.Of(0xD8B0D0));
                PruvelleSymbols.Gingham(canvas, SKRect.Create(0, 560, Width, 160), 30, Palette.Of(0x9A2A86));
                canvas.FillDown(SKRect.Create(0, 552, Width, 12), 0, Palette.Of(0xFFE8C0), Palette.Of(0xA8683A));
                // Later plums cover earlier ones, so the third, at 104, 528, rests on the two
                // before it.
                foreach (
                    var (x, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
                        [(60, 570, 0.9f, -12), (150, 600, 1, 8), (104, 528, 0.8f, 20), (1216, 590, 1, -16), (1136, 612, 0.86f, 14)]
                )
                    canvas.Thing(x, y, size, turn, Ink, PruvelleSymbols.Plum);
                // Comes after the table and the plums, because the foam has to flood over them
                // from about y 600 down.
                if (isFreeGame)
                    Foam(canvas);
                // Painted last, over everything else: a shade that fades from alpha 210 at the top
                // edge to nothing at y 160.
                canvas.FillDown(SKRect.Create(Width, 160), 0, Ink.WithAlpha(210), Ink.WithAlpha(120), Ink.WithAlpha(0));
            }));

    static void Tiles(SKCanvas canvas)
    {
        // An outline of 58 with a stroke of 2 fills its step of 60, so neighbours just meet. The
        // alpha runs through 14, 19, 24 and 29: row 1, column 2 gives 17 % 4 = 1, hence 19. Each
        // row shifts the pattern by one, which makes slanting bands instead of columns. Twenty-two
        // columns reach 1320, past the right edge.
        for (var row = 0; row < 10; row++)
        for (var column = 0; column < 22; column++)
            canvas.Line(
                SKRect.Create(column * 60, row * 60, 58, 58),
                6,
                SKColors.White.WithAlpha((byte)(14 + (row * 7 + column * 5) % 4 * 5)),
                2
            );
    }

    /// <summary>
    /// x and y are the upper left corner of the opening. The frame and the sill reach beyond it,
    /// the sill by 18 on either side.
    /// </summary>
    static void Window(SKCanvas canvas, float x, float y)
    {
        var area = SKRect.Create(x, y, 270, 330);
        canvas.Glow(SKRect.Inflate(area, 6, 6), 12, Sun.WithAlpha(160), 22);
        canvas.FillDown(area, 6, Palette.Of(0xFFB04A), Palette.Of(0xFFE08A), Palette.Of(0xFF9A5A), Palette.Of(0x7A8A3A));
        // Hill, trunk and crowns are drawn larger than the opening, such as the hill that ends at
        // x + 280 where the glass ends at x + 270. The clip trims them, and it has to be lifted
        // before the frame, or the outer half of the frame's stroke would be cut away.
        canvas.Save();
        canvas.ClipRect(area);
        canvas.Glow(SKRect.Create(x + 80, y + 150, 110, 110), 55, Sun, 20);
        canvas.FillDown(SKRect.Create(x + 92, y + 162, 86, 86), 43, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFC85A));
        canvas.Shape(
            $"M{x} {y + 250} C{x + 70} {y + 210} {x + 160} {y + 240} {x + 280} {y + 214} V{y + 340} H{x} Z",
            Palette.Of(0x8A9A3A),
            Palette.Of(0x3A5A20)
        );
        // The tree that all of it comes from.
        canvas.Stroke($"M{x + 226} {y + 340} C{x + 216} {y + 240} {x + 236} {y + 170} {x + 210} {y + 90}", Palette.Of(0x4A2A14), 18);
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(200, 60, 56), (250, 90, 50), (160, 40, 44), (236, 20, 52)])
            canvas.Crown(x + dx, y + dy, size, Palette.Of(0x7A9A3A), (int)dx);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(150, 60), (186, 90), (222, 100), (250, 60), (204, 40), (236, 124)])
            canvas.Ball(x + dx, y + dy, 9, Palette.Of(0x8A2AA0));
        canvas.Restore();
        canvas.Line(area, 6, Palette.Of(0xFFF4E8), 14);
        canvas.Stroke($"M{x + 135} {y} V{y + 330} M{x} {y + 150} H{x + 270}", Palette.Of(0xFFF4E8), 9);
        canvas.FillDown(SKRect.Create(x - 18, y + 326, 306, 18), 5, Palette.Of(0xFFF4E8), Palette.Of(0xC8A0B0));
    }

    /// <summary>
    /// y is the upper edge of the board, on which the jars stand; x is where their row of 320
    /// begins. The board itself is 350 wide, starting 10 further left.
    /// </summary>
    static void Shelf(SKCanvas canvas, float x, float y, int jars, float size)
    {
        // Each jar stands in the middle of its share of the 320: five jars get 64 each, so the
        // first is at x + 32. The glass ends 62 below the jar's middle, so lifting by 62 * size
        // puts its foot on the board. Glass is 104 wide, about 64 at size 0.62, so more jars need
        // a smaller size. Levels alternate between 3 and 2.
        for (var i = 0; i < jars; i++)
            canvas.Thing(x + (i + 0.5f) * (320f / jars), y - 62 * size, size, 0, Ink, c => PruvelleSymbols.Jar(c, 3 - i % 2));
        canvas.FillDown(SKRect.Create(x - 10, y, 350, 14), 3, Palette.Of(0xF0B078), Palette.Of(0x7A3A1A));
        canvas.Fill(SKRect.Create(x - 10, y + 14, 350, 10), 3, SKColors.Black.WithAlpha(70));
    }

    /// <summary>The kettle has boiled over, and it rises.</summary>
    static void Foam(SKCanvas canvas)
    {
        // A fixed seed gives the same foam at each painting. The numbers are drawn in the order
        // height, size, step, so one draw more or less changes all the puffs after it.
        var chance = new Random(3);
        canvas.FillDown(SKRect.Create(0, 616, Width, 104), 0, Palette.Of(0xD858B8), Palette.Of(0x9A2A86));
        for (var row = 0; row < 4; row++)
        for (var x = -20f; x < Width + 30; x += 26 + chance.Next(18))
            canvas.Puff(x, 612 + row * 28 - chance.Next(14), 24 + chance.Next(20), Palette.Of(0xE87ACC), (int)x + row);
        // The crest runs from -30 to 1310, past both sides, so that its ends stay out of sight.
        using var line = SKPath.ParseSvgPathData($"M-30 598 C200 580 420 614 640 600 C860 582 1080 612 {Width + 30} 594");
        canvas.Foam(line, 26, Palette.Of(0xFFD0F0), Palette.Of(0xE07AC4), 3);
    }

    /// <summary>The shelf of the bonus game, seen from the front.</summary>
    public static Sprite Table => Look.Get("Pruvelle shelf", static () => new Sprite(Width, Height, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xB85A8A), Palette.Of(0x74246A), Palette.Of(0x3A1238));
                Tiles(canvas);
                new Lamp(640, 340, 700, Palette.Of(0xFFB04A)).Paint(canvas, 150);
                var cloth = SKRect.Create(196, 26, 888, 668);
                canvas.Glow(SKRect.Create(200, 36, 888, 668), 30, SKColors.Black.WithAlpha(170), 16);
                canvas.FillDown(cloth, 26, Palette.Of(0xFFF8FC), Palette.Of(0xE8C8E0));
                // Gingham fills plain rectangles, so without this clip the checks would stick out
                // of the cloth's round corners.
                canvas.Save();
                using (var round = new SKRoundRect(cloth, 26))
                    canvas.ClipRoundRect(round, antialias: true);
                PruvelleSymbols.Gingham(canvas, cloth, 24, Palette.Of(0x9A2A86));
                canvas.Restore();
                canvas.Line(SKRect.Inflate(cloth, -7, -7), 20, PruvelleSymbols.Gold, 4);
                canvas.Glow(SKRect.Create(332, 236, 620, 280), 40, SKColors.Black.WithAlpha(150), 12);
                canvas.FillDown(SKRect.Create(330, 226, 620, 288), 40, Palette.Of(0xFFC890), Palette.Of(0xB0602E), Palette.Of(0x5A2210));
                // Inset by 12 from the wood on all sides, which leaves that much of it as a rim.
                canvas.FillDown(SKRect.Create(342, 238, 596, 264), 30, Palette.Of(0x6A1A5E), Palette.Of(0x3A0E36));
                foreach (
                    var (x, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
                        [(352, 200, 0.62f, -14), (408, 184, 0.74f, 8), (872, 528, 0.7f, -8), (930, 516, 0.6f, 16)]
                )
                    canvas.Thing(x, y, size, turn, Ink, PruvelleSymbols.Plum);
                canvas.Thing(880, 186, 0.66f, 4, Ink, static c => PruvelleSymbols.Jar(c, 3));
                canvas.Thing(396, 530, 0.62f, -5, Ink, static c => PruvelleSymbols.Jar(c, 2));
            }));

    /// <summary>
    /// Covers the whole area, so whatever belongs inside the frame has to be painted afterwards.
    /// </summary>
    public static void Frame(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 16, Palette.Of(0xFFF8FC), Palette.Of(0xE8C8E0));
        canvas.Save();
        using (var round = new SKRoundRect(area, 16))
            canvas.ClipRoundRect(round, antialias: true);
        PruvelleSymbols.Gingham(canvas, area, 8, Palette.Of(0x9A2A86));
        canvas.Restore();
        // A stroke of 3 is centred on its path; moving the path in by 1.5 puts the stroke's outer
        // edge on the edge of the area.
        canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 15, PruvelleSymbols.Gold, 3);
        foreach (var corner in area.Corners(15))
        {
            canvas.Ball(corner.X, corner.Y, 14, PruvelleSymbols.Gold);
            canvas.Line(SKRect.Create(corner.X - 9, corner.Y - 9, 18, 18), 9, Palette.Of(0x9A6410), 1.5f);
        }
    }
}
