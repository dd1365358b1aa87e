/*
 * Paints the cabinet and its fittings in code, as sprites fetched by name through Look.Get.
 * Picture layers the whole background from back to front: Storm, two dragon heads, Body, Deck and
 * two side boards, each covering part of what came before. The smaller sprites, such as digits,
 * buttons, lever and flames, stand alone but share the same colour runs. Whatever a sprite varies
 * by is part of its name, and a new parameter must go in there too, or different pictures would
 * share one name.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The old cabinet, black lacquer and gold, and the storm behind it.</summary>
static class SuvalricCabinet
{
    static readonly SKColor Fire = Palette.Of(0xFF7A2A),
        Ink = SuvalricSymbols.Ink;

    /// <summary>
    /// Each run is handed to the fills from top to bottom. Gilt turns light again after its darkest
    /// tone, which gives the metal a bright lower edge.
    /// </summary>
    static readonly SKColor[] Gilt = [Palette.Of(0xFFF4C0), Palette.Of(0xE8A832), Palette.Of(0x7A4208), Palette.Of(0xF4C45A)],
        Lacquer = [Palette.Of(0x4A2A2E), Palette.Of(0x1E1014), Palette.Of(0x0E0608)],
        Vermilion = [Palette.Of(0xE8383A), Palette.Of(0x9A0E1C), Palette.Of(0x4A040E)];

    public static Sprite Picture(bool isBonus) => Look.Get($"Suvalric cabinet {isBonus}", () => new Sprite(1280, 720, canvas =>
            {
                Storm(canvas, SKRect.Create(1280, 720), isBonus);
                canvas.Thing(128, 214, 1.28f, -6, Ink, SuvalricDragon.Red.Head);
                // Flips the canvas about x = 640, so the head placed at 128 lands at 1280 - 128 =
                // 1152 and faces the other one. Without the Restore, the body and all after it
                // would be painted mirrored.
                canvas.Save();
                canvas.Scale(-1, 1, 640, 0);
                canvas.Thing(128, 214, 1.28f, -6, Ink, SuvalricDragon.Green.Head);
                canvas.Restore();
                Body(canvas);
                Deck(canvas);
                // The boards span 96 to 288 and 992 to 1184, which leaves 96 free at either side.
                foreach (var x in (float[])[96, 992])
                    Board(canvas, SKRect.Create(x, 300, 192, 400));
            }));

    /// <summary>Clouds that tower over each other, lit from below by what burns in them.</summary>
    public static void Storm(SKCanvas canvas, SKRect area, bool isBonus)
    {
        // The fixed seed gives the same clouds for the same area, in the bonus and out of it. One
        // more or one less draw from it shifts every cloud that follows.
        var chance = new Random(8);
        if (isBonus)
            canvas.FillDown(area, 0, Palette.Of(0x5A1408), Palette.Of(0xC8581E), Palette.Of(0xFFB84A), Palette.Of(0x8A2A10));
        else
            canvas.FillDown(area, 0, Palette.Of(0x120A14), Palette.Of(0x2C1A24), Palette.Of(0x5A2A20), Palette.Of(0x1A0C10));
        // Sizes are meant for a height of 720 and scale with it: at 360 the unit is 0.5, and 420
        // becomes 210. Lamps, bolts and clouds use only the width and height of the area, so it
        // has to begin at the canvas origin.
        var unit = area.Height / 720;
        new Lamp(area.Width * 0.1f, area.Height * 0.62f, 420 * unit, Fire).Paint(canvas, 150);
        new Lamp(area.Width * 0.9f, area.Height * 0.62f, 420 * unit, Palette.Of(0x4AE08A)).Paint(canvas, 70);
        // The lean mirrors the zigzag: at 1280 by 720 the left bolt goes from x = 307.2 to 333.2,
        // the right one from 1011.2 to 985.2.
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(0.24f, 1), (0.79f, -1)])
        {
            var left = area.Width * x;
            // Path data needs a point as its decimal mark; under a culture that writes a comma,
            // the numbers would fall apart.
            var bolt = FormattableString.Invariant(
                $"M{left} 0 L{left + lean * 26 * unit} {area.Height * 0.14f} L{left - lean * 8 * unit} {area.Height * 0.16f} L{left + lean * 30 * unit} {area.Height * 0.34f}"
            );
            // The wide, faint stroke goes first and serves as the glow around the thin, bright
            // one.
            canvas.Stroke(bolt, Palette.Of(0xFFC88A).WithAlpha(60), 14 * unit);
            canvas.Stroke(bolt, Palette.Of(0xFFF4D8).WithAlpha(200), 3 * unit);
        }

        // The banks stand at 0.16, 0.36, 0.56, 0.76 and 0.96 of the height, and each later one
        // covers the lower part of those before.
        for (var bank = 0; bank < 5; bank++)
        {
            // Far banks are pale; each is lit along its edge by the one behind.
            var y = area.Height * (0.16f + bank * 0.2f);
            using var clouds = new SKPathBuilder();
            // Begins left of the area and runs past its right edge, so that the row does not thin
            // out at the sides. Steps are 34 to 73 units and radii 34 to 77.
            for (var x = -40 * unit; x < area.Width + 60 * unit; x += (34 + chance.Next(40)) * unit)
                clouds.AddCircle(x, y + chance.Next(36) * unit, (34 + chance.Next(44)) * unit);
            // Fills everything below the puffs; it is as tall as the area and so reaches past the
            // bottom from any bank.
            clouds.AddRect(SKRect.Create(0, y + 20 * unit, area.Width, area.Height));
            using var path = clouds.Detach();
            var color = (isBonus ? Palette.Of(0xE8863A) : Palette.Of(0x5A3A40)).Darker(1 - bank * 0.16f);
            // Stroked before the fill, which then covers the inner half of the line and leaves a
            // rim of light. Its alpha falls from 150 to 62 over the five banks.
            canvas.StrokePath(path, (isBonus ? Palette.Of(0xFFE8A0) : Fire).WithAlpha((byte)(150 - bank * 22)), 5 * unit);
            canvas.FillPath(path, color.Lighter(0.16f), color, color.Darker(0.7f), color.Darker(0.5f));
        }
    }

    static void Body(SKCanvas canvas)
    {
        // The dark halo comes first, so that the body hides its middle and only the edge shows.
        canvas.Glow(SKRect.Create(290, 70, 700, 660), 26, SKColors.Black.WithAlpha(230), 24);
        canvas.Shape("M304 64 L976 64 L984 540 L1006 566 L1018 720 L262 720 L274 566 L296 540 Z", Vermilion);
        canvas.Shape("M316 70 L964 70 L972 534 L308 534 Z", Lacquer);
        // Clouds of gold dust on the lacquer, beside the reels.
        foreach (var side in (float[])[392, 888])
            for (var i = 0; i < 5; i++)
            {
                // Five rows, from y = 250 to 498. Each wisp runs from 42 left of its side's centre
                // to 40 right of it.
                var y = 250 + i * 62;
                canvas.Stroke(
                    FormattableString.Invariant($"M{side - 42} {y} q14 -16 28 0 q12 -20 28 0 q14 -14 26 2"),
                    Palette.Of(0xE8A832).WithAlpha(70),
                    3
                );
            }

        // The posts mirror each other about x = 640. Gilt is given twice, so its shine repeats
        // halfway down.
        foreach (var x in (float[])[304, 962])
            canvas.FillDown(SKRect.Create(x, 70, 14, 464), 7, [.. Gilt, .. Gilt]);
        // Its seat for the stage, and for the bar of lamps below.
        canvas.FillDown(SKRect.Create(320, 72, 640, 130), 14, Gilt);
        canvas.FillDown(SKRect.Create(320, 204, 640, 20), 10, Palette.Of(0x0A0406), Palette.Of(0x2A1418));
        canvas.Line(SKRect.Create(320, 204, 640, 20), 10, Palette.Of(0x8A5A1A), 1.5f);
    }

    /// <summary>What the player's hands lie on.</summary>
    static void Deck(SKCanvas canvas)
    {
        canvas.Shape("M294 540 L986 540 L1008 568 L272 568 Z", Gilt);
        canvas.Shape("M272 568 L1008 568 L1020 720 L260 720 Z", Palette.Of(0x6A1A20), Palette.Of(0x2E0A10), Palette.Of(0x14060A));
        // A bright thread over the seam at y = 568, where the ledge meets the front; it has to
        // follow both.
        canvas.FillDown(SKRect.Create(272, 566, 736, 4), 2, SKColors.White, Palette.Of(0xFFD88A));
        // A radius of 53 is half the height of 106, which makes the ends half circles. The lacquer
        // is inset by 5 all round and its radius drops by 5 too, to keep the rim even.
        canvas.FillDown(SKRect.Create(474, 588, 332, 106), 53, Gilt);
        canvas.FillDown(SKRect.Create(479, 593, 322, 96), 48, Lacquer);
        // The slot for the coins.
        canvas.FillDown(SKRect.Create(846, 544, 84, 20), 6, Palette.Of(0x3A1A10), Palette.Of(0x8A5A1A));
        canvas.Fill(SKRect.Create(858, 551, 60, 5), 2, SKColors.Black);
    }

    /// <summary>A lacquered board for counters and lamps.</summary>
    static void Board(SKCanvas canvas, SKRect area)
    {
        canvas.Glow(SKRect.Create(area.Left, area.Top + 8, area.Width, area.Height), 16, SKColors.Black.WithAlpha(200), 10);
        canvas.FillDown(area, 16, Gilt);
        // A negative Inflate shrinks a copy: a board at 96, 300 of 192 by 400 gets lacquer at 101,
        // 305 of 182 by 390, and 5 of gold stay visible.
        canvas.FillDown(SKRect.Inflate(area, -5, -5), 12, Lacquer);
        canvas.Fill(SKRect.Create(area.Left + 9, area.Top + 9, area.Width - 18, 18), 9, SKColors.White.WithAlpha(22));
        canvas.Line(SKRect.Inflate(area, -11, -11), 8, Palette.Of(0xE8A832).WithAlpha(110), 1.5f);
    }

    public static void Frame(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 16, Gilt);
        canvas.FillDown(SKRect.Inflate(area, -6, -6), 12, Lacquer);
        canvas.Line(SKRect.Inflate(area, -12, -12), 10, Palette.Of(0xE8A832), 2);
        // The studs come last, so that they lie on top of the rim and the line.
        foreach (var corner in area.Corners(15))
            canvas.Ball(corner.X, corner.Y, 9, Palette.Of(0xFFC83A));
    }

    /// <summary>A figure of seven bars of light.</summary>
    public static Sprite Digit(char digit) => Look.Get($"segments {digit}", () => new Sprite(24, 38, canvas =>
            {
                // The order is fixed by the bits below: top, upper right, lower right, bottom,
                // lower left, upper left, middle.
                string[] bars =
                [
                    "M6 3 L18 3",
                    "M20 5 L20 17",
                    "M20 21 L20 33",
                    "M6 35 L18 35",
                    "M4 21 L4 33",
                    "M4 5 L4 17",
                    "M6 19 L18 19",
                ];
                // Bit i lights bars[i]. For '2', 0x5B has bits 0, 1, 3, 4 and 6: top, upper right,
                // bottom, lower left and middle. Any character but a digit lights nothing.
                var lit = digit switch
                {
                    '0' => 0x3F,
                    '1' => 0x06,
                    '2' => 0x5B,
                    '3' => 0x4F,
                    '4' => 0x66,
                    '5' => 0x6D,
                    '6' => 0x7D,
                    '7' => 0x07,
                    '8' => 0x7F,
                    '9' => 0x6F,
                    _ => 0,
                };
                // Unlit bars are painted too, in dark red, so a blank still shows all seven.
                for (var i = 0; i < bars.Length; i++)
                    canvas.Stroke(bars[i], (lit >> i & 1) != 0 ? Palette.Of(0xFF4A1E) : Palette.Of(0x34100C), 4);
            }));

    /// <summary>A round button in a golden ring.</summary>
    public static Sprite Stop(SKColor color) => Look.Get($"Suvalric stop {color}", () => new Sprite(80, 80, canvas =>
            {
                canvas.FillDown(SKRect.Create(80, 80), 40, Gilt);
                canvas.Ball(40, 40, 33, color);
            }));

    public static Sprite Lever => Look.Get("Suvalric lever", () => new Sprite(70, 120, canvas =>
            {
                canvas.FillDown(SKRect.Create(30, 34, 10, 52), 4, Gilt);
                // Painted after the rod, whose top it hides: the ball reaches down to y = 57, and
                // the rod shows from there to 86.
                canvas.Ball(35, 30, 27, Palette.Of(0xE01828));
                canvas.Stroke("M22 20 C26 12 34 10 40 11", SKColors.White.WithAlpha(190), 5);
            }));

    /// <summary>The rod sinks into it.</summary>
    public static Sprite LeverFoot => Look.Get("Suvalric lever foot", () => new Sprite(78, 62, canvas =>
            {
                canvas.FillDown(SKRect.Create(78, 62), 12, Gilt);
                canvas.FillDown(SKRect.Create(4, 4, 70, 54), 9, Lacquer);
                // The slot is centred on the foot, 28 to 50 of 78, and at 22 wide leaves room for
                // the rod of 10.
                canvas.Fill(SKRect.Create(28, 5, 22, 7), 3, SKColors.Black);
            }));

    /// <summary>What burns on the stage: the higher a promise, the more of it.</summary>
    public static Sprite Flame(bool isGreat) => Look.Get($"Suvalric flame {isGreat}", () => new Sprite(90, 110, canvas =>
            {
                // Both flames have the same outline and differ only in colour. The heart fades
                // into the rim's colour at its foot, so the inner flame melts into the outer one.
                var (rim, heart) = isGreat ? (Palette.Of(0xFF2A1A), Palette.Of(0xFFE04A)) : (Palette.Of(0xFF7A1A), Palette.Of(0xFFD86A));
                canvas.Shape(
                    "M46 0 C52 26 84 40 84 74 C84 98 66 110 45 110 C24 110 6 98 6 74 C6 56 20 48 24 28 C34 36 36 46 37 52 C44 42 42 20 46 0 Z",
                    rim,
                    rim.Darker(0.7f)
                );
                canvas.Shape(
                    "M46 40 C50 56 68 62 68 82 C68 98 58 106 45 106 C32 106 22 98 22 82 C22 72 30 66 32 56 C38 62 38 66 39 70 C44 62 44 50 46 40 Z",
                    heart,
                    rim
                );
            }));
}
