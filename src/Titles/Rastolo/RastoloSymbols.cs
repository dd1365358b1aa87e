/*
 * Paints the machine's symbols: Paint sends six letters to painters of things, and every other
 * letter to Poster, which paints the letter itself. Each painter draws around the point (0, 0),
 * roughly within 80 units, and leaves place and size to its caller. RastoloBureau and
 * RastoloPlaces use some of the painters and colours directly, so a new shape or size here also
 * changes their scenes. Later shapes cover earlier ones, so the order of the calls matters
 * throughout.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What stands and lies about in a travel bureau, and letters as on its posters.</summary>
static class RastoloSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2E1418),
        Leather = Palette.Of(0xB4602C),
        Red = Palette.Of(0xD23A34),
        Sea = Palette.Of(0x3E9AD0),
        Cream = Palette.Of(0xFFF2D2);

    /// <summary>
    /// From light to dark, the order in which a fade takes them; Globe also picks single tones by
    /// index.
    /// </summary>
    static readonly SKColor[] Brass = [Palette.Of(0xFFF2B0), Palette.Of(0xE0A83A), Palette.Of(0x8A5A14)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Globe(canvas);
                break;
            case 'S':
                Ticket(canvas);
                break;
            case 'C':
                Suitcase(canvas);
                break;
            case 'P':
                Palm(canvas);
                break;
            case 'F':
                Funnel(canvas);
                break;
            case 'M':
                Stamp(canvas);
                break;
            default:
                Poster(canvas, letter);
                break;
        }
    }

    public static void Globe(SKCanvas canvas)
    {
        canvas.Shape("M-34 66 C-34 54 -12 58 -7 46 H7 C12 58 34 54 34 66 Z", Brass);
        // One path is stroked twice, broad and then thin, so the light line runs along the middle
        // of the bracket.
        canvas.Stroke("M-30 -50 C-70 -22 -66 34 -22 48 C10 58 40 44 50 28", Brass[1], 7);
        canvas.Stroke("M-30 -50 C-70 -22 -66 34 -22 48 C10 58 40 44 50 28", Brass[0], 2);
        canvas.Ball(6, -8, 49, Sea);
        canvas.Save();
        // The clip has the ball's own centre and radius, so that land, grid and gloss end at its
        // edge. The path can be disposed of right after ClipPath, since the clip itself stays on
        // the canvas until Restore.
        using (var round = new SKPathBuilder())
        {
            round.AddCircle(6, -8, 49);
            using var path = round.Detach();
            canvas.ClipPath(path, antialias: true);
        }

        canvas.Shape(
            "M-34 -50 C-14 -60 6 -50 2 -36 C-2 -26 -14 -28 -16 -18 C-18 -8 -4 -10 -4 2 C-4 18 -20 30 -24 20 C-28 4 -44 0 -46 -16 Z",
            Palette.Of(0xD8F08A),
            Palette.Of(0x5AA83A)
        );
        canvas.Shape(
            "M18 -40 C34 -50 60 -34 58 -16 C56 -4 44 -12 40 -2 C36 10 26 14 24 2 C22 -10 10 -14 12 -26 Z",
            Palette.Of(0xFFE48A),
            Palette.Of(0xD89A2E)
        );
        canvas.Shape("M8 24 C20 18 38 20 40 28 C34 40 14 40 8 24 Z", Palette.Of(0xD8F08A), Palette.Of(0x5AA83A));
        canvas.Stroke(
            "M-44 -8 C-20 4 32 4 56 -8 M6 -57 C-18 -30 -18 16 6 41 M6 -57 C30 -30 30 16 6 41",
            SKColors.White.WithAlpha(70),
            1.6f
        );
        canvas.Fill(SKRect.Create(-30, -54, 44, 30), 20, SKColors.White.WithAlpha(70));
        canvas.Restore();
        // The knobs at the bracket's ends lie about 57 from the ball's centre, outside the clip of
        // 49, so they have to wait for Restore.
        canvas.Ball(-30, -52, 6, Brass[1]);
        canvas.Ball(50, 28, 6, Brass[1]);
    }

    public static void Ticket(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-10);
        // Each arc spans 16 with a radius of 8 and bites a half circle out of the upper or lower
        // edge. The bites are centred at -22, and so is the column of dots between them: that is
        // where the stub tears off.
        const string outline = "M-72 -36 H-30 A8 8 0 0 0 -14 -36 H72 V36 H-14 A8 8 0 0 0 -30 36 H-72 Z";
        canvas.Shape(outline, SKColors.White, Cream, Palette.Of(0xF0C884));
        canvas.Fill(SKRect.Create(-14, -30, 80, 17), 2, Red);
        for (var y = -24; y < 28; y += 9)
            canvas.Fill(SKRect.Create(-24, y, 4, 5), 2, Red.WithAlpha(170));
        foreach (var (i, x) in (ReadOnlySpan<(int, int)>)[(0, -64), (1, -59), (2, -52), (3, -47), (4, -41), (5, -36)])
            canvas.Fill(SKRect.Create(x, -26, i % 2 == 0 ? 4 : 2, 52), 0, Ink);
        // The steamer, outward bound.
        canvas.Shape("M-6 12 H62 L52 30 H4 Z", Palette.Of(0x3A6A9A), Palette.Of(0x143A5E));
        canvas.FillDown(SKRect.Create(6, 1, 42, 11), 2, SKColors.White, Palette.Of(0xC8D4DE));
        foreach (var x in (float[])[14, 30])
        {
            canvas.FillDown(SKRect.Create(x, -11, 9, 13), 1, Red, Palette.Of(0x8A1E1E));
            canvas.Fill(SKRect.Create(x, -11, 9, 4), 0, Ink);
        }

        canvas.Restore();
    }

    public static void Suitcase(SKCanvas canvas)
    {
        // The handle is painted first, so that the body hides both its ends.
        canvas.Stroke("M-20 -34 V-50 C-20 -58 20 -58 20 -50 V-34", Palette.Of(0x6A2E14), 11);
        canvas.Stroke("M-20 -36 V-50 C-20 -57 20 -57 20 -50", Palette.Of(0xC8783A), 4);
        canvas.FillDown(SKRect.Create(-70, -36, 140, 94), 14, Palette.Of(0xE89A58), Leather, Palette.Of(0x7A3414));
        canvas.Line(SKRect.Create(-64, -30, 128, 82), 10, Palette.Of(0xFFD8A0).WithAlpha(150), 2);
        foreach (var x in (float[])[-46, 32])
        {
            canvas.FillDown(SKRect.Create(x, -37, 15, 96), 2, Palette.Of(0x9A4420), Palette.Of(0x5A2410));
            // The buckle is 3 wider than the strap on either side, and the dark hole after it is
            // centred on the same strap; all three move with x.
            canvas.FillDown(SKRect.Create(x - 3, -18, 21, 17), 3, Brass);
            canvas.Fill(SKRect.Create(x + 3, -13, 9, 7), 1, Palette.Of(0x5A2410));
        }

        Sticker(canvas, -8, 12, 18, -9, Palette.Of(0x3A9AD8), Palette.Of(0xFFE48A));
        Sticker(canvas, 14, 32, 13, 12, Palette.Of(0xFFF2D2), Red);
        Sticker(canvas, 16, -10, 11, 6, Palette.Of(0x4AB87A), SKColors.White);
        // The corners sit flush with the body: -70 + 140 - 14 = 56 and -36 + 94 - 14 = 44. Another
        // size of body needs other numbers here.
        foreach (var x in (float[])[-70, 56])
        foreach (var y in (float[])[-36, 44])
            canvas.FillDown(SKRect.Create(x, y, 14, 14), 6, Brass);
    }

    /// <summary>Round, with a sun over the sea.</summary>
    public static void Sticker(SKCanvas canvas, float x, float y, float radius, float turn, SKColor paper, SKColor sun)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        // The sticker is drawn with a radius of 20 and scaled from there, so a radius of 22 means
        // 1.1. The sea comes after the sun and hides its lowest 3 units.
        canvas.Scale(radius / 20);
        canvas.Fill(SKRect.Create(-20, -20, 40, 40), 20, SKColors.White);
        canvas.Fill(SKRect.Create(-17, -17, 34, 34), 17, paper);
        canvas.Fill(SKRect.Create(-8, -10, 16, 16), 8, sun);
        canvas.Shape("M-16 3 H16 C12 16 -12 16 -16 3 Z", Palette.Of(0x1E5A8A), Palette.Of(0x143A5E));
        canvas.Stroke("M-11 8 H4 M-4 12 H8", SKColors.White.WithAlpha(190), 1.8f);
        canvas.Restore();
    }

    public static void Palm(SKCanvas canvas)
    {
        canvas.Shape("M-60 64 C-50 40 46 38 62 64 Z", Palette.Of(0xFFE8A8), Palette.Of(0xD8A04A));
        canvas.Shape("M-8 54 C4 20 2 -6 -10 -24 L4 -28 C18 -4 20 24 14 54 Z", Palette.Of(0xD89A5A), Palette.Of(0x7A4418));
        // Whole-number division lets the rings drift to the right with the trunk: y / 12 is -1 at
        // the top ring and 3 at the lowest, so x goes from -4 to 0. It also keeps fractions, and
        // with them a decimal comma, out of the path.
        for (var y = -14; y < 50; y += 11)
            canvas.Stroke($"M{-3 + y / 12} {y} q7 5 15 0", Palette.Of(0x5A2E10).WithAlpha(160), 2.5f);
        // Later leaves lie over earlier ones: first the middle pair, then the bright upper pair,
        // then the dark hanging pair. The nuts come last and cover the place where the leaves
        // meet.
        foreach (
            var (leaf, top, foot) in (ReadOnlySpan<(string, uint, uint)>)
                [
                    ("M-4 -28 C-26 -52 -58 -46 -70 -10 C-52 -22 -30 -24 -4 -24 Z", 0x6AC84A, 0x1E7A34),
                    ("M-2 -28 C24 -52 58 -40 68 -2 C50 -18 26 -22 -2 -22 Z", 0x6AC84A, 0x1E7A34),
                    ("M-4 -28 C-22 -72 -54 -74 -64 -46 C-42 -50 -24 -44 -4 -24 Z", 0x9AE85A, 0x2E9A3A),
                    ("M-2 -28 C10 -74 48 -78 62 -48 C38 -52 20 -44 0 -24 Z", 0x9AE85A, 0x2E9A3A),
                    ("M-6 -24 C-32 -22 -50 0 -44 24 C-34 4 -18 -10 -2 -20 Z", 0x4AA83A, 0x145A2A),
                    ("M0 -24 C28 -20 46 4 38 30 C30 8 14 -8 -2 -20 Z", 0x4AA83A, 0x145A2A),
                ]
        )
            canvas.Shape(leaf, Palette.Of(top), Palette.Of(foot));
        foreach (var x in (float[])[-10, 5])
            canvas.Ball(x, -16, 9, Palette.Of(0xA8642A));
    }

    public static void Funnel(SKCanvas canvas)
    {
        // The puffs go from the largest and farthest to the smallest at the mouth, and the funnel
        // is painted over them, so the smoke seems to come out of it.
        foreach (
            var (x, y, radius, tone) in (ReadOnlySpan<(float, float, float, uint)>)
                [(46, -52, 19, 0xB8C4D0), (26, -58, 15, 0xD4DCE4), (8, -50, 11, 0xEEF2F6)]
        )
            canvas.FillDown(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, SKColors.White, Palette.Of(tone));
        canvas.Shape("M-36 64 L-24 -44 H20 L34 64 Z", Palette.Of(0xFF7A5A), Red, Palette.Of(0x8A1E22));
        // The corners of this band and the white one follow the funnel's sloping sides: at y 22,
        // for example, the left side is near -31 and the right near 29. Moving a band up or down
        // means working out its x again.
        canvas.Shape("M-27 -16 L-25 -44 C-22 -52 18 -52 21 -44 L24 -16 Z", Palette.Of(0x4A4450), Palette.Of(0x1A161E));
        canvas.Shape("M-31 22 L-28 -8 H25 L29 22 Z", SKColors.White, Palette.Of(0xD4DCE4));
        canvas.Star(-1, 7, 5, 13, 5.5f, Palette.Of(0x1E5A9A));
        canvas.Shape("M-26 60 L-16 -42 H-6 L-12 60 Z", SKColors.White.WithAlpha(80));
        canvas.FillDown(SKRect.Create(-46, 54, 90, 13), 4, Brass);
    }

    public static void Stamp(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(7);
        canvas.Fill(SKRect.Create(-56, -50, 112, 100), 2, SKColors.White);
        // White discs 13 apart straddle the paper's edge, and only their outer halves show, as
        // teeth. The upper and lower edges take nine each, out to 52; the sides take seven,
        // because at i = 4 a disc would crowd the one already at the corner.
        for (var i = -4; i <= 4; i++)
            foreach (var side in (float[])[-1, 1])
            {
                canvas.Fill(SKRect.Create(i * 13 - 4.5f, side * 50 - 4.5f, 9, 9), 4.5f, SKColors.White);
                if (Math.Abs(i) < 4)
                    canvas.Fill(SKRect.Create(side * 56 - 4.5f, i * 13 - 4.5f, 9, 9), 4.5f, SKColors.White);
            }

        // The picture leaves a white margin of 8 all round. Nothing is clipped to it, so the sea
        // ends exactly at its foot, 42, and the plane has to keep within it by its own
        // coordinates.
        canvas.FillDown(SKRect.Create(-48, -42, 96, 84), 2, Palette.Of(0x6ACAF0), Palette.Of(0xFFE0A8));
        canvas.Fill(SKRect.Create(4, -4, 34, 34), 17, Palette.Of(0xFFC83A));
        canvas.Shape("M-48 26 C-20 14 20 30 48 18 V42 H-48 Z", Palette.Of(0x3A8AC0), Palette.Of(0x1A4A7A));
        canvas.Shape(
            "M-40 4 L-8 -8 L-18 -32 L-8 -34 L14 -15 L34 -22 C44 -24 46 -16 38 -12 L18 -2 L12 22 L3 24 L0 4 L-28 14 Z",
            Palette.Of(0xFF8A6A),
            Red,
            Palette.Of(0x8A1E22)
        );
        canvas.Restore();
    }

    /// <summary>Two flat tones with a line of light, thrown forward from a deep shadow.</summary>
    static void Poster(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter, 124);
        var (top, foot) = Painting.ColorsOf(letter);
        // The shadow is laid from its far end to the near one: step 9 is shifted by (6, 4), step 1
        // by (-2, -4). The face then goes to (-3, -5), where step 0 would be, so the two join
        // without a gap.
        for (var step = 9; step > 0; step--)
        {
            canvas.Save();
            canvas.Translate(step - 3, step - 5);
            canvas.FillPath(path, foot.Darker(0.42f));
            canvas.Restore();
        }

        canvas.Translate(-3, -5);
        canvas.StrokePath(path, Cream, 6);
        canvas.FillPath(path, foot);
        canvas.Save();
        // The clip keeps the second tone inside the letter. Its lower side slants from 22 at the
        // left to -26 at the right, and that is where the two tones meet.
        canvas.ClipPath(path, antialias: true);
        canvas.Shape("M-80 -80 H80 V-26 L-80 22 Z", top);
        canvas.Restore();
    }
}
