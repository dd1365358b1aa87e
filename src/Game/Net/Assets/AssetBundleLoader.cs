public class AssetBundleEvent : SceneEvent<AssetBundle?>;

/// <summary>Brings a package with all that it needs, one after the other, and says how large each is.</summary>
public partial class AssetBundleLoader : Component, IFrame
{
    public AssetBundleParameter _AssetBundleParameter = AssetBundleParameter.Joined;

    /// <summary>Of packages whose names begin so there is one for each language.</summary>
    public string _NeedMultiLanguageCompare = "multilanguageload";

    public required AssetBundleSizeControl _AssetBundleSizeControl { get; init; }

    public readonly FloatEvent _OnCurrentCount = new(),
        _OnTotalCount = new();

    /// <summary>With the package that came last.</summary>
    public readonly AssetBundleEvent _OnAssetBundle = new();

    public readonly SceneEvent _OnLoadAssetBundle = new(),
        _OnLoadLastAssetBundle = new(),
        _OnDownLoadStartEvent = new();

    /// <summary>A package did not come. <see cref="Resume"/> asks for it again.</summary>
    public readonly SceneEvent OnLost = new();

    readonly Stack<string> _AssetBundleNames = [];
    readonly Stack<AssetBundle> _AssetBundles = [];
    readonly List<AssetHandle<AssetBundle>> _coming = [];
    string _AssetBundleName = "";

    /// <summary>The object bears the name of what it loads.</summary>
    public string AssetBundleName
    {
        get => Owner.Name = _AssetBundleName;
        set => _AssetBundleName = value;
    }

    /// <summary>The language, as the names of packages end.</summary>
    public string Variant { get; set; } = "";

    public AssetBundleManifest? Manifest { get; set; }

    public AssetBundle? AssetBundle => _AssetBundles.TryPeek(out var last) ? last : null;

    public WebRequester WebRequester => field ??= Get<WebRequester>()!;

    protected string _LastAssetBundleName { get; private set; } = "";

    protected override void Destroyed()
    {
        foreach (var load in _coming)
            load.Release();
        UnloadAssetBundles();
    }

    public void EachFrame()
    {
        if (_coming is [.., { LoadedBytes: > 0 } last])
            _AssetBundleSizeControl.SetProgressSize(last.PercentComplete);
    }

    public virtual void Load(AssetBundleManifest manifest)
    {
        Manifest = manifest;
        PushName(AssetBundleName);
        _OnLoadAssetBundle.Raise();
        // What is needed comes first, in the manifest's order.
        foreach (var name in manifest.GetAllDependencies(AssetBundleName).Reverse())
            PushName(InLanguage(name));
        _OnTotalCount.Raise(_AssetBundleNames.Count);
        Begin();
    }

    void Begin()
    {
        _OnDownLoadStartEvent.Raise();
        LoadNext();
    }

    /// <summary>Begins with what waits already, and is over a frame later.</summary>
    public IEnumerator<Wait> _GetBundleSizeList()
    {
        Begin();
        yield return Wait.Frame;
    }

    public virtual void LoadNext()
    {
        if (TakeName())
            Load(Manifest!, _LastAssetBundleName);
        else
        {
            _OnLoadLastAssetBundle.Raise();
            _OnAssetBundle.Raise(AssetBundle);
        }
    }

    public void Load(AssetBundleManifest manifest, string name) => Load(manifest.GetAssetBundleHash(name), 0, name);

    public void Load(string hash, uint crc, string name)
    {
        if (WebRequester.CheckRequestData(_AssetBundleParameter.GetUri(name), hash, name))
            Fetch();
        else
            _AssetBundleSizeControl.GetSingleBundleSize(name, Fetch, () =>
            {
                Debug.LogErrorFormat("[LOG ERROR] Get AssetBundle:<color=red>{0}</color> Size Fail.", name);
                _AssetBundleSizeControl.SetData(name);
            });

        void Fetch()
        {
            if (!this.Exists())
                return;
            _AssetBundleSizeControl.SetData(name);
            var coming = World.Assets.LoadBundle(name);
            _coming.Add(coming);
            coming.Then(load =>
            {
                _coming.Remove(load);
                if (load.Result is null)
                {
                    OnLost.Raise();
                    return;
                }

                AddAssetBundles(load.Result);
                LoadNext();
            });
        }
    }

