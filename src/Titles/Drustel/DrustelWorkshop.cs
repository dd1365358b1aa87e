/*
 * Draws the title's two backgrounds and its lobby picture in code. Picture chooses between
 * Afternoon, the workshop with the forge, and Opened, the wall of sprung locks; PaintPicture takes
 * the first as a backdrop and sets a padlock and a key before it. Both backgrounds are painted
 * from back to front on 1280 by 720, so the order of calls decides what covers what and what the
 * lamps shine on. Afternoon hands one seeded Random on to Rack, which ties the look of the keys to
 * the draws made before.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The workshop around the machine. In the free games all locks of the wall have sprung open, and light falls through.</summary>
static class DrustelWorkshop
{
    /// <summary>
    /// Bench is the height of the table's upper edge. The boards end there, and the table, the
    /// anvil and the loose padlocks are placed from it.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Bench = 566;

    /// <summary>
    /// Used twice in Afternoon: to shade each board by its distance, and later to paint the glow
    /// itself. Its place lies inside the arch of ForgeWindow, so the two must move together.
    /// </summary>
    static readonly Lamp Forge = new(96, 250, 620, Palette.Of(0xFFB050));

    /// <summary>
    /// The flag is part of the name because the name is what tells the two pictures apart in Look.
    /// </summary>
    public static Sprite Picture(bool isOpen) =>
        Look.Get($"Drustel workshop {isOpen}", () => new Sprite(Width, Height, isOpen ? Opened : Afternoon));

    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.1f);
        // From here on the drawing counts from the middle of the figure, not from the corner of
        // the canvas. The key comes last and so lies over the padlock.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -86, 160, 160), 80, DrustelSymbols.Amber.WithAlpha(150), 26);
        canvas.Thing(0, 6, 1.42f, 0, DrustelSymbols.Ink, static c => DrustelSymbols.Padlock(c, DrustelSymbols.Steel, isOpen: false));
        canvas.Thing(30, 34, 0.95f, -58, DrustelSymbols.Ink, static c => DrustelSymbols.Key(c, DrustelSymbols.Gold));
    }

    static void Afternoon(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2E3A44), Palette.Of(0x6E808A), Palette.Of(0x8E9EA4));
        // The fixed seed gives the same boards and keys at each painting. A board takes one draw
        // for its light and three for each of its five scratches, so another number of scratches
        // also changes sizes and angles in Rack.
        var chance = new Random(41);
        // Rough boards, lighter towards the forge.
        for (var x = 0; x < Width; x += 64)
        {
            var board = Lamp.Light(Palette.Of(0x8294A0), x + 32, 260, 0.72f + chance.NextSingle() * 0.1f, Forge);
            // A board is 62 wide in a step of 64, which leaves a seam of 2 where the background
            // shows through.
            canvas.FillDown(SKRect.Create(x, 0, 62, Bench), 0, board.Darker(0.5f), board, board.Darker(0.75f));
            // A scratch starts at 299 at the lowest and is 219 long at the most, so it ends by
            // 518, above the bench.
            for (var i = 0; i < 5; i++)
                canvas.Stroke(
                    $"M{x + chance.Next(8, 54)} {chance.Next(20, 300)} v{chance.Next(60, 220)}",
                    DrustelSymbols.Ink.WithAlpha(40),
                    2
                );
        }

        ForgeWindow(canvas);
        Rack(canvas, chance);
        // Painted after the window and the rack so that its light falls on them too, and before
        // the table, which stays out of it.
        Forge.Paint(canvas, 90, isDark: true);
        Table(canvas);
        Anvil(canvas, 1160, Bench + 6);
        canvas.Thing(66, Bench - 38, 0.82f, 0, DrustelSymbols.Ink, static c =>
            DrustelSymbols.Padlock(c, DrustelSymbols.Copper, isOpen: false)
        );
        canvas.Thing(152, Bench - 26, 0.56f, 0, DrustelSymbols.Ink, static c =>
            DrustelSymbols.Padlock(c, DrustelSymbols.Steel, isOpen: true)
        );
        canvas.FillDown(SKRect.Create(Width, 120), 0, Palette.Of(0x161D24), Palette.Of(0x161D24).WithAlpha(0));
    }

    /// <summary>An arch in the wall, behind which the fire burns.</summary>
    static void ForgeWindow(SKCanvas canvas)
    {
        // The outer arch starts at x = -20, beyond the left edge, so the picture cuts it off. The
        // smaller opening with the fire is laid over it.
        canvas.Shape("M-20 470 V190 C-20 96 40 84 96 84 C152 84 196 110 196 190 V470 Z", Palette.Of(0x5E5A5C), Palette.Of(0x2A2C32));
        canvas.Shape(
            "M2 450 V196 C2 120 50 106 96 106 C142 106 174 128 174 196 V450 Z",
            Palette.Of(0x6A1E08),
            Palette.Of(0xE85A10),
            Palette.Of(0xFFD060)
        );
        canvas.Fire(88, 446, 130, 210, 6);
        for (var i = 0; i < 9; i++)
        {
            // Nine joints fan out from the top of the arch in steps of 0.36 radians, up to 1.44 on
            // either side. The middle one, i = 4, has sine 0 and cosine 1 and runs straight up
            // from (92, 106) to (92, 82).
            var (sin, cos) = MathF.SinCos((i - 4) * 0.36f);
            // These numbers have fractions, and a decimal comma from the user's culture would
            // spoil the path. The other paths here are put together from whole numbers.
            canvas.Stroke(
                FormattableString.Invariant($"M{92 + 84 * sin} {196 - 90 * cos} L{92 + 108 * sin} {196 - 114 * cos}"),
                DrustelSymbols.Ink.WithAlpha(130),
                3
            );
        }

        // Four bars, at 34, 68, 102 and 136. They end at 450, where the sill drawn last hides
        // their feet.
        for (var x = 34; x < 170; x += 34)
            canvas.Stroke($"M{x} 118 V450", Palette.Of(0x1A1E24), 8);
        canvas.Stroke("M2 250 H174", Palette.Of(0x1A1E24), 8);
        canvas.FillDown(SKRect.Create(-10, 446, 212, 22), 4, DrustelSymbols.Steel[1], DrustelSymbols.Iron[2]);
    }

    /// <summary>Keys on their hooks.</summary>
    static void Rack(SKCanvas canvas, Random chance)
    {
        SKColor[][] metals = [DrustelSymbols.Gold, DrustelSymbols.Steel, DrustelSymbols.Copper, DrustelSymbols.Steel];
        for (var row = 0; row < 3; row++)
        {
            var y = 96 + row * 136;
            canvas.FillDown(SKRect.Create(1090, y, 200, 16), 3, Palette.Of(0xB08050), Palette.Of(0x5A3418));
            for (var i = 0; i < 4; i++)
            {
                var (x, size) = (1112 + i * 46, 0.55f + chance.NextSingle() * 0.18f);
                // The key's place sinks with its size, by 41 at 0.55 and by 54 at 0.73, so that
                // large and small ones hang from the same height. Adding the row shifts the metals
                // by one place from shelf to shelf.
                canvas.Thing(x, y + 12 + size * 74, size, chance.Next(-5, 6), DrustelSymbols.Ink, c =>
                    DrustelSymbols.Key(c, metals[(i + row) % 4])
                );
                canvas.Ball(x, y + 9, 4.5f, DrustelSymbols.Steel[0]);
            }
        }
    }

    static void Table(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(0, Bench, Width, 26), 0, Palette.Of(0xD89A5A), Palette.Of(0x7A4A22));
        // As high as the whole picture, though only 128 of it lie above the lower edge. The dark
        // end of the gradient therefore stays out of sight.
        canvas.FillDown(SKRect.Create(0, Bench + 26, Width, Height), 0, Palette.Of(0x4A2E1A), Palette.Of(0x1E140E));
        for (var x = 40; x < Width; x += 240)
        {
            canvas.FillDown(SKRect.Create(x, Bench + 40, 200, 90), 6, Palette.Of(0x6E4626), Palette.Of(0x3A2414));
            canvas.Ball(x + 100, Bench + 66, 9, DrustelSymbols.Amber);
        }
    }

    static void Anvil(SKCanvas canvas, float x, float foot)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        // Each piece gets its rim before its own colours. The hammer is finished before the rim of
        // the body is laid, so the anvil stands in front of it.
        canvas.Rim(DrustelSymbols.Ink, Hammer);
        Hammer(canvas);
        canvas.Rim(DrustelSymbols.Ink, Body);
        Body(canvas);
        canvas.Restore();

        // It leans on the anvil.
        static void Hammer(SKCanvas canvas)
        {
            canvas.Shape("M80 -14 L90 -12 L82 -82 L73 -80 Z", Palette.Of(0xE8B070), Palette.Of(0x7A4A22));
            canvas.Shape("M60 -26 L106 -22 L104 0 L58 -3 Z", DrustelSymbols.Steel);
        }

        static void Body(SKCanvas canvas)
        {
            canvas.Shape(
                "M-92 -84 H72 V-60 C50 -56 36 -46 34 -32 L48 -14 V0 H-36 V-14 L-20 -32 C-24 -52 -60 -58 -92 -84 Z",
                DrustelSymbols.Iron
            );
            canvas.Fill(SKRect.Create(-80, -84, 150, 6), 2, SKColors.White.WithAlpha(120));
        }
    }

    static void Opened(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xFFE8A0), Palette.Of(0xFFB84A), Palette.Of(0xE07A20));
        canvas.Rays(Width / 2, Height / 2, 26, 900, 0.05f, SKColors.White.WithAlpha(110));
        // Doors of steel with gaps of light between them.
        for (var row = 0; row < 4; row++)
        for (var column = 0; column < 8; column++)
        {
            // Eight columns of 160 and four rows of 180 fill the picture exactly. The margin of 7
            // on each side leaves gaps of 14 for the light.
            var door = SKRect.Create(column * 160 + 7, row * 180 + 7, 146, 166);
            // Falls with the distance from the middle and stops at 0.4. A door in column 3 has its
            // middle at 560 and gets 0.91; one in column 0, at 80, would get 0.38 and is held at
            // 0.4.
            var near = 1 - Math.Clamp(Math.Abs(door.MidX - 640) / 900, 0, 0.6f);
            canvas.Glow(door, 10, Palette.Of(0xFFF8D8).WithAlpha(190), 9);
            canvas.FillDown(door, 10, Palette.Of(0xB89A78).Darker(near), Palette.Of(0x7A6452).Darker(near), Palette.Of(0x46382E));
            canvas.Line(SKRect.Inflate(door, -7, -7), 6, Palette.Of(0xFFD890).WithAlpha(120), 2.5f);
            // The turn is -5, 0 or 5 degrees by the sum of row and column, and the metal changes
            // like the fields of a chessboard.
            canvas.Thing(door.MidX, door.MidY + 8, 0.86f, (row + column) % 3 * 5 - 5, DrustelSymbols.Ink, c =>
                DrustelSymbols.Padlock(
                    c,
                    (row + column) % 2 == 0 ? DrustelSymbols.Gold : DrustelSymbols.Steel,
                    isOpen: true,
                    hasLight: true
                )
            );
        }

        new Lamp(640, 360, 760, Palette.Of(0xFFC870)).Paint(canvas, 70, isDark: true);
        // The machine's name is to be read before the locks.
        canvas.FillDown(
            SKRect.Create(Width, 140),
            0,
            DrustelSymbols.Ink.WithAlpha(220),
            DrustelSymbols.Ink.WithAlpha(170),
            DrustelSymbols.Ink.WithAlpha(0)
        );
    }
}
