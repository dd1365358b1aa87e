/*
 * Plans faults for one request name and checks that they come in the planned order, touch no other
 * request and are used up afterwards. It also checks which spellings of a request name the server
 * understands.
 */
using System.Net;
using MessagePack;

namespace Zelk.PlayServer.Tests;

public sealed class FaultTests : ServerTest
{
    [Fact]
    public async Task Answers_go_wrong_as_planned_and_only_then()
    {
        using var game = new GameClient(Host);
        await game.Play();
        // The plans form a queue for this name, and each request uses up one. With the status
        // planned twice, seven requests are affected, and the eighth is answered as usual.
        Host.Faults.Plan("/api/me/profile", Fault.Refuse("500", "no"));
        Host.Faults.Plan("/api/me/profile", Fault.Status(502), times: 2);
        Host.Faults.Plan("/api/me/profile", Fault.Garble);
        Host.Faults.Plan("/api/me/profile", Fault.Cut);
        Host.Faults.Plan("/api/me/profile", Fault.Away);
        Host.Faults.Plan("/api/me/profile", Fault.Slow(TimeSpan.FromMilliseconds(200)));

        Assert.Equal("500", (await Profile()).Code());
        // Asked while faults are still waiting for the profile, to show that another name is not
        // hit by them.
        Assert.Equal("200", (await game.Get("/api/favorite/list")).Code());
        for (var i = 0; i < 2; i++)
            Assert.Equal(HttpStatusCode.BadGateway, (await Assert.ThrowsAsync<HttpRequestException>(Profile)).StatusCode);
        await Assert.ThrowsAsync<MessagePackSerializationException>(Profile);
        // Covers both Cut and Away. How the client fails is left open, only that it does.
        for (var i = 0; i < 2; i++)
            await Assert.ThrowsAnyAsync<Exception>(Profile);
        var start = DateTime.UtcNow;
        Assert.Equal("200", (await Profile()).Code());
        // Ten milliseconds less than planned, to allow for imprecise clocks.
        Assert.True(DateTime.UtcNow - start > TimeSpan.FromMilliseconds(190));
        Assert.Equal("200", (await Profile()).Code());

        Task<System.Text.Json.JsonElement> Profile() => game.Get("/api/me/profile");
    }

    [Fact]
    public async Task Names_are_understood_as_games_write_them_and_unknown_ones_refused()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("200", (await game.Get("//api/me/profile")).Code());
        Assert.Equal("200", (await game.Post("lobby.getJpList")).Code());
        Assert.Equal("404", (await game.Post("quests.none")).Code());
        Assert.Equal("404", (await game.Post("/api/no/such")).Code());
    }
}
