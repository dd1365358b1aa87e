using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CanvasRatioTests : IDisposable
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
    [InlineData(1.7778f, false, 1, 0, 0, 0)]
    [InlineData(1.3333f, false, 0.8f, -100, 20, 7)]
    [InlineData(0.5625f, true, 1, 0, 0, 0)]
    [InlineData(0.75f, true, 0.8f, -100, 20, 7)]
    public void Groups_apply_beyond_the_threshold_however_often(
        float ratio,
        bool isVertical,
        float scale,
        float left,
        float foot,
        float shift
    )
    {
        CanvasRatio Add(SceneObject panel, SceneObject badge, SceneObject canvas) =>
            new CanvasRatioManager
            {
                canvasRect = canvas,
                IsVertical = isVertical,
                _CanvasRatioScaleGroup = [new() { childRect = [badge, null] }],
                _CanvasRatioRectTransformGroup = [new() { normalTopBottomChange = 20, childRect = [panel] }],
                _CanvasRatioRectTransformVectorGroup = [new() { vectorTransform = new(7, 0, 0), childRect = [badge] }],
            };
        Assert.Equal((scale, left, foot, shift), Fit(Add, Shape(ratio)));
    }

    [Theory]
    [InlineData(1.9f, false, 1, 0, 0, 0)]
    [InlineData(2f, false, 1, 50, 0, 0)]
    [InlineData(2.1f, false, 0.5f, 60, 0, 7)]
    [InlineData(0.4f, true, 0.5f, 0, 60, 7)]
    public void Long_screens_keep_their_ends_free(float ratio, bool isVertical, float scale, float left, float foot, float shift)
    {
        CanvasRatio Add(SceneObject panel, SceneObject badge, SceneObject canvas) =>
            new SuperRetinaCanvasRatio
            {
                canvasRect = canvas,
                IsVertical = isVertical,
                childRect = [panel],
                _SuperRetinaRectTransformGroup = [new() { vectorScale = new(0.5f), childRect = [badge] }],
                _SuperRetinaRectTransformVectorGroup = [new() { vectorScale = new(7, 0, 0), childRect = [badge] }],
            };
        Assert.Equal((scale, left, foot, shift), Fit(Add, Shape(ratio)));
    }
}
