/*
 * Draws the pictures of a suitcase game on a night train: the cell of each type, closed or open,
 * and the compartment behind the grid. Cell takes the same numbers as the game's results, and
 * gives type 0 to Suitcase and the others a coloured plate with an emoji. Paint works from back to
 * front, with the view clipped to the window, and leaves the ridges to Hills. Since later shapes
 * cover earlier ones, the order of the drawing calls matters.
 */
using SkiaSharp;

namespace BetGameModule;

static class KantivoLook
{
    public const float Size = 100;

    /// <summary>Each map hides presents of one kind.</summary>
    static readonly string[] Presents = ["🎁", "🧸", "💍", "🎻", "🪆"];

    /// <summary>
    /// A kind outside the list takes the nearest end: -1 gives the first present, and 9 the last,
    /// at index 4.
    /// </summary>
    public static string PresentOf(int kind) => Presents[Math.Clamp(kind, 0, Presents.Length - 1)];

    /// <summary>A suitcase, gold, a present, and dynamite: the one that went off, and those that were spared.</summary>
    /// <param name="present">Which one, where there is one in it.</param>
    public static Sprite Cell(int type, int present = 0) =>
        Look.Get($"suitcase {Math.Min(type, 12)} {(type == 10 ? present : 0)}", () => new Sprite(Size, Size, canvas =>
            {
                if (type == 0)
                {
                    Suitcase(canvas);
                    return;
                }

                // Whatever isn't 10, 11 or 12 gets the gold, so the values 1 to 9 look alike.
                var (top, foot) = type switch
                {
                    11 => (0xC8401Eu, 0x5A120Cu),
                    12 => (0x4A3A44u, 0x241820u),
                    10 => (0x7A3AA0u, 0x3A1450u),
                    _ => (0x8A6A2Au, 0x3A2810u),
                };
                canvas.FillDown(SKRect.Create(6, 10, 88, 82), 12, Palette.Of(top), Palette.Of(foot));
                // Spared dynamite gets a fainter edge, and a smaller emoji below, so that the one
                // that went off stands out.
                canvas.Line(SKRect.Create(6, 10, 88, 82), 12, Palette.Of(0xF8D89A).WithAlpha(type > 11 ? (byte)60 : (byte)170), 2);
                canvas.Emoji(
                    type switch
                    {
                        11 => "💥",
                        12 => "🧨",
                        10 => PresentOf(present),
                        _ => "💰",
                    },
                    50,
                    48,
                    type == 12 ? 42 : 56
                );
            }) { Margin = 6 });

