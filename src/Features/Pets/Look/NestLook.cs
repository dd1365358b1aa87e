/*
 * Paints eggs, their shells and cracks, the straw nests, and the house corners behind them. An
 * egg's id is read into element and level, and PaintEgg draws both the whole egg and the broken
 * halves from it, so they match. Place picks a corner and hands its painter to Framed, which adds
 * shadow, rounded clip and gold edge. Dark and Magic have the size of a corner and are inset to
 * lie within its edge. The canvas measures y downwards, and later strokes cover earlier ones, so
 * the order inside a painter matters.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>Eggs, nests, and the corners of the house in which they stand.</summary>
static class NestLook
{
    /// <summary>
    /// The size of a corner and of what is laid over it. The painters also use bare numbers that
    /// fit it, such as 250 for the width, so a change here has to be carried into them.
    /// </summary>
    const float Wide = 250,
        High = 330;

    /// <summary>
    /// An element other than these three gets the last colour instead of failing.
    /// </summary>
    public static SKColor ColorOf(string element) =>
        Palette.Of(
            element switch
            {
                Pets.Blue => 0x5AA9F0,
                Pets.Red => 0xF0743E,
                Pets.Green => 0x6CBF5B,
                _ => 0xA98BE0,
            }
        );

    /// <summary>What lies there lies in the light of its element.</summary>
    public static Sprite Ground(string element) => Look.LightOf(ColorOf(element).Darker(0.5f));

    /// <summary>There is room for all that a pet can have.</summary>
    public static Sprite Stars(int level) => Look.Get($"pet stars {level}", () => new Sprite(17 * Pets.MostLevel, 17, canvas =>
            {
                // The picture keeps its full width and fills from the left: level 2 puts stars at
                // 8.5 and 25.5 and leaves the rest empty. A level above Pets.MostLevel would run
                // past the right side.
                for (var star = 0; star < level; star++)
                    canvas.Emoji("⭐", 8.5f + star * 17, 8.5f, 15);
            }));

    public static Sprite Egg(string id) => Look.Get($"egg {id}", () => new Sprite(130, 160, canvas => PaintEgg(canvas, id)) { Margin = 4 });

    /// <summary>Half of a broken shell.</summary>
    public static Sprite Shell(string id, bool isTop) => Look.Get($"shell {id} {isTop}", () => new Sprite(130, 160, canvas =>
            {
                // The jagged line is the same for both halves, and only the closing side differs:
                // above the egg at -10 for the top, below it at 170 for the bottom. So the two
                // halves meet tooth to tooth without a gap.
                var end = isTop ? -10 : 170;
                using var part = SKPath.ParseSvgPathData(
                    $"M-10 {end}L-10 84L4 72L22 94L40 72L58 94L76 72L94 94L112 72L130 94L140 84L140 {end}Z"
                );
                // The clip has to come before the egg, for it cuts only what is painted after it.
                canvas.ClipPath(part, antialias: true);
                PaintEgg(canvas, id);
            }) { Margin = 4 });

    /// <summary>
    /// As large as an egg, so it can lie over one without being moved. It depends on no id and
    /// serves eggs of every element and level.
    /// </summary>
    public static Sprite Crack =>
        Look.Get("egg crack", static () =>
            new Sprite(130, 160, static canvas =>
                canvas.Stroke("M14 78L29 92L46 74L63 92L80 74L97 92L114 74M64 90L58 56L68 44", Palette.Of(0x2B1B3F), 3.5f)
            )
        );

    /// <summary>A bowl of straw. Its front edge lies before the egg.</summary>
    public static Sprite Nest(string element, bool isFront) => Look.Get($"nest {element} {isFront}", () => new Sprite(200, 96, canvas =>
            {
                // No element at all has a colour of its own. It is tested first because the switch
                // would give it the colour of the last arm.
                var color =
                    element.Length == 0
                        ? Palette.Of(0x9A8A78)
                        : Palette.Of(
                            element switch
                            {
                                Pets.Blue => 0x6FA8DC,
                                Pets.Red => 0xD9824B,
                                _ => 0x8DB255,
                            }
                        );
                canvas.Shape(
                    isFront
                        ? "M6 26C40 56 160 56 194 26C198 74 150 92 100 92C50 92 2 74 6 26Z"
                        : "M6 26C40 -6 160 -6 194 26C160 56 40 56 6 26Z",
                    color.Darker(isFront ? 0.5f : 0.26f)
                );
                // Front and back start from the same seed and take five numbers for a strand, so
                // their first 60 strands share x, length and depth and differ in where the rim
                // puts them.
                var chance = new Random(11);
                using var straw = new SKPaint
                {
                    IsAntialias = true,
                    StrokeWidth = 4.5f,
                    StrokeCap = SKStrokeCap.Round,
                    Style = SKPaintStyle.Stroke,
                };
                for (var i = 0; i < (isFront ? 150 : 60); i++)
                {
                    // A strand starts between 6 and 156 and is 22 to 52 long. Depth, from 0 to 1,
                    // sets both its height on the rim and its shade.
                    var (x, wide, depth) = (6 + chance.NextSingle() * 150, 22 + chance.NextSingle() * 30, chance.NextSingle());
                    straw.Color = color.Darker(0.62f + (1 - depth) * 0.38f).Lighter(chance.NextSingle() * 0.3f);
                    var tilt = chance.NextSingle() * 8 - 4;
                    // The line stops at 194, where the bowl ends, though the height is still taken
                    // at the full x + wide. The tilt is taken off one end and added to the other,
                    // so the strand slants about its place.
                    canvas.DrawLine(x, Rim(x, depth) - tilt, Math.Min(194, x + wide), Rim(x + wide, depth) + tilt, straw);
                }

                // Gives the height of the straw at x. At both ends bow is 0 and the two rims
                // almost meet, at 24 and 26. In the middle bow is 1: the front hangs from 42 at
                // depth 0 to 82 at depth 1, and the back rises to between 7 and 15. The clamp is
                // for strands that end past 200, which would turn the bow the other way.
                float Rim(float x, float depth)
                {
                    var bow = MathF.Sin(MathF.PI * Math.Clamp(x / 200, 0, 1));
                    return isFront ? 24 + (18 + depth * 40) * bow : 26 - (19 - depth * 8) * bow;
                }
            }) { Margin = 8 });

    /// <summary>
    /// A corner of the house. Those for everybody are at the window and by the stove, in turns; with a VIP level there is a cushion, and
    /// with a high one the clouds.
    /// </summary>
    public static Sprite Place(int level, int hole) =>
        level switch
        {
            >= 4 => Framed("sky", PaintSky),
            > 0 => Framed("cushion", PaintCushion),
            _ => hole % 2 == 0 ? Framed("window", PaintWindow) : Framed("stove", PaintStove),
        };

    /// <summary>Lies over a corner that is closed.</summary>
    public static Sprite Dark =>
        Look.Get("nest dark", static () =>
            new Sprite(Wide, High, static canvas =>
                canvas.Fill(SKRect.Create(9, 9, Wide - 18, High - 18), 25, Palette.Of(0x120B33).WithAlpha(185))
            )
        );

    /// <summary>Lies over one in which eggs hatch at once.</summary>
    public static Sprite Magic => Look.Get("nest magic", static () => new Sprite(Wide, High, static canvas =>
            {
                // The inset of 9 is the frame's 4 and its edge's 5, and the radius of 25 is 30
                // less that 5. The clip keeps the rays off the gold.
                using var round = new SKRoundRect(SKRect.Create(9, 9, Wide - 18, High - 18), 25);
                canvas.ClipRoundRect(round, antialias: true);
                canvas.Rays(Wide / 2, 190, 16, 380, 0.08f, Palette.PaleGold.WithAlpha(90));
                foreach (
                    var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                        [(40, 96, 9), (206, 110, 11), (30, 214, 7), (220, 206, 8), (74, 70, 6), (176, 76, 7)]
                )
                    canvas.Star(x, y, 4, size, size / 3, Palette.Of(0xFFF6D0));
            }));

    /// <summary>
    /// The name alone is the key, so a painter may depend on nothing else, and two painters need
    /// two names. Painters need not heed the rounded corners, since the clip cuts what they paint
    /// beyond them.
    /// </summary>
    static Sprite Framed(string name, Action<SKCanvas> paint) => Look.Get($"nest place {name}", () => new Sprite(Wide, High, canvas =>
            {
                var area = SKRect.Create(4, 4, Wide - 8, High - 8);
                // The shadow lies 6 lower than the frame and is painted before the clip, which
                // would hide it.
                canvas.Glow(SKRect.Create(4, 10, Wide - 8, High - 8), 30, SKColors.Black.WithAlpha(150), 6);
                canvas.Save();
                using (var round = new SKRoundRect(area, 30))
                    canvas.ClipRoundRect(round, antialias: true);
                paint(canvas);
                // Lifts the clip, so that the gold edge is drawn whole and covers the seam of the
                // picture.
                canvas.Restore();
                canvas.GoldEdge(area, 30, 5);
            }) { Margin = 14 });

    /// <summary>
    /// Goes from far to near: wall, sky, hills, window frame, curtains, rod, board.
    /// </summary>
    static void PaintWindow(SKCanvas canvas)
    {
        Wall(canvas, 0x7E5BB5, 0x4A3282);
        var pane = SKRect.Create(45, 42, 160, 150);
        canvas.FillDown(pane, 20, Palette.Of(0x1B2C6E), Palette.Of(0x5C6FC4), Palette.Of(0xF2A7B8));
        canvas.Glow(SKRect.Create(142, 62, 36, 36), 18, Palette.Of(0xFFF2B8), 9);
        canvas.Fill(SKRect.Create(144, 64, 32, 32), 16, Palette.Of(0xFFF6D0));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(66, 70), (92, 56), (112, 84), (70, 108), (186, 118)])
            canvas.Star(x, y, 4, 5, 1.6f, SKColors.White);
        // The hills are 60 tall whatever their height above the sill, so the first one reaches
        // from 158 to 218 and hangs 26 below the pane.
        foreach (var (x, width, height) in (ReadOnlySpan<(float, float, float)>)[(50, 60, 34), (96, 74, 24), (150, 54, 40)])
            canvas.Fill(SKRect.Create(x, 192 - height, width, 60), 20, Palette.Of(0x33457F));
        // Covers the feet of the hills below the sill at 192, and so has to follow them.
        canvas.Fill(SKRect.Create(45, 192, 160, 60), 0, Palette.Of(0x5D4094));
        canvas.Line(pane, 20, Palette.Of(0xF3DDB8), 9);
        canvas.Fill(SKRect.Create(122, 42, 6, 150), 0, Palette.Of(0xF3DDB8));
        canvas.Fill(SKRect.Create(45, 114, 160, 6), 0, Palette.Of(0xF3DDB8));
        // One curtain is drawn twice. A side of -1 mirrors it about its own x, so the left one
        // spans 16 to 94 and the right one 156 to 234.
        foreach (var (x, side) in (ReadOnlySpan<(float, int)>)[(30, 1), (220, -1)])
        {
            canvas.Save();
            canvas.Translate(x, 26);
            canvas.Scale(side, 1);
            canvas.Shape("M-14 0L64 0C60 60 40 110 4 170L-14 172Z", Palette.Of(0xFF9BB0), Palette.Of(0xD9567A));
            canvas.Stroke("M18 4C20 60 12 110 -4 160M40 4C40 50 28 96 8 140", Palette.Of(0xB23E62).WithAlpha(150), 3);
            canvas.Restore();
        }

        // Comes after the curtains to hide their upper ends, which start at 26, behind the rod
        // that reaches down to 28.
        canvas.FillDown(SKRect.Create(18, 16, 214, 12), 6, Palette.PaleGold, Palette.Of(0xB67A22));
        Board(canvas, 0xD9A066);
    }

    static void PaintStove(SKCanvas canvas)
    {
        Wall(canvas, 0x8E4A44, 0x4E2436);
        // The seed keeps the shades of the bricks the same at each painting.
        var chance = new Random(3);
        // Bricks of 44 by 22 stand 48 and 26 apart, and the wall shows through the gaps of 4 as
        // mortar. Odd rows start at -24, half a step to the left, and the frame's clip cuts the
        // overhang.
        for (var row = 0; row < 10; row++)
        for (var x = row % 2 * -24; x < 250; x += 48)
            canvas.Fill(SKRect.Create(x + 2, row * 26 + 2, 44, 22), 5, Palette.Of(0xB8604E).Darker(0.72f + chance.NextSingle() * 0.3f));
        canvas.Glow(SKRect.Create(40, 70, 170, 150), 70, Palette.Of(0xFF9A2E).WithAlpha(150), 26);
        canvas.Shape("M48 236L48 120C48 70 202 70 202 120L202 236Z", Palette.Of(0x3A1A22), Palette.Of(0x180A12));
        // The order is that of the layers: the later, brighter flames lie before the earlier ones.
        // A flame's outline is 96 tall from its foot at 0, so the size 1.25 makes it 120 and its
        // tip ends at 112, still under the arch. The last one is only about 58 tall.
        foreach (
            var (x, size, color) in (ReadOnlySpan<(float, float, uint)>)
                [
                    (88, 0.9f, 0xF2541B),
                    (162, 0.85f, 0xF2541B),
                    (125, 1.25f, 0xFF8A1F),
                    (106, 0.7f, 0xFFC63A),
                    (146, 0.72f, 0xFFC63A),
                    (125, 0.6f, 0xFFF0A0),
                ]
        )
        {
            canvas.Save();
            canvas.Translate(x, 232);
            canvas.Scale(size);
            canvas.Shape(
                "M0 0C-34 -4 -34 -44 -12 -64C-12 -48 0 -50 2 -96C26 -66 36 -14 0 0Z",
                Palette.Of(color).Lighter(0.2f),
                Palette.Of(color)
            );
            canvas.Restore();
        }

        // Follows the flames, so the rim of the opening lies over whatever touches it.
        canvas.Stroke("M48 236L48 120C48 70 202 70 202 120L202 236", Palette.Of(0xE8C08A), 10);
        canvas.FillDown(SKRect.Create(22, 52, 206, 18), 6, Palette.Of(0xF0D2A0), Palette.Of(0xA8743E));
        canvas.Emoji("🕯️", 52, 36, 34);
        canvas.Emoji("🪴", 198, 34, 38);
        Board(canvas, 0xB9744A);
    }

    static void PaintCushion(SKCanvas canvas)
    {
        Wall(canvas, 0x2F8C8A, 0x164E63);
        for (var x = 0; x < 10; x++)
            canvas.Fill(SKRect.Create(x * 28, 0, 12, 250), 0, SKColors.White.WithAlpha(16));
        foreach (var x in (ReadOnlySpan<float>)[16, 184])
        {
            var picture = SKRect.Create(x, 88, 50, 50);
            canvas.FillDown(picture, 8, Palette.Of(0xBFE9FF), Palette.Of(0xFFE7C2));
            canvas.Emoji("🐾", picture.MidX, picture.MidY, 28);
            canvas.GoldEdge(picture, 8, 4);
        }

        // The cushion reaches down to 262, but the board, painted last, begins at 246 and hides
        // its lowest part.
        canvas.Shape(
            "M24 226C10 176 40 160 125 162C210 160 240 176 226 226C236 262 190 262 125 262C60 262 14 262 24 226Z",
            Palette.Of(0xFFB2D0),
            Palette.Of(0xC93F7C)
        );
        canvas.Stroke("M40 206C90 222 160 222 210 206M125 168L125 214", Palette.Of(0xA32A60).WithAlpha(130), 3);
        foreach (var x in (ReadOnlySpan<float>)[22, 228])
            canvas.Ball(x, 186, 9, Palette.Gold);
        Board(canvas, 0xC98F5A);
    }

    /// <summary>
    /// Has no board, for the clouds at the foot take its place.
    /// </summary>
    static void PaintSky(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0x3D7FE0), Palette.Of(0x9AD4FF), Palette.Of(0xFFE9F4));
        canvas.Rays(190, 54, 14, 380, 0.06f, SKColors.White.WithAlpha(60));
        canvas.Glow(SKRect.Create(164, 28, 52, 52), 26, Palette.Of(0xFFF2A8), 8);
        // The radii are 9 apart and the line is 9 wide, so the bands touch without a gap. They are
        // whole circles around a point 200 down; the clouds painted later cover much of the lower
        // part.
        foreach (
            var (radius, color) in (ReadOnlySpan<(float, uint)>)
                [(116, 0xFF7A7A), (107, 0xFFC25A), (98, 0xFFF08A), (89, 0x8FE08A), (80, 0x8AB8FF)]
        )
        {
            using var line = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 9,
                Color = Palette.Of(color).WithAlpha(170),
            };
            canvas.DrawCircle(100, 200, radius, line);
        }

        // The seed fixes the clouds. Each takes its numbers in the order size, x, y, and another
        // order would give another sky.
        var chance = new Random(8);
        for (var i = 0; i < 26; i++)
        {
            var size = 46 + chance.NextSingle() * 40;
            canvas.Glow(
                SKRect.Create(chance.NextSingle() * 260 - 40, 206 + chance.NextSingle() * 90, size, size * 0.7f),
                size * 0.35f,
                SKColors.White.WithAlpha(225),
                4
            );
        }
    }

    static void Wall(SKCanvas canvas, uint top, uint foot) =>
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(top), Palette.Of(foot));

    /// <summary>On which the nest stands.</summary>
    static void Board(SKCanvas canvas, uint wood)
    {
        // Runs to 336, a little past the picture's foot at 330, so no gap is left there.
        canvas.FillDown(SKRect.Create(0, 246, Wide, 90), 0, Palette.Of(wood), Palette.Of(wood).Darker(0.55f));
        canvas.Fill(SKRect.Create(0, 246, Wide, 5), 0, SKColors.White.WithAlpha(90));
        canvas.Stroke("M0 276L250 276M0 304L250 304", SKColors.Black.WithAlpha(50), 2);
    }

    /// <summary>
    /// Paints on a field of 130 by 160, on which the halves of Shell and the line of Crack also
    /// rely. An egg of the highest level gets a shell colour of its own.
    /// </summary>
    static void PaintEgg(SKCanvas canvas, string id)
    {
        var (element, level) = Pets.Read(id);
        var color = ColorOf(element);
        using var shape = SKPath.ParseSvgPathData("M65 4C100 4 126 58 126 98C126 134 100 156 65 156C30 156 4 134 4 98C4 58 30 4 65 4Z");
        canvas.Round(shape, Palette.Of(level == Pets.MostLevel ? 0xFFE08Au : 0xFFF6E4u), 45, 40, 150);
        canvas.Save();
        // The band and the outer dots run over the sides, and this trims them to the egg.
        canvas.ClipPath(shape, antialias: true);
        canvas.Stroke("M-10 66L0 84L18 64L36 84L54 64L72 84L90 64L108 84L126 64L140 84", color, 13);
        // Dots stand 27 apart from 6 to 114, every second one 10 lower.
        for (var i = 0; i < 5; i++)
            canvas.Fill(SKRect.Create(6 + i * 27, 108 + i % 2 * 10, 16, 16), 8, color.Lighter(0.2f));
        canvas.Glow(SKRect.Create(30, 18, 30, 44), 15, SKColors.White.WithAlpha(150), 6);
        // The gloss would make a star look as if it were not earned yet.
        for (var i = 0; i < level; i++)
            canvas.Star(65 + (i - (level - 1) / 2f) * 26, 40, 5, 12, 5, Palette.Of(0xF5A800));
        canvas.Restore();
        // Drawn after the clip is lifted, since half the width of the line lies outside the shape.
        canvas.Edge(shape, color);
    }
}
