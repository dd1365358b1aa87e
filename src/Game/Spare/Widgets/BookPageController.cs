/// <summary>Turns the pages of a book that shows two at a time.</summary>
public sealed class BookPageController : Component
{
    public enum ReadType
    {
        LeftToRight,
        RightToLeft,
    }

    public ReadType readType;
    public readonly IntEvent OnTotalPageCount = new();
    public readonly IntEvent OnCurrentPage = new();
    public readonly IntEvent OnPageLeftIndex = new();
    public readonly IntEvent OnPageRightIndex = new();
    public readonly BoolEvent OnInStartPage = new();
    public readonly BoolEvent OnInEndPage = new();

    public int totalPageCount { get; private set; }

    public int currentPage { get; private set; }

    /// <summary>
    /// Two pages share one opening, rounded up: 4 pages make 2 openings, 5 make 3.
    /// </summary>
    public void ArrayLengthToTotalPageCount(int length) => TotalPageCount((length + 1) / 2);

    public void TotalPageCount(int count)
    {
        // Has to be set before CurrentPage(0), which checks its index against it. A count of 0
        // therefore raises only the total.
        totalPageCount = count;
        OnTotalPageCount.Raise(count);
        CurrentPage(0);
    }

    public void CurrentPage(int index)
    {
        // An index out of range is ignored, not clamped, so ChangePage(1) on the last opening does
        // nothing.
        if (index < 0 || index >= totalPageCount)
            return;
        currentPage = index;
        // Kept from 0 but told from 1, as a reader counts.
        OnCurrentPage.Raise(index + 1);
        // Opening 2 holds pages 4 and 5, counted from 0. Read from left to right, 4 lies on the
        // left; from right to left, 5 does.
        var (left, right) = (2 * index, 2 * index + 1);
        OnPageLeftIndex.Raise(readType == ReadType.LeftToRight ? left : right);
        OnPageRightIndex.Raise(readType == ReadType.LeftToRight ? right : left);
    }

    /// <summary>Turns on or back by so many.</summary>
    public void ChangePage(int index) => CurrentPage(currentPage + index);

    /// <summary>
    /// Turning a page does not call this; whoever needs the two answers asks after the turn. With a
    /// single opening both are true.
    /// </summary>
    public void CheckStartEndPage()
    {
        OnInStartPage.Raise(currentPage == 0);
        OnInEndPage.Raise(currentPage + 1 == totalPageCount);
    }
}
