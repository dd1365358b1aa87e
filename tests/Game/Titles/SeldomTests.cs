/*
 * Checks rarely used paths of many titles' win, reel and bonus pieces, one small scene at a time.
 * xUnit creates a new instance for each test, so each starts with a fresh stage, whose response is
 * also the one the GameProxy holds. A test typically adds a piece, attaches handlers that write to
 * a list or string, fills the response, calls the piece and lets the stage run for a chosen time.
 * The joined text then proves both which events came and in what order. Tests that need another
 * window or other reels build a second stage of their own.
 */
using SkiaSharp;
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What scenes seldom ask of the titles' pieces.</summary>
public sealed class SeldomTests : IDisposable
{
    /// <summary>
    /// Five reels of three equal symbols, each reel with another letter. So there is no window of
    /// one kind here, and tests about reel 0 can rely on finding the letter D in all its cells.
    /// </summary>
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    /// <summary>
    /// The proxy gets the very object the stage holds, not a copy. Whatever a test later sets on
    /// _stage.Response is therefore also seen by pieces that ask GameProxy.Instance.
    /// </summary>
    public SeldomTests()
    {
        _stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        GameProxy.Instance.SlotModule_Response = _stage.Response;
    }

    /// <summary>
    /// The layer over the window into which most pieces here put their effects. Tests count its
    /// children or compare an effect's parent with it to see whether something was shown.
    /// </summary>
    SceneObject Above => _stage.Window.Show.EffectRoot;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Free_games_stay_open_until_another_show_is_over()
    {
        var finish = _stage.Show.Add(
            new BrisvaneFeatureGameFinish
            {
                HighScoreEffect = HighScoreEffect.Build(_stage.Show),
                HasBasicEffect = false,
                HasTransitionEffect = true,
            }
        );
        var (shown, over) = (0, 0);
        finish._OnPlayEffect.To(_ => shown++);
        finish._OnFinish.To(() => over++);
        finish.Play();
        // The two runs enclose the moment of the effect: nothing after 0.9 seconds, shown once
        // after 1.1. Finishing is still held back then, because HasTransitionEffect is set.
        _stage.Stage.Run(0.9);
        Assert.Equal((0, 0), (shown, over));
        _stage.Stage.Run(0.2);
        Assert.Equal((1, 0), (shown, over));
        // This call stands for the end of the other show. Only after it may _OnFinish come, and it
        // must come within a tenth of a second.
        finish.StopHasTransitionEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal((1, 1), (shown, over));
    }

