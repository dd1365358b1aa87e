/*
 * Calls players and controls of single titles directly and checks what they announce. A test
 * typically adds a component to the show, listens to its events, fills the shared response by
 * hand, starts the component and lets the simulated clock run. What was heard is compared as a
 * whole, so an event that is missing, doubled or out of order fails. Cells are numbered reel by
 * reel, three to a reel: cell 7 is the middle one of the third reel. Some tests also set
 * singletons such as SlotsMachine.Instance or PayTable.Instance, so the stage has to stand before
 * they are touched.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>Small things of single titles that their scenes seldom need, or never.</summary>
public sealed class TitleRuleTests : IDisposable
{
    readonly WinStage _stage = new("DDD AKQ KWJ HLP AKQ");

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_chosen_door_leads_to_its_own_game()
    {
        var game = _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = _stage.Response });
        PayTable.Instance.SlotModule_FeatureGameSceneTable = [new(2, "prints"), new(4, "film")];
        var (doors, opened) = (_stage.Show.Add(new Wenkiro_BonusSelectGame { BonusID = 2 }), "");
        doors._GoToFeatureScene.Add(name => opened += name);
        // Called too early, before a feature has been chosen, this must open nothing.
        doors.GoToScene();
        Assert.Equal("", opened);
        // From here on a scene is known. BonusID 2 is not the number of the feature: what opens is
        // "film" with the number 4, and not "prints", which has the 2.
        doors.TestFeatureBounsID();
        doors.GoToScene();
        Assert.Equal(("film", 4), (opened, game.SlotModule_Response!.FeatureGameResult[0].FeatureID));
    }

    [Fact]
    public void Only_cells_that_are_not_held_turn_and_are_stopped()
    {
        var (spin, stop) = (_stage.Show.Add(new Sunolet_BonusGameSpinPlayer()), _stage.Show.Add(new Sunolet_BonusGameSpinStopPlayer()));
        var (started, stopped, isOver) = (new List<int>(), new List<int>(), false);
        // The two players depend on each other: the spin says through _OnReelStop that reels may
        // stop, and the stop player then stops them. Without this wiring nothing here would call
        // stop.Play.
        stop._SpinPlayer = spin;
        spin._OutReelStartSpin.Add(started.Add);
        spin._OnReelStop.To(stop.Play);
        spin._OnStop.Add(_ => isOver = true);
        stop._ReelStop.Add(stopped.Add);
        // Gives the reels something to end on, namely what they show already.
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = reel.FrontSymbols;
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // Reels 0 and 2 roll with all their cells. These carry Score as well, so Score by
                // itself is not what tells a held cell: the missing StartRoll is.
                symbol = new int[15],
                scheme =
                [
                    .. Enumerable.Range(0, 15).Select(static cell => cell / 3 is 0 or 2 ? Scheme.StartRoll | Scheme.Score : Scheme.Score),
                ],
            },
        ];
        spin.Play(_stage.Response);
        _stage.Stage.Run(5);
        Assert.True(isOver);
        Assert.Equal([0, 2], started);
        // The stop player must leave out the held reels too, and not just the one that starts
        // them.
        Assert.Equal([0, 2], stopped);
    }

    [Fact]
    public void An_effect_needs_to_be_known()
    {
        // An unknown name gives null and no exception, so callers have to check the result.
        Assert.Null(Nepolar_CrownWinEffectPlayer.SpownEffect("unknown", _stage.Show));
        Assert.NotNull(Nepolar_CrownWinEffectPlayer.SpownEffect(Effects.Sparkle, _stage.Show));
        // The painters' own names can stay empty, since SpownEffect is given the name to look for.
        var painters = new Vompe_GiveWildHorizontal { ManEffectName = "", WomanEffectName = "" };
        Assert.Null(painters.SpownEffect("unknown", _stage.Show));
        Assert.NotNull(painters.SpownEffect(Effects.Sparkle, _stage.Show));
    }

    /// <summary>Whose a row is, the cell right of its first one says.</summary>
    [Fact]
    public void Painters_begin_where_their_rows_are_marked()
    {
        var painters = new Vompe_GiveWildHorizontal { ManEffectName = "short", WomanEffectName = "tall" };
        var symbols = new int[15];
        // Cell 10 lies right of cell 7, where the middle row begins, and so gives that row to the
        // tall one. The bottom row begins at cell 2; cell 5 beside it holds 0, so it falls to the
        // short one.
        symbols[10] = Zelk.Sheets.VompeSheet.Tall;
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbols,
                scheme = [.. Enumerable.Range(0, 15).Select(c => c is 2 or 7 or 10 or 13 ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        painters.CheckHorizontalEffect(_stage.Response);
        // The second call must begin with empty lists, or the rows would stand in them twice.
        painters.CheckHorizontalEffect(_stage.Response);
        // The four lists run in parallel. Entry 0 is row 1, which starts on reel 2 and has three
        // wilds (cells 7, 10, 13); entry 1 is row 2, which starts on reel 0 and has one (cell 2).
        Assert.Equal([1, 2], painters.RowEffectList);
        Assert.Equal([2, 0], painters.RowEffectStartSymbolList);
        Assert.Equal([3, 1], painters.RowEffectWildNumList);
        Assert.Equal(["tall", "short"], painters.RowEffectNameList);
        // Looking for the rows fills the lists but doesn't start an effect yet.
        Assert.Empty(painters.RowEffect);
    }

    [Fact]
    public void Single_things_say_when_they_are_done()
    {
        var (master, sign, heard) = (
            _stage.Show.Add(
                new BexoltGiveWildPlayer
                {
                    DelayPlay = 0,
                    DelayTime = 0,
                    Scheme = Scheme.Wild_Rand,
                    Post = new(_stage.Show, _stage.Show),
                    EffectName = [Effects.Sparkle],
                    _EffectRoot = _stage.Show,
                }
            ),
            new Lumo38JackpotItem(),
            new List<string>()
        );
        // Gives the master a blow of one second, which is well over within the 5 s that follow.
        AddEffects((BexoltPost.Punch, 1));
        master._OnPlayWildAudio.Add(() => heard.Add("master"));
        sign._OnScore.Add(() => heard.Add("sign"));
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = [Scheme.Wild_Rand, .. new Scheme[14]] }];
        master.Play(_stage.Response);
        // The master gets time to finish before the sign is asked, so that the order of the list
        // is certain.
        _stage.Stage.Run(5);
        sign.PlayScore();
        var effect = _stage.Show.Add(new GameEffectPlayer { _EffectName = Effects.Sparkle });
        effect._OnStop.Add(() => heard.Add("effect"));
        effect.Play();
        _stage.Stage.Run(5);
        Assert.Equal(["master", "sign", "effect"], heard);
    }

    /// <summary>Each plays so long, or until it is asked to end.</summary>
    void AddEffects(params (string Name, float Length)[] effects)
    {
        // The old pool has to go before Build makes another, and the clock runs on a little so
        // that the removal takes place first.
        EffectPool.Instance.Owner.Destroy();
        _stage.Stage.Run(0.1);
        Effects.Build(_stage.Show, new(160, 150), root =>
        {
            // An item plays its clip once and also listens for "Exit", which leads to the state
            // "Over". That is how a long effect can be cut short before its length has passed.
            foreach (var (name, length) in effects)
                Effects.Add(root, name, item =>
                    item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(length)).On("Exit", to: "Over"))
                );
        });
    }

    [Theory]
    [InlineData(true, "large begins, it moves, large is over")]
    [InlineData(false, "begins, small ones move, is over")]
    public void The_yard_shows_the_large_board_in_its_own_way(bool isLarge, string expected)
    {
        var (control, heard) = (_stage.Show.Add(new BexoltJackPotControl { CheckPlayAllSame = isLarge }), new List<string>());
        // Name is a new variable in each round of foreach, so each listener keeps its own word.
        foreach (
            var (told, name) in (ReadOnlySpan<(SlotModule_SlotsResponseEvent, string)>)
                [
                    (control._OnStart, "begins"),
                    (control._OnStop, "is over"),
                    (control._OnAllSameStart, "large begins"),
                    (control._OnAllSameStop, "large is over"),
                    (control._OnKindOfKindStart, "it moves"),
                    (control._OnKindOfKindStop, "small ones move"),
                ]
        )
            told.Add(_ => heard.Add(name));
        // The three calls follow the order of a show: beginning, movement, end. The control has to
        // pick the large or the small event at each of them, and a case fails if it raises both.
        control.Play(_stage.Response);
        control.KindOfKindPlay(_stage.Response);
        control.OnStop(_stage.Response);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>What the lines pay belongs to the whole window, and whoever shows that one hears of every response.</summary>
    [Theory]
    [InlineData(5, 150, 0)]
    [InlineData(0, 100, 2)]
    public void The_yard_counts_its_lines_into_a_whole_window(int kind, double prize, int lines)
    {
        var (score, told) = (_stage.Show.Add(new KindOfkindScore()), new List<SlotModule_SlotsResponse>());
        score._SlotModule_OnResponse.Add(told.Add);
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
        // The lines pay 20 and 30. With kind 5 they go into the prize, 100 + 20 + 30 = 150, and
        // the list is emptied, so that they are not paid twice; with kind 0 the prize stays 100
        // and both lines remain.
        _stage.Response.LinePayResults = [_stage.Line(20, 0, 3, 6), _stage.Line(30, 1, 4, 7)];
        score.Play(_stage.Response);
        // The response is passed on once in both cases, also where there is no whole window.
        Assert.Equal([_stage.Response], told);
        Assert.Equal((prize, lines), (_stage.Response.KindOfKindResult.Prize, _stage.Response.LinePayResults.Length));
    }

    /// <summary>The gates give way one after the other, and a breath that is told to end does so.</summary>
    [Theory]
    [InlineData(false, 9)]
    [InlineData(true, 2)]
    public void His_breath_reaches_one_cell_after_the_other(bool isEnded, double until)
    {
        // The breath lasts 8 s, far longer than the wait between the cells, so an early end can be
        // told from a natural one.
        AddEffects((BexoltPost.Qigong, 0.5f), ("Breath", 8));
        var (master, heard, end) = (
            _stage.Show.Add(
                new GiveScatterPlayer
                {
                    Scheme = Scheme.Symbol_Change,
                    Post = new(_stage.Show, _stage.Show),
                    EffectName = "Breath",
                    _EffectRoot = _stage.Show,
                    DelayTime = 0.5f,
                }
            ),
            new List<(int, double)>(),
            0.0
        );
        // The clock has already moved while the effects were built, so times are measured from
        // here.
        var start = World.Current.Clock.Now;
        master._OnHideOutFrame.Add(cell => heard.Add((cell, Math.Round(World.Current.Clock.Now - start, 1))));
        master._OnStop.Add(_ => end = World.Current.Clock.Now - start);
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell is 1 or 6 ? Scheme.Symbol_Change : 0)],
            },
        ];
        master.Play(_stage.Response);
        // Both cells have had their turn by now, at 0.5 s and 1 s, so what is heard of them is the
        // same whether the breath is ended or not.
        _stage.Stage.Run(1.9);
        if (isEnded)
            master.StopAllEffect();
        _stage.Stage.Run(9);
        Assert.Equal([(1, 0.5), (6, 1)], heard);
        // Left alone, the breath of 8 s puts the end near 9 s; told to end at 1.9 s, it is over
        // near 2 s. The tolerance of 0.6 s leaves room for the ways in and out.
        Assert.Equal(until, end, 0.6);
    }

    [Fact]
    public void A_digit_runs_until_somebody_knows_it()
    {
        var (digit, stood, passed) = (
            _stage.Show.Add(
                new DigitRun
                {
                    _waitLoop = true,
                    _runCount = 8,
                    _runDelay = 0.05f,
                }
            ),
            new List<int>(),
            0
        );
        digit._OnStop.Add(stood.Add);
        digit._OnDigit.Add(_ => passed++);
        digit.SetDigit(7);
        digit.Play();
        // Eight steps of 0.05 s take 0.4 s, so after 2 s a digit that didn't wait would have
        // stopped long ago.
        _stage.Stage.Run(2);
        Assert.Empty(stood);
        digit.EndWait();
        // Counts anew, so that the steps made while waiting are left out of the check below.
        passed = 0;
        _stage.Stage.Run(0.6);
        Assert.Equal([7], stood);
        // Once the wait is over the digit still makes its full run of 8 steps, 0.4 s, before it
        // stands on 7; the 0.6 s above leave room for that.
        Assert.Equal(8, passed);
    }

    /// <summary>The wins count as often as before, also for whoever comes back in the middle of the games.</summary>
    [Theory]
    [InlineData("{}", 3, "")]
    [InlineData("""{"reel":{}}""", 3, "")]
    [InlineData("""{"reel":{"script":[]}}""", 3, "0 back")]
    [InlineData("""{"reel":{"script":[{}]}}""", 3, "-1 back")]
    [InlineData("""{"reel":{"script":[{"multi":2},{"multi":5}]}}""", 3, "5 back")]
    [InlineData("""{"reel":{"script":[{"multi":5}]}}""", 8, "")]
    public void What_was_turned_over_before_the_games_is_known_until_their_end(string lastRoll, int played, string expected)
    {
        // The last entry of the script decides, so 2 and then 5 gives 5. An empty script gives 0,
        // an entry without "multi" gives -1, and both still announce the return. Without a script
        // nothing is heard, nor when all 8 of 8 games have been played.
        var game = _stage.Show.Add(new GameProxy { GameId = "" });
        (game.FreeGameTotalCount, game.FreeGameCurrentCount) = (8, played);
        var (pick, heard) = (_stage.Show.Add(new ScoreTimesSelectPlayer { _scoreTimes = [2, 3, 5] }), new List<string>());
        pick._OnScoreTimes.Add(heard.Add);
        pick._ReconnectScoreExit.Add(() => heard.Add("back"));
        pick.ReconnectScoreExit(JsonText.ReadMap(lastRoll)!);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void Whole_chips_are_told_of_a_look_into_a_mirror()
    {
        _stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { TotalScore = 20, CurrentScore = 5.5 },
            }
        );
        var (pay, told) = (_stage.Show.Add(new Sandevo_BonusGamePayResultPlayer()), new List<double>());
        pay._OnWinPrize.Add(won => told.Add(won));
        pay._OnDoubleWinPrize.Add(told.Add);
        pay._OnStop.Add(bonus => told.Add(bonus.TotalScore));
        pay.WinAddToTotalWin(new() { TotalScore = 2 });
        // The total is 20 + 5.5 + 2 = 27.5. The first event gets it cut to whole chips, 27, where
        // rounding would give 28; the second gets it in full, and the last tells the 2 of the
        // bonus alone.
        Assert.Equal([27, 27.5, 2], told);
    }

    [Fact]
    public void A_cell_is_counted_by_reels_or_by_rows()
    {
        // With five reels of three cells, cell 4 counted by reels is reel 1, row 1. Counted by
        // rows that is 1 * 5 + 1 = 6, and the second call goes the same way back.
        Assert.Equal(6, Olvatrix_MonoSingletonGameData.SymbolOrderVerticalToHorizontal(4));
        Assert.Equal(4, Olvatrix_MonoSingletonGameData.SymbolOrderHorizontalToVertical(6));
    }

    /// <summary>At each point of a spin the works show something or say that they have nothing; who is waited for says himself that he has come.</summary>
    [Theory]
    [InlineData(0, 0, "turning, turned, nothing ends, counted, same, door")]
    [InlineData(2, 0, "turning, turned, belt ends, the belt of 3 goes, door")]
    [InlineData(3, 0, "turning, turned, laser ends, counted, door")]
    [InlineData(8, 0, "turning, turned, nothing ends, an attack of 15 bets, opens")]
    [InlineData(6, 8, "turning, turned, nothing ends, counted, he is in, door")]
    public void The_works_pass_what_they_have_nothing_to_show_for(int now, int next, string expected)
    {
        var (works, heard) = (_stage.Show.Add(new Krudo_SpController()), new List<string>());
        foreach (
            var (told, name) in (ReadOnlySpan<(SceneEvent, string)>)
                [
                    (works._OnSpinningPass, "turning"),
                    (works._OnAfterSpinPass, "turned"),
                    (works._OnBeforeCheckNextStatePass, "counted"),
                    (works._OnCheckNextStatePass, "same"),
                    (works._OnBreakPass, "nothing ends"),
                    (works._OnTosBreak, "belt ends"),
                    (works._OnLasBreak, "laser ends"),
                    (works._OnOpenDoor, "opens"),
                    (works._OnSpecialEffectPass, "door"),
                ]
        )
            told.Add(() => heard.Add(name));
        works._OnTosBeltOut.Add(times => heard.Add($"the belt of {times} goes"));
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = _stage.Response });
        works._OnAttackWinMulti.Add(bets => heard.Add($"an attack of {bets} bets"));
        // The prize of 750 at the bet of 50 set below makes the attack of 15 bets. The 3 in multi
        // is what the belt announces.
        Dictionary<string, object?> sp = new()
        {
            ["cur_state"] = now,
            ["next_state"] = next,
            ["attack_win"] = 750,
        };
        (_stage.Response.SCRIPT_DATA_ST, _stage.Response.Bet, _stage.Response.CurrentScore) = ([new() { multi = 3, sp = sp }], 50, 20);
        // SetData comes first because it brings the states that the later calls go by. Those then
        // follow the course of a spin, and each must raise an event of its own or a pass, so that
        // whoever waits for it can go on.
        works.SetData(_stage.Response);
        works.OnSpinningShow();
        works.AfterSpinShow();
        works.TosLasBreak();
        works.BeforeCheckNextStateShow();
        works.ShowAttackWin();
        // 20 + 750: the prize is added in all cases, also in those where no attack is announced.
        Assert.Equal(770, _stage.Response.CurrentScore);
        works.CheckNextState();
        // Where somebody is expected, "door" must hold back until InRobotDoor is set. A second
        // passes first, and "he is in" is noted before the flag, so a pass that came too soon
        // would stand before it in the list.
        if (works.CheckSpecialEffect() && next > 0)
        {
            _stage.Stage.Run(1);
            heard.Add("he is in");
            works.InRobotDoor = true;
            _stage.Stage.Run(0.1);
        }

        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>Strips are read from their end to their start, and begin anew where the server says that they end.</summary>
    [Theory]
    [InlineData(0, 9)]
    [InlineData(6, 5)]
    public void The_large_cup_reads_its_own_strip(int range, int next)
    {
        var ranks = WinStage.Ranks("AKQDHLPAKQ");
        // Nothing below refers to this player, yet it has to be in the show: the static call is
        // given numbers alone and no strip.
        _stage.Show.Add(
            new Nepolar_BigReelPlayer
            {
                _LoopDuration = 0,
                _SpinStopAfterDuration = 0,
                BigReelSlotMachineParameter = new() { SlotModule_MainGame_ReelRankInfos = [new(new SlotModule_ReelRankMode(ranks))] },
                BigSlotModule_Reel = new Nepolar_Reel { Ranks = ranks },
                OriginalSlotModule_Reel = SlotsMachine.Instance.SlotModule_Reels[0],
            }
        );
        // The call gives the symbol at the present place, 0, and the place that comes next. Going
        // back from 0 leads to the last of the ten, 9, or with a range of 6 to 5, the last place
        // within it.
        Assert.Equal(new SlotModule_ReelData(next, ranks[0]), Nepolar_Reel.CallGetNextRoll(0, 0, 0, range));
    }

    /// <summary>A window of dragons has drums of its own.</summary>
    [Theory]
    [InlineData(4, "dragons")]
    [InlineData(7, "any")]
    public void The_festival_says_which_drums_begin(int kind, string expected)
    {
        // Drums are listed for kind 4 alone, so kind 7 has to fall back on the event for any
        // window.
        var window = _stage.Show.Add(
            new SQNKindOfKindPayResultPlayer { Show = _stage.Window.Show, _MixerAudios = [new(4, new("drums", 1, static _ => { }))] }
        );
        var (banner, heard) = (
            _stage.Show.Add(new SQNKindOfKindEffectControl { _effectRoot = _stage.Show, SQNKindOfKindPayResultPlayer = window }),
            ""
        );
        window._OnAudio1.Add(() => heard += "any");
        window._OnAudio2.Add(() => heard += "dragons");
        SlotsMachine.Instance.Skip = true; // nobody waits for the swarm
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
        // The banner is what gets played, but the sounds are heard from the window that it was
        // given.
        banner.Play(_stage.Response);
        _stage.Stage.Run(1);
        Assert.Equal(expected, heard);
    }

    /// <summary>All cells catch fire, then glow together, and only then know what they become.</summary>
    [Fact]
    public void Ware_glows_before_it_cools_down()
    {
        _stage.Show.Add(new Selquin2GameData { Controller = null! });
        var (fire, heard) = (
            _stage.Show.Add(
                new Selquin2ChangePlayer
                {
                    Controller = null!,
                    _ChangeEffectData = [],
                    _BeforeLoopSeconds = 1,
                    HasOtherEffect = false,
                }
            ),
            new List<string>()
        );
        fire._OnPass.Add(_ => heard.Add("pass"));
        fire._OnChagneDragonStart.Add(() => heard.Add("fire"));
        fire._OnChagneDragonLoop.Add(() => heard.Add("glow"));
        fire._OnChange.Add(_ => heard.Add("ware"));
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = [Scheme.Symbol_Change, .. new Scheme[14]] }];
        fire.Play(_stage.Response); // too early for what changes with the second window
        // Points the player at the first script. The same response that was passed over a moment
        // ago must now set the cells on fire.
        fire._DllIndex = 0;
        fire.Play(_stage.Response);
        // Just short of _BeforeLoopSeconds, which is 1, so the glow must not have begun.
        _stage.Stage.Run(0.9);
        Assert.Equal(["pass", "fire"], heard);
        _stage.Stage.Run(2);
        // The change comes last: a listener that sets the new symbols on _OnChange can count on
        // the glow having begun.
        Assert.Equal(["pass", "fire", "glow", "ware"], heard);
    }

    /// <summary>The dancer's cells say when they change; a show that is broken off says nothing more.</summary>
    [Fact]
    public void Marked_cells_change_unless_they_are_stopped()
    {
        var (kisses, heard) = (
            _stage.Show.Add(
                new OstrevyPlusChangeScatterPlayer
                {
                    _EffectName = Effects.Sparkle,
                    _EffectRoot = _stage.Show,
                    HasOtherEffect = true,
                }
            ),
            new List<string>()
        );
        kisses._OnChangeList.Add(cells => heard.Add(string.Join(' ', cells)));
        kisses._OnChange.Add(_ => heard.Add("change"));
        kisses._OnStop.Add(_ => heard.Add("end"));
        var scheme = new Scheme[15];
        // Marks cells 2 and 7, which the list names together in one event as "2 7".
        scheme[2] = scheme[7] = Scheme.Symbol_Change;
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = WinStage.Numbers("DDD AKQ KWJ HLP AKQ"), scheme = scheme }];
        kisses.Play(_stage.Response);
        _stage.Stage.Run(1);
        // One second in, the cells have been named but haven't changed yet. Stopping both the show
        // and its other effects must keep back the change and the end, however long the clock runs
        // on.
        kisses.StopCoro();
        kisses.StopOtherEffect();
        _stage.Stage.Run(5);
        Assert.Equal(["2 7"], heard);
        kisses.Play(_stage.Response);
        // Stopping the other effects alone doesn't break off the show, so this time the change and
        // the end follow.
        kisses.StopOtherEffect();
        _stage.Stage.Run(5);
        Assert.Equal(["2 7", "2 7", "change", "end"], heard);
        Assert.NotNull(kisses.PlayEffect(SlotsMachine.Instance.SymbolAt(0).Owner));
    }

    /// <summary>The lines are the player's choice, whatever the engine says of itself.</summary>
    [Fact]
    public void An_engine_on_this_machine_tells_its_strips_for_the_chosen_lines()
    {
        _stage.Show.Add(new PlayerProxy());
        PayTable.Instance.SetData([
            [100, 200],
        ]);
        var engine = RandEngineProxy.Instance;
        // Puts a function with a fixed answer in the place of the engine's own, so the test knows
        // what comes back: 20 lines and one strip of 3 and 4.
        engine.Engine["Rand_InitRandomEngine"] = static _ => """{"prize_toint":1,"max_line_num":20,"reel_data_mg":[[[3,4]]]}""";
        SlotsMachine.Instance._BackendType = BackendType.Dll;
        var heard = 0;
        var lines = _stage.Show.Add(new Hulmaze_CustomizedRandEngine { _betLines = [5, 10] });
        lines._OnInit.Add(_ => heard++);
        lines.InitRandEngine(1);
        // The 10 comes from _betLines and replaces the 20 of the engine, while prize_toint is
        // taken over as it was told. The event must come once, after which the data can be read.
        Assert.Equal((1, 1, 10), (heard, engine.RandomEngine.prize_toint, engine.RandomEngine.max_line_num));
        Assert.Equal([3, 4], engine.RandomEngine.reel_data_mg[0][0]);
    }
}
