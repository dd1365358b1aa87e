/// <summary>Pictures from the web by address: each is fetched once, however many show it.</summary>
public static class RemotePictures
{
    const int LargestFile = 8 << 20,
        LongestSide = 4096;

    static readonly SpriteCache Kept = new();
    static readonly Dictionary<string, Fetch> Running = [];

    sealed class Fetch
    {
        public HttpTransfer? Transfer;
        public readonly List<Request> Waiting = [];
    }

    /// <summary>Somebody's wish for a picture; disposing it takes it back, and ends the transfer when nobody else waits.</summary>
    public sealed class Request(string address, Action<Sprite?> done) : IDisposable
    {
        internal Action<Sprite?> Done => done;

        public void Dispose()
        {
            if (!Running.TryGetValue(address, out var fetch) || !fetch.Waiting.Remove(this) || fetch.Waiting.Count > 0)
                return;
            fetch.Transfer?.Dispose();
            Running.Remove(address);
        }
    }

    /// <summary>Whose pictures are here.</summary>
    public static IEnumerable<string> Addresses => Kept.Names;

    public static Sprite? Get(string address) => Kept.Get(address);

    /// <summary>Fetches a picture; null is told where there is none at the address.</summary>
    public static Request Load(string address, Action<Sprite?> done)
    {
        var request = new Request(address, done);
        if (Running.TryGetValue(address, out var running))
        {
            running.Waiting.Add(request);
            return request;
        }

        var fetch = Running[address] = new Fetch { Waiting = { request } };
        if (!IsWebAddress(address))
        {
            World.Current.MainThread.Post(() => End(address, fetch, null));
            return request;
        }

        fetch.Transfer = World.Current.Http.Send(new HttpRequest(address) { LongestReply = LargestFile }, transfer =>
            End(address, fetch, transfer.Error.Length == 0 ? Sprite.Decode(transfer.Bytes, LongestSide) : null)
        );
        return request;
    }

    public static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";

    static void End(string address, Fetch fetch, Sprite? picture)
    {
        if (!RequestDeposit(address, fetch))
            return;
        if (picture is not null)
            Keep(address, picture);
        else
            World.Current.Log.Warning($"There is no picture at {address.Split('?')[0]}, or one that is too large");
        foreach (var request in fetch.Waiting.ToArray())
            request.Done(picture);
    }

    /// <summary>One that came another way meanwhile stays.</summary>
    public static void Keep(string address, Sprite picture) => Kept.GetOrAdd(address, () => picture);

    /// <summary>Another picture lies there now: it is fetched anew.</summary>
    public static void Forget(string address) => Kept.Remove(address);

    /// <summary>Nobody waits for it any more. False where another transfer has taken its place.</summary>
    static bool RequestDeposit(string address, Fetch fetch) => Running.GetValueOrDefault(address) == fetch && Running.Remove(address);
}
