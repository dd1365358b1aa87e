/*
 * Checks through the server's own replies that a player's wish about notices is kept, and that the
 * lobby's picture news is shown once and then rests for a day. Time passes only by Host.Clock, and
 * IsForLobby asks for the list with or without the lobby's query.
 */
namespace Zelk.PlayServer.Tests;

public sealed class NoticesTests : ServerTest
{
    protected override PlayServerOptions Options => base.Options with { Greets = true };

    [Fact]
    public async Task What_a_player_wants_to_be_told_is_remembered()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("1", (await game.Get("/api/me/profile")).Text("data.isPush"));
        await game.Post("setting.switchNotification", new { isPush = "0" });
        Assert.Equal("0", (await game.Get("/api/me/profile")).Text("data.isPush"));
    }

    [Fact]
    public async Task Who_looks_into_the_store_has_not_been_told_the_lobbys_news()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Host.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 9 WHERE uid = {uid}"));
        // Looks without the lobby's query must not count as reading, or the first look from the
        // lobby would find nothing.
        for (var look = 0; look < 3; look++)
            Assert.False(await IsForLobby(""));
        Assert.True(await IsForLobby("place=lobby"));
        // He has read it, and may come back from his game all evening.
        Host.Clock.Advance(TimeSpan.FromHours(6));
        await game.Play();
        Assert.False(await IsForLobby("place=lobby"));
        // Six hours and eighteen make a full day since the lobby's news was read, so it is due
        // again.
        Host.Clock.Advance(TimeSpan.FromHours(18));
        await game.Play();
        Assert.True(await IsForLobby("place=lobby"));

        async Task<bool> IsForLobby(string query) =>
            (await game.Get("/api/news/list", query))
                .GetProperty("data")
                .EnumerateArray()
                .Any(static news => news.Text("picNews").Length > 0);
    }
}
