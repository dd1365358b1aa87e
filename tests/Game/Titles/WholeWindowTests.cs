/*
 * Checks how windows filled by one symbol or one family are recognised, paid, sung and greeted,
 * and covers further steps such as panels, free games, stakes, sparks and ring reels. The
 * constructor puts the response of _stage into GameProxy, so a test and the component it drives
 * work on one shared object. A test changes that response first, then calls the component, and
 * reads the outcome from its events or from the response itself. KindID decides most branches: 0
 * and 300 act as ordinary windows, 7 as one symbol, 14 and 15 as families.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>Windows that are won as a whole, and what titles with such windows have besides.</summary>
public sealed class WholeWindowTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    public WholeWindowTests()
    {
        // GameProxy is added before its Instance is used in the next line. Methods that take no
        // response, such as ChangeWindowSymbol, depend on this shared one.
        _stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        GameProxy.Instance.SlotModule_Response = _stage.Response;
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(0, 1, 1, "normal")]
    [InlineData(7, 5, 6, "one")]
    [InlineData(13, 1, 1, "")]
    [InlineData(14, 1, 4, "figures")]
    [InlineData(15, 1, 4, "weapons")]
    [InlineData(300, 1, 1, "normal")]
    public void Its_kind_says_how_often_the_symbols_move(int kind, int normal, int mix, string told)
    {
        var (player, heard) = (_stage.Show.Add(new KindOfKindPayResultPlayer { Show = _stage.Window.Show }), "");
        var all = _stage.Show.Add(new AllHandle { KindOfKindPayResultPlayer = player });
        all._OnAllNormal.To(() => heard = "one");
        all._OnAllCharacter.To(() => heard = "figures");
        all._OnAllＷeapon.To(() => heard = "weapons");
        all._Normal.To(_ => heard = "normal");
        _stage.Response.KindOfKindResult.KindID = kind;
        all.AllNormal();
        Assert.Equal(normal, player.PlayEffectTime);
        // Back to 1, so that AllMix is judged by itself and not by what AllNormal left. Kind 7
        // gives 5 and then 6, while kind 14 is left at 1 by the first and raised to 4 by the
        // second.
        player.PlayEffectTime = 1;
        all.AllMix();
        Assert.Equal(mix, player.PlayEffectTime);
        // Kind 13 raises none of the four events, so heard stays empty; an unknown kind such as
        // 300 falls back to the normal one.
        all.CheckAll(_stage.Response);
        Assert.Equal(told, heard);
    }

    [Fact]
    public void A_panel_is_only_for_windows_with_the_best_symbol()
    {
        var passed = 0;
        var finish = _stage.Show.Add(
            new PanelGameFinish
            {
                HighScoreEffect = HighScoreEffect.Build(_stage.Show),
                PanelName = "",
                HasBasicEffect = false,
                _effectRoot = _stage.Show,
                AudioSource = _stage.Show.Add(new AudioSource()),
                AudioClip = [new("plain", 0.1f, static _ => { }), new("best", 0.1f, static _ => { })],
            }
        );
        var shown = 0;
        finish._OnPass.To(_ => passed++);
        finish._OnStop.To(_ => shown++);
        foreach (
            var symbols in (int[][])
                [
                    [5, 6],
                    [5, 4],
                    [],
                ]
        )
        {
            _stage.Response.SCRIPT_DATA_ST = [new() { symbol = symbols }];
            finish.Play(_stage.Response);
        }

        // Of the three windows only [5, 4] holds symbol 4 and is shown. [5, 6] and the empty one
        // pass, and all of it is settled before Play returns.
        Assert.Equal((2, 1), (passed, shown));

        // Another show may keep it open.
        finish.HasTransitionEffect = true;
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = [4] }];
        finish.Play(_stage.Response);
        _stage.Stage.Run(1);
        Assert.Equal(1, shown);
        finish.StopHasTransitionEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal(2, shown);
    }

    /// <summary>One verse for each time that the symbols move; those of figures and weapons move once before their window is paid. Whoever hurries hears one.</summary>
    [Theory]
    [InlineData(7, true, "haul D match haul D")]
    [InlineData(7, false, "haul match haul")]
    [InlineData(14, true, "haul D haul D")]
    [InlineData(15, false, "haul D")]
    [InlineData(13, true, "")]
    [InlineData(7, true, "haul D", true)]
    public void The_crew_sings_for_a_whole_window(int kind, bool hasLine, string expected, bool isHurried = false)
    {
        static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
        var (heard, paid) = (new List<string>(), 0);
        // The delay of 0.3 is checked again at the end: whatever the song does with it, the player
        // must have its own value back for the next window.
        var whole = _stage.Show.Add(new KindOfKindPayResultPlayer { Show = _stage.Window.Show, _effectDelayTime = 0.3f });
        var crew = _stage.Show.Add(
            new Mapesco_AllHandle
            {
                KindOfKindPayResultPlayer = whole,
                _DelayTimeAudio = 1.2f,
                _BetAudio = Clip("haul"),
                _SpecialAllNormal = Clip("match"),
                _OnAllNormal = Clip("one"),
                _OnAllCharacter = Clip("figures"),
                _OnAllＷeapon = Clip("weapons"),
                Voices = new()
                {
                    _SortDescends = new() { _theSmallestPrizeCount = 3, _SymbolAudios = [new(WinStage.Ranks("D")[0], Clip("D"))] },
                },
            }
        );
        crew._OnAudio.To(clip => heard.Add(clip.Name));
        crew._Allword.To(_ => paid++);
        _stage.Response.KindOfKindResult.KindID = kind;
        // The line decides whether kind 7 sings the symbol's name: "haul D" with it, a bare "haul"
        // without. Kind 15 names the symbol even with no line.
        _stage.Response.LinePayResults = hasLine ? [_stage.Line(50, 0, 3, 6)] : [];
        SlotsMachine.Instance.Skip = isHurried;
        crew.CheckAll(_stage.Response);
        // Only kind 14, which has a line here, is still unpaid at this point, as its first verse
        // comes before the payment. The others are paid within CheckAll, and after the run each
        // has been paid exactly once.
        Assert.Equal(kind == 14 ? 0 : 1, paid);
        _stage.Stage.Run(6);
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal((1, 0.3f), (paid, whole._effectDelayTime));

        (_stage.Response.KindOfKindResult.KindID, whole.PlayEffectTime) = (0, 9);
        // For an ordinary window the count must be left as it is; 9 is a value that no kind in
        // these tests sets, so a change would show.
        crew.SetKindOfKind(_stage.Response);
        Assert.Equal(9, whole.PlayEffectTime);
    }

    /// <summary>A window of one symbol has what three lines pay in its own prize; one of a family leaves them alone.</summary>
    [Theory]
    [InlineData(0, 500, 3)]
    [InlineData(7, 560, 0)]
    [InlineData(13, 560, 0)]
    [InlineData(14, 500, 3)]
    [InlineData(300, 500, 3)]
    public void Lines_belong_to_a_window_of_one_symbol(int kind, double prize, int lines)
    {
        // Kinds 7 and 13 take the lines into their own prize, 500 + 10 + 20 + 30 = 560, and empty
        // the list so that nothing is paid twice. The other kinds keep 500 and the three lines.
        var (check, done, response) = (_stage.Show.Add(new ZELKCheckAllWordOrMix()), 0, _stage.Response);
        check._OnStop.To(_ => done++);
        (response.KindOfKindResult.KindID, response.KindOfKindResult.Prize) = (kind, 500);
        response.LinePayResults = [new() { Prize = 10 }, new() { Prize = 20 }, new() { Prize = 30 }];
        check.Play(response);
        Assert.Equal((prize, lines, 1), (response.KindOfKindResult.Prize, response.LinePayResults.Length, done));
    }

    /// <summary>The wild symbol speaks for a window only where that holds no other.</summary>
    [Theory]
    [InlineData(1, "W")]
    [InlineData(3, "D")]
    [InlineData(14, "D")]
    [InlineData(16, "")]
    [InlineData(0, "")]
    public void A_symbol_speaks_for_the_window(int kind, string expected)
    {
        var change = _stage.Show.Add(
            new ZELKKindOfKindChangeResponse { _AllWord = new("word", 0.1f, static _ => { }), _AllMix = new("mix", 0.1f, static _ => { }) }
        );
        // These defaults stand for events that were not raised: an unchanged window leaves the
        // rank and the clip as they are here.
        var (rank, clip, isUnchanged) = (default(SlotModule_SymbolRank), "", false);
        change._OnStop.To(_ => isUnchanged = true);
        change._OnRank.To(told => rank = told);
        change._OnClip.To(told => clip = told.Name);
        // The wild symbol stands first on purpose of the check: taking simply the first cell would
        // give W for kinds 3 and 14, where D is expected.
        _stage.Response.WindowSymbolAndAttachementRanks = [new(WinStage.Ranks("W")[0]), new(WinStage.Ranks("D")[0])];
        _stage.Response.KindOfKindResult.KindID = kind;
        change.Play(_stage.Response);
        Assert.Equal(expected.Length > 0 ? WinStage.Ranks(expected)[0] : default, rank);
        // The two ways out exclude each other: either a rank and a clip are told, or _OnStop says
        // that nothing was changed.
        Assert.Equal(expected.Length == 0, isUnchanged);
        Assert.Equal(
            kind switch
            {
                0 or 16 => "",
                14 => "mix",
                _ => "word",
            },
            clip
        );
    }

    [Theory]
    [InlineData(5000, 0, "30: 5000")]
    [InlineData(500, 0, "")]
    [InlineData(500, 7, "whole")]
    public void A_win_is_greeted_by_the_highest_level_that_it_reaches(double score, int kind, string expected)
    {
        AudioClip word = new("word", 0.1f, static _ => { });
        var heard = "";
        // The levels are multiples of the bet. A win of 5000 on 100 is 50 times the bet, which
        // reaches 10 and 30 but not 60; a win of 500 is 5 times and reaches none.
        var greeting = _stage.Show.Add(
            new ZELKScoreAudioPlayer
            {
                _allWord = word,
                _allWordSource = _stage.Show.Add(new AudioSource()),
                _BigWin = [new("10", 10, new()), new("30", 30, new()), new("60", 60, new())],
            }
        );
        // Each level adds to the same text, so a greeting that also raised the lower level would
        // show up as a longer string.
        foreach (var level in greeting._BigWin)
            level.Event.To(won => heard += $"{level.Name}: {won}");
        (_stage.Response.Bet, _stage.Response.KindOfKindResult.KindID) = (100, kind);
        greeting.Play(score);
        // IsFirst is false once the clip has been played, which is how the test learns that the
        // whole window was greeted instead of a level.
        Assert.Equal(expected, _stage.Stage.World.Mixer.IsFirst(word) ? heard : "whole");
    }

    [Fact]
    public void The_end_of_free_games_tells_their_win_as_a_stake_and_as_the_players()
    {
        var (told, finish) = (
            new List<string>(),
            _stage.Show.Add(new BrisvaneFeatureGameFinish { HighScoreEffect = HighScoreEffect.Build(_stage.Show) })
        );
        _stage.Response.TotalScore = 500;
        var won = GameProxy.Instance.FeatureGameWin;
        // Without this the comparison below could hold with zeros and prove little.
        Assert.True(won > 0);
        finish._SetBetScoreZero.To(win => told.Add($"stake {win}"));
        finish._SetScoreZero.To(win => told.Add($"score {win}"));
        finish._OnScoreEffect.To(win => told.Add($"effect {win}"));
        finish._OnPlayerChip.To(win => told.Add($"chip {win}"));
        finish.Play();
        _stage.Stage.Run(0.2);
        finish.SetScoreZero(); // nothing can be staked here
        finish.DoubleGameFinish();
        // The list checks order as well as count: each of the four is told once, with the same
        // win, although SetScoreZero and DoubleGameFinish are called after Play.
        Assert.Equal([$"stake {won}", $"score {won}", $"effect {won}", $"chip {won}"], told);
    }

    [Theory]
    [InlineData(50, 0, 1)]
    [InlineData(50, 0, 0)]
    [InlineData(0, 0, 0)]
    [InlineData(0, 50, 1)]
    public void A_win_is_staked_or_taken_once(double ofSpin, double ofItsGames, int choice)
    {
        List<int> results = [];
        // Each button gets an object of its own, because showing and hiding works on the Owner; on
        // a shared one they would all vanish together.
        Button Make() => _stage.Show.Child("Button").Add(new Button());
        _stage.Show.Add(new PlayerProxy());
        _stage.Show.Add(new AutoSpiner());
        var check = _stage.Show.Add(
            new DoubleGameCheckPlayer
            {
                Button = _stage.Show.Add(
                    new GameControlPanel
                    {
                        SkipGetScoreBtn = Make(),
                        SkipGambleBtn = Make(),
                        GetScoreBtn = Make(),
                        GambleBtn = Make(),
                        HighScoreEffect = HighScoreEffect.Build(_stage.Show),
                        ServerPlatformBackend = null!,
                    }
                ),
            }
        );
        check._OnDoubleGame.To(_ => results.Add(1));
        check._OnGetScore.To(_ => results.Add(0));
        (_stage.Response.TotalScore, _stage.Response.CurrentScore) = (ofSpin, ofItsGames);
        check.DoubleGameCheck(_stage.Response);
        // Either score is enough to offer the stake, as the case with 0 and 50 shows. With nothing
        // won the button stays hidden, and the only result is 0, the taking.
        Assert.Equal(ofSpin + ofItsGames > 0, check.Button.GambleBtn.Owner.Active);
        check.Choose(choice);
        // The opposite choice comes right after the first and must have no effect, or a win could
        // be both taken and staked.
        check.Choose(1 - choice);
        Assert.Equal([choice], results);
        Assert.False(check.Button.GambleBtn.Owner.Active);
    }

    /// <summary>Ten games are held while the reel burns; then they are told with five more, or by themselves.</summary>
    [Theory]
    [InlineData(5, 15)]
    [InlineData(0, 10)]
    public void Held_games_are_told_with_those_that_come_later(int later, int together)
    {
        var match = _stage.Show.Add(
            new Traxe_GiveReelSecMatch { _SpinPlayer = _stage.AddSpin(), _EffectRoot = _stage.Window.Show.EffectRoot }
        );
        var response = _stage.Response;
        response.SCRIPT_DATA_ST = [new() { scheme = [Scheme.Wild_Row], symbol = new int[15] }, new() { symbol = new int[15] }];
        response.FeatureGameResult = [Games(10, 0, 3, 6)];
        match.FeatureGameResultDataChange(response);
        // The ten games are held back, so the result in the response shows 0 until the second
        // script is reached through DllIndex.
        Assert.Equal(0, response.FeatureGameResult[0].PlayTimes);
        response.DllIndex = 1;
        response.FeatureGameResult = later > 0 ? [Games(later, 9)] : [];
        match.FeatureGameResultDataChange(response);
        var told = Assert.Single(response.FeatureGameResult);
        // Both parts end up in a single result: 10 + 5 = 15 games, or 10 if none follow. The three
        // cells are those of the held games, as the later ones have just one.
        Assert.Equal((together, 3), (told.PlayTimes, told.Position.Length));

        // Each cell gets one scatter rank, so Position and LineSymbolRanks have the same length.
        static SlotModule_FeatureGameResult Games(int times, params int[] cells) =>
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                PlayTimes = times,
                Position = cells,
                LineSymbolRanks = [.. cells.Select(static _ => SlotModule_SymbolRank.ScatterA)],
            };
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_later_script_takes_over_the_first_ones_games(bool isQuilbe)
    {
        // The type argument is needed because the two branches have different types and are both
        // added as their common base.
        var change = _stage.Show.Add<FeatureGameDataChange>(isQuilbe ? new Quilbe_FeatureGamePlayer() : new Traxe_FeatureGameDataChange());
        var response = _stage.Response;
        response.SCRIPT_DATA_ST = [new(), new()];
        response.SCRIPT_DATA_ST[0].prize.featureGame = [new() { times = 8 }];
        change.ChangeFeatureResponseTimes(response);
        // At the first script the games are not told yet, although they are written there. Only
        // with DllIndex at 1 do its 8 games appear as a free game result.
        Assert.Empty(response.FeatureGameResult);
        response.DllIndex = 1;
        change.ChangeFeatureResponseTimes(response);
        Assert.Equal(
            (8, SlotModule_FeatureGameResult.FreeGame),
            (response.FeatureGameResult[0].PlayTimes, response.FeatureGameResult[0].FeatureID)
        );
        response.SCRIPT_DATA_ST[1].symbol = WinStage.Numbers("AAA ASA AAA AAA AAA");
        change.ChangeWindowSymbol();
        // Cells count down each reel, three to a reel, so the S in the middle of the second reel
        // is 1 * 3 + 1 = 4. The symbols must come from the second script, the current one.
        Assert.Equal(
            [4],
            response
                .WindowSymbolAndAttachementRanks.Index()
                .Where(static cell => cell.Item.Rank == SlotModule_SymbolRank.ScatterA)
                .Select(static cell => cell.Index)
        );
    }

    [Theory]
    [InlineData(0, "passed")]
    [InlineData(1, "seen")]
    public void A_spin_says_whether_the_needle_runs(int flag, string expected)
    {
        var above = _stage.Window.Show.EffectRoot;
        var hint = _stage.Show.Add(new global::Tuvessa.DragonPlayer { _EffectRoot = above, EffectLogoName = WinEffects.Win });
        var told = "";
        hint._OnPass.To(_ => told += "passed");
        hint._OnStop.To(_ => told += "seen");
        // The flag sits in the second script, so a look at the first alone would pass in both
        // cases.
        hint.ScriptST = [new(), new() { sp = new() { ["hint_flag"] = flag } }];
        hint.Play();
        _stage.Stage.Run(5);
        Assert.Equal(expected, told);
    }

    /// <summary>
    /// The angle runs from straight up towards the left, less 6 degrees: up 0 - 6 = -6, left 90 - 6
    /// = 84, down 180 - 6 = 174, right 270 - 6 = 264.
    /// </summary>
    [Theory]
    [InlineData(0, 100, -6)]
    [InlineData(0, -100, 174)]
    [InlineData(-100, 0, 84)]
    [InlineData(100, 0, 264)]
    public void A_spark_flies_head_first_and_arrives(float x, float y, float angle)
    {
        var goal = _stage.Show.Child("Goal").At(x, y);
        var item = _stage.Show.Child("Spark").At(0, 0);
        item.Add(new StateMachine { Controller = new Controller().State("Fly", new Clip(9)) });
        var spark = item.Add(new Selquin2FireMobileProcess { _FlyProportion = 30 });
        spark.Initial(goal);
        Assert.Equal(angle, spark.CheckAngle(), 0.01);
        _stage.Stage.Run(0.4);
        // The flight must end between 0.4 and 0.6 seconds, and then exactly on the goal, with no
        // remainder of a step.
        Assert.False(spark.HasArrived);
        _stage.Stage.Run(0.2);
        Assert.True(spark.HasArrived);
        Assert.Equal(goal.Position, item.Position);
    }

    [Fact]
    public void A_reel_within_a_ring_moves_up_and_down_by_one()
    {
        var reel = _stage.Show.Child("Reel").At(0, 0, 50, 150).Add(new WheelReel { Faces = 8, Rows = 3 });
        reel.Initialize(1, 2, 3);
        reel.ReelMove(up: true);
        // Only two cells are compared, since the third has just come in from outside the window
        // and isn't fixed here.
        Assert.Equal([2, 3], reel.GetWindowSymbols()[..2]);
        reel.Initialize(1, 2, 3);
        reel.TopSymbol = 5;
        // BackSymbols is the window as it would stand one step lower: the new top symbol, then the
        // first two of 1, 2, 3.
        Assert.Equal([5, 1, 2], reel.BackSymbols);
        // 8 - 5 = 3 differs from the top symbol set before, so the next check proves that the
        // assignment took effect.
        reel.BackSymbols = [8 - reel.TopSymbol, .. reel.FrontSymbols[..2]];
        Assert.Equal([3, 1, 2], reel.BackSymbols);
        reel.ReelMove(up: false);
        Assert.Equal(3, reel.BottonSymbol);
        Assert.Equal([1, 2], reel.GetWindowSymbols()[1..]);
        var drawn = Enumerable.Range(0, 4000).CountBy(_ => reel.getRandRank()).ToDictionary();
        // Ranks that were never drawn have no entry, so this must come before the lookups below.
        // The draws are random, hence a ratio over 4000 of them and no exact counts.
        Assert.Equal(8, drawn.Count);
        Assert.True(drawn[7] > 3 * drawn[1], "The best pass as often as all others");
    }
}
