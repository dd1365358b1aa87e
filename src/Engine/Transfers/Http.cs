using System.Net.NetworkInformation;

namespace Zelk.Engine;

/// <summary>The way to web servers.</summary>
public sealed class Http(MainThread main, LogStream log) : IDisposable
{
    readonly HttpClient _client = new(Connections.NewHandler()) { Timeout = Timeout.InfiniteTimeSpan };
    bool _asksThisMachine;

    /// <summary>Says whether there is a network, in place of the system.</summary>
    public bool? Reachable { get; set; }

    /// <summary>Whether there is any network; who plays against a server on this machine needs none.</summary>
    public bool IsReachable => Reachable ?? (_asksThisMachine || NetworkInterface.GetIsNetworkAvailable());

    /// <summary>Starts a request; the end is told on the game's thread in a later frame.</summary>
    public HttpTransfer Send(HttpRequest request, Action<HttpTransfer> done)
    {
        _asksThisMachine |= Uri.TryCreate(request.Url, UriKind.Absolute, out var address) && address.IsLoopback;
        var transfer = new HttpTransfer(request);
        main.Expect();
        _ = Task.Run(() => transfer.Run(_client, main, ended =>
            {
                if (ended.Error.Length > 0)
                    log.Warning($"{NameOf(address)} failed: {ended.Error}");
                done(ended);
            }));
        return transfer;
    }

    public void Dispose() => _client.Dispose();

    /// <summary>What an address asks for, and who asks, is nobody's business.</summary>
    static string NameOf(Uri? address) =>
        address is null ? "What is no address" : $"{address.Scheme}://{address.Authority}{address.AbsolutePath}";
}
