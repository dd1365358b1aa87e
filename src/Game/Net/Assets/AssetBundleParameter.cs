public readonly record struct AssetBundleInformation(string Hash, uint Crc);

/// <summary>Makes the addresses of packages: each system and version of the game has a folder of its own.</summary>
public sealed class AssetBundleParameter : WebParameter
{
    public const string ExportFolder = "Export";

    /// <summary>Hash and checksum of the package that is asked for without naming any.</summary>
    public AssetBundleInformation AssetBundleInformation = new("", 0);

    /// <summary>The packages of the servers that the game has joined.</summary>
    public static AssetBundleParameter Joined
    {
        get
        {
            var place = new Uri(AddressblePath.path);
            var host = place.Host + place.AbsolutePath;
            return new()
            {
                _WebInformation = new()
                {
                    Scheme = place.Scheme == "https" ? WebScheme.Https : WebScheme.Http,
                    Host = host,
                    Host2 = host,
                    Port = place.Port,
                },
            };
        }
    }

    static string Folder => $"{World.Current.Device.Platform}{AddressblePath.projectversion.Split('_', 2)[^1]}/assetbundles";

    /// <summary>Leads to the packages that were made on this machine.</summary>
    public static void ForceLocalAssets(UriBuilder builder, string path) =>
        (builder.Scheme, builder.Host, builder.Path) = (
            "file",
            "",
            $"{Path.GetFullPath(Path.Join(World.Current.Device.DataFolder, "..", ExportFolder, Folder))}/{path}"
        );

    protected override string BuildUri(string path, string query, string userName, string password)
    {
        if (_WebInformation.Scheme is not (WebScheme.File or WebScheme.FilePath))
            return Build(
                AssetBundleUrl.Bundle switch
                {
                    "rd" => $"{_WebInformation.Host}/{Folder}",
                    "prod" => $"{_WebInformation.Host2}/{Folder}",
                    _ => "",
                },
                path,
                query,
                userName,
                password
            );
        var file = new UriBuilder();
        if (_WebInformation.Scheme == WebScheme.FilePath)
            ForceLocalAssets(file, path);
        else
            (file.Scheme, file.Host, file.Path) = ("file", "", $"{AppContext.BaseDirectory}{Folder}/{path}");
        return file.Uri.AbsoluteUri;
    }

    protected override string BuildUriBase(string path, string query, string userName, string password) =>
        BuildUri(path, query, userName, password);
}
