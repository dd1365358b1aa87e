using System.Collections.Concurrent;
using System.Diagnostics;

namespace Zelk.Engine;

/// <summary>
/// Pictures, texts and the like by address. Catalogs say which package of a server has one; it is fetched once and kept on the disk.
/// What no server has, and what does not come whole, is what the program has brought itself.
/// </summary>
/// <param name="folder">Where packages are kept; empty to keep none.</param>
public sealed class AssetPackages(string folder, Http http, MainThread main, LogStream log)
{
    /// <summary>Says which catalogs there are, with the hash and size of each.</summary>
    const string List = "catalogs";

    const int LongestList = 1 << 16,
        Tries = 3;

    sealed record OpenPackage(string Hash, AssetBundle Bundle);

    sealed record Catalog(PackagePlace Place, AssetBundleManifest Manifest);

    readonly Lock _gate = new();
    readonly Dictionary<string, (PackageFetch Fetch, Task<byte[]> Work)> _running = [];

    readonly ConcurrentDictionary<string, Func<object?>> _own = [];

    /// <summary>While somebody holds an asset, others get the same one.</summary>
    readonly ConcurrentDictionary<(string Hash, string Address, Type Kind), WeakReference<object>> _held = [];

    /// <summary>Many pictures are taken out of one package one after the other: it is read and checked once for all of them.</summary>
    volatile OpenPackage? _latest;

    volatile Catalog[] _catalogs = [];
    volatile PackagePlace[] _newest = [];
    volatile string _root = "";
    volatile int _edition;
    int _failures;

    public AssetKinds Kinds { get; } = new();

    public PackageCache Cache { get; } = new(folder, log);

    /// <summary>How long a scene that is being prepared waits for a server that says nothing.</summary>
    public TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>Another one whenever the server's assets are not the same any more.</summary>
    public int Edition => _edition;

    /// <summary>The program's own asset for an address. A server's goes before it.</summary>
    public void Bring(string address, Func<object?> make) => _own[address] = make;

    /// <param name="root">The address before the names of packages; empty for a game without such a server.</param>
    public void Initialize(string root) => _root = root;

    /// <summary>Something did not come, and the player has been told. He waits for nothing any more.</summary>
    public bool HasFailed => Volatile.Read(ref _failures) > 0;

    /// <summary>True once: a player is told that something did not come, and from then on goes on without it.</summary>
    public bool TellsFailure() => Interlocked.Increment(ref _failures) == 1;

    /// <summary>
    /// Asks which catalogs are newer than this machine's. Those that it has are in force from then on, also where nobody answers.
    /// </summary>
    public AssetHandle<string[]> CheckForCatalogUpdates() =>
        Begin<string[]>(async _ =>
        {
            var (answer, former) = (await AskForCatalogs(_root).ConfigureAwait(false), _catalogs);
            if ((answer ?? (former.Length == 0 ? PlacesIn(Cache.List, _root) : null)) is not { } newest)
                return [];
            var catalogs = newest
                .Select(place =>
                    Array.Find(former, one => one.Place.Hash == place.Hash)
                    ?? (Cache.Read(place.Hash) is { } bytes ? Open(place, bytes) : null)
                    ?? Array.Find(former, one => one.Place.Name == place.Name)
                )
                .OfType<Catalog>()
                .ToArray();
            PutInForce(catalogs);
            _newest = answer ?? [];
            return [.. Missing(_newest, catalogs).Select(static place => place.Name)];
        });

    /// <param name="ids">Null for all that are newer.</param>
    public AssetHandle<AssetBundleManifest[]> UpdateCatalogs(IReadOnlyCollection<string>? ids = null)
    {
        var former = _catalogs;
        var wanted = Missing(_newest, former).Where(place => ids?.Contains(place.Name) != false).ToArray();
        var update = Begin<AssetBundleManifest[]>(async handle =>
        {
            var bytes = await Task.WhenAll(wanted.Select(place => Whole(place, handle))).ConfigureAwait(false);
            Catalog[] fresh = [.. wanted.Zip(bytes, Open)];
            PutInForce([.. fresh, .. former.ExceptBy(wanted.Select(static place => place.Name), static catalog => catalog.Place.Name)]);
            Cache.KeepOnly(
                _catalogs
                    .SelectMany(static one =>
                        one.Manifest.GetAllAssetBundles().Select(one.Manifest.GetAssetBundleHash).Append(one.Place.Hash)
                    )
                    .ToHashSet()
            );
            return [.. fresh.Select(static catalog => catalog.Manifest)];
        });
        update.Announced = wanted.Sum(static place => place.Size);
        return update;
    }

