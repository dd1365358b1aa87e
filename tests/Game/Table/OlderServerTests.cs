/*
 * Runs the client's requests against a small HTTP server on the loopback address, which lives in
 * the same class. A test first queues its answers, then calls the client. Serve takes one answer
 * for each connection and notes path and token in _asked, while the client's events fill _told.
 * Requests go over a real socket, so a test steps the stage with RunUntil until enough has been
 * told, and compares both lists at the end.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What is asked of an older table server, form by form.</summary>
public sealed class OlderServerTests : IDisposable
{
    readonly Stage _stage = new();
    readonly TcpListener _server = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Given out in the order queued, whatever path is asked. Each request a test causes needs its
    /// entry, because Dequeue throws on an empty queue and that ends the loop in Serve.
    /// </summary>
    readonly Queue<(string Status, string Token, string Body)> _answers = [];
    readonly List<string> _asked = [],
        _told = [];

    /// <summary>
    /// The default proxy is one setting for the whole process. A WebProxy without an address sends
    /// requests straight to their host, so proxy settings of the machine cannot catch the loopback
    /// calls.
    /// </summary>
    static OlderServerTests() => HttpClient.DefaultProxy = new WebProxy();

    public OlderServerTests()
    {
        _server.Start();
        // Runs up to its first await and then returns here. The listener must have been started by
        // then, as port 0 gets its real number only in Start, and Url reads that number.
        _ = Serve();
    }

    string Url => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}";

    public void Dispose()
    {
        _server.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void One_form_follows_the_other_also_after_one_that_failed()
    {
        _answers.Enqueue(("500 Oh", "", ""));
        _answers.Enqueue(("200 OK", "first", """{"code": "201"}"""));
        _answers.Enqueue(("200 OK", "second", """{"code": "200", "table": 7}"""));
        var scene = _stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy());
            scene.Add(new RoomProxy());
        });
        PlayerProxy.Instance.GameEndPoint = Url;
        var line = scene.Add(new GameServerProxy());
        line._OnGameServerError.Add(_told.Add);
        line._OnReady.Add(() => _told.Add("ready"));
        line._OnGetTableInfo.Add(reply => _told.Add($"table {reply.Int("table")}"));
        _stage.Step();
        // Asked before the entry, both requests are held back: a step later the server has still
        // seen nothing. GameEntry then lets all three go out one after another.
        line.GameReady();
        line.GameGetTableInfo();
        _stage.Step();
        Assert.Empty(_asked);
        line.GameEntry();
        Assert.True(_stage.RunUntil(() => _told.Count == 4), string.Join(", ", _told));
        Assert.Equal(["500", "201", "ready", "table 7"], _told);
        // The failed entry brought an empty token, so the ready request carries none. The token in
        // the answer to ready goes with the next request. Code 201 is told as an error, and
        // "ready" still follows it.
        Assert.Equal(["/api/game/entry", "/api/game/ready", "/api/game/getTableInfo Bearer first"], _asked);
    }

    /// <summary>Also what went wrong, but for a login: that is seen by where it leads.</summary>
    [Fact]
    public void A_developer_reads_what_a_server_says_and_no_key()
    {
        _answers.Enqueue(("200 OK", "", """{"zelkToken": "secret", "refreshToken": "longer"}"""));
        _answers.Enqueue(("200 OK", "", "{}"));
        _answers.Enqueue(("404 Not Found", "", ""));
        _answers.Enqueue(("404 Not Found", "", ""));
        var client = _stage.Show(static scene => scene.Add(new ServerProxy())).Get<ServerProxy>()!;
        client.url = $"{Url}/";
        client._onMessage.Add(_told.Add);
        client._OnLogin.Add(() => _told.Add("in"));
        client.DeviceReg();
        Assert.StartsWith($"DeviceReg{Url}/device/reg?appid=", Assert.Single(_told));
        Assert.True(_stage.RunUntil(() => _told.Count == 2));
        // Whoever is refused can try again.
        client.AuthLogin();
        Assert.True(_stage.RunUntil(() => _told.Count == 3));
        client.AuthLogin();
        Assert.True(_stage.RunUntil(() => _asked.Count == 3));
        // The server notes a request before it answers, so a third entry in _asked does not mean
        // that the refusal has arrived. This short run gives it time to, before the refresh is
        // asked.
        _stage.Run(0.1);
        client.AuthRefreshe();
        Assert.True(_stage.RunUntil(() => _told.Count == 4));
        Assert.Equal(["""{"zelkToken": "***", "refreshToken": "***"}""", "{}", "HTTP 404 Not Found"], _told[1..]);
        Assert.Equal(["/device/reg", "/auth/login Bearer secret", "/auth/login Bearer secret", "/auth/refresh"], _asked);
    }

    async Task Serve()
    {
        while (true)
        {
            using var client = await _server.AcceptTcpClientAsync();
            var (buffer, stream) = (new byte[8192], client.GetStream());
            var lines = Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer)).Split("\r\n");
            // Keeps the space after the colon, so that path and token join as "/auth/login Bearer
            // ...". Without such a header the result is null, which adds nothing to the path.
            var token = Array
                .Find(lines, static line => line.StartsWith("Authorization: Bearer", StringComparison.Ordinal))
                ?["Authorization:".Length..];
            _asked.Add(lines[0].Split(' ', '?')[1] + token);
            var (status, given, body) = _answers.Dequeue();
            // Content-Length counts characters, which equals the bytes sent as long as bodies are
            // ASCII. Closing the connection makes the client open a new one for its next request,
            // as the loop reads one request per connection.
            await stream.WriteAsync(
                Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 {status}\r\ngameToken: {given}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"
                )
            );
        }
    }
}