    /// <summary>A compartment at night: the moon over the hills that pass by, red plush, and a lamp.</summary>
    public static void Paint(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1280, 720), 0, Palette.Of(0x5A2A3A), Palette.Of(0x2A1220));
        var window = SKRect.Create(150, 96, 980, 330);
        canvas.Save();
        // Stars, hills and poles reach past the pane and are cut off here. Restore has to come
        // before the frame, which lies partly outside.
        canvas.ClipRoundRect(new SKRoundRect(window, 26), antialias: true);
        canvas.FillDown(window, 0, Palette.Of(0x0E1636), Palette.Of(0x2A3A6A), Palette.Of(0x6A5A80));
        // A fixed seed keeps the stars in place at each painting. They fall between y 96 and 285,
        // in the upper part of the window.
        var chance = new Random(3);
        for (var i = 0; i < 90; i++)
            canvas.Fill(
                SKRect.Create(window.Left + chance.Next(980), window.Top + chance.Next(190), 2, 2),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(60, 200))
            );
        canvas.Glow(SKRect.Create(850, 128, 84, 84), 42, Palette.Of(0xFFF3D0).WithAlpha(150), 26);
        canvas.FillDown(SKRect.Create(858, 136, 68, 68), 34, Palette.Of(0xFFFBEA), Palette.Of(0xE8D8A8));
        // The farthest ridge comes first and the darkest, nearest one last, each covering the foot
        // of the one before.
        foreach (var (y, high, color) in new[] { (330f, 46f, 0x2A2A52u), (356f, 38f, 0x1C1C3Eu), (386f, 26f, 0x100F28u) })
            Hills(canvas, y, high, Palette.Of(color));
        // Poles stand at 210, 440, 670 and 900; the next would be at 1130, the window's right
        // edge. They end at 426, its lower edge.
        for (var x = 210; x < 1130; x += 230)
        {
            canvas.Fill(SKRect.Create(x, 236, 5, 190), 1, Palette.Of(0x0A0818));
            canvas.Fill(SKRect.Create(x - 16, 250, 37, 4), 1, Palette.Of(0x0A0818));
        }

        // The lamp's own light on the pane.
        canvas.FillDown(window, 0, Palette.Of(0xF8D89A).WithAlpha(10), Palette.Of(0xF8D89A).WithAlpha(46));
        canvas.Restore();
        canvas.Line(window, 26, Palette.Of(0x3A1822), 16);
        canvas.GoldEdge(SKRect.Inflate(window, 9, 9), 34, 3);
        // Five folds of 18 pixels stand 17 apart, so that they overlap by one and leave no gap.
        // The left curtain ends at 146, just before the window at 150.
        foreach (var x in (float[])[60, 1140])
            for (var i = 0; i < 5; i++)
                canvas.FillDown(SKRect.Create(x + i * 17, 84, 18, 356), 8, Palette.Of(0x9A2A40), Palette.Of(0x4A0E1E));
        canvas.FillDown(SKRect.Create(0, 446, 1280, 274), 0, Palette.Of(0x6A3448), Palette.Of(0x1E0C16));
        // The seats run 40 pixels past the picture on either side and leave 370 to 910 free.
        foreach (var x in (float[])[-40, 910])
        {
            canvas.FillDown(SKRect.Create(x, 470, 410, 240), 46, Palette.Of(0x8A2E44), Palette.Of(0x3A0E1C));
            // Two rows of six buttons: number 7 is in column 1 of row 1, at x + 106 and y 570.
            for (var i = 0; i < 12; i++)
                canvas.Fill(SKRect.Create(x + 44 + i % 6 * 62, 512 + i / 6 * 58, 8, 8), 4, Palette.Of(0x2A0812));
        }
    }

    /// <summary>
    /// Two waves of half and a quarter of the height add up, so the ridge stays within three
    /// quarters of it: 34.5 either way for 46. The y also shifts the waves, which keeps the ridges
    /// from running alike. The shape reaches beyond the window at the sides and below, so it relies
    /// on the caller's clip.
    /// </summary>
    static void Hills(SKCanvas canvas, float y, float high, SKColor color)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(140, 440);
        for (var x = 140f; x <= 1140; x += 20)
            builder.LineTo(x, y + MathF.Sin(x * 0.011f + y) * high * 0.5f + MathF.Sin(x * 0.027f + y * 2) * high * 0.25f);
        builder.LineTo(1140, 440);
        builder.Close();
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }

    static void Suitcase(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(8, 22, 84, 72), 10, SKColors.Black.WithAlpha(170), 5);
        // The handle comes before the body, which then hides its lower end.
        canvas.Line(SKRect.Create(36, 8, 28, 20), 8, Palette.Of(0x3A1C0E), 5);
        canvas.FillDown(SKRect.Create(7, 18, 86, 72), 10, Palette.Of(0xB8763C), Palette.Of(0x6A381A));
        canvas.Shine(SKRect.Create(7, 18, 86, 72), 5);
        foreach (var x in (float[])[24, 66])
            canvas.FillDown(SKRect.Create(x, 18, 10, 72), 1, Palette.Of(0x5A2E16), Palette.Of(0x32160A));
        foreach (var (x, y) in new[] { (7f, 18f), (81f, 18f), (7f, 78f), (81f, 78f) })
            canvas.FillDown(SKRect.Create(x, y, 12, 12), 4, Palette.PaleGold, Palette.DeepGold);
        canvas.FillDown(SKRect.Create(43, 46, 14, 16), 3, Palette.Gold, Palette.DeepGold);
    }
}
