/*
 * Checks the source of results that asks an engine in place of a server. An engine is a dictionary
 * of named functions that take and give text, JSON for the most part: some tests write such
 * functions themselves to record the questions, and others take a title's rules from
 * SlotEngine.Of. Build sets up a scene in which SlotsMachine.Instance and RandEngineProxy.Instance
 * work with the engine, so it has to run before a test uses those shared instances. Ask needs no
 * scene: it puts a question straight to an engine, which remembers what it has played from one
 * question to the next.
 */
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;
using static SlotModule.SlotModule_SymbolRank;

namespace SlotModule.Tests;

/// <summary>Results that come from this machine and not from the server.</summary>
public sealed class LocalResultTests
{
    [Fact]
    public void An_engine_hears_of_the_bet_of_what_was_ordered_and_of_what_a_title_adds()
    {
        var asked = new List<(string Function, Dictionary<string, object?> Input)>();
        using var stage = new Stage();
        var dll = Build(
            stage,
            new()
            {
                ["Rand_InitRandomEngine"] = static _ => """{"prize_toint":1,"max_line_num":20}""",
                ["Rand_GetMainGameResult"] = question => Note("get", question),
                ["Rand_CheckMainGameResult"] = question => Note("check", question),
            }
        );
        // The bet_rate given here does not reach the engine, which hears 1 all the same, while a
        // key that the proxy does not set itself, such as extra, goes through unchanged.
        RandEngineProxy.Instance.CustomizedInputs = new() { ["bet_rate"] = 2, ["extra"] = 7 };
        dll.CallDll(200);
        (dll.OpenTestMode, dll._ResetTestMode, dll.InputData) = (true, true, new() { ["wish"] = "win" });
        dll.CallDll(200);
        dll.CallDll(200);
        Assert.Equal(["get", "check", "get"], asked.Select(static question => question.Function));
        var input = asked[0].Input;
        // The bet of 200 is spread over the 20 lines that the engine named when it was
        // initialized, which gives 10 for a line.
        Assert.Equal((20, 10, 1, 7), (input.Int("bet_lines"), input.Number("bet_per_line"), input.Int("bet_rate"), input.Int("extra")));
        Assert.Equal(("win", 7), (asked[1].Input.Text("wish"), asked[1].Input.Int("extra")));
        // A function that the engine does not have gives an empty text and does not throw.
        Assert.Equal("", RandEngineProxy.Instance.GetJsonString("Rand_Unknown", "{}"));
        // Here the 5 is the bet per line itself and is not divided by 20. The caller's own keys
        // come first, and the customized inputs are left out.
        RandEngineProxy.Instance.OnlyCallResultByMethodName("Rand_CheckMainGameResult", 5, new() { ["own"] = 1 });
        Assert.Equal(
            """{"own":1,"mg_setup_rate":0,"mg_setup_rate_type":0,"bet_lines":20,"bet_per_line":5}""",
            JsonText.Write(asked[^1].Input)
        );
        Assert.Empty(stage.Errors);

        string Note(string function, string question)
        {
            asked.Add((function, JsonText.ReadMap(question)!));
            return "{}";
        }
    }

