using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What titles can do besides, and no scene of theirs needs at present.</summary>
public sealed class TitlePieceTests
{
    [Fact]
    public void An_engine_on_this_machine_hears_what_floats_on_the_lake()
    {
        using var evening = new Evening().Sit("Elsavor");
        foreach (var (name, function) in SlotEngine.Of(ElsavorSheet.Sheet.Id))
            RandEngineProxy.Instance.Engine[name] = function;
        var (lake, heard) = (Find<Elsavor_CustomizedRandEngine>(evening), new List<string>());
        lake._OnInit.To(_ => heard.Add("new"));
        lake._OnInitLoadData.To(_ => heard.Add("kept"));
        lake._OnInitCustomizedData.To(input => heard.Add($"{input.Int("times_record")} before"));
        lake._OnCustomizedData.To(input => heard.Add($"bet {input.Int("layer_high_rank")}"));
        lake.InitRandomEngine();
        var floating = lake.CellToRisingRoll(
            new()
            {
                ["cells_fg_times"] = new List<object?> { 0, 8, 0 },
                ["cells_score"] = new List<object?> { 2 * PayTable.Instance.Bet, 0, 0 },
            }
        );
        Assert.Equal([3, 21, 0], floating.List<int>("rising_roll"));
        var cells = lake.RisingRollToCell(floating);
        Assert.Equal([0, 8, 0], cells.List<int>("cells_fg_times"));
        Assert.Equal([2, 0, 0], cells.List<double>("cells_score"));

        lake.GetCustomizedData(new() { ["mg_reserve"] = new Dictionary<string, object?> { ["times_record"] = 5 } });
        evening.Spin();
        evening.WaitFor("the end", () => evening.IsReady, 60);
        heard.Clear();
        lake.SetSpinCustomizedData(GameProxy.Instance.SlotModule_Response!);
        lake.InitRandomEngine();
        Elsavor_CustomizedRandEngine.RemoveSaveData();
        lake.InitRandomEngine();
        Assert.Equal([$"bet {PlayerProxy.Instance.ChildBetLevel}", "kept", "new"], heard);

        var lanterns = Find<Elsavor_LanternController>(evening);
        var lantern = lanterns.CreateLantern(0);
        lanterns.CloseWinLantern(0);
        Assert.Equal(0, lantern.Owner.LocalScale.X);
        lanterns.OpenWinLanterns(0);
        Assert.Equal(1, lantern.Owner.LocalScale.X);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_bar_knows_what_the_street_has_gathered_and_whether_it_plays_by_itself()
    {
        using var evening = new Evening().Sit("Lumo38");
        var (game, jackpots, view, heard) = (
            Lumo38GameController.Instance,
            Lumo38JackpotProxy.Instance,
            Lumo38UIController.Instance,
            new List<string>()
        );
        evening.WaitFor("the street's jackpot", () => jackpots.ServerJackpotScore > 0);
        Assert.True(jackpots.ServerPreviousJackpotScore > 0);
        game._OnAuto.To(() => heard.Add("begin"));
        game._OnAutoStop.To(() => heard.Add("end"));
        game.AutoStatus();
        GameProxy.Instance.AutoCurrentCount = 3;
        game.AutoStatus();
        GameProxy.Instance.AutoCurrentCount = 0;
        Assert.Equal(["begin", "end"], heard);
        var reel = SlotsMachine.Instance.SlotModule_Reels[0];
        var passing = RandEngineProxy.ServerSymbolRank(Lumo38Sheet.Sheet)[..4];
        reel.PrepareSpinRanks([.. passing.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))]);
        foreach (var _ in passing)
            reel.TurnSymbol();
        Assert.Equal(passing[..reel.ReelSymbolCount], reel.FrontSymbols.Select(static symbol => symbol.Rank));
        view.SetWin(50);
        view.SetWinZero();
        Assert.Equal((0, game.GameData.curFeverTimes, game.GameData.nextFeverTimes), (view.Win, game.CurFeverTimes, game.NextFeverTimes));
    }

    [Fact]
    public void Cards_at_the_lido_are_worth_what_last_passed_there_and_can_be_struck_reel_by_reel()
    {
        using var evening = new Evening().Sit("Olvatrix");
        var (machine, data, scores) = (
            SlotsMachine.Instance,
            Olvatrix_MonoSingletonGameData.Instance,
            Find<Olvatrix_ScoreEffectPlayer>(evening)
        );
        var item = machine.SlotModule_Reels[1].Symbols[^1].Owner.Get<Olvatrix_SymbolRankOtherSetting>()!;
        var written = 0;
        item._SetScore.To(score => written = score);
        int[] strip = [.. Enumerable.Range(0, 40).Select(place => data.GetMagnification(1, 0, place, 0))];
        var card = Array.FindIndex(strip, static worth => worth > 0);
        for (var place = 0; place < item.MagnificationList!.Count; place++)
            item.SetReelMode(1, 0, card, 0);
        item.Play(SlotModule_SymbolRank.ScatterA);
        Assert.Equal((int)(PayTable.Instance.Bet * strip[card] / 10), written);

        machine.SlotModule_Initialize([.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.ScatterA), 20)]);
        scores.PlayHitScoreByReelIndex(1);
        scores.PlayWinScoreByReelIndex(2);
        Assert.Equal(2, scores._ScoreEffectRoot.FindAll<DynamicEffect>().Count());

        // The next ten dives come at once where somebody has counted them already.
        var heard = new List<string>();
        (GameProxy.Instance.FreeGameTotalCount, GameProxy.Instance.FreeGameCurrentCount) = (20, 10);
        data.FreeGameTotalTimes = 20;
        data._StartNextStage.To(_ => data.ShouldStartTimerFalse());
        data._StartNextStageTimer.To(_ => heard.Add("fly"));
        data._OnStop.To(() => heard.Add("dive"));
        data.CheckPlayCount();
        evening.Stage.Run(1);
        Assert.Empty(heard);
        data.ExploseEffectStopTrue();
        evening.Stage.Run(2);
        Assert.Equal(["dive"], heard);
        (GameProxy.Instance.FreeGameTotalCount, GameProxy.Instance.FreeGameCurrentCount) = (0, 0);
        var wilds = Find<Olvatrix_GiveWildCheckPlayer>(evening);
        var end = wilds.Run(wilds.StartSpinGiveWildReelEffectStopLoop())!;
        evening.Stage.Run(1.1);
        Assert.False(end.IsRunning);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_meadow_s_board_can_be_written_anew()
    {
        using var evening = new Evening().Sit("Yelvarn");
        var combo = YelvarnComboPlayer.Instance;
        combo.AllComboPayResult(new(0, 0, true, SlotModule_SymbolRank.None, 0, 2, 700, 1));
        var win = combo.History.Rows[0].FindObject("Win")!.Get<Label>()!;
        win.Text = "";
        combo.SetComboLineData();
        Assert.Equal("700", win.Text);
    }

    [Fact]
    public void A_shelf_opens_again_for_whoever_comes_back()
    {
        using var evening = new Evening().Sit("Darvesk");
        var (books, begun) = (Find<DarveskScatterAni>(evening), false);
        books._ReconnectAniStart.To(() => begun = true);
        SlotsMachine.Instance.SlotModule_Initialize([
            .. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.ScatterA), 40),
        ]);
        books.ReconnectExpend(0, 1);
        evening.Stage.Run(3);
        Assert.Equal((true, 1), (begun, DarveskRowController.Instance._NowOpenIndex));
        Assert.Equal("Opening", Find<DarveskExpendReel>(evening)._ArrExpendAnimator[0].State().Name);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Tiles_lie_open_on_the_window_of_the_last_spin()
    {
        using var evening = new Evening().Sit("Trenquil");
        var (tiles, spin) = (Find<Trenquil_MahjongController>(evening), new SlotModule_SlotsResponse());
        var window = SlotsMachine.Instance.SlotModule_GetWindowSymbols();
        tiles.IgnoreInit = true;
        tiles.SymbolInit([]);
        spin.WindowSymbolAndAttachementRanks =
        [
            .. window.Select(static _ => new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.King)),
        ];
        tiles.SetResponse(spin);
        tiles.FeatureBackShow();
        Assert.All(window, static symbol => Assert.Equal(SlotModule_SymbolRank.King, symbol.Rank));
        Assert.Equal(window.Length, tiles._mahjongRoot.FindAll<AnimationEffect>().Count());
        Assert.Empty(evening.Stage.Errors);
    }

    static T Find<T>(Evening evening)
        where T : Component => evening.Stage.World.Scenes.FindAll<T>()[0];
}
