/*
 * Plays the steps that show, sound and count a win, one at a time, on a staged window of five
 * reels with three symbols each. The constructor prepares one spin with a bet of 100 and two line
 * wins, 80 and 10, and each test changes that spin to suit its case. Steps read the spin's State
 * to see whether they have work, and tell what they do through events that the tests collect as
 * words in _heard. Play clears those words, plays one step, runs the clock and returns what was
 * heard, so an expected text shows both the events and their order. A step that has had its turn
 * says stop; one with nothing to do says pass.
 */
using Zelk.Engine;
using static SlotsResponse.ProcessState;

namespace SlotModule.Tests;

/// <summary>How an older machine shows what a spin has won, and how the bar counts it.</summary>
public sealed class ClassicWinTests : IDisposable
{
    readonly WinStage _stage = new("DDD DDD AKQ KWJ HLP");
    readonly List<string> _heard = [];
    /// <summary>
    /// The steps change this object as they go, clearing flags in State and adding to CurrentScore.
    /// A test that plays twice must set back what it wants to see again.
    /// </summary>
    readonly SlotsResponse _spin;

    public ClassicWinTests()
    {
        _stage.Show.Add(new GameProxy { GameId = "old" });
        // Both lines end on cells 3 and 6 and differ in the first cell, 0 or 1. Their sum of 90 is
        // what many of the expected texts count up to.
        _spin = new()
        {
            Bet = 100,
            WindowSymbolAndAttachementRanks = _stage.Response.WindowSymbolAndAttachementRanks,
            SCRIPT_DATA_ST = [new()],
            LinePayResults = [_stage.Line(80, 0, 3, 6), _stage.Line(10, 1, 3, 6)],
        };
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Single prizes are written as bare numbers, "from" is the value the count starts at and "all"
    /// the sum paid in one go, so the words show which way a step has paid.
    /// </summary>
    T Add<T>(T step)
        where T : ClassicLineStep
    {
        _stage.Show.Add(step);
        step._OnPlayerPrize.To(prize => _heard.Add($"{prize}"));
        step._OnClearScoreValue.To(value => _heard.Add($"from {value}"));
        step._OnSkip.To(sum => _heard.Add($"all {sum}"));
        step._OnStop.To(_ => _heard.Add("stop"));
        step._OnPass.To(_ => _heard.Add("pass"));
        return step;
    }

    string Play(SpinStep step, bool hurries = false, double seconds = 6)
    {
        _heard.Clear();
        // Skip belongs to the one machine that the steps share, so it is set anew each time and a
        // hurried play can't leak into the next.
        SlotsMachine.Instance.Skip = hurries;
        step.Play(_spin);
        _stage.Stage.Run(seconds);
        // Errors inside the stage would otherwise show up just as missing words.
        Assert.Empty(_stage.Stage.Errors);
        return string.Join(' ', _heard);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(999, "has 5000")]
    [InlineData(1_000, "big 1000 large")]
    [InlineData(5_000, "super 5000 large")]
    [InlineData(10_000, "mega 10000 large")]
    [InlineData(100_000, "giga 100000 large")]
    public void A_large_win_is_told_by_its_kind_and_any_other_by_what_the_player_has_then(double win, string told)
    {
        // The cases sit on the edges: at a bet of 100, a win of 999 is still ordinary, and 1000,
        // ten bets, is the first that is told as big.
        var score = _stage.Show.Add(new global::ScorePlayer { WaitBigEffect = true });
        foreach (
            var (kind, name) in ((HighScoreAutoEvent, string)[])
                [(score._OnBig, "big"), (score._OnSuper, "super"), (score._OnMega, "mega"), (score._OnGiga, "giga")]
        )
            kind.To((amount, _) => _heard.Add($"{name} {amount}"));
        // No event here gives -1, so a value that is still -1 means that the event was not raised.
        var (played, times, isHeard) = (-1.0, -1.0, false);
        score._OnScoreTimes.To(bets => times = bets);
        score._OnPlay.To(amount => played = amount);
        score._OnAudio.To(() => isHeard = true);
        var lost = -1.0;
        score._OnNothing.To(amount => lost = amount);
        score._OnPlayChipFrame.To(credit => _heard.Add($"has {credit}"));
        score._OnLuckyTImeBigWin.To(() => _heard.Add("large"));
        (_spin.State, _spin.TotalScore, _spin.PlayerScore) = (Score, win, 5000);
        Assert.Equal(told, Play(score));
        // The size is told in bets, so 5000 becomes 50. The plain sound is for wins above 0 and
        // below 1000; a large win leaves it out.
        Assert.Equal((win, win / 100, win is > 0 and < 1_000), (played, times, isHeard));
        // A win of 0 is reported through _OnNothing, and any other leaves the -1 untouched.
        Assert.Equal(win > 0 ? -1 : 0, lost);
    }

    [Fact]
    public void A_large_win_is_paid_when_its_show_is_over()
    {
        var score = _stage.Show.Add(new global::ScorePlayer { WaitBigEffect = true });
        score._ReadyNext.To(() => _heard.Add("by hand"));
        score._AutoNext.To(() => _heard.Add("by itself"));
        score._BigWinEvent[0].Event.To(_ => _heard.Add("show"));
        score._OnStop.To(_ => _heard.Add("paid"));
        (_spin.State, _spin.TotalScore) = (Score, 1_000);
        // After six seconds the show has begun but the end isn't told: the step waits for Stop,
        // however long the show takes.
        Assert.Equal("show", Play(score));
        score.Stop();
        _stage.Stage.Run(0.1);
        Assert.Equal("paid", _heard[^1]);
        score.TellNext();
        // With no automatic spins set up, TellNext takes the way of the player who starts the next
        // spin himself.
        Assert.Equal("by hand", _heard[^1]);
    }

    [Fact]
    public void Wins_are_counted_one_by_one_or_for_whoever_hurries_all_at_once()
    {
        var ways = Add(
            new AllWaysPayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                ProcessState = LinePayResults,
            }
        );
        // The half chip makes sure that prizes with a fraction are counted and not rounded away,
        // giving 90.5.
        _spin.LinePayResults = [.. _spin.LinePayResults, _stage.Line(0.5, 2, 5, 8)];
        Assert.False(ways.SkipAnimation);
        Assert.Equal("80 10 0.5 stop", Play(ways));
        Assert.True(ways.SkipAnimation);
        Assert.Equal((90.5, false), (_spin.CurrentScore, _spin.HasState(LinePayResults)));
        // The first play has cleared the LinePayResults flag, so the same step now finds nothing
        // to do and leaves the score alone.
        Assert.Equal("pass", Play(ways));
        // What was to be done is done, also where nothing has won.
        (_spin.State, var lines, _spin.LinePayResults) = (All, _spin.LinePayResults, []);
        Assert.Equal("stop", Play(ways));
        // The lines were kept by the assignment above, which reads its whole right side before it
        // empties the list.
        _spin.LinePayResults = lines;

        (_spin.State, _spin.CurrentScore, _spin.TotalScore) = (All, 0, 7);
        // Whoever hurries gets one count that sets out from the TotalScore of 7 and adds the sum
        // of the three lines.
        Assert.Equal("from 7 all 90.5 stop", Play(ways, hurries: true));
    }

