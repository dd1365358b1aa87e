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
        doors.GoToScene();
        Assert.Equal("", opened);
        doors.TestFeatureBounsID();
        doors.GoToScene();
        Assert.Equal(("film", 4), (opened, game.SlotModule_Response!.FeatureGameResult[0].FeatureID));
    }

    [Fact]
    public void Only_cells_that_are_not_held_turn_and_are_stopped()
    {
        var (spin, stop) = (_stage.Show.Add(new Sunolet_BonusGameSpinPlayer()), _stage.Show.Add(new Sunolet_BonusGameSpinStopPlayer()));
        var (started, stopped, isOver) = (new List<int>(), new List<int>(), false);
        stop._SpinPlayer = spin;
        spin._OutReelStartSpin.Add(started.Add);
        spin._OnReelStop.To(stop.Play);
        spin._OnStop.Add(_ => isOver = true);
        stop._ReelStop.Add(stopped.Add);
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = reel.FrontSymbols;
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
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
        Assert.Equal([0, 2], stopped);
    }

    [Fact]
    public void An_effect_of_the_parlour_needs_to_be_known()
    {
        Assert.Null(Nepolar_CrownWinEffectPlayer.SpownEffect("unknown", _stage.Show));
        Assert.NotNull(Nepolar_CrownWinEffectPlayer.SpownEffect(Effects.Sparkle, _stage.Show));
    }

    [Fact]
    public void Single_things_say_when_they_are_done()
    {
        var (master, sign, heard) = (
            _stage.Show.Add(new BexoltGiveWildPlayer { EffectName = [Effects.Sparkle], _EffectRoot = _stage.Show }),
            new Lumo38JackpotItem(),
            new List<string>()
        );
        master._OnPlayWildAudio.Add(() => heard.Add("master"));
        sign._OnScore.Add(() => heard.Add("sign"));
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = [Scheme.Wild_Rand, .. new Scheme[14]] }];
        master.Play(_stage.Response);
        _stage.Stage.Run(5);
        sign.PlayScore();
        Assert.Equal(["master", "sign"], heard);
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
        Assert.Equal([27, 27.5, 2], told);
    }

    [Fact]
    public void A_cell_is_counted_by_reels_or_by_rows()
    {
        Assert.Equal(6, Olvatrix_MonoSingletonGameData.SymbolOrderVerticalToHorizontal(4));
        Assert.Equal(4, Olvatrix_MonoSingletonGameData.SymbolOrderHorizontalToVertical(6));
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
        engine.Engine["Rand_InitRandomEngine"] = static _ => """{"prize_toint":1,"max_line_num":20,"reel_data_mg":[[[3,4]]]}""";
        SlotsMachine.Instance._BackendType = BackendType.Dll;
        var heard = 0;
        var lines = _stage.Show.Add(new Hulmaze_CustomizedRandEngine { _betLines = [5, 10] });
        lines._OnInit.Add(_ => heard++);
        lines.InitRandEngine(1);
        Assert.Equal((1, 1, 10), (heard, engine.RandomEngine.prize_toint, engine.RandomEngine.max_line_num));
        Assert.Equal([3, 4], engine.RandomEngine.reel_data_mg[0][0]);
    }
}
