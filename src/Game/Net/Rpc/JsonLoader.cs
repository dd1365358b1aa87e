/// <summary>Fetches one file of a web server; those who listen to its object's <see cref="WebRequester"/> get it.</summary>
public sealed class JsonLoader : Component
{
    /// <summary>The folder's address.</summary>
    public string _WebParameter = "";

    public string _JsonName = "";

    public void Load()
    {
        var uri = RpcRequester.Join(_WebParameter, _JsonName);
        if (!Get<WebRequester>()!.RequestByte(uri)) Debug.LogErrorFormat(" Failed to query Json {0}", uri);
    }
}
