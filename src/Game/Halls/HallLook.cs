/*
 * Paints the signs, frames and cabinets of the halls in code instead of loading them. Each sprite
 * is asked of Look.Get with a key and a painter, so the key has to name all on which the painting
 * depends, such as game and light for a cabinet. Painters work from back to front, and what comes
 * later covers what came before. Cabinet draws the body and leaves its window to Screen, which
 * like Emblem takes the game's picture from GamePictures.
 */
using SkiaSharp;

/// <summary>The pictures of halls and their machines.</summary>
public static class HallLook
{
    /// <summary>
    /// Width and height of a cabinet. Body and window widths follow from it, but the window's
    /// height and the rows of lamps are fixed numbers and have to be changed along with it.
    /// </summary>
    public static readonly Vector2 Machine = new(228, 228);

    /// <summary>Of the button that leads to a game.</summary>
    public static readonly Controller Beckoning = new Controller().State(
        "Beckon",
        new Clip(2.5f, loops: true).Move(Motions.Pulse(0.04f), length: 0.7f)
    );

    /// <summary>A game's sign above its hall.</summary>
    public static Sprite Emblem(GameFace face) => Look.Get($"emblem {face.GameId}", () => new Sprite(72, 72, canvas =>
            {
                var area = SKRect.Create(3, 3, 66, 66);
                // The clip is for the picture only. Restored before the edge is drawn, it can't
                // cut off the part of the gold that lies outside the area.
                canvas.Save();
                using (var round = new SKRoundRect(area, 20))
                    canvas.ClipRoundRect(round, antialias: true);
                // Painted 80 high on a sprite of 72, so the lowest strip of the picture is lost
                // and its width stays whole.
                GamePictures.Paint(canvas, face, 72, 80);
                canvas.Restore();
                canvas.GoldEdge(area, 20, 4);
            }));

    /// <summary>Above a machine, for its number.</summary>
    public static Sprite Sign => Look.Get("machine sign", () => new Sprite(108, 50, canvas =>
            {
                var area = SKRect.Create(2, 2, 104, 46);
                canvas.FillDown(area, 14, Palette.Of(0x5A1230), Palette.Of(0x22061A));
                canvas.GoldEdge(area, 14, 4);
            }));

    /// <summary>Around the picture of who plays.</summary>
    public static Sprite Ring => Look.Get("ring", () => new Sprite(84, 84, canvas => canvas.GoldEdge(SKRect.Create(2, 2, 80, 80), 40, 5)));

    /// <summary>On machines that nobody can hold.</summary>
    public static Sprite NotHeld => Look.Get("not held", () => new Sprite(26, 26, canvas =>
            {
                // The emoji comes first, so that the red line runs across it and not behind it.
                canvas.Emoji("⏳", 13, 13, 20);
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    StrokeWidth = 3,
                    StrokeCap = SKStrokeCap.Round,
                    Color = Palette.Of(0xFF4A4A),
                };
                canvas.DrawLine(4, 4, 22, 22, line);
            }));

    /// <summary>A machine of the player's game, lit when it can be played.</summary>
    public static Sprite Cabinet(bool isLit) => Cabinet(GameFaces.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId)!, isLit);

    /// <summary>
    /// Lit and unlit are two keys, so a game has two cabinets. The light changes colours and
    /// window, never the outline.
    /// </summary>
    static Sprite Cabinet(GameFace face, bool isLit) =>
        Look.Get($"cabinet {face.GameId} {isLit}", () => new Sprite(Machine.X, Machine.Y, canvas =>
            {
                var body = SKRect.Create(6, 22, Machine.X - 12, Machine.Y - 26);
                var (top, foot) = isLit ? (face.TopColor, face.FootColor) : (face.TopColor.Darker(0.45f), face.FootColor.Darker(0.45f));
                // A black shade 8 lower than the body. The body is painted over it, so only what
                // reaches beyond it is seen.
                canvas.Glow(SKRect.Create(body.Left, body.Top + 8, body.Width, body.Height), 20, SKColors.Black.WithAlpha(150), 8);
                canvas.FillDown(body, 20, top, foot);
                canvas.Fill(
                    SKRect.Create(body.Left + 6, body.Top + 5, body.Width - 12, 30),
                    14,
                    SKColors.White.WithAlpha(isLit ? (byte)34 : (byte)14)
                );
                canvas.GoldEdge(body, 20, 3);
                Screen(canvas, face, isLit);
                // Five lamps on each side, at heights 74, 96, 118, 140 and 162, beside the window
                // that reaches from 62 to 170. Lit ones alternate between pale gold and gold;
                // unlit ones share one dull colour.
                for (var i = 0; i < 5; i++)
                    foreach (var x in (float[])[20, Machine.X - 20])
                        canvas.Circle(
                            x,
                            74 + i * 22,
                            4,
                            isLit
                                ? i % 2 == 0
                                    ? Palette.PaleGold
                                    : Palette.Gold
                                : Palette.Of(0x5A4526)
                        );
            }) { Margin = 16 });

    /// <summary>Shows the game's own picture, or is dark behind who plays.</summary>
    static void Screen(SKCanvas canvas, GameFace face, bool isLit)
    {
        var window = SKRect.Create(36, 62, Machine.X - 72, 108);
        if (isLit)
        {
            // Keeps the canvas as it was before clip and shift. Without the Restore below, shade
            // and edge would be moved by the window's corner a second time.
            canvas.Save();
            using (var round = new SKRoundRect(window, 12))
                canvas.ClipRoundRect(round, antialias: true);
            canvas.Translate(window.Left, window.Top);
            // About 134 high in a window of 108: the clip cuts the foot, so the picture fills the
            // window without being squeezed.
            GamePictures.Paint(canvas, face, window.Width, window.Height * 1.24f);
            canvas.Restore();
            // Only the first of the four colours is visible, which shades the window's top and
            // leaves the rest clear.
            canvas.FillDown(window, 12, SKColors.Black.WithAlpha(90), SKColors.Empty, SKColors.Empty, SKColors.Empty);
        }
        else
            canvas.Fill(window, 12, Palette.Of(0x0F0719));
        canvas.GoldEdge(window, 12, 4);
    }

    /// <summary>
    /// A square whose corners are rounded by half its side is a circle: radius 4 around (20, 74)
    /// fills the 8 by 8 square from (16, 70).
    /// </summary>
    static void Circle(this SKCanvas canvas, float x, float y, float radius, SKColor color) =>
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, color);
}
