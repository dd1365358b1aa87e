/*
 * Checks how packages are loaded from a simulated server and how their contents reach the scene.
 * PackageFolder plays the server: Put describes a package by its name, its needs and its assets,
 * and Update hands them to the stage, which has to happen before anything is loaded. The tests
 * then wire loader components together by their events, as a scene would, and note what is told in
 * _told.
 */
using Mgl;
using Zelk.Engine;
using Zelk.Engine.Tests;

namespace Zelk.Game.Tests;

public sealed class SparePackageTests : IDisposable
{
    /// <summary>A red point.</summary>
    static readonly byte[] Picture = Convert.FromBase64String("R0lGODlhAQABAPAAAP8AAAAAACH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==");

    readonly Stage _stage = new();
    readonly PackageFolder _server = new();
    readonly List<string> _told = [];

    /// <summary>
    /// The kinds tell the world how to read what a package holds, so they are added before a test
    /// can load one.
    /// </summary>
    public SparePackageTests() => PackageKinds.AddTo(_stage.World);

    public void Dispose() => _stage.Dispose();

    /// <summary>What is needed comes first, and what there is in each language in the player's.</summary>
    [Fact]
    public void A_package_comes_with_all_that_it_needs()
    {
        // "hall" asks for the .en variant, but only .es is put on the server. The load can succeed
        // only if the loader swaps the ending for its own Variant, and "ES" has to match in spite
        // of its case.
        _server
            .Put(
                "hall",
                "multilanguageload_hall.en atlas",
                ("banner", Picture),
                ("scenes/snow", """{ "place": { "width": 7 } }"""u8.ToArray())
            )
            .Put("multilanguageload_hall.es", "", ("words", "hola"))
            .Put("atlas", "", ("star", Picture))
            .Update(_stage);
        AssetBundleLoader loader = null!;
        ScenesAttachProxy attach = null!;
        SpriteLoader banner = null!;
        _stage.Show(scene =>
        {
            scene.Add(new WebRequester());
            scene.Add(new DebugLogProxy());
            var manifest = scene.Add(new AssetBundleManifestLoader { _AssetBundleName = "manifest" });
            loader = scene.Add(new AssetBundleLoader { _AssetBundleSizeControl = scene.Add(new AssetBundleSizeControl()), Variant = "ES" });
            // The chain starts here: the manifest gives the loader its list, the loaded bundle
            // goes to the banner and to attach, attach tells the scene's path and is called back
            // with it, and once the scene is attached the bundles are unloaded.
            manifest._OnManifest.To(loader, static (l, list) => l.Load(list));
            attach = scene.Add(
                new ScenesAttachProxy
                {
                    _AssetBundleManifest = manifest,
                    _AssetBundle = loader,
                    _OnPath = [new()],
                }
            );
            banner = scene.Add(new SpriteLoader { _AssetName = "banner" });
        });
        loader._OnTotalCount.To(count => _told.Add($"of {count}"));
        loader._AssetBundleSizeControl._OnAssetBundleNameSet.To(_told.Add);
        banner._OnSprite.To(picture => _told.Add($"picture {picture!.Size.X}"));
        // The banner is wired twice on purpose of the test's Distinct below: a repeated picture is
        // folded into one entry, so the check covers which things are told and in what order, not
        // how often.
        loader._OnAssetBundle.To(banner, static (b, bundle) => b.HandleAsset(bundle!));
        loader._OnAssetBundle.To(banner, static (b, bundle) => b.HandleAsset(bundle!));
        loader._OnAssetBundle.To(attach, static (a, bundle) => a.HandleAsset(bundle));
        attach._OnPath[0].To(attach, static (a, path) => a.RunScenesAttach(path));
        attach._OnUnloadBundle.To(loader, static l => l.UnloadAssetBundles());
        attach._OnUnloadBundle.To(() => _told.Add("attached"));
        attach.Load("hall");
        // The text passed along lists what was told so far, so a timeout shows how far the chain
        // got.
        Assert.True(_stage.RunUntil(() => _told.Contains("attached")), string.Join(", ", _told));
        // Three packages are counted: hall and the two it needs. Those two come before hall
        // itself.
        Assert.Equal(["of 3", "multilanguageload_hall.es", "atlas", "hall", "picture 1", "attached"], _told.Distinct());
        Assert.Equal(["Test", "scenes/snow"], _stage.World.Scenes.On.Select(static scene => scene.Name));
        Assert.Equal(7, _stage.World.Scenes.On[1].Root.Size.X);
        Assert.Equal(3, DebugLogProxy.Instance.GetBundleHashLog().Count);

        // Two slots are offered but the package holds one scene, so one path is found and the
        // first slot gets it.
        var paths = new ScenePathLoader { _OnPath = [new(), new()] };
        paths._OnPath[0].To(path => Assert.Equal("scenes/snow", path));
        // The package is loaded again here, after attach had the bundles unloaded.
        paths.HandleAsset(PackageFolder.Wait(_stage, _stage.World.Assets.LoadBundle("hall")).Result);
        Assert.Single(paths.Paths);
        _stage.World.Scenes.Unload("scenes/snow");
        Assert.Single(_stage.World.Scenes.On);
    }

