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
    public string Host = "";

    /// <summary>The host of those who work on the game.</summary>
    public string Host2 = "";

    /// <summary>0 for the one that belongs to the scheme.</summary>
    public int Port;
}

/// <summary>Knows where a web server is, and makes addresses on it.</summary>
public class WebParameter
{
    public WebInformation _WebInformation = new();

    /// <summary>The whole address; empty when its parts make none.</summary>
    public string GetUri(string path, string query = "", string userName = "", string password = "")
    {
        try
        {
            return BuildUri(path, query, userName, password);
        }
        catch (UriFormatException)
        {
            return "";
        }
    }

    protected virtual string BuildUri(string path, string query, string userName, string password)
    {
        var isInTheMaking = SharedInformationProxy.IsExist() && SharedInformationProxy.Instance.RpcServerString == "rd";
        var host = isInTheMaking ? _WebInformation.Host2 : _WebInformation.Host;
        if (host.Length == 0 && _WebInformation.Scheme != WebScheme.File)
            throw new UriFormatException("there is no host");
        return new UriBuilder
        {
            Scheme = $"{_WebInformation.Scheme}".ToLowerInvariant(),
            Host = host,
            Port = _WebInformation.Port > 0 ? _WebInformation.Port : -1,
            Path = path,
            Query = query,
            UserName = userName,
            Password = password,
        }
            .Uri
            .AbsoluteUri;
    }
}
