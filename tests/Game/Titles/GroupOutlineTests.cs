namespace SlotModule.Tests;

public sealed class GroupOutlineTests
{
    /// <summary>Cells are counted reel by reel, five to a reel; corners are named by the borders from the left and from the top.</summary>
    [Theory]
    [InlineData("0", "00 10 11 01")]
    [InlineData("0 1", "00 10 12 02")]
    [InlineData("0 1 5", "00 20 21 11 12 02")]
    [InlineData("0 6", "00 10 11 11 21 22 12 01")] // They only touch, and share a line.
    [InlineData("0 1 2 5 7 10 11 12", "00 30 33 03 / 11 12 22 21")] // A ring has a line within.
    public void A_line_runs_around_a_group_and_turns_only_at_its_corners(string cells, string corners)
    {
        var lines = new YelvarnPayLinePlayer { Outlines = [] }.GetPointToOriginDistance([.. cells.Split(' ').Select(int.Parse)]);
        Assert.Equal(
            corners.Split(" / ").Select(Sorted),
            lines
                .Select(static line => Sorted(string.Join(' ', line.Select(static corner => $"{corner.Left}{corner.Top}"))))
                .OrderByDescending(static line => line.Length)
        );

        // Wherever the line begins, and whichever way it runs.
        static string Sorted(string line) => string.Join(' ', line.Split(' ').Order());
    }
}
