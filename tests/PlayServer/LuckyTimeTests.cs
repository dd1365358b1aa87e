/*
 * Walks through a lucky time: which kind is offered, what it costs to change it, and what it gives
 * once begun. `lobby.luckyTimeBack` tells the kind on offer, `game.luckyTimeChange` swaps it for
 * gold, and `game.luckyTimeStart` begins it. The spins that follow name the kind in `luckyId` and
 * bring diamonds in their reply.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class LuckyTimeTests : ServerTest
{
    [Fact]
    public async Task Another_kind_costs_gold_and_is_the_one_that_begins()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var uid = (await game.Get("/api/me/profile")).Text("data.uid");
        var first = (await game.Post("lobby.luckyTimeBack")).Text("luckyId");
        // Refused for want of gold, and the refusal must leave the offered kind as it was.
        Assert.Equal("208.002", (await game.Post("game.luckyTimeChange")).Code());
        Assert.Equal(first, (await game.Post("lobby.luckyTimeBack")).Text("luckyId"));

        Host.House.Do(turn => turn.WalletOf(uid).Give(Currency.Gold, 700, "test"));
        var other = await game.Post("game.luckyTimeChange");
        Assert.NotEqual(first, other.Text("luckyId"));
        Assert.Equal("200", other.Text("gold"));
        Assert.Equal(other.Text("luckyId"), (await game.Post("game.luckyTimeStart", new { gameId = "1004" })).Text("luckyId"));
        // A lucky time that has begun can't be begun again.
        Assert.Equal("208.001", (await game.Post("game.luckyTimeStart", new { gameId = "1004" })).Code());
    }

    /// <summary>One small bet would otherwise set a goal that each large one meets again.</summary>
    [Fact]
    public async Task Who_raises_his_bet_meets_the_small_goal_only_once()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var uid = (await game.Get("/api/me/profile")).Text("data.uid");
        Host.House.Do(turn => turn.WalletOf(uid).Give(Currency.Gold, 1_000_000, "test"));
        // Changes until the wanted kind is offered, which is why so much gold was given before.
        while ((await game.Post("lobby.luckyTimeBack")).Text("luckyId") != LuckyTimePrizes.RollingTime)
            await game.Post("game.luckyTimeChange");
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1004&room=0&slotMacNumber=3");
        await game.Post("game.luckyTimeStart", new { gameId = "1004" });
        var diamonds = 0;
        // The first bet is small and the others are larger, as `subUseBet` goes from 0 to 4. A
        // goal taken from the first bet must not be met again by each later one.
        for (var spin = 0; spin < LuckyTimePrizes.BetsToGoal; spin++)
        {
            var reply = await game.Post(
                "game.spin",
                new
                {
                    gameId = "1004",
                    useBet = 0,
                    subUseBet = spin == 0 ? 0 : 4,
                    select = -1,
                    luckyId = LuckyTimePrizes.RollingTime,
                }
            );
            Assert.Equal("200", reply.Code());
            diamonds += int.Parse(reply.Text("luckyTime.ticket"));
        }

        // Exactly one gift over all the spins; a goal met twice would double the sum.
        Assert.Equal(LuckyTimePrizes.Gift, diamonds);
    }
}
