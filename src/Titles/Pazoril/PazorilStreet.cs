/*
 * Paints the backdrop as one still picture in two versions: the road at noon, and the square in
 * evening colours with its carousel. Picture asks for a version under a key that holds the flag,
 * and Paint draws it from back to front: sky, houses, carousel, crowd, road, confetti, barriers,
 * bunting and shade. That order does the layering, since whatever is painted later covers what
 * lies beneath. The random numbers come from fixed seeds, so a version comes out the same each
 * time it is painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The road between the houses at noon, and the square with its carousel.</summary>
static class PazorilStreet
{
    const float Width = 1280,
        Height = 720,
        Road = 560;

    public static readonly BurstStyle Shreds = BurstStyles.Confetti with
    {
        Life = 6,
        Speed = 70,
        Angle = -90,
        Spread = 50,
        Gravity = -40,
        Area = new Vector2(1240, 20),
        Drag = 0,
        Size = 15,
    };

    public static Sprite Picture(bool isSquare) =>
        Look.Get($"Pazoril street {isSquare}", () => new Sprite(Width, Height, canvas => Paint(canvas, isSquare)));

    static void Paint(SKCanvas canvas, bool isSquare)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isSquare
                ? [Palette.Of(0x5A2AA0), Palette.Of(0xC84AB0), Palette.Of(0xFF9A8A), Palette.Of(0xFFE0A0)]
                : [Palette.Of(0x2AB0F0), Palette.Of(0x8AE4FA), Palette.Of(0xE8FCFF), SKColors.White]
        );
        new Lamp(640, 60, 620, isSquare ? Palette.Of(0xFFC07A) : Palette.Of(0xFFF8D0)).Paint(canvas, 150);
        canvas.Rays(640, 40, 18, 1300, 0.06f, SKColors.White.WithAlpha(40));
        SKColor[] walls = [Palette.Of(0xF8B84A), Palette.Of(0xF47A8A), Palette.Of(0x7AD0C0), Palette.Of(0xB49AE8), Palette.Of(0xF8E0A0)];
        for (var i = 0; i < 5; i++)
        {
            // A step of 108 under a width of 112 makes neighbours overlap by 4, so no sky shows
            // between the walls. i * 6 % 40 is (i * 6) % 40, which gives tops of 148, 168, 188 and
            // so on: the roofs sink towards the edges, and x from 374 to 906 stays open in the
            // middle.
            House(canvas, 262 - i * 108, 148 + i * 6 % 40 + i * 14, 112, walls[i], isSquare);
            House(canvas, 906 + i * 108, 160 + i * 7 % 36 + i * 12, 112, walls[(i + 2) % 5], isSquare);
        }

        if (isSquare)
        {
            // Painted after the houses and before the crowd, so that people stand in front of it.
            // Save and Restore keep the move and the scale from reaching everything painted later.
            canvas.Save();
            canvas.Translate(640, 420);
            canvas.Scale(0.9f);
            PazorilCarousel.Paint(canvas);
            canvas.Restore();
        }

        Crowd(canvas, isSquare);
        // Covers all from y 560 down, and with it the lowest windows of the lower houses, so House
        // and Crowd needn't stop exactly at the kerb.
        canvas.FillDown(
            SKRect.Create(0, Road, Width, Height - Road),
            0,
            isSquare ? Palette.Of(0xC89AB8) : Palette.Of(0xD8D0E4),
            isSquare ? Palette.Of(0x7A4A8A) : Palette.Of(0x9A90B4)
        );
        var chance = new Random(6);
        for (var i = 0; i < 170; i++)
        {
            var color = Palette.Of(
                (i % 5) switch
                {
                    0 => 0xFA5E92,
                    1 => 0x66E8F4,
                    2 => 0xFFD23A,
                    3 => 0x8AE85A,
                    _ => 0xFFFFFF,
                }
            );
            canvas.Save();
            // The first 100 pieces lie on the road, at y from 566 to 715; the other 70 are in the
            // air, from 130 to 549. The move comes before the turn, so each piece turns about its
            // own middle.
            canvas.Translate(chance.Next(1280), i < 100 ? Road + 6 + chance.Next(150) : 130 + chance.Next(420));
            canvas.RotateDegrees(chance.Next(180));
            canvas.Fill(SKRect.Create(-5, -3, 10, 6), 1, color.WithAlpha(220));
            canvas.Restore();
        }

        for (var x = 0; x < Width; x += 64)
        {
            canvas.FillDown(SKRect.Create(x, Road - 16, 32, 15), 0, SKColors.White, Palette.Of(0xC8D0E0));
            canvas.FillDown(SKRect.Create(x + 32, Road - 16, 32, 15), 0, Palette.Of(0xFF7A9A), Palette.Of(0xC81E4E));
        }

        Flags(canvas, "M-10 170 Q170 262 330 140", 24);
        Flags(canvas, "M950 140 Q1110 262 1290 170", 24);
        if (!isSquare)
        {
            canvas.Thing(1168, 330, 1.1f, 6, PazorilSymbols.Plum, PazorilSymbols.Snail);
            canvas.Stroke("M1168 384 C1156 440 1180 500 1164 556", SKColors.White.WithAlpha(190), 2.5f);
        }

        canvas.FillDown(
            SKRect.Create(Width, 165),
            0,
            PazorilSymbols.Plum.WithAlpha(220),
            PazorilSymbols.Plum.WithAlpha(110),
            PazorilSymbols.Plum.WithAlpha(0)
        );
    }

    static void House(SKCanvas canvas, float x, float top, float width, SKColor wall, bool isEvening)
    {
        if (isEvening)
            wall = wall.Darker(0.66f);
        canvas.FillDown(SKRect.Create(x, top, width, Road - top), 0, wall.Lighter(0.2f), wall, wall.Darker(0.82f));
        // The invariant culture keeps a point in the path's decimals; a comma would be read as a
        // separator between numbers.
        canvas.Shape(
            FormattableString.Invariant($"M{x - 6} {top} L{x + width / 2} {top - 44} L{x + width + 6} {top} Z"),
            Palette.Of(0xC85A4A).Darker(isEvening ? 0.7f : 1),
            Palette.Of(0x8A3430)
        );
        for (var row = 0; row < 6; row++)
        for (var column = 0; column < 2; column++)
        {
            // With a width of 112 the columns begin 18 and 68 from the wall's left, which leaves
            // 18 on the right as well. In the evening every other window is lit, like the fields
            // of a chessboard.
            var area = SKRect.Create(x + 18 + column * (width - 62), top + 20 + row * 62, 26, 36);
            canvas.Fill(SKRect.Inflate(area, 4, 4), 3, SKColors.White.WithAlpha(210));
            canvas.FillDown(
                area,
                2,
                isEvening && (row + column) % 2 == 0
                    ? [Palette.Of(0xFFF0A8), Palette.Of(0xFFB84A)]
                    : [Palette.Of(0x6AB8E0), Palette.Of(0x2A5A9A)]
            );
            canvas.FillDown(SKRect.Create(area.Left - 5, area.Bottom + 3, 36, 7), 3, Palette.Of(0xFF8AB0), Palette.Of(0x3A9A4A));
        }
    }

    static void Crowd(SKCanvas canvas, bool isEvening)
    {
        // One generator serves colour, height, raised arm and Onlooker in turn, so one more draw
        // anywhere changes everybody after it.
        var chance = new Random(11);
        // The second row begins 17 further right, half a step of 34, and 24 lower. Being painted
        // later, it stands in front and fills the gaps.
        for (var row = 0; row < 2; row++)
        for (var x = row * 17f - 12; x < Width + 20; x += 34)
        {
            var color = Palette
                .Of(
                    chance.Next(6) switch
                    {
                        0 => 0xFA5E92,
                        1 => 0x3AB0E0,
                        2 => 0xFFD23A,
                        3 => 0x6AC85A,
                        4 => 0xB47AF0,
                        _ => 0xF0F4FF,
                    }
                )
                .Darker(0.9f);
            var (y, light) = (Road - 72 + row * 24 + chance.Next(8), isEvening ? 0.72f : 1);
            if (chance.Next(4) == 0)
                canvas.Stroke(FormattableString.Invariant($"M{x + 11} {y + 20} L{x + 18} {y - 12}"), color.Darker(light * 0.85f), 7);
            canvas.Onlooker(x, y, 21, color, light, chance);
        }
    }

    static void Flags(SKCanvas canvas, string line, float step)
    {
        // Pennants hang from points spaced by step along the line, each 18 wide and 22 long with
        // its tip down, in four colours by turns.
        using var path = SKPath.ParseSvgPathData(line);
        canvas.StrokePath(path, SKColors.White.WithAlpha(200), 3);
        foreach (var (place, point) in path.Along(step).Index())
            canvas.Shape(
                FormattableString.Invariant($"M{point.X - 9} {point.Y} h18 l-9 22 Z"),
                Palette.Of(
                    (place % 4) switch
                    {
                        0 => 0xFA5E92,
                        1 => 0xFFD23A,
                        2 => 0x3AC8E8,
                        _ => 0x8AE85A,
                    }
                )
            );
    }
}