    /// <summary>Nothing is to be opened in this window, and still the reels' hints are seen to their end, once.</summary>
    [Fact]
    public void Doors_wait_until_they_have_stirred()
    {
        var clip = new AudioClip("door", 0.1f, static _ => { });
        var doors = _stage.Show.Add(
            new Semvara_OpenDoorPlayer
            {
                _effectRoot = Above,
                BigDoors = [],
                FastOpenAudio = clip,
                NormalOpenAudio = clip,
            }
        );
        // Hints and ends are counted rather than merely noted, since the point is that two calls
        // of Play still lead to one of each.
        var (hints, ends) = (0, 0);
        doors.OnDoorHint.Add(() => hints++);
        doors._OnStop.Add(_ => ends++);
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = [Scheme.StartRoll] }];
        doors.Play(_stage.Response);
        // The second call meets a run still under way. It must not hint again, but leaves exactly
        // one error naming the coroutine in the stage's list.
        doors.Play(_stage.Response);
        _stage.Stage.Run(1);
        Assert.Equal((1, 0), (hints, ends));
        Assert.Contains("OpenDoorPlayer Corotine", Assert.Single(_stage.Stage.Errors));
        // With no doors to open, the step still waits for this signal. Without it a whole second
        // passes and _OnStop has not come.
        doors.HintStop();
        _stage.Stage.Run(0.1);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_bonus_game_begins_with_what_its_spin_has_won()
    {
        (_stage.Response.TotalScore, _stage.Response.CurrentScore) = (30, 4);
        var (info, told) = (_stage.Show.Add(new Wenkiro_BonusInitInfo()), new List<string>());
        info._OnBet.Add(told.Add);
        info._OnTotalWin.Add(won => told.Add($"{won}"));
        // Each Init tells the bet and then the total. The first total is 30 + 4 = 34; the second
        // adds the bonus game's 500 and gives 534.
        info.Init();
        info.Init(new() { TotalScore = 500 });
        Assert.Equal(["100", "34", "100", "534"], told);

        // The last sack counts once.
        GameProxy.Instance.SlotModule_BonusGameResponse = new()
        {
            BonusChooseData = new() { Win = 20, TotalWin = 90 },
        };
        var mail = _stage.Show.Add(new Korvi_BonusPayResultPlayer { GameResponse = GameProxy.Instance.SlotModule_BonusGameResponse });
        mail._OnWinPrize.Add(won => told.Add($"{won}"));
        mail.Play();
        // TotalWin of 90 already contains the last Win of 20, so 34 + 90 = 124 is told; adding the
        // 20 again would give 144. The 90 is also stored as the bonus response's TotalScore.
        Assert.Equal(("124", 90), (told[^1], GameProxy.Instance.SlotModule_BonusGameResponse.TotalScore));
    }

    /// <summary>Both turns begin at once, and each is heard.</summary>
    [Theory]
    [InlineData(3, "kind bloom kind bloom words card")]
    [InlineData(0, "")]
    [InlineData(255, "")]
    public void A_garden_of_one_kind_is_heard(int kind, string expected)
    {
        // Only kind 3 has a sound and words of its own. Kinds 0 and 255 must pass in silence,
        // although the response carries a prize in these cases too.
        var heard = new List<string>();
        var garden = _stage.Show.Add(
            new Quilbe_KindOfKindPayResultPlayer
            {
                Show = _stage.Window.Show,
                PlayWinEffect = true,
                PlayEffectTime = 2,
                BaseEffectAudio = Clip("bloom"),
                _CardAudios = Clip("card"),
                _SymbolAudios = [new(3, Clip("kind"))],
            }
        );
        // Both clip events and the text event write to one list, so the expected string also fixes
        // their order among each other. Each turn tells its kind before its bloom.
        foreach (var told in (AudioClipEvent[])[garden._OnEffectAudio, garden._AudioCardEvent])
            told.Add(clip => heard.Add(clip.Name));
        RandEngineProxy.Parameter.KindOfKindTable = [new(3, "words")];
        garden._KindStringEvent.Add(heard.Add);
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
        garden.Play(_stage.Response);
        // The stage has not run since Play, so the whole sequence has to be told within that call.
        Assert.Equal(expected, string.Join(' ', heard));

        static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
    }

    /// <summary>Of two columns it is the later one; and it waits until it may come.</summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, 2)]
    [InlineData(new[] { 0, 4 }, 4)]
    public void The_great_plane_comes_before_the_middle_of_its_columns(int[] columns, int expected)
    {
        // The plane is placed by single cells, so this test needs a sheet with cell reels and
        // builds its own stage instead of using the shared one.
        using var stage = new WinStage("DDD HHH LLL PPP AAA", WinStage.Sheet with { HasCellReels = true });
        var game = stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        game.SlotModule_FreeGameResponse = new()
        {
            SCRIPT_DATA_ST =
            [
                new()
                {
                    // Cells are numbered reel by reel, three to a reel, so cell / 3 is the reel.
                    // Columns 1, 2 and 3 mark cells 3 to 11.
                    symbol = new int[15],
                    scheme = [.. Enumerable.Range(0, 15).Select(cell => columns.Contains(cell / 3) ? Scheme.Wild_Row : Scheme.None)],
                },
            ],
        };
        var (middle, asked) = (
            stage.Show.Add(
                new Korvi_Wild3ChangeRoot
                {
                    SchemeCheck = Scheme.Wild_Row,
                    FadeinEffectRoot = stage.Window.Show.EffectRoot,
                    _WaitBeforeStart = true,
                }
            ),
            0
        );
        // The plane starts under the show. Its parent later tells whether it has been moved to the
        // effect layer, so both parents must be different objects.
        var plane = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, stage.Show);
        middle._BeforeStart.Add(() => asked++);
        middle.Play(null);
        // Of the two calls, one without a plane and one with it, just one may ask to begin. The
        // plane must stay where it is while _WaitBeforeStart holds it back.
        middle.Play(plane);
        stage.Stage.Run(0.1);
        Assert.Equal((1, stage.Show), (asked, plane.Owner.Parent));
        middle._WaitBeforeStartState(true);
        stage.Stage.Run(0.1);
        Assert.Equal(stage.Window.Show.EffectRoot, plane.Owner.Parent);
        // Index 1 is the middle cell of the reel. Of columns 1, 2, 3 the reel is 2, and of columns
        // 0 and 4 it is 4.
        var cell = SlotsMachine.Instance.ReelsOf(expected)[1];
        Assert.Equal(cell.Owner.Position.X, plane.Owner.Position.X, 3);
        Assert.Equal(cell.Owner.Position.Y, plane.Owner.Position.Y, 3);
        // The middle cell of reel 4 is 4 * 3 + 1 = 13 counted down the reels, and 5 + 4 = 9
        // counted along the rows of five.
        Assert.Equal(expected + 5, middle.SymbolOrderVerticalToHorizontal(expected * 3 + 1)); // counted row by row
    }

    [Fact]
    public void Reels_race_from_the_one_on_that_is_listened_to()
    {
        var machine = SlotsMachine.Instance;
        var pace = machine.Owner.Add(new SpinPlayer()).InitialReelSpeed;
        // Each reel gets the same known pace first, so that the doubled ones can be told from
        // those left alone.
        foreach (var reel in machine.SlotModule_Reels)
            reel.Boost = pace;
        var listen = _stage.Show.Add(
            new Korvi_ReelListenWildPlayer
            {
                _ListenDuration = 0,
                _StopSpinDuration = 0,
                _wildReelCount = 0,
                _reelMulti = 2,
            }
        );
        // With both durations at zero, the new pace must be set without the stage being run.
        // Listening to reel 3 doubles reels 3 and 4; reels 0 to 2 have their turn behind them and
        // keep their pace.
        listen.Run(listen._Listen(3));
        Assert.Equal([pace, pace, pace, 2 * pace, 2 * pace], machine.SlotModule_Reels.Select(static reel => reel.Boost));
    }

    [Fact]
    public void Line_sounds_take_turns_until_they_begin_anew()
    {
        // The clips last 0.05 seconds and the stage runs 0.2 before each call, so the previous
        // sound has ended by the time the next one starts.
        AudioClip[] clips = [new("first", 0.05f, static _ => { }), new("second", 0.05f, static _ => { })];
        var lines = _stage.Show.Add(new LineTurnAudios { AudioSource = _stage.Show.Add(new AudioSource()), LineAudioClip = clips });
        _stage.Response.LinePayResults = [_stage.Line(50, 0, 3, 6)];
        Assert.Equal("first second first", Heard(3));
        // After first, second, first the turn would be at the second clip. The reset brings back
        // the first.
        lines.ResetLineCount();
        Assert.Equal("first", Heard(1));

        string Heard(int times) =>
            string.Join(
                ' ',
                Enumerable
                    .Range(0, times)
                    .Select(_ =>
                    {
                        _stage.Stage.Run(0.2);
                        lines.Play();
                        // The sound is read from the mixer, not from an event: the clip for which
                        // IsFirst is false right after Play is taken as the one just started. An
                        // earlier clip that was still sounding would be found instead.
                        return Array.Find(clips, clip => !_stage.Stage.World.Mixer.IsFirst(clip))?.Name;
                    })
            );
    }

    [Fact]
    public void Shells_lie_closed_again_for_another_game()
    {
        // Two shells, one of each type. The delay for automatic picks is zero, and each shell
        // needs a drawn picture and a button to be an item.
        var board = _stage.Show.Add(
            new ScarabController
            {
                _countAndTypes = [new(0, 1), new(1, 1)],
                Items = [.. Enumerable.Range(0, 2).Select(_ => _stage.Show.Child("Shell").Draw(Look.Mystery).Owner.Add(new Button()))],
                Face = static _ => Look.Light,
                AutomaticAfter = 0,
            }
        );
        // The result starts at -1, a value that neither type has, so a missing _OnResult cannot
        // pass for type 0.
        var (back, found) = (0, -1);
        board._OnTurnBack.To(() => back++);
        board._OnResult.To(colour => found = colour);
        board.UsedItem(1);
        board.SetUsedIndex(0);
        // The type is told within SetUsedIndex, before the stage has run. The count of found
        // shells is checked only after a second, when one shell is open and the other still
        // closed.
        Assert.Equal(1, found);
        _stage.Stage.Run(1);
        Assert.Equal((1, 1), (board.FoundOf(1), board.Closed.Length));
        board.ShowNotUsed();
        _stage.Stage.Run(3);
        // By now both shells have been shown. Turning back must set the found count to zero and
        // close both, and must be told only once.
        board.AllTurnBack();
        Assert.Equal((0, 2, 1), (board.FoundOf(1), board.Closed.Length, back));
    }

    [Fact]
    public void Nothing_burns_a_second_time_where_no_reel_has_burnt()
    {
        var match = _stage.Show.Add(new Traxe_GiveReelSecMatch { _SpinPlayer = _stage.AddSpin(), _EffectRoot = Above });
        // The two pieces refer to each other: the second takes the first when it is made, so the
        // link back can only be set afterwards.
        match.Second = _stage.Show.Add(new Traxe_SecPlay { Match = match, _EffectRoot = Above });
        var told = "";
        match._OnSecStart.To(_ => told += "start");
        match._OnSecPass.To(_ => told += "pass");
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(2), symbol = new int[15] }];
        // SecPlay comes without a Play before it. Reel 2 is marked, but no reel has burnt, so the
        // step passes on and must not tell a start.
        match.SecPlay(_stage.Response);
        Assert.Equal("pass", told);
    }

    /// <summary>It races on alone, and nothing else is shown before it has lain still for a moment.</summary>
    [Fact]
    public void The_burning_reel_stops_last()
    {
        var told = new List<string>();
        var match = _stage.Show.Add(
            new Traxe_GiveReelSecMatch
            {
                _SpinPlayer = _stage.AddSpin(),
                _EffectRoot = Above,
                _FireFrameName = WinEffects.Win,
            }
        );
        // Stops of single reels go to the same list as the events of the match, which makes the
        // order between them visible.
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel._StopSpinEvent.Add(place => told.Add($"{place}"));
        match._OnReelListenStart.Add(() => told.Add("races"));
        match._OnReelListenStop.Add(() => told.Add("stops"));
        match._OnStop.Add(_ => told.Add("over"));
        // Of the marked reels 1, 2 and 3 it is the middle one that burns. Hence 0, 1, 3 and 4 stop
        // first, and 2 only after the race has begun.
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(1, 2, 3), symbol = new int[15] }];
        // The reels are set turning before the step plays; the stops it is to bring about need
        // reels in motion.
        _stage.Turn();
        match.Play(_stage.Response);
        _stage.Stage.Run(12);
        Assert.Equal("0 1 3 4 races 2 stops over", string.Join(' ', told));
    }

    [Theory]
    [InlineData(true, true, 2, "fire customized")]
    [InlineData(false, true, 3, "hurry feature")]
    [InlineData(false, false, 0, "on customized")]
    public void A_train_is_heard_by_where_it_goes_and_what_it_brings(bool burns, bool hurries, int scatters, string expected)
    {
        // The first row sets both conditions at once and shows their rank: a marked reel counts
        // before the hurry. The other rows take the mark and then the hurry away.
        var (spin, told) = (_stage.AddSpin(), new List<string>());
        spin.Skip = hurries;
        var (way, sound) = (
            _stage.Show.Add(new Traxe_SchemeTypeCheck { _SpinPlayer = spin }),
            _stage.Show.Add(new Traxe_FeatureGameAudioChoose { _ScatterCountCheck = 3 })
        );
        way._OnSchemeTrue.Add(_ => told.Add("fire"));
        way._OnSpinSkip.Add(_ => told.Add("hurry"));
        way._OnPass.Add(_ => told.Add("on"));
        sound._PlayFeatureGameAudio.Add(() => told.Add("feature"));
        sound._PlayCustomizedAudio.Add(() => told.Add("customized"));
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = burns ? Wild(2) : new Scheme[15], symbol = new int[15] }];
        // The scatter count is the length of Position, compared with a threshold of 3: two still
        // play the customized sound, three the feature's. With none there is no feature result at
        // all, and that must work as well.
        _stage.Response.FeatureGameResult = scatters > 0 ? [new() { Position = new int[scatters], LineSymbolRanks = [] }] : [];
        way.Play(_stage.Response);
        sound.AudioChoose();
        Assert.Equal(expected, string.Join(' ', told));
    }

    /// <summary>By its best symbol, by how many bets it is worth, and by its longest line; a rule that knows nothing better repeats the last one.</summary>
    [Theory]
    [InlineData(7, 1200, "red ten three")]
    [InlineData(7, 300, "red red three")]
    [InlineData(1, 300, "any")]
    [InlineData(2, 1200, "red")]
    [InlineData(0, 1200, "")]
    public void A_festival_is_heard_by_up_to_three_rules(int rules, double won, string expected)
    {
        // The rules are flags, so 7 joins three of them and 0 plays nothing. With the stage's bet
        // of 100, a win of 1200 is 12 bets: it reaches the step of 10 but not 20. A win of 300 is
        // only 3 bets, below the lowest step of 5, so red is repeated; alone, that rule has
        // nothing to repeat and takes the default clip.
        var heard = new List<string>();
        var wins = _stage.Show.Add(
            new SQNWinPlayer
            {
                _WinPlayType = (SQNWinPlayer.WinPlayType)rules,
                _DefaultAudioClip = Clip("any"),
                _SymbolAudios = [new(WinStage.Ranks("D")[0], Clip("red"))],
                _WinBetAudios = [new(5, Clip("five")), new(10, Clip("ten")), new(20, Clip("twenty"))],
                _WinCountAudios = [new(3, Clip("three"))],
            }
        );
        wins._OnAudio.Add(clip => heard.Add(clip.Name));
        (_stage.Response.CurrentScore, _stage.Response.LinePayResults) = (won, [_stage.Line(won, 0, 3, 6)]);
        wins.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        Assert.Equal(expected, string.Join(' ', heard));

        static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
    }

    /// <summary>It is known as soon as the window begins to move, and counts its lines, too.</summary>
    [Theory]
    [InlineData(3, "start 150, move, move, won 150, dragons, end", 150)]
    [InlineData(4, "start 150, move, move, won 150, drums, end", 150)]
    [InlineData(0, "", 0)]
    public void A_festival_tells_what_it_has_won(int kind, string expected, double paid)
    {
        var told = new List<string>();
        var festival = _stage.Show.Add(
            new SQNKindOfKindPayResultPlayer
            {
                Show = _stage.Window.Show,
                _SymbolAudios = [new(2, new("dragons", 0.1f, static _ => { }))],
                DefaultClip = new("drums", 0.1f, static _ => { }),
                PlayEffectTime = 2,
            }
        );
        festival._OnAudio.Add(_ => told.Add("move"));
        // The score is read inside the start handler, so it must be complete before the event is
        // raised, not only when the prize is told.
        festival._OnStart.Add(_ => told.Add($"start {festival.GetScore}"));
        festival._OnWinPrize.Add(won => told.Add($"won {won}"));
        festival._AudioEvent.Add(clip => told.Add(clip.Name));
        festival._OnEnd.Add(_ => told.Add("end"));
        // The window's prize of 100 and the lines' 20 and 30 make 150. Kind 4 has no sound of its
        // own and gets the default clip; kind 0 is no win, and the 100 must not be paid.
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
        _stage.Response.LinePayResults = [_stage.Line(20, 0, 3, 6), _stage.Line(30, 1, 4, 7)];
        festival.Play(_stage.Response);
        _stage.Stage.Run(4);
        // The sum is also written back to the response as its current score, which stays 0 when
        // nothing was won.
        Assert.Equal((expected, paid), (string.Join(", ", told), _stage.Response.CurrentScore));
    }

    /// <summary>They have brought something else. Whoever has seen enough lets them play on, but not linger.</summary>
    [Fact]
    public void Torches_that_pay_nothing_are_shown_too()
    {
        var wins = _stage.Show.Add(new SQNWinPlayer { _EffectRoot = Above, _effectDelayTime = 5 });
        // No line is paid here; only a feature result points at cell 4. That alone must bring one
        // effect onto the layer.
        _stage.Response.FeatureGameResult = [new() { Position = [4], LineSymbolRanks = [SlotModule_SymbolRank.ScatterA] }];
        wins.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        var torch = Assert.Single(Above.FindAll<AnimationEffect>());
        Assert.Equal(5, torch.DelaySecend);
        // Stopping takes away the five seconds of lingering but leaves the effect playing, so it
        // runs to its end instead of vanishing.
        wins.StopAllEffect();
        Assert.Equal((0, EffectStatus.Play), (torch.DelaySecend, torch.Status));
    }

    /// <summary>Whoever is in a hurry sees a swarm, too.</summary>
    [Theory]
    [InlineData(Scheme.Symbol_Row, "swarm logo", false)]
    [InlineData(Scheme.Score, "", true)]
    public void Music_stops_for_a_swarm(Scheme scheme, string expected, bool hurries)
    {
        var (music, spin, told) = (_stage.Show.Add(new AudioSource()), _stage.AddSpin(), new List<string>());
        // Nine seconds are far longer than the test, so music that has fallen silent was stopped
        // and has not simply ended.
        music.Clip = new("music", 9, static _ => { });
        music.Play();
        var logo = _stage.Show.Add(
            new SelquinLogoPlayer
            {
                Scheme = Scheme.Symbol_Row,
                _EffectRoot = Above,
                SpinPlayer = spin,
                DefaultClip = new("swarm", 0.1f, static _ => { }),
                MainSource = music,
            }
        );
        logo._OnAudio.Add(clip => told.Add(clip.Name));
        logo._OnDragonLogo.Add(() => told.Add("logo"));
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = [scheme], symbol = new int[15] }];
        logo.CheckSelquin(_stage.Response);
        // Called in both cases. Where the mark was found, it must leave Skip unset and the swarm
        // keeps its show; where it was not, Skip ends up set and the music plays on.
        logo.CheckSQNSkip();
        Assert.Equal((expected, hurries, hurries), (string.Join(' ', told), music.IsPlaying, spin.Skip));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Music_stops_for_the_best_cloth_only(bool isBest)
    {
        // One source serves as Audio and as BGM, and the best cloth's clip is the music itself. So
        // only BGMTrigger makes the difference between the two cases.
        var (music, told) = (_stage.Show.Add(new AudioSource()), 0);
        music.Clip = new("music", 9, static _ => { });
        music.Play();
        var cloth = _stage.Show.Add(
            new Tuvessa.ReSpin
            {
                _EffectRoot = Above,
                Audio = music,
                AudioClip = music.Clip,
                BGM = music,
                BGMTrigger = isBest,
            }
        );
        cloth._OnBest.Add(() => told++);
        cloth.O5BGM();
        Assert.Equal((!isBest, isBest ? 1 : 0), (music.IsPlaying, told));
    }

    /// <summary>Those that were there before lie below the others, for a second; lower cells lie above higher ones, and right ones above left ones.</summary>
    [Fact]
    public void Effects_of_a_player_in_a_hurry_lie_above_each_other_by_their_cells()
    {
        var root = _stage.Show.Child("Effects");
        var layers = _stage.Show.Add(new SiblingIndexSet { TargetGameObject = root });
        Add("low", 0, -160);
        // The first call sees only this one child, which makes it the one that was there before
        // when the next call sorts.
        layers.EffectSiblingIndexSet();
        Add("right", 176, 0);
        Add("left", -176, 0);
        // In a hurry the older effect stays first among the children, and so lies below, although
        // its cell is the lowest. Of the two new ones the left comes before the right.
        SlotsMachine.Instance.Skip = true;
        layers.EffectSiblingIndexSet();
        Assert.Equal("low left right", Order());
        // After more than a second the older effect has lost its special place. Now the cells
        // alone decide: the upper ones come first, left before right, and the lowest lies on top.
        _stage.Stage.Run(1.1);
        layers.EffectSiblingIndexSet();
        Assert.Equal("left right low", Order());

        void Add(string name, float x, float y) => root.Child(name).At(x, y).Add(new AnimationEffect());
        string Order() => string.Join(' ', root.Children.Select(static item => item.Name));
    }

    /// <summary>They have looked at the window; they have not passed it.</summary>
    [Fact]
    public void Steps_without_a_show_are_over_at_once()
    {
        // The controller is null on purpose: on this path the step must not touch it, or the test
        // ends with an exception.
        SpinStep[] steps =
        [
            new ZELKStarCheckAllWordOrMix(),
            new ZELKStarKindOfKindChangeResponse(),
            new Selquin2SpecialPayResultPlayer
            {
                Controller = null!,
                _Data = [],
                _effectRoot = Above,
            },
        ];
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = [Scheme.Score], symbol = new int[15] }];
        foreach (var step in steps)
        {
            var over = 0;
            _stage.Show.Add(step)._OnStop.Add(_ => over++);
            step.Play(_stage.Response);
            // The stage does not run between Play and this check, so a step that waited even for
            // the next frame would fail.
            Assert.Equal(1, over);
        }
    }

    /// <summary>Each chimney keeps the next ones waiting for longer.</summary>
    [Fact]
    public void Smoke_stands_over_wild_reels_until_it_is_taken_back()
    {
        var row = _stage.Show.Add(
            new IvokantWildRow
            {
                WildEffectName = WinEffects.Win,
                EffectName = WinEffects.Hit,
                _EffectRoot = Above,
                _EffectRoot2 = _stage.Show,
                _ReelRoot = [.. SlotsMachine.Instance.SlotModule_Reels.Select(static reel => reel.Owner)],
                delayTime = 0.01f,
            }
        );
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(1, 3), symbol = new int[15] }];
        var smoking = 0;
        // Play is the loop's initializer and runs once. The stage then advances in steps of 0.05
        // seconds until two effects are active; the limit of 20 on the clock ends the loop if that
        // never happens.
        for (row.Play(_stage.Response); smoking < 2 && _stage.Stage.World.Clock.Now < 20; _stage.Stage.Run(0.05))
            smoking = Above.Children.Count(static item => item.Active && item.Get<AnimationEffect>() is not null);
        Assert.Equal(2, smoking);
        row.ClearAllEffect();
        // Checked without another run: the effects must be inactive as soon as ClearAllEffect
        // returns. They may still be children of the layer.
        Assert.DoesNotContain(Above.Children, static item => item.Active && item.Get<AnimationEffect>() is not null);
    }

    /// <summary>Of two poles none comes again before the other, as long as each has a turn left; then the first one does.</summary>
    [Theory]
    [InlineData(true, "A, B double, A, B double, A, A double")]
    [InlineData(false, "")]
    public void Poles_take_turns_and_each_shines_in_gold_as_the_next_one(bool hasPoles, string expected)
    {
        var played = new List<string>();
        // The stage's own effect pool has to go before one with the test's named effects is built.
        // The short run after it gives the removal its time.
        EffectPool.Instance.Owner.Destroy();
        _stage.Stage.Run(0.1);
        Effects.Build(_stage.Show, new(160, 150), root =>
        {
            // Each effect writes its name 0.01 seconds after it starts, so the list shows the
            // order of play. The gold ones carry the same names with the Double suffix.
            foreach (var name in (string[])["A", "B", $"A{Glavin_GiveWildReelPlayer.Double}", $"B{Glavin_GiveWildReelPlayer.Double}"])
                Effects.Add(root, name, item =>
                    item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(0.1f).At(0.01f, _ => played.Add(name))))
                );
        });
        var poles = _stage.Show.Add(
            new Glavin_GiveWildReelPlayer
            {
                _EffectNames =
                [
                    new() { _EffectName = "A", _Count = 1 },
                    new() { _EffectName = "B", _Count = 1 },
                    new() { _EffectName = "none", _Count = 2 },
                ],
                _EffectRoot = Above,
                _BaseRoot = Above,
                CanTurnEffect = hasPoles,
            }
        );
        var told = "";
        poles._OnMaxSpeaial.To(_ => told += "many ");
        poles._OnStop.To(_ => told += "over");
        // Reels 0, 2 and 4 are marked, so three poles are needed while A and B have one turn each.
        // The third must therefore be a repetition.
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(0, 2, 4), symbol = new int[15] }];
        _stage.Response.WindowSymbolAndAttachementRanks =
        [
            .. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.WildAll2), 15),
        ];
        poles.Play(_stage.Response);
        _stage.Stage.Run(5);
        Assert.Equal("many over", told);
        var order = string.Join(", ", played);
        // Either pole may begin. If it was B, the two letters are exchanged by way of a dash, so
        // that one expected string fits both courses.
        Assert.Equal(expected, played.FirstOrDefault() == "B" ? order.Replace('A', '-').Replace('B', 'A').Replace('-', 'B') : order);
    }

    [Fact]
    public void Bellboys_leave_wild_symbols_behind()
    {
        var told = 0;
        var touched = _stage.Show.Add(new Pelgoran_ResetRank());
        touched._OnStop.To(_ => told++);
        // Three cases in three cells: no mark, the row mark alone, and the row mark together with
        // the change mark. Only the last, cell 2, may become wild; the twelve empty cells fill the
        // window.
        Scheme[] scheme = [0, Scheme.Wild_Row, Scheme.Wild_Row | Scheme.Symbol_Change, .. new Scheme[12]];
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = scheme, symbol = new int[15] }];
        touched.Play(_stage.Response);
        Assert.Equal(
            [2],
            Enumerable
                .Range(0, 15)
                .Where(cell => _stage.Response.WindowSymbolAndAttachementRanks[cell].Rank == SlotModule_SymbolRank.WildAll)
        );
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(100, 1499, "growl")]
    [InlineData(100, 1500, "roar")]
    [InlineData(0, 0, "roar")]
    public void The_dragon_roars_for_fifteen_bets(double bet, double score, string expected)
    {
        // Fifteen bets of 100 are 1500, so 1499 still growls and 1500 is already enough. With a
        // bet of 0 a score of 0 reaches fifteen times the bet, so it roars and must not fail.
        AudioClip growl = new("growl", 0.1f, static _ => { }),
            roar = new("roar", 0.1f, static _ => { });
        var audio = _stage.Show.Add(
            new Dunmora_WinAudio
            {
                SmallHitClip = growl,
                BigHitClip = roar,
                SmallWinClip = growl,
                BigWinClip = roar,
                HitAudioSource = _stage.Show.Add(new AudioSource()),
            }
        );
        _stage.Response.Bet = bet;
        audio.PlayHitAudio(score);
        audio.PlayWinAudio(score);
        Assert.Equal(expected, audio.HitAudioSource!.Clip?.Name);
    }

    /// <summary>A wild symbol goes with both its neighbours; behind the second reel only if these are equal.</summary>
    [Theory]
    [InlineData("DDH", "110")]
    [InlineData("DWD", "111")]
    [InlineData("DWH", "110")]
    [InlineData("DHD", "100")]
    public void Notes_rise_as_long_as_the_reels_match(string tops, string expected) =>
        Assert.Equal(
            expected,
            string.Concat(
                Jiv_ReelListenAudioController.Matches(WinStage.Ranks(tops), isWholeWindow: false).Select(static match => match ? 1 : 0)
            )
        );

    /// <summary>Whoever asks for it twice gets back the reels' own pace, and not that of the notes.</summary>
    [Fact]
    public void Reels_stop_at_the_pace_of_the_notes_until_these_are_over()
    {
        var (spin, clip) = (_stage.Show.Add(new SpinPlayer { _StopSpinDuration = 0.5f }), new AudioClip("note", 0.1f, static _ => { }));
        var notes = _stage.Show.Add(
            new Jiv_ReelListenAudioController
            {
                _StopSpinDuration = 0.1f,
                _spinPlayer = spin,
                _reelSource = _stage.Show.Add(new AudioSource()),
                _reelWinClip = [clip],
                _reelLoseClip = clip,
                _reelSkipClip = clip,
            }
        );
        // Nothing has been spun here that would give the reels a result, so the symbols in front
        // are taken as the final ones.
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = reel.FrontSymbols;
        // The first request, before Play. If a later one took the 0.1 now set for the reels' own
        // pace, the end would bring back 0.1 instead of 0.5.
        notes.StopSpinSetDuration();
        Assert.Equal(0.1f, spin._StopSpinDuration);
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(2), symbol = new int[15] }];
        notes.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        Assert.Equal(0.5f, spin._StopSpinDuration);
    }

    /// <summary>All five are waited for; the second takes the fourth along.</summary>
    [Fact]
    public void With_three_smoking_chimneys_each_wait_makes_the_reels_race_faster()
    {
        var (machine, told) = (SlotsMachine.Instance, new List<string>());
        var spin = _stage.Show.Add(new SpinPlayer());
        var listen = _stage.Show.Add(
            new IvokantReelListenPlayer
            {
                _ThreeListenAudio = _stage.Show.Add(new AudioSource()),
                _ListenDuration = 0.1f,
                ReelMulti = 1.5f,
            }
        );
        // The pace is written as a multiple of the initial one, which makes the growth readable
        // whatever that speed is.
        listen._ReelListenPlay.Add(reel => told.Add($"{machine.SlotModule_Reels[reel].Boost / spin.InitialReelSpeed:0.##}"));
        listen._StopReelSpin.Add(reel => told.Add($"stop{reel}"));
        listen._ReelListenStop.Add(reel => told.Add($"({reel})"));
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(0, 2, 4), symbol = new int[15] }];
        // The listener multiplies the pace a reel already has, so all reels must start from the
        // initial one.
        foreach (var reel in machine.SlotModule_Reels)
            reel.Boost = spin.InitialReelSpeed;
        _stage.Turn();
        listen.Play(_stage.Response);
        _stage.Stage.Run(8);
        // Each wait multiplies by 1.5: 1.5, 2.25, 3.375 and 5.0625, shown rounded. Reels 1 and 3
        // stop in the same wait, so five reels need only four.
        Assert.Equal("1.5 stop0 (0) 2.25 stop1 stop3 (1) 3.38 stop2 (2) (3) 5.06 stop4 (4)", string.Join(' ', told));
    }

    /// <summary>Nothing grows over a reel that is marked in part, but the show begins and ends.</summary>
    [Fact]
    public void Reels_that_are_marked_in_part_stay_as_they_are()
    {
        SpinStep[] steps =
        [
            new Wenkiro_ExpandPlayer { _EffectRoot = Above, _ExpandData = [new(WinStage.Ranks("D")[0], WinEffects.Win)] },
            new Sandevo_ExpandPlayer { _EffectRoot = Above, _ExpandData = [new(WinStage.Ranks("D")[0], WinEffects.Win, new SceneEvent())] },
        ];
        foreach (var step in steps)
            _stage.Show.Add(step);
        // Two of the first reel's three cells are marked. With the expand mark the show starts and
        // stops although no reel is full; with another mark only the stop is told, so the game can
        // go on.
        foreach (var (marked, expected) in (ReadOnlySpan<(Scheme, string)>)[(Scheme.Wild_Expand, "start stop "), (Scheme.Score, "stop ")])
        foreach (var step in steps)
        {
            var told = "";
            step._OnStart.To(_ => told += "start ");
            step._OnStop.To(_ => told += "stop ");
            _stage.Response.SCRIPT_DATA_ST = [new() { scheme = [marked, marked, .. new Scheme[13]], symbol = new int[15] }];
            step.Play(_stage.Response);
            _stage.Stage.Run(0.1);
            Assert.Equal(expected, told);
        }
    }

    [Fact]
    public void Whatever_strikes_a_symbol_can_be_taken_out_alone()
    {
        var (house, passed) = (_stage.Show.Add(new Pelgoran_KindOfKindPlayAudio { _EffectRoot = Above }), 0);
        house.OnPass.Add(_ => passed++);
        house.Play(_stage.Response); // no whole window
        Assert.Equal(1, passed);
        // The effect is handed back placed over its symbol but not started, which is what the
        // status None shows. Starting it is left to the caller.
        var strike = house.PlayEffect(SlotsMachine.Instance.SymbolAt(4))!;
        Assert.Equal((Above, EffectStatus.None), (strike.Owner.Parent, strike.Status));
        Assert.Equal(SlotsMachine.Instance.SymbolAt(4).Owner.Position, strike.Owner.Position);
    }

    /// <summary>
    /// Marks whole reels in a window of fifteen cells counted reel by reel. Wild(2) sets cells 6, 7
    /// and 8; without arguments nothing is marked.
    /// </summary>
    static Scheme[] Wild(params int[] reels) =>
        [.. Enumerable.Range(0, 15).Select(cell => reels.Contains(cell / 3) ? Scheme.Wild_Row : Scheme.None)];

    [Fact]
    public void A_reel_has_its_own_fire_and_flames_wait_until_they_may_come()
    {
        AudioClip any = new("any", 0.1f, static _ => { }),
            third = new("third", 0.1f, static _ => { });
        var match = _stage.Show.Add(
            new Traxe_GiveReelSecMatch
            {
                _SpinPlayer = _stage.AddSpin(),
                _EffectRoot = Above,
                _FireFrameName = WinEffects.Win,
                _ClipData = [new(any), new(third, 2)],
            }
        );
        // Before any reel burns, the clip without a reel is in force. Once reels 1 to 3 are marked
        // and the middle one burns, the clip given for reel 2 takes its place.
        Assert.Same(any, match.Clip);
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = Wild(1, 2, 3), symbol = new int[15] }];
        match.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        Assert.Same(third, match.Clip);
        _stage.Response.FeatureGameResult =
        [
            new()
            {
                PlayTimes = 8,
                Position = [4],
                LineSymbolRanks = [],
            },
        ];
        // The window's symbol at the feature's position is replaced: cell 4 becomes ScatterA
        // although the stage was built with an H there.
        match.ChangeWindowSymbol();
        Assert.Equal(SlotModule_SymbolRank.ScatterA, SlotsMachine.Instance.SymbolAt(4).Rank);

        var root = _stage.Show.Add(new Traxe_Wild3ChangeRoot { EffectRoot = Above, _WaitBeforeStart = true });
        var flames = EffectPool.Instance.GetEffect(WinEffects.Win, _stage.Show, _stage.Show);
        root.Play(flames);
        // A false state must not open the way. Only the true one below lets the flames move to the
        // effect layer.
        root._WaitBeforeStartState(false);
        _stage.Stage.Run(0.1);
        Assert.NotSame(Above, flames.Owner.Parent);
        root._WaitBeforeStartState(true);
        _stage.Stage.Run(0.1);
        Assert.Same(Above, flames.Owner.Parent);
        // The flames lie over the topmost cell of reel 2, the middle of the marks set above, which
        // are still in the shared response.
        Assert.Equal(SlotsMachine.Instance.ReelsOf(2)[0].Owner.Position, flames.Owner.Position);
    }

    [Theory]
    [InlineData(13, false, 1)]
    [InlineData(7, false, 0.6)]
    [InlineData(0, false, 0.2)]
    [InlineData(1, true, 1)]
    [InlineData(-1, false, 0)]
    public void The_further_right_the_last_torch_lies_the_later_its_spark_has_arrived(int cell, bool hurries, double seconds)
    {
        // Each reel adds 0.2 seconds: cell 13 lies in reel 4 and takes 5 * 0.2 = 1, cell 7 in reel
        // 2 takes 0.6, cell 0 takes 0.2. In a hurry even reel 0 takes the full second, and with no
        // torch at all the check answers at once.
        var spin = _stage.AddSpin();
        spin.Skip = hurries;
        var logo = _stage.Show.Add(
            new SelquinLogoPlayer
            {
                Scheme = Scheme.Symbol_Row,
                _EffectRoot = Above,
                SpinPlayer = spin,
                DefaultClip = new("swarm", 0.1f, static _ => { }),
            }
        );
        // The other cells hold ScatterB, so the test also shows that this rank does not count as a
        // torch. For cell -1 no place matches.
        _stage.Response.WindowSymbolAndAttachementRanks =
        [
            .. Enumerable
                .Range(0, 15)
                .Select(place => new SlotModule_SymbolAndAttachementRank(
                    place == cell ? SlotModule_SymbolRank.ScatterA : SlotModule_SymbolRank.ScatterB
                )),
        ];
        var clock = _stage.Stage.World.Clock;
        // The end starts at -1, so a check that never answers gives a negative span and fails in
        // every row.
        var (start, end) = (clock.Now, -1.0);
        logo._OnCheck.To(_ => end = clock.Now);
        logo.CheckScatter(_stage.Response);
        _stage.Stage.Run(1.2);
        Assert.Equal(seconds, end - start, 0.05);
    }

    [Theory]
    [InlineData("DDD DDD DDD DDD DDD", "one")]
    [InlineData("DDD HHH DDD DDD DDD", "mixed")]
    public void A_whole_window_speaks_by_its_symbol(string window, string expected)
    {
        // A window of one kind is needed, which the shared stage does not have. One differing reel
        // is enough to turn it into a mixed one.
        using var stage = new WinStage(window);
        AudioClip one = new("one", 0.1f, static _ => { }),
            mixed = new("mixed", 0.1f, static _ => { });
        var wins = stage.Show.Add(
            new SQNWinPlayer
            {
                _WinPlayType = SQNWinPlayer.WinPlayType.SymbolRank,
                _MixedKindAudioClip = mixed,
                _SymbolAudios = [new(WinStage.Ranks("D")[0], one)],
            }
        );
        var heard = "";
        wins._OnAudio.To(clip => heard += clip.Name);
        wins.PlayAudio(stage.Response);
        // With no rule set, the second call must stay silent; otherwise the collected text would
        // hold two names.
        wins._WinPlayType = 0;
        wins.PlayAudio(stage.Response);
        Assert.Equal(expected, heard);
    }

    /// <summary>Even where no line pays.</summary>
    [Theory]
    [InlineData(true, "start 0", "start 0 stop")]
    [InlineData(false, "start", "start stop")]
    public void A_whole_window_bows_to_whoever_hurries(bool isSelquin, string first, string last)
    {
        using var stage = new WinStage("DDD HHH DDD DDD DDD");
        var (above, told) = (stage.Show.Child("Above"), new List<string>());
        // The two players differ in one thing: only the first has a prize event. The cast below
        // gives null for the other, so nothing is attached and no 0 is expected.
        CommonWinPlayer wins = isSelquin ? new SQNWinPlayer { _EffectRoot = above } : new KELNOVARWinPlayer { _EffectRoot = above };
        stage.Show.Add(wins);
        wins._OnStart.Add(_ => told.Add("start"));
        (wins as SQNWinPlayer)?._OnWinPrize.Add(prize => told.Add($"{prize}"));
        wins._OnStop.Add(_ => told.Add("stop"));
        stage.Response.KindOfKindResult = new() { KindID = 1 };
        SlotsMachine.Instance.Skip = true;
        wins.Play(stage.Response);
        // Even with Skip set the show is not cut off at once: after 0.3 seconds it has begun and
        // not stopped, and a second later it is over.
        stage.Stage.Run(0.3);
        Assert.Equal(first, string.Join(' ', told));
        stage.Stage.Run(1);
        Assert.Equal(last, string.Join(' ', told));
    }

    [Fact]
    public void Stars_fall_on_each_reel_once()
    {
        var stars = _stage.Show.Add(
            new ZELKStarGiveWildInRandom
            {
                _EffectNames = [new()],
                _WildEffectName = WinEffects.Win,
                _RootEffect = Above,
                _ReelRectTransfrom = [1, 2, 3],
            }
        );
        var fallen = 0;
        stars._AnimationLister.To(() => fallen++);
        // Prepares the draw from the three given reels; the stars below are taken from it one at a
        // time.
        stars.RandomInit();
        // Five calls for three reels: the last two find no reel left and must do nothing.
        for (var i = 0; i < 5; i++)
            stars.ShowWild();
        Assert.Equal(3, fallen);
        // Stars on the same reel share their horizontal place, so three different rounded values
        // prove that no reel was hit twice.
        Assert.Equal(
            3,
            Above.Children.Where(static item => item.Active).Select(static item => MathF.Round(item.Position.X)).Distinct().Count()
        );
    }

    /// <summary>Whoever hears that it begins may let the first star fall. A mark that fills no reel lets only the sky flare up.</summary>
    [Theory]
    [InlineData(1, "start stop", 0)]
    [InlineData(3, "start star stop", 1)]
    [InlineData(0, "pass", 0)]
    public void Stars_are_ready_when_the_sky_flares_up(int marked, string expected, int fallen)
    {
        var stars = _stage.Show.Add(
            new ZELKStarGiveWildInRandom
            {
                _EffectNames = [new()],
                _WildEffectName = WinEffects.Win,
                _RootEffect = Above,
            }
        );
        var told = new List<string>();
        stars._OnStart.Add(_ =>
        {
            told.Add("start");
            // The star is asked for while the start is being told, so the list of reels must
            // already be filled then. With an empty list the call does nothing.
            stars.ShowWild();
        });
        stars._AnimationLister.Add(() => told.Add("star"));
        stars._OnStop.Add(_ => told.Add("stop"));
        stars._OnPass.Add(_ => told.Add("pass"));
        // Marks are laid from cell 0 on: one cell leaves reel 0 incomplete, three fill it, and
        // none makes the step pass.
        _stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = new int[15], scheme = [.. Enumerable.Range(0, 15).Select(cell => cell < marked ? Scheme.Wild_Rand : 0)] },
        ];
        stars.Play(_stage.Response);
        Assert.Equal(fallen, stars._ReelRectTransfrom.Length);
        _stage.Stage.Run(4);
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Breath_rides_along_with_the_dragons_until_it_is_taken_back()
    {
        var king = WinStage.Ranks("D")[0];
        // As with the poles, the stage's effect pool is replaced, here by one holding the only
        // effect this test needs.
        EffectPool.Instance.Owner.Destroy();
        _stage.Stage.Run(0.1);
        Effects.Build(_stage.Show, new(160, 150), static root => Effects.Add(root, "Breath", static item =>
            {
                item.Add(new SQN_Symbols { Light = item.Child("Light").Add(new Image()), Color = SKColors.Red });
                // Nine seconds outlast the test, so the breath can only vanish by being taken
                // back.
                item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(9)));
            }));
        var breath = _stage.Show.Add(
            new Textureoverride
            {
                _TextureName = new() { [king] = "Breath" },
                _EffectRoot = Above,
            }
        );
        breath.OverrideSymbol();
        var symbols = SlotsMachine.Instance.SlotModule_Reels[0].GetWindowSymbols();
        // The first reel shows D three times. Each symbol must carry its own breath as a
        // descendant, numbered from the top by its row.
        Assert.Equal([0, 1, 2], symbols.Select(static symbol => symbol.Owner.Find<SQN_Symbols>()!.Order));
        breath.OverrideStart(1);
        breath.ClearStart();
        breath.ClearSymbol();
        _stage.Stage.Run(0.1);
        // Checked on the same symbols as before, after a short run in which the effects leave
        // them.
        Assert.All(symbols, static symbol => Assert.Null(symbol.Owner.Find<SQN_Symbols>()));
    }

    [Fact]
    public void No_spark_is_under_way_to_the_ember()
    {
        var fires = _stage.Show.Add(
            new Selquin2FirePlayer
            {
                _EffectRoot = Above,
                _SpEffectRoot = Above,
                _EndRoot = Above,
            }
        );
        var told = 0;
        fires._OnFireEffectStop.To(() => told++);
        // The layer holds no effect, so there is nothing to wait for and the end must be told
        // once, even though all three roots are the same object.
        fires.CheckEffectRoot();
        _stage.Stage.Run(0.1);
        Assert.Equal(1, told);
    }
}
