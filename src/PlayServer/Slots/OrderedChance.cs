namespace Zelk.PlayServer;

/// <summary>Chance of which one thing is settled: what lies in the first window that is drawn with it.</summary>
/// <param name="window">By cell; 0 leaves it to the reels.</param>
sealed class OrderedChance(int seed, int[] window) : Random(seed)
{
    public bool IsTaken { get; private set; }

    /// <summary>Lays it over what the reels have brought. Those that turn after that are free.</summary>
    public int[] Lay(int[] drawn)
    {
        if (IsTaken)
            return drawn;
        IsTaken = true;
        return [.. drawn.Zip(window, static (fallen, ordered) => ordered > 0 ? ordered : fallen)];
    }
}
