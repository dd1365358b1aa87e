/*
 * Describes the racecourse table to the program: its sheet, colours, music and places, and the
 * small picture that stands for it. The places come from VantrossaBoard, whose order Build relies
 * on later, while the scene and the history panel are left to VantrossaScene and RacePaper.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A pavilion at the racecourse: six horses on the cloth, and outside the window they run.</summary>
public sealed class VantrossaGame : TableGame
{
    public override TableSheet Sheet => VantrossaSheet.Sheet;

    public override TableTheme Theme { get; } =
        new()
        {
            Colors = new(Wall: 0x3E5A48, Floor: 0x5A4028, Lamp: 0xFFE2A8, Wood: 0x7A4A24, Cloth: 0x2A6E40),
            Palette = Palette.Night,
            Music = RaceSounds.Music,
            CallsEnd = true,
            Spots = VantrossaBoard.Places,
            IsOlder = true,
        };

    public override void Build(TableParts parts) => VantrossaScene.Build(parts);

    public override void Prepare()
    {
        RaceLook.Prepare();
        RaceSounds.Prepare();
    }

    protected override Vector2 HistorySize => RacePaper.Size;

    protected override Action<Dictionary<string, object?>> BuildHistory(SceneObject panel) => RacePaper.Build(panel);

    protected override void PaintFigure(SKCanvas canvas)
    {
        var painter = new HorsePainter(isStill: true);
        using var shadow = new SKPaint { IsAntialias = true, Color = SKColors.Black.WithAlpha(90) };
        // Painted from the farthest to the nearest: size and y grow together, so each horse may
        // cover the one before. Different phases keep them from galloping in step.
        foreach (
            var (horse, x, y, size, phase) in ((int, float, float, float, float)[])
                [(5, 30, 6, 52, 0.1f), (3, -32, 40, 68, 0.62f), (1, 2, 88, 84, 0.36f)]
        )
        {
            canvas.Save();
            canvas.Translate(x, y);
            // From here on lengths are in units of the horse's size, so the shadow grows with it:
            // a half-width of .8 becomes about 67 at size 84.
            canvas.Scale(size);
            canvas.DrawOval(0, .03f, .8f, .09f, shadow);
            painter.Draw(
                canvas,
                horse,
                new HorsePose
                {
                    Phase = phase,
                    Effort = 1,
                    Rest = "",
                }
            );
            canvas.Restore();
        }
    }
}
