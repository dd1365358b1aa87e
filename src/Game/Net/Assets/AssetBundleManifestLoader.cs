public class AssetBundleManifestEvent : SceneEvent<AssetBundleManifest>;

/// <summary>Brings the list of all packages, and says in which language they are wanted.</summary>
public class AssetBundleManifestLoader : Component
{
    /// <summary>One for the whole game, until the server has a newer one.</summary>
    sealed class Shared
    {
        public AssetBundleManifest? Manifest;
        public int Edition;
    }

    readonly Service _Service = new();

    /// <summary>The package that holds the list.</summary>
    public string _AssetBundleName = "";

    public readonly AssetBundleManifestEvent _OnManifest = new();
    public readonly SystemLanguageEvent _OnLanguageSet = new();

    static Shared Known => World.Of<Shared>();

    public string LanguageCode
    {
        get => _Service.LanguageCode;
        set => _Service.LanguageCode = value;
    }

    public SystemLanguage Language => LanguageDec._AvailableLanguage(LanguageDec.Language(LanguageCode));

    protected override void Created() => PlayerPrefsUtility.LoadDataOverwrite(_Service);

    protected override void Started() => _OnLanguageSet.Raise(Language);

    public void Load()
    {
        if (Known is { Manifest: { } manifest } && Known.Edition == World.Assets.Edition)
            _OnManifest.Raise(manifest);
        else
            World
                .Assets.LoadBundle(_AssetBundleName)
                .Then(load =>
                {
                    if (this.Exists())
                        HandleManifest(load.Result);
                });
    }

    public void HandleManifest(AssetBundle? bundle)
    {
        if (bundle?.Load<Dictionary<string, object?>>(AssetBundleManifest.Asset) is not { } rows)
            return;
        var manifest = AssetBundleManifest.Read(rows);
        (Known.Manifest, Known.Edition) = (manifest, World.Assets.Edition);
        if (DebugLogProxy.IsExist())
            foreach (var name in manifest.GetAllAssetBundles())
                DebugLogProxy.Instance.AddHashLog(name, manifest.GetAssetBundleHash(name));
        _OnManifest.Raise(manifest);
        bundle.Unload();
    }
}

/// <summary>Loads the list of packages that there are once in each language: the language is told first.</summary>
public sealed class AssetBundleManifestLoaderForMultiLanguage : AssetBundleManifestLoader
{
    public readonly SceneEvent _OnStart = new();
    public readonly SystemLanguageEvent _OnLanguage = new();

    /// <summary>Nothing is told before <see cref="DelayLoad"/>.</summary>
    public bool _IsLoadDelay;

    protected override void Started()
    {
        if (!_IsLoadDelay)
            DelayLoad();
    }

    public void DelayLoad()
    {
        _OnLanguage.Raise(Language);
        _OnStart.Raise();
    }
}
