namespace SlotModule;

/// <summary>
/// The last few of something. A new one takes the first free place, and later the last, from which all others move up.
/// </summary>
public sealed class HistoryRows<T> : Component
{
    readonly List<T> _shown = [];

    public required SceneObject[] Rows { get; init; }

    /// <summary>Writes an entry into its row.</summary>
    public required Action<SceneObject, T> Write { get; init; }

    /// <summary>What stands there now, the oldest first.</summary>
    public IReadOnlyList<T> Entries => _shown;

    public void Add(T entry)
    {
        if (_shown.Count == Rows.Length)
            _shown.RemoveAt(0);
        _shown.Add(entry);
        Refresh();
    }

    /// <summary>The oldest first; of more than there are rows for, the last ones.</summary>
    public void Show(IEnumerable<T> entries)
    {
        _shown.Clear();
        _shown.AddRange(entries.TakeLast(Rows.Length));
        Refresh();
    }

    public void Clear() => Show([]);

    /// <summary>Writes all rows anew.</summary>
    public void Refresh()
    {
        for (var i = 0; i < Rows.Length; i++)
        {
            Rows[i].Active = i < _shown.Count;
            if (i < _shown.Count)
                Write(Rows[i], _shown[i]);
        }
    }
}
