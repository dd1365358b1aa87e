/*
 * Paints a gold-edged card on a canvas of the logo's size, then hands it to the caller's paint,
 * whose strokes therefore lie over edge and shine.
 */
using SkiaSharp;

public static partial class Look
{
    /// <summary>A picture in the place of the logo, in a golden frame.</summary>
    public static Sprite LoadingCard(string name, SKColor top, SKColor foot, Action<SKCanvas> paint) =>
        Get($"loading {name}", () => new Sprite(Logo.Size.X, Logo.Size.Y, canvas =>
            {
                // On the logo's 640 by 260 this leaves 40 at each side and 10 above and below.
                var card = SKRect.Create(40, 10, 560, 240);
                canvas.Glow(SKRect.Inflate(card, 6, 6), 30, Palette.Of(0xFFB300).WithAlpha(130), 18);
                canvas.FillDown(card, 28, top, foot);
                canvas.Shine(card, 9, 60);
                canvas.GoldEdge(card, 28, 8);
                paint(canvas);
            }) { Margin = 30 });
}
