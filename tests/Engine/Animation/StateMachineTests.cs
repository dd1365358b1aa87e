using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class StateMachineTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    sealed class Teller(List<string> told) : StateBehaviour
    {
        public override void Enter(StateMachine machine, StateInfo state) => told.Add($"+{state.Name}({machine.State().Name})");

        public override void Exit(StateMachine machine, StateInfo state) => told.Add($"-{state.Name}({machine.State().Name})");
    }

    Func<StateBehaviour> Tell => () => new Teller(_told);

    StateMachine Run(Controller controller)
    {
        var machine = new StateMachine { Controller = controller };
        _stage.Show(o => o.Child("Animated").Add(machine));
        return machine;
    }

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
        machine.Trigger("Unknown");
        Assert.Equal("Idle", machine.State().Name);
        AssertTold();
        _stage.Step();
        AssertTold("-Idle(Idle)", "+Win(Win)");
    }

    [Fact]
    public void A_trigger_waits_for_its_way_and_serves_one()
    {
        var machine = Run(new Controller()
            .State("A", Tell).State("B", new Clip(0.1f), Tell).State("C", Tell).State("D", Tell)
            .On("Next", from: "A", to: "B").On("Other", from: "B", to: "C").On("Next", from: "C", to: "D"));
        _told.Clear();
        machine.Trigger("Other");
        machine.Trigger("Next");
        _stage.Run(0.1);
        AssertTold("-A(A)", "+B(B)", "-B(B)", "+C(C)");
        machine.Trigger("Next");
        machine.ResetTrigger("Next");
        _stage.Step();
        AssertTold();
    }

    [Fact]
    public void Switching_on_begins_anew_with_the_parameters_and_switching_off_tells_nobody()
    {
        var machine = Run(new Controller().Parameter("Honor").State("Idle", Tell).State("Gold", Tell).When("Honor", Compare.Equal, 2, from: "Idle", to: "Gold"));
        machine.Enabled = false;
        _told.Clear();
        machine.Set("Honor", 2);
        _stage.Step();
        AssertTold();
        machine.Enabled = true;
        AssertTold();
        _stage.Step();
        AssertTold("+Idle(Idle)", "-Idle(Idle)", "+Gold(Gold)");
        machine.Owner.Active = false;
        machine.Owner.Active = true;
        AssertTold();
        Assert.Equal(2, machine.GetInt("Honor"));
    }

    [Fact]
    public void Time_counts_loops_follows_boost_and_can_be_set()
    {
        var cues = 0;
        var machine = Run(new Controller().State("Turn", new Clip(1, loops: true, name: "B").At(0.5f, _ => cues++), speed: "Boost").State("End", new Clip(2)));
        _stage.Step(2.25);
        Assert.Equal(2.25f, machine.State().NormalizedTime, 3);
        Assert.Equal(2, cues);
        machine.Set("Boost", 2f);
        machine.Speed = 2;
        _stage.Step(0.5);
        Assert.Equal(4.25f, machine.State().NormalizedTime, 3);
        Assert.Equal(4, cues);

        machine.Play("End", 0.75f);
        machine.Advance(0);
        Assert.Equal(("End", 0.75f), (machine.State().Name, machine.State().NormalizedTime));
        machine.RunsByItself = false;
        _stage.Step(1);
        Assert.Equal(0.75f, machine.State().NormalizedTime);
    }

    [Fact]
    public void A_callback_may_end_the_object()
    {
        var machine = Run(new Controller().State("Show", new Clip(0.2f).At(0.1f, static o => o.DestroyNow()).At(0.1f, _ => _told.Add("late"))));
        _stage.Run(0.3);
        Assert.False(machine.Exists());
        Assert.Empty(_told);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_clip_moves_what_it_names_and_leaves_it_in_place()
    {
        SceneObject body = null!;
        _stage.Show(o =>
        {
            body = o.Child("Body").At(10, 0, 10, 10);
            o.Add(new StateMachine { Controller = new Controller().State("In", new Clip(0.5f).Move("Body", Motions.Slide(-100, 0)).Move("Body", Motions.Pop())) });
        });
        Assert.Equal(-90, body.AnchoredPosition.X);
        Assert.Equal(0, body.LocalScale.X, 3);
        body.AnchoredPosition += new Vector2(5, 0);
        _stage.Run(0.6);
        Assert.Equal(15, body.AnchoredPosition.X, 3);
        Assert.Equal(1, body.LocalScale.X, 3);
    }
}
