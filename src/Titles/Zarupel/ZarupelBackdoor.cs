namespace SlotModule;

/// <summary>Windows to try the laboratory with.</summary>
static class ZarupelBackdoor
{
    public static readonly TestBtn.RollData[] All =
    [
        new("Five scatters", WildRandFuction),
        new("Three scatters", ScatterRandFuction),
        new("Three scatters apart", RowSame),
        new("Reels in pairs", ColumnWild),
        new("Three equal in two rows", ColumnTwoWild),
        new("Three kinds mixed", ColumnThreeWild),
    ];

    public static int[] WildRandFuction() => [13, 13, 13, 13, 13, 9, 10, 11, 10, 9, 8, 7, 6, 5, 3];

    public static int[] ScatterRandFuction() => [13, 5, 13, 13, 8, 9, 10, 11, 10, 9, 8, 7, 6, 5, 3];

    public static int[] RowSame() => [13, 5, 5, 13, 13, 9, 10, 11, 10, 9, 8, 7, 6, 5, 3];

    public static int[] ColumnWild() => [8, 9, 10, 9, 8, 5, 6, 7, 6, 5, 8, 9, 10, 9, 8];

    public static int[] ColumnTwoWild() => [5, 5, 5, 6, 7, 8, 9, 10, 9, 8, 6, 6, 6, 5, 7];

    public static int[] ColumnThreeWild() => [5, 6, 7, 5, 5, 6, 7, 5, 6, 6, 7, 6, 5, 7, 7];
}
