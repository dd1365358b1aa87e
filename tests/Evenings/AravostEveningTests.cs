using SlotModule;

namespace Zelk.Game.Tests;

public sealed class AravostEveningTests
{
    /// <summary>The server goes on paying frozen cells as wild, so whoever comes back must see the ice where it was.</summary>
    [Fact]
    public void Ice_stays_on_its_cells_until_the_free_games_end()
    {
        var evening = new Evening().Sit("Aravost");
        int[] ice = [];
        for (var series = 0; ice.Length == 0; series++)
        {
            Assert.True(series < 9, "nothing has frozen");
            evening.WaitFor("the machine", () => evening.IsIn("Aravost_MainGame") && evening.IsReady, 400);
            evening.Server.Wish = "free games";
            evening.Press("SPIN");
            evening.WaitForScene("Aravost_FreeGame");
            evening.WaitFor("ice", () => (ice = Ice(evening)).Length > 0 || evening.Scene != "Aravost_FreeGame", 400);
        }

        evening.WaitFor("all of it", () => !GameProxy.IsInSloting || GameProxy.Instance.SlotModule_FreeGameResponse!.DllIndex > 0);
        ice = Ice(evening);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Aravost_FreeGame");
        // What has frozen in the game that was cut off freezes as that game is shown again.
        evening.WaitFor("the ice", () => Ice(evening).ToHashSet().IsSupersetOf(ice), 30);
        Assert.All(Ice(evening), static cell => Assert.Equal(SlotModule_SymbolRank.WildAll, SlotsMachine.Instance.SymbolAt(cell).Rank));
        evening.WaitFor("the end", () => evening.IsIn("Aravost_MainGame") && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Its last prize is counted last.</summary>
    [Fact]
    public void Whoever_spins_on_after_a_prize_has_seen_it_counted()
    {
        using var evening = new Evening().Sit("Aravost");
        var win = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Parent!.Name == "slot.win")!;
        evening.Server.Wish = "two targets";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the next spin", () => !GameProxy.IsInSloting && evening.IsReady);
        evening.Stage.Run(0.35);
        Assert.Equal(GameProxy.Instance.SlotModule_Response!.Won, win.GetCurrentValue());
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.Stage.Run(0.1);
        Assert.Equal(0, win.GetCurrentValue());
    }

    [Fact]
    public void The_targets_hang_as_a_spin_tells_and_turn_when_they_are_told()
    {
        using var evening = new Evening().Sit("Aravost");
        var row = evening.Stage.World.Scenes.FindAll<Aravost_SpecialReelPlayer>()[0];
        row.InitialData();
        row.InitialData();
        Assert.Equal(PayTable.Instance.SlotModule_Bets.Sum(static room => room.SubBet.Length), row._AllBet.Count);
        Assert.Equal(row.FinalSymbol(), row.FinalReverseSymbol().Reverse());
        var (before, bet) = (row.FinalSymbol().Select(static target => target.Data).ToArray(), PayTable.Instance.Bet);
        int[] told = [0, 1, 2, 3, 4, 5];
        var rows = Enumerable.Repeat<object?>(told.Cast<object?>().ToList(), PayTable.Instance.SubBets.Length).ToList();
        const int scatter = 2;
        GameProxy.Instance.SlotModule_Response = new()
        {
            Bet = bet,
            SCRIPT_DATA_ST =
            [
                new()
                {
                    symbol = [.. Enumerable.Range(0, 15).Select(static cell => cell is 3 or 5 ? scatter : 4)],
                    sp = new()
                    {
                        ["special_prize_row"] = new List<object?> { rows, rows },
                    },
                },
            ],
        };
        row.StartSpin();
        row.SetFinalSymbolInitialized();
        evening.Stage.Run(1.5);
        Assert.Equal(before, row.FinalSymbol().Select(static target => target.Data));
        Assert.Equal((row._SpecialParameter.MGData.Datas[5], bet), (row._Symbols[^1].Data.value, row._Symbols[^1].Bet));
        row.ReelSpeed = 8;
        row.StartSpin();
        evening.Stage.Run(0.1);
        Assert.Equal((8, 8), (row.ReelSpeed, row._Symbols[0]._Animator.GetFloat("Boost")));
        Assert.True(row._Symbols[0]._Animator.State().Is(Aravost_SpecialSymbol.Turn));
        row.StopSpin();
        evening.Stage.Run(0.1);
        Assert.True(row._Symbols[0]._Animator.State().Is(Aravost_SpecialSymbol.Done));

        // Each bet has the same row in all halls.
        foreach (var hall in Zelk.Sheets.Rooms.All)
        {
            PlayerProxy.Instance.BetLevel = hall.Number;
            var bets = PayTable.Instance.SlotModule_Bets[hall.Number].SubBet;
            Assert.Equal(Enumerable.Range(0, bets.Length), bets.Select(row.GetRankIndex));
        }

        var large = evening.Stage.World.Scenes.FindAll<Aravost_OutFrame>()[0];
        foreach (var symbol in large._OutFrameReel[1]._Symbols)
            symbol.Owner.Active = false;
        large.SetOutFrameReelIsActive(1);
        Assert.All(large._OutFrameReel[1]._Symbols, static symbol => Assert.True(symbol.Owner.Active));

        // The layer holds large symbols only.
        var window = new SlotModule_SymbolAndAttachementRank[15];
        (window[4].Rank, window[7].Rank) = (large._SymbolRank[0], SlotModule_SymbolRank.King);
        large.InitialOutFrame(new SlotModule_SlotsResponse { WindowSymbolAndAttachementRanks = window });
        Assert.Equal(large._SymbolRank[0], large._OutFrameReel[1]._Symbols[1].Rank);
        Assert.Equal(SlotModule_SymbolRank.None, large._OutFrameReel[2]._Symbols[1].Rank);
        large._Reels[1].FinalSymbols = [window[4], default, window[4]];
        large.ChangeSymbolRank(1);
        Assert.Equal(window[4], large._Reels[1].FrontSymbols[2]);
        large.BlackOutFrame(true);
        Assert.All(large._OutFrameReel.SelectMany(static reel => reel._Symbols), static symbol => Assert.True(symbol.Black));
        large.StartSpin();
        evening.Stage.Run(0.05);
        Assert.All(large._OutFrameReel, static reel => Assert.True(reel.Animator.State().Is(Aravost_OutFrame_Reel.Out)));

        // The reel in front brings what the script has of them.
        evening.Stage.Run(0.5);
        Assert.True(large._OutFrameReel[1].Animator.State().Is(Aravost_OutFrame_Reel.Keep));
        large.GetWindowOutSymbols(1);
        Assert.Equal([window[4], default, window[4]], large._Reels[1].FinalSymbols);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_archer_does_something_while_she_waits_and_her_ice_melts()
    {
        using var evening = new Evening().Sit("Aravost");
        var archer = evening.Stage.World.Scenes.FindAll<Aravost_TesrinAnimationPlayer>()[0];
        archer.ResetAnimation();
        archer.Begin();
        evening.Stage.Run(0.1);
        Assert.Contains(archer._Tesrin.Machine.State().Name, (string[])["Act01", "Act02"]);
        var (arrows, prizes, passed) = (
            evening.Stage.World.Scenes.FindAll<Aravost_FeatureEffectPlayer>()[0],
            evening.Stage.World.Scenes.FindAll<Aravost_FeaturePayResultPlayer>()[0],
            0
        );
        foreach (var step in (SpinStep[])[arrows, prizes])
            step._OnPass.Add(_ => passed++);
        arrows.Text(); // nothing has been spun yet
        prizes.Text();
        Assert.Equal(0, passed);
        var ice = Enumerable.Range(0, 15).Select(static cell => (object?)(cell is 2 or 14 ? 1L : 0)).ToList();
        var told = new Dictionary<string, object?> { ["sp"] = new Dictionary<string, object?> { ["specialFixedWildPos"] = ice } };
        Dictionary<string, object?> lastRoll = new() { ["symbolRecord"] = new Dictionary<string, object?> { ["fg"] = told } };
        prizes.ReconnectIceWildEffect(lastRoll);
        Assert.Empty(prizes.IceIndex); // it belongs into free games
        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        prizes.ReconnectIceWildEffect(lastRoll);
        Assert.Equal([6, 14], prizes.IceIndex);
        prizes.StopAllEffect();
        Assert.Empty(prizes.IceIndex);
        Assert.Empty(evening.Stage.Errors);
    }

    static int[] Ice(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Aravost_FeaturePayResultPlayer>() is [var player, ..] ? player.IceIndex : [];
}
