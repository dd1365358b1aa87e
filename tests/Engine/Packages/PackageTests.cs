/*
 * Runs the asset packages of a stage's world against a server that PackageFolder plays, and checks
 * where an address gets its asset from: the server, the packages kept on disk, or what the program
 * brought itself. A test publishes with Put, lets the stage learn of it with Update, and waits for
 * a load through PackageFolder.Wait. The folder _data outlives a stage, so Restart shows what a
 * later start of the game finds there. The last two tests check manifest hashes and film decoding
 * without the server.
 */
using System.Net;
using System.Net.Sockets;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class PackageTests : IDisposable
{
    readonly string _data = Directory.CreateTempSubdirectory("data").FullName;
    /// <summary>
    /// Asking for news/easter alone also brings the package words, which holds en; the download
    /// test counts on this tie.
    /// </summary>
    readonly PackageFolder _server = new PackageFolder()
        .Put("news", "words", ("news/easter", "eggs"), ("news/noise", ""))
        .Put("words", "", ("en", "hi"));
    Stage _stage;

    public PackageTests() => _stage = new Stage(_data);

    AssetPackages Assets => _stage.World.Assets;

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("news/easter", "eggs")]
    [InlineData("own", "from the program")]
    [InlineData("nothing", null)]
    [InlineData("../secret", null)]
    public void An_address_leads_to_the_server_s_asset_or_else_to_the_program_s(string address, string? text)
    {
        Assets.Bring("own", static () => "from the program");
        // Both sides have news/easter, and the expected "eggs" shows that the server's wins. Only
        // the program has "own".
        Assets.Bring("news/easter", static () => "out of date");
        _server.Update(_stage);
        var load = PackageFolder.Wait(_stage, Assets.Load<string>(address));
        Assert.Equal((text, text is null ? AssetStatus.Failed : AssetStatus.Succeeded), (load.Result, load.Status));
        load.Release();
        Assert.False(load.IsValid);
    }

    [Fact]
    public void What_has_come_once_is_kept_until_there_is_something_newer()
    {
        _server.Update(_stage);
        Assert.True(PackageFolder.Wait(_stage, Assets.GetDownloadSize(["news/easter"])).Result > 0);
        PackageFolder.Wait(_stage, Assets.DownloadDependencies(["news/easter"]));
        // Nobody asked for en, but it costs nothing more, because its package came along with
        // news.
        Assert.Equal(0, PackageFolder.Wait(_stage, Assets.GetDownloadSize(["news/easter", "en"])).Result);
        // Noted now, because the later Put gives news another hash and the old one must then be
        // gone from the cache.
        var former = _server.HashOf("news");
        Restart();
        // With the file gone from the server, "eggs" can only come from the disk.
        File.Delete(Path.Combine(_server.Folder, "news"));
        _server.Update(_stage);
        Assert.Equal("eggs", Load("news/easter"));

        _server.Put("news", "", ("news/easter", "a hare"));
        _server.Update(_stage);
        Assert.Equal(("a hare", false), (Load("news/easter"), Assets.Cache.Has(former)));
    }

    [Fact]
    public void What_has_come_once_is_there_although_nobody_answers()
    {
        _server.Update(_stage);
        Assert.Equal("eggs", Load("news/easter"));
        Restart();
        Assets.Initialize("http://127.0.0.1:1/");
        // The check ends with an empty list, not with null, and what the disk has kept must still
        // lead from the address to its package.
        Assert.Empty(PackageFolder.Wait(_stage, Assets.CheckForCatalogUpdates()).Result!);
        Assert.Equal("eggs", Load("news/easter"));
    }

    [Theory]
    [InlineData("catalogs")]
    [InlineData("manifest")]
    [InlineData("news")]
    public void Noise_is_never_kept_and_the_game_goes_on_with_its_own(string garbled)
    {
        Assets.Bring("news/easter", static () => "from the program");
        var hash = _server.HashOf("news");
        File.WriteAllText(Path.Combine(_server.Folder, garbled), "noise");
        _server.Update(_stage);
        // The noise must neither be served nor lie in the cache under the hash of the true
        // package.
        Assert.Equal(("from the program", false), (Load("news/easter"), Assets.Cache.Has(hash)));
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void A_package_that_the_disk_has_damaged_is_fetched_again()
    {
        _server.Update(_stage);
        Assert.Equal("eggs", Load("news/easter"));
        // The kept file has its hash for a name, and the name stays right here, so only its
        // content can give the damage away.
        File.WriteAllText(Path.Combine(_data, "packages", _server.HashOf("news")), "noise");
        Restart();
        _server.Update(_stage);
        Assert.Equal("eggs", Load("news/easter"));
    }

    [Fact]
    public void The_program_s_own_comes_while_the_server_of_the_packages_says_nothing()
    {
        // The answering server goes first, so that news/easter is known to lie in a package before
        // the silent address takes over.
        _server.Update(_stage);
        // Port 0 lets the system pick a free one. Connections are taken, but no byte is sent back.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        Assets.Initialize($"http://127.0.0.1:{((IPEndPoint)silent.LocalEndpoint).Port}/");
        Assets.Bring("news/easter", static () => "from the program");
        Assets.LongestSilence = TimeSpan.FromMilliseconds(100);
        var load = Assets.Load<string>("news/easter");
        // Blocks until the load has connected, which proves that the server was asked at all.
        using var asked = silent.AcceptTcpClient();
        Assert.Equal("from the program", PackageFolder.Wait(_stage, load).Result);
        Assert.False(silent.Pending(), "it asked again, and so waited long");
    }

    /// <summary>A server's list must not reach other files of this machine.</summary>
    [Fact]
    public void Only_a_hash_names_a_package()
    {
        var manifest = AssetBundleManifest.Read(new() { ["x"] = new Dictionary<string, object?> { ["hash"] = "../../../etc/passwd" } });
        Assert.Empty(manifest.GetAllAssetBundles());
        Assert.Null(Assets.Cache.Read("../../../etc/passwd"));
    }

    /// <summary>Red for half a second, then blue.</summary>
    [Theory]
    [InlineData(
        "R0lGODlhAQABAPAAAP8AAAAAACH5BAAyAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAAQABAAACAkQBACH5BAAyAAAALAAAAAABAAEAgAAA/wAAAAICRAEAOw==",
        true
    )]
    [InlineData("R0lGODlhAQABAPAAAP8AAAAAACH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==", false)]
    [InlineData("bm9pc2U=", false)]
    public void Only_a_picture_that_moves_is_a_film(string file, bool moves)
    {
        var film = VideoClip.Decode(Convert.FromBase64String(file));
        Assert.Equal(moves, film is not null);
        if (film is null)
            return;
        Assert.Equal(1, film.Length);
        // The film lasts one second, so 1.2 goes round to 0.2 and is red again.
        uint[] colors = [.. new[] { 0.1, 0.7, 1.2 }.Select(time => (uint)SKBitmap.FromImage(film.At(time).Image).GetPixel(0, 0))];
        Assert.Equal([0xFFFF0000, 0xFF0000FF, 0xFFFF0000], colors);
    }

    string? Load(string address) => PackageFolder.Wait(_stage, Assets.Load<string>(address)).Result;

    /// <summary>
    /// The old stage is closed before the new one opens the same folder. Assets reads _stage at
    /// each use and so follows the change; a value held from before would not.
    /// </summary>
    void Restart()
    {
        _stage.Dispose();
        _stage = new Stage(_data);
    }
}