    /// <summary>How many bytes have yet to come for all that the assets of these addresses need.</summary>
    public AssetHandle<long> GetDownloadSize(IReadOnlyCollection<string> keys) =>
        Begin<long>(_ => Task.FromResult(PlacesOf(keys).Where(place => !Cache.Has(place.Hash)).Sum(static place => place.Size)));

    /// <summary>Fetches what the assets of these addresses need; packages can be named, too.</summary>
    public AssetHandle<bool> DownloadDependencies(IReadOnlyCollection<string> keys) => Begin<bool>(handle => Fetch(keys, handle));

    /// <summary>Fetches what these addresses need for a scene that is being prepared.</summary>
    /// <exception cref="IOException">Something did not come whole, or nothing comes any more.</exception>
    public void DownloadDependencies(IReadOnlyCollection<string> keys, Preparation preparation)
    {
        var handle = new AssetHandle<bool>();
        var work = Fetch(keys, handle);
        var silence = Stopwatch.StartNew();
        while (!work.IsCompleted)
        {
            if (handle.LoadedBytes != preparation.LoadedBytes)
                silence.Restart();
            else if (silence.Elapsed > LongestSilence)
                throw new IOException($"Nothing comes of '{string.Join("', '", keys)}'");
            (preparation.TotalBytes, preparation.LoadedBytes) = (handle.TotalBytes, handle.LoadedBytes);
            preparation.Progress = handle.PercentComplete;
            Task.WhenAny(work, Task.Delay(20)).Wait();
        }

        work.GetAwaiter().GetResult();
    }

    /// <summary>Done at once where nothing has to be fetched or read.</summary>
    public AssetHandle<T> Load<T>(string address)
        where T : class
    {
        if (Find(address) is not { } place)
            return Ended(Own<T>(address));
        var key = (place.Hash, address, typeof(T));
        if (_held.GetValueOrDefault(key)?.TryGetTarget(out var held) == true)
            return Ended((T)held);
        return Begin<T>(
            async handle =>
            {
                var bundle = await Opened(place, handle, _own.ContainsKey(address)).ConfigureAwait(false);
                var asset = bundle.Load<T>(address)
                    ?? throw new InvalidDataException($"'{address}' in '{place.Name}' is no {typeof(T).Name}");
                _held[key] = new WeakReference<object>(asset);
                return asset;
            },
            () => Own<T>(address)
        );
    }

    /// <summary>A whole package by its name.</summary>
    public AssetHandle<AssetBundle> LoadBundle(string name) =>
        Begin<AssetBundle>(async handle =>
        {
            var place = Find(name) ?? throw new KeyNotFoundException($"There is no package '{name}'");
            return new AssetBundle(name, await Whole(place, handle).ConfigureAwait(false), Kinds);
        });

    static IEnumerable<PackagePlace> Missing(PackagePlace[] newest, Catalog[] known) =>
        newest.ExceptBy(known.Select(static catalog => catalog.Place.Hash), static place => place.Hash);

    void PutInForce(Catalog[] catalogs)
    {
        if (!catalogs.SequenceEqual(_catalogs))
            _edition++;
        _catalogs = catalogs;
    }

    async Task<bool> Fetch(IReadOnlyCollection<string> keys, AssetHandle handle)
    {
        await Task.WhenAll(PlacesOf(keys).Where(place => !Cache.Has(place.Hash)).Select(place => Whole(place, handle)))
            .ConfigureAwait(false);
        return true;
    }

    /// <summary>Null when nobody says, so that all stays as it is.</summary>
    async Task<PackagePlace[]?> AskForCatalogs(string root)
    {
        for (var tries = 1; ; tries++)
        {
            var (status, bytes, kind) = await PackageFetch.Ask(http, root + List, LongestList).ConfigureAwait(false);
            if (status is 0 or >= 500)
                return null;
            if (status != 200)
                return [];
            if (PlacesIn(bytes, root) is { } places)
            {
                if (!bytes.AsSpan().SequenceEqual(Cache.List))
                    Cache.List = bytes;
                return places;
            }

            // Some servers answer whatever they do not know with a page for browsers, or the like.
            if (!kind.Contains("json", StringComparison.Ordinal))
                return [];
            if (tries == Tries)
                throw new InvalidDataException("The list of catalogs can't be read");
        }
    }

