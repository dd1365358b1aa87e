/*
 * Follows the tokens of a session through expiry, lost answers, a second login and a logout.
 * Host.Faults ends tokens or drops an answer, Host.Clock lets them age, and a request for the
 * profile shows whether the current token still holds. The codes tell the cases apart: 401 for a
 * token that has run out, 418 for a session that was ended.
 */
namespace Zelk.PlayServer.Tests;

public sealed class TokenTests : ServerTest
{
    [Fact]
    public async Task An_old_refresh_token_dies_only_when_what_it_brought_is_used()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Host.Faults.ExpireTokens();
        Assert.Equal("401", (await game.Get("/api/me/profile")).Code());

        // Kept aside because the refresh that succeeds gives the client new tokens. The old one
        // works a second time, as the first answer never arrived, and is refused once the new
        // token has been used for the profile.
        var old = game.Refresh;
        Host.Faults.Plan("/api/auth/refresh", Fault.Drop);
        await Assert.ThrowsAsync<HttpRequestException>(() => game.Post("/api/auth/refresh", new { refreshToken = old }));
        Assert.Equal("200", (await game.Post("/api/auth/refresh", new { refreshToken = old })).Code());
        Assert.Equal("200", (await game.Get("/api/me/profile")).Code());
        Assert.Equal("010.001", (await game.Post("/api/auth/refresh", new { refreshToken = old })).Code());
    }

    [Fact]
    public async Task A_login_whose_answer_was_lost_can_be_repeated_and_no_token_lies_on_the_disk()
    {
        using var game = new GameClient(Host);
        await game.Register();
        Host.Faults.Plan("/api/auth/login", Fault.Drop);
        await Assert.ThrowsAsync<HttpRequestException>(() => game.Post("/api/auth/login", new { type = "playnow" }));
        // Steps back so that the repeat stands in for the lost request; its answer must still
        // report the account as newly created.
        game.Last--;
        Assert.Equal("True", (await game.Post("/api/auth/login", new { type = "playnow" })).Text("regCreate"));
        foreach (var path in Directory.GetFiles(Folder))
        {
            // The host is running and may hold its files open, hence the shared access. Latin1
            // turns every byte into one character, so a token would be found even in a binary
            // file.
            using var file = new StreamReader(
                new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite),
                System.Text.Encoding.Latin1
            );
            var content = await file.ReadToEndAsync();
            Assert.DoesNotContain(game.Token, content);
            Assert.DoesNotContain(game.Refresh, content);
        }
    }

    [Fact]
    public async Task Time_ends_a_token_and_a_second_game_ends_the_first()
    {
        using var first = new GameClient(Host);
        await first.Play();
        Host.Clock.Advance(TimeSpan.FromHours(2));
        Assert.Equal("401", (await first.Get("/api/me/profile")).Code());
        // Renews the tokens first, so that the 418 below comes from the second login and not from
        // age. Both clients use the default machine and are therefore the same player.
        await first.Post("/api/auth/refresh", new { refreshToken = first.Refresh });

        using var second = new GameClient(Host);
        await second.Play();
        Assert.Equal("418", (await first.Get("/api/me/profile")).Code());
        Assert.Equal("418", (await first.Post("/api/auth/refresh", new { refreshToken = first.Refresh })).Code());
        Assert.Equal("200", (await second.Get("/api/me/profile")).Code());
    }

    [Fact]
    public async Task After_a_logout_nobody_plays_until_the_next_login()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Assert.Equal("200", (await game.Post("/api/auth/logout")).Code());
        Assert.Equal("418", (await game.Get("/api/me/profile")).Code());
        Assert.Equal(uid, await game.Play());
    }
}
