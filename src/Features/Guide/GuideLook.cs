/*
 * Draws the guide's pictures from vector shapes instead of loading them. Each property asks Look
 * for a sprite by name and hands over the painter that makes it. Within a painter later shapes
 * cover earlier ones, so shadows and dark edges come first and highlights last.
 */
using SkiaSharp;

/// <summary>A gloved hand that points, and the plate for what it says.</summary>
static class GuideLook
{
    public const float HandSize = 84;

    /// <summary>The tip of its finger is in the upper left corner.</summary>
    public static Sprite Hand => Look.Get("guide hand", static () => new Sprite(HandSize, HandSize, static canvas =>
            {
                // Points are turned first, then shrunk, then moved. The fingertip at (-7, -60)
                // thus lands near (3, 3), so a change to one step shifts where the hand points.
                canvas.Translate(32, 26);
                canvas.Scale(0.62f);
                canvas.RotateDegrees(-45);
                canvas.Rim(Palette.Of(0x3A1560), Paint, 4);
                Paint(canvas);
            }) { Margin = 6 });

    /// <summary>
    /// The borders leave 20 by 4 in the middle to stretch. The round ends reach 19 across and stay
    /// within the 20.
    /// </summary>
    public static Sprite Plate => Look.Get("guide plate", static () => new Sprite(60, 40, static canvas =>
            {
                canvas.Glow(SKRect.Create(3, 6, 54, 32), 16, SKColors.Black.WithAlpha(170), 4);
                canvas.FillDown(SKRect.Create(2, 2, 56, 34), 17, Palette.Of(0x7A3FD0), Palette.Of(0x3A1478));
                canvas.GoldEdge(SKRect.Create(2, 2, 56, 34), 17, 2.5f);
            }) { Borders = new Borders(20, 18, 20, 18), Margin = 6 });

    /// <summary>One of those that the game can be given.</summary>
    public static Sprite Star => Look.Get("rating star", static () => new Sprite(84, 84, static canvas =>
            {
                canvas.Glow(SKRect.Create(16, 16, 52, 52), 26, Palette.Gold.WithAlpha(150), 10);
                // Its top is at 44 - 40 = 4 and the gold begins at 9, which leaves a dark edge.
                canvas.Star(42, 44, 5, 40, 19, Palette.Of(0x8A4E08));
                canvas.Shape(
                    "M42 9L51 32L76 34L57 50L63 74L42 61L21 74L27 50L8 34L33 32Z",
                    Palette.Of(0xFFF6B8),
                    Palette.Of(0xFFD23A),
                    Palette.Of(0xF09A12)
                );
                canvas.Shape("M42 14L49 34L70 36L42 44Z", SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(40));
            }) { Margin = 12 });

    static void Paint(SKCanvas canvas)
    {
        // The cuff goes first, as the glove reaches down to 57 and covers its upper part.
        canvas.FillDown(SKRect.Create(-12, 50, 58, 22), 8, Palette.PaleGold, Palette.Gold, Palette.Of(0xC07A12));
        canvas.Shape(
            "M-17 -1V-51C-17 -63 3 -63 3 -51V-13C5 -21 19 -21 20 -11C23 -17 35 -15 35 -5C39 -9 49 -5 48 5V27C48 47 35 57 17 57H1C-11 57 -17 49 -23 39L-41 13C-47 3 -35 -5 -28 2L-17 13Z",
            SKColors.White,
            SKColors.White,
            Palette.Of(0xD8CCF0)
        );
        canvas.Stroke("M3 -11V8M20 -9V10M35 -3V12", Palette.Of(0xA894CC), 3);
        canvas.Stroke("M-11 -50V-20", SKColors.White, 4);
    }
}
