/*
 * Checks that CheckBigDoorPos gives the first reel of a run of 2s, as 02220 gives 1, and 0 for a
 * lone 2.
 */
namespace SlotModule.Tests;

public sealed class LargeDoorTests
{
    [Theory]
    [InlineData("02220", 0, 1)]
    [InlineData("22200", 0, 0)]
    [InlineData("11222", 0, 2)]
    [InlineData("12222", 1, 1)]
    [InlineData("22221", 1, 0)]
    [InlineData("01210", 0, 0)]
    public void A_large_door_falls_over_the_reels_that_it_was_told(string doors, int type, int first) =>
        Assert.Equal(first, Semvara_SpecialPlayer.CheckBigDoorPos([.. doors.Select(static door => door - '0')], type));
}
