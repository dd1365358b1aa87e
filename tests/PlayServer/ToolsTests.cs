/*
 * Tries out the developer tools: ordering what slots bring, changing a player's assets, listing
 * rounds and spins, and playing a table by plain forms. An order is posted to /hacker/slot/result,
 * after which Spin plays and its reply is compared with the order. Sit puts a new client at a slot
 * machine for this. The tools are switched on through Options for the host that the tests share
 * the setup of; the test for ordinary players starts a second host without that switch.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class ToolsTests : ServerTest
{
    protected override PlayServerOptions Options => base.Options with { HasTools = true };

    /// <summary>
    /// The type says which game is meant: "mg" for the main game, "fg" for free games and "bg" for
    /// a bonus round. An order given for one of them shows only in spins of that type.
    /// </summary>
    static Task<JsonElement> Spin(GameClient game, string gameId = Games.Dunmora, string type = "mg") =>
        game.Post(
            "/api/game/slot/play",
            new
            {
                gameId,
                bet = 100,
                clientGameType = type,
                selectItem = 0,
            },
            "type=gameSpin"
        );

    static int[] WindowOf(JsonElement reply) =>
        [
            .. reply
                .GetProperty("spinData")
                .GetProperty("reel")
                .GetProperty("script")[0]
                .GetProperty("symbol")
                .EnumerateArray()
                .Select(static symbol => symbol.GetInt32()),
        ];

    /// <summary>
    /// The client is handed over open, so the caller has to dispose of it.
    /// </summary>
    async Task<GameClient> Sit(string gameId = Games.Dunmora)
    {
        var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "", reconnect = false }, $"gameId={gameId}&room=0&slotMacNumber=3");
        return game;
    }

    [Fact]
    public async Task Players_find_no_tools()
    {
        // Built from base.Options, so HasTools is not switched on here, and given a folder of its
        // own so as not to share data with the Host that is already running.
        using var host = await PlayServerHost.Start(
            base.Options with
            {
                DataFolder = Directory.CreateTempSubdirectory("players").FullName,
            }
        );
        using var game = new GameClient(host);
        await game.Play();
        // The tools are found through the route table and not named one by one, so a tool added
        // later is tested too. NotEmpty keeps the loop from passing because nothing was found.
        var tools = Routes
            .All.Where(known => known.Key.Verb is not ("SAY" or FormAttribute.Form) && !known.Value.IsKnownTo(host.House))
            .ToArray();
        Assert.NotEmpty(tools);
        foreach (var ((verb, name), _) in tools)
            Assert.Equal(
                "404",
                (verb == "PAGE" ? await game.Get($"/{name}") : await game.Post($"/{name}", new { incData = new { chip = 5 } })).Code()
            );
    }

    [Fact]
    public async Task Developers_change_what_they_have()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var before = (await game.Post("/hacker/asset/update")).GetProperty("playerInfo");
        // incData adds to what is there and setData replaces it. Level 1 and 2 more make 3, the
        // huge negative sum leaves diamonds at 0 and not below, and points equal to the threshold
        // of VIP level 3 already give that level.
        var after = await game.Post(
            "/hacker/asset/update",
            new
            {
                incData = new
                {
                    lv = 2,
                    chip = 500.0,
                    diamond = -1e9,
                },
                setData = new Dictionary<string, object> { ["lvExp"] = 40, ["vipPointMonth:m12Buy"] = VipLevels.All[3].Points },
            }
        );
        Assert.Equal(
            (3, 40, 3, 0),
            (
                after.GetProperty("playerInfo").GetProperty("lv").GetInt32(),
                after.GetProperty("playerInfo").GetProperty("lvExp").GetInt32(),
                after.GetProperty("playerInfo").GetProperty("vip").GetInt32(),
                after.GetProperty("playerInfo").GetProperty("diamond").GetInt32()
            )
        );
        Assert.Equal(before.GetProperty("chip").GetInt64() + 500, after.GetProperty("playerInfo").GetProperty("chip").GetInt64());
    }

    /// <summary>
    /// An order stays in force for spin after spin until another replaces it, which is why each
    /// window is fetched twice.
    /// </summary>
    [Fact]
    public async Task A_window_that_was_ordered_comes_until_nothing_is()
    {
        using var game = await Sit();
        int[] roll = [3, 4, 5, 6, 7, 3, 4, 5, 6, 7, 3, 4, 5, 6, 7];
        Assert.Equal("200", (await game.Post("/hacker/slot/result", new { input = new { bet_lines = 9, roll } })).Code());
        for (var i = 0; i < 2; i++)
            Assert.Equal(roll, WindowOf(await Spin(game)));
        // A 0 leaves the cell to chance: only cell 7 is fixed, so both windows have a 5 there but
        // differ elsewhere.
        roll = [0, 0, 0, 0, 0, 0, 0, 5, 0, 0, 0, 0, 0, 0, 0];
        await game.Post("/hacker/slot/result", new { input = new { roll } });
        var (one, other) = (WindowOf(await Spin(game)), WindowOf(await Spin(game)));
        Assert.Equal((5, 5), (one[7], other[7]));
        Assert.NotEqual(one, other);
        Assert.Equal("202.003", (await game.Post("/hacker/slot/result", new { input = new { roll = new[] { 3, 99 } } })).Code());
        Assert.NotEqual(roll, WindowOf(await Spin(game)));

        await game.Post("/hacker/slot/result", new { input = new { wish = "free games" } });
        Assert.NotEqual("0", (await Spin(game)).Text("spinData.fgRemainder"));
    }

    /// <summary>Though these titles change some windows, most stay as they have fallen.</summary>
    [Theory, InlineData("Selquin"), InlineData("Olvatrix")]
    public void A_window_that_was_ordered_stays_as_it_is(string name)
    {
        var rules = SlotRules.Of(Array.Find(SlotSheets.All, sheet => sheet.Name == name)!);
        // Lays Q K A Q K in every five cells. Adding cell / 5 makes each group start over: cell 5
        // gives (5 + 1) % 3 = 0, a Q like cell 0. Neighbours within a group thus always differ.
        int[] roll = [.. Enumerable.Range(0, rules.Sheet.Cells).Select(cell => rules.Sheet.NumberOf("QKA"[(cell + cell / 5) % 3]))];
        var order = new Fields(JsonSerializer.SerializeToElement(new { roll }));
        // Calls the rules without a server. Single also demands that the window is not followed by
        // another one.
        var result = SpinOrders.Play(order, rules, new(SlotGame.Main, 100, new Random(3)));
        Assert.Equal(roll, Assert.Single(result.Scripts).Window);
    }

    [Theory]
    [InlineData("Norvu", "doors")]
    [InlineData("Mapesco", "ring")]
    [InlineData("Eskoval", "lagoon")]
    public async Task Rounds_of_a_bonus_game_bring_what_was_ordered(string title, string moment)
    {
        var id = Array.Find(SlotSheets.All, sheet => sheet.Name == title)!.Id;
        using var game = await Sit(id);
        // The wish makes the next spin lead into the bonus game, whose possible rounds are then
        // listed under "bg".
        await game.Post("/hacker/slot/result", new { input = new { wish = moment } });
        await Spin(game, id);
        var rounds = (await game.Page($"{new Uri(Host.GateUrl).GetLeftPart(UriPartial.Authority)}/tools/lists/{id}.json"))
            .GetProperty("bg")
            .EnumerateArray()
            .ToArray();
        Assert.InRange(rounds.Length, 2, 100);
        // Any listed round would do; the last is taken. The told round may have further fields,
        // but those that were ordered must match to the letter of their JSON.
        var wanted = rounds[^1].GetProperty("round");
        await game.Post("/hacker/slot/result", new { game = "bg", input = new { round = wanted } });
        var told = (await Spin(game, id, "bg")).GetProperty("spinData").GetProperty("bg_script");
        foreach (var field in wanted.EnumerateObject())
            Assert.Equal(field.Value.GetRawText(), told.GetProperty(field.Name).GetRawText());
        // Ordering a bonus round must not displace the wish for the main game.
        Assert.Equal(moment, Host.Wish);
    }

    [Fact]
    public async Task Free_games_bring_what_was_ordered_and_spins_what_was_wished_before()
    {
        using var game = await Sit();
        await game.Post("/hacker/slot/result", new { input = new { wish = "free games" } });
        await Spin(game);
        // The order for free games is kept beside the one for spins. Free games bring nothing
        // until none remain, and the next main spin grants free games again without a new order.
        await game.Post("/hacker/slot/result", new { game = "fg", input = new { wish = "nothing" } });
        while ((await Spin(game, type: "fg")).GetProperty("spinData") is var told && told.Text("fgRemainder") != "0")
            Assert.Equal("0", told.Text("totalWin"));
        Assert.NotEqual("0", (await Spin(game)).Text("spinData.fgRemainder"));
    }

    [Fact]
    public async Task Every_title_has_spins_to_show_and_nobody_has_played_them()
    {
        using var game = await Sit();
        var address = new Uri(Host.GateUrl).GetLeftPart(UriPartial.Authority);
        var titles = (await game.Page($"{address}/tools/spins/optionList.json"))
            .GetProperty("data")
            .EnumerateArray()
            .Last()
            .GetProperty("gameId")
            .EnumerateArray()
            .Select(static id => id.GetString()!)
            .ToArray();
        var players = Players();
        var lists = new Dictionary<string, int>();
        // Counts are gathered under the title's name before anything is checked, so a failure
        // names all titles with fewer than two spins at once.
        foreach (var id in titles)
            lists[SlotSheets.Find(id)!.Name] = (await game.Page($"{address}/tools/spins/{id}.json")).GetArrayLength();
        Assert.Empty(lists.Where(static list => list.Value < 2).Select(static list => list.Key));
        Assert.Equal(players, Players());

        // Counted after Sit, which adds a player itself; producing the lists must not add any
        // more.
        int Players() => Host.House.Do(new Turn(Host.House), () => Host.House.Store.One<int>($"SELECT COUNT(*) FROM player"));
    }

    /// <summary>Each form is one, however alike they look, and every answer brings the key for the next.</summary>
    [Fact]
    public async Task Forms_are_answered_in_plain_text()
    {
        using var game = new GameClient(Host);
        await game.Play();
        using var http = new HttpClient();
        var address = new Uri(Host.GateUrl).GetLeftPart(UriPartial.Authority);
        // Starts as the client's token and is replaced by each answer that brings a gameToken, so
        // the forms have to be sent one after another.
        var key = game.Token;
        Assert.Equal("200", (await Send("/plain/api/table/entry", ("gameId", "9003"), ("room", "0"), ("tableNumber", "2"))).Code());
        Assert.Equal("table/9003/0/2", (await Send("/api/game/entry")).Text("topic"));
        for (var i = 0; i < 2; i++)
            Assert.Equal("200", (await Send("/api/game/bet", ("loc", "1"), ("bet", "100"))).Code());
        Assert.Equal("200", (await Send("/api/game/autoBet", ("locArray", "[0,1]"), ("betArray", "[100,100]"))).Code());
        // Two equal bets of 100 on place 1 both count, and autoBet adds 100 to places 0 and 1,
        // which makes 100 and 300. The first eight characters are "[100,300"; the bracket closes
        // what was cut off from the other places.
        Assert.Equal("[100,300]", string.Concat((await Send("/api/game/getTableInfo")).Text("table.playerInfo.0.bet").AsSpan(0, 8), "]"));
        Assert.Equal("255.003", (await Send("/api/game/bet", ("loc", "99"), ("bet", "100"))).Code());
        Assert.Equal("200", (await Send("/api/game/ready")).Code());
        // Now the race is run.
        Assert.Equal("254.004", (await game.Post("/api/game/bet/join")).Code());
        Assert.Equal("401", (await SendWith("nobody", "/api/game/getTableInfo")).Code());

        Task<JsonElement> Send(string path, params (string Name, string Value)[] form) => SendWith(key, path, form);

        // Takes the token as a parameter so that a foreign one can be tried. The body is read as
        // JSON whatever content type the answer states.
        async Task<JsonElement> SendWith(string token, string path, params (string Name, string Value)[] form)
        {
            var request = new HttpRequestMessage(HttpMethod.Post, $"{address}{path}?d=7")
            {
                Content = new FormUrlEncodedContent(form.Select(static field => KeyValuePair.Create(field.Name, field.Value))),
            };
            request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {token}");
            using var answer = await http.SendAsync(request);
            if (answer.Headers.TryGetValues("gameToken", out var next))
                key = next.Single();
            return JsonSerializer.Deserialize<JsonElement>(await answer.Content.ReadAsStringAsync());
        }
    }
}
