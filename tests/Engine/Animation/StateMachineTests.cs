/*
 * Checks the state machine mostly through a log: Teller notes when a state is entered or left, and
 * AssertTold compares the notes and empties the list. Run puts a machine on the stage, and its
 * first state has been entered by the time Run returns. Triggers and parameters are only noted
 * when set; the ways are taken when the stage steps or runs, so a test sets, steps and then looks.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class StateMachineTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// Shared by all Tellers of a test, so it also shows the order among states and layers.
    /// </summary>
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    sealed class Teller(List<string> told) : StateBehaviour
    {
        /// <summary>
        /// The name in brackets is what machine.State() says during the call, which is the state of
        /// the first layer. A state on another layer therefore shows the first layer's name there.
        /// </summary>
        public override void Enter(StateMachine machine, StateInfo state) => told.Add($"+{state.Name}({machine.State().Name})");

        public override void Exit(StateMachine machine, StateInfo state) => told.Add($"-{state.Name}({machine.State().Name})");
    }

    /// <summary>
    /// Gives a maker and not a behaviour, so a state gets a Teller of its own.
    /// </summary>
    Func<StateBehaviour> Tell => () => new Teller(_told);

    StateMachine Run(Controller controller)
    {
        var machine = new StateMachine { Controller = controller };
        _stage.Show(o => o.Child("Animated").Add(machine));
        return machine;
    }

    /// <summary>
    /// Empties the list afterwards, so the next call sees only what was told since this one. With
    /// no arguments it asserts that nothing was told.
    /// </summary>
    void AssertTold(params string[] expected)
    {
        Assert.Equal(expected, _told);
        _told.Clear();
    }

    [Fact]
    public void The_old_state_is_left_before_the_new_one_is_entered_and_only_in_the_animation_phase()
    {
        var machine = Run(new Controller().State("Idle", Tell).State("Win", Tell).On("Go", from: "Idle", to: "Win"));
        AssertTold("+Idle(Idle)");
        machine.Trigger("Go");
        // No way uses this trigger; it must neither throw nor change anything.
        machine.Trigger("Unknown");
        Assert.Equal("Idle", machine.State().Name);
        AssertTold();
        _stage.Step();
        // While Idle is being left, the machine still says Idle; it says Win from the entering on.
        AssertTold("-Idle(Idle)", "+Win(Win)");
    }

    [Fact]
    public void A_trigger_waits_for_its_way_and_serves_one()
    {
        var machine = Run(
            new Controller()
                .State("A", Tell)
                .State("B", new Clip(0.1f), Tell)
                .State("C", Tell)
                .State("D", Tell)
                .On("Next", from: "A", to: "B")
                .On("Other", from: "B", to: "C")
                .On("Next", from: "C", to: "D")
        );
        _told.Clear();
        // No way leads out of A on Other, so it waits until B is reached and then serves there.
        // Next is used up from A to B and is not there any more for the way from C to D.
        machine.Trigger("Other");
        machine.Trigger("Next");
        _stage.Run(0.1);
        AssertTold("-A(A)", "+B(B)", "-B(B)", "+C(C)");
        machine.Trigger("Next");
        // Taken back before a step could use it, so C is not left although its way would fit.
        machine.ResetTrigger("Next");
        _stage.Step();
        AssertTold();
    }

    [Fact]
    public void A_trigger_takes_the_way_whose_parameters_fit()
    {
        var machine = Run(
            new Controller()
                .State("Idle")
                .State("Small")
                .State("Big", new Clip(0.5f))
                .On("Show", to: "Small", from: "Idle", and: new Condition("Kind", Compare.Equal, 1))
                .On("Show", to: "Big", from: "Idle", and: new Condition("Kind", Compare.Greater, 1))
                .AtEnd(from: "Big", to: "Idle")
        );
        // With Kind at 2 the first way, which wants 1, does not fit, and the trigger must not be
        // lost on it.
        machine.Set("Kind", 2);
        machine.Trigger("Show");
        _stage.Step();
        Assert.Equal("Big", machine.State().Name);
        // Big lasts 0.5 seconds: at 0.45 it must still be there, and at 0.55 AtEnd has led back to
        // Idle.
        _stage.Run(0.45);
        Assert.Equal("Big", machine.State().Name);
        _stage.Run(0.1);
        Assert.Equal("Idle", machine.State().Name);
    }

    [Fact]
    public void Layers_run_side_by_side_and_a_state_can_restart_itself()
    {
        // The way on Light names no state to come from, so it also leads from On to On. The second
        // trigger leaves and enters it again.
        var machine = Run(new Controller().State("Calm", Tell).Layer("Glow").State("Off", Tell).State("On", Tell).On("Light", to: "On"));
        AssertTold("+Calm(Calm)", "+Off(Calm)");
        machine.Trigger("Light");
        _stage.Step();
        machine.Trigger("Light");
        _stage.Step();
        AssertTold("-Off(Calm)", "+On(Calm)", "-On(Calm)", "+On(Calm)");
        Assert.Equal(new StateInfo("On", "Glow.On", 1, 0, 1), machine.State(1));
    }

    sealed class Faulty : StateBehaviour
    {
        public override void Exit(StateMachine machine, StateInfo state) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_fault_of_one_listener_does_not_hold_the_machine_up()
    {
        // Faulty stands before the Teller of the same state: the Teller must still hear of the
        // leaving, and B must still be entered. The exception ends up among the stage's errors.
        var machine = Run(new Controller().State("A", static () => new Faulty(), Tell).State("B", Tell).On("Go", from: "A", to: "B"));
        _told.Clear();
        machine.Trigger("Go");
        _stage.Step();
        AssertTold("-A(A)", "+B(B)");
        Assert.Contains("broken", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void Switching_on_begins_anew_with_the_parameters_and_switching_off_tells_nobody()
    {
        var machine = Run(
            new Controller()
                .Parameter("Honor")
                .State("Idle", Tell)
                .State("Gold", Tell)
                .When("Honor", Compare.Equal, 2, from: "Idle", to: "Gold")
        );
        machine.Enabled = false;
        _told.Clear();
        // Set while the machine is off: nothing is told, but the value is kept.
        machine.Set("Honor", 2);
        _stage.Step();
        AssertTold();
        machine.Enabled = true;
        AssertTold();
        // Idle is entered first although Honor is already 2, and the way to Gold is taken within
        // the same step.
        _stage.Step();
        AssertTold("+Idle(Idle)", "-Idle(Idle)", "+Gold(Gold)");
        // Gold is left without a word, and Honor keeps its 2.
        machine.Owner.Active = false;
        machine.Owner.Active = true;
        AssertTold();
        Assert.Equal(2, machine.GetInt("Honor"));
    }

    /// <summary>Who presses twice to close one show has not closed the next.</summary>
    [Fact]
    public void A_trigger_that_came_too_late_is_not_kept_for_the_next_time()
    {
        var machine = Run(new Controller().State("Open").State("Closed").On("Close", from: "Open", to: "Closed"));
        // The first press closes. The second finds no way out of Closed and remains unused.
        for (var press = 0; press < 2; press++)
        {
            machine.Trigger("Close");
            _stage.Step();
        }

        // Switching on begins at Open again. Unlike a parameter, the unused trigger must be gone
        // by then, or this step would close at once.
        machine.Owner.Active = false;
        machine.Owner.Active = true;
        _stage.Step();
        Assert.Equal("Open", machine.State().Name);
    }

    [Fact]
    public void A_clip_calls_what_is_below_its_object_and_says_if_there_is_none()
    {
        var light = Run(
            new Controller().State(
                "Shine",
                new Clip(1).At<Image>(0.1f, static i => i.Alpha = 0.5f).At<Label>(0.2f, static l => l.Text = "?")
            )
        )
            .Owner.Child("Light")
            .Add(new Image());
        // Passes both calls. The Image is found on the child although that was added after the
        // clip was made; there is no Label, and the error has to name the missing type.
        _stage.Run(0.3);
        Assert.Equal(0.5f, light.Alpha);
        Assert.Contains(nameof(Label), Assert.Single(_stage.Errors));
    }

    [Fact]
    public void What_is_switched_off_can_still_be_put_to_a_picture()
    {
        var machine = Run(new Controller().State("Idle").State("End", new Clip(1).Move(Motions.Fade(0.25f, 1))));
        machine.Enabled = false;
        machine.Play("End");
        // Advancing by 0 takes no time but applies the first picture of End, opacity 0.25. The
        // half second after it changes nothing, as the machine is off.
        machine.Advance(0);
        _stage.Run(0.5);
        Assert.Equal(("End", 0f), (machine.State().Name, machine.State().NormalizedTime));
        Assert.Equal(0.25f, machine.Owner.Opacity);
    }

    [Fact]
    public void Time_counts_loops_follows_boost_and_can_be_set()
    {
        var cues = 0;
        var machine = Run(
            new Controller()
                .State("Turn", new Clip(1, loops: true, name: "B").At(0.5f, _ => cues++), speed: "Boost")
                .State("End", new Clip(2))
        );
        // One long step must not skip calls: 2.25 turns pass 0.5 and 1.5, which makes two. Boost
        // has not been set and counts as 1 here.
        _stage.Step(2.25);
        Assert.Equal(2.25f, machine.State().NormalizedTime, 3);
        Assert.Equal(2, cues);
        machine.Set("Boost", 2f);
        machine.Speed = 2;
        // Boost and Speed multiply: 0.5 seconds at 2 times 2 are two turns more, from 2.25 to
        // 4.25, passing 2.5 and 3.5.
        _stage.Step(0.5);
        Assert.Equal(4.25f, machine.State().NormalizedTime, 3);
        Assert.Equal(4, cues);

        machine.Play("End", 0.75f);
        machine.Advance(0);
        Assert.Equal(("End", 0.75f), (machine.State().Name, machine.State().NormalizedTime));
        // From here the stage's step no longer moves the machine's time.
        machine.RunsByItself = false;
        _stage.Step(1);
        Assert.Equal(0.75f, machine.State().NormalizedTime);
    }

    [Fact]
    public void Time_stays_exact_in_a_game_left_open_for_days()
    {
        var cues = 0;
        var machine = Run(new Controller().State("Turn", new Clip(1, loops: true).At(0.5f, _ => cues++)));
        // Near a million a float moves in steps of 0.0625, so a frame of a sixtieth of a second
        // added to it would be lost. Ten seconds must still bring ten calls.
        machine.Advance(1_000_000);
        // The long advance may have made calls of its own; they are not counted.
        cues = 0;
        _stage.Run(10);
        Assert.Equal(10, cues);
    }

    [Theory]
    [InlineData("destroy")]
    [InlineData("despawn")]
    [InlineData("switch off")]
    public void A_call_may_end_the_object_it_animates(string how)
    {
        // Both calls are due at 0.1. The first ends the object, so the second must not come, and
        // leaving the state is not told either.
        Recipe effect = o =>
            o.Add(
                new StateMachine
                {
                    Controller = new Controller().State("Show", new Clip(0.2f).At(0.1f, End).At(0.1f, _ => _told.Add("late")), Tell),
                }
            );
        void End(SceneObject item)
        {
            if (how == "destroy")
                item.DestroyNow();
            else if (how == "despawn")
                item.Despawn();
            else
                item.Get<StateMachine>()!.Enabled = false;
        }

        // Spawned from a pool so that Despawn has somewhere to return the object to.
        _stage.Show(o => o.Add(new Pool { Template = "Effect", Build = effect }).Spawn());
        _stage.Run(0.3);
        AssertTold("+Show(Show)");
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void Other_clips_and_other_controllers_take_the_place_of_the_first()
    {
        Clip Named(string name, string says) => new Clip(1, loops: true, name).At(0, _ => _told.Add(says));
        var plan = new Controller().State("Show", Named("B", "plain"));
        // Replaces by the clip's name, B, and not by the state's.
        var festive = new ClipOverrides(plan) { ["B"] = Named("Gold", "gold") };
        var machine = Run(plan);
        machine.Set("Unknown", 3);
        machine.Controller = festive;
        _stage.Step();
        // Changed while the machine is running: the clip's next round already says ruby, without
        // the controller being set again.
        festive["B"] = Named("Ruby", "ruby");
        _stage.Run(1);
        machine.Controller = new Controller().State("Other").Parameter("Unknown", 7);
        AssertTold("plain", "gold", "ruby");
        // The new controller brings its own value, 7, in place of the 3 that was set before.
        Assert.Equal(7, machine.GetInt("Unknown"));
    }
}
