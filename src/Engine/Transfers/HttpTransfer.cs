using System.Net.Http.Headers;

namespace Zelk.Engine;

/// <summary>
/// One request on its way. It runs by itself; what it has brought is read, and its end told, on the game's thread.
/// </summary>
public sealed class HttpTransfer : IDisposable
{
    /// <summary>The <see cref="Error"/> of a server that took too long.</summary>
    public const string TimedOut = "Request timeout";

    readonly CancellationTokenSource _stop = new();
    long _received,
        _length = -1;

    internal HttpTransfer(HttpRequest request) => Request = request;

    public HttpRequest Request { get; }

    public bool IsDone { get; private set; }

    /// <summary>The HTTP status; 0 when no whole reply came.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong; empty after a reply with a good status.</summary>
    public string Error { get; private set; } = "";

    /// <summary>No reply came at all, as against one that says no.</summary>
    public bool IsConnectionError => IsDone && Status == 0;

    /// <summary>There was nobody to take the request: no server can have done what it asks for.</summary>
    public bool IsUnheard => Error is Connections.Unresolved or Connections.Unconnected;

    public byte[] Bytes { get; private set; } = [];

    public IReadOnlyDictionary<string, string> ReplyHeaders { get; private set; } = new Dictionary<string, string>();

    public long Received => Interlocked.Read(ref _received);

    /// <summary>The share that has arrived; below 0 while nobody knows.</summary>
    public float Progress =>
        IsDone ? 1
        : Interlocked.Read(ref _length) is > 0 and var length ? (float)Received / length
        : -1;

    public bool IsReleased { get; private set; }

    /// <summary>Ends the transfer quietly: nobody is told any more.</summary>
    public void Dispose()
    {
        if (IsReleased)
            return;
        IsReleased = true;
        _stop.Cancel();
    }

    internal async Task Run(Http http, MainThread main, Action<HttpTransfer> done)
    {
        var reply = await Fetch(http).ConfigureAwait(false);
        main.Post(() =>
        {
            if (IsReleased)
                return;
            (Status, Error, Bytes, ReplyHeaders) = reply;
            IsDone = true;
            done(this);
        });
        main.Arrive();
    }

    async Task<(int Status, string Error, byte[] Bytes, Dictionary<string, string> Headers)> Fetch(Http http)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token);
        try
        {
            limit.CancelAfter(TimeSpan.FromSeconds(Request.TimeOut));
            using var reply = await Ask(http, limit.Token).ConfigureAwait(false);
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers))
                headers[name] = string.Join(", ", values);
            Interlocked.Exchange(ref _length, reply.Content.Headers.ContentLength ?? -1);
            var bytes = await ReadBody(reply, limit.Token).ConfigureAwait(false);
            var status = (int)reply.StatusCode;
            return (status, reply.IsSuccessStatusCode ? "" : $"HTTP {status} {reply.ReasonPhrase}", bytes, headers);
        }
        catch (Exception fault)
        {
            // Whatever it was: somebody waits for the end of this transfer.
            return (0, Connections.TextOf(fault), [], []);
        }
        finally
        {
            // Who was asked a second time need not answer any more.
            await limit.CancelAsync().ConfigureAwait(false);
        }
    }

    async Task<HttpResponseMessage> Ask(Http http, CancellationToken stop)
    {
        var client = http.Client;
        var first = Send(client, stop);
        if (Request.Patience <= 0 || await Task.WhenAny(first, Task.Delay(TimeSpan.FromSeconds(Request.Patience), stop)) == first)
            return await first.ConfigureAwait(false);
        var second = Send(http.Renew(client), stop);
        var answered = await Task.WhenAny(first, second).ConfigureAwait(false);
        if (first.IsFaulted)
            answered = second;
        _ = (answered == first ? second : first).ContinueWith(
            static late =>
            {
                if (late.IsCompletedSuccessfully)
                    late.Result.Dispose();
            },
            TaskScheduler.Default
        );
        return await answered.ConfigureAwait(false);
    }

    async Task<HttpResponseMessage> Send(HttpClient client, CancellationToken stop)
    {
        using var message = Message();
        return await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
    }

    HttpRequestMessage Message()
    {
        var message = new HttpRequestMessage(new HttpMethod(Request.Method), new Uri(Request.Url, UriKind.Absolute));
        if (Request.Form is { } form)
            message.Content = new FormUrlEncodedContent(form);
        else if (Request.Body is { } body)
        {
            message.Content = new ByteArrayContent(body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(Request.ContentType);
        }

        SetRequestHeader(message, Request.Headers);
        return message;
    }

    /// <summary>In their order; one without a value is left out.</summary>
    static void SetRequestHeader(HttpRequestMessage message, IReadOnlyDictionary<string, string>? headers)
    {
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
        {
            if (value.Length == 0 || message.Headers.TryAddWithoutValidation(name, value) || message.Content is null)
                continue;
            message.Content.Headers.Remove(name);
            message.Content.Headers.TryAddWithoutValidation(name, value);
        }
    }

    async Task<byte[]> ReadBody(HttpResponseMessage reply, CancellationToken stop)
    {
        await using var stream = await reply.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var whole = new MemoryStream();
        var buffer = new byte[32 * 1024];
        int count;
        while ((count = await stream.ReadAsync(buffer, stop).ConfigureAwait(false)) > 0)
        {
            whole.Write(buffer, 0, count);
            Interlocked.Add(ref _received, count);
            if (whole.Length > Request.LongestReply)
                throw new InvalidDataException("The reply is too long");
        }

        return whole.ToArray();
    }
}
