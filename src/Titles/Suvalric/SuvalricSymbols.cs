/*
 * Draws the reel symbols from vector shapes, centred on the canvas origin, so a caller has to move
 * the canvas to the symbol's place first. Paint chooses the drawing by letter, and for a small
 * letter it first lays a glow and a dark rim beneath the same symbol. The dragons come from
 * SuvalricDragon; the other symbols are built here in layers, where what is drawn later covers
 * what came before.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the old cabinet's reels carry: lacquer, jade and gold.</summary>
static class SuvalricSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1A0408);

    /// <summary>
    /// Gradient stops from pale to brown, shared by the seven and the frame of the bar.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFFBE0), Palette.Of(0xFFD84A), Palette.Of(0xE88A10), Palette.Of(0x9A4A04)];

    /// <summary>A small letter stands for the same symbol where it shines.</summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        // The glow goes first so that it lies behind everything. Then Rim calls Paint again for
        // the outline, and the switch below draws the symbol on top.
        if (char.IsAsciiLetterLower(letter))
        {
            canvas.Glow(SKRect.Create(-66, -62, 132, 124), 60, Palette.Of(0xFFB400).WithAlpha(230), 9);
            // Has to come before Rim: the lambda sees the variable as it is when it runs, and with
            // a small letter still in it Paint would call itself without end.
            letter = char.ToUpperInvariant(letter);
            canvas.Rim(Ink, c => Paint(c, letter)); // before its light
        }

        switch (letter)
        {
            case SuvalricSheet.Seven:
                Seven(canvas);
                break;
            case SuvalricSheet.RedDragon:
                Dragon(canvas, SuvalricDragon.Red.Head, 0.95f);
                break;
            case SuvalricSheet.GreenDragon:
                Dragon(canvas, SuvalricDragon.Green.Coil, 1);
                break;
            case SuvalricSheet.Bar:
                Bar(canvas);
                break;
            case SuvalricSheet.Jade:
                Jade(canvas);
                break;
            case SuvalricSheet.Spiral:
                Spiral(canvas);
                break;
            case SuvalricSheet.Peach:
                Peach(canvas);
                break;
            case SuvalricSheet.Gourd:
                Gourd(canvas);
                break;
            // Any letter without a case of its own becomes a coin; nothing is thrown.
            default:
                Coin(canvas);
                break;
        }
    }

    public static void Seven(SKCanvas canvas)
    {
        const string seven =
            "M-54 -60 C-36 -52 -16 -52 0 -56 C20 -60 40 -62 56 -56 L56 -30 C26 0 14 28 12 60 L-28 60 C-24 24 -6 -6 18 -26 C0 -20 -22 -20 -38 -26 L-40 -14 L-54 -14 Z";
        // A stroke lies half outside its outline, and the gold covers the inner half. What remains
        // is a pale edge of 2.5 and a red band of 5 around it, so the wide stroke must come first
        // and the fill last.
        canvas.Stroke(seven, Palette.Of(0xC01020), 15);
        canvas.Stroke(seven, Palette.Of(0xFFF0B0), 5);
        canvas.Shape(seven, Gold);
        canvas.Stroke("M-44 -44 C-20 -38 20 -40 46 -46", SKColors.White.WithAlpha(200), 6);
        canvas.Stroke("M30 -20 C8 4 -8 28 -12 50", SKColors.White.WithAlpha(90), 5);
        canvas.Star(46, -50, 4, 15, 3, SKColors.White);
    }

    static void Dragon(SKCanvas canvas, Action<SKCanvas> paint, float size)
    {
        canvas.Save();
        // Moved before scaling, so the shift stays 6 at either size.
        canvas.Translate(6, 0);
        canvas.Scale(size);
        paint(canvas);
        canvas.Restore();
    }

    /// <summary>A plate of black lacquer.</summary>
    static void Bar(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-72, -36, 144, 72), 12, Gold);
        // Smaller than the gold plate by 7 on every side, which leaves the gold as a frame.
        canvas.FillDown(SKRect.Create(-65, -29, 130, 58), 8, Palette.Of(0x5A4A52), Palette.Of(0x1E1218), Palette.Of(0x0A0406));
        canvas.Fill(SKRect.Create(-61, -26, 122, 16), 7, SKColors.White.WithAlpha(36));
        canvas.LargeText("BAR", 0, 20, 56, Ink, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB82E));
    }

    static void Jade(SKCanvas canvas)
    {
        // The cords come before the ring, which hides their ends: the upper one runs down to -34,
        // while the ring begins at -45.
        canvas.Stroke("M0 -62 L0 -34", Palette.Of(0xD8202A), 7);
        canvas.Stroke("M0 34 L0 48 M0 48 L-9 68 M0 48 L-3 70 M0 48 L3 70 M0 48 L9 68", Palette.Of(0xD8202A), 5);
        using var ring = new SKPathBuilder();
        ring.AddCircle(0, 2, 47);
        // Runs against the outer circle, so the two windings cancel out in the middle and the fill
        // leaves a hole. In the same direction the disc would be solid.
        ring.AddCircle(0, 2, 18, SKPathDirection.CounterClockwise);
        using var path = ring.Detach();
        canvas.FillPath(path, Palette.Of(0xE8FFE8), Palette.Of(0x5AD09A), Palette.Of(0x128A62), Palette.Of(0x064A3A));
        canvas.Line(SKRect.Create(-39, -37, 78, 78), 39, Palette.Of(0xC8FFE0).WithAlpha(170), 3);
        canvas.Line(SKRect.Create(-24, -22, 48, 48), 24, Palette.Of(0x064A3A).WithAlpha(150), 3);
        canvas.Stroke("M-34 -16 C-28 -32 -12 -38 2 -38", SKColors.White.WithAlpha(220), 7);
        canvas.Ball(0, -32, 8, Palette.Of(0xFFC22E));
        canvas.Ball(0, 42, 8, Palette.Of(0xFFC22E));
    }

    /// <summary>The wave that begins again: the next game costs nothing.</summary>
    static void Spiral(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-54, -54, 108, 108), 54, Palette.Of(0xE8F8FF), Palette.Of(0x5AB0F0), Palette.Of(0x1A4AA8));
        using var turn = new SKPathBuilder();
        // 91 points, each about 9 degrees further and 0.46 further out, make a little over two
        // turns. The last lies at 3 + 90 * 0.46 = 44.4; with half the dark stroke that is 51.4,
        // still inside the disc of 54.
        for (var i = 0; i <= 90; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.155f - 0.6f);
            var reach = 3 + i * 0.46f;
            if (i == 0)
                turn.MoveTo(cos * reach, sin * reach);
            else
                turn.LineTo(cos * reach, sin * reach);
        }

        using var path = turn.Detach();
        // The wider dark line goes under the white one and shows as an edge of 2.5 on both sides.
        canvas.StrokePath(path, Palette.Of(0x0A2A6A), 14);
        canvas.StrokePath(path, SKColors.White, 9);
        canvas.Line(SKRect.Create(-54, -54, 108, 108), 54, Palette.Of(0xFFD84A), 6);
    }

    static void Peach(SKCanvas canvas)
    {
        canvas.Shape(
            "M0 54 C-40 48 -58 18 -50 -12 C-44 -34 -18 -40 0 -24 C18 -40 44 -34 50 -12 C58 18 40 48 0 54 Z",
            Palette.Of(0xFFE8C8),
            Palette.Of(0xFF9AA0),
            Palette.Of(0xE83A5A)
        );
        canvas.Stroke("M0 -24 C-12 0 -10 28 0 50", Palette.Of(0xB81E3A).WithAlpha(170), 4);
        canvas.Fill(SKRect.Create(-36, -22, 22, 30), 11, SKColors.White.WithAlpha(130));
        canvas.Stroke("M0 -24 L4 -44", Palette.Of(0x6A3A1A), 6);
        // The leaves come after the stem and cover part of it, so they seem to grow from it.
        canvas.Shape("M4 -36 C20 -62 44 -60 58 -46 C42 -30 22 -26 4 -36 Z", Palette.Of(0xA8E86A), Palette.Of(0x2A8A3A));
        canvas.Shape("M0 -38 C-14 -58 -34 -56 -44 -44 C-30 -32 -14 -30 0 -38 Z", Palette.Of(0x8AD85A), Palette.Of(0x1E7A32));
    }

    static void Gourd(SKCanvas canvas)
    {
        canvas.Stroke("M2 -50 C2 -62 12 -66 20 -62", Palette.Of(0x5A8A2A), 7);
        // The stem is drawn before this ball, which hides its foot. The two balls overlap between
        // -14 and -1, and the red ribbon is laid across that waist afterwards.
        canvas.Ball(0, -26, 25, Palette.Of(0xF8A82A));
        canvas.Ball(0, 24, 38, Palette.Of(0xF8A82A));
        canvas.Fill(SKRect.Create(-13, -42, 10, 16), 5, SKColors.White.WithAlpha(170));
        canvas.Fill(SKRect.Create(-24, 2, 13, 24), 6, SKColors.White.WithAlpha(150));
        canvas.Stroke("M-23 -6 C-10 4 10 4 23 -6", Palette.Of(0xD8202A), 9);
        canvas.Shape("M20 -6 C40 -24 50 -8 22 0 Z M20 0 C46 2 44 20 18 4 Z", Palette.Of(0xFF6A5A), Palette.Of(0xB01020));
        canvas.Stroke("M22 4 L34 30 M20 4 L24 34", Palette.Of(0xD8202A), 5);
    }

    /// <summary>Round as the sky, with a hole as square as the earth.</summary>
    public static void Coin(SKCanvas canvas)
    {
        using var coin = new SKPathBuilder();
        coin.AddCircle(0, 0, 50);
        // Turns against the circle, as in Jade, so that the square is left open.
        coin.AddRect(SKRect.Create(-13, -13, 26, 26), SKPathDirection.CounterClockwise);
        using var path = coin.Detach();
        canvas.FillPath(path, Palette.Of(0xF0C890), Palette.Of(0xB8783A), Palette.Of(0x6A3A14));
        canvas.Line(SKRect.Create(-45, -45, 90, 90), 45, Palette.Of(0xFFE8B8), 4);
        canvas.Line(SKRect.Create(-17, -17, 34, 34), 2, Palette.Of(0xFFE0A8), 4);
        foreach (var turn in (float[])[0, 90, 180, 270])
        {
            // Each mark starts from the unturned canvas, so the angles do not add up and the
            // caller gets the canvas back as it was. The marks lie between 26 and 40 from the
            // middle, clear of both rims.
            canvas.Save();
            canvas.RotateDegrees(turn);
            canvas.Stroke("M-8 -36 h16 M0 -40 v14 M-6 -28 h12", Palette.Of(0x5A2E0C), 4);
            canvas.Restore();
        }
    }
}
