/*
 * Turns frames of the real-time line from text into Packet values and back. Sockets decode what
 * their line raises; sockets, connection attempts and the line itself encode what they send. Both
 * ways rely on the enum numbers being the digits on the line, so 42/chat,7["hi"] is a MESSAGE, an
 * EVENT, namespace /chat, id 7 and body ["hi"].
 */
namespace socket.io;

public enum EnginePacketTypes
{
    UNKNOWN = -1,
    OPEN,
    CLOSE,
    PING,
    PONG,
    MESSAGE,
    UPGRADE,
    NOOP,
}

public enum SocketPacketTypes
{
    UNKNOWN = -1,
    CONNECT,
    DISCONNECT,
    EVENT,
    ACK,
    ERROR,
    BINARY_EVENT,
    BINARY_ACK,
    CONTROL,
}

/// <summary>One frame on the line to a real-time server.</summary>
public readonly record struct Packet(
    EnginePacketTypes EngineType,
    SocketPacketTypes SocketType = SocketPacketTypes.UNKNOWN,
    int Id = -1,
    string Namespace = "/",
    string Body = ""
)
{
    public const string Ping = "2",
        Pong = "3",
        Probe = "2probe",
        ProbeAnswer = "3probe",
        Nothing = "6";

    /// <summary>
    /// Without this, new Packet() would be all zeros: EngineType OPEN, and Namespace and Body null.
    /// </summary>
    public Packet()
        : this(EnginePacketTypes.UNKNOWN) { }

    public bool IsMessage => EngineType == EnginePacketTypes.MESSAGE;

    public bool HasNamespace => Namespace is not ("" or "/");

    public bool HasId => Id >= 0;

    public bool HasBody => Body.Length > 0;
}

public static class Encoder
{
    public static string Encode(Packet packet)
    {
        var engine = $"{(int)packet.EngineType}";
        if (!packet.IsMessage)
            return engine;
        // The comma only parts the namespace from an id or body, so a bare CONNECT to /chat is
        // 40/chat.
        var space = packet.HasNamespace ? packet.Namespace + (packet.HasId || packet.HasBody ? "," : "") : "";
        return $"{engine}{(int)packet.SocketType}{space}{(packet.HasId ? $"{packet.Id}" : "")}{packet.Body}";
    }
}

public static class Decoder
{
    /// <summary>Reads a frame. An event of the default namespace arrives without its digits, as "[name,data]".</summary>
    public static Packet Decode(string text)
    {
        if (text.Length == 0)
            return new Packet();
        // A '[' gives 91 - 48 = 43, which no member has, so a shortened event returns below with
        // SocketType UNKNOWN and its '[' cut off.
        var engine = (EnginePacketTypes)(text[0] - '0');
        if (engine != EnginePacketTypes.MESSAGE)
            return new Packet(engine, Body: text[1..]);
        if (text.Length == 1)
            return new Packet(engine);
        var kind = (SocketPacketTypes)(text[1] - '0');
        var rest = text[2..];
        var space = "/";
        if (rest.StartsWith('/'))
        {
            space = UpToBody(rest);
            rest = rest[space.Length..].TrimStart(',');
        }

        var id = -1;
        // An id can only stand before the '['; with nothing there it stays -1 and HasId is false.
        if (rest.Length > 0 && rest[0] != '[')
        {
            var number = UpToBody(rest);
            id = int.TryParse(number, out var read) ? read : 0;
            rest = rest[number.Length..];
        }

        return new Packet(engine, kind, id, space, rest);
    }

    static string UpToBody(string text) => text.IndexOfAny([',', '[']) is >= 0 and var end ? text[..end] : text;
}
