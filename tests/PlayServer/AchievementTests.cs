/*
 * Thirty spins are played on one title under the wish "whole window", and the achievements in the
 * replies are held against those of earlier spins.
 */
namespace Zelk.PlayServer.Tests;

public sealed class AchievementTests : ServerTest
{
    [Fact]
    public async Task Each_is_told_once_and_of_several_multiples_only_the_greatest()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", query: "gameId=1004&room=0&slotMacNumber=1");
        Host.Wish = "whole window";
        HashSet<string> known = [];
        for (var spins = 0; spins < 30; spins++)
        {
            var reply = await game.Post(
                "game.spin",
                new
                {
                    gameId = "1004",
                    play = "0",
                    useBet = "0",
                    subUseBet = "0",
                }
            );
            Assert.Equal("200", reply.Code());
            if (reply.GetProperty("achievement") is not { ValueKind: System.Text.Json.JsonValueKind.Array } told)
                continue;
            // The raw JSON text of an entry is its key, so an entry told in two spins, or twice in
            // one, fails here.
            foreach (var one in told.EnumerateArray())
                Assert.True(known.Add(one.ToString()), $"{one} was told before");
            Assert.True(told.EnumerateArray().Count(static one => one.Text("class1") == "1") <= 1);
        }

        // Without this the test would also pass if nothing were ever told; the text must match the
        // raw JSON, where the number stands unquoted.
        Assert.Contains(known, static one => one.Contains("\"class1\":0"));
    }
}
