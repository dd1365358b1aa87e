/*
 * Plays the weekly board walk through the server's HTTP calls: choosing a map, rolling, drawing
 * cards, buying places, collecting pictures and being paid by letter once the week is over. Each
 * test first calls WaitForAWalk, which moves the host's clock to the start of a week with a walk,
 * and only then lets clients play. Where a test needs a state that rolls would reach only by luck,
 * it writes the BoardWalker straight into the store through Host.House.Do. Later weeks are reached
 * by advancing the clock, and the theme list is requested before the outcome is checked.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class BoardWalkTests : ServerTest
{
    [Fact]
    public async Task Rolls_lead_along_the_line_cards_are_drawn_once_and_stars_become_chips_once()
    {
        WaitForAWalk();
        using var game = new GameClient(Host);
        await game.Play();
        var sites = BoardMaps.All[1].Sites;
        var now = await game.Post("/api/monopoly/selectMap", new { mapId = "hill", sort = "summit" });
        // The map is settled by the first choice; another one in the same walk is refused with
        // 532.004.
        Assert.Equal("532.004", (await game.Post("/api/monopoly/selectMap", new { mapId = "bay" })).Code());
        // A roll costs five points, so the loop runs until fewer than five are left, and the
        // points are taken down before the reply is replaced.
        while (int.Parse(now.Text("currentData.questPoint")) is >= 5 and var points)
        {
            // Place and direction must be read before the roll, because the next line overwrites
            // the reply they come from.
            var (from, isRising) = (Place(now), now.Text("currentData.direction") == "asc");
            now = await game.Post("/api/monopoly/go", new { forceRun = true });
            // The server's place is compared with the last step of the same walk worked out here
            // from the old place, the old direction and the distance it reported.
            Assert.Equal(BoardMaps.Walk(sites.Length, from, isRising, int.Parse(now.Text("distance"))).Last().Index, Place(now));
            Assert.Equal($"{points - 5}", now.Text("currentData.questPoint"));
            Assert.True(int.Parse(now.Text("currentData.token")) >= 0);
            if (sites[Place(now)].Kind != BoardSite.Chance)
                continue;
            // The card's reply becomes the current state, so the next round starts from whatever
            // the card did to place, points or tokens. A second draw must fail with 532.003,
            // except after chance01, for which it isn't tried.
            now = await game.Post("/api/monopoly/chanceCard");
            if (now.Text("chanceProvider") != "chance01")
                Assert.Equal("532.003", (await game.Post("/api/monopoly/chanceCard")).Code());
        }

        // The loop has left fewer than five points, so a further roll is refused.
        Assert.Equal("532.001", (await game.Post("/api/monopoly/go")).Code());

        Host.Clock.Advance(TimeSpan.FromDays(7));
        using var later = new GameClient(Host);
        await later.Play();
        // Looking twice shows that the second visit brings no second letter: Assert.Single fails
        // on two as well as on none.
        for (var look = 0; look < 2; look++)
        {
            await later.Get("/api/theme/list");
            var letter = Assert.Single((await later.Get("/api/box/list")).GetProperty("box").EnumerateArray(), static mail =>
                mail.Text("title").Contains("shore")
            );
            // The final tokens are paid at 100 chips each, so 37 tokens would make 3700 chips.
            Assert.Equal($"{int.Parse(now.Text("currentData.token")) * 100}", letter.Text("collect.chip"));
        }

        // Gives the index of the current site on the chosen map, or -1 if the map has no site with
        // that id.
        int Place(System.Text.Json.JsonElement reply) => Array.FindIndex(sites, site => site.Id == reply.Text("currentData.currentSite"));
    }

    [Fact]
    public async Task A_clock_that_was_a_week_ahead_for_a_while_costs_no_step_and_pays_no_star_twice()
    {
        WaitForAWalk();
        string before;
        using (var game = new GameClient(Host))
        {
            await game.Play();
            await game.Post("/api/monopoly/selectMap", new { mapId = "bay", sort = "pier" });
            before = Where(await game.Post("/api/monopoly/go"));
        }

        // The looks put the clock 7, 0, 7 and 14 days after the walk was played: ahead, back
        // again, then past the end twice more.
        await Look(days: 7);
        // Back in the walk's own week, site, points and tokens must be just what they were before
        // the clock ran ahead.
        using (var game = await Look(days: -7))
            Assert.Equal(before, Where(await game.Post("/api/monopoly/mapDetail")));
        await Look(days: 7);
        using var last = await Look(days: 7);
        // The end of the week has been passed more than once by now, yet only one letter about the
        // shore may lie in the box.
        Assert.Single((await last.Get("/api/box/list")).GetProperty("box").EnumerateArray(), static mail =>
            mail.Text("title").Contains("shore")
        );

        async Task<GameClient> Look(int days)
        {
            Host.Clock.Advance(TimeSpan.FromDays(days));
            var game = new GameClient(Host);
            await game.Play();
            await game.Get("/api/theme/list");
            return game;
        }

        static string Where(System.Text.Json.JsonElement reply) =>
            string.Join(' ', ((string[])["currentSite", "questPoint", "token"]).Select(name => reply.Text($"currentData.{name}")));
    }

    [Fact]
    public async Task Each_is_told_his_own_place_whoever_looks_in_first()
    {
        WaitForAWalk();
        string[] devices = ["machine-1", "machine-2", "machine-3"];
        foreach (var (place, device) in devices.Index())
        {
            using var game = new GameClient(Host, device);
            var uid = await game.Play();
            await game.Post("/api/monopoly/selectMap", new { mapId = "bay", sort = "pier" });
            // Stars are written directly to fix the ranking: 900, 899 and 898 for the three
            // devices.
            Host.House.Do(turn => turn.Store.Save(uid, turn.Store.Load<BoardWalker>(uid) with { Stars = 900 - place }));
        }

        Host.Clock.Advance(TimeSpan.FromDays(7));
        // The players return one after another, so the first is told his place before the others
        // have looked in, and the last after both.
        foreach (var (place, device) in devices.Index())
        {
            using var game = new GameClient(Host, device);
            var uid = await game.Play();
            await game.Get("/api/theme/list");
            Host.House.Do(turn =>
            {
                // The index counts from zero and the place from one; the leader's 900 stars must
                // be the same for all three.
                var told = turn.Store.Load<BoardWalker>(uid).Last!;
                Assert.Equal((place + 1, 900L), (told.Place, told.First[0].Stars));
            });
        }
    }

    [Fact]
    public async Task A_book_has_a_theme_for_each_map_with_a_page_for_each_group_and_pays_a_whole_row_once()
    {
        WaitForAWalk();
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Post("/api/monopoly/selectMap", new { mapId = "hill", sort = "gate" });
        var row = BoardMaps.Pictures.First(static group => group is { Theme: "hill", Page: BoardMaps.Walkers });
        Host.House.Do(turn =>
        {
            var walker = turn.Store.Load<BoardWalker>(uid);
            // A picture is known by its row's key followed by its position from zero, so this
            // gives the player the whole row and nothing of another.
            walker.Pictures.UnionWith(row.Pictures.Select((_, place) => $"{row.Key}{place}"));
            turn.Store.Save(uid, walker);
        });
        var themes = (await game.Get("/api/monopoly/collectionBook/list")).GetProperty("data").EnumerateArray().ToArray();
        Assert.Equal(["bay", "hill"], themes.Select(static theme => theme.Text("themeId")));
        // Just one row was filled, so just one group in the theme may count as collected.
        var whole = Assert.Single(themes[1].GetProperty("group").EnumerateArray(), static group => group.Text("collected") == "True");
        Assert.Equal((row.Id, BoardMaps.Walkers), (whole.Text("groupId"), whole.Text("type")));
        Assert.Equal(
            "200",
            (await game.Post("/api/monopoly/collectionBook/collectReward", new { themeId = "hill", groupId = row.Id })).Code()
        );
        // The same row is asked for again, in a body that differs only by one more field, and is
        // refused with 532.008.
        Assert.Equal(
            "532.008",
            (
                await game.Post(
                    "/api/monopoly/collectionBook/collectReward",
                    new
                    {
                        themeId = "hill",
                        groupId = row.Id,
                        again = 1,
                    }
                )
            ).Code()
        );
    }

    [Fact]
    public async Task A_place_that_is_bought_on_the_last_evening_costs_nothing_in_the_end_and_the_bag_stays_full()
    {
        WaitForAWalk();
        // The walk began 60 seconds before, so 6.9 days later 8580 seconds of its week are left,
        // less than the three hours checked below.
        Host.Clock.Advance(TimeSpan.FromDays(6.9));
        using (var game = new GameClient(Host))
        {
            var uid = await game.Play();
            await game.Post("/api/monopoly/selectMap", new { mapId = "bay", sort = "pier" });
            // Puts the player on the second site with two umbrellas and no other props, so that
            // the bag can be compared after the next walk.
            Host.House.Do(turn =>
                turn.Store.Save(
                    uid,
                    turn.Store.Load<BoardWalker>(uid) with
                    {
                        Site = 1,
                        Props = new() { [BoardMaps.Umbrella] = 2 },
                    }
                )
            );
            var bought = await game.Post("/api/monopoly/buyLand");
            Assert.Equal("320", bought.Text("currentData.token"));
            var site = await game.Post("/api/monopoly/seatDetail", new { site = "kiosk" });
            Assert.True(int.Parse(site.Text("siteData.owner.remaining")) < 3 * 3600);
        }

        // Two other events come before the next walk.
        for (var week = 0; week < 3; week++)
        {
            // Three weeks of seven days lead from this walk to the next, with a visit in each of
            // them.
            Host.Clock.Advance(TimeSpan.FromDays(7));
            using var visit = new GameClient(Host);
            await visit.Play();
            await visit.Get("/api/theme/list");
        }

        using var later = new GameClient(Host);
        await later.Play();
        // At 100 chips a token, 40000 chips are 400 tokens: the 320 left after buying and 80 more
        // for the place. Some mail may hold no object under collect, so its kind is checked before
        // the chips are read.
        Assert.Single((await later.Get("/api/box/list")).GetProperty("box").EnumerateArray(), static mail =>
            mail.GetProperty("collect") is { ValueKind: JsonValueKind.Object } holds && holds.Text("chip") == "40000"
        );
        // The two umbrellas are still there, and shoes, which the bag was saved without, now
        // number one.
        var bag = (await later.Post("/api/monopoly/selectMap", new { mapId = "bay", sort = "pier" })).GetProperty("currentData");
        Assert.Equal(("2", "1"), (bag.Text("props.umbrella"), bag.Text("props.shoes")));
    }

    [Fact]
    public async Task Friends_meet_where_they_walk()
    {
        WaitForAWalk();
        using GameClient one = new(Host),
            two = new(Host, "machine-2");
        var (first, second) = (await one.Play(), await two.Play());
        await one.Post("/api/friend", new { uid = second });
        await one.Post("/api/monopoly/selectMap", new { mapId = "hill", sort = "gate" });
        // Only the first player asked for the friendship, but the second sees him too. Nobody has
        // rolled, so they stand where they began: index 0 for the gate, 13 for the summit.
        var seen = await two.Post("/api/monopoly/selectMap", new { mapId = "hill", sort = "summit" });
        Assert.Equal(first, seen.Text("siteList.0.friendList.0.uid"));
        seen = await one.Post("/api/monopoly/mapDetail");
        Assert.Equal(second, seen.Text("siteList.13.friendList.0.uid"));
    }

    [Fact]
    public async Task Every_card_lies_somewhere_and_none_takes_more_than_there_is()
    {
        WaitForAWalk();
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Post("/api/monopoly/selectMap", new { mapId = "bay", sort = "pier" });
        HashSet<string> drawn = [];
        // Cards come by luck, so up to 400 draws are made, ending early once thirteen different
        // outcomes have been seen.
        for (var turn = 0; turn < 400 && drawn.Count < 13; turn++)
        {
            var owns = turn % 2 == 0;
            Host.House.Do(step =>
            {
                // The walker is reset before each draw, since the card before may have moved,
                // frozen or ruined him.
                var walker = step.Store.Load<BoardWalker>(uid);
                (walker.Site, walker.MayDraw, walker.Stars, walker.FrozenUntil) = (3, true, 30, 0);
                walker.Lands.Clear();
                // On even turns he owns the beach, which decides how chance04 ends: 30 + 120 - 100
                // leaves 50 with the beach sold, while 30 alone cannot pay 100 and leaves 0 and a
                // bankruptcy.
                if (owns)
                    walker.Lands["beach"] = step.Now + BoardWalk.OwnSeconds;
                step.Store.Save(uid, walker);
            });
            var card = await game.Post("/api/monopoly/chanceCard");
            var (name, now) = (card.Text("chanceProvider"), card.GetProperty("currentData"));
            if (name == "chance03")
            {
                // Right after the draw the whole freeze remains, and using a prop is refused with
                // 532.010.
                Assert.Equal($"{BoardWalker.FreezeSeconds}", now.Text("propsFreezeRemaining"));
                Assert.Equal("532.010", (await game.Post("/api/monopoly/useProps", new { propsId = BoardMaps.FreeRoll })).Code());
            }

            // 120 for the beach, 100 for the storm.
            if (name == "chance04")
                Assert.Equal(
                    (owns ? "50" : "0", $"{owns}", $"{!owns}"),
                    (now.Text("token"), card.Text("bankruptcySellLand"), card.Text("Bankruptcy"))
                );
            // chance04 counts once with land and once without, so the thirteen outcomes are twelve
            // different cards.
            drawn.Add(name == "chance04" ? $"{name} {owns}" : name);
        }

        Assert.Equal(13, drawn.Count);
    }

    void WaitForAWalk()
    {
        // Starts with next week, never the current one, so that a test has a whole walk before it.
        // First throws if none of the next three weeks has one.
        var week = Enumerable
            .Range(1, 3)
            .Select(later => Seasons.WeekOf(Host.Clock.Now.ToUnixTimeSeconds()).Later(later))
            .First(static week => Seasons.IsOn(Seasons.BoardWalk, week.Begins));
        // The clock takes a span rather than a date, hence the difference; it lands one minute
        // into the week.
        Host.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(week.Begins + 60) - Host.Clock.Now);
    }
}
