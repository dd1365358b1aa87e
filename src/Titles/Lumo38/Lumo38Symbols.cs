/*
 * Draws the title's symbols and jackpot signs as neon tubes, and holds the colours that the theme
 * and the title borrow. Symbol caches one sprite for each letter and moves the canvas to the
 * middle of the cell; Paint then picks the drawing. All the figures count from that middle, so
 * whoever calls Paint, King, Bell or Cherry directly has to move the canvas first. Within a
 * figure, later strokes lie on top of earlier ones, so the order of the calls is part of the
 * picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Bent from glass tubes, each around the middle of its cell.</summary>
static class Lumo38Symbols
{
    public static readonly SKColor Night = Palette.Of(0x1A0018),
        Cyan = Palette.Of(0x3CFFEE),
        Pink = Palette.Of(0xFF3CA8),
        Yellow = Palette.Of(0xFFE23C),
        Red = Palette.Of(0xFF3A4A),
        Green = Palette.Of(0x5AFF5A),
        Orange = Palette.Of(0xFF9A2A),
        Violet = Palette.Of(0xB47AFF),
        Blue = Palette.Of(0x4AA8FF);

    /// <summary>
    /// Width of a tube where Glass is not given another.
    /// </summary>
    const float Tube = 5;

    public static Sprite Symbol(char letter) => Look.Get($"Lumo38 {letter}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
            {
                // The drawings run to both sides of 0, 0, so without this step only their lower
                // right quarter would be inside the sprite.
                canvas.Translate(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2);
                Paint(canvas, letter);
            }));

    /// <summary>
    /// Leaves the canvas as it was, since the one case that moves it restores it. A letter without
    /// a case of its own is drawn as a plain letter.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The figure is made smaller to leave room for the word: its lowest point, 40,
                // comes to about 31. The restore before the text keeps the word at full size,
                // level with the one under the bell.
                canvas.Save();
                canvas.Translate(0, -2);
                canvas.Scale(0.82f);
                King(canvas);
                canvas.Restore();
                canvas.NeonText("WILD", 0, 66, 34, Cyan, 3);
                break;
            case 'S':
                Bell(canvas);
                canvas.NeonText("FREE", 0, 66, 34, Pink, 3);
                break;
            case 'C':
                Cherry(canvas);
                break;
            case 'L':
                Glass(
                    canvas,
                    "M-56 14 C-58 -18 -26 -42 6 -40 C24 -38 34 -28 44 -26 L60 -30 L54 -14 C60 12 32 42 0 44 C-24 46 -52 38 -56 14 Z",
                    Yellow
                );
                // Highlight and leaf come after the body, whose nearly solid fill would dim them.
                canvas.Neon("M-38 10 C-36 -10 -18 -24 0 -24", SKColors.White, 3);
                canvas.Neon("M22 -42 C28 -62 50 -66 62 -58 C56 -44 38 -36 22 -42 Z", Green, 4);
                break;
            case 'M':
                Melon(canvas);
                break;
            case 'T':
                Cocktail(canvas);
                break;
            default:
                Letter(canvas, letter);
                break;
        }
    }

    /// <summary>A tube, and the light that it throws on what is behind it.</summary>
    static void Glass(SKCanvas canvas, string outline, SKColor color, float width = Tube)
    {
        // The fill goes first, or it would cover the inner half of the tube. Its alpha stays below
        // 255, so a little of the reel shows through.
        canvas.Shape(outline, color.Darker(0.5f).WithAlpha(215), color.Darker(0.24f).WithAlpha(235));
        canvas.Neon(outline, color, width);
    }

    public static void King(SKCanvas canvas)
    {
        Glass(canvas, "M-38 -26 L-50 -70 L-22 -48 L0 -76 L22 -48 L50 -70 L38 -26 Z", Yellow);
        // Each ball sits 2 above one of the crown's three points, so the two lists of numbers have
        // to be changed together.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-50, -72), (0, -78), (50, -72)])
            canvas.Ball(x, y, 6, Red);
        Glass(canvas, "M-34 -18 H34 C38 14 24 40 0 40 C-24 40 -38 14 -34 -18 Z", Pink);
        canvas.Neon("M-20 -4 h8 M12 -4 h8", SKColors.White, 4);
        canvas.Neon("M-26 10 C-16 2 -6 6 0 12 C6 6 16 2 26 10 M-9 23 C-3 27 3 27 9 23", Cyan, 3.5f);
    }

    public static void Bell(SKCanvas canvas)
    {
        Glass(canvas, "M-52 28 C-34 14 -40 -46 0 -52 C40 -46 34 14 52 28 Z", Orange);
        // The clapper's curve comes down to about 41, which keeps it above the word that Paint
        // writes below.
        canvas.Neon("M-8 -54 C-8 -68 8 -68 8 -54 M-14 32 C-10 44 10 44 14 32", Yellow, 4);
        canvas.Neon("M-24 6 C-24 -16 -18 -30 -4 -34", SKColors.White, 3);
        canvas.Neon("M-70 -28 L-58 -22 M-72 0 H-60 M70 -28 L58 -22 M72 0 H60", Cyan, 3.5f);
    }

    public static void Cherry(SKCanvas canvas)
    {
        // Both stems are one path that turns at 22, -60. They are drawn before the fruit, which
        // then covers their lower ends: the left stem stops at 10, while its cherry begins at 4.
        canvas.Neon("M-30 10 C-26 -24 -6 -48 22 -60 C20 -36 26 -8 34 14", Green, 4.5f);
        canvas.Neon("M22 -60 C38 -74 60 -66 66 -48 C50 -40 32 -44 22 -60 Z", Green, 4);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-32, 32), (34, 36)])
        {
            // A circle needs two half arcs here, because an arc that ends where it starts draws
            // nothing. Invariant formatting keeps the minus signs readable for the path parser, as
            // some cultures write them with another character.
            Glass(canvas, FormattableString.Invariant($"M{x - 28} {y} a28 28 0 1 0 56 0 a28 28 0 1 0 -56 0 Z"), Red, 5.5f);
            canvas.Neon(
                FormattableString.Invariant($"M{x - 15} {y - 2} C{x - 13} {y - 10} {x - 8} {y - 14} {x - 2} {y - 15}"),
                SKColors.White,
                3
            );
        }
    }

    static void Melon(SKCanvas canvas)
    {
        Glass(canvas, "M-64 -20 H64 C62 28 32 58 0 58 C-32 58 -62 28 -64 -20 Z", Green, 5.5f);
        // The inner shape keeps clear of the outer one on all sides, so the green tube stays
        // visible as a rind.
        Glass(canvas, "M-49 -12 H49 C46 22 24 43 0 43 C-24 43 -46 22 -49 -12 Z", Pink, 3.5f);
        canvas.Neon("M-26 4 v7 M0 2 v7 M26 4 v7 M-13 21 v7 M13 21 v7", Yellow, 3.5f);
    }

    static void Cocktail(SKCanvas canvas)
    {
        Glass(canvas, "M-48 -42 H48 L4 14 V52 H26 M4 52 H-26 M-4 52 V14 L-48 -42 Z", Cyan);
        canvas.Neon("M-34 -26 H34", Violet, 4);
        canvas.Neon("M-4 4 L44 -68", Pink, 4.5f);
        // Both balls are threaded on the stick drawn just before: it falls 3 for every 2 to the
        // left, so from 44, -68 it passes 29 at about -46.
        canvas.Ball(29, -46, 9, Green);
        canvas.Ball(44, -69, 6, Red);
    }

    /// <summary>One of the four has a bad contact.</summary>
    static void Letter(SKCanvas canvas, char letter)
    {
        // Green stands for J, but also for any letter that Paint does not know.
        var color = letter switch
        {
            'A' => Red,
            'K' => Violet,
            'Q' => Blue,
            _ => Green,
        };
        using var path = Painting.Letter(letter, 134);
        canvas.FillPath(path, color.Darker(0.3f), color.Darker(0.16f));
        canvas.StrokePath(path, color.Darker(0.55f), 5);
        // The Q alone glows at 0.72 of its colour and with a thinner line, so it looks half lit
        // beside the others.
        if (letter == 'Q')
            canvas.Neon(path, color.Darker(0.72f), 3);
        else
            canvas.Neon(path, color, 4);
    }

    /// <summary>A sign for one of the jackpots: dark glass in a tube.</summary>
    public static Sprite Plate(SKColor color) => Look.Get($"Lumo38 plate {color}", () => new Sprite(120, 80, canvas =>
            {
                // The colour is part of the cache key, so each jackpot keeps its own plate. A
                // corner takes 18 from the edge, 3 of inset and 15 of radius, and so lies within
                // the borders of 30; a larger radius needs larger borders.
                using var tube = new SKPathBuilder();
                tube.AddRoundRect(new SKRoundRect(SKRect.Create(3, 3, 114, 74), 15));
                using var path = tube.Detach();
                canvas.FillPath(path, Palette.Of(0x2E0A34), Night);
                canvas.Neon(path, color, 3.4f);
            }) { Borders = new Borders(30), Margin = 14 });
}
