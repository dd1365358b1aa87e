/*
 * Draws the pieces of a win effect in code and sets how bursts of them move. Look's properties ask
 * Get for a sprite by its key and hand it the drawing to run on a canvas of fixed size.
 * BurstStyles pairs coin, twinkle and paper with a size, life, speed and pull, while the win frame
 * belongs to no burst here.
 */
using SkiaSharp;

/// <summary>The small things that fly about when something is won.</summary>
public static partial class Look
{
    public static Sprite Coin => Get("coin", () => new Sprite(64, 64, canvas =>
            {
                // Both radii are half the side, 31 of 62 and 26 of 52, which makes circles of the
                // squares. The inner colours run from dark to light, against those of the rim, so
                // the face looks sunken.
                canvas.FillDown(SKRect.Create(1, 1, 62, 62), 31, Palette.Of(0xFFF0A8), Palette.Of(0xF4AE1C), Palette.Of(0xA8620A));
                canvas.FillDown(SKRect.Create(6, 6, 52, 52), 26, Palette.Of(0xE89A12), Palette.Of(0xFFD75A), Palette.Of(0xFFE99A));
                canvas.Line(SKRect.Create(6, 6, 52, 52), 26, Palette.Of(0x9A5A08).WithAlpha(160), 1.5f);
                // Lies 1.5 off the light star that covers it, so a dark edge stays in sight.
                canvas.Star(32, 33.5f, 5, 17, 7.5f, Palette.Of(0xB06A0C));
                canvas.Star(32, 32, 5, 17, 7.5f, Palette.Of(0xFFF6CC));
            }));

    /// <summary>A star of light with a warm edge, so that it shines before the dark and stands out before the bright.</summary>
    public static Sprite Twinkle => Get("twinkle", () => new Sprite(64, 64, canvas =>
            {
                // The glow reaches alpha 0 at 26, the radius of the circle too, and so ends
                // without a hard edge.
                using (
                    var glow = SKShader.CreateRadialGradient(
                        new SKPoint(32, 32),
                        26,
                        [Palette.Of(0xFFB52E).WithAlpha(210), Palette.Of(0xFF8A00).WithAlpha(60), Palette.Of(0xFF8A00).WithAlpha(0)],
                        [0, 0.5f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { Shader = glow })
                    canvas.DrawCircle(32, 32, 26, paint);
                // Painted first and 4 longer than the pale star, which leaves its orange as the
                // edge.
                canvas.Star(32, 32, 4, 32, 7, Palette.Of(0xF08A00));
                canvas.Star(32, 32, 4, 28, 5, Palette.Of(0xFFF7D8));
            }));

    public static Sprite Paper =>
        Get("paper", () =>
            new Sprite(20, 12, static canvas => canvas.FillDown(SKRect.Create(20, 12), 2, SKColors.White, new SKColor(205, 205, 215)))
        );

    /// <summary>The edge around a winning symbol, with light on both sides. Its inside is empty.</summary>
    public static Sprite WinFrame => Get("win frame", () => new Sprite(100, 100, canvas =>
            {
                // A corner ends at 4 + 14 = 18, well within the borders of 30.
                var area = SKRect.Create(4, 4, 92, 92);
                canvas.LineGlow(area, 14, Palette.Of(0xFF8A10).WithAlpha(230), 12, 9);
                canvas.LineGlow(area, 14, Palette.Of(0xFFE27A), 7, 3);
                canvas.GoldEdge(area, 14, 6);
                canvas.Line(area, 14, SKColors.White.WithAlpha(200), 1.2f);
            }) { Borders = new Borders(30), Margin = 24 });
}

/// <summary>
/// Static fields are set in the order they stand in, so Trail must stay below Sparks, which it
/// copies.
/// </summary>
public static class BurstStyles
{
    public static readonly BurstStyle Coins = new()
    {
        Sprite = Look.Coin,
        Size = 40,
        Life = 1.5f,
        Speed = 620,
        Spread = 55,
        Gravity = -1150,
        Flips = true,
        Spin = 2.2f,
    };

    /// <summary>
    /// Trail takes its sprite, colours, drag and spin from here, so changing those changes both.
    /// </summary>
    public static readonly BurstStyle Sparks = new()
    {
        Sprite = Look.Twinkle,
        Colors = [SKColors.White, Palette.PaleGold, Palette.Of(0xFFE0C0)],
        Size = 38,
        Life = 0.9f,
        Speed = 330,
        Gravity = -120,
        Drag = 0.9f,
        Spin = 0.3f,
    };

    public static readonly BurstStyle Confetti = new()
    {
        Sprite = Look.Paper,
        Colors =
        [
            Palette.Of(0xFF4F6D),
            Palette.Of(0xFFC53A),
            Palette.Of(0x4FD46A),
            Palette.Of(0x3FA8FF),
            Palette.Of(0xB56BFF),
            SKColors.White,
        ],
        Size = 18,
        Life = 3.6f,
        Speed = 900,
        Spread = 65,
        Gravity = -420,
        Drag = 0.86f,
        Flips = true,
        Spin = 1.6f,
    };

    /// <summary>What a flying thing leaves behind.</summary>
    public static readonly BurstStyle Trail = Sparks with { Size = 24, Life = 0.5f, Speed = 40, Gravity = -60, StaysBehind = true };
}
