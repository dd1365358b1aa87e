/*
 * Keeps a number between two ends and shows it with a knob and a fill. Set turns a press or drag
 * into a share of the object's length and writes it to Value, which rounds, has Follow place the
 * knob and raises OnChange. Changing Min or Max also calls Follow, but raises nothing, even if
 * Value shifts with them.
 */
using System.Numerics;

namespace Zelk.Engine;

/// <summary>A value between two ends, set by dragging a knob along the object.</summary>
public sealed class Slider : Touchable
{
    /// <summary>
    /// Kept unclamped: 5 under a Max of 3 reads as 3, and as 5 again once Max is 10.
    /// </summary>
    float _value;

    /// <summary>The value stays within the ends, wherever they go.</summary>
    public float Min
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    } = 1;

    public bool WholeNumbers { get; set; }

    public bool Upright { get; set; }

    public SceneObject? Knob { get; init; }

    /// <summary>Filled up to the value.</summary>
    public Image? Fill { get; init; }

    public SceneEvent<float> OnChange { get; } = new();

    public float Value
    {
        get => Math.Max(Min, Math.Min(_value, Max));
        set
        {
            var old = Value;
            // Halves go to the even number, so 12.5 becomes 12. Clamping comes after, so an end
            // that is not whole can still be reached.
            _value = WholeNumbers ? MathF.Round(value) : value;
            if (Value == old)
                return;
            Follow();
            OnChange.Raise(Value);
        }
    }

    /// <summary>The value as a share of its range.</summary>
    public float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;

    public override bool TakesDrag => true;

    protected internal override bool Follows(Vector2 way) => Upright == (Math.Abs(way.Y) > Math.Abs(way.X));

    /// <summary>
    /// Ends and value may have been set before Knob and Fill were, and Follow passes over what is
    /// null.
    /// </summary>
    protected internal override void Created() => Follow();

    protected internal override void PointerDown(Vector2 point) => Set(point);

    protected internal override void Drag(Vector2 point, Vector2 delta) => Set(point);

    void Set(Vector2 point)
    {
        var own = Owner.ToLocal(new Vector3(point, 0));
        var rect = Owner.Rect;
        var share = Upright ? (own.Y - rect.Y) / rect.W : (own.X - rect.X) / rect.Z;
        Value = Min + Math.Clamp(share, 0, 1) * (Max - Min);
    }

    void Follow()
    {
        if (Fill is not null)
            Fill.FillAmount = Share;
        if (Knob is null)
            return;
        Knob.AnchorMin = Knob.AnchorMax = Upright ? new Vector2(0.5f, Share) : new Vector2(Share, 0.5f);
        Knob.AnchoredPosition = Vector2.Zero;
    }
}
