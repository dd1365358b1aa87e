using System.Numerics;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class WheelEveningTests
{
    [Fact]
    public void The_wheel_stops_at_the_prize_that_the_server_has_paid()
    {
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, guests: 20));
        evening.EnterLobby();
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the lucky ones", () => evening.Stage.World.Scenes.FindAll<RankItemManager>()[0].Owner.ActiveInTree);
        evening.Stage.Run(1);
        Look(evening, "gifts");
        for (var turn = 0; turn < 3; turn++)
            Turn(evening, $"gifts-{turn}");
        evening.Press(evening.Stage.World.Scenes.Find("Wheel 4")!.Position);
        evening.Stage.Run(0.35);
        Look(evening, "change");
        evening.WaitFor("the other wheel", static () => !LuckyWheelManager.Instance.IsChanging);
        evening.WaitFor("its lucky ones", () => evening.Stage.World.Scenes.FindAll<RankItemManager>()[0].Owner.ActiveInTree);
        for (var turn = 0; turn < 2; turn++)
            Turn(evening, $"chips-{turn}");
        evening.AssertSameAsServer();
        Assert.Equal(100 - 3 * 10 - 2 * 30, PlayerProxy.Instance.Dimond);
        evening.Press("SPIN");
        evening.WaitFor("enough diamonds");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void After_a_turn_whose_answer_was_lost_the_purse_is_right_and_the_next_can_begin()
    {
        using var evening = new Evening();
        evening.EnterLobby();
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the wheels", static () => !LuckyWheelManager.Instance.IsChanging);
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        evening.Press("SPIN");
        evening.Press("OK");
        evening.WaitFor("what the turn has cost", static () => PlayerProxy.Instance.Dimond == 90);
        Turn(evening, "next");
        Assert.Equal(80, PlayerProxy.Instance.Dimond);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void The_wheel_of_vouchers_leads_to_where_they_can_be_played()
    {
        // The first fields are drawn first, and the very first has free spins.
        var seed = Enumerable.Range(1, 100).First(static seed => House.ChanceOf(seed, "voucher wheel").NextDouble() < 0.1);
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, seed: seed));
        evening.EnterLobby();
        evening.Press("Daily spin");
        evening.WaitFor("One turn a day");
        evening.Stage.Run(1);
        Look(evening, "vouchers");
        evening.Press("SPIN");
        evening.WaitFor("You have won");
        evening.Stage.Run(1);
        Look(evening, "voucher-won");
        evening.Press("Play there");
        evening.WaitFor("the hall", () => evening.IsIn("MachineHall_Slot"));
        Assert.Empty(evening.Stage.Errors);
    }

    static void Turn(Evening evening, string name)
    {
        var wheels = LuckyWheelManager.Instance;
        evening.Press("SPIN");
        evening.WaitFor("the wheel to turn", () => wheels._wheelRollController.IsRolling);
        evening.Stage.Run(1);
        Look(evening, $"{name}-turning");
        evening.WaitFor("the wheel to stop", () => !wheels._wheelRollController.IsRolling);
        evening.Stage.Run(0.9);
        Look(evening, $"{name}-won");
        var (prize, top) = (wheels.PrizeAt((int)wheels._index)!, wheels.Owner.Position + new Vector3(0, LuckyWheelScene.Radius, 0));
        var nearest = wheels
            ._wheelItems.Index()
            .OrderBy(place => Vector3.Distance(place.Item.Position, top))
            .Take(prize.isSN ? 2 : 1)
            .Select(static place => place.Index);
        Assert.Contains(prize.index, nearest);
        evening.Stage.Run(2);
        if (prize.isSN)
            evening.Press("Collect");
    }

    static void Look(Evening evening, string name) => evening.Stage.SavePicture($"out/wheel-{name}.png");
}