    /// <summary>An inner wheel pays for four equal pictures. Rounds are played until one has them.</summary>
    [Fact]
    public void An_engine_can_be_tried_by_hand()
    {
        // The two answers differ only in the last inner_obj_type: the loser has 1, 1, 1, 0 and the
        // winner four times 1. Both name an inner_win of 5, so that number alone does not tell
        // them apart.
        var (bets, round, loser, winner) = (
            new List<double>(),
            0,
            """{"bg_script":{"inner_win":5,"inner_obj_type":[1,1,1,0],"inner_obj":[3,3,3,3]}}""",
            """{"bg_script":{"inner_win":5,"inner_obj_type":[1,1,1,1],"inner_obj":[3,3,3,3]}}"""
        );
        using var stage = new Stage();
        Build(
            stage,
            new()
            {
                ["Rand_InitRandomEngine"] = static _ => """{"prize_toint":1,"max_line_num":20,"match_check_table":[[0,1,2,3,4],[5,1]]}""",
                ["Rand_GetBonusGameResult"] = question =>
                {
                    bets.Add(JsonText.ReadMap(question).Number("bet_per_line"));
                    // Rounds 1 and 2 lose and round 3 wins, so the trials must go on past a lost
                    // round to reach the winner.
                    return ++round % 3 == 0 ? winner : loser;
                },
            }
        );
        var (engine, told) = (RandEngineProxy.Instance, new List<string>());
        engine.OnBonusGameRawData.Add(told.Add);
        PayTable.Instance.SetData([
            [200],
        ]);
        // This first round loses, and its raw data is not told to the listener although that is
        // already attached.
        Assert.Equal(5, engine.CheckBonusGameResult().Map("bg_script").Int("inner_win"));
        engine.TestBonusGameResult();
        Assert.True(engine.TestJackpotResult());
        engine.OnRawData.Add(told.Add);
        Assert.Null(engine.GetResult(200)); // it has no main game, and nobody hears of one
        Assert.Equal([winner], told);
        // Three rounds were asked in total. The first used the bet of 200 over 20 lines, which is
        // 10; the trials that followed used 9.
        Assert.Equal([10, 9, 9], bets);

        var rows = engine.Sheet.Rows;
        engine.SettingPayTableCheckTable();
        // The engine counts cells row by row and the pay table reel by reel. With five reels, cell
        // 5 is the second row of the first reel and becomes 1, while cell 1 is the top of the
        // second reel and becomes the number of rows.
        Assert.Equal(
            [
                [0, rows, 2 * rows, 3 * rows, 4 * rows],
                [1, rows],
            ],
            PayTable.Instance.SlotModule_PayLine.Select(static line => line.Position)
        );

        var prizes = 0;
        engine.OnPrizeDataEvent.Add(_ => prizes++);
        // The event is raised once for each result in the list, even when the results are empty.
        engine.CheckAllPrize([new(), new()]);
        Assert.Equal(2, prizes);

        engine.Save();
        // The saved text is kept under a key that ends in the title's number, and removing the
        // data leaves an empty text there.
        Assert.NotEqual("", PlayerPrefsUtility.LoadDataString($"MGResult_{engine.Sheet.GameId}"));
        engine.RemoveRandomEngineData();
        Assert.Equal("", PlayerPrefsUtility.LoadDataString($"MGResult_{engine.Sheet.GameId}"));
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void A_spin_that_no_machine_shows_is_told_by_the_engine()
    {
        using var stage = new Stage();
        Build(stage, SlotEngine.Of(Games.Dunmora));
        PayTable.Instance.SetData([
            [200],
        ]);
        var (backend, told) = (SlotsMachine.Instance.Backend, new List<string>());
        RandEngineProxy.Instance.OnScriptDataST.Add(scripts => told.Add($"{scripts[0].symbol.Length} cells"));
        RandEngineProxy.Instance.OnChooseData.Add(_ => told.Add($"picked {RandEngineProxy.Instance.BonusGameResult.Id}"));
        backend.ApiError.Add(() => told.Add("nothing"));
        backend.GetSpinAPI();
        // No step of the stage runs between the call and this check: the engine answers within
        // GetSpinAPI itself, so the reply can be read at once.
        Assert.True(backend is { IsGetAPIDone: true, APIReceivedSucced: true } && backend.APIResult.Map("spinData").Has("reel"));
        ResultBackend source = SlotsMachine.Instance._DllBackend!;
        // A spin leaves one entry for each of the five reels and fifteen symbols for the window.
        Assert.Equal(
            (5, 5, 5, 5, 15),
            (
                source.ReelIndex.Length,
                source.ReelMode.Length,
                source.ReelStartPos.Length,
                source.ReelStopPos.Length,
                source.SCRIPT_DATA_ST[0].symbol.Length
            )
        );
        source.ReelMaxRange = [44];
        new ClinetSlotMachineBackend().ClearSimpleData(); // it has told nothing
        Assert.Equal(5, source.ReelIndex.Length);
        var modes = source.ReelMode;
        // Clearing through the machine's backend empties the source's arrays as well, with the
        // exception of ReelMaxRange, which keeps its 44.
        backend.ClearSimpleData();
        Assert.True(backend is { IsBusy: false, IsGetAPIDone: false, APIResult: null });
        Assert.True(source is { SCRIPT_DATA_ST: [], ReelIndex: [], ReelMode: [], ReelMaxRange: [44], OnJackpotPos: [] });
        source.ReelMode = modes;
        // Clearing the source directly works the other way round: ReelMode stays, and ReelMaxRange
        // is emptied.
        source.ClearSimpleData();
        Assert.True(source is { ReelMode.Length: 5, ReelMaxRange: [] });

        var staked = 0;
        // Replaces one function of the running engine to catch the question. The game was asked
        // for without a choice, and the engine hears -1 for it.
        RandEngineProxy.Instance.Engine["Rand_GetDoubleGameResult"] = question =>
        {
            staked = JsonText.ReadMap(question).Int("select_type");
            return """{"dg_out":{"win":0}}""";
        };
        backend._ServerPlatformBackend = new() { MarqueeRpcRequester = null! };
        source.ReelMode = modes;
        backend.GetDoubleGameAPI();
        Assert.Equal((-1, modes), (staked, source.ReelMode)); // the last spin's
        // A script that names only its id gets empty arrays for what it leaves out, not null.
        // Converting it raises no script event, as the list of what was told shows.
        Assert.True(RandEngineProxy.Instance.GetScriptData([new() { ["id"] = 7 }]) is [{ id: 7, symbol: [], scheme: [] }]);
        // Setting the result raises the event, and its handler already finds the new result in
        // BonusGameResult.
        RandEngineProxy.Instance.SetBonusGameResult(new() { ["id"] = 3 });
        Assert.Equal(["15 cells", "picked 3"], told);
    }

    /// <summary>They are known in the next scene, too. Of a strip only so much counts as the engine says.</summary>
    [Fact]
    public void An_engine_s_tables_are_kept()
    {
        var (asked, stage) = (new List<Dictionary<string, object?>>(), new Stage());
        // A variable that is declared in a tuple cannot be a using variable itself, so this second
        // one sees to it that the stage is disposed.
        using var _ = stage;
        // The strips are longer than their counts: of 3, 4, 5 and a count of 2 only 3 and 4 become
        // symbols of the reel.
        Dictionary<string, Func<string, string>> engine = new()
        {
            ["Rand_InitRandomEngine"] = static _ =>
                """
                    {"prize_toint":1,"max_line_num":0,"prize_weight_table_mg":[[1,2],[3]],"all_plate_przie_table_mg":[4,255],"reel_data_mg":[[[3,4,5]]],
                    "reel_data_count_mg":[[2]],"prize_weight_table_fg":[[5]],"all_plate_przie_table_fg":[6],"reel_data_fg":[[[5,4]]],"reel_data_count_fg":[[2]]}
                    """,
            ["Rand_GetMainGameResult"] = Note,
            ["Rand_CheckBonusGameResult"] = Note,
            ["Rand_GetBonusGameResult"] = Note,
        };
        Build(stage, engine);
        RandEngineProxy.Instance.SettingReelRankInfosCheckTable();
        var machine = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        Assert.Equal(
            ReelTool.TransFormToSymbolRank([3, 4]),
            machine.SlotModule_MainGame_ReelRankInfos[0]._SlotModule_ReelRankMode[0].SymbolAndAttachementRanks
        );
        // The levels of the text are the mode, the reel within it and the symbols of that reel,
        // for the main game and for free games.
        Assert.Equal("""{"MainGame":[[[3,4]]],"FreeGame":[[[5,4]]]}""", machine.GetReelInfoString());
        // An empty scene is shown in between, so the tables are read after the objects of the
        // first scene have been replaced.
        stage.Show(static _ => { }, "Next");
        Build(stage, engine);
        var tables = RandEngineProxy.Instance.RandomEngine;
        Assert.Equal(
            (1, 0, 4, 6),
            (tables.prize_toint, tables.max_line_num, tables.all_plate_przie_table_mg[0], tables.all_plate_przie_table_fg[0])
        );
        Assert.Equal(
            (3, 5, 2, 2),
            (
                tables.prize_weight_table_mg[1][0],
                tables.prize_weight_table_fg[0][0],
                tables.reel_data_count_mg[0][0],
                tables.reel_data_fg[0][0].Length
            )
        );
        // From here on the engine has no lines to divide a bet by, as max_line_num is 0.
        RandEngineProxy.Instance.CustomizedInputs = new() { ["extra"] = 7 };
        RandEngineProxy.Instance._gameNo = 2;
        RandEngineProxy.Instance.GetResult(200);
        Assert.False(asked[0].ContainsKey("game_no")); // it is that of a bonus game
        RandEngineProxy.Instance.GameSlotType = SlotType.BonusGame;
        RandEngineProxy.Instance.GetResult(new Dictionary<string, object?> { ["select"] = 1 });
        // A main game then leaves both bet fields out of the question and still passes the
        // customized inputs on.
        Assert.Equal((false, false, 7), (asked[0].ContainsKey("bet_lines"), asked[0].ContainsKey("bet_per_line"), asked[0].Int("extra")));
        // A bonus game that is asked with its own map sends that map first, then the reset flag
        // and the game's number. The customized inputs do not go with it.
        Assert.Equal("""{"select":1,"reset_flag":0,"game_no":2}""", JsonText.Write(asked[1]));
        RandEngineProxy.Instance.GetResult(200);
        // A bonus game that is asked with a bet does name both fields: 0 lines, and the whole 200
        // as the bet per line, undivided.
        Assert.Equal((0, 200), (asked[2].Int("bet_lines"), asked[2].Int("bet_per_line")));
        Assert.Empty(stage.Errors);

        string Note(string question)
        {
            asked.Add(JsonText.ReadMap(question)!);
            return "{}";
        }
    }

    /// <summary>Its number stands by itself or within a field. A title that asks for it hears the engine's tables again.</summary>
    [Theory]
    [InlineData(-1, false, "", "")]
    [InlineData(3, false, "", ",\"game_no\":3")]
    [InlineData(3, true, "K", ",\"K\":{\"game_no\":3}")]
    [InlineData(3, true, "", "")]
    public void An_engine_hears_which_bonus_game_is_meant(int number, bool isWithin, string field, string expected)
    {
        var (asked, inits) = ("", 0);
        using var stage = new Stage();
        // The engine argument stays empty because a given proxy brings its own engine, and Build
        // then uses that proxy as it is.
        Build(
            stage,
            [],
            proxy: new()
            {
                Sheet = SlotSheets.Find(Games.Dunmora)!,
                GameSlotType = SlotType.BonusGame,
                requireInitialize = true,
                _gameNo = number,
                isOtherFieldGameNo = isWithin,
                _FieldName = field,
                Engine = new()
                {
                    ["Rand_InitRandomEngine"] = static _ => """{"prize_toint":1}""",
                    ["Rand_CheckBonusGameResult"] = question =>
                    {
                        asked = question;
                        return "{}";
                    },
                },
            }
        );
        var engine = RandEngineProxy.Instance;
        // This listener comes after Build, so it counts only what Initialize and GetResult tell,
        // and that is one initialization.
        engine.OnCustomInit.Add(_ => inits++);
        engine.Initialize();
        engine.GetResult(new Dictionary<string, object?>());
        // The number is left out when it is -1, and also when it belongs within a field whose name
        // is empty. The question otherwise begins with the reset flag.
        Assert.Equal(($$"""{"reset_flag":0{{expected}}}""", 1), (asked, inits));
    }

    /// <summary>The reels turn through the engine's strips, which are the title's own.</summary>
    [Fact]
    public void Chance_fills_what_a_window_leaves_open_and_draws_no_jackpot()
    {
        using var stage = new Stage();
        Build(stage, SlotEngine.Of(Games.Dunmora));
        // StripsOf ends in an array, so these are the title's own strips as they stood before the
        // engine's tables are set over them.
        var strips = StripsOf(SlotsMachine.Instance);
        RandEngineProxy.Instance.SettingReelRankInfosCheckTable();
        Assert.Equal(strips, StripsOf(SlotsMachine.Instance));

        // The one symbol known to the machine is now the jackpot, which must not be drawn.
        SlotsMachine.Instance.SlotModule_SlotMachineParameter = new()
        {
            SymbolIdentities = new() { [SlotModule_SymbolRank.Jackpot] = null! },
        };
        var window = ClinetSlotMachineBackend.RamdomWindowSymbolRank([new(Seven, SlotModule_SymbolRank.Jackpot), new(Zero)]);
        // The given Seven stays but loses its jackpot attachment. The open cell, marked Zero, is
        // filled with King and not with the jackpot.
        Assert.Equal([new(Seven), new(King)], window);

        static IEnumerable<SlotModule_SymbolRank> StripsOf(SlotsMachine machine) =>
            machine
                .SlotModule_SlotMachineParameter.SlotModule_FreeGame_ReelRankInfos.SelectMany(static reel => reel._SlotModule_ReelRankMode)
                .SelectMany(static strip => strip.SymbolAndAttachementRanks)
                .ToArray();
    }

    /// <summary>Where nothing is to be chosen, all free games come with their spin. Whoever comes back into them goes on behind those that he has seen.</summary>
    [Fact]
    public void A_title_s_own_rules_are_an_engine()
    {
        var engine = SlotEngine.Of(Games.Dunmora);
        var spin = Ask(engine, "Rand_CheckMainGameResult", """{"bet_lines":20,"bet_per_line":5.0,"hall_idx":0,"wish":"free games"}""");
        var series = spin.Maps("fgSeries");
        // The whole bet is lines times bet per line, 20 * 5 = 100.
        Assert.Equal(100, spin.Int("bet"));
        // The series may hold more games than fgTotalTimes names, so the end of the free games is
        // measured by the length of the series.
        Assert.True(series.Length >= spin.Int("fgTotalTimes") && spin.Int("fgTotalTimes") > 0);
        Assert.All(series, static game => Assert.Single(game.Maps("script")));

        var later = SlotEngine.Of(Games.Dunmora);
        // The second engine has played nothing. What it knows of the free games comes only from
        // the text that the first one saved.
        later["Rand_LoadData"](engine["Rand_SaveData"](""));
        Assert.Equal(spin.Int("fgTotalTimes"), Ask(later, "Rand_GetLastRoll", """{"seen":0}""").Int("fgRemainder"));
        // The remainder depends on how many games the caller says it has seen: with 0 the full
        // number is left, and with the whole series none.
        Assert.Equal(0, Ask(later, "Rand_GetLastRoll", $$"""{"seen":{{series.Length}}}""").Int("fgRemainder"));
        Assert.Equal("", later["Rand_GetBonusGameResult"]("{}"));
        Assert.NotNull(Ask(later, "Rand_GetMainGameResult", """{"bet_lines":20,"bet_per_line":5.0}""").Map("reel"));
    }

    /// <summary>The colour of the vials that wins, the sky over three wild reels, and what folded cloth becomes.</summary>
    [Theory]
    [InlineData("Zarupel", "3 8 3 8 3 6 6 6 6 6 7 7 7 7 7", """ "sp_obj":3 """, "sp_obj", 3)]
    [InlineData("Zarupel", "3 8 3 8 3 6 6 6 6 6 7 7 7 7 7", """ "sp_obj":8 """, "sp_obj", 8)]
    [InlineData("Quilbe", "4 1 1 1 5 4 1 1 1 5 4 1 1 1 5", """ "show_type":4 """, "show_type_all_plate", 1)]
    [InlineData("Tuvessa", "3 5 6 7 8 5 6 7 8 9 6 7 8 9 10", """ "shortcut_data":{"a":{"roll":[],"sp_obj":4}} """, "", 4)]
    public void A_title_follows_what_is_ordered_beside_its_window(string title, string window, string order, string told, int expected)
    {
        // Titles are looked up by their name, and a name without a sheet fails here with a null
        // reference.
        var engine = SlotEngine.Of(Array.Find(SlotSheets.All, sheet => sheet.Name == title)!.Id);
        // The window is written row by row, five numbers to a row: in the Quilbe case the second,
        // third and fourth reels hold 1 in each row.
        var question = $$"""{"bet_lines":20,"bet_per_line":5.0,"hall_idx":0,"roll":[{{window.Replace(' ', ',')}}],{{order}}}""";
        // Asking three times shows that the order holds on each spin and was not met by one lucky
        // draw. The two Zarupel cases share a window, so the difference in sp_obj can only come
        // from the order.
        for (var time = 0; time < 3; time++)
        {
            var scripts = Ask(engine, "Rand_CheckMainGameResult", question).Map("reel").Maps("script");
            // With a field name the value is read from the first script's extra data. Without one,
            // the first symbol of the second script is read, the window that follows the ordered
            // one.
            Assert.Equal(expected, told.Length > 0 ? scripts[0].Map("sp").Int(told) : scripts[1].List<int>("symbol")[0]);
        }
    }

    /// <summary>Each bet has its own, as the last spin has left them.</summary>
    [Fact]
    public void An_engine_tells_which_prizes_hang_there()
    {
        var engine = SlotEngine.Of(HulmazeSheet.Sheet.Id);
        var played = Ask(engine, "Rand_CheckMainGameResult", """{"bet_lines":20,"bet_per_line":5.0,"hall_idx":0}""");
        // The spin was played at 20 * 5 and the question comes with 10 * 10. Both are a bet of
        // 100, so the prizes are the same: they hang on the total and not on how it is divided.
        Assert.Equal(
            JsonText.Write(played.Map("reel").Maps("script")[0].Map("sp")!["prize_list"]!),
            JsonText.Write(Ask(engine, "Rand_InitRandomEngine", """{"bet_lines":10,"bet_per_line":10.0}""")["mg_prize_list"]!)
        );
    }

    /// <summary>What was ordered for a spin goes on being asked for in the games that it leads to.</summary>
    [Fact]
    public void An_order_for_a_spin_does_not_stop_the_rounds_behind_it()
    {
        var engine = SlotEngine.Of(KevranoSheet.Sheet.Id);
        // The spin comes first because the bonus round is played out of it. The round brings a
        // wish of its own, and it has to be answered and not refused.
        Ask(engine, "Rand_GetMainGameResult", """{"bet_lines":20,"bet_per_line":5.0,"wish":"calabashes"}""");
        Assert.NotNull(Ask(engine, "Rand_GetBonusGameResult", """{"select":1,"wish":"both dances"}""").Map("bg_script"));
    }

    [Fact]
    public void An_engine_throws_the_dice_for_what_it_has_paid()
    {
        var engine = SlotEngine.Of(BrisvaneSheet.Sheet.Id);
        var spin = Ask(engine, "Rand_CheckMainGameResult", """{"bet_lines":9,"bet_per_line":20.0,"hall_idx":0,"wish":"win"}""");
        var thrown = Ask(engine, "Rand_GetDoubleGameResult", """{"select_type":2}""").Map("dg_out");
        // Two dice are thrown, and the result is 1 exactly when the type thrown is the 2 that was
        // chosen.
        Assert.Equal((2, thrown.Int("type") == 2), (thrown.List<int>("current_dice").Length, thrown.Int("result") == 1));
        // The stake is what the spin has won in total, and the equation holds whether the throw is
        // won or lost.
        Assert.Equal(spin.Number("allTotalWin") * thrown.Int("rate"), thrown.Number("win"));
    }

    /// <summary>What an offer would bring can be asked for before it is taken.</summary>
    [Fact]
    public void An_engine_says_how_many_games_a_choice_has()
    {
        var engine = SlotEngine.Of(RastoloSheet.Sheet.Id);
        Ask(engine, "Rand_CheckMainGameResult", """{"bet_lines":20,"bet_per_line":5.0,"hall_idx":0,"wish":"four tickets"}""");
        // The position in the row of Games[4] is the number of the choice, and the value there is
        // its number of games. The count of 4 stands for the four tickets that were ordered.
        foreach (var (trip, games) in RastoloSheet.Games[4].Index())
            Assert.Equal(
                games,
                Ask(engine, "Rand_ChoiceFreeGame", $$"""{"select":{{trip}},"count":4}""").Map("reel").Int("free_game_times")
            );
        // After each choice has been asked about, choice 2 still brings its own number, so asking
        // binds the engine to nothing.
        Assert.Equal(RastoloSheet.Games[4][2], Ask(engine, "Rand_ChoiceFreeGame", """{"select":2}""").Int("fgTotalTimes"));
    }

    /// <summary>They are told row by row, and shown reel by reel. Nothing lies there that comes only with a spin.</summary>
    [Fact]
    public void A_machine_that_nobody_has_turned_shows_its_own_reels()
    {
        using var stage = new Stage();
        Build(stage, []);
        var (engine, seen) = (RandEngineProxy.Instance, new List<SlotModule_SymbolRank>());
        // One list takes the symbols of both events, so its order also shows that the main window
        // is told before that of the free games.
        foreach (var windows in (SlotModule_SlotsResponseEvent[])[engine.OnMainGameWindows, engine.OnFreeGameWindows])
            windows.Add(idle => seen.AddRange(idle.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank)));
        var told = SlotReply.Idle(engine.Sheet, new Random(1));
        // Writing and reading the reply gives a separate copy. The test can add to it and remove
        // from it while told keeps both windows for the comparison.
        var (data, more) = (JsonText.ReadMap(JsonText.Write(told))!, new List<int>());
        data["sp"] = new Dictionary<string, object?> { ["deck"] = 3 };
        engine.OnMainGameWindows.Add(idle => more.Add(idle.sp.Int("deck")));
        engine.GetInitGameResult(data);
        Assert.Equal([.. Shown("mg"), .. Shown("fg")], seen);
        Assert.Equal([3], more);

        // Free games begin with the game's own window where they have none.
        seen.Clear();
        // Without fg the free games event is still raised, and it carries the main window, so the
        // same symbols are seen twice.
        data.Remove("fg");
        engine.GetInitGameResult(data);
        Assert.Equal([.. Shown("mg"), .. Shown("mg")], seen);
        Assert.All(told["mg"].Concat(told["fg"]), number => Assert.Equal(SymbolKind.Plain, engine.Sheet[number].Kind));

        // TransportationVal turns the numbers from row order into reel order before they become
        // symbols.
        SlotModule_SymbolRank[] Shown(string game) => ReelTool.TransFormToSymbolRank(ReelTool.TransportationVal(told[game]));
    }