    [Fact]
    public void What_a_line_pays_is_written_above_the_symbols_that_move()
    {
        var (show, lines) = (_stage.Window.Show, _stage.Window.Lines);
        var step = Add(
            new global::LinePayResultsPlayer
            {
                Show = show,
                Lines = lines,
                ProcessState = LinePayResults,
            }
        );
        // At 0.4 seconds the first line is still being shown: three moving symbols and one written
        // prize.
        Play(step, seconds: 0.4);
        Assert.Equal(3, show.HitRoot.FindAll<AnimationEffect>().Count());
        Assert.Single(show.EffectRoot.FindAll<DynamicEffect>());
        // The two roots are drawn by layer, so the text stays readable only while its layer is the
        // higher one.
        Assert.True(show.HitRoot.Get<Group>()!.Layer < show.EffectRoot.Get<Group>()!.Layer);
    }

    [Fact]
    public void What_is_struck_first_is_paid_once_by_this_step_or_by_the_next()
    {
        var (show, lines) = (_stage.Window.Show, _stage.Window.Lines);
        // Both steps are given the same wins. The strike works under LinePayResults and the dance
        // under Win, and between them the 290 may be added just once.
        var strike = Add(
            new CasinoPayResultsPlayer
            {
                Show = show,
                Lines = lines,
                ProcessState = LinePayResults,
                _audios = [new(5, Clip("five")), new(10, Clip("ten"))],
                _defaultAudioClip = Clip("tick"),
            }
        );
        var dance = Add(
            new CasinoWinPlayer
            {
                Show = show,
                Lines = lines,
                ProcessState = Win,
                _effectRoot = show.EffectRoot.Child("Winners"),
            }
        );
        _spin.FeatureGameResult =
        [
            new()
            {
                Position = [7, 9],
                LineSymbolRanks = [],
                Prize = 200,
            },
        ];
        // The spin has won more than this window.
        (_spin.ServerTotalScore, var sound) = (700, "");
        strike._OnAudio.To(clip => sound += clip.Name);
        Assert.Equal("stop", Play(strike));
        // The sound goes by the server's total: 700 is seven bets, which reaches the clip for 5
        // but not the one for 10. The strike has paid nothing yet.
        Assert.Equal(("five", 0), (sound, _spin.CurrentScore));
        List<double> shown = [];
        dance._gettingPrize.To(shown.Add);
        // The prize of the scatters comes before the lines, and each amount is also sent to
        // _gettingPrize.
        Assert.Equal("200 80 10 stop", Play(dance));
        Assert.Equal([200, 80, 10], shown);
        List<string?> sounds = [];
        dance._audioWithBet = [new(2, Clip("two")), new(5, Clip("five"))];
        dance._gettingPrizeAudio.To(clip => sounds.Add(clip?.Name));
        dance.PlayAudio(100, 400);
        dance.PlayAudio(100, 100);
        // 400 at a bet of 100 is four bets and takes the clip for 2. One bet reaches no clip, and
        // the listener is then given null.
        Assert.Equal(["two", null], sounds);
        Assert.Equal(290, _spin.CurrentScore);

        (_spin.State, _spin.CurrentScore) = (All, 0);
        // For whoever hurries the roles change: the strike pays the whole 290 itself, and the
        // dance must pass, or the score would end at 580.
        Assert.Equal("from 0 all 290 stop", Play(strike, hurries: true));
        Assert.Equal("pass", Play(dance, hurries: true));
        Assert.Equal(290, _spin.CurrentScore);
    }

