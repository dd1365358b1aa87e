using Zelk.Engine;
using static SlotModule.SlotModule_SymbolRank;

namespace SlotModule.Tests;

/// <summary>What the machine makes of the server's results.</summary>
public sealed class ResultTests
{
    /// <summary>255 fills up lists, but where each place has its meaning it is a number like any other.</summary>
    [Fact]
    public void A_result_told_by_rows_is_shown_by_reels()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var response = WinStage.Receive(
            """
            {"index":[4,3,2,1,0],"start_pos":[9,255,0,0,1],"stop_pos":[3,255,7,0,0],"reel_length":[44,300,44,44,255],"symbol_top":[3,4,255,5,6],
            "script":[{"scheme":[65],"symbol":[1,2,3,4,5, 6,7,8,9,1, 2,255,4,5,6],"prize":{
            "line":[{"number":4,"win":5000000000,"symbol":4,"pos":[0,5,1,12,255],"rank":[4,1,4,255]}],
            "all_plate":{"win":0,"type":0},"feature":[{"times":3,"win":7,"id":2,"pos":[14],"rank":[6],"sp":{"level":2}}]}}]}
            """
        );
        Assert.Equal([1, 6, 2, 2, 7, 255, 3, 8, 4, 4, 9, 5, 5, 1, 6], response.SCRIPT_DATA_ST[0].symbol);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 1, 2, 255, 4, 5, 6], RandEngineProxy.Instance.MainGameResult.ScriptDataST[0].symbol);
        Assert.Equal(
            [(4, 9, 3, 44), (3, 255, 255, 300), (2, 0, 7, 44), (1, 0, 0, 44), (0, 1, 0, 255)],
            SlotsMachine.Instance.SlotModule_Reels.Select(static reel =>
                (reel.ReelIndex, reel.ReelStartPos, reel.ReelStopPos, reel.ReelMaxRange)
            )
        );

        stage.Show.Add(new WindowSymbolResult()).Play(response);
        stage.Show.Add(new PayTableProducer()).GenerateWindowPrizes(response);
        Assert.Equal(
            (None, ReelTool.TransFormToSymbolRank(5)),
            (response.WindowTopSymbolAndAttachementRanks[2].Rank, response.WindowTopSymbolAndAttachementRanks[3].Rank)
        );
        var line = Assert.Single(response.LinePayResults);
        Assert.Equal((4, 3, 5e9), (line.LineIndex, line.LineCountType, line.Prize));
        Assert.Equal([0, 1, 3, 8], line.Position);
        Assert.Equal(ReelTool.TransFormToSymbolRank([4, 1, 4]), line.LineSymbolRanks);
        var feature = Assert.Single(response.FeatureGameResult);
        Assert.Equal((2, 3, 7, 14), (feature.FeatureID, feature.PlayTimes, feature.Prize, feature.Position[0]));
        Assert.Equal(2, feature.Sp.Int("level"));

        // Any script can be laid out again without being shown.
        var told = 0;
        var producer = stage.Show.Find<PayTableProducer>()!;
        producer._SlotModule_OnWindowResult.To(r => told = r.LinePayResults.Length);
        response.LinePayResults = [];
        producer.GenerateIndexWindowPrize(0, response);
        Assert.Equal(1, told);
        response.CurrentScore = 5e9 + 7;
        Assert.Equal(5e9 + 7, CheckPrizeDataPlayer.GetTotalPrize(response));
        Assert.Empty(stage.Stage.Errors);
        response.CurrentScore = 1;
        Assert.Equal(5e9 + 7, CheckPrizeDataPlayer.GetTotalPrize(response));
        Assert.Contains("Dll Score", Assert.Single(stage.Stage.Errors));

        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = response });
        var check = stage.Show.Add(new CheckPrizeDataPlayer());
        check.Check();
        Assert.Equal((1, 0), (response.TotalScore, response.CurrentScore));
    }

    [Fact]
    public void A_round_of_a_wheel_tells_both_rings()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var round = WheelResult.Read(
            JsonText.ReadMap(
                """
                {"inner_obj":[3,99],"inner_obj_type":[1,255],"inner_win":5000000000,"outer_obj":1,"outer_wild_inner_same_pos":[[0,1],[]],"outer_wild_win":[0,30],"outer_win":70,"outer_inner_same_win":40,"times":2}
                """
            )!
        );
        Assert.Equal([King, None], round.InnerObj);
        Assert.Equal([1, 255], round.InnerObjType);
        Assert.Equal(
            [
                [0, 1],
                [],
            ],
            round.OuterWildInnerSamePos
        );
        Assert.Equal((5e9, WildAll, 2, 0), (round.InnerWin, round.OuterObj, round.Times, round.Win));
        Assert.Equal(40, round.OuterWin);
        Assert.Equal((WildAll, None), (WheelResult.Read(new() { ["outer_obj"] = 0L }).OuterObj, WheelResult.Read([]).OuterObj));
        Assert.Empty(round.InnerPos);
    }

    [Fact]
    public void What_is_kept_of_machines_can_be_forgotten()
    {
        using var stage = new Stage();
        GameProxy game = null!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            game = scene.Add(new GameProxy { GameId = Zelk.Sheets.Games.Dunmora });
        });
        var heard = new List<string>();
        game._OnFreeGameCurrentCount.Add(count => heard.Add($"free {count}"));
        game.CleanFreeGameResponse.Add(() => heard.Add("no free games"));
        game.CleanAllGameProxy.Add(() => heard.Add("nothing"));
        game.OweFreeGames(3, 8, 100, 50);
        game.ClearAll();
        Assert.Equal(["free 3", "no free games", "nothing"], heard);
        Assert.Null(game.SlotModule_Response);

        game.OweFreeGames(3, 8, 100, 50);
        PlayerProxy.Instance._PlayerMachineInfo = new() { GameId = Zelk.Sheets.Games.Dunmora };
        GameProxy.CleanAllGameDataWithoutPlayerGame();
        Assert.Equal(3, PlayerPrefsUtility.LoadData<GameProxy.GameData>(Zelk.Sheets.Games.Dunmora)!.FreeGameCurrentCount);
        GameProxy.CleanAllGameData();
        Assert.Null(PlayerPrefsUtility.LoadData<GameProxy.GameData>(Zelk.Sheets.Games.Dunmora));
        game.LoadData();
        Assert.Equal((0, 0), (game.FreeGameCurrentCount, game.FreeGameTotalCount));
        Assert.Empty(stage.Errors);
    }

    /// <summary>The first feature is played where it was won, so the second one's scene is prepared.</summary>
    [Theory]
    [InlineData(1, "Second paid", 2)]
    [InlineData(64, "nothing", 0)]
    public void A_script_says_whether_it_pays_and_which_game_is_to_be_prepared(int scheme, string expected, int features)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        PayTable.Instance.SlotModule_FeatureGameSceneTable = [new(2, "Second")];
        var (producer, heard) = (stage.Show.Add(new PayTableProducer()), new List<string>());
        producer.PreloadingFeatureGame.To(heard.Add);
        producer.SlotModuleOnResponse.To(_ => heard.Add("paid"));
        producer._SlotModule_OnPass.To(_ => heard.Add("nothing"));
        producer.Play(
            WinStage.Receive(
                $$$"""
                {"index":[0,0,0,0,0],"start_pos":[0,0,0,0,0],"stop_pos":[0,0,0,0,0],"reel_length":[44,44,44,44,44],"symbol_top":[3,4,5,5,6],
                "script":[{"scheme":[{{{scheme}}}],"symbol":[1,2,3,4,5, 6,7,8,9,1, 2,2,4,5,6],
                "prize":{"feature":[{"times":3,"id":1,"rank":[],"pos":[]},{"times":1,"id":2,"rank":[],"pos":[]}]}}]}
                """
            )
        );
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(features, producer.PRIZE_DATA_ST.featureGame.Length);
        producer.CleanData();
        Assert.Empty(producer.PRIZE_DATA_ST.featureGame);
    }
}
