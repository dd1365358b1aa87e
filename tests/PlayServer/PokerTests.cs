/*
 * Checks draw poker from its rules up to the running server. The first tests call PokerHand
 * directly, for the rank of a hand and for the return over many hands. The others play over the
 * web: Sit takes a place at a machine, "mg" deals five cards for the bet, and "fg" exchanges those
 * that are not held. Host.Wish steers what is dealt, and chips and pools are read inside a turn of
 * the house.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Five cards, of which the player keeps what he likes.</summary>
public sealed class PokerTests : ServerTest
{
    /// <summary>
    /// The same id names the game in the requests and its own pool among the jackpots.
    /// </summary>
    const string GameId = "9306";

    /// <summary>Suits by their letters, and * for the joker.</summary>
    [Theory]
    [InlineData("As Ks Qs Js Ts", 1)]
    [InlineData("9s 9h 9d 9c *", 2)]
    [InlineData("As * Qs Js Ts", 3)]
    [InlineData("Ah 2h 3h 4h 5h", 4)]
    [InlineData("7c * 8c 5c 6c", 4)]
    [InlineData("4s 4h * 4d Kc", 5)]
    [InlineData("4s 4h * Kd Kc", 6)]
    [InlineData("2d 9d * Kd Jd", 7)]
    [InlineData("As Kh Qs * Ts", 8)]
    [InlineData("Ks Ah 2s 3d 4c", 0)]
    [InlineData("4s 4h * Qd Kc", 9)]
    [InlineData("4s 4h Qh Qd Kc", 10)]
    [InlineData("4s 6h * Qd Kc", 11)]
    [InlineData("4s 4h 9h Qd Kc", 0)]
    public void Every_hand_has_its_place_in_the_pay_table(string hand, int rank) =>
        Assert.Equal(
            rank,
            PokerHand.RankOf([
                .. hand.Split(' ')
                    .Select(static card =>
                        card == "*" ? DrawPokerSheet.Joker : "shdc".IndexOf(card[1]) * 13 + "A23456789TJQK".IndexOf(card[0])
                    ),
            ])
        );

    /// <summary>Jackpots come on top; the best player gets some hundredths more, and must still not get all.</summary>
    [Fact]
    public void Who_keeps_what_is_marked_gets_back_what_the_house_has_decided()
    {
        const int Hands = 600_000;
        var (chance, paid, hand) = (new Random(5), 0L, new int[5]);
        // A card is suit times 13 plus face, as in the hands above: Ah is 1 * 13 + 0 = 13 and Kc
        // is 3 * 13 + 12 = 51.
        int[] pack = [.. Enumerable.Range(0, DrawPokerSheet.Cards)];
        for (var i = 0; i < Hands; i++)
        {
            // Five cards are dealt and at most five exchanged, so shuffling the first ten places
            // is enough. The pack need not be put in order between hands, because swapping loses
            // no card.
            for (var card = 0; card < 10; card++)
            {
                var other = chance.Next(card, pack.Length);
                (pack[card], pack[other]) = (pack[other], pack[card]);
            }

            var kept = PokerHand.Keep(pack[..5]);
            // A card that is not kept is replaced from its own reserve place: the one at position
            // 2 by pack[7].
            for (var card = 0; card < 5; card++)
                hand[card] = pack[kept[card] != 0 ? card : 5 + card];
            var rank = PokerHand.RankOf(hand);
            // Rank 0 pays nothing; the others count from 1, hence the index one lower. An award is
            // added besides, not instead.
            if (rank > 0)
                paid += DrawPokerSheet.Pays[rank - 1];
            if (PokerHand.AwardOf(hand, rank) is > 0 and var award)
                paid += DrawPokerSheet.Awards[award - 1];
        }

        Assert.InRange((double)paid / Hands, 0.91, 0.96);
    }

    [Fact]
    public async Task The_draw_is_owed_however_often_the_player_comes_back_and_costs_nothing()
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        Host.Wish = "dragon";
        // There is nothing to exchange before the deal; the same code then refuses a second deal
        // while the draw is owed.
        Assert.Equal("202.005", (await Play(alice, "fg", [1, 1, 1, 1, 1])).Code());
        var dealt = Cards(await Play(alice, "mg"));
        Assert.Equal("202.005", (await Play(alice, "mg")).Code());
        var entry = (await alice.Post("/api/game/slot/entry", new { }, "type=gameSpin")).GetProperty("lastRoll");
        Assert.Equal(dealt, Cards(entry));
        // A list of held cards that is too short is refused without using up the draw, which the
        // next call still gets.
        Assert.Equal("202.003", (await Play(alice, "fg", [1])).Code());
        var drawn = await Play(alice, "fg", [1, 1, 0, 1, 1]);
        Assert.Equal([true, true, false, true, true], Cards(drawn).Zip(dealt, static (a, b) => a == b));
        var win = drawn.GetProperty("spinData").GetProperty("allTotalWin").GetInt64();
        // Of the million at the start only one bet of 100 is gone, so neither the draw nor the
        // refused calls cost anything.
        Assert.Equal(1_000_000 - 100 + win, ChipsOf(uid));
    }

    [Theory]
    [InlineData("jackpot", 4, GameId)]
    [InlineData("hall jackpot", 5, "slotGameJp1")]
    public async Task Seals_win_a_pool_which_then_begins_anew(string wish, int seals, string id)
    {
        using var alice = new GameClient(Host);
        var uid = await Sit(alice);
        Host.Wish = wish;
        await Play(alice, "mg");
        // Read after the bet and before the draw, for this is the amount the draw must pay out.
        var pool = PoolOf(id);
        var drawn = (await Play(alice, "fg", [0, 0, 0, 0, 0])).GetProperty("spinData");
        Assert.Equal(
            seals,
            drawn
                .GetProperty("transmit")
                .GetProperty("script")
                .GetProperty("attach_pos")
                .EnumerateArray()
                .Sum(static seal => seal.GetInt32())
        );
        // The pool may hold a fraction of a chip; the cast drops it, and whole chips are paid.
        Assert.Equal((long)pool.Amount, drawn.GetProperty("allJpWin").GetInt64());
        Assert.Equal(1_000_000 - 100 + drawn.GetProperty("allTotalWin").GetInt64(), ChipsOf(uid));
        Assert.Equal(pool.Start, PoolOf(id).Amount);
    }

    static string[] Cards(JsonElement reply)
    {
        // The reply to a play wraps the spin in spinData, while lastRoll is the spin itself; both
        // must give comparable cards.
        var spin = reply.TryGetProperty("spinData", out var data) ? data : reply;
        return
        [
            .. spin.GetProperty("transmit")
                .GetProperty("script")
                .GetProperty("current_hand")
                .EnumerateArray()
                .Select(static card => card.GetRawText()),
        ];
    }

    static async Task<string> Sit(GameClient client)
    {
        var uid = await client.Play();
        await client.Post("/api/slotMac/entry", new { pwd = "" }, $"gameId={GameId}&room=0&slotMacNumber=3");
        await client.Post("/api/game/slot/entry", new { }, "type=gameSpin");
        return uid;
    }

    /// <summary>
    /// The deal passes no held cards. Room and machine number must be those that Sit has entered.
    /// </summary>
    static Task<JsonElement> Play(GameClient client, string type, int[]? held = null) =>
        client.Post(
            "/api/game/slot/play",
            new
            {
                gameId = GameId,
                room = 0,
                slotMacNumber = 3,
                bet = 100,
                clientGameType = type,
                playerHoldPos = held,
            },
            "type=gameSpin"
        );

    /// <summary>
    /// Pools are told apart by id and room, so the search names room 0, where Sit has taken its
    /// place.
    /// </summary>
    Pools.Pool PoolOf(string id)
    {
        Pools.Pool? found = null;
        Host.House.Do(turn => found = Pools.All(turn).Find(pool => pool.Id == id && pool.Room == 0));
        return found!;
    }

    long ChipsOf(string uid)
    {
        var chips = 0L;
        Host.House.Do(turn => chips = turn.WalletOf(uid)[Currency.Chip]);
        return chips;
    }
}
