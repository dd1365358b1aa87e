using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class HulmazeLineTests
{
    /// <summary>The bet is the same: among a quarter of the lines, each of them pays four times as much.</summary>
    [Fact]
    public void Fewer_lines_pay_more_each()
    {
        var (rules, won) = (SlotRules.Of(HulmazeSheet.Sheet), 0);
        for (var seed = 0; seed < 200; seed++)
        {
            SlotWin[] all = LinesOf(-1),
                few = LinesOf(0);
            Assert.Equal(
                all.Where(static line => line.Number < HulmazeSheet.BetLines[0]).Select(static line => (line.Number, line.Amount * 4)),
                few.Select(static line => (line.Number, line.Amount))
            );
            won += few.Length;

            SlotWin[] LinesOf(int choice) =>
                rules.Play(new SlotSpin(SlotGame.Main, 100, new Random(seed)) { SelectType = choice }).Scripts[0].Lines;
        }

        Assert.True(won > 10);
    }
}
