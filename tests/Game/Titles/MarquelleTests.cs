namespace SlotModule.Tests;

public sealed class MarquelleTests
{
    /// <summary>Three gold reels side by side open the register, wherever a fourth one lies; and the frame hangs around those three.</summary>
    [Theory]
    [InlineData("33300", "three around 1")]
    [InlineData("02220", "three around 2")]
    [InlineData("33303", "three around 1")]
    [InlineData("30333", "three around 3")]
    [InlineData("22220", "four around 1 and 2")]
    [InlineData("03333", "four around 2 and 3")]
    [InlineData("33033", "closed")]
    [InlineData("03300", "closed")]
    public void Gold_reels_side_by_side_open_the_register(string told, string expected)
    {
        int[] marks = [.. told.Select(static mark => mark - '0')];
        var frame = "closed";
        if (MarquelleSpecialPlayer.CheckPos(marks))
        {
            var gold = MarquelleSpecialPlayer.IsContinuouGold(MarquelleSpecialPlayer.CheckGoldReels(marks));
            frame = MarquelleSpecialPlayer.CheckX3(marks) ? $"three around {gold[1]}" : $"four around {gold[1]} and {gold[2]}";
        }

        Assert.Equal(expected, frame);
    }
}
