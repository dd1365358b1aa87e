using SkiaSharp;

namespace Zelk.Engine;

/// <summary>What the renderer and the pointer ask of each object in every frame, kept at hand.</summary>
public sealed partial class SceneObject
{
    internal readonly List<Visual> Visuals = [];

    internal List<Touchable>? Touchables { get; private set; }

    internal Group? Group { get; private set; }

    /// <summary>The rectangle as it is drawn: around the pivot, y down.</summary>
    internal SKRect Bounds => SKRect.Create(-_pivot.X * _size.X, (_pivot.Y - 1) * _size.Y, _size.X, _size.Y);

    /// <summary>How much of the object is seen, 0 to 1: its own animation, its group and everything above it counted in.</summary>
    public float Opacity =>
        !ActiveInTree ? 0 : Posture.Alpha * (Group is { Enabled: true } group ? group.Alpha : 1) * (Parent?.Opacity ?? 1);

    void Attached(Component component)
    {
        if (component is Visual visual)
            Visuals.Add(visual);
        if (component is Touchable touchable)
            (Touchables ??= []).Add(touchable);
        if (component is Group group)
            Group = group;
    }

    void Detached(Component component)
    {
        if (component is Visual visual)
            Visuals.Remove(visual);
        if (component is Touchable touchable)
            Touchables?.Remove(touchable);
        if (component == Group)
            Group = null;
    }
}
