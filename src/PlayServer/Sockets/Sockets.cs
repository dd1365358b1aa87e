using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Zelk.PlayServer;

/// <summary>The open lines to games. A game first asks for a line's name, showing its token, then opens the line by that name.</summary>
sealed class Sockets : IDisposable
{
    public const string Path = "/socket.io/";

    /// <summary>Milliseconds between two pings on a line.</summary>
    public const int PingEvery = 25_000;

    /// <summary>Milliseconds in which a named line must be opened.</summary>
    const int Patience = 60_000;

    readonly House _house;
    readonly Lock _gate = new();
    readonly Dictionary<string, (string Token, long At)> _named = [];
    readonly HashSet<Line> _lines = [];

    public Sockets(House house)
    {
        _house = house;
        house.Faults.SocketsCut += CutAll;
    }

    /// <summary>Gives a name to a line that a game is about to open.</summary>
    public byte[] Greet(string token)
    {
        var sid = Guid.NewGuid().ToString("N");
        var now = Environment.TickCount64;
        lock (_gate)
        {
            foreach (var (old, line) in _named)
                if (now - line.At > Patience)
                    _named.Remove(old);
            _named[sid] = (token, now);
        }

        return
        [
            (byte)'0',
            .. JsonSerializer.SerializeToUtf8Bytes(
                new
                {
                    sid,
                    upgrades = new[] { "websocket" },
                    pingInterval = PingEvery,
                    pingTimeout = 20_000,
                }
            ),
        ];
    }

    public async Task Open(HttpContext context)
    {
        string? token = null;
        lock (_gate)
            if (_named.Remove(context.Request.Query["sid"].ToString(), out var named))
                token = named.Token;
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var line = new Line(_house, socket, token ?? "");
        lock (_gate)
            _lines.Add(line);
        try
        {
            await line.Run();
        }
        finally
        {
            lock (_gate)
                _lines.Remove(line);
        }
    }

    public bool IsHeard(string topic)
    {
        lock (_gate)
            return _lines.Any(line => line.Listens(topic));
    }

    /// <summary>How many games listen to it, each once, however many lines it has opened.</summary>
    public int CountListeners(string topic)
    {
        lock (_gate)
            return _lines.Where(line => line.Listens(topic)).Select(static line => line.Session).Distinct().Count();
    }

    /// <summary>Sends a message to all who have joined its topic, under the topic's name or one of its own.</summary>
    public void Push(string topic, object message, string? name = null)
    {
        Line[] listeners;
        lock (_gate)
            listeners = [.. _lines.Where(line => line.Listens(topic))];
        if (listeners.Length == 0)
            return;
        var fault = _house.Faults.Take(topic);
        foreach (var line in listeners)
            line.Say(name ?? topic, message, fault);
    }

    public void Dispose()
    {
        _house.Faults.SocketsCut -= CutAll;
        CutAll();
    }

    void CutAll()
    {
        lock (_gate)
        {
            foreach (var line in _lines)
                line.Cut();
        }
    }
}
