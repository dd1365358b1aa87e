/*
 * Paints the hall behind the game and the pictures laid over its reels, with Skia, through
 * Look.Get under a name for each. Picture hands its canvas to Paint, which works from back to
 * front: wall, windows, hanging bells, floor, light, pours and moulds, and last the beam. In a
 * free game bronze runs on both sides, otherwise on the right alone. Filled and Stream take their
 * size from Reel, so both cover one whole reel. The bells are those of BellFoundrySymbols, so a
 * change to Bell there shows here too.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The foundry between two pours, and while the bronze runs.</summary>
static class BellFoundryHall
{
    /// <summary>Where the bronze falls into its mould, from the middle of the screen.</summary>
    public const int PourX = 560;

    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// One colour for the lamps, the glow around the falling bronze and the mouth of a hot mould,
    /// so that they look like one source of light.
    /// </summary>
    static readonly SKColor Heat = Palette.Of(0xFF7A1E);

    /// <summary>
    /// The flag is part of the name, so the hall at rest and the hall at work are two separate
    /// pictures.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"BellFoundry hall {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>A reel that bronze has filled, and what came of it.</summary>
    public static Sprite Filled => Look.Get("BellFoundry mould", static () => new Sprite(Reel.X, Reel.Y, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Reel.X, Reel.Y), 8, Palette.Of(0x2E1410), Palette.Of(0x5E2614), Palette.Of(0x9A4418));
                canvas.Save();
                // The glows below begin at -10 and reach past both sides; the clip keeps them 4
                // inside the edge of the mould.
                canvas.ClipRect(SKRect.Create(4, 4, Reel.X - 8, Reel.Y - 8));
                // What is left of the heat lies on the ground.
                canvas.Glow(SKRect.Create(-10, Reel.Y - 70, Reel.X + 20, 90), 45, Palette.Of(0xFF8A2A).WithAlpha(170), 34);
                canvas.Glow(SKRect.Create(26, Reel.Y - 34, Reel.X - 52, 34), 17, Palette.Of(0xFFD060).WithAlpha(220), 15);
                // The clip has to go before the channel is painted, since that starts at 0, above
                // the clipped area.
                canvas.Restore();
                canvas.FillDown(SKRect.Create(Reel.X / 2 - 7, 0, 14, 96), 3, Palette.Of(0xA8846A), Palette.Of(0x4A3226));
            }));

    /// <summary>
    /// Bell paints around its own middle, so the canvas is moved first and then stretched more in
    /// height than in width. Its clapper ends at 63, which comes to 160 + 63 * 1.74, about 270 of
    /// the 300 there are.
    /// </summary>
    public static Sprite GreatBell => Look.Get("BellFoundry great bell", static () => new Sprite(150, 300, static canvas =>
            {
                canvas.Translate(75, 160);
                canvas.Scale(1.02f, 1.74f);
                canvas.Rim(BellFoundrySymbols.Ink, BellFoundrySymbols.Bell);
                BellFoundrySymbols.Bell(canvas);
            }));

    /// <summary>Bronze as it runs down a reel.</summary>
    public static Sprite Stream => Look.Get("BellFoundry stream", static () => new Sprite(Reel.X, Reel.Y, static canvas =>
            {
                // The lower edge is ragged: it hangs between 50 and 10 above the foot of the reel.
                // Path data needs a point in its fractions whatever the culture, hence the
                // invariant formatting.
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M0 0 H{Reel.X} V{Reel.Y - 50} C{Reel.X - 20} {Reel.Y + 10} {Reel.X - 40} {Reel.Y - 70} {Reel.X / 2} {Reel.Y - 10} C50 {Reel.Y - 60} 24 {Reel.Y + 14} 0 {Reel.Y - 40} Z"
                    ),
                    Palette.Of(0xFFB03A),
                    Palette.Of(0xFFD86A),
                    Palette.Of(0xFFFFE0)
                );
                // The streaks end at Reel.Y - 70, as high as the highest control point of the
                // ragged edge, so they do not run out below the bronze.
                for (var x = 16; x < Reel.X; x += 26)
                    canvas.Stroke(
                        FormattableString.Invariant($"M{x} 0 C{x + 9} {Reel.Y * 0.3f} {x - 9} {Reel.Y * 0.6f} {x} {Reel.Y - 70}"),
                        SKColors.White.WithAlpha(130),
                        5
                    );
            }));

    /// <summary>The sound of a bell, as one sees it.</summary>
    public static Sprite Wave =>
        Look.Get("BellFoundry wave", static () =>
            new Sprite(260, 260, static canvas => canvas.Line(SKRect.Create(14, 14, 232, 232), 116, Palette.Of(0xFFE6A0), 9))
        );

    /// <summary>
    /// One cell wide and as many cells high as the sheet has rows; it follows when either of them
    /// changes.
    /// </summary>
    static Vector2 Reel => new(SlotTheme.Cell.X, SlotTheme.Cell.Y * BellFoundrySheet.Sheet.Rows);

    static void Paint(SKCanvas canvas, bool isPouring)
    {
        // The lamps stand where the bronze lands, at 640 + 560 = 1200 and 640 - 560 = 80. The left
        // one stays small while nothing is poured there. The same lamps light the bricks and are
        // painted over the wall later.
        Lamp[] lamps = [new(Width / 2 + PourX, 500, isPouring ? 760 : 520, Heat), new(Width / 2 - PourX, 500, isPouring ? 760 : 170, Heat)];
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Of(0x0E0A12));
        // 21 rows of 28 end at 588, just where the floor begins. Odd rows start 32 further left,
        // which staggers the joints, and the 2 left free around a brick show the dark ground as
        // mortar. Every fifth brick of a row is lighter: in row 0 those at 0, 320, 640 and so on.
        for (var row = 0; row < 21; row++)
        for (var x = row % 2 * -32f; x < Width; x += 64)
            canvas.Fill(
                SKRect.Create(x + 1, row * 28 + 1, 62, 26),
                3,
                Lamp.Light(
                    Palette.Of((row * 7 + (int)x) % 5 == 0 ? 0xA86A5AU : 0x8A5A50U),
                    x + 32,
                    row * 28,
                    isPouring ? 0.3f : 0.2f,
                    lamps
                )
            );
        Window(canvas, isPouring);
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(60, 0.62f), (170, 0.46f), (1110, 0.46f), (1220, 0.62f)])
            Hang(canvas, x, size);
        canvas.FillDown(SKRect.Create(0, 588, Width, 132), 0, Palette.Of(0x4A3430), Palette.Of(0x1A1014));
        // The light goes over wall, windows and floor, but under the pours, which keep their full
        // colours.
        foreach (var lamp in lamps)
            lamp.Paint(canvas, isPouring ? (byte)120 : (byte)90, isDark: true);
        Pour(canvas, Width / 2 + PourX);
        if (isPouring)
            Pour(canvas, Width / 2 - PourX);
        else
            Mould(canvas, Width / 2 - PourX, isHot: false);
        // The beam comes late because it has to cover the upper ends of the straps, which start at
        // 66.
        canvas.FillDown(SKRect.Create(0, 58, Width, 20), 0, Palette.Of(0x6A5A54), Palette.Of(0x2A2024));
        for (var x = 14; x < Width; x += 46)
            canvas.Ball(x, 68, 4, Palette.Of(0x9A8A84));
    }

    static void Window(SKCanvas canvas, bool isPouring)
    {
        // The two windows mirror each other: 222 + 58 is as far from the left as 1000 is from the
        // right.
        foreach (var x in (float[])[222, 1000])
        {
            canvas.Shape(
                FormattableString.Invariant($"M{x} 330 L{x} 190 A29 34 0 0 1 {x + 58} 190 L{x + 58} 330 Z"),
                Palette.Of(0x1E2A5A),
                Palette.Of(isPouring ? 0x6A3A6AU : 0x34488AU)
            );
            canvas.Ball(x + 38, 196, 9, Palette.Of(0xF8F4E0));
            // The bars come after the moon, so that it stands behind them.
            canvas.Stroke(
                FormattableString.Invariant($"M{x + 29} 158 V330 M{x} 220 H{x + 58} M{x} 276 H{x + 58}"),
                Palette.Of(0x1A1218),
                4
            );
        }
    }

    /// <summary>
    /// The middle of the bell sinks with its size, so its shoulder meets the end of the strap at
    /// 156: for 0.62 the middle is at 193.2 and the shoulder 37.2 above it.
    /// </summary>
    static void Hang(SKCanvas canvas, float x, float size)
    {
        canvas.Fill(SKRect.Create(x - 2, 66, 4, 90), 0, Palette.Of(0x4A3A34));
        canvas.Thing(x, 156 + size * 60, size, 0, BellFoundrySymbols.Ink, BellFoundrySymbols.Bell);
    }

    /// <summary>
    /// Ladle, rods and spout come first, then the mould, and then the stream, which must lie over
    /// the mouth it falls into. The stream runs from 414, inside the spout, to 561, the height of
    /// that mouth.
    /// </summary>
    static void Pour(SKCanvas canvas, float x)
    {
        canvas.Shape(
            FormattableString.Invariant($"M{x - 52} 330 h104 c0 52 -20 78 -52 78 c-32 0 -52 -26 -52 -78 Z"),
            Palette.Of(0x9AA4B4),
            Palette.Of(0x3A3A48)
        );
        Oval(canvas, x, 328, 56, 11, Palette.Of(0xB4BCCA), Palette.Of(0x4A4A5A));
        Oval(canvas, x, 328, 48, 7, Palette.Of(0xFFF8D0), Palette.Of(0xFF9A2A));
        canvas.Stroke(FormattableString.Invariant($"M{x - 50} 326 L{x - 50} 78 M{x + 50} 326 L{x + 50} 78"), Palette.Of(0x5A4A48), 5);
        canvas.FillDown(SKRect.Create(x - 13, 402, 26, 13), 4, Palette.Of(0x7A8292), Palette.Of(0x2E2E3A));
        Mould(canvas, x, isHot: true);
        canvas.Glow(SKRect.Create(x - 16, 412, 32, 148), 14, Heat.WithAlpha(200), 12);
        // It gets thinner while it falls, and spreads where it arrives.
        canvas.Shape(
            FormattableString.Invariant(
                $"M{x - 9} 414 C{x - 9} 450 {x - 4} 480 {x - 5} 536 C{x - 5} 552 {x - 12} 558 {x - 22} 561 H{x + 22} C{x + 12} 558 {x + 5} 552 {x + 5} 536 C{x + 6} 480 {x + 8} 450 {x + 9} 414 Z"
            ),
            Palette.Of(0xFFFFF0),
            Palette.Of(0xFFE07A),
            Palette.Of(0xFFC04A)
        );
        canvas.Stroke(
            FormattableString.Invariant($"M{x - 3} 418 C{x - 3} 450 {x - 1} 490 {x - 1} 548"),
            SKColors.White.WithAlpha(200),
            2.5f
        );
    }

    static void Mould(SKCanvas canvas, float x, bool isHot)
    {
        canvas.Shape(
            FormattableString.Invariant($"M{x - 74} 650 L{x - 52} 560 L{x + 52} 560 L{x + 74} 650 Z"),
            Palette.Of(0xB88A6A),
            Palette.Of(0x5A3A30)
        );
        // The bands widen with the slope of the mould: at 584 they reach 60.8 from the middle, at
        // 622 they reach 68.4, a little beyond the sides.
        foreach (var y in (float[])[584, 622])
            canvas.Stroke(
                FormattableString.Invariant($"M{x - 64 - (y - 600) * 0.2f} {y} H{x + 64 + (y - 600) * 0.2f}"),
                Palette.Of(0x2A2028),
                7
            );
        Oval(canvas, x, 561, 53, 10, Palette.Of(0xD8A884), Palette.Of(0x8A5E4A));
        Oval(canvas, x, 561, 34, 6, isHot ? [Palette.Of(0xFFFFE0), Heat] : [Palette.Of(0x1A1014), Palette.Of(0x3A2A28)]);
    }

    /// <summary>
    /// Two curves, one above and one below. Such a curve gets three quarters of the way to its
    /// control points, so 1.33 times the height brings it to the height asked for: 10 gives 13.3,
    /// and the curve peaks at about 10.
    /// </summary>
    static void Oval(SKCanvas canvas, float x, float y, float wide, float high, params SKColor[] colors) =>
        canvas.Shape(
            FormattableString.Invariant(
                $"M{x - wide} {y} C{x - wide} {y - high * 1.33f} {x + wide} {y - high * 1.33f} {x + wide} {y} C{x + wide} {y + high * 1.33f} {x - wide} {y + high * 1.33f} {x - wide} {y} Z"
            ),
            colors
        );
}
