/*
 * Paints the two backdrops of the title, 1280 by 720, and the small chalk pictures that hang over
 * the second one. Picture chooses Drawn for free games and Lesson otherwise; both paint from back
 * to front, so the order of calls decides what covers what, and both end with Plank. Drawings
 * holds paths, colours and places, Drawing turns one entry into a sprite, and ExampleTitle.Build
 * hangs them on the wall.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The schoolroom in the forenoon, and the same with its walls covered in drawings.</summary>
static class ExampleRoom
{
    /// <summary>
    /// Most furniture stands at fixed numbers chosen for this size, such as the map at x 1098, so
    /// changing these two stretches wall and floor but leaves the rest where it is.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The middle tone of the board in Drawn. ExampleTheme writes the same green again as Heart, so
    /// a change here does not reach the palette.
    /// </summary>
    static readonly SKColor Board = Palette.Of(0x2F6A4C);

    /// <summary>
    /// The flag is part of the key, which keeps the two backdrops apart under separate names.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Example room {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Drawn : Lesson));

    /// <summary>
    /// Wall, lower wall and rail come first, then what hangs on them, then the floor, and the desk
    /// last because it stands on the floor.
    /// </summary>
    static void Lesson(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xF8EFC8), Palette.Of(0xE8D49A), Palette.Of(0xC8A868));
        // Reaches down to 730, but the floor painted later covers it from 590 on.
        canvas.FillDown(SKRect.Create(0, 430, Width, 300), 0, Palette.Of(0x8AB090), Palette.Of(0x5A8468));
        canvas.FillDown(SKRect.Create(0, 424, Width, 10), 0, Palette.Of(0xB07838), Palette.Of(0x5A3A1E));
        Window(canvas);
        Map(canvas, 1098, 136);
        Shelf(canvas, 1098, 330);
        canvas.FillDown(SKRect.Create(0, 590, Width, 140), 0, Palette.Of(0xB8824A), Palette.Of(0x6A4220));
        // Eighteen seams, at x 0 to 1258, each leaning 30 to the left on its way down.
        for (var x = 0; x < Width; x += 74)
            canvas.Stroke($"M{x} 590 L{x - 30} 720", Palette.Of(0x5A3A1E).WithAlpha(120), 2);
        Desk(canvas);
        // The sunbeam starts inside the window and widens to the floor. Plus adds its light to
        // what is already painted, so it has to follow the desk and the shelf; the plank comes
        // after it and stays unlit.
        using var path = SKPath.ParseSvgPathData("M40 120 L190 130 L760 720 L180 720 Z");
        using var shader = Brushes.Downward(
            SKRect.Create(0, 120, 1, 560),
            Palette.Of(0xFFFCE0).WithAlpha(110),
            Palette.Of(0xFFFCE0).WithAlpha(0)
        );
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        using var sun = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        canvas.DrawPath(path, sun);
        Plank(canvas);
    }

    static void Drawn(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2A5E46), Board, Palette.Of(0x18382A));
        // The fixed seed gives the same smears at each painting. Every smear takes two numbers,
        // first for x and then for y, so another call in between would move the ones that follow.
        var chance = new Random(8);
        for (var i = 0; i < 26; i++)
            canvas.Glow(
                SKRect.Create(chance.NextSingle() * Width - 80, 70 + chance.NextSingle() * 560, 220, 24),
                12,
                SKColors.White.WithAlpha(14),
                12
            );
        ExampleSymbols.Draw(
            canvas,
            "M20 600 C60 560 100 590 140 570 C170 556 190 580 210 574 M1080 590 C1120 560 1160 600 1200 570 C1230 552 1260 580 1290 566",
            Palette.Of(0x9AF0A0),
            5
        );
        // The remainder by 3 picks the colour: 24, 150 and 1170 leave 0 and turn pink, while 64,
        // 1100 and 1250 leave 1 or 2 and turn yellow, so the colours alternate along the row.
        foreach (var x in (float[])[24, 64, 150, 1100, 1170, 1250])
            ExampleSymbols.Draw(
                canvas,
                $"M{x} 606 l0 -26 M{x} 580 c-14 -14 -4 -22 0 -10 c4 -12 14 -4 0 10",
                x % 3 < 1 ? Palette.Of(0xFF9AB0) : Palette.Of(0xFFF0A0),
                3.5f
            );
        Plank(canvas);
    }

    /// <summary>What the drawings are that begin to move: a picture for each, and where it hangs.</summary>
    public static readonly (string Way, uint Color, float X, float Y)[] Drawings =
    [
        (
            "M0 -46 C26 -20 24 14 16 34 L-16 34 C-24 14 -26 -20 0 -46 Z M-16 16 L-32 40 L-14 34 M16 16 L32 40 L14 34 M-6 38 L0 60 L6 38 M-8 -8 a8 8 0 1 0 16 0 a8 8 0 1 0 -16 0",
            0xFFF0A0,
            -556,
            170
        ),
        (
            "M-40 0 C-20 -34 24 -30 40 0 C24 30 -20 34 -40 0 Z M40 0 L62 -20 L62 20 Z M-22 -6 a4 4 0 1 0 8 0 a4 4 0 1 0 -8 0 M-4 -12 C4 -4 4 6 -4 14",
            0x8AE0FF,
            -556,
            -20
        ),
        (
            "M-30 0 a30 30 0 1 0 60 0 a30 30 0 1 0 -60 0 M0 -42 L0 -56 M0 42 L0 56 M-42 0 L-56 0 M42 0 L56 0 M-30 -30 L-40 -40 M30 30 L40 40 M30 -30 L40 -40 M-30 30 L-40 40 M-10 -6 l0 4 M10 -6 l0 4 M-12 8 C-4 16 4 16 12 8",
            0xFFD04A,
            556,
            170
        ),
        (
            "M-34 34 L-34 -6 L0 -38 L34 -6 L34 34 Z M-10 34 L-10 8 L10 8 L10 34 M16 -24 L16 -42 L26 -42 L26 -14 M20 -48 C14 -58 30 -62 24 -72",
            0xFF9AB0,
            556,
            10
        ),
    ];

    /// <summary>
    /// The number is an index into Drawings and has to lie within it. Build takes its numbers from
    /// the table itself, so a new row there needs no change here.
    /// </summary>
    public static Sprite Drawing(int number) => Look.Get($"Example drawing {number}", () => new Sprite(150, 150, canvas =>
            {
                // The paths are written around (0, 0), and this moves that point to the middle of
                // the 150 square. A path has 75 units each way; the smoke of the house, at -72,
                // already comes within 3 of the top.
                canvas.Translate(75, 75);
                ExampleSymbols.Draw(canvas, Drawings[number].Way, Palette.Of(Drawings[number].Color), 4.5f);
            }));

    static void Window(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(14, 100, 176, 290), 5, Palette.Of(0xFFFDF4), Palette.Of(0xD8CCB0));
        canvas.FillDown(SKRect.Create(28, 114, 148, 262), 2, Palette.Of(0x8AD0FF), Palette.Of(0xE8F8FF));
        // The hills close at 376, the lower edge of the glass, and keep to its sides at 28 and
        // 176.
        canvas.Shape(
            "M28 320 C60 290 100 310 130 296 C150 288 166 300 176 296 L176 376 L28 376 Z",
            Palette.Of(0x9AD870),
            Palette.Of(0x5AA850)
        );
        canvas.Fill(SKRect.Create(116, 300, 8, 40), 2, Palette.Of(0x7A4A28));
        canvas.Crown(120, 282, 30, Palette.Of(0x4AA85A), 3);
        // The four arcs add up to 48 across and 0 down, so the closing line gives each cloud a
        // flat base at y: the first runs from 42 to 90 at 160.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(52, 160), (122, 204)])
            canvas.Shape(
                $"M{x - 10} {y} a9 9 0 0 1 3 -17 a14 14 0 0 1 25 -6 a11 11 0 0 1 18 9 a8 8 0 0 1 2 14 Z",
                SKColors.White,
                Palette.Of(0xE0F2FF)
            );
        // The bars follow the view, since they have to cross the hills, the tree and the clouds.
        canvas.Fill(SKRect.Create(97, 110, 9, 270), 1, Palette.Of(0xFFFDF4));
        canvas.Fill(SKRect.Create(24, 226, 156, 8), 1, Palette.Of(0xFFFDF4));
        canvas.FillDown(SKRect.Create(6, 386, 192, 13), 3, Palette.Of(0xFFFDF4), Palette.Of(0xB8A888));
    }

    /// <summary>
    /// The point (x, y) is the upper left corner of the sheet. Both rods are 182 wide against 170,
    /// so they stand out 6 on each side.
    /// </summary>
    static void Map(SKCanvas canvas, float x, float y)
    {
        canvas.FillDown(SKRect.Create(x - 6, y - 10, 182, 10), 4, Palette.Of(0xB07838), Palette.Of(0x5A3A1E));
        canvas.FillDown(SKRect.Create(x, y, 170, 132), 1, Palette.Of(0xB8E8F4), Palette.Of(0x7AC0DC));
        canvas.Shape(
            $"M{x + 14} {y + 30} c20 -20 44 -8 52 6 c4 16 -18 22 -12 40 c-8 24 -26 14 -28 -8 c-16 -6 -22 -22 -12 -38 Z",
            Palette.Of(0xF8D070),
            Palette.Of(0xC89038)
        );
        canvas.Shape(
            $"M{x + 84} {y + 24} c26 -16 60 -6 70 10 c6 20 -12 24 -18 38 c-14 10 -24 -6 -30 -4 c-14 24 -24 30 -30 8 c4 -20 -8 -36 8 -52 Z",
            Palette.Of(0xA8D880),
            Palette.Of(0x5A9A50)
        );
        canvas.FillDown(SKRect.Create(x - 6, y + 130, 182, 9), 4, Palette.Of(0xB07838), Palette.Of(0x5A3A1E));
    }

    static void Shelf(SKCanvas canvas, float x, float y)
    {
        uint[] covers = [0xD84A4A, 0x3A7AC8, 0xE8B03A, 0x4A9A5A, 0x9A5AB8, 0xE07A3A, 0x3AA8A0];
        for (var i = 0; i < 7; i++)
        {
            // Multiplication and remainder go from left to right, so the heights are 56, 69, 58,
            // 71, 60, 73 and 62: uneven, yet the same each time. The top is set from the height,
            // which keeps all feet at y + 82.
            var height = 56 + i * 37 % 24;
            canvas.FillDown(
                SKRect.Create(x + 4 + i * 19, y + 82 - height, 17, height),
                2,
                Palette.Of(covers[i]).Lighter(0.2f),
                Palette.Of(covers[i]).Darker(0.65f)
            );
            canvas.Fill(SKRect.Create(x + 6 + i * 19, y + 92 - height, 13, 4), 0, Palette.Of(0xFFF0C0));
        }

        canvas.Ball(x + 158, y + 54, 24, Palette.Of(0x4A9AE0));
        canvas.Shape($"M{x + 146} {y + 44} c8 -10 20 -4 18 6 c-4 14 -14 16 -18 -6 Z", Palette.Of(0x6AC85A));
        canvas.FillDown(SKRect.Create(x + 150, y + 76, 16, 7), 2, Palette.Of(0xB07838));
        // Comes last, so that the board covers the foot of the globe, which reaches one unit below
        // its upper edge.
        canvas.FillDown(SKRect.Create(x - 8, y + 82, 196, 12), 3, Palette.Of(0xC88A48), Palette.Of(0x6A4220));
    }

    static void Desk(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-10, 524, 214, 20), 5, Palette.Of(0xE8B070), Palette.Of(0x9A6430));
        canvas.FillDown(SKRect.Create(0, 544, 190, 120), 2, Palette.Of(0xA87038), Palette.Of(0x5A3A1E));
        canvas.Ball(56, 500, 24, Palette.Of(0xE83A3A));
        canvas.Stroke("M56 480 C54 470 60 464 66 462", Palette.Of(0x5A3A1E), 4);
        canvas.Shape("M60 472 C70 458 84 462 86 470 C78 478 66 478 60 472 Z", Palette.Of(0x7AD05A), Palette.Of(0x3A8A2A));
        // The stack grows upwards by 15 a book, and each is 4 wider than the one below: the left
        // edges are 104, 101 and 98, the right ones 180, 181 and 182.
        foreach (var (place, color) in ((uint[])[0x3A7AC8, 0xE8B03A, 0x4A9A5A]).Index())
            canvas.FillDown(
                SKRect.Create(104 - place * 3, 508 - place * 15, 76 + place * 4, 15),
                3,
                Palette.Of(color).Lighter(0.2f),
                Palette.Of(color).Darker(0.7f)
            );
    }

    /// <summary>Behind the title.</summary>
    static void Plank(SKCanvas canvas)
    {
        // Leaves 196 free on both sides, so it stays centred if Width changes; the grain below
        // keeps its fixed ends at 210 and 1070.
        canvas.FillDown(SKRect.Create(196, 58, Width - 392, 66), 8, Palette.Of(0x9A6430), Palette.Of(0x5A3A1E), Palette.Of(0x3A2410));
        foreach (var y in (float[])[84, 100, 112])
            canvas.Stroke($"M210 {y} C500 {y - 5} 800 {y + 6} 1070 {y - 2}", Palette.Of(0x3A2410).WithAlpha(110), 2);
    }
}
