/*
 * Checks SceneEvent and its two kinds of listeners. Those given to Add can be removed one by one
 * or all together; those given to To are stored, may be tied to a target, and are switched by the
 * wire that To returns. The tests note or count calls over several raises.
 */
namespace Zelk.Engine.Tests;

public sealed class EventTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Stored_listeners_stay_when_the_added_ones_are_removed()
    {
        var heard = new List<string>();
        var raised = new SceneEvent<string>();
        raised.Add(text => heard.Add($"added {text}"));
        var wire = raised.To(heard, static (h, text) => h.Add($"stored {text}"));
        raised.Raise("a");
        raised.RemoveAll();
        raised.Raise("b");
        // The wire is silent for c but still there, so it is counted below.
        wire.State = WireState.Off;
        raised.Raise("c");

        // Stored listeners are called before added ones, even if they came later.
        Assert.Equal(["stored a", "added a", "stored b"], heard);
        Assert.Equal(1, raised.StoredCount);
    }

    [Fact]
    public void Listeners_may_go_and_the_event_may_be_raised_again_during_a_raise()
    {
        var heard = new List<int>();
        var raised = new SceneEvent<int>();
        raised.Add(Once);
        raised.Add(heard.Add);
        raised.Raise(1);
        Assert.Equal([2, 1], heard);

        void Once(int value)
        {
            // Goes before raising again, or it would call itself without end. The inner raise
            // gives 2 to the other listener before the outer one gets there with 1.
            raised.Remove(Once);
            raised.Raise(value + 1);
        }
    }

    [Fact]
    public void A_destroyed_target_is_passed_over()
    {
        var calls = 0;
        var raised = new SceneEvent();
        SceneObject child = null!;
        _stage.Show(o => child = o.Child("Child"));
        raised.To(child, _ => calls++);
        // Being inactive does not silence a target; only being destroyed does. So one of the two
        // raises counts.
        child.Active = false;
        raised.Raise();
        child.DestroyNow();
        raised.Raise();
        Assert.Equal(1, calls);

        // Nor does an event grow with all who have ever listened to it.
        raised.To(() => calls += 10);
        raised.Raise();
        // One call from before and 10 from the new listener. The count is 1 because the destroyed
        // child's wire has been dropped.
        Assert.Equal((11, 1), (calls, raised.StoredCount));
    }

    [Fact]
    public void A_raise_allocates_nothing()
    {
        var sum = new int[1];
        var raised = new SceneEvent<int>();
        raised.To(sum, static (s, value) => s[0] += value);
        raised.Add(value => sum[0] += value);
        raised.Raise(1);
        Assert.Equal(0, Waste.Of(() => raised.Raise(1)));
        // A raise adds 1 twice, so 10 means five raises: the one above and four made by Waste.Of.
        Assert.Equal(10, sum[0]);
    }
}
