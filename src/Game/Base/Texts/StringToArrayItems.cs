public class DoubleFloatEvent : SceneEvent<double, float>;

/// <summary>Splits a text and shows each part as an item of its own.</summary>
public sealed class StringToArrayItems : Component
{
    public string _splitKey = ",";

    /// <summary>Makes the items; each has a <see cref="TextFormator"/>.</summary>
    public Pool? _sampleItem;

    public SceneObject? _root;
    public readonly SceneEvent _SettedString = new();

    readonly List<SceneObject> _items = [];
    string _originString = "";

    public void SetString(string content)
    {
        if (content == _originString)
            return;
        DespawnItems();
        _originString = content;
        foreach (var part in content.Split(_splitKey, StringSplitOptions.RemoveEmptyEntries))
        {
            var item = _sampleItem!.Spawn(_root);
            item.Get<TextFormator>()!.String = part;
            _items.Add(item);
        }

        _SettedString.Raise();
    }

    public void DespawnItems()
    {
        foreach (var item in _items)
            item.Despawn();
        _items.Clear();
    }
}
