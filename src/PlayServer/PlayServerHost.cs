/*
 * Hosts the play server inside another program: a Kestrel web server on the loopback address that
 * hands each request to a Door on the House. Start is the only way in; it prepares the packages,
 * builds the host, starts listening and then tells the House its address. The public properties
 * mostly pass through to the House, which holds the state. Dispose ends sockets, web server and
 * House in that order.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Zelk.PlayServer;

/// <summary>A whole casino for one machine. Nobody outside it can reach it.</summary>
public sealed class PlayServerHost : IDisposable
{
    /// <summary>
    /// 8 &lt;&lt; 20 is 8,388,608 bytes, or 8 MiB. Kestrel rejects a longer request body.
    /// </summary>
    const int LongestBody = 8 << 20;

    readonly House _house;
    readonly WebApplication _web;

    PlayServerHost(PlayServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel =>
            {
                kestrel.Listen(IPAddress.Loopback, options.Port);
                kestrel.AddServerHeader = false;
                kestrel.Limits.MaxRequestBodySize = LongestBody;
            });
        // Has to be registered before Build. It stands in for the console lifetime, which would
        // react to Ctrl+C and stop the server on its own.
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        _web = builder.Build();
        _house = new House(options);
        // Must come before Run, which ends the pipeline; otherwise the Door could not accept
        // WebSocket requests.
        _web.UseWebSockets();
        _web.Run(new Door(_house).Open);
    }

    /// <summary>For tests of what no call reaches yet.</summary>
    internal House House => _house;

    /// <summary>The list of servers that a game begins with.</summary>
    public string GateUrl => _house.Address + Lists.GatePath;

    /// <summary>Tells a game its own address and country.</summary>
    public string CountryUrl => _house.Address + Lists.CountryPath;

    public GateSettings Gate
    {
        get => _house.Gate;
        set => _house.Gate = value;
    }

    public string? Wish
    {
        get => _house.Wish;
        set => _house.Wish = value;
    }

    public int Granted => _house.Granted;

    public ServerClock Clock => _house.Clock;

    public Outbox Outbox => _house.Outbox;

    public Faults Faults => _house.Faults;

    /// <summary>
    /// GateUrl and CountryUrl are usable only once this has finished, because both are put together
    /// from the House's address.
    /// </summary>
    public static async Task<PlayServerHost> Start(PlayServerOptions options)
    {
        Packages.PackAhead(options.DataFolder);
        var host = new PlayServerHost(options);
        try
        {
            await host._web.StartAsync();
        }
        catch
        {
            // A failed start, for instance on a port already in use, would otherwise leave the web
            // application and the House undisposed, as the caller never gets the host.
            host.Dispose();
            throw;
        }

        // Asked of the running server and not built from the options: with port 0 the system picks
        // a free port, known only after the start.
        host._house.Address = host._web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        return host;
    }

    public void Dispose()
    {
        _house.Sockets.Dispose();
        // The token is already cancelled, so the server does not wait for open requests to finish.
        // The House goes last, since requests work on it.
        _web.StopAsync(new CancellationToken(canceled: true)).GetAwaiter().GetResult();
        ((IDisposable)_web).Dispose();
        _house.Dispose();
    }

    /// <summary>The program around the server decides when it ends; signals are none of the server's business.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        /// <summary>
        /// Completes at once, so that StartAsync goes straight on to start the server.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
