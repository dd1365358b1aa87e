using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class VorRishTests
{
    /// <summary>A player who chose well must never see himself in the fire.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_fire_is_behind_the_chosen_door_only_at_the_end(int exit)
    {
        using var stage = new Stage();
        VorRishJackPlayer player = null!;
        StateMachine[] doors = [];
        stage.Show(scene =>
        {
            var engine = scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.BonusGame });
            scene.Add(new GameProxy { GameId = engine.Sheet.Id });
            doors = [.. Enumerable.Range(0, 5).Select(place => Figure(scene.Child("Door").At(place * 100, 0)))];
            player = scene.Child("Jack").Add(new VorRishJackPlayer { _jackobj = scene.Child("Walker"), _jackhide = Figure(scene.Child("Hidden")), _fire = scene.Child("Fire"), _Buttons = doors, Timer = scene.Child("Timer").Write("", Styles.Text) });
        });
        GameProxy.Instance.SlotModule_BonusGameResponse = new() { BonusChooseData = new ChooseResult { Exit = exit } };
        for (var chosen = 0; chosen < 5; chosen++)
            for (var time = 0; time < 12; time++)
            {
                player.ButtonIndex = chosen;
                player.OpenDoor();
                stage.Run(0.1);
                int[] open = [.. Enumerable.Range(0, 5).Where(place => doors[place].State().Is("Open"))];
                var fire = (int)player._fire.AnchoredPosition.X / 100;
                Assert.Equal(exit == 1, fire == chosen);
                Assert.Equal(((int[])[chosen, fire]).Distinct().Order(), open);
            }

        static StateMachine Figure(SceneObject item) => item.Add(new StateMachine { Controller = new Controller().State("DoorIdleAnimation").State("Open").On("Open", to: "Open") });
    }
}
