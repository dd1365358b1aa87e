static class Waste
{
    /// <summary>
    /// The bytes that a piece of work allocates each time. The least of several rounds counts: while the runtime compiles a method
    /// better, it may leave some of its own in one of them.
    /// </summary>
    public static long Of(Action round, int rounds = 4)
    {
        var least = long.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
