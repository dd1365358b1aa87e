/// <summary>Learns how high a row is, by filling one before it is seen.</summary>
public sealed class DynamicScrollElementManager : Component
{
    public required Pool _elementPrefab { get; init; }

    public required SceneObject _root { get; init; }

    public required ScrollRectContentTool ScrollRectContentTool { get; init; }

    /// <summary>For whoever fills a row by what is new, and not by its number.</summary>
    public readonly DynamicScrollElementEvent _OnDynamicScrollElementEvent = new();

    public void Initialize() => Measure(static _ => { });

    public void Initialize(int index) => Measure(row => row.Index = index);

    void Measure(Action<DynamicScrollElement> number)
    {
        var row = _elementPrefab.Spawn(_root).Get<DynamicScrollElement>()!;
        number(row);
        _OnDynamicScrollElementEvent.Raise(row);
        var height = row.GetObjectVec2().Y;
        ScrollRectContentTool.UpdateElement(new ScrollElementInfo { height = height });
        ScrollRectContentTool.AddContentRect(height);
        row.Owner.Despawn();
    }
}
