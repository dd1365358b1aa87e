using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Fits layouts to canvases of any shape.</summary>
public abstract class CanvasRatioStage : IDisposable
{
    protected readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Lays a full-screen panel out, fits it to a canvas of the given shape, twice, and tells its scale, edges and shift.</summary>
    protected (float Scale, float Left, float Foot, float Shift) Fit(
        Func<SceneObject, SceneObject, SceneObject, CanvasRatio> add,
        Vector2 canvas
    )
    {
        SceneObject panel = null!,
            badge = null!;
        CanvasRatio ratio = null!;
        _stage.Show(scene =>
        {
            var root = scene.Child("Canvas").At(0, 0, canvas.X, canvas.Y);
            (panel, badge) = (root.Child("Panel").Fill(), root.Child("Badge").At(0, 0, 10, 10));
            ratio = root.Add(add(panel, badge, root));
        });
        _stage.Run(1.1);
        var once = Now();
        ratio.SecondSetScreen();
        Assert.Equal(once, Now());
        Assert.Empty(_stage.Errors);
        return once;

        (float, float, float, float) Now() =>
            (
                MathF.Round(badge.LocalScale.X, 3),
                MathF.Round(panel.OffsetMin.X, 1),
                MathF.Round(panel.OffsetMin.Y, 1),
                badge.AnchoredPosition.X
            );
    }

    protected static Vector2 Shape(float ratio) => ratio > 1 ? new(720 * ratio, 720) : new(1280 * ratio, 1280);
}
