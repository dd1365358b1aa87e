using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ServerChoiceTests : IDisposable
{
    public ServerChoiceTests() => Servers.AreChosen = true;

    public void Dispose() => Servers.AreChosen = false;

    [Theory]
    [InlineData("Those for players", "prod", true)]
    [InlineData("Only the game’s own", "local", false)]
    public void A_developer_joins_the_server_he_chooses_at_the_address_he_gives(string packages, string choice, bool areFetched)
    {
        using var evening = new Evening();
        evening.Write("Another platform address", "localhost");
        evening.Press("prod");
        evening.WaitFor("An address begins with");
        evening.Stage.SavePicture("out/servers.png");

        var address = new Uri(new Uri(evening.Server.GateUrl), "/").AbsoluteUri;
        evening.Stage.World.Scenes.FindAll<BootChooseServerPanel>()[0].Address.Text = address;
        evening.Press("prod");
        evening.Press(packages);
        evening.WaitFor("Play now");
        Assert.Equal((address, choice), (SharedInformationProxy.Instance.SpecificUri, AssetBundleUrl.Bundle));
        evening.Stage.Run(1);
        Assert.Equal(areFetched, evening.Stage.World.Assets.Edition > 0);
        Assert.Empty(evening.Stage.Errors);
    }
}
