using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SlotRollTests
{
    /// <summary>Rounds come before the free games of the same spin. A spin tells its own win, a round all that the spin has brought so far.</summary>
    [Fact]
    public void What_a_spin_has_brought_is_owed_in_order_and_told_as_the_machine_counts_it()
    {
        var sheet = DunmoraSheet.Sheet;
        var window = SlotMaths.Fall(sheet, new Random(1), isFree: false) with { Features = [new(SlotSheet.FreeGameFeature, 2, [0, 1, 2], 100), new(SlotSheet.BonusGameFeature, 1, [3, 4, 5])] };
        var free = SlotMaths.Fall(sheet, new Random(1), isFree: true);
        SlotResult[] results =
        [
            new(window) { RoundsLeft = 2, Memory = 7 }, new() { Round = 1, RoundWin = 50, RoundsLeft = 1 }, new() { Round = 2, RoundWin = 20 },
            new(free with { OwnWin = 5 }), new(free with { OwnWin = 6 }), new(free),
        ];
        var (roll, told) = (new SlotRoll(), new List<string>());
        foreach (var result in results)
        {
            var spin = new SlotSpin(roll.Next, 10, new Random(1));
            roll = roll.After(spin, result);
            told.Add($"{spin.Game} {SlotReply.Of(sheet, spin, result, roll).Describe(roll, 0, canDoubleGame: false)["allTotalWin"]} {roll.Win}");
        }

        Assert.Equal(["Main 100 100", "Bonus 150 150", "Bonus 170 170", "Free 5 175", "Free 6 181", "Main 0 0"], told);
        Assert.Equal("7", roll.Memory);
    }
}
