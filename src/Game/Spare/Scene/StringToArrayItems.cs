/// <summary>Splits a text into items of its own.</summary>
public sealed class StringToArrayItems : Component
{
    public required string _splitKey { get; init; }

    /// <summary>Makes an item, with a <see cref="TextFormator"/>.</summary>
    public required Pool _sampleItem { get; init; }

    public required SceneObject _root { get; init; }

    public readonly SceneEvent _SettedString = new();

    readonly List<TextFormator> _items = [];
    string _originString = "";

    public void SetString(string content)
    {
        // The text that was set last is ignored: no item is made anew and _SettedString stays
        // silent.
        if (content == _originString)
            return;
        DespawnItems();
        _originString = content;
        // Empty parts make no item: with "," as the key, "a,,b" gives two items, "a" and "b".
        foreach (var part in content.Split(_splitKey, StringSplitOptions.RemoveEmptyEntries))
        {
            var item = _sampleItem.Spawn(_root).Get<TextFormator>()!;
            item.String = part;
            _items.Add(item);
        }

        // Raised once all items are in place, so listeners meet the complete set.
        _SettedString.Raise();
    }

    public void DespawnItems()
    {
        foreach (var item in _items)
            item.Owner.Despawn();
        // Forgets the items given back, so that the next call does not despawn them a second time.
        _items.Clear();
    }
}
