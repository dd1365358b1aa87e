namespace Zelk.PlayServer.Tests;

public sealed class NoticesTests : ServerTest
{
    [Fact]
    public async Task What_a_player_wants_to_be_told_is_remembered()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("1", (await game.Get("/api/me/profile")).Text("data.isPush"));
        await game.Post("setting.switchNotification", new { isPush = "0" });
        Assert.Equal("0", (await game.Get("/api/me/profile")).Text("data.isPush"));
    }
}
