using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zelk.Engine.Tests;

public sealed class HttpTests : IDisposable
{
    readonly Stage _stage = new();
    readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public HttpTests() => _server.Start();

    string Url => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/x";

    public void Dispose()
    {
        _server.Dispose();
        _stage.Dispose();
    }

    /// <summary>Answers the next connection with these bytes and hangs up.</summary>
    void Answer(string reply) => Task.Run(async () =>
    {
        using var client = await _server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        _ = await stream.ReadAsync(new byte[4096]);
        await stream.WriteAsync(Encoding.ASCII.GetBytes(reply));
        if (reply.Length == 0) await Task.Delay(1000);
    });

    HttpTransfer Fetch(HttpRequest request)
    {
        HttpTransfer? done = null;
        _stage.World.Http.Send(request, t => done = t);
        Assert.True(_stage.RunUntil(() => done is not null), "the transfer never ended");
        return done!;
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\ngameToken: abc\r\n\r\nhi", 200, "", "hi")]
    [InlineData("HTTP/1.1 502 Bad Gateway\r\nContent-Length: 0\r\n\r\n", 502, "HTTP 502 Bad Gateway", "")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\ncut off", 0, "Connection lost", "")]
    [InlineData("no web server at all\r\n\r\n", 0, "Connection lost", "")]
    [InlineData("", 0, "Request timeout", "")]
    public void Every_answer_ends_the_transfer_once(string reply, int status, string error, string body)
    {
        Answer(reply);
        var transfer = Fetch(new HttpRequest(Url) { TimeOut = 0.5 });
        Assert.Equal((status, error, body), (transfer.Status, transfer.Error, Encoding.UTF8.GetString(transfer.Bytes)));
        Assert.Equal(status == 0, transfer.IsConnectionError);
        if (body == "hi") Assert.Equal("abc", transfer.ReplyHeaders["GameToken"]);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/", "Cannot connect to destination host")]
    [InlineData("http://no-such-host.invalid/", "Cannot resolve destination host")]
    [InlineData("not an address", "URL is Malformatted")]
    public void A_server_that_is_not_there_says_so(string url, string error) => Assert.Equal(error, Fetch(new HttpRequest(url)).Error);

    [Fact]
    public void A_released_transfer_tells_nobody()
    {
        Answer("");
        var told = false;
        var transfer = _stage.World.Http.Send(new HttpRequest(Url), _ => told = true);
        transfer.Dispose();
        _stage.RunUntil(() => told, realSeconds: 0.2);
        Assert.False(told);
    }
}
