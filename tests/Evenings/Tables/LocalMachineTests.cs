/*
 * Seats a player at machines whose rounds are worked out by engines from LocalEngines, and checks
 * that such play leaves his credit alone. Sit does the whole way in: it turns the developer tools
 * on, names the engine source, walks through lobby and hall, and switches the machine to
 * BackendType.Dll. The tests then play through buttons or call the game classes directly, and
 * those that play rounds end in Unpaid. Game state is read from singletons such as
 * PlayerProxy.Instance, so one evening is disposed before the next one is seated.
 */
using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Developers play machines without reels by functions on their own machine: all is shown, and nothing is paid.</summary>
public sealed class LocalMachineTests
{
    [Theory]
    [InlineData("9302", "Ilvasto", "CAST!")]
    [InlineData("9305", "DragonTiger", "DEAL")]
    [InlineData("9311", "Lamberic", "GO!")]
    [InlineData("9312", "BexoltHero", "GO!")]
    public void A_round_is_shown_to_its_end_and_costs_nothing(string id, string name, string go)
    {
        using var evening = Sit(id, name);
        for (var round = 0; round < 2; round++)
        {
            // Chips are put down only where none lie, one on each of the first two places; if they
            // still lie there in the second round, they are played again as they are.
            if (BetGameSelfProxy.Instance.PlayerTotalBet == 0)
                foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>().Take(2))
                    spot.Item.OnClickIndex();
            evening.Press(go);
            // The status is also bet before the round begins, so show has to be seen first;
            // otherwise the wait for the end could be met at once.
            evening.WaitFor("the round", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
            evening.WaitFor("its end", () => BetGameTableProxy.Instance.Status == TableStatus.bet || evening.Sees("TAKE THE WIN"), 60);
            // A round either returns to bet by itself or stops at this button until it is pressed.
            if (evening.Sees("TAKE THE WIN"))
                evening.Press("TAKE THE WIN");
            evening.WaitFor("the next one", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        }

        Unpaid(evening);
    }

    [Fact]
    public void Cards_are_dealt_and_drawn()
    {
        using var evening = Sit("9306", "DrawPoker");
        for (var hand = 0; hand < 2; hand++)
        {
            evening.Press("DEAL");
            evening.WaitFor("DRAW");
            evening.Live(0.5);
            evening.Press("DRAW");
            // The end of the hand is read from the state of the button and not from its text.
            var button = evening.Stage.World.Scenes.FindAll<ButtonSwitcher>()[0];
            evening.WaitFor("the hand to be over", () => button.State == "Spin", 60);
        }

        Unpaid(evening);
    }

    [Fact]
    public void A_map_can_be_opened_and_taken()
    {
        using var evening = Sit("9301", "Kantivo");
        var machine = Kantivo_MinesweeperMachine.Instance;
        evening.Press("OPEN UP");
        // The map is random, so the number of picks is not known: cells are opened from index 0
        // upwards until one of them ends the map.
        for (var cell = 0; !machine.Manager.Map.IsOver; cell++)
        {
            evening.Press(machine.GetCurrentMinesItems()[cell].Owner.Position);
            evening.Live(2);
            Assert.False(machine.GetCurrentMinesItems()[cell].IsClosed);
        }

        // The same kind of map once more.
        machine.Manager.InitRandomEngineMap();
        Assert.All(machine.GetCurrentMinesItems(), static cell => Assert.True(cell.IsClosed));

        Unpaid(evening);
    }

    /// <summary>With chips on every place.</summary>
    [Fact]
    public void A_result_comes_without_a_play()
    {
        using (var evening = Sit("9305", "DragonTiger"))
        {
            // Nothing is pressed here. CheckSpin has its result ready when it returns, which is
            // why the response can be read in the next line.
            DragonTiger_GameProbability.CheckSpin();
            Assert.Contains(1, DragonTiger_GameController.Instance.GameResponse!._BetHitFlag);
            var results = evening.Stage.World.Scenes.FindAll<DragonTiger_GameProbability>()[0];
            var told = results._DragonTiger_MainData;
            Assert.NotNull(results.currenttransmit.Map("script"));
            Assert.True(told.total_bet > 0 && told.main_prize_data.total_Win == DragonTiger_GameController.Instance.GameResponse._TotalWin);
        }

        using (Sit("9312", "BexoltHero"))
        {
            BexoltHero_GameProbability.CheckSpin();
            Assert.Contains(BexoltHero_GameController.Instance.GameResponse!._BetHitFlag, static hit => hit > 0);
        }
    }

    static void Unpaid(Evening evening)
    {
        // A stake taken or a win paid would move this figure, and the comparison with the server
        // shows whether both sides still agree on it.
        Assert.Equal(1_000_000, PlayerProxy.Instance.PlayerScoreCredit);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    static Evening Sit(string id, string name)
    {
        var evening = new Evening();
        DeveloperTools.AreOn = true;
        // The engine source is set before the machine is entered, long before Choose makes use of
        // the local backend.
        evening.Stage.World.Of<ResultSource>().EngineOf = LocalEngines.Of;
        evening.EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{id}");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene($"{name}_MainGame");
        evening.Live(1);
        evening.Stage.World.Of<ResultSource>().Choose(BackendType.Dll);
        // The scene awaited next has the same name as the one already open. Without this half
        // second the wait could be met before the switch has had any effect.
        evening.Live(0.5);
        evening.WaitForScene($"{name}_MainGame");
        evening.Live(1);
        return evening;
    }
}
