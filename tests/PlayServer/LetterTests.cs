/*
 * Follows the letters in a player's box: when they are written, what they give, and when they
 * refuse. The tests sign a player in, clear the box of what it holds at the beginning, and then
 * move the clock or fill the purse. `Letters` reads the box after asking for the theme list.
 * Letters are told apart by `detailButton`, which is `join` for an invitation and `collect` for
 * something to take.
 */
using System.Text.Json;

namespace Zelk.PlayServer.Tests;

public sealed class LetterTests : ServerTest
{
    /// <summary>In one week a letter asks to take part, in the next there is a code for a friend: each once.</summary>
    [Fact]
    public async Task Whoever_was_here_before_is_written_to_once_a_week()
    {
        using var player = new GameClient(Host, "a");
        using var friend = new GameClient(Host, "b");
        await player.Play();
        await player.Post("/api/box/collect", new { id = "all" });
        // Clears the box, so that what is counted later was written in the two weeks.
        await player.Post("/api/box/delete", new { id = "all" });
        var letters = await Letters(player);
        Assert.Empty(letters);
        for (var week = 0; week < 2; week++)
        {
            // The clock has to move before the player comes back, as a week must have passed at
            // his next sign-in. The first week's letter is left lying, so the second reading holds
            // both.
            Host.Clock.Advance(TimeSpan.FromDays(7));
            await player.Play();
            letters = await Letters(player);
        }

        Assert.Equal(2, letters.Length);
        var invitation = letters.Single(static letter => letter.Text("detailButton") == "join").Text("id");
        await player.Post("/api/box/delete", new { id = "all" }); // only what has nothing more to give
        Assert.Equal("200", (await player.Post("/api/box/join", new { id = invitation })).Code());
        Assert.Equal("040.002", (await player.Post("/api/box/join", new { id = invitation })).Code());

        var coded = letters.Single(static letter => letter.Text("detailButton") == "collect").Text("id");
        var sn = (await player.Post("/api/box/collect", new { id = coded })).GetProperty("collect").GetProperty("SNInfo").Text("SN");
        // The player can't use his own code. His friend can, but not twice, and both refusals
        // carry the same number.
        Assert.Equal("701.003", (await player.Post("/api/redeem/use", new { sn })).Code());
        await friend.Play();
        Assert.Equal("200", (await friend.Post("/api/redeem/use", new { sn })).Code());
        Assert.Equal("701.003", (await friend.Post("/api/redeem/use", new { sn })).Code());
    }

    [Fact]
    public async Task What_a_player_can_t_carry_stays_in_its_letter()
    {
        using var player = new GameClient(Host, "a");
        var uid = await player.Play();
        await player.Post("/api/box/collect", new { id = "all" });
        Host.House.Do(turn =>
        {
            // Fills the purse to its limit, so that a single diamond more is too much.
            turn.WalletOf(uid).Give(Currency.Diamond, Mails.MostDiamonds, "test");
            Mails.Send(turn, uid, new("letter.chest", "letter.chestText") { Diamond = 1 });
        });
        var full = (await Letters(player)).Single(static letter => letter.Text("detailButton") == "collect");
        Assert.Equal("", full.GetProperty("collect").Text("diamond"));
        // Taking the letter by its id and taking everything must both report the limit and leave
        // it in the box.
        foreach (var id in (string[])[full.Text("id"), "all"])
            Assert.True((await player.Post("/api/box/collect", new { id })).GetProperty("diamondOutLimit").GetBoolean());
        // Now there is room for the one diamond, and the same letter can still be collected.
        Host.House.Do(turn => turn.WalletOf(uid).Take(Currency.Diamond, 1000, "test"));
        Assert.True((await player.Post("/api/box/collect", new { id = full.Text("id") })).TryGetProperty("collect", out _));
    }

    static async Task<JsonElement[]> Letters(GameClient player)
    {
        // Asked twice on purpose of the count: a letter written anew by a repeated call would
        // spoil the exact numbers above.
        await player.Get("/api/theme/list");
        await player.Get("/api/theme/list");
        return [.. (await player.Get("/api/box/list")).GetProperty("box").EnumerateArray()];
    }
}
