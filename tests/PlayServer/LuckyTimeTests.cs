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
        Assert.Equal("208.002", (await game.Post("game.luckyTimeChange")).Code());
        Assert.Equal(first, (await game.Post("lobby.luckyTimeBack")).Text("luckyId"));

        Host.House.Do(turn => turn.WalletOf(uid).Give(Currency.Gold, 700, "test"));
        var other = await game.Post("game.luckyTimeChange");
        Assert.NotEqual(first, other.Text("luckyId"));
        Assert.Equal("200", other.Text("gold"));
        Assert.Equal(other.Text("luckyId"), (await game.Post("game.luckyTimeStart", new { gameId = "1004" })).Text("luckyId"));
        Assert.Equal("208.001", (await game.Post("game.luckyTimeStart", new { gameId = "1004" })).Code());
    }
}
