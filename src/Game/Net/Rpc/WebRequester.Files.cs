/// <summary>What no server of the game answers: files, and whatever is asked of others. Who wants the answer listens here.</summary>
public sealed partial class WebRequester
{
    /// <summary>What a transfer brings, and with that who takes it. Packages and their pictures are fetched by loaders of their own.</summary>
    public enum RequestType
    {
        Text,
        AssetBundle,
        Texture2D,
        AssetBundleManifest,
        Byte,
    }

    /// <summary>With what was fetched from elsewhere than the game's servers. Texts go to the requests where nobody listens here.</summary>
    public readonly BytesEvent _OnBytes = new();

    /// <summary>Whether the package that was asked for is on this machine.</summary>
    public readonly BoolEvent _OnCacheLoading = new();

    /// <summary>Whether that version of a package is on this machine. It is known by its hash, wherever it came from.</summary>
    public bool CheckRequestData(string uri, string hash, string bundleName)
    {
        var isHere = World.Assets.Cache.Has(hash);
        Debug.LogFormat("{0} from {1} is {2}", bundleName, uri, isHere ? "here" : "to be fetched");
        _OnCacheLoading.Raise(isHere);
        return isHere;
    }

    /// <summary>Fetches what lies at an address.</summary>
    public bool RequestText(string uri) => ResendRequest(new(uri));

    /// <param name="postForm">What is sent, as a form that was filled in.</param>
    public bool RequestText(
        string uri,
        IReadOnlyDictionary<string, string> postForm,
        IReadOnlyDictionary<string, string>? headers = null
    ) => ResendRequest(Filled(uri, postForm, headers));

    /// <summary>Sends a form that was filled in, for an answer that is no text.</summary>
    public bool RequestByte(
        string uri,
        IReadOnlyDictionary<string, string> postForm,
        IReadOnlyDictionary<string, string>? headers = null
    ) => ResendRequest(Filled(uri, postForm, headers), RequestType.Byte);

    /// <summary>False while something runs that wants to be alone.</summary>
    public bool ResendRequest(HttpRequest www, RequestType type = RequestType.Text)
    {
        if (!IsFree)
            return false;
        Start(www, transfer =>
        {
            if (IsFail(transfer))
                Ask(DoCheckRequestError(transfer), null, () => ResendRequest(www, type));
            else
                Take(type, transfer.Bytes);
        });
        return true;
    }

    static HttpRequest Filled(string uri, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string>? headers) =>
        new(uri)
        {
            Method = "POST",
            Form = form,
            Headers = headers,
        };

    void Take(RequestType type, byte[] bytes)
    {
        if (type == RequestType.Byte || (type == RequestType.Text && _OnBytes.StoredCount > 0))
            _OnBytes.Raise(bytes);
        else if (type == RequestType.Text && Rpc is null)
            Debug.LogErrorFormat("[ERROR] rpc is null, obj Name:{0}", Owner.Name);
        else if (type == RequestType.Text)
            Rpc.RequestBack(bytes);
    }
}
