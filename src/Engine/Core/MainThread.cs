using System.Collections.Concurrent;

namespace Zelk.Engine;

/// <summary>Hands work from other threads to the one thread that runs the game, in order of arrival.</summary>
public sealed class MainThread(LogStream log)
{
    readonly ConcurrentQueue<Action> _waiting = new();
    readonly AutoResetEvent _news = new(false);
    int _expected;

    /// <summary>Something is on its way from outside.</summary>
    public bool IsExpecting => Volatile.Read(ref _expected) > 0;

    /// <summary>Callable from any thread. The action runs at the start of the next frame.</summary>
    public void Post(Action action)
    {
        _waiting.Enqueue(action);
        _news.Set();
    }

    /// <summary>Something will come from outside; <see cref="Arrive"/> follows, whatever becomes of it.</summary>
    public void Expect() => Interlocked.Increment(ref _expected);

    public void Arrive()
    {
        Interlocked.Decrement(ref _expected);
        _news.Set();
    }

    internal bool WaitForNews(TimeSpan longest) => _news.WaitOne(longest);

    /// <returns>Whether there was anything.</returns>
    internal bool Drain()
    {
        var count = _waiting.Count;
        // Only what was there at the start: an action that posts again waits for the next frame.
        for (var left = count; left > 0 && _waiting.TryDequeue(out var action); left--)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                log.Exception(fault, "a completion failed");
            }
        }

        return count > 0;
    }
}
