/*
 * Plays the cabinet by pressing keys on a simulated stage and checks what the client shows, pays
 * and remembers against a test server. A test seats an Evening, usually through InBigBonus, which
 * wishes for a bonus and plays the game that leads into it; Play then runs one game through Press
 * and can break off after any number of stops. The view, the controller and the proxies are
 * reached through static instances, so state carries over from game to game within a test. The
 * server's Wish has to be set before the game it is meant for, and values to compare with must be
 * read before Play changes them.
 */
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>The cabinet, played by hand.</summary>
public sealed class SuvalricEveningTests
{
    /// <summary>
    /// The index is the reel: Stops[0] stops the first of ReelsInOrder. Play and the refusal test
    /// index it with positions found in buttonHintOrder, so the sequence must match the reels.
    /// </summary>
    static readonly Key[] Stops = [Key.Left, Key.Down, Key.Right];

    /// <summary>
    /// Looked up anew at every use, so a test that goes on after a power cut doesn't hold on to a
    /// controller from before it.
    /// </summary>
    static SuvalricGameController Controller => SuvalricGameController.Instance;

    /// <summary>
    /// Goes through a whole big bonus with the three ways of stopping in turn, then feeds the
    /// controller incomplete answers.
    /// </summary>
    [Fact]
    public void Each_way_to_stop_a_big_bonus_game_shows_and_pays_what_the_server_says()
    {
        using var evening = InBigBonus();
        var (view, stage, ends, promises, games) = (SuvalricUIController.Instance, SuvalricAnimatorController.Instance, 0, 0, 0);
        Controller._OnStop.To(_ => ends++);
        // Both events feed one counter, which must equal the number of games at the end. A game
        // that raised both, or neither, would upset the sum.
        foreach (var over in (SlotModule_SlotsResponseEvent[])[stage._OnStop, stage._OnPass])
            over.To(_ => promises++);
        for (var game = 0; Controller.NextGameType == PachiSlotGameType.BB; game++)
        {
            games++;
            // The hand runs 0, 1, 2, 0 and so on. The mai and the games left are taken before
            // Play, because the game changes both.
            var (hand, mai, left) = (game % 3, PlayerProxy.Instance.Mai, Controller.GameData.totalBigBonusTimes);
            Play(evening, hand);
            // Hand 0 expects the value 0, hand 1 (wrong at once) expects 2 and hand 2 (wrong
            // later) expects 1.
            Assert.Equal((SuvalricATOrderType)(hand == 0 ? 0 : 3 - hand), Controller.CurrentATOrderType);
            // The stake of 3 goes out and the score comes in: 100 mai and a score of 15 make 112.
            Assert.Equal(mai - 3 + GameProxy.Instance.SlotModule_Response!.TotalScore, PlayerProxy.Instance.Mai);
            Assert.Equal(Controller.GameData.buttonHintOrder, Controller.ButtonHintOrder);
            if (hand == 0)
            {
                // Being above the starting amount means the score was larger than the stake of 3,
                // not merely above zero.
                Assert.True(PlayerProxy.Instance.Mai > mai, "Nothing won in order");
                Assert.Equal(GameProxy.Instance.SlotModule_Response!.TotalScore, view.Win);
                // Its lamps are on until the next one.
                Assert.Contains("BBWin", stage._BarEffect.State().Name);
            }

            // One game is used up and those won on the way are added: 10 left with 2 added gives
            // 11.
            Assert.Equal(left - 1 + Controller.GameData.bbAddTimes, Controller.GameData.totalBigBonusTimes);
            evening.AssertSameAsServer();
        }

        Assert.Equal((games, games), (ends, promises));
        Assert.Equal((0, 0), (view.Current, view.TotalTime));
        // Counters of which nothing is told stay as they are.
        view.BBCount = 5;
        // Neither empty answer carries a count, so the 5 set by hand has to survive both calls.
        Controller.CheckResponse(new());
        Controller.FeaturePlay(new());
        Assert.Equal(5, view.BBCount);
        // A game that is only announced can't be played yet.
        Controller.SetNextResponse(new() { ["nextRoll"] = new Dictionary<string, object?> { ["bonusExp"] = 7.0 } });
        // Only bonusExp was sent, as a double, and is read as 7. The bet comes out as the pay
        // table's, and the script data is an empty array rather than null.
        Assert.Equal(
            (7, PayTable.Instance.Bet, 0),
            (Controller.BonusExp, Controller.NextResponse!.Bet, Controller.NextResponse.SCRIPT_DATA_ST.Length)
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The last game of a regular bonus is read until an ordinary one begins.</summary>
    [Fact]
    public void An_ordinary_game_has_no_count_of_bonus_games()
    {
        using var evening = new Evening().Sit("Suvalric");
        evening.Server.Wish = "regular bonus";
        Play(evening);
        // Cleared after the first game, so that the games that follow aren't wished for as well.
        evening.Server.Wish = null;
        var view = SuvalricUIController.Instance;
        while (Controller.NextGameType == PachiSlotGameType.RB)
            Play(evening);
        // Without this the next check would also pass with both counts at zero.
        Assert.True(view.TotalTime > 0);
        Assert.Equal(view.TotalTime, view.Current);
        // A handler that isn't called leaves -1 here and fails the last check, where zeros would
        // have passed.
        var seen = (-1, -1);
        // Reads the counts at the moment the reels start; after Play it would be too late to tell
        // when they were cleared.
        Controller._OnSpin.Add(() => seen = (view.Current, view.TotalTime));
        Play(evening);
        Assert.Equal((0, 0), seen);
    }

    /// <summary>Before the hand has decided the same game stands there again; after it, it has been paid.</summary>
    [Fact]
    public void A_big_bonus_game_that_was_cut_off_is_paid_once()
    {
        // Not a using variable, because those can't be reassigned and each power cut hands back
        // another Evening. It is disposed by hand at the end.
        var evening = InBigBonus();
        for (var stops = 0; stops <= 3; stops++)
        {
            var (left, mai) = (Controller.GameData.totalBigBonusTimes, PlayerProxy.Instance.Mai);
            Play(evening, stops: stops);
            // With three stops Play returns without waiting for the end. The cut must come after
            // the server has answered, or the game might not have been paid yet.
            if (stops == 3)
                evening.WaitFor("the server's word", static () => !SlotsMachine.Instance.Backend.IsBusy);
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitFor(
                "the machine",
                () =>
                {
                    // A notice may cover the machine after the return. It is pressed away inside
                    // the polled condition, since it need not be there at the first look.
                    if (evening.Sees("Got it"))
                        evening.Press("Got it");
                    return evening.Scene == "Suvalric_MainGame" && evening.IsReady;
                },
                60
            );
            evening.WaitForScene("Suvalric_MainGame");
            evening.AssertSameAsServer();
            // After 0, 1 or 2 stops, the games left and the mai must be as before the game; after
            // 3, both must have changed. The bonus goes on in either case.
            Assert.Equal(
                (PachiSlotGameType.BB, stops < 3, stops < 3),
                (Controller.NextGameType, Controller.GameData.totalBigBonusTimes == left, PlayerProxy.Instance.Mai == mai)
            );
            if (stops == 3)
                Assert.Equal("3", PlayerProxy.Instance.GameRecordDates[0].MaiBet);
        }

        // One more complete game shows that the machine can still be played after the last cut.
        Play(evening);
        evening.AssertSameAsServer();
        evening.Dispose();
    }

    /// <summary>Its reels turned on for ever when another game began over it.</summary>
    [Fact]
    public void No_game_begins_while_one_that_was_cut_off_comes_once_more()
    {
        var evening = new Evening().Sit("Suvalric");
        evening.Server.Wish = "big bonus";
        evening.Spin();
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.IsSpin);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Suvalric_MainGame");
        // A precondition: unless the cut-off game is to be repeated, the presses below would prove
        // nothing.
        Assert.True(ReconnectProxy.Instance.PlaysAgain);
        var games = 0;
        SlotsMachine.Instance._OnAsked.Add(() => games++);
        // Keeps pressing as an impatient player would while the repeat runs. The limit of 100
        // rounds ends the loop if the machine doesn't get ready, and the check on IsReady then
        // fails.
        for (var presses = 0; presses < 100 && !evening.IsReady; presses++)
        {
            Press(evening, Key.Up);
            Press(evening, Key.Space);
            evening.Stage.Run(0.2);
        }

        // Gives a game wrongly asked for by the last presses time to show before the counter is
        // read.
        evening.Stage.Run(1);
        Assert.Equal((0, true, false), (games, evening.IsReady, SlotsMachine.Instance.IsSpin));
        evening.AssertSameAsServer();
        evening.Dispose();
    }

    /// <summary>
    /// A big bonus game costs 3. With 2 mai the player is told so and no game runs; with exactly 3
    /// it must run to its end, and null stands for no message.
    /// </summary>
    [Theory]
    [InlineData(2, "Your mai are used up")]
    [InlineData(3, null)]
    public void Who_can_pay_for_a_game_also_sees_its_end(int mai, string? told)
    {
        using var evening = InBigBonus();
        // Takes the difference, so that exactly the wanted amount remains: from 100 held, 98 are
        // taken to leave 2.
        evening.Server.House.Do(turn =>
        {
            var wallet = turn.WalletOf(PlayerProxy.Instance.Id);
            wallet.Take(Currency.Mai, wallet[Currency.Mai] - mai, "test");
        });
        // The wallet was changed on the server alone, so the client is made to fetch it, and the
        // test waits until the proxy shows the new amount.
        evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserData();
        evening.WaitFor("the last mai", () => PlayerProxy.Instance.Mai == mai);
        if (told is null)
            Play(evening);
        else
        {
            // Play can't be used here: it would wait for stop buttons of a game that doesn't
            // begin.
            Press(evening, Key.Up);
            Press(evening, Key.Space);
            evening.WaitFor(told);
        }

        Assert.False(GameProxy.IsInSloting);
    }

    /// <summary>The server has the last word on what the hand has made of a game, and the machine is not left standing without it.</summary>
    [Fact]
    public void A_refused_game_shows_no_win_and_is_played_again()
    {
        using var evening = InBigBonus();
        var left = Controller.GameData.totalBigBonusTimes;
        Play(evening, stops: 2);
        // Planned between the second and third stop, because the third completes the hand and
        // brings the request that is to be refused. The 1 limits it to one refusal, so the replay
        // gets through.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Refuse("202.006"), 1);
        // The entry 3 marks the reel to be stopped last. With the order [2, 3, 1] that is index 1,
        // the Down key.
        Press(evening, Stops[Array.IndexOf(Controller.GameData.buttonHintOrder, 3)]);
        evening.WaitFor("Your mai are used up");
        evening.Press("OK");
        // Being ready isn't enough: the count of games must be back where it was and the next
        // response must be there, or Play would start from a half-restored state.
        evening.WaitFor(
            "the machine",
            () => evening.IsReady && Controller.GameData.totalBigBonusTimes == left && Controller.NextResponse is not null,
            30
        );
        evening.WaitForScene("Suvalric_MainGame");
        Play(evening);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void A_big_bonus_game_without_an_order_keeps_nobody_waiting()
    {
        using var evening = InBigBonus();
        // Changes the response already waiting for the next game, so it has to happen before Play
        // starts that game.
        Controller.NextResponse!.SCRIPT_DATA_ST[0].sp["button_hint_type"] = 0;
        Play(evening);
        Assert.Equal((SuvalricATType.none, PachiSlotGameType.BB), (Controller.CurrentATType, PachiSlotsMachine.Instance.CurrentGameType));
        evening.AssertSameAsServer();
    }

    /// <summary>Reels that wait for a hand would keep the run waiting, too, until the seat is lost.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_run_that_begins_in_the_middle_of_a_game_stops_the_reels_that_are_left(int stops)
    {
        using var evening = InBigBonus();
        // Leaves three or two reels turning, for the run to take over.
        Play(evening, stops: stops);
        var (auto, ends) = (AutoSpiner.Instance, new List<SuvalricATOrderType>());
        Controller._OnStop.To(_ => ends.Add(Controller.CurrentATOrderType));
        (auto.isStopAtCount, auto.StopAtCount) = (true, 1);
        auto.StartAutoSpin();
        // Two ends are awaited: the game begun by hand and the single one the run is limited to.
        evening.WaitFor("the end of the run", () => ends.Count > 1 && evening.IsReady, 30);
        // The list must hold exactly these two, both stopped in the right order, including the
        // game whose first reel the hand may have stopped.
        Assert.Equal([SuvalricATOrderType.Absolutely, SuvalricATOrderType.Absolutely], ends);
        evening.AssertSameAsServer();
    }

    /// <summary>
    /// Listens to the view's events with the bet step on and then off.
    /// </summary>
    [Fact]
    public void The_lever_alone_starts_a_game_where_no_bet_is_asked_for()
    {
        using var evening = new Evening().Sit("Suvalric");
        var (view, heard) = (SuvalricUIController.Instance, new List<string>());
        view._OnInit.To(() => heard.Add("bet"));
        view._OnRespinInit.To(() => heard.Add("pull"));
        view._OnRocket.To(heard.Add);
        // With the bet step on, Init asks for a bet and RocketSpin adds nothing. With it off, Init
        // asks for the pull and RocketSpin passes on "Spin", so three entries are expected.
        view.Init();
        view.RocketSpin();
        view._IsBetProcess = false;
        view.Init();
        view.RocketSpin();
        evening.WaitFor("the reels", () => heard.Count > 2);
        Assert.Equal(["bet", "pull", "Spin"], heard);

        // The cabinet never shows more than it holds, nor less than nothing.
        List<int> credit = [];
        view._OnCredit.To(value => credit.Add((int)value));
        view.Credit = 2 - 3;
        view.Win = 15;
        view.Credit = 10;
        (view.Win, view.Win) = (2.5, 3.5);
        // The -1 and the win of 15 after it both show as 50, and 10 shows as 10. The wins of 2.5
        // and 3.5 bring that to 12 and then 16, so their halves aren't lost: dropping them singly
        // would end at 15.
        Assert.Equal([50, 50, 10, 12, 16], credit);
    }

    /// <summary>The middle reel lies still, and the first is about to. Of each, the uppermost high symbol counts.</summary>
    [Fact]
    public void Two_high_symbols_in_a_line_are_heard()
    {
        using var evening = new Evening().Sit("Suvalric");
        var (reels, heard) = (SlotsMachine.Instance.ReelsInOrder, 0);
        Controller._OnAlmostStop.To(() => heard++);
        foreach (var reel in reels)
            reel.FinalSymbols = reel.FrontSymbols;
        reels[0].StartSpin();
        Controller.ReelStopAudio(0);
        Assert.Equal(0, heard); // two lie still
        // Now only the middle reel lies still, which is the state the cases below need.
        reels[2].StartSpin();
        // The first string is the middle reel, the second the first reel as it will land. Rows 1
        // and 2 make a slanting line, rows 0 and 0 a straight one, rows 0 and 2 none. "KK." counts
        // by its upper K in row 0, so "..K" doesn't match it. In the last case the rows would fit,
        // but the symbols differ.
        foreach (
            var (still, coming, expected) in (ReadOnlySpan<(string, string, int)>)
                [(".K.", "..K", 1), ("K..", "K..", 1), ("K..", "..K", 0), ("KK.", "..K", 0), (".Q.", "K..", 0)]
        )
        {
            (reels[1].FrontSymbols, reels[0].FinalSymbols, heard) = (Cells(still), Cells(coming), 0);
            Controller.ReelStopAudio(0);
            Assert.Equal(expected, heard);
        }

        // One letter is one row, from the top. Anything but K and Q becomes a Seven, which serves
        // as filler.
        static SlotModule_SymbolAndAttachementRank[] Cells(string letters) =>
            [
                .. letters.Select(static letter => new SlotModule_SymbolAndAttachementRank(
                    letter switch
                    {
                        'K' => SlotModule_SymbolRank.King,
                        'Q' => SlotModule_SymbolRank.Queen,
                        _ => SlotModule_SymbolRank.Seven,
                    }
                )),
            ];
    }

    /// <summary>
    /// Fills the board first from a history the server sends, then by counting games on the client.
    /// </summary>
    [Fact]
    public void The_board_has_a_lamp_for_every_hundred_games_before_a_bonus()
    {
        using var evening = new Evening().Sit("Suvalric");
        var board = evening.Stage.World.Scenes.FindAll<SuvalricHistoryController>()[0];
        var (games, big, regular) = (-1, -1, -1);
        board._OnCount.To(count => games = count);
        board._OnBBCount.To(count => big = count);
        board._OnRBCount.To(count => regular = count);
        board.SetBigWinList(
            new()
            {
                ["history"] = new Dictionary<string, object?>
                {
                    ["counts"] = 100,
                    ["totalBb"] = 7,
                    ["preLog"] = new List<object?> { Log(250, "bb"), Log(1500, "rb"), Log(40, "BB"), Log(0, "rb") },
                },
            }
        );
        // Column 0 is the running count of 100. Hundreds are rounded up, so 250 lights 3 lamps and
        // 40 lights 1, while 1500 fills the ten there are. The upper-case "BB" and the entry of 0
        // games get no tag.
        Assert.Equal("1 3BB 10RB 1 0", Shown(5));
        // The regular count stays at -1 because the history holds no total for it, so its event
        // isn't raised.
        Assert.Equal((100, 7, -1), (games, big, regular));
        // Nothing is compared for this column; the call only has to return without throwing.
        board.SetHistoryImageData(100, PachiSlotGameType.BB, 10);

        // Nobody else counts for an engine on this machine.
        SlotsMachine.Instance._BackendType = BackendType.Dll;
        board.Init();
        Assert.Equal((0, 0, 0), (games, big, regular));
        Controller.DictionaryToGameData(new() { ["next_screen"] = 8 });
        // The fall from 120 to 0 moves the count into column 1 as 2 lamps tagged BB, as
        // next_screen 8 asks. The 1 after it lights the first lamp of column 0.
        board.CurrentRound = 120;
        board.CurrentRound = 0;
        board.CurrentRound = 1;
        Assert.Equal("1 2BB 0", Shown(3));
        Assert.Equal((1, 1, 0), (games, big, regular));
        // The game that brings a bonus counts, too; and a bonus can bring the next one.
        foreach (var (now, next) in (ReadOnlySpan<(int, int)>)[(0, 10), (10, 10), (10, 8)])
        {
            // The step from 0 to 10 closes a column of 2 games, one lamp, as RB. From 10 to 10
            // adds nothing. From 10 to 8 is a big bonus straight after the regular one and adds a
            // column without lamps or tag, yet raises the big count to 2.
            Controller.DictionaryToGameData(new() { ["cur_screen"] = now, ["next_screen"] = next });
            Controller._OnFeatureStart.Raise();
        }

        Assert.Equal("0 0 1RB 2BB", Shown(4));
        Assert.Equal((0, 2, 1), (games, big, regular));

        static object? Log(int games, string bonus) => new Dictionary<string, object?> { ["counts"] = games, ["open"] = bonus };

        // Writes a column as its number of lamps not in the dark colour, followed by its tag:
        // "3BB" is three lamps and the tag BB.
        string Shown(int columns) =>
            string.Join(
                ' ',
                Enumerable
                    .Range(0, columns)
                    .Select(column =>
                        Enumerable
                            .Range(0, 10)
                            .Count(lamp => board.Owner.FindObject($"Lamp {column} {lamp}")!.Get<Image>()!.Color != Palette.Of(0x3A2024))
                        + board.Owner.FindObject($"Tag {column}")!.Get<Label>()!.Text
                    )
            );
    }

    /// <summary>
    /// Returns with the first bonus game not yet begun. The caller owns the Evening and must
    /// dispose it.
    /// </summary>
    static Evening InBigBonus()
    {
        var evening = new Evening().Sit("Suvalric");
        evening.Server.Wish = "big bonus";
        Play(evening);
        evening.Server.Wish = null;
        // Tests that reckon with a stake of 3 rest on this check.
        Assert.Equal((PachiSlotGameType.BB, 3), (Controller.NextGameType, Controller.NextBet));
        return evening;
    }

    /// <param name="hand">0 keeps to the order, 1 stops the wrong reel first, 2 the wrong one later.</param>
    /// <param name="stops">After fewer than four nobody waits for the end.</param>
    static void Play(Evening evening, int hand = 0, int stops = 4)
    {
        Press(evening, Key.Up);
        Press(evening, Key.Space);
        // Stop keys pressed before the machine awaits them would be lost, so both the flag and the
        // first button must be ready.
        evening.WaitFor("the stops", static () =>
            SuvalricUIController.Instance is { AwaitATStop: true } ui && ui._StopSpinButton[0].Active
        );
        // Entry i tells when reel i is to be stopped. Outside a big bonus the reels are simply
        // stopped from left to right.
        int[] order = Controller.CurrentGameType == PachiSlotGameType.BB ? Controller.GameData.buttonHintOrder : [1, 2, 3];
        // Turns the order round into a list of reels: [2, 3, 1] becomes [2, 0, 1], that is Right,
        // Left, Down. The order must contain 1, 2 and 3; a missing one gives -1, which fails as an
        // index.
        int[] reels = [Array.IndexOf(order, 1), Array.IndexOf(order, 2), Array.IndexOf(order, 3)];
        // With [2, 0, 1], hand 1 makes [0, 2, 1], wrong from the first stop, and hand 2 makes [2,
        // 1, 0], right first and wrong after.
        if (hand == 1)
            (reels[0], reels[1]) = (reels[1], reels[0]);
        if (hand == 2)
            (reels[1], reels[2]) = (reels[2], reels[1]);
        foreach (var reel in reels.Take(stops))
        {
            Press(evening, Stops[reel]);
            // The reel must lie still before the next key, so that the stops reach the machine one
            // at a time and in this order.
            evening.WaitFor("a stop", () => !SlotsMachine.Instance.ReelsInOrder[reel].IsSpin);
        }

        // Take(4) still yields three reels. The fourth stands for waiting, so 3 stops them all and
        // returns while the game is being settled.
        if (stops > 3)
            evening.WaitFor("the end", () => evening.IsReady, 20);
    }

    /// <summary>
    /// One step sees the key down and another sees it up, so pressing the same key again counts as
    /// a new press.
    /// </summary>
    static void Press(Evening evening, Key key)
    {
        evening.Stage.World.Input.KeyDown(key);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(key);
        evening.Stage.Step();
    }

    [Fact]
    public void The_music_hurries_while_something_is_promised()
    {
        using var evening = new Evening().Sit("Suvalric");
        evening.Server.Wish = "promise";
        // Collects whether the music hurried. The loop ends once both answers have been seen, or
        // after 30 games.
        HashSet<bool> seen = [];
        for (var game = 0; game < 30 && seen.Count < 2; game++)
        {
            evening.Spin();
            evening.Stage.Run(15);
            // The "or" belongs to the pattern, so the screen must be a promising one and the next
            // game must be NG or GD.
            var isPromised =
                SuvalricAnimatorController.CurScreenPlay(Controller.GameData.curScreen)
                && Controller.NextGameType is PachiSlotGameType.NG or PachiSlotGameType.GD;
            var hurries = evening
                .Stage.World.Scenes.FindAll<AudioSource>()
                .Exists(static source => source is { IsPlaying: true, Clip.Name: "Suvalric promise" });
            // Compared in both directions after each game: hurried music without a promise fails
            // just like a promise without it.
            Assert.Equal(isPromised, hurries);
            seen.Add(hurries);
            evening.Server.Wish = "";
        }

        // If only one of the two had turned up, the comparisons above would have tested half the
        // rule.
        Assert.Equal(2, seen.Count);
    }
}
