/*
 * Plays whole evenings against a server in the same process, on simulated time, and checks what
 * the player sees and owns. A test mostly seats an Evening at a machine, settles the outcome by a
 * seed or by the server's Wish, presses buttons by their words and waits for words or states. Many
 * cut the power midway and go on with the evening that ComeBackAfterPowerCut returns.
 * AssertSameAsServer then compares both sides. The credit begins at 1,000,000 and a plain spin
 * costs 100, hence the 999,900 in many tests.
 */
using System.Text.Json.Nodes;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>A slot machine on the real server, from the first spin to free games, and through every kind of interruption.</summary>
public sealed class SlotEveningTests : IDisposable
{
    const string Main = "Dunmora_MainGame",
        Free = "Dunmora_FreeGame";

    /// <summary>
    /// xUnit makes a new object for each test, so this runs after each. Recorded spins and the list
    /// of bonus scenes are static and would otherwise reach the next test.
    /// </summary>
    public void Dispose()
    {
        GameProxyStorage.CloseReproduceMode();
        GameTables.Games.Find(Games.Dunmora)!.BonusGameBundleInfo = [];
    }

    /// <summary>In the lake's free games no lantern of the third kind lies on the second and the fourth reel.</summary>
    [Fact]
    public void Nobody_waits_for_a_reel_on_which_no_scatter_can_lie()
    {
        using var evening = new Evening().Sit("Elsavor");
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitFor("the free games", () => evening.IsIn("Elsavor_FreeGame") && SlotsMachine.IsExist(), 60);
        var (machine, sheet) = (SlotsMachine.Instance, ElsavorSheet.Sheet);
        // A window of nothing but J, into which three scatters are then put. Cells are counted
        // reel by reel, so reel * Rows is the first cell of a reel.
        var window = Enumerable.Repeat(sheet.NumberOf('J'), sheet.Cells).ToArray();
        foreach (var reel in (int[])[0, 2, 4])
            window[reel * sheet.Rows] = sheet.NumberOf('S');
        var response = new SlotModule_SlotsResponse
        {
            SCRIPT_DATA_ST =
            [
                new()
                {
                    symbol = window,
                    scheme = [Scheme.StartRoll],
                    scatter_count = [3],
                },
            ],
        };
        // The window is played to the machine before the listener is asked about the same
        // response.
        machine.Owner.Child("Result").Add(new WindowSymbolResult()).Play(response);
        // Two scatters lie after the third reel, so a third could make the feature. The fourth
        // reel can bring none and isn't waited for; the fifth can, and is.
        Assert.Equal([false, false, false, false, true], machine.Owner.Get<ReelListenPlayer>()!.CheckReelListen(response));
    }

    /// <summary>
    /// The seed makes the first spin win ten games and one of these bring more, so the whole path
    /// from win to total is walked without a wish.
    /// </summary>
    [Fact]
    public void Free_games_are_won_played_and_paid_with_those_that_they_bring()
    {
        using var evening = new Evening(server: ServerOf(SeedOfFreeGamesThatBringMore())).Sit();
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/slot-turning.png");
        evening.WaitFor("FREE GAMES");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/slot-free-won.png");
        evening.WaitForScene(Free);
        evening.WaitFor("+10");
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/slot-free-added.png");
        // Ten games were won at first, so a total above ten proves that the added ones were
        // counted and not merely announced.
        evening.WaitFor("more games", static () => GameProxy.Instance.FreeGameTotalCount > 10, 120);
        evening.WaitFor("TOTAL WIN", seconds: 240);
        Assert.Equal(0, GameProxy.Instance.FreeGameCurrentCount);
        evening.Stage.Run(2);
        evening.Stage.SavePicture("out/slot-total.png");
        Assert.True(evening.Sees("TOTAL WIN"));
        // Kept while the total is on show, to be compared with the machine's own win field after
        // the way back.
        var total = GameProxy.Instance.FeatureGameWin;
        // More than twice the bet of 100.
        Assert.True(total > 200);
        evening.WaitForScene(Main);
        evening.WaitFor("the machine", static () => !GameProxy.IsInSloting);
        // The win field counts upwards, so it gets two seconds to come to rest before it's read.
        evening.Stage.Run(2);
        Assert.Equal(total, ShownWin(evening));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Also where the next window of the spin shows another symbol.</summary>
    [Theory]
    [InlineData("Nepolar", "three windows")]
    [InlineData("Pazoril", "burst")]
    public void A_symbol_over_several_reels_lands_as_what_they_stop_on(string title, string wish)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Wish = wish;
        var (large, machine, seen) = (
            evening.Stage.World.Scenes.FindAll<SmallReel>()[0],
            SlotsMachine.Instance,
            new List<(Sprite, Sprite)>()
        );
        // Runs at each stop of the large reel, so that spins with several windows are checked at
        // each of them and not just at the last.
        large._OnSpinStop.Add(() =>
        {
            // The middle reel stands for those beneath the large symbol: of five reels, 5 / 2
            // gives index 2. Its first final symbol names the picture that the large reel should
            // show.
            var below = machine.SlotModule_Reels[machine.SlotModule_Reels.Length / 2].FinalSymbols[0].Rank;
            seen.Add((machine.SlotModule_SymbolIdentities[below].BigSprite, large.Face(large.GetWindowSymbols()[0])));
        });
        evening.Press("SPIN");
        // The start is awaited first, as the machine is also ready before a spin and the second
        // wait could end at once.
        evening.WaitFor("the spin", static () => GameProxy.IsInSloting);
        evening.WaitFor("its end", () => evening.IsReady, 90);
        // Assert.All passes on an empty list, so this makes sure that the handler has run at all.
        Assert.NotEmpty(seen);
        Assert.All(seen, static pair => Assert.Same(pair.Item1, pair.Item2));
    }

    /// <summary>
    /// One button is both STOP and SPIN. The finger goes down while it means STOP and comes up when
    /// the spin is over, which mustn't count as a press on SPIN.
    /// </summary>
    [Fact]
    public void Whoever_presses_stop_and_lets_go_too_late_pays_for_no_other_spin()
    {
        using var evening = new Evening().Sit();
        evening.Press("SPIN");
        evening.WaitFor("STOP");
        // The place is kept because the word STOP can't be looked up any more once the spin has
        // ended.
        var (input, button, asked) = (evening.Stage.World.Input, evening.PlaceOf("STOP")!.Value, 0);
        // Added when the first spin has already been asked for, so the count begins with the next.
        SlotsMachine.Instance._OnAsked.Add(() => asked++);
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        evening.Stage.Run(1);
        input.Press(button.X, button.Y);
        evening.WaitFor("the end of the spin", () => evening.IsReady);
        input.Release(button.X, button.Y);
        evening.Stage.Run(1);
        Assert.Equal(0, asked);
        evening.Press("SPIN");
        // Shows that the counter does count and that the late release hasn't left the button
        // stuck.
        evening.WaitFor("the next spin", () => asked == 1);
    }

