namespace SlotModule;

/// <summary>Windows to try those titles with whose symbols change while the reels turn.</summary>
static class BrisveneBackdoor
{
    public static readonly TestBtn.RollData[] All =
    [
        new("High symbols", WildRandFuction),
        new("Equal rows in pairs", ScatterRandFuction),
        new("Equal rows", RowSame),
        new("One symbol everywhere", AllSame),
        new("Low symbols", ColumnWild),
        new("Four equal reels", ColumnTwoWild),
        new("Three wild reels", ColumnThreeWild),
    ];

    public static int[] WildRandFuction() => [0, 0, 0, 3, 4, 5, 6, 7, 8, 9, 10, 9, 8, 7, 6];

    public static int[] ScatterRandFuction() => [7, 6, 5, 6, 7, 7, 6, 5, 6, 7, 7, 6, 5, 6, 7];

    public static int[] RowSame() => [6, 6, 6, 6, 7, 5, 5, 5, 6, 7, 7, 7, 7, 6, 7];

    public static int[] AllSame() => [.. Enumerable.Repeat(World.Current.Chance.Pick([0, 3, 4, 5, 6, 7, 8, 9]), 15)];

    public static int[] ColumnWild() => [10, 9, 8, 9, 10, 10, 9, 8, 9, 10, 10, 9, 8, 9, 10];

    public static int[] ColumnTwoWild() => [9, 9, 9, 9, 10, 8, 8, 8, 9, 10, 10, 10, 10, 9, 10];

    public static int[] ColumnThreeWild() => TestBtn.Window(static cell => cell % 5 is > 0 and < 4 ? 1 : null);
}
