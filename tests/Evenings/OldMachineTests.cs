using SlotModule;

namespace Zelk.Game.Tests;

public sealed class OldMachineTests
{
    [Fact]
    public void The_common_jackpots_are_won_at_an_older_machine_too()
    {
        using var evening = new Evening().Sit("Zelk");
        var (won, before) = (0.0, PlayerProxy.Instance.PlayerScoreCredit);
        evening.Stage.World.Scenes.FindAll<SlotModule_AttachPlayer>()[0]._OnPlayerPrize.Add(prize => won = prize);
        evening.Server.Wish = "jackpot";
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsSpinning);
        evening.WaitFor("the end", static () => !GameProxy.IsSpinning, 90);
        Assert.True(won >= 10_000, $"{won}");
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= before - 100 + won);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }
}
