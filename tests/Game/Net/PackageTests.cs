/*
 * Covers how package addresses are made, how sizes are reckoned, and how packages and their
 * contents reach the components that asked for them. Most tests put packages into a PackageFolder,
 * call Update to make them known to the stage, build a scene with the loaders, and run the stage
 * until a callback has written into _told. Loading takes several frames, so what is loaded may be
 * read only after such a wait. Where two downloads run side by side, the notes are sorted before
 * they are compared.
 */
using Mgl;
using Zelk.Engine;
using Zelk.Engine.Tests;

namespace Zelk.Game.Tests;

public sealed class PackageTests : IDisposable
{
    /// <summary>A red point.</summary>
    static readonly byte[] Picture = Convert.FromBase64String("R0lGODlhAQABAPAAAP8AAAAAACH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==");

    readonly Stage _stage = new();
    readonly PackageFolder _server = new();
    readonly List<string> _told = [];

    public PackageTests() => PackageKinds.AddTo(_stage.World);

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// "prod" takes Host2 here and "rd" takes Host. A version loses what stands before its first
    /// underscore, so "prod_rc_1.0.7" gives the folder "Androidrc_1.0.7". The port goes between the
    /// host and its path, and 0 leaves it out. "local" has no folder at all, and a file path starts
    /// beside the data folder: /home/ann/data leads to /home/ann/Export.
    /// </summary>
    [Theory]
    [InlineData(WebScheme.Https, "prod", "2_1.0.7", 0, "https://players.example/Android1.0.7/assetbundles/lobby")]
    [InlineData(WebScheme.Http, "rd", "prod_rc_1.0.7", 81, "http://makers.example:81/files/Androidrc_1.0.7/assetbundles/lobby")]
    [InlineData(WebScheme.Https, "local", "1.0.7", 0, "https://localhost/lobby")]
    [InlineData(WebScheme.FilePath, "", "1.0.7", 0, "file:///home/ann/Export/Android1.0.7/assetbundles/lobby")]
    public void Packages_lie_in_a_folder_of_their_system_and_version(WebScheme scheme, string choice, string version, int port, string uri)
    {
        (_stage.World.Device.Platform, _stage.World.Device.AppVersion) = ("Android", version);
        _stage.World.Device.DataFolder = "/home/ann/data";
        AssetBundleUrl.Bundle = choice;
        var parameter = new AssetBundleParameter
        {
            _WebInformation = new()
            {
                Scheme = scheme,
                Host = "makers.example/files",
                Host2 = "players.example",
                Port = port,
            },
        };
        Assert.Equal((uri, uri), (parameter.GetUri("lobby"), parameter.GetUriBase("lobby")));
    }

    /// <summary>
    /// The hosts are the other way round than for packages: "prod" takes Host and "rd" takes Host2.
    /// The path is escaped, so "a b" becomes "a%20b", and name and password stand before the host.
    /// </summary>
    [Theory]
    [InlineData("prod", "https://ann:x@players.example/a%20b?c=d")]
    [InlineData("rd", "https://ann:x@makers.example/a%20b?c=d")]
    [InlineData("", "https://ann:x@localhost/a%20b?c=d")]
    public void A_server_has_one_address_for_players_and_one_for_its_makers(string choice, string uri)
    {
        AssetBundleUrl.Bundle = choice;
        var parameter = new WebParameter
        {
            _WebInformation = new() { Host = "players.example", Host2 = "makers.example" },
        };
        Assert.Equal((uri, ""), (parameter.GetUri("a b", "c=d", "ann", "x"), parameter.GetUriBase("a b")));
        // A host with a space makes no valid address, and the result is then empty instead of an
        // exception. With no choice set, localhost is used and the hosts don't matter.
        parameter._WebInformation.Host = parameter._WebInformation.Host2 = "no host";
        Assert.Equal(choice.Length > 0 ? "" : uri, parameter.GetUri("a b", "c=d", "ann", "x"));
    }

