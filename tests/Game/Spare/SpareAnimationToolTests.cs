using System.Globalization;
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareAnimationToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    void AssertHeard(params string[] expected)
    {
        Assert.Equal(expected, _heard);
        _heard.Clear();
    }

    AnimatorState.AnimationStateEvent On(string state, int layer = 0)
    {
        var entry = new AnimatorState.AnimationStateEvent { AnimatorStateName = state, Layer = layer };
        entry.Enter.To(() => _heard.Add($"+{state}"));
        entry.Exit.To(() => _heard.Add($"-{state}"));
        entry.Update.To(() => _heard.Add($"~{state}"));
        return entry;
    }

    [Fact]
    public void Events_of_states_are_raised_whatever_the_order_of_their_table()
    {
        StateMachine machine = null!;
        _stage.Show(scene =>
        {
            scene.Add(new AnimatorState { _animationStateEvents = [On("Gold"), On("Base.Idle")] });
            machine = scene.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Idle", static () => new AnimatorInfoState())
                        .State("Gold", static () => new AnimatorInfoState())
                        .State("Unlisted", static () => new AnimatorInfoState())
                        .On("Next", from: "Idle", to: "Gold")
                        .On("Next", from: "Gold", to: "Unlisted"),
                }
            );
        });
        machine.Trigger("Next");
        _stage.Step();
        machine.Trigger("Next");
        _stage.Run(0.1);
        AssertHeard("+Base.Idle", "~Base.Idle", "-Base.Idle", "+Gold", "-Gold");
    }

    [Fact]
    public void A_looping_state_reports_each_loop_it_completes()
    {
        StateMachine machine = null!;
        _stage.Show(scene =>
        {
            scene.Add(new AnimatorStateEventController { _animationStateEvents = [On("Turn", layer: 7), On("Turn")] });
            machine = scene.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Turn", new Clip(1, loops: true), static () => new StateMachineAllState())
                        .On("Again", to: "Turn"),
                }
            );
        });
        _stage.Run(2.5);
        AssertHeard("+Turn", "~Turn", "~Turn");
        machine.Trigger("Again");
        _stage.Run(1.1);
        AssertHeard("-Turn", "+Turn", "~Turn");

        // Another one takes over the table of its object, with whoever hears of it.
        var copy = machine.Owner.Add(new AnimatorStateEventController());
        copy.Copy();
        copy.Begin(machine.State(), 0);
        AssertHeard("+Turn");
    }

    [Fact]
    public void Parameters_are_set_from_numbers_and_server_texts_in_any_country()
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            StateMachine one = null!,
                two = null!;
            _stage.Show(scene =>
            {
                var plan = new Controller().State("Idle").Parameter("Level");
                one = scene.Child("One").Add(new StateMachine { Controller = plan });
                two = scene.Child("Two").Add(new StateMachine { Controller = plan });
            });
            var group = new AnimatorParameterSetter { _animators = [one, two], _parameterName = "Level" };
            group.SetStringToFloatGroup("0.75");
            Assert.Equal((0.75f, 0.75f), (one.GetFloat("Level"), two.GetFloat("Level")));
            Assert.Throws<FormatException>(() => group.SetStringToIntGroup("much"));
            group.SetBoolGroup(true);
            Assert.Equal((1, 1), (one.GetInt("Level"), two.GetInt("Level")));
            var own = one.Owner.Add(new AnimatorParameterSetter());
            _stage.Step();
            own.SetParameterName("Level");
            own.SetStringToFloat("0.25");
            Assert.Equal((0.25f, 1), (one.GetFloat("Level"), two.GetFloat("Level")));
            own.SetStringToInt(null);
            Assert.Equal(0, one.GetInt("Level"));
            var setter = new AnimatorSetter { _animator = one, eventName = "Level" };
            setter.SetValue(2.5);
            Assert.Equal(2, one.GetInt("Level"));
            setter.SetValue(3.5);
            Assert.Equal(4, one.GetInt("Level"));
            setter.SetValue("7");
            Assert.Equal(7, one.GetInt("Level"));
            own.SetBool(true);
            Assert.Equal(1, one.GetInt("Level"));
            one.Owner.Add(new AnimatorCtrl()).SetBool(new() { key = "Level" });
            Assert.Equal(0, one.GetInt("Level"));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void A_machine_can_be_reset_given_another_clip_and_run_while_the_game_stands_still()
    {
        StateMachine machine = null!;
        AnimatorRealTime real = null!;
        AnimatorOverrider overrider = null!;
        var reset = new AnimatorReset();
        _stage.Show(scene =>
        {
            machine = scene.Add(
                new StateMachine
                {
                    RunsByItself = false,
                    Controller = new ClipOverrides(
                        new Controller().State("Idle").State("Show", new Clip(1, name: "B")).On("Show", to: "Show")
                    ),
                }
            );
            real = scene.Add(new AnimatorRealTime { animators = [machine] });
            overrider = scene.Child("Below").Add(new AnimatorOverrider());
            reset._animator = machine;
        });
        overrider.SetNewAnimation(new Clip(4));
        _stage.World.Clock.Scale = 0;
        real.SetTimeScale(2);
        machine.Trigger("Show");
        _stage.Step();
        _stage.Run(1);
        Assert.Equal(("Show", 0.5f), (machine.State().Name, MathF.Round(machine.State().NormalizedTime, 3)));
        reset.ResetAnimator("Show");
        Assert.Equal((0f, false), (machine.State().NormalizedTime, machine.Enabled));
        var other = new ClipOverrides(new Controller().State("Rest"));
        overrider.SetAnimator(other);
        Assert.Same(other, machine.Controller);
    }

    [Fact]
    public void A_barrier_opens_once_all_have_reported_and_then_closes()
    {
        Barrier barrier = null!;
        _stage.Show(scene =>
        {
            barrier = scene.Add(new Barrier { triggers = [new() { Name = "A" }, new() { Name = "B" }] });
            barrier._OnAllFinish.To(() => _heard.Add("open"));
        });
        barrier.SetTrigger("B");
        barrier.SetTrigger("B");
        barrier.SetTrigger("unknown");
        _stage.Step();
        AssertHeard();
        barrier.SetTrigger("A");
        AssertHeard();
        _stage.Run(0.1);
        AssertHeard("open");
        barrier.SetTrigger("B");
        barrier.RegisterNewTrigger("B");
        barrier.SetTrigger("A");
        _stage.Run(0.1);
        AssertHeard();

        // What it starts itself reports to it, at once or later.
        barrier.triggers.Clear();
        barrier.bundleTriggers = [new() { Name = "texts" }, new() { Name = "pictures" }];
        foreach (var bundle in barrier.bundleTriggers)
            bundle._OnDownloadObject.To(() => _heard.Add(bundle.Name));
        barrier.StartDownloadBundleTrigger();
        barrier.SetTrigger("texts");
        _stage.Run(0.1);
        AssertHeard("texts", "pictures");
        barrier.SetTrigger("pictures");
        _stage.Run(0.1);
        AssertHeard("open");
    }

    [Fact]
    public void Sounds_follow_each_other_at_their_times_and_texts_take_turns()
    {
        ContinuousSounds sounds = null!;
        _stage.Show(scene =>
        {
            AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
            sounds = scene.Add(
                new ContinuousSounds
                {
                    _startDuration = 0.2f,
                    _audioClips =
                    [
                        new() { AudioClip = Clip("a"), Duration = 1 },
                        new() { AudioClip = Clip("b"), Duration = 2 },
                        new() { AudioClip = Clip("c") },
                    ],
                }
            );
        });
        var start = _stage.World.Clock.Now;
        sounds._AudioPlaying.To(clip =>
            _heard.Add(string.Create(CultureInfo.InvariantCulture, $"{clip.Name} {_stage.World.Clock.Now - start:0.0}"))
        );
        sounds.PlaySound();
        _stage.Run(4);
        AssertHeard("a 0.2", "b 1.2", "c 3.2");

        var row = new OrderPlayer { _testList = [new Label(), new Label(), new Label()] };
        foreach (var value in (int[])[10, 20, 30, 40])
            row.SetValue(value);
        Assert.Equal(["40", "20", "30"], row._testList.Select(static l => l.Text));
        row.Reset();
        row.SetValue(2.0);
        Assert.Equal(["2", "20", "30"], row._testList.Select(static l => l.Text));
    }

    [Fact]
    public void A_move_is_timed_from_when_its_object_was_shown()
    {
        ObjectMove early = null!,
            late = null!;
        _stage.Show(scene =>
        {
            var goal = scene.Child("Goal").At(100, 0);
            early = scene
                .Child("A")
                .Add(
                    new ObjectMove
                    {
                        _startPosObj = scene,
                        _endPosObj = goal,
                        _spendTime = 2,
                    }
                );
            late = scene.Child("B").Add(new ObjectMove { _endPosObj = goal, _immediatelyStart = false });
        });
        _stage.Step(1);
        Assert.Equal((370f, 0f), (early.Owner.Position.X, late.Owner.Position.X));
        _stage.Step(1);
        late.StartMove();
        _stage.Step();
        Assert.Equal(740, late.Owner.Position.X);
        late.SetStartEnd(Vector3.Zero, new Vector3(5, 6, 0));
        _stage.Step();
        Assert.Equal(new Vector3(5, 6, 0), late.Owner.Position);
    }
}
