using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LuckyTimeTests
{
    [Fact]
    public void A_phase_counts_what_is_played_goes_on_after_a_power_cut_and_ends_in_time()
    {
        var evening = new Evening().Sit("Telquisa");
        var panel = World.Current.Scenes.FindAll<LuckyTimePanelManager>()[0].Owner;
        evening.WaitFor("the offer", () => panel.Find<Button>() is not null);
        evening.Press(panel.Find<Button>()!.Owner.Position);
        evening.WaitFor("the clock", static () => Timer.IsLuckyTime);
        var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
        evening.Server.Wish = "whole window"; // large enough for a kind that counts wins, and any spin does for the others
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsSpinning);
        evening.WaitFor("the end", static () => !GameProxy.IsSpinning, 60);
        Assert.True(phase.TotalPrizeTicket + phase.TotalGetExp + phase.CurrentScore > 0, $"{phase.Type} has counted nothing");
        evening.AssertSameAsServer();

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.Sees("SPIN"), 60);
        Assert.True(Timer.IsLuckyTime);
        Assert.Equal(phase.TimeStamp, Timer.TimeStamp);
        var isOver = false;
        Timer._OnTimeOutSet.Add(() => isOver = true);
        evening.WaitFor("the end of the time", () => isOver, 90);
        Assert.Null(Timer.LuckyTimeID);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static LuckyTimeTimer Timer => World.Current.Scenes.FindAll<LuckyTimeTimer>()[0];
}