    [Fact]
    public void A_large_win_is_celebrated_and_pours_into_the_credit()
    {
        // At a bet of 100 this is a win of 25 to just under 50 times the bet. Without free games
        // it's paid in the main scene.
        using var evening = new Evening(server: ServerWhere(static first => first.Win is >= 2500 and < 5000 && first.FreeGames == 0)).Sit();
        evening.Press("SPIN");
        evening.WaitFor("SUPER WIN", 30);
        evening.Stage.Run(1);
        // Set before the camera is pressed. The folder belongs to this evening, so the single file
        // found in it is the picture just taken.
        evening.Stage.World.Device.PictureFolder = Path.Combine(evening.Folder, "pictures");
        evening.Press(evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0].Owner.FindObject("📷")!.Position);
        evening.Stage.SavePicture("out/slot-super.png");
        evening.WaitFor("Picture saved");
        Assert.Single(Directory.GetFiles(evening.Stage.World.Device.PictureFolder));
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/camera.png");
        // While the win is celebrated only the bet has left the credit; the win comes when it
        // pours.
        Assert.Equal(999_900, PlayerProxy.Instance.PlayerScoreCredit);
        var (effect, poured) = (evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0], 0.0);
        // Stays 0 until the effect names the amount that it hands over, which is what the next
        // wait looks for.
        effect.OnAddControl.Add((amount, _) => poured = amount);
        evening.WaitFor("the credit", () => poured > 0, 30);
        evening.Stage.Run(0.2);
        // In the middle of the pouring the effect's counter must be neither empty nor still full.
        Assert.InRange(effect._DoubleCounter.GetCurrentValue(), 1, poured - 1);
        var header = evening.Stage.World.Scenes.FindAll<HeaderDoors>()[0].Chips.Owner.Parent!.Find<DoubleCounter>()!;
        // The header must have left its start and not yet reached its end. For a win of 3,000 it
        // lies between 999,901 and 1,002,899, one short of the final 1,002,900.
        Assert.InRange(header.GetCurrentValue(), 999_901, 999_899 + poured);
        evening.Stage.SavePicture("out/slot-pour.png");
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting);
        Assert.Equal(999_900 + poured, PlayerProxy.Instance.PlayerScoreCredit);
        // No line's number stays lit where its line has gone.
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<WinLineManager>()[0].Owner.Children, static item =>
            item.Active && item.Name.StartsWith("Lamp", StringComparison.Ordinal)
        );
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The server has played the spin before the cut, so the machine has to show that same result,
    /// pay it once and be ready for another.
    /// </summary>
    [Fact]
    public void A_spin_that_was_cut_off_is_shown_again_and_paid_once()
    {
        var cutOff = new Evening(server: ServerWhere(static first => first.Win > 100 && first.FreeGames == 0)).Sit();
        cutOff.Press("SPIN");
        cutOff.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        using var evening = cutOff.ComeBackAfterPowerCut();
        evening.WaitFor("Here it is again");
        // The bet is gone, and the win waits for the end of the repeated show.
        Assert.Equal(999_900, PlayerProxy.Instance.PlayerScoreCredit);
        evening.WaitFor("its end", () => evening.IsReady);
        // The win is read from the credit itself, and the words on the screen and the record are
        // then measured against it.
        var won = PlayerProxy.Instance.PlayerScoreCredit - 999_900;
        Assert.True(won > 0);
        evening.WaitFor($"{won:N0}");
        evening.AssertSameAsServer();
        // Assert.Single fails on a second record, which is how a spin that was paid twice would
        // show.
        Assert.Equal($"{won}", Assert.Single(PlayerProxy.Instance.GameRecordDates).Win);
        evening.Press("SPIN");
        evening.WaitFor("the next spin", static () => GameProxy.IsInSloting);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>In each of the tongues in which machines are told their results, and whatever has added to the spin.</summary>
    [Theory]
    [InlineData("Zelk", "win")]
    [InlineData("Zelk", "great beam")]
    [InlineData("Zelk", "bonus")]
    [InlineData("Vorrish", "bonus")]
    [InlineData("Vorrish", "free games")]
    [InlineData("Telquisa", "win")]
    [InlineData("Solquent", "win")]
    [InlineData("Wenkiro", "win")]
    [InlineData("Zelk", "jackpot")]
    [InlineData("Dunmora", "jackpot")]
    [InlineData("Suvalric", "gourds")]
    [InlineData("Suvalric", "golden regular bonus")]
    public void Every_machine_shows_a_spin_again_that_was_cut_off(string title, string moment)
    {
        // Not a using variable, because C# forbids assigning one again and the evening is replaced
        // after the cut. Dispose is called at the end instead.
        var evening = new Evening().Sit(title);
        evening.Server.Wish = moment;
        // The answer is still on its way when the power fails.
        foreach (var way in (string[])["game.spin", "/api/game/slot/play"])
            evening.Server.Faults.Plan(way, Fault.Slow(TimeSpan.FromSeconds(3)));
        evening.Spin();
        // Granted tells that the server has played the spin. With the answer held back for three
        // seconds, the cut falls between the server's deed and the machine's knowledge of it.
        evening.WaitFor("the spin", () => evening.Server.Granted > 0);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("Here it is again");
        // The moment may lead through a bonus or free games first, hence the long wait and the
        // three conditions: right scene, no spin, machine ready.
        evening.WaitFor("its end", () => evening.IsIn($"{title}_MainGame") && !GameProxy.IsInSloting && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>First the spin that has brought the free games, and then one of these, until nothing has been missed and all is counted once.</summary>
    [Fact]
    public void A_spin_with_free_games_and_a_free_game_that_were_cut_off_are_shown_again()
    {
        // Any first spin with free games will do here, whether or not these bring more.
        var evening = new Evening(server: ServerWhere(static first => first.FreeGames > 0)).Sit();
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("Here it is again");
        evening.WaitFor("its free games", () => evening.IsIn("Dunmora_FreeGame"), 60);
        var left = 0;
        evening.WaitFor(
            "the third game",
            () =>
            {
                var game = GameProxy.Instance;
                // Written at each look, so after the wait it holds the count of the very moment at
                // which the power is cut.
                left = game.FreeGameCurrentCount;
                // With ten games in all, the third is turning when seven are left.
                return game.FreeGameTotalCount - left == 3 && SlotsMachine.Instance.SlotModule_IsSpin;
            },
            60
        );
        // They have their own music, which the usual one doesn't join after a great win.
        evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0].OnEnd.Raise();
        Assert.False(evening.Stage.World.Scenes.FindAll<AudioManager>()[0]._CustomizedAudios[0].AudioSource.IsPlaying);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("Here it is again", 30);
        // The game that was cut off had already been taken from the count. It's shown again
        // without being taken a second time, so the number is the same as before.
        Assert.Equal(("Dunmora_FreeGame", left), (evening.Scene, GameProxy.Instance.FreeGameCurrentCount));
        evening.WaitFor("TOTAL WIN", 300);
        var total = GameProxy.Instance.FeatureGameWin;
        evening.WaitFor("the machine", () => evening.IsIn("Dunmora_MainGame") && evening.IsReady, 60);
        // The feature's total must hold the first spin's win too, for it alone has to explain the
        // whole rise of the credit.
        Assert.Equal(999_900 + total, PlayerProxy.Instance.PlayerScoreCredit);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>
    /// The server plays and books the spin, but its answer can't be read. The machine must find out
    /// what happened and not treat the spin as refused.
    /// </summary>
    [Fact]
    public void A_spin_whose_answer_was_noise_is_shown_and_paid()
    {
        using var evening = new Evening(server: ServerWhere(static first => first.Win > 100 && first.FreeGames == 0)).Sit();
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        evening.Press("SPIN");
        evening.WaitFor("Here it is again");
        evening.WaitFor("its end", () => evening.IsReady);
        // The credit before the win is 999,900, so the rest is what the repeated spin has paid.
        var won = PlayerProxy.Instance.PlayerScoreCredit - 999_900;
        Assert.True(won > 0 && evening.Sees($"{won:N0}"));
        evening.AssertSameAsServer();
    }

    /// <summary>The disk remembers how many were left when the player last looked away.</summary>
    [Fact]
    public void Free_games_that_are_over_are_not_missed_after_a_power_cut()
    {
        var evening = new Evening().Sit("Ludrevan");
        Spin("free games");
        // Four games must still be left when the notice is raised, so that the number kept on the
        // disk is out of date once the games are over.
        evening.WaitFor("a free game", () => evening.Scene == "Ludrevan_FreeGame" && GameProxy.Instance.FreeGameCurrentCount == 4, 200);
        // Stands for the player looking away, which makes the game write down how many are left.
        // The games then go on to their end without another such notice.
        evening.Stage.World.Notices.Paused.Raise();
        evening.WaitFor("TOTAL WIN", 200);
        var total = GameProxy.Instance.FeatureGameWin;
        evening = evening.ComeBackAfterPowerCut();
        // The cut comes after the last game, so the player is told the total and no games are
        // opened again.
        evening.WaitFor($"It paid {total:N0}", 30);
        evening.Press("Got it");
        evening.WaitFor("the machine", () => evening.IsReady, 30);
        Spin("cards");
        evening.Stage.Run(3);
        evening = evening.ComeBackAfterPowerCut();
        // The table must come, and not the free games that the disk once remembered.
        evening.WaitFor("the table", () => evening.IsIn("Ludrevan_BonusGame"));
        evening.WaitFor("Take a card", 20);
        // Two more seconds show that nothing leads away from the table afterwards.
        evening.Stage.Run(2);
        Assert.Equal("Ludrevan_BonusGame", evening.Scene);
        evening.Dispose();

        // Uses whichever evening the variable holds at the time. Unlike the class's Spin it
        // returns while the reels still turn, since the cut has to come before the end.
        void Spin(string wish)
        {
            evening.Server.Wish = wish;
            evening.Press("SPIN");
            evening.WaitFor("the answer", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        }
    }

    /// <summary>Chance takes a card for whoever takes none: one that still lies there.</summary>
    [Fact]
    public void A_card_that_was_taken_before_a_power_cut_is_not_taken_again()
    {
        var evening = new Evening().Sit("Ludrevan");
        evening.Server.Wish = "cards";
        evening.Spin();
        // Table() gives null until the board is there, and "is true" counts that as not yet. A
        // card whose owner is inactive has been taken.
        evening.WaitFor("a card on the board", () => Table()?.Items.Any(static card => !card.Owner.Active) is true, 200);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("Take a card");
        // The cards still offered must be exactly those still seen.
        Assert.Equal(Table()!.Items.Count(static card => card.Owner.Active), Table()!.Closed.Length);
        // One card was gone before the cut, so one is missing now, neither none nor two.
        Assert.Equal(Table()!.Items.Length - 1, Table()!.Closed.Length);
        // Other servers tell of a step only what the table, or the wheel, asks of it.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                // Replies without a bg_script pass unchanged. From a step the common entries are
                // taken out, and "win" just where the step has a bg3.
                if (reply["spinData"]!["bg_script"] is JsonObject step)
                    foreach (var common in (string[])["next", "exit", "total_win", step.ContainsKey("bg3") ? "win" : ""])
                        step.Remove(common);
            }),
            times: 100
        );
        WaitForMachine();
        evening.Server.Wish = "wheel";
        evening.Spin();
        evening.WaitForScene("Ludrevan_BonusGame2");
        WaitForMachine();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        // Reads the captured variable, so it waits on the evening after the cut. Both the cards
        // and the wheel end here with a comparison against the server.
        void WaitForMachine()
        {
            evening.WaitFor("the machine", () => evening.IsIn("Ludrevan_MainGame") && evening.IsReady, 400);
            evening.AssertSameAsServer();
        }

        // The board is recognised by its number of cards, and the result is null while no such
        // board is on the stage.
        PickBoard? Table() =>
            evening.Stage.World.Scenes.FindAll<PickBoard>().Find(static board => board.Items.Length == LudrevanSheet.Cards);
    }

    /// <summary>
    /// The power fails either in the spin that wins the games or in the first of them.
    /// </summary>
    [Theory]
    [InlineData(Main)]
    [InlineData(Free)]
    public void Free_games_that_were_cut_off_go_on(string where)
    {
        var cutOff = new Evening(server: ServerWhere(static first => first.FreeGames > 0)).Sit();
        cutOff.Press("SPIN");
        cutOff.WaitFor("the reels", () => cutOff.Scene == where && SlotsMachine.Instance.SlotModule_IsSpin, 60);
        // After the winning spin all ten are left. In the first free game one has already been
        // taken, which leaves nine.
        var left = where == Main ? 10 : 9;
        using var evening = cutOff.ComeBackAfterPowerCut();
        evening.WaitForScene(Free);
        // The board may already have begun the next game when it's read: after a cut in the first
        // free game, "9 / 10" and "8 / 10" are both right.
        Assert.True(evening.Sees($"{left} / 10") || evening.Sees($"{left - 1} / 10"));
        evening.WaitFor("TOTAL WIN", seconds: 120);
        var total = GameProxy.Instance.FeatureGameWin;
        evening.WaitForScene(Main);
        evening.Stage.Run(2);
        Assert.Equal(total, ShownWin(evening));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Free games interrupt an endless run but mustn't end it: back at the machine it's still on,
    /// and its button with the endless sign is what stops it.
    /// </summary>
    [Fact]
    public void A_run_without_end_says_so_after_free_games()
    {
        using var evening = new Evening(server: ServerWhere(static first => first.FreeGames > 0)).Sit();
        OpenPanel(evening, "Auto");
        evening.Press("∞");
        evening.Press("Start");
        evening.WaitForScene(Free);
        evening.WaitFor("the machine", () => evening.Scene == Main, 240);
        evening.WaitForScene(Main);
        Assert.True(AutoSpiner.Instance.isInAutoSpinState);
        evening.Press("⏹ ∞");
        Assert.False(AutoSpiner.Instance.isInAutoSpinState);
    }

    /// <summary>
    /// The server goes away during a free game and another takes its place. The player presses OK
    /// and the games go on to their total.
    /// </summary>
    [Fact]
    public void Free_games_wait_for_a_server_that_is_away()
    {
        var (folder, seed) = (
            Directory.CreateTempSubdirectory("slots").FullName,
            Evening.SeedWhere(Games.Dunmora, static first => first.FreeGames > 0)
        );
        // The folder is named here so that the second server can open it and find the same player
        // and the same games.
        using var evening = new Evening(server: Evening.StartServer(folder, seed: seed)).Sit();
        evening.Press("SPIN");
        evening.WaitFor("a free game", () => evening.Scene == Free && SlotsMachine.Instance.SlotModule_IsSpin, 60);
        evening.Server.Dispose();
        evening.WaitFor("OK", 30);
        // Same folder, same seed and the same port, as the machine goes on asking at the address
        // it knows. The server must be up before OK is pressed.
        using var back = Evening.StartServer(folder, seed: seed, port: new Uri(evening.Server.GateUrl).Port);
        evening.Press("OK");
        evening.WaitFor("TOTAL WIN", 120);
        evening.WaitForScene(Main);
        // The evening's own server has been disposed, so the comparison has to be made with the
        // one that took over.
        evening.AssertSameAsServer(back);
    }

    /// <summary>
    /// A bet beyond the player's VIP level is refused before a spin begins. Then ten automatic
    /// spins are counted, and the way out is tried during the third.
    /// </summary>
    [Fact]
    public void Automatic_spins_are_as_many_as_were_chosen_and_keep_the_door_shut()
    {
        using var evening = new Evening().Sit();
        OpenPanel(evening, "TOTAL BET");
        evening.Press("5,000");
        evening.Press("SPIN");
        evening.WaitFor("VIP level 1");
        Assert.False(GameProxy.IsInSloting);
        evening.Press("OK");
        OpenPanel(evening, "TOTAL BET");
        evening.Press("200");

        var spins = 0;
        // Added after the refused bet, so it counts the automatic spins alone.
        SlotsMachine.Instance._OnAsked.Add(() => spins++);
        OpenPanel(evening, "Auto");
        evening.Press("10");
        evening.Press("Fastest");
        evening.Press("Start");
        evening.WaitFor("the third spin", () => spins == 3);
        // The door is pressed while the run is on, and the answer is a message in place of the
        // lobby.
        evening.Press(evening.Stage.World.Scenes.FindAll<CheckStateMahcine>()[0].Owner.Position);
        evening.WaitFor("stop the automatic spins first");
        evening.WaitFor("Automatic spins played: 10.", seconds: 60);
        evening.WaitFor("the button", static () => !GameProxy.IsInSloting);
        // Gives an eleventh spin time to begin, if there were one.
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/slot-auto.png");
        Assert.Equal(10, spins);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Registers a scene built from a title that isn't in the tables, with its own machine and its
    /// own surroundings, and plays one spin in it against the real server.
    /// </summary>
    [Fact]
    public void A_title_may_bring_a_machine_and_a_cabinet_of_its_own()
    {
        const string cabinet = "Lever_MainGame";
        using var evening = new Evening().Sit();
        evening.Stage.World.Scenes.Add(cabinet, static scene => SlotScene.Build(scene, new LeverTitle(), SlotType.MainGame));
        ShortCuter.Instance.GoTo(cabinet);
        evening.WaitForScene(cabinet);
        evening.Press("Pull");
        evening.Stage.Run(0.1);
        // The cast holds because LeverTitle.MakeMachine made the machine. One pull must call its
        // spin exactly once.
        Assert.Equal(1, ((LeverMachine)SlotsMachine.Instance).Pulls);
        evening.WaitFor("the end of the spin", static () => !GameProxy.IsInSloting, 60);
        evening.Stage.SavePicture("out/slot-lever.png");
        evening.AssertSameAsServer();
        // The usual surroundings would show this word, so its absence proves that BuildHud was
        // replaced and not added to.
        Assert.False(evening.Sees("TOTAL BET"));
        Assert.Empty(evening.Stage.Errors);
    }

    sealed class LeverMachine : SlotsMachine
    {
        public int Pulls { get; private set; }

        /// <summary>
        /// Counts first and leaves the spinning to the base class, without which the reels would
        /// stay still.
        /// </summary>
        public override void SlotModule_Spin()
        {
            Pulls++;
            base.SlotModule_Spin();
        }
    }

    sealed class LeverTitle : SlotTitle
    {
        public override SlotSheet Sheet => WinStage.Sheet;

        /// <summary>
        /// Sheet and Backend have to be handed on here, because the scene gets its machine from
        /// this method alone.
        /// </summary>
        public override SlotsMachine MakeMachine(ServerSlotsMachineBackend backend) =>
            new LeverMachine { Sheet = Sheet, Backend = backend };

        public override void BuildHud(SlotParts parts)
        {
            SlotHud.Surround(parts, parts.Scene.Child("Win").At(0, -310, 300, 60).Write("0", Styles.Golden));
            // The lever merely passes its click to the ordinary button, so a pull takes the same
            // path as a press on SPIN.
            parts.Scene.Button("Pull", global::Tone.Red, 500, -310, 160, 60).OnClick.To(parts.Button, static b => b.Press());
        }

        protected override SlotTheme MakeTheme() => new PlainTheme();
    }

    /// <summary>
    /// Holding the button for a second starts a run of spins, and the press on STOP in the third
    /// ends it. The player's own SkipType must come out unchanged.
    /// </summary>
    [Fact]
    public void A_long_press_spins_until_the_next_press()
    {
        using var evening = new Evening().Sit();
        var spins = 0;
        SlotsMachine.Instance._OnAsked.Add(() => spins++);
        AutoSpiner.Instance.SkipType = 0;
        var input = evening.Stage.World.Input;
        // Press and release are sent separately, with a second of the clock between them, so that
        // the button sees a long press and not a tap.
        input.Press(1180, 50);
        evening.Stage.Run(1);
        input.Release(1180, 50);
        evening.WaitFor("the third spin", () => spins == 3, 30);
        evening.Press("STOP");
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting, 30);
        // Time enough for a fourth spin to start if the run were still on.
        evening.Stage.Run(2);
        Assert.Equal((3, 0), (spins, AutoSpiner.Instance.SkipType));
        evening.Press("SPIN");
        evening.WaitFor("a spin by hand", () => spins == 4);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_tap_on_the_machine_hurries_its_spin()
    {
        using var evening = new Evening().Sit();
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        // With fifteen cells in columns of three, cell 7 is the middle of the third reel, so the
        // tap falls on the reels and not on a button.
        evening.Press(SlotsMachine.Instance.SymbolAt(7).Owner.Position);
        Assert.True(SlotsMachine.Instance.Skip);
    }

    /// <summary>The total of free games on the house's own board and on a title's, and by the key as by the pointer.</summary>
    [Theory]
    [InlineData("Dunmora", true)]
    [InlineData("Tuvessa", true)]
    [InlineData("Tuvessa", false)]
    public void Whoever_has_seen_enough_of_a_total_presses_and_goes_on(string title, bool byKey)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitFor("TOTAL WIN");
        var (clock, input) = (evening.Stage.World.Clock, evening.Stage.World.Input);
        var start = clock.Now;
        // Presses again and again until the total is gone. The ten seconds keep the loop from
        // running on if no press has an effect.
        while (evening.Sees("TOTAL WIN") && clock.Now < start + 10)
        {
            if (byKey)
                input.KeyDown(Key.Space);
            else
                evening.Press(SlotsMachine.Instance.SymbolAt(7).Owner.Position);
            evening.Stage.Run(0.4);
            // The key has to come up before the next turn, or the next KeyDown wouldn't be a new
            // press.
            input.KeyUp(Key.Space);
        }

        // At 0.4 seconds a turn, five turns make 2.0 and pass, while a sixth would make 2.4.
        Assert.InRange(clock.Now - start, 0, 2.2);
        evening.WaitForScene($"{title}_MainGame");
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Diamonds_that_a_spin_brings_are_seen()
    {
        using var evening = new Evening().Sit();
        var platform = evening.Stage.World.Scenes.FindAll<ServerPlatformBackend>()[0];
        // Asked for before there is a value, so nothing may appear yet; the same call with 777 set
        // must then show it.
        platform.HeartTimeGet();
        Assert.False(evening.Sees("777"));
        platform.HeartValue = 777;
        platform.HeartTimeGet();
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/slot-gems.png");
        Assert.True(evening.Sees("777"));
    }

    /// <summary>
    /// One real spin is recorded and handed back as the list of results. With the server gone, the
    /// next spin can come from that recording alone.
    /// </summary>
    [Fact]
    public void Recorded_spins_are_shown_in_place_of_the_servers()
    {
        using var evening = new Evening().Sit();
        var reply = RecordSpin(evening);
        GameProxyStorage.Instance.SetAllSpinResultByString(JsonText.Write(new[] { reply }));
        evening.Server.Dispose();
        var shown = GameProxy.Instance.SlotModule_Response;
        Spin(evening);
        // A new response object with the same window: the recording was read and shown, and the
        // old response wasn't simply kept.
        Assert.NotSame(shown, GameProxy.Instance.SlotModule_Response);
        Assert.Equal(shown!.WindowSymbolAndAttachementRanks, GameProxy.Instance.SlotModule_Response!.WindowSymbolAndAttachementRanks);

        var last = GameProxy.Instance.SlotModule_Response;
        Spin(evening);
        // The list held one spin. With it used up and no server, the second spin brings no
        // response and the last one stays.
        Assert.Same(last, GameProxy.Instance.SlotModule_Response);
    }

    [Fact]
    public void A_bonus_game_opens_its_scene_asks_for_its_rounds_and_leaves_the_next_feature_to_the_machine()
    {
        const string bonus = "Dunmora_BonusGame";
        // Set before the evening begins. Dispose empties the list again.
        GameTables.Games.Find(Games.Dunmora)!.BonusGameBundleInfo = [new(1, bonus)];
        using var evening = new Evening().Sit();
        evening.Stage.World.Scenes.Add(bonus, static scene =>
        {
            Managers.Build(scene);
            scene.Add(new GameProxy { GameId = Games.Dunmora });
            var sheet = SlotSheets.Find(Games.Dunmora)!;
            scene.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = SlotType.BonusGame });
            // The backend can do without a requester, because the rounds asked for in this scene
            // come from the recorded list.
            scene.Add(
                new SlotsMachine
                {
                    Sheet = sheet,
                    Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                    _BackendType = BackendType.Server,
                }
            );
            scene.Add(new GameProxyStorage());
            scene.Add(new FreeGameController { _featureId = SlotModule_FeatureGameResult.BonusGame });
            scene.Add(new BonusGameScorePlayer());
        });
        var reply = RecordSpin(evening);
        // This is the map inside the reply and not a copy, so the changes below are in the text
        // that is written from the reply.
        var script = reply.Map("spinData").Map("reel").Maps("script")[0];
        script["scheme"] = new[] { (int)(Scheme.StartRoll | Scheme.Score) };
        script["prize"] = JsonText.ReadMap(
            """{"feature":[{"id":2,"times":3,"win":0,"pos":[0,1,2],"rank":[1,1,1]},{"id":2,"times":1},{"id":1,"times":8,"pos":[3]}]}"""
        );
        // Second in the list: the press on SPIN uses up the changed spin, and the first round of
        // the bonus game takes this one.
        var bonusRound = JsonText.ReadMap("""{"spinData":{"randType":"bg","bg_script":{"id":4,"win":50,"exit":1,"remain_win":[10,20]}}}""");
        GameProxyStorage.Instance.SetAllSpinResultByString(JsonText.Write(new[] { reply, bonusRound }));
        evening.Press("SPIN");
        evening.WaitFor("BONUS GAME");
        evening.WaitForScene(bonus);
        evening.Stage.World.Scenes.FindAll<FreeGameController>()[0].CheckPlayTimesInitialize();
        // The twelve rounds equal the times of the three features together, 3 + 1 + 8. No free
        // games are counted yet; they're left to the machine.
        Assert.Equal(
            (12, 12, 0),
            (GameProxy.Instance.BonusGameCurrentCount, GameProxy.Instance.BonusGameTotalCount, GameProxy.Instance.FreeGameTotalCount)
        );

        var round = default(ChooseResult);
        // The round is checked right after the call, so the recorded answer has to arrive before
        // GetSpinAPI returns.
        SlotsMachine.Instance.Backend.GetSpinAPI(new SlotModule_BonusResponse { Bet = 100 }, response => round = response.BonusChooseData);
        // The recorded step has no "next", which is read as 0.
        Assert.Equal((4, 50, 1, 0), (round.Id, round.Win, round.Exit, round.Next));
        Assert.Equal([10, 20], round.RemainWin!);
        var before = GameProxy.Instance.FeatureGameWin;
        evening.Stage.World.Scenes.FindAll<BonusGameScorePlayer>()[0].Play(new() { TotalScore = 50 });
        // The recorded spin has brought them here only; the server must await them, too.
        evening.Server.House.Do(static turn =>
        {
            var uid = PlayerProxy.Instance.Id;
            // The server's roll is copied with eight games won and eight left, and saved under the
            // player and the game, where the next spin will look for it.
            turn.Store.Save($"{uid}/{Games.Dunmora}", SlotRoll.Of(turn, uid, Games.Dunmora) with { FreeTotal = 8, FreeLeft = 8 });
        });
        ShortCuter.Instance.GoTo(Main);
        evening.WaitFor("FREE GAMES");
        evening.WaitForScene(Free);
        evening.WaitFor("the games", static () => GameProxy.Instance.FreeGameTotalCount == 8);
        // The 50 points of the bonus game must still be in the total after the change of scenes,
        // when the free games begin.
        Assert.Equal(before + 50, GameProxy.Instance.FeatureGameWin);
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory]
    [InlineData("202.003", "NetworkReboot", "Boot")]
    [InlineData("202.004", "a155", "Lobby")]
    [InlineData("202.006", "05020a", Main)]
    [InlineData("202.007", "06081", Main)]
    public void A_refused_spin_costs_nothing_and_says_why(string code, string text, string scene)
    {
        using var evening = new Evening().Sit();
        // The refusal carries a VIP level whatever its code, which lets the test see that not
        // every code makes use of it.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Refuse(code, "no", new { vip = 5, vipExp = 1200 }));
        evening.Press("SPIN");
        evening.WaitFor(Wording.Of(text));
        // The credit is whole again, with no bet taken. With 202.007 alone the player's level
        // becomes the 5 that came with the refusal; otherwise it stays 0.
        Assert.Equal((1_000_000, code == "202.007" ? 5 : 0), (PlayerProxy.Instance.PlayerScoreCredit, PlayerProxy.Instance.Vip));
        evening.Press("OK");
        evening.WaitForScene(scene);
        // Where the refusal leaves the player at the machine, the next spin must work as usual.
        if (scene == Main)
            Spin(evening);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The machine would only lead him into the same games again.</summary>
    [Theory]
    [InlineData("free games", "Ludrevan_FreeGame")]
    [InlineData("cards", "Ludrevan_BonusGame")]
    public void Who_is_refused_a_game_that_he_has_won_reads_why_before_he_leaves_it(string moment, string scene)
    {
        using var evening = new Evening().Sit("Ludrevan");
        evening.Server.Wish = moment;
        evening.Press("SPIN");
        evening.WaitForScene(scene);
        // Planned once the won game is open, because the spin that wins it uses the same address
        // and has to succeed.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Refuse("202.004"));
        evening.WaitFor(Wording.Of("a155"), 60);
        // The message must wait for the player: a second later OK is still there to be pressed,
        // and that press leads to the lobby.
        evening.Stage.Run(1);
        evening.Press("OK");
        evening.WaitForScene("Lobby");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Without_a_server_nothing_is_charged_and_the_button_comes_back()
    {
        using var evening = new Evening().Sit();
        evening.Server.Dispose();
        evening.Press("SPIN");
        // Either sign will do, a message or a spin that is over. What counts is that the machine
        // doesn't hang and the credit is untouched.
        evening.WaitFor("the refusal", static () => WindowManager.Instance.Alerts.Count > 0 || !GameProxy.IsInSloting, 60);
        evening.Stage.SavePicture("out/slot-offline.png");
        Assert.Equal(1_000_000, PlayerProxy.Instance.PlayerScoreCredit);
    }

    /// <summary>
    /// Odd replies are put straight to the machine, past the server. Each show must come to its end
    /// exactly once, since with no end the button would stay shut and with two the next step would
    /// be taken twice.
    /// </summary>
    [Fact]
    public void Whatever_a_reply_holds_its_show_ends_once()
    {
        using var evening = new Evening().Sit();
        var (machine, ends) = (SlotsMachine.Instance, 0);
        evening.Stage.World.Scenes.FindAll<SpinEnd>()[0]._ReadyNext.Add(() => ends++);
        // Each entry is the inside of a script list, with WINDOW in place of the symbols. Among
        // them are empty schemes, nulls, unknown lines and places outside the window. The last
        // entry holds two windows, which still make one show with one end.
        string[] scripts =
        [
            """{"scheme":[64],"symbol":WINDOW}""",
            """{"scheme":[65],"symbol":WINDOW}""",
            """{"scheme":[],"symbol":WINDOW,"scatter_count":null,"prize":null}""",
            """{"scheme":[64,0,64,0,64,64,0,64,0,64,64,0,64,0,0],"symbol":WINDOW}""",
            """{"scheme":[65],"symbol":WINDOW,"prize":{"line":[{"number":99,"win":50,"symbol":77,"pos":[-1,5,400],"rank":[]},{}]}}""",
            """{"scheme":[65],"symbol":WINDOW,"prize":{"line":null,"all_plate":{"type":300,"win":-9},"feature":[{"times":-5,"win":null,"id":1}]}}""",
            """{"scheme":[65],"symbol":WINDOW,"prize":{"all_plate":{"type":3,"win":500},"feature":[{"times":0,"win":5,"id":1,"pos":[1,1]}]}}""",
            """{"scheme":[64],"symbol":WINDOW},{"scheme":[65],"symbol":WINDOW,"prize":{"line":[{"number":0,"win":20,"symbol":3,"pos":[5,6,7]}]}}""",
        ];
        foreach (var script in scripts)
        {
            // The counter begins anew for each entry, so an end can't be credited to the wrong
            // one.
            ends = 0;
            machine.SlotModuleOnSpin.Raise(
                WinStage.Receive($$"""{"script":[{{script.Replace("WINDOW", "[1,2,3,4,5,6,7,8,9,99,0,255,3,4,5,6]")}}]}""")
            );
            // Twelve seconds on the clock are enough for the whole show, and also for a second end
            // to turn up.
            evening.Stage.Run(12);
            Assert.True(ends == 1, $"{ends} ends of {script}");
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Nothing at all, an empty list, three symbols for a whole window, and a full window without a
    /// scheme: each is refused with a FormatException before anything could be shown.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"script":[]}""")]
    [InlineData("""{"script":[{"scheme":[64],"symbol":[1,2,3]}]}""")]
    [InlineData("""{"script":[{"symbol":[1,2,3,4,5,6,7,8,9,1,2,3,4,5,6]}]}""")]
    public void A_reply_without_a_window_is_no_spin(string reel) =>
        Assert.Throws<FormatException>(() =>
            new RandEngineProxy { Sheet = SlotSheets.Find(Games.Dunmora)! }.SetMainGameResult(JsonText.ReadMap(reel)!)
        );

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_win_is_doubled_by_the_right_colour_and_lost_by_the_wrong_one(bool isRight)
    {
        var seed = Evening.SeedWhere(Games.Ostrevy, static first => first is { Win: > 0, FreeGames: 0 });
        // The server draws the colour from a chance named after the seed and the game. The same
        // first draw made here tells the test which of the two choices will be right.
        var drawn = House.ChanceOf(seed, $"double {Games.Ostrevy}").Next(2);
        using var evening = new Evening(server: ServerOf(seed)).Sit("Ostrevy");
        // Leaves the win open, so that the test itself decides between staking and collecting.
        evening.TakesWins = false;
        Assert.False(evening.Sees("×2"));
        evening.Press("SPIN");
        evening.WaitFor("×2", 30);
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture($"out/choice-{isRight}.png");
        // He may choose while the win is still shown, or let the machine wait for him. It pays nothing before.
        if (!isRight)
        {
            evening.WaitFor("Collect");
            evening.Press(evening.Stage.World.Scenes.FindAll<CheckStateMahcine>().Last().Owner.Position);
            evening.WaitFor("Please take your win or stake it first.");
            // Twenty seconds without a choice must not end the spin: the machine neither pays nor
            // stakes by itself.
            evening.Stage.Run(20);
            evening.Stage.SavePicture("out/choice-waits.png");
            Assert.True(GameProxy.IsInSloting);
        }

        evening.Press("×2");
        evening.WaitFor("the end of the spin", static () => !GameProxy.IsInSloting);
        // At this point the win is staked and not yet paid, so the credit is still the one after
        // the bet.
        var (credit, stake) = (PlayerProxy.Instance.PlayerScoreCredit, GameProxy.Instance.SlotModule_Response!.TotalScore);
        Assert.Equal(999_900, credit);
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/double-{isRight}.png");
        var panel = evening.Stage.World.Scenes.FindAll<DoubleGamePanel>()[0];
        // What was staked is known, whatever bet a server names.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(static reply => reply["spinData"]!["bet"] = 100));
        // The two choices are 0 and 1, so 1 - drawn is the other one: if 0 is drawn, the wrong
        // choice is 1.
        evening.Press(panel.Choices[isRight ? drawn : 1 - drawn].Owner.Position);
        evening.WaitFor("the answer", static () => !SlotsMachine.Instance.Backend.IsBusy);
        evening.Stage.Run(1);
        // The answer has come, but the credit waits until the result has been shown.
        Assert.Equal(credit, PlayerProxy.Instance.PlayerScoreCredit);
        evening.Stage.SavePicture($"out/doubling-{isRight}.png");
        evening.WaitFor(isRight ? "Doubled! Once more?" : "Not this time.");
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/doubled-{isRight}.png");
        // The stake never reached the credit, so a right choice adds it twice: a stake of 250
        // brings 999,900 to 1,000,400. A wrong one adds nothing.
        Assert.Equal(credit + (isRight ? 2 * stake : 0), PlayerProxy.Instance.PlayerScoreCredit);
        // After a loss there's nothing to collect and the table closes without a press.
        if (isRight)
            evening.Press("Collect");
        evening.WaitFor("the end", () => !panel.Owner.ActiveInTree);
        Assert.False(evening.Sees("×2"));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        using var later = evening.ComeBackAfterPowerCut();
        later.WaitForScene("Ostrevy_MainGame");
        // The pattern asks for one double game with exactly one past draw, which has to be the
        // colour known from the seed.
        later.WaitFor("what was drawn before", () =>
            later.Stage.World.Scenes.FindAll<DoubleGame>() is [{ Past: [var last] }] && last == drawn
        );
    }

    /// <summary>By the large button, or by not playing after all.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_win_that_is_not_staked_is_paid(bool opensTable)
    {
        using var evening = new Evening(
            server: ServerOf(Evening.SeedWhere(Games.Ostrevy, static first => first is { Win: > 0, FreeGames: 0 }))
        ).Sit("Ostrevy");
        evening.TakesWins = false;
        evening.Press("SPIN");
        evening.WaitFor("Collect", 30);
        evening.Stage.Run(1);
        Assert.Equal(999_900, PlayerProxy.Instance.PlayerScoreCredit);
        if (opensTable)
        {
            evening.Press("×2");
            // Matches as soon as there is one panel and it's visible; a panel that exists but is
            // hidden doesn't count.
            evening.WaitFor("the table", () => evening.Stage.World.Scenes.FindAll<DoubleGamePanel>() is [{ Owner.ActiveInTree: true }]);
            evening.Stage.Run(0.5);
        }

        // The same word serves at the machine and at the open table, so both cases go on from here
        // together.
        evening.Press("Collect");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Stage.Run(1);
        // Any rise will do here, as the exact amount is compared with the server's below.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit > 999_900);
        evening.AssertSameAsServer();
        Assert.False(evening.Sees("×2"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The double game has been decided by the server, but its answer is unreadable. The player is
    /// told the outcome and the credit must follow it.
    /// </summary>
    [Fact]
    public void A_double_game_whose_answer_was_noise_is_told_and_paid()
    {
        using var evening = new Evening(
            server: ServerOf(Evening.SeedWhere(Games.Ostrevy, static first => first is { Win: > 0, FreeGames: 0 }))
        ).Sit("Ostrevy");
        evening.TakesWins = false;
        evening.Press("SPIN");
        evening.WaitFor("Collect", 30);
        evening.Press("×2");
        evening.WaitFor("the end of the spin", static () => !GameProxy.IsInSloting);
        evening.Stage.Run(0.6);
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        // Either choice is good enough, as nothing here depends on winning; the server's books
        // decide what the credit should be.
        evening.Press(evening.Stage.World.Scenes.FindAll<DoubleGamePanel>()[0].Choices[0].Owner.Position);
        evening.Press("Got it");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A server whose first spin is such a one.</summary>
    static PlayServerHost ServerWhere(Func<SlotOutcome, bool> wanted) => Evening.ServerWhere(Games.Dunmora, wanted);

    /// <summary>
    /// A fresh folder for each call, so no player or roll of another test is found in it.
    /// </summary>
    static PlayServerHost ServerOf(int seed) => Evening.StartServer(Directory.CreateTempSubdirectory("slots").FullName, seed: seed);

    /// <summary>
    /// Finds a seed by playing the server's own draws in advance. The chance has the server's name
    /// for this game, and the draws must follow in the server's order, or the seed would stand for
    /// other spins. First throws if none of the 100,000 fits.
    /// </summary>
    static int SeedOfFreeGamesThatBringMore()
    {
        var sheet = SlotSheets.Find(Games.Dunmora)!;
        return Enumerable
            .Range(1, 100_000)
            .First(seed =>
            {
                var chance = House.ChanceOf(seed, $"slot {Games.Dunmora}");
                var games = SlotMaths.Spin(sheet, chance, 100, isFree: false).FreeGames;
                // The first spin must win exactly ten games, and at least one of these ten must
                // win more.
                return games == 10
                    && Enumerable
                        .Range(0, games)
                        .Any(_ =>
                        {
                            chance.NextInt64(); // Each spin's number comes from there, too.
                            return SlotMaths.Spin(sheet, chance, 100, isFree: true).FreeGames > 0;
                        });
            });
    }

    /// <summary>A game of turns, one behind a choice, and one that an older machine has paid at once.</summary>
    [Theory]
    [InlineData("Drustel", "four keys")]
    [InlineData("GoldenVorrish", "bonus games")]
    [InlineData("Zelk", "bonus")]
    public void Whoever_is_cut_off_before_a_bonus_game_is_not_told_the_win_of_an_earlier_spin_with_it(string title, string moment)
    {
        var cutOff = new Evening().Sit(title);
        cutOff.Server.Wish = "win";
        Spin(cutOff);
        cutOff.WaitFor("the machine", () => cutOff.IsReady);
        // The credit as it will be once the second bet is taken. With 1,000,400 and a bet of 100
        // it's 1,000,300, and a final credit of 1,000,800 then means a win of 500.
        var before = PlayerProxy.Instance.PlayerScoreCredit - PayTable.Instance.Bet;
        cutOff.Server.Wish = moment;
        cutOff.Press("SPIN");
        cutOff.Stage.Run(2);

        using var evening = cutOff.ComeBackAfterPowerCut();
        evening.WaitFor("the end of the game", () => evening.IsReady, 300);
        evening.AssertSameAsServer();
        evening.Stage.Run(1);
        // The machine must show the second spin's win alone. Had the earlier one been added, the
        // field would show more than the credit has gained.
        Assert.Equal(PlayerProxy.Instance.PlayerScoreCredit - before, ShownWin(evening));
    }

    [Theory]
    [InlineData("Caspiro", "code")]
    [InlineData("ZELKStar", "rocket")] // a wheel, whose first round may be the last
    public void Whoever_is_cut_off_in_the_last_round_of_a_bonus_game_is_told_what_it_has_paid(string title, string moment)
    {
        using var evening = CutOffInLastRound(title, moment, out var last);
        evening.WaitFor($"It paid {last.Win:N0}");
    }

    [Fact]
    public void What_a_wheel_has_paid_before_a_power_cut_counts_in_the_free_games_that_follow()
    {
        using var evening = CutOffInLastRound("Brisvane", "ring+free games", out var last);
        evening.WaitFor($"It paid {last.Win:N0}");
        evening.Press("Got it");
        evening.WaitFor("the end of the games", () => evening.IsReady, 400);
        evening.AssertSameAsServer();
        evening.Stage.Run(1);
        // Read again from the server, because the roll kept at the cut doesn't hold what the free
        // games have added since.
        evening.Server.House.Do(turn => last = SlotRoll.Of(turn, PlayerProxy.Instance.Id, "1018"));
        Assert.Equal(last.Win, ShownWin(evening));
    }

    /// <summary>
    /// Stops when the server has no rounds left but the player hasn't yet seen the last one to its
    /// end. Gives back the evening after the cut, and in last the server's roll as it was just
    /// before.
    /// </summary>
    static Evening CutOffInLastRound(string title, string moment, out SlotRoll last)
    {
        var (cutOff, gameId) = (new Evening().Sit(title), Array.Find(SlotSheets.All, sheet => sheet.Name == title)!.Id);
        cutOff.Server.Wish = moment;
        Spin(cutOff);
        // A lambda can't capture an out parameter, so the roll is gathered here and handed over at
        // the end.
        SlotRoll roll = new();
        cutOff.WaitFor("the bonus game", () => cutOff.Scene == $"{title}_BonusGame");
        // The server is asked at each look, since it knows the last round is played before the
        // machine has shown it.
        cutOff.WaitFor("its last round", () =>
        {
            cutOff.Server.House.Do(turn => roll = SlotRoll.Of(turn, PlayerProxy.Instance.Id, gameId));
            return roll.RoundsLeft == 0;
        });
        cutOff.Stage.Run(1);
        last = roll;
        return cutOff.ComeBackAfterPowerCut();
    }

    /// <summary>The last column alone brings no three scatters, also where each of its cells turns by itself.</summary>
    [Theory]
    [InlineData("Ulmarro", 12, 0)]
    [InlineData("Ulmarro", 6, 1)]
    [InlineData("Dunmora", 12, 0)]
    public void A_scatter_is_cheered_for_while_there_may_be_enough(string title, int cell, int expected)
    {
        using var evening = new Evening().Sit(title);
        var (hints, heard) = (evening.Stage.World.Scenes.FindAll<ReelStopEventManager>()[0], 0);
        hints._OnHint.Add((_, _) => heard++);
        // Fifteen plain cells in columns of three. Cell 6 is the first of the third reel and cell
        // 12 the first of the fifth.
        var window = Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.Zero), 15).ToArray();
        window[cell] = new(SlotModule_SymbolRank.ScatterA);
        hints.Init(new() { SCRIPT_DATA_ST = [new() { scatter_count = [1] }], WindowSymbolAndAttachementRanks = window });
        // The reels are reported as stopped in the machine's own order. A scatter on the third
        // reel leaves two reels for two more, so it's cheered; on the fifth it comes too late for
        // three.
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
            hints.ReelStopByIndex(reel.OrderIndex);
        Assert.Equal(expected, heard);
    }

    /// <summary>
    /// Plays one spin and returns the reply that the backend received for it. Should several
    /// arrive, the last one counts; if none does, the map is empty.
    /// </summary>
    static Dictionary<string, object?> RecordSpin(Evening evening)
    {
        Dictionary<string, object?> reply = [];
        SlotsMachine.Instance.Backend._APIResultBackend.Add(last => reply = last);
        Spin(evening);
        return reply;
    }

    static void Spin(Evening evening)
    {
        evening.Press("SPIN");
        // Gives the press time to take effect, or the wait below could find the machine idle and
        // end before the spin has begun.
        evening.Stage.Run(0.1);
        evening.WaitFor("the end of the spin", static () => !GameProxy.IsInSloting, 60);
    }

    /// <summary>
    /// The panel gets half a second to open, so that the buttons on it can be pressed next.
    /// </summary>
    static void OpenPanel(Evening evening, string word)
    {
        evening.Press(word);
        evening.Stage.Run(0.5);
    }

    /// <summary>
    /// Several counters may be on the stage, and the machine's win field is known by its parent's
    /// name. The value is the one shown at this moment, so callers let the counting finish first.
    /// </summary>
    static double ShownWin(Evening evening) =>
        evening
            .Stage.World.Scenes.FindAll<DoubleCounter>()
            .Find(static counter => counter.Owner.Parent!.Name == "slot.win")!
            .GetCurrentValue();
}
