/*
 * Runs real socket.io sockets against a small local server that speaks raw frames, and compares
 * both directions as text. The nested Server answers a plain HTTP call with a greeting, then takes
 * the WebSocket and queues what it receives, while the listeners in the tests write into _heard.
 * The server works on background tasks but the game side moves only when the stage is run, so the
 * tests wait through Until instead of sleeping. Frames follow the socket.io codes, such as 40 for
 * entering a room, 41 for leaving it and 42 for an event.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Tasks;
using Zelk.Engine;
using Socket = socket.io.Socket;

namespace Zelk.Game.Tests;

/// <summary>What goes over a real-time line, word for word.</summary>
public sealed class LineTests : IDisposable
{
    readonly Stage _stage = new();
    readonly Server _server = new();
    readonly List<string> _heard = [];

    public void Dispose()
    {
        _stage.Dispose();
        _server.Dispose();
    }

    /// <summary>Says what it is told to, and notes what it hears.</summary>
    sealed class Server : IDisposable
    {
        readonly HttpListener _http = new();
        /// <summary>
        /// The socket accepted last; a reconnection replaces it. It is null until a client has
        /// upgraded, so Say and Cut may be called only after that.
        /// </summary>
        WebSocket? _line;

        public Server()
        {
            // Port 0 lets the system pick a free port. The listener must be disposed before
            // HttpListener starts, because it holds that port until then.
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Url = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
            }

            _http.Prefixes.Add($"{Url}/");
            _http.Start();
            // Runs for the life of the server and is not awaited. Closing the listener ends the
            // pending wait with an exception, which stays on this task and fails no test.
            _ = Task.Run(Serve);
        }

        public string Url { get; }

        /// <summary>
        /// The closing 40 lets the client in with the greeting itself. Greetings without it leave
        /// the client waiting for a word from the server. Set it before a client connects.
        /// </summary>
        public string Greeting { get; set; } = "14:0{\"sid\":\"s1\"}2:40";

        /// <summary>
        /// Filled from background tasks while the test reads it, hence the concurrent queue. Each
        /// plain HTTP call adds its Authorization header, and after that come the frames, so a
        /// socket test finds the header first.
        /// </summary>
        public ConcurrentQueue<string> Heard { get; } = new();

        /// <summary>
        /// Blocks until the frame is sent, so several calls in a row keep their order.
        /// </summary>
        public void Say(string frame) =>
            _line!.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default).GetAwaiter().GetResult();

        /// <summary>
        /// Drops the connection without a closing handshake, as a broken network would.
        /// </summary>
        public void Cut() => _line!.Abort();

        public void Dispose() => _http.Close();

        async Task Serve()
        {
            while (_http.IsListening)
            {
                var call = await _http.GetContextAsync();
                if (call.Request.IsWebSocketRequest)
                {
                    _line = (await call.AcceptWebSocketAsync(null!)).WebSocket;
                    // Not awaited, so that the loop can take the next call while this socket is
                    // still open; reconnecting depends on that.
                    _ = Listen(_line);
                    continue;
                }

                Heard.Enqueue(call.Request.Headers["Authorization"]!);
                call.Response.Close(Encoding.UTF8.GetBytes(Greeting), willBlock: false);
            }
        }

        async Task Listen(WebSocket line)
        {
            // Each read is taken as one whole frame, so frames sent by a test must fit into 4096
            // bytes. Any message that isn't text, such as a close, ends the loop.
            var buffer = new byte[4096];
            while (await line.ReceiveAsync(buffer, default) is { MessageType: WebSocketMessageType.Text } part)
            {
                var frame = Encoding.UTF8.GetString(buffer, 0, part.Count);
                // The probe belongs to the upgrade and is answered without being queued, so the
                // expected lists go from the header straight to "5".
                if (frame == "2probe")
                    Say("3probe");
                else
                    Heard.Enqueue(frame);
                // Sending the room's name back is what lets the chat socket in.
                if (frame == "40/chat")
                    Say(frame);
            }
        }
    }

    [Fact]
    public void Events_go_out_and_come_in_as_they_are_written_and_each_room_hears_its_own()
    {
        var (lobby, chat) = ((Socket)null!, (Socket)null!);
        _stage.Show(scene =>
        {
            scene.Child("Line").Add(new socket.io.SocketManager()).SetZelkToken("known");
            lobby = Socket.Create(_server.Url, scene, reconnection: false).Socket;
            chat = Socket.Create($"{_server.Url}/chat", scene, reconnection: false).Socket;
        });
        // Sent before the line is up, this is dropped and not kept for later: it is missing from
        // the expected frames. It takes no answer number either, since "bet" below still gets 0.
        lobby.Emit("too early", "x", _heard.Add);
        lobby.Connect();
        Until(() => lobby.IsConnected);
        chat.Connect();
        Until(() => chat.IsConnected);
        lobby.Emit("hello");
        lobby.Emit("hello", "");
        // An event with a callback carries an answer number after its 42, here 420. The server's
        // 430 then answers it.
        lobby.Emit("bet", "eyJ9", answer => _heard.Add($"answer {answer}"));
        lobby.EmitJson("ms", "{}");
        chat.Emit("say", "eyJ9");
        // The server's ping, which the client has to answer with the "3" that ends the expected
        // list.
        _server.Say("2");
        string[] sent =
        [
            "Bearer known",
            "5",
            "40/chat",
            "42[\"hello\"]",
            "42[\"hello\"]",
            "420[\"bet\",\"eyJ9\"]",
            "42[\"ms\",{}]",
            "42/chat,[\"say\",\"eyJ9\"]",
            "3",
        ];
        Until(() => _server.Heard.Count >= sent.Length);
        Assert.Equal(sent, _server.Heard);

        lobby.On("news", said => _heard.Add($"lobby {said}"));
        chat.On("news", said => _heard.Add($"chat {said}"));
        // The second 430 finds its callback already used up, and "else" has no listener, so
        // neither leaves a trace. The last frame is a marker: once it is heard, all frames before
        // it have been handled.
        foreach (
            var frame in (ReadOnlySpan<string>)
                [
                    "42[\"news\",\"a\"]",
                    "42/chat,[\"news\",\"b\"]",
                    "430[\"yes\"]",
                    "430[\"again\"]",
                    "42[\"else\",\"c\"]",
                    "42[\"news\",\"end\"]",
                ]
        )
            _server.Say(frame);
        Until(() => _heard.Count >= 4);
        // The two rooms get different text. The lobby hears the frame after its opening bracket,
        // name included, while the chat hears only the argument: "b" out of 42/chat,["news","b"].
        Assert.Equal(["lobby \"news\",\"a\"]", "chat \"b\"", "answer [\"yes\"]", "lobby \"news\",\"end\"]"], _heard);

        // A line that was lost, or from which the server has sent them out, comes back for all that it carried.
        foreach (var one in (Socket[])[lobby, chat])
        {
            one.On("disconnect", () => _heard.Add("lost"));
            one.On(socket.io.SystemEvents.reconnect, (int attempt) => _heard.Add($"back {attempt}"));
        }

        (lobby.SocketManager.Reconnection, lobby.SocketManager.ReconnectionDelay) = (true, 10);
        // Ends the line once from the client's side and once from the server's. The 41 names no
        // room, yet both sockets must hear of it because they share one line. "back 1" in both
        // rounds shows that the count of attempts starts again after a success.
        foreach (var end in (Action[])[() => lobby.Line!.TestDisconet(), () => _server.Say("41")])
        {
            _heard.Clear();
            end();
            // Being connected isn't enough here, since both sockets may still say so just after
            // the end; the four notes prove that the loss and the return have happened.
            Until(() => lobby.IsConnected && chat.IsConnected && _heard.Count == 4);
            Assert.Equal(["lost", "lost", "back 1", "back 1"], _heard);
        }

        // What has cut it is remembered.
        lobby.SocketManager.ReconnectionAttempts = 1;
        // Kept in a local so that the line that was cut is the one looked at, even if the lobby is
        // given another.
        var line = lobby.Line!;
        Assert.StartsWith("ws://127.0.0.1", line.WebSocket!.Url);
        _server.Cut();
        Until(() => line.LastWebSocketError.Length > 0);
    }

    [Fact]
    public void What_a_form_brings_goes_to_whoever_listens_at_its_requester()
    {
        var requester = _stage.Show(static scene => scene.Add(new WebRequester())).Get<WebRequester>()!;
        // This is the only listener, so the text request further down must raise the bytes event
        // as well for the second wait to end.
        requester._OnBytes.To(bytes => _heard.Add(Encoding.UTF8.GetString(bytes)));
        var (form, headers) = (
            new Dictionary<string, string> { ["name"] = "Ann" },
            new Dictionary<string, string> { ["Authorization"] = "a form" }
        );
        requester.RequestByte(_server.Url, form, headers);
        Until(() => _heard.Count == 1);
        requester.RequestText(_server.Url, form, headers);
        Until(() => _heard.Count == 2);
        Assert.Equal(["a form", "a form"], _server.Heard);
        // Both answers are the server's greeting, so the two notes come down to one distinct text.
        Assert.Equal(_server.Greeting, Assert.Single(_heard.Distinct()));
    }

    /// <summary>What a server greets with, what it says to whoever comes, and what it hears of him.</summary>
    [Theory]
    [InlineData("14:0{\"sid\":\"s1\"}2:40", "", "5 2 42[\"end\"]")]
    [InlineData("14:0{\"sid\":\"s1\"}", "40", "5 2 42[\"end\"]")]
    [InlineData("14:0{\"sid\":\"s1\"}", "44\"401\"", "5 refused")]
    [InlineData("0{\"sid\":\"s1\"}", "40{\"sid\":\"s2\"}", "5 40 42[\"end\"]")]
    [InlineData("0{\"sid\":\"s1\"}", "44{\"message\":\"401\"}", "5 40 refused")]
    [InlineData("0{\"sid\":\"s1\"}", "6 44{\"message\":\"401\"}", "5 40 refused")]
    [InlineData("0{\"sid\":\"s1\"}", "", "5 40 2 42[\"end\"]")]
    public void Each_server_is_entered_in_its_own_way_and_pinged_only_where_it_wants_that(string greeting, string answer, string heard)
    {
        // A greeting that starts with a length prefix is entered without the client asking, while
        // one that starts with "0" makes the client send 40 itself. In the latter case a server
        // that answers 40 gets no ping, and one that stays silent does: "5 40 42[...]" against "5
        // 40 2 42[...]". The "6" in one row changes nothing.
        _server.Greeting = greeting;
        var lobby = (Socket)null!;
        _stage.Show(scene =>
        {
            scene.Child("Line").Add(new socket.io.SocketManager());
            lobby = Socket.Create(_server.Url, scene, reconnection: false).Socket;
        });
        lobby.On(socket.io.SystemEvents.connectError, (Exception _) => _server.Heard.Enqueue("refused"));
        lobby.Connect();
        Until(() => _server.Heard.Contains(greeting[0] == '0' ? "40" : "5"));
        // With an answer to come, the client must not count itself in yet, and what it emits is
        // dropped. Without one, passing time is enough to be let in.
        if (answer.Length > 0)
        {
            Assert.False(lobby.IsConnected);
            lobby.Emit("too early");
            foreach (var frame in answer.Split(' '))
                _server.Say(frame);
        }
        else
            _stage.Step(2);

        Until(() => lobby.IsConnected || _server.Heard.Contains("refused"));
        // Long enough for a ping to go out where one is due, and to show that none does elsewhere.
        _stage.Run(11);
        // Emitted after a refusal too, where it must leave nothing, so that "refused" stays the
        // last entry.
        lobby.Emit("end");
        Until(() => _server.Heard.Last() is "refused" or "42[\"end\"]");
        // Skips the entry of the greeting call's Authorization header.
        Assert.Equal(heard, string.Join(' ', _server.Heard.Skip(1)));
    }

    /// <summary>A server may be slow to let in, and send out whoever speaks before.</summary>
    [Fact]
    public void Whoever_has_come_too_early_waits_longer_the_next_time()
    {
        _server.Greeting = "0{\"sid\":\"s1\"}";
        var lobby = (Socket)null!;
        _stage.Show(scene =>
        {
            scene.Child("Line").Add(new socket.io.SocketManager());
            lobby = Socket.Create(_server.Url, scene, reconnection: true).Socket;
        });
        lobby.On(socket.io.SystemEvents.reconnecting, (int attempt) => _heard.Add($"{attempt}"));
        lobby.Connect();
        Ask(1);
        // Nobody has answered the 40, so the client is in merely because the wait has passed.
        Assert.True(lobby.IsConnected);
        _server.Say("41");
        Ask(2);
        // The same wait as the first time no longer suffices, because the client was sent out
        // after it had counted itself in.
        Assert.False(lobby.IsConnected);
        _server.Say("44{\"message\":\"401\"}");
        Ask(3);
        // The third try needs this further wait on top of the one in Ask.
        _stage.Step(2);
        Assert.True(lobby.IsConnected);
        // He may be refused as late as that.
        _server.Say("44{\"message\":\"401\"}");
        Ask(4);
        _server.Say("40{\"sid\":\"s2\"}");
        Until(() => lobby.IsConnected);
        // The second try was refused before it was in, so the count went on to 2. The third got
        // in, which set the count back, and the late refusal begins at 1 again.
        Assert.Equal(["1", "2", "1"], _heard);

        // Waits for the client's nth request to enter, counted over the whole test, and then lets
        // the same short time pass. The checks after it compare how far that time has brought the
        // client.
        void Ask(int times)
        {
            Until(() => _server.Heard.Count(static word => word == "40") == times);
            _stage.Step(2);
        }
    }

    void Until(Func<bool> condition) => Assert.True(_stage.RunUntil(condition), "it never came");
}
