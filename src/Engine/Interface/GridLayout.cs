/*
 * Lays out equal cells row by row, with Layout collecting the items before it calls Measure or
 * Place. Both get their column count from ColumnsIn and the block's size from SizeOf, so measuring
 * and placing agree.
 */
using System.Numerics;

namespace Zelk.Engine;

/// <summary>Children of one size in rows, from the upper left.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    /// <summary>How many a row holds; 0 for as many as fit.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    protected override Vector2 Measure(float width) => SizeOf(ColumnsIn((width > 0 ? width : Owner.Size.X) - Edges.X));

    protected override void Place(Vector2 inside)
    {
        var columns = ColumnsIn(inside.X);
        var used = SizeOf(columns);
        var corner = new Vector2(Start(Across, inside.X - used.X), Start(Down, inside.Y - used.Y));
        for (var i = 0; i < Items.Count; i++)
            Put(Items[i], corner + new Vector2(i % columns, i / columns) * (Cell + Spacing), Cell);
    }

    Vector2 SizeOf(int columns)
    {
        if (Items.Count == 0)
            return Vector2.Zero;
        // Rounds up: 7 items in 3 columns make 3 rows. Cells of 100 with spacing 10 then take 3 *
        // 110 - 10 = 320 each way.
        var rows = (Items.Count + columns - 1) / columns;
        return new Vector2(Math.Min(columns, Items.Count), rows) * (Cell + Spacing) - Spacing;
    }

    /// <summary>
    /// The small addition keeps rounding from losing a column that fits exactly, and at least 1
    /// keeps Place from dividing by zero.
    /// </summary>
    int ColumnsIn(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));
}
