using System.Net;
using System.Net.WebSockets;
using System.Security.Authentication;

namespace Zelk.Engine;

/// <summary>How every connection is made, and what is said of one that fails.</summary>
static class Connections
{
    public const string Unresolved = "Cannot resolve destination host",
        Unconnected = "Cannot connect to destination host";

    public static SocketsHttpHandler NewHandler() =>
        new()
        {
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            ConnectTimeout = TimeSpan.FromSeconds(20),
            AutomaticDecompression = DecompressionMethods.All,
            UseCookies = false,
            Proxy = new OutwardProxy(HttpClient.DefaultProxy),
            SslOptions =
            {
                EnabledSslProtocols = SslProtocols.Tls12 | SslProtocols.Tls13,
                RemoteCertificateValidationCallback = WebRequestCert.ValidateCertificate,
            },
        };

    /// <summary>
    /// The same on every system. A server that is away for a moment must read differently from one that can't be trusted:
    /// the game tries the first again and gives up on the second.
    /// </summary>
    public static string TextOf(Exception fault) =>
        fault switch
        {
            OperationCanceledException => HttpTransfer.TimedOut,
            UriFormatException => "URL is Malformatted",
            NotSupportedException => "Specified Transport Protocol is Unsupported",
            AuthenticationException => "Failure to authenticate SSL certificate of remote host",
            HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => Unresolved,
            HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } => Unconnected,
            HttpRequestException { InnerException: AuthenticationException refused } => TextOf(refused),
            WebSocketException { InnerException: { } cause } => TextOf(cause),
            WebSocketException { WebSocketErrorCode: WebSocketError.NotAWebSocket } => fault.Message,
            HttpRequestException or WebSocketException or IOException or ObjectDisposedException => "Connection lost",
            _ => fault.Message,
        };

    /// <summary>The system's proxy, but for servers on this machine, which it can't reach.</summary>
    sealed class OutwardProxy(IWebProxy system) : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => system.Credentials;
            set => system.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : system.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
    }
}
