/*
 * Tries single parts of a slot machine on a test stage: strips, measures, server replies, bet
 * halls, automatic spins, level-ups and lines. Many tests attach handlers that write into a list
 * called heard and then compare the whole list, so a wrong order, a repeat or an unexpected event
 * fails as surely as a missing one. Parts reached through a static Instance depend on what the
 * stage has set up, so the stage and its proxies come first, and each test disposes its stage at
 * the end.
 */
using SkiaSharp;
using Zelk.Engine;
using Zelk.Sheets;
using static SlotModule.SlotModule_SymbolRank;

namespace SlotModule.Tests;

/// <summary>Parts of a machine that work by themselves.</summary>
public sealed class MachinePartsTests
{
    /// <summary>Strips without wild symbols keep all others; what has no look is reported with its place.</summary>
    [Fact]
    public void Strips_can_be_looked_through_and_changed()
    {
        using var stage = new Stage();
        // Only the keys matter here: King and Jack count as having a look although their values
        // are null.
        var machine = new SlotModule_SlotsMachineParameter
        {
            SymbolIdentities = new() { [King] = null!, [Jack] = null! },
            SlotModule_MainGame_ReelRankInfos = [new(new SlotModule_ReelRankMode(King, WildAll), new SlotModule_ReelRankMode(WildAll2))],
        };
        stage.Show(_ => machine.RemoveAllWild());
        // Jack stands where WildAll was, so the strip keeps its length, and WildAll2 is left
        // alone.
        Assert.Equal(
            [King, Jack, WildAll2],
            machine.SlotModule_MainGame_ReelRankInfos[0]._SlotModule_ReelRankMode.SelectMany(static mode => mode.SymbolAndAttachementRanks)
        );
        machine.CheckAllReelRankInfos();
        // WildAll2 has no key in SymbolIdentities. Mode and position count from zero, so it is the
        // first symbol of the second mode. The closing message arrives in the same list of errors.
        Assert.Equal(["檢查彩帶 Error Rank = 4210686, MainGame彩帶RankIndex : 0, Mode : 1 , Position : 0 ", "檢查彩帶完成"], stage.Errors);
    }

