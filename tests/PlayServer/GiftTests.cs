/*
 * Follows gifts of gold between players from the offer to the end: accepted and then confirmed by
 * phone code or password, cancelled, run out, or sent back when the receiver is deleted. Enter
 * makes a guest who may give, Give offers a gift and returns its id, and SetPassword goes through
 * the phone code. Gold and fee leave the sender with the offer, while the receiver gets his only
 * at the confirmation, so most tests compare balances with the starting Gold.
 */
using System.Text.Json;

namespace Zelk.PlayServer.Tests;

public sealed class GiftTests : ServerTest
{
    const long Gold = 1_000_000;

    [Fact]
    public async Task A_gift_between_two_players_arrives_by_code_or_by_password_and_the_fee_is_the_senders()
    {
        using var a = await Enter("a");
        using var b = await Enter("b");
        var (one, two) = (await Give(a, b, 100_000), await Give(a, b, 50_000));
        // Gifts of 150,000 and fees of 13,500, nine per cent, are gone before anybody has
        // accepted.
        Assert.Equal(Gold - 163_500, GoldOf(a));
        // Nothing can be confirmed before the receiver has accepted.
        Assert.Equal("056.002", (await a.Post("/api/gift/code/confirm", new { id = one, code = "1" })).Code());
        foreach (var id in new[] { one, two })
            Assert.Equal("200", (await b.Post("/api/gift/accept", new { id })).Code());
        // Refused twice over: a is the sender, and b has accepted already.
        Assert.Equal("053.001", (await a.Post("/api/gift/accept", new { id = one })).Code());

        Assert.Equal("200", (await a.Post("/api/gift/code/request", new { id = one })).Code());
        // A second code right after the first is refused, so the first remains the one to use.
        Assert.Equal("055.017", (await a.Post("/api/gift/code/request", new { id = one })).Code());
        // A wrong code must not use up the right one, which still works in the next step.
        Assert.Equal("056.005", (await a.Post("/api/gift/code/confirm", new { id = one, code = "nothing" })).Code());
        Assert.Equal("200", (await a.Post("/api/gift/code/confirm", new { id = one, code = LastCode })).Code());
        // The receiver gets the full 100,000, as the fee was the sender's.
        Assert.Equal(Gold + 100_000, GoldOf(b));

        // As long as no password is set, even the later right one is refused, with a code of its
        // own.
        Assert.Equal("056.103", (await a.Post("/api/gift/code/confirm", new { id = two, password = "cheese" })).Code());
        await SetPassword(a, "cheese");
        Assert.Equal("200", (await a.Post("/api/gift/code/confirm", new { id = two, password = "cheese" })).Code());
        Assert.Equal((Gold - 163_500, Gold + 150_000), (GoldOf(a), GoldOf(b)));
        // A finished gift can't be confirmed again, or it would be paid twice.
        Assert.Equal("056.002", (await a.Post("/api/gift/code/confirm", new { id = two, password = "cheese" })).Code());
    }

    [Fact]
    public async Task A_wrong_password_is_locked_after_five_tries_and_opened_by_the_phone()
    {
        using var a = await Enter("a");
        using var b = await Enter("b");
        await SetPassword(a, "cheese");
        var id = await Give(a, b, 20_000);
        await b.Post("/api/gift/accept", new { id });
        // Four wrong tries get the plain refusal, and the fifth already answers with the lock's
        // code.
        string[] codes = ["056.102", "056.102", "056.102", "056.102", "056.105"];
        foreach (var code in codes)
            Assert.Equal(code, (await a.Post("/api/gift/code/confirm", new { id, password = "butter" })).Code());
        // Once locked, the right password is refused as well.
        Assert.Equal("056.105", (await a.Post("/api/gift/code/confirm", new { id, password = "cheese" })).Code());
        // SetPassword asks for another phone code, so the clock moves on first. The new password
        // then replaces the old one and lifts the lock.
        Host.Clock.Advance(TimeSpan.FromMinutes(2));
        await SetPassword(a, "walnut");
        Assert.Equal("200", (await a.Post("/api/gift/code/confirm", new { id, password = "walnut" })).Code());
    }

    [Fact]
    public async Task What_is_cancelled_or_forgotten_comes_back_with_its_fee()
    {
        using var a = await Enter("a");
        using var b = await Enter("b");
        var first = await Give(a, b, 100_000);
        // Here the receiver cancels, and the sender gets gold and fee back.
        await b.Post("/api/gift/cancel", new { id = first });
        Assert.Equal(Gold, GoldOf(a));
        // A second cancel is refused, so the gold can't come back twice.
        Assert.Equal("054.001", (await a.Post("/api/gift/cancel", new { id = first })).Code());
        await Give(a, b, 100_000);
        // Nobody touches this gift; after 25 hours it must have gone back by itself.
        Host.Clock.Advance(TimeSpan.FromHours(25));
        Assert.Equal((Gold, Gold), (GoldOf(a), GoldOf(b)));
    }