    [Fact]
    public void The_server_s_words_go_before_the_program_s()
    {
        _server
            .Put(
                "texts",
                "",
                (
                    "es",
                    """{ "ok": "¡Vale!", "game.1001.name": "Uno", "won": "{score} en {game_name}, {score}", "time0010": "{1}", "a023": "{" }"""
                )
            )
            .Update(_stage);
        _stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            // OnStartLoad is wired while the scene is still being built. By the time Show returns
            // the texts are expected to be ready, with no step of the stage between.
            scene.Add(new MultiLanguageBundleLoad()).OnStartLoad.To(scene.Add(new MultilanguageManager()), static m => m.Initialize());
        });
        Assert.True(I18n.isInit());
        var texts = MultilanguageManager.Instance;
        // The server has words for "es" alone. Going back to "en" shows that they are dropped
        // again and don't linger.
        foreach (var (language, ok) in (ReadOnlySpan<(string, string)>)[("en", "OK"), ("es", "¡Vale!"), ("en", "OK")])
        {
            SystemProxy.Instance.LanguageCode = language;
            texts.Initialize();
            // The result is ignored because the next line checks the same text and names the
            // actual one when it fails.
            _stage.RunUntil(() => SystemProxy.Instance.GetMultiLanguageData("ok") == ok, 5);
            Assert.Equal(ok, SystemProxy.Instance.GetMultiLanguageData("ok"));
            // The number 500 fills both {score} marks, and 1001 becomes "Uno" by way of the key
            // "game.1001.name". In English no text is found for "won", so the key itself comes
            // back.
            Assert.Equal(language == "es" ? "500 en Uno, 500" : "won", texts.__("won", true, 500, 1001));
            // Where the server says nothing, or what can't be filled in, the program does.
            Assert.NotEqual("", SystemProxy.Instance.GetMultiLanguageData("b001"));
            // In the Spanish round the server's "{1}" asks for a second argument where one is
            // passed, and its "{" is no valid format. Both calls must still give a text that
            // contains the 7.
            Assert.Contains("7", Wording.Format("time0010", 7));
            Assert.Contains("7", Wording.Format("a023", 7));
        }

        Assert.Equal(("Golden Hall", ""), (texts.GetRoomId(2), MultilanguageManager.GetGameName("none")));
    }

    [Fact]
    public void Whatever_a_package_holds_is_taken_out_by_its_kind()
    {
        var plan = new Controller().State("Still", new Clip(1));
        // This reader ignores its arguments and offers a ClipOverrides for whatever it is asked
        // about. So "turn" can be taken out as an animator as well as a clip.
        _stage.World.Assets.Kinds.Add((_, _) => new ClipOverrides(plan));
        _server
            .Put(
                "things",
                "",
                ("star", Picture),
                ("turn", """{ "length": 2, "spin": 90 }"""u8.ToArray()),
                ("pictures", """{ "Title": { "first": "star" } }"""u8.ToArray())
            )
            .Update(_stage);
        var bundle = PackageFolder.Wait(_stage, _stage.World.Assets.LoadBundle("things")).Result!;
        Texture2DFetcher fetcher = null!;
        _stage.Show(scene =>
        {
            var clip = scene.Add(new AnimationClipLoader { _AssetName = "turn" });
            clip._OnAnimationClip.To(asset => _told.Add($"clip {asset!.Length}"));
            var animator = scene.Add(new AnimatorLoader { _AssetName = "turn" });
            animator._OnAnimator.To(_ => _told.Add("animator"));
            var pictures = scene.Add(new MultiLanguageParameterLoader { _AssetName = "pictures" });
            // "first" is a name inside the asset and leads to "star", a picture in the same
            // package.
            pictures._OnParameter.To(asset => _told.Add($"picture {asset!.GetSprite("first")!.Size.X}"));
            var texture = scene.Add(new Texture2DLoader { _AssetName = "star" });
            texture._OnTexture2D.To(asset => _told.Add($"texture {asset!.Width}"));
            clip._OnNext.To(() => _told.Add("next"));
            // HandleAsset works at once: Asset is filled in on the next line, without a step of
            // the stage.
            clip.HandleAsset(bundle);
            Assert.Equal(2, clip.Asset!.Length);
            animator.HandleAsset(bundle);
            pictures.HandleAsset(bundle);
            texture.HandleAsset(bundle);
            fetcher = scene.Add(new Texture2DFetcher { AssetBundle = bundle });
        });
        // The order is that of the HandleAsset calls, and each loader tells its asset before
        // _OnNext.
        Assert.Equal(["clip 2", "next", "animator", "picture 1", "texture 1"], _told);
        // Assets can be fetched by position or by name. Position 0 is "star", the first one put. A
        // name that isn't there empties Asset and doesn't keep the last one.
        fetcher.FetchAsset(0);
        Assert.Equal((3, 1), (fetcher.AssetCount, fetcher.Asset!.Width));
        fetcher.FetchAsset("nothing");
        Assert.Null(fetcher.Asset);
    }
}
