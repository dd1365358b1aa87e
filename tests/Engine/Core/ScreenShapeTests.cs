/*
 * Checks the world's size for windows of several shapes, and that an object pinned to a corner
 * moves with it.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class ScreenShapeTests
{
    /// <summary>
    /// 2560 by 1080 is 2.37 wide to 1 high, and 720 × 2.37 gives 1706.667. The wider 3000 by 600 is
    /// held at that shape, and the tall 600 by 3000 at 4 to 3.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(2560, 1080, 1706.667f, 720)]
    [InlineData(3000, 600, 1706.667f, 720)]
    [InlineData(600, 3000, 1280, 960)]
    public void The_screen_has_the_windows_shape_within_reason(float width, float height, float seenWidth, float seenHeight)
    {
        using var stage = new Stage();
        var root = stage.Show(static scene => scene.Child("Corner").Corner(1, 1));
        stage.World.Fit(new Vector2(width, height));
        Assert.Equal(seenWidth, stage.World.Size.X, 0.01f);
        Assert.Equal(seenHeight, stage.World.Size.Y, 0.01f);
        Assert.Equal(new Vector3(stage.World.Size, 0), root.Children[0].Position);

        stage.World.Resize(new Vector2(720, 1280));
        Assert.True(stage.World.Size is { X: >= 720, Y: >= 1280 });
    }
}
