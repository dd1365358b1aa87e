/// <summary>Gives back what nothing uses any more, such as the pictures of a scene that has ended.</summary>
public static class MemoryTool
{
    public static void FreeMemory()
    {
        AudioClip.ForgetUnused();
        SpriteCache.ForgetUnused(GC.Collect);
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }
}
