/*
 * Draws a library room in code, as a still background, as a brighter one for flying pages, and as
 * a small picture with a worm and a lamp. Picture asks Look for a sprite by name and hands it
 * Paint, which lays the room from back to front: shelves, darkness, floor, desk and light.
 * PaintPicture starts from the still room and sets its own figures before it. The page that the
 * burst scatters is drawn here too, while colours, shelves and figures come from DarveskSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The library around the bookcase. In the free games its pages fly.</summary>
static class DarveskLibrary
{
    /// <summary>
    /// Paint's numbers are bound to this size: eight shelf columns of 160 fill the 1280 exactly, so
    /// another width needs another count of columns.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Reading is painted in both rooms, Door only in the still one.
    /// </summary>
    static readonly Lamp Reading = new(150, 420, 520, Palette.Of(0xB8FFB0)),
        Door = new(1180, 260, 460, Palette.Of(0xFFB860));

    /// <summary>They sail down through the room.</summary>
    public static readonly BurstStyle Pages = new()
    {
        Sprite = Page,
        Size = 62,
        Life = 9,
        Speed = 80,
        Angle = -100,
        Spread = 35,
        Gravity = -8,
        Spin = 0.2f,
        Flips = true,
        Area = new Vector2(1300, 20),
    };

    /// <summary>
    /// The origin moves to the middle of the 56 by 48 sprite, so the outline, from -26 to 26
    /// across, keeps 2 units free on either side. The loop writes four lines, at -8, -2, 4 and 10.
    /// </summary>
    static Sprite Page => Look.Get("Darvesk page", static () => new Sprite(56, 48, static canvas =>
            {
                canvas.Translate(28, 24);
                canvas.Shape("M-24 -16 C-8 -26 10 -8 26 -18 L24 16 C8 26 -10 8 -26 18 Z", DarveskSymbols.Paper);
                for (var line = -8; line < 12; line += 6)
                    canvas.Stroke($"M-18 {line} C-6 {line - 5} 8 {line + 4} 18 {line - 2}", DarveskSymbols.Wood[1].WithAlpha(120), 1.6f);
            }));

    /// <summary>
    /// The flag is part of the name, as the two rooms would otherwise share one sprite.
    /// </summary>
    public static Sprite Picture(bool isFlying) =>
        Look.Get($"Darvesk library {isFlying}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFlying)));

    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.1f);
        canvas.ToFigure(width, height);
        // From here on, coordinates run about the figure's middle. The shelves begin at -98, -32
        // and 34, with gaps of 2 between them.
        for (var row = 0; row < 3; row++)
            DarveskSymbols.Shelf(canvas, SKRect.Create(-100, -98 + row * 66, 200, 64), row + 3);
        // Dims the shelves only, because the ladder, worm and lamp are drawn after it.
        canvas.Fill(SKRect.Create(-100, -98, 200, 198), 0, DarveskSymbols.Ink.WithAlpha(95));
        // Keeps the tilt to the ladder; without the Restore, the worm and lamp would lean as well.
        canvas.Save();
        canvas.RotateDegrees(9);
        Ladder(canvas, -72, -110, 62, 230);
        canvas.Restore();
        canvas.Thing(-54, 10, 0.74f, 0, DarveskSymbols.Ink, DarveskSymbols.Worm);
        canvas.Glow(SKRect.Create(-10, -10, 110, 90), 45, DarveskSymbols.Green.WithAlpha(120), 22);
        canvas.Thing(44, 34, 0.94f, 0, DarveskSymbols.Ink, DarveskSymbols.Lamp);
    }

    /// <summary>
    /// Rungs come first, so that the posts, 10 wide, hide their ends. With y at -110 and a height
    /// of 230 there are seven, from -90 to 90.
    /// </summary>
    public static void Ladder(SKCanvas canvas, float x, float y, float width, float height)
    {
        for (var rung = y + 20; rung < y + height - 8; rung += 30)
            canvas.FillDown(SKRect.Create(x + 4, rung, width - 8, 8), 3, DarveskSymbols.Wood[0].Lighter(0.3f), DarveskSymbols.Wood[1]);
        foreach (var post in (float[])[x, x + width - 10])
        {
            canvas.FillDown(SKRect.Create(post, y, 10, height), 4, DarveskSymbols.Wood[0].Lighter(0.25f), DarveskSymbols.Wood[1]);
            canvas.Fill(SKRect.Create(post + 2, y + 4, 2, height - 8), 1, SKColors.White.WithAlpha(60));
        }
    }

    static void Paint(SKCanvas canvas, bool isFlying)
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, DarveskSymbols.Ink);
        // Far: shelves up to the ceiling, lit by the lamp on the desk and the open door.
        for (var row = 0; row < 7; row++)
        for (var column = 0; column < 8; column++)
            DarveskSymbols.Shelf(canvas, SKRect.Create(column * 160 + 6, row * 88 - 8, 150, 82), row * 8 + column);
        // Nine posts for eight columns. Each is 16 wide and covers the gap of 10 between
        // neighbouring shelves, for example 152 to 168 over 156 to 166; the outermost are half cut
        // off by the picture's edge.
        for (var column = 0; column <= 8; column++)
            canvas.FillDown(
                SKRect.Create(column * 160 - 8, 0, 16, 612),
                2,
                DarveskSymbols.Wood[0],
                DarveskSymbols.Wood[1],
                DarveskSymbols.Wood[2]
            );
        // Darkens the shelves towards the outside, around the desk or, when pages fly, more weakly
        // around the middle. Clamp carries the outer shade beyond the radius: from 190, a radius
        // of 760 ends at 950, well short of the right edge.
        using (
            var dark = SKShader.CreateRadialGradient(
                new SKPoint(isFlying ? 640 : 190, isFlying ? 260 : 400),
                isFlying ? 900 : 760,
                [
                    DarveskSymbols.Ink.WithAlpha(isFlying ? (byte)40 : (byte)90),
                    DarveskSymbols.Ink.WithAlpha(isFlying ? (byte)150 : (byte)225),
                ],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { Shader = dark })
            canvas.DrawRect(SKRect.Create(Width, Height), paint);
        // Painted after the darkness, which would dim it, and before the floor and desk, which
        // cover its lower part.
        if (isFlying)
        {
            new Lamp(640, 240, 760, Palette.Of(0x9AFFA8)).Paint(canvas, 105);
            canvas.Rays(640, 140, 22, 1000, 0.05f, DarveskSymbols.Green.WithAlpha(46));
        }

        Floor(canvas);
        Desk(canvas);
        if (!isFlying)
            Door.Paint(canvas, 46);
        // Last, so that its light falls on the desk too.
        Reading.Paint(canvas, isFlying ? (byte)50 : (byte)62);
    }

    static void Floor(SKCanvas canvas)
    {
        // Begins at 604, over the feet of the posts, which reach 612. Floor, carpet and border all
        // run past 720, so their lower edges are never seen.
        canvas.FillDown(SKRect.Create(0, 604, Width, 130), 0, Palette.Of(0x6A3E22), Palette.Of(0x2A140A));
        canvas.FillDown(SKRect.Create(300, 616, 680, 110), 8, Palette.Of(0x8A2430), Palette.Of(0x4A0E1A));
        canvas.Line(SKRect.Create(312, 626, 656, 110), 4, DarveskSymbols.Brass[1].WithAlpha(170), 4);
    }

    static void Desk(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-20, 518, 330, 26), 5, DarveskSymbols.Wood[0].Lighter(0.25f), DarveskSymbols.Wood[1]);
        canvas.FillDown(SKRect.Create(-10, 544, 300, 120), 3, DarveskSymbols.Wood[1], DarveskSymbols.Wood[2]);
        foreach (var x in (float[])[16, 156])
            canvas.FillDown(SKRect.Create(x, 558, 116, 46), 5, DarveskSymbols.Wood[0], DarveskSymbols.Wood[2]);
        // The books are stacked upwards from the desk top: the first ends at 500 + 18 = 518, where
        // the top begins. Each is centred on 196.
        foreach (
            var (y, wide, color) in (ReadOnlySpan<(float, float, uint)>)[(500, 108, 0x2A5A46), (482, 94, 0x9A2A2A), (466, 100, 0x2A4A7A)]
        )
        {
            canvas.FillDown(SKRect.Create(196 - wide / 2, y, wide, 18), 4, Palette.Of(color).Lighter(0.2f), Palette.Of(color).Darker(0.6f));
            // The paper starts 10 in from the left and ends 4 before the right, which leaves a
            // spine: for the width 108, 152 to 246 within 142 to 250.
            canvas.Fill(SKRect.Create(200 - wide / 2 + 6, y + 4, wide - 14, 9), 1, DarveskSymbols.Paper[1]);
        }

        canvas.Thing(84, 448, 1.12f, 0, DarveskSymbols.Ink, DarveskSymbols.Lamp);
    }
}
