using System.Net.WebSockets;
using System.Text;

namespace Zelk.Engine;

/// <summary>
/// A line of texts to and from a server. It opens and receives by itself; what came in is handed out, in order, when the
/// game asks for it.
/// </summary>
public sealed class WebSocketWrapper : IDisposable
{
    const int LongestMessage = 8 << 20;

    static readonly HttpMessageInvoker Way = new(Connections.NewHandler());

    readonly ClientWebSocket _socket = new();
    readonly double _timeOut;
    readonly CancellationTokenSource _stop = new();
    readonly Lock _gate = new();
    readonly Queue<string> _messages = new();
    readonly Queue<string> _errors = new();
    Task _sending = Task.CompletedTask;
    volatile bool _isConnected,
        _isClosed,
        _isReleased;

    /// <param name="silence">Seconds for which a server may leave unanswered whether it is still there.</param>
    public WebSocketWrapper(string url, IReadOnlyDictionary<string, string>? headers = null, double timeOut = 20, double silence = 15)
    {
        // Without an answer to these a line that was cut without a word would look open for many minutes.
        _socket.Options.KeepAliveInterval = TimeSpan.FromSeconds(15);
        _socket.Options.KeepAliveTimeout = TimeSpan.FromSeconds(silence);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            _socket.Options.SetRequestHeader(name, value);
        (Url, _timeOut) = (url, timeOut);
    }

    public string Url { get; }

    /// <summary>The socket calls itself open a moment before it takes messages.</summary>
    public bool IsConnected => !_isReleased && _isConnected && _socket.State == WebSocketState.Open;

    /// <summary>The line was open, or was to be, and is no more.</summary>
    public bool IsClosed => _isClosed || _isReleased;

    public bool TryTake(out string message) => Take(_messages, out message);

    public bool TryTakeError(out string error) => Take(_errors, out error);

    /// <summary>Begins to open the line.</summary>
    public void Connect() => Task.Run(Run);

    /// <summary>Sends after all that was sent before; what the line no longer takes is told as an error.</summary>
    public void Send(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        lock (_gate)
            _sending = After(_sending, () => _socket.SendAsync(bytes, WebSocketMessageType.Text, endOfMessage: true, _stop.Token));
    }

    /// <summary>Takes leave of the server after all that was sent before. Nothing is told any more.</summary>
    public void Close()
    {
        if (_isReleased)
            return;
        var wasOpen = IsConnected;
        _isReleased = true;
        if (!wasOpen)
        {
            _stop.Cancel();
            return;
        }

        // A server that doesn't answer the farewell is not waited for.
        _stop.CancelAfter(TimeSpan.FromSeconds(2));
        lock (_gate)
            _sending = After(_sending, SayFarewell);
    }

    void IDisposable.Dispose() => Close();

    async Task Run()
    {
        try
        {
            using (var limit = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token))
            {
                limit.CancelAfter(TimeSpan.FromSeconds(_timeOut));
                await _socket.ConnectAsync(new Uri(Url), Way, limit.Token).ConfigureAwait(false);
            }

            _isConnected = true;

            await Receive().ConfigureAwait(false);
        }
        catch (Exception fault)
        {
            Tell(fault);
        }

        _isClosed = true;
        _socket.Dispose();
    }

    async Task Receive()
    {
        var buffer = new byte[16 * 1024];
        var whole = new MemoryStream();
        while (true)
        {
            var part = await _socket.ReceiveAsync(buffer, _stop.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                if (!_isReleased)
                    await SayFarewell().ConfigureAwait(false);
                return;
            }

            whole.Write(buffer, 0, part.Count);
            if (whole.Length > LongestMessage)
                throw new InvalidDataException("A message is too long");
            if (!part.EndOfMessage)
                continue;
            var text = Encoding.UTF8.GetString(whole.GetBuffer(), 0, (int)whole.Length);
            lock (_gate)
                _messages.Enqueue(text);
            whole.SetLength(0);
        }
    }

    async Task After(Task before, Func<Task> next)
    {
        await before.ConfigureAwait(false);
        try
        {
            await next().ConfigureAwait(false);
        }
        catch (Exception fault)
        {
            Tell(fault);
        }
    }

    Task SayFarewell() => _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _stop.Token);

    void Tell(Exception fault)
    {
        if (_isReleased)
            return;
        lock (_gate)
            _errors.Enqueue(Connections.TextOf(fault));
    }

    bool Take(Queue<string> from, out string text)
    {
        lock (_gate)
            return from.TryDequeue(out text!);
    }
}
