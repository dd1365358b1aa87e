/// <summary>Has all parts of one kind below do something, such as filling themselves anew.</summary>
public sealed class DynamicScrollElementRefresh : Component
{
    /// <summary>The kind's name.</summary>
    public string _component = "";

    /// <summary>What they are to do.</summary>
    public string _methodInfo = "";

    public void Refresh()
    {
        foreach (var part in Owner.FindAll<Component>())
            if (part.GetType().Name == _component)
                part.Send(_methodInfo);
    }
}
