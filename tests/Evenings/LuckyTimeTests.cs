using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LuckyTimeTests
{
    [Fact]
    public void A_phase_counts_what_is_played_goes_on_after_a_power_cut_and_ends_in_time()
    {
        var evening = new Evening().Sit("Telquisa");
        evening.WaitFor("Lucky");
        evening.Press("Lucky");
        evening.WaitFor("Start");
        evening.Press("Start");
        evening.WaitFor("the clock", static () => LuckyTimeTimer.IsLuckyTime);
        var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
        evening.Server.Wish = "whole window"; // large enough for a kind that counts wins, and any spin does for the others
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsSpinning);
        evening.WaitFor("the end", static () => !GameProxy.IsSpinning, 60);
        var won = LuckyTimeProxy.Instance.accumulateNum;
        Assert.True(won._totalPrizeTicketOnceGame + won._totalGetExpOnceGame + phase.CurrentScore > 0, $"{phase.Type} has counted nothing");
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture("out/lucky-time.png");
        evening.AssertSameAsServer();

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Telquisa_MainGame");
        Assert.True(LuckyTimeTimer.IsLuckyTime);
        Assert.Equal(phase.TimeStamp, Timer.TimeStamp);
        evening.WaitFor("what it has brought", () => evening.Sees("Lucky Time is over"), 90);
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture("out/lucky-time-over.png");
        Assert.Null(Timer.LuckyTimeID);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static LuckyTimeTimer Timer => World.Current.Scenes.FindAll<LuckyTimeTimer>()[0];
}
