/*
 * Speaks the Socket.IO protocol with one game over a web socket. Run reads whole messages and
 * gives them to Take, which answers pings itself, lets Welcome greet a new connection and sends
 * events on to Answer, where a route is looked up and run inside house.Do. Whatever goes out is
 * put into one queue that SendAll empties, so other threads can call Say without two sends meeting
 * on the socket. The joined topics are shared between threads too and are touched only under their
 * lock.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Zelk.PlayServer;

/// <summary>One open socket, and the topics that the game behind it has joined.</summary>
sealed class Line(House house, WebSocket socket, string token)
{
    /// <summary>
    /// A message may have 1,048,576 bytes. The topic limits keep one game from filling the memory
    /// with names.
    /// </summary>
    const int LongestMessage = 1 << 20,
        LongestTopic = 200,
        MostTopics = 1000;
    /// <summary>
    /// The first digit is the kind of Engine.IO packet: 2 is a ping, 3 a pong and 4 a message. The
    /// second digit of a message is Socket.IO's own: 0 connects and 2 is an event.
    /// </summary>
    const string Ping = "2",
        Pong = "3",
        Probe = "2probe",
        ProbeAnswer = "3probe",
        Entry = "40",
        Event = "42";

    /// <summary>
    /// Having no bound, it takes each text at once until it is completed; after that TryWrite
    /// returns false and the text is dropped. SingleReader is a promise that only SendAll reads.
    /// </summary>
    readonly Channel<string> _outgoing = Channel.CreateUnbounded<string>(new UnboundedChannelOptions { SingleReader = true });
    readonly HashSet<string> _topics = [];

    /// <summary>
    /// Whose game was let in. It stays so while the line stands: who lets his cannon shoot all night has an old token by then.
    /// </summary>
    public string? Session { get; set; }

    public async Task Run()
    {
        // Sending must run beside the reading, or answers would wait until the game hangs up. At
        // the end the queue is completed first, since SendAll ends only then and awaiting it would
        // otherwise not return.
        var sending = SendAll();
        using var pings = new Timer(_ => _outgoing.Writer.TryWrite(Ping), null, Sockets.PingEvery, Sockets.PingEvery);
        try
        {
            while (await Receive() is { } text)
                Take(text);
        }
        catch (WebSocketException)
        {
            // Games hang up without a word.
        }

        _outgoing.Writer.TryComplete();
        await sending;
    }

    /// <summary>
    /// A topic that is too long or one too many is passed over without a word to the caller.
    /// </summary>
    public void Join(string topic)
    {
        lock (_topics)
            if (topic.Length <= LongestTopic && _topics.Count < MostTopics)
                _topics.Add(topic);
    }

    public void Leave(string topic)
    {
        lock (_topics)
            _topics.Remove(topic);
    }

    public bool Listens(string topic)
    {
        lock (_topics)
            return _topics.Contains(topic);
    }

    /// <summary>The first that it listens to of those whose names begin so.</summary>
    public string? FindTopic(string start)
    {
        lock (_topics)
            return _topics.FirstOrDefault(topic => topic.StartsWith(start, StringComparison.Ordinal));
    }

    /// <summary>
    /// Ends the connection at once, without the closing handshake.
    /// </summary>
    public void Cut() => socket.Abort();

    public void Say(string name, object message, Fault? fault = null)
    {
        var data = Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(message, Json.Options));
        // The tilde is not in the Base64 alphabet, so the game cannot decode the data: "e30="
        // becomes "~30=".
        if (fault?.Damage == Damage.Garble)
            data = $"~{data[1..]}";
        var frame = $"{Event}[\"{name}\",\"{data}\"]";
        // Without a fault the frame is queued at once. Damage.None only delays it, so frames said
        // later can overtake it, and it is lost if the line has closed by then. Damage.Cut drops
        // the frame along with the line.
        switch (fault?.Damage)
        {
            case null or Damage.Garble:
                _outgoing.Writer.TryWrite(frame);
                break;
            case Damage.None:
                _ = Task.Delay(fault.Wait).ContinueWith(_ => _outgoing.Writer.TryWrite(frame), TaskScheduler.Default);
                break;
            case Damage.Cut:
                Cut();
                break;
        }
    }

    void Take(string text)
    {
        // Text that fits no case, such as the game's pong, is ignored.
        switch (text)
        {
            case Ping:
                _outgoing.Writer.TryWrite(Pong);
                break;
            case Probe:
                _outgoing.Writer.TryWrite(ProbeAnswer);
                break;
            case Entry:
                _outgoing.Writer.TryWrite($"{Entry}{{\"sid\":\"{Guid.NewGuid():N}\"}}");
                Welcome();
                break;
            case not null when text.StartsWith(Event, StringComparison.Ordinal):
                Answer(text[Event.Length..]);
                break;
        }
    }

    /// <summary>Who came with a token is told whether it still holds. Others may listen all the same.</summary>
    void Welcome()
    {
        if (token.Length == 0)
            return;
        var call = new Call(house, "connect_result", Fields.None, Fields.None) { Token = token, Line = this };
        try
        {
            // Enter comes first, because the new game token is made from the session of the call.
            var gameToken = house.Do(call, () =>
            {
                Sessions.Enter(call);
                return Sessions.NewGameToken(call, call.Session);
            });
            Session = call.Session.Id;
            Say(call.Name, new { code = 200, gameToken });
        }
        catch (Refusal refusal)
        {
            // Codes are numbers in this message, while Answer sends them as strings.
            Say(call.Name, new { code = refusal.Code == "418" ? 419 : 400, refusal.Message });
        }
    }

    void Answer(string frame)
    {
        // A frame that cannot be read, or a name without a route known to this house, gets no
        // answer at all.
        if (!TryRead(frame, out var name, out var body) || Routes.Find("SAY", name) is not { } route || !route.IsKnownTo(house))
            return;
        var gameToken = body.Text("gameToken");
        // A token in the message goes before the one that the line was opened with.
        var call = new Call(house, name, body, Fields.None) { Token = gameToken.Length > 0 ? gameToken : token, Line = this };
        try
        {
            var answer = house.Do(call, () =>
            {
                // Open routes are answered without entering a session.
                if (!route.IsOpen)
                    Sessions.Enter(call);
                var answer = route.Answer(call);
                // It is said before anything else can happen: a game would hear first that somebody has left, and then that he is there.
                if (answer is not (null or Refusal))
                    call.Afterwards(() => Say(name, new { code = "200", data = answer }));
                return answer;
            });
            // A route may return a refusal or throw it. A returned one is thrown only here, after
            // house.Do has ended normally, so that both are told by the same lines below.
            if (answer is Refusal refusal)
                throw refusal;
        }
        catch (Refusal refusal)
        {
            Say(
                name,
                new
                {
                    // Who is told on a line that he plays elsewhere now is told so by another code.
                    code = refusal.Code == "418" ? "419" : refusal.Code,
                    refusal.Message,
                    data = refusal.Details,
                }
            );
        }
        catch (Exception fault)
        {
            house.Options.Log($"{name}: {fault}");
            Say(name, new { code = "500", message = "Something went wrong" });
        }
    }

    static bool TryRead(string frame, out string name, out Fields body)
    {
        (name, body) = ("", Fields.None);
        try
        {
            // The frame must be an array of just two, the name and the data: ["x","e30="] is read
            // as name "x" with an empty object. Broken JSON or Base64 gives false instead of an
            // exception.
            if (Json.Read<JsonElement[]>(frame) is not [{ ValueKind: JsonValueKind.String } said, var data])
                return false;
            // A clock's question comes as it is, all else in Base64.
            if (data.ValueKind == JsonValueKind.String)
                data = Json.Read<JsonElement>(Encoding.UTF8.GetString(data.GetBytesFromBase64()));
            (name, body) = (said.GetString()!, new Fields(data));
            return true;
        }
        catch (Exception fault) when (fault is JsonException or FormatException)
        {
            return false;
        }
    }

    /// <summary>
    /// Null means that the game closed the line or its message grew too long, and ends the loop in
    /// Run. A message may come in many parts, and it is decoded only when whole because a part can
    /// end in the middle of a UTF-8 character.
    /// </summary>
    async Task<string?> Receive()
    {
        var buffer = new byte[4096];
        using var whole = new MemoryStream();
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer, CancellationToken.None);
            whole.Write(buffer, 0, part.Count);
            if (part.MessageType == WebSocketMessageType.Close || whole.Length > LongestMessage)
                return null;
            // The stream's buffer is usually longer than what was written, hence the length.
            if (part.EndOfMessage)
                return Encoding.UTF8.GetString(whole.GetBuffer(), 0, (int)whole.Length);
        }
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var text in _outgoing.Reader.ReadAllAsync())
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
            // When the game closed first, this answers its close and completes the handshake.
            if (socket.State == WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        }
        catch (Exception fault) when (fault is WebSocketException or ObjectDisposedException or OperationCanceledException)
        {
            // Nobody is left to send to; the reading end notices too.
        }
    }
}
