/*
 * Sends chat lines through the server and checks the reply codes, the conversation lists and the
 * red dot. One test covers the limit on fast talking in the public chat, the other a conversation
 * between two players from first message to blacklist.
 */
namespace Zelk.PlayServer.Tests;

public sealed class ChatTests : ServerTest
{
    [Fact]
    public async Task Whoever_says_more_than_anybody_types_is_not_heard_for_a_while()
    {
        using var game = new GameClient(Host);
        await game.Play();
        var codes = new List<string>();
        // The clock is not advanced between the forty lines. Between 10 and 30 may pass, which
        // leaves the exact limit open, but the last must be refused.
        for (var line = 0; line < 40; line++)
            codes.Add(await Say());
        Assert.InRange(codes.Count(static code => code == "200"), 10, 30);
        Assert.Equal("073.009", codes[^1]);
        // Ten seconds are enough for at least one more line to be heard.
        Host.Clock.Advance(TimeSpan.FromSeconds(10));
        Assert.Equal("200", await Say());

        async Task<string> Say() =>
            (
                await game.Post(
                    "/api/chat/send",
                    new
                    {
                        class1 = "0",
                        message = "hello",
                        type = "0",
                    }
                )
            ).Code();
    }

    [Fact]
    public async Task A_conversation_shines_until_it_is_read_and_comes_back_only_with_something_new()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        var (a, b) = (await alice.Play(), await bob.Play());
        // The 200 line breaks must arrive as a single space, so the list shows "psst, Bob".
        await Say($"psst,{new string('\n', 200)}Bob");
        var talk = (await bob.Get("/api/chat/list")).GetProperty("chatList")[0];
        Assert.Equal((a, "psst, Bob", "True"), (talk.Text("uid"), talk.Text("lastMessage"), talk.Text("redDot")));
        Assert.Equal("True", (await bob.Get("/api/me/light")).Text("light.chatList"));
        var topicId = talk.Text("topicId");
        Assert.Equal("False", (await bob.Post("/api/chat/readTo", new { class1 = "2", topicId })).Text("light.chatList"));

        // Deleting clears the conversation for Bob alone; Alice still has hers.
        await bob.Post("/api/chat/delete", new { topicId });
        Assert.Equal(0, (await bob.Get("/api/chat/list")).GetProperty("chatList").GetArrayLength());
        Assert.Equal(1, (await alice.Get("/api/chat/list")).GetProperty("chatList").GetArrayLength());
        await Say("still there?");
        // The new message brings the conversation back without the deleted one, so the log holds
        // one line, not two.
        var log = (await bob.Get("/api/chat/topicId", $"uid={a}")).GetProperty("chatLog");
        Assert.Equal((1, "still there?"), (log.GetArrayLength(), log[0].Text("message")));

        await bob.Post("/api/blacklist", new { action = "add", uid = a });
        // The blacklist works both ways with different codes: Alice, who is blocked, gets 073.100,
        // and Bob, who blocked her, gets 406.
        Assert.Equal("073.100", await Say("hello?"));
        Assert.Equal("406", await Tell(bob, a, "and don't answer"));

        Task<string> Say(string message) => Tell(alice, b, message);

        static async Task<string> Tell(GameClient client, string uid, string message) =>
            (
                await client.Post(
                    "/api/chat/send",
                    new
                    {
                        uid,
                        class1 = "2",
                        message,
                        type = "0",
                    }
                )
            ).Code();
    }
}
