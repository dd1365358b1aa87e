/*
 * Checks bursts by emitting bits on a stage and reading single pixels of its picture. The tests
 * build on Still, whose bits do not move by themselves, so their pixel is known beforehand. Places
 * count from the middle with y upwards, pixels from the top left corner: (100, 50) is seen at
 * (740, 310), and the middle at (640, 360).
 */
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class BurstTests
{
    /// <summary>
    /// No speed, gravity or spin keeps a bit where it was emitted for its life of one second. The
    /// sprite is white so that the red of Colors comes out unchanged.
    /// </summary>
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
        // Nine are asked for, but the burst holds five at most.
        burst.Emit(9);
        Assert.Equal(5, burst.Count);
        using (var picture = SKBitmap.FromImage(stage.Picture()))
            Assert.Equal((SKColors.Red, SKColors.Black), (picture.GetPixel(740, 310), picture.GetPixel(640, 360)));

        stage.Run(1.3);
        Assert.Equal(0, burst.Count);
        burst.Stream(10);
        // Ten a second for 0.45 seconds makes four; the fifth is not due yet.
        stage.Run(0.45);
        Assert.Equal(4, burst.Count);

        // What comes from a pool a second time has its trail again.
        burst.Owner.Active = false;
        burst.Owner.Active = true;
        Assert.Equal(0, burst.Count);
        // Switching off took the bits away but not the stream, so the same time makes four again
        // without a new call of Stream.
        stage.Run(0.45);
        Assert.Equal(4, burst.Count);
    }

    [Fact]
    public void A_style_made_from_one_that_has_been_seen_has_its_own_picture()
    {
        // Still has to be drawn first: only then would a picture kept from it show up as red in
        // the copy below.
        Assert.Equal(SKColors.Red, Seen(Still));
        Assert.Equal(
            SKColors.Lime,
            Seen(Still with { Sprite = new Sprite(40, 40, static canvas => canvas.Clear(SKColors.Lime)), Colors = [SKColors.White] })
        );

        static SKColor Seen(BurstStyle style)
        {
            using var stage = new Stage();
            stage.Show(o => o.Child("Bits").Add(new Burst(style))).Find<Burst>()!.Emit(1);
            using var picture = SKBitmap.FromImage(stage.Picture());
            return picture.GetPixel(640, 360);
        }
    }

    [Fact]
    public void Bits_that_stay_behind_leave_where_their_object_has_just_come()
    {
        using var stage = new Stage();
        var burst = stage.Show(static o => o.Child("Sparks").Add(new Burst(Still with { StaysBehind = true }))).Find<Burst>()!;
        // Lets the burst pass a step in the middle before it moves. The bit must then leave from
        // the new place, not from the one of the last step.
        stage.Step();
        burst.Owner.At(100, 50);
        burst.Emit(1);
        stage.Step();
        using var picture = SKBitmap.FromImage(stage.Picture());
        Assert.Equal((SKColors.Red, SKColors.Black), (picture.GetPixel(740, 310), picture.GetPixel(640, 360)));
    }

    [Fact]
    public void Bits_with_a_goal_arrive_there()
    {
        using var stage = new Stage();
        var burst = stage
            .Show(static o => o.Child("Coins").At(100, 50).Add(new Burst(Still, most: 1) { Goal = o.Child("Purse").At(-300, -200) }))
            .Find<Burst>()!;
        // The purse at (-300, -200) is pixel (340, 560). The bit must rest at its start for the
        // first 30 steps, 0.3 seconds, and be seen at the purse before its life ends, or the loop
        // runs out and the test fails.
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
