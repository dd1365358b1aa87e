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

    [Fact]
    public void The_grand_jackpot_goes_on_in_the_free_games_from_where_it_was_seen()
    {
        using var evening = new Evening().Sit("Ondravel");
        evening.WaitFor("the jackpot", static () => Grand > 0);
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        var seen = Grand;
        evening.WaitFor("the free games", () =>
        {
            if (evening.IsIn("Ondravel_MainGame") && Grand is > 0 and var now)
                seen = now;
            return evening.IsIn("Ondravel_FreeGame");
        });
        evening.WaitFor("the jackpot there", static () => Grand > 0);
        Assert.InRange(Grand, seen, seen * 1.002);
        Assert.Empty(evening.Stage.Errors);
    }

    static double Grand => Ondravel_JackpotProxy.IsExist() ? Ondravel_JackpotProxy.Instance.ondravel_JpInfomations[0].JPScore : 0;

    static double[] Worth() => [.. Ondravel_JackpotProxy.Instance.ondravel_JpInfomations[2..].Select(static jackpot => jackpot.JPScore)];

    static void Play(Evening evening, string wish)
    {
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 200);
    }
}
