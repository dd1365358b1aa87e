using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Zelk.Engine.Tests;

public sealed class WebSocketTests : IDisposable
{
    readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public WebSocketTests() => _server.Start();

    string Url => $"ws://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/live";

    public void Dispose() => _server.Dispose();

    /// <summary>Takes the next line and gives what its opening said.</summary>
    Task<string> Serve(Func<TcpClient, WebSocket, Task> talk) =>
        Task.Run(async () =>
        {
            using var client = await _server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            var buffer = new byte[4096];
            var opening = Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer));
            var key = Regex.Match(opening, "Sec-WebSocket-Key: (.+)\r").Groups[1].Value;
            var answer = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
            await stream.WriteAsync(
                Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: {answer}\r\n\r\n"
                )
            );
            using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            await talk(client, socket);
            return opening;
        });

    static void Wait(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, 5000), "it never came");

    static async Task<string> Hear(WebSocket socket)
    {
        var buffer = new byte[4096];
        var part = await socket.ReceiveAsync(buffer, default);
        return part.MessageType == WebSocketMessageType.Close ? "farewell" : Encoding.UTF8.GetString(buffer, 0, part.Count);
    }

    [Fact]
    public async Task Texts_go_both_ways_in_order_and_the_end_is_said_after_them()
    {
        var heard = new List<string>();
        var opening = Serve(
            async (_, socket) =>
            {
                await socket.SendAsync("紅"u8.ToArray().AsMemory(0, 2), WebSocketMessageType.Text, endOfMessage: false, default);
                await socket.SendAsync("紅包"u8.ToArray().AsMemory(2), WebSocketMessageType.Text, endOfMessage: true, default);
                await socket.SendAsync("two"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, default);
                while (heard.LastOrDefault() != "farewell")
                    heard.Add(await Hear(socket));
            }
        );
        using var link = new WebSocketWrapper(Url, new Dictionary<string, string> { ["Authorization"] = "Bearer x" });
        link.Connect();
        Wait(() => link.IsConnected);

        var got = new List<string>();
        Wait(() =>
        {
            while (link.TryTake(out var text))
                got.Add(text);
            return got.Count == 2;
        });
        Assert.Equal(["紅包", "two"], got);

        for (var i = 1; i <= 3; i++)
            link.Send($"{i}");
        link.Close();
        Assert.Contains("Authorization: Bearer x\r\n", await opening);
        Assert.Equal(["1", "2", "3", "farewell"], heard);
        Assert.False(link.TryTakeError(out _));
    }

    [Fact]
    public void A_cut_line_is_an_error_and_a_closed_one_is_not()
    {
        string? error = null;
        Serve(
            (client, _) =>
            {
                client.Close();
                return Task.CompletedTask;
            }
        );
        using var cut = new WebSocketWrapper(Url);
        cut.Connect();
        Wait(() => cut.TryTakeError(out error));
        Assert.Equal("Connection lost", error);
        Wait(() => cut.IsClosed);

        Serve((_, socket) => socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, default));
        using var closed = new WebSocketWrapper(Url);
        closed.Connect();
        Wait(() => closed.IsClosed);
        Assert.False(closed.TryTakeError(out _));
    }

    [Fact]
    public void A_server_that_stalls_or_is_not_there_says_so()
    {
        using var stalled = new WebSocketWrapper(Url, timeOut: 0.2);
        using var refused = new WebSocketWrapper("ws://127.0.0.1:1/");
        stalled.Connect();
        refused.Connect();
        var errors = ("", "");
        Wait(() => stalled.TryTakeError(out errors.Item1));
        Wait(() => refused.TryTakeError(out errors.Item2));
        Assert.Equal(("Request timeout", "Cannot connect to destination host"), errors);
    }
}
