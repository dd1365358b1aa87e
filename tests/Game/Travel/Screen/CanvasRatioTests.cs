/*
 * Checks how CanvasRatioManager and SuperRetinaCanvasRatio change their children with the shape of
 * the canvas. Each test gives Fit a function that builds the component, and Fit returns the
 * badge's scale, the panel's left and foot edges and the badge's shift, after making sure that a
 * second run changes nothing.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class CanvasRatioTests : CanvasRatioStage
{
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
        // The null child must be passed over, since Fit also asserts that no error was logged.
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

    /// <summary>
    /// At 2 only the panel's edge moves; at 2.1 the groups apply too, giving scale 0.5 and shift 7.
    /// Upright, the foot moves in place of the left edge.
    /// </summary>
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
