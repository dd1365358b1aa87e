/*
 * Loads scenes and travels between them to find those that fail to build, that disturb a running
 * game, or that stay in memory. The first test loads by name whatever the world lists, the second
 * rehearses the ways on a thread of its own, and the third keeps weak references to the roots of
 * scenes and looks which survive a collection.
 */
using Zelk.App;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>No scene is left out, also none that a later title brings.</summary>
public sealed class EverySceneTests
{
    [Fact]
    public void Every_scene_can_be_built_and_none_of_its_parts_fails_at_the_start()
    {
        using var evening = new Evening();
        evening.WaitFor("Play now");
        evening.Stage.PreparesPictures = true;
        // Faults are gathered instead of asserted in the loop, so one run names all scenes that
        // fail.
        var failed = new List<string>();
        foreach (var name in evening.Stage.World.Scenes.Names)
        {
            // The stage's errors pile up over the whole test. The count before the load lets Skip
            // pick out those that belong to this scene.
            var errors = evening.Stage.Errors.Count;
            var load = evening.Stage.World.Scenes.Load(name);
            evening.WaitFor(name, () => load.IsDone);
            evening.Stage.Run(0.5);
            if (load.Fault is { } fault)
                failed.Add($"{name}: {fault}");
            failed.AddRange(evening.Stage.Errors.Skip(errors).Select(error => $"{name}: {error}"));
        }

        Assert.True(failed.Count == 0, string.Join("\n", failed));
    }

    [Fact]
    public void The_ways_to_the_games_are_rehearsed_without_a_fault_and_without_a_question_while_the_game_goes_them_itself()
    {
        using var evening = new Evening();
        evening.EnterLobby();
        // NextId uses up a number with each call. If it gives 7 here and 8 after the rehearsal, no
        // request was numbered in between.
        var (world, faults, calls) = (evening.Stage.World, new List<LogEntry>(), RpcRequester.NextId());
        Rehearse().Join();
        Assert.Equal(calls + 1, RpcRequester.NextId());

        var rehearsal = Rehearse();
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        // The list of faults has no lock, so it is read after the thread has ended. The first
        // rehearsal was joined for the same reason before the second began to add.
        rehearsal.Join();
        Assert.Empty(faults);
        Assert.Empty(evening.Stage.Errors);

        Thread Rehearse()
        {
            var thread = new Thread(() => faults.AddRange(world.Rehearse(SceneFeatures.AddTo, Rehearsal.Ways)));
            thread.Start();
            return thread;
        }
    }

    /// <summary>One that was kept would keep all its pictures, and the next one with them.</summary>
    [Fact]
    public void None_that_was_left_stays_in_memory()
    {
        using var evening = new Evening();
        var left = Travel(evening);
        // Frames run before each collection so that the world can let go of what it still holds,
        // and finalizers may free more for the next round.
        for (var i = 0; i < 3; i++)
        {
            evening.Stage.Run(0.2);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }

        // The very first lives on with the managers that it brought.
        Assert.Equal(["Lobby"], left.Skip(1).Where(static scene => scene.Root.TryGetTarget(out _)).Select(static scene => scene.Name));
    }

    /// <summary>
    /// Must not be inlined: its locals could then live on in the caller's frame and keep a scene
    /// alive that is really free.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static List<(string Name, WeakReference<SceneObject> Root)> Travel(Evening evening)
    {
        var seen = new List<(string, WeakReference<SceneObject>)>();
        evening.Stage.World.Scenes.Loaded.Add((scene, _) => seen.Add((scene.Name, new(scene.Root))));
        evening.EnterLobby();
        // Going twice leaves behind a lobby and a machine that were loaded on the way, not just
        // the first ones.
        for (var i = 0; i < 2; i++)
        {
            evening.EnterHall().Press("05");
            evening.WaitForScene("Dunmora_MainGame");
            CallerProxy.Instance.Analysis("/lobby");
            evening.Press("Just leave");
            evening.WaitForScene("Lobby");
        }

        return seen;
    }
}
