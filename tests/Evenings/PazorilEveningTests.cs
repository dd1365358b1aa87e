/*
 * Checks what the Pazoril machine remembers and how its giant symbol behaves. The first tests fill
 * PazorilSpDataProxy, by a spin or by a hand-made reply, and compare what it keeps, saves and
 * restores. The giant's test drives PazorilBigReelEffect step by step against the machine's reels.
 * It changes the shared GameSlotType and the proxy's data on the way, so its steps depend on their
 * order.
 */
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class PazorilEveningTests
{
    [Fact]
    public void What_the_last_window_has_told_is_kept_for_the_player()
    {
        using var evening = new Evening().Sit("Pazoril");
        // On some servers all bets fill the same jackpots.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!.AsObject().Remove("symbolRecord"))
        );
        evening.Server.Wish = "prizes";
        evening.Spin();
        evening.Stage.Run(1);
        evening.WaitFor("the end", () => evening.IsReady);
        var (kinds, jackpots) = (PazorilSpDataProxy.Instance.cells_prize_type, PazorilSpDataProxy.Instance.jp_next_screen);
        var shown = PazorilSpDataProxy.Instance.jp_cur_screen;
        evening.Press("+");
        Assert.Equal(shown, PazorilSpDataProxy.Instance.jp_cur_screen);
        // Pausing has to write the data down. It is read from the preferences directly, so that
        // the proxy's own memory can't hide a missing save.
        evening.Stage.World.Notices.Paused.Raise();
        var kept = PlayerPrefsUtility.LoadData<PazorilSpDataProxy.PazorilSpData>("MainPazorilSpData")!;
        Assert.True(kinds.Count(static kind => kind > 0) > 2);
        Assert.Equal(kinds, kept.cells_prize_type);
        Assert.Equal(jackpots, kept.jp_next_screen);
        PazorilSpDataProxy.Instance.Save();
        // Emptied in between, so the kinds can only be back because Load has read them.
        PazorilSpDataProxy.Instance.cells_prize_type = [];
        PazorilSpDataProxy.Instance.Load();
        Assert.Equal(kinds, PazorilSpDataProxy.Instance.cells_prize_type);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The free games begin with the window that has brought them, and with the giant that they have already shown.</summary>
    [Theory]
    [InlineData("mg", "main", "free")]
    [InlineData("fg", "free", "free")]
    [InlineData("bg", "last", "last")]
    public void Whoever_comes_back_sees_what_was_told_last(string type, string prize, string giant)
    {
        using var evening = new Evening().Sit("Pazoril");
        var data = PazorilSpDataProxy.Instance;
        Dictionary<string, object?> roll = new()
        {
            ["randType"] = type,
            ["reel"] = Game("last", 3),
            ["symbolRecord"] = new Dictionary<string, object?> { ["mg"] = Game("main", 1), ["fg"] = Game("free", 2) },
        };
        data.ReconnectFGData(roll);
        Assert.Equal((giant, Array.IndexOf(["", "main", "free", "last"], prize)), (data.big_obj, data.bonus_obj));
        // For the main game the main record counts, whatever randType says, so the giant is main
        // and the prize 1 in each of the three cases.
        data.ReconnectMGData(roll);
        Assert.Equal(("main", 1, 5), (data.big_obj, data.bonus_obj, data.start_pos));
        Assert.Equal((6, 7, 8), (data.reel_idx, data.show_flag, data.big_obj_idx));
        // With no mg record the fg one is taken instead. Its giant, written as 13, must equal
        // Major, and its prize is 2.
        data.ReconnectMGData(new() { ["symbolRecord"] = new Dictionary<string, object?> { ["fg"] = Game("13", 2) } });
        Assert.Equal((PazorilSpDataProxy.Major, 2), (data.big_obj, data.bonus_obj));

        // Builds one reel as the server sends it, with the values under the first script's sp. The
        // fixed numbers 5 to 8 are all different, so two fields that were mixed up would show.
        static Dictionary<string, object?> Game(string name, int bonus) =>
            new()
            {
                ["script"] = new List<object?>
                {
                    new Dictionary<string, object?>
                    {
                        ["sp"] = new Dictionary<string, object?>
                        {
                            ["big_obj"] = name,
                            ["bonus_obj"] = bonus,
                            ["start_pos"] = 5,
                            ["reel_idx"] = 6,
                            ["show_flag"] = 7,
                            ["big_obj_idx"] = 8,
                        },
                    },
                },
            };
    }

    [Fact]
    public void A_giant_gives_way_to_small_symbols_and_comes_back()
    {
        using var evening = new Evening().Sit("Pazoril");
        var (scenes, machine) = (evening.Stage.World.Scenes, SlotsMachine.Instance);
        var giant = scenes.FindAll<PazorilBigReelEffect>()[0];
        List<SlotModule_SymbolRank> passing = [];
        giant._InputSymbolRankEvent.Add(passing.Add);
        giant.CurrentBigReelSymbolRank = PazorilSpDataProxy.Major;
        giant.Reset();
        // Five turns let exactly one symbol pass, the ScatterA.
        for (var turn = 0; turn < 5; turn++)
            giant.TurnSymbol();
        Assert.Equal([SlotModule_SymbolRank.ScatterA], passing);

        var response = new SlotModule_SlotsResponse
        {
            SCRIPT_DATA_ST =
            [
                new()
                {
                    // Cells 4 and 9 are marked for change, and these are the two that SymbolList
                    // must name further down.
                    symbol = new int[20],
                    scheme = [.. Enumerable.Range(0, 20).Select(static cell => cell is 4 or 9 ? Scheme.Symbol_Change : 0)],
                },
            ],
            WindowSymbolAndAttachementRanks =
            [
                .. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.King), 20),
            ],
        };
        giant.Block.PlaceOver(1);
        giant.Block.Lay(SlotModule_SymbolRank.King);
        giant.ChangeSmallToBig(response);
        // The giant already lies there, so the first call must leave the response as it was.
        Assert.Equal(SlotModule_SymbolRank.King, response.WindowSymbolAndAttachementRanks[4].Rank);
        giant.ChangeBigToSmall(response);
        // The giant is hidden and a small king stands in cell 9 in its place. The next call goes
        // the other way with the same response: the giant is back and the cell is empty.
        Assert.Equal((false, SlotModule_SymbolRank.King), (giant.Block.Owner.Active, machine.SymbolAt(9).Rank));
        giant.ChangeSmallToBig(response);
        Assert.Equal([4, 9], giant.SymbolList);
        Assert.Equal((true, SlotModule_SymbolRank.None), (giant.Block.Owner.Active, machine.SymbolAt(9).Rank));

        // In the free games the drum major has come by, and kings lie there.
        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        PazorilSpDataProxy.Instance.big_obj = PazorilSpDataProxy.Major;
        // The cells are taken in groups of four. The second and third of each group are kings, and
        // the rest have the rank 1 shifted by the group's number: cell 0 gives 1, cell 7 gives 2,
        // cell 19 gives 16. The kings are what must pass, although the proxy names the drum major.
        SlotModule_SymbolAndAttachementRank[] window =
        [
            .. Enumerable
                .Range(0, 20)
                .Select(static cell => new SlotModule_SymbolAndAttachementRank(
                    cell % 4 is 1 or 2 ? SlotModule_SymbolRank.King : (SlotModule_SymbolRank)(1 << cell / 4)
                )),
        ];
        giant.ReconnectWindowInitial(window);
        Assert.Equal(SlotModule_SymbolRank.King, passing[^1]);
        // An empty window must not throw, and lets None pass.
        giant.ReconnectWindowInitial([]);
        Assert.Equal(SlotModule_SymbolRank.None, passing[^1]);
        // The slot type is shared by the whole game, so it is put back before the reels are tried.
        RandEngineProxy.Instance.GameSlotType = SlotType.MainGame;

        // The reels below him don't wait, but for once.
        giant.SpinPlayerSkip = true;
        // Only the three middle reels stop by position, the ones below the giant. Saving must then
        // take that away from them until it is run again.
        Assert.Equal([false, true, true, true, false], Own());
        giant.SaveSpinPlayerSkip();
        Assert.DoesNotContain(true, Own());
        giant.ResetSpinPlayerSkip();
        giant.RunSpinPlayerSkip();
        machine.SlotModule_Reels[2].StartSpin();
        // Set to false after reel 2 has been started, the property must still read true. StopReel
        // then has to bring that reel to rest within two seconds.
        giant.SpinPlayerSkip = false;
        Assert.True(giant.SpinPlayerSkip);
        evening.Stage.Run(1);
        giant.StopReel();
        evening.Stage.Run(2);
        Assert.False(machine.SlotModule_Reels[2].IsSpin);

        bool[] Own() => [.. machine.SlotModule_Reels.Select(static reel => reel.StopType == ReelStopType.CheckStopPos)];
    }

    [Theory, InlineData("", false), InlineData("[1]", false), InlineData("""{"bonus_obj": 2}""", true)]
    public void What_somebody_has_written_down_is_handed_on(string text, bool isKnown)
    {
        using var stage = new Zelk.Engine.Stage();
        List<bool> told = [];
        stage.Show(scene =>
            scene.Add(new PazorilConnectManager { inputData = text })._SetInputDataEvent.Add(data => told.Add(data?.Int("bonus_obj") == 2))
        );
        Assert.Equal([isKnown], told);
    }
}
