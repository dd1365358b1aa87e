/*
 * Paints the symbols of the game around the point 0, 0, so that the same drawing can be placed,
 * scaled and turned elsewhere, as NorvuHouse does with Door, Bat and Pumpkin. Paint chooses the
 * drawing by letter, and letters without a picture of their own go to Carved. Within a drawing the
 * later shape covers the earlier one, so the order of calls matters throughout. The colours at the
 * top are shared by the drawings and partly by the other classes of the game.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who is out on an October night. Everything is painted around the middle of its cell.</summary>
static class NorvuSymbols
{
    public static readonly SKColor Night = Palette.Of(0x1A0E28),
        Violet = Palette.Of(0x52306E),
        Candle = Palette.Of(0xFF8A1E);

    /// <summary>
    /// Each set is a run of three colours from light to dark, handed whole to the fills. Pumpkin
    /// also lends its Rind to the basket of the ghost.
    /// </summary>
    static readonly SKColor[] Rind = [Palette.Of(0xFFB04A), Palette.Of(0xF0761E), Palette.Of(0x9A2E0E)],
        Glow = [Palette.Of(0xFFFFD0), Palette.Of(0xFFD84A), Palette.Of(0xFF8A1E)],
        Cloth = [SKColors.White, Palette.Of(0xE4DCF8), Palette.Of(0x9A8CC8)],
        Wood = [Palette.Of(0xC88A5A), Palette.Of(0x8A4A2E), Palette.Of(0x4A2018)];

    /// <summary>How the heads are carved, in the order of what they bring; the last one sleeps.</summary>
    static readonly string[] Faces =
    [
        "M-34 -14 L-14 -22 L-18 0 Z M34 -14 L14 -22 L18 0 Z M-6 6 L6 6 L0 -6 Z M-34 14 L-20 20 L-14 14 L-6 22 L0 16 L6 22 L14 14 L20 20 L34 14 C26 42 -26 42 -34 14 Z",
        "M-32 -6 a10 12 0 1 0 20 0 a10 12 0 1 0 -20 0 M12 -6 a10 12 0 1 0 20 0 a10 12 0 1 0 -20 0 M-16 24 a16 14 0 1 0 32 0 a16 14 0 1 0 -32 0 M-4 6 L4 6 L0 0 Z",
        "M-36 -20 L-10 -8 L-16 0 L-32 -4 Z M36 -20 L10 -8 L16 0 L32 -4 Z M-34 12 L34 12 L26 20 L22 34 L14 22 L6 36 L0 22 L-6 36 L-14 22 L-22 34 L-26 20 Z",
        "M-24 -24 L-18 -12 L-6 -12 L-16 -4 L-12 8 L-24 1 L-36 8 L-32 -4 L-42 -12 L-30 -12 Z M24 -24 L30 -12 L42 -12 L32 -4 L36 8 L24 1 L12 8 L16 -4 L6 -12 L18 -12 Z M-32 14 C-16 28 16 28 32 14 C30 44 -30 44 -32 14 Z",
        "M-36 -4 C-30 6 -18 6 -12 -4 L-14 2 C-20 12 -30 12 -36 2 Z M36 -4 C30 6 18 6 12 -4 L14 2 C20 12 30 12 36 2 Z M-10 26 a10 8 0 1 0 20 0 a10 8 0 1 0 -20 0",
    ];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            // In W, S and B the word comes after the picture, so that it stays readable on top.
            // BONUS is set at 41 instead of 48, as it has a letter more than the others.
            case 'W':
                Pumpkin(canvas, 0, isLit: true);
                Word(canvas, "WILD");
                break;
            case 'S':
                Door(canvas);
                Word(canvas, "FREE");
                break;
            case 'B':
                Bag(canvas);
                Word(canvas, "BONUS", 41);
                break;
            case 'D':
                Bat(canvas);
                break;
            case 'H':
                Ghost(canvas);
                break;
            case 'L':
                Broom(canvas);
                break;
            case 'P':
                Spider(canvas);
                break;
            default:
                Carved(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word, float size = 48) =>
        canvas.LargeText(word, 0, 65, size, Night, SKColors.White, Palette.Of(0xFFF0A0), Candle);

    /// <param name="face">By its place among the heads; the last one is that of the sleeper.</param>
    public static void Pumpkin(SKCanvas canvas, int face, bool isLit)
    {
        // The face must be 0 to 4, for it picks one of the five carvings; any other number throws
        // further down.
        canvas.Stroke("M0 -46 C-2 -60 8 -66 16 -70", Palette.Of(0x5A7A2A), 11);
        canvas.Stroke("M2 -48 C2 -58 10 -63 16 -67", Palette.Of(0xA8C860), 4);
        foreach (
            var (x, width, top) in (ReadOnlySpan<(float, float, float)>)
                [(-40, 50, -36), (40, 50, -36), (-22, 56, -46), (22, 56, -46), (0, 56, -50)]
        )
            canvas.FillDown(
                SKRect.Create(x - width / 2, top, width, 58 - top + (top + 50) * -0.7f),
                width / 2,
                isLit ? Rind : [Palette.Of(0x9A5A3A), Palette.Of(0x6A3028), Palette.Of(0x30141E)]
            );
        canvas.Glow(SKRect.Create(-46, -34, 14, 40), 7, SKColors.White.WithAlpha(isLit ? (byte)120 : (byte)50), 5);
        if (isLit)
        {
            // The parsed path is used twice, first for a dark rim and then for the light over it,
            // and is disposed at the end of the block. An unlit face needs a single fill.
            using var path = SKPath.ParseSvgPathData(Faces[face]);
            canvas.StrokePath(path, Palette.Of(0x7A1E0A), 5);
            canvas.FillPath(path, Glow);
        }
        else
            canvas.Shape(Faces[face], Palette.Of(0x1E0C18), Palette.Of(0x2A1220));
    }

    /// <summary>It leans, and somebody has left a light behind it.</summary>
    public static void Door(SKCanvas canvas)
    {
        canvas.Save();
        // The lean turns about the middle of the cell. Restore takes it back, so the word that
        // Paint adds afterwards stands straight.
        canvas.RotateDegrees(-6);
        canvas.Shape("M-46 66 L-46 -22 C-46 -78 46 -78 46 -22 L46 66 Z", Palette.Of(0x8A7AA8), Palette.Of(0x4A3A66));
        canvas.Shape("M-34 66 L-34 -20 C-34 -62 34 -62 34 -20 L34 66 Z", Wood);
        canvas.Stroke("M-17 -46 L-17 64 M0 -52 L0 64 M17 -46 L17 64", Palette.Of(0x3A180E), 3);
        canvas.Stroke("M-33 -20 L-6 -17 M-33 36 L-6 34", Palette.Of(0x2A2A3A), 7);
        canvas.Shape("M-11 -34 C-11 -46 11 -46 11 -34 L11 -18 L-11 -18 Z", Glow);
        canvas.Stroke("M0 -42 L0 -18 M-11 -29 L11 -29", Palette.Of(0x3A180E), 3);
        canvas.Ball(23, 14, 6.5f, Palette.Of(0xF0C04A));
        canvas.Restore();
    }

    static void Bag(SKCanvas canvas)
    {
        foreach (var (x, y, color) in (ReadOnlySpan<(float, float, uint)>)[(-22, -34, 0xFF5A8A), (4, -42, 0x5AD0F0), (26, -32, 0x9AE04A)])
        {
            // The wrappers begin 13 from the middle and the ball has a radius of 14, so the ball,
            // painted after them, hides their points. For the sweet at -22 the left wrapper runs
            // from -35 out to -48.
            canvas.Shape($"M{x - 13} {y} l-13 -9 l0 18 Z M{x + 13} {y} l13 -9 l0 18 Z", Palette.Of(color).Lighter(0.4f), Palette.Of(color));
            canvas.Ball(x, y, 14, Palette.Of(color));
            canvas.Stroke($"M{x - 8} {y + 6} q8 -4 15 -13", SKColors.White.WithAlpha(200), 4);
        }

        canvas.Shape(
            "M-50 -26 C-40 -14 40 -14 50 -26 L44 56 C20 66 -20 66 -44 56 Z",
            Palette.Of(0x9A6AE0),
            Palette.Of(0x5A2EA0),
            Palette.Of(0x2E1460)
        );
        canvas.Stroke("M-49 -25 C-30 -12 30 -12 49 -25", Palette.Of(0xD8B0FF), 5);
        canvas.Star(-20, 12, 5, 13, 6, Palette.Of(0xFFD84A));
        canvas.Star(22, 4, 5, 9, 4, Palette.Of(0xFFD84A));
    }

    public static void Bat(SKCanvas canvas)
    {
        // The paths give one wing and one ear, at positive x, and Twice brings in the other side.
        // They come before the body, which covers the places where they join it.
        canvas.Twice(static c =>
        {
            c.Shape(
                "M10 -4 C30 -40 56 -40 78 -22 C68 -16 66 -4 70 10 C58 2 50 8 46 20 C38 10 28 12 24 26 C18 18 12 16 8 18 Z",
                Palette.Of(0xA070E0),
                Palette.Of(0x5A2E98),
                Palette.Of(0x2A1450)
            );
            c.Stroke("M12 2 C34 -26 52 -28 72 -20 M14 8 C32 -6 48 -8 68 6 M12 12 C24 6 36 8 44 18", Palette.Of(0x2A1450).WithAlpha(170), 3);
            c.Shape("M6 -28 L22 -54 L26 -22 Z", Palette.Of(0x8A56C8), Palette.Of(0x3E1C70));
        });
        canvas.Shape(
            "M-26 -20 C-26 -40 26 -40 26 -20 C30 14 18 42 0 46 C-18 42 -30 14 -26 -20 Z",
            Palette.Of(0x9A66D8),
            Palette.Of(0x3E1C70)
        );
        // Eyes and teeth come after the body, as it would hide them.
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(3, -24, 17, 18), 8.5f, Palette.Of(0xFFE870));
            c.Ball(10, -14, 4.5f, Night);
            c.Shape("M4 10 L10 10 L7 20 Z", SKColors.White);
        });
        canvas.Stroke("M-12 8 C-5 14 5 14 12 8", Night, 4);
    }

    public static void Ghost(SKCanvas canvas)
    {
        canvas.Shape(
            "M-44 60 C-50 10 -46 -68 0 -68 C46 -68 50 10 44 60 C36 50 28 50 22 62 C14 50 4 50 -2 62 C-10 50 -20 50 -26 62 C-32 52 -38 52 -44 60 Z",
            Cloth
        );
        canvas.Stroke("M-30 0 C-34 20 -30 36 -34 48 M14 6 C18 24 12 38 18 50", Palette.Of(0x8A7ABC).WithAlpha(130), 4);
        // One eye with its cheek and its spark is described, and Twice makes the pair.
        canvas.Twice(static c =>
        {
            c.Shape("M8 -26 C8 -42 28 -42 28 -26 C28 -10 8 -10 8 -26 Z", Night);
            c.Glow(SKRect.Create(26, -8, 14, 9), 5, Palette.Of(0xFF9AB0).WithAlpha(190), 4);
            c.Ball(22, -30, 3, SKColors.White);
        });
        canvas.Shape("M-9 2 C-9 -6 9 -6 9 2 C9 16 -9 16 -9 2 Z", Night);
        // The hand reaches down to about 28 and the basket starts at 22, so the basket, painted
        // next, covers the end of the hand. The handle goes on last.
        canvas.Shape("M40 6 C56 -2 66 10 60 22 C54 28 46 26 42 20 Z", SKColors.White, Palette.Of(0xC0B4E4));
        canvas.Shape("M48 22 L74 22 L70 50 L52 50 Z", Rind);
        canvas.Stroke("M50 23 C54 8 68 8 72 23", Night, 3.5f);
    }

    public static void Broom(SKCanvas canvas)
    {
        canvas.Save();
        // The broom is described upright and turned as a whole, which keeps its numbers simple.
        canvas.RotateDegrees(38);
        canvas.FillDown(SKRect.Create(-5, -84, 10, 106), 5, Wood);
        canvas.Shape(
            "M-12 20 L12 20 C22 34 30 54 34 80 C18 74 -18 74 -34 80 C-30 54 -22 34 -12 20 Z",
            Palette.Of(0xFFE08A),
            Palette.Of(0xE0A03A),
            Palette.Of(0x8A5218)
        );
        canvas.Stroke("M-6 34 L-18 74 M0 34 L0 74 M6 34 L18 74 M-10 40 L-26 72 M10 40 L26 72", Palette.Of(0x8A5218), 3);
        // The band from 17 to 30 hides the joint, where the stick ends at 22 and the brush begins
        // at 20.
        canvas.Shape("M-14 17 L14 17 L17 30 L-17 30 Z", Palette.Of(0xB080F0), Violet);
        canvas.Restore();
        // The stars come after Restore, so their places are those of the cell and do not turn with
        // the broom.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-40, -34, 12), (-12, -56, 8), (46, 28, 9)])
            canvas.Star(x, y, 4, size, size * 0.3f, Palette.Of(0xFFE870));
    }

    public static void Spider(SKCanvas canvas)
    {
        canvas.Stroke("M0 -80 L0 -20", Palette.Of(0xD8CCF0), 3);
        // Four legs of one side in a single path. They start inside the ball of the body, which is
        // painted next and hides their roots.
        canvas.Twice(static c =>
            c.Stroke(
                "M16 -8 C34 -40 48 -34 58 -14 M18 4 C40 -14 56 -4 66 18 M18 16 C40 10 50 26 54 46 M14 24 C28 28 34 44 32 62",
                Palette.Of(0xA88ACC),
                7
            )
        );
        canvas.Ball(0, 14, 32, Palette.Of(0x9A6AE0));
        canvas.Shape("M0 18 L10 30 L0 42 L-10 30 Z", Candle, Palette.Of(0xE03A1E));
        // The head covers the end of the thread at -20, so the spider seems to hang from it.
        canvas.Ball(0, -18, 21, Palette.Of(0xB088EA));
        canvas.Twice(static c =>
        {
            c.Fill(SKRect.Create(2, -30, 15, 16), 7.5f, SKColors.White);
            c.Ball(8, -21, 4.5f, Night);
        });
        canvas.Stroke("M-8 -8 C-3 -3 3 -3 8 -8", Night, 3);
    }

    /// <summary>With a rim of rind.</summary>
    static void Carved(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        // The path is disposed when the method ends, so it must not be kept for later.
        using var path = Painting.Letter(letter, 142);
        // The strokes go from wide to narrow, and half of each lies outside the letter: 7, then 4,
        // then 1.5. What remains in view is a dark edge of 3, a band of rind of 2.5 and a thin
        // dark line. The fill comes last and covers the halves that lie inside.
        canvas.StrokePath(path, Palette.Of(0x4A1E1A), 14);
        canvas.StrokePath(path, Palette.Of(0xE8843A), 8);
        canvas.StrokePath(path, Palette.Of(0x5A1E10), 3);
        canvas.FillPath(path, top, top, foot);
    }
}
