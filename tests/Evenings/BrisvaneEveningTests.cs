/*
 * Plays the doubling game of the Brisvane machine against a play server that the tests steer by
 * wishes, seeds and planned faults. A win first stands as an offer, "×2" opens the table, and
 * there the player stakes the win or collects it. The first test stakes what free games have won;
 * the second foretells the draw from the seed and answers rightly or wrongly, listening to the
 * table's events. Both compare the game with the server once the table is done.
 */
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class BrisvaneEveningTests
{
    /// <summary>He has it already, and is asked when he is back at the machine.</summary>
    [Fact]
    public void All_that_the_games_of_a_spin_have_won_is_staked()
    {
        using var evening = new Evening().Sit("Brisvane");
        evening.TakesWins = false;
        var before = PlayerProxy.Instance.PlayerScoreCredit;
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("Brisvane_FreeGame");
        evening.WaitFor("×2", 300);
        var won = GameProxy.Instance.FeatureGameWin;
        // The win is in the credit before it is staked: with 10,000 chips before and 700 won,
        // 10,600 stand there when the offer comes, the bet of 100 being paid.
        Assert.Equal(before - 100 + won, PlayerProxy.Instance.PlayerScoreCredit);
        evening.Press("×2");
        evening.WaitFor("the table", () => evening.Stage.World.Scenes.FindAll<BrisvaneDoubleGame>() is [{ Owner.ActiveInTree: true }]);
        Assert.Equal(won, evening.Stage.World.Scenes.FindAll<BrisvaneDoubleGame>()[0].Game.Win);
        evening.Press("Collect");
        evening.WaitFor("the end", () => evening.IsReady);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Two lumps of sugar decide; who was right is asked again, when he has seen it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_win_is_staked_on_the_points_of_two_lumps(bool isRight)
    {
        var sheet = SlotSheets.Find("1018")!;
        // The first spin has to win without a feature, so that the offer follows it directly.
        var seed = Evening.SeedWhere(sheet.GameId, static first => first is { Win: > 0, Features: [] });
        // Built from the same seed and name as the server's, so the two draws below foretell its
        // throw as long as their number and order agree.
        var chance = House.ChanceOf(seed, $"double {sheet.GameId}");
        var points = chance.Next(6) + chance.Next(6) + 2;
        // An index into BetPoint: lumps of 3 and 4 make 7 and give 1, fewer points give 0, more
        // give 2.
        var drawn =
            points < 7 ? 0
            : points == 7 ? 1
            : 2;
        using var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("slots").FullName, seed: seed)).Sit(
            "Brisvane"
        );
        evening.TakesWins = false;
        evening.Press("SPIN");
        evening.WaitFor("×2", 30);
        evening.Press("×2");
        BrisvaneDoubleGame Table() => evening.Stage.World.Scenes.FindAll<BrisvaneDoubleGame>()[0];
        evening.WaitFor("the table", () => Table().Owner.ActiveInTree);
        var (table, told) = (Table(), new List<string>());
        table._SetScoreToBet.Add(_ => told.Add("bet"));
        table._SetScoreToWin.Add(_ => told.Add("win"));
        table._SetTotalWin.Add((_, _) => told.Add("total"));
        table.CanDoubleEvent.Add(() => told.Add("again"));
        table.OnNext.Add(() => told.Add("next"));
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/sugar-{isRight}.png");
        // Other servers don't repeat what was staked.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(static reply => reply["spinData"]!.AsObject().Remove("bet")));
        var staked = table.Game.Win;
        // The wrong answer is the next point round, so 2 becomes (2 + 1) % 3 = 0 and can't hit the
        // drawn one.
        evening.Press(table.BetPoint[isRight ? drawn : (drawn + 1) % 3].Owner.Position);
        evening.WaitFor("the answer", () => table.IsApiFinish);
        evening.WaitFor("the throw", () => table.HistoryRecordState[0] > 0);
        // The newest throw is kept as drawn + 4 and becomes drawn + 1 once it is old, so 2 is
        // first 6 and later 3; 0 is a place without a throw.
        Assert.Equal((drawn + 4, 0), (table.HistoryRecordState[0], table.HistoryRecordState[1]));
        Assert.True(table is { IsApiFinish: false, HistoryRecordCount: 1 });
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture($"out/sugar-thrown-{isRight}.png");
        if (isRight)
        {
            evening.WaitFor("the next offer", () => table.BetPoint[0].Usable);
            Assert.Equal(["bet", "win", "total", "again", "next"], told);
            table.HistoryRecordStateOld();
            Assert.Equal(drawn + 1, table.HistoryRecordState[0]);

            // What can be staked is told again.
            var finish = table.Owner.Add(new BrisvaneFeatureGameFinish { HighScoreEffect = null!, _doubleGame = table });
            finish._SetScoreZero.To(_ => told.Add("stake"));
            finish.SetScoreZero();
            Assert.Equal("stake", told[^1]);
            evening.Press("Collect");
        }

        evening.WaitFor("the end", () => !table.Owner.ActiveInTree);
        Assert.Equal($"{staked}", PlayerProxy.Instance.GameRecordDates[0].Bet);
        // A lost stake tells of no win and brings no further offer.
        if (!isRight)
            Assert.Equal(["bet", "total"], told);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        table.CheckDoubleGameResult(
            new()
            {
                ["current_dice"] = new List<object?> { 3L, 5L },
            }
        );
        Assert.Equal([3, 5], table.Game.CurrentDice);
    }
}
