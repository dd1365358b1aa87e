using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class BoardWalkTests : ServerTest
{
    [Fact]
    public async Task Rolls_lead_along_the_line_cards_are_drawn_once_and_stars_become_chips_once()
    {
        var week = Enumerable
            .Range(1, 3)
            .Select(later => Seasons.WeekOf(Host.Clock.Now.ToUnixTimeSeconds()).Later(later))
            .First(static week => Seasons.IsOn(Seasons.BoardWalk, week.Begins));
        Host.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(week.Begins + 60) - Host.Clock.Now);
        using var game = new GameClient(Host);
        await game.Play();
        var sites = BoardMaps.All[1].Sites;
        var now = await game.Post("/api/monopoly/selectMap", new { mapId = "hill", sort = "summit" });
        Assert.Equal("532.004", (await game.Post("/api/monopoly/selectMap", new { mapId = "bay" })).Code());
        for (var points = 60; points >= 5; points -= 5)
        {
            var (from, isRising) = (Place(now), now.Text("currentData.direction") == "asc");
            now = await game.Post("/api/monopoly/go");
            Assert.Equal(BoardMaps.Walk(sites.Length, from, isRising, int.Parse(now.Text("distance"))).Last().Index, Place(now));
            Assert.Equal($"{points - 5}", now.Text("currentData.questPoint"));
            Assert.True(int.Parse(now.Text("currentData.token")) >= 0);
            if (sites[Place(now)].Kind != BoardSite.Chance)
                continue;
            now = await game.Post("/api/monopoly/chanceCard");
            if (now.Text("chanceProvider") != "chance01")
                Assert.Equal("532.003", (await game.Post("/api/monopoly/chanceCard")).Code());
        }

        Assert.Equal("532.001", (await game.Post("/api/monopoly/go")).Code());

        Host.Clock.Advance(TimeSpan.FromDays(7));
        using var later = new GameClient(Host);
        await later.Play();
        for (var look = 0; look < 2; look++)
        {
            await later.Get("/api/theme/list");
            var letter = Assert.Single((await later.Get("/api/box/list")).GetProperty("box").EnumerateArray(), static mail =>
                mail.Text("title").Contains("shore")
            );
            Assert.Equal($"{int.Parse(now.Text("currentData.token")) * 100}", letter.Text("collect.chip"));
        }

        int Place(System.Text.Json.JsonElement reply) => Array.FindIndex(sites, site => site.Id == reply.Text("currentData.currentSite"));
    }
}
