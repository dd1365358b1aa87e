/// <summary>Makes the next scene ready, tells how far it is, and lets it take the place of this one.</summary>
public sealed class SceneLoad : Component
{
    const long Mebibyte = 1 << 20;

    /// <summary>How much of the whole the shown progress may move in a second.</summary>
    public float _progressSpeed = 0.4f;

    /// <summary>What is told in the end.</summary>
    public int _BaseMultiplier = 1;

    public readonly FloatEvent _OnLoadProgreass = new();

    /// <summary>What the scene needs is there; raised again when the scene itself is.</summary>
    public readonly SceneEvent _OnFinishLoad = new();

    /// <summary>Something comes over the network.</summary>
    public readonly BoolEvent _OnIsNewBundleDownload = new();

    /// <summary>In bytes, as whoever knows them has told.</summary>
    public readonly LongEvent _OnBundleMaxSizeSet = new(),
        _OnBundleCurrentSizeSizeSet = new();

    /// <summary>In mebibytes.</summary>
    public readonly LongEvent _OnDownloadMaxSize = new(),
        _OnDownloadCurrentSize = new();

    readonly RoutineSlot _loading,
        _coroutine;
    Zelk.Engine.SceneLoad? _SceneHandle;

    public SceneLoad() => (_loading, _coroutine) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>An empty name keeps the one before.</summary>
    public string SceneName
    {
        get;
        set
        {
            if (!string.IsNullOrEmpty(value))
                field = value;
        }
    } = "";

    /// <summary>Off, the scene is only made ready, and waits to be let in.</summary>
    public bool allowSceneActivation { get; set; } = true;

    public long maxBundleSize
    {
        get;
        set => _OnBundleMaxSizeSet.Raise(field = value);
    }

    protected override void Destroyed() => CancelHandle();

    /// <param name="percent">0 to 100.</param>
    public void SetBundleSize(long percent) => _OnBundleCurrentSizeSizeSet.Raise(maxBundleSize * percent / 100);

    public void StartSceneLoad(string loadSceneName)
    {
        SceneName = loadSceneName;
        if (allowSceneActivation)
            LoadScene();
        else
            PreLoadScene();
    }

    public void LoadScene() => Begin(Load());

    public void PreLoadScene() => Begin(Hold());

    public void AllowSceneActivation() => allowSceneActivation = true;

    public void CancelHandle()
    {
        _loading.Stop();
        _coroutine.Stop();
        _SceneHandle?.Cancel();
    }

    void Begin(IEnumerator<Wait> steps)
    {
        CancelHandle();
        _coroutine.Start(_RunProgress(World.Scenes.Prepare(SceneName)));
        _loading.Start(steps);
    }

    IEnumerator<Wait> Hold()
    {
        var needs = World.Scenes.Prepare(SceneName);
        yield return Wait.Until(() => needs.IsDone);
        if (needs.Fault is not null)
        {
            Fail();
            yield break;
        }

        _OnFinishLoad.Raise();
        yield return Wait.Until(() => allowSceneActivation);
        yield return Wait.For(Load());
    }

    IEnumerator<Wait> Load()
    {
        var load = _SceneHandle = World.Scenes.Load(SceneName);
        load.MayActivate = false;
        yield return Wait.Until(() => load.IsBuilt || load.Fault is not null);
        if (load.Fault is not null)
        {
            Fail();
            yield break;
        }

        _OnFinishLoad.Raise();
        if (ChatRoomDataBaseProxy.IsExist())
            ChatRoomDataBaseProxy.Instance.StateLoading();
        _coroutine.Stop();
        yield return Wait.Until(static () => !UnseenPrize.IsAwaited);
        load.MayActivate = true;
    }

    /// <summary>The scene can't come, and the player would wait for ever.</summary>
    public static void Fail() => RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = Wording.Of("noNetWork") }, "", true);

    /// <summary>What is shown follows what is done, without a jump and never back.</summary>
    IEnumerator<Wait> _RunProgress(Preparation needs)
    {
        var (shown, target, maxMB) = (0f, 0f, 0L);
        while (shown < 1)
        {
            var (total, loaded) = (needs.TotalBytes, needs.LoadedBytes);
            var isDownload = loaded > 0 && loaded < total;
            if (isDownload && maxMB == 0)
                _OnDownloadMaxSize.Raise(maxMB = total / Mebibyte);
            _OnIsNewBundleDownload.Raise(isDownload);
            _OnDownloadCurrentSize.Raise(loaded / Mebibyte);
            target = Math.Max(target, needs.Progress);
            shown = Math.Min(shown + _progressSpeed * (float)Clock.RealDelta, target);
            _OnLoadProgreass.Raise(shown);
            yield return Wait.Frame;
        }

        _OnDownloadCurrentSize.Raise(maxMB);
        _OnLoadProgreass.Raise(_BaseMultiplier);
    }
}
