/*
 * Checks how asset packages are fetched, kept and done without. Faults are planned for the package
 * paths that PathOf builds, an Evening is started, and the test sees whether the lobby is reached,
 * what the player reads and whether texts from a package are known. Server.Faults.Plans tells
 * whether a planned fault is still unused, and so whether a package has been asked for at all.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class PackageEveningTests
{
    [Fact]
    public void What_the_server_has_comes_on_the_first_evening_and_is_there_on_the_next()
    {
        using var first = new Evening();
        // Whatever is cut off or garbled is asked for once more.
        first.Server.Faults.Plan(PathOf("manifest"), Fault.Cut);
        first.Server.Faults.Plan(PathOf("lobby"), Fault.Garble);
        first.EnterLobby();
        // The garbled answer has been used up, so the lobby's package was asked for again and came
        // whole.
        Assert.False(first.Server.Faults.Plans(PathOf("lobby")));
        Assert.NotNull(Mgl.I18n.Sent(0, "ok"));
        Measure(first);
        Assert.Empty(first.Stage.Errors);
        // The first stage ends here, but its folder and server live on for the second evening.
        first.Stage.Dispose();

        string[] packages = ["manifest", "lobby", "multilanguageload_texts.en"];
        foreach (var package in packages)
            first.Server.Faults.Plan(PathOf(package), Fault.Away);
        using var second = new Evening(first.Folder, first.Server);
        second.WaitForScene("Lobby");
        Assert.NotNull(Mgl.I18n.Sent(0, "ok"));
        // The faults are still waiting, so none of the three was asked for again: what the first
        // evening had fetched was enough.
        Assert.All(packages, package => Assert.True(second.Server.Faults.Plans(PathOf(package))));
    }

    /// <summary>How much there is to come can be known before.</summary>
    static void Measure(Evening evening)
    {
        var item = evening.Stage.World.Scenes.On[^1].Root.Child("Packages");
        item.Add(new WebRequester());
        var (sizes, told) = (item.Add(new AssetBundleSizeControl()), "");
        var loader = item.Add(new AssetBundleLoader { _AssetBundleSizeControl = sizes });
        // The name has to be pushed before the sizes are asked for, and the total is set only
        // after they have come. The listener is added before that, as it is told at that moment.
        loader.PushName("lobby");
        loader.SendGetBundleSizeListApi();
        evening.WaitFor("the size", () => loader.isFinishGetBundlesSize);
        sizes._OnAssetBundleTotalSizeSet.To(size => told = size);
        sizes.SetTotalSize();
        Assert.NotEqual("0KB", told);
    }

    [Theory]
    [InlineData("catalogs", "What is new could not be fetched.")]
    [InlineData("manifest", "There is no network.")]
    [InlineData("lobby", "There is no network.")]
    public void What_does_not_come_at_all_is_told_once_and_keeps_nobody_out(string package, string told)
    {
        using var evening = new Evening();
        evening.Server.Faults.Plan(PathOf(package), Fault.Garble, times: 99);
        // The lobby's package is not needed until the player has signed in, so its message comes
        // after these two presses. The other two fail before them.
        if (package == "lobby")
        {
            evening.Press("Play now");
            evening.Press("I agree");
        }

        evening.WaitFor(told);
        evening.Press("OK");
        // For the other packages the way in is still ahead. For the lobby it has been gone
        // already.
        if (package != "lobby")
            evening.EnterLobby();
        evening.WaitForScene("Lobby");
    }

    /// <summary>Not even on the way back from a machine.</summary>
    [Fact]
    public void Nobody_waits_for_a_server_that_says_nothing()
    {
        using var evening = new Evening();
        evening.Stage.World.Assets.LongestSilence = TimeSpan.FromSeconds(0.3);
        evening.Server.Faults.Plan(PathOf("lobby"), Fault.Slow(TimeSpan.FromHours(1)), times: 99);
        evening.Press("Play now");
        evening.Press("I agree");
        evening.WaitFor("There is no network.");
        evening.Press("OK");
        evening.WaitForScene("Lobby");
        // The limit is now as long as the server's silence. A second load that asked the server
        // again would hang, so it is done in time only if it does not wait for it.
        evening.Stage.World.Assets.LongestSilence = TimeSpan.FromHours(1);
        var again = evening.Stage.World.Scenes.Load("Lobby");
        evening.WaitFor("the lobby", () => again.IsDone);
    }

    [Fact]
    public void A_server_without_packages_is_as_good()
    {
        using var evening = new Evening();
        evening.Server.Faults.Plan(PathOf("catalogs"), Fault.Status(404), times: 99);
        evening.EnterLobby();
        Assert.Null(Mgl.I18n.Sent(0, "ok"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The platform's name and the version follow each other without a separator. The faults match
    /// by path, so it must be just what the client asks for.
    /// </summary>
    static string PathOf(string package) => $"/bundles/{new Engine.Device().Platform}1.0.0/assetbundles/{package}";
}
