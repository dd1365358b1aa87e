/*
 * Keeps one WebSocket line on background tasks and hands its texts over through queues. The
 * constructor starts Run, which connects within a time limit and then stays in Receive until the
 * line ends. Receive fills the queue of messages and Tell that of errors; the owner empties both
 * with TryTake and TryTakeError. Sends form a chain of tasks, each waiting for the one before.
 * Dispose only cancels: Run then comes to its end and releases the socket.
 */
using System.Net.WebSockets;
using System.Text;

namespace Zelk.Engine;

/// <summary>
/// A line of texts to and from a server. It opens and receives by itself; what came in is handed out, in order, when the
/// game asks for it.
/// </summary>
public sealed class WebSocketLink : IDisposable
{
    /// <summary>
    /// In bytes, 8,388,608 of them, counted over all parts of a message.
    /// </summary>
    const int LongestMessage = 8 << 20;

    readonly ClientWebSocket _socket = new();
    readonly CancellationTokenSource _stop = new();
    /// <summary>
    /// Guards both queues and the exchange of _sending, which are touched from the caller's thread
    /// and from background tasks.
    /// </summary>
    readonly Lock _gate = new();
    readonly Queue<string> _messages = new();
    readonly Queue<string> _errors = new();
    /// <summary>
    /// The last send in the chain; it starts out completed, so the first text has nothing to wait
    /// for.
    /// </summary>
    Task _sending = Task.CompletedTask;

    /// <summary>Begins to open at once.</summary>
    public WebSocketLink(string url, IReadOnlyDictionary<string, string>? headers = null, double timeOut = 20)
    {
        _socket.Options.KeepAliveInterval = TimeSpan.Zero;
        // Headers must be set before Run starts, as the options can't be changed once connecting
        // has begun.
        foreach (var (name, value) in headers ?? new Dictionary<string, string>()) _socket.Options.SetRequestHeader(name, value);
        _ = Task.Run(() => Run(url, timeOut));
    }

    public bool IsOpen => _socket.State == WebSocketState.Open;

    /// <summary>The line was open, or was to be, and is no more.</summary>
    public bool IsClosed { get; private set; }

    public bool TryTake(out string message) => Take(_messages, out message);

    public bool TryTakeError(out string error) => Take(_errors, out error);

    /// <summary>Sends after all that was sent before; what the line no longer takes is told as an error.</summary>
    public void Send(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // Reading the old tail and storing the new one happen under one lock, or two callers could
        // both follow the same send. A text sent before the line is open is not kept for later:
        // the socket refuses it, and that is told as an error.
        lock (_gate) _sending = SendAfter(_sending, bytes);
    }

    public void Dispose()
    {
        if (_stop.IsCancellationRequested) return;
        _stop.Cancel();
        // Set here as well, so that the owner sees the line closed without waiting for Run to end.
        IsClosed = true;
    }

    async Task SendAfter(Task before, byte[] bytes)
    {
        await before.ConfigureAwait(false);
        try
        {
            await _socket.SendAsync(bytes, WebSocketMessageType.Text, endOfMessage: true, _stop.Token).ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is WebSocketException or InvalidOperationException or OperationCanceledException or IOException)
        {
            Tell(fault);
        }
    }

    async Task Run(string url, double timeOut)
    {
        try
        {
            // Only the opening is timed. The link to _stop lets Dispose break it off too, and once
            // connected the limit is gone.
            using (var limit = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token))
            {
                limit.CancelAfter(TimeSpan.FromSeconds(timeOut));
                await _socket.ConnectAsync(new Uri(url), limit.Token).ConfigureAwait(false);
            }

            await Receive().ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is WebSocketException or OperationCanceledException or UriFormatException or ArgumentException or IOException or InvalidDataException or InvalidOperationException)
        {
            Tell(fault);
        }

        IsClosed = true;
        _socket.Dispose();
    }

    async Task Receive()
    {
        var buffer = new byte[16 * 1024];
        var whole = new MemoryStream();
        while (true)
        {
            var part = await _socket.ReceiveAsync(buffer, _stop.Token).ConfigureAwait(false);
            // A close from the server ends Receive without an error; Run then marks the line as
            // closed.
            if (part.MessageType == WebSocketMessageType.Close) return;
            whole.Write(buffer, 0, part.Count);
            if (whole.Length > LongestMessage) throw new InvalidDataException("a message is too long");
            if (!part.EndOfMessage) continue;
            // Decoded only when whole, since a letter of several bytes may be split between two
            // parts. The stream's buffer can be longer than its content, hence the explicit
            // length.
            var text = Encoding.UTF8.GetString(whole.GetBuffer(), 0, (int)whole.Length);
            lock (_gate) _messages.Enqueue(text);
            // Empties the stream but keeps its memory for the next message.
            whole.SetLength(0);
        }
    }

    void Tell(Exception fault)
    {
        if (_stop.IsCancellationRequested) return;
        // After Dispose nothing gets this far, so a cancellation seen here comes from the time
        // limit of the opening.
        lock (_gate) _errors.Enqueue(fault is OperationCanceledException ? "Request timeout" : fault.Message);
    }

    bool Take(Queue<string> from, out string text)
    {
        // When the queue is empty the answer is false and text is null, whatever its type says.
        lock (_gate) return from.TryDequeue(out text!);
    }
}
