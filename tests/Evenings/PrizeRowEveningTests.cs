/*
 * Checks the prize and jackpot numbers that slot machines show, by playing them against the
 * evening's own server. A test seats the player with Sit, names in Server.Wish what the server
 * shall bring, and then spins. It waits for a scene or a state before it reads the values straight
 * from the objects in the scenes. The wish has to stand before the spin that it is meant for.
 */
using SlotModule;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class PrizeRowEveningTests
{
    [Theory]
    [InlineData("ZELKStar", "rocket", "ZELKStar_BonusGame", "ZELKStar_MainGame")]
    [InlineData("ZELKStar", "free games", "ZELKStar_FreeGame")]
    [InlineData("BrisvaneHeroes", "search", "BrisvaneHeroes_BonusGame", "BrisvaneHeroes_MainGame")]
    [InlineData("BrisvaneHeroes", "free games", "BrisvaneHeroes_FreeGame")]
    public void What_may_be_won_can_be_read_before_the_reels_turn(string title, string wish, params string[] scenes)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Wish = wish;
        evening.Press("SPIN");
        // The scenes are awaited in the given order: a "rocket" has to lead into the bonus game
        // first and back to the main game after it.
        foreach (var scene in scenes)
        {
            evening.WaitForScene(scene);
            // Assert.All also passes where no ValueItem is found, so this only says that no prize
            // on view stands at zero.
            Assert.All(evening.Stage.World.Scenes.FindAll<ValueItem>(), static prize => Assert.True(prize.JPScore > 0));
        }
    }

    /// <summary>The last spin was played at another bet than the one that the player has chosen since.</summary>
    [Fact]
    public void Barrels_hold_what_the_chosen_bet_brings_when_the_player_comes_back()
    {
        using var evening = new Evening().Sit("BrisvaneHeroes");
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the end of the spin", () => evening.IsReady);
        BetLevelAPI.Instance.BetSet(BetLevelAPI.Instance.SubBetLevel + 1);
        // Both are taken after the bet was raised and before the player leaves, as the comparison
        // at the end needs them from the machine that he left.
        var (chosen, shown) = (PayTable.Instance.Bet, Shown());
        CallerProxy.Instance.OnOpenLobby();
        evening.WaitForScene("Lobby");
        evening.EnterHall("BrisvaneHeroes").Press("05");
        evening.WaitForScene("BrisvaneHeroes_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.Equal(chosen, PayTable.Instance.Bet);
        Assert.Equal(shown, Shown());

        // The first barrel is left out by [1..]. The scores are copied into a new array, so what
        // was read earlier doesn't change with the barrels.
        double[] Shown() =>
            [
                .. evening
                    .Stage.World.Scenes.FindAll<InGameJackpotPlayer>()[0]
                    .inGame_JpInfomations[1..]
                    .Select(static barrel => barrel.JPScore),
            ];
    }

    /// <summary>The next list of jackpots may be far, and what was won is not to be seen once more until then.</summary>
    [Fact]
    public void A_jackpot_that_was_won_begins_anew_with_the_next_spin()
    {
        using var evening = new Evening().Sit("BrisvaneHeroes");
        var barrel = evening.Stage.World.Scenes.FindAll<InGameJackpotPlayer>()[0].inGame_JpInfomations[0];
        var start = BrisvaneHeroesSheet.Sheet.Pools[0].Start;
        // The jackpot has to grow beyond 1.2 times its start first. Only then does a value of at
        // most 1.1 times the start prove below that it began anew.
        evening.WaitFor("the jackpot", () => barrel.JPScore > 1.2 * start, 60);
        var great = 0.0;
        evening.Stage.World.Scenes.FindAll<SlotModule.CommonScorePlayer>()[0].HighScoreAutoEvent.Add((won, _) => great = won);
        evening.Server.Wish = "great barrel";
        evening.Spin();
        evening.WaitFor("the barrel", () => evening.Server.Granted > 0 && !GameProxy.IsInSloting, 60);
        Assert.Equal(0, great); // the barrel has had its own celebration
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        // The range is checked at each poll while the reels turn, not just at the end, so the old
        // jackpot may not come back even for a moment.
        evening.WaitFor("the end", () =>
        {
            Assert.InRange(barrel.JPScore, start, 1.1 * start);
            return !GameProxy.IsInSloting;
        });
        Assert.Empty(evening.Stage.Errors);
    }
}
