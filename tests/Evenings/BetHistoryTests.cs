/*
 * Follows a player who reads the history of machines, first in the hall and then seated at one of
 * them. The server's answers for the bet details are planned just before the request that uses
 * them, once with a known round and once with a delay, so the test can tell new content from old.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class BetHistoryTests
{
    [Fact]
    public void The_hall_shows_the_last_rounds_of_a_machine_and_leads_on_to_all_else()
    {
        // A fresh directory keeps rounds of other tests out, and the guests give the hall some
        // players besides this one.
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("rounds").FullName, guests: 14)
        ).EnterLobby();
        var game = Sheets.Games.All.OfType<Sheets.MachineSheet>().First();
        CallerProxy.Instance.Analysis($"/machine/{game.Id}");
        evening.WaitForScene("MachineHall_Slot");
        evening.WaitFor("01 / ");
        var list = evening.Stage.World.Scenes.FindAll<MachineList>()[0];
        // Machines are counted from 1, so this is the last but one, which leaves a single step to
        // the right.
        list.SelectMachine(game.Machines - 1);
        evening.WaitFor($"Machine {game.Machines - 1}");
        var history = evening.Stage.World.Scenes.FindAll<SlotMachineHistoryController>()[0];
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/machine-history.png");
        // Has to be planned before the step to the next machine, which asks for the details. The
        // win of 1234 is recognisable on the screen as 1,234.
        evening.Server.Faults.Plan(
            "/api/slotMac/bet/detail",
            Fault.Say(
                new
                {
                    rounds = new[]
                    {
                        new
                        {
                            time = 0,
                            nickname = "Somebody",
                            bet = 500,
                            win = 1234,
                        },
                    },
                }
            )
        );
        history.MachineIndexChange(1);
        evening.WaitFor($"Machine {game.Machines}");
        evening.WaitFor("1,234");
        // This is the last machine, so there is nothing further to the right.
        Assert.False(history._rightButton!.Usable);
        evening.Press("Big wins");
        evening.WaitFor("50 times the bet and more");
        Assert.True(evening.Sees($"Machine {game.Machines}"));

        // The way to the machine is there before its history, which isn't that of the one before.
        evening.Server.Faults.Plan("/api/slotMac/bet/detail", Fault.Slow(TimeSpan.FromSeconds(3)));
        list.SelectMachine(1);
        Assert.True(history.Owner.ActiveInTree);
        // Checked without letting the stage run, while the answer is still three seconds away: the
        // place has already changed, and the round of the machine before is gone.
        Assert.Equal((1, false), (history.Place, evening.Sees("1,234")));
        evening.Press("Big wins");
        evening.WaitFor("50 times the bet and more");
        Assert.True(evening.Sees("Machine 1"));

        // The same is known to who sits there.
        list.EnterNow();
        evening.WaitForScene(GameTables.Games.Find(game.Id)!.BundleName);
        evening.Stage.Run(1);
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        evening.WaitFor("50 times the bet and more");
        var own = evening.Stage.World.Scenes.FindAll<TableRoomInfoUI>()[0];
        // The seated player's window must have arrived at the winning page, and at the list page
        // after Greetings is pressed.
        Assert.Equal(TableRoomInfoUI.MachineStatus.Winning, own._status);
        evening.Press("Greetings");
        evening.WaitFor("Nobody has left a picture here yet.");
        Assert.Equal(TableRoomInfoUI.MachineStatus.List, own._status);
        Assert.Empty(evening.Stage.Errors);
    }
}