    /// <summary>
    /// Below one megabyte the size is cut down to whole kilobytes, so 1,048,575 bytes are 1023KB
    /// and not 1024KB. From there on it has two decimals: 1,536,000 / 1,048,576 is about 1.46.
    /// </summary>
    [Theory]
    [InlineData(0, "0KB")]
    [InlineData(1_048_575, "1023KB")]
    [InlineData(1_048_576, "1.00MB")]
    [InlineData(1_536_000, "1.46MB")]
    public void Sizes_are_short(long bytes, string text) => Assert.Equal(text, AssetBundleSizeControl.ConvertSizeType(bytes));

    [Fact]
    public void Sizes_are_told_and_kept_for_the_next_time()
    {
        AssetBundleSizeControl sizes = null!;
        _stage.Show(scene => sizes = scene.Add(new AssetBundleSizeControl()));
        sizes._OnAssetBundleTotalSizeSet.To(_told.Add);
        sizes._OnAssetBundleMaxSizeSet.To(_told.Add);
        sizes._OnAssetBundleProgressSizeSet.To(_told.Add);
        // The sizes told below fit 1,000,000 bytes for each name: three make 2.86MB, one makes
        // 976KB, and half of one 488KB.
        sizes.SetFakeListData(["a", "b", "c"]);
        sizes.SetTotalSize();
        sizes.SetData("b");
        sizes.SetProgressSize(0.5f);
        // A name that isn't in the list is still given a size. Its value isn't checked by itself,
        // only that it comes back the same below.
        sizes.SetData("unknown");
        Assert.Equal(["2.86MB", "976KB", "488KB"], _told[..3]);
        // A new control in a new scene has been given no list, so an equal size must come from
        // what was kept.
        _stage.Show(scene => sizes = scene.Add(new AssetBundleSizeControl()), "Next");
        sizes._OnAssetBundleMaxSizeSet.To(_told.Add);
        sizes.SetData("unknown");
        Assert.Equal(_told[3], _told[4]);
    }

    /// <summary>The bar follows at its own pace, and is not waited for.</summary>
    [Fact]
    public void Newer_catalogs_are_told_of_and_all_that_they_name_can_be_fetched_ahead()
    {
        // The packages lie beside the data folder, under the export folder, the platform and
        // version 1.0.0, because that is where the file scheme looks for them.
        var (home, device) = (Directory.CreateTempSubdirectory("home").FullName, _stage.World.Device);
        device.DataFolder = Path.Combine(home, "data");
        var server = new PackageFolder(Path.Combine(home, AssetBundleParameter.ExportFolder, $"{device.Platform}1.0.0", "assetbundles"));
        AddressableCatalogsUpdater updater = null!;
        _stage.Show(scene =>
            updater = scene.Add(
                new AddressableCatalogsUpdater { _AssetBundleParameter = new() { _WebInformation = new() { Scheme = WebScheme.FilePath } } }
            )
        );
        var shown = 0f;
        updater._OnIsNewBundleDownload.To(isNew => _told.Add($"new {isNew}"));
        updater._OnDownloadMaxSize.To(_ => _told.Add("size"));
        updater._OnFinishLoad.To(() => _told.Add("finished"));
        // The bar may never fall back, and rises by at most 0.4 / 60 a call; the last term allows
        // for rounding. At 0.4 a second it is full after 2.5 seconds, which is why the run below
        // lasts 2.6.
        updater._OnLoadProgreass.To(share =>
        {
            Assert.InRange(share, shown, shown + 0.4f / 60 + 0.0001f);
            shown = share;
        });
        // Nothing has been put on the server yet, so there is nothing to fetch and only the end is
        // told.
        Ask("finished");
        server.Put("news", "", ("news/easter", Picture));
        Ask("new True, size, new False, finished");
        _stage.Run(2.6);
        // "finished" came earlier than this, so the bar needs the extra time to reach its end.
        Assert.Equal(1, shown);

        // The same name with other contents gets another hash, which is how the cache check below
        // tells the new package from the old.
        server.Put("news", "", ("news/easter", "new"));
        updater.UpdateCatalogs();
        Assert.True(_stage.RunUntil(() => _stage.World.Assets.Cache.Has(server.HashOf("news"))));
        // UpdateCatalogs has already fetched the package, so this time no download is announced.
        Ask("finished");

        // Clears the notes first, so each call is judged by itself, and compares their order as
        // well as their presence.
        void Ask(string told)
        {
            _told.Clear();
            updater.AddressableCatalogsUpdate();
            Assert.True(_stage.RunUntil(() => _told.Contains("finished")));
            Assert.Equal(told, string.Join(", ", _told));
        }
    }

