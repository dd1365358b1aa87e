using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Zelk.Engine.Tests;

public sealed class HttpTests : IDisposable
{
    readonly Stage _stage = new();
    readonly TcpListener _server = new(IPAddress.Loopback, 0);

    /// <summary>A proxy of the machine that runs the tests would answer for hosts that are not there.</summary>
    static HttpTests() => HttpClient.DefaultProxy = new WebProxy();

    public HttpTests() => _server.Start();

    string Url => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/x";

    public void Dispose()
    {
        _server.Dispose();
        _stage.Dispose();
    }

    /// <summary>Answers the next connection with these bytes and hangs up; gives what was asked, read up to the given text.</summary>
    Task<string> Answer(string reply, string until = "\r\n\r\n") =>
        Task.Run(async () =>
        {
            using var client = await _server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            var (asked, buffer) = ("", new byte[4096]);
            while (!asked.Contains(until) && await stream.ReadAsync(buffer) is > 0 and var count)
                asked += Encoding.ASCII.GetString(buffer, 0, count);
            await stream.WriteAsync(Encoding.ASCII.GetBytes(reply));
            if (reply.Length == 0)
                await Task.Delay(1000);
            return asked;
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
        if (body == "hi")
            Assert.Equal("abc", transfer.ReplyHeaders["GameToken"]);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/", "Cannot connect to destination host")]
    [InlineData("http://no-such-host.invalid/", "Cannot resolve destination host")]
    [InlineData("not an address", "URL is Malformatted")]
    [InlineData("ftp://127.0.0.1/", "Specified Transport Protocol is Unsupported")]
    public void A_server_that_is_not_there_says_so(string url, string error) => Assert.Equal(error, Fetch(new HttpRequest(url)).Error);

    [Fact]
    public void The_log_names_the_server_that_failed_and_no_secret()
    {
        var log = new List<string>();
        _stage.World.Log.Written += entry => log.Add(entry.Message);
        Fetch(new HttpRequest("http://ann:secret@127.0.0.1:1/a/b?token=secret"));
        Assert.Equal(["http://127.0.0.1:1/a/b failed: Cannot connect to destination host"], log);
    }

    [Fact]
    public void A_cut_connection_is_no_fault_of_the_certificate()
    {
        using var key = RSA.Create(2048);
        using var own = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1).CreateSelfSigned(
            DateTimeOffset.Now.AddDays(-1),
            DateTimeOffset.Now.AddDays(1)
        );
        var address = new HttpRequest(Url.Replace("http", "https"));

        _ = Task.Run(async () => (await _server.AcceptTcpClientAsync()).Dispose());
        Assert.Equal("Connection lost", Fetch(address).Error);
        _ = Task.Run(async () =>
        {
            using var client = await _server.AcceptTcpClientAsync();
            using var stream = new SslStream(client.GetStream());
            await stream.AuthenticateAsServerAsync(own);
            stream.ReadByte();
        });
        Assert.Equal("Failure to authenticate SSL certificate of remote host", Fetch(address).Error);
    }

    [Fact]
    public async Task A_form_goes_out_with_the_headers_that_have_a_value()
    {
        var answering = Answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", until: "bet=5&name=a+b");
        Fetch(
            new HttpRequest(Url)
            {
                Method = "POST",
                Form = new Dictionary<string, string> { ["bet"] = "5", ["name"] = "a b" },
                Headers = new Dictionary<string, string>
                {
                    ["Authorization"] = "Bearer x",
                    ["lang"] = "",
                    ["Content-Type"] = "application/json",
                },
            }
        );
        var asked = await answering;
        Assert.Contains("Authorization: Bearer x\r\n", asked);
        Assert.Contains("Content-Type: application/json\r\n", asked);
        Assert.DoesNotContain("lang", asked);
    }

    [Theory]
    [InlineData("GET", "The reply is too long")]
    [InlineData("HEAD", "")]
    public void Only_what_really_comes_counts_against_the_limit(string method, string error)
    {
        Answer("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n" + (method == "GET" ? "too long!" : ""));
        Assert.Equal(error, Fetch(new HttpRequest(Url) { Method = method, LongestReply = 5 }).Error);
    }

    [Fact]
    public void The_systems_proxy_does_not_stand_before_this_machine()
    {
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            using var http = new Http(_stage.World.MainThread, _stage.World.Log);
            Answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
            HttpTransfer? done = null;
            http.Send(new HttpRequest(Url), t => done = t);
            Assert.True(_stage.RunUntil(() => done is not null));
            Assert.Equal(200, done!.Status);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    /// <summary>As when a router has forgotten the line: it looks open, and nothing comes through.</summary>
    [Fact]
    public async Task A_line_that_has_died_without_a_sign_is_not_waited_for()
    {
        const string Hello = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi";
        var request = new HttpRequest(Url)
        {
            Method = "POST",
            Body = [1],
            Patience = 0.2,
        };
        var asked = Task.Run(async () =>
        {
            using var dead = await _server.AcceptTcpClientAsync();
            for (var line = 0; line < 2; line++)
                await Answer(Hello);
            return dead.Available;
        });
        var start = Environment.TickCount64;
        for (var question = 0; question < 2; question++)
            Assert.Equal("hi", Encoding.UTF8.GetString(Fetch(request).Bytes));
        Assert.InRange(Environment.TickCount64 - start, 190, 5000);
        Assert.True(await asked > 0);
    }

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
