/*
 * Drives the pet system through its web calls: hatching, exploring, drawing eggs, treasure hunts
 * and gifts. Enter makes a player with a known purse, and the tests then post requests and compare
 * reply codes, amounts and lights. What the calls cannot bring about quickly is set directly in a
 * turn of the house, and time is moved by Host.Clock. Much of the checking lies in the order: a
 * refusal comes first, and the success or the purse after it shows that the refusal changed
 * nothing.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class PetTests : ServerTest
{
    [Fact]
    public async Task An_egg_is_used_up_by_its_pet_and_its_nest_comes_back()
    {
        using var game = await Enter("a");
        await game.Get("/api/petSystem/culture/list");
        var egg = new
        {
            holeIndex = 0,
            eggId = Pets.EggOf(Pets.Red, 1),
            diskId = Pets.NestOf(Pets.Red),
        };
        Assert.Equal("45", (await game.Post("/api/petSystem/culture/startHatch", egg)).Text("holeList.0.seconds"));
        // The same code answers for a place that is taken and, in the next line, for place 1,
        // which this player has not unlocked.
        Assert.Equal("569.001", (await game.Post("/api/petSystem/culture/startHatch", egg)).Code());
        Assert.Equal("569.001", (await game.Post("/api/petSystem/culture/startHatch", egg with { holeIndex = 1 })).Code());
        // No time has passed yet, so the pet cannot come out in the normal way.
        Assert.Equal("569.007", (await Finish("normal")).Code());
        Assert.Equal("569.002", (await game.Post("/api/petSystem/culture/strengthen", new { holeIndex = 0 })).Code());
        Assert.False(await Shines(game, "petCulture"));

        // Exactly the 45 seconds announced at the start: the egg must be ready at the limit, not
        // only after it.
        Host.Clock.Advance(TimeSpan.FromSeconds(45));
        Assert.True(await Shines(game, "petCulture"));
        var reward = (await Finish("normal")).GetProperty("reward");
        Assert.Equal(("red", "1", "True"), (reward.Text("pet.type"), reward.Text("pet.level"), reward.Text("isNew")));
        // The place is empty now, and the egg is spent, so neither finishing nor starting with it
        // again can succeed; the two refusals have different codes.
        Assert.Equal("569.004", (await Finish("normal")).Code());
        Assert.Equal("569.003", (await game.Post("/api/petSystem/culture/startHatch", egg)).Code());
        Assert.Equal(3, (await game.Post("/api/petSystem/culture/diskList", new { eggId = "" })).GetProperty("diskList").GetArrayLength());
        Assert.True(await Shines(game, "petAlbum"));

        Task<JsonElement> Finish(string type) => game.Post("/api/petSystem/culture/finishHatch", new { holeIndex = 0, type });
    }

    [Fact]
    public async Task Diamonds_open_an_egg_at_once_and_another_place_for_good()
    {
        // The three diamonds come on top of what a new player has. After the 3 for opening at once
        // 100 are left, and unlocking a place takes 80 of them, which leaves 20.
        using var game = await Enter("a", (Currency.Diamond, 3), (Currency.ManaStone, 25));
        await game.Get("/api/petSystem/culture/list");
        await Start(0, Pets.Red, 1);
        // Giving up clears place 0 without waiting; otherwise the blue egg could not be started
        // there.
        await game.Post("/api/petSystem/culture/finishHatch", new { holeIndex = 0, type = "giveup" });
        await Start(0, Pets.Blue, 1);
        foreach (var potential in (string[])["110", "120"])
            Assert.Equal(potential, (await game.Post("/api/petSystem/culture/strengthen", new { holeIndex = 0 })).Text("potential"));
        // The third time is refused with another code than the one given to the player without any
        // mana stones.
        Assert.Equal("569.006", (await game.Post("/api/petSystem/culture/strengthen", new { holeIndex = 0 })).Code());
        Assert.Equal("3", (await game.Post("/api/petSystem/culture/soonHatchPreview", new { holeIndex = 0 })).Text("costDiamond"));
        Assert.Equal(
            "100",
            (await game.Post("/api/petSystem/culture/finishHatch", new { holeIndex = 0, type = "soon" })).Text("assetInfo.diamond")
        );
        Assert.Equal("0", (await game.Post("/api/petSystem/culture/unlock", new { holeIndex = 1 })).Text("holeList.1.status"));
        // The tuple is evaluated from left to right, so the purse is read after both refusals and
        // shows that they cost nothing.
        Assert.Equal(
            ("569.004", "569.004", "20"),
            (
                (await game.Post("/api/petSystem/culture/unlock", new { holeIndex = 1 })).Code(),
                (await game.Post("/api/petSystem/culture/unlock", new { holeIndex = 2 })).Code(),
                Purse(game, Currency.Diamond)
            )
        );

        // Whoever has all places has a nest for each of them, and no more.
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET vip = 4 WHERE uid = {game.Uid}"));
        // The list is asked for twice because only the second answer is counted: were nests handed
        // out at each look, the sum would pass four.
        await game.Post("/api/petSystem/culture/diskList", new { eggId = "" });
        var nests = (await game.Post("/api/petSystem/culture/diskList", new { eggId = "" })).GetProperty("diskList");
        Assert.Equal(4, nests.EnumerateArray().Sum(static nest => nest.GetProperty("count").GetInt32()));

        Task<JsonElement> Start(int holeIndex, string element, int level) =>
            game.Post(
                "/api/petSystem/culture/startHatch",
                new
                {
                    holeIndex,
                    eggId = Pets.EggOf(element, level),
                    diskId = Pets.NestOf(element),
                }
            );
    }

    [Fact]
    public async Task Keys_bring_three_finds_each_and_no_stone_is_made_of_nothing()
    {
        // Eight keys: five bring 5 * 3 = 15 finds and leave three, too few for another five.
        using var game = await Enter("a", (Currency.PetCollectionKey, 8));
        var chest = await game.Post("/api/petSystem/explore/collect", new { count = 5 });
        // Eggs in the reward are left out of the sum, since they do not count among the three
        // finds of a key.
        Assert.Equal(
            15,
            chest
                .GetProperty("reward")
                .EnumerateArray()
                .Where(static one => !one.Text("key").StartsWith("egg"))
                .Sum(static one => one.GetProperty("value").GetInt32())
        );
        Assert.Equal("570.001", (await game.Post("/api/petSystem/explore/collect", new { count = 5 })).Code());
        // A count of 0 means all keys that are left, so the purse must be empty afterwards.
        chest = await game.Post("/api/petSystem/explore/collect", new { count = 0 });
        Assert.Equal("0", Purse(game, Currency.PetCollectionKey));
        foreach (var box in chest.GetProperty("boxList").EnumerateArray())
        {
            var (type, max) = (box.Text("type"), box.GetProperty("max").GetInt32());
            // One too many, nothing and less than nothing are tried before the exact maximum. The
            // purse then holds just that maximum, so the refused tries made no stones.
            foreach (var amount in (int[])[max + 1, 0, -1])
                Assert.Equal("570.002", (await game.Post("/api/petSystem/explore/exchange", new { type, amount })).Code());
            if (max > 0)
                Assert.Equal(
                    $"{max}",
                    (await game.Post("/api/petSystem/explore/exchange", new { type, amount = max })).Text($"assetInfo.{type}Stone")
                );
        }
    }

    [Fact]
    public async Task After_thirty_eggs_one_of_the_best_is_certain()
    {
        using var game = await Enter("a", (Currency.BlueStone, 145), (Currency.RedStone, 15), (Currency.GreenStone, 14));
        Assert.Equal("572.003", (await Draw("all", 10)).Code());
        // The certain draw is refused while nothing has been gathered towards it.
        Assert.Equal("572.002", (await Draw(null, 1, true)).Code());
        for (var i = 1; i <= 3; i++)
            Assert.Equal($"{i * 10}", (await Draw("blue", 10)).Text("guaranteeValue"));
        // The counter stands at 30 here. The certain draw brings level 3 and sets it back to 0;
        // with the three draws of ten it has taken 145 - 10 = 135 blue stones.
        var best = await Draw(null, 1, true);
        Assert.Equal(("3", "0", "10"), (best.Text("reward.0.level"), best.Text("guaranteeValue"), best.Text("assetInfo.blueStone")));
        Assert.Equal("572.001", (await Draw("blue", -1)).Code());

        Task<JsonElement> Draw(string? type, int count, bool guarantee = false) =>
            game.Post(
                "/api/petSystem/lotteryRun",
                new
                {
                    count,
                    type,
                    @class = "egg",
                    guarantee,
                }
            );
    }

    [Fact]
    public async Task A_pet_that_hunts_is_not_at_home_and_a_place_has_one_treasure_a_day()
    {
        // Starting with the day keeps the eight hours of the hunt inside it, so the later refusal
        // really is for a second treasure on one day.
        WaitForHour(0);
        using var game = await Enter("a");
        Put(game, "p10", 2);
        Assert.Equal("573.003", (await Go("meadow", 1)).Code());
        await Go("reef", 1);
        // Seat 1 is taken, though the second pet is still free; it gets seat 2 in the next call.
        Assert.Equal("573.001", (await Go("reef", 1)).Code());
        await Go("reef", 2);
        // Both pets are away now, so not even one can be broken down, while the album still counts
        // two.
        Assert.Equal(
            "571.001",
            (
                await game.Post(
                    "/api/petSystem/breakDown",
                    new
                    {
                        group = "pet",
                        id = "p10",
                        count = 1,
                        uniTag = "p10.0",
                    }
                )
            ).Code()
        );
        Assert.Equal("2", (await game.Get("/api/petSystem/album/petList")).Text("typeList.9.count"));

        // Two of them are there in eight hours.
        Host.Clock.Advance(TimeSpan.FromHours(7.9));
        await game.Play();
        // Six minutes short of eight hours there is nothing to collect; the next step fills up
        // exactly those minutes.
        Assert.Equal("573.005", (await Collect()).Code());
        Host.Clock.Advance(TimeSpan.FromHours(0.1));
        Assert.True(await Shines(game, "petTreasureHunter"));
        Assert.Equal("20000", (await Collect()).Text("collect.chip"));
        // The treasure cannot be taken twice, nor can a new hunt begin there on the same day.
        Assert.Equal(("573.005", "573.002"), ((await Collect()).Code(), (await Go("reef", 1)).Code()));
        // After the collecting both pets are at home again and may be broken down, for 8 mana
        // stones each.
        Assert.Equal(
            "16",
            (
                await game.Post(
                    "/api/petSystem/breakDown",
                    new
                    {
                        group = "pet",
                        id = "p10",
                        count = 2,
                        uniTag = "p10.0",
                    }
                )
            ).Text("collect.manaStone")
        );

        Task<JsonElement> Go(string place, int seatNo) =>
            game.Post(
                "/api/petSystem/treasureHunt/run",
                new
                {
                    treasureHuntId = place,
                    groupId = place,
                    seatNo,
                    petId = "p10",
                    uniTag = "p10.0",
                }
            );

        Task<JsonElement> Collect() => game.Post("/api/petSystem/treasureHunt/collect", new { treasureHuntId = "reef", groupId = "reef" });
    }

    [Fact]
    public async Task Who_looks_in_each_evening_finds_a_treasure_each_evening()
    {
        // At seven in the evening four more hours still end on the same day, which the last part
        // needs.
        WaitForHour(19);
        using var game = await Enter("a");
        Put(game, "p01", 1);
        for (var evening = 0; evening < 3; evening++)
        {
            // This hunt starts right after the treasure of the evening before was collected. What
            // was begun yesterday must therefore not use up today's treasure.
            Assert.Equal("200", (await Do("run")).Code());
            Host.Clock.Advance(TimeSpan.FromDays(1));
            await game.Play();
            Assert.Equal("5000", (await Do("collect")).Text("collect.chip"));
        }

        await Do("run");
        // Begun and collected on one day, at 19 and at 23 o'clock, the hunt does use up that day,
        // and the next one is refused.
        Host.Clock.Advance(TimeSpan.FromHours(4));
        await game.Play();
        Assert.Equal("5000", (await Do("collect")).Text("collect.chip"));
        Assert.Equal("573.002", (await Do("run")).Code());

        Task<JsonElement> Do(string what) =>
            game.Post(
                $"/api/petSystem/treasureHunt/{what}",
                new
                {
                    treasureHuntId = "meadow",
                    groupId = "meadow",
                    seatNo = 1,
                    petId = "p01",
                }
            );
    }

    [Fact]
    public async Task Stones_reach_another_player_within_both_limits()
    {
        using var a = await Enter("a", (Currency.BlueStone, 10), (Currency.RedStone, 1));
        using var b = await Enter("b");
        // The gift is affordable, but the sender lacks the level, rank and phone that the next
        // step gives him.
        Assert.Equal("574.003", (await Send(1, 0)).Code());
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 5, vip = 1, phone = '+886912345678' WHERE uid = {a.Uid}"));
        // The order matters. Nothing and a negative amount fail alike, and two red stones are more
        // than he owns. Five stones are too many at once; 3 + 1 = 4 pass, and then a single one
        // more is too many.
        foreach (
            var (blue, red, code) in ((int, int, string)[])
                [(0, 0, "574.005"), (3, -1, "574.005"), (0, 2, "574.008"), (5, 0, "574.006"), (3, 1, "200"), (1, 0, "574.006")]
        )
            Assert.Equal(code, (await Send(blue, red)).Code());
        // Only the one accepted gift may show: 10 - 3 = 7 blue stones are left, and 3 blue and 1
        // red have arrived.
        Assert.Equal(("7", "3", "1"), (Purse(a, Currency.BlueStone), Purse(b, Currency.BlueStone), Purse(b, Currency.RedStone)));
        Assert.True(await Shines(b, "petGift"));
        Assert.Equal(
            ("receive", "🔵 3  🔴 1"),
            ((await b.Get("/api/petSystem/giftLog")).Text("data.0.type"), (await b.Get("/api/petSystem/giftLog")).Text("data.0.content"))
        );
        // Reading the gift log has put out the light.
        Assert.False(await Shines(b, "petGift"));

        // The house's own players say thank you.
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET vip = 5 WHERE uid = {a.Uid}"));
        Assert.Equal(
            "200",
            (
                await a.Post(
                    "/api/petSystem/giftSend",
                    new
                    {
                        uid = Cast.All[3].Uid,
                        blueStone = 1,
                        redStone = 0,
                        greenStone = 0,
                    }
                )
            ).Code()
        );
        // The thanks do not come with the reply but some time later, so the clock must move before
        // the log shows the sender as a receiver.
        Host.Clock.Advance(TimeSpan.FromMinutes(3));
        Assert.Equal(
            (Cast.All[3].Nickname, "receive"),
            ((await a.Get("/api/petSystem/giftLog")).Text("data.0.nickname"), (await a.Get("/api/petSystem/giftLog")).Text("data.0.type"))
        );

        Task<JsonElement> Send(int blueStone, int redStone) =>
            a.Post(
                "/api/petSystem/giftSend",
                new
                {
                    uid = b.Uid,
                    blueStone,
                    redStone,
                    greenStone = 0,
                }
            );
    }

    /// <summary>On the next day.</summary>
    void WaitForHour(int hour) =>
        Host.Clock.Advance(
            DateTimeOffset.FromUnixTimeSeconds(Seasons.DayOf(Host.Clock.Now.ToUnixTimeSeconds()).Ends)
                + TimeSpan.FromHours(hour)
                - Host.Clock.Now
        );

    /// <summary>
    /// Text gives a JSON true as "True", with a capital letter.
    /// </summary>
    static async Task<bool> Shines(GameClient game, string light) => (await game.Get("/api/me/light")).Text($"light.{light}") == "True";

    /// <summary>
    /// The amount is carried out of the turn by the captured variable, so Do must have run its
    /// action before it returns.
    /// </summary>
    string Purse(Guest game, Currency currency)
    {
        var amount = 0L;
        Host.House.Do(turn => amount = turn.WalletOf(game.Uid)[currency]);
        return $"{amount}";
    }

    void Put(Guest game, string pet, int count) =>
        Host.House.Do(turn =>
        {
            // Taking the bag, changing it and keeping it belong in one turn; Keep comes last so
            // that it includes the new pet.
            var bag = PetBag.Of(turn, game.Uid);
            bag.Put(turn, PetBag.Pet, pet, count);
            bag.Keep(turn, game.Uid);
        });

    /// <summary>A new player with so much more in his purse.</summary>
    async Task<Guest> Enter(string name, params (Currency Currency, long Amount)[] purse)
    {
        var game = new Guest(Host, name);
        game.Uid = await game.Play();
        Host.House.Do(turn =>
        {
            // The result is dropped: the call is made for what it does to the player, and it must
            // stay ahead of the taking of a key below.
            PetBag.Of(turn, game.Uid);
            turn.WalletOf(game.Uid).Take(Currency.PetCollectionKey, 1, "test");
            foreach (var (currency, amount) in purse)
                turn.WalletOf(game.Uid).Give(currency, amount, "test");
        });
        return game;
    }

    /// <summary>
    /// Uid stays empty until Enter has signed the player in, and the helpers that look into his
    /// purse or bag depend on it.
    /// </summary>
    sealed class Guest(PlayServerHost host, string device) : GameClient(host, device)
    {
        public string Uid { get; set; } = "";
    }
}
