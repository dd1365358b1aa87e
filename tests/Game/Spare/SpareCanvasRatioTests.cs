/*
 * Checks how two canvas resizers scale their layouts for screens of different shapes. Each case
 * hands the inherited Fit a factory for the resizer and a screen size, then compares the scale and
 * offsets that come out. The expected scales are quotients of ratios: 4/3 over 16/9 gives 0.75,
 * and upright 9/16 over 3/4 gives 0.75 too.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareCanvasRatioTests : CanvasRatioStage
{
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
        // No canvasRect is given, so there is no size to work from, and both calls must leave the
        // layout's scale at one.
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
