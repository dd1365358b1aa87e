/*
 * Runs scripted evenings and checks that windows which open by themselves wait for one another and
 * for whatever the player has open. Greet puts two Greeting panels into the current scene, lets
 * both ask for a turn with Come, and ends each turn with Go before the next may show. Greeting
 * ties the open and close events of PanelProxy to a Dialog, so that IsOpen tells what is really on
 * the stage. The announcement test follows the red dot from the server's answer to the click that
 * puts it out.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What opens by itself, and what calls for the player, wherever he is.</summary>
public sealed class PanelOrderTests
{
    [Fact]
    public void In_every_scene_windows_that_open_by_themselves_come_one_after_the_other()
    {
        using var evening = new Evening();
        evening.Press("Play now");
        evening.Press("I agree");
        Greet(evening, "Lobby");
        evening.Press("Dunmora");
        Greet(evening, "MachineHall_Slot");
        evening.Press("Play now");
        Greet(evening, "Dunmora_MainGame");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void They_wait_for_what_the_player_has_opened()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        var greeting = evening.Stage.World.Scenes.Find("Managers")!.Add(new Greeting("settings.language"));
        foreach (var own in (string[])["To mail.title", "To menu"])
        {
            evening.Stage.World.Scenes.Find(own)!.Get<Button>()!.Click();
            evening.Stage.Run(1);
            // The greeting asks while the player's own window is open, so it must stay shut for
            // the whole two seconds and open only after Escape.
            greeting.Come();
            evening.Stage.Run(2);
            Assert.False(greeting.IsOpen);
            Press(evening, Key.Escape);
            evening.WaitFor("the greeting", () => greeting.IsOpen, 5);
            greeting.Go();
        }
    }

    static void Press(Evening evening, Key key)
    {
        // The step between pressing and releasing gives the game one frame in which the key is
        // down.
        evening.Stage.World.Input.KeyDown(key);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(key);
    }

    [Fact]
    public void A_red_dot_shines_on_the_announcements_until_they_are_read()
    {
        using var evening = new Evening();
        evening.Server.Faults.Plan("/api/me/light", Fault.Say(new { light = new { loudPublic = true } }), times: 99);
        evening.EnterLobby();
        var news = evening.Stage.World.Scenes.Find("To news.title")!.Get<Entrance>()!;
        evening.WaitFor("the dot", () => news.Dot.Active);
        news.Button.Click();
        evening.WaitFor("the end of the dot", () => !news.Dot.Active);
        // The server is still planned to report loudPublic as true, so the dot can only stay out
        // because the two times have become equal.
        Assert.Equal(PlayerProxy.Instance.LastActivityStartTime, PlayerProxy.Instance.LookActivityStartTime);
    }

    static void Greet(Evening evening, string scene)
    {
        evening.WaitFor(scene, () => evening.Scene == scene && PanelOrderManager.IsExist());
        var root = evening.Stage.World.Scenes.Find("Managers")!;
        var greetings = new[] { "settings.language", "settings.phone" }.Select(text => root.Child(text).Add(new Greeting(text))).ToArray();
        foreach (var greeting in greetings)
            greeting.Come();
        // Both have asked by now, but the scene is not ready yet, so neither may open.
        evening.Stage.Step();
        Assert.DoesNotContain(greetings, static greeting => greeting.IsOpen);
        evening.WaitForScene(scene);
        foreach (var greeting in greetings)
        {
            evening.WaitFor("a greeting", () => greeting.IsOpen);
            // The pause gives the second greeting time to open wrongly beside the first.
            evening.Stage.Run(0.2);
            Assert.Single(greetings, static shown => shown.IsOpen);
            greeting.Go();
        }
    }

    sealed class Greeting(string text) : PanelProxy
    {
        Dialog _dialog = null!;

        public bool IsOpen => _dialog.Owner.Active;

        protected override void Created()
        {
            _dialog = Dialog.Build(Owner, text, 400, 300);
            OnOpenPanel.To(_dialog, static d => d.Open());
            OnClosePanel.To(_dialog, static d => d.Close());
        }

        public void Come() => Wait();

        public void Go() => End();
    }
}
