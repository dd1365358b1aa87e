/// <summary>Has all parts of one kind below do something, such as filling themselves anew.</summary>
public sealed class DynamicScrollElementRefresh : Component
{
    /// <summary>The kind's name.</summary>
    public string _component = "";

    /// <summary>What they are to do.</summary>
    public string _methodInfo = "";

    /// <summary>Whatever they want to be told with it is left empty. One that fails keeps none of the others from it.</summary>
    public void Refresh()
    {
        var all = new SceneEvent();
        foreach (var part in Owner.FindAll<Component>())
            if (part.GetType().Name == _component && Array.Find(part.GetType().GetMethods(), m => m.Name == _methodInfo) is { } method)
                all.Add(() => method.Invoke(part, new object?[method.GetParameters().Length]));
        all.Raise();
    }
}
