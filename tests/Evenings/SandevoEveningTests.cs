using SlotModule;

namespace Zelk.Game.Tests;

public sealed class SandevoEveningTests
{
    /// <summary>What has been seen can't be looked into twice.</summary>
    [Fact]
    public void Mirrors_of_the_second_hall_that_were_seen_are_gone_after_a_power_cut()
    {
        var evening = new Evening().Sit("Sandevo");
        evening.Server.Wish = "keys";
        evening.Spin();
        evening.WaitFor("the doors", () => evening.IsIn("Sandevo_SelectBonusGame"), 60);
        evening.WaitFor("The queen’s hall");
        Assert.Equal(480, (evening.PlaceOf("The princess’s hall") - evening.PlaceOf("The queen’s hall"))!.Value.X, 0.5f);
        evening.Press("The princess’s hall");
        var hall = Enter(evening);
        hall.Pick(3);
        evening.WaitFor("the next look", () => hall.Items[0].Usable && hall.Closed.Length == 9);

        evening = evening.ComeBackAfterPowerCut();
        hall = Enter(evening);
        Assert.Equal([0, 1, 2, 4, 5, 6, 7, 8, 9], hall.Closed);
        Assert.False(hall.Items[3].Owner.Active);
        evening.WaitFor("the machine", () => evening.IsIn("Sandevo_MainGame") && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static Sandevo_BonusGame2Player Enter(Evening evening)
    {
        evening.WaitFor(
            "the hall",
            () => evening.IsIn("Sandevo_BonusGame2") && evening.Stage.World.Scenes.FindAll<Sandevo_BonusGame2Player>()[0].Items[0].Usable,
            60
        );
        return evening.Stage.World.Scenes.FindAll<Sandevo_BonusGame2Player>()[0];
    }
}
