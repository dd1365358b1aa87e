/*
 * Plays the machines without reels: a map with mines, a table with places to bet on, and a shoe of
 * cards. `Sit` has to come first, as it signs the player in and gives him a seat. After that
 * `Pick` opens cells of the map, `Play` and `PlayAt` send bets, and `ChipsOf` reads the purse so
 * that each test can compare it with what was told. Two tests need no server and work out the
 * returns from the sheets and rules themselves.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Games without reels that stand among the slot machines.</summary>
public sealed class MachineTests : ServerTest
{
    [Fact]
    public async Task A_map_waits_for_its_player_and_pays_what_it_has_promised()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9301");
        // No map has been paid for yet, so there is nothing to pick from.
        Assert.Equal("202.003", (await Pick(alice, 1, 1)).Code());
        for (var maps = 0; maps < 40; maps++)
        {
            var before = ChipsOf(uid);
            // A request with `bet` buys a new map, and its price is taken at once, before a cell
            // is opened.
            await alice.Post(
                "/api/game/slot/KantivaPlay",
                new
                {
                    bet = 100,
                    currentBet = 100,
                    choseIndex = new[] { 0, 0 },
                },
                "type=Kantiva"
            );
            Assert.Equal(before - 100, ChipsOf(uid));
            // Choices that are not two whole numbers must be refused without touching the open
            // map.
            foreach (var odd in (object[])["x", 7, new[] { "1" }, new[] { 1 }, new { x = 1 }])
                Assert.Equal("202.003", (await alice.Post("/api/game/slot/KantivaPlay", new { choseIndex = odd })).Code());
            var first = (await Pick(alice, 1, 1)).GetProperty("gameResult").GetProperty("transmit");
            // State 4 means a mine: the map is over and the stake lost, so the next one is tried.
            if (first.Text("state") == "4")
            {
                Assert.Equal(before - 100, ChipsOf(uid));
                continue;
            }

            // Who comes back finds it as he has left it, and may take what it holds.
            var entry = await alice.Post("/api/game/slot/entry", new { }, "type=gameSpin");
            Assert.Equal(first.Text("current_roll"), entry.Text("gameResult.transmit.current_roll"));
            // Picking 0, 0 opens no cell but takes the winnings.
            await Pick(alice, 0, 0);
            Assert.Equal(before - 100 + first.GetProperty("total_win").GetInt64(), ChipsOf(uid));
            return;
        }

        Assert.Fail("no map was without a mine in its corner");
    }

    /// <summary>Nobody does better by stopping earlier or later.</summary>
    [Fact]
    public void Mines_return_the_same_wherever_one_stops()
    {
        foreach (var map in KantivoSheet.Maps)
        {
            var chance = 1.0;
            for (var found = 1; found <= map.Cells - map.Mines; found++)
            {
                // The chance to have met no mine so far. With 25 cells and 5 mines it is 20/25 =
                // 0.8 after one cell and 0.8 × 19/24 = 0.633 after two.
                chance *= (double)(map.Cells - map.Mines - found + 1) / (map.Cells - found + 1);
                // The bonuses found on average: with 20 cells free of mines and 2 bonuses, five
                // opened cells hold half a bonus.
                var bonus = KantivoSheet.Bonus * found * map.Bonuses / (map.Cells - map.Mines);
                Assert.InRange(chance * (KantivoSheet.PaysAfter(map, found) + bonus), 0.91, 0.98);
            }
        }
    }

    [Fact]
    public async Task A_bet_machine_pays_the_place_that_has_come_and_takes_no_bet_that_does_not_add_up()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9302");
        // The chips make 200, not 500. The next bet does add up, but a negative count is refused
        // as well.
        Assert.Equal("202.003", (await Play(alice, 500, (0, "100", 2))).Code());
        Assert.Equal("202.003", (await Play(alice, -100, (0, "100", -1))).Code());
        Assert.Equal(1_000_000, ChipsOf(uid));
        var spin = (await Play(alice, 800, (0, "100", 2), (1, "100", 2), (2, "100", 2), (3, "100", 2))).GetProperty("spinData");
        var fish = spin.GetProperty("transmit").GetProperty("fish").GetInt32();
        // Places 0 to 3 carry two chips of 100 each, so the pay for one chip counts twice; from
        // place 4 on nothing was staked.
        var win = fish < 4 ? 2 * IlvastoSheet.Sheet.Spots[fish].Pays : 0;
        Assert.Equal((win, 1_000_000 - 800 + win), (spin.GetProperty("totalWin").GetInt32(), ChipsOf(uid)));
    }

    [Fact]
    public async Task Machines_without_reels_bring_what_is_wished()
    {
        using var alice = new GameClient(Host);
        await Sit(alice, "9302");
        Host.Wish = "pays 60";
        Assert.Equal("7", (await Play(alice, 100, (7, "100", 1))).Text("spinData.transmit.fish"));

        using var bob = new GameClient(Host);
        await Sit(bob, "9301");
        await bob.Post(
            "/api/game/slot/KantivaPlay",
            new
            {
                bet = 100,
                currentBet = 100,
                choseIndex = new[] { 0, 0 },
            },
            "type=Kantiva"
        );
        Host.Wish = "bonus";
        // Cell 1, 1 is the first of the first row, as picks count from one and the rows in the
        // reply from zero.
        Assert.Equal(
            "[10,0,0,0]",
            (await Pick(bob, 1, 1)).GetProperty("gameResult").GetProperty("transmit").GetProperty("current_roll")[0].GetRawText()
        );
        Host.Wish = "mine";
        Assert.Equal("4", (await Pick(bob, 2, 1)).Text("gameResult.transmit.state"));
    }

    /// <summary>Every two cards that a full shoe can deal first.</summary>
    [Fact]
    public void Dragon_and_tiger_return_what_the_house_has_decided()
    {
        var (stakes, paid, rounds) = (new long[] { 100, 100, 100 }, new long[3], 0);
        for (var dragon = 0; dragon < DragonTigerSheet.Cards; dragon++)
        for (var tiger = 0; tiger < DragonTigerSheet.Cards; tiger++)
        {
            // The same card can't be dealt twice, but another of its rank can, and that is a tie.
            if (dragon == tiger)
                continue;
            var wins = DragonTigerRules.WinsOf(stakes, dragon % DragonTigerSheet.Ranks, tiger % DragonTigerSheet.Ranks);
            for (var place = 0; place < wins.Length; place++)
                paid[place] += wins[place];
            rounds++;
        }

        // What 100 staked on each place brings back on average, over all ordered pairs of
        // different cards.
        Assert.Equal([0.963, 0.963, 0.896], paid.Select(sum => Math.Round(sum / 100.0 / rounds, 3)));
    }

    [Fact]
    public async Task A_shoe_is_dealt_to_its_red_card_and_begins_anew_without_losing_a_chip()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9305");
        var left = int.Parse((await alice.Post("/api/game/slot/entry", new { }, "type=gameSpin")).Text("lastRoll.symbolRecord.cardTotal"));
        for (var shoes = 0; shoes < 2; )
        {
            // The change of the purse is compared modulo 10,000 below, to leave out level rewards.
            // A loss of 300 with a reward of 10,000 gives 9,700, which is above 5,000 and so
            // becomes -300 again.
            var before = ChipsOf(uid);
            var spin = (await PlayAt("9305", alice, 300, (0, "100", 2), (2, "100", 1))).GetProperty("spinData");
            var shoe = spin.GetProperty("transmit").GetProperty("poker_info");
            // `round_num` says how many entries of `round_seq` belong to this round.
            var cards = shoe.GetProperty("round_seq").EnumerateArray().Take(shoe.GetProperty("round_num").GetInt32()).ToArray();
            var isLast = cards.Any(static card => card.Text("belong") == "4");
            // Each card lowers the rest by one: from 50 left, three cards tell 49, 48, 47. The red
            // card, which belongs to 4, does not count.
            Assert.Equal(
                Enumerable.Range(0, cards.Length - (isLast ? 1 : 0)).Select(i => $"{left - i - 1}"),
                cards.Where(static card => card.Text("belong") != "4").Select(static card => card.Text("residue"))
            );
            Assert.Equal(isLast, shoe.GetProperty("burn_num").GetInt32() > 0);
            left = spin.GetProperty("symbolRecord").GetProperty("cardTotal").GetInt32();
            // After the red card the record already tells of the new shoe: 416 cards less the
            // burnt ones.
            Assert.Equal(isLast ? 416 - shoe.GetProperty("burn_num").GetInt32() : left, left);
            // A new level's reward lies in the same purse.
            Assert.Equal(
                spin.GetProperty("totalWin").GetInt64() - 300,
                (ChipsOf(uid) - before) % 10_000 is var change && change > 5000 ? change - 10_000 : change
            );
            if (isLast)
                shoes++;
        }
    }

    /// <summary>
    /// The order matters: sign in, take the seat, then enter the game. The returned uid is what the
    /// purse is looked up by.
    /// </summary>
    internal static async Task<string> Sit(GameClient client, string gameId)
    {
        var uid = await client.Play();
        await client.Post("/api/slotMac/entry", new { pwd = "" }, $"gameId={gameId}&room=0&slotMacNumber=3");
        await client.Post("/api/game/slot/entry", new { }, "type=gameSpin");
        return uid;
    }

    /// <summary>
    /// `x` and `y` count from one, and 0, 0 ends the map and takes what it holds. There is no
    /// `bet`, which would buy a new map.
    /// </summary>
    static Task<JsonElement> Pick(GameClient client, int x, int y) =>
        client.Post("/api/game/slot/KantivaPlay", new { currentBet = 100, choseIndex = new[] { x, y } }, "type=Kantiva");

    static Task<JsonElement> Play(GameClient client, long bet, params (int Place, string Chip, int Count)[] chips) =>
        PlayAt("9302", client, bet, chips);

    /// <summary>
    /// `bet` is sent beside the chips and not summed from them, so that a test can let the two
    /// disagree. `(0, "100", 2)` puts two chips of 100 on place 0.
    /// </summary>
    static Task<JsonElement> PlayAt(string gameId, GameClient client, long bet, params (int Place, string Chip, int Count)[] chips) =>
        client.Post(
            "/api/game/slot/play",
            new
            {
                gameId,
                room = 0,
                slotMacNumber = 3,
                bet,
                betArray = chips.Select(static chip => new
                {
                    pos = chip.Place,
                    bet = new Dictionary<string, int> { [chip.Chip] = chip.Count },
                }),
            },
            "type=gameSpin"
        );

    /// <summary>
    /// The whole purse, level rewards included.
    /// </summary>
    long ChipsOf(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]);
        return chips;
    }
}
