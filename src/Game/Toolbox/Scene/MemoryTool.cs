/// <summary>Gives back what nothing uses any more, such as the pictures of a scene that has ended.</summary>
public static class MemoryTool
{
    /// <summary>The next scene is on its way, and needs the processor more.</summary>
    static readonly TimeSpan Arrival = TimeSpan.FromSeconds(0.5);

    /// <summary>Where the runtime can't collect beside the game, it has done so already.</summary>
    static readonly TimeSpan Longest = TimeSpan.FromSeconds(1);

    static readonly Lock Gate = new();
    static Task _freeing = Task.CompletedTask;
    static bool _isAsked;

    /// <summary>Beside the game: this is asked for at each change of scene, while the player waits for the next one.</summary>
    public static Task FreeMemory()
    {
        AudioClip.ForgetUnused();
        lock (Gate)
        {
            // From now on: what is painted for the next scene meanwhile is not yet used by anybody, and stays.
            SpriteCache.Loosen();
            if (!_isAsked)
                _freeing = FreeAfter(_freeing);
            _isAsked = true;
            return _freeing;
        }
    }

    static async Task FreeAfter(Task last)
    {
        await last.ConfigureAwait(false);
        await Task.Delay(Arrival).ConfigureAwait(false);
        lock (Gate)
            _isAsked = false;
        Collect();
        lock (Gate)
            // Another scene may have ended since: what that used is found out by the next round.
            if (!_isAsked)
                SpriteCache.KeepUsed();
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
}
