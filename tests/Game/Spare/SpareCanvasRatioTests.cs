using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareCanvasRatioTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Lays a full-screen panel out, fits it to a canvas of the given shape, twice, and tells its scale, edges and shift.</summary>
    (float Scale, float Left, float Foot, float Shift) Fit(Func<SceneObject, SceneObject, SceneObject, CanvasRatio> add, Vector2 canvas)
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

    static Vector2 Shape(float ratio) => ratio > 1 ? new(720 * ratio, 720) : new(1280 * ratio, 1280);

    [Theory]
    [InlineData(16 / 9f, false, 1, 0, 0)]
    [InlineData(4 / 3f, false, 0.75f, -160, 0)]
    [InlineData(3 / 4f, true, 0.75f, 0, -160)]
    public void Whole_layouts_shrink_to_fit_and_full_ones_still_fill_the_screen(
        float ratio,
        bool isVertical,
        float scale,
        float left,
        float foot
    ) =>
        Assert.Equal(
            (scale, left, foot, 0),
            Fit(
                (panel, badge, canvas) =>
                    new CanvasRatioResizeManager
                    {
                        canvasRect = canvas,
                        isVertical = isVertical,
                        _ResizeNestLayouts = [panel],
                        _ResizeSceneLayouts = [null, badge],
                    },
                Shape(ratio)
            )
        );

    [Fact]
    public void Nothing_shrinks_before_the_screen_is_known()
    {
        var layout = new SceneObject("Layout");
        var fit = new CanvasRatioResizeManager { _ResizeSceneLayouts = [layout] };
        fit.SetHorizontalSize();
        fit.SetVerticalSize();
        Assert.Equal(Vector3.One, layout.LocalScale);
    }

    [Fact]
    public void Objects_grow_with_the_screen() =>
        Assert.Equal(
            (1.5f, 0, 0, 0),
            Fit((_, badge, canvas) => new ResolutionCanvasRatio { canvasRect = canvas, _objects = [badge] }, new(1080, 600))
        );
}
