using System.Numerics;

namespace Zelk.Engine;

/// <summary>A knob in a groove that shows, and sets, which part of something is seen. 0 is the top or left.</summary>
public sealed class Scrollbar : Touchable
{
    float _value,
        _part,
        _grip;

    public required SceneObject Knob { get; init; }

    public bool Upright { get; init; } = true;

    /// <summary>Raised when the player moves the knob.</summary>
    public SceneEvent<float> OnMove { get; } = new();

    public override bool TakesDrag => true;

    /// <param name="value">0 to 1.</param>
    /// <param name="part">The share of the whole that can be seen; all of it hides the knob.</param>
    public void Show(float value, float part)
    {
        (value, part) = (Math.Clamp(value, 0, 1), Math.Clamp(part, 0.08f, 1));
        if (value == _value && part == _part)
            return;
        (_value, _part) = (value, part);
        Knob.Active = part < 1;
        var start = value * (1 - part);
        Knob.Pivot = new Vector2(0.5f);
        Knob.AnchorMin = Upright ? new Vector2(0, 1 - start - part) : new Vector2(start, 0);
        Knob.AnchorMax = Upright ? new Vector2(1, 1 - start) : new Vector2(start + part, 1);
        Knob.AnchoredPosition = Knob.SizeDelta = Vector2.Zero;
    }

    protected internal override void PointerDown(Vector2 point)
    {
        // The knob stays where it was gripped; beside it, its middle comes to the pointer.
        _grip = Along(point) - _value * (1 - _part);
        if (_grip >= 0 && _grip <= _part)
            return;
        _grip = _part / 2;
        Move(point);
    }

    protected internal override void Drag(Vector2 point, Vector2 delta) => Move(point);

    void Move(Vector2 point)
    {
        if (_part < 1)
            OnMove.Raise(Math.Clamp((Along(point) - _grip) / (1 - _part), 0, 1));
    }

    float Along(Vector2 point)
    {
        var own = Owner.ToLocal(new Vector3(point, 0));
        var rect = Owner.Rect;
        return Upright ? 1 - (own.Y - rect.Y) / rect.W : (own.X - rect.X) / rect.Z;
    }
}
