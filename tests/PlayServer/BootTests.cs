/*
 * Follows a new guest from the gate page through login and consent to his profile, then restarts
 * the server and checks that his token still leads to the same player. A second test opens the
 * rating page with a plain HTTP client, without a game login.
 */
namespace Zelk.PlayServer.Tests;

public sealed class BootTests : ServerTest
{
    [Fact]
    public async Task A_guest_gets_from_the_gate_to_the_lobby_and_finds_all_again_after_a_restart()
    {
        using var first = new GameClient(Host);
        var gate = await first.Page(Host.GateUrl);
        Assert.Equal("open", gate.Text("prod.server.status"));
        // The expected prefix comes first: the path that the gate hands out must be the beginning
        // of the gate's own address.
        Assert.StartsWith(gate.Text("prod.server.defaultPath.plantformUrl"), Host.GateUrl);
        Assert.Equal("127.0.0.1", (await first.Page(Host.CountryUrl)).Text("ip"));

        var uid = await first.Play();
        Assert.Equal("200", (await first.Post("/api/device/pushToken", new { pushToken = "x" })).Code());
        Assert.NotEmpty((await first.Get("/api/device/topics")).Text("topics.0"));
        Assert.Equal("True", (await first.Post("/api/lobby/login", new { })).Text("isNeedToAgree"));
        await first.Post("/api/useRegulations/agree", new { });
        // Consent changes only the answer to the next login, so the login is repeated after
        // agreeing.
        var login = await first.Post("/api/lobby/login", new { });
        Assert.Equal(("False", "lobby"), (login.Text("isNeedToAgree"), login.Text("onlineStatus")));
        var profile = await first.Get("/api/me/profile", "gameId=&room=0");
        Assert.Equal((uid, "1000000", "10"), (profile.Text("data.uid"), profile.Text("data.chip"), profile.Text("assetRatio.room1")));
        Assert.NotEmpty(await first.Bytes(profile.Text("data.avatar")));

        await Restart();
        // The token is all that the second client takes over; player, chips and consent must come
        // from what the server kept.
        using var second = new GameClient(Host) { Token = first.Token };
        Assert.Equal(uid, await second.Play());
        Assert.Equal(profile.Text("data.chip"), (await second.Get("/api/me/profile")).Text("data.chip"));
        Assert.Equal("False", (await second.Post("/api/lobby/login", new { })).Text("isNeedToAgree"));
    }

    [Fact]
    public async Task A_player_gives_the_game_his_stars_on_a_page_of_its_own()
    {
        using var http = new HttpClient();
        var page = new Uri(new Uri(Host.GateUrl), "papers/rating?from=game&lang=en").AbsoluteUri;
        Assert.Contains("Thank you!", await http.GetStringAsync($"{page}&stars=5"));
        // Five stars are thanked for and six are not, which marks the upper end of the range.
        Assert.DoesNotContain("Thank you!", await http.GetStringAsync($"{page}&stars=6"));
    }
}
