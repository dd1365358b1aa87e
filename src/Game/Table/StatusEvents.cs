namespace BetGameModule;

/// <summary>What happens when a status begins, whenever it is set, and when it ends.</summary>
public class EventsOf<T>
{
    public required T Status { get; init; }

    public readonly SceneEvent EnterEvent = new(),
        DoEvent = new(),
        ExitEvent = new();
}

public sealed class TableStatusEvent : EventsOf<TableStatus>;

public sealed class PlayerStatusEvent : EventsOf<PlayerStatus>;

/// <summary>
/// The statuses of a table or a seat that mean something in its scene. One is there as soon as it is asked for.
/// </summary>
public sealed class StatusEvents<T, TEvent>(Func<T, TEvent> make)
    where T : struct, Enum
    where TEvent : EventsOf<T>
{
    readonly List<TEvent> _all = [];

    public TEvent this[T status]
    {
        get
        {
            if (Find(status) is { } found)
                return found;
            _all.Add(make(status));
            return _all[^1];
        }
    }

    public TEvent? Find(T status) => _all.Find(entry => EqualityComparer<T>.Default.Equals(entry.Status, status));

    /// <param name="store">Tables store before the old status ends, seats after it.</param>
    public void Change(T old, T next, Action<T> store, bool storesFirst)
    {
        var before = Find(old);
        if (EqualityComparer<T>.Default.Equals(old, next))
        {
            before?.DoEvent.Raise();
            return;
        }

        if (storesFirst)
            store(next);
        before?.ExitEvent.Raise();
        if (!storesFirst)
            store(next);
        var now = Find(next);
        now?.EnterEvent.Raise();
        now?.DoEvent.Raise();
    }
}

static class StatusWords
{
    /// <summary>In whatever letters it is written. A word that is no status is the first one.</summary>
    public static T Read<T>(string text)
        where T : struct, Enum => Array.Find(Enum.GetValues<T>(), status => $"{status}".Equals(text, StringComparison.OrdinalIgnoreCase));
}
