/*
 * Plays the way from the first screen to the lobby against a test server with its own temporary
 * folder. A test sets the server's Gate or plans Faults before it first waits, because the client
 * meets them while it starts; then WaitFor runs the game until a text or condition appears, and
 * Press answers it. Where a notice leads back to the start, the Gate is changed first, so that the
 * next try finds the new settings. The test of the held seat needs no server and feeds profiles
 * straight to GameStarter.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Who is let in, and what stands between the start and the lobby.</summary>
public sealed class GateTests
{
    /// <summary>
    /// The white list helps only while the status is "close": the invited address gets in then, but
    /// not under "repair". An empty list of versions turns nobody away, while a filled one must
    /// name the client's own, so "1.0.0" passes and "0.9 2.0" asks for an update.
    /// </summary>
    [Theory]
    [InlineData("close", "127.0.0.1", "", "Play now")]
    [InlineData("close", "10.0.0.1", "", "The game is down for maintenance")]
    [InlineData("repair", "127.0.0.1", "", "The game is down for maintenance")]
    [InlineData("open", "", "1.0.0", "Play now")]
    [InlineData("open", "", "0.9 2.0", "A new version is ready")]
    public void Only_an_open_server_lets_a_player_in_and_only_with_a_version_that_it_knows(
        string status,
        string invited,
        string versions,
        string seen
    )
    {
        // Removing empty entries matters for the rows without versions: a plain split of "" would
        // give one empty version instead of none, and the client would be measured against it.
        using var evening = Begin(
            new()
            {
                Status = status,
                WhiteList = [invited],
                Versions = versions.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            }
        );
        evening.WaitFor(seen);
        // Half a second more gives a wrongly offered "Play now" time to appear before it is looked
        // for.
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture($"out/gate-{status}-{versions}.png");
        Assert.Equal(seen == "Play now", evening.Sees("Play now"));
        // Fresh gate settings let players in, so a new try must reach "Play now" without starting
        // the game anew.
        if (evening.Sees("Try again"))
        {
            evening.Server.Gate = new();
            evening.Press("Try again");
            evening.WaitFor("Play now");
        }

        Assert.All(evening.Stage.World.Scenes.FindAll<CheckVertivication>(), static login => Assert.True(login.IsInitStart));
    }

    [Fact]
    public void A_new_version_is_fetched_whole_or_not_at_all_where_there_is_no_browser()
    {
        var server = Evening.StartServer(Directory.CreateTempSubdirectory("gate").FullName);
        // Listing only "0.9" forces the update notice. The rules page stands for the new version,
        // since any file that the server can deliver will do.
        server.Gate = new() { Versions = ["0.9"], UpdateUrl = new Uri(new Uri(server.GateUrl), "papers/rules").AbsoluteUri };
        using var evening = new Evening(server: server);
        // Without a browser "Go there" fetches the file within the game instead of opening a link.
        evening.Stage.World.Device.HasBrowser = false;
        server.Faults.Plan("/papers/rules", Fault.Cut, times: 2);
        evening.WaitFor("A new version is ready");
        var (update, hasFailed) = (evening.Stage.World.Scenes.FindAll<AppVersionUpdate>()[0], false);
        // The listener must be set before the press, or the failure could pass unheard.
        update._OnErrorEvent.To(() => hasFailed = true);
        evening.Press("Go there");
        evening.WaitFor("the failure", () => hasFailed);
        var file = Path.Combine(evening.Stage.World.Device.DataFolder, "update");
        // The cut download must leave no partial file under the final name.
        Assert.False(File.Exists(file));
        // The fault was planned for two requests, so whatever is left of it must go before the
        // download is tried again.
        server.Faults.Clear();
        update.StartDownloadApp(server.Gate.UpdateUrl, "");
        evening.WaitFor("The new version is on your computer");
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/gate-update.png");
        Assert.NotEqual(0, new FileInfo(file).Length);
    }

    [Fact]
    public void Whoever_can_not_fetch_a_new_version_reads_here_where_it_lies_before_the_game_begins_anew()
    {
        var server = Evening.StartServer(Directory.CreateTempSubdirectory("gate").FullName);
        // Nothing lies at this address, so the download fails without a planned fault.
        server.Gate = new() { Versions = ["0.9"], UpdateUrl = new Uri(new Uri(server.GateUrl), "papers/nowhere").AbsoluteUri };
        using var evening = new Evening(server: server);
        evening.Stage.World.Device.HasBrowser = false;
        evening.WaitFor("A new version is ready");
        var hasFailed = false;
        evening.Stage.World.Scenes.FindAll<AppVersionUpdate>()[0]._OnErrorEvent.To(() => hasFailed = true);
        evening.Press("Go there");
        evening.WaitFor("the failure", () => hasFailed);
        evening.Stage.Run(0.5);
        // The first press tried the download. After its failure the same button opens the address
        // in the page reader.
        evening.Press("Go there");
        evening.WaitFor("the page", static () => PageReader.Instance.Dialog.Owner.Active);
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("A new version is ready"));
        // The gate is opened before the page is closed, because closing it begins the game anew
        // and asks the server again.
        server.Gate = new();
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Stage.World.Input.KeyUp(Key.Escape);
        evening.WaitFor("Play now");
    }

    [Fact]
    public void Urgent_news_hold_the_start_and_other_news_come_before_the_lobby()
    {
        // The alert and the announcement are set together to show their places: the alert comes
        // before "Play now", the announcement after the terms are agreed to.
        using var evening = Begin(
            new()
            {
                Alert = "Chips are moving house",
                AlertUrl = "https://zelk.example/move",
                Announcement = "A new pet has come",
            }
        );
        evening.WaitFor("Chips are moving house");
        evening.Stage.SavePicture("out/gate-board.png");
        Assert.False(evening.Sees("Play now"));
        // Opening the link does not dismiss the alert; "Continue" is still needed.
        evening.Press("Go there");
        Assert.Equal("https://zelk.example/move", Assert.Single(evening.Stage.World.Device.OpenedLinks));
        evening.Press("Continue");
        evening.Press("Play now");
        evening.Press("I agree");
        evening.WaitFor("A new pet has come");
        evening.Stage.SavePicture("out/gate-news.png");
        evening.Press("Continue");
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void Nobody_is_kept_out_by_messages_and_news_that_do_not_come_and_news_come_later()
    {
        using var evening = new Evening();
        evening.Server.Faults.Plan("/api/device/topics", Fault.Refuse("900"));
        // The count is set high so that repeated attempts to connect do not use the fault up
        // before the lobby is reached.
        evening.Server.Faults.Plan("/socket.io/", Fault.Away, times: 1000);
        // The limit of 5 is part of the test: failing messages and news may not hold up the way in
        // for long.
        evening.WaitFor("the way in", () => evening.Sees("Play now"), 5);
        evening.EnterLobby();
        Assert.False(SocketDataBaseProxy.Instance.IsConnected);
        evening.Server.Faults.Clear();
        // Nothing is pressed after the faults are cleared, so the client must connect by itself.
        evening.WaitFor("the line", static () => SocketDataBaseProxy.Instance.IsConnected);
    }

    [Fact]
    public void A_player_gets_in_without_a_word_about_his_country_and_tells_where_he_is_when_he_comes_back()
    {
        var folder = Directory.CreateTempSubdirectory("gate").FullName;
        var server = Evening.StartServer(folder);
        // The country request gets no answer, so the code falls back to "TW" and the address stays
        // empty.
        server.Faults.Plan("/country", Fault.Drop);
        using var evening = new Evening(folder, server).EnterLobby();
        Assert.Equal(("TW", ""), (SystemProxy.Instance.CountryCode, SystemProxy.Instance.IpAddr));
        // A code other than the fallback is set before the second start, so the check can tell a
        // kept value from one that was reset to "TW".
        SystemProxy.Instance.CountryCode = "ES";
        server.Faults.Plan("/country", Fault.Status(404));
        SystemProxy.GotoBoot();
        // Waiting for Boot first makes sure that the Lobby awaited next is the new one, not the
        // one being left.
        evening.WaitForScene("Boot");
        evening.WaitForScene("Lobby");
        Assert.Equal("ES", SystemProxy.Instance.CountryCode);

        evening.Stage.Run(1);
        // The refusal is planned while the player sits still. A second without its text shows that
        // no heartbeat met it, so the text after pausing and resuming comes from the one sent on
        // return.
        server.Faults.Plan("/api/heartbeat/do", Fault.Refuse("061.001", "Your seat is warm"));
        evening.Stage.Run(1);
        Assert.False(evening.Sees("Your seat is warm"));
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.WaitFor("Your seat is warm");
    }

    [Fact]
    public void A_profile_s_silence_about_a_held_seat_keeps_it_and_its_no_gives_it_up()
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
        });
        var seat = new Dictionary<string, object?>
        {
            ["gameId"] = "1012",
            ["room"] = 2,
            ["number"] = 5,
            ["expire"] = 60,
        };
        // The three profiles act on the same player, so their order matters: the first takes the
        // seat, the second says nothing of holdInfo and keeps it, the third names it as null and
        // clears it. The cleared text starts with a space because the game id is empty.
        Assert.Equal("1012 2 5", Held(new() { ["holdInfo"] = seat }));
        Assert.Equal("1012 2 5", Held(new() { ["tableHoldInfo"] = null }));
        Assert.Equal(" 0 0", Held(new() { ["holdInfo"] = null }));

        static string Held(Dictionary<string, object?> profile)
        {
            GameStarter.SetPlayerData(profile);
            var held = PlayerProxy.Instance.GetHoldMachineInfoByType(0);
            return $"{held.GameId} {held.Room} {held.Number}";
        }
    }

    /// <summary>
    /// Sets the gate before the Evening is made, so the client can't meet the default settings
    /// first. Server and game share one folder.
    /// </summary>
    static Evening Begin(GateSettings gate)
    {
        var folder = Directory.CreateTempSubdirectory("gate").FullName;
        var server = Evening.StartServer(folder);
        server.Gate = gate;
        return new Evening(folder, server);
    }
}
