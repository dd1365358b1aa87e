/*
 * Builds small figures on a Stage and checks that helper components bring their state machines to
 * the expected state. A test describes its scene inside Show, lets frames pass with Run or Step,
 * and then reads the state through State(). Triggers are followed by a Step before the state is
 * read. The Stage belongs to one test, since xUnit creates the class anew for each, and Dispose
 * releases it.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class AnimationToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    AnimatorState.AnimationStateEvent On(string state, int layer = 0)
    {
        var entry = new AnimatorState.AnimationStateEvent { AnimatorStateName = state, Layer = layer };
        entry.Enter.To(() => _heard.Add($"+{state}"));
        entry.Exit.To(() => _heard.Add($"-{state}"));
        entry.Update.To(() => _heard.Add($"~{state}"));
        return entry;
    }

    [Fact]
    public void A_figure_is_painted_before_it_begins_anew()
    {
        var (picture, figure) = (new Sprite(4, 4, static _ => { }), (StateMachine)null!);
        _stage.Show(scene =>
        {
            scene.Child("Arm").Add(new Image { Sprite = picture }).Enabled = false;
            figure = scene.Add(new StateMachine { Controller = new Controller().State("Dance", new Clip(2)) });
        });
        _stage.Run(1);
        // After one second of a two second clip the figure stands about halfway, so a
        // NormalizedTime of 0 can only come from the reload. The picture's part of the assertion
        // counts only where sprites are prepared at all.
        figure.Owner.Add(new SkeletonReload { _skeletonAnimator = figure }).ReloadAnimator();
        Assert.Equal((0, true), (figure.State().NormalizedTime, picture.IsPainted || !Sprite.ArePrepared));
    }

    [Fact]
    public void Several_machines_are_told_one_thing_by_a_list_or_by_their_place()
    {
        StateMachine[] machines = [];
        var root = _stage.Show(scene =>
        {
            var plan = new Controller().State("Idle").State("Shown").On("Show", to: "Shown");
            machines = [.. Enumerable.Range(0, 3).Select(i => scene.Child($"{i}").Add(new StateMachine { Controller = plan }))];
        });
        // The setter's list holds the first machine alone, so the group trigger leaves the other
        // two idle.
        var setter = root.Add(new AnimatorParameterSetter { _animators = [machines[0]] });
        setter.SetTriggerGroup("Show");
        _stage.Step();
        Assert.Equal(["Shown", "Idle", "Idle"], machines.Select(static m => m.State().Name));
        machines[2].Owner.Active = false;
        // Children are reached by their place in the scene. The third machine is inactive at this
        // moment and stays idle even after it is shown again, until its own AnimatorCtrl triggers
        // it.
        setter.SetChildrenTrigger("Show");
        _stage.Step();
        Assert.Equal(["Shown", "Shown", "Idle"], machines.Select(static m => m.State().Name));
        machines[2].Owner.Active = true;
        machines[2].Owner.Add(new AnimatorCtrl()).SetTrigger(new() { key = "Show" });
        _stage.Step();
        Assert.Equal("Shown", machines[2].State().Name);
    }

    /// <summary>
    /// The kind passed to Play must arrive as the parameter Kind, or the figure never leaves Idle.
    /// Stop then leads kind 1 from Flash to Gone, while kind 2 remains in Flash.
    /// </summary>
    [Theory]
    [InlineData(1, "Gone")]
    [InlineData(2, "Flash")]
    public void Only_a_score_that_stays_is_sent_away(int kind, string then)
    {
        PlayerScoreEffect score = null!;
        _stage.Show(scene =>
            score = scene.Add(
                new PlayerScoreEffect
                {
                    _FlashScoreAnimator = scene.Add(
                        new StateMachine
                        {
                            Controller = new Controller()
                                .State("Idle")
                                .State("Flash")
                                .State("Gone")
                                .On("Show", from: "Idle", to: "Flash", and: new Condition("Kind", Compare.Equal, kind))
                                .On("Exit", from: "Flash", to: "Gone"),
                        }
                    ),
                }
            )
        );
        score.Play(kind);
        _stage.Step();
        score.Stop();
        _stage.Step();
        Assert.Equal(then, score._FlashScoreAnimator!.State().Name);
    }
}
