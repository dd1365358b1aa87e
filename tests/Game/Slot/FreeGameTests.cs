/*
 * Follows features from the spin that wins them to the way back to the machine: celebration,
 * choice of scene, counting and playing of free and bonus games, and payment. Tests put a
 * GameProxy with a prepared response on the stage, since the controllers read their spin and keep
 * their counts there. Callbacks write words into _heard, so one comparison checks both what was
 * told and in which order. Steps with a duration need stage time between the call and the check.
 */
namespace SlotModule.Tests;

public sealed class FreeGameTests : IDisposable
{
    /// <summary>
    /// Five reels of three symbols make 15 cells, the length that the script data below must have.
    /// xUnit creates the class anew for each test case, so neither the stage nor the list carries
    /// anything over.
    /// </summary>
    readonly WinStage _stage = new("DDD DDD AKQ KWJ HLP");
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Builds a response from pairs of feature and number of games. Positions are empty and the
    /// rank is a scatter; tests that depend on either set them afterwards.
    /// </summary>
    static SlotModule_SlotsResponse Spin(params (int Kind, int Games)[] features) =>
        new()
        {
            FeatureGameResult =
            [
                .. features.Select(static feature => new SlotModule_FeatureGameResult
                {
                    FeatureID = feature.Kind,
                    PlayTimes = feature.Games,
                    Position = [],
                    LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                }),
            ],
        };

