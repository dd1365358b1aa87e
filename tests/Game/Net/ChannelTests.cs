/*
 * Covers the real-time line from single frames up to the listeners of a channel. The first tests
 * take packets, sockets and topics; the later ones hand finished frames to a Table and note in
 * _heard which of its events were raised. Most of them need no server: frames are passed in
 * directly, or the address is one where a connection is expected to fail. The test framework makes
 * a new instance for each case, so _stage and _heard start fresh and Dispose ends the stage.
 */
using socket.io;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What stands on a real-time line, and whom a channel tells of it.</summary>
public sealed class ChannelTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    sealed class Table : SocketIOSingletion<Table>;

    [Fact]
    public void Frames_are_written_as_servers_read_them()
    {
        (Packet Packet, string Frame)[] cases =
        [
            (new(EnginePacketTypes.UPGRADE), "5"),
            (new(EnginePacketTypes.MESSAGE, SocketPacketTypes.CONNECT, Namespace: "/chat"), "40/chat"),
            (new(EnginePacketTypes.MESSAGE, SocketPacketTypes.EVENT, Body: "[\"a\"]"), "42[\"a\"]"),
            (new(EnginePacketTypes.MESSAGE, SocketPacketTypes.EVENT, 7, "/chat", "[\"a\"]"), "42/chat,7[\"a\"]"),
        ];
        // Each case is checked both ways, so parts left out of a packet must come back from the
        // decoder as the same defaults.
        foreach (var (packet, frame) in cases)
        {
            Assert.Equal(frame, Encoder.Encode(packet));
            Assert.Equal(packet, Decoder.Decode(frame));
        }

        Assert.Equal(new Packet(EnginePacketTypes.UNKNOWN), Decoder.Decode(""));
        // The digits count in base 64: 63 is the last single digit, 64 is written 10, and 4095 =
        // 63 * 64 + 63 gives that last digit twice.
        Assert.Equal(["0", "_", "10", "__"], new long[] { 0, 63, 64, 4095 }.Select(TimeStamp.Of));
    }

    [Fact]
    public void A_socket_tells_of_its_connection_and_never_takes_a_topic_for_it()
    {
        Socket socket = null!;
        _stage.Show(scene =>
        {
            scene.Child("Line").Add(new SocketManager());
            // With reconnection off, the failed attempt is not repeated, so _heard gets one error
            // and no more.
            socket = Socket.Create("http://127.0.0.1:1", scene, reconnection: false).Socket;
        });
        // Stays silent in this test, as a line that never opened cannot break. It is registered so
        // that OnDisconnect is set when the topics are taken off further down.
        socket.On("disconnect", () => _heard.Add("disconnect"));
        socket.On(SystemEvents.connectError, (Exception fault) => _heard.Add($"error {fault.Message.Length > 0}"));
        // Topic names made of digits are the hard case, because .NET parses such text as an enum
        // value too. Taken for system events, they could set or clear a handler such as
        // OnDisconnect.
        string[] topics = ["4", "17"];
        Array.ForEach(topics, topic => socket.On(topic, _ => { }));
        Assert.Same(socket, socket.SocketManager.GetSocket("http://127.0.0.1:1"));
        socket.Connect();
        _stage.RunUntil(() => _heard.Count > 0);
        Assert.Equal(["error True"], _heard);

        socket.SocketManager.SetZelkToken("known");
        socket.SocketManager.CleanWebSocketTrigger();
        Assert.Equal(("known", null), (socket.SocketManager.ReadToken(), socket.SocketManager.GetWebSocketTrigger("http://127.0.0.1:1")));
        Array.ForEach(topics, socket.Off);
        Assert.DoesNotContain(topics, socket.IsHeard);
        Assert.NotNull(socket.OnDisconnect);
        socket.Off("disconnect");
        Assert.Null(socket.OnDisconnect);
        // The failed connection may have left errors of its own, so only those added from here on
        // are compared.
        var known = _stage.Errors.Count;
        socket.On(SystemEvents.connect, (int _) => { });
        // A topic handler needs a parameter for what is said. One without is refused, and the
        // message calls the topic Max, not by its own name.
        socket.On("news", () => { });
        // This topic was already taken off above, so a second Off is reported and does not throw.
        socket.Off("4");
        Assert.Equal(
            [
                "connect event can not be handled by Action<int> callback (Try the other On() methods)",
                "Max event can not be handled by Action callback (Try the other On() methods)",
                "4 is not assigned anywhere (Maybe mistyping eventName??)",
            ],
            _stage.Errors.Skip(known)
        );
    }

    [Fact]
    public void A_record_is_sent_as_it_is()
    {
        var table = new Table();
        // _OnMethod is raised with the method's name even though the table has no connection here.
        table._OnMethod.To(_heard.Add);
        _stage.Show(scene => scene.Add(table));
        table.SendData("bet", new { amount = 5 });
        Assert.Equal(["bet"], _heard);
    }

    [Fact]
    public void A_new_line_gets_the_last_listener_of_a_topic()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Boot");
        // The second On replaces the first for the same topic. Were both kept, Push would throw,
        // since it looks the topic up with Single.
        SocketDataBaseProxy.Instance.On("news", _ => _heard.Add("an old one"));
        SocketDataBaseProxy.Instance.On("news", _ => _heard.Add("the last one"));
        CommunityLine.Push("news", "{}");
        Assert.Equal(["the last one"], _heard);

        var tester = new TesterUser();
        tester.SendDatabase();
        // The count of one in _heard shows that SendDatabase did not reach the listener again.
        Assert.Equal((1, 1), (tester.counter, _heard.Count));
    }

    [Theory, InlineData("127.0.0.1:1"), InlineData("localhost:1")]
    public void What_is_no_address_leads_nowhere_and_stops_nothing(string address)
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Boot");
        SharedInformationProxy.Instance.CommunityServer = address;
        // The second round starts again with the same address, so a failed start must not keep a
        // later one from coming to a decision.
        for (var start = 0; start < 2; start++)
        {
            SocketDataBaseProxy.Instance.Initialized();
            Assert.True(_stage.RunUntil(static () => SocketDataBaseProxy.Instance.IsDecided));
        }
    }

    /// <summary>
    /// The session may stand first or between other packets, as in the second case. Numbers that
    /// are missing come back as -1, and an answer that is garbled or empty gives an empty sid
    /// instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("""0{"sid":"a7","pingInterval":5000,"pingTimeout":9000}""", "a7", 5000, 9000)]
    [InlineData("""96:0{"sid":"a7"}2:40""", "a7", -1, -1)]
    [InlineData("0{]}", "", -1, -1)]
    [InlineData("", "", -1, -1)]
    public void A_session_is_read_wherever_it_stands_in_the_answer(string answer, string sid, int interval, int timeOut) =>
        Assert.Equal(new(sid, interval, timeOut), SocketInitializer.PollingUrlAnswer.Read(answer));

    [Theory]
    [InlineData("")]
    [InlineData("\"seat\"]")]
    [InlineData("\"seat\",")]
    [InlineData("\"seat\",\"no Base64\"]")]
    public void A_cut_or_garbled_frame_is_told_as_an_error_and_nothing_else(string frame)
    {
        // The row knows the event seat, so what fails is the frame itself and not a name without a
        // row.
        var table = _stage.Show(o => o.Add(new Table { _OnSocketIOReceiveData = [new() { _event = "seat" }] })).Get<Table>()!;
        table._OnSocketIOReceiveError.Add(() => _heard.Add("unreadable"));
        table.NormalReceive(frame);
        // The same frame goes through both entrances, yet only one report is expected: a bad frame
        // must not be told twice.
        table.SocketConnectResult(frame);
        Assert.Equal(["unreadable"], _heard);
    }

    /// <summary>
    /// Data decides first: where it is present its fields go to the data handler, even with code
    /// 500. Without data, 200 goes to the empty handler and other codes to the error handler,
    /// except 419, which leads to the exit room with the message, or with ERROR if there is none. A
    /// reply without a code raises nothing. What is no map, or has a name without a row, is
    /// unreadable. A connect_result has its own outcomes: 200 connects, 400 means expired and 419
    /// exits.
    /// </summary>
    [Theory]
    [InlineData("seat", """{ "code": "200", "data": { "a": 1 } }""", "data a")]
    [InlineData("seat", """{ "code": "200", "data": { "a": 1 } }""", "data a", ",\"k7Zq\"")]
    [InlineData("seat", """{ "code": 200, "gameToken": "new" }""", "empty code gameToken")]
    [InlineData("seat", """{ "code": "500", "data": { "a": 1 } }""", "data a")]
    [InlineData("seat", """{ "code": "500" }""", "error code")]
    [InlineData("seat", """{ "code": "073.008" }""", "error code")]
    [InlineData("seat", """{ "code": "419" }""", "exit ERROR")]
    [InlineData("seat", """{ "code": "419", "message": "Closed" }""", "exit Closed")]
    [InlineData("seat", """{ "gameToken": "new" }""", "")]
    [InlineData("seat", "[1]", "unreadable")]
    [InlineData("else", """{ "code": "200" }""", "unreadable")]
    [InlineData("connect_result", """{ "code": 400 }""", "expired")]
    [InlineData("connect_result", """{ "code": 419, "message": "Full" }""", "exit Full")]
    [InlineData("connect_result", """{ "code": 200, "gameToken": "new" }""", "connected")]
    public void An_event_goes_by_its_code_to_those_who_are_named_for_it(string name, string said, string heard, string more = "")
    {
        var row = new SocketIOReceiveData { _event = "seat" };
        var table = _stage.Show(o => o.Add(new Table { _OnSocketIOReceiveData = [row] })).Get<Table>()!;
        row._OnDicReceiveData.Add(data => Hear("data", data));
        row._OnReceiveEmptyData.Add(reply => Hear("empty", reply));
        row._OnReceiveError.Add(reply => Hear("error", reply));
        table._OnSocketIOReceiveError.Add(() => _heard.Add("unreadable"));
        table._OnGotoExitRoom.Add(why => _heard.Add($"exit {why}"));
        table._OnZelkTokenExpire.Add(() => _heard.Add("expired"));
        table._OnSocketConnectResult.Add(_ => _heard.Add("connected"));
        // A frame begins after the opening bracket: the quoted name, the reply as Base64 of its
        // UTF-8 text, then the closing bracket. The optional further element must be ignored.
        var frame = $"\"{name}\",\"{Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(said))}\"{more}]";
        if (name == "connect_result")
            table.SocketConnectResult(frame);
        else
            table.NormalReceive(frame);
        Assert.Equal(heard, string.Join('|', _heard));
        // The token is taken from any reply that carries one, even from the one without a code
        // that raises no event.
        Assert.Equal(said.Contains("new") ? "new" : "", table.ZelkGameToken);

        // Notes the keys only, which shows what was passed on: the data handler gets the inner
        // map, the others the whole reply with its code.
        void Hear(string what, Dictionary<string, object?> fields) => _heard.Add($"{what} {string.Join(' ', fields.Keys)}");
    }

    /// <summary>The rest of the answer would be lost with it.</summary>
    [Theory]
    [InlineData("""{ "n": "12.00" }""", "12 12 12 True")]
    [InlineData("""{ "n": "0" }""", "0 0 0 False")]
    [InlineData("""{ "n": 5000000000 }""", "2147483647 5000000000 5000000000 True")]
    [InlineData("""{ "n": null }""", "-1 -1 7 False")]
    public void An_amount_may_come_as_a_text_or_be_more_than_fits(string json, string read)
    {
        // These readers do not throw: 5000000000 is cut to int.MaxValue for Int but kept by Long
        // and Number. For null, Int and Long give -1, and Number gives the fallback passed in,
        // here 7.
        var reply = JsonText.ReadMap(json);
        Assert.Equal(read, $"{reply.Int("n")} {reply.Long("n")} {reply.Number("n", 7)} {reply.Flag("n")}");
    }

    /// <summary>
    /// The words stand for int, long, double, bool, string and int array, in that order. Missing,
    /// null and empty values give -1, False, an empty text and no array. Halves go to the even
    /// neighbour, so 2.5 reads as 2 and 3.5 as 4. Unlike the readers above, these throw when a
    /// number does not fit.
    /// </summary>
    [Theory]
    [InlineData("""{ "n": "" }""", "-1 -1 -1 False '' none")]
    [InlineData("{}", "-1 -1 -1 False '' none")]
    [InlineData("""{ "n": null }""", "-1 -1 -1 False '' none")]
    [InlineData("""{ "n": " 1 " }""", "1 1 1 error ' 1 ' error")]
    [InlineData("""{ "n": 2.5 }""", "2 2 2.5 True '2.5' error")]
    [InlineData("""{ "n": 3.5 }""", "4 4 3.5 True '3.5' error")]
    [InlineData("""{ "n": "0.75" }""", "error error 0.75 error '0.75' error")]
    [InlineData("""{ "n": 5000000000 }""", "error 5000000000 5000000000 True '5000000000' error")]
    [InlineData("""{ "n": "false" }""", "error error error False 'false' error")]
    [InlineData("""{ "n": [1, 2.0, "3"] }""", "error error error error any 1,2,3")]
    public void A_servers_values_read_the_same_wherever_the_player_lives(string json, string read)
    {
        var culture = System.Globalization.CultureInfo.CurrentCulture;
        // Spanish writes a decimal comma, so a reader that followed the player's culture would not
        // get 0.75 from a text with a point.
        System.Globalization.CultureInfo.CurrentCulture = new("es-ES");
        try
        {
            var map = JsonText.ReadMap(json)!;
            string[] found =
            [
                Try(() => JsonValueCheck.GetInt(map, "n")),
                Try(() => JsonValueCheck.GetLong(map, "n")),
                Try(() => JsonValueCheck.Getdouble(map, "n")),
                Try(() => JsonValueCheck.GetBool(map, "n")),
                read.Contains(" any ") ? "any" : $"'{JsonValueCheck.GetString(map, "n")}'",
                Try(() => JsonValueCheck.GetArray<int>(map, "n") is { } list ? string.Join(',', list) : "none"),
            ];
            Assert.Equal(read, string.Join(' ', found));
        }
        finally
        {
            // The culture belongs to the thread, so without this later tests on it would run in
            // Spanish.
            System.Globalization.CultureInfo.CurrentCulture = culture;
        }

        // Only these three exceptions count as an error; any other fails the test. Results are
        // written in the invariant culture, or 2.5 would come out with a comma.
        static string Try(Func<object> step)
        {
            try
            {
                return Convert.ToString(step(), System.Globalization.CultureInfo.InvariantCulture)!;
            }
            catch (Exception fault) when (fault is FormatException or InvalidCastException or OverflowException)
            {
                return "error";
            }
        }
    }
}