    /// <summary>Windows that titles are tried with number the symbols of all of them alike.</summary>
    [
        Theory,
        InlineData(0, SymbolKind.Wild),
        InlineData(3, SymbolKind.Plain),
        InlineData(10, SymbolKind.Plain),
        InlineData(13, SymbolKind.Scatter)
    ]
    public void A_title_has_a_symbol_for_each_number_of_the_lists(int key, SymbolKind kind)
    {
        using var stage = new Stage();
        Build(stage, []);
        // The key is not a number of the title's sheet. NumberOf translates it first, and only the
        // kind of symbol that is found there has to match.
        Assert.Equal(kind, SlotsMachine.Instance.Sheet[new Panel().NumberOf(key)].Kind);
    }

    /// <summary>
    /// Offers no options of its own and serves only to reach what TestPanel gives to its heirs.
    /// </summary>
    sealed class Panel : TestPanel
    {
        protected override (string, Action)[] Options => [];
    }

    /// <summary>Rules that read a result's short form find further windows and whatever else there is under names of their own.</summary>
    [Fact]
    public void Written_results_are_told_in_the_form_that_rules_read()
    {
        var other = new TestBtn.OtherInput("kind", 7);
        var lists = new TestBtn.OtherInput("cells") { UsingOherCountArray = true, ArrayData = [new(1, 2), new(3)] };
        var tests = new TestBtn
        {
            _rollDatas =
            [
                new("nested", new(1, 2), new(3, 4)) { OtherInputs = [other], Keys = ["a", "b"] },
                new("plain window", new TestBtn.IntRoll(1, 2)) { UnRollToSymbol = true },
                new("no short form", new TestBtn.IntRoll(1, 2))
                {
                    OtherInputs = [lists],
                    Keys = ["a", "b"],
                    UnShortcutdata = true,
                },
            ],
        };
        var told = new List<string>();
        tests._OnInputResult.Add(input => told.Add(JsonText.Write(input)));
        tests._OnOpenTest.Add(isOpen => told.Add($"{isOpen}"));
        // The loop counts with the field that TestInput reads. Index 0 means no test and only
        // tells that testing is closed, while 1 to 3 pick the entries of _rollDatas from the first
        // on.
        for (tests._testIndex = 0; tests._testIndex <= 3; tests._testIndex++)
            tests.TestInput();
        // The keys are nested from the inside out, so a, b gives b with a in it. The first window
        // is also the plain roll at the top. With UnShortcutdata the extra input stands at the top
        // as well as under the keys. The input is told before testing is opened.
        Assert.Equal(
            [
                "False",
                """{"roll":[1,2],"shortcut_data":{"b":{"a":{"kind":7,"roll":[{"symbol":[1,2]},{"symbol":[3,4]}]}}}}""",
                "True",
                """{"roll":[1,2],"shortcut_data":{"roll":[1,2]}}""",
                "True",
                """{"roll":[1,2],"cells":[[1,2],[3]],"b":{"a":{"cells":[[1,2],[3]]}}}""",
                "True",
            ],
            told
        );
    }

