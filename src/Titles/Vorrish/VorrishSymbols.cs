/*
 * Paints the symbols of the reels and the things found in the drawers with vector shapes, all in
 * coordinates around (0, 0). Paint picks a picture by its letter, and letters without a picture of
 * their own become cards with clock hands. Later shapes cover earlier ones, so the order of the
 * calls in each method is what puts things in front or behind. Several pictures are shared: the
 * magpie serves the wild symbol and the thief with the ring, and Minutes draws the marks on three
 * clock faces. Loot wraps its drawings in a Sprite, while the other pictures go straight to the
 * canvas they are given.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What ticks and glitters in the attic. Everything is painted around the middle of its cell.</summary>
static class VorrishSymbols
{
    /// <summary>
    /// Ink and Moon are also used by the theme and the title, so a change here reaches the frame
    /// and the title picture too.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x140F0C),
        Moon = Palette.Of(0x9CC8F0);

    /// <summary>
    /// Each array runs from light to dark, which lights the shapes from above when FillDown spreads
    /// it. Oak, Brass and Enamel each serve several pictures, so a changed entry shows in all of
    /// those.
    /// </summary>
    static readonly SKColor[] Oak = [Palette.Of(0xC08A54), Palette.Of(0x7A4A24), Palette.Of(0x3A2010)],
        Brass = [Palette.Of(0xFFF4C0), Palette.Of(0xE8B040), Palette.Of(0x7A4C10)],
        Enamel = [SKColors.White, Palette.Of(0xF6EEDC), Palette.Of(0xCFC0A0)],
        Feathers = [Palette.Of(0x5A6A8A), Palette.Of(0x242A3C), Palette.Of(0x0E101A)];

    /// <summary>
    /// The drawing is expected around the origin, so the caller must have moved the canvas to the
    /// middle of the cell first.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Magpie(canvas);
                // Written after the magpie so that the word stays readable across its lower half.
                canvas.LargeText("WILD", 0, 58, 46, Ink, SKColors.White, Palette.Of(0xD0E8FF), Moon);
                break;
            case 'B':
                Drawer(canvas);
                break;
            case 'S':
                // With its ring the watch reaches from -74 to 62. Moving it down by 6 makes that
                // -68 to 68, which centres it in the cell. The shift is still on the canvas when
                // Paint returns.
                canvas.Translate(0, 6);
                Watch(canvas);
                break;
            case 'D':
                Cuckoo(canvas);
                break;
            case 'H':
                Hourglass(canvas);
                break;
            case 'L':
                Alarm(canvas);
                break;
            case 'P':
                Pendulum(canvas);
                break;
            default:
                // Any letter without a case of its own lands here, so a new picture symbol needs a
                // case above or it shows as a card.
                Hands(canvas, letter);
                break;
        }
    }

    /// <summary>
    /// Built from back to front: tail, body, white belly, wing, then the head over the neck and the
    /// beak over the head. The eye is three discs, white, ink and a small white glint, and only
    /// works in that order.
    /// </summary>
    public static void Magpie(SKCanvas canvas)
    {
        canvas.Shape("M-6 18 C-30 30 -58 58 -74 66 C-52 40 -44 22 -30 2 Z", Palette.Of(0x4A8AB0), Palette.Of(0x1A3A5A), Ink);
        canvas.Shape("M-38 6 C-30 -34 14 -44 34 -22 C46 -4 34 34 2 40 C-20 42 -34 30 -38 6 Z", Feathers);
        canvas.Shape("M-8 12 C6 2 30 0 36 -2 C40 20 22 40 2 40 C-8 38 -12 24 -8 12 Z", SKColors.White, Palette.Of(0xC4D4E8));
        canvas.Shape("M-34 0 C-20 -24 8 -22 14 -6 C6 16 -18 22 -44 20 Z", Palette.Of(0x6AB0D8), Palette.Of(0x24507A), Palette.Of(0x101A2C));
        canvas.Shape("M-22 -8 C-12 -18 0 -16 4 -8 L-18 4 Z", SKColors.White.WithAlpha(220), Palette.Of(0xC4D4E8));
        canvas.FillDown(SKRect.Create(4, -58, 46, 44), 21, Feathers);
        canvas.Shape("M44 -42 L78 -32 L44 -26 Z", Palette.Of(0x4A4E5E), Ink);
        canvas.Ball(33, -40, 8, SKColors.White);
        canvas.Fill(SKRect.Create(31, -43, 7, 7), 3.5f, Ink);
        canvas.Ball(35, -41, 1.6f, SKColors.White);
        canvas.Stroke("M-4 38 L-6 56 M12 38 L14 56", Palette.Of(0x2A2E3A), 5);
    }

    /// <summary>A ring in the beak.</summary>
    public static void Thief(SKCanvas canvas)
    {
        // The ring comes before the bird so that the beak, whose tip is near (78, -32), lies over
        // its upper edge and seems to hold it.
        canvas.Line(SKRect.Create(62, -34, 24, 24), 12, Palette.Of(0xE8B040), 6);
        canvas.Ball(74, -36, 7, Palette.Of(0x5AD8F0));
        Magpie(canvas);
    }

    public static void Drawer(SKCanvas canvas)
    {
        // The dark inside and the glow come first, then the treasure, and the front board last.
        // The board starts at y = -4 and hides whatever reaches below that, so the pile seems to
        // lie in the drawer.
        canvas.FillDown(SKRect.Create(-62, -44, 124, 52), 6, Palette.Of(0x4A2A12), Ink);
        canvas.Glow(SKRect.Create(-50, -50, 100, 50), 24, Palette.Of(0xFFD040).WithAlpha(230), 10);
        foreach (
            var (x, y, size, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [(-30, -14, 15, 0xFFC83A), (-6, -24, 16, 0x5AD8F0), (20, -18, 17, 0xFF6A7A), (40, -10, 12, 0xFFC83A), (4, -8, 14, 0xFFE08A)]
        )
            canvas.Ball(x, y, size, Palette.Of(color));
        canvas.FillDown(SKRect.Create(-68, -4, 136, 62), 8, Oak);
        canvas.Line(SKRect.Create(-58, 5, 116, 44), 5, Palette.Of(0x3A2010), 3);
        canvas.Line(SKRect.Create(-55, 8, 110, 38), 4, Palette.Of(0xE0B07A).WithAlpha(150), 2);
        // The handle is drawn twice along almost the same curve. The wider dark stroke stays
        // visible around the narrower bright one as its edge.
        canvas.Stroke("M-20 24 C-16 42 16 42 20 24", Palette.Of(0x7A4C10), 9);
        canvas.Stroke("M-20 24 C-16 41 16 41 20 24", Palette.Of(0xFFD76A), 5);
        foreach (var x in (float[])[-20, 20])
            canvas.Ball(x, 23, 6, Palette.Of(0xE8B040));
    }

    static void Watch(SKCanvas canvas)
    {
        canvas.Line(SKRect.Create(-11, -74, 22, 22), 11, Palette.Of(0x7A4C10), 8);
        canvas.Line(SKRect.Create(-11, -74, 22, 22), 11, Palette.Of(0xFFD76A), 4.5f);
        // Rim, enamel, marks and hands all share the middle (0, 4): -54 + 58 and -43 + 47 both
        // give 4. Moving the face means moving all of them together.
        canvas.FillDown(SKRect.Create(-58, -54, 116, 116), 58, Brass);
        canvas.FillDown(SKRect.Create(-47, -43, 94, 94), 47, Enamel);
        Minutes(canvas, 0, 4, 41, 12);
        canvas.Stroke("M0 4 L0 -28 M0 4 L20 -10", Ink, 5);
        canvas.LargeText("FREE", 0, 30, 46, Ink, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xF0A82E));
    }

    /// <summary>
    /// Draws count marks around (x, y), each from reach inwards to 0.84 of it. Reach must stay
    /// within the enamel disc. A count of zero draws nothing.
    /// </summary>
    static void Minutes(SKCanvas canvas, float x, float y, float reach, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Sine goes to x and minus cosine to y, because y grows downwards; so mark 0 is at the
            // top and the rest follow clockwise. For mark 3 of 12 around (0, 4) with reach 41 the
            // line runs from (41.0, 4.0) to (34.4, 4.0).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            // Path data needs a point as the decimal sign. The invariant format keeps it so on
            // systems whose language writes a comma.
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x + sin * reach:0.0} {y - cos * reach:0.0} L{x + sin * reach * 0.84f:0.0} {y - cos * reach * 0.84f:0.0}"
                ),
                Ink,
                reach / 11
            );
        }
    }

    public static void Cuckoo(SKCanvas canvas)
    {
        // The chains start at y = 34, behind the case that reaches down to 40, so they seem to
        // come out of it. Each weight then covers the end of its chain.
        canvas.Stroke("M-14 34 L-14 60 M14 34 L14 54", Palette.Of(0xE8B040), 3);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-14, 62), (14, 56)])
            canvas.FillDown(SKRect.Create(x - 6, y - 8, 12, 18), 5, Brass);
        canvas.FillDown(SKRect.Create(-44, -30, 88, 70), 5, Oak);
        canvas.Shape("M-62 -20 L0 -72 L62 -20 L52 -12 L0 -54 L-52 -12 Z", Palette.Of(0x6AB05A), Palette.Of(0x24602C), Palette.Of(0x0E3416));
        // The dark opening comes after the roof and before the bird, so the bird looks out of the
        // hole and not from behind the gable.
        canvas.Fill(SKRect.Create(-13, -44, 26, 24), 5, Ink);
        canvas.Shape("M-8 -22 C-12 -40 10 -44 12 -30 L24 -28 L12 -22 Z", Palette.Of(0xFFE06A), Palette.Of(0xE87A2A));
        canvas.Ball(5, -33, 3, Ink);
        // The dial is centred on (0, 8), and the marks and hands below repeat that point.
        canvas.FillDown(SKRect.Create(-24, -16, 48, 48), 24, Brass);
        canvas.FillDown(SKRect.Create(-19, -11, 38, 38), 19, Enamel);
        Minutes(canvas, 0, 8, 17, 12);
        canvas.Stroke("M0 8 L0 -4 M0 8 L9 12", Ink, 3.5f);
        // One leaf is mirrored by multiplying x with -1 or 1. The products are whole numbers, so
        // the path needs no decimal sign; a fraction here would call for the invariant format.
        foreach (var side in (int[])[-1, 1])
            canvas.Shape($"M{side * 44} 34 C{side * 66} 26 {side * 66} 2 {side * 44} -6 Z", Palette.Of(0x6AB05A), Palette.Of(0x1E5A2A));
    }

    static void Hourglass(SKCanvas canvas)
    {
        // The posts run from -54 to 54. The oak plates at the end cover -64 to -50 and 50 to 64,
        // so they hide the ends of both posts and glass.
        foreach (var side in (int[])[-1, 1])
            canvas.FillDown(SKRect.Create(side * 40 - 5, -54, 10, 108), 4, Brass);
        canvas.Shape(
            "M-32 -50 L32 -50 C32 -16 8 -12 8 0 C8 12 32 16 32 50 L-32 50 C-32 16 -8 12 -8 0 C-8 -12 -32 -16 -32 -50 Z",
            Palette.Of(0xF0FAFF),
            Palette.Of(0xA8D4F0),
            Palette.Of(0x6AA0C8)
        );
        canvas.Shape("M-24 -28 L24 -28 C18 -12 5 -10 4 0 L-4 0 C-5 -10 -18 -12 -24 -28 Z", Palette.Of(0xFF9A6A), Palette.Of(0xE0503A));
        canvas.Shape("M-28 48 C-24 26 -8 20 0 12 C8 20 24 26 28 48 Z", Palette.Of(0xFF9A6A), Palette.Of(0xB82E28));
        // The thin stream joins the neck at y = 0 to the heap, whose top is at 12, and ends inside
        // it at 20.
        canvas.Stroke("M0 0 L0 20", Palette.Of(0xE0503A), 3);
        canvas.Stroke("M-24 -42 C-22 -26 -16 -20 -12 -16", SKColors.White, 5);
        foreach (var y in (float[])[-64, 50])
            canvas.FillDown(SKRect.Create(-52, y, 104, 14), 6, Oak);
    }

    static void Alarm(SKCanvas canvas)
    {
        // Legs and bells come before the body, whose disc then hides their inner ends. Both sides
        // come from one set of numbers, mirrored by side.
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Stroke($"M{side * 30} 44 L{side * 44} 62", Palette.Of(0x7A1220), 9);
            canvas.Shape(
                $"M{side * 8} -46 C{side * 14} -76 {side * 56} -66 {side * 54} -28 Z",
                Palette.Of(0xFF9A8A),
                Palette.Of(0xD8283A),
                Palette.Of(0x7A1220)
            );
        }

        canvas.Stroke("M0 -46 L0 -62", Palette.Of(0xE8B040), 6);
        canvas.Ball(0, -64, 8, Palette.Of(0xE8B040));
        // The red body and the enamel both have their middle at (0, 4), which the marks, the hands
        // and the red hub repeat.
        canvas.FillDown(SKRect.Create(-52, -48, 104, 104), 52, Palette.Of(0xFF8A7A), Palette.Of(0xD8283A), Palette.Of(0x7A1220));
        canvas.FillDown(SKRect.Create(-41, -37, 82, 82), 41, Enamel);
        Minutes(canvas, 0, 4, 37, 12);
        canvas.Stroke("M0 4 L-12 -20", Ink, 6);
        canvas.Stroke("M0 4 L25 -4", Ink, 5);
        canvas.Ball(0, 4, 6, Palette.Of(0xD8283A));
    }

    static void Pendulum(SKCanvas canvas)
    {
        canvas.Stroke("M-58 -58 L58 -58", Palette.Of(0x3A2010), 16);
        canvas.Stroke("M-58 -61 L58 -61", Palette.Of(0xC08A54), 6);
        // Two faint copies to the left, the older one fainter, make the pendulum seem to swing
        // towards the solid one on the right. The opacity goes from 90 to 150 before the full
        // strength below.
        foreach (var (x, y, alpha) in (ReadOnlySpan<(float, float, byte)>)[(-44, 26, 90), (-14, 38, 150)])
        {
            canvas.Stroke($"M0 -56 L{x} {y}", Palette.Of(0xE8B040).WithAlpha(alpha), 6);
            canvas.Fill(SKRect.Create(x - 22, y - 22, 44, 44), 22, Palette.Of(0xE8B040).WithAlpha(alpha));
        }

        canvas.Stroke("M0 -56 L26 32", Palette.Of(0x7A4C10), 10);
        canvas.Stroke("M0 -56 L26 32", Palette.Of(0xFFD76A), 5.5f);
        // Both discs and the star have their middle at (26, 34), and they cover the end of the rod
        // at (26, 32).
        canvas.FillDown(SKRect.Create(-3, 5, 58, 58), 29, Brass);
        canvas.FillDown(SKRect.Create(7, 15, 38, 38), 19, Palette.Of(0x8AD0FF), Palette.Of(0x2A5AA8));
        canvas.Star(26, 34, 8, 15, 6, Palette.Of(0xFFF4C0));
    }

    /// <summary>An enamel letter with two hands that turn about its middle.</summary>
    static void Hands(SKCanvas canvas, char letter)
    {
        canvas.Card(letter, SKColors.White, Palette.Of(0xF6EEDC), Palette.Of(0xB8A478));
        // Degrees from straight up, clockwise when positive: the -60 of 'A' points where ten
        // o'clock would be. The pairs only make the cards differ and need not be a real time.
        // Letters that aren't listed share the last pair.
        var (hour, minute) = letter switch
        {
            'A' => (-60, 20),
            'K' => (120, 45),
            'Q' => (-30, 75),
            _ => (40, -50),
        };
        foreach (var (turn, length, width) in (ReadOnlySpan<(float, float, float)>)[(hour, 34, 5), (minute, 58, 3.5f)])
        {
            // Saved and restored for each hand, because turns add up. Without it the minute hand
            // of 'A' would stand at -60 + 20 = -40 degrees, and its pivot would move as well.
            canvas.Save();
            canvas.Translate(0, 2);
            canvas.RotateDegrees(turn);
            // Two passes: first a pale shape 3.5 wider, then the ink over it. What sticks out is a
            // light edge that sets the hand off from the letter.
            foreach (var (color, more) in (ReadOnlySpan<(SKColor, float)>)[(Palette.Of(0xFFF4C0), 3.5f), (Ink, 0)])
            {
                canvas.Stroke(FormattableString.Invariant($"M0 10 L0 {-length}"), color, width + more);
                // A square whose corner radius is half its side is a disc. It sits at 0.72 of the
                // hand, at about -24.5 for the hour hand of 34, and half of the extra width is
                // taken off on each side to keep it centred.
                canvas.Fill(SKRect.Create(-5 - more / 2, -length * 0.72f - 5 - more / 2, 10 + more, 10 + more), 5 + more / 2, color);
            }

            canvas.Restore();
        }

        canvas.Ball(0, 2, 6, Palette.Of(0xE8B040));
    }

    /// <summary>A thing out of a drawer, on the way to the player.</summary>
    public static Sprite Loot(int times) => Look.Get($"Vorrish loot {times}", () => new Sprite(130, 130, canvas =>
            {
                // Half of 130 in both directions, so the drawing below can work around (0, 0) like
                // the symbols.
                canvas.Translate(65, 65);
                canvas.Glow(SKRect.Create(-48, -48, 96, 96), 48, Palette.Of(0xFFD76A).WithAlpha(200), 12);
                // Rim gets the drawing as a callback, and the same thing is then painted once more
                // on top. Loot must therefore leave the canvas as it found it.
                canvas.Rim(Ink, c => Loot(c, times), 2.5f);
                Loot(canvas, times);
            }));

    /// <summary>
    /// The thing is chosen by its worth, as listed in VorrishSheet.Loot. A worth without a case
    /// gets the crown, so a new prize needs its own case to look different.
    /// </summary>
    static void Loot(SKCanvas canvas, int times)
    {
        switch (times)
        {
            case 1: // a button
                canvas.Ball(0, 0, 38, Palette.Of(0x4AA0D8));
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-9, -9), (9, -9), (-9, 9), (9, 9)])
                    canvas.Ball(x, y, 5, Ink);
                break;
            case 2: // a thimble
                canvas.Shape("M-24 34 L-17 -26 C-12 -42 12 -42 17 -26 L24 34 Z", SKColors.White, Palette.Of(0xB8C8DC), Palette.Of(0x5A6A84));
                // Fifteen dimples in three rows of five: the remainder gives the column, the whole
                // division the row. For i = 7 that is column 2 and row 1, so x = -15 + 14 = -1 and
                // y = -24 + 13 = -11.
                for (var i = 0; i < 15; i++)
                    canvas.Fill(SKRect.Create(-15 + i % 5 * 7, -24 + i / 5 * 13, 4, 4), 2, Palette.Of(0x4A5670));
                canvas.FillDown(SKRect.Create(-28, 26, 56, 12), 5, Brass);
                break;
            case 3: // a spoon
                // Only the spoon is turned, so the turn is undone before leaving.
                canvas.Save();
                canvas.RotateDegrees(38);
                canvas.Stroke("M0 -4 L0 44", Palette.Of(0xC8D4E8), 9);
                canvas.FillDown(SKRect.Create(-18, -46, 36, 48), 18, SKColors.White, Palette.Of(0xB8C8DC), Palette.Of(0x5A6A84));
                canvas.Restore();
                break;
            case 5: // a ring
                // The same circle twice: 15 wide in dark, then 9 wide in gold, which leaves 3 of
                // the dark on either side. The stone comes last and covers the top of the band.
                canvas.Line(SKRect.Create(-28, -16, 56, 56), 28, Palette.Of(0x7A4C10), 15);
                canvas.Line(SKRect.Create(-28, -16, 56, 56), 28, Palette.Of(0xFFD76A), 9);
                canvas.Shape("M0 -4 L-22 -24 L-11 -42 L11 -42 L22 -24 Z", SKColors.White, Palette.Of(0x5AD8F0), Palette.Of(0x1E6AB0));
                break;
            default: // a crown
                canvas.Shape("M-44 30 L-48 -24 L-22 -2 L0 -40 L22 -2 L48 -24 L44 30 Z", Brass);
                canvas.FillDown(SKRect.Create(-46, 24, 92, 14), 4, Brass);
                foreach (
                    var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)
                        [(-48, -26, 0xFF5A6A), (0, -42, 0x5AD8F0), (48, -26, 0xFF5A6A), (0, 14, 0x5AE08A)]
                )
                    canvas.Ball(x, y, 8, Palette.Of(color));
                break;
        }
    }
}
