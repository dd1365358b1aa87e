/*
 * Paints three backdrops of 1280 by 720: a chart on a wooden table, the sea for the free games,
 * and a chart with a large compass rose. Each is drawn once and then kept by Look under its key.
 * Picture and Compass compose the smaller painters from back to front, and Light goes over the
 * finished table and compass scenes. Planks, stains, coasts and coins take their irregularity from
 * generators with fixed seeds, so a picture comes out the same each time, but an added or
 * reordered draw shifts everything drawn after it from the same generator.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A chart on the captain's table, lit by an oil lamp on its left. In the free games its ink has turned to water.
/// </summary>
static class MapescoChart
{
    /// <summary>
    /// The painters place things by fixed numbers meant for this size, so changing it alone would
    /// leave them off their marks.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = MapescoSymbols.Ink;

    /// <summary>
    /// The flag is part of the key, so the two scenes are cached apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Mapesco chart {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    Sea(canvas);
                else
                    Table(canvas);
            }));

    /// <summary>The chart alone, with a large rose in its middle: what the light runs round on.</summary>
    public static Sprite Compass => Look.Get("Mapesco compass", static () => new Sprite(Width, Height, static canvas =>
            {
                Wood(canvas);
                Paper(canvas, SKRect.Create(16, 12, Width - 32, Height - 24));
                Winds(canvas, 640, 360, 50);
                Coast(canvas, 60, 60, 120, 3);
                Coast(canvas, 1220, 660, 130, 8);
                canvas.Thing(1186, 112, 1.05f, 4, Ink, MapescoSymbols.Ship);
                canvas.Save();
                canvas.Translate(640, 360);
                // Flattens the rose as if seen at a slant: its radius of 424 becomes about 280 in
                // height, so it reaches from 80 to 640 and fits the picture.
                canvas.Scale(1, 0.66f);
                canvas.Glow(SKRect.Create(-440, -440, 880, 880), 440, Ink.WithAlpha(110), 14);
                MapescoSymbols.Rose(canvas, 424);
                // Lies over the middle of the rose up to 330, so only the ring from there to 424
                // stays clear; the rest shows faintly through.
                canvas.FillDown(
                    SKRect.Create(-330, -330, 660, 660),
                    330,
                    Palette.Of(0x0E3A44).WithAlpha(205),
                    Palette.Of(0x1E7A80).WithAlpha(205)
                );
                // Light counts in the picture's own coordinates, so the shift and the flattening
                // have to end before it.
                canvas.Restore();
                Light(canvas, 0.8f);
            }));

    static void Table(SKCanvas canvas)
    {
        Wood(canvas);
        // Only the paper and what is drawn on it turn by 1.2 degrees. Lamp, coins and spyglass lie
        // on the table and are painted after the restore.
        canvas.Save();
        canvas.RotateDegrees(-1.2f, 640, 360);
        Paper(canvas, SKRect.Create(34, 40, 1212, 650));
        Winds(canvas, 150, 250, 32);
        Winds(canvas, 1130, 500, 32);
        Coast(canvas, 80, 470, 96, 5);
        Coast(canvas, 1190, 190, 92, 11);
        Coast(canvas, 640, 330, 210, 14);
        Serpent(canvas);
        canvas.Restore();
        Lamp(canvas, 96, 176);
        Coins(canvas);
        Spyglass(canvas);
        // Comes last so that the shade falls on the things as well as on the paper.
        Light(canvas, 1);
    }

    static void Sea(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xF8D890), Palette.Of(0xF0B070), Palette.Of(0xD87A5A));
        Winds(canvas, 640, 250, 32);
        canvas.Glow(SKRect.Create(500, 150, 280, 280), 140, Palette.Of(0xFFF6D0).WithAlpha(210), 50);
        Coast(canvas, 60, 120, 90, 4);
        Coast(canvas, 1226, 96, 86, 9);
        // From here each row is nearer: it starts lower and has higher, longer waves. A ship is
        // painted between two rows, so the next row covers the foot of its hull. The different
        // starts keep the crests of the rows from standing in line.
        Waves(canvas, 380, 26, 150, 0, Palette.Of(0xA8F0E0), Palette.Of(0x3AA8A8));
        canvas.Thing(1180, 392, 1.1f, 5, Ink, MapescoSymbols.Ship);
        Waves(canvas, 452, 32, 190, 60, Palette.Of(0x8AE8DC), Palette.Of(0x1A8A94));
        canvas.Thing(96, 470, 1.35f, -7, Ink, MapescoSymbols.Ship);
        Waves(canvas, 540, 40, 240, 130, Palette.Of(0x6ADACC), Palette.Of(0x0E5A6E));
        Waves(canvas, 640, 46, 310, 20, Palette.Of(0x3AB0B0), Palette.Of(0x08303E));
        // The machine's name is to be read before the chart.
        canvas.FillDown(SKRect.Create(Width, 140), 0, Ink.WithAlpha(190), Ink.WithAlpha(130), Ink.WithAlpha(0));
    }

    /// <summary>Crests with foam, from one side of the screen to the other.</summary>
    static void Waves(SKCanvas canvas, float top, float height, float length, float start, SKColor light, SKColor dark)
    {
        // Water is one closed shape that begins below the picture, foam a set of open lines over
        // the same crests.
        var (water, foam) = ($"M-400 {Height + 10}", "");
        // Runs on until a crest starts at or beyond the right edge, so that the row never ends
        // inside the picture. With a length of 150 and no start the crests stand at -400, -250 and
        // so on up to 1400.
        for (var x = -400 + start; x < Width + length; x += length)
        {
            // Climbs to its peak at 0.72 of the length, falls over to 0.94 and curls back to 0.86.
            // In the first row, with top 380, height 26 and length 150, the peak is 108 along and
            // at about 372. The leading L joins it to the crest before.
            var crest =
                $"L{x} {top + height} C{x + length * 0.3f} {top + height} {x + length * 0.45f} {top} {x + length * 0.72f} {top - height * 0.3f} C{x + length * 0.9f} {top - height * 0.3f} {x + length} {top + height * 0.2f} {x + length * 0.94f} {top + height * 0.6f} C{x + length * 0.92f} {top + height * 0.2f} {x + length * 0.78f} {top + height * 0.3f} {x + length * 0.86f} {top + height}";
            water += $" {crest}";
            // Swapping the L for an M starts a new line at each crest, so no foam is drawn across
            // the troughs.
            foam += $" M{crest[1..]}"; // along the whole of it, up to where it breaks
        }

        // Closes the shape 400 beyond the right side and 10 below the bottom, where its straight
        // edges cannot be seen.
        canvas.Shape($"{water} L{Width + 400} {top + height} L{Width + 400} {Height + 10} Z", light, dark, dark);
        canvas.Stroke(foam, SKColors.White.WithAlpha(220), height * 0.13f);
    }

    static void Wood(SKCanvas canvas)
    {
        var chance = new Random(4);
        // Eight planks of 88, each followed by a gap of 2 for the seam.
        for (var y = 0; y < Height; y += 90)
        {
            // Lies between 0.8 and 1.2 and is held to 1 below, so about half of the planks keep
            // the full colour and the others are darker.
            var tone = 0.8f + chance.NextSingle() * 0.4f;
            canvas.FillDown(
                SKRect.Create(0, y, Width, 88),
                0,
                Palette.Of(0x6A4020).Darker(Math.Min(1, tone)),
                Palette.Of(0x3E2210).Darker(Math.Min(1, tone))
            );
            // The grain begins and ends outside the picture, and only its bends are random. The
            // ends lie 8 to 78 down the plank, within its 88.
            for (var i = 0; i < 6; i++)
                canvas.Stroke(
                    $"M-10 {y + 8 + i * 14} C300 {y + chance.Next(0, 30) + i * 11} 900 {y + chance.Next(0, 30) + i * 11} 1290 {y + 8 + i * 14}",
                    Palette.Of(0x1E0E06).WithAlpha(90),
                    2
                );
        }
    }

    static void Paper(SKCanvas canvas, SKRect area)
    {
        // The shadow goes under the paper and a little down and to the right, so that the sheet
        // seems to lie on the wood.
        canvas.Glow(SKRect.Create(area.Left + 4, area.Top + 10, area.Width, area.Height), 6, SKColors.Black.WithAlpha(190), 10);
        canvas.FillDown(area, 5, Palette.Of(0xF0DCA8), Palette.Of(0xD8BC80), Palette.Of(0xB8945A));
        var chance = new Random(6);
        for (var i = 0; i < 46; i++)
        {
            // Three draws for each stain, always in this order; the size is half its width and its
            // full height.
            var (x, y, size) = (
                area.Left + chance.NextSingle() * area.Width,
                area.Top + chance.NextSingle() * area.Height,
                chance.Next(20, 90)
            );
            canvas.Glow(SKRect.Create(x - size, y - size / 2f, size * 2, size), size / 2f, Palette.Of(0x8A5A24).WithAlpha(22), size * 0.3f);
        }

        canvas.LineGlow(area, 5, Palette.Of(0x6A3E14).WithAlpha(170), 16, 10);
        canvas.Line(SKRect.Inflate(area, -12, -12), 2, Ink.WithAlpha(150), 2);
        canvas.Line(SKRect.Inflate(area, -18, -18), 2, Ink.WithAlpha(110), 1.2f);
    }

    /// <summary>
    /// Rays at equal angles, the first pointing straight down, as the sine goes to x. With 32 rays
    /// every fourth is red, which is one each 45 degrees. A length of 1400 carries them past the
    /// farthest corner from the centres used here, which is less than 1240 away.
    /// </summary>
    static void Winds(SKCanvas canvas, float x, float y, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            canvas.Stroke($"M{x} {y} L{x + sin * 1400} {y + cos * 1400}", (i % 4 == 0 ? Palette.Of(0x9A2A1E) : Ink).WithAlpha(34), 1.4f);
        }
    }

    /// <summary>An island with its shore drawn three times, as the old engravers did.</summary>
    static void Coast(SKCanvas canvas, float x, float y, float size, int seed)
    {
        var chance = new Random(seed);
        // Six waves round the shore, with 2 to 7 bulges, the finer ones lower. Their heights add
        // up to less than 0.8, so the radius never sinks to zero and the outline does not cross
        // itself. The array is needed: without it each point of the shore would draw new random
        // numbers and the line would fall to pieces.
        var waves = Enumerable
            .Range(2, 6)
            .Select(count => (Count: count, Height: chance.NextSingle() * 0.5f / count, Turn: chance.NextSingle() * MathF.Tau))
            .ToArray();
        // The outline at a multiple of the island's size. All its calls read the same waves, so
        // the outer lines follow the shore.
        string Shore(float reach)
        {
            var points = Enumerable
                .Range(0, 90)
                .Select(i =>
                {
                    // Ninety points, one every 4 degrees, with the height pressed to 0.72 of the
                    // width.
                    var angle = i * MathF.Tau / 90;
                    var far = size * reach * (1 + waves.Sum(wave => wave.Height * MathF.Sin(wave.Count * angle + wave.Turn)));
                    return $"{x + far * MathF.Cos(angle)} {y + far * 0.72f * MathF.Sin(angle)}";
                });
            return $"M{string.Join(" L", points)} Z";
        }

        canvas.Shape(Shore(1), Palette.Of(0xD8C478), Palette.Of(0xA89850));
        foreach (var (reach, alpha) in (ReadOnlySpan<(float, byte)>)[(1, 220), (1.09f, 110), (1.17f, 60)])
            canvas.Stroke(Shore(reach), Ink.WithAlpha(alpha), reach > 1 ? 1.4f : 2.6f);
        // The number of hills grows with the island: a size of 96 gives 9, one of 210 gives 20.
        // They draw from the generator after the waves, so a change to the waves moves the hills
        // too.
        for (var i = 0; i < size / 11; i++)
        {
            var (left, top) = (x + (chance.NextSingle() - 0.5f) * size, y + (chance.NextSingle() - 0.5f) * size * 0.6f);
            canvas.Stroke(
                $"M{left - 8} {top + 8} L{left} {top - 5} L{left + 8} {top + 8} M{left} {top - 5} L{left + 3} {top + 8}",
                Ink.WithAlpha(190),
                1.8f
            );
        }
    }

    static void Serpent(SKCanvas canvas)
    {
        const string body =
            "M1090 420 C1100 380 1130 380 1136 414 M1142 420 C1150 374 1184 376 1190 416 M1196 420 C1204 364 1216 350 1222 336";
        // The same line twice, 15 wide in ink and then 10 in colour, leaves an outline of 2.5 on
        // each side.
        canvas.Stroke(body, Ink, 15);
        canvas.Stroke(body, MapescoSymbols.Sea, 10);
        canvas.Shape(
            "M1210 340 C1208 318 1226 306 1244 314 L1262 326 L1240 334 C1236 344 1220 348 1210 340 Z",
            MapescoSymbols.Sea,
            MapescoSymbols.DeepSea
        );
        canvas.Ball(1232, 321, 3.5f, Ink);
        // Drawn last, so the ripples cross the lower ends of the coils and the body seems to rise
        // from the water.
        canvas.Stroke("M1078 424 q14 -9 28 0 t28 0 t28 0 t28 0 t28 0", Ink.WithAlpha(180), 2.5f);
    }

    static void Lamp(SKCanvas canvas, float x, float y)
    {
        // The halo is placed in the picture's coordinates, while the lamp itself is drawn around
        // x, y after the shift.
        canvas.Glow(SKRect.Create(x - 150, y - 150, 300, 300), 150, Palette.Of(0xFFC04A).WithAlpha(70), 50);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Glow(SKRect.Create(-44, 96, 100, 22), 11, SKColors.Black.WithAlpha(150), 8);
        canvas.Shape(
            "M-40 108 C-44 84 -24 78 0 78 C24 78 44 84 40 108 Z M-22 62 L22 62 L28 82 L-28 82 Z",
            Palette.Of(0xFFE8A0),
            Palette.Of(0xC08A2A),
            Palette.Of(0x5A3410)
        );
        // The glass lets a little show through, and the flame is painted after it so that it keeps
        // its full brightness.
        canvas.Shape(
            "M-24 62 C-44 30 -34 0 -18 -20 L18 -20 C34 0 44 30 24 62 Z",
            Palette.Of(0xFFF8D0).WithAlpha(230),
            Palette.Of(0xFFD060).WithAlpha(210)
        );
        canvas.Shape("M0 -8 C12 14 16 28 12 42 C8 56 -8 56 -12 42 C-16 28 -8 18 0 -8 Z", Palette.Of(0xFFFBE0), Palette.Of(0xFFA01E));
        canvas.Shape("M-22 -30 L22 -30 L18 -18 L-18 -18 Z M-10 -46 L10 -46 L16 -30 L-16 -30 Z", Palette.Of(0xFFE8A0), Palette.Of(0x8A5A1A));
        canvas.Stroke("M-22 -30 C-34 -76 34 -76 22 -30", Palette.Of(0x8A5A1A), 4);
        canvas.Stroke("M-28 8 C-34 26 -32 40 -24 54", SKColors.White.WithAlpha(180), 4);
        canvas.Restore();
    }

    static void Coins(SKCanvas canvas)
    {
        // A heap that has slid apart: it lies on the table, so each is seen a little from the side.
        var chance = new Random(7);
        canvas.Glow(SKRect.Create(2, 586, 172, 44), 22, SKColors.Black.WithAlpha(150), 10);
        // Rows of 3 to 8 coins, 33 in all, from back to front, so nearer coins overlap those
        // behind.
        for (var row = 0; row < 6; row++)
        for (var i = 0; i < 3 + row; i++)
        {
            // Centres each row on 86 before the random shift: the three coins of row 0 stand at
            // -21, 0 and 21 from there.
            var (x, y) = (86 + (i - (2 + row) / 2f) * 21 + chance.Next(-5, 6), 556 + row * 13 + chance.Next(-3, 4));
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(chance.Next(-24, 25));
            // Set after the turn, so the coin is flattened first and its oval then tilted.
            canvas.Scale(1, 0.62f);
            // The same disc in a darker tone, 5 lower, shows below the face as the coin's
            // thickness.
            canvas.Fill(SKRect.Create(-14, -9, 28, 28), 14, Palette.Of(0x7A4A08));
            canvas.FillDown(SKRect.Create(-14, -14, 28, 28), 14, Palette.Of(0xFFF0A8), Palette.Of(0xF4B83A), Palette.Of(0xC07E16));
            canvas.Line(SKRect.Create(-10, -10, 20, 20), 10, Palette.Of(0xA86A10), 1.8f);
            canvas.Star(0, 0, 5, 6.5f, 2.8f, Palette.Of(0xB0700E));
            canvas.Restore();
        }
    }

    static void Spyglass(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(1174, 560);
        canvas.RotateDegrees(-36);
        canvas.Glow(SKRect.Create(-92, 6, 190, 30), 14, SKColors.Black.WithAlpha(150), 8);
        // Shared by the pieces below, which are listed from back to front: the tubes widen towards
        // the lens, and the two short brass bands come last to hide the joints near 17 and -38.
        SKColor[] leather = [Palette.Of(0xB05A3A), Palette.Of(0x7A2E1E), Palette.Of(0x3E120C)],
            brass = [Palette.Of(0xFFF0B0), Palette.Of(0xD89A2E), Palette.Of(0x7A4A12)];
        foreach (
            var (left, right, half, colors) in (ReadOnlySpan<(float, float, float, SKColor[])>)
                [
                    (-96, -36, 14, brass),
                    (-40, 20, 19, leather),
                    (14, 84, 25, leather),
                    (78, 98, 29, brass),
                    (10, 20, 27, brass),
                    (-44, -34, 21, brass),
                ]
        )
            canvas.Shape($"M{left} {-half} L{right} {-half} L{right} {half} L{left} {half} Z", colors);
        canvas.Shape("M98 -27 C106 -16 106 16 98 27 Z", Palette.Of(0xD8FFF8), MapescoSymbols.Sea);
        canvas.Restore();
    }

    /// <summary>Warm from the left, dark to the right.</summary>
    static void Light(SKCanvas canvas, float strength)
    {
        // Clear near the lamp and darker with distance. The radius of 1350 goes beyond the
        // farthest corner, about 1263 away, so the full dark of the last stop is not reached
        // there. A strength of 0.8 turns the alphas 60 and 150 into 48 and 120; above 1.7 the
        // second would no longer fit a byte.
        using var dark = SKShader.CreateRadialGradient(
            new SKPoint(120, 220),
            1350,
            [
                Palette.Of(0x1E1020).WithAlpha(0),
                Palette.Of(0x1E1020).WithAlpha((byte)(60 * strength)),
                Palette.Of(0x140A18).WithAlpha((byte)(150 * strength)),
            ],
            [0, 0.55f, 1],
            SKShaderTileMode.Clamp
        );
        // Dithering breaks up the bands that so wide and faint a gradient would otherwise show.
        using var shade = new SKPaint { Shader = dark, IsDither = true };
        canvas.DrawRect(0, 0, Width, Height, shade);
        // This Lamp is a type and not the method above. Its light is centred close to where Table
        // puts the painted lamp, at 96, 176, so the two should be moved together.
        new Lamp(110, 190, 620, Palette.Of(0xFFA040)).Paint(canvas, (byte)(46 * strength), isDark: true);
    }
}