    [Fact]
    public void A_package_that_was_lost_is_asked_for_again()
    {
        _server.Put("atlas", "", ("star", Picture)).Update(_stage);
        AssetBundleLoader loader = null!;
        _stage.Show(scene =>
        {
            scene.Add(new WebRequester());
            loader = scene.Add(
                new AssetBundleLoader
                {
                    _AssetBundleSizeControl = scene.Add(new AssetBundleSizeControl()),
                    Manifest = AssetBundleManifest.Read([]),
                }
            );
        });
        loader._OnDownLoadStartEvent.To(() => _told.Add("begun"));
        loader.PushName("atlas");
        loader.Run(loader._GetBundleSizeList());
        Assert.True(_stage.RunUntil(() => loader.AssetBundle is not null));
        // Plays the loss: the package is gone although the loader still knows its name, and the
        // reload has to work from that name.
        loader.UnloadAssetBundles();
        loader.ReloadFailAssetBundle();
        Assert.True(_stage.RunUntil(() => loader.AssetBundle?.Name == "atlas"));
        // Loading again must not announce a second start. This is checked before the last load, so
        // it says nothing of that one.
        Assert.Equal("begun", Assert.Single(_told));
        loader.UnloadAssetBundles();
        // The other way in: one name set on the loader and Load, without a pushed list.
        loader.AssetBundleName = "atlas";
        loader.Load();
        Assert.True(_stage.RunUntil(() => loader.AssetBundle?.Name == "atlas"));
    }

    [Fact]
    public void Whoever_waits_for_one_of_several_packages_in_his_language_hears_of_it()
    {
        // "hall.es" needs "atlas", which nobody waits for by name, so it must be fetched without
        // adding a note.
        _server
            .Put("hall.es", "atlas", ("words", "hola"))
            .Put("atlas", "", ("star", Picture))
            .Put("news.es", "", ("news", "hoy"))
            .Update(_stage);
        // The names carry no language. The loader adds its variant in small letters, so "hall"
        // with "ES" finds "hall.es".
        var wanted = new List<MultiBundleData>
        {
            new() { _bundleName = "hall" },
            new() { _bundleName = "news" },
        };
        wanted.ForEach(data => data._OnAssetBundle.To(bundle => _told.Add(bundle!.Name)));
        _stage.Show(scene =>
        {
            scene.Add(new WebRequester());
            var loader = scene.Add(
                new AssetBundleLoaderForMultiLanguage
                {
                    _AssetBundleSizeControl = scene.Add(new AssetBundleSizeControl()),
                    _multiBundleData = wanted,
                    Variant = "ES",
                }
            );
            // The manifest has to come first, as the loader gets its packages from it; its arrival
            // is what starts the loading.
            var manifest = scene.Add(new AssetBundleManifestLoader { _AssetBundleName = "manifest" });
            manifest._OnManifest.To(loader, static (l, packages) => l.Load(packages));
            manifest.Load();
        });
        Assert.True(_stage.RunUntil(() => _told.Count == 2), string.Join(", ", _told));
        Assert.Equal(["hall.es", "news.es"], _told.Order());
    }

