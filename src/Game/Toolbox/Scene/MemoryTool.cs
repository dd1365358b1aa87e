/// <summary>Gives back what nothing uses any more, such as the pictures of a scene that has ended.</summary>
public static class MemoryTool
{
    /// <summary>The player waits for this at each change of scene: what has been found to be unused goes back beside the game.</summary>
    public static void FreeMemory()
    {
        AudioClip.ForgetUnused();
        SpriteCache.ForgetUnused(GC.Collect);
    }
}
