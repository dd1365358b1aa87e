using SkiaSharp;

namespace SlotModule;

/// <summary>The painters and what they need. Everything is painted around the middle of its cell.</summary>
static class VompeSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x1C2A58),
        Yellow = Palette.Of(0xF8D42E),
        Blue = Palette.Of(0x2A4EA0),
        Red = Palette.Of(0xF0563A),
        Green = Palette.Of(0x3CB86A);

    static readonly SKColor[] Skin = [Palette.Of(0xFFDFBC), Palette.Of(0xF2AE84)],
        Tin = [SKColors.White, Palette.Of(0xB4C2D4), Palette.Of(0x66768E)];

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wild(canvas);
                break;
            case 'S':
                Can(canvas);
                break;
            case 'P':
                Short(canvas);
                break;
            case 'L':
                Tall(canvas);
                break;
            case 'R':
                Roller(canvas);
                break;
            case 'N':
                Sandwich(canvas);
                break;
            default:
                Dripping(canvas, letter);
                break;
        }
    }

    static void Wild(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-9);
        Stroke(canvas, SKRect.Create(-74, -36, 148, 74), 4);
        canvas.Restore();
        canvas.LargeText("WILD", 0, 18, 56, Ink, SKColors.White, Palette.Of(0xFFF8C0), Palette.Of(0xFFE04A));
    }

    /// <summary>One pull of a wide brush that was dipped into several pots.</summary>
    public static void Stroke(SKCanvas canvas, SKRect area, int seed)
    {
        var chance = new Random(seed);
        SKColor[] colors = [Red, Palette.Of(0xFF8A2A), Yellow, Green, Palette.Of(0x3A9AE8), Palette.Of(0x7A4AD0)];
        const int hairs = 24;
        for (var i = 0; i < hairs; i++)
        {
            var y = area.Top + (i + 0.5f) * area.Height / hairs;
            var color = colors[i * colors.Length / hairs];
            var (left, right) = (area.Left + chance.NextSingle() * 13, area.Right - chance.NextSingle() * 20);
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{left} {y} C{left + area.Width * 0.3f} {y - 3} {right - area.Width * 0.3f} {y + 3} {right} {y}"
                ),
                i % 4 == 0 ? color.Lighter(0.28f) : color.Darker(0.9f + chance.NextSingle() * 0.1f),
                area.Height / hairs + 1.2f
            );
        }
    }

    static void Can(SKCanvas canvas)
    {
        canvas.Stroke("M-44 -26 C-40 -78 40 -78 44 -26", Palette.Of(0x66768E), 5);
        canvas.Shape("M-50 -28 L50 -28 L45 58 C20 66 -20 66 -45 58 Z", Tin);
        canvas.Shape("M-50 -28 C-50 -42 50 -42 50 -28 C50 -14 -50 -14 -50 -28 Z", Palette.Of(0xFF9A6A), Red, Red.Darker(0.7f));
        canvas.Shape(
            "M-50 -26 C-20 -14 20 -14 50 -26 L50 -8 C46 2 40 -2 40 -8 C36 -8 34 10 28 20 C22 26 18 16 20 2 C14 -4 6 -2 2 8 C-2 14 -8 10 -8 2 C-14 -6 -22 0 -24 14 C-28 30 -38 26 -38 10 C-38 0 -44 0 -50 -8 Z",
            Palette.Of(0xFF8A5A),
            Red
        );
        canvas.Stroke("M-42 -20 C-42 -10 -40 -4 -36 2", SKColors.White.WithAlpha(140), 4);
        canvas.LargeText("FREE", 0, 52, 52, Ink, SKColors.White, Palette.Of(0xFFF6C0), Palette.Of(0xFFC82E));
    }

    /// <summary>Round, cheerful, and with a hat of newspaper.</summary>
    public static void Short(SKCanvas canvas)
    {
        canvas.Shape("M-62 64 C-62 26 -34 18 0 18 C34 18 62 26 62 64 Z", SKColors.White, Palette.Of(0xC8D4E8));
        canvas.Shape("M-34 64 L-36 34 L-22 20 L-16 40 H16 L22 20 L36 34 L34 64 Z", Yellow.Lighter(0.2f), Palette.Of(0xE8A81E));
        foreach (var x in (float[])[-19, 19])
            canvas.Ball(x, 40, 5, Red);
        ShortHead(canvas);
    }

    public static void ShortHead(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-42, -40, 84, 66), 33, Skin);
        foreach (var x in (float[])[-27, 27])
            canvas.Fill(SKRect.Create(x - 10, -2, 20, 13), 6, Palette.Of(0xFF7A5A).WithAlpha(130));
        foreach (var x in (float[])[-15, 15])
        {
            canvas.Fill(SKRect.Create(x - 5, -20, 10, 14), 5, Ink);
            canvas.Fill(SKRect.Create(x - 2, -18, 4, 4), 2, SKColors.White);
        }

        canvas.Ball(0, -3, 11, Palette.Of(0xF08A64));
        canvas.Stroke("M-18 11 C-8 21 8 21 18 11", Palette.Of(0x8A2A20), 4.5f);
        canvas.Shape("M-46 -30 L0 -72 L46 -30 C20 -40 -20 -40 -46 -30 Z", SKColors.White, Palette.Of(0xD4DCE8));
        canvas.Shape(
            "M-52 -26 L-38 -46 C-14 -34 14 -34 38 -46 L52 -26 C20 -38 -20 -38 -52 -26 Z",
            Palette.Of(0xF4F6FA),
            Palette.Of(0xB0BCCE)
        );
        for (var i = 0; i < 4; i++)
            canvas.Stroke($"M{-14 - i * 3} {-56 + i * 6} H{14 + i * 3}", Palette.Of(0x8A96AC), 2);
        canvas.Fill(SKRect.Create(18, -24, 12, 8), 4, Palette.Of(0x3A9AE8));
    }

    /// <summary>Long, earnest, and with a cap that has seen every colour.</summary>
    public static void Tall(SKCanvas canvas)
    {
        canvas.Shape("M-50 64 C-50 40 -28 34 0 34 C28 34 50 40 50 64 Z", SKColors.White, Palette.Of(0xC8D4E8));
        canvas.Shape("M-27 64 L-28 46 L-17 35 L-12 48 H12 L17 35 L28 46 L27 64 Z", Palette.Of(0x6A94E8), Blue);
        TallHead(canvas);
    }

    public static void TallHead(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-12, 22, 24, 18), 6, Skin);
        canvas.FillDown(SKRect.Create(-25, -48, 50, 80), 23, Skin);
        foreach (var x in (float[])[-10, 11])
        {
            canvas.Fill(SKRect.Create(x - 4, -24, 8, 11), 4, Ink);
            canvas.Stroke($"M{x - 7} {-30 - x / 4} h14", Palette.Of(0x6A3A18), 4);
        }

        canvas.Shape("M-5 -18 C8 -12 16 2 4 6 C-4 8 -8 2 -5 -18 Z", Palette.Of(0xFFC8A0), Palette.Of(0xE08A60));
        canvas.Shape(
            "M0 6 C8 0 22 2 30 12 C18 12 10 16 0 12 C-10 16 -18 12 -30 12 C-22 2 -8 0 0 6 Z",
            Palette.Of(0xB06A2A),
            Palette.Of(0x5A2E10)
        );
        canvas.Stroke("M-7 20 h13", Palette.Of(0x8A2A20), 4);
        canvas.Shape("M-30 -42 C-34 -74 34 -74 30 -42 Z", Palette.Of(0xFF8A6A), Red);
        canvas.Shape("M-30 -44 C-10 -52 30 -50 52 -34 C30 -34 -10 -34 -30 -36 Z", Palette.Of(0xE8442A), Palette.Of(0x9A2414));
        foreach (
            var (x, y, color) in (ReadOnlySpan<(float, float, SKColor)>)[(-14, -58, Yellow), (6, -62, SKColors.White), (17, -52, Green)]
        )
            canvas.Fill(SKRect.Create(x - 4, y - 3, 9, 7), 3.5f, color);
    }

    static void Roller(SKCanvas canvas)
    {
        canvas.Stroke("M48 -38 H62 V-2 H4 V20", Palette.Of(0x66768E), 8);
        canvas.Stroke("M50 -40 H60 V-4 H4", SKColors.White.WithAlpha(170), 2.5f);
        canvas.FillDown(SKRect.Create(-62, -62, 112, 46), 12, Palette.Of(0x8ACBFF), Palette.Of(0x3A8AE0), Palette.Of(0x1E4EA0));
        for (var x = -54; x < 44; x += 9)
            canvas.Stroke($"M{x} -58 v38", SKColors.White.WithAlpha(x % 2 == 0 ? (byte)70 : (byte)34), 3);
        canvas.Shape(
            "M-58 -18 C-58 0 -48 0 -48 -10 C-46 -14 -42 -14 -40 -6 C-38 14 -28 14 -28 -4 C-26 -12 -18 -12 -14 -18 Z",
            Palette.Of(0x3A8AE0),
            Palette.Of(0x1E4EA0)
        );
        canvas.FillDown(SKRect.Create(-9, 14, 26, 50), 11, Palette.Of(0xFFC05A), Palette.Of(0xE06A1E), Palette.Of(0x8A3410));
        canvas.Fill(SKRect.Create(-4, 20, 5, 36), 2.5f, SKColors.White.WithAlpha(130));
    }

    static void Sandwich(SKCanvas canvas)
    {
        canvas.Shape("M-66 40 C-66 58 66 58 66 40 L62 26 H-62 Z", Palette.Of(0xF8D49A), Palette.Of(0xC07A34));
        canvas.Shape(
            "M-70 26 C-60 40 -50 24 -40 34 C-28 44 -20 26 -8 34 C4 44 14 26 26 34 C38 44 46 26 56 34 C64 38 70 32 70 24 L60 12 H-60 Z",
            Palette.Of(0x9AE86A),
            Palette.Of(0x2E9A3A)
        );
        canvas.Shape("M-62 14 L66 10 L40 30 L20 14 Z", Palette.Of(0xFFE46A), Palette.Of(0xF0A81E));
        canvas.FillDown(SKRect.Create(-62, 2, 124, 14), 7, Palette.Of(0xFF9A8A), Palette.Of(0xD0404A));
        foreach (var x in (float[])[-38, 2, 40])
            canvas.FillDown(SKRect.Create(x - 17, -8, 34, 12), 6, Palette.Of(0xFF6A4A), Palette.Of(0xC0241E));
        canvas.Shape(
            "M-66 -8 C-74 -52 -30 -60 0 -60 C30 -60 74 -52 66 -8 Z",
            Palette.Of(0xFFE0A8),
            Palette.Of(0xE8A458),
            Palette.Of(0xB06A28)
        );
        foreach (
            var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -36), (-14, -48), (10, -38), (34, -44), (-22, -24), (26, -24), (48, -28)]
        )
            canvas.Fill(SKRect.Create(x - 4, y - 2.5f, 8, 5), 2.5f, Palette.Of(0xFFF4D8));
    }

    /// <summary>It has not dried yet.</summary>
    static void Dripping(SKCanvas canvas, char letter)
    {
        using var path = Painting.Letter(letter);
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Translate(0, -11);
        canvas.Scale(0.9f);
        var chance = new Random(letter);
        var drips = path.Along(9)
            .Where(static place => place.Y > 34)
            .Where((_, i) => i % 3 == 0)
            .Take(5)
            .Select(place => (place.X, place.Y, Length: 9 + chance.NextSingle() * 17))
            .ToArray();
        foreach (var (x, y, length) in drips)
            canvas.Stroke(FormattableString.Invariant($"M{x} {y} v{length}"), foot.Darker(0.75f), 15);
        canvas.StrokePath(path, foot.Darker(0.75f), 13);
        foreach (var (x, y, length) in drips)
            canvas.Stroke(FormattableString.Invariant($"M{x} {y - 4} v{length + 3}"), foot, 9);
        canvas.StrokePath(path, foot, 5);
        canvas.FillPath(path, top.Lighter(0.12f), top, foot);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.Translate(-4, -5);
        canvas.StrokePath(path, SKColors.White.WithAlpha(120), 4);
        canvas.Restore();
    }
}
