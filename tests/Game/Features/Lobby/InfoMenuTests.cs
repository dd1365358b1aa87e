/*
 * Walks through what a player can read from the lobby: the terms, the questions, a line to the
 * house and the rating page, then addresses that can't be shown as pages. The steps build on one
 * another, because the list of opened links grows through the whole test and its count tells
 * whether the browser was used. Escape closes what lies on top, so it has to be pressed once for
 * each layer.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class InfoMenuTests
{
    [Fact]
    public void What_there_is_to_read_slides_out_and_in_again()
    {
        using var evening = new Evening().EnterLobby();
        var button = evening.Stage.World.Scenes.Find("To menu")!.Position;
        evening.Press(button);
        // The second press comes at once, and the menu still has to be out afterwards, as its
        // entries are pressed next.
        evening.Press(button);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/info.png");
        evening.Press("Terms of service");
        evening.WaitFor("never paid out");
        // Kept while the menu is out. Once page and menu are closed, a press on this empty place
        // must not open a page.
        var place = evening.PlaceOf("Terms of service")!.Value;
        Escape();
        evening.Press("Questions");
        evening.WaitFor("<color=#FFD76A>Can I win real money?</color>");
        Assert.True(evening.Sees("Questions and answers"));
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/page.png");
        // This is the device's own growing list, not a copy, so later checks see links opened
        // after this line.
        var links = evening.Stage.World.Device.OpenedLinks;
        evening.Press(PageReader.Instance.Browser.Owner.Position);
        Assert.Contains("/papers/questions", Assert.Single(links));
        Escape();
        Escape();
        evening.Press(place);
        Assert.False(PageReader.Instance.Dialog.Owner.Active);

        evening.Press(button);
        evening.Press("Settings");
        evening.Stage.Run(0.5);
        evening.Press("Tell us");
        evening.Write("Your line to us", "More goats & chips, please");
        evening.Stage.SavePicture("out/messenger.png");
        evening.Press("Send");
        evening.WaitFor("Your line is with the house now.");
        Escape();

        PageReader.Open($"{Servers.Pages.GetAddress("StorePage")}&lang=es");
        evening.WaitFor("¿Te gusta Zelk Slots?");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/rating.png");
        evening.Press("★★★★☆");
        evening.WaitFor("Nos alegra que te guste estar aquí.");
        // The rating was read and answered inside the game, so the browser still has one link.
        Assert.Single(links);

        // What is no page goes to the browser, and without one the player hears that it can't be shown.
        var picture = $"{new Uri(new Uri(Servers.GateUrl), "news/pack.png")}";
        PageReader.Open(picture);
        evening.WaitFor("the browser", () => links.Contains(picture));
        // Nor is noise on the line.
        evening.Server.Faults.Plan(new Uri(links[0]).AbsolutePath, PlayServer.Fault.Garble);
        PageReader.Open(links[0]);
        // The three are the questions, the picture and the questions again, this time because
        // their reply was garbled.
        evening.WaitFor("the browser", () => links.Count == 3);
        evening.Stage.World.Device.HasBrowser = false;
        PageReader.Open(picture);
        evening.WaitFor(Wording.Of("NetworkError"));
        Assert.Empty(evening.Stage.Errors);

        void Escape()
        {
            // The key is held for half a second, so that frames pass in which the press is seen
            // and the window can close.
            evening.Stage.World.Input.KeyDown(Key.Escape);
            evening.Stage.Run(0.5);
            evening.Stage.World.Input.KeyUp(Key.Escape);
        }
    }
}
