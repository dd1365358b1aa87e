/// <summary>Adds the scenes of a package to the one that is on.</summary>
public sealed class ScenesAttachProxy : MonoSingleton<ScenesAttachProxy>
{
    public required AssetBundleManifestLoader _AssetBundleManifest { get; init; }

    public required AssetBundleLoader _AssetBundle { get; init; }

    /// <summary>A scene has been added; the package is not needed any more.</summary>
    public readonly SceneEvent _OnUnloadBundle = new();

    /// <summary>One for each scene of the package.</summary>
    public StringEvent[] _OnPath = [];

    public string[] Paths { get; private set; } = [];

    public void ScenesAttach(string sceneName)
    {
        _AssetBundle.AssetBundleName = sceneName;
        _AssetBundleManifest.Load();
    }

    public void Load(string sceneName) => ScenesAttach(sceneName);

    public void HandleAsset(AssetBundle? assetBundle)
    {
        if (assetBundle is null)
            return;
        Paths = assetBundle.GetAllScenePaths();
        foreach (var path in Paths)
            if (!World.Scenes.Knows(path) && assetBundle.Load<Recipe>(path) is { } scene)
                World.Scenes.Add(path, scene);
        foreach (var (told, path) in _OnPath.Zip(Paths))
            told.Raise(path);
    }

    public void RunScenesAttach(string sceneName) => Run(Attach(sceneName));

    IEnumerator<Wait> Attach(string sceneName)
    {
        var operation = World.Scenes.Load(sceneName, LoadMode.Added);
        yield return Wait.Until(() => operation.IsDone);
        _OnUnloadBundle.Raise();
    }
}
