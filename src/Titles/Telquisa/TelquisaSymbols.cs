/*
 * Paints the symbols and ring lamps of Telquisa as vector shapes on a canvas whose origin lies in
 * the middle of the cell. Paint picks the painter by the symbol's letter, and Lamp draws the lamps
 * of the ring, borrowing the ringing telephone for the lucky one. Later shapes cover earlier ones,
 * so the order of calls within a painter is part of the picture. Plug and the plate of J leave
 * their scale on the canvas, so a caller must restore or discard its state after each symbol.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What lies on an operator's desk, and the lamps of her switchboard. Everything is painted around the middle of its
/// cell.
/// </summary>
static class TelquisaSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1E1A14),
        Red = Palette.Of(0xE4472E);

    /// <summary>
    /// Each runs from the light at the top to the dark at the foot. The arrays are handed out as
    /// they are, so writing into one would recolour whatever is painted later.
    /// </summary>
    static readonly SKColor[] Bakelite = [Palette.Of(0x6A625A), Palette.Of(0x2E2924), Palette.Of(0x14110E)],
        Brass = [Palette.Of(0xFFF2B8), Palette.Of(0xE0A83A), Palette.Of(0x7A4E10)],
        Enamel = [SKColors.White, Palette.Of(0xFBF6E6), Palette.Of(0xD4CCB4)];

    /// <summary>
    /// TelquisaTheme hands this to its base as the painter of symbols. A letter without a case
    /// falls to Plate, so a new symbol shows as a lettered plate until it gets one.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Headset(canvas);
                break;
            case 'B':
                Socket(canvas);
                break;
            case 'S':
                Ringing(canvas);
                break;
            case 'D':
                Plug(canvas);
                break;
            case 'H':
                Dial(canvas);
                break;
            case 'L':
                Telegram(canvas);
                break;
            case 'P':
                Fan(canvas);
                break;
            case 'X':
                Tag(canvas, "20", Red);
                break;
            case 'V':
                Tag(canvas, "10", Palette.Of(0x2E7AC0));
                break;
            case 'U':
                Tag(canvas, "5", Palette.Of(0x3C9A4A));
                break;
            case 'E':
                HungUp(canvas);
                break;
            default:
                Plate(canvas, letter);
                break;
        }
    }

    static void Headset(SKCanvas canvas)
    {
        // The same arc is stroked twice, 17 wide and then 11, so (17 - 11) / 2 = 3 units of ink
        // stay visible on either side as an outline.
        canvas.Stroke("M-46 8 C-52 -78 52 -78 46 8", Ink, 17);
        canvas.Stroke("M-46 8 C-52 -78 52 -78 46 8", Palette.Of(0xE0A83A), 11);
        canvas.Stroke("M-44 -6 C-44 -70 38 -74 44 -12", Palette.Of(0xFFF2B8), 3.5f);
        canvas.Stroke("M-48 24 C-48 56 -24 60 -2 54", Palette.Of(0x7A4E10), 6);
        canvas.Shape("M-10 44 L12 40 C18 48 18 58 12 64 L-10 60 Z", Bakelite);
        // The cups mirror each other around x = 0, but the white glint is shifted to the left in
        // both, so that the light comes from one side.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.FillDown(SKRect.Create(side * 48 - 22, -16, 44, 52), 20, Bakelite);
            canvas.FillDown(SKRect.Create(side * 48 - 14, -8, 28, 36), 13, Red.Lighter(0.3f), Red, Red.Darker(0.6f));
            canvas.Fill(SKRect.Create(side * 48 - 9, -4, 8, 14), 4, SKColors.White.WithAlpha(110));
        }

        canvas.LargeText("WILD", 0, 26, 46, Ink, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB02E));
    }

    /// <summary>A lamp that says that somebody calls, over its jack.</summary>
    static void Socket(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-52, -64, 104, 126), 16, Bakelite);
        canvas.Line(SKRect.Create(-48, -60, 96, 118), 13, SKColors.White.WithAlpha(50), 2);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-41, -53), (41, -53), (-41, 51), (41, 51)])
            canvas.Ball(x, y, 4.5f, Palette.Of(0xE0A83A));
        // The lamp's parts share the centre (0, -16). The glow comes first because the brass ring
        // has to cover its inside: 44 against 35 leaves 9 units around it.
        canvas.Glow(SKRect.Create(-44, -60, 88, 88), 44, Palette.Of(0xFFC03A).WithAlpha(230), 12);
        canvas.Ball(0, -16, 35, Palette.Of(0xE0A83A));
        canvas.FillDown(SKRect.Create(-28, -44, 56, 56), 28, Palette.Of(0xFFF09A), Palette.Of(0xFF8A1E), Red);
        canvas.Rays(0, -16, 10, 27, 0.12f, SKColors.White.WithAlpha(130));
        canvas.Glow(SKRect.Create(-13, -34, 26, 22), 11, SKColors.White.WithAlpha(230), 5);
        canvas.Ball(0, 41, 13, Palette.Of(0xE0A83A));
        canvas.Fill(SKRect.Create(-6, 35, 12, 12), 6, Ink);
    }

    /// <summary>It rings so hard that the receiver jumps.</summary>
    public static void Ringing(SKCanvas canvas)
    {
        canvas.Shape("M-52 58 C-52 10 -34 -14 0 -14 C34 -14 52 10 52 58 Z", Red.Lighter(0.35f), Red, Palette.Of(0x8A1A10));
        canvas.FillDown(SKRect.Create(-58, 50, 116, 13), 6, Palette.Of(0xB82A1A), Palette.Of(0x5A0E08));
        canvas.Shape("M-30 -8 L-26 -24 L-14 -24 L-12 -10 L12 -10 L14 -24 L26 -24 L30 -8 Z", Brass);
        canvas.Ball(0, 24, 27, Palette.Of(0xF6EEDC));
        // Ten holes in steps of a twelfth turn cover 270 degrees and leave a gap of 90. Starting
        // at -0.9 rad, the first lies at about (12, 9) and the last at (-15, 12), so the gap faces
        // up.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 - 0.9f);
            canvas.Fill(SKRect.Create(cos * 19 - 4, 24 + sin * 19 - 4, 8, 8), 4, Ink);
        }

        canvas.Ball(0, 24, 9, Red);
        // Only the receiver is tilted, around (0, -44). Restoring before the last strokes keeps
        // them on the cell's own axes and gives the canvas back unchanged, which Lamp needs when
        // it paints this within a scale of its own.
        canvas.Save();
        canvas.Translate(0, -44);
        canvas.RotateDegrees(-11);
        canvas.Stroke("M-44 0 C-24 -18 24 -18 44 0", Palette.Of(0x8A1A10), 19);
        canvas.Stroke("M-44 0 C-24 -18 24 -18 44 0", Red.Lighter(0.12f), 13);
        canvas.Stroke("M-34 -10 C-18 -19 14 -19 30 -12", SKColors.White.WithAlpha(140), 3.5f);
        foreach (var x in (float[])[-48, 48])
            canvas.FillDown(SKRect.Create(x - 17, -4, 34, 22), 9, Red.Lighter(0.3f), Palette.Of(0x9A2012));
        canvas.Restore();
        foreach (var turn in (string[])["M-70 -22 l-8 -10 M-68 -6 l-12 -2", "M66 -34 l8 -12 M70 -18 l12 -4"])
            canvas.Stroke(turn, SKColors.White, 5);
    }

    static void Plug(SKCanvas canvas)
    {
        // Shift and scale still apply after the return. They pull the plug towards the middle: its
        // tip, drawn at (0, -106) and turned by 40 degrees, would land at (82, -69) and so comes
        // to about (66, -60).
        canvas.Translate(-8, 2);
        canvas.Scale(0.9f);
        canvas.Stroke("M-56 54 C-20 70 6 36 -22 24 C-48 14 -62 40 -34 46 C-6 52 8 24 14 16", Palette.Of(0x6A1A10), 13);
        canvas.Stroke("M-56 54 C-20 70 6 36 -22 24 C-48 14 -62 40 -34 46 C-6 52 8 24 14 16", Red, 8);
        canvas.Save();
        // The turn is made close to the cord's end at (14, 16), so handle and cord stay joined
        // whatever the angle.
        canvas.Translate(14, 12);
        canvas.RotateDegrees(40);
        canvas.FillDown(SKRect.Create(-15, -40, 30, 50), 8, Red.Lighter(0.4f), Red, Palette.Of(0x9A2012));
        for (var y = -30; y < 4; y += 9)
            canvas.Fill(SKRect.Create(-15, y, 30, 3), 1, Ink.WithAlpha(120));
        canvas.FillDown(SKRect.Create(-18, -48, 36, 11), 4, Brass);
        canvas.FillDown(SKRect.Create(-9, -78, 18, 32), 3, Brass);
        canvas.Fill(SKRect.Create(-9, -72, 18, 4), 0, Ink);
        canvas.Shape("M-9 -78 L9 -78 L7 -86 C14 -92 10 -104 0 -106 C-10 -104 -14 -92 -7 -86 Z", Brass);
        canvas.Fill(SKRect.Create(-6, -70, 4, 22), 2, SKColors.White.WithAlpha(150));
        canvas.Restore();
    }

    public static void Dial(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-66, -66, 132, 132), 66, Bakelite);
        canvas.FillDown(SKRect.Create(-58, -58, 116, 116), 58, Enamel);
        // The digits run clockwise from 1 at about (-24, -33) to 0 at (-33, 24), as (i + 1) % 10
        // turns the tenth into 0. Ten of twelve places are used, which leaves a gap on the left.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 - 2.2f);
            canvas.Ball(cos * 41, sin * 41, 13, Palette.Of(0x8A8274));
            canvas.Fill(SKRect.Create(cos * 41 - 11, sin * 41 - 11, 22, 22), 11, Ink);
            canvas.LargeText($"{(i + 1) % 10}", cos * 41, sin * 41 + 6, 17, Ink, SKColors.White);
        }

        canvas.Shape("M28 32 L56 54 L46 62 L22 40 Z", Brass);
        canvas.Ball(0, 0, 24, Palette.Of(0x3E4422));
        canvas.Ball(0, 0, 17, Palette.Of(0xBCC47C));
    }

    static void Telegram(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-7);
        canvas.Shape(
            "M-62 -46 L62 -46 L62 46 L40 50 L20 45 L0 50 L-20 45 L-40 50 L-62 46 Z",
            Palette.Of(0xFFF2B0),
            Palette.Of(0xF2D478),
            Palette.Of(0xD8AC4A)
        );
        canvas.Fill(SKRect.Create(-62, -46, 124, 22), 2, Palette.Of(0x2E6A8A));
        canvas.LargeText("TELEGRAM", 0, -29, 21, Palette.Of(0x163A50), SKColors.White);
        // Each entry is a paper strip with x, y and width. Its line of ink is inset by 4 at either
        // end, so a strip of 44 carries 36.
        foreach (
            var (x, y, width) in (ReadOnlySpan<(float, float, float)>)
                [(-52, -12, 44), (-2, -12, 30), (-52, 4, 24), (-22, 4, 56), (-52, 20, 62)]
        )
        {
            canvas.Fill(SKRect.Create(x, y, width, 9), 1.5f, SKColors.White);
            canvas.Fill(SKRect.Create(x + 4, y + 3, width - 8, 3), 1.5f, Ink);
        }

        canvas.Ball(42, 26, 17, Red);
        canvas.Star(42, 26, 5, 10, 4.5f, Palette.Of(0xFFF0D0));
        canvas.Restore();
    }

    static void Fan(SKCanvas canvas)
    {
        canvas.Shape("M-10 34 L10 34 L16 56 L40 64 L-40 64 L-16 56 Z", Palette.Of(0x8FD0C0), Palette.Of(0x2E7A70), Palette.Of(0x124038));
        canvas.Fill(SKRect.Create(-50, -68, 100, 100), 50, Ink.WithAlpha(90));
        // The blades stand at 18, 108, 198 and 288 degrees. Saving and restoring for each keeps
        // the shifts and turns from adding up.
        for (var blade = 0; blade < 4; blade++)
        {
            canvas.Save();
            canvas.Translate(0, -18);
            canvas.RotateDegrees(blade * 90 + 18);
            canvas.Shape("M0 -6 C12 -46 44 -34 36 -14 C30 2 12 2 0 6 Z", Palette.Of(0xE0F8F0), Palette.Of(0x6AC0B0), Palette.Of(0x2E7A70));
            canvas.Restore();
        }

        canvas.Line(SKRect.Create(-50, -68, 100, 100), 50, Palette.Of(0xE0A83A), 7);
        canvas.Line(SKRect.Create(-34, -52, 68, 68), 34, Palette.Of(0xFFF2B8).WithAlpha(200), 2.5f);
        // Wires run from radius 12 to 48 around the hub at (0, -18). The hub itself has radius 13
        // and is painted last, so it covers their inner ends.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            // The invariant format is needed because path data takes a comma as a separator: a
            // culture with decimal commas would split one number into two. The first wire reads
            // "M12.0 -18.0 L48.0 -18.0".
            canvas.Stroke(
                FormattableString.Invariant($"M{cos * 12:0.0} {sin * 12 - 18:0.0} L{cos * 48:0.0} {sin * 48 - 18:0.0}"),
                Palette.Of(0xFFF2B8).WithAlpha(190),
                2
            );
        }

        canvas.Ball(0, -18, 13, Palette.Of(0xE0A83A));
    }

    /// <summary>An enamel plate, as they hang at stations and doors.</summary>
    static void Plate(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // No two are of one shape and make.
        var isWhite = letter == 'K';
        // J's plate becomes an oval, 120 * 1.1 = 132 wide and about 101 high. The scale also takes
        // in the letter and the gloss, and it stays on the canvas after the return.
        if (letter == 'J')
            canvas.Scale(1.1f, 0.84f);
        // K swaps the colouring: its rim and letter take the letter's colours and its face is
        // enamel, where other plates have a coloured face with enamel rim and letter.
        canvas.FillDown(SKRect.Create(-60, -60, 120, 120), 60, isWhite ? [top, foot] : Enamel);
        canvas.FillDown(SKRect.Create(-53, -53, 106, 106), 53, isWhite ? Enamel : [top, foot.Lighter(0.12f), foot]);
        foreach (var x in (float[])[-50, 50])
            canvas.Ball(x, 0, 3, Palette.Of(0xE0A83A));
        using var path = Painting.Letter(letter, 88);
        canvas.Save();
        canvas.Translate(0, -14);
        canvas.StrokePath(path, foot.Darker(0.6f), 6);
        canvas.FillPath(path, isWhite ? [top, foot] : Enamel);
        canvas.Restore();
        // The gloss is a rounded patch from (-80, -112) to (50, -12) that would spill over the
        // plate, so it is clipped to the inner disc. A clip can only be widened again by
        // restoring, hence this save.
        canvas.Save();
        using (var round = new SKRoundRect(SKRect.Create(-50, -50, 100, 100), 50))
            canvas.ClipRoundRect(round, antialias: true);
        canvas.Fill(SKRect.Create(-80, -112, 130, 100), 50, SKColors.White.WithAlpha(50));
        canvas.Restore();
    }

    /// <summary>A line's number in the small window.</summary>
    static void Tag(SKCanvas canvas, string text, SKColor color)
    {
        // All shades derive from the one colour. The enamel is 9 units smaller on each side (68 -
        // 59, 54 - 45), which leaves the coloured frame.
        canvas.FillDown(SKRect.Create(-68, -54, 136, 108), 22, color.Lighter(0.3f), color, color.Darker(0.55f));
        canvas.FillDown(SKRect.Create(-59, -45, 118, 90), 15, Enamel);
        canvas.LargeText(text, 0, 31, 88, color.Darker(0.5f), color.Lighter(0.25f), color);
    }

    static void HungUp(SKCanvas canvas)
    {
        canvas.Shape("M-40 50 C-40 18 -24 4 0 4 C24 4 40 18 40 50 Z", Bakelite);
        canvas.Shape("M-26 6 L-22 -10 L22 -10 L26 6 Z", Brass);
        canvas.Stroke("M-46 -18 C-26 -38 26 -38 46 -18", Ink, 19);
        canvas.Stroke("M-46 -18 C-26 -38 26 -38 46 -18", Palette.Of(0x5A524A), 12);
        foreach (var x in (float[])[-50, 50])
            canvas.FillDown(SKRect.Create(x - 17, -22, 34, 24), 9, Bakelite);
        canvas.Ball(0, 28, 13, Palette.Of(0x8A8274));
    }

    /// <summary>A lamp of the ring: its lens tells what it brings.</summary>
    public static void Lamp(SKCanvas canvas, SlotSymbol lamp, bool isLit)
    {
        var glass = lamp.Letter switch
        {
            '*' => Red,
            '+' => Palette.Of(0x12B4B0),
            'c' => Palette.Of(0xC04AD8),
            'b' or '3' => Palette.Of(0x2E8AE0),
            'a' or '2' => Palette.Of(0x3CB45A),
            _ => Palette.Of(0xE8A41E),
        };
        canvas.FillDown(SKRect.Create(-42, -42, 84, 84), 14, Bakelite);
        canvas.Line(SKRect.Create(-39, -39, 78, 78), 11, SKColors.White.WithAlpha(45), 2);
        // A lit lamp differs in three places: this halo, which the brass ring partly covers, a
        // lighter glass, and a glare on top of it. Unlit, the glass is darkened and both glows are
        // left out.
        if (isLit)
            canvas.Glow(SKRect.Create(-40, -40, 80, 80), 40, glass.Lighter(0.2f), 12);
        canvas.Ball(0, 0, 36, Palette.Of(0xE0A83A));
        canvas.Ball(0, 0, 30, isLit ? glass.Lighter(0.25f) : glass.Darker(0.5f));
        if (isLit)
            canvas.Glow(SKRect.Create(-18, -24, 36, 34), 17, SKColors.White.WithAlpha(190), 9);
        if (lamp.Kind == SymbolKind.Lucky)
        {
            canvas.Save();
            // Scaling before shifting makes the shift count in small units: 6 * 0.42 is about 2.5
            // on the lamp. The rim comes first so that the telephone is painted over it.
            canvas.Scale(0.42f);
            canvas.Translate(0, 6);
            canvas.Rim(Ink, Ringing, 4);
            Ringing(canvas);
            canvas.Restore();
        }
        else
            canvas.LargeText(
                lamp.Kind == SymbolKind.Scatter ? $"+{lamp.GamesOf(0)}" : $"×{lamp.PayOf(0)}",
                0,
                13,
                36,
                Ink,
                SKColors.White,
                isLit ? SKColors.White : Palette.Of(0xE8E0C8)
            );
    }
}
