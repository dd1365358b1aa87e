using System.Numerics;

namespace Zelk.Engine;

/// <summary>Turns what the pointer does on its object into events.</summary>
public sealed class TouchEvents : Touchable, IFrame
{
    double _pressedAt = double.PositiveInfinity;
    bool _wasHeld;

    public SceneEvent<Vector2> OnDown { get; } = new();

    public SceneEvent<Vector2> OnUp { get; } = new();

    public SceneEvent<Vector2> OnClick { get; } = new();

    /// <summary>A press has lasted for <see cref="HoldTime"/>. It is no click then.</summary>
    public SceneEvent OnHold { get; } = new();

    public SceneEvent OnEnter { get; } = new();

    public SceneEvent OnExit { get; } = new();

    public SceneEvent<Vector2> OnDragBegin { get; } = new();

    /// <summary>Where the pointer is, and how far it came.</summary>
    public SceneEvent<Vector2, Vector2> OnDrag { get; } = new();

    public SceneEvent<Vector2> OnDragEnd { get; } = new();

    public SceneEvent<Touchable> OnDrop { get; } = new();

    public bool Draggable { get; set; }

    /// <summary>In real seconds; 0 for no holding.</summary>
    public double HoldTime { get; set; }

    /// <summary>The keys come here, too, and enter presses it as a tap would.</summary>
    public bool HearsKeys { get; set; }

    public override bool TakesDrag => Draggable;

    public override bool TakesFocus => HearsKeys;

    public void EachFrame()
    {
        if (HoldTime <= 0 || Clock.Real - _pressedAt < HoldTime)
            return;
        _pressedAt = double.PositiveInfinity;
        _wasHeld = true;
        OnHold.Raise();
    }

    protected internal override void PointerDown(Vector2 point)
    {
        (_pressedAt, _wasHeld) = (Clock.Real, false);
        OnDown.Raise(point);
    }

    protected internal override void PointerUp(Vector2 point)
    {
        _pressedAt = double.PositiveInfinity;
        OnUp.Raise(point);
    }

    protected internal override void PointerClick(Vector2 point)
    {
        if (!_wasHeld)
            OnClick.Raise(point);
    }

    protected internal override void PointerEnter() => OnEnter.Raise();

    protected internal override void PointerExit()
    {
        _pressedAt = double.PositiveInfinity;
        OnExit.Raise();
    }

    protected internal override void DragBegin(Vector2 point)
    {
        _pressedAt = double.PositiveInfinity;
        OnDragBegin.Raise(point);
    }

    protected internal override void Drag(Vector2 point, Vector2 delta) => OnDrag.Raise(point, delta);

    protected internal override void DragEnd(Vector2 point) => OnDragEnd.Raise(point);

    protected internal override void Dropped(Touchable item) => OnDrop.Raise(item);
}
