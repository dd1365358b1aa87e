namespace Zelk.PlayServer;

/// <summary>How often somebody has tried something of late. Some time after the last try all are forgotten.</summary>
sealed record Tries : IKept
{
    public static string KeptAs => "Tries";

    public int Count { get; init; }

    public long Until { get; init; }

    /// <summary>How long they are remembered.</summary>
    public int Seconds { get; init; }

    public static Tries Load(Turn turn, string owner) =>
        turn.Store.Load<Tries>(owner) is var tries && turn.Left(tries.Until, tries.Seconds) > 0 ? tries : new Tries();

    public void Add(Turn turn, string owner, int seconds) =>
        turn.Store.Save(
            owner,
            new Tries
            {
                Count = Count + 1,
                Until = turn.Now + seconds,
                Seconds = seconds,
            }
        );
}
