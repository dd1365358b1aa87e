namespace Zelk.PlayServer;

/// <summary>The server's own time. Put forward, all that falls due on the way happens at once.</summary>
public sealed class ServerClock
{
    long _ahead;

    internal event Action? Moved;

    public DateTimeOffset Now => DateTimeOffset.UtcNow + TimeSpan.FromTicks(Interlocked.Read(ref _ahead));

    public void Advance(TimeSpan time)
    {
        Interlocked.Add(ref _ahead, time.Ticks);
        Moved?.Invoke();
    }
}