    /// <summary>Small aids of the developers' window that only their hands call.</summary>
    [Fact]
    public void Developers_aids_do_what_they_say()
    {
        using var stage = new Stage();
        var told = new List<string>();
        foreach (var isOn in (bool[])[false, true])
        {
            // The switch is set before the scene is built, so that the check added to that scene
            // finds it in place.
            DeveloperTools.AreOn = isOn;
            stage.Show(
                scene =>
                {
                    var check = scene.Add(new HackerCheckEvent());
                    check._OnHacker.Add(() => told.Add("hacker"));
                    check._OnNotHacker.Add(() => told.Add("player"));
                },
                $"{isOn}"
            );
        }

        Assert.Equal(["player", "hacker"], told);
        var row = stage.Show(static scene => scene.Child("Row").At(0, 0, 30, 40), "Row").Children[0];
        Assert.Equal(40, row.Add(new ScrollElementTestTool()).ElementHeight);
        row.Add(new TestAddressable()).Initialize(static copy => copy.Size = new(7, 7));
        Assert.Equal(7, row.Children[0].Size.X);
        var (lit, dark) = (new Sprite(1, 1, static _ => { }), new Sprite(1, 1, static _ => { }));
        var image = row.Add(new Image());
        var script = row.Add(
            new AutoScript
            {
                ButtonSwitcher = new() { StateEvents = [] },
                Button = true,
                Pressed = lit,
                Disabled = dark,
            }
        );
        script.ButtonImageSet(1);
        script.ButtonImageSet(2);
        Assert.Same(lit, image.Sprite);
        // The pressed picture remains through 1 and 2, and 0 puts the disabled one in its place.
        script.ButtonImageSet(0);
        Assert.Same(dark, image.Sprite);

        told.Clear();
        var number = new HackerToolElement { _addValueOnce = 5 };
        number._OnInit.Add(() => told.Add("init"));
        number._OnValueEvent.Add(told.Add);
        number._OnUpdateEvent.Add(whole => told.Add($"{whole}"));
        row.Add(number).Initialize(2.5);
        number.ClickPlus();
        number.Initialize(2.5);
        number.ClickLess();
        // Setting a value tells its text only, while a click tells the text and then the whole
        // number, cut toward zero: 2.5 + 5 gives 7.5 and 7, and 2.5 - 5 gives -2.5 and -2. The
        // init is told once although Initialize runs twice.
        Assert.Equal(["init", "2.5", "7.5", "7", "2.5", "-2.5", "-2"], told);

        // A long text falls into lines, and a short one gets its own width back.
        var bubble = TextWrap_Test.Build(row, 0, 0);
        // The three texts go through the same bubble one after another, and the array at the end
        // makes them run once and in this order. The third must be as wide as the first, although
        // the long text had widened the bubble to its limit.
        var widths = ((string[])["short", string.Concat(Enumerable.Repeat("a long text ", 20)), "short"])
            .Select(text =>
            {
                bubble.Initialize(text);
                return TextWrap_Test.GetPreferredSize(bubble.Owner);
            })
            .ToArray();
        Assert.Equal(bubble.InitSizeDelta.X, widths[1].Width);
        Assert.True(widths[0].Width < 200 && widths[1].Height > 2 * widths[0].Height);
        Assert.Equal(widths[0], widths[2]);
        Assert.Equal([0, 3, 0, 3, 10], ((int[])[-1, 0, 1, 2, 9]).Select(NoScoreBtn.GetRank));
    }

