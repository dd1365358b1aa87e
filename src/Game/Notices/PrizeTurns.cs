/// <summary>
/// Windows that tell what a player has got come one after the other. An answer that was long on its way waits until he has read what
/// another one has brought.
/// </summary>
public sealed class PrizeTurns : Component, IFrame
{
    /// <summary>Whoever presses twice to close one doesn't close the next with it.</summary>
    const double Pause = 0.35;

    readonly Queue<(SceneObject Window, Action Open)> _waiting = new();
    SceneObject? _read;
    double _closed;

    bool IsRead => _read is { ActiveInTree: true };

    /// <summary>What follows at once from the window that was just closed has its turn before all that wait.</summary>
    public static void Take(SceneObject window, Action open)
    {
        var scene = window.Root;
        var turns = scene.Get<PrizeTurns>() ?? scene.Add(new PrizeTurns());
        if (turns.IsRead)
            turns._waiting.Enqueue((window, open));
        else
            turns.Open(window, open);
    }

    public void EachFrame()
    {
        if (IsRead)
            _closed = Clock.Real;
        else if (Clock.Real > _closed + Pause && _waiting.TryDequeue(out var next))
            Open(next.Window, next.Open);
    }

    void Open(SceneObject window, Action open)
    {
        _read = window;
        open();
    }
}
