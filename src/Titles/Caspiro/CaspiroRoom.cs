/*
 * Paints the backdrop of the game as one sprite, in a plain variant and one for the free games.
 * Picture lays it down from back to front: wall, street behind the window, numbers if wanted,
 * board, desk, and the light last. That order matters, since each step covers or tints what lies
 * below it. The helpers share the canvas, and those that move or clip it save and restore it for
 * the next. Random numbers come from fixed seeds, so a variant is drawn alike whenever it is
 * painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A room above a foggy street, lit by one lamp. In the free games numbers run over its walls.</summary>
static class CaspiroRoom
{
    /// <summary>
    /// Most shapes below are placed by plain numbers for this size, such as the desk's edge that
    /// runs to 1280, so another size here would not scale the picture.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = CaspiroSymbols.Ink;

    /// <summary>
    /// The flag is part of the key, which keeps the two variants apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Caspiro room {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x3A4A46), Palette.Of(0x5A6A60), Palette.Of(0x2A342E));
                for (var x = 20; x < Width; x += 64)
                    canvas.FillDown(SKRect.Create(x, 0, 26, 560), 0, SKColors.White.WithAlpha(9), SKColors.White.WithAlpha(3));
                Street(canvas);
                // The numbers come after the street, to run over the window too, and before board
                // and desk, which hide them.
                if (isFreeGame)
                    Numbers(canvas);
                Board(canvas);
                Desk(canvas);
                LampLight(canvas, isFreeGame);
            }));

    /// <summary>Behind the window: roofs, lanterns, and fog that swallows them.</summary>
    static void Street(SKCanvas canvas)
    {
        var glass = SKRect.Create(360, 60, 560, 430);
        canvas.FillDown(SKRect.Inflate(glass, 20, 20), 6, Palette.Of(0x5A4632), Palette.Of(0x2E2218));
        // Houses start left of the glass and run past its right edge, and fog reaches x 1100;
        // without the clip they would spill over frame and wall.
        canvas.Save();
        canvas.ClipRect(glass);
        canvas.FillDown(glass, 0, Palette.Of(0x14202A), Palette.Of(0x3E5A5E), Palette.Of(0x9AAE9C));
        canvas.Glow(SKRect.Create(740, 90, 76, 76), 38, Palette.Of(0xF8F4D0).WithAlpha(220), 12);
        // Houses, lit windows and fog draw from this one sequence, so one more call of Next
        // changes everything after it.
        var chance = new Random(8);
        // The far row, with its foot at 330, comes first, and the darker near row covers it.
        foreach (var (foot, color) in (ReadOnlySpan<(float, uint)>)[(330, 0x2E4448), (400, 0x1E3034)])
            for (var x = 350f; x < 930; )
            {
                var (width, height) = (chance.Next(50, 100), chance.Next(60, 150));
                canvas.Shape(
                    $"M{x} {foot + 120} L{x} {foot - height} L{x + width * 0.5f} {foot - height - 30} L{x + width} {foot - height} L{x + width} {foot + 120} Z",
                    Palette.Of(color),
                    Palette.Of(color).Lighter(0.14f)
                );
                // Four places in two columns and two rows, each lit one time in three. For i = 3
                // the window stands at x + 34 and 44 below the eaves, which fits even the smallest
                // house of 50 by 60.
                for (var i = 0; i < 4; i++)
                    if (chance.Next(3) == 0)
                        canvas.Fill(
                            SKRect.Create(x + 10 + i % 2 * 24, foot - height + 14 + i / 2 * 30, 11, 15),
                            1,
                            CaspiroSymbols.Light.WithAlpha(200)
                        );
                // Neighbours overlap by 4, which leaves no gap between them. The width is at least
                // 50, so x always moves on and the loop ends.
                x += width - 4;
            }

        foreach (var x in (float[])[430, 640, 850])
        {
            canvas.Glow(SKRect.Create(x - 50, 330, 100, 100), 50, CaspiroSymbols.Light.WithAlpha(130), 22);
            canvas.Stroke($"M{x} 500 L{x} 384", Ink, 5);
            canvas.Ball(x, 380, 9, CaspiroSymbols.Light);
        }

        // Sixteen faint layers add up where they overlap. They come after houses and lanterns, to
        // veil their lower parts.
        for (var i = 0; i < 16; i++)
            canvas.Glow(SKRect.Create(chance.Next(300, 880), chance.Next(360, 470), 220, 34), 17, Palette.Of(0xC8D8C8).WithAlpha(50), 16);
        canvas.Restore();
        // Six slats of a blind, at y 70 to 170. They stick out 4 beyond the glass on both sides,
        // so they must wait until the clip is gone.
        for (var y = glass.Top + 10; y < 190; y += 20)
            canvas.FillDown(SKRect.Create(glass.Left - 4, y, glass.Width + 8, 11), 2, Palette.Of(0xA8B49C), Palette.Of(0x4A5648));
        canvas.Stroke("M640 60 L640 490 M360 290 L920 290", Palette.Of(0x4A3826), 12);
    }

    /// <summary>Photographs, and a red thread from one to the next.</summary>
    static void Board(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1010, 96, 262, 268), 5, Palette.Of(0x7A5230), Palette.Of(0x4A2E18));
        // Middle of each photograph, its tilt in degrees, and the letter of its symbol; S stands
        // for the envelope, which has its own painter.
        canvas.FillDown(SKRect.Create(1020, 106, 242, 248), 2, Palette.Of(0xC89A62), Palette.Of(0x96693A));
        (float X, float Y, float Turn, char Letter)[] notes =
        [
            (1150, 150, -5, 'D'),
            (1226, 176, 7, 'L'),
            (1140, 262, 6, 'P'),
            (1220, 288, -8, 'H'),
            (1052, 200, 4, 'S'),
        ];
        foreach (var (x, y, turn, letter) in notes)
        {
            // Saved for each note, or the shift, tilt and scale of one would carry over to the
            // next.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Glow(SKRect.Create(-28, -30, 60, 70), 2, SKColors.Black.WithAlpha(130), 4);
            canvas.Fill(SKRect.Create(-30, -34, 60, 70), 1, Palette.Of(0xF4F0DC));
            canvas.FillDown(SKRect.Create(-25, -29, 50, 48), 1, Palette.Of(0xA8B4A4), Palette.Of(0x5A6A60));
            // Moves the origin to the middle of the dark field, which spans -29 to 19. The scale
            // comes after the paper and so shrinks the symbol alone.
            canvas.Translate(0, -5);
            canvas.Scale(0.34f);
            if (letter != 'S')
                CaspiroSymbols.Paint(canvas, letter);
            else
                CaspiroSymbols.Envelope(canvas);
            canvas.Restore();
        }

        // The corners are the pins, 30 above the middles in the table: the note at (1052, 200)
        // gives 1052 170. Whoever moves a note must change this path by hand, while the pins below
        // follow the table.
        canvas.Stroke("M1052 170 L1150 120 L1226 146 L1140 232 L1220 258", CaspiroSymbols.Red, 2.5f);
        foreach (var (x, y, _, _) in notes)
            canvas.Ball(x, y - 30, 4.5f, CaspiroSymbols.Red);
    }

    static void Desk(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, Palette.Of(0x8A5A34), Palette.Of(0x4A2A16), Palette.Of(0x1E1008));
        canvas.Stroke("M0 561 L1280 561", Palette.Of(0xD89A5A), 3);
        // The four heights grow by different steps, so no two grains run parallel: the first goes
        // through 580, 572, 590, 578, the last through 688, 692, 692, 692.
        for (var i = 0; i < 7; i++)
            canvas.Stroke(
                $"M0 {580 + i * 18} C400 {572 + i * 20} 800 {590 + i * 17} 1280 {578 + i * 19}",
                Palette.Of(0x1E1008).WithAlpha(90),
                2.5f
            );
        // The lamp, with its green shade.
        canvas.Glow(SKRect.Create(24, 556, 130, 22), 11, SKColors.Black.WithAlpha(150), 7);
        canvas.Shape("M36 568 C40 548 120 548 124 568 Z", Palette.Of(0xFFF0B0), Palette.Of(0xB8862A), Palette.Of(0x5A3A0E));
        canvas.Stroke("M80 552 L80 330", Palette.Of(0xC8962E), 9);
        canvas.Stroke("M78 552 L78 330", Palette.Of(0xFFF0B0), 2.5f);
        // Painted after the stem, whose upper end at y 330 it hides; the bright opening then goes
        // over its lower rim.
        canvas.Shape(
            "M4 344 C12 276 48 254 80 254 C112 254 148 276 156 344 C110 330 50 330 4 344 Z",
            Palette.Of(0xA8F0B8),
            Palette.Of(0x2E9A62),
            Palette.Of(0x0E4A32)
        );
        canvas.Shape("M10 340 C56 328 104 328 150 340 C104 352 56 352 10 340 Z", SKColors.White, CaspiroSymbols.Light);
        canvas.Stroke("M30 312 C40 284 56 272 74 268", SKColors.White.WithAlpha(150), 5);
        // Papers below it, and a cup.
        foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(150, 9), (118, -6)])
        {
            canvas.Save();
            canvas.Translate(x, 596);
            canvas.RotateDegrees(turn);
            canvas.Fill(SKRect.Create(-50, -17, 100, 40), 2, Palette.Of(0xF4F0DC));
            // Each line ends 9 earlier than the one above: at 30, 21, 12 and 3.
            for (var i = 0; i < 4; i++)
                canvas.Stroke($"M-42 {-10 + i * 8} L{30 - i * 9} {-10 + i * 8}", Ink.WithAlpha(150), 2);
            canvas.Restore();
        }

        canvas.Thing(1206, 548, 0.72f, 0, Ink, static c => CaspiroSymbols.Paint(c, 'P'));
    }

    /// <summary>A cone below the shade; all else stays in the dark.</summary>
    static void LampLight(SKCanvas canvas, bool isFreeGame)
    {
        // Clear at the lamp, darker with distance, and weaker in the free games. The top right
        // corner is about 1237 away, nearly the full radius, and gets an alpha of about 129, or 89
        // in the free games.
        using var dark = SKShader.CreateRadialGradient(
            new SKPoint(120, 430),
            1250,
            [
                Palette.Of(0x0A1210).WithAlpha(0),
                Palette.Of(0x0A1210).WithAlpha(isFreeGame ? (byte)30 : (byte)60),
                Palette.Of(0x060C0A).WithAlpha(isFreeGame ? (byte)90 : (byte)130),
            ],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp
        );
        using var shade = new SKPaint { Shader = dark, IsDither = true };
        canvas.DrawRect(0, 0, Width, Height, shade);
        // Starts within the shade's rim and widens down to the lower edge of the picture. It is
        // added to the colours below it, and comes after the darkness, which would otherwise dim
        // it.
        using var cone = SKPath.ParseSvgPathData("M12 342 L148 342 L420 720 L-200 720 Z");
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        using var light = Brushes.Downward(
            SKRect.Create(0, 340, 1, 380),
            CaspiroSymbols.Light.WithAlpha(120),
            CaspiroSymbols.Light.WithAlpha(20)
        );
        using var paint = new SKPaint
        {
            Shader = light,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        canvas.DrawPath(cone, paint);
    }

    /// <summary>Columns of numbers that shine through wall and window; the code among them burns.</summary>
    static void Numbers(SKCanvas canvas)
    {
        canvas.Fill(SKRect.Create(0, 0, Width, 560), 0, Palette.Of(0x0E2A22).WithAlpha(120));
        var chance = new Random(19);
        using var font = new SKFont(Fonts.Face(FontRole.Display), 30);
        using var paint = new SKPaint { IsAntialias = true };
        using var glow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        for (var x = 16; x < Width; x += 36)
        {
            // The head is the lowest digit and the tail goes up from it, 33 a step. Heads may lie
            // below 560, where the desk covers them.
            var (head, length) = (chance.Next(60, 600), chance.Next(6, 16));
            // Digits fade towards the tail: with a length of 6 the alphas are 210, 175, 140, 105,
            // 70 and 35. The cast to float matters, as whole numbers would divide to 0 and nothing
            // would fade.
            for (var i = 0; i < length; i++)
            {
                // Only a head can burn, one in three. The random number is drawn for heads alone,
                // so the order of this test shapes the rest of the sequence.
                var isCode = i == 0 && chance.Next(3) == 0;
                var color =
                    isCode ? Palette.Of(0xFF7A4A)
                    : i == 0 ? SKColors.White
                    : Palette.Of(0x6AF0A8);
                (paint.Color, paint.MaskFilter) = (color.WithAlpha((byte)(210 * (1 - (float)i / length))), i < 2 ? glow : null);
                var digit = $"{chance.Next(10)}";
                canvas.DrawText(digit, x, head - i * 33, SKTextAlign.Center, font, paint);
                // The first two digits are drawn twice, blurred and then sharp on top, which makes
                // them glow yet stay readable.
                if (i >= 2)
                    continue;
                paint.MaskFilter = null;
                canvas.DrawText(digit, x, head - i * 33, SKTextAlign.Center, font, paint);
            }
        }
    }
}
