using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class ActivityEveningTests
{
    [Fact]
    public void Wins_shake_the_gate_when_the_reels_have_told_them_and_bring_its_chest_by_mail()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("activities").FullName, guests: 14)
        ).Sit();
        evening.WaitFor("Gate");
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.Equal(30, Gate.value);
        evening.Press("Gate");
        evening.WaitFor("Gate 1");
        Close(evening);

        evening.Count(new Play("1011", 0, 100, 150, IsFree: false), 32);
        evening.Spin();
        evening.WaitFor("the answer", static () => ServerPlatform.SpinId.Length > 0);
        Assert.Equal(30, Gate.value);
        evening.WaitFor("the next gate", static () => Gate.threshold == 50);
        evening.Press("Gate");
        evening.WaitFor("Gate 2");
        Look(evening, "gate");
        Close(evening);
        evening.Press("Race");
        evening.WaitFor("You are number");
        Look(evening, "race");
        Assert.Contains("gateWon", string.Join(' ', evening.Server.House.Store.All<string>($"SELECT letter FROM mail")));
        Assert.Empty(evening.Stage.Errors);
    }

    static GameActivityProxy.GameEventInfo Gate => GameActivityProxy.Instance.InfoOf("gate")!;

    static ServerPlatformBackend ServerPlatform => Engine.World.Current.Scenes.FindAll<ServerPlatformBackend>()[0];

    static void Close(Evening evening)
    {
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.Stage.Run(0.5);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1.4);
        evening.Stage.SavePicture($"out/activity-{name}.png");
    }
}
