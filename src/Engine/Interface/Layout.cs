using System.Numerics;

namespace Zelk.Engine;

/// <summary>Knows how much room it would like.</summary>
public interface ISized
{
    /// <param name="width">The width there is, or 0 for any.</param>
    Vector2 Wanted(float width = 0);
}

/// <summary>Visited in the layout phase of each frame, the deepest objects first.</summary>
interface IArranged
{
    void Arrange();
}

/// <summary>Sets what an object asks for in a layout, in place of what its picture or text would.</summary>
public sealed class LayoutSize : Component, ISized
{
    public Vector2 Size { get; set; }

    /// <summary>Leaves the object out of its parent's layout.</summary>
    public bool Ignored { get; set; }

    public Vector2 Wanted(float width = 0) => Size;
}

/// <summary>Puts its object's active children in order. It looks in every frame and writes only what has changed.</summary>
public abstract class Layout : Component, ISized, IArranged
{
    public float Left { get; set; }

    public float Right { get; set; }

    public float Top { get; set; }

    public float Bottom { get; set; }

    /// <summary>Between neighbours.</summary>
    public Vector2 Spacing { get; set; }

    public Align Across { get; set; } = Align.Middle;

    public Align Down { get; set; } = Align.Middle;

    /// <summary>The object takes the size that its content wants.</summary>
    public bool FitsWidth { get; set; }

    public bool FitsHeight { get; set; }

    public float Padding { set => Left = Right = Top = Bottom = value; }

    protected List<SceneObject> Items { get; } = [];

    public abstract Vector2 Wanted(float width = 0);

    protected abstract void Place();

    /// <summary>Brings the layout, and all those below it, up to date now.</summary>
    public void Rebuild()
    {
        foreach (var below in Owner.FindAll<IArranged>(hiddenToo: true).AsEnumerable().Reverse()) below.Arrange();
    }

    public void Arrange()
    {
        Collect();
        if (FitsWidth || FitsHeight)
        {
            var wanted = Wanted(FitsWidth ? 0 : Owner.Size.X);
            var size = new Vector2(FitsWidth ? wanted.X : Owner.Size.X, FitsHeight ? wanted.Y : Owner.Size.Y);
            if (size != Owner.Size) Owner.Size = size;
        }

        Place();
    }

    protected void Collect()
    {
        Items.Clear();
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            var child = Owner.Children[i];
            if (child.Active && child.Get<LayoutSize>() is not { Ignored: true }) Items.Add(child);
        }
    }

    /// <summary>What a child asks for: its own wish where it has one, else the size it has.</summary>
    protected static Vector2 SizeOf(SceneObject item) => item.Get<LayoutSize>() is { } set ? set.Size : item.Size;

    /// <summary>Puts a child's upper left corner at a point measured from the own one.</summary>
    protected void Put(SceneObject item, float x, float y, Vector2 size)
    {
        if (item.Size != size) item.Size = size;
        var pivot = item.Pivot;
        var scale = item.LocalScale;
        var rect = Owner.Rect;
        var place = new Vector3(rect.X + x + size.X * pivot.X * scale.X, rect.Y + rect.W - y - size.Y * (1 - pivot.Y) * scale.Y, item.LocalPosition.Z);
        if (Vector3.DistanceSquared(item.LocalPosition, place) > 0.0001f) item.LocalPosition = place;
    }

    protected static float Start(Align align, float room) => align switch { Align.Start => 0, Align.End => room, _ => room / 2 };
}

/// <summary>Children side by side, or one below the other.</summary>
public sealed class RowLayout : Layout
{
    public bool Upright { get; set; }

    /// <summary>Children share what room is left.</summary>
    public bool Stretches { get; set; }

    /// <summary>Children get the row's full height, or the column's full width.</summary>
    public bool FillsOtherSide { get; set; }

