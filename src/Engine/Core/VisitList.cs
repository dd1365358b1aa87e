namespace Zelk.Engine;

/// <summary>A list that may be changed while it is walked: what leaves is skipped at once, what joins waits for the next walk.</summary>
sealed class VisitList<T>
    where T : class
{
    readonly List<T?> _items = [];
    readonly Dictionary<T, int> _places = new(ReferenceEqualityComparer.Instance);
    bool _hasHoles;

    public T? this[int index] => _items[index];

    public void Add(T item)
    {
        if (!_places.TryAdd(item, _items.Count))
            return;
        _items.Add(item);
    }

    public void Remove(T item)
    {
        if (!_places.Remove(item, out var place))
            return;
        _items[place] = null;
        _hasHoles = true;
    }

    public int Begin() => _items.Count;

    public void End()
    {
        if (!_hasHoles)
            return;
        _hasHoles = false;
        var next = 0;
        for (var i = 0; i < _items.Count; i++)
        {
            if (_items[i] is not { } item)
                continue;
            _places[item] = next;
            _items[next++] = item;
        }

        _items.RemoveRange(next, _items.Count - next);
    }
}
