using BetGameModule;

namespace Zelk.Game.Tests;

/// <summary>Machines on which a light runs round a ring.</summary>
public sealed class LampEveningTests
{
    static bool IsOver => BetGameTableProxy.Instance.Status == TableStatus.bet;

    /// <summary>Whatever follows the first lamp, the player sees as much as he has won, and can stake it again.</summary>
    [Theory]
    [InlineData("many lamps", "SMALL 1–6")]
    [InlineData("train", "TAKE THE WIN")]
    [InlineData("double train", "BIG 7–12")]
    [InlineData("full star", "TAKE THE WIN")]
    public void Lamps_that_follow_are_paid_one_by_one(string wish, string answer)
    {
        using var evening = MachineEveningTests.Sit("9311", "Lamberic");
        evening.Server.House.Wish = wish;
        evening.Press("ALL");
        evening.Press("GO!");
        var shown = 0.0;
        LambericPayResultPlayer.Instance._OnScore.Add(share => shown += share);
        evening.WaitFor("the question", () => evening.Sees(answer));
        Assert.Equal(BetGameSelfProxy.Instance.PlayerTotalWin, shown);
        evening.Press(answer);
        evening.WaitFor("the next play", static () => IsOver);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Who_comes_back_after_a_power_cut_reads_what_the_lamps_have_paid()
    {
        var evening = MachineEveningTests.Sit("9311", "Lamberic");
        evening.Server.House.Wish = "full star";
        evening.Press("ALL");
        evening.Press("GO!");
        evening.WaitFor("THE WHOLE CITY");
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Lamberic_MainGame");
        next.WaitFor("Your last spin was interrupted. It paid");
        next.AssertSameAsServer();
    }
}
