/// <summary>The seas of a fish machine: one is seen, a wave of bubbles brings the next.</summary>
public sealed class FishSceneProxy : Component
{
    public sealed class SingleBackgroundData
    {
        public int index;
        public required string sceneName;

        public required SceneObject _sceneObject { get; init; }

        /// <summary>Covers the screen on the way to this sea.</summary>
        public SceneObject? _scenePlayBG;

        public TimelinePlayer? _sceneDirector;
        public AudioSource[] _BackGroundMusic = [];

        /// <summary>"BossTime": 1 when a boss comes, 2 when it is there already.</summary>
        public StateMachine? _sceneAnimator => _sceneObject.Get<StateMachine>();
    }

    public sealed class SceneBackgroundData
    {
        public string currentSceneName = "",
            nextSceneName = "";
        public SingleBackgroundData[] _sceneDataList = [];
    }

    public readonly SceneEvent _OnPrepareSceneChange = new(),
        _OnSceneChange = new();

    /// <summary>For a scene with a picture behind it. The seas here are objects, which are shown and hidden.</summary>
    public readonly SpriteEvent _OnBGSprite = new();

    /// <summary>A sea has come into view, with its name.</summary>
    public readonly StringEvent OnShown = new();

    public SceneBackgroundData _sceneBackgroundData { get; set; } = new();

    public SingleBackgroundData? CurrentSceneBGData => Find(_sceneBackgroundData.currentSceneName);

    public void ReceivePrepareSceneChange(Dictionary<string, object?> data) => _OnPrepareSceneChange.Raise();

    public void ReceiveSceneChange(Dictionary<string, object?> data) => _OnSceneChange.Raise();

    public void SetSceneDataInit(string name)
    {
        if (Find(name) is null)
        {
            if (name.Length > 0)
                Debug.LogFormat("[LOG_ERROR] Change Scene to {0} Fail, _dataScene is null", name);
            return;
        }

        foreach (var sea in _sceneBackgroundData._sceneDataList)
            sea._sceneObject.Active = false;
        Show(name);
    }

    public void SceneChange(double seconds, string name) => SceneChange((int)seconds, name);

    /// <summary>Begins the way to another sea; who comes late finds it under way. One that isn't there leaves this one as it is.</summary>
    public void SceneChange(int seconds, string name)
    {
        if (Find(name) is not { } next)
        {
            Debug.LogFormat("[LOG_ERROR] Change Scene to {0} Fail, _dataScene is null", name);
            return;
        }

        _sceneBackgroundData.nextSceneName = name;
        foreach (var sea in _sceneBackgroundData._sceneDataList)
            sea._scenePlayBG?.Active = sea == next;
        if (next._sceneDirector is not { } director)
            return;
        director.Time = seconds;
        director.Play();
    }

    /// <summary>Called while the way there covers the screen.</summary>
    public void ChangeBackgroundScene()
    {
        var name = _sceneBackgroundData.nextSceneName;
        if (name.Length == 0)
            return;
        CurrentSceneBGData?._sceneObject.Active = false;
        _sceneBackgroundData.nextSceneName = "";
        Show(name);
        CheckCorrectScene(name);
    }

    public void CheckCorrectScene(string name)
    {
        if (Find(name)?._sceneObject is { } wanted && CurrentSceneBGData?._sceneObject is { } seen && wanted.Name != seen.Name)
            Debug.LogErrorFormat("[LOG] Scene ERROR, curSceneObj:{0}, activeSceneObj:{1}", wanted.Name, seen.Name);
    }

    public void SceneBossComing(bool isInit) => CurrentSceneBGData?._sceneAnimator?.Set("BossTime", isInit ? 2 : 1);

    public void ControlAllBackGroundMusic(bool enabled)
    {
        foreach (var sea in _sceneBackgroundData._sceneDataList)
        foreach (var music in sea._BackGroundMusic)
            music.Enabled = enabled;
    }

    /// <summary>Each boss lives in one sea. Another one there means that the game and the server have lost each other.</summary>
    public void CheckSceneAndBoss(FishData boss)
    {
        var (here, expected) = (_sceneBackgroundData.currentSceneName, FishSea.BossOf(_sceneBackgroundData.currentSceneName));
        if (boss.type == expected)
            return;
        var text = string.Format(
            "[LOG] Change Scene : SceneName:<color=yellow>{0}</color>, BossType:<color=white>{1}</color>, SceneBossName:<color=white>{2}</color>",
            here,
            boss.type,
            expected
        );
        Debug.LogErrorFormat("{0}", text);
        SocketIOManager.Instance.GotoExitRoom(text);
    }

    /// <summary>For developers: a way to a sea that isn't there, and a boss that is.</summary>
    public void TestSceneChange() => SceneChange(0, "1");

    public void TestSceneChange2() => SceneChange(1, "1");

    public void TestSceneBossComing() => SceneBossComing(isInit: true);

    SingleBackgroundData? Find(string name) => Array.Find(_sceneBackgroundData._sceneDataList, sea => sea.sceneName == name);

    void Show(string name)
    {
        _sceneBackgroundData.currentSceneName = name;
        CurrentSceneBGData?._sceneObject.Active = true;
        OnShown.Raise(name);
    }
}

/// <summary>Counts down to the end of what is on, with something at certain moments.</summary>
public sealed class EventConutDownControl : Component, IFrame
{
    public sealed class CountDownEvent
    {
        public float TimeCheckPoint;
        public readonly FloatEvent _OnCheckEvent = new();
    }

    public readonly FloatEvent _OnCDStart = new();
    public readonly SceneEvent _OnCDEnd = new();
    public CountDownEvent[] CDEventList = [];

    int playActivityCDTime = -1;

    /// <summary>By the server's clock.</summary>
    public double ActivityEndTS { get; set; }

    public int ActivityCDTime { get; set; }

    public void StartCountDownEvent(int seconds) => _OnCDStart.Raise(seconds);

    public void StartCountDownEvent(double seconds) => _OnCDStart.Raise((float)Math.Truncate(seconds));

    /// <summary>For developers.</summary>
    public void TestCountDown() => StartCountDownEvent(30);

    public void EndCountDownEvent() => _OnCDEnd.Raise();

    public void CheckCountDownTS()
    {
        var left = ActivityEndTS + FishMachineProxy.Instance.TimeStampDiffWithServer - FishMachineProxy.Now;
        if (left > 0)
            StartCountDownEvent(left);
    }

    public void EachFrame() => DoEventTimeCheckPoint();

    public void DoEventTimeCheckPoint()
    {
        var half = Clock.Delta / 2;
        foreach (var point in CDEventList)
        {
            if (
                point.TimeCheckPoint + half <= ActivityCDTime
                || point.TimeCheckPoint - half >= ActivityCDTime
                || ActivityCDTime == playActivityCDTime
            )
                continue;
            playActivityCDTime = ActivityCDTime;
            point._OnCheckEvent.Raise(ActivityCDTime);
            Debug.LogFormat("[LOG] CountDownTimer = {0}.", ActivityCDTime);
        }
    }
}