    public virtual void AddAssetBundles(AssetBundle? bundle)
    {
        if (bundle is null)
            return;
        if (bundle.Name.Contains("atlas", StringComparison.Ordinal))
            bundle.Prepare<Sprite>();
        _AssetBundles.Push(bundle);
        _OnCurrentCount.Raise(_AssetBundles.Count);
    }

    public void PushName(string name) => _AssetBundleNames.Push(name);

    /// <summary>What was taken out of them lives on.</summary>
    public void UnloadAssetBundles()
    {
        while (_AssetBundles.TryPop(out var bundle))
            bundle.Unload();
    }

    protected bool TakeName()
    {
        if (!_AssetBundleNames.TryPop(out var name))
            return false;
        _LastAssetBundleName = name;
        return true;
    }

    protected void Keep(AssetBundle bundle) => _AssetBundles.Push(bundle);

    string InLanguage(string name) =>
        name.Length > _NeedMultiLanguageCompare.Length
        && name.StartsWith(_NeedMultiLanguageCompare, StringComparison.Ordinal)
        && name.IndexOf('.') is >= 0 and var dot
            ? $"{name[..dot]}.{Variant.ToLowerInvariant()}"
            : name;
}

/// <summary>A package that there is once in each language, and who waits for it.</summary>
public sealed class MultiBundleData
{
    /// <summary>The package's name, without the language.</summary>
    public string _bundleName = "";
    public string _bundleNameWithLanguage = "";
    public readonly AssetBundleEvent _OnAssetBundle = new();

    AssetBundle? _currentLoadAssetBundle;

    public void SetBundle(AssetBundle bundle) => _currentLoadAssetBundle = bundle;

    public void OnAssetBundleStart() => _OnAssetBundle.Raise(_currentLoadAssetBundle);
}

/// <summary>Brings packages in the player's language.</summary>
public sealed class AssetBundleLoaderForMultiLanguage : AssetBundleLoader
{
    public List<MultiBundleData> _multiBundleData = [];

    /// <summary>Packages that those in the player's language need.</summary>
    readonly List<MultiBundleData> _multiBundleDataNormal = [];

    public readonly SceneEvent _OnStop = new();

    string _currentAssetBundleName = "";

    public string GetMultiLanguageNewName(string name) => Variant.Length > 0 ? $"{name}.{Variant.ToLowerInvariant()}" : name;

    public override void Load(AssetBundleManifest manifest)
    {
        Manifest = manifest;
        _multiBundleDataNormal.Clear();
        foreach (var data in _multiBundleData)
        {
            PushName(data._bundleNameWithLanguage = GetMultiLanguageNewName(data._bundleName));
            foreach (var name in manifest.GetAllDependencies(data._bundleNameWithLanguage).Reverse())
            {
                PushName(name);
                _multiBundleDataNormal.Add(new() { _bundleName = name, _bundleNameWithLanguage = name });
            }
        }

        LoadNext();
        _OnStop.Raise();
    }

    /// <summary>Whoever waits for the package that has just come hears of it: all that it needs came before it.</summary>
    public override void LoadNext()
    {
        _multiBundleData.Find(data => data._bundleNameWithLanguage == _currentAssetBundleName)?.OnAssetBundleStart();
        _currentAssetBundleName = "";
        if (TakeName())
            Load(Manifest!, _LastAssetBundleName);
    }

    public override void AddAssetBundles(AssetBundle? bundle)
    {
        if (bundle is null)
            return;
        Keep(bundle);
        if (
            _multiBundleData.Concat(_multiBundleDataNormal).FirstOrDefault(data => data._bundleNameWithLanguage == bundle.Name)
            is not { } data
        )
            return;
        data.SetBundle(bundle);
        _currentAssetBundleName = bundle.Name;
    }

    /// <summary>A second later, whoever got something has taken it out.</summary>
    public void DelayUnload() => Run(Unload());

    IEnumerator<Wait> Unload()
    {
        yield return Wait.Seconds(1);
        UnloadAssetBundles();
    }
}
