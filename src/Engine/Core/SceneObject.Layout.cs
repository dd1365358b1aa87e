namespace Zelk.Engine;

/// <summary>Tells layouts when there is something for them to do.</summary>
public sealed partial class SceneObject
{
    /// <summary>Goes up with every change that the layouts on this object go by.</summary>
    internal int LayoutVersion { get; set; }

    /// <summary>
    /// Brings every layout on the object and below it up to date now, the innermost first, so that sizes can be read at
    /// once. Otherwise they follow before the frame is drawn.
    /// </summary>
    public void Arrange()
    {
        for (var pass = 0; pass < Life.LayoutPasses && ArrangeOnce(); pass++) { }
    }

    bool ArrangeOnce()
    {
        var hasWorked = false;
        foreach (var child in _children)
            hasWorked |= child._active && child.ArrangeOnce();
        foreach (var component in _components)
            hasWorked |= component.Enabled && component is IArranged layout && layout.Arrange();
        return hasWorked;
    }

    /// <summary>The object has changed in a way that matters to its own layouts and to its parent's.</summary>
    public void AskForLayout()
    {
        LayoutVersion++;
        if (Parent is { } parent)
            parent.LayoutVersion++;
    }
}
