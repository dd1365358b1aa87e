using SlotModule;

namespace Zelk.Game.Tests;

public sealed class MachineInfoTests
{
    [Fact]
    public void A_machine_tells_what_it_has_paid_and_keeps_the_pictures_of_large_wins()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the reels", () => evening.IsReady);
        var greetings = evening.Stage.World.Scenes.FindAll<MachineUploadGreetings>()[0];
        greetings.CheckScoreTimes(499);
        greetings.ScoreTimesSnapShot();
        greetings.CheckScoreTimes(500);
        greetings.ScoreTimesSnapShot();
        greetings.StartScreenShot = true;
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        evening.WaitFor("50 times the bet and more");
        evening.WaitFor("in all");
        Look("wins");
        evening.Press("How it pays");
        evening.WaitFor("From VIP 2 on");
        Look("rate");
        evening.Press("Greetings");
        evening.WaitFor("the picture", () => evening.Stage.World.Scenes.FindAll<MachineGreetingItem>().Count(static item => item.Owner.ActiveInTree) == 1);
        evening.Stage.Run(2);
        Look("greetings");

        evening.Stage.World.Scenes.FindAll<MachineInfoUI>()[0].ClosePanel();
        evening.Press(evening.Stage.World.Scenes.FindAll<CheckStateMahcine>()[0].Owner.Position);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Slot");
        evening.WaitFor("06");
        evening.Stage.World.Scenes.FindAll<MachineList>()[0].OnAsk.Raise(40);
        var info = evening.Stage.World.Scenes.FindAll<MachineInfoUI>()[0];
        info.MachineIndexChange(1);
        info.MachineIndexChange(-1);
        evening.WaitFor("39");
        Look("hall");
        evening.Press("Sit down");
        evening.WaitForScene("Dunmora_MainGame");
        Assert.Empty(evening.Stage.Errors);

        void Look(string name)
        {
            evening.Stage.Run(1);
            evening.Stage.SavePicture($"out/machine-{name}.png");
        }
    }
}
