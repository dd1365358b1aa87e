using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Zelk.Engine;

/// <summary>What to ask of a web server.</summary>
public sealed record HttpRequest(string Url)
{
    public string Method { get; init; } = "GET";

    /// <summary>In their order; one with an empty value is not sent.</summary>
    public IReadOnlyDictionary<string, string>? Headers { get; init; }

    public byte[]? Body { get; init; }

    public string ContentType { get; init; } = "application/octet-stream";

    public double TimeOut { get; init; } = 90;

    /// <summary>A longer reply ends as a failure.</summary>
    public int LongestReply { get; init; } = 256 << 20;
}

/// <summary>
/// One request on its way. It runs by itself; what it has brought is read, and its end told, on the game's thread.
/// </summary>
public sealed class HttpTransfer : IDisposable
{
    readonly CancellationTokenSource _stop = new();
    long _received, _length = -1;

    internal HttpTransfer(HttpRequest request) => Request = request;

    public HttpRequest Request { get; }

    public bool IsDone { get; private set; }

    /// <summary>The HTTP status; 0 when no reply came.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong; empty after a reply with a good status.</summary>
    public string Error { get; private set; } = "";

    /// <summary>No reply came at all, as against one that says no.</summary>
    public bool IsConnectionError => IsDone && Status == 0;

    public byte[] Bytes { get; private set; } = [];

    public IReadOnlyDictionary<string, string> ReplyHeaders { get; private set; } = new Dictionary<string, string>();

    public long Received => Interlocked.Read(ref _received);

    /// <summary>The share that has arrived; below 0 while nobody knows.</summary>
    public float Progress => IsDone ? 1 : Interlocked.Read(ref _length) is > 0 and var length ? (float)Received / length : -1;

    public bool IsReleased { get; private set; }

    /// <summary>Ends the transfer quietly: nobody is told any more.</summary>
    public void Dispose()
    {
        if (IsReleased) return;
        IsReleased = true;
        _stop.Cancel();
    }

    internal async Task Run(HttpClient client, MainThread main, Action<HttpTransfer> done)
    {
        var reply = await Fetch(client).ConfigureAwait(false);
        main.Post(() =>
        {
            if (IsReleased) return;
            (Status, Error, Bytes, ReplyHeaders) = reply;
            IsDone = true;
            done(this);
        });
    }

    async Task<(int Status, string Error, byte[] Bytes, Dictionary<string, string> Headers)> Fetch(HttpClient client)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token);
        limit.CancelAfter(TimeSpan.FromSeconds(Request.TimeOut));
        try
        {
            using var message = Message();
            using var reply = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) headers[name] = string.Join(", ", values);
            Interlocked.Exchange(ref _length, reply.Content.Headers.ContentLength ?? -1);
            var bytes = await ReadBody(reply, limit.Token).ConfigureAwait(false);
            var status = (int)reply.StatusCode;
            return (status, reply.IsSuccessStatusCode ? "" : $"HTTP {status} {reply.ReasonPhrase}", bytes, headers);
        }
        catch (Exception fault) when (fault is HttpRequestException or IOException or OperationCanceledException or UriFormatException or InvalidOperationException or NotSupportedException or FormatException)
        {
            return (0, TextOf(fault), [], []);
        }
    }

    HttpRequestMessage Message()
    {
        var message = new HttpRequestMessage(new HttpMethod(Request.Method), new Uri(Request.Url, UriKind.Absolute));
        if (Request.Body is { } body)
        {
            message.Content = new ByteArrayContent(body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(Request.ContentType);
        }

        foreach (var (name, value) in Request.Headers ?? new Dictionary<string, string>())
            if (value.Length > 0 && !message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    async Task<byte[]> ReadBody(HttpResponseMessage reply, CancellationToken stop)
    {
        if (reply.Content.Headers.ContentLength > Request.LongestReply) throw new InvalidOperationException("the reply is too long");
        await using var stream = await reply.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var whole = new MemoryStream((int)Math.Max(0, reply.Content.Headers.ContentLength ?? 0));
        var buffer = new byte[32 * 1024];
        int count;
        while ((count = await stream.ReadAsync(buffer, stop).ConfigureAwait(false)) > 0)
        {
            whole.Write(buffer, 0, count);
            Interlocked.Add(ref _received, count);
            if (whole.Length > Request.LongestReply) throw new InvalidOperationException("the reply is too long");
        }

        return whole.ToArray();
    }

    /// <summary>
    /// A server that is away for a moment must read differently from one that can't be trusted: the game tries the first
    /// again and gives up on the second.
    /// </summary>
    static string TextOf(Exception fault) => fault switch
    {
        OperationCanceledException => "Request timeout",
        UriFormatException or NotSupportedException => "URL is Malformatted",
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => "Cannot resolve destination host",
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } or { InnerException: AuthenticationException } =>
            "Failure to authenticate SSL certificate of remote host",
        HttpRequestException { InnerException: SocketException { SocketErrorCode: SocketError.HostNotFound } } => "Cannot resolve destination host",
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } => "Cannot connect to destination host",
        InvalidOperationException => $"Request failed: {fault.Message}",
        _ => "Connection lost",
    };
}

/// <summary>The way to web servers.</summary>
public sealed class Http(MainThread main) : IDisposable
{
    readonly HttpClient _client = new(new SocketsHttpHandler
    {
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        ConnectTimeout = TimeSpan.FromSeconds(20),
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>
    /// Whether there is any network. By itself the machine's own word counts; a test, or a player who only plays against
    /// this machine, can set it.
    /// </summary>
    public bool? Reachable { get; set; }

    public bool IsReachable => Reachable ?? System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Starts a request; the end is told on the game's thread in a later frame.</summary>
    public HttpTransfer Send(HttpRequest request, Action<HttpTransfer> done)
    {
        var transfer = new HttpTransfer(request);
        _ = Task.Run(() => transfer.Run(_client, main, done));
        return transfer;
    }

    public void Dispose() => _client.Dispose();
}
