/*
 * Plays the same player's evening at two computers in turn and checks that a round finished at the
 * second is not replayed, announced or carried on when he returns to the first.
 * GoOnElsewhere(null, ...) starts the second computer and hands out what the first one holds;
 * passing that back in returns to the first. Each move gives a new Evening that must replace the
 * old variable, while the game's state is read through static proxies. The tests end by comparing
 * the game with the server and looking for stage errors.
 */
using BetGameModule;
using SlotModule;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>One player at two computers: what he has left on one is older than what he has done at the other.</summary>
public sealed class TwoComputersTests
{
    [Theory]
    [InlineData("Dunmora", "win")]
    [InlineData("Telquisa", "win")]
    public void What_was_seen_elsewhere_is_not_shown_again(string title, string moment)
    {
        var evening = new Evening().Sit(title);
        evening.Server.Wish = moment;
        evening.Spin();
        // Runs only a short stretch, without waiting for the machine, so the first computer is
        // left before this round is known to be over there.
        evening.Stage.Run(0.9);

        evening = evening.GoOnElsewhere(null, out var first);
        WaitForMachine(evening, title);
        evening.Spin();
        WaitForMachine(evening, title);

        evening.Server.Wish = null;
        evening = evening.GoOnElsewhere(first, out _);
        evening.WaitForScene($"{title}_MainGame");
        Assert.False(ReconnectProxy.Instance.PlaysAgain);
        // A fixed stretch instead of a wait, because a wait would also be met once a replay had
        // run to its end.
        evening.Stage.Run(2);
        Assert.True(evening.IsReady && !GameProxy.IsInSloting);
        Assert.Empty(WindowManager.Instance.Alerts);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The rounds that he goes on with were brought by a dearer spin, and the power fails there in the middle of them.</summary>
    [Fact]
    public void Rounds_from_another_computer_leave_the_bet_as_it_was_chosen_here()
    {
        var evening = new Evening().Sit("Sunolet");
        // Raises the bet above the first step, or the comparison with SubBets[0] below would prove
        // nothing.
        evening.Press("+");
        evening.Server.Wish = "respins";
        evening.Spin();
        evening.WaitFor("the respins", static () => HoldSpinReels.Instance.IsPlayed);

        evening = evening.GoOnElsewhere(null, out _);
        // IsExist comes first because the respins may not have been set up yet on the new
        // computer.
        evening.WaitFor("the respins", static () => HoldSpinReels.IsExist() && HoldSpinReels.Instance.IsPlayed);
        evening = evening.ComeBackAfterPowerCut();
        WaitForMachine(evening, "Sunolet");
        Assert.Equal(PayTable.Instance.SubBets[0], PayTable.Instance.Bet);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The same at a machine without reels, which tells of what was not seen.</summary>
    [Fact]
    public void Of_a_round_that_was_seen_elsewhere_nothing_is_told()
    {
        const string Scene = "Lamberic_MainGame";
        var evening = MachineEveningTests.Sit("9311", "Lamberic");
        Bet();
        evening.Live(1);

        evening = evening.GoOnElsewhere(null, out var first);
        evening.WaitForScene(Scene);
        Bet();
        // A play ends in one of two ways: the table opens for bets by itself, or it offers a win
        // that must be taken before it opens.
        evening.WaitFor("its end", () => IsOpen || evening.Sees("TAKE THE WIN"));
        if (!IsOpen)
            evening.Press("TAKE THE WIN");
        evening.WaitFor("the next play", static () => IsOpen);

        evening = evening.GoOnElsewhere(first, out _);
        evening.WaitForScene(Scene);
        evening.Live(1);
        Assert.Empty(WindowManager.Instance.Alerts);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        // Captures the variable evening itself, so after the move the same call bets at the second
        // computer.
        void Bet()
        {
            evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
            evening.Press("GO!");
            // Waits for the table to close, or a later wait for IsOpen could be met by the state
            // before the play.
            evening.WaitFor("the play", static () => !IsOpen);
        }
    }

    static bool IsOpen => BetGameTableProxy.Instance.Status == TableStatus.bet;

    /// <summary>The rounds that he has not seen here are no rounds of another game.</summary>
    [Fact]
    public void A_ring_that_was_left_for_another_computer_is_over()
    {
        var evening = new Evening().Sit("Wenkiro");
        ChooseDoor(evening, WenkiroSheet.Lamps);
        // An index above 0 means the ring has begun, so it is left in the middle.
        evening.WaitFor("the first round", static () => BonusGameProxy.Instance.WenkiroBonusGameData.SingleDataIndex > 0);

        evening = evening.GoOnElsewhere(null, out var first);
        WaitForMachine(evening, "Wenkiro");
        evening.Server.Wish = "nothing";
        evening.Spin();
        WaitForMachine(evening, "Wenkiro");

        evening = evening.GoOnElsewhere(first, out _);
        WaitForMachine(evening, "Wenkiro");
        ChooseDoor(evening, WenkiroSheet.Prints);
        var bonus = evening.Stage.World.Scenes.FindAll<BonusGameChooseDataController>()[0];
        evening.WaitFor("the first print", () => bonus is { ChooseData.Next: 1, IsReady: true, Bonus.TotalScore: > 0 });
        // Read before the power cut, since bonus belongs to the evening that ends there. With 30
        // seen and 20 before, the counter must come back showing 50.
        var (seen, before) = (bonus.Bonus.TotalScore, GameProxy.Instance.FeatureGameWin);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Wenkiro_BonusGame");
        var total = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Name == "Total")!;
        Assert.Equal(seen + before, total.Value);
        WaitForMachine(evening, "Wenkiro");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static void ChooseDoor(Evening evening, int door)
    {
        evening.Server.Wish = "door";
        evening.Spin();
        evening.WaitFor("the doors", () =>
            evening.Stage.World.Scenes.FindAll<BonusGameSelectController>() is [{ bonusSelectEffects.Count: > 0 }]
        );
        evening.Stage.World.Scenes.FindAll<BonusGameSelectController>()[0].Click($"wenkiro.game{door}");
        // Door 0 leads to the scene without a number, door 1 to Wenkiro_BonusGame2.
        evening.WaitForScene($"Wenkiro_BonusGame{(door > 0 ? $"{door + 1}" : "")}");
    }

    static void WaitForMachine(Evening evening, string title) =>
        evening.WaitFor("the machine", () => evening.IsIn($"{title}_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
}
