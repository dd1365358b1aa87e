using System.Collections.Concurrent;

namespace Zelk.Engine;

/// <summary>Hands work from other threads to the one thread that runs the game, in order of arrival.</summary>
public sealed class MainThread(LogStream log)
{
    readonly ConcurrentQueue<Action> _waiting = new();

    /// <summary>Callable from any thread. The action runs at the start of the next frame.</summary>
    public void Post(Action action) => _waiting.Enqueue(action);

    internal void Drain()
    {
        // Only what was there at the start: an action that posts again waits for the next frame.
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var action); left--)
        {
            try { action(); }
            catch (Exception fault) { log.Exception(fault, "a completion failed"); }
        }
    }
}
