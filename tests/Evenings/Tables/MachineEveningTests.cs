using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Games without reels that one plays alone.</summary>
public sealed class MachineEveningTests
{
    [Fact]
    public void An_open_map_is_still_there_after_a_power_cut()
    {
        var evening = Sit("9301", "Kantivo");
        // A map whose first suitcase is harmless.
        for (var maps = 0; Kantivo_MinesweeperMachine.Instance.Manager.Map.TotalWin <= 0 && maps < 20; maps++)
        {
            evening.Press("OPEN UP");
            evening.WaitFor("a suitcase", static () => Kantivo_MinesweeperMachine.Instance.Manager.Map is { State: 1 });
            Kantivo_MinesweeperMachine.Instance.CurrentMinesItems[0].Owner.Get<Button>()!.OnClick.Raise();
            evening.WaitFor("what is in it", static () => !Kantivo_MinesweeperMachine.Instance.CurrentMinesItems[0].IsClosed);
            evening.Live(1.5);
        }

        var win = Kantivo_MinesweeperMachine.Instance.Manager.Map.TotalWin;
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Kantivo_MainGame");
        next.Press($"TAKE {win:N0}");
        next.WaitFor($"You take {win:N0}");
        next.AssertSameAsServer();
    }

    [Fact]
    public void A_bet_machine_pays_the_fish_in_the_net_and_takes_the_same_bet_again()
    {
        using var evening = Sit("9302", "Ilvasto");
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        for (var i = 0; i < 2; i++)
        {
            evening.Press("CAST!");
            evening.WaitFor("the net", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
            evening.WaitFor("its fish", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
            Assert.True(BetGameSelfProxy.Instance.PlayerTotalWin >= 300);
            evening.AssertSameAsServer();
        }

        Assert.Equal(["9302", "9302"], PlayerProxy.Instance.GameRecordDates.Select(static play => play.GameId));
        evening.Press("Clear");
        evening.Press("CAST!");
        evening.WaitFor("Put a chip on a place first.");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Automatic_plays_go_on_until_their_number_is_up_and_take_no_other_chips()
    {
        using var evening = Sit("9302", "Ilvasto");
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        foreach (var spot in spots)
            spot.Item.OnClickIndex();
        var (auto, plays) = (AutoSpiner.Instance, 0);
        BetMachine.Instance._BetModule_OnSpin.Add(() => plays++);
        (auto.isStopAtCount, auto.StopAtCount) = (true, 2);
        evening.Press("Auto");
        evening.WaitFor("the first play", () => plays == 1);
        spots[0].Item.OnClickIndex();
        evening.WaitFor("the end of the last", () => plays == 2 && BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.Stage.Run(3);
        Assert.Equal((2, 800.0, false), (plays, BetGameSelfProxy.Instance.PlayerTotalBet, auto.isInAutoSpinState));
        evening.AssertSameAsServer();
    }

    [Fact]
    public void A_play_whose_answer_is_noise_costs_no_chip_that_the_server_does_not_know_of()
    {
        using var evening = Sit("9302", "Ilvasto");
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        evening.Server.Faults.Plan("/api/game/slot/play", Zelk.PlayServer.Fault.Garble);
        evening.Press("CAST!");
        evening.WaitFor("The connection was interrupted.");
        evening.WaitFor("the purse", static () => PlayerProxy.Instance.PlayerScoreCredit != 1_000_000);
        evening.AssertSameAsServer();
        evening.Press("CAST!");
        evening.WaitFor("the next play", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
    }

    internal static Evening Sit(string gameId, string name)
    {
        var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene($"{name}_MainGame");
        return evening;
    }
}
