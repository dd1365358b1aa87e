/*
 * Cuts the client off in the middle of a spin, a bonus game or a stake, brings it back to the same
 * server, and checks what is played again, what is told and what is written in the history. A test
 * sets Server.Wish to choose what the next spin brings, spins, waits until the server has answered
 * but the player has not seen the end, and calls ComeBackAfterPowerCut. That call returns a new
 * Evening, which must replace the old one. Server and planned faults live on through the cut, so
 * answers for the return are planned before it. Some tests reword those answers to play against
 * servers that tell less.
 */
using System.Text.Json;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>A spin that was cut off comes once more, and changes what it has changed then.</summary>
public sealed class PowerCutTests
{
    /// <summary>What stays beside the reels from spin to spin, a moment that changes it, and what the player had gathered for it.</summary>
    public static readonly TheoryData<string, string, Func<Scenes, object?>, object?> Kept = new()
    {
        { "Tabrek", "nothing", static scenes => scenes.FindAll<Tabrek_Collect>()[0].CollectCount, new TabrekRules.Sky(5) },
        { "Lumo38", "fever", static scenes => scenes.FindAll<Lumo38UIController>()[0].FeverGameTimes, null },
        {
            "Ondravel",
            "win",
            static scenes => scenes.FindAll<Ondravel_PigPlayer>()[0].Status,
            new OndravelSavings { Wilds = 60 }
        },
        { "Yelvarn", "flowers", static scenes => scenes.FindAll<YelvarnCollectItem>().Sum(static basket => basket.Count), null },
    };

    /// <summary>
    /// Compares the same reading at three points: before the spin, after a return that plays it
    /// again, and after a return when it has been seen to its end. The first two must agree, and
    /// the last must show the change.
    /// </summary>
    [Theory, MemberData(nameof(Kept))]
    public void What_stays_beside_the_reels_stands_as_before_a_spin_that_comes_once_more(
        string title,
        string moment,
        Func<Scenes, object?> look,
        object? gathered
    )
    {
        var (scene, sheet) = ($"{title}_MainGame", Array.Find(SlotSheets.All, sheet => sheet.Name == title)!);
        // A using variable can't be assigned anew, and each return assigns this one, so it is a
        // plain variable that is disposed of at the end.
        var evening = new Evening().Sit(title);
        evening.Server.Wish = "nothing";
        // A quiet spin comes first, so that the server has a roll whose memory can be replaced and
        // the reels have a last window to compare with.
        PlayOn();
        if (gathered is not null)
            evening.Server.House.Do(turn =>
                (
                    SlotRoll.Of(turn, PlayerProxy.Instance.Id, sheet.Id) with
                    {
                        Memory = JsonSerializer.Serialize(gathered, Json.Options),
                    }
                ).Keep(turn, PlayerProxy.Instance.Id, sheet.Id)
            );
        // Read before the spin that counts. This is what must be seen again while that spin is
        // repeated, although the server's roll has already moved on.
        var (before, last) = (look(evening.Stage.World.Scenes), LastReel());
        evening.Server.Wish = moment;
        evening.Spin();
        // Long enough for the server to have rolled, and too short for the spin to be over. Had it
        // been seen to its end, PlaysAgain would be false after the return.
        evening.Stage.Run(0.9);
        // The second cut falls into the repetition itself, so merely starting to repeat a spin
        // must not count as having seen it.
        for (var cuts = 0; cuts < 2; cuts++)
        {
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitForScene(scene);
            Assert.True(ReconnectProxy.Instance.PlaysAgain);
            Assert.Equal(before, look(evening.Stage.World.Scenes));
            Assert.Equal(last, LastReel());
        }

        evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting);
        var after = look(evening.Stage.World.Scenes);
        // Without this the test would prove little: a moment that changes nothing would pass the
        // comparisons above as well.
        Assert.NotEqual(before, after);
        evening.AssertSameAsServer();
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene(scene);
        Assert.Equal(after, look(evening.Stage.World.Scenes));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        void PlayOn()
        {
            // The machine still looks ready right after the press. Waiting for the start first
            // keeps the second wait from being met before the spin has begun.
            evening.Spin();
            evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
            evening.WaitFor("its end", () => evening.IsReady && !GameProxy.IsInSloting);
        }

