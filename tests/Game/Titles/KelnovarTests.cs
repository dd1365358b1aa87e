/*
 * Checks the parts of a boxing-glove slot game: gliding objects, scene changes, free games, reels
 * that wait for bells, win sounds, line prizes and the choice of gloves. Most tests put one player
 * on a stage, fill the shared response by hand, call Play and let stage time run. What the player
 * reports through its events is gathered in a local and compared at the end. Several tests also
 * set state on shared instances, such as the game type or the skip flag, and do so before the call
 * that depends on it.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class KelnovarTests
{
    /// <summary>Whoever is told late to go is where he would be by then.</summary>
    [Theory]
    [InlineData(true, 0.5, 50)]
    [InlineData(false, 0.5, 0)]
    [InlineData(false, 2, 0)]
    public void What_glides_arrives_in_time(bool atOnce, double seconds, double place)
    {
        using var stage = new Stage();
        KELNOVARObjectMove move = null!;
        // Added while disabled, so that start and end are set before the move is enabled and its
        // clock begins.
        stage.Show(scene => move = scene.Child("Thing").Add(new KELNOVARObjectMove { Enabled = false, _immediatelyStart = atOnce }));
        move.SetStartEnd(0, 0, 0, 100, 0, 0);
        move.Enabled = true;
        stage.Run(seconds);
        Assert.Equal(place, move.Owner.Position.X, 4.0);
        move.StartMove();
        stage.Run(0.5);
        // The glide covers 100 in one second, counted from enabling and not from StartMove. In the
        // second case StartMove comes after 0.5 seconds, yet 0.5 seconds later the thing is at
        // 100, not 50. Min holds the third case, 2.5 seconds, at the end point. The tolerance of 4
        // allows for 0.04 seconds of stepping.
        Assert.Equal(Math.Min(100, (seconds + 0.5) * 100), move.Owner.Position.X, 4.0);
    }

    [Fact]
    public void The_first_choice_ends_in_another_way_than_those_after_it()
    {
        using var stage = new Stage();
        var (finish, told) = (new SelectFinish(), "");
        ButtonEffectEnd end = null!;
        stage.Show(scene =>
            end = scene.Add(new ButtonEffectEnd { Fade = scene.Child("Fade").Add(finish).Owner, _PlayBasicChangeScene = false })
        );
        finish._OnFirstFinish.Add(() => told += "first ");
        finish._OnFinish.Add(() => told += "next ");
        // One object is ended three times, because the difference lies in what it remembers: the
        // first end raises only the first event, and later ones raise only the other.
        for (var i = 0; i < 3; i++)
            end.FuEffectEnd();
        Assert.Equal("first next next ", told);
    }

    [Fact]
    public void The_page_of_the_pay_table_speaks_any_of_the_four_languages()
    {
        using var stage = new Stage();
        var page = new MultiLanguageInfo();
        var (first, own) = (page.Infotext, page.LanguageCode);
        // With four languages the last index is 3, so 4 is one past the end. Such a choice must
        // leave both text and language as they were.
        page.DropSelect(4);
        Assert.Equal((first, own), (page.Infotext, page.LanguageCode));
        page.DropSelect(Array.IndexOf(Zelk.Sheets.Texts.Languages, "es"));
        Assert.Equal("es", page.LanguageCode);
        // Holds only while the page does not start out in Spanish, since the text is compared with
        // the one it began with.
        Assert.NotEqual(first, page.Infotext);
    }

    /// <summary>Where nothing has been won within a round, nothing flies to the bell.</summary>
    [Fact]
    public void The_gym_hears_of_the_reels_before_they_are_read()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        var (store, heard) = (stage.Show.Add(new KELNOVARStore()), new List<string>());
        store._ReelEvent.Add(reel => heard.Add(string.Join(' ', reel.Keys)));
        store._SetScatterCount.Add(() => heard.Add($"{store.SetHitTimes} {KELNOVARStore.WildMulti}"));
        // Set has a form for a whole map and one for an array of script data. The map form reports
        // the keys under "reel", here "script"; a null reel below it reports nothing and must not
        // throw.
        store.Set(JsonText.ReadMap("""{"reel":{"script":[]}}""")!);
        store.Set(JsonText.ReadMap("""{"reel":null}""")!);
        // An empty array is taken without a report. The entry after it carries the numbers, and "2
        // 3" is heard just once for Set and Show together.
        store.Set(Array.Empty<SCRIPT_DATA_ST>());
        store.Set([new SCRIPT_DATA_ST { sp = JsonText.ReadMap("""{"hit_times":2,"wild_multi":3}""")! }]);
        store.Show();
        var bell = stage.Show.Add(
            new KELNOVARFreeGameAddPlayer
            {
                _WildFreeSpinEffect = "",
                _EffectRoot = stage.Show,
                FGTC = FreeGameTimesController.Build(stage.Show, 0, 0, new AudioClip("ring", 0.1f, static _ => { })),
            }
        );
        bell._OnPass.Add(_ => heard.Add("no round"));
        // No free-game result was given to the proxy, so the bell takes its pass event at once,
        // without any stage time being run.
        bell.Play();
        Assert.Equal(["script", "2 3", "no round"], heard);
    }

    /// <summary>The more bells the window will have, the later the first reel that is waited for.</summary>
    [Theory]
    [InlineData(1, false, "")]
    [InlineData(2, false, "2 3 4")]
    [InlineData(3, false, "3 4")]
    [InlineData(2, true, "2")]
    [InlineData(3, true, "2 3")]
    [InlineData(6, true, "2 3 4")]
    public void Reels_wait_by_the_number_of_bells(int bells, bool isRange, string expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.AddSpin();
        var listen = stage.Show.Add(
            new KELNOVARReelListenPlayer { ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 2) { ListenContinuou = isRange }] }
        );
        // The window holds no S, so the bells can be known only from scatter_count, which tells of
        // them before the reels have stopped.
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId }).SlotModule_Response = new()
        {
            SCRIPT_DATA_ST = [new() { scatter_count = [bells] }],
        };
        // ReelListen gives one flag per reel, and the indices of the set ones are joined. One bell
        // is below the minimum of 2, so no reel waits. Without the range, waiting starts at the
        // index equal to the bell count and goes to the last reel: 3 gives "3 4". With it, waiting
        // starts at 2 and ends at that index, held to the last reel: 3 gives "2 3", and 6 gives "2
        // 3 4".
        Assert.Equal(
            expected,
            string.Join(' ', listen.ReelListen().Index().Where(static reel => reel.Item).Select(static reel => reel.Index))
        );
    }

    /// <summary>Games that a glove adds have flown to the others: nobody is led anywhere, and nothing is called out.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, true)]
    [InlineData(SlotType.FreeGame, false)]
    public void Games_are_called_out_once(SlotType game, bool expected)
    {
        using var stage = new WinStage("SSS HHH LLL PPP AAA");
        // The game type is the only thing that differs between the two cases; the result with its
        // two added games is the same.
        RandEngineProxy.Instance.GameSlotType = game;
        var (player, isCalled, isOver) = (stage.Show.Add(new KELNOVARFeatureGamePlayer()), false, false);
        player._OnFeatureGameEffect.Add(_ => isCalled = true);
        player._OnStop.Add(_ => isOver = true);
        stage.Response.FeatureGameResult =
        [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                PlayTimes = 2,
                Position = [0],
                LineSymbolRanks = WinStage.Ranks("S"),
            },
        ];
        player.Play(stage.Response);
        stage.Stage.Run(4);
        // The stop event must come in both cases, even when nothing is called out, or whoever
        // waits for this player would wait on.
        Assert.Equal((expected, true), (isCalled, isOver));
    }

    /// <summary>Twelve bets are a large win, a single one a small one; with bells that may speak, both sound alike.</summary>
    [Theory]
    [InlineData(1200, false, 2)]
    [InlineData(100, false, 0)]
    [InlineData(1200, true, 1)]
    [InlineData(100, true, 1)]
    public void Bells_give_a_win_its_sound(double won, bool maySpeak, int expected)
    {
        using var stage = new WinStage("SSS HHH LLL PPP AAA");
        AudioClip[] clips = [.. Enumerable.Range(0, 3).Select(static place => new AudioClip($"{place}", 0.1f, static _ => { }))];
        var heard = new List<AudioClip>();
        var player = stage.Show.Add(
            new KELNOVARWinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _WinPlayType = WinPlayer.WinPlayType.WinBet,
                Sounds = new()
                {
                    _SortDescends = new() { _addScatterOrderByDescend = maySpeak },
                    _WinBetAudios = [new(0, clips[0]), new(5, clips[1]), new(10, clips[2])],
                },
            }
        );
        player._OnAudio.Add(heard.Add);
        stage.Response.CurrentScore = won;
        stage.Response.FeatureGameResult =
        [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                Prize = won,
                Position = [0, 1, 2],
                LineSymbolRanks = WinStage.Ranks("SSS"),
            },
        ];
        player.Play(stage.Response);
        stage.Stage.Run(0.2);
        // Compares the clip objects themselves and expects a single one, so a second sound within
        // the 0.2 seconds would fail too.
        Assert.Equal([clips[expected]], heard);
    }

    [Fact]
    public void Developers_play_fifty_games_that_no_spin_has_brought()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var game = stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        stage.Show.Add(new KELNOVARFreeGameController()).FreeSpin50();
        stage.Stage.Run(3.5);
        // The total stays at 50 while the current count is already one lower, so the first game
        // has been taken from it within 3.5 seconds.
        Assert.Equal((49, 50), (game.FreeGameCurrentCount, game.FreeGameTotalCount));
    }

    /// <summary>By rank, lines speak before bells; by prize, bells before lines. What has no sound of its own sounds like any win.</summary>
    [Theory]
    [InlineData(WinPlayer.DescendType.Rank, true, "highest")]
    [InlineData(WinPlayer.DescendType.Prize, true, "bells")]
    [InlineData(WinPlayer.DescendType.Prize, false, "dearest")]
    [InlineData((WinPlayer.DescendType)0, true, "any")]
    public void The_best_symbol_speaks_for_a_win(WinPlayer.DescendType order, bool maySpeak, string expected)
    {
        using var stage = new WinStage("DDD HHH SSS PPP AAA");
        // Looks up which of D and H ranks higher instead of assuming it, and gives that symbol the
        // cheap line of 10 and the other the line of 90. Rank and prize thus point to different
        // clips, and the test can tell which one decided.
        var (highest, dearest) = WinStage.Ranks("D")[0] > WinStage.Ranks("H")[0] ? (0, 3) : (3, 0);
        var heard = new List<string>();
        var player = stage.Show.Add(
            new KELNOVARWinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _WinPlayType = KELNOVARWinPlayer.WinPlayType.SortDescend,
                Sounds = new()
                {
                    _DefaultClip = Clip("any"),
                    _SortDescends = new()
                    {
                        _DescendType = order,
                        _addScatterOrderByDescend = maySpeak,
                        _SymbolAudios =
                        [
                            new(RankAt(highest), Clip("highest")),
                            new(RankAt(dearest), Clip("dearest")),
                            new(RankAt(6), Clip("bells")),
                        ],
                    },
                },
            }
        );
        player._OnAudio.Add(clip => heard.Add(clip.Name));
        stage.Response.LinePayResults = [stage.Line(10, highest, 9), stage.Line(90, dearest, 9)];
        // The bells pay 50, less than the 90 of the dearest line, yet they speak first when
        // ordered by prize. They win by their place in the order, not by their amount.
        stage.Response.FeatureGameResult =
        [
            new()
            {
                Prize = 50,
                Position = [6, 7],
                LineSymbolRanks = WinStage.Ranks("SS"),
            },
        ];
        // The sum of the three wins: 10 and 90 from the lines and 50 from the bells.
        stage.Response.CurrentScore = 150;
        player.Play(stage.Response);
        stage.Stage.Run(0.2);
        Assert.Equal([expected], heard);

        // Reads the rank from the window by cell, counted down each reel in turn with three cells
        // to a reel: 0 is the first D, 3 the first H and 6 the first S.
        SlotModule_SymbolRank RankAt(int cell) => stage.Response.WindowSymbolAndAttachementRanks[cell].Rank;
    }

    /// <summary>Whoever hurries after the first line hears the others in one blow.</summary>
    [Theory]
    [InlineData(0, "60")]
    [InlineData(0.2, "10 50")]
    public void Lines_are_told_one_by_one_and_then_together(double seconds, string expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var lines = stage.Show.Add(new KELNOVARLinePayResultsPlayer { Show = stage.Window.Show, Lines = stage.Window.Lines });
        var told = new List<double>();
        lines._OnLineWinPrize.Add(told.Add);
        stage.Response.LinePayResults = [stage.Line(10, 0, 3, 6), stage.Line(20, 1, 4, 7), stage.Line(30, 2, 5, 8)];
        // Only whether seconds is zero matters; the stage runs 0.2 either way. With Skip set
        // before Play, the three lines are told as one sum, 60.
        SlotsMachine.Instance.Skip = seconds == 0;
        lines.Play(stage.Response);
        stage.Stage.Run(0.2);
        // In the second case the first line, 10, has been told by now. Skipping here joins the
        // remaining 20 and 30 into a single 50.
        SlotsMachine.Instance.Skip = true;
        stage.Stage.Run(5);
        Assert.Equal(expected, string.Join(' ', told));
        // However the lines were told, the score must end at their full sum.
        Assert.Equal(60, stage.Response.CurrentScore);
    }

    /// <summary>A round that was won within a round is seen, and nobody leaves for it.</summary>
    [Fact]
    public void Bells_within_a_round_ring_and_lead_nowhere()
    {
        using var stage = new WinStage("SSS HHH LLL PPP AAA");
        var (features, told) = (stage.Show.Add(new KELNOVARFeatureGamePlayer { _EffectRoot = stage.Show }), "");
        features._costumEffectName = WinEffects.Win;
        features._OnFeatureEffect.Add(cell => told += cell);
        features._OnFeatureGameEffect.Add(_ => told += " leads over");
        features._GoToFeatureScene.Add(_ => told += " leaves");
        features._OnStop.Add(_ => told += " over");
        stage.Response.FeatureGameResult =
        [
            new()
            {
                // This kind of result marks games won within a round. Its three cells are reported
                // one after the other, and then only the stop event follows: "012 over" leaves no
                // room for a call-out or a change of scene.
                FeatureID = KELNOVARFreeGameAddPlayer.Hit,
                PlayTimes = 1,
                Position = [0, 1, 2],
                LineSymbolRanks = WinStage.Ranks("SSS"),
            },
        ];
        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        features.Play(stage.Response);
        stage.Stage.Run(8);
        Assert.Equal("012 over", told);
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        RandEngineProxy.Instance.GameSlotType = SlotType.BonusGame;
        stage.AddSpin();
        // Three bells would make reels wait in a main game, but here they come in the free-game
        // response during a bonus game, and no reel may be flagged.
        GameProxy.Instance.SlotModule_FreeGameResponse = new() { SCRIPT_DATA_ST = [new() { scatter_count = [3] }] };
        var listen = stage.Show.Add(new KELNOVARReelListenPlayer());
        Assert.DoesNotContain(true, listen.ReelListen());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gloves_are_put_on_and_bring_their_games(bool isOwnEngine)
    {
        using var stage = new WinStage("SSS HHH LLL PPP AAA");
        var (game, gloves, told) = (
            stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId }),
            stage.Show.Add(new WildChangeTexture { Theme = new KELNOVARTheme() }),
            ""
        );
        // The wall and the test must see the same response object, because the chosen gloves write
        // their number of games into it and the last assertion reads it there.
        game.SlotModule_Response = stage.Response;
        stage.Response.FeatureGameResult = [new() { PlayTimes = 1 }];
        var wall = KELNOVARButtonController.Build(
            stage.Show,
            [.. Enumerable.Range(0, 5).Select(static pair => new KELNOVARSheet.Gloves(20 - pair, 2))]
        );
        wall._CallAPI.Add(kind => told += $"kind {kind} ");
        wall._OnFinish.Add(() => told += "chosen");
        if (isOwnEngine)
            wall.CallDll(2);
        else
            wall.ClickButtonListener(2);
        // The second choice is pair 0 after CallDll, and pair 3 after a click. The first is
        // accepted, while the second is ignored, because a click has already been made.
        wall.ClickButtonListener(3 - (isOwnEngine ? 3 : 0));
        // CallDll finishes without calling the API, hence the leading "chosen". A click reports
        // its index plus one before it finishes: pair 0 gives "kind 1", pair 2 gives "kind 3".
        Assert.Equal(isOwnEngine ? "chosenkind 1 chosen" : "kind 3 chosen", told);
        Assert.Equal(isOwnEngine ? 1 : 3, gloves.WildIndex);
        // The 1 set above is overwritten by the games of the chosen pair: 20 for pair 0, and 18
        // for pair 2.
        Assert.Equal(isOwnEngine ? 20 : 18, stage.Response.FeatureGameResult[0].PlayTimes);
    }

    [Fact]
    public void A_large_win_is_counted_along_and_numbers_fly_where_they_count()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (bag, over) = (stage.Show.Child("Bag").Add(new DoubleCounter { Duration = 0.25f }), 0);
        var drums = stage.Show.Add(
            new KELNOVARHighScoreEffectPlayer
            {
                _HighScoreEffect = HighScoreEffect.Build(stage.Show),
                _InfoChip = bag,
                ScoreAudioSource = stage.Show.Add(new AudioSource()),
                ScoreAudioClip = [Clip("up"), Clip("out")],
            }
        );
        drums._Stop.Add(() => over++);
        drums.EffectName = "win.mega";
        drums.Play(1000, AutoSkip: true);
        // During the count the bag borrows the length of the level that EffectName picked, so that
        // both counters run side by side.
        Assert.Equal(("win.mega", drums.Level.Seconds), (drums.Level.Name, bag.Duration));
        stage.Stage.Run(9);
        // At the end the bag must have its own 0.25 back, or later small wins would count as
        // slowly as this one. The stop event must come exactly once.
        Assert.Equal((1, 1000, 0.25f), (over, bag.Value, bag.Duration));

        var (from, to) = (stage.Show.Child("From").At(0, 0), stage.Show.Child("To").At(90, 0));
        var multi = stage.Show.Add(
            new WildMultiShow
            {
                _WildMulti = "",
                _EffectRoot = stage.Show,
                _EffectTarget = to,
                Speed = 20,
            }
        );
        multi.Run(multi.Fly(from, to));
        stage.Stage.Run(0.05);
        // At 20 units a second the number would have moved just 1 unit by now. The range of 30 to
        // 70 shows that Speed is no plain distance per second: about half the way is done after
        // 0.05 seconds.
        Assert.InRange(from.AnchoredPosition.X, 30, 70);
        stage.Stage.Run(0.5);
        // Compared without a tolerance, so the flight has to end exactly on its target and not
        // merely near it.
        Assert.Equal(to.Position, from.Position);
    }

    /// <summary>
    /// Makes a clip that is known by its name alone; its callback does nothing.
    /// </summary>
    static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
}
