/*
 * Checks components that pass a call on to events chosen by key, group, flag, chance, status or
 * delay. The inherited Heard subscribes to an object's events and returns the object; each event
 * is logged as its name with its argument, after an optional prefix. AssertHeard compares that log
 * as one line and starts it afresh. Components that need time are put on the stage with On, and
 * then driven by Run and Step.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareInvokeTests : PartTests
{
    [Fact]
    public void Texts_and_flags_reach_theirs_by_group()
    {
        var texts = new StringInvokeController
        {
            _groupName = "G",
            _stringAndInvokes =
            [
                Heard(
                    new StringInvokeController.IndexInvokeGroup
                    {
                        GroupName = "G",
                        StringAndInvokes = [Heard(new StringInvokeController.StringAndInvoke { Key = "win" }, "win.")],
                    }
                ),
            ],
        };
        // The controller's own group name has to match the inner group's before the key is looked
        // up.
        texts.PlayGroup("win");
        AssertHeard("StartDefaultEvent(win) win.Invoke(win) EndDefaultEvent(win)");
        // Keys are compared with their case, so "Win" misses "win" and ends in NotComfirm, still
        // between the start and end events.
        texts.SetPreSelectKey("Win");
        texts.PlayPreSelectKey();
        AssertHeard("StartDefaultEvent(Win) NotComfirm(Win) EndDefaultEvent(Win)");
        // Playing the whole group needs no key: the outer events get an empty text and the entry
        // gets 0.
        texts.PlayGroupAll();
        AssertHeard("StartDefaultEvent() win.Invoke(0) EndDefaultEvent()");
        // No group is called "H", so not even the start and end events are told.
        texts.SetGroupName("H");
        texts.PlayGroup("win");
        AssertHeard("");

        var keys = Heard(new KeyEventController { _keyEvents = [Heard(new KeyEventController.KeyEvent { Key = "a" }, "a.")], Key = "a" });
        // Without an argument the controller's own Key is played. The default event follows
        // whether or not an entry matches, as "b" shows.
        keys.Play();
        keys.Play("b");
        AssertHeard("a.Event(a) _defaultEvent(a) _defaultEvent(b)");

        var flags = Heard(
            new BoolInvokeController { _indexInvokeGroups = [Heard(new BoolInvokeController.BoolInvokeGroup { GroupName = "G" })] }
        );
        Heard(flags._indexInvokeGroups[0].IndexAndInvokes, "G.");
        flags.Play(true);
        // No group has been chosen yet, so this call tells nothing; the same call after
        // SetGroupName does.
        flags.PlayGroup(false);
        flags.SetGroupName("G");
        flags.PlayGroup(false);
        AssertHeard("_OnTrue(True) GroupStartEvent(False) G._OnFalse(False) GroupDefaultEvent(False)");

        var states = new ButtonStateSwitch { _stateType = ["on", "off", "on"], _stateEvent = [new(), new(), new()] };
        for (var i = 0; i < 3; i++)
        {
            // The copy gives each handler its own number. A captured i would be shared by all
            // three and read 3 by the time they run.
            var number = i;
            states._stateEvent[i].To(() => _heard.Add($"{number}"));
        }

        // "on" stands at positions 0 and 2, and both answer.
        states.StateChange("on");
        // The state's own events are listened to only from here on. The bool overload raises those
        // and leaves the list of named states alone.
        Heard(states).StateChange(true);
        states.StateChange(false);
        AssertHeard("0 2 _stateTrue _stateFalse");
    }

    [Fact]
    public void Only_changes_pass_and_turns_alternate()
    {
        var changes = Heard(new DifferentInvokeController { _defaultInt = 4 });
        // Init and Play(4) together tell just the default event, as 4 is the starting value. The
        // first 5 is a change, and the second 5 is not.
        changes.Init();
        changes.Play(4);
        changes.Play(5);
        changes.Play(5);
        AssertHeard("_defaultEvent(4) _OnStartEvent(5) _DifferentInvoke(5)");

        var turns = new RelativeInvokeController
        {
            _RelativeInvoke =
            [
                Heard(new RelativeInvokeController.RelativeInvoke(), "off."),
                Heard(new RelativeInvokeController.RelativeInvoke { _Trigger = true }, "on."),
            ],
        };
        // The first turn goes to the entry whose _Trigger is true, although it stands second in
        // the list; after that they alternate.
        for (var i = 0; i < 3; i++)
            turns.Play();
        AssertHeard("on._OnInvoke(True) off._OnInvoke(False) on._OnInvoke(True)");
    }

    [Fact]
    public void Chance_takes_each_once_until_it_may_begin_again()
    {
        var drawn = new List<int>();
        var control = On(Heard(new RandomSelectInvoke { _intEvents = [new(), new(), new(), new()] }));
        foreach (var entry in control._intEvents)
            entry.To(drawn.Add);
        // With 3 marked as used, three draws are left. The fourth Select finds none and raises
        // _OnOutOfRange. The order is random, so the result is sorted before it is compared.
        control.AddUsed(3);
        for (var i = 0; i < 4; i++)
            control.Select();
        AssertHeard("_OnOutOfRange");
        Assert.Equal([0, 1, 2], drawn.Order());
        control.ClearUsedList();
        control.Select();
        Assert.Equal(4, drawn.Count);

        // What is told twice to have been used counts twice.
        control.ClearUsedList();
        // Four marks for entry 0 equal the four entries in number, so Select gives up although 1,
        // 2 and 3 are still unused.
        for (var i = 0; i < 4; i++)
            control.AddUsed(0);
        control.Select();
        AssertHeard("_OnOutOfRange");
    }

    [Fact]
    public void A_status_is_entered_when_the_last_one_has_left()
    {
        var control = On(
            new StatusDelayInvokeController
            {
                _StatusEvent =
                [
                    Heard(new StatusDelayInvokeController.StatusEvent { Status = "A" }, "A."),
                    Heard(new StatusDelayInvokeController.StatusEvent { Status = "B" }, "B."),
                ],
            }
        );
        control.Status = "A";
        _stage.Run(0.1);
        AssertHeard("");
        // A status waits for DelayDone before it is entered. The flag serves one entry only: B
        // needs it set again below.
        control.DelayDone = true;
        _stage.Step();
        AssertHeard("A.EnterEvent");
        // Setting the current status again raises DoEvent, while setting another one raises
        // ExitEvent.
        control.Status = "A";
        control.Status = "B";
        _stage.Run(0.1);
        AssertHeard("A.DoEvent A.ExitEvent");
        // Between leaving and entering, Status already names the new status while _CurrentEvent
        // still holds the old one.
        Assert.Equal(("B", "A"), (control.Status, control._CurrentEvent!.Status));
        control.DelayDone = true;
        _stage.Step();
        AssertHeard("B.EnterEvent");
        // No entry is called "C", so B is left, nothing is entered and _CurrentEvent becomes null.
        control.Status = "C";
        control.DelayDone = true;
        _stage.Step();
        AssertHeard("B.ExitEvent");
        Assert.Null(control._CurrentEvent);
    }

    [Fact]
    public void Delays_follow_game_time()
    {
        var later = On(
            new DelayInvokeController { _keyAndInvokes = [Heard(new DelayInvokeController.KeyAndInvoke { Key = "a", DelayTime = 1 })] }
        );
        later.PlayDelayInvoke("b");
        later.PlayDelayInvoke("a");
        _stage.Run(0.5);
        // A second call for the same key neither replaces nor delays the first. They fall due at
        // 1.0 and 1.5 seconds, and by 1.1 one has been told.
        later.PlayDelayInvoke("a");
        _stage.Run(0.6);
        AssertHeard("Invoke");
        // Times sets the scale of the stage's clock, so at 0 the pending call doesn't come closer,
        // however long the stage runs.
        var times = new TimesControl { Times = 0 };
        Assert.Equal((0, 0), (times.Times, _stage.World.Clock.Scale));
        _stage.Run(2);
        AssertHeard("");
        // At double speed 0.3 seconds count as 0.6, which takes game time from 1.1 to 1.7, past
        // 1.5. At normal speed it would reach only 1.4.
        _stage.World.Clock.Scale = 2;
        _stage.Run(0.3);
        AssertHeard("Invoke");
    }

    [Fact]
    public void Steps_follow_one_another_and_begin_anew_after_a_stop_or_a_hiding()
    {
        TaskController.Task Step(float delay, string name)
        {
            var task = new TaskController.Task { _BeginDelay = delay };
            task._OnBegin.To(() => _heard.Add(name));
            return task;
        }

        var control = On(new TaskController { _Tasks = [Step(1, "a"), Step(0, "b"), Step(2, "c")] });
        control.StartTasks();
        _stage.Run(0.5);
        // Starting while already running changes nothing: a restart would put "a" at 1.5 seconds,
        // but it is heard by 1.1, and once.
        control.StartTasks();
        _stage.Run(0.6);
        AssertHeard("a b");
        control.StopTasks();
        _stage.Run(3);
        AssertHeard("");

        control.StartTasks();
        (control.Owner.Active, control.Owner.Active) = (false, true);
        Assert.False(control.IsRunning);
        control.StartTasks();
        // Each delay counts from the step before: a at 1, b at once after it, c at 3.
        _stage.Run(3.2);
        AssertHeard("a b c");
        Assert.False(control.IsRunning);
    }
}
