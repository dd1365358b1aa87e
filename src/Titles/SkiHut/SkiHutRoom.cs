/*
 * Paints the two backdrops of the ski hut title, the room with its stove for the normal game and
 * the slope by night for free games, and the window frame as a sprite of its own. Picture chooses
 * between Inside and Slope, which paint from back to front in screen coordinates. Frame is used
 * twice, by the room and by the separate sprite, so the two match when laid over each other. The
 * stove comes from SkiHutSymbols, and StoveX and WindowX give other code the places of stove and
 * window.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The hut from inside, and the slope before its door in the light of torches.</summary>
static class SkiHutRoom
{
    /// <summary>From the middle of the screen.</summary>
    public const int StoveX = 556,
        WindowX = -548;

    const float Width = 1280,
        Height = 720;

    static readonly SKColor Log = Palette.Of(0xB87A48);

    /// <summary>
    /// The method that paints is chosen here, and the flag in the key keeps the two pictures apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"SkiHut room {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Slope : Inside));

    /// <summary>Lies before the snow, which falls outside.</summary>
    public static Sprite WindowFrame => Look.Get("SkiHut window", static () => new Sprite(200, 264, static canvas =>
            {
                // Frame works at the heights of the room, from 132 at the curtains to 385 at the
                // sill. Moved up by 126 they lie between 6 and 259 and fit into 264. The bar at
                // 258 comes to 132, the middle of the sprite, so a sprite centred on the room's
                // window at 258 covers it exactly.
                canvas.Translate(0, -126);
                Frame(canvas, 100);
            }));

    static void Inside(SKCanvas canvas)
    {
        Lamp[] lamps = [new(Width / 2 + StoveX, 480, 900, Palette.Of(0xFF9A4A)), new(640, 60, 520, Palette.Of(0xFFC87A))];
        // Twelve rows of logs, the last from 555 to 600. The floor starts at 596 and is painted
        // later, so no gap shows between wall and floor.
        for (var y = 60f; y < 600; y += 45)
        {
            for (var x = 0; x < Width; x += 40)
            {
                // Light is worked out once for each piece of 40, not for each pixel, so it changes
                // in small steps along a log. The pieces are 41 wide, and the overlap of 1 hides
                // the seams.
                var color = Lamp.Light(Log, x, y, 0.34f, lamps);
                canvas.FillDown(SKRect.Create(x, y, 41, 45), 0, color.Darker(0.7f), color.Lighter(0.12f), color, color.Darker(0.55f));
            }

            canvas.Stroke(
                FormattableString.Invariant($"M0 {y + 18} C300 {y + 14} 800 {y + 24} 1280 {y + 17}"),
                Palette.Of(0x4A2814).WithAlpha(110),
                2
            );
        }

        // Under the roof it is dark, and the machine's name can be read.
        var shade = Palette.Of(0x2A120A);
        canvas.FillDown(SKRect.Create(Width, 150), 0, shade.WithAlpha(220), shade.WithAlpha(170), shade.WithAlpha(0));
        // The window comes after the shade, which reaches down to 150. The curtains begin at 132
        // and would otherwise be darkened at the top.
        Window(canvas, Width / 2 + WindowX);
        canvas.FillDown(SKRect.Create(0, 596, Width, 124), 0, Palette.Of(0x8A5230), Palette.Of(0x3A1E12));
        // The gaps between the boards lean to the left as they come nearer. The first starts at
        // -60, outside the picture, so that the left corner is not without them.
        for (var x = -60; x < Width; x += 96)
            canvas.Stroke($"M{x + 30} 598 L{x} 720", Palette.Of(0x2A120A).WithAlpha(150), 3);
        canvas.FillDown(SKRect.Create(1102, 580, 178, 30), 6, Palette.Of(0x9A9AA4), Palette.Of(0x4A4854));
        // This pipe ends at 358, where the stove's own pipe begins: 478 - 74 * 1.62 is about 358.
        // Its feet reach 478 + 66 * 1.62, about 585, and stand on the slab. Whoever changes the
        // stove's height or scale has to move pipe and slab as well.
        canvas.FillDown(SKRect.Create(Width / 2 + StoveX - 15, 58, 30, 300), 4, Palette.Of(0x6A6878), Palette.Of(0x2A2834));
        canvas.Thing(Width / 2 + StoveX, 478, 1.62f, 0, SkiHutSymbols.Ink, SkiHutSymbols.Stove);
        // Logs for the fire in rows of three, two and one. The lower rows are painted first, and
        // the upper ones overlap them by 4.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(24, 620), (64, 620), (104, 620), (44, 588), (84, 588), (64, 556)])
        {
            canvas.FillDown(SKRect.Create(x - 20, y - 17, 40, 36), 18, Palette.Of(0xF8D8A0), Palette.Of(0xC08A50));
            canvas.Line(SKRect.Create(x - 20, y - 17, 40, 36), 18, Palette.Of(0x5A3018), 4);
            canvas.Line(SKRect.Create(x - 9, y - 8, 18, 17), 9, Palette.Of(0xA8703A), 2);
        }

        // Socks and gloves dry on a line.
        canvas.Stroke("M1010 150 Q1140 190 1280 140", Palette.Of(0xF0E0C0), 3);
        // The y of a sock is the height of the line at that x. The sock hangs 32 below it, which
        // puts its peg, from -44 to -24 at a scale of 0.85, about 5 above the line and 12 below.
        foreach (
            var (x, y, turn, color) in (ReadOnlySpan<(float, float, float, uint)>)[(1122, 168, 4, 0xD8303A), (1238, 153, -5, 0x2A62B8)]
        )
            canvas.Thing(x, y + 32, 0.85f, turn, SkiHutSymbols.Ink, c => Sock(c, Palette.Of(color)));
        // Painted last, so that the glow lies on the stove, the floor and the wool too.
        foreach (var lamp in lamps)
            lamp.Paint(canvas, 60);
    }

    static void Window(SKCanvas canvas, float x)
    {
        canvas.FillDown(SKRect.Create(x - 72, 152, 144, 212), 3, Palette.Of(0x1E2E6A), Palette.Of(0x5A6AB0), Palette.Of(0xA8B8E8));
        canvas.Shape(
            FormattableString.Invariant($"M{x - 72} 330 L{x - 30} 236 L{x - 4} 284 L{x + 30} 222 L{x + 72} 320 V364 H{x - 72} Z"),
            SKColors.White,
            Palette.Of(0x8A9AD0)
        );
        canvas.Ball(x + 22, 184, 13, Palette.Of(0xFFF8E0));
        Frame(canvas, x);
    }

    /// <summary>All of the window that is on this side of the glass.</summary>
    static void Frame(SKCanvas canvas, float x)
    {
        // The glass is cut out of the clip, so the board of 168 by 236 leaves a border 12 wide and
        // does not cover what is behind. The clip has to be lifted before the bars, because they
        // cross the glass.
        canvas.Save();
        canvas.ClipRect(SKRect.Create(x - 72, 152, 144, 212), SKClipOperation.Difference, antialias: true);
        canvas.FillDown(SKRect.Create(x - 84, 140, 168, 236), 6, Palette.Of(0xE8B878), Palette.Of(0x8A5A30));
        canvas.Restore();
        canvas.Stroke(FormattableString.Invariant($"M{x} 152 V364 M{x - 72} 258 H{x + 72}"), Palette.Of(0xC8925A), 9);
        canvas.FillDown(SKRect.Create(x - 94, 370, 188, 15), 4, Palette.Of(0xF4CC90), Palette.Of(0x8A5A30));
        // Each offset is multiplied by side, so one set of numbers gives both curtains.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x + side * 86} 132 L{x + side * 30} 132 C{x + side * 34} 200 {x + side * 58} 230 {x + side * 86} 236 Z"
                ),
                Palette.Of(0xFF6A62),
                Palette.Of(0xA81C28)
            );
            for (var i = 0; i < 3; i++)
                canvas.Stroke(
                    FormattableString.Invariant(
                        $"M{x + side * (42 + i * 14)} 136 C{x + side * (46 + i * 13)} 170 {x + side * (56 + i * 11)} 196 {x + side * (70 + i * 7)} {212 + i * 7}"
                    ),
                    Palette.Of(0x8A1420).WithAlpha(110),
                    3
                );
            // The remainder is taken before the multiplication, so the dots lie at 150 and 172 in
            // turn.
            for (var i = 0; i < 4; i++)
                canvas.Ball(x + side * (76 - i * 10), 150 + i % 2 * 22, 3.4f, SKColors.White);
        }
    }

    /// <summary>Held by a peg, with a turned top.</summary>
    static void Sock(SKCanvas canvas, SKColor wool)
    {
        canvas.Shape(
            "M-13 -26 H13 V8 C14 18 36 16 37 31 C37 42 20 44 6 42 C-8 41 -15 31 -14 18 Z",
            wool.Lighter(0.3f),
            wool,
            wool.Darker(0.7f)
        );
        canvas.Shape(
            "M24 18 C36 20 38 28 37 32 C36 42 24 43 16 43 C14 34 16 22 24 18 Z M-14 18 C-6 20 0 30 -2 40 C-10 37 -15 29 -14 18 Z",
            SKColors.White,
            Palette.Of(0xD8C8B8)
        );
        canvas.Stroke("M-13 -4 H13 M-13 5 H13", SKColors.White.WithAlpha(210), 4);
        canvas.FillDown(SKRect.Create(-16, -30, 32, 13), 5, SKColors.White, Palette.Of(0xD8C8B8));
        canvas.FillDown(SKRect.Create(-3, -44, 6, 20), 2, Palette.Of(0xF0C888), Palette.Of(0x9A6430));
    }

    static void Slope(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x0E1440), Palette.Of(0x2A3A8A), Palette.Of(0x7A8AD0));
        // A fixed seed keeps the stars in place. The arguments draw from it from left to right, so
        // changing their order would scatter the stars anew. Some fall behind the mountains, which
        // are painted later.
        var chance = new Random(12);
        for (var i = 0; i < 110; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(70, 380),
                4,
                1 + chance.NextSingle() * 4,
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(110, 240))
            );
        new Lamp(1080, 170, 200, Palette.Of(0xD8E4FF)).Paint(canvas, 170);
        canvas.Ball(1080, 170, 38, Palette.Of(0xFFFBEE));
        canvas.Shape(
            "M-20 520 L120 250 L230 380 L380 210 L560 440 L760 260 L960 430 L1166 264 L1300 430 V720 H-20 Z",
            SKColors.White,
            Palette.Of(0x8A9CE0),
            Palette.Of(0x4A5AA8)
        );
        canvas.Shape("M0 540 C300 440 520 600 800 520 C1000 470 1160 520 1280 500 V720 H0 Z", SKColors.White, Palette.Of(0x9AACE8));
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(190, 470, 0.5f), (1100, 460, 0.5f), (6, 570, 1.1f), (1276, 590, 1.2f)]
        )
            for (var tier = 0; tier < 3; tier++)
            {
                // Tier 0 is the lowest and widest, and the higher ones are painted over it. For
                // the tree at (190, 470) with size 0.5 it is 23 wide to each side, with its top at
                // 450 and its foot at 463. Such sizes give fractions, and the invariant format
                // keeps the decimal point that path data needs.
                var (wide, top) = ((46 - tier * 11) * size, y - (40 + tier * 34) * size);
                canvas.Shape(
                    FormattableString.Invariant($"M{x} {top - 36 * size} L{x + wide} {top + 26 * size} L{x - wide} {top + 26 * size} Z"),
                    Palette.Of(0xF4FAFF),
                    Palette.Of(0x2A6A6A),
                    Palette.Of(0x123A48)
                );
            }

        // Those who come down carry torches, in wide turns on both sides of the machine.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(112, 306, 0.42f), (162, 368, 0.54f), (92, 430, 0.68f), (158, 504, 0.84f), (82, 584, 1.04f)]
        )
        {
            // Those right of 120 head left and the others right, which makes the turns. The far
            // side of the picture gets a partner heading the other way: (112, 306) is matched by
            // 1280 - 112 + 8 = 1176 at 312. The small shift keeps the two sides from being exact
            // mirrors. Sizes grow down the list, so nearer skiers are painted over farther ones.
            var side = x > 120 ? -1 : 1;
            Skier(canvas, x, y, size, side);
            Skier(canvas, Width - x + 8 * side, y + 6, size, -side);
        }
    }

    /// <summary>With a torch held high; the snow glows below it.</summary>
    static void Skier(SKCanvas canvas, float x, float y, float size, int side)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // The figure is drawn heading right, and a side of -1 flips it. Side has to be 1 or -1,
        // since another value would stretch the skier sideways.
        canvas.Scale(size * side, size);
        canvas.Glow(SKRect.Create(-44, 12, 100, 30), 15, Palette.Of(0xFF9A3A).WithAlpha(150), 9);
        canvas.Glow(SKRect.Create(2, -52, 44, 44), 22, Palette.Of(0xFF8A2A).WithAlpha(150), 9);
        canvas.Stroke("M-26 24 L18 30 q6 1 8 -3 M-22 30 L22 36 q6 1 8 -3", Palette.Of(0xC83A2A), 3);
        // From here the clothes go on from below: the jacket covers the top of the trousers, and
        // the cap the top of the head.
        canvas.Shape("M-10 26 C-14 14 -8 8 -8 -2 L6 -4 C10 8 8 16 8 30 L0 30 L0 14 L-3 27 Z", Palette.Of(0x2A3668), Palette.Of(0x161E42));
        canvas.Shape("M-9 4 C-12 -14 -4 -20 2 -19 C9 -18 10 -8 8 4 Z", Palette.Of(0xF0603A), Palette.Of(0x9A2A2A));
        canvas.Stroke("M4 -12 L18 -20 M-6 -10 L-16 0", Palette.Of(0xC8442E), 5);
        canvas.Stroke("M18 -14 L22 -32", Palette.Of(0x4A2A1A), 3);
        canvas.Fill(SKRect.Create(-4, -33, 13, 14), 6.5f, Palette.Of(0xF8CCA4));
        canvas.Shape("M-5 -26 C-5 -38 10 -38 10 -26 Z", Palette.Of(0x3A6AC8), Palette.Of(0x1E3A80));
        canvas.Flames(new(17, -30), new(28, -30), new(-3, -24), 2, 5);
        canvas.Restore();
    }
}
