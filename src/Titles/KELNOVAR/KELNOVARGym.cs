/*
 * Paints the boxing cellar of the KELNOVAR game: the full backdrop in two versions, the rope frame
 * around the window and the title's picture. Picture names one sprite per version and leaves the
 * work to Paint, which lays wall, floor, crowd, posters, light, bags and shade over one another in
 * that order. One list of lamps serves twice, first to tint bricks and boards and then to be
 * painted itself, so light and lamp stay together. Ropes and PaintPicture stand apart and paint on
 * the canvas of their caller.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The cellar around the ring: an evening with one lamp, and the fight with all lights on.</summary>
static class KELNOVARGym
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Lit = Palette.Of(0xFFC880);

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"KELNOVAR gym {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isFreeGame)
    {
        Lamp[] lamps = isFreeGame
            ?
            [
                new(Width / 2, 40, 900, SKColors.White),
                new(110, 60, 460, Palette.Of(0xE8F0FF)),
                new(Width - 110, 60, 460, Palette.Of(0xE8F0FF)),
            ]
            : [new(Width / 2, 60, 820, Lit), new(60, 250, 240, Palette.Of(0xC86A3A)), new(Width - 60, 250, 240, Palette.Of(0xC86A3A))];
        Bricks(canvas, lamps);
        Floor(canvas, lamps);
        if (isFreeGame)
            Crowd(canvas);
        Poster(canvas, 144, 190, -4, Palette.Of(0xE8C890), Palette.Of(0x58B0F0));
        Poster(canvas, Width - 144, 186, 3, Palette.Of(0xF0D8A8), Palette.Of(0xE8404A));
        foreach (var lamp in lamps)
            lamp.Paint(canvas, isFreeGame ? (byte)62 : (byte)44, isDark: !isFreeGame);
        Bag(canvas, 60, 420, Palette.Of(0xD0342E), -5);
        Bag(canvas, Width - 58, 410, Palette.Of(0x2E6AB8), 4);
        canvas.Thing(130, 674, 0.52f, -14, Ink, static c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[1]));
        canvas.Thing(Width - 128, 676, 0.52f, 16, Ink, static c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[2]));
        Shade(canvas);
        // The machine's name is to be read before the wall.
        canvas.FillDown(SKRect.Create(Width, 140), 0, Ink.WithAlpha(210), Ink.WithAlpha(160), Ink.WithAlpha(0));
    }

    static SKColor Ink => KELNOVARSymbols.Ink;

    static void Bricks(SKCanvas canvas, Lamp[] lamps)
    {
        canvas.Clear(Palette.Of(0x140806));
        var chance = new Random(5);
        // Rows 0 to 21 reach down to y 572; the floor starts at 552 and hides the rest. Odd rows
        // begin at -34, half a brick of 68, for the bond.
        for (var row = 0; row * 26 < 560; row++)
        for (var x = row % 2 * -34f; x < Width; x += 68)
        {
            // Tone runs from 0.7 up to 1.2, which makes red, 122, at most 146. Past about 2.09 the
            // cast to byte could no longer hold the value.
            var tone = 0.7f + chance.NextSingle() * 0.5f;
            var color = Lamp.Light(
                new SKColor((byte)(122 * tone), (byte)(62 * tone), (byte)(46 * tone)),
                x + 34,
                row * 26 + 13,
                0.22f,
                lamps
            );
            canvas.FillDown(SKRect.Create(x + 1.5f, row * 26 + 1.5f, 65, 23), 3, color.Lighter(0.08f), color.Darker(0.72f));
        }
    }

    static void Floor(SKCanvas canvas, Lamp[] lamps)
    {
        canvas.FillDown(SKRect.Create(0, 552, Width, 12), 0, Palette.Of(0x2A1410), Palette.Of(0x0E0604));
        // Boards are 42 wide at the wall and 74 at the lower edge, which gives depth. From i = -16
        // to 16 they cover x -32 to 1354 at the top, a little more than the picture. The 640 in
        // the path is half of Width and has to follow it.
        for (var i = -16; i < 17; i++)
        {
            var color = Lamp.Light(i % 2 == 0 ? Palette.Of(0x9A6A40) : Palette.Of(0x8A5C36), Width / 2 + i * 46, 420, 0.35f, lamps);
            canvas.Shape(
                $"M{640 + i * 42} 562 L{640 + (i + 1) * 42} 562 L{640 + (i + 1) * 74} 720 L{640 + i * 74} 720 Z",
                color,
                color.Darker(0.5f)
            );
        }
    }

    /// <summary>Heads before the wall, and a few raised fists.</summary>
    static readonly uint[] Shirts = [0xB8584A, 0x6A7A9A, 0xC8A060, 0x7A5A6A, 0xA8A098];

    static void Crowd(SKCanvas canvas)
    {
        // One seeded row of numbers is used up in order: height, shirt, fist, then whatever the
        // onlooker takes. One more draw in between changes everybody after it.
        var chance = new Random(8);
        // Back row first, from y 386 in steps of 60, so nearer heads cover farther ones; each row
        // shifts by 17 to keep the heads from standing in columns.
        for (var row = 0; row < 3; row++)
        for (var x = -10f + row * 17; x < Width + 20; x += 44)
        {
            var (y, cloth) = (386 + row * 60 + chance.NextSingle() * 14, Palette.Of(Shirts[chance.Next(Shirts.Length)]));
            if (chance.Next(5) == 0)
                canvas.Stroke(FormattableString.Invariant($"M{x + 20} {y + 36} L{x + 28} {y - 26}"), cloth.Darker(0.34f), 12);
            canvas.Onlooker(x, y, 36, cloth, 0.36f + row * 0.07f, chance);
        }

        // The boards round the ring, behind which they stand.
        canvas.FillDown(SKRect.Create(0, 552, Width, 58), 0, Palette.Of(0x8A2A26), Palette.Of(0x4A1614));
        canvas.Fill(SKRect.Create(0, 552, Width, 5), 0, Palette.Of(0xC8A890));
        for (var x = 20; x < Width; x += 120)
            canvas.Star(x + 40, 583, 5, 10, 4.5f, Palette.Of(0xC8A890));
    }

    static void Poster(SKCanvas canvas, float x, float y, float turn, SKColor paper, SKColor ink)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Glow(SKRect.Create(-50, -68, 104, 142), 4, SKColors.Black.WithAlpha(140), 7);
        canvas.FillDown(SKRect.Create(-52, -72, 104, 140), 3, paper, paper.Darker(0.78f));
        canvas.Fill(SKRect.Create(-44, -64, 88, 26), 2, ink.Darker(0.8f));
        canvas.LargeText("FIGHT", 0, -43, 23, ink.Darker(0.5f), SKColors.White, paper);
        canvas.Thing(-18, 6, 0.42f, 18, Ink, c => KELNOVARSymbols.Glove(c, ink));
        canvas.Thing(20, 6, -0.42f, -198, Ink, static c => KELNOVARSymbols.Glove(c, Palette.Of(0xE8A01E)));
        for (var line = 0; line < 3; line++)
            canvas.Fill(SKRect.Create(-36 + line * 6, 42 + line * 8, 72 - line * 12, 3.5f), 1, ink.Darker(0.6f));
        canvas.Restore();
    }

    static void Bag(SKCanvas canvas, float x, float y, SKColor color, float turn)
    {
        canvas.Save();
        // Moves along x only, so the bag turns about its hook at y 0 and hangs aslant as a whole.
        canvas.Translate(x, 0);
        canvas.RotateDegrees(turn);
        // Links are 18 long and follow every 15, so they overlap by 3, and their colours take
        // turns. For y 420 the last starts at 285 and ends at 303, just above the bag at 304.
        for (var link = 0f; link < y - 120; link += 15)
            canvas.Line(SKRect.Create(-4, link, 8, 18), 4, Palette.Of(link % 30 < 15 ? 0xB8C0C8u : 0x7A828Cu), 3);
        canvas.Glow(SKRect.Create(-40, y - 108, 92, 240), 30, SKColors.Black.WithAlpha(120), 10);
        canvas.FillDown(SKRect.Create(-44, y - 116, 88, 236), 22, color.Lighter(0.2f), color, color.Darker(0.35f));
        canvas.FillDown(SKRect.Create(-32, y - 104, 15, 210), 7, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(10));
        foreach (var band in (float[])[-84, 70])
            canvas.FillDown(SKRect.Create(-45, y + band, 90, 16), 3, Palette.Of(0xF4E8D0), Palette.Of(0xA89878));
        canvas.Restore();
    }

    /// <summary>Dark corners, so that the ring is where one looks.</summary>
    static void Shade(SKCanvas canvas)
    {
        // Clear up to 0.6 * 820 = 492 from the centre, then darker. The lower corners are about
        // 766 away and get an alpha near 117 of the full 140; Clamp holds 140 beyond the radius.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(Width / 2, 300),
            820,
            [SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(140)],
            [0, 0.6f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, Width, Height, paint);
    }

    /// <summary>Three ropes around the window, and a pad in each corner.</summary>
    public static void Ropes(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 22, Palette.Of(0x5A2A1E), Palette.Of(0x2C1512), Palette.Of(0x160A08));
        // The inset is the middle of a rope. With strokes 9 wide and 10 apart a gap of 1 stays
        // between them, and the innermost ends 30 inside the area.
        foreach (var (inset, color) in (ReadOnlySpan<(float, uint)>)[(5.5f, 0xF4F0E8), (15.5f, 0xE8303A), (25.5f, 0x58B0F0)])
        {
            var rope = SKRect.Inflate(area, -inset, -inset);
            canvas.Line(rope, 18, Palette.Of(color).Darker(0.45f), 9);
            canvas.Line(rope, 18, Palette.Of(color), 6.5f);
            using var twist = SKPathEffect.CreateDash([3, 7], 0);
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 6.5f,
                Color = Palette.Of(color).Darker(0.72f),
                PathEffect = twist,
            };
            canvas.DrawRoundRect(rope, 18, 18, paint);
        }

        foreach (
            var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)
                [
                    (area.Left, area.Top, 0xE8303A),
                    (area.Right, area.Top, 0xF4F0E8),
                    (area.Left, area.Bottom, 0xF4F0E8),
                    (area.Right, area.Bottom, 0x3A8AF0),
                ]
        )
        {
            // A pad is 52 wide, sticks out 10 beyond its corner and reaches 42 inwards on both
            // axes, so the canvas needs room around the area. At the right edge it therefore
            // starts at x - 42, at the left at x - 10.
            var pad = SKRect.Create(x - (x > area.MidX ? 42 : 10), y - (y > area.MidY ? 42 : 10), 52, 52);
            canvas.Glow(SKRect.Inflate(pad, 2, 3), 16, SKColors.Black.WithAlpha(150), 4);
            canvas.FillDown(pad, 15, Palette.Of(color).Lighter(0.25f), Palette.Of(color), Palette.Of(color).Darker(0.5f));
            canvas.Line(SKRect.Inflate(pad, -6, -6), 10, SKColors.White.WithAlpha(120), 1.6f);
            canvas.Star(pad.MidX, pad.MidY + 1, 5, 12, 5.5f, SKColors.White.WithAlpha(200));
        }
    }

    /// <summary>The title's picture for the lobby: a red glove that hits the bell.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.05f);
        canvas.ToFigure(width, height);
        canvas.Rays(-20, -22, 16, 130, 0.09f, Palette.Of(0xFFE8A0).WithAlpha(120));
        canvas.Thing(-30, -24, 1.15f, -6, Ink, KELNOVARSymbols.Bell);
        // The larger pale star goes first and stays as a rim around the smaller one.
        canvas.Star(18, 4, 9, 62, 30, Palette.Of(0xFFF6C0));
        canvas.Star(18, 4, 9, 48, 24, Palette.Of(0xFFB01E));
        canvas.Thing(34, 34, 1, -46, Ink, static c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[1]));
    }
}
