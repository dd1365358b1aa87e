/*
 * Plays the KELNOVAR machine through its wins, its bells and its free games, and checks the order
 * in which things are shown and counted. Each test takes a seat, makes a wish of the server and
 * spins; callbacks on the players in the scene note what happens, or the test waits for a scene or
 * a counter. The last two tests also change the course of a round, one by rewriting the roll that
 * the server keeps, the other by ordering the symbols and cutting the power.
 */
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class KelnovarEveningTests
{
    /// <summary>One blow for all its symbols, which is heard, and then the banner.</summary>
    [Fact]
    public void A_whole_window_is_struck_once()
    {
        using var evening = new Evening().Sit("KELNOVAR");
        evening.Server.Wish = "whole window";
        var (scenes, told) = (evening.Stage.World.Scenes, new List<string>());
        // Two players can strike, and both write the same word. If both did so for one win,
        // "struck" would stand twice in the list and the comparison would fail.
        scenes.FindAll<KindOfKindPayResultPlayer>()[0]._WinEffectOnStart.Add(_ => told.Add("struck"));
        scenes.FindAll<KindOfKindEffectControl>()[0]._OnStart.Add(_ => told.Add("banner"));
        var wins = scenes.FindAll<KELNOVARWinPlayer>()[0];
        wins._OnStart.Add(_ => told.Add("struck"));
        wins._OnAudio.Add(_ => told.Add("heard"));
        evening.Spin();
        evening.WaitFor("the banner", () => told.Contains("banner"), 60);
        // The list is compared only when the round is over, so that a second blow or banner after
        // the first would be in it.
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        Assert.Equal(["struck", "heard", "banner"], told);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>All that has won is shown together; what the bells pay can be read on them all the same.</summary>
    [Fact]
    public void Bells_that_pay_have_their_prize()
    {
        using var evening = new Evening().Sit("KELNOVAR");
        evening.Server.Wish = "free games";
        var isShown = false;
        evening.Stage.World.Scenes.FindAll<KELNOVARWinPlayer>()[0]._OnStart.Add(_ => isShown = true);
        evening.Spin();
        evening.WaitFor("the bells", () => isShown, 60);
        evening.Stage.Run(0.5);
        var bells = GameProxy.Instance.ShownResponse!.FeatureGameResult[0];
        Assert.True(bells.Prize > 0);
        // The prize is looked for by its text, with separators, on effects that are visible: a
        // prize of 1500 has to read 1,500.
        Assert.Contains(evening.Stage.World.Scenes.FindAll<DynamicEffect>(), prize =>
            prize.Owner.ActiveInTree && prize.Owner.Find<Engine.Label>()?.Text == $"{bells.Prize:N0}"
        );
    }

    /// <summary>After the choice of other gloves, the last game of the round before does not come once more.</summary>
    [Fact]
    public void A_further_round_begins_with_a_game_of_its_own()
    {
        using var evening = new Evening().Sit("KELNOVAR");
        // A server may say no more than that there is a choice.
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply =>
            {
                // Replies without a last roll, or without a choice in it, are left as they are.
                // Otherwise whatever the choice held is replaced by a bare true.
                if (reply["lastRoll"]?["choose"] is not null)
                    reply["lastRoll"]!["choose"] = true;
            }),
            times: 99
        );
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("KELNOVAR_FreeGame");
        evening.Server.House.Do(static turn =>
        {
            // The roll is changed in the store while the round runs, so that it leads to another
            // choice. The key is looked up without regard to case and written back as found; a
            // second key in other letters would leave the old value standing.
            var (uid, game) = (PlayerProxy.Instance.Id, KELNOVARSheet.Sheet.Id);
            var roll = SlotRoll.Of(turn, uid, game);
            var kept = JsonNode.Parse(roll.Memory)!.AsObject();
            kept[kept.First(static entry => entry.Key.Equals("hits", StringComparison.OrdinalIgnoreCase)).Key] = 1;
            turn.Store.Save($"{uid}/{game}", roll with { Memory = kept.ToJsonString() });
        });
        evening.WaitFor("another choice", () => evening.IsIn("KELNOVAR_SelectFreeGame"), 400);
        evening.WaitForScene("KELNOVAR_FreeGame");
        Assert.Equal(0, FreeGameTimesController.Times); // none is to come after this one
        // The scene has just changed, so the machine must exist before its Instance is asked
        // whether it spins.
        evening.WaitFor("its first game", static () => SlotsMachine.IsExist() && SlotsMachine.Instance.SlotModule_IsSpin);
        // Total less current must be 1 as the reels first turn. A repeated game of the round
        // before would upset this count.
        Assert.Equal(1, GameProxy.Instance.FreeGameTotalCount - GameProxy.Instance.FreeGameCurrentCount);
        Assert.False(evening.Sees("Here it is again"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>They ring once more then, and are counted as they do.</summary>
    [Fact]
    public void Bells_of_a_game_that_was_cut_off_are_not_counted_before_they_ring()
    {
        // The variable is given a new evening after the power cut, which a using declaration does
        // not allow, so Dispose is called at the end.
        var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, hasTools: true)).Sit(
            "KELNOVAR"
        );
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("KELNOVAR_SelectFreeGame");
        // Fifteen letters are turned into the sheet's symbol numbers, which fixes the free game
        // and with it the bells that the test waits for.
        evening.Order("fg", [.. "SQSQSJKJKJAPAPA".Select(KELNOVARSheet.Sheet.NumberOf)]);
        evening.WaitForScene("KELNOVAR_FreeGame");
        evening.WaitFor("the bells", static () => KELNOVARStore.HitTimes == 1);
        evening.Stage.Run(1);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("KELNOVAR_FreeGame");
        // The bells had already rung before the cut, yet the count has to start at 0 and reach 1
        // only when they ring again.
        Assert.Equal(0, FreeGameTimesController.Times);
        evening.WaitFor("the bell that counts them", static () => FreeGameTimesController.Times == 1, 30);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }
}
