namespace Zelk.PlayServer;

/// <summary>
/// The server's own time: the machine's as it was at the start, and from then on what really passes. So nothing jumps when somebody
/// sets the machine's clock, neither rounds and shoals here nor the game beside it. Put forward, all that falls due on the way
/// happens at once.
/// </summary>
public sealed class ServerClock : TimeProvider
{
    /// <summary>A machine whose clock has lost its battery begins with 1970 again, and no week or season is counted before that.</summary>
    static readonly DateTimeOffset Earliest = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly TimeProvider _machine;
    readonly DateTimeOffset _start;
    readonly long _mark;
    long _ahead;

    internal ServerClock(TimeProvider machine)
    {
        (_machine, _start, _mark) = (machine, machine.GetUtcNow(), machine.GetTimestamp());
        if (_start < Earliest)
            _start = Earliest;
    }

    internal event Action? Moved;

    public DateTimeOffset Now => _start + _machine.GetElapsedTime(_mark) + TimeSpan.FromTicks(Interlocked.Read(ref _ahead));

    public override long TimestampFrequency => _machine.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => Now;

    public override long GetTimestamp() => _machine.GetTimestamp();

    public void Advance(TimeSpan time)
    {
        Interlocked.Add(ref _ahead, time.Ticks);
        Moved?.Invoke();
    }
}
