/*
 * Checks the panel on which a server is chosen before the game starts, first against a running
 * house and then alone on a bare stage. Servers.AreChosen is static and switches the choice on, so
 * the constructor sets it before each test and Dispose clears it after.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ServerChoiceTests : IDisposable
{
    /// <summary>What the server calls itself.</summary>
    const string Own = "Zelk Slots";

    public ServerChoiceTests() => Servers.AreChosen = true;

    public void Dispose() => Servers.AreChosen = false;

    [Theory]
    [InlineData("Those for players", "prod", true)]
    [InlineData("Only the game’s own", "local", false)]
    public void A_developer_joins_the_server_he_chooses_at_the_address_he_gives(string packages, string choice, bool areFetched)
    {
        using var evening = new Evening();
        // Without a scheme the address is refused, and the panel stays open for another try.
        evening.Write("Another platform address", "localhost");
        evening.Press(Own);
        evening.WaitFor("An address begins with");
        evening.Stage.SavePicture("out/servers.png");

        // Cuts the gate's path off and leaves the root with its closing slash, the form in which
        // SpecificUri is compared below.
        var address = new Uri(new Uri(evening.Server.GateUrl), "/").AbsoluteUri;
        evening.Stage.World.Scenes.FindAll<BootChooseServerPanel>()[0].Address.Text = address;
        evening.Press(Own);
        evening.Press(packages);
        evening.WaitFor("Play now");
        Assert.Equal((address, choice), (SharedInformationProxy.Instance.SpecificUri, AssetBundleUrl.Bundle));
        evening.Stage.Run(1);
        Assert.Equal(areFetched, evening.Stage.World.Assets.Edition > 0);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Servers_are_listed_once_and_when_there_are_any()
    {
        using var stage = new Stage();
        BootChooseServerPanel panel = null!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new SharedInformationProxy());
            scene.Add(new GateManager());
            panel = BootChooseServerPanel.Build(scene);
        });
        panel.OpenPanel();
        stage.Run(0.1);
        Assert.Empty(Items());
        GateManager.Instance.GateDataList = [new() { serverType = "rd" }, new() { serverType = "prod" }];
        stage.Run(0.1);
        panel.OpenPanel();
        stage.Run(0.1);
        // Two openings still give two items, not four, in the order of the gate's list.
        Assert.Equal([(0, "rd"), (1, "prod")], Items().Select(static item => (item.ServerIndex, item.ServerType)));
        // Initial replaces what the list had given the item, so the click chooses local and not
        // rd.
        Items()[0].Initial("local", 3);
        Items()[0].Click();
        Assert.Equal("local", SharedInformationProxy.Instance.RpcServerString);
        stage.Run(0.1);
        Assert.Empty(Items());

        List<BootChooseItem> Items() => panel.ItemRoot.FindAll<BootChooseItem>(hiddenToo: true);
    }
}
