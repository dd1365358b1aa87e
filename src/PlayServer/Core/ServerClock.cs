namespace Zelk.PlayServer;

/// <summary>
/// The server's own time. It never goes back while the server runs, whatever becomes of the machine's clock: rounds, shoals and
/// shots go by it, and so does the game beside it. Put forward, all that falls due on the way happens at once.
/// </summary>
public sealed class ServerClock : TimeProvider
{
    readonly TimeProvider _machine;
    readonly Lock _gate = new();
    DateTimeOffset _last;
    long _mark;
    TimeSpan _ahead;

    internal ServerClock(TimeProvider machine)
    {
        _machine = machine;
        (_last, _mark) = (machine.GetUtcNow(), machine.GetTimestamp());
    }

    internal event Action? Moved;

    public DateTimeOffset Now
    {
        get
        {
            lock (_gate)
            {
                var (told, mark) = (_machine.GetUtcNow(), _machine.GetTimestamp());
                var steady = _last + _machine.GetElapsedTime(_mark, mark);
                (_last, _mark) = (told > steady ? told : steady, mark);
                return _last + _ahead;
            }
        }
    }

    public override DateTimeOffset GetUtcNow() => Now;

    public void Advance(TimeSpan time)
    {
        lock (_gate)
            _ahead += time;
        Moved?.Invoke();
    }
}
