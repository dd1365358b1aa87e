/*
 * Checks where objects lie, what they tell when they change, and how a pool hands them out. The
 * tests hang their objects below _root, whose middle is at (640, 360) in the world. Expected
 * values are worked out from that middle, with y upwards, through the parents' offsets, angles and
 * scales.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class PlaceTests : IDisposable
{
    readonly Stage _stage = new();
    readonly SceneObject _root;

    public PlaceTests() => _root = _stage.Show(_ => { });

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_stretched_rectangle_follows_its_parent_at_once()
    {
        var panel = _root.Child("Panel").At(0, 0, 200, 100);
        // The size is what the margins leave: 200 - 10 - 30 and 100 - 20 - 40.
        var inner = panel.Child("Inner").Fill(left: 10, bottom: 20, right: 30, top: 40);
        Assert.Equal(new Vector2(160, 40), inner.Size);
        Assert.Equal(new Vector3(540 + 10 + 80, 310 + 20 + 20, 0), inner.Position);

        panel.Size = new Vector2(300, 200);
        Assert.Equal(new Vector2(260, 140), inner.Size);
        Assert.Equal(new Vector2(10, 20), inner.OffsetMin);
        // Counted from the parent's upper right corner, so margins of 30 and 40 are negative here.
        Assert.Equal(new Vector2(-30, -40), inner.OffsetMax);
        // Moves only the upper right corner: the lower left keeps its offset, and the size grows
        // to 300 - 10 and 200 - 20.
        inner.OffsetMax = Vector2.Zero;
        Assert.Equal(new Vector2(290, 180), inner.Size);
        Assert.Equal(new Vector2(10, 20), inner.OffsetMin);
    }

    [Fact]
    public void Places_agree_through_turned_and_scaled_parents()
    {
        var parent = _root.Child("Parent").At(100, 0, 50, 50);
        parent.Angle = 90;
        parent.LocalScale = new Vector3(2, 2, 1);
        var child = parent.Child("Child");
        child.LocalPosition = new Vector3(10, 0, 0);
        // The child's 10 is doubled and turned by 90 degrees, so it goes 20 up from the parent's
        // (740, 360).
        AssertNear(new Vector3(740, 380, 0), child.Position);

        child.Position = new Vector3(640, 360, 0);
        // Back the other way: 100 to the left in the world, turned back and halved, is 50 up for
        // the parent.
        AssertNear(new Vector3(0, 50, 0), child.LocalPosition);
        // Keeps its place in the world; the angle and scale that came from the old parent become
        // the child's own.
        child.SetParent(_root);
        AssertNear(new Vector3(640, 360, 0), child.Position);
        Assert.Equal(90, child.Angle, 3);
        AssertNear(new Vector3(2, 2, 1), child.LocalScale);
    }

    [Fact]
    public void Changes_of_children_and_size_are_told_and_a_faulty_listener_spoils_neither()
    {
        var told = new List<string>();
        var panel = _root.Child("Panel").At(0, 0, 200, 100);
        panel.ChildrenChanged.Add(static () => throw new FormatException("odd value"));
        panel.ChildrenChanged.Add(() => told.Add(string.Join(' ', panel.Children.Select(static c => c.Name))));
        var a = panel.Child("a").Fill();
        var b = panel.Child("b").Fill();
        b.SiblingIndex = 0;
        a.Resized.Add(() => told.Add($"{a.Size.X}"));
        b.Resized.Add(b.DestroyNow);
        // Both children stretch with the panel. b stands first and destroys itself during the
        // round, so the list shows "a" before a tells its new width.
        panel.Size = new Vector2(300, 100);
        Assert.Equal(["a", "a b", "b a", "a", "300"], told);
        // Four changes of the children, two added, one reordered and one destroyed, make the
        // faulty listener throw four times.
        Assert.Equal(4, _stage.Errors.Count);
    }

    [Fact]
    public void A_pool_gives_back_the_same_object_fresh_in_place()
    {
        var pool = _root.Child("Pool").Add(new Pool { Template = "Coin", Build = static o => o.Add(new Coin()) });
        var first = pool.Spawn(_root, new Vector3(5, 6, 0));
        Assert.Equal("create spawn", first.Get<Coin>()!.Told);
        first.LocalPosition = new Vector3(99, 0, 0);
        first.Despawn(delay: 0.1);
        _stage.Run(0.2);
        // Already despawned by the delay. A second call must not tell the coin again nor put it
        // into the pool twice.
        first.Despawn();
        Assert.False(first.Active);

        var second = pool.Spawn(_root, new Vector3(5, 6, 0));
        Assert.Same(first, second);
        Assert.Equal(new Vector3(5, 6, 0), second.LocalPosition);
        Assert.Equal("create spawn despawn spawn", second.Get<Coin>()!.Told);
        // The only coin made so far is out, so the pool has to make another.
        Assert.NotSame(first, pool.Spawn());
    }

    sealed class Coin : Component, IPooled
    {
        /// <summary>
        /// Notes the calls in order. "create" stands once for an object, however often it is
        /// spawned.
        /// </summary>
        public string Told { get; private set; } = "";

        protected override void Created() => Told = "create";

        public void OnSpawn() => Told += " spawn";

        public void OnDespawn() => Told += " despawn";
    }

    /// <summary>
    /// Turning and scaling leave small float errors, so the distance may be up to 0.001.
    /// </summary>
    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");
}
