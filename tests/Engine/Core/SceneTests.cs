/*
 * Checks the life of scenes and their objects: the order of hooks and of a frame's phases,
 * loading, keeping, finding and messages, and what a fault leaves untouched. Most tests build a
 * scene in a callback given to the stage, put recorders on its objects, step frames and compare
 * the shared list of told hooks. AssertTold empties that list after a match, so a later check sees
 * only what has happened since.
 */
namespace Zelk.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    Recorder Tell(string name, int rank = 0, bool counts = false) => new(_told, name) { Rank = rank, Counts = counts };

    /// <summary>
    /// Compares the whole list in order; called without arguments it proves that nothing was told
    /// since the last check.
    /// </summary>
    void AssertTold(params string[] expected)
    {
        Assert.Equal(expected, _told);
        _told.Clear();
    }

    [Fact]
    public void A_scene_change_ends_the_old_objects_before_the_new_ones_are_created()
    {
        var scenes = _stage.World.Scenes;
        // ActiveName is read while the listener runs. The expected "unloaded Old while New"
        // therefore shows that the new scene already has the name, though none of its objects is
        // created yet.
        scenes.Unloaded.Add(s => _told.Add($"unloaded {s.Name} while {scenes.ActiveName}"));
        scenes.Loaded.Add((s, _) => _told.Add($"loaded {s.Name}"));
        _stage.Show(o => o.Add(Tell("old")), "Old");
        AssertTold("old.create", "old.show", "loaded Old", "old.start");

        _stage.Show(
            o =>
            {
                o.Add(Tell("a"));
                o.Child("Below").Add(Tell("b"));
            },
            "New"
        );

        // Hooks go through the scene phase by phase: both a and b are created before either is
        // shown, and they start only after the loaded event.
        AssertTold(
            "old.hide",
            "old.destroy",
            "unloaded Old while New",
            "a.create",
            "b.create",
            "a.show",
            "b.show",
            "loaded New",
            "a.start",
            "b.start"
        );
    }

    [Fact]
    public void Components_that_wake_together_are_created_by_their_order_number()
    {
        _stage.Show(o =>
        {
            o.Add(Tell("last", rank: 5));
            o.Add(Tell("middle"));
            o.Child("Deep").Child("Deeper").Add(Tell("first", rank: -10));
        });

        // The show hooks in the middle are left out of the comparison. The ranks -10, 0 and 5
        // decide, against both the order of adding and the depth in the tree.
        Assert.Equal(["first.create", "middle.create", "last.create"], _told[..3]);
        Assert.Equal(["first.start", "middle.start", "last.start"], _told[^3..]);
    }

    [Fact]
    public void What_a_frame_brings_into_being_is_started_before_that_frame_is_drawn()
    {
        var opens = Tell("opens", counts: true);
        _stage.Show(o => o.Add(opens));
        opens.On["frame"] = r =>
        {
            // Makes the action a single one. If it stayed in On, the second step would add another
            // "New".
            r.On.Clear();
            r.Owner.Child("New").Add(Tell("new", counts: true));
        };
        _told.Clear();
        _stage.Step();
        // The new component counts its frames too, yet its first frame brings only create, show
        // and, after the late hooks, start. Its own frame hook comes with the next step.
        AssertTold("opens.frame", "new.create", "new.show", "opens.animate", "opens.late", "new.start");
        _stage.Step();
        Assert.Contains("new.frame", _told);
    }

    [Fact]
    public void A_hidden_object_wakes_when_first_shown_and_can_be_called_before()
    {
        var told = 0;
        SceneObject hidden = null!;
        var raised = new SceneEvent();
        _stage.Show(o =>
        {
            hidden = o.Child("Hidden");
            hidden.Active = false;
            // The listener belongs to a component whose create hook has not run, since its object
            // was switched off before the component was added.
            raised.To(hidden.Add(Tell("x")), _ => told++);
        });

        // The call arrives although the component is still asleep, and does not wake it: the list
        // stays empty.
        raised.Raise();
        Assert.Equal(1, told);
        AssertTold();

        hidden.Active = true;
        // Create and show run inside the setting of Active, while start waits for the next step.
        AssertTold("x.create", "x.show");
        _stage.Step();
        hidden.Active = false;
        hidden.Active = true;
        _stage.Step();
        // Create and start come once in a component's life; hiding and showing again repeats only
        // those two hooks.
        AssertTold("x.start", "x.hide", "x.show");
    }

    [Theory]
    [InlineData("off", "x.create")]
    [InlineData("destroy", "x.create", "x.destroy")]
    public void A_creation_hook_may_end_its_own_object(string how, params string[] expected)
    {
        _stage.Show(o =>
        {
            var own = o.Child("Own");
            // The action runs inside x's create hook, before y's turn, so y gets no hook at all.
            // As x was never shown it gets no hide either: switching off adds nothing, and
            // destroying adds only destroy.
            own.Add(Tell("x")).On["create"] = x =>
            {
                if (how == "off")
                    x.Owner.Active = false;
                else
                    x.Owner.DestroyNow();
            };
            own.Add(Tell("y"));
        });

        AssertTold(expected);
    }

    [Fact]
    public void One_frame_runs_its_phases_in_order()
    {
        Recorder recorder = null!;
        _stage.Show(o => recorder = o.Add(Tell("x", counts: true)));
        _told.Clear();
        IEnumerator<Wait> Steps()
        {
            yield return Wait.Frame;
            _told.Add("routine");
            yield return Wait.EndOfFrame;
            _told.Add("end");
        }

        // The first step of the routine runs here and enters the wait for a frame, so "routine"
        // falls into the step below, between the frame hooks and the animate hooks.
        recorder.Run(Steps());
        _stage.World.MainThread.Post(() => _told.Add("posted"));
        _stage.Step();
        AssertTold("posted", "x.frame", "routine", "x.animate", "x.late", "end");
    }

    [Fact]
    public void A_fault_in_a_hook_or_listener_ends_only_that_call()
    {
        var after = 0;
        var raised = new SceneEvent<int>();
        _stage.Show(o =>
        {
            // Tell adds its line before it runs the action, so "x.create" is in the list although
            // the hook then throws. The fault does not shut x out: it is still shown and started.
            o.Add(Tell("x")).On["create"] = _ => throw new FormatException("odd value");
            o.Add(Tell("y"));
            raised.To(o, static (_, _) => throw new FormatException("odd value"));
            // Comes after the listener that throws, so a sum of 3 proves that the raise went on
            // past the fault.
            raised.To(o, (_, value) => after += value);
        });
        raised.Raise(3);

        Assert.Equal(["x.create", "y.create", "x.show", "y.show", "x.start", "y.start"], _told);
        Assert.Equal(3, after);
        // One error is from the create hook and one from the first listener.
        Assert.Equal(2, _stage.Errors.Count);
        Assert.All(_stage.Errors, e => Assert.Contains("odd value", e));
    }

    [Theory]
    [InlineData("frame")]
    [InlineData("animate")]
    [InlineData("late")]
    [InlineData("completion")]
    public void A_fault_in_one_step_of_a_frame_leaves_the_others_theirs(string where)
    {
        _stage.Show(o =>
        {
            // For "completion" no hook has that name, so this action never runs and the fault
            // comes from the posted action below instead.
            o.Add(Tell("x", counts: true)).On[where] = _ => throw new FormatException("odd value");
            o.Add(Tell("y", counts: true));
        });
        _told.Clear();
        // Errors that were reported before the step are skipped later, so that Single counts only
        // those of the step itself.
        var known = _stage.Errors.Count;
        if (where == "completion")
            _stage.World.MainThread.Post(() => throw new FormatException("odd value"));
        // Posted after the faulty action, so it also shows that the queue is worked off past a
        // fault.
        _stage.World.MainThread.Post(() => _told.Add("posted"));
        _stage.Step();
        AssertTold("posted", "x.frame", "y.frame", "x.animate", "y.animate", "x.late", "y.late");
        Assert.Contains("odd value", Assert.Single(_stage.Errors.Skip(known)));
    }

    [Fact]
    public void What_is_to_be_destroyed_ends_after_the_frame_s_steps_and_is_absent_from_then_on()
    {
        Recorder x = null!;
        _stage.Show(o => x = o.Child("Own").Add(Tell("x", counts: true)));
        _told.Clear();
        // Destroy only marks the object: it still gets animate and late, and "True" shows that it
        // exists until then. Hide and destroy follow at the end of the same step, unlike with
        // DestroyNow.
        x.On["frame"] = r => r.Owner.Destroy();
        x.On["late"] = r => _told.Add($"{r.Exists()}");
        _stage.Step();
        AssertTold("x.frame", "x.animate", "x.late", "True", "x.hide", "x.destroy");
        Assert.False(x.Exists() || x.Owner.Exists());
        _stage.Step();
        AssertTold();
    }

    [Fact]
    public void Components_are_found_in_scene_order_hidden_ones_only_when_asked_for()
    {
        Recorder first = null!,
            hidden = null!,
            last = null!;
        var root = _stage.Show(o =>
        {
            first = o.Add(Tell("first"));
            var branch = o.Child("Branch");
            branch.Active = false;
            // The leaf itself is not switched off; it counts as hidden because its parent is.
            hidden = branch.Child("Leaf").Add(Tell("hidden"));
            last = o.Child("Last").Add(Tell("last"));
        });
        Assert.Equal([first, last], root.FindAll<Recorder>());
        Assert.Equal([first, hidden, last], root.FindAll<Recorder>(hiddenToo: true));
        // The search over all scenes includes hidden components without being asked, unlike the
        // one that starts from an object.
        Assert.Equal([first, hidden, last], _stage.World.Scenes.FindAll<Recorder>());
        // FindUp begins with the object itself, so Leaf yields its own component. From Branch,
        // which has none, it climbs to the root and finds the first.
        Assert.Same(hidden, _stage.World.Scenes.Find("Leaf")!.FindUp<Recorder>());
        Assert.Same(first, hidden.Owner.Parent!.FindUp<Recorder>());
        // Object names must match in case, while scene names need not: other tests here load
        // "Broken" as "broken".
        Assert.Null(root.FindObject("leaf"));
    }

    [Fact]
    public void A_scene_that_cannot_be_built_says_where_and_leaves_the_old_one()
    {
        _stage.Show(o => o.Add(Tell("old")), "Old");
        _told.Clear();
        _stage.World.Scenes.Add("Broken", o =>
        {
            // The expected path ends with the object made last before the throw, which tells the
            // reader of the error how far the building came.
            o.Child("Header").Child("Wallet");
            throw new InvalidOperationException("no coins");
        });

        var load = _stage.World.Scenes.Load("broken");
        _stage.Step();

        Assert.Contains("Broken/Header/Wallet", load.Fault!.Message);
        Assert.Contains(_stage.Errors, e => e.Contains("Broken/Header/Wallet") && e.Contains("no coins"));
        Assert.Equal("Old", _stage.World.Scenes.ActiveName);
        // The old scene got no hook, neither hide nor destroy, so the failed load did not touch
        // it.
        AssertTold();
    }

    [Fact]
    public void Kept_objects_outlive_their_scene_with_children_and_routines()
    {
        var ticks = 0;
        Recorder kept = null!;
        _stage.Show(
            o =>
            {
                kept = o.Child("Kept").Add(Tell("kept"));
                // Keep is called from the create hook, while the scene is still coming up, and on
                // the owner, so the whole object is kept and not just the component.
                kept.On["create"] = k => World.Current.Scenes.Keep(k.Owner);
            },
            "One"
        );
        kept.Run(Count());
        _stage.Show(_ => { }, "Two");
        _stage.Step();

        Assert.True(kept.Exists());
        // The first tick comes inside Run, the second in the frame that the change to "Two" takes,
        // and the third in the step above. A routine cut off by the change would have stopped
        // counting.
        Assert.Equal(3, ticks);
        Assert.DoesNotContain("kept.hide", _told);

        IEnumerator<Wait> Count()
        {
            while (true)
            {
                ticks++;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_held_scene_waits_until_it_may_come()
    {
        _stage.Show(_ => { }, "One");
        _stage.World.Scenes.Add("Two", o => o.Add(Tell("two")));
        var load = _stage.World.Scenes.Load("two");
        // Must be set before the step, which would otherwise build the scene and bring it on at
        // once.
        load.MayActivate = false;
        _stage.Step();
        Assert.True(load.IsBuilt);
        Assert.Equal("One", _stage.World.Scenes.ActiveName);
        // Built does not mean created: "two" has not had its create hook while the scene is held.
        AssertTold();

        load.MayActivate = true;
        _stage.Step();
        Assert.True(load.IsDone);
        Assert.Equal("Two", _stage.World.Scenes.ActiveName);
    }

    [Fact]
    public void Messages_reach_public_methods_by_name_on_switched_off_components_too()
    {
        var listener = new Listener { Enabled = false };
        var root = _stage.Show(o => o.Add(listener));
        root.Send("Begin");
        root.Send("Say", "hello");
        // A name that no component has as a method is passed over, without an error in the stage's
        // list.
        root.Send("Nobody");
        Assert.Equal(["begin", "hello"], listener.Heard);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_message_to_all_below_reaches_hidden_ones_and_those_that_leave_on_hearing_it()
    {
        // Each listener destroys its own object while the message is still on its way, so the walk
        // must bear losing objects under it. The second message then finds nobody, and each has
        // heard "left" alone.
        Listener[] listeners = [new(), new(), new()];
        var root = _stage.Show(o =>
        {
            o.Child("First").Add(listeners[0]);
            o.Child("Deep").Child("Deeper").Add(listeners[1]);
            o.Child("Last").Add(listeners[2]);
        });
        // Switches off "Deep", the parent of the listener's object, so the message has to pass
        // through a hidden branch.
        listeners[1].Owner.Parent!.Active = false;
        root.SendBelow("Leave");
        root.SendBelow("Say", "hello");
        Assert.All(listeners, static listener => Assert.Equal(["left"], listener.Heard));
    }

    sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        public void Begin() => Heard.Add("begin");

        public void Say(string text) => Heard.Add(text);

        public void Leave()
        {
            Heard.Add("left");
            Owner.DestroyNow();
        }
    }

    [Theory]
    [InlineData("done", "New")]
    [InlineData("fails", "Old")]
    [InlineData("cancelled", "Old")]
    public void A_scene_is_built_when_what_it_needs_is_there(string how, string active)
    {
        var scenes = _stage.World.Scenes;
        // Holds the preparation back until the test opens it. The stage can run meanwhile, so the
        // preparation does not block the thread that steps it.
        using var gate = new ManualResetEventSlim();
        _stage.Show(static _ => { }, "Old");
        scenes.Add(
            "New",
            _ => _told.Add("built"),
            _ =>
            {
                gate.Wait();
                if (how == "fails")
                    throw new IOException("no such file");
            }
        );
        var early = scenes.Prepare("new");
        var load = scenes.Load("New");
        // Preparing early and loading later share one preparation, even with the name in another
        // case, so the work is not begun twice.
        Assert.Same(early, load.Preparation);
        _stage.Run(0.1);
        // The stage has run for 0.1 seconds with the gate shut, and the build callback has still
        // not been called.
        AssertTold();
        if (how == "cancelled")
            load.Cancel();
        // Opened in the cancelled case too, or a preparation that waits at the gate would stay
        // blocked.
        gate.Set();
        Assert.True(_stage.RunUntil(() => load.IsDone));
        Assert.Equal(active, scenes.ActiveName);
        AssertTold(how == "done" ? ["built"] : []);
        // Only the failed preparation shows up as the fault, as the very exception that it threw;
        // a cancelled load is done without that one.
        Assert.Equal(how == "fails", load.Fault is IOException);
    }

    [Fact]
    public void What_comes_in_waits_for_the_next_frame_only_while_the_scene_is_seen()
    {
        Group curtain = null!;
        _stage.Show(scene => curtain = scene.Add(new Group { Covers = true }));
        _stage.Step();
        // The closed case must come first. With the curtain open the posted action stays in the
        // queue, and a closed round after it would take two actions and tell two lines.
        foreach (var isClosed in (bool[])[true, false])
        {
            curtain.Covers = isClosed;
            _stage.World.MainThread.Post(() => _told.Add($"taken unseen: {_stage.World.IsUnseen}"));
            var passed = _stage.World.PassUnseen(0.02);
            // PassUnseen gives more than zero when the curtain covers the scene and has let time
            // pass without a frame; otherwise it does nothing and gives zero.
            Assert.Equal(isClosed, passed > 0);
            AssertTold(isClosed ? ["taken unseen: True"] : []);
        }
    }
}
