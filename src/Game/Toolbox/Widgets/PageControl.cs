/// <summary>Pages of which one is open, each with a tab of its own. A page is built when it is opened for the first time.</summary>
public sealed class PageControl : Component
{
    readonly Dictionary<int, SceneObject> _built = [];

    public required Toggle[] Tabs { get; init; }

    public required Func<int, SceneObject> Build { get; init; }

    public int CurrentIndex { get; private set; }

    public void OpenButtonByIndex(int index)
    {
        Tabs[index].IsOn = true;
        ButtonClickAndRunEvent(index);
    }

    public void ButtonClickAndRunEvent(int index)
    {
        if (_built.TryGetValue(CurrentIndex, out var last))
            last.Active = false;
        CurrentIndex = index;
        if (_built.TryGetValue(index, out var page))
            page.Active = true;
        else
            _built[index] = Build(index);
    }
}
