namespace Zelk.PlayServer;

/// <summary>Chance of which one thing is settled: what lies in the first window that is drawn with it.</summary>
sealed class OrderedChance(int seed, int[] window) : Random(seed)
{
    int[]? _window = window;

    public bool IsTaken => _window is null;

    /// <summary>The reels that turn after that are free.</summary>
    public int[]? TakeWindow()
    {
        (var taken, _window) = (_window, null);
        return taken;
    }
}