        // It is the last to turn.
        static SlotModule_SymbolRank[] LastReel() =>
            [.. SlotsMachine.Instance.ReelsInOrder[^1].GetWindowSymbols().Select(static symbol => symbol.Rank)];
    }

    [Fact]
    public void A_fever_goes_on_with_what_it_has_won()
    {
        // The fever's sum is followed through a cut spin. It must stay at 7,000 while the spin is
        // repeated, match the server's sum when it ends, and be the same after one more return.
        var evening = new Evening().Sit("Lumo38");
        evening.Server.Wish = "nothing";
        evening.Spin();
        End();
        var bet = (long)PayTable.Instance.Bet;
        // Puts a bar into the server's memory whose meter for this bet has already won 7,000. The
        // client learns of it on the return that follows.
        Do(roll =>
            roll with
            {
                Memory = JsonSerializer.Serialize(
                    new Lumo38Rules.Bar { Meters = new() { [bet] = new(3, Lumo38Sheet.ForFever) { Won = 7_000 } } },
                    Json.Options
                ),
            }
        );
        ComeBack();
        Assert.Equal(7_000, Won());
        evening.Spin();
        evening.Stage.Run(0.9);
        ComeBack();
        // The server may already have added the repeated spin to its sum, but the screen must
        // still show the one from before it.
        Assert.Equal((true, 7_000), (ReconnectProxy.Instance.PlaysAgain, Won()));
        End();
        Assert.Equal(Owed(), Won());
        ComeBack();
        Assert.Equal(Owed(), Won());
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        static double Won() => Lumo38UIController.Instance.Win;

        // Do is used for reading here: the lambda copies the sum out and hands the roll back
        // unchanged, because Do keeps whatever it returns.
        double Owed()
        {
            var won = 0.0;
            Do(roll =>
            {
                won = JsonSerializer.Deserialize<Lumo38Rules.Bar>(roll.Memory, Json.Options)!.Of(bet).Won;
                return roll;
            });
            return won;
        }

        // Loads the roll, changes it and keeps it within one turn of the server, so nothing else
        // can come between reading and writing.
        void Do(Func<SlotRoll, SlotRoll> change) =>
            evening.Server.House.Do(turn =>
                change(SlotRoll.Of(turn, PlayerProxy.Instance.Id, Lumo38Sheet.Sheet.Id))
                    .Keep(turn, PlayerProxy.Instance.Id, Lumo38Sheet.Sheet.Id)
            );

        // Being ready is not enough, since a spin may lead out of the main scene; it counts as
        // over when that scene stands again. The longer limit leaves room for that.
        void End()
        {
            evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
            evening.WaitFor("its end", () => evening is { Scene: "Lumo38_MainGame", IsReady: true } && !GameProxy.IsInSloting, 400);
        }

        // Assigns the captured variable, so the other local functions go on with the new client as
        // well.
        void ComeBack()
        {
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitForScene("Lumo38_MainGame");
        }
    }

    /// <summary>An older title keeps its spins in two places, and enters its free games by what lies in the other one: there it was still the spin before.</summary>
    [Fact]
    public void Free_games_of_a_spin_that_comes_once_more_are_played_at_an_older_title()
    {
        // The first spin brings a bonus game and is played to its end, so that the older of the
        // two places holds something other than free games. After the cut, a title that went by
        // that place would miss the free game scene.
        var evening = new Evening().Sit("Wenkiro");
        evening.Server.Wish = "door";
        evening.Spin();
        evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end of its bonus game", () => evening.IsReady && !GameProxy.IsInSloting, 400);
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.Stage.Run(0.9);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Wenkiro_FreeGame");
        // The current count runs down from the total, so being below it means that a free game has
        // really begun.
        evening.WaitFor("a free game", static () =>
            GameProxy.Instance is { FreeGameTotalCount: > 0 } game && game.FreeGameCurrentCount < game.FreeGameTotalCount
        );
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Bells and ice targets pay what stands on no window.</summary>
    [Theory]
    [InlineData("Aravost")]
    [InlineData("Selquin2")]
    public void Each_free_game_that_was_cut_off_comes_once_more(string title)
    {
        var evening = new Evening().Sit(title);
        if (title == "Selquin2")
            evening.Press("+");
        evening.Server.Wish = "free games";
        evening.Spin();
        for (var played = 1; played <= 6; played++)
        {
            // FreeGameCurrentCount is what is left: with 10 in all and 7 left, the third is being
            // played. After a cut in game 3 that game is repeated, and the next pass waits for the
            // fourth.
            evening.WaitFor($"free game {played}", () =>
                GameProxy.IsInSloting
                && GameProxy.Instance is { IsInMainGame: false } game
                && game.FreeGameTotalCount - game.FreeGameCurrentCount == played
            );
            evening.Stage.Run(0.5);
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitForScene($"{title}_FreeGame");
            Assert.True(ReconnectProxy.Instance.PlaysAgain);
        }

        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Its show pours it into the credit, where an older server's word has it already.</summary>
    [Fact]
    public void A_large_win_that_comes_once_more_is_counted_once()
    {
        var evening = new Evening();
        // Set before the player sits down, so that the answers of the whole evening are affected.
        evening.Server.Faults.HidesPurse = true;
        evening.Sit();
        evening.Server.Wish = "whole window";
        evening.Spin();
        evening.Stage.Run(0.9);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Dunmora_MainGame");
        Assert.True(ReconnectProxy.Instance.PlaysAgain);
        // The stake has gone, 1,000,000 - 100 = 999,900, and the win is not there yet. If it were,
        // the show that follows would add it a second time.
        Assert.Equal(1_000_000 - 100, PlayerProxy.Instance.PlayerScoreCredit);
        evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void The_jackpot_of_a_spin_that_comes_once_more_is_celebrated_once()
    {
        var evening = new Evening().Sit("Lumo38");
        evening.Server.Wish = "street jackpot";
        evening.Spin();
        evening.Stage.Run(3);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Lumo38_MainGame");
        var told = 0.0;
        // Listens from the return onwards, so that what is heard comes from the repeated spin and
        // not from the one that was cut off.
        evening.Stage.World.Scenes.FindAll<Lumo38JackpotPlayer>()[0]._OnServerJp.Add(won => told = won);
        evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting);
        Assert.True(told >= Lumo38Sheet.Sheet.Pools[0].Start);
        // The next spin has not won it, and what that one brings counts.
        (told, evening.Server.Wish) = (0, "fever");
        evening.Spin();
        evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
        evening.WaitFor("its end", () => evening.IsReady && !GameProxy.IsInSloting);
        Assert.Equal(0, told);
        // Sets the machine up for the current bet once more before the fever's count is read,
        // which must then include what the last spin has brought.
        Lumo38GameController.Instance.BetInitial(PayTable.Instance.Bet);
        Assert.True(Lumo38UIController.Instance.FeverGameTimes > 0);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>All rounds have been seen, but not yet what they have come to.</summary>
    [Theory]
    [InlineData("Telquisa")]
    [InlineData("Vorrish")]
    [InlineData("Vorrish", false)]
    public void An_older_titles_bonus_game_that_was_cut_off_at_its_end_is_told_and_written_down(string title, bool hasNames = true)
    {
        var evening = new Evening().Sit(title);
        // In this case neither the spin's answer nor the entry names the spin, so the client has
        // to recognise the bonus game by other means. The entry is reworded nine times, which
        // covers more than the one return.
        if (!hasNames)
        {
            evening.Server.Faults.Plan("game.spin", Fault.Reword(static reply => reply.Remove("spinId")));
            evening.Server.Faults.Plan("/api/game/slot/entry", NoName, times: 9);
        }

        evening.Server.Wish = "bonus";
        evening.Spin();
        evening.WaitForScene($"{title}_BonusGame");
        var isOver = false;
        // The cut must fall between the last round and the telling of its sum. OnFinish marks that
        // point, and the client is taken away as soon as the flag is seen.
        evening.Stage.World.Scenes.FindAll<ClickGameController>()[0]._OnFinish.Add(_ => isOver = true);
        evening.WaitFor("the last round", () => isOver);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene($"{title}_BonusGame");
        evening.WaitFor("the machine", () => evening.IsIn($"{title}_MainGame") && evening.IsReady && !GameProxy.IsInSloting);
        var won = 0L;
        evening.Server.House.Do(turn => won = SlotRoll.Of(turn, PlayerProxy.Instance.Id, GameProxy.Instance.GameId).Win);
        var written = PlayerProxy.Instance.GameRecordDates;
        // The history has the newest first: the bonus game, then the spin that brought it.
        // Together they must come to the roll's win, so neither may contain the other's share.
        Assert.Equal(["BonusGame", "Normal"], written.Select(static play => play.GameType));
        Assert.Equal(won, written.Sum(static play => double.Parse(play.Win)));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The last thing that the server remembers is a round of the game before, which was seen to its end.</summary>
    [Theory]
    [InlineData("Sunolet", "respins")]
    [InlineData("Oberlux", "casts")]
    [InlineData("Kevrano", "calabashes")]
    public void Whose_spin_was_never_played_hears_nothing_of_the_rounds_before_it(string title, string moment)
    {
        var evening = new Evening().Sit(title);
        evening.Server.Wish = moment;
        evening.Spin();
        evening.WaitFor("the end", () => evening.IsIn($"{title}_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        // Nine times, so that repeated attempts fail too and the spin never reaches the server.
        // Its last roll therefore remains the one of the finished game.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Away, times: 9);
        evening.Spin();
        evening.Stage.Run(0.3);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene($"{title}_MainGame");
        // A message that must not come can't be waited for. Two seconds give a wrong one time to
        // appear before the alerts are counted.
        evening.Stage.Run(2);
        Assert.Empty(WindowManager.Instance.Alerts);
        Assert.True(evening.IsReady && !GameProxy.IsInSloting);
        evening.Dispose();
    }

    /// <summary>The server remembers the last spin, but doesn't say which it was, nor for which bet, and leaves the bets to the machine.</summary>
    static Fault NoName =>
        Fault.Reword(static reply =>
        {
            // Needs an answer with a lastRoll in it; without one the rewording itself fails. A
            // name that is not there is simply passed over.
            foreach (var own in (string[])["spinId", "reel", "before", "bet"])
                reply["lastRoll"]!.AsObject().Remove(own);
            reply.Remove("betList");
        });

    /// <summary>It can't come once more there, but the player reads what it has paid, also with the bonus game that it has brought.</summary>
    [Theory]
    [InlineData("Dunmora", "win", 1)]
    [InlineData("Lotravi", "ring", 2)]
    public void A_spin_that_was_cut_off_is_told_where_the_server_does_not_say_which_it_was(string title, string moment, int plays)
    {
        var evening = new Evening().Sit(title);
        // The last spin that was seen was for another bet.
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
        evening.WaitFor("its end", () => evening.IsReady && !GameProxy.IsInSloting);
        // Raises the bet, so that the cut spin differs from the last one that was seen, which was
        // for 100. A client that guessed the old bet would fail the checks below.
        evening.Press("+");
        var bet = PayTable.Instance.Bet;
        evening.Server.Wish = moment;
        evening.Spin();
        // The cut has to come after the server's last answer but before the player has seen its
        // end. That is the case when no rounds are left and either the reels still turn or the
        // client has already left for another scene.
        evening.WaitFor("its last answer", () =>
            HasNoRounds() && (!evening.IsIn($"{title}_MainGame") || (GameProxy.IsInSloting && SlotsMachine.Instance.IsSpin))
        );
        evening.Server.Faults.Plan("/api/game/slot/entry", NoName);
        evening.Server.Faults.Plan("/api/slotMac/entry", Fault.Reword(static reply => reply["slotMac"]!.AsObject().Remove("room")));
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("Your last spin was interrupted");
        var written = PlayerProxy.Instance.GameRecordDates;
        // Newest first: the cut spin stands there once or, with a bonus game, twice, both times
        // with the raised bet, and the quiet spin's 100 comes last.
        Assert.Equal([.. Enumerable.Repeat($"{bet}", plays), "100"], written.Select(static play => play.Bet));
        Assert.Equal(bet, PayTable.Instance.Bet);
        // The raised bet is taken off once, even where two records carry it. The wins of all the
        // records are added, so one that was left out or written twice shows up here as well.
        Assert.Equal(1_000_000 - 100 - bet + written.Sum(static play => double.Parse(play.Win)), PlayerProxy.Instance.Chip);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        bool HasNoRounds()
        {
            // House.Do hands its turn to a lambda, so the number is carried out through a local
            // variable.
            var left = 0;
            evening.Server.House.Do(turn => left = SlotRoll.Of(turn, PlayerProxy.Instance.Id, GameProxy.Instance.GameId).RoundsLeft);
            return left == 0;
        }
    }

    /// <summary>Free games come next, and go on by themselves.</summary>
    [Theory]
    [InlineData("Sunolet", "respins and free games")]
    public void What_the_last_round_at_the_machine_has_paid_is_told_once_and_written_down(string title, string moment)
    {
        var evening = new Evening().Sit(title);
        evening.Server.Wish = moment;
        evening.Spin();
        var last = new SlotRoll();
        // Asks the server and not the screen: the roll is a bonus round with none left. The 0.2
        // seconds after it let the answer reach the client, but not its show.
        evening.WaitFor("the last round", () =>
        {
            evening.Server.House.Do(turn => last = SlotRoll.Of(turn, PlayerProxy.Instance.Id, GameProxy.Instance.GameId));
            return last is { Game: SlotGame.Bonus, RoundsLeft: 0 };
        });
        evening.Stage.Run(0.2);
        // Runs with 1 and then 0: the first return tells the win, the second must keep silent. The
        // history holds the same single record both times, so being told again and being written
        // again are both ruled out.
        for (var told = 1; told >= 0; told--)
        {
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitForScene($"{title}_FreeGame");
            evening.Stage.Run(0.5);
            Assert.Equal(told > 0, evening.Sees($"It paid {last.Win:N0}"));
            Assert.Equal([$"{last.Win}"], PlayerProxy.Instance.GameRecordDates.Select(static play => play.Win));
        }

        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The machine's own record has the window, but what was played last comes without it, and can't be shown once more.</summary>
    [Fact]
    public void Free_games_are_played_where_the_server_tells_windows_beside_their_scripts()
    {
        var evening = new Evening().Sit();
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.Stage.Run(0.9);
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply =>
            {
                var reel = reply["lastRoll"]!["reel"]!;
                // A JSON node can have just one parent, so the window is cloned into its new place
                // before the old one is removed.
                reel["symbol"] = reel["script"]![0]!["symbol"]!.DeepClone();
                reel["script"]![0]!.AsObject().Remove("symbol");
            }),
            times: 4
        );
        for (var cuts = 0; cuts < 2; cuts++)
        {
            // Read before the cut, because the free games go on by themselves after the return and
            // would change the roll.
            var won = 0.0;
            evening.Server.House.Do(turn => won = SlotRoll.Of(turn, PlayerProxy.Instance.Id, GameProxy.Instance.GameId).Win);
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitForScene("Dunmora_FreeGame");
            var written = PlayerProxy.Instance.GameRecordDates.Select(static play => double.Parse(play.Win)).ToArray();
            Assert.Equal(won, written.Sum());
            evening.WaitFor($"It paid {written[0]:N0}", 1);
            // Waits until the next free game is turning, so that the second pass cuts that one off
            // and not the spin that brought the free games.
            evening.WaitFor("a free game", static () => GameProxy.IsInSloting && SlotsMachine.Instance.IsSpin);
        }

        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The first cut is in the middle of the respins, and whoever has gone on with them is told of the last as well.</summary>
    [Fact]
    public void A_spin_that_was_cut_off_twice_is_told_where_the_server_does_not_say_which_it_was()
    {
        var evening = new Evening().Sit("Sunolet");
        evening.Server.Wish = "respins";
        evening.Spin();
        evening.WaitFor("the respins", static () => HoldSpinReels.Instance.IsPlayed);
        // Twice, once for each return: the one in the middle of the respins and the one after the
        // last of them.
        evening.Server.Faults.Plan("/api/game/slot/entry", NoName, times: 2);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Sunolet_MainGame");
        var won = 0L;
        // The loop of waiting ends when the server's roll has a win. The client is then cut off
        // 0.2 seconds later, before it can have shown the sum.
        evening.WaitFor("the last respin", () =>
        {
            evening.Server.House.Do(turn => won = SlotRoll.Of(turn, PlayerProxy.Instance.Id, GameProxy.Instance.GameId).Win);
            return won > 0;
        });
        evening.Stage.Run(0.2);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor($"It paid {won:N0}");
        // One record with the whole win: the two interruptions must not split it or write it
        // twice.
        Assert.Equal([$"{won}"], PlayerProxy.Instance.GameRecordDates.Select(static play => play.Win));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stake_whose_end_was_not_seen_stands_in_the_history_as_one(bool isOlderServer)
    {
        // Searches for a seed whose first roll wins and has no features, because a stake needs a
        // plain win. The server is then started with that seed in a new folder, so the first press
        // of SPIN brings this roll.
        var seed = Evening.SeedWhere(BrisvaneSheet.Sheet.Id, static first => first is { Win: > 0, Features: [] });
        var server = Evening.StartServer(Directory.CreateTempSubdirectory("slots").FullName, seed: seed);
        var evening = new Evening(server: server).Sit("Brisvane");
        // The win must be left lying, since one that is taken can't be staked any more.
        evening.TakesWins = false;
        evening.Press("SPIN");
        evening.WaitFor("×2", 30);
        evening.Press("×2");
        var table = evening.Stage.World.Scenes.FindAll<BrisvaneDoubleGame>()[0];
        evening.WaitFor("the table", () => table is { Owner.ActiveInTree: true, MayChoose: true });
        // Read before the choice, because the answer may change the table's win, and the history
        // has to show what was staked.
        var staked = table.Game.Win;
        table.SelectButton(0);
        // The answer has arrived but its outcome has not been shown. The cut comes right here, so
        // the client has to learn of the stake from the entry.
        evening.WaitFor("the answer", () => table.IsApiFinish);
        if (isOlderServer)
            evening.Server.Faults.Plan("/api/game/slot/entry", NoName);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Brisvane_MainGame");
        evening.WaitFor("word of it", static () => PlayerProxy.Instance.GameRecordDates.Length > 0);
        var record = PlayerProxy.Instance.GameRecordDates[0];
        // The newest record must be the stake itself, with the staked win as its bet, and not the
        // spin that had brought that win. This must hold for a server that doesn't name the last
        // spin too.
        Assert.Equal(("Gamble", $"{staked}"), (record.GameType, record.Bet));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }
}
