/*
 * Draws the title's symbols as vector shapes on a Skia canvas whose origin is the middle of the
 * cell. Paint picks a drawing by the symbol's letter, and Plait handles the letters that have no
 * picture of their own. Several drawings are public because they are used elsewhere too: the
 * title's picture shows Pod and Hen, and the theme's frame is hung with Leaf. Within a drawing the
 * order of calls is the depth, since later shapes cover earlier ones. Bean, Pod, Egg and Leaf give
 * the canvas back as they found it, while Plait and some branches of Paint leave it scaled.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What grows on the vine, and who lives in its gardens. Everything is painted around the middle of its cell.
/// </summary>
static class GoldenVorrishSymbols
{
    public static readonly SKColor Earth = Palette.Of(0x3A2A0C),
        Vine = Palette.Of(0x3E9A34),
        Light = Palette.Of(0xFFF0A4);

    /// <summary>
    /// Each runs from light through middle to dark. Basket and Scarecrow take tones out of Wood by
    /// index, and Bean does so with its skin, so the order matters.
    /// </summary>
    static readonly SKColor[] Green = [Palette.Of(0xC8F07A), Palette.Of(0x5AB83A), Palette.Of(0x1E6A24)],
        Gold = [Palette.Of(0xFFFAD0), Palette.Of(0xFFCC3A), Palette.Of(0xB8700E)],
        Straw = [Palette.Of(0xFFF2B0), Palette.Of(0xE8B84A), Palette.Of(0x9A6A1E)],
        Wood = [Palette.Of(0xE0A868), Palette.Of(0xA86A34), Palette.Of(0x5A3014)];

    /// <summary>
    /// Because some branches move or scale the canvas without undoing it, a caller that goes on
    /// drawing has to save the canvas before and restore it after. A new picture needs a case of
    /// its own here, or its letter is drawn as a plaited letter.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Pod(canvas);
                // Written after the pod, so that the word lies over it, and upright, since Pod has
                // already undone its tilt.
                canvas.LargeText("WILD", 0, 62, 46, Earth, SKColors.White, Palette.Of(0xFFF8C0), Palette.Of(0xFFB82E));
                break;
            case 'S':
                Sprout(canvas);
                break;
            case 'P':
                Signpost(canvas);
                break;
            case 'B':
                // The upper bean comes last and so lies on top of the two below it.
                Bean(canvas, -26, 18, 1, -24, isGold: false);
                Bean(canvas, 30, 26, 0.92f, 30, isGold: false);
                Bean(canvas, 4, -30, 0.96f, 8, isGold: false);
                break;
            case 'H':
                // Fitted here and not in Hen, which PaintPicture shows at another size. The move
                // comes before the scale and so isn't shrunk: the feet at y = 66 land at 4 + 66 *
                // 0.9 = 63.4.
                canvas.Translate(-2, 4);
                canvas.Scale(0.9f);
                Hen(canvas);
                break;
            case 'E':
                Basket(canvas, Palette.Of(0xFFE8C0), Palette.Of(0xE8C8A0), Palette.Of(0xBCD8F0));
                break;
            case 'C':
                Sheep(canvas);
                break;
            case 'R':
                canvas.Scale(0.88f);
                Scarecrow(canvas);
                break;
            default:
                Plait(canvas, letter);
                break;
        }
    }

    /// <summary>A bean of the middle reels, speckled, or turned to gold.</summary>
    public static void Bean(SKCanvas canvas, float x, float y, float size, float turn, bool isGold)
    {
        // Canvas steps act on a point in reverse order: the bean is scaled first, then turned
        // about its own middle, then moved to x and y. Swapping the move and the turn would swing
        // it around the cell's middle instead.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        SKColor[] skin = isGold ? Gold : [Palette.Of(0xFFB8E0), Palette.Of(0xD0529A), Palette.Of(0x7A1E5A)];
        canvas.Shape(
            "M-38 2 C-42 -26 -16 -36 -3 -21 C3 -14 9 -14 15 -21 C28 -35 47 -20 42 4 C36 27 16 32 0 32 C-18 32 -34 24 -38 2 Z",
            skin
        );
        // The dip at the top, in the darkest tone of whichever skin was chosen and half
        // transparent, so it suits both kinds.
        canvas.Shape("M-7 -17 C1 -8 11 -8 19 -17 C14 -2 -2 -2 -7 -17 Z", skin[2].WithAlpha(170), skin[2].WithAlpha(40));
        // Only an unripe bean is speckled. The corner radius is half of the side, which makes the
        // squares round: (-20, 2, 4) becomes a dot 8 wide that reaches from -24 to -16.
        if (!isGold)
            foreach (
                var (sx, sy, r) in (ReadOnlySpan<(float, float, float)>)
                    [(-20, 2, 4), (-8, 14, 5), (8, 6, 3.5f), (20, 8, 4.5f), (6, 20, 3), (-24, -10, 3), (28, -8, 3)]
            )
                canvas.Fill(SKRect.Create(sx - r, sy - r, r * 2, r * 2), r, Palette.Of(0xFFE8F4).WithAlpha(210));
        canvas.Stroke("M-29 -2 C-30 -14 -24 -21 -16 -22", SKColors.White.WithAlpha(200), 5);
        if (isGold)
            canvas.Star(24, -12, 4, 11, 3, SKColors.White);
        canvas.Restore();
    }

    /// <summary>Burst open, and full of gold.</summary>
    public static void Pod(SKCanvas canvas)
    {
        // All that follows up to Restore shares this move and tilt, so the parts of the pod can be
        // given as if it lay level.
        canvas.Save();
        canvas.Translate(0, -12);
        canvas.RotateDegrees(-14);
        // The back of the pod, which has to come before the gold.
        canvas.Shape(
            "M-78 -8 C-46 34 44 40 76 -6 C82 -14 72 -18 66 -12 C40 14 -40 12 -68 -14 C-76 -20 -84 -16 -78 -8 Z",
            Palette.Of(0xFFE87A),
            Palette.Of(0xE0981E),
            Palette.Of(0x8A520A)
        );
        // Between the back and the front rim: the middle balls reach down to y = 20, while the
        // rim's upper edge passes at about 16.5, so their feet are hidden and they seem to lie
        // inside.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-44, -8, 17), (-15, 0, 20), (18, 0, 20), (48, -10, 16)])
            canvas.Ball(x, y, size, Palette.Of(0xFFC62E));
        canvas.Shape(
            "M-78 -8 C-50 -50 48 -52 76 -6 C48 -30 -46 -30 -78 -8 Z",
            Palette.Of(0xFFF6B0),
            Palette.Of(0xF0B42E),
            Palette.Of(0xB87814)
        );
        canvas.Shape("M-70 -8 C-40 36 40 38 70 -4 C48 24 -40 24 -70 -8 Z", Palette.Of(0xF4C04A), Palette.Of(0xA86A10));
        canvas.Stroke("M74 -6 C86 -16 88 -30 80 -40", Palette.Of(0x4A8A2A), 7);
        canvas.Stroke("M-50 -24 C-20 -38 20 -38 46 -26", SKColors.White.WithAlpha(170), 4);
        canvas.Restore();
    }

    static void Sprout(SKCanvas canvas)
    {
        // The stem is drawn twice, a light line of 4 over a dark one of 10 and one unit to the
        // left, which makes it look round.
        canvas.Stroke("M4 0 C0 -24 8 -38 4 -54", Palette.Of(0x2E7A24), 10);
        canvas.Stroke("M3 0 C-1 -24 7 -38 3 -54", Palette.Of(0xA8E05A), 4);
        canvas.Shape("M4 -52 C-14 -76 -46 -74 -58 -54 C-40 -40 -12 -38 4 -52 Z", Green);
        canvas.Shape("M4 -52 C16 -78 46 -80 62 -62 C48 -42 20 -38 4 -52 Z", Green);
        canvas.Stroke("M2 -53 C-18 -60 -36 -60 -50 -55 M8 -54 C24 -64 40 -66 54 -62", Palette.Of(0xE8FFB0).WithAlpha(190), 3);
        // The seed is drawn after the stem and hides its foot. Its stretch is uneven, 1.5 across
        // and 1.15 down, so x = -36 lands at -54; without the Restore the word FREE would be
        // stretched as well.
        canvas.Save();
        canvas.Translate(0, 14);
        canvas.Scale(1.5f, 1.15f);
        canvas.Shape(
            "M-36 6 C-42 -24 -12 -30 4 -24 C16 -20 22 -24 30 -20 C48 -8 34 28 2 28 C-16 28 -32 22 -36 6 Z",
            Palette.Of(0xFFD8A0),
            Palette.Of(0xE07A3A),
            Palette.Of(0x8A2E14)
        );
        canvas.Stroke("M-27 -4 C-25 -16 -14 -20 -6 -18", SKColors.White.WithAlpha(190), 4);
        canvas.Restore();
        canvas.LargeText("FREE", 0, 60, 50, Earth, SKColors.White, Palette.Of(0xFFFAC0), Palette.Of(0x8AD83A));
    }

    /// <summary>Three ways to go.</summary>
    static void Signpost(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-8, -70, 16, 140), 4, Wood);
        // Boards are 26 high and 30 apart, which leaves a gap of 4. The second value is the side
        // to which a board points.
        foreach (var (y, side, color) in (ReadOnlySpan<(float, float, uint)>)[(-56, 1, 0x3AA8E0), (-26, -1, 0xE8524A), (4, 1, 0x4AB83A)])
        {
            canvas.Save();
            // A side of -1 mirrors the board, so its tip at x = 68 lands at -68 and one outline
            // serves both directions. Save and Restore keep the mirroring from reaching the next
            // board or the word.
            canvas.Scale(side, 1);
            var paint = Palette.Of(color);
            // Path data needs a plain minus sign and a point for decimals. Invariant formatting
            // gives these whatever the culture of the machine, and the other computed paths here
            // rely on it too.
            canvas.Shape(
                FormattableString.Invariant($"M-36 {y} H46 L68 {y + 13} L46 {y + 26} H-36 Z"),
                paint.Lighter(0.5f),
                paint,
                paint.Darker(0.55f)
            );
            canvas.Stroke(FormattableString.Invariant($"M-26 {y + 8} H40"), SKColors.White.WithAlpha(150), 3);
            canvas.Ball(0, y + 13, 4, Palette.Of(0xFFE8A0));
            canvas.Restore();
        }

        canvas.LargeText("BONUS", 0, 62, 42, Earth, SKColors.White, Palette.Of(0xFFFAC0), Palette.Of(0xFFB02E));
    }

    /// <summary>
    /// Takes no position: callers move and scale the canvas first. The outline faces left and spans
    /// roughly -78 to 80 across.
    /// </summary>
    public static void Hen(SKCanvas canvas)
    {
        // The tail goes first, so that the body covers its root; head, comb, beak and wing are
        // then laid over the body in turn.
        canvas.Shape("M30 -20 C56 -52 84 -40 72 -22 C86 -18 82 0 66 2 C60 20 40 26 30 12 Z", Palette.Of(0xFFF4E0), Palette.Of(0xD8A878));
        canvas.Shape(
            "M-34 -30 C-46 26 -30 58 8 58 C50 58 66 20 52 -8 C36 -4 20 -8 6 -26 Z",
            SKColors.White,
            Palette.Of(0xFFF0DC),
            Palette.Of(0xD8A070)
        );
        canvas.Shape(
            "M-56 -44 C-56 -68 -34 -74 -18 -68 C0 -62 4 -40 8 -24 C0 -8 -24 -6 -36 -14 C-50 -22 -56 -30 -56 -44 Z",
            SKColors.White,
            Palette.Of(0xF0DCC8)
        );
        canvas.Shape(
            "M-48 -62 C-54 -80 -38 -82 -36 -70 C-34 -86 -18 -84 -20 -70 C-10 -82 0 -72 -8 -60 C-20 -70 -36 -70 -48 -62 Z",
            Palette.Of(0xFF7A6A),
            Palette.Of(0xC81E2E)
        );
        canvas.Shape("M-54 -48 L-78 -38 L-52 -30 Z", Palette.Of(0xFFD85A), Palette.Of(0xE08A1E));
        canvas.Shape("M-54 -30 C-62 -18 -54 -6 -46 -12 C-40 -18 -44 -28 -54 -30 Z", Palette.Of(0xFF7A6A), Palette.Of(0xC81E2E));
        canvas.Fill(SKRect.Create(-42, -52, 10, 12), 5, Earth);
        canvas.Fill(SKRect.Create(-40, -50, 4, 4), 2, SKColors.White);
        canvas.Shape("M-4 2 C20 -8 42 0 46 20 C36 38 10 40 -6 26 C2 20 -2 10 -4 2 Z", Palette.Of(0xFFE8CC), Palette.Of(0xC8905A));
        canvas.Stroke("M8 14 C18 10 28 12 34 20 M4 24 C14 22 24 24 30 30", Palette.Of(0x9A6A3A).WithAlpha(170), 3);
        canvas.Stroke("M-4 56 V66 M18 56 V66", Palette.Of(0xE08A1E), 6);
    }

    /// <summary>A basket with three eggs, for whatever these are worth.</summary>
    public static void Basket(SKCanvas canvas, params SKColor[] eggs)
    {
        // Skia measures angles clockwise from the right, so 180 and a sweep of 180 run from the
        // left end over the top. The arc ends at y = -3, where the rim drawn last covers it. The
        // paint holds native memory and is disposed right after use.
        using (
            var handle = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 11,
                Color = Wood[2],
            }
        )
            canvas.DrawArc(SKRect.Create(-50, -68, 100, 130), 180, 180, false, handle);
        // A thinner, lighter line one unit higher, as the lit side of the same handle.
        using (
            var handle = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 5,
                Color = Wood[0],
            }
        )
            canvas.DrawArc(SKRect.Create(-50, -69, 100, 130), 180, 180, false, handle);
        // Eggs stand 30 apart from x = -30, odd ones 10 higher: three come to (-30, -8), (0, -18)
        // and (30, -8). A fourth would be at 60 and, being about 22 wide to each side, would stick
        // out past the rim, which ends at 70. With no colours the basket is empty.
        for (var i = 0; i < eggs.Length; i++)
            Egg(canvas, -30 + i * 30, i % 2 == 0 ? -8 : -18, 0.62f, eggs[i]);
        // The front comes after the eggs and hides their lower halves.
        canvas.Shape("M-64 -2 H64 L48 58 C20 66 -20 66 -48 58 Z", Straw);
        for (var row = 0; row < 4; row++)
        for (var i = 0; i < 9; i++)
        {
            // As many in each row, closer together towards the foot.
            var (x, y) = ((i - 4) * (13.5f - row * 0.8f) - 5.25f, 8 + row * 13f);
            // The 5.25 is half a tile, which centres column 4. Spacing shrinks from 13.5 in row 0
            // to 11.1 in row 3, still wider than the tile's 10.5; a fifth row would have 10.3 and
            // overlap. The sum of i and row alternates the two colours like a chessboard.
            canvas.Fill(SKRect.Create(x, y, 10.5f, 7), 3, (i + row) % 2 == 0 ? Palette.Of(0xFFF0B8) : Palette.Of(0xB07A26));
        }

        canvas.FillDown(SKRect.Create(-70, -9, 140, 15), 7.5f, Straw);
    }

    /// <summary>
    /// Its three tones are worked out from the one colour given, so any colour can be passed. It
    /// stands around x and y, with a height of 92 before scaling.
    /// </summary>
    public static void Egg(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Shape(
            "M0 -48 C22 -48 36 -10 36 10 C36 32 20 44 0 44 C-20 44 -36 32 -36 10 C-36 -10 -22 -48 0 -48 Z",
            color.Lighter(0.6f),
            color,
            color.Darker(0.62f)
        );
        canvas.Stroke("M-20 2 C-20 -14 -14 -28 -6 -36", SKColors.White.WithAlpha(190), 7);
        canvas.Restore();
    }

    static void Sheep(SKCanvas canvas)
    {
        // Legs first, since the fleece has to cover their upper ends.
        foreach (var x in (float[])[-26, -8, 14, 32])
            canvas.FillDown(SKRect.Create(x - 5, 28, 10, 36), 4, Palette.Of(0x6A5A7A), Palette.Of(0x3A2E4A));
        // Squares with half their side as corner radius, thus circles. The largest is last and
        // closes the gap in the middle of the ring that the others form.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(50, 14, 22), (-8, 26, 24), (24, 26, 24), (46, -12, 22), (-14, -18, 24), (18, -26, 27), (12, 4, 34)]
        )
            canvas.FillDown(
                SKRect.Create(x - size, y - size, size * 2, size * 2),
                size,
                SKColors.White,
                Palette.Of(0xFFE8E0),
                Palette.Of(0xD8B8D8)
            );
        canvas.Shape(
            "M-66 -18 C-68 -40 -28 -42 -24 -20 C-20 8 -32 28 -46 28 C-62 28 -66 4 -66 -18 Z",
            Palette.Of(0x9A84A8),
            Palette.Of(0x5A4870),
            Palette.Of(0x362848)
        );
        canvas.Shape(
            "M-26 -22 C-8 -30 2 -18 -4 -8 C-12 -4 -22 -8 -26 -14 Z M-64 -22 C-78 -26 -84 -14 -78 -6 C-72 -4 -66 -8 -64 -14 Z",
            Palette.Of(0x8A749A),
            Palette.Of(0x4A3860)
        );
        // Curls of the forelock, drawn after head and ears so that they lie on the brow.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-54, -34, 13), (-38, -40, 14), (-26, -32, 12)])
            canvas.FillDown(SKRect.Create(x - size, y - size, size * 2, size * 2), size, SKColors.White, Palette.Of(0xF0DCE8));
        foreach (var x in (float[])[-56, -36])
        {
            canvas.Fill(SKRect.Create(x - 5, -14, 11, 13), 5.5f, SKColors.White);
            canvas.Fill(SKRect.Create(x - 2, -11, 6, 8), 3, Earth);
        }

        canvas.Stroke("M-52 14 C-48 18 -42 18 -38 14", Palette.Of(0xE8D0F0), 3);
    }

    static void Scarecrow(SKCanvas canvas)
    {
        // Pole and straw hands come before the coat, whose sleeves reach to 64 and hide the inner
        // ends of the straws at 62.
        canvas.Stroke("M-70 16 L70 10", Wood[2], 9);
        // Five straws fan out at each hand. For i = -2 a straw runs from y = 9 to -6, for i = 2
        // from 17 to 30, because the outer end moves by 9 for each step and the inner one only by
        // 2.
        foreach (var side in (int[])[-1, 1])
            for (var i = -2; i <= 2; i++)
                canvas.Stroke(FormattableString.Invariant($"M{side * 62} {13 + i * 2} L{side * 78} {12 + i * 9}"), Palette.Of(0xF0C85A), 4);
        canvas.Shape(
            "M-64 4 L-30 -2 H30 L64 0 L62 26 L34 26 L38 66 H-38 L-34 28 L-62 30 Z",
            Palette.Of(0x6AB0E8),
            Palette.Of(0x2E6AB0),
            Palette.Of(0x1A3A70)
        );
        canvas.Shape("M-16 34 h18 v18 h-18 Z M14 8 h14 v14 h-14 Z", Palette.Of(0xFF8A4A), Palette.Of(0xD8481E));
        // Seven straws below the hem, a little wider apart at the foot: the outermost goes from x
        // = 30 to 33. They start 2 above the coat's lower edge, so no gap shows.
        for (var i = -3; i <= 3; i++)
            canvas.Stroke(FormattableString.Invariant($"M{i * 10} 64 L{i * 11} 74"), Palette.Of(0xF0C85A), 5);
        canvas.Shape("M-28 -40 C-34 -8 -20 4 0 4 C20 4 34 -8 28 -40 Z", Palette.Of(0xFFE8C0), Palette.Of(0xD0A060));
        canvas.Stroke("M-17 -26 l10 8 M-7 -26 l-10 8 M7 -26 l10 8 M17 -26 l-10 8", Earth, 4);
        canvas.Stroke("M-14 -8 C-6 -2 6 -2 14 -8 M-8 -9 v7 M0 -7 v7 M8 -9 v7", Earth, 3);
        // Brim, then crown, then the red band over the place where the two meet.
        canvas.Shape("M-54 -34 C-20 -48 20 -48 54 -34 C40 -24 -40 -24 -54 -34 Z", Straw);
        canvas.Shape("M-26 -38 C-20 -60 -10 -76 8 -78 C4 -64 22 -56 26 -38 C10 -44 -10 -44 -26 -38 Z", Straw);
        canvas.Stroke("M-26 -41 C-10 -46 10 -46 26 -41", Palette.Of(0xD8381E), 6);
    }

    /// <summary>Three strands run round each other through the letter.</summary>
    static void Plait(SKCanvas canvas, char letter)
    {
        // The path is disposed here when the method ends, so it mustn't be kept beyond that.
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Scale(0.94f);
        // A stroke lies half outside its outline. The dark one reaches 6.5 beyond the letter, the
        // cream one 4, and the fill covers the inner halves, which leaves 4 of cream with 2.5 of
        // dark around it.
        canvas.StrokePath(path, Earth, 13);
        canvas.StrokePath(path, Palette.Of(0xFFE8A0), 8);
        canvas.FillPath(path, top, foot);
        canvas.Save();
        // Keeps the strands inside the letter. A clip can only be lifted by restoring the canvas,
        // hence the Save before it.
        canvas.ClipPath(path, antialias: true);
        // Waves from y = -90 to 105, one every 15. Each is four arcs of 40, from x = -80 to 80,
        // and every "t" mirrors the arc before it, so they swing up and down by turns.
        for (var i = -6; i < 8; i++)
        {
            canvas.Stroke(
                FormattableString.Invariant($"M-80 {i * 15} q20 -16 40 0 t40 0 t40 0 t40 0"),
                SKColors.White.WithAlpha(120),
                4.5f
            );
            // The same wave 6 lower and darker, as the shadow of the strand above it.
            canvas.Stroke(
                FormattableString.Invariant($"M-80 {i * 15 + 6} q20 -16 40 0 t40 0 t40 0 t40 0"),
                foot.Darker(0.5f).WithAlpha(110),
                3
            );
        }

        canvas.Restore();
    }

    /// <summary>A leaf of the vine, which could carry a house.</summary>
    public static void Leaf(SKCanvas canvas, float x, float y, float size, float turn, SKColor color)
    {
        // The outline begins at (0, 0) with the stalk, so x and y are where the leaf is attached,
        // not its middle, and it turns about that point.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Shape(
            "M0 0 C8 -34 46 -44 66 -26 C84 -28 104 -12 100 4 C92 26 60 34 40 24 C22 30 6 20 0 0 Z",
            color.Lighter(0.4f),
            color,
            color.Darker(0.55f)
        );
        canvas.Stroke(
            "M2 0 C30 -6 60 -8 94 0 M34 -5 C42 -18 52 -26 64 -28 M36 -4 C46 8 52 16 56 24",
            color.Lighter(0.6f).WithAlpha(170),
            2.6f
        );
        canvas.Restore();
    }
}
