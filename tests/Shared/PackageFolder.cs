/*
 * Builds zip packages in a folder, with the manifest and catalog that let a game load them through
 * a file address. Each Put writes the package, then the manifest of all packages so far, then the
 * catalog; Update makes a running stage fetch the outcome.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Zelk.Engine.Tests;

/// <summary>A server's packages, made by hand in a folder.</summary>
sealed class PackageFolder(string? folder = null)
{
    /// <summary>
    /// Kept across calls, since every Put writes the whole manifest again.
    /// </summary>
    readonly Dictionary<string, object> _rows = [];

    public string Folder { get; } = Directory.CreateDirectory(folder ?? Directory.CreateTempSubdirectory("packages").FullName).FullName;

    /// <summary>
    /// The closing slash makes names resolve inside the folder, not beside it.
    /// </summary>
    public string Root => new Uri(Folder).AbsoluteUri + "/";

    public string HashOf(string package) => PackageCache.HashOf(File.ReadAllBytes(Path.Combine(Folder, package)));

    /// <summary>A package with these assets; a former one of that name is gone.</summary>
    public PackageFolder Put(string name, string needs, params (string Name, string Text)[] assets) =>
        Put(name, needs, [.. assets.Select(static asset => (asset.Name, Encoding.UTF8.GetBytes(asset.Text)))]);

    public PackageFolder Put(string name, string needs, params (string Name, byte[] Bytes)[] assets)
    {
        // The order matters: hash and size are read from the finished file, and the catalog needs
        // the hash of the finished manifest.
        Pack(name, assets);
        _rows[name] = new
        {
            hash = HashOf(name),
            size = new FileInfo(Path.Combine(Folder, name)).Length,
            needs = needs.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            assets = assets.Select(static asset => asset.Name),
        };
        Pack("manifest", (AssetBundleManifest.Asset, JsonSerializer.SerializeToUtf8Bytes(_rows)));
        File.WriteAllText(
            Path.Combine(Folder, "catalogs"),
            JsonSerializer.Serialize(new { manifest = new { hash = HashOf("manifest"), size = 1 } })
        );
        return this;
    }

    /// <summary>The game takes over what is new.</summary>
    public void Update(Stage stage)
    {
        stage.World.Assets.Initialize(Root);
        Wait(stage, stage.World.Assets.CheckForCatalogUpdates());
        Wait(stage, stage.World.Assets.UpdateCatalogs());
    }

    public static AssetHandle<T> Wait<T>(Stage stage, AssetHandle<T> handle)
    {
        // Loading goes on only while the stage runs, so waiting means running it.
        Assert.True(stage.RunUntil(() => handle.IsDone), "it never ended");
        return handle;
    }

    void Pack(string name, params (string Name, byte[] Bytes)[] assets)
    {
        // Creating the file empties a former one. The archive is complete only once disposed on
        // return, so nothing may hash it earlier.
        using var zip = new ZipArchive(File.Create(Path.Combine(Folder, name)), ZipArchiveMode.Create);
        foreach (var (asset, bytes) in assets)
        {
            // An archive being created allows one open entry at a time, so each stream closes
            // before the next begins.
            using var stream = zip.CreateEntry(asset).Open();
            stream.Write(bytes);
        }
    }
}
