/*
 * Checks who holds the slot of a singleton when copies appear, objects are destroyed and scenes
 * change. The small nested classes each derive from one of the base classes, and since the slot
 * belongs to the closed generic type, they do not disturb each other. The plain kind ends with its
 * object, while the two others outlive their scene and differ in what becomes of a later copy.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SingletonTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    sealed class Manager : MonoSingleton<Manager>;

    /// <summary>
    /// Derives from another base class of the same name, so its slot has to be checked separately.
    /// </summary>
    sealed class Wire : socket.io.MonoSingleton<Wire>;

    sealed class Survivor : MonoSingletonDontDestroy<Survivor>
    {
        public readonly IntEvent _OnValue = new();
        public readonly IntIntEvent _OnPair = new();
    }

    sealed class Only : MonoSingletonDontDestroyOnLoad<Only>
    {
        /// <summary>
        /// Scenes in the order in which they came and went, with "+" for loaded and "-" for
        /// unloaded.
        /// </summary>
        public readonly List<string> Seen = [];

        protected override void SceneUnloaded(Scene scene) => Seen.Add($"-{scene}");

        protected override void Sceneloaded(Scene scene, LoadMode mode) => Seen.Add($"+{scene}");
    }

    [Fact]
    public void A_second_manager_is_logged_and_its_end_empties_the_slot()
    {
        Manager first = null!,
            second = null!;
        _stage.Show(o =>
        {
            first = o.Child("A").Add(new Manager());
            second = o.Child("B").Add(new Manager());
        });
        // The second manager logs an error but neither takes the slot nor is removed.
        Assert.Same(first, Manager.Instance);
        Assert.Equal(
            $"{typeof(Manager).FullName} is a singleton! There is already an instance in the scene.",
            Assert.Single(_stage.Errors)
        );

        // The end of any manager empties the slot, even that of one which never held it. The first
        // still exists afterwards, but is no longer found through the class.
        second.Owner.DestroyNow();
        Assert.False(Manager.IsExist());
        Assert.True(first.Exists());

        var wire = first.Owner.Add(new Wire());
        Assert.Same(wire, Wire.Instance);
        first.Owner.DestroyNow();
        Assert.False(Wire.IsExist());
    }

    [Fact]
    public void What_a_survivor_raises_reaches_the_newest_scene_only()
    {
        var heard = new List<string>();
        void Build(SceneObject o, string name)
        {
            var manager = o.Child("Manager").Add(new Survivor());
            // The manager is passed as the owner of the handler, which ties the handler to that
            // object.
            manager._OnValue.To(manager, (_, value) => heard.Add($"{name} {value}"));
            manager._OnPair.To(manager, (_, _, _) => heard.Add($"{name} pair"));
        }

        _stage.Show(o => Build(o, "one"), "One");
        _stage.Show(o => Build(o, "two"), "Two");
        _stage.Show(o => Build(o, "three"), "Three");
        Survivor.Instance._OnValue.Raise(7);
        Survivor.Instance._OnPair.Raise(1, 2);

        // The survivor comes from scene "One" and keeps its own handlers. For _OnValue it also
        // calls those of the newest copy, so "three" is heard and "two" no more; _OnPair is not
        // passed on, so only "one" hears the pair.
        Assert.Equal(["one 7", "three 7", "one pair"], heard);
        Assert.Equal("ManagerDT", Survivor.Instance.Owner.Name);
        // Drops the handlers that came from the later scene; those of the survivor itself stay.
        Survivor.Instance.RemoveAllInvoke();
        heard.Clear();
        Survivor.Instance._OnValue.Raise(8);
        Assert.Equal(["one 8"], heard);
    }

    [Fact]
    public void A_survivor_does_not_keep_the_scene_that_it_came_with()
    {
        WeakReference left = null!;
        _stage.Show(
            o =>
            {
                var listener = o.Child("Listener").Add(new Manager());
                // The handler is static and gets its listener as an argument, so it holds no
                // reference of its own to the listener that could keep it alive.
                o.Child("Survivor").Add(new Survivor())._OnValue.To(listener, static (_, _) => { });
                left = new WeakReference(listener);
            },
            "One"
        );
        _stage.Show(static _ => { }, "Two");
        // After the change of scene only the survivor could still hold the listener, so the
        // collection must free it. The handler remains stored, as the count of 1 shows, and
        // raising the event with its listener gone must log no error.
        GC.Collect();
        Assert.False(left.IsAlive);
        Assert.Equal(1, Survivor.Instance._OnValue.StoredCount);
        Survivor.Instance._OnValue.Raise(1);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_copy_of_the_only_one_goes_at_once_and_the_first_hears_of_scenes()
    {
        Only copy = null!;
        _stage.Show(o => o.Child("Only").Add(new Only()), "One");
        var only = Only.Instance;
        _stage.Show(o => copy = o.Child("Only").Add(new Only()), "Two");
        // Unlike the plain kind, the copy is removed at once and nothing is logged.
        Assert.False(copy.Exists());
        Assert.Same(only, Only.Instance);
        // The first hears of its own scene too, and of the old scene's end before the new one's
        // beginning.
        Assert.Equal(["+One", "-One", "+Two"], only.Seen);
        Assert.Empty(_stage.Errors);
    }
}
