using System.Numerics;

namespace Zelk.Engine;

/// <summary>Children side by side, or one below the other.</summary>
public sealed class RowLayout : Layout
{
    public bool Upright
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Children share the whole length evenly. For other shares there is <see cref="LayoutSize"/>.</summary>
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Children get the row's full height, or the column's full width.</summary>
    public bool FillsOtherSide
    {
        get;
        set => Set(ref field, value);
    }

    protected override Vector2 Measure(float width)
    {
        var (length, side) = (Gaps, 0f);
        foreach (var item in Items)
        {
            var size = SizeOf(item);
            length += Along(size);
            side = Math.Max(side, Upright ? size.X : size.Y);
        }

        return Upright ? new Vector2(side, length) : new Vector2(length, side);
    }

    protected override void Place(Vector2 inside)
    {
        var (used, shares) = (Gaps, 0f);
        foreach (var item in Items)
        {
            used += Along(SizeOf(item));
            shares += ShareOf(item);
        }

        var room = Along(inside) - used;
        var along = shares > 0 ? 0 : Start(Upright ? Down : Across, room);
        foreach (var item in Items)
        {
            var size = SizeOf(item);
            var length = Along(size) + (shares > 0 ? Math.Max(0, room) * ShareOf(item) / shares : 0);
            if (Upright)
            {
                size = new Vector2(FillsOtherSide ? inside.X : size.X, length);
                Put(item, new Vector2(Start(Across, inside.X - size.X), along), size);
                along += length + Spacing.Y;
            }
            else
            {
                size = new Vector2(length, FillsOtherSide ? inside.Y : size.Y);
                Put(item, new Vector2(along, Start(Down, inside.Y - size.Y)), size);
                along += length + Spacing.X;
            }
        }
    }

    float Gaps => Math.Max(0, Items.Count - 1) * Along(Spacing);

    float Along(Vector2 size) => Upright ? size.Y : size.X;

    float ShareOf(SceneObject item) => item.Get<LayoutSize>()?.Share ?? (Stretches ? 1 : 0);

    /// <summary>What a child asks for. One that lives on its share asks for no length of its own.</summary>
    Vector2 SizeOf(SceneObject item)
    {
        if (item.Get<LayoutSize>() is { } set)
            return set.Size;
        if (!Stretches)
            return item.Size;
        return Upright ? item.Size with { Y = 0 } : item.Size with { X = 0 };
    }
}