    [Fact]
    public void Whoever_asks_for_a_machine_s_measures_hears_the_same()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (asset, spin) = (SlotsMachine.Instance.SlotModule_SlotMachineParameter, stage.AddSpin());
        Assert.Equal((WinStage.Sheet.GameId, WinStage.Sheet.IsOnIslands), (asset.GameId, asset.IslandGame));
        // Five groups of three letters make five reels of three symbols, and the machine's asset
        // and the spin must give the same numbers.
        Assert.Equal((5, 3, 3, 5), (asset.ReelCount, asset.ReelSymbolCount, asset.WindowRowCount, asset.WindowColumnCount));
        Assert.Equal((5, 3, 3, 5), (spin.ReelCount, spin.ReelSymbolCount, spin.WindowRowCount, spin.WindowColumnCount));
        var symbols = RandEngineProxy.Instance.SymbolRankParameter;
        // The key string, read as a number, must lead back to the same rank.
        Assert.All(symbols.ServerSymbolRank, symbol => Assert.Equal(symbol.Rank, symbols[int.Parse(symbol.KeyString)]));
    }

    /// <summary>What fills a list up is dropped from some and kept in others, and everybody hears of a result in the same order.</summary>
    [Fact]
    public void A_result_is_told_piece_by_piece()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (engine, heard) = (RandEngineProxy.Instance, new List<string>());
        foreach (
            var (name, told) in (ReadOnlySpan<(string, IntArrEvent)>)
                [("index", engine.OnReelIndex), ("stop", engine.OnReelStopPos), ("top", engine.OnFinalTopSymbol)]
        )
            told.Add(numbers => heard.Add($"{name} {string.Join(' ', numbers)}"));
        engine.OnScriptDataST.Add(scripts => heard.Add($"{scripts.Length} script"));
        // Eight characters are enough to show that the result is told wrapped in "reel", a key
        // that the map below does not have.
        engine.OnGameRawData.Add(text => heard.Add(text[..8]));
        engine.SetMainGameResult(
            JsonText.ReadMap(
                """{"index":[0,255],"stop_pos":[3,255],"symbol_top":[4],"script":[{"scheme":[64],"symbol":[3,4,5,6,7,3,4,5,6,7,3,4,5,6,7]}]}"""
            )!
        );
        // 255 is dropped from the index but kept among the stops, and the script is told before
        // the top symbols.
        Assert.Equal(["index 0", "stop 3 255", "1 script", "top 4", "{\"reel\":"], heard);
        Dictionary<string, object?> free = JsonText.ReadMap(
            """{"stop_pos":[3,255,7],"script":[{"scheme":[64],"symbol":[3,4,5,6,7,3,4,5,6,7,3,4,5,6,7]}]}"""
        )!;
        // In a free game 255 is dropped from the stops too, even from the middle.
        Assert.Equal([3, 7], engine.SetFreeGameResult(free).stop_pos);
        // So no place of a strip may be that number.
        Assert.All(SlotSheets.All.SelectMany(static sheet => sheet.Strips.Concat(sheet.FreeStrips)), static strip =>
            Assert.True(strip.Length < 255)
        );
    }

    /// <summary>In a bonus game the reels' place holds a round of it.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, "window")]
    [InlineData(SlotType.FreeGame, "window")]
    [InlineData(SlotType.BonusGame, "round 7")]
    [InlineData(SlotType.None, "")]
    public void A_reply_is_read_as_the_game_that_is_played(SlotType game, string expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (engine, heard) = (RandEngineProxy.Instance, new List<string>());
        engine.GameSlotType = game;
        engine.OnScriptDataST.Add(_ => heard.Add("window"));
        engine.OnChooseData.Add(round => heard.Add($"round {round.Id}"));
        // The same reply has both an id and a script, so the game type alone decides how it is
        // read.
        var spin = JsonText.ReadMap("""{"reel":{"id":7,"script":[{"scheme":[64],"symbol":[3,4,5,6,7,3,4,5,6,7,3,4,5,6,7]}]}}""")!;
        // A bonus round is told through OnChooseData, but the call still returns null, as it does
        // for None.
        Assert.Equal(expected == "window", ServerSlotsMachineBackend.SetSpinAPI(spin) is not null);
        Assert.Null(ServerSlotsMachineBackend.SetSpinAPI([]));
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_column_is_known_also_where_each_cell_turns_by_itself()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", WinStage.Sheet with { HasCellReels = true });
        stage.Show.Add(new GameProxy { GameId = "" }).SlotModule_Response = stage.Response;
        // Columns count from zero, so 2 is the third group, LLL.
        Assert.Equal(WinStage.Ranks("LLL"), SlotsMachine.Instance.GetRowSymbolsRank(2));
    }

    [Fact]
    public void A_bet_s_frame_opens_to_another_hall_and_closes_with_the_choice()
    {
        using var stage = new Stage();
        var (frame, heard) = (new MainGameControl { MainBet = ["100", "1,000"] }, new List<string>());
        stage.Show(scene =>
        {
            frame.FrameText = scene.Child("Text").Write("", Styles.Text);
            frame.BetFrameAlpha = [scene.Child("Frame").Add(new Image())];
            scene.Add(frame);
        });
        frame._OpenBetChoose.Add(() => heard.Add("open"));
        frame._CloseBetChoose.Add(() => heard.Add("closed"));
        frame.MainBetLevelEvent.Add(level => heard.Add($"hall {level}"));
        frame.OpenBetChoose();
        // The second call finds the frame open and is not told again.
        frame.OpenBetChoose();
        // Level 0 has its text shown, but neither a hall nor a closing is told; level 1 below
        // tells both, the hall first.
        frame.BetLevel = 0;
        stage.Run(0.2);
        Assert.Equal("100", frame.FrameText!.Text);
        frame.BetLevel = 1;
        stage.Run(0.2);
        Assert.Equal(["open", "hall 1", "closed"], heard);
        Assert.Equal("1,000", frame.FrameText.Text);
        frame.ButtonActive(false);
        Assert.Equal(new SKColor(255, 255, 225, 128), frame.BetFrameAlpha[0].Color);
    }

    [Fact]
    public void The_hall_of_a_machine_can_be_changed_there()
    {
        using var stage = new Stage();
        var (bets, heard) = (
            new BetLevelControl
            {
                MaxBetButton = new(),
                PlusButton = new(),
                MinusButton = new(),
            },
            new List<string>()
        );
        var halls = new BetLevelManager { Types = ["first", "second"], Control = bets };
        bets.OnBetLevel.Add(hall => heard.Add($"hall {hall}"));
        bets.OnBet.Add(bet => heard.Add($"bet {bet}"));
        halls.OnText.Add(heard.Add);
        halls.OnOpen.Add(isOpen => heard.Add($"{isOpen}"));
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
            // One row for each hall: the first has two bets, the second only one.
            scene
                .Add(new PayTableProducer())
                .SetData([
                    [100, 200],
                    [5000],
                ]);
            foreach (var button in (Button[])[bets.PlusButton, bets.MinusButton])
                scene.Child("Button").Add(button);
            scene.Add(halls);
        });
        halls.OpenBetPanel();
        halls.ChangeBetType(1);
        // Choosing a hall closes the panel first, then tells the name, the hall and its bet. The
        // bet comes twice, so a listener must bear a repeat.
        Assert.Equal(["first", "True", "False", "second", "hall 1", "bet 5000", "bet 5000"], heard);
        // There is no hall 7, so the control and the player both stay at 1.
        bets.ChangeMainBet(7);
        Assert.Equal((1, 1), (bets.BetLevel, PlayerProxy.Instance.BetLevel));
        heard.Clear();
        bets.BetLevel = 0;
        // BetLevel picks the hall, while BetLevelUp moves one bet along inside it, from 100 to
        // 200.
        bets.BetLevelUp();
        Assert.Equal(["hall 0", "bet 100", "bet 200"], heard);
    }

    /// <summary>Three choices of a thousand spins each; none ends the run.</summary>
    [Fact]
    public void The_old_auto_button_counts_a_thousand_spins()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new PlayerProxy());
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        stage.Show.Add(new AutoSpiner());
        var text = stage.Show.Child("Text").Write("", Styles.Text);
        var auto = stage.Show.Add(
            new AutoButton { ButtonSwitcher = stage.Show.Add(new SpinButton { State = SpinButton.Spin }), ButtonText = text }
        );
        stage.Stage.Step();
        var (started, stopped) = (0, 0);
        auto.onStart.Add(() => started++);
        auto.onAutoStop.Add(() => stopped++);
        auto.DropIndex = 2;
        auto.SetAuto();
        // SetAuto and PlayAuto together use up two spins, 1000 - 2 = 998, with two starts told.
        auto.PlayAuto();
        Assert.Equal(("AUTO2", 998, 2, 0), (text.Text, GameProxy.Instance.AutoCurrentCount, started, stopped));
        // Choosing 0 during a run ends it: the count goes to 0 and one stop is told, with no
        // further start.
        auto.DropIndex = 0;
        auto.SetAuto();
        Assert.Equal(("AUTO", 0, 2, 1), (text.Text, GameProxy.Instance.AutoCurrentCount, started, stopped));

        // What is left of a run that nobody has chosen here.
        auto.onAuto1.Add(() => Assert.Fail("none of the three was chosen"));
        // DropIndex is still 0, so the count set here goes from 5 to 4 without a choice being
        // told.
        GameProxy.Instance.AutoCurrentCount = 5;
        auto.PlayAuto();
        Assert.Equal(4, GameProxy.Instance.AutoCurrentCount);
    }

    /// <summary>A level is told when a reply says it, unless it is to wait for the end of the spin. The next one is told at once again.</summary>
    [Fact]
    public void A_new_level_waits_only_for_the_spin_that_has_brought_it()
    {
        using var stage = new Stage();
        var (platform, heard) = (new ServerPlatformBackend { MarqueeRpcRequester = null! }, new List<string>());
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(platform);
        });
        platform.OnLevelUp.Add((level, _) => heard.Add($"level {level}"));
        platform.OnExpAddPlay.Add(exp => heard.Add($"exp {exp}"));
        // The level is held back and only the experience told; CheckPlayLvEffect then releases it.
        platform.SetPlayerResultWithoutPlayLvEffect(Reply(8));
        Assert.Equal(["exp 8"], heard);
        platform.CheckPlayLvEffect();
        platform.SetPlayerResult(Reply(9));
        Assert.Equal(["exp 8", "level 8", "exp 9", "level 9"], heard);
        // Credits add up, 2.5 + 3.5 = 6, and the 5 chips sent with each level are not among them.
        platform.UpdateCredit(2.5);
        platform.UpdateCredit(3.5);
        Assert.Equal(6, platform.Chip);

        // Level and experience get the same number. The spaces between the closing braces are
        // needed, since in a $$ string two in a row end an interpolation.
        static Dictionary<string, object?> Reply(int level) =>
            JsonText.ReadMap($$"""{"playerData":{"lv":{{level}},"lvExp":{{level}},"lvUpgrade":{"chip":5} } }""")!;
    }

    /// <summary>Rows are counted from the top of the window, and cells reel by reel.</summary>
    [Fact]
    public void A_line_s_drawing_knows_its_cells()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var line = stage.Window.Lines[3].Get<Line>()!;
        Assert.Equal("01210", WinStage.Sheet.Lines[line.Index]);
        // With three rows a cell is reel * 3 + row, so 01210 gives 0, 3 + 1 = 4, 6 + 2 = 8, 9 + 1
        // = 10 and 12 + 0 = 12.
        Assert.Equal(new[] { 0, 4, 8, 10, 12 }.Select(SlotsMachine.Instance.SymbolAt), line.Symbols);
    }
}
