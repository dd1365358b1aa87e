/// <summary>Fetches one file of a web server; those who listen to its object's <see cref="WebRequester"/> get it.</summary>
public sealed class JsonLoader : Component
{
    public WebParameter _WebParameter = new();

    /// <summary>The file's path on the server.</summary>
    public string _JsonName = "";

    public void Load()
    {
        var uri = _WebParameter.GetUri(_JsonName);
        if (uri.Length == 0 || !Get<WebRequester>()!.RequestText(uri))
            Debug.LogErrorFormat(" Failed to query Json {0}", uri);
    }
}
