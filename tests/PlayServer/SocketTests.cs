/*
 * Checks what the server tells over its sockets: seats, presence, chat, and how a line begins and
 * ends. Channel plays the game's side of the Socket.IO protocol: Open does the handshake, Say
 * sends events, Join subscribes to topics, and Hear waits for the next message that matters. The
 * tests change something by HTTP through GameClient, or directly through Host.House, and then
 * listen. To show that nothing was told they send the ping "2" and expect the pong "3" as the very
 * next message.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SocketTests : ServerTest
{
    /// <summary>A socket as games open it.</summary>
    sealed class Channel : IDisposable
    {
        readonly ClientWebSocket _socket = new();

        /// <summary>
        /// The steps have a fixed order: polling gives the session id, the socket is opened with
        /// it, "2probe" and "3probe" test it, "5" completes the change of transport and "40" enters
        /// the default namespace. The token goes only with the first polling request; an empty one
        /// makes a line without a player.
        /// </summary>
        public static async Task<Channel> Open(PlayServerHost host, string token)
        {
            var address = host.GateUrl.Replace("/gate.json", "/socket.io/");
            using var http = new HttpClient();
            http.DefaultRequestHeaders.TryAddWithoutValidation("Authorization", $"Bearer {token}");
            var hello = await http.GetStringAsync($"{address}?EIO=4&transport=polling&t=x");
            // The answer has a packet digit before its JSON, so reading starts at the first brace.
            var sid = JsonSerializer.Deserialize<JsonElement>(hello[hello.IndexOf('{')..]).Text("sid");
            var channel = new Channel();
            channel._socket.Options.KeepAliveInterval = TimeSpan.Zero;
            // The replacement makes ws of http and, likewise, wss of https.
            await channel._socket.ConnectAsync(new Uri($"{address.Replace("http", "ws")}?EIO=4&transport=websocket&sid={sid}"), default);
            await channel.Send("2probe");
            Assert.Equal("3probe", await channel.Hear());
            await channel.Send("5");
            await channel.Send("40");
            Assert.StartsWith("40{", await channel.Hear());
            return channel;
        }

        public Task Send(string text) => _socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

        /// <summary>
        /// An event is "42" and a JSON array of its name and the base64 of its JSON data, which
        /// Read undoes. The name goes in as it is, so it must not need escaping.
        /// </summary>
        public Task Say(string name, object data) =>
            Send($"42[\"{name}\",\"{Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(data))}\"]");

        /// <summary>Returns what is told to those who come.</summary>
        public async Task<List<string>> Join(params string[] topics)
        {
            await Say("subs", new { topics });
            // The ping marks the end of the greeting: what the subscription brings arrives before
            // the pong, so the loop can stop at "3" without waiting for a timeout.
            await Send("2");
            var told = new List<string>();
            while (await Hear() is var said && said != "3")
                told.Add(Read(said).Data.Text("action"));
            return told;
        }

        /// <summary>The next word but pings, and those of Little Mary, who comes when she likes and is told to all.</summary>
        public async Task<string> Hear()
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(5));
            var buffer = new byte[65536];
            while (true)
            {
                var part = await _socket.ReceiveAsync(buffer, patience.Token);
                var said = Encoding.UTF8.GetString(buffer, 0, part.Count);
                // Only event messages are parsed. Handshake answers and pongs go to the caller as
                // they are.
                if (said != "2" && (!said.StartsWith("42[", StringComparison.Ordinal) || !$"{Read(said).Data}".Contains("\"littleMary\"")))
                    return said;
            }
        }

        /// <summary>
        /// Only for a moment when an event is due: Read takes two characters off and parses the
        /// rest, so a pong makes it throw.
        /// </summary>
        public async Task<(string Name, JsonElement Data)> HearEvent() => Read(await Hear());

        static (string Name, JsonElement Data) Read(string said)
        {
            var parts = JsonSerializer.Deserialize<string[]>(said[2..])!;
            return (parts[0], JsonSerializer.Deserialize<JsonElement>(Convert.FromBase64String(parts[1])));
        }

        public void Dispose() => _socket.Dispose();
    }

    [Fact]
    public async Task Who_has_joined_a_hall_sees_seats_change_until_he_leaves()
    {
        using var game = new GameClient(Host);
        await game.Play();
        using var watcher = await Channel.Open(Host, "");
        await watcher.Say("subs", new { topics = new[] { "slot/1011/0" }, gameToken = "" });
        await watcher.Send("2");
        // The pong as the first message shows two things: the subscription has been dealt with
        // before the seat changes, and this hall tells newcomers nothing.
        Assert.Equal("3", await watcher.Hear());

        await game.Post("/api/slotMac/entry", new { pwd = "", reconnect = false }, "gameId=1011&room=0&slotMacNumber=7");
        var (name, seat) = await watcher.HearEvent();
        Assert.Equal(
            ("slot/1011/0", "in", "7", "playing"),
            (name, seat.Text("action"), seat.Text("slotMac.number"), seat.Text("slotMac.status"))
        );

        Host.House.Do(static turn => turn.Say("slot/1011/0", "round", new { spinId = "5" }));
        // Unlike the seat event, which bears the topic's name, this one is named after its action.
        // The pattern with var matches whatever comes and only gives names to the two parts.
        Assert.Equal(("round", "5"), await watcher.HearEvent() is var (said, round) ? (said, round.Text("data.spinId")) : default);

        // The planned fault swallows the word of the exit from 7 and is then spent, so the entry
        // at 8 is the next thing heard.
        Host.Faults.Plan("slot/1011/0", Fault.Drop);
        await game.Post("/api/slotMac/exit", null, "gameId=1011&room=0&slotMacNumber=7");
        await game.Post("/api/slotMac/entry", new { pwd = "" }, "gameId=1011&room=0&slotMacNumber=8");
        Assert.Equal("8", (await watcher.HearEvent()).Data.Text("slotMac.number"));

        await watcher.Say("leaves", new { topics = new[] { "slot/1011/0" } });
        await watcher.Send("2");
        // The pong must be in before the next request, or the seat could change while the watcher
        // still belongs to the hall.
        Assert.Equal("3", await watcher.Hear());
        await game.Post("/api/slotMac/exit", null, "gameId=1011&room=0&slotMacNumber=7");
        await watcher.Send("2");
        Assert.Equal("3", await watcher.Hear());
    }

    [Fact]
    public async Task A_stranger_s_line_leaves_nothing_behind()
    {
        using var stranger = await Channel.Open(Host, "");
        // Counted after the line is open, so that only the subscriptions can make a difference.
        var before = Host.House.Store.Changes;
        // One name belongs to no player and the other is 100,007 characters long; neither may
        // cause a write to the store.
        foreach (var name in (string[])["player/none", $"player/{new string('x', 100_000)}"])
            await stranger.Say("subs", new { topics = new[] { name, "chat/lobby" } });
        await stranger.Send("2");
        Assert.Equal("3", await stranger.Hear());
        Assert.Equal(before, Host.House.Store.Changes);
    }

    [Fact]
    public async Task A_player_is_there_as_long_as_his_game_is()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        var b = await bob.Play();
        await alice.Play();
        var topic = (await bob.Post("/api/lobby/login", new { })).Text("realtimeDbTopic.actionPlayer");
        // Both lines close at the end of this block without a logout, which is what turns Bob
        // offline below.
        using (var line = await Channel.Open(Host, ""))
        {
            // The line stands since before anybody has signed in.
            Assert.Equal(["experience", "purse"], (await line.Join(topic)).Order());
            Assert.Equal("lobby", await Status());
            using var own = await Channel.Open(Host, bob.Token);
            // Takes the connect_result off the line; otherwise Join would read it as something
            // told by the topic.
            await own.HearEvent();
            foreach (var one in (Channel[])[line, own])
                await one.Join("table");
            Assert.Equal(1, Host.House.Sockets.CountListeners("table"));
            await alice.Post("/api/friend", new { uid = b });
            Assert.Equal("friendList", (await line.HearEvent()).Data.Text("action"));
        }

        // He has not logged out.
        SpinWait.SpinUntil(() => !Host.House.Sockets.IsHeard(topic), TimeSpan.FromSeconds(5));
        // The server learns of the closed lines a little later, hence the wait. It gives up after
        // five seconds without an error of its own, and a failure then shows here.
        Assert.Equal("offline", await Status());
        Host.Clock.Advance(TimeSpan.FromMinutes(20));
        await bob.Post("/api/heartbeat/do", new { position = "lobby" });
        Host.Clock.Advance(TimeSpan.FromMinutes(20));
        // Forty minutes have passed since the login but twenty since the heartbeat. About 1200
        // seconds, not 2400, shows that the heartbeat counts; the ten more leave room for the time
        // the test itself takes.
        var seen = long.Parse((await alice.Get("/api/friend/list")).Text("data.0.lastLogin"));
        Assert.InRange(Host.Clock.Now.ToUnixTimeSeconds() - seen, 1200, 1210);

        async Task<string> Status() => (await alice.Get("/api/player/info", $"uid={b}")).Text("data.status");
    }

    /// <summary>He may keep one of each kind.</summary>
    [Fact]
    public async Task Who_keeps_a_machine_hears_that_it_is_taken_and_not_of_his_cannon()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        await alice.Play();
        var b = await bob.Play();
        var topic = (await bob.Post("/api/lobby/login", new { })).Text("realtimeDbTopic.actionPlayer");
        // Each seat is taken, held for 600 seconds under a password and then left. Hold needs the
        // seat that Seats.Of finds, so it must come before Leave.
        Host.House.Do(turn =>
        {
            foreach (var (game, chair) in ((string, int)[])[("1011", 0), ("2001", 2)])
            {
                Seats.Take(turn, b, Games.Find(game)!, 0, 1, chair);
                Seats.Hold(turn, Seats.Of(turn, b)!, turn.Now + 600, Passwords.Hash("open"), remind: false);
                Seats.Leave(turn, b);
            }
        });
        using var line = await Channel.Open(Host, "");
        await line.Join(topic);
        Assert.Equal("200", (await alice.Post("/api/fishTable/entry", new { pwd = "open" }, "gameId=2001&tableId=1&seatNumber=2")).Code());
        await line.Send("2");
        // Alice now has Bob's cannon, and the pong comes first: he was told nothing. The slot
        // machine below does bring a word.
        Assert.Equal("3", await line.Hear());
        await alice.Post("/api/slotMac/entry", new { pwd = "open" }, "gameId=1011&room=0&slotMacNumber=1");
        Assert.Equal("slotMacEntryByOther", (await line.HearEvent()).Data.Text("action"));
    }

    [Fact]
    public async Task Two_players_talk_alone_and_find_their_words_again()
    {
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        var (a, b) = (await alice.Play(), await bob.Play());
        var topics = (await bob.Post("/api/lobby/login", new { })).GetProperty("realtimeDbTopic");
        var topicId = (await bob.Get("/api/chat/topicId", $"uid={a}")).Text("topicId");
        using var ear = await Channel.Open(Host, "");
        // The message must come once. A second copy, by chat/{topicId} or the lobby, would be
        // heard where the notice to Bob is expected.
        await ear.Join($"{topics.Text("chatPrivate")}/{topicId}", topics.Text("actionPlayer"), $"chat/{topicId}", "chat/lobby");

        Assert.Equal(
            "200",
            (
                await alice.Post(
                    "/api/chat/send",
                    new
                    {
                        uid = b,
                        class1 = "2",
                        topicId,
                        message = "psst",
                        type = "0",
                    }
                )
            ).Code()
        );
        var (_, said) = await ear.HearEvent();
        Assert.Equal(("psst", a, topicId), (said.Text("message"), said.Text("uid"), said.Text("topicId")));
        Assert.Equal(
            ("privateMessage", a),
            ((await ear.HearEvent()).Data is var notice ? notice.Text("action") : "", notice.Text("data.uid"))
        );
        Assert.Equal("psst", (await alice.Get("/api/chat/topicId", $"uid={b}")).Text("chatLog.0.message"));

        // An empty text, an unknown receiver and 501 characters are refused alike. None may be
        // passed on, or it would be heard before "hello all".
        foreach (
            var message in new object[]
            {
                new
                {
                    uid = b,
                    class1 = "2",
                    message = "",
                },
                new
                {
                    uid = "nobody",
                    class1 = "2",
                    message = "x",
                },
                new { class1 = "0", message = new string('x', 501) },
            }
        )
            Assert.Equal("073.100", (await alice.Post("/api/chat/send", message)).Code());
        await alice.Post(
            "/api/chat/send",
            new
            {
                uid = "",
                class1 = "0",
                message = "hello all",
                type = "0",
            }
        );
        Assert.Equal("hello all", (await ear.HearEvent()).Data.Text("message"));
    }

    [Fact]
    public async Task A_token_is_judged_at_the_start_and_sockets_break_on_request()
    {
        using var game = new GameClient(Host);
        await game.Play();
        using (var good = await Channel.Open(Host, game.Token))
        {
            var (name, result) = await good.HearEvent();
            Assert.Equal(("connect_result", "200"), (name, result.Code()));
            Assert.NotEmpty(result.Text("gameToken"));
            // Who was let in stays in: a cannon may shoot by itself all night.
            Host.Faults.ExpireTokens();
            // The answer after the expiry shows that an open line does not have its token judged
            // again.
            await good.Say("seat_exit", new { });
            Assert.Equal("200", (await good.HearEvent()).Data.Code());
            // One is no JSON array, the other has no data. Both must be passed over without an
            // answer and without ending the line.
            foreach (var odd in new[] { "42 nonsense", "42[\"subs\",null]" })
                await good.Send(odd);
            await good.Send("2");
            Assert.Equal("3", await good.Hear());
            Host.Faults.CutSockets();
            await Assert.ThrowsAsync<WebSocketException>(good.Hear);
        }

        using var late = await Channel.Open(Host, game.Token);
        // The handshake in Open still succeeds with the expired token; the refusal comes as the
        // first event.
        Assert.Equal("400", (await late.HearEvent()).Data.Code());
    }
}
