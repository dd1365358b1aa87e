using System.Net.NetworkInformation;

namespace Zelk.Engine;

/// <summary>The way to web servers.</summary>
public sealed class Http(MainThread main, LogStream log) : IDisposable
{
    readonly Lock _gate = new();
    HttpClient _client = NewClient();
    bool _asksThisMachine;

    /// <summary>Says whether there is a network, in place of the system.</summary>
    public bool? Reachable { get; set; }

    /// <summary>
    /// How many times longer than in play an open line may be silent, and a new one take to open. A trial's server shares its machine
    /// with many others, and its answers may come late without any fault of the line.
    /// </summary>
    public double LineSlack { get; set; } = 1;

    /// <summary>Whether there is any network; who plays against a server on this machine needs none.</summary>
    public bool IsReachable => Reachable ?? (_asksThisMachine || NetworkInterface.GetIsNetworkAvailable());

    /// <summary>Starts a request; the end is told on the game's thread in a later frame.</summary>
    public HttpTransfer Send(HttpRequest request, Action<HttpTransfer> done)
    {
        _asksThisMachine |= Uri.TryCreate(request.Url, UriKind.Absolute, out var address) && address.IsLoopback;
        var transfer = new HttpTransfer(request);
        main.Expect();
        _ = Task.Run(() => transfer.Run(this, main, ended =>
            {
                if (ended.Error.Length > 0)
                    log.Warning($"{NameOf(address)} failed: {ended.Error}");
                done(ended);
            }));
        return transfer;
    }

    public void Dispose() => _client.Dispose();

    internal HttpClient Client
    {
        get
        {
            lock (_gate)
                return _client;
        }
    }

    /// <summary>Where one connection has died without a sign, those that were open beside it have as well: none is used again.</summary>
    internal HttpClient Renew(HttpClient silent)
    {
        lock (_gate)
            return silent == _client ? _client = NewClient() : _client;
    }

    static HttpClient NewClient() => new(Connections.NewHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>What an address asks for, and who asks, is nobody's business.</summary>
    static string NameOf(Uri? address) =>
        address is null ? "What is no address" : $"{address.Scheme}://{address.Authority}{address.AbsolutePath}";
}
