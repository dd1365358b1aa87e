using SlotModule;

namespace Zelk.Game.Tests;

public sealed class OndravelEveningTests
{
    [Fact]
    public void The_pigs_own_jackpots_grow_with_each_spin_until_they_are_won()
    {
        using var evening = new Evening().Sit("Ondravel");
        Assert.Equal([2200, 800], Worth());
        Play(evening, "win");
        Assert.Equal([2201, 801], Worth());
        Play(evening, "jackpot coins");
        var won = GameProxy.Instance.SlotModule_Response!.sp.Int("rmqvPrizeType", 0);
        // No larger one belongs to this bet, and no coin promises one.
        Assert.All(GameProxy.Instance.SlotModule_Response.sp.List<int>("rmqvJpSignIndex").Append(won), static kind =>
            Assert.InRange(kind, 3, 4)
        );
        Assert.Equal(won == 3 ? [2200, 802] : [2202, 800], Worth());
        evening.AssertSameAsServer();
    }

    static double[] Worth() => [.. Ondravel_JackpotProxy.Instance.ondravel_JpInfomations[2..].Select(static jackpot => jackpot.JPScore)];

    static void Play(Evening evening, string wish)
    {
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 200);
    }
}