    [Fact]
    public void A_machine_without_the_source_that_it_is_to_have_says_so_and_does_not_spin()
    {
        using var stage = new Stage();
        // Build has no source to return here, so its result is not used. The one error comes from
        // the machine when the scene starts.
        Build(stage, [], hasSource: false);
        Assert.Equal("請在SlotsMachine掛上DllSlotMachineBackend!", Assert.Single(stage.Errors));
        PayTable.Instance.SetData([
            [200],
        ]);
        // The spin is refused before it is paid and leaves no open spin behind.
        SlotsMachine.Instance.SlotModule_Spin();
        Assert.False(SlotsMachine.Instance.IsPaid || GameProxy.Instance.HasUnresolvedSpin);
    }

    [Fact]
    public void A_spin_is_announced_before_it_is_asked_for_and_no_unknown_source_is_asked()
    {
        using var stage = new Stage();
        Build(stage, SlotEngine.Of(Games.Dunmora));
        PayTable.Instance.SetData([
            [200],
        ]);
        var (machine, bets) = (SlotsMachine.Instance, new List<double>());
        machine.Backend._CallAPIEvent.Add(response => bets.Add(response.Bet));
        // No reels turn in this test, so the handler ends the spin as soon as it is announced.
        machine.SlotModuleOnSpin.Add(static _ => GameProxy.Instance.SpinEnded());
        machine.SlotModule_Spin();
        // This value belongs to no source that the machine can ask. The second spin is therefore
        // not announced, and the list keeps its single bet of 200.
        machine._BackendType = (BackendType)3;
        machine.SlotModule_Spin();
        Assert.Equal([200], bets);
        Assert.False(GameProxy.Instance.HasUnresolvedSpin);
        Assert.Equal(ReelTool.TransFormToSymbolRank(3), machine.SlotModule_SymbolRankParameter[3]);
    }

