/*
 * Paints the game's symbols as vector shapes on a SkiaSharp canvas whose origin is the middle of
 * the cell. Paint takes a letter and passes the canvas to the method for that picture; letters
 * without a case of their own become the corner of a playing card. Nothing is remembered between
 * calls except what is left on the canvas, so the order of the drawing calls decides what covers
 * what. Card also serves the bonus table, where its word selects a back, a star, a suit or written
 * text.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// What comes out of the hat, and who takes it out. Everything is painted around the middle of its cell.
/// </summary>
static class LudrevanSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x22041A),
        Mint = Palette.Of(0x9CF2E8),
        Rose = Palette.Of(0xBE3474);

    /// <summary>
    /// Runs from light to dark, as the gradients here are given. The array is shared and not
    /// copied, so writing to an element would change whatever is painted with it afterwards.
    /// </summary>
    public static readonly SKColor[] Gold = [Palette.Of(0xFFF6C0), Palette.Of(0xFFC844), Palette.Of(0xB86E16)];

    /// <summary>
    /// Card compares its word with these exactly; a word that is neither empty nor one of them is
    /// written out as text.
    /// </summary>
    public const string Hearts = "hearts",
        Spades = "spades",
        Diamonds = "diamonds",
        Clubs = "clubs",
        Star = "star";

    /// <summary>
    /// The outlines lie around the origin, so they can be scaled or turned without being moved
    /// first. Star has no entry because Card draws it separately, and indexing this table with it
    /// would throw.
    /// </summary>
    static readonly Dictionary<string, string> Suits = new()
    {
        [Hearts] = "M0 14 C-22 -2 -18 -20 -8 -20 C-3 -20 0 -16 0 -12 C0 -16 3 -20 8 -20 C18 -20 22 -2 0 14 Z",
        [Spades] = "M0 -22 C22 -4 16 10 6 8 L8 16 L-8 16 L-6 8 C-16 10 -22 -4 0 -22 Z",
        [Diamonds] = "M0 -22 L15 -3 L0 16 L-15 -3 Z",
        [Clubs] = "M-6 16 L-3 5 C-18 10 -20 -8 -7 -8 C-12 -24 12 -24 7 -8 C20 -8 18 10 3 5 L6 16 Z",
    };

    static readonly SKColor[] Silk = [Palette.Of(0x5A5478), Palette.Of(0x2A2444), Palette.Of(0x100A20)],
        Fur = [SKColors.White, Palette.Of(0xF0ECF8), Palette.Of(0xBCB0D0)];

    /// <summary>
    /// W, D and L leave their shift or scale on the canvas when they return. A caller that goes on
    /// painting on the same canvas has to save it before the call and restore it after.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                canvas.Translate(0, 4);
                Rabbit(canvas);
                // The shift by 4 is still in force, so a y of 62 here lands at 66 in the cell.
                canvas.LargeText("WILD", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xD8FFF8), Mint);
                break;
            case 'S':
                // Only the hat is made smaller. The canvas is restored before the word is written,
                // so FREE keeps its full size and stays at y 62.
                canvas.Save();
                canvas.Translate(0, 7);
                canvas.Scale(0.86f);
                Hat(canvas);
                canvas.Restore();
                canvas.LargeText("FREE", 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFF0C0), Palette.Of(0xFFB83A));
                break;
            case 'B':
                Hand(canvas);
                break;
            case 'D':
                canvas.Scale(0.92f);
                Conjuror(canvas);
                break;
            case 'H':
                Dove(canvas);
                break;
            case 'L':
                canvas.Translate(0, 8);
                Wand(canvas);
                break;
            case 'P':
                Rings(canvas);
                break;
            default:
                Corner(canvas, letter);
                break;
        }
    }

    public static void Rabbit(SKCanvas canvas)
    {
        // The ears are painted before the head so that it hides their roots: an ear reaches down
        // to about y -18, and the head begins at -42. The two angles differ, so this pair is no
        // mirror image.
        foreach (var (turn, x) in (ReadOnlySpan<(float, float)>)[(-12, -18), (16, 18)])
        {
            canvas.Save();
            canvas.Translate(x, -26);
            canvas.RotateDegrees(turn);
            canvas.Shape("M0 8 C-18 -6 -18 -44 0 -52 C18 -44 18 -6 0 8 Z", Fur);
            canvas.Shape("M0 2 C-9 -8 -9 -36 0 -42 C9 -36 9 -8 0 2 Z", Palette.Of(0xFFB8CC), Palette.Of(0xF07A9A));
            canvas.Restore();
        }

        canvas.Shape("M0 -42 C32 -42 48 -20 46 4 C44 30 24 42 0 42 C-24 42 -44 30 -46 4 C-48 -20 -32 -42 0 -42 Z", Fur);
        // The coordinates are those of the right half alone: one eye, its whiskers and one tooth.
        // The other side depends on Twice running the same drawing for it.
        canvas.Twice(static c =>
        {
            c.Ball(18, -8, 9, Palette.Of(0xD8305A));
            c.Ball(16, -11, 3, SKColors.White);
            c.Stroke("M12 14 L46 8 M12 18 L46 22", Palette.Of(0x9A8AB8), 2.5f);
            c.Fill(SKRect.Create(0.5f, 20, 8, 11), 2, SKColors.White);
        });
        canvas.Shape("M-8 6 C-4 2 4 2 8 6 C4 14 -4 14 -8 6 Z", Palette.Of(0xFF8AAA), Palette.Of(0xD84A72));
        canvas.Stroke("M0 12 L0 20 M-10 18 C-6 22 -2 22 0 19 C2 22 6 22 10 18", Ink, 2.5f);
    }

    /// <summary>
    /// The light lies behind the hat and the stars come last, in front of it. In between, the dark
    /// ellipse at y -50 opens the top of the body, and the brim closes its lower edge at y 34.
    /// </summary>
    public static void Hat(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-36, -74, 72, 40), 20, Mint, 10);
        canvas.Shape("M-40 -50 C-44 -6 -38 16 -34 34 L34 34 C38 16 44 -6 40 -50 Z", Silk);
        canvas.Shape("M-40 -50 a40 12 0 1 0 80 0 a40 12 0 1 0 -80 0", Palette.Of(0x0A0616), Palette.Of(0x3A5A78));
        canvas.FillDown(SKRect.Create(-37, 8, 74, 18), 2, Palette.Of(0xFF6AA0), Rose);
        canvas.Shape("M-68 34 C-50 22 50 22 68 34 C56 54 -56 54 -68 34 Z", Silk);
        canvas.Glow(SKRect.Create(-28, -34, 10, 34), 5, SKColors.White.WithAlpha(110), 4);
        // The inner radius is a fifth of the outer one, 2.4 for a size of 12, which makes thin,
        // glinting points.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-14, -64, 12), (18, -70, 16), (2, -48, 8)])
            canvas.Star(x, y, 4, size, size / 5, SKColors.White);
    }

    /// <summary>A playing card, as large as the hand that holds it needs it.</summary>
    public static void Card(SKCanvas canvas, float x, float y, float turn, string word, bool isRed, float size = 1)
    {
        // Everything up to the matching restore is in the card's own coordinates. Moving comes
        // before turning and scaling, so the card turns about its own middle and x and y are not
        // scaled with it.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.FillDown(SKRect.Create(-31, -44, 62, 88), 8, SKColors.White, Palette.Of(0xE8E0F0));
        canvas.Line(SKRect.Create(-31, -44, 62, 88), 8, Ink, 2.5f);
        // An empty word means the back, and isRed is not looked at then. The star has to be caught
        // before the last branch, or its name would be written on the card.
        if (word.Length == 0)
        {
            canvas.FillDown(SKRect.Create(-25, -38, 50, 76), 5, Rose, Palette.Of(0x6A1248));
            // Four lozenges of height 17 stand on each other: the first runs from -34 to -17, the
            // last from 17 to 34, inside a panel that ends at 38.
            for (var i = 0; i < 4; i++)
                canvas.Stroke($"M0 {-34 + i * 17} L14 {-25.5f + i * 17} L0 {-17 + i * 17} L-14 {-25.5f + i * 17} Z", Mint, 2.5f);
        }
        else if (word == Star)
            canvas.Star(0, 2, 5, 26, 12, Palette.Of(0xFFB01E));
        else if (Suits.TryGetValue(word, out var suit))
        {
            // This enlarges only the suit; the card and its outline are already painted.
            canvas.Scale(1.4f);
            canvas.Shape(suit, isRed ? [Palette.Of(0xFF5A72), Palette.Of(0xA0103A)] : [Palette.Of(0x5A4A8A), Ink]);
        }
        else
            canvas.LargeText(
                word,
                0,
                16,
                46,
                SKColors.Transparent,
                isRed ? Palette.Of(0xE02A4E) : Palette.Of(0x3A2A5E),
                isRed ? Palette.Of(0xA0103A) : Ink
            );
        canvas.Restore();
    }

    /// <summary>Three cards, and the one in the middle is about to turn.</summary>
    static void Hand(SKCanvas canvas)
    {
        Card(canvas, -30, 4, -24, Hearts, true);
        Card(canvas, 30, 4, 24, Spades, false);
        canvas.Save();
        // The narrowing to 0.72 is what makes the card look half turned. It is set outside Card,
        // so it also stretches the card's shift: -4 becomes -4.4.
        canvas.Scale(0.72f, 1.1f);
        Card(canvas, 0, -4, 4, "", false);
        canvas.Restore();
        canvas.Star(0, -8, 4, 26, 5, SKColors.White);
        canvas.Star(36, -50, 4, 15, 3, Palette.Of(0xFFF0B0));
    }

    /// <summary>
    /// The clothes are layered from coat to shirt to bow tie. The head comes last, and its chin at
    /// y 34 covers the top of the shirt at 32.
    /// </summary>
    static void Conjuror(SKCanvas canvas)
    {
        canvas.Shape("M-62 78 C-60 44 -36 36 -14 32 L14 32 C36 36 60 44 62 78 Z", Palette.Of(0xD84A8A), Palette.Of(0x7A1246));
        canvas.Shape("M-14 32 L0 54 L14 32 L22 78 L-22 78 Z", SKColors.White, Palette.Of(0xD8D0E8));
        canvas.Shape("M0 44 L-20 34 L-20 54 Z M0 44 L20 34 L20 54 Z", Silk);
        canvas.Ball(0, 44, 5, Palette.Of(0x5A5478));
        ConjurorHead(canvas);
    }

    /// <summary>
    /// Painted around its own origin and without changing the transform, so the head can be used
    /// with or without the body.
    /// </summary>
    public static void ConjurorHead(SKCanvas canvas)
    {
        SKColor[] skin = [Palette.Of(0xFFDCB8), Palette.Of(0xE0A078)];
        canvas.Shape("M-28 -22 L28 -22 C32 10 16 34 0 34 C-16 34 -32 10 -28 -22 Z", skin);
        canvas.Shape("M-30 -62 L30 -62 L33 -24 L-33 -24 Z", Silk);
        canvas.FillDown(SKRect.Create(-33, -38, 66, 11), 1, Mint, Palette.Of(0x3AA89A));
        // The brim has to follow both face and crown: the crown ends at y -24 and the face begins
        // at -22, and the brim covers the gap between them.
        canvas.Shape("M-52 -24 C-36 -32 36 -32 52 -24 C40 -12 -40 -12 -52 -24 Z", Silk);
        canvas.Twice(static c =>
        {
            c.Shape("M5 -5 C9 -11 18 -11 22 -5 C17 0 10 0 5 -5 Z", SKColors.White);
            c.Ball(13, -5, 4, Ink);
            c.Stroke("M5 -13 C11 -18 18 -17 23 -12", Ink, 3);
            c.Shape("M1 13 C10 7 18 14 30 4 C28 18 12 22 1 17 Z", Silk);
        });
        canvas.Shape("M-4 27 C-2 36 2 36 4 27 Z", Silk);
        canvas.Stroke("M-6 22 C-2 25 2 25 6 22", Palette.Of(0xB04A5A), 3);
    }

    /// <summary>
    /// One wing is painted before the body and the other after it, so that the body lies between
    /// them.
    /// </summary>
    static void Dove(SKCanvas canvas)
    {
        canvas.Shape("M-20 6 C-44 -8 -60 -36 -50 -72 C-38 -64 -30 -60 -22 -66 C-14 -56 -6 -52 4 -56 C12 -36 14 -14 10 2 Z", Fur);
        canvas.Stroke("M-40 -54 C-34 -34 -24 -18 -10 -6 M-20 -52 C-16 -34 -8 -20 0 -10", Palette.Of(0xA898C8), 4);
        canvas.Shape(
            "M-74 34 C-56 26 -40 14 -24 2 C0 -8 18 -14 30 -28 C40 -42 64 -36 62 -16 C60 14 36 42 0 44 C-20 46 -34 40 -44 38 C-54 46 -66 46 -74 34 Z",
            Fur
        );
        canvas.Shape("M60 -24 L78 -16 L60 -10 Z", Gold);
        canvas.Ball(48, -20, 5, Ink);
        canvas.Ball(46, -22, 1.8f, SKColors.White);
        canvas.Shape("M8 10 C-16 14 -34 30 -36 54 C-16 56 12 50 22 28 Z", SKColors.White, Palette.Of(0xCCC0E0));
        canvas.Stroke("M-28 48 C-18 36 -6 28 8 24", Palette.Of(0xA898C8), 3);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(50, 36, 14), (-58, -4, 11), (34, -58, 10)])
            canvas.Star(x, y, 4, size, size / 5, Mint);
    }

    static void Wand(SKCanvas canvas)
    {
        canvas.Save();
        // The turn brings the upper end of the stick from (0, -62) to about (38, -49). That is why
        // the star below sits at (40, -50); a new angle needs a new place for it.
        canvas.RotateDegrees(38);
        canvas.FillDown(SKRect.Create(-8, -44, 16, 116), 5, Silk);
        canvas.FillDown(SKRect.Create(-9, 48, 18, 26), 5, Fur);
        canvas.FillDown(SKRect.Create(-9, -62, 18, 26), 5, Fur);
        canvas.Fill(SKRect.Create(-5, -34, 4, 78), 2, SKColors.White.WithAlpha(120));
        canvas.Restore();
        // The stars are painted after the restore, so they stay upright while the wand leans.
        canvas.Star(40, -50, 5, 34, 15, Palette.Of(0xFFC844));
        canvas.Star(40, -50, 5, 20, 9, Palette.Of(0xFFF8D0));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-8, -58, 14), (66, -8, 13), (4, -26, 8), (70, -70, 9)])
            canvas.Star(x, y, 4, size, size / 5, SKColors.White);
    }

    static void Rings(SKCanvas canvas)
    {
        foreach (var (x, y, from) in (ReadOnlySpan<(float, float, uint)>)[(-32, 18, 0xFFC844), (32, 18, 0x6AE8DC), (0, -26, 0xFF7AB0)])
        {
            // Both the builder and the path it gives up hold native memory, so each is disposed of
            // before the next ring.
            using var builder = new SKPathBuilder();
            builder.AddCircle(x, y, 34);
            using var ring = builder.Detach();
            // One circle is stroked four times, each time narrower. What remains visible of the
            // wider strokes is the dark outline and the shaded edge.
            canvas.StrokePath(ring, Ink, 19);
            canvas.StrokePath(ring, Palette.Of(from).Darker(0.7f), 14);
            canvas.StrokePath(ring, Palette.Of(from), 10);
            canvas.StrokePath(ring, Palette.Of(from).Lighter(0.75f), 3);
        }

        // The last ring painted would lie on top of the first. This arc paints a piece of the
        // first ring again, so that they look linked: its start (-10, -8) is 34 away from that
        // ring's centre (-32, 18), which is the radius. It must follow any change of place or size
        // above.
        canvas.Stroke("M-10 -8 C-2 2 2 18 -3 36", Ink, 18);
        canvas.Stroke("M-9 -7 C-1 3 3 18 -2 35", Palette.Of(0xFFC844), 10);
        canvas.Stroke("M-9 -7 C-1 3 3 18 -2 35", Palette.Of(0xFFF6C0), 3);
    }

    /// <summary>The corner of a playing card, with its suit.</summary>
    static void Corner(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Save();
        // Each is another corner, so that no two have one outline.
        var (side, up) = (letter is 'A' or 'J' ? 1 : -1, letter is 'A' or 'K' ? 1 : -1);
        // A and Q lean by -7 degrees, K and J by 7. For K, side is -1 and up is 1, so -7 * -1 * 1
        // gives 7.
        canvas.RotateDegrees(-7 * side * up);
        canvas.Scale(side, up);
        canvas.Shape(
            "M-56 60 L-56 -50 C-56 -60 -50 -64 -42 -64 L58 -64 L58 -18 C30 4 10 32 2 60 Z",
            SKColors.White,
            top.Lighter(0.75f),
            top.Lighter(0.35f)
        );
        canvas.Stroke("M-50 54 L-50 -48 C-50 -56 -46 -58 -40 -58 L52 -58", top, 3);
        // Mirroring a second time cancels the first, since -1 * -1 is 1. The card's shape stays
        // mirrored, but letter and suit are readable again, and the tilt remains.
        canvas.Scale(side, up);
        canvas.Translate(-18 * side, up > 0 ? -6 : 14);
        using var path = Painting.Letter(letter, 100);
        canvas.FillPath(path, top, foot);
        // The shift adds to the one before: for A the letter is at x -18 and the suit at 28, for K
        // they are at 18 and -28.
        canvas.Translate(46 * side, 0);
        canvas.Shape(
            Suits[
                letter switch
                {
                    'A' => Hearts,
                    'K' => Spades,
                    'Q' => Diamonds,
                    _ => Clubs,
                }
            ],
            top,
            foot
        );
        canvas.Restore();
    }
}