    [Fact]
    public void A_picture_is_fetched_when_it_is_shown_and_late_ones_are_dropped()
    {
        _server.Put("news", "", ("news/easter", Picture), ("icons/flag.png", Picture)).Update(_stage);
        AddressableTextureView view = null!;
        AddressableTexture texture = null!;
        _stage.Show(scene =>
        {
            view = scene.Child("View").Add(new AddressableTextureView { _textureName = "news/easter" });
            view._OnStartEvent.To(() => _told.Add("start"));
            view._OnSpEvent.To(_ => _told.Add("picture"));
            view._OnEndEvent.To(() => _told.Add("end"));
            texture = scene.Add(new AddressableTexture { _FolderFormat = "icons/{0}.{1}" });
        });
        // Hiding and showing starts a second fetch while the first is still under way. Both tell
        // their start, but only the later one may deliver.
        view.Owner.Active = false;
        view.Owner.Active = true;
        Assert.True(_stage.RunUntil(() => _told.Contains("end")));
        // Gives the dropped fetch time to arrive, so that a second "picture" would be seen here.
        _stage.Run(0.2);
        Assert.Equal(["start", "start", "picture", "end"], _told);
        texture._OnSpEvent.To(_ => _told.Add("flag"));
        // Only the name is passed; the texture puts it into its folder format and adds the ending,
        // which gives "icons/flag.png".
        texture.DownloadTextureFolderFormat("flag");
        Assert.True(_stage.RunUntil(() => _told.Contains("flag")));
        // Works without being part of a scene. With release off, the picture must still be held
        // after the callback, as the next check shows.
        var free = new AddressableDownloadCtrl<Texture>();
        free.DownloadObject("news/easter", asset => _told.Add($"{asset.Width}"), release: false);
        Assert.True(_stage.RunUntil(() => _told.Contains("1")));
        Assert.Equal(1, free._downLoadObject!.Width);
        // No frame is run before the check, so an unknown name has to be reported within the call
        // itself.
        texture.DownloadTexture("nothing");
        Assert.Equal(["[LogError] DownloadError Texture Name = nothing"], _stage.Errors);
    }

    [Fact]
    public void A_template_becomes_an_object_where_its_maker_stands()
    {
        _server
            .Put("things", "", ("lamp", """{ "place": { "width": 40 }, "movement": { "loops": true, "swing": 9 }, "unknown": {} }"""))
            .Update(_stage);
        AddressableObject loader = null!;
        GameObjectCreator creator = null!;
        var root = _stage.Show(scene =>
        {
            loader = scene.Add(new AddressableObject());
            creator = scene.Add(new GameObjectCreator { Rect = scene.Child("Place").At(30, 20, 10, 10) });
            // The two events part the two ways of asking: without a root the copy goes under the
            // maker's Rect, and with one it goes under that root.
            loader._OnObjectEvent.To(creator, static (c, template) => c.CreatorObject(template));
            loader._OnObjectRootEvent.To(creator, static (c, template, beside) => c.CreatorObjectWithRoot(template, beside));
            loader._OnErrorEvent.To(() => _told.Add("error"));
        });
        // The second is asked for while the first is on its way.
        loader.DownloadObject("lamp");
        loader.DownloadObject("lamp", root);
        // The first copy is looked for under the maker's place and the second among the root's
        // direct children, so one can't be taken for the other.
        Assert.True(
            _stage.RunUntil(() => creator.Rect.FindObject("Copy") is not null && root.Children.Any(static child => child.Name == "Copy"))
        );
        var lamp = creator.Rect.FindObject("Copy")!;
        // The width is the 40 of the template, not the 10 of the place, while the position is
        // taken from the place.
        Assert.Equal((40f, creator.Rect.Position), (lamp.Size.X, lamp.Position));
        loader.DownloadObject("");
        loader.DownloadObject("nothing");
        // Two errors are logged in the whole test, but the error event is raised just once.
        Assert.Equal((2, "error"), (_stage.Errors.Count, Assert.Single(_told)));
    }

    [Fact]
    public void Films_and_pictures_with_words_come_in_the_same_way()
    {
        const string Film =
            "R0lGODlhAQABAPAAAP8AAAAAACH5BAAyAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAAQABAAACAkQBACH5BAAyAAAALAAAAAABAAEAgAAA/wAAAAICRAEAOw==";
        _server.Put("hall", "", ("banner_es", Picture), ("film", Convert.FromBase64String(Film))).Update(_stage);
        _stage.Show(scene =>
        {
            // The language is set before the banner is built, because "banner" has to become
            // "banner_es". The film is asked for by its plain name.
            scene.Add(new SystemProxy()).Service.LanguageCode = "es";
            scene.Add(new MultilanguageManager());
            var film = scene.Add(new AddressableVideoClip());
            film._OnVideoClipEvent.To(clip => _told.Add($"film {clip.Length}"));
            film.DownloadVideo("film");
            var banner = scene.Add(new AddressableTextureMultilanguage { _sourceName = "banner" });
            banner._OnSpEvent.To(_ => _told.Add("banner"));
        });
        Assert.True(_stage.RunUntil(() => _told.Count == 2), string.Join(", ", _told));
        Assert.Equal(["banner", "film 1"], _told.Order());
    }
}
