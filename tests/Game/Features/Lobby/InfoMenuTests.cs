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
        evening.Press(button);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/info.png");
        evening.Press("Terms of service");
        Assert.Contains("/papers/terms", evening.Stage.World.Device.OpenedLinks[^1]);
        var place = evening.PlaceOf("Terms of service")!.Value;
        evening.Stage.World.Device.HasBrowser = false;
        evening.Press("Questions");
        evening.WaitFor("Can I win real money?");
        Assert.True(evening.Sees("Questions and answers"));
        Assert.False(evening.Sees("To read"));
        Escape();
        evening.Press("Terms of service");
        evening.WaitFor("never paid out");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/page.png");
        Escape();
        Escape();
        evening.Press(place);
        Assert.Single(evening.Stage.World.Device.OpenedLinks);
        PageReader.Open($"{Servers.Pages.GetAddress("StorePage")}&lang=es");
        evening.WaitFor("¿Te gusta Zelk Slots?");
        evening.WaitFor("/papers/rating");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/rating.png");

        void Escape()
        {
            evening.Stage.World.Input.KeyDown(Key.Escape);
            evening.Stage.Run(0.5);
            evening.Stage.World.Input.KeyUp(Key.Escape);
        }
    }
}
