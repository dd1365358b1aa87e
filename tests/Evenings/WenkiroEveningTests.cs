/*
 * Plays the Wenkiro machine: the doors to its three bonus games, the film with its wild frame, and
 * its free games. Most tests wish for a feature, spin, wait for the doors and click one by its id.
 * Some reword the server's replies through planned faults, to show that the game copes with fields
 * that are missing or named otherwise. Where the power is cut, the scene that comes back is
 * compared with what was seen before, and the game is then played on or closed.
 */
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class WenkiroEveningTests
{
    [Fact]
    public void Developers_may_see_a_wild_frame_at_once()
    {
        using var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "door";
        evening.Spin();
        evening.WaitFor("the doors", () =>
            evening.Stage.World.Scenes.FindAll<BonusGameSelectController>() is [{ bonusSelectEffects.Count: > 0 }]
        );
        // The doors are told apart by the number at the end of their id, which is the constant
        // from WenkiroSheet.
        evening.Stage.World.Scenes.FindAll<BonusGameSelectController>()[0].Click($"wenkiro.game{WenkiroSheet.Lamps}");
        evening.WaitFor("the film", static () => GameProxy.IsExist() && GameProxy.Instance.WheelResponse is not null, 60);
        var rounds = evening.Stage.World.Scenes.FindAll<WheelBonusGameController>()[0];
        var (game, won) = (BonusGameProxy.Instance, 0.0);
        // The wait lets the first frame pass, so that the spin made by hand below does not meet a
        // film that has not begun.
        evening.WaitFor("the first frame", () => game.WenkiroBonusGameData.SingleDataIndex > 0, 60);
        rounds._OnFinish.Add(response => won = response.TotalScore);
        var (wild, lit) = (evening.Stage.World.Scenes.FindAll<FreeWheelProcessing>()[0], 0.0);
        // The wild's score is added up at each of its spins, to be held against the whole win at
        // the end.
        wild._OnSpin.Add(_ => lit += wild.TotalScore);
        // They may also say on which of the enlargers the light stops.
        var enlarger = WenkiroSheet.Film.Cells.LastIndexOf('W');
        (WheelMachine.Instance._BackendType, WheelMachine.Instance.Backend._TargetIndex) = (BackendType.Clinet, enlarger);
        // It starts at -1, which is no place on the film, so a spin that is never heard of cannot
        // pass for the right stop.
        var stops = -1;
        WheelMachine.Instance._OnSpin.Add(round => stops = round.WindowTargetIndex);
        // The handlers and the target have to be set before this call, or the spin would run
        // without them.
        rounds.TestSpin();
        evening.WaitFor("the end", () => won > 0, 60);
        // The whole win is 40 + 63 = 103 bets, and 63 of them must be what the wild's spins have
        // added up to. At a bet of 10 that is 1,030 and 630.
        Assert.Equal((40 + 3 * 21) * GameProxy.Instance.WheelResponse!.Bet, won);
        Assert.Equal((won, 3 * 21 * GameProxy.Instance.WheelResponse.Bet), (wild.ServerScore, lit));
        // The light stops on the 'W' that was set by hand, although the server's reply still
        // points to a 'D'. So the stop came from the client and not from the reply.
        Assert.Equal((enlarger, 'D'), (stops, WenkiroSheet.Film.Cells[GameProxy.Instance.WheelResponse.WindowTargetIndex]));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>What the games are called, and how many there are, is not known before.</summary>
    [Fact]
    public void The_doors_open_without_a_banner_for_games_that_are_still_to_be_chosen()
    {
        using var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "door";
        evening.Spin();
        var banner = evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0];
        evening.WaitFor("the doors", () =>
        {
            // The check stands inside the condition so that it is made each time the wait looks,
            // and a banner that plays only for a moment on the way is not missed.
            Assert.False(banner.IsPlaying);
            return !evening.Scene.EndsWith("MainGame");
        });
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>What goes on is in the rules of the game, and what is not told of a lucky time is as it was.</summary>
    [Fact]
    public void A_server_may_say_less_of_what_was_picked()
    {
        using var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "door";
        evening.Spin();
        evening.WaitFor("the doors", () =>
            evening.Stage.World.Scenes.FindAll<BonusGameSelectController>() is [{ bonusSelectEffects.Count: > 0 }]
        );
        evening.Stage.World.Scenes.FindAll<BonusGameSelectController>()[0].Click($"wenkiro.game{WenkiroSheet.Cans}");
        evening.WaitForScene($"Wenkiro_BonusGame{WenkiroSheet.Cans + 1}");
        // The replies below bring a luckyTime without a score, so this 40 must still be there at
        // the end.
        LuckyTimeProxy.Instance.CurrentScore = 40;
        // Each reworded reply lacks "next" and keeps only the last pick: of three picks the first
        // two are removed. The game has to work out for itself what comes next and what is already
        // open.
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(static reply =>
            {
                reply["bg"]!.AsObject().Remove("next");
                for (var picked = reply["bg"]!["data"]!.AsArray(); picked.Count > 1; )
                    picked.RemoveAt(0);
                reply["luckyTime"] = new JsonObject
                {
                    ["goal"] = 100,
                    ["lvPoint"] = 0,
                    ["ticket"] = 0,
                };
            }),
            times: 50
        );
        var (picks, open, board) = (0, 0, evening.Stage.World.Scenes.FindAll<ChoiceControl>()[0]);
        ((BonusSlotMachineBackend)SlotsMachine.Instance.Backend)._gettedRequest.Add(_ =>
        {
            picks++;
            // The highest number of items that were open at the moment a reply came in is kept.
            open = Math.Max(open, board.Items.Length - board.Closed.Length);
        });
        evening.WaitFor("the machine", () => evening.IsIn("Wenkiro_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        // More picks than one shelf holds prove that a second shelf was reached. Without that, the
        // next check would say nothing about the change of shelves.
        Assert.True(picks > WenkiroSheet.PerShelf);
        Assert.Equal(WenkiroSheet.PerShelf - 1, open); // then comes the next shelf
        Assert.Equal(40, LuckyTimeProxy.Instance.CurrentScore);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Each game behind the door is left in its middle and played to its end the next evening, with all that was found before.</summary>
    [Theory, InlineData(WenkiroSheet.Prints), InlineData(WenkiroSheet.Cans), InlineData(WenkiroSheet.Lamps)]
    public void Whatever_the_player_has_chosen_goes_on_where_he_has_left_it(int door)
    {
        // The variable is given the next evening after the power cut, so it is disposed of by hand
        // at the end.
        var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "door";
        evening.Spin();
        evening.WaitFor("the doors", () =>
            evening.Stage.World.Scenes.FindAll<BonusGameSelectController>() is [{ bonusSelectEffects.Count: > 0 }]
        );
        evening.Stage.World.Scenes.FindAll<BonusGameSelectController>()[0].Click($"wenkiro.game{door}");
        // The first game has no number in its scene's name and the others count from 2: door 0
        // leads to "Wenkiro_BonusGame", door 2 to "Wenkiro_BonusGame3".
        var scene = $"Wenkiro_BonusGame{(door > 0 ? $"{door + 1}" : "")}";
        evening.WaitForScene(scene);
        var bonus = evening.Stage.World.Scenes.FindAll<BonusGameChooseDataController>()[0];
        // For the lamps there are no such replies to look at, so it is true from the start.
        // Otherwise the latest reply decides, and one without "totalWin" reads as -1 and does not
        // match.
        var isTold = door == WenkiroSheet.Lamps;
        if (bonus.Backend is BonusSlotMachineBackend picks) // all is known when the whole reply is told
            picks._gettedRequest.Add(reply => isTold = reply.Number("totalWin", -1) == picks.ServerScore);
        // The power must fail after something was found and before the game is over, or there
        // would be nothing to restore. The lamps count frames, the other two the next pick.
        evening.WaitFor(
            "the first find",
            () =>
                door == WenkiroSheet.Lamps
                    ? BonusGameProxy.Instance.WenkiroBonusGameData.SingleDataIndex > 0
                    : bonus.ChooseData.Next == 1 && bonus.IsReady,
            60
        );
        var seen = door == WenkiroSheet.Lamps ? BonusGameProxy.Instance.WenkiroBonusGameData.Seen : bonus.Bonus.TotalScore;
        Assert.True(isTold);

        // Some servers don't say which cans were opened, and leave out the number of the first game.
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply =>
            {
                // Only a selectType of 0 is left out, so the game must take a missing number for
                // the first game. Where a reply has no list of picks, the empty list lets the loop
                // pass.
                var lastRoll = reply["lastRoll"]!.AsObject();
                if (lastRoll["selectType"]?.GetValue<int>() == 0)
                    lastRoll.Remove("selectType");
                foreach (var pick in lastRoll["bg_script"]?["data"]?.AsArray() ?? [])
                    pick!.AsObject().Remove("select");
            }),
            times: 100_000
        );
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene(scene);
        var total = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Name == "Total")!;
        // Beside the prints it counts what the spin has won that brought them, too.
        Assert.Equal(seen + (door == WenkiroSheet.Prints ? GameProxy.Instance.FeatureGameWin : 0), total.Value);
        evening.WaitFor("the machine", () => evening.IsIn("Wenkiro_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        evening.AssertSameAsServer();
        Assert.Equal(0, GameInformControlDataManager.Instance.GetGameInformationRecord.LastFeatureCount);
        // Whatever counts wins has heard of all of them.
        evening.Server.House.Do(static turn =>
        {
            var uid = PlayerProxy.Instance.Id;
            // What the roll says was won and the sum of the noted wins since 0 must agree. A win
            // noted twice after the power cut, or not at all, would part them.
            Assert.Equal(SlotRoll.Of(turn, uid, WenkiroSheet.Sheet.Id).Win, Deeds.Of(turn, uid).Since(0, Deed.Won));
        });
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>A game that was cut off is shown once more, and the picture that it is about hangs there from the start.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_picture_of_the_free_games_still_hangs_there_after_a_power_cut(bool isOlder)
    {
        var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "free games";
        evening.Spin();
        // At least one free game must still be to come, so that the power does not fail after the
        // last.
        evening.WaitFor("a game", static () =>
            GameProxy.Instance is { FreeGameTotalCount: > 0 } game && game.FreeGameCurrentCount < game.FreeGameTotalCount
        );
        // Waiting for the reels puts the power cut in the middle of a spin, which is then the one
        // to be shown once more.
        evening.WaitFor("its reels", static () => SlotsMachine.Instance.IsSpin);
        // Older versions kept it under another name.
        if (isOlder)
            evening.Server.Faults.Plan(
                "/api/game/slot/entry",
                Fault.Reword(static reply =>
                {
                    var told = reply["lastRoll"]!["symbolRecord"]!["mg"]!["script"]![0]!["sp"]!.AsObject();
                    // The node is cloned because a JSON node can have only one parent, and "obj"
                    // still holds it here.
                    told["give_symbol"] = told["obj"]!.DeepClone();
                    told.Remove("obj");
                }),
                times: 9
            );
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Wenkiro_FreeGame");
        // This is looked at as soon as the scene is there, without running on, since the picture
        // has to hang there before the repeated game ends.
        Assert.NotNull(
            evening
                .Stage.World.Scenes.FindAll<Image>()
                .Find(static image => image.Owner is { Name: "Picture", Parent.Name: "Given" })!
                .Sprite
        );
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }
}
