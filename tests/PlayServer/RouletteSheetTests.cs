/*
 * Checks samples of the 157 betting places: which numbers a place covers, what it pays, and which
 * places zero belongs to.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class RouletteSheetTests
{
    /// <summary>
    /// In these rows the pay times the count of numbers is 3600: two numbers pay 1800, three 1200,
    /// four 900 and six 600.
    /// </summary>
    [Theory]
    [InlineData(37, 1800, 0, 1)]
    [InlineData(96, 1800, 35, 36)]
    [InlineData(108, 1200, 34, 35, 36)]
    [InlineData(132, 900, 32, 33, 35, 36)]
    [InlineData(133, 900, 0, 1, 2, 3)]
    [InlineData(144, 600, 31, 32, 33, 34, 35, 36)]
    public void Each_place_covers_its_numbers_and_pays_for_them(int place, int pays, params int[] numbers)
    {
        Assert.Equal(157, RouletteSheet.Sheet.Spots.Length);
        Assert.Equal(numbers, RouletteSheet.Covers[place]);
        Assert.Equal(pays, RouletteSheet.Sheet.Spots[place].Pays);
    }

    /// <summary>Zero is in no half, column or dozen: that is what the house lives on.</summary>
    [Fact]
    public void Zero_wins_only_where_it_stands() =>
        Assert.Equal(
            [0, 37, 38, 39, 109, 110, 133],
            Enumerable.Range(0, 157).Where(static place => RouletteSheet.Covers[place].Contains(0))
        );
}
