/*
 * Computes the exact return of the dice game's spots instead of drawing at random, and checks
 * which awards single throws bring. The return is an expected value, so it holds only while the
 * shares of lengths and of kinds each add up to 1.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class PersimolTests
{
    /// <summary>
    /// Six faces on three dice give 216 ordered throws, all equally likely, so a plain average over
    /// them is exact.
    /// </summary>
    static readonly int[][] AllThrows =
    [
        .. from a in Enumerable.Range(1, 6) from b in Enumerable.Range(1, 6) from c in Enumerable.Range(1, 6) select (int[])[a, b, c],
    ];

    /// <summary>Over all throws, kinds of dice and lengths of a round, without a draw.</summary>
    [Fact]
    public void Every_place_returns_nearly_as_much_as_the_others()
    {
        var throws = PersimolRules.Lengths.Sum(static length => length.Throws * length.Share);
        Assert.Equal(1, PersimolRules.Lengths.Sum(static length => length.Share), 6);
        Assert.Equal(1, PersimolRules.Kinds.Sum(static kind => kind.Share), 6);
        for (var spot = 0; spot < PersimolSheet.Sheet.Spots.Length; spot++)
        {
            var pays = PersimolRules.Kinds.Sum(kind =>
                kind.Share * AllThrows.Average(dice => PersimolRound.PaysOf(dice, kind.Times)[spot] / 100.0)
            );
            // PaysOf answers in hundredths, hence the division by 100 above; times the mean number
            // of throws this is the return of a whole round.
            Assert.InRange(pays * throws, 0.93, 0.985);
        }
    }

    [Theory]
    [InlineData("6 6 6", "0 28")]
    [InlineData("1 2 1", "1 5 7 10 12 14")]
    [InlineData("5 4 6", "3 4 6 8 20 23 26")]
    [InlineData("2 4 4", "5 7 10 14 21")]
    [InlineData("5 5 5", "0 3 25")]
    public void A_throw_brings_what_its_dice_show(string dice, string awards) =>
        Assert.Equal(awards, string.Join(' ', PersimolSheet.AwardsOf([.. dice.Split(' ').Select(int.Parse)])));
}
