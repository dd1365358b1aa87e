/// <summary>Fetches a file of values; the requester on its object tells what is in it.</summary>
public sealed class JsonLoader : Component
{
    public required WebParameter _WebParameter { get; init; }

    /// <summary>The file's path on the server.</summary>
    public string _JsonName = "";

    public void Load()
    {
        var uri = _WebParameter.GetUri(_JsonName);
        if (!Get<WebRequester>()!.RequestText(uri))
            Debug.LogErrorFormat(" Failed to query Json {0}", uri);
    }
}