    /// <summary>The server knows by itself how far a fever is; nobody else does.</summary>
    [Theory]
    [InlineData(BackendType.Dll, 3)]
    [InlineData(BackendType.Server, 0)]
    public void A_fever_that_no_server_knows_of_outlives_its_scene(BackendType type, int left)
    {
        using var stage = new Stage();
        Build(stage, []);
        // The type is changed after Build and before the first controller enters, so both
        // controllers work under the same kind of source.
        SlotsMachine.Instance._BackendType = type;
        var first = Enter();
        first.GameData.nextFeverTimes = 3;
        // The first controller is gone before the second one enters. A count that is still 3 was
        // therefore kept outside the scene object.
        first.Owner.DestroyNow();
        Assert.Equal(left, Enter().GameData.nextFeverTimes);

        Lumo38GameController Enter() =>
            SlotsMachine.Instance.Owner.Child("Fever").Add(new Lumo38GameController { _BetLevelApi = null, _FeatureRankData = [] });
    }

    [Fact]
    public void Whoever_plays_where_no_server_hears_of_it_is_not_taken_for_gone()
    {
        using var stage = new Stage();
        var source = Build(stage, []);
        var idle = source.Owner.Add(new GameIdleProxy());
        // The call is answered on the spot, without a server and without a step of the stage, and
        // the idle proxy on the same object has a time all the same.
        source.Answer("game.spin", [], static _ => null);
        Assert.NotEqual(0, idle.IdelTime);
    }