    /// <summary>Null for what is no list.</summary>
    static PackagePlace[]? PlacesIn(byte[] bytes, string root)
    {
        if (!JsonText.TryRead(bytes, out var value) || value is not Dictionary<string, object?> rows)
            return null;
        var list = AssetBundleManifest.Read(rows);
        return [.. list.GetAllAssetBundles().Select(name => PlaceOf(root, list, name))];
    }

    Catalog Open(PackagePlace place, byte[] bytes) =>
        new(
            place,
            AssetBundleManifest.Read(
                new AssetBundle(place.Name, bytes, Kinds).Load<Dictionary<string, object?>>(AssetBundleManifest.Asset)
                    ?? throw new InvalidDataException($"'{place.Name}' is no catalog")
            )
        );

    PackagePlace? Find(string key)
    {
        foreach (var (place, manifest) in _catalogs)
        {
            if (place.Name == key)
                return place;
            if (manifest.FindPackage(key) is { } name)
                return PlaceOf(_root, manifest, name);
        }

        return null;
    }

    PackagePlace[] PlacesOf(IReadOnlyCollection<string> keys) =>
        [
            .. _catalogs
                .SelectMany(catalog =>
                    keys.Select(catalog.Manifest.FindPackage)
                        .OfType<string>()
                        .SelectMany(name => catalog.Manifest.GetAllDependencies(name).Append(name))
                        .Select(name => PlaceOf(_root, catalog.Manifest, name))
                )
                .Where(static place => place.Hash.Length > 0)
                .Distinct(),
        ];

    static PackagePlace PlaceOf(string root, AssetBundleManifest manifest, string name) =>
        new(name, root + name, manifest.GetAssetBundleHash(name), manifest.GetSize(name));

    /// <param name="isSpare">The program has something in its place, and waits only as long as anything comes.</param>
    async Task<AssetBundle> Opened(PackagePlace place, AssetHandle handle, bool isSpare)
    {
        if (_latest is { } latest && latest.Hash == place.Hash)
            return latest.Bundle;
        var (whole, heard) = (Whole(place, handle), -1L);
        while (isSpare && !whole.IsCompleted)
        {
            if (heard == handle.LoadedBytes)
                throw new IOException($"Nothing comes of '{place.Name}'");
            heard = handle.LoadedBytes;
            await Task.WhenAny(whole, Task.Delay(LongestSilence)).ConfigureAwait(false);
        }

        var bundle = new AssetBundle(place.Name, await whole.ConfigureAwait(false), Kinds);
        _latest = new(place.Hash, bundle);
        return bundle;
    }

    /// <summary>The package's bytes, from the disk or from the server. Whoever asks while it is on its way waits for the same one.</summary>
    async Task<byte[]> Whole(PackagePlace place, AssetHandle handle)
    {
        if (Cache.Read(place.Hash) is { } kept)
            return kept;
        (PackageFetch Fetch, Task<byte[]> Work) running;
        lock (_gate)
            if (!_running.TryGetValue(place.Hash, out running))
            {
                var fetch = new PackageFetch(place, Cache, http);
                _running[place.Hash] = running = (fetch, Task.Run(fetch.Run));
            }

        handle.Follow(running.Fetch);
        try
        {
            return await running.Work.ConfigureAwait(false);
        }
        finally
        {
            lock (_gate)
                _running.Remove(place.Hash);
        }
    }

    T? Own<T>(string address)
        where T : class => _own.TryGetValue(address, out var make) ? make() as T : null;

    static AssetHandle<T> Ended<T>(T? asset)
        where T : class
    {
        var handle = new AssetHandle<T>();
        handle.End(asset is null ? AssetStatus.Failed : AssetStatus.Succeeded, asset);
        return handle;
    }

    /// <summary>Works beside the game; the end is told on its thread in a later frame.</summary>
    AssetHandle<T> Begin<T>(Func<AssetHandle<T>, Task<T>> work, Func<T?>? otherwise = null)
    {
        var handle = new AssetHandle<T>();
        main.Expect();
        _ = Task.Run(async () =>
        {
            try
            {
                var result = await work(handle).ConfigureAwait(false);
                main.Post(() => handle.End(AssetStatus.Succeeded, result));
            }
            catch (Exception fault)
            {
                // Whatever it was: somebody waits for the end of this.
                log.Warning(fault.Message);
                main.Post(() =>
                {
                    if (otherwise is not null && otherwise() is { } own)
                        handle.End(AssetStatus.Succeeded, own);
                    else
                        handle.End(AssetStatus.Failed, default);
                });
            }
            finally
            {
                main.Arrive();
            }
        });
        return handle;
    }
}
