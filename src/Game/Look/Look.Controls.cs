/*
 * Draws the moving and pressed parts of controls: the round knob, the switch's trough, two scroll
 * knobs and the arrow button. Trough and arrow depend on a flag, which is part of the key given to
 * Get, so that each state has its own picture. Shadows are drawn first and lie a little lower than
 * the body, so that only their lower rim shows.
 */
using SkiaSharp;

public static partial class Look
{
    /// <summary>The golden knob of switches and sliders.</summary>
    public static Sprite Knob => Get("knob", () => new Sprite(34, 34, canvas =>
            {
                var area = SKRect.Create(2, 2, 30, 30);
                // Three lower than the knob, so the shadow reaches to 35, just past the height of
                // 34.
                canvas.Glow(SKRect.Create(2, 5, 30, 30), 15, SKColors.Black.WithAlpha(150), 3);
                canvas.FillDown(area, 15, Palette.PaleGold, Palette.Gold, Palette.Of(0xC9861E));
                canvas.Line(area, 15, Palette.Of(0x4A2C05), 1.5f);
                canvas.Fill(SKRect.Create(8, 5, 18, 10), 6, SKColors.White.WithAlpha(120));
            }) { Margin = 6 });

    /// <summary>
    /// Only the trough: the knob is a picture of its own, so it can move without a new drawing
    /// here.
    /// </summary>
    public static Sprite SwitchTrough(bool on) => Get($"switch {on}", () => new Sprite(84, 42, canvas =>
            {
                var area = SKRect.Create(2, 2, 80, 38);
                // The pair is used foot first when on, so the gradient runs the opposite way from
                // that of the arrow button, which starts with top.
                var (top, foot) = Colors(Tone.Green);
                if (on)
                    canvas.FillDown(area, 19, foot, top);
                else
                    canvas.FillDown(area, 19, SKColors.Black.WithAlpha(190), SKColors.Black.WithAlpha(120));
                canvas.Line(area, 19, Palette.Gold.WithAlpha(on ? (byte)230 : (byte)120), 2);
            }));

    /// <summary>The slim knob that shows how far a list has run.</summary>
    public static Sprite ScrollKnob =>
        Get("scroll knob", () =>
            new Sprite(12, 32, canvas => canvas.FillDown(SKRect.Create(2, 0, 8, 32), 4, Palette.PaleGold, Palette.Of(0xE0A23A)))
            {
                // Six at either end hold the round corners of radius 4, and 32 - 12 = 20 remain
                // between them for the length.
                Borders = new Borders(0, 6, 0, 6),
            }
        );

    /// <summary>The knob of a scroll bar below a row that runs to the side.</summary>
    public static Sprite FlatScrollKnob =>
        Get("flat scroll knob", () =>
            new Sprite(32, 12, canvas => canvas.FillDown(SKRect.Create(0, 2, 32, 8), 4, Palette.PaleGold, Palette.Of(0xE0A23A)))
            {
                // The same as for the upright knob, turned: the sixes now lie at the left and
                // right ends.
                Borders = new Borders(6, 0, 6, 0),
            }
        );

    /// <summary>A round button that leads to one side.</summary>
    public static Sprite Arrow(bool toLeft) => Get($"arrow {toLeft}", () => new Sprite(56, 56, canvas =>
            {
                var area = SKRect.Create(2, 2, 52, 52);
                var (top, foot) = Colors(Tone.Violet);
                canvas.Glow(SKRect.Create(2, 6, 52, 52), 26, SKColors.Black.WithAlpha(150), 4);
                canvas.FillDown(area, 26, top, foot);
                canvas.Shine(area, 7);
                canvas.GoldEdge(area, 26, 3);
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 7,
                    StrokeCap = SKStrokeCap.Round,
                    Color = Palette.PaleGold,
                };
                // Both ends mirror around the middle, 28. To the left the strokes run from (36,
                // 17) to (20, 28) and on to (36, 39); to the right 20 and 36 change places. The
                // two are separate lines, and their round caps close the joint at the tip.
                var tip = toLeft ? 20 : 36;
                canvas.DrawLine(56 - tip, 17, tip, 28, line);
                canvas.DrawLine(tip, 28, 56 - tip, 39, line);
            }) { Margin = 8 });
}
