using System.Globalization;

/// <summary>Knows how large packages are, and says it while one is on its way. Sizes are kept for the next time.</summary>
public sealed class AssetBundleSizeControl : MonoSingleton<AssetBundleSizeControl>
{
    const string Record = "AssetBundleSizeListData";
    const int Megabyte = 1 << 20,
        Guess = 1_000_000,
        TestSize = 500_000;

    public AssetBundleParameter? _AssetBundleParameter = AssetBundleParameter.Joined;

    /// <summary>The package that is told of, and what it measures.</summary>
    public readonly StringEvent _OnAssetBundleNameSet = new(),
        _OnAssetBundleMaxSizeSet = new(),
        _OnAssetBundleProgressSizeSet = new();

    /// <summary>What all packages of the list measure.</summary>
    public readonly StringEvent _OnAssetBundleTotalSizeSet = new();

    readonly Dictionary<string, object?> _AssetBundleSizeList = [];
    string _progressDownloadAssetBundleName = "";

    protected override void Created()
    {
        base.Created();
        PlayerPrefsUtility.LoadDicDataOverwriteWithoutUid(_AssetBundleSizeList, Record);
    }

    protected override void Destroyed()
    {
        PlayerPrefsUtility.SaveDictionary(_AssetBundleSizeList, Record);
        base.Destroyed();
    }

    public static string ConvertSizeType(long sizeByte) =>
        sizeByte >= Megabyte ? string.Create(CultureInfo.InvariantCulture, $"{sizeByte / (float)Megabyte:F2}MB") : $"{sizeByte / 1024}KB";

    /// <summary>Tells of a package. One that nobody could measure is said to have some size.</summary>
    public void SetData(string name)
    {
        _progressDownloadAssetBundleName = name;
        if (!_AssetBundleSizeList.ContainsKey(name))
            ReceiveAddListData(name, World.Chance.Range(5, 10) * Guess);
        _OnAssetBundleNameSet.Raise(name);
        _OnAssetBundleMaxSizeSet.Raise(ConvertSizeType(SizeOf(name)));
    }

    /// <param name="percent">0 to 1.</param>
    public void SetProgressSize(float percent) =>
        _OnAssetBundleProgressSizeSet.Raise(ConvertSizeType((long)(SizeOf(_progressDownloadAssetBundleName) * percent)));

    public void SetTotalSize() => _OnAssetBundleTotalSizeSet.Raise(ConvertSizeType(_AssetBundleSizeList.Keys.Sum(SizeOf)));

    public void ReceiveAddListData(string name, object size) => _AssetBundleSizeList[name] = size;

    public void ReceiveListData(IEnumerable<Dictionary<string, object?>> list)
    {
        Reset_AssetBundleSizeList();
        foreach (var (name, size) in list.SelectMany(static sizes => sizes))
            _AssetBundleSizeList[name] = size;
    }

    public void Reset_AssetBundleSizeList() => _AssetBundleSizeList.Clear();

    /// <summary>Sizes to try the screen with.</summary>
    public void SetFakeListData(IEnumerable<string> names)
    {
        Reset_AssetBundleSizeList();
        foreach (var (i, name) in names.Index())
            ReceiveAddListData(name, (i + 1) * TestSize);
    }

    /// <summary>Measures packages one after the other, until the server does not say.</summary>
    public void GetBundleSize(IReadOnlyList<string> names, Action success, Action fail)
    {
        Reset_AssetBundleSizeList();
        Next(0);

        void Next(int index)
        {
            if (index == names.Count)
                success();
            else
                Measure(names[index], () => Next(index + 1), fail);
        }
    }

    /// <param name="success">Follows in any case.</param>
    public void GetSingleBundleSize(string name, Action success, Action fail)
    {
        if (_AssetBundleParameter is null)
        {
            Debug.LogErrorFormat("[LOG_Error] Getting Bundle Length error BundleName = {0}, _AssetBundleParameter is null.", name);
            fail();
            return;
        }

        Measure(name, success, () =>
        {
            fail();
            success();
        });
    }

    void Measure(string name, Action success, Action fail) =>
        World.Http.Send(new HttpRequest(_AssetBundleParameter!.GetUri(name)) { Method = "HEAD" }, transfer =>
        {
            if (!this.Exists())
                return;
            if (transfer.Error.Length > 0)
            {
                fail();
                return;
            }

            if (transfer.ReplyHeaders.GetValueOrDefault("Content-Length") is { } length)
                ReceiveAddListData(name, length);
            success();
        });

    /// <summary>Numbers, and headers of replies as they came.</summary>
    long SizeOf(string name) => long.TryParse($"{_AssetBundleSizeList.GetValueOrDefault(name)}", out var size) ? size : 0;
}
