using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class BurstTests
{
    static readonly BurstStyle Still = new()
    {
        Sprite = new Sprite(10, 10, static canvas => canvas.Clear(SKColors.White)),
        Colors = [SKColors.Red],
        Size = 40,
        Speed = 0,
        Gravity = 0,
        Life = 1,
        Spin = 0,
    };

    [Fact]
    public void Bits_are_seen_where_they_are_and_end_with_their_lives()
    {
        using var stage = new Stage();
        var burst = stage.Show(static o => o.Child("Coins").At(100, 50).Add(new Burst(Still, most: 5))).Find<Burst>()!;
        burst.Emit(9);
        Assert.Equal(5, burst.Count);
        using (var picture = SKBitmap.FromImage(stage.Picture()))
            Assert.Equal((SKColors.Red, SKColors.Black), (picture.GetPixel(740, 310), picture.GetPixel(640, 360)));

        stage.Run(1.3);
        Assert.Equal(0, burst.Count);
        burst.Stream(10);
        stage.Run(0.45);
        Assert.Equal(4, burst.Count);
    }

    [Fact]
    public void Bits_with_a_goal_arrive_there()
    {
        using var stage = new Stage();
        var burst = stage
            .Show(static o => o.Child("Coins").At(100, 50).Add(new Burst(Still, most: 1) { Goal = o.Child("Purse").At(-300, -200) }))
            .Find<Burst>()!;
        burst.Emit(1);
        for (var i = 0; burst.Count > 0; i++)
        {
            stage.Step(0.01);
            using var picture = SKBitmap.FromImage(stage.Picture());
            if (i < 30)
                Assert.Equal(SKColors.Red, picture.GetPixel(740, 310));
            if (picture.GetPixel(340, 560).Red > 200)
                return;
        }

        Assert.Fail("the bit never arrived");
    }
}
