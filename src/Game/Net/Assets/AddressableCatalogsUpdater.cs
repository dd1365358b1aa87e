/// <summary>Keeps up to date which assets the server has, and can fetch them ahead.</summary>
public sealed class AddressableCatalogsUpdater : Component
{
    const float Mebibyte = 1 << 20;

    /// <summary>How much of the whole the shown progress may move in a second.</summary>
    public float _progressSpeed = 0.4f;

    /// <summary>What is told in the end.</summary>
    public int _BaseMultiplier = 1;

    public AssetBundleParameter _AssetBundleParameter = AssetBundleParameter.Joined;

    public readonly FloatEvent _OnLoadProgreass = new();

    /// <summary>The catalogs are up to date.</summary>
    public readonly SceneEvent _OnFinishLoad = new();

    /// <summary>In mebibytes.</summary>
    public readonly FloatEvent _OnDownloadMaxSize = new(),
        _OnDownloadCurrentSize = new();

    /// <summary>Newer catalogs are on their way; they have come.</summary>
    public readonly BoolEvent _OnIsNewBundleDownload = new();

    readonly RoutineSlot _progress;
    readonly HashSet<string> _updateKeys = [];
    AssetHandle<string[]>? _checkForUpdateHandle;
    AssetHandle<AssetBundleManifest[]>? _updateHandle;

    public AddressableCatalogsUpdater() => _progress = new RoutineSlot(this);

    protected override void Destroyed()
    {
        _checkForUpdateHandle?.Release();
        _updateHandle?.Release();
    }

    /// <summary>Brings newer catalogs, and says how far that is. If it can't be done the player is told, and begins anew.</summary>
    public void AddressableCatalogsUpdate()
    {
        Check(check =>
        {
            if (check.Result is not { } newer)
                Fail(new ErrorInfo(), "NetWork Error");
            else if (newer.Length == 0)
                _OnFinishLoad.Raise();
            else
            {
                _updateHandle = World.Assets.UpdateCatalogs();
                _OnIsNewBundleDownload.Raise(true);
                _progress.Replace(UpdateCatalogs(_updateHandle));
                _updateHandle.Then(OnUpdateFinish);
            }
        });
    }

    /// <summary>Brings newer catalogs and all that they name, without a word.</summary>
    public void UpdateCatalogs() =>
        Check(check =>
        {
            if (check.Result is { Length: > 0 } newer)
                World
                    .Assets.UpdateCatalogs(newer)
                    .Then(update =>
                    {
                        _updateKeys.UnionWith((update.Result ?? []).SelectMany(static catalog => catalog.Keys));
                        DownLoad();
                    });
            check.Release();
        });

    /// <summary>Fetches whatever the newer catalogs have named.</summary>
    public void DownLoad() =>
        World
            .Assets.GetDownloadSize(_updateKeys)
            .Then(size =>
            {
                if (size.Result > 0)
                    World.Assets.DownloadDependencies(_updateKeys);
            });

    void OnUpdateFinish(AssetHandle<AssetBundleManifest[]> update)
    {
        if (update.Status == AssetStatus.Failed)
        {
            Fail(new ErrorInfo { Message = Wording.Of("noNetWork") }, "");
            return;
        }

        _OnIsNewBundleDownload.Raise(false);
        _OnFinishLoad.Raise();
    }

    /// <summary>Whoever has been told begins anew, and then goes on with what there is.</summary>
    void Fail(ErrorInfo error, string key)
    {
        if (World.Assets.TellsFailure())
            RpcRequester.ShowErrorAndGoToExitRoom(error, key, true);
        else
            _OnFinishLoad.Raise();
    }

    void Check(Action<AssetHandle<string[]>> done)
    {
        World.Assets.Initialize(_AssetBundleParameter.GetUri(""));
        _checkForUpdateHandle = World.Assets.CheckForCatalogUpdates();
        _checkForUpdateHandle.Then(done);
    }

    /// <summary>What is shown follows what is done, without a jump and never back.</summary>
    IEnumerator<Wait> UpdateCatalogs(AssetHandle<AssetBundleManifest[]> handle)
    {
        var (shown, target, size) = (0f, 0f, handle.TotalBytes / Mebibyte);
        _OnDownloadMaxSize.Raise(size);
        while (shown < 1)
        {
            _OnDownloadCurrentSize.Raise(handle.LoadedBytes / Mebibyte);
            target = Math.Max(target, handle.PercentComplete);
            shown = Math.Min(shown + _progressSpeed * (float)Clock.RealDelta, target);
            _OnLoadProgreass.Raise(shown);
            yield return Wait.Frame;
        }

        _OnDownloadCurrentSize.Raise(size);
        _OnLoadProgreass.Raise(_BaseMultiplier);
    }
}
