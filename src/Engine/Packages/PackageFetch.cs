namespace Zelk.Engine;

/// <summary>A package that has to come: under which name, where from, and how it is known when it is whole.</summary>
readonly record struct PackagePlace(string Name, string Address, string Hash, long Size);

/// <summary>One package on its way, however many wait for it.</summary>
sealed class PackageFetch(PackagePlace place, PackageCache cache, Http http)
{
    const int Tries = 3,
        LongestPackage = 64 << 20;

    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);

    volatile HttpTransfer? _transfer;

    public long Size => place.Size;

    public long Received => Math.Min(_transfer?.Received ?? 0, place.Size);

    /// <exception cref="IOException">It did not come whole, however often it was asked for.</exception>
    public async Task<byte[]> Run()
    {
        for (var tries = 1; ; tries++)
        {
            var (status, bytes, _) = await Ask(http, place.Address, LongestPackage, transfer => _transfer = transfer).ConfigureAwait(false);
            if (status == 200 && PackageCache.HashOf(bytes) == place.Hash)
            {
                cache.Keep(place.Hash, bytes);
                return bytes;
            }

            if (status == 404 || tries == Tries)
                throw new IOException($"The package '{place.Name}' did not come {(status == 200 ? "whole" : $"(HTTP {status})")}");
            await Task.Delay(Pause * tries).ConfigureAwait(false);
        }
    }

    /// <summary>Status 0 where nobody answers. What lies on this machine is read from it.</summary>
    public static async Task<(int Status, byte[] Bytes, string Kind)> Ask(
        Http http,
        string address,
        int longest,
        Action<HttpTransfer>? begun = null
    )
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var place))
            return (404, [], "");
        if (place.IsFile)
            return File.Exists(place.LocalPath)
                ? (200, await File.ReadAllBytesAsync(place.LocalPath).ConfigureAwait(false), "")
                : (404, [], "");
        var answer = new TaskCompletionSource<HttpTransfer>(TaskCreationOptions.RunContinuationsAsynchronously);
        var transfer = http.Send(new HttpRequest(address) { Patience = 5, LongestReply = longest }, answer.SetResult);
        begun?.Invoke(transfer);
        await answer.Task.ConfigureAwait(false);
        return (transfer.Status, transfer.Bytes, transfer.ReplyHeaders.GetValueOrDefault("Content-Type") ?? "");
    }
}
