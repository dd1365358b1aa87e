using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Changes how an object and all below it are drawn.</summary>
public sealed class Group : Component
{
    SKRoundRect? _round;

    /// <summary>Opacity of the whole group, 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The colours of all that is inside are multiplied by this.</summary>
    public SKColorF Tint { get; set; } = Tints.White;

    /// <summary>Hides what reaches out of the object's rectangle.</summary>
    public bool Clips { get; set; }

    /// <summary>Corner radius of the clipping.</summary>
    public float Rounding { get; set; }

    /// <summary>
    /// Set, the group is drawn above everything of a lower number, wherever it stands in the scene, and is not clipped
    /// by what is above it in the tree.
    /// </summary>
    public int? Layer { get; set; }

    /// <summary>While the group is fully opaque, nothing of a lower layer can be seen, and nothing of it is drawn.</summary>
    public bool Covers { get; set; }

    /// <summary>Whether the pointer reaches what is inside.</summary>
    public bool Touchable { get; set; } = true;

    internal bool HidesBelow => Covers && Enabled && Alpha >= 1 && Owner.ActiveInTree;

    protected internal override void Created() => World.Renderer.Covers.Add(this);

    protected internal override void Destroyed() => World.Renderer.Covers.Remove(this);

    internal void Clip(SKCanvas canvas)
    {
        if (Rounding <= 0)
        {
            canvas.ClipRect(Owner.Bounds, antialias: true);
            return;
        }

        _round ??= new SKRoundRect();
        _round.SetRect(Owner.Bounds, Rounding, Rounding);
        canvas.ClipRoundRect(_round, antialias: true);
    }
}
