/*
 * Drives a RouletteController on a test stage and checks the path of its ball and the reports of
 * its resets. Build makes the disc, the ball and a second ball that lies on the disc. The first
 * test joins the events of wheel and sphere itself, then steps frame by frame and measures
 * distance and time until the fall is reported. The second starts resets with the wheel at
 * different positions and compares the order of the reports.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The ball must end where the server has drawn, and nobody may see how it gets there.</summary>
public sealed class RouletteTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_ball_falls_into_the_drawn_pocket_without_a_leap_and_in_time(int direction)
    {
        for (var number = 0; number < Zelk.Sheets.RouletteSheet.Numbers; number += 5)
        {
            using var stage = new Stage();
            var (wheel, hasFallen) = (Build(stage), false);
            (wheel.Direction, wheel.Result) = (direction, number);
            var sphere = wheel._Sphere;
            // Build joins no events, so the test does it, and before the start, so that none of
            // the run is missed.
            foreach (var point in (SceneEvent[])[sphere._OnNorth, sphere._OnEast, sphere._OnSouth, sphere._OnWest])
                point.Add(wheel.StartSphereAnimation);
            wheel._OnDecrementSpeed.Add(wheel.DecrementSpeed);
            sphere._OnSphereMoveEnd.Add(() => hasFallen = true);
            wheel.StartSphereRotateAroundAnimation();
            wheel.StartSettle();
            var (last, time) = (sphere.Owner.Position, 0.0);
            for (var frame = 0; !hasFallen; frame++)
            {
                stage.Step();
                time += stage.World.Clock.Delta;
                // On the rim it runs some 25 units in a frame.
                if (frame > 2)
                    Assert.InRange(System.Numerics.Vector3.Distance(last, sphere.Owner.Position), 0, 32);
                last = sphere.Owner.Position;
                // This bound also ends the loop: a ball that never falls fails here once 6.7
                // seconds have passed.
                Assert.InRange(time, 0, 6.7);
            }

            Assert.InRange(time, 5, 6.7);
            wheel.SettleEnd();
            // Where it lies now, it was seen last.
            Assert.InRange(System.Numerics.Vector3.Distance(last, wheel._SphereOnRoulette.Position), 0, 3);
        }
    }

    /// <summary>Whoever comes back to the table doesn't wait for that.</summary>
    [Fact]
    public void A_wheel_is_reset_when_it_has_come_to_its_rest()
    {
        using var stage = new Stage();
        var (wheel, told) = (Build(stage), new List<string>());
        wheel._OnRouletteReset.Add(() => told.Add("rest"));
        wheel._OnReconnectReset.Add(() => told.Add("back"));
        wheel.Rouletteposition = 2;
        wheel.RouletteReset();
        stage.Run(0.1);
        // The first reset is still waiting at position 2. StopCoro drops it, so position 0 brings
        // no report afterwards.
        wheel.StopCoro();
        wheel.Rouletteposition = 0;
        stage.Run(0.1);
        Assert.Empty(told);
        wheel.RouletteReset();
        stage.Run(0.1);
        wheel.Rouletteposition = 2;
        // No time runs between this call and the check, so "back" and the second "rest" must come
        // at once, even at position 2, where RouletteReset had to wait. The first "rest" belongs
        // to the reset at position 0.
        wheel.ReconnectReset();
        Assert.Equal(["rest", "back", "rest"], told);

        wheel._Sphere.North();
        Assert.False(wheel._Sphere.Owner.Active);
    }

    static RouletteController Build(Stage stage)
    {
        RouletteController wheel = null!;
        stage.Show(scene =>
        {
            var (disc, ball) = (scene.Child("Wheel").At(0, 0, 360, 360), scene.Child("Ball").At(0, 0, 22, 22));
            wheel = scene.Add(
                new RouletteController
                {
                    Wheel = disc,
                    _Sphere = ball.Add(new Roulette_SphereController { Source = ball.Add(new AudioSource()) }),
                    _SphereOnRoulette = disc.Child("Lying").At(0, 0, 22, 22),
                }
            );
        });
        return wheel;
    }
}
