/*
 * Sizes its object to a Label, or to an Image where there is no Label, whenever the layout version
 * has changed; a side that isn't switched on keeps its size.
 */
using System.Numerics;

namespace Zelk.Engine;

/// <summary>Gives its object the size that its text wants, or else its picture.</summary>
public sealed class Fitter : Arranger
{
    public bool Width
    {
        get;
        set => Set(ref field, value);
    }

    public bool Height
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Added to what is wanted.</summary>
    public Vector2 Extra
    {
        get;
        set => Set(ref field, value);
    }

    public float LargestWidth
    {
        get;
        set => Set(ref field, value);
    } = float.PositiveInfinity;

    protected override void Arrange()
    {
        var content = (ISized?)Get<Label>() ?? Get<Image>();
        if (content is null)
            return;
        // A limit of 0 lets the content be as wide as it likes. With LargestWidth 300 and Extra.X
        // 20 it is asked to fit 280.
        var limit = Width ? (float.IsFinite(LargestWidth) ? LargestWidth - Extra.X : 0) : Owner.Size.X - Extra.X;
        var wanted = content.Wanted(limit) + Extra;
        var size = new Vector2(Width ? Math.Min(wanted.X, LargestWidth) : Owner.Size.X, Height ? wanted.Y : Owner.Size.Y);
        if (size != Owner.Size)
            Owner.Size = size;
    }
}
