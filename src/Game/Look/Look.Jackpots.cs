using SkiaSharp;

/// <summary>The house's jackpots: the coin that wins them, and the plates that tell how they stand.</summary>
public static partial class Look
{
    /// <summary>As large as a symbol; it lies on one at less than half that size.</summary>
    public static Sprite JackpotCoin => Get("jackpot coin", () => new Sprite(162, 150, static canvas =>
            {
                var area = SKRect.Create(11, 5, 140, 140);
                canvas.Glow(area, 70, Palette.Of(0xFF3A1E).WithAlpha(220), 8);
                canvas.FillDown(area, 70, Palette.Of(0xFFF6D0), Palette.Of(0xFFC23A), Palette.Of(0xC4700A));
                for (var i = 0; i < 20; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 10);
                    canvas.Fill(SKRect.Create(81 + sin * 62 - 3.5f, 75 - cos * 62 - 3.5f, 7, 7), 3.5f, Palette.Of(0x9A4A04).WithAlpha(170));
                }

                var middle = SKRect.Inflate(area, -17, -17);
                canvas.FillDown(middle, 53, Palette.Of(0xFF4A3A), Palette.Of(0xA80A2A));
                canvas.GoldEdge(middle, 53, 4);
                canvas.Star(81, 76, 5, 50, 25, Palette.Of(0x6A0418));
                canvas.Star(81, 73, 5, 48, 23, Palette.Of(0xFFD65A));
                canvas.Star(81, 71, 5, 32, 15, Palette.Of(0xFFF8DC));
                canvas.Shine(SKRect.Inflate(area, -6, -4), 8);
            }));

    /// <summary>What spins gather in heart time; it lies on symbols as the coin does.</summary>
    public static Sprite Heart => Get("heart", () => new Sprite(162, 150, static canvas =>
            {
                canvas.Glow(SKRect.Create(21, 15, 120, 120), 60, Palette.Of(0xFF5AA0).WithAlpha(200), 10);
                canvas.Emoji("💗", 81, 75, 124);
            }));

    /// <summary>On games with jackpots of their own.</summary>
    public static Sprite JackpotMark => Get("jackpot mark", () => new Sprite(70, 30, static canvas =>
            {
                canvas.FillDown(SKRect.Create(2, 4, 66, 22), 11, Palette.Of(0xFF5A3A), Palette.Of(0xA80A2A));
                canvas.GoldEdge(SKRect.Create(2, 4, 66, 22), 11, 2.5f);
                for (var i = -1; i <= 1; i++)
                    canvas.Star(35 + i * 17, 15, 5, i == 0 ? 12 : 8, i == 0 ? 6 : 4, Palette.Of(0xFFE07A));
            }) { Margin = 4 });

    /// <summary>Enamel in a golden edge, with lamps along it.</summary>
    public static Sprite JackpotPlate(Tone tone) => Get($"jackpot plate {tone}", () => new Sprite(80, 50, canvas =>
            {
                var (top, foot) = Colors(tone);
                var area = SKRect.Create(2, 2, 76, 46);
                canvas.Glow(area, 10, top.WithAlpha(120), 6);
                canvas.FillDown(area, 10, foot.Lighter(0.05f), foot.Darker(0.45f));
                canvas.Fill(SKRect.Create(7, 5, 66, 14), 6, SKColors.White.WithAlpha(26));
                canvas.GoldEdge(area, 10, 3);
            }) { Borders = new Borders(14), Margin = 10 });
}
