using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// A component that the pointer reaches. The topmost object under the pointer gets it, whatever lies below, and tells all
/// of its touchables. A plain one only keeps the pointer from going through.
/// </summary>
public class Touchable : Component
{
    /// <summary>Set, the pointer counts only where this picture can be seen.</summary>
    public Image? OnlyWhereSeen { get; set; }

    /// <summary>How opaque that is, 0 to 1.</summary>
    public float SeenFrom { get; set; } = 0.1f;

    /// <summary>Whether a drag that starts here, or on something inside, is this component's.</summary>
    public virtual bool TakesDrag => false;

    public virtual bool TakesWheel => false;

    public virtual bool TakesFocus => false;

    /// <summary>Whether drag or wheel go the component's way. The nearest one for which they do gets them.</summary>
    protected internal virtual bool Follows(Vector2 way) => true;

    protected internal virtual void PointerDown(Vector2 point) { }

    /// <summary>The press has ended, or has turned into somebody else's drag.</summary>
    protected internal virtual void PointerUp(Vector2 point) { }

    /// <summary>Pressed and released on the same object, with no drag between.</summary>
    protected internal virtual void PointerClick(Vector2 point) { }

    protected internal virtual void PointerEnter() { }

    protected internal virtual void PointerExit() { }

    /// <summary>Something here or inside was pressed; it may become this component's drag.</summary>
    protected internal virtual void DragPossible() { }

    protected internal virtual void DragBegin(Vector2 point) { }

    protected internal virtual void Drag(Vector2 point, Vector2 delta) { }

    protected internal virtual void DragEnd(Vector2 point) { }

    /// <summary>Something dragged was let go here.</summary>
    protected internal virtual void Dropped(Touchable item) { }

    protected internal virtual void Wheel(Vector2 turn) { }

    protected internal virtual void FocusGained() { }

    protected internal virtual void FocusLost() { }

    /// <summary>A key while the component has the focus; true keeps it from all others.</summary>
    protected internal virtual bool KeyDown(Key key, KeyModifiers modifiers) => false;

    protected internal virtual void TextEntered(string text) { }

    /// <summary>What an input method has not yet turned into text.</summary>
    protected internal virtual void TextComposed(string text) { }

    /// <summary>How far the component itself has shrunk its object, which must not take it from under the pointer.</summary>
    internal virtual float Give => 1;

    /// <param name="give">That of all components on the object.</param>
    internal bool Contains(Vector2 point, float give)
    {
        var own = Owner.ToLocal(new Vector3(point, 0)) * give;
        return Owner.HasInside(own) && OnlyWhereSeen?.IsSeenAt(new Vector2(own.X, own.Y), SeenFrom) != false;
    }
}
