/// <summary>Which rows a view needs. Rows are counted from the top.</summary>
static class RowWindow
{
    /// <summary>Rows of one height: the first that can be seen, and how many there must be from it on.</summary>
    /// <param name="scrolled">0 at the top, 1 at the bottom.</param>
    public static (int First, int Count) Fixed(int rows, float rowHeight, float viewHeight, float scrolled)
    {
        if (rowHeight <= 0)
            return (0, 0);
        var above = (rowHeight * rows - viewHeight) * scrolled;
        var first = Math.Max(0, (int)MathF.Ceiling(above / rowHeight) - 1);
        var count = (int)(viewHeight / rowHeight) + 1;
        // The view may end in one row more: as many as fill it seldom do so exactly.
        return (first, rowHeight * (first + count) < above + viewHeight ? count + 1 : count);
    }

    /// <summary>Rows of their own heights: from the one at the view's foot up to three above its top.</summary>
    /// <param name="position">1 at the top, 0 at the bottom.</param>
    public static (int Low, int Bottom) Measured(List<ScrollElementInfo> rows, float contentHeight, float viewHeight, float position)
    {
        var below = (contentHeight - viewHeight) * position;
        return (Math.Max(0, Up(rows, below + viewHeight) - 3), Up(rows, below));
    }

    /// <summary>The row with which the heights, added up from the last one, reach a sum.</summary>
    static int Up(List<ScrollElementInfo> rows, float sum)
    {
        var height = 0f;
        for (var i = rows.Count - 1; i >= 0; i--)
        {
            height += rows[i].height;
            if (height >= sum)
                return i;
        }

        return 0;
    }
}
