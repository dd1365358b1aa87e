using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// A component that the pointer reaches. The topmost one under the pointer gets it, whatever lies below; a plain one
/// only keeps it from going through.
/// </summary>
public class Touchable : Component
{
    /// <summary>Set, only where this picture is not transparent does the pointer count.</summary>
    public Image? OnlyWhereSeen { get; set; }

    /// <summary>Whether a drag that starts here, or on something inside, is this component's.</summary>
    public virtual bool TakesDrag => false;

    public virtual bool TakesWheel => false;

    protected internal virtual void PointerDown(Vector2 point) { }

    protected internal virtual void PointerUp(Vector2 point) { }

    /// <summary>Pressed and released on the same object, with no drag between.</summary>
    protected internal virtual void PointerClick(Vector2 point) { }

    protected internal virtual void PointerEnter() { }

    protected internal virtual void PointerExit() { }

    protected internal virtual void DragBegin(Vector2 point) { }

    protected internal virtual void Drag(Vector2 point, Vector2 delta) { }

    protected internal virtual void DragEnd(Vector2 point) { }

    /// <summary>Something dragged was let go here.</summary>
    protected internal virtual void Dropped(Touchable item) { }

    protected internal virtual void Wheel(Vector2 turn) { }

    internal bool Contains(Vector2 point)
    {
        if (!Owner.Contains(point)) return false;
        if (OnlyWhereSeen is not { Sprite: { } sprite }) return true;
        var own = Owner.ToLocal(new Vector3(point, 0));
        var rect = Owner.Rect;
        return sprite.IsOpaqueAt((own.X - rect.X) / rect.Z, 1 - (own.Y - rect.Y) / rect.W);
    }
}

/// <summary>Turns what the pointer does on its object into events.</summary>
public sealed class PointerEvents : Touchable
{
    public SceneEvent<Vector2> OnDown { get; } = new();

    public SceneEvent<Vector2> OnUp { get; } = new();

    public SceneEvent<Vector2> OnClick { get; } = new();

    public SceneEvent OnEnter { get; } = new();

    public SceneEvent OnExit { get; } = new();

    public SceneEvent<Vector2> OnDragBegin { get; } = new();

    /// <summary>Where the pointer is, and how far it came.</summary>
    public SceneEvent<Vector2, Vector2> OnDrag { get; } = new();

    public SceneEvent<Vector2> OnDragEnd { get; } = new();

    public SceneEvent<Touchable> OnDrop { get; } = new();

    /// <summary>Takes drags only when somebody listens to them.</summary>
    public bool Draggable { get; set; }

    public override bool TakesDrag => Draggable;

    protected internal override void PointerDown(Vector2 point) => OnDown.Raise(point);

    protected internal override void PointerUp(Vector2 point) => OnUp.Raise(point);

    protected internal override void PointerClick(Vector2 point) => OnClick.Raise(point);

    protected internal override void PointerEnter() => OnEnter.Raise();

    protected internal override void PointerExit() => OnExit.Raise();

    protected internal override void DragBegin(Vector2 point) => OnDragBegin.Raise(point);

    protected internal override void Drag(Vector2 point, Vector2 delta) => OnDrag.Raise(point, delta);

    protected internal override void DragEnd(Vector2 point) => OnDragEnd.Raise(point);

    protected internal override void Dropped(Touchable item) => OnDrop.Raise(item);
}
