using System.Numerics;

namespace Zelk.Engine;

/// <summary>Knows how much room it would like.</summary>
public interface ISized
{
    /// <param name="width">The width there is, or 0 for any.</param>
    Vector2 Wanted(float width = 0);
}

/// <summary>Asked in the layout phase of each frame, the deepest objects first.</summary>
interface IArranged
{
    /// <summary>Whether there was anything to do.</summary>
    bool Arrange();
}

/// <summary>Arranges anew when something has changed that it goes by, and leaves alone what is moved in between.</summary>
public abstract class Arranger : Component, IArranged
{
    int _seen = -1;

    bool IArranged.Arrange()
    {
        if (_seen == Owner.LayoutVersion)
            return false;
        _seen = Owner.LayoutVersion;
        Arrange();
        return true;
    }

    protected abstract void Arrange();

    protected void Set<T>(ref T field, T value)
    {
        field = value;
        Owner?.LayoutVersion += 1;
    }
}

/// <summary>What an object asks of its parent's layout, in place of the size it has.</summary>
public sealed class LayoutSize : Component
{
    public Vector2 Size
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The object's part in the room that the others leave; 0 for none.</summary>
    public float Share
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Leaves the object out of the layout.</summary>
    public bool Ignored
    {
        get;
        set => Set(ref field, value);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        Owner?.AskForLayout();
    }
}

/// <summary>Puts its object's active children in order.</summary>
public abstract class Layout : Arranger, ISized
{
    public float Left
    {
        get;
        set => Set(ref field, value);
    }

    public float Right
    {
        get;
        set => Set(ref field, value);
    }

    public float Top
    {
        get;
        set => Set(ref field, value);
    }

    public float Bottom
    {
        get;
        set => Set(ref field, value);
    }

    public float Padding
    {
        set => Left = Right = Top = Bottom = value;
    }

    /// <summary>Between neighbours.</summary>
    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    public Align Across
    {
        get;
        set => Set(ref field, value);
    } = Align.Middle;

    public Align Down
    {
        get;
        set => Set(ref field, value);
    } = Align.Middle;

    /// <summary>The object takes the size that its content wants.</summary>
    public bool FitsWidth
    {
        get;
        set => Set(ref field, value);
    }

    public bool FitsHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>An object that fits its content is still no narrower than this.</summary>
    public float LeastWidth
    {
        get;
        set => Set(ref field, value);
    }

    protected List<SceneObject> Items { get; } = [];

    protected Vector2 Edges => new(Left + Right, Top + Bottom);

    public Vector2 Wanted(float width = 0)
    {
        Collect();
        return Measure(width) + Edges;
    }

    /// <summary>The room that the items take.</summary>
    protected abstract Vector2 Measure(float width);

    protected abstract void Place(Vector2 inside);

    protected override void Arrange()
    {
        Collect();
        if (FitsWidth || FitsHeight)
        {
            var wanted = Measure(FitsWidth ? 0 : Owner.Size.X) + Edges;
            var size = new Vector2(FitsWidth ? Math.Max(LeastWidth, wanted.X) : Owner.Size.X, FitsHeight ? wanted.Y : Owner.Size.Y);
            if (size != Owner.Size)
                Owner.Size = size;
        }

        Place(Owner.Size - Edges);
    }

    /// <summary>Puts a child's upper left corner at a point measured from the padding's.</summary>
    protected void Put(SceneObject item, Vector2 corner, Vector2 size)
    {
        if (item.Size != size)
            item.Size = size;
        var (rect, pivot) = (Owner.Rect, item.Pivot);
        item.LocalPosition = new Vector3(
            rect.X + Left + corner.X + size.X * pivot.X,
            rect.Y + rect.W - Top - corner.Y - size.Y * (1 - pivot.Y),
            item.LocalPosition.Z
        );
    }

    protected static float Start(Align align, float room) =>
        align switch
        {
            Align.Start => 0,
            Align.End => room,
            _ => room / 2,
        };

    void Collect()
    {
        Items.Clear();
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            var child = Owner.Children[i];
            if (child.Active && child.Get<LayoutSize>() is not { Ignored: true })
                Items.Add(child);
        }
    }
}
