using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>
/// Learns the player's country and address. Without an answer he is where he was last time, and on a first evening as if in Taiwan.
/// </summary>
public sealed class CheckCountryCode : Component
{
    public static class IPManager
    {
        /// <summary>This machine's address at home; empty where it has none of the older kind.</summary>
        public static string GetLocalIPAddress()
        {
            try
            {
                var own = Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork);
                return own is [var first, ..] ? first.ToString() : "";
            }
            catch (SocketException)
            {
                return "";
            }
        }
    }

    const string Fallback = "TW";
    const double Patience = 5;

    public string countrycodeUrl = Servers.CountryUrl;
    public readonly SceneEvent _OnCheckCountry = new();

    HttpTransfer? _transfer;

    public void GetUserCountryCode()
    {
        _transfer?.Dispose();
        _transfer = World.Http.Send(new HttpRequest(countrycodeUrl) { TimeOut = Patience, LongestReply = 64 << 10 }, Take);
    }

    protected override void Destroyed() => _transfer?.Dispose();

    void Take(HttpTransfer transfer)
    {
        var system = SystemProxy.Instance;
        if (
            !transfer.IsConnectionError
            && JsonText.TryRead(Encoding.UTF8.GetString(transfer.Bytes), out var value)
            && value is Dictionary<string, object?> reply
        )
        {
            var country = reply.Text("country");
            if (country.Length > 0)
                system.CountryCodeBackup = country;
            if (country.Length > 0 && system.CountryCode.Length == 0)
                system.CountryCode = country;
            if (reply.ContainsKey("ip"))
                system.IpAddr = reply.Text("ip");
        }
        else
        {
            Debug.LogError("[Error] Get countryCode connect error !!");
            system.IpAddr = "";
            if (system.CountryCodeBackup.Length == 0)
                system.CountryCodeBackup = system.CountryCode.Length > 0 ? system.CountryCode : Fallback;
            if (system.CountryCode.Length == 0)
                system.CountryCode = system.CountryCodeBackup;
        }

        _OnCheckCountry.Raise();
    }
}

/// <summary>Knows who would tell the player's newer kind of address. Nothing in the game needs that one, so nobody is asked.</summary>
public sealed class CheckIP : Component
{
    public string countrycodeUrl = "";

    public void GetUserIP() { }
}
