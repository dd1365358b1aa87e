/*
 * Checks when the steps of a routine run, in which order routines wake, and what stopping, hiding
 * and faults do to them and to their slot. The tests start iterators, mostly from Steps, on one
 * actor, step the stage and compare the list of told steps. xUnit makes a new instance for each
 * test, so stage, actor and list start fresh.
 */
using System.Runtime.CompilerServices;

namespace Zelk.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];
    readonly Actor _actor = new();

    public RoutineTests() => _stage.Show(o => o.Child("Actor").Add(_actor));

    public void Dispose() => _stage.Dispose();

    sealed class Actor : Component;

    /// <summary>
    /// Tells name0 before the first wait and name(i+1) after wait i: Steps("a", Wait.Frame) gives
    /// a0, then a1. An iterator runs nothing until it is first advanced, so name0 in the list
    /// proves that the routine began.
    /// </summary>
    IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        _told.Add($"{name}0");
        for (var i = 0; i < waits.Length; i++)
        {
            yield return waits[i];
            _told.Add($"{name}{i + 1}");
        }
    }

    [Fact]
    public void The_first_step_runs_inside_the_start_and_may_end_there()
    {
        var slot = new RoutineSlot(_actor);
        Assert.True(slot.Start(Steps("a")));
        Assert.Equal(["a0"], _told);
        Assert.Equal(SlotState.Free, slot.State);
        Assert.True(slot.Start(Steps("b", Wait.Frame)));
        Assert.False(slot.Start(Steps("c")));
        Assert.Equal(SlotState.Running, slot.State);
    }

    [Fact]
    public void Routines_that_wake_together_go_on_in_the_order_of_their_start()
    {
        _actor.Run(Steps("a", Wait.Seconds(0.1), Wait.Frame));
        _actor.Run(Steps("b", Wait.Frame, Wait.Seconds(0.05), Wait.Frame));
        _actor.Run(Steps("c", Wait.Seconds(0.1)));
        _stage.Step(0.02);
        _stage.Step(0.1);
        // In the second step all three waits are over. That of b needed only 0.05 seconds, yet a1
        // comes before b2, because the order of starting counts and not the time when each was
        // due.
        Assert.Equal(["a0", "b0", "c0", "b1", "a1", "b2", "c1"], _told);
    }

    [Fact]
    public void What_a_stopped_routine_knew_is_let_go()
    {
        var known = Begin();
        _stage.Step();
        GC.Collect();
        Assert.False(known.IsAlive);

        // The object is made in a method of its own that is not inlined, so that no local of the
        // test keeps it alive. Only a reference held by the stopped routine could then make the
        // check fail.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Begin()
        {
            var what = new object();
            _actor.Run(Wait.Until(() => what is null).Then(static () => { }))!.Stop();
            return new(what);
        }
    }

    [Fact]
    public void A_condition_that_holds_costs_no_frame_unless_it_asks_for_one()
    {
        // Until holds at once and gives a1, the inner routine ends in its first step and gives a2,
        // and only NextUntil needs the frame that brings a3.
        _actor.Run(Steps("a", Wait.Until(() => true), Wait.For(Steps("in")), Wait.NextUntil(() => true)));
        Assert.Equal(["a0", "a1", "in0", "a2"], _told);
        _stage.Step();
        Assert.Equal("a3", _told[^1]);
    }

    [Fact]
    public void Timed_waits_follow_their_clock()
    {
        // At scale 0 the game clock stands still, so "game" cannot wake however long the step is,
        // while real time and frames go on.
        _stage.World.Clock.Scale = 0;
        _actor.Run(Steps("game", Wait.Seconds(0.1)));
        _actor.Run(Steps("real", Wait.RealSeconds(0.1)));
        _actor.Run(Steps("frame", Wait.Frame));
        _actor.Run(Steps("zero", Wait.Seconds(0)));
        _told.Clear();
        _stage.Step(0.2);
        Assert.Equal(["real1", "frame1", "zero1"], _told);
        _stage.World.Clock.Scale = 1;
        _stage.Step(0.2);
        Assert.Equal("game1", _told[^1]);
    }

    [Fact]
    public void Hiding_cuts_routines_off_and_the_slot_knows()
    {
        var slot = new RoutineSlot(_actor);
        slot.Start(Steps("a", Wait.Frame));
        _actor.Owner.Active = false;
        Assert.Equal(SlotState.CutOff, slot.State);
        Assert.False(slot.Start(Steps("b")));
        _actor.Owner.Active = true;
        _stage.Step();
        // Neither a1 nor b0 is there: showing the actor again does not revive the routine that was
        // cut off, and the refused one never took its first step.
        Assert.Equal(["a0"], _told);
        Assert.True(slot.Start(Steps("c")));
    }

    [Fact]
    public void A_faulty_step_ends_its_routine_and_frees_the_slot()
    {
        var slot = new RoutineSlot(_actor);
        slot.Start(Steps("a", Wait.Until(() => throw new InvalidDataException("bad reply"))));
        Assert.Equal(SlotState.Free, slot.State);
        Assert.Contains("bad reply", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void Stopping_all_of_a_component_leaves_the_others()
    {
        var other = _actor.Owner.Add(new Actor());
        _actor.Run(Steps("a", Wait.Frame));
        other.Run(Steps("b", Wait.Frame));
        _actor.StopRoutines();
        _stage.Step();
        Assert.Equal(["a0", "b0", "b1"], _told);
    }
}