    [Fact]
    public async Task What_was_on_its_way_to_a_player_who_leaves_for_good_is_back_at_once()
    {
        using var a = await Enter("a");
        using var b = await Enter("b");
        await Give(a, b, 100_000);
        await b.Post("/api/auth/delete");
        Assert.Equal(Gold, GoldOf(a));
    }

    /// <summary>
    /// 19,999 is one short of the 20,000 another test gives. 2,000,001 is more than the player owns
    /// too, yet gets the limit's code, so the limit is checked before the purse. 950,000 is covered
    /// alone, but not with nine per cent on top: 1,035,500.
    /// </summary>
    [Theory]
    [InlineData(19_999, "051.001")]
    [InlineData(2_000_001, "051.002")]
    [InlineData(950_000, "051.011")]
    public async Task More_or_less_than_may_be_given_stays_where_it_is(long gold, string code)
    {
        using var a = await Enter("a");
        using var b = await Enter("b");
        Assert.Equal(code, (await a.Post("/api/gift/initiate", new { uid = b.Uid, gold })).Code());
        Assert.Equal(Gold, GoldOf(a));
    }

    [Fact]
    public async Task The_houses_own_players_accept_and_bought_gold_is_given_only_in_part()
    {
        using var a = await Enter("a");
        var sale = await a.Post("/shop/sell", new { productId = "gold4" });
        // The receipt is JSON within JSON within JSON: its Payload is a text to be parsed again,
        // and so is the json inside that.
        var receipt = JsonDocument
            .Parse(JsonDocument.Parse(JsonDocument.Parse(sale.Text("receipt")).RootElement.Text("Payload")).RootElement.Text("json"))
            .RootElement;
        await a.Post(
            "/api/buy/verification",
            new
            {
                transactionId = sale.Text("transactionId"),
                receipt = new
                {
                    productId = "gold4",
                    purchaseState = "Purchased",
                    purchaseToken = receipt.Text("purchaseToken"),
                },
            }
        );
        Assert.Equal(Gold + 1_322_500, GoldOf(a));
        // He owns 2,322,500, and 1,600,000 with nine per cent comes to 1,744,000, so he is refused
        // not for want of gold but because bought gold counts only in part.
        Assert.Equal("051.011", (await a.Post("/api/gift/initiate", new { uid = Cast.All[0].Uid, gold = 1_600_000 })).Code());
        Assert.Equal("200", (await a.Post("/api/gift/initiate", new { uid = Cast.All[0].Uid, gold = 1_500_000 })).Code());
        // No client answers for the house's player; ten seconds on the clock must be enough for
        // him to accept.
        Host.Clock.Advance(TimeSpan.FromSeconds(10));
        Assert.Equal("1", (await a.Get("/api/gift/log", "type=0")).GetProperty("data")[0].Text("status"));
    }

    /// <summary>
    /// Joins all digits of the newest message to anybody, so read it before another is sent; a
    /// message with other digits in it would spoil the code.
    /// </summary>
    string LastCode => string.Concat(Host.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit));

    async Task<Guest> Enter(string name)
    {
        var game = new Guest(Host, name);
        game.Uid = await game.Play();
        Host.House.Do(turn =>
        {
            // The phone number is built from the uid, so each guest has his own and can be sent
            // codes.
            turn.Store.Run($"UPDATE player SET level = 5, vip = 1, vipExp = 100, phone = {$"+8869{game.Uid}"} WHERE uid = {game.Uid}");
            turn.WalletOf(game.Uid).Give(Currency.Gold, Gold, "test");
        });
        return game;
    }

    static async Task<string> Give(Guest from, Guest to, long gold)
    {
        Assert.Equal("200", (await from.Post("/api/gift/initiate", new { uid = to.Uid, gold })).Code());
        // Takes the log's first entry for the gift just made, which relies on the newest standing
        // first.
        return (await from.Get("/api/gift/log", "type=0")).GetProperty("data")[0].Text("id");
    }

    async Task SetPassword(Guest game, string password)
    {
        Assert.Equal("200", (await game.Post("/api/gift/password/request")).Code());
        var code = LastCode;
        // Setting the password before the code is confirmed must fail, and the same call passes
        // once it is; the order of these steps is itself under test.
        Assert.Equal("153.002", (await game.Post("/api/gift/password/setPW", new { password, code })).Code());
        Assert.Equal("200", (await game.Post("/api/gift/password/confirm", new { code })).Code());
        Assert.Equal("200", (await game.Post("/api/gift/password/setPW", new { password, code })).Code());
    }

    long GoldOf(Guest game)
    {
        var gold = 0L;
        // The wallet is read in a turn of the house, and the value is carried out through the
        // local.
        Host.House.Do(turn => gold = turn.WalletOf(game.Uid)[Currency.Gold]);
        return gold;
    }

    sealed class Guest(PlayServerHost host, string device) : GameClient(host, device)
    {
        public string Uid { get; set; } = "";
    }
}
