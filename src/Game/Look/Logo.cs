/*
 * Draws the wheel of light, the game's name and the marquee lamp, each by a function handed to Get
 * together with a key. Lamp puts its state into the key, so that off and lit are two pictures.
 * Within a drawing the order counts, as later shapes cover earlier ones: glow, body, shine, edge,
 * then words.
 */
using SkiaSharp;

public static partial class Look
{
    /// <summary>A wheel of light, to turn slowly behind what matters.</summary>
    public static Sprite Sunburst => Get("sunburst", () => new Sprite(900, 900, canvas =>
            {
                // The rays get a layer of their own, because the mask below changes whatever has
                // been drawn on the layer it meets.
                using var layer = new SKPaint();
                canvas.SaveLayer(layer);
                canvas.Rays(450, 450, 16, 460, 0.09f, Palette.Gold.WithAlpha(70));
                // Full at the centre, alpha 110 at 0.45 * 450 = 202.5 from it, nothing from 450
                // on. Clamp keeps the corners, which lie farther out, empty as well.
                using var fade = SKShader.CreateRadialGradient(
                    new SKPoint(450, 450),
                    450,
                    [SKColors.White, SKColors.White.WithAlpha(110), SKColors.Transparent],
                    [0, 0.45f, 1],
                    SKShaderTileMode.Clamp
                );
                // DstIn keeps the rays' own colour and multiplies their alpha by the mask's; the
                // white itself is not seen.
                using var mask = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
                canvas.DrawRect(0, 0, 900, 900, mask);
                canvas.Restore();
            }));

    /// <summary>The game's name in gold on a red ribbon.</summary>
    public static Sprite Logo => Get("logo", () => new Sprite(640, 260, canvas =>
            {
                var ribbon = SKRect.Create(60, 128, 520, 92);
                canvas.Glow(SKRect.Inflate(ribbon, 6, 8), 30, Palette.Of(0xFFB300).WithAlpha(150), 18);
                canvas.FillDown(ribbon, 26, Palette.Of(0xFF5A4A), Palette.Of(0xB5182E), Palette.Of(0x6A0A1E));
                canvas.Shine(ribbon, 7, 40);
                canvas.GoldEdge(ribbon, 26, 7);
                canvas.GoldText("ZELK", 320, 108, 150);
                canvas.GoldText("SLOTS", 320, 202, 78);
                canvas.Emoji("🪙", 92, 84, 76);
                canvas.Emoji("💎", 552, 84, 70);
            }) { Margin = 30 });

    /// <summary>A small lamp of a marquee, off or lit.</summary>
    public static Sprite Lamp(bool lit) => Get($"lamp {lit}", () => new Sprite(18, 18, canvas =>
            {
                // Before the lamp's body, which then covers the middle of the glow and leaves a
                // halo.
                if (lit)
                    canvas.Glow(SKRect.Create(3, 3, 12, 12), 6, Palette.Of(0xFFC040).WithAlpha(220), 5);
                canvas.FillDown(
                    SKRect.Create(3, 3, 12, 12),
                    6,
                    lit ? [Palette.PaleGold, Palette.Gold] : [Palette.Of(0x7A5A2A), Palette.Of(0x3A2408)]
                );
            }) { Margin = 8 });
}