    public override Vector2 Wanted(float width = 0)
    {
        Collect();
        var total = Vector2.Zero;
        foreach (var item in Items)
        {
            var size = SizeOf(item);
            total = Upright ? new Vector2(Math.Max(total.X, size.X), total.Y + size.Y) : new Vector2(total.X + size.X, Math.Max(total.Y, size.Y));
        }

        var gaps = Math.Max(0, Items.Count - 1) * Spacing;
        return total + (Upright ? new Vector2(0, gaps.Y) : new Vector2(gaps.X, 0)) + new Vector2(Left + Right, Top + Bottom);
    }

    protected override void Place()
    {
        var inside = Owner.Size - new Vector2(Left + Right, Top + Bottom);
        var used = Wanted() - new Vector2(Left + Right, Top + Bottom);
        var room = Upright ? inside.Y - used.Y : inside.X - used.X;
        var extra = Stretches && Items.Count > 0 ? Math.Max(0, room) / Items.Count : 0;
        var along = extra > 0 ? 0 : Upright ? Start(Down, room) : Start(Across, room);
        foreach (var item in Items)
        {
            var size = SizeOf(item);
            if (Upright)
            {
                size = new Vector2(FillsOtherSide ? inside.X : size.X, size.Y + extra);
                Put(item, Left + Start(Across, inside.X - size.X), Top + along, size);
                along += size.Y + Spacing.Y;
            }
            else
            {
                size = new Vector2(size.X + extra, FillsOtherSide ? inside.Y : size.Y);
                Put(item, Left + along, Top + Start(Down, inside.Y - size.Y), size);
                along += size.X + Spacing.X;
            }
        }
    }
}

/// <summary>Children of one size in rows, from the upper left.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 Cell { get; set; } = new(100);

    /// <summary>How many a row holds; 0 for as many as fit.</summary>
    public int Columns { get; set; }

    public override Vector2 Wanted(float width = 0)
    {
        Collect();
        var columns = Math.Min(ColumnsIn(width > 0 ? width : Owner.Size.X), Math.Max(1, Items.Count));
        var rows = (Items.Count + columns - 1) / columns;
        return new Vector2(columns, rows) * (Cell + Spacing) - new Vector2(Spacing.X, rows > 0 ? Spacing.Y : 0) + new Vector2(Left + Right, Top + Bottom);
    }

    protected override void Place()
    {
        var columns = ColumnsIn(Owner.Size.X);
        var inside = Owner.Size - new Vector2(Left + Right, Top + Bottom);
        var used = new Vector2(Math.Min(columns, Items.Count), (Items.Count + columns - 1) / columns) * (Cell + Spacing) - Spacing;
        var corner = new Vector2(Left + Start(Across, inside.X - used.X), Top + Start(Down, inside.Y - used.Y));
        for (var i = 0; i < Items.Count; i++)
            Put(Items[i], corner.X + i % columns * (Cell.X + Spacing.X), corner.Y + i / columns * (Cell.Y + Spacing.Y), Cell);
    }

    int ColumnsIn(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width - Left - Right + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));
}

/// <summary>Gives its object the size that its text, picture or layout wants.</summary>
public sealed class Fitter : Component, IArranged
{
    public bool Width { get; set; }

    public bool Height { get; set; }

    /// <summary>Added to what is wanted.</summary>
    public Vector2 Extra { get; set; }

    public float LargestWidth { get; set; } = float.PositiveInfinity;

    public void Arrange()
    {
        if (Owner.Get<Label>() is not ISized content && (content = Owner.Get<Image>()!) is null) return;
        var limit = Width ? (float.IsFinite(LargestWidth) ? LargestWidth - Extra.X : 0) : Owner.Size.X - Extra.X;
        var wanted = content.Wanted(limit) + Extra;
        var size = new Vector2(Width ? Math.Min(wanted.X, LargestWidth) : Owner.Size.X, Height ? wanted.Y : Owner.Size.Y);
        if (size != Owner.Size) Owner.Size = size;
    }
}
