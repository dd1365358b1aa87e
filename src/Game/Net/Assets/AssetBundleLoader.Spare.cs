/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class AssetBundleLoader
{
    public bool isFinishGetBundlesSize { get; private set; }

    protected IReadOnlyCollection<AssetBundle> Loaded => _AssetBundles;

    /// <summary>
    /// Takes hash and crc from the parameter, not from a manifest, and pushes no dependencies.
    /// </summary>
    public void Load() =>
        Load(_AssetBundleParameter.AssetBundleInformation.Hash, _AssetBundleParameter.AssetBundleInformation.Crc, AssetBundleName);

    public void ReloadFailAssetBundle()
    {
        _AssetBundleSizeControl.SetData(_LastAssetBundleName);
        Resume();
    }

    /// <summary>
    /// TakeName has already popped this name, so it is asked for by itself; the names still stacked
    /// follow through LoadNext. Manifest must have been set before.
    /// </summary>
    public void Resume() => Load(Manifest!, _LastAssetBundleName);

    /// <summary>Measures all that is still to come.</summary>
    public void SendGetBundleSizeListApi()
    {
        const string Failed = "Get AssetBundle Size Fail.";
        // The names are copied, not popped, so loading can go on. The one being fetched is no
        // longer among them.
        _AssetBundleSizeControl.GetBundleSize(
            [.. _AssetBundleNames],
            () => isFinishGetBundlesSize = true,
            () =>
            {
                WindowManager.Instance.Alert(Failed);
                Debug.LogErrorFormat("[LOG ERROR] {0}", Failed);
            }
        );
    }
}
