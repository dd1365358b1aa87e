/*
 * Checks a fire whose height follows the server's replies, a flying ball of fire and the end of a
 * leap, each test in a stage of its own. Objects are built inside Show and kept in captured
 * locals, so that the assertions can reach them afterwards. The tests call the steps themselves,
 * such as FrameLevelUp, Fly or End, and don't wait for a clock.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SelquinTests
{
    [Fact]
    public void The_fire_burns_as_high_as_a_reply_says()
    {
        using var stage = new Stage();
        FireFrame fire = null!;
        stage.Show(scene =>
            fire = scene.Add(
                new FireFrame
                {
                    FrameA = scene.Child("Foot"),
                    FrameB = scene.Child("Sides"),
                    FrameC = scene.Child("Top").Add(new StateMachine { Controller = new Controller().State("Burn") }).Owner,
                    Coals = [scene.Child("Coal").Add(new Image())],
                    IsGetServerValue = true,
                }
            )
        );
        Assert.Single(fire.FireFrameC);
        // One fire goes through all cases, so their order counts: null follows 3 and is expected
        // to leave the 9 torches as they are.
        foreach (var (told, torches) in ((object?, int)[])[(2, 6), (3, 9), (null, 9), (7, 9), (1, 3), (0, 0)])
        {
            fire.SpinDataSetFireFrame(new() { ["spinData"] = new Dictionary<string, object?> { ["gameSpecial"] = told } });
            fire.FrameLevelUp();
            Assert.Equal((torches, torches >= 6), (fire.FireValue, fire.FrameB.Active));
        }

        // The last case left the fire at 0, so a level is set first; otherwise the 0 below would
        // prove nothing about an empty reply.
        fire.SetFrameLevel(1);
        fire.SpinDataSetFireFrame([]);
        Assert.Equal(0, fire.FireValue);
    }

    /// <summary>
    /// Counts its bursts and ends its flight in place of the usual burst.
    /// </summary>
    sealed class Ember : FireBall
    {
        public int Landed;

        public override void Spawn()
        {
            Landed++;
            FlyStop();
        }
    }

    [Theory]
    [InlineData(20, 2)]
    [InlineData(4, 4)]
    public void A_ball_of_fire_lands_before_it_bursts(float speed, int steps)
    {
        // The goal is 10 away. If a step is as long as the speed, 20 arrives with the first step
        // and 4 with the third (4, 8, 10); the burst is expected one step later, hence 2 and 4.
        using var stage = new Stage();
        Ember ember = null!;
        stage.Show(scene =>
        {
            ember = scene.Child("Ember").Add(new Ember());
            ember.TargetPoint = scene.Child("Goal").At(10, 0);
        });
        ember.Speed = speed;
        ember.Initialization();
        for (var step = 0; step < steps; step++)
        {
            Assert.Equal(0, ember.Landed);
            ember.Fly();
        }

        Assert.Equal((1, ember.TargetPoint.Position), (ember.Landed, ember.Owner.Position));
    }

    /// <summary>Whoever waits for the leap need not have seen it begin.</summary>
    [Fact]
    public void A_leap_can_be_ended_at_any_time()
    {
        using var stage = new Stage();
        var ends = 0;
        stage.Show(scene =>
        {
            var leap = scene.Add(new SQNAnimationEffect { Dragon = scene.Add(new Image()) });
            leap.OnStop.Add(() => ends++);
            // Ended twice without a beginning, the second time through the base type: listeners
            // must hear of it once.
            leap.End();
            ((AnimationEffect)leap).End();
        });
        Assert.Equal(1, ends);
    }

    /// <summary>Its clip calls by name. The cells stay empty until the show has heard that the effect is over.</summary>
    [Fact]
    public void A_leap_that_has_been_seen_is_over_for_all()
    {
        using var stage = new Stage();
        var ends = 0;
        stage.Show(scene =>
        {
            scene.Add(new SQNAnimationEffect { Dragon = scene.Add(new Image()) }).OnStopEffect.Add(_ => ends++);
            scene.Send("Begin");
            scene.Send("End");
        });
        Assert.Equal(1, ends);
    }
}