    /// <summary>
    /// The answer must be a JSON map. A function that the engine lacks throws here, unlike
    /// GetJsonString of the proxy, which gives an empty text.
    /// </summary>
    static Dictionary<string, object?> Ask(Dictionary<string, Func<string, string>> engine, string function, string question) =>
        JsonText.ReadMap(engine[function](question))!;

    /// <summary>
    /// Without a source the returned value is null in spite of its type, so a caller that passes
    /// hasSource as false must not use it.
    /// </summary>
    static DllSlotMachineBackend Build(
        Stage stage,
        Dictionary<string, Func<string, string>> engine,
        bool hasSource = true,
        RandEngineProxy? proxy = null
    )
    {
        var sheet = SlotSheets.Find(Games.Dunmora)!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new PayTableProducer());
            scene.Add(new GameProxy { GameId = sheet.Id });
            // The engine argument counts only where no proxy is given; a given proxy keeps its own
            // sheet, kind of game and engine.
            scene.Add(
                proxy
                    ?? new RandEngineProxy
                    {
                        Sheet = sheet,
                        GameSlotType = SlotType.MainGame,
                        Engine = engine,
                    }
            );
            scene.Add(
                new SlotsMachine
                {
                    Sheet = sheet,
                    Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                    _BackendType = BackendType.Dll,
                }
            );
            if (hasSource)
                scene.Add(new DllSlotMachineBackend());
        });
        // One step lets the scene's objects start. The machine's source is read only after that,
        // since it joins the scene behind the machine.
        stage.Step();
        return SlotsMachine.Instance._DllBackend!;
    }
}
