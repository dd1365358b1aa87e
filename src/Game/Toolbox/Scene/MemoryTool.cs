using System.Threading.Tasks;

/// <summary>Gives back what nothing uses any more, such as the pictures of a scene that has ended.</summary>
public static class MemoryTool
{
    static readonly Lock Gate = new();
    static System.Threading.Tasks.Task _freeing = System.Threading.Tasks.Task.CompletedTask;
    static bool _isAsked;

    /// <summary>Beside the game: this is asked for at each change of scene, while the player waits for the next one.</summary>
    public static System.Threading.Tasks.Task FreeMemory()
    {
        AudioClip.ForgetUnused();
        lock (Gate)
        {
            // What has not begun will find what is unused by now, too.
            if (!_isAsked)
                _freeing = _freeing.ContinueWith(static _ => Free(), TaskScheduler.Default);
            _isAsked = true;
            return _freeing;
        }
    }

    static void Free()
    {
        lock (Gate)
            _isAsked = false;
        SpriteCache.ForgetUnused(Collect);
        // Pictures give back their pixels now, and only then are they gone themselves.
        GC.WaitForPendingFinalizers();
        Collect();
    }

    /// <summary>The game goes on meanwhile, but for moments.</summary>
    static void Collect()
    {
        var last = GC.GetGCMemoryInfo(GCKind.Background).Index;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        SpinWait.SpinUntil(() => GC.GetGCMemoryInfo(GCKind.Background).Index != last, Longest);
    }

    /// <summary>Where the runtime can't collect beside the game, it has done so already.</summary>
    static readonly TimeSpan Longest = TimeSpan.FromSeconds(1);
}
