/*
 * Plays rounds at the tables through GameClient and checks what is refused, drawn, told and paid.
 * Tests that need a client at a table start with Sit, which logs in, enters table 3 of room 0 and
 * waits until bets are open. Bet then stakes in the current round, and PassTo moves Host.Clock on
 * until the table shows a given status. Where Host.Wish is set to steer the draw, that comes
 * before anybody sits down. ChipsOf and ExpOf read the state inside Host.House, so purses are
 * checked against the server itself and not only its answers; the expected sums rest on a new
 * purse of 1,000,000 chips.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class TableTests : ServerTest
{
    /// <summary>
    /// Place numbers as Bet sends them in locArray, used here for the games 9004 and 9006. Other
    /// games have their own places, taken from their sheets or written as plain numbers.
    /// </summary>
    const int Player = 0,
        Tie = 2;

    /// <summary>
    /// The same list is asked for twice by the same client, so only the seat taken in between can
    /// turn the text from reels to bets.
    /// </summary>
    [Fact]
    public async Task Rules_speak_of_tables_to_who_sits_at_one()
    {
        using var client = new GameClient(Host);
        await client.Play();
        Assert.Contains("Reels", await Rules());
        await Sit(client);
        Assert.Contains("bets are closed", await Rules());

        // Asks for the address anew on each call, since it may change with the seat. The page
        // itself is fetched by a bare HttpClient that does not carry the game's token, so the
        // address alone has to lead to the right text.
        async Task<string> Rules()
        {
            using var http = new HttpClient();
            return await http.GetStringAsync((await client.Get("/api/useRegulations/list")).Text("policyWebViewUrl.gameRegulations"));
        }
    }

    /// <summary>
    /// Stakes leave the purse when they are laid, not when the round ends, so a prize has to
    /// contain the stake as well as the gain. The restart falls between draw and payment: what was
    /// drawn must outlive it.
    /// </summary>
    [Fact]
    public async Task All_at_a_table_are_paid_as_was_drawn_even_when_the_server_was_off_meanwhile()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        // Bob needs a machine name of his own to be another player. His Sit finds the table
        // already open for bets, so PassTo lets no time pass and both stake in the same round.
        var (a, b) = (await Sit(alice), await Sit(bob));
        Assert.Equal("200", (await Bet(alice, (Player, 1000), (Tie, 100))).Code());
        await Bet(bob, (Player, 500));
        // Alice has laid 1000 + 100 and Bob 500, which leaves 998,900 and 999,500 before anything
        // is drawn.
        Assert.Equal((998_900, 999_500), (ChipsOf(a), ChipsOf(b)));
        await PassTo("show", alice);
        Assert.Equal("255.001", (await Bet(alice, (Player, 100))).Code());
        await Restart();

        // Made after the restart; with the Token and Last of the old client it carries on Alice's
        // session without a new login.
        using var again = new GameClient(Host) { Token = alice.Token, Last = alice.Last };
        await PassTo("celebrate", again);
        var info = await again.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");
        var result = info.GetProperty("gameResult");
        var prizes = result.GetProperty("script").GetProperty("player_prize");
        // Each purse must be the start less the stakes plus the told prize. For Bob with a winning
        // 500 that is 1,000,000 - 500 + 1000 = 1,000,500.
        foreach (var (uid, staked) in new[] { (a, 1100), (b, 500) })
        {
            var seat = info.GetProperty("table")
                .GetProperty("playerInfo")
                .EnumerateArray()
                .Single(player => player.Text("playerUid") == uid);
            // Prizes are listed by seat number, not by uid, so the seat has to be found first; the
            // amounts under win_condition are then added up.
            var won = prizes[seat.GetProperty("number").GetInt32()]
                .GetProperty("win_condition")
                .EnumerateArray()
                .Sum(static amount => amount.GetInt64());
            Assert.Equal(1_000_000 - staked + won, ChipsOf(uid));
        }

        var (player, banker) = (
            result.GetProperty("script").GetProperty("player_point").GetInt32(),
            result.GetProperty("script").GetProperty("banker_point").GetInt32()
        );
        // Checks Bob's purse once more from the points alone, without the told prizes, so that a
        // prize both told and paid wrongly is still caught. He staked only on Player: a tie gives
        // the 500 back, a higher player hand pays one to one, and otherwise the stake is lost.
        Assert.Equal(
            player == banker ? 1_000_000
                : player > banker ? 1_000_500
                : 999_500,
            ChipsOf(b)
        );
    }

    /// <summary>Nobody says that his automatic bets have ended: he may have closed the game.</summary>
    [Fact]
    public async Task Bets_make_themselves_until_one_is_missing()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        await Bet(alice, isAuto: true, (Player, 100));
        // The mark is set by the bet of the first round and still stands when the second round
        // opens. No bet is laid in that second round, so by its show the mark must have gone to N.
        foreach (var (status, mark) in new[] { ("show", "Y"), ("bet", "Y"), ("show", "N") })
        {
            await PassTo(status, alice);
            var info = await alice.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");
            var players = info.GetProperty("table").GetProperty("playerInfo").EnumerateArray();
            Assert.Equal(mark, players.Single(player => player.Text("playerUid") == uid).Text("autoBet"));
        }
    }

    /// <summary>
    /// The purse is brought down to 100 chips and given 300 gold, so stakes of 300 cannot be met by
    /// chips alone. Clearing the bet must return each currency in the amount it gave, not the whole
    /// sum in one of them.
    /// </summary>
    [Fact]
    public async Task Stakes_come_back_as_they_were_paid()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        Host.House.Do(turn =>
        {
            turn.WalletOf(uid).Pay(999_900, "test");
            turn.WalletOf(uid).Give(Currency.Gold, 300, "test");
        });
        await Bet(alice, (Player, 100), (Tie, 200));
        await alice.Post("/api/game/bet/clearBet", new { }, "type=table");
        Host.House.Do(turn => Assert.Equal((100, 300), (turn.WalletOf(uid)[Currency.Chip], turn.WalletOf(uid)[Currency.Gold])));
    }

    /// <summary>
    /// Every amount here is far below the 1,000,000 in the purse, so lack of chips cannot be the
    /// reason for the refusal. The cases try too much on Player and on Tie, an amount of 150, a
    /// place 9 and a negative stake; the last must not add chips either.
    /// </summary>
    [Theory]
    [InlineData(Player, 100_100, "255.003")]
    [InlineData(Player, 150, "255.003")]
    [InlineData(9, 100, "255.003")]
    [InlineData(Player, -100, "255.003")]
    [InlineData(Tie, 20_100, "255.003")]
    public async Task A_bet_that_the_cloth_has_no_room_for_costs_nothing(int place, long amount, string code)
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        Assert.Equal(code, (await Bet(alice, (place, amount))).Code());
        Assert.Equal(1_000_000, ChipsOf(uid));
    }

    /// <summary>
    /// At 9006 a stake ties up three times its amount. From 499 chips a bet of 100 takes 300, which
    /// leaves 199, too few for the 300 that a second such bet would need.
    /// </summary>
    [Fact]
    public async Task Whoever_may_lose_three_stakes_must_own_them()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice, "9006");
        Host.House.Do(turn => turn.WalletOf(uid).Pay(999_501, "test"));
        // The answer counts only the stake itself as gone, 499 - 100 = 399, although the wallet
        // already holds less.
        Assert.Equal(399, (await Bet(alice, (Player, 100))).GetProperty("assetInfo").GetProperty("chip").GetInt64());
        Assert.Equal("004.004", (await Bet(alice, (Player, 100))).Code());
        // What he may still lose is not there to be spent elsewhere.
        Assert.Equal(199, ChipsOf(uid));
        // Clearing releases the stake together with the 200 held beside it: 199 + 300 = 499.
        await alice.Post("/api/game/bet/clearBet", new { }, "type=table");
        Assert.Equal(499, ChipsOf(uid));
    }

    /// <summary>
    /// Sit has already taken table 3 in room 0, so the answer shows whether the room counts when a
    /// table is looked up. Level and VIP rank are raised in the store first, so that a low rank
    /// cannot be what keeps the player out.
    /// </summary>
    [Fact]
    public async Task A_table_of_the_same_number_in_another_room_is_another_table()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 200, vip = 5 WHERE uid = {uid}"));
        var entry = await alice.Post(
            "/api/table/entry",
            new
            {
                gameId = "9004",
                room = 1,
                tableNumber = 3,
            }
        );
        Assert.Equal(
            (1, 3),
            (entry.GetProperty("table").GetProperty("room").GetInt32(), entry.GetProperty("table").GetProperty("number").GetInt32())
        );
    }

    /// <summary>
    /// The stake of 1000 is worth 100 experience, but that is booked only at the next login, along
    /// with the report in lastWin. The second login must find null: a missed round is told and
    /// counted once.
    /// </summary>
    [Fact]
    public async Task A_round_that_ends_without_its_player_counts_when_he_is_back()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        await Bet(alice, (Player, 1000));
        var exp = ExpOf(uid);
        // One jump of two minutes without a request in between, so the round ends while the client
        // is silent. PassTo would not do here, as it keeps asking the server.
        Host.Clock.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(exp, ExpOf(uid));
        var missed = (await alice.Post("/api/lobby/login", new { })).GetProperty("lastWin");
        Assert.Equal(1000, missed.GetProperty("totalBet").GetInt64());
        Assert.Equal(exp + 100, ExpOf(uid));
        Assert.Equal(JsonValueKind.Null, (await alice.Post("/api/lobby/login", new { })).GetProperty("lastWin").ValueKind);
    }

    /// <summary>
    /// Plants a round that cannot be read, a lone opening brace, at table 1 while Alice sits at
    /// table 3. Her table must still go through show and back to bet.
    /// </summary>
    [Fact]
    public async Task A_table_that_cannot_go_on_leaves_the_others_alone()
    {
        using var alice = new GameClient(Host);
        await Sit(alice);
        Host.House.Do(static turn => turn.Store.Run($"INSERT INTO tableRound VALUES ({"9004_0_1"}, 1, {"{"})"));
        await PassTo("show", alice);
        await PassTo("bet", alice);
        // RemoveAll returns how many it removed, so this both proves that the fault was recorded
        // and takes it off the list.
        Assert.NotEqual(0, Faults.RemoveAll(static fault => fault.StartsWith("table 9004_0_1")));
    }

    /// <summary>
    /// The residue of a card counts down through the shoe from one card to the next, and is 0 in a
    /// place where no card was dealt. That makes it possible to check over eight rounds that no
    /// card is skipped or dealt twice.
    /// </summary>
    [Fact]
    public async Task A_shoe_holds_its_cards_and_is_drawn_by_the_rule()
    {
        using var alice = new GameClient(Host);
        await Sit(alice);
        var left = 0;
        for (var round = 0; round < 8; round++)
        {
            await PassTo("show", alice);
            var result = (await alice.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table"))
                .GetProperty("gameResult")
                .GetProperty("script");
            var (player, banker) = (Points(result, "player_result"), Points(result, "banker_result"));
            // Only the last digit of a hand's sum counts: 7 and 8 make 15, hence 5. The first two
            // cards alone decide about a third.
            var (p, b) = ((player[0] + player[1]) % 10, (banker[0] + banker[1]) % 10);
            // Drops the places without a card. The inner left is the lambda's own parameter, not
            // the counter of the round.
            var residues = result
                .GetProperty("player_result")
                .EnumerateArray()
                .Concat(result.GetProperty("banker_result").EnumerateArray())
                .Select(static card => card.GetProperty("residue").GetInt32())
                .Where(static left => left > 0)
                .ToArray();
            Assert.Equal(residues.Length, residues.Distinct().Count());
            // The first card of a round must follow straight on the last of the round before:
            // after a lowest residue of 380 the highest must be 379. The first round has nothing
            // to be compared with.
            if (left > 0)
                Assert.Equal(left - 1, residues.Max());
            left = residues.Min();
            // With 8 or 9 in either hand nobody draws, so exactly four cards are out. Otherwise
            // the player's hand has a third card just when it stands at 5 or less.
            if (p >= 8 || b >= 8)
                Assert.Equal(4, residues.Length);
            else
                Assert.Equal(p <= 5, IsDealt(result, "player_result"));
            await PassTo("bet", alice);
        }

        static int[] Points(JsonElement result, string hand) =>
            [.. result.GetProperty(hand).EnumerateArray().Select(static card => card.GetProperty("point").GetInt32())];

        static bool IsDealt(JsonElement result, string hand) => result.GetProperty(hand)[2].GetProperty("residue").GetInt32() > 0;
    }

    /// <summary>
    /// Draws round after round without clock or clients. As long as Skips passes over "begin" the
    /// same shoe goes on; once it does not, the round just kept was the last of its shoe and must
    /// contain the card of value 14. Only finished shoes are counted, which is why the loop has no
    /// step of its own.
    /// </summary>
    [Fact]
    public void A_shoe_ends_with_the_card_that_was_cut_into_it() =>
        Host.House.Do(static turn =>
        {
            var (place, rules) = (new TablePlace("9004", 0, 1), TableRules.Of("9004"));
            for (var shoes = 0; shoes < 5; )
            {
                var round = rules.Draw(turn, place, new Table());
                rules.Keep(turn, place, round);
                if (rules.Skips(turn, place, new Table(), "begin"))
                    continue;
                Assert.Contains(round.Facts["poker_info"]!["round_seq"]!.AsArray(), static card => card!["value"]!.GetValue<int>() == 14);
                shoes++;
            }
        });

    /// <summary>What the throws add up to on the way is what everybody finds in his purse.</summary>
    [Fact]
    public async Task Several_throws_pay_what_they_add_up_to()
    {
        Host.Wish = "red throws";
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        var (a, b) = (await Sit(alice, "9005"), await Sit(bob, "9005"));
        await Bet(alice, (PersimolSheet.Big, 1000), (PersimolSheet.Pair, 500), (PersimolSheet.FirstFace, 300));
        await Bet(bob, (PersimolSheet.Small, 700), (PersimolSheet.Big, 700));
        await PassTo("show", alice);
        // The sums are read during show, before the purses are checked in celebrate. The script is
        // a list here, and the player_progress of its last entry holds the totals by seat number.
        var info = await alice.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");
        var wins = info.GetProperty("gameResult").GetProperty("script").EnumerateArray().Last().GetProperty("player_progress");
        await PassTo("celebrate", alice);
        foreach (var (uid, staked) in new[] { (a, 1800), (b, 1400) })
        {
            var seat = info.GetProperty("table")
                .GetProperty("playerInfo")
                .EnumerateArray()
                .Single(player => player.Text("playerUid") == uid);
            Assert.Equal(
                1_000_000 - staked + wins[seat.GetProperty("number").GetInt32()].GetProperty("total_win").GetInt64(),
                ChipsOf(uid)
            );
        }
    }

    /// <summary>
    /// Four seconds into celebrate, a stake on the number 17 still holds the table there, while the
    /// stakes on BlackHalf and Even have already let it return to bet.
    /// </summary>
    [Theory]
    [InlineData("9002", 17, "celebrate")]
    [InlineData("9002", RouletteSheet.BlackHalf, "bet")]
    [InlineData("9005", PersimolSheet.Even, "bet")]
    public async Task Only_a_large_win_holds_up_the_next_bets(string gameId, int place, string status)
    {
        Host.Wish = "17";
        using var client = new GameClient(Host);
        await Sit(client, gameId);
        Assert.Equal("200", (await Bet(client, (place, 100))).Code());
        await PassTo("celebrate", client);
        Host.Clock.Advance(TimeSpan.FromSeconds(4));
        Assert.Equal(status, await StatusOf(client));
    }

    [Fact]
    public async Task Nobody_waits_while_a_made_up_player_is_glad_of_his_large_win()
    {
        Host.Wish = "17";
        using var client = new GameClient(Host);
        var uid = await Sit(client, "9002");
        // Lays the same winning 100 on 17 for a player of the Cast, straight through TableBets
        // because no client plays for him. The place is taken from the client's own seat, so both
        // are at one table.
        Host.House.Do(turn =>
        {
            var place = TablePlace.Of(Seats.Of(turn, uid)!);
            TableBets.Put(turn, place, TableRounds.Of(turn, place), Cast.All[0].Uid, [(17, 100)], isAuto: false);
        });
        await PassTo("celebrate", client);
        var info = await client.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");
        Assert.Equal(0, info.GetProperty("gameResult").GetProperty("bigWinPlayer").GetArrayLength());
        Host.Clock.Advance(TimeSpan.FromSeconds(4));
        Assert.Equal("bet", await StatusOf(client));
    }

    /// <summary>
    /// Both messages are sent before the clock moves on. With a processTime of 0 the show is over
    /// 14 seconds later; with 7 it is still running.
    /// </summary>
    [Theory]
    [InlineData(0, "celebrate")]
    [InlineData(7, "show")]
    public async Task Who_peels_his_cards_quickly_waits_for_nothing(int seconds, string status)
    {
        Host.Wish = "natural";
        using var client = new GameClient(Host);
        await Sit(client);
        await Bet(client, (Player, 100));
        await PassTo("show", client);
        for (var card = 0; card < 2; card++)
            await client.Post(
                "/api/game/bet/broadcastMsg",
                new
                {
                    broadcastMsg = new
                    {
                        dragPoint = $"LU{card}",
                        open = true,
                        processTime = seconds,
                    },
                }
            );
        Host.Clock.Advance(TimeSpan.FromSeconds(14));
        Assert.Equal(status, await StatusOf(client));
    }

    /// <summary>
    /// Returns the uid, by which the tests find purse and seat. The wait at the end lets callers
    /// bet at once, and fails the test here if the table never opens.
    /// </summary>
    async Task<string> Sit(GameClient client, string gameId = "9004")
    {
        var uid = await client.Play();
        await client.Post(
            "/api/table/entry",
            new
            {
                gameId,
                room = 0,
                tableNumber = 3,
            }
        );
        await client.Post(
            "/api/game/bet/entry",
            new
            {
                type = "table",
                gameId,
                tableNumber = 3,
            },
            $"type=table&gameId={gameId}&tableNumber=3"
        );
        await PassTo("bet", client);
        return uid;
    }

    static async Task<string> StatusOf(GameClient client) =>
        (await client.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table")).Text("table.status");

    static Task<JsonElement> Bet(GameClient client, params (int Place, long Amount)[] stakes) => Bet(client, isAuto: false, stakes);

    /// <summary>
    /// A bet has to name the round it is meant for, so the spinId is fetched just before. Places
    /// and amounts travel as two JSON texts matched by position: (0, 1000) and (2, 100) become
    /// "[0,2]" and "[1000,100]". The answer is returned unchecked, since some callers expect a
    /// refusal.
    /// </summary>
    static async Task<JsonElement> Bet(GameClient client, bool isAuto, params (int Place, long Amount)[] stakes)
    {
        var spinId = (await client.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table")).Text("spinId");
        return await client.Post(
            "/api/game/bet/bet",
            new
            {
                locArray = JsonSerializer.Serialize(stakes.Select(static stake => stake.Place)),
                betArray = JsonSerializer.Serialize(stakes.Select(static stake => stake.Amount)),
                spinId,
                auto = isAuto,
            },
            "type=table"
        );
    }

    /// <summary>
    /// Looks before it moves the clock, so a table already in the wanted status stays where it is;
    /// to reach the next bet phase, pass to show first. Steps of one second keep a short status
    /// from being jumped over, and after 90 of them the assertion fails.
    /// </summary>
    async Task PassTo(string status, GameClient client)
    {
        for (var i = 0; i < 90 && await StatusOf(client) != status; i++)
            Host.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(status, await StatusOf(client));
    }

    /// <summary>
    /// Read within a turn and not by a request, as a login would itself book the missed round.
    /// </summary>
    int ExpOf(string uid)
    {
        var exp = 0;
        Host.House.Do(turn => exp = Players.Find(turn, uid)!.Exp);
        return exp;
    }

    /// <summary>
    /// The wallet's own count, which can be lower than the chips told to the client while part of
    /// them is held for a possible loss.
    /// </summary>
    long ChipsOf(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]);
        return chips;
    }
}
