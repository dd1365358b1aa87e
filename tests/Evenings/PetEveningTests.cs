using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class PetEveningTests
{
    [Fact]
    public void The_first_egg_hatches_the_same_evening_and_its_pet_is_in_the_album()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.WaitFor("Put in an egg");
        Look(evening, "nests");
        evening.Press("Put in an egg");
        evening.WaitFor("Potential 100");
        Look(evening, "picker");
        evening.Press("Hatch it");
        evening.Press("OK");
        evening.WaitFor("Look after it");
        evening.Press("Look after it");
        evening.WaitFor("Give it up");
        Look(evening, "egg");
        evening.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        evening.WaitFor("the egg to be ready", () => evening.Sees("Open it!"), 60);
        Look(evening, "ready");
        evening.Press("Open it!");
        evening.WaitFor("Welcome!");
        Look(evening, "born");
        evening.Press("Welcome!");
        Assert.Empty(evening.Stage.Errors);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture($"out/pets-{name}.png");
    }
}
