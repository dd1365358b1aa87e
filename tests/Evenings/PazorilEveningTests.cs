using SlotModule;

namespace Zelk.Game.Tests;

public sealed class PazorilEveningTests
{
    [Fact]
    public void What_the_last_window_has_told_is_kept_for_the_player()
    {
        using var evening = new Evening().Sit("Pazoril");
        evening.Server.Wish = "prizes";
        evening.Spin();
        evening.Stage.Run(1);
        evening.WaitFor("the end", () => evening.IsReady);
        var (kinds, jackpots) = (PazorilSpDataProxy.Instance.cells_prize_type, PazorilSpDataProxy.Instance.jp_next_screen);
        evening.Stage.World.Notices.Paused.Raise();
        var kept = PlayerPrefsUtility.LoadData<PazorilSpDataProxy.PazorilSpData>("MainPazorilSpData")!;
        Assert.True(kinds.Count(static kind => kind > 0) > 2);
        Assert.Equal(kinds, kept.cells_prize_type);
        Assert.Equal(jackpots, kept.jp_next_screen);
        Assert.Empty(evening.Stage.Errors);
    }
}