    /// <summary>What is left is shown at once. Where nothing is, no coins fly a second time.</summary>
    [Theory, InlineData(0.5, "80 from 0 all 90 stop"), InlineData(1, "80 10 stop")]
    public void Whoever_stops_the_dance_is_told_of_what_he_has_not_seen(double seconds, string told)
    {
        // After half a second just the 80 has been told, so a stop brings the sum of 90. After one
        // second both lines have been told, and there is no sum left to give.
        var dance = Add(
            new CasinoWinPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                _effectRoot = _stage.Window.Show.EffectRoot.Child("Winners"),
            }
        );
        Play(dance, seconds: seconds);
        SlotsMachine.Instance.Skip = true;
        _stage.Stage.Run(0.3);
        Assert.NotEqual("stop", _heard[^1]); // he still sees what he has won
        _stage.Stage.Run(2);
        // The sum covers the 80 that was already shown, yet the score ends at 90 and not at 170.
        Assert.Equal((told, 90), (string.Join(' ', _heard), _spin.CurrentScore));
    }

    [Fact]
    public void A_bonus_game_is_taken_up_once_and_the_next_time_it_is_over()
    {
        _stage.Show.Add(new BonusGameProxy());
        var text = _stage.Show.Child("Won").Write("", Styles.Text);
        var bracket = _stage.Show.Add(new ClickGameController { _chipPoolFrameText = text, Total = text.Counted(0.1f) });
        bracket._OnStartPlay.To(_ => _heard.Add("board"));
        bracket._OnNext.To(_ => _heard.Add("next"));
        bracket._OnFinish.To(response => _heard.Add($"end {response.TotalScore}"));
        bracket.Initialize(new());
        Assert.Equal("GOOD LUCK!", text.Text);
        // The board opens once over the two calls, and the total at the end is that of the
        // response given to the second.
        bracket.Play2(new());
        bracket.Play(new() { TotalScore = 120 });
        Assert.Equal(["board", "next", "next", "end 120"], _heard);
    }

    [Fact]
    public void Each_kind_of_win_is_told_in_its_own_words()
    {
        // An index of -1 marks a win over all ways. Cells 0 and 1 share the first reel, so there
        // are 2 * 1 * 1 = 2 ways, and 80 splits into 40 for each over three reels.
        _spin.LinePayResults = [_stage.Line(80, 0, 1, 3, 6) with { LineIndex = -1 }, _stage.Line(10, 1, 4, 7)];
        _spin.FeatureGameResult =
        [
            new()
            {
                Position = [2, 8],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = 200,
            },
            new()
            {
                Position = [],
                LineSymbolRanks = [],
                PlayTimes = 8,
            },
        ];
        _spin.FeatureGameResult[1].FeatureID = SlotModule_FeatureGameResult.FreeGame;
        // Without positions the free games belong to no pay line and are listed with the scatters.
        Assert.Equal((FeatureGame.FeatureGameType.FreeGame, 8), Kind(Assert.Single(_spin.ScatterFeatureGameResults).FeatureGame));
        _spin.FeatureGameResult[1].Position = [7, 1, 4]; // the middle line, from the left
        var line = Assert.Single(_spin.LineFeatureGameResults);
        // The cells were given out of order, so the line must be recognised by what it covers and
        // not by its first entry.
        Assert.Equal((true, 3), (line.IsLeftStart, line.FeatureGame.SymbolCount));
        Assert.Empty(_spin.ScatterFeatureGameResults);
        // The free games are asked for twice on purpose: the first call takes the 8 out and the
        // second finds 0, so the same games can't be started again.
        Assert.Equal(
            (0, 8, 0),
            (
                WheelBonusGameController.GetWheelGameTimes(_spin),
                FreeGameController.GetFreeGameTimes(_spin),
                FreeGameController.GetFreeGameTimes(_spin)
            )
        );
        var ways = Assert.Single(_spin.AllWaysPayResults);
        Assert.Equal((2, 40, 3), (ways.Multiple, ways.PayPrize.Prize, ways.PayPrize.Count));
        Assert.Equal(new PayPrize(SlotModule_SymbolRank.ScatterA, 2, 200), Assert.Single(_spin.ScatterPayResults).PayPrize);
        Assert.Equal((0, 0), (_spin.AllOfAKindPayResult.AllOfAKindPrize.Prize, _spin.MixedKindPayResult.MixedKindPrize.Prize));
        _spin.KindOfKindResult = new() { KindID = 4, Prize = 500 };
        // A whole window of kind 4 counts as all of a kind and must not turn up as mixed as well.
        Assert.Equal((500, 0), (_spin.AllOfAKindPayResult.AllOfAKindPrize.Prize, _spin.MixedKindPayResult.MixedKindPrize.Prize));
    }

    static (FeatureGame.FeatureGameType, int) Kind(FeatureGame game) => (game.Type, game.FratureGameCount);

    /// <summary>What the window shows decides, and no symbol changes twice.</summary>
    [Theory]
    [InlineData("AKKQ", "DDD DDD KQQ QWJ HLP", "sound stop")]
    [InlineData("SD", "DDD DDD AKQ KWJ HLP", "pass")]
    public void Symbols_of_some_kinds_become_others(string pairs, string window, string told)
    {
        // The letters are read in pairs, A to K and K to Q. The A on cell 6 becomes K and stays
        // so, although K itself turns into Q elsewhere. There is no S in the window, so the second
        // case has nothing to change and passes.
        var change = _stage.Show.Add(
            new ChangeRankToOthers
            {
                _effectRoot = _stage.Window.Show.EffectRoot,
                _audioClip = Clip("sound"),
                _changeRankToOtherRank =
                [
                    .. WinStage.Ranks(pairs).Chunk(2).Select(static pair => new ChangeRankToOthers.ChangeRankToOtherRank(pair[0], pair[1])),
                ],
            }
        );
        change._playingChangeAudio.To(clip => _heard.Add(clip.Name));
        Assert.Equal((told, window), PlayChange(change));
    }

    /// <summary>By the left half of each pair. On the last reel there is no right one.</summary>
    [Theory]
    [InlineData(6, "DDD DDD PKQ PWJ HLP", "9 6 stop")]
    [InlineData(12, "DDD DDD AKQ KWJ HLP", "pass")]
    public void Two_symbols_side_by_side_become_one_kind(int left, string window, string told)
    {
        // The right half lies three cells on, one reel further: 6 goes with 9, and the right one
        // is told first. For 12 it would be 15, beyond the last cell, so the step passes and the
        // window stays as it was.
        var pair = _stage.Show.Add(
            new PairSymbolRankPlayer { _EffectRoot = _stage.Window.Show.EffectRoot, AfterChangeRank = WinStage.Ranks("P")[0] }
        );
        pair._OnEffectIndex.To(cell => _heard.Add($"{cell}"));
        _spin.BoyGirlIndices = [left];
        Assert.Equal((told, window), PlayChange(pair));
    }

    (string Told, string Window) PlayChange(SymbolModifier change)
    {
        change._OnStop.To(_ => _heard.Add("stop"));
        change._OnPass.To(_ => _heard.Add("pass"));
        var told = Play(change);
        // Turns symbols back into letters. The letters must stand for different symbols, since a
        // repeated key would throw, and a symbol that is not among them would throw when the
        // window is read.
        var letters = "DAKQWJHLP".ToDictionary(static letter => WinStage.Ranks($"{letter}")[0]);
        // The window is read from the machine after the step has ended, so the text shows what
        // really lies on the reels and not what the script asked for.
        return (
            told,
            string.Join(
                ' ',
                Enumerable
                    .Range(0, 15)
                    .Select(cell => letters[SlotsMachine.Instance.SymbolAt(cell).Rank])
                    .Chunk(3)
                    .Select(static column => new string(column))
            )
        );
    }

    [Fact]
    public void A_given_symbol_grows_until_that_has_been_seen()
    {
        SlotModule_SymbolRank dragon = WinStage.Ranks("D")[0];
        var (root, place) = (_stage.Window.Show.EffectRoot, _stage.Show.Child("Reel").At(300, 0, 40, 40));
        var grow = _stage.Show.Add(
            new GiveSymbolPlayer
            {
                _EffectRoot = root,
                _Rect = [place],
                _GiveSymbolPara = new(new GiveSymbol(dragon, WinEffects.Win, WinEffects.Win, WinEffects.Win)),
            }
        );
        grow._OnGiveSymboAudio.To(() => _heard.Add("grows"));
        grow._OnStop.To(_ => _heard.Add("stop"));
        grow._OnPass.To(_ => _heard.Add("pass"));
        _spin.State = Spin;
        _spin.SCRIPT_DATA_ST =
        [
            new()
            {
                // The first six cells, two whole reels, are marked to grow.
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 6 ? Scheme.Symbol_Expand : 0)],
                symbol = new int[15],
            },
        ];
        Assert.Equal("pass", Play(grow, seconds: 0.1)); // nobody has said what it makes of the window
        (_spin.State, _spin.GiveSymbolData) = (Spin, new(dragon, WinStage.Ranks("DDD DDD AKQ KWJ HLP")));
        // State is set again before this, because the step that passed would otherwise not be due
        // a second time.
        Assert.Equal("grows", Play(grow, seconds: 0.55)); // on both reels at once
        // The place given in _Rect decides where the large symbol stands, and one effect there is
        // enough.
        Assert.Single(root.FindAll<AnimationEffect>(), effect => effect.Owner.Position == place.Position);
        grow.StopReelRoll();
        // 0.55 seconds have gone by already, so this run ends 0.1 second before the change and the
        // idle time are both over, and the next 0.2 carries the clock past the end.
        _stage.Stage.Run(grow._ChgSymbolDuration - 0.55 + grow._IdleDuration - 0.1);
        Assert.Equal("grows", string.Join(' ', _heard)); // the new window is still being looked at
        _stage.Stage.Run(0.2);
        Assert.Equal("grows stop", string.Join(' ', _heard));
    }

    [Fact]
    public void What_was_paid_counts_where_something_else_was_shown()
    {
        ScoreGuard guard = null!;
        // The guard gets a scene of its own, since it needs the managers to put up its alert.
        _stage.Stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Add(new GameProxy { GameId = "old" }).AutoCurrentCount = 5;
                guard = scene.Add(new ScoreGuard());
            },
            "Guarded"
        );
        (_spin.TotalScore, _spin.CurrentScore, _spin.ServerTotalScore) = (7, 90, 120);
        guard.Play(_spin);
        // Shown were 7 + 90 = 97, but the server paid 120. The guard brings the two scores up to
        // that sum, ends the five automatic spins and tells the player once.
        Assert.Equal((120, 0), (_spin.TotalScore + _spin.CurrentScore, GameProxy.Instance.AutoCurrentCount));
        Assert.Single(WindowManager.Instance.Alerts);
    }

    /// <summary>The bar has counted the first window: it goes on from there.</summary>
    [Fact]
    public void What_a_given_symbol_pays_is_added_in_one_go()
    {
        var pay = Add(new GiveSymbolPayResult { Show = _stage.Window.Show, Lines = _stage.Window.Lines });
        _spin.SCRIPT_DATA_ST = [new() { scheme = [Scheme.Symbol_Expand], symbol = new int[15] }];
        _spin.TotalScore = 7;
        // No "from" is heard, although TotalScore is 7: the count isn't set back to a starting
        // value.
        Assert.Equal("all 90 stop", Play(pay));
        _spin.SCRIPT_DATA_ST = [new()];
        // With no cell marked to grow, the same step pays line by line like the others.
        Assert.Equal("80 10 stop", Play(pay));
    }

    /// <summary>What was to be done is over, also where nothing has won; what was not to be done is passed.</summary>
    [Fact]
    public void Each_step_keeps_its_account()
    {
        var show = _stage.Window.Show;
        (SpinStep, SlotsResponse.ProcessState)[] steps =
        [
            (new global::ScatterPayResultsPlayer { Show = show }, ScatterPayResults),
            (new MixedKindPayResultsPlayer { Show = show }, MixedKindResult),
            (
                new JackpotPlayer
                {
                    _ServerPlatformBackend = _stage.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! }),
                    _EffectRoot = show.EffectRoot,
                },
                JackpotPayResult
            ),
        ];
        // The spin has none of these wins, so with every flag set each step has just its account
        // to settle.
        _spin.State = All;
        foreach (var (step, state) in steps)
        {
            _stage.Show.Add(step).ProcessState = state;
            step._OnStop.To(_ => _heard.Add("stop"));
            step._OnPass.To(_ => _heard.Add("pass"));
            // A step that was due says stop even with nothing to show, and clears its own flag,
            // which is why the second play passes.
            Assert.Equal("stop", Play(step, seconds: 0.1));
            Assert.False(_spin.HasState(state));
            Assert.Equal("pass", Play(step, seconds: 0.1));
        }
    }

    /// <summary>The cells burn when the whole window has been searched, and all become one symbol.</summary>
    [Theory]
    [InlineData(1, "AKQD", "play search fire stop")]
    [InlineData(0, "AKQD", "play fire stop")]
    [InlineData(0, "AKQ", "play fire stop")]
    public void Chosen_cells_take_on_one_face(int hint, string strip, string told)
    {
        // The third strip has no D on it, and the cells must become D all the same: the outcome
        // comes from the script and not from the faces that roll past.
        var (ranks, dragon) = (WinStage.Ranks(strip), WinStage.Ranks("D")[0]);
        var faces = _stage.Show.Add(
            new ChangeFaceDataPlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _SingleRollImage = [.. ranks.Select(static rank => new ChangeFaceImage(rank, Look.Mystery))],
            }
        );
        faces._onPlay.To(_ => _heard.Add("play"));
        faces._onPlayViewEffect.To(() => _heard.Add("search"));
        faces._onPlayFire.To(() => _heard.Add("fire"));
        faces._OnStop.To(_ => _heard.Add("stop"));
        int[] cells = [7, 9];
        // The strips set out from what lies there.
        faces._MusicAnimator.To(
            (_, way) =>
            {
                // The faces are compared when the strips start. Cells 7 and 9 both hold K, which
                // has index 1 on each of the strips used.
                if (way > 0)
                    Assert.Equal(
                        cells.Select(cell => Array.IndexOf(ranks, SlotsMachine.Instance.SymbolAt(cell).Rank)),
                        _stage.Window.Show.EffectRoot.FindAll<SmallReel>().Select(static strip => strip.GetWindowSymbols()[0])
                    );
            }
        );
        _spin.SCRIPT_DATA_ST =
        [
            new()
            {
                // Symbols are given for the whole window, but the scheme marks cells 7 and 9 as
                // the ones to change.
                scheme = [.. Enumerable.Range(0, 15).Select(cell => cells.Contains(cell) ? Scheme.Symbol_Change : 0)],
                symbol = [.. Enumerable.Repeat(RandEngineProxy.Instance.NumberOf(dragon), 15)],
                sp = new() { ["hint"] = hint },
            },
        ];
        Assert.Equal(told, Play(faces));
        Assert.All(cells, cell => Assert.Equal(dragon, SlotsMachine.Instance.SymbolAt(cell).Rank));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_strip_that_stops_on_any_other_face_has_nearly_brought_the_best(bool isTooFar)
    {
        var strip = _stage.Show.Child("Strip").At(0, 0, 80, 80).Add(new SmallReel { Face = static _ => Look.Mystery, Faces = 9 });
        // The strip has to be rolling before it is told where to stop.
        strip.StartSpin();
        _stage.Stage.Run(1);
        ChangeFaceDataPlayer.SetWinItemNotGold([strip], isTooFar, 2);
        _stage.Stage.Run(2);
        // It stops on face 2, and face 0, the best, lies just beside the window: above when it
        // went too far, below when it fell short.
        Assert.Equal((2, 0), (strip.GetWindowSymbols()[0], isTooFar ? strip.TopSymbol : strip.BottonSymbol));
    }

    /// <summary>A given symbol counts on each line wherever it lies, and wild ones don't stand for it.</summary>
    [Theory]
    [InlineData("DDD DDD AKQ KWJ HLP", "D", "")]
    [InlineData("ADA KKK ADA WWW ADA", "D", "3")]
    [InlineData("DDD DDD DDD DDD DDD", "D", "whole")]
    [InlineData("WDD DWD DDD DDD DDW", "D", "whole")]
    public void A_window_that_was_told_without_its_prizes_is_priced_by_the_sheet(string window, string given, string won)
    {
        // In the second window D lies on the middle of reels 1, 3 and 5 and counts as three,
        // although K and W lie between. Were the W to stand for it, there would be four.
        _spin.GiveSymbolData = new(WinStage.Ranks(given)[0], WinStage.Ranks(window));
        (_spin.LinePayResults, _spin.KindOfKindResult) = ([], default);
        // The lines and the whole-window prize were emptied above, so whatever is found below was
        // worked out by the table.
        _spin.SCRIPT_DATA_ST = [new() { scheme = [Scheme.Symbol_Expand], symbol = new int[15] }];
        var table = _stage.Show.Add(new GiveSymbolPayTable());
        table._OnResponse.To(_ => _heard.Add("priced"));
        table.GenerateWindowPrizes(_spin);
        _stage.Stage.Run(0.1);
        Assert.Equal(["priced"], _heard);
        // A prize for the whole window goes before lines. Otherwise the different line lengths are
        // joined, so "3" means that the winning lines are all of length three.
        Assert.Equal(
            won,
            _spin.KindOfKindResult.IsWon
                ? "whole"
                : string.Join(' ', _spin.LinePayResults.Select(static line => line.LineCountType).Distinct())
        );
        Assert.All(_spin.LinePayResults, static line => Assert.True(line.Prize > 0));
    }

    /// <summary>A whole window has the sound of its symbol, of its lines or of its size; one of several symbols that of the best line.</summary>
    [Theory]
    [InlineData(WinPlayType.WinBet, 3, "all")]
    [InlineData(WinPlayType.SymbolRank, 5, "")] // another symbol's window has no sound of its own
    [InlineData(WinPlayType.SymbolRank, Zelk.Sheets.SlotFamily.First, "dragon")]
    [InlineData(WinPlayType.WinCount, 3, "five")] // on all reels
    public void A_whole_window_dances_to_a_sound_too(WinPlayType type, int kind, string heard)
    {
        // The win of 300 is three bets and falls short of the clip for 9, so the first case gets
        // the default clip. A symbol without a clip stays silent instead, with no default in its
        // place.
        var dance = _stage.Show.Add(
            new global::WinPlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _WinPlayType = type,
                _WinBetAudios = [new(9, Clip("huge"))],
                _SymbolAudios = [new(WinStage.Ranks("D")[0], Clip("dragon")), new(0, Clip("three"), 3), new(0, Clip("five"), 5)],
                _DefaultAudioClip = Clip("all"),
            }
        );
        dance._OnAudio.To(clip => _heard.Add(clip.Name));
        (_spin.ServerTotalScore, _spin.KindOfKindResult) = (300, new() { KindID = kind, Prize = 300 });
        Assert.Equal(heard, Play(dance));
    }

    /// <summary>Single lines are not shown to him, and a window is soon over.</summary>
    [Theory, InlineData(0, ""), InlineData(3, "dances")]
    public void A_window_of_a_given_symbol_dances_for_whoever_hurries(int kind, string seen)
    {
        var root = _stage.Window.Show.EffectRoot;
        var dance = _stage.Show.Add(new GiveSymbolWinPlayer { _EffectRoot = root });
        dance._OnStop.To(_ => _heard.Add("stop"));
        _spin.KindOfKindResult = kind > 0 ? new() { KindID = kind, Prize = 300 } : default;
        Play(dance, hurries: true, seconds: 0.4);
        // At 0.4 seconds a whole window is still in motion, while single lines have started no
        // effect that is playing.
        Assert.Equal(seen, root.FindAll<AnimationEffect>().Exists(static effect => effect.Status == EffectStatus.Play) ? "dances" : "");
        _stage.Stage.Run(0.4);
        // The end must come exactly once, whether there was a dance or not.
        Assert.Equal("stop", Assert.Single(_heard));
    }

    /// <summary>Lines that are too short, or whose symbol is silent, leave the word to the scatters.</summary>
    [Theory, InlineData(4, 2, "scatters"), InlineData(3, 2, "scatters"), InlineData(3, 3, "all")]
    public void Scatters_speak_where_no_line_does(int fewest, int scatters, string heard)
    {
        // The lines are three long. A minimum of 4 rules them out; a minimum of 3 lets them in,
        // but their symbols have no clip. The scatter clip is for a count of 2, so three scatters
        // fall back to the default.
        var dance = _stage.Show.Add(
            new global::WinPlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _theSmallestPrizeCount = fewest,
                _SymbolAudios = [new(SlotModule_SymbolRank.ScatterA, Clip("scatters"), 2)],
                _DefaultAudioClip = Clip("all"),
            }
        );
        dance._OnAudio.To(clip => _heard.Add(clip.Name));
        _spin.FeatureGameResult =
        [
            new()
            {
                Position = [.. Enumerable.Range(7, scatters)],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = 200,
            },
        ];
        Assert.Equal(heard, Play(dance));
    }

    /// <summary>
    /// The tests compare names, so the clip makes no sound, and its 0.1 second keeps any wait for
    /// it short.
    /// </summary>
    static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });

    /// <summary>The dance is seen to its end, and no longer.</summary>
    [Fact]
    public void Whoever_has_seen_enough_of_a_win_sees_nothing_linger()
    {
        var root = _stage.Window.Show.EffectRoot;
        var dance = _stage.Show.Add(new AllWaysWinPlayer { _EffectRoot = root, _effectDelayTime = 3 });
        Assert.Empty(Play(dance, seconds: 0.1));
        dance.StopAllEffect();
        var effects = root.FindAll<AnimationEffect>().FindAll(static effect => effect.Status == EffectStatus.Play);
        Assert.NotEmpty(effects);
        // The effects may finish their movement, but the three seconds of delay set above are
        // dropped, or the win would linger after the player has moved on.
        Assert.All(effects, static effect => Assert.Equal(0, effect.DelaySecend));
    }

    [Theory]
    [InlineData(WinPlayType.WinBet, "large")]
    [InlineData(WinPlayType.SymbolRank, "dragon")]
    [InlineData(WinPlayType.WinCount, "three")]
    public void A_whole_win_sounds_by_its_size_its_best_symbol_or_its_length(WinPlayType type, string heard)
    {
        // 300 is three bets, which reaches the clip for 2 but not the one for 9. The other two
        // cases go by the dragon and by the length of three.
        var dance = _stage.Show.Add(
            new global::WinPlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _WinPlayType = type,
                NeedWaitOther = true,
                _WinBetAudios = [new(0, Clip("small")), new(2, Clip("large")), new(9, Clip("huge"))],
                _SymbolAudios = [new(WinStage.Ranks("D")[0], Clip("dragon")), new(0, Clip("three"), 3)],
            }
        );
        dance._OnAudio.To(clip => _heard.Add(clip.Name));
        dance._OnStop.To(_ => _heard.Add("stop"));
        _spin.ServerTotalScore = 300;
        // Single lines are left out for whoever hurries, so the step ends without a sound even
        // though NeedWaitOther is set.
        Assert.Equal("stop", Play(dance, hurries: true));
        _spin.KindOfKindResult = new() { KindID = 3, Prize = 300 };
        Assert.DoesNotContain("stop", Play(dance, hurries: true)); // a whole window dances all the same
        _spin.KindOfKindResult = default;
        _spin.FeatureGameResult =
        [
            new()
            {
                Position = [12],
                LineSymbolRanks = WinStage.Ranks("H"), // not the first kind of scatters
                Prize = 200,
            },
        ];
        var cells = new HashSet<int>();
        dance._OnPlayEffectIndex.To(cell => cells.Add(cell));
        Assert.Equal(heard, Play(dance));
        // The set drops repeats: cells 3 and 6 belong to both lines, and 12 is the scatter, so
        // five different cells have danced.
        Assert.Equal([0, 1, 3, 6, 12], cells.Order());
        // Until now the step was held open for another one, which is why no stop was heard above.
        // Clearing the flag lets it end.
        dance.NeedWaitOther = false;
        _stage.Stage.Run(0.1);
        Assert.Equal("stop", _heard[^1]);
    }
}
