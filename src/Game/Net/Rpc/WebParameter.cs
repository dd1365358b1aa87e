/// <summary>The way in which a web server is spoken to, or a file read.</summary>
public enum WebScheme
{
    Http,
    Https,
    Ws,
    Wss,
    File,
    FilePath,
}

public sealed class WebInformation
{
    public WebScheme Scheme = WebScheme.Https;

    /// <summary>For players. Folders may follow it.</summary>
    public string Host = "";

    /// <summary>For those who work on the game.</summary>
    public string Host2 = "";

    /// <summary>0 for the one that belongs to the scheme.</summary>
    public int Port;
}

/// <summary>Knows where a web server is, and makes addresses on it.</summary>
public class WebParameter
{
    public WebInformation _WebInformation = new();

    /// <summary>The whole address; empty when its parts make none.</summary>
    public string GetUri(string path, string query = "", string userName = "", string password = "") =>
        Try(() => BuildUri(path, query, userName, password));

    public string GetUriBase(string path, string query = "", string userName = "", string password = "") =>
        Try(() => BuildUriBase(path, query, userName, password));

    protected virtual string BuildUri(string path, string query, string userName, string password) =>
        Build(
            AssetBundleUrl.Bundle switch
            {
                "rd" => _WebInformation.Host2,
                "prod" => _WebInformation.Host,
                _ => "",
            },
            path,
            query,
            userName,
            password
        );

    protected virtual string BuildUriBase(string path, string query, string userName, string password) => "";

    /// <param name="place">The host, with the folders that follow it; empty for this machine.</param>
    protected string Build(string place, string path, string query, string userName, string password)
    {
        var (host, folders) = place.Split('/', 2) is [var name, var rest] ? (name, $"{rest}/") : (place, "");
        return new UriBuilder
        {
            Scheme = $"{_WebInformation.Scheme}".ToLowerInvariant(),
            Host = host.Length > 0 ? host : "localhost",
            Port = _WebInformation.Port > 0 ? _WebInformation.Port : -1,
            Path = folders + path,
            Query = query,
            UserName = userName,
            Password = password,
        }
            .Uri
            .AbsoluteUri;
    }

    static string Try(Func<string> build)
    {
        try
        {
            return build();
        }
        catch (Exception fault) when (fault is UriFormatException or ArgumentException)
        {
            Debug.Log(fault.Message);
            return "";
        }
    }
}