    [Fact]
    public void A_series_counts_its_own_games_and_those_that_are_added()
    {
        // Only features of kind 1 count as free games: 2 and 1 make 3, and the 7 of kind 2 are
        // left out.
        var game = _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = Spin((1, 2), (2, 7), (1, 1)) });
        var games = _stage.Show.Add(new FreeGameController { AddTimesDuration = 1.2f });
        games._OnAddTimes.To(count => _heard.Add($"+{count}"));
        games._OnSpin.To(_ => _heard.Add($"{game.FreeGameCurrentCount}/{game.FreeGameTotalCount}"));
        games._OnFinish.To(_ => _heard.Add("end"));
        games.Initialize();
        _stage.Stage.Run(2);
        game.BonusGameCurrentCount = 4; // of a bonus game that nobody plays any more
        // Each pass is the result of one game. The 2 games in the second pass are told before the
        // next spin and raise both numbers: 1/3 becomes 3/5, and the spin makes it 2/5. At 0/5 the
        // last pass finds nothing left and ends the series.
        foreach (var more in new[] { 0, 2, 0, 0, 0 })
        {
            game.SlotModule_FreeGameResponse = Spin((1, more));
            games.Next();
            _stage.Stage.Run(2);
        }

        Assert.Equal(0, game.BonusGameCurrentCount);
        // Works after the series has ended and goes on from its numbers: 0/5 with 10 more is
        // 10/15, and the first spin leaves 9/15.
        games.FreeSpin10();
        _stage.Stage.Run(2);
        Assert.Equal(["+3", "2/3", "1/3", "+2", "2/5", "1/5", "0/5", "end", "+10", "9/15"], _heard);

        // What the player has chosen is counted already, and only told.
        (game.FreeGameTotalCount, game.FreeGameCurrentCount) = (8, 8);
        // Here the counts are already 8/8, so "+8" is told but not added. The second call finds a
        // series under way at 7/8 and only spins.
        games.InitializeNull();
        _stage.Stage.Run(2);
        games.InitializeNull();
        _stage.Stage.Run(2);
        Assert.Equal(["+8", "7/8", "6/8"], _heard[10..]);
    }

    [Fact]
    public void What_a_free_game_has_won_may_be_shown_before_the_next_one()
    {
        var game = _stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { CurrentScore = 100 },
            }
        );
        var (score, played) = (_stage.Show.Add(new FreeGameScorePlayer { _scoreEffect = true }), new List<double>());
        score._OnPlay.To(played.Add);
        score._OnScoreEffect.To(win => _heard.Add($"{win}"));
        score._OnStop.To(_ => _heard.Add("next"));
        score.Play(new() { TotalScore = 30 });
        _stage.Stage.Run(9);
        // The win of 30 is added to the 100 at once. After nine seconds only the effect has been
        // heard, because "next" waits for StopEffect and not for time.
        Assert.Equal((130, 1), (game.SlotModule_Response!.CurrentScore, _heard.Count));
        score.StopEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal(["30", "next"], _heard);
        score.Play(new());
        // A painted window pays nothing; on an older machine it pays what it has shown.
        score.Play(new() { TotalScore = 9, _ResponseType = BackendType.Clinet });
        score.Play(new SlotsResponse { TotalScore = 9, ResponseType = BackendType.Clinet });
        Assert.Equal([30, 0, 0, 9], played);
    }

    /// <summary>Or until their total has been seen, also where it is nothing.</summary>
    [Theory]
    [InlineData(false, "curtain")]
    [InlineData(true, "curtain machine")]
    public void Free_games_stay_open_until_what_leads_back_is_over(bool showsTotal, string heard)
    {
        _stage.Show.Add(new GameProxy { GameId = "" });
        var finish = _stage.Show.Add(
            new FeatureGameFinish
            {
                HighScoreEffect = HighScoreEffect.Build(_stage.Show),
                HasTransitionEffect = true,
                HasBasicEffect = showsTotal,
            }
        );
        finish._OnPlayEffect.To(_ => _heard.Add("curtain"));
        finish._OnFinish.To(() => _heard.Add("machine"));
        finish.Play();
        _stage.Stage.Run(20);
        Assert.Equal(heard, string.Join(' ', _heard));
        // Ending the curtain releases the first case. In the second the way back has been told
        // already and must not be told again.
        finish.StopHasTransitionEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal(["curtain", "machine"], _heard);
    }

    [Fact]
    public void Games_can_be_counted_without_being_played()
    {
        var game = _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = Spin((1, 2)) });
        var games = _stage.Show.Add(new FreeGameController { _isAddTimesAverageTime = true });
        games._OnAddTimes.To(count => _heard.Add($"+{count}"));
        games._OnOnlyAddPlayTimes.To(_ => _heard.Add("counted"));
        games._OnSpin.To(_ => _heard.Add("spin"));
        games.CheckPlayTimesInitialize();
        // The new games stay on show for about three seconds: "counted" is missing after 2.9 and
        // there after 3.1.
        _stage.Stage.Run(2.9);
        Assert.Equal(["+2"], _heard);
        _stage.Stage.Run(0.2);
        games.OnlyCheckPlayTimes(Spin((1, 3)));
        // Stopping right away cancels the "counted" of the second addition, but its games remain:
        // 2 and 3 make 5 for both numbers, as no spin has used any.
        games.StopCoro();
        _stage.Stage.Run(5);
        Assert.Equal(["+2", "counted", "+3"], _heard);
        Assert.Equal((5, 5), (game.FreeGameCurrentCount, game.FreeGameTotalCount));
    }

    /// <summary>Each stage is shown before its first round; and the rounds that are left stay as they are when somebody comes back.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 1)]
    public void A_bonus_game_is_played_round_by_round_and_stage_by_stage(int left, int expected)
    {
        var (engine, machine) = (RandEngineProxy.Instance, SlotsMachine.Instance);
        // One answer for each request; a fourth request would fail on the empty queue. The state
        // changes to 2 with the second answer, so "stage" is heard once, before the round that
        // follows, and "exit" in the third ends the game.
        var scripts = new Queue<string>(["\"next\":1", "\"next\":1,\"state\":2", "\"exit\":1,\"state\":2"]);
        engine.Engine["Rand_GetBonusGameResult"] = _ => "{\"bg_script\":{" + scripts.Dequeue() + "}}";
        engine.GameSlotType = SlotType.BonusGame;
        machine.Owner.Add(new DllSlotMachineBackend());
        // The type is chosen before machine.Backend is handed to the controller below, which sends
        // its requests there.
        machine._BackendType = BackendType.Dll;
        _stage.Show.Add(new PlayerProxy());
        var game = _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = Spin((2, 3)) });
        (game.BonusGameTotalCount, game.BonusGameCurrentCount) = (9, left);
        var rounds = _stage.Show.Add(
            new BonusGameChooseDataController
            {
                _waitBeforeCallApi = false,
                Backend = machine.Backend,
                InBonusGameCallAPI = true,
                IsFirstApi = true,
            }
        );
        rounds._OnInit.To(_ => _heard.Add("init"));
        rounds._OnGetBonusSpinAPI.To(_ => _heard.Add("asked"));
        rounds._OnPlay.To(_ => _heard.Add("play"));
        rounds._OnNextRound.To(_ => _heard.Add("next"));
        rounds._OnNextStage.To(_ => _heard.Add("stage"));
        rounds._OnFinish.To(_ => _heard.Add("end"));
        rounds.Initialize();
        for (var shown = 0; shown < 4; shown++)
        {
            _stage.Stage.Run(2);
            rounds.NextRoundResult();
        }

        Assert.Equal("init asked play next asked play stage next asked play end", string.Join(' ', _heard));
        // The total is taken from the response, 3 instead of the old 9. With no rounds left a new
        // game begins and the count ends at 2; with 1 left it is a game resumed, and the 1 stays.
        Assert.Equal((3, expected), (game.BonusGameTotalCount, game.BonusGameCurrentCount));
    }

    [Fact]
    public void New_games_are_shown_until_their_display_has_ended()
    {
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = Spin((1, 2)) });
        var games = _stage.Show.Add(new FreeGameController { _isAddTimesAverageTime = true, _addTimesInfo = new(3) });
        // The display is told its own 3 seconds. Two games were won, so the first spin leaves 1,
        // and the respin raises the same event with the count unchanged.
        games._addTimesInfo._OnSetDuration.To(seconds => _heard.Add($"{seconds} s"));
        games._OnSpin.To(_ => _heard.Add($"{GameProxy.Instance.FreeGameCurrentCount} left"));
        games.Initialize();
        _stage.Stage.Run(20);
        games.StopAverageTime();
        _stage.Stage.Run(1);
        games.CallReSpin(new()); // costs no game
        Assert.Equal(["3 s", "1 left", "1 left"], _heard);
    }

    [Theory]
    [InlineData("1 go", 1, 10)]
    [InlineData("3 stop", 3, 4, 1, 0)]
    [InlineData("pass", 1, 0)]
    [InlineData("3 2 go", 3, 4, 2, 1, 1, 8)]
    public void A_spins_features_are_celebrated_up_to_the_first_with_a_scene(string expected, params int[] features)
    {
        _stage.Show.Add(new GameProxy { GameId = "" });
        // Only features 1 and 2 have a scene. Feature 3 is celebrated and passed over, while 2
        // leads away before the 1 behind it is reached. Features with 0 games are not celebrated;
        // if nothing else is there, the result is "pass".
        PayTable.Instance.SlotModule_FeatureGameSceneTable = [new(1, "Free"), new(2, "Bonus")];
        var player = _stage.Show.Add(new FeatureGamePlayer());
        player._OnFeatureID.To(kind => _heard.Add($"{kind}"));
        player._GoToFeatureScene.To(_ => _heard.Add("go"));
        player._OnPass.To(_ => _heard.Add("pass"));
        player._OnStop.To(_ => _heard.Add("stop"));
        // Attributes cannot hold tuples, so the numbers come flat and are paired here: 3, 4, 1, 0
        // are 4 games of feature 3 and none of feature 1.
        var spin = Spin([.. features.Chunk(2).Select(static pair => (pair[0], pair[1]))]);
        player.Play(spin);
        _stage.Stage.Run(1);
        Assert.Equal(expected, string.Join(' ', _heard));
        // When no feature leads to a scene, the index ends on the last entry: 1 for two features.
        if (_heard.Contains("stop"))
            Assert.Equal(spin.FeatureGameResult.Length - 1, spin.FeatureGameResultIndex);
    }

    /// <summary>Symbols that have brought games are hidden behind their effects; games that no symbol has brought are not called by one.</summary>
    [Theory]
    [InlineData(0, "game")]
    [InlineData(255, "game")]
    [InlineData((int)SlotModule_SymbolRank.ScatterA, "game by symbols")]
    public void Games_are_told_apart_by_what_has_brought_them(int rank, string expected)
    {
        // Rank 0 stands for no ranks at all, so the symbol stays visible. With 255 there is a rank
        // and the symbol is hidden, yet no feature is called by its symbols; ScatterA does both.
        var (spin, bySymbols) = (Spin((2, 1)), rank > 0);
        spin.FeatureGameResult[0].Position = [0];
        spin.FeatureGameResult[0].LineSymbolRanks = bySymbols ? [(SlotModule_SymbolRank)rank] : [];
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = spin });
        var player = _stage.Show.Add(new FeatureGamePlayer { _isSymbolImageEnable = true });
        player._OnStartResponse.To(_ => _heard.Add("game"));
        player._OnFeatureID.To(_ => _heard.Add("by symbols"));
        player.Play();
        _stage.Stage.Run(0.1);
        Assert.Equal(!bySymbols, SlotsMachine.Instance.SymbolAt(0).Image.Enabled);
        _stage.Stage.Run(5);
        // The hidden symbol has to come back when its effect is over, or the reels would keep a
        // hole.
        Assert.True(SlotsMachine.Instance.SymbolAt(0).Image.Enabled);
        Assert.Equal(expected, string.Join(' ', _heard));
    }

    /// <summary>Reels that have turned again since show something else, which has brought nothing.</summary>
    [Theory]
    [InlineData(Scheme.Score, "0")]
    [InlineData(Scheme.StartRoll, "")]
    public void Only_symbols_that_still_lie_there_are_celebrated(Scheme then, string expected)
    {
        var spin = Spin((2, 1));
        spin.FeatureGameResult[0].Position = [0];
        // The first step has won the games and the second is what lies there now. Cell 0 is
        // celebrated if its later scheme is Score, and left out if it is StartRoll, though
        // Position names it both times.
        spin.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                prize = new() { featureGame = [new() { times = 1 }] },
            },
            new() { symbol = new int[15], scheme = [.. Enumerable.Repeat(then, 15)] },
        ];
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = spin });
        var player = _stage.Show.Add(new FeatureGamePlayer());
        player._OnFeatureEffect.To(cell => _heard.Add($"{cell}"));
        player.Play();
        _stage.Stage.Run(0.1);
        Assert.Equal(expected, string.Join(' ', _heard));
    }

    [Theory]
    [InlineData(1, "free Scene", 0)]
    [InlineData(2, "bonus Scene", 0)]
    [InlineData(0, "", 0)]
    [InlineData(9, "", 9)]
    public void Each_kind_of_games_has_a_way_of_its_own_into_its_scene(int kind, string expected, int left)
    {
        var router = _stage.Show.Add(new FeatureGameRouterPlayer { ResultID = kind });
        router[SlotType.FreeGame].To(_ => _heard.Add("free"));
        router[SlotType.BonusGame].To(_ => _heard.Add("bonus"));
        router._OnStop.To(_heard.Add);
        router.Play("Scene");
        Assert.Equal(expected, string.Join(' ', _heard));
        // A feature that found its way is used up and leaves 0. An unknown one, such as 9, calls
        // nobody and keeps its number.
        Assert.Equal(left, router.ResultID);
    }

    [Fact]
    public void What_all_rounds_have_won_is_told_with_their_spin_in_whole_chips()
    {
        _stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { TotalScore = 10.9, CurrentScore = 5.5 },
            }
        );
        var pay = _stage.Show.Add(new BonusPayResultPlayer { GameResponse = new() { BonusChooseData = new() { TotalWin = 100 } } });
        pay._OnWinPrize.To(won => _heard.Add($"{won}"));
        pay._OnDoubleWinPrize.To(won => _heard.Add($"{won}"));
        pay.Play();
        // The parts are cut to whole chips before they are added: 100, 10 and 5 make 115. Adding
        // first would give 116.4 and so 116. The response itself receives only the 100 of the
        // bonus rounds.
        Assert.Equal((100, "115 115"), (pay.GameResponse.TotalScore, string.Join(' ', _heard)));
    }
}
