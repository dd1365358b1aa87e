namespace Zelk.Engine;

/// <summary>Every package of a server: its hash and size, the assets in it, and the packages that it needs.</summary>
public sealed class AssetBundleManifest
{
    /// <summary>The asset that holds it, in a package of its own.</summary>
    public const string Asset = "AssetBundleManifest";

    readonly record struct Package(string Hash, long Size, string[] Needs, string[] Assets);

    readonly Dictionary<string, Package> _packages = [];
    readonly Dictionary<string, string> _packageOf = [];

    /// <summary>The addresses of all assets.</summary>
    public IReadOnlyCollection<string> Keys => _packageOf.Keys;

    public string[] GetAllAssetBundles() => [.. _packages.Keys];

    /// <summary>Empty for a package that there is not.</summary>
    public string GetAssetBundleHash(string name) => _packages.GetValueOrDefault(name).Hash ?? "";

    public long GetSize(string name) => _packages.GetValueOrDefault(name).Size;

    /// <summary>The package with the asset of that address, or the one of that name.</summary>
    public string? FindPackage(string key) => _packageOf.GetValueOrDefault(key) ?? (_packages.ContainsKey(key) ? key : null);

    /// <summary>What the package needs, and what that needs in turn, each once.</summary>
    public string[] GetAllDependencies(string name)
    {
        List<string> all = [name];
        for (var i = 0; i < all.Count; i++)
            all.AddRange((_packages.GetValueOrDefault(all[i]).Needs ?? []).Except(all).ToArray());
        return [.. all.Skip(1)];
    }

    /// <summary>Rows without a proper hash are left out.</summary>
    public static AssetBundleManifest Read(Dictionary<string, object?> rows)
    {
        var manifest = new AssetBundleManifest();
        foreach (var (name, value) in rows)
        {
            if (
                value is not Dictionary<string, object?> row
                || row.GetValueOrDefault("hash") is not string hash
                || !PackageCache.IsHash(hash)
            )
                continue;
            var package = new Package(hash, row.GetValueOrDefault("size") as long? ?? 0, Texts(row, "needs"), Texts(row, "assets"));
            manifest._packages[name] = package;
            foreach (var asset in package.Assets)
                manifest._packageOf.TryAdd(asset, name);
        }

        return manifest;
    }

    static string[] Texts(Dictionary<string, object?> row, string key) =>
        row.GetValueOrDefault(key) is List<object?> list ? [.. list.OfType<string>()] : [];
}
