/// <summary>Makes the next scene ready, tells how far it is, and lets it come.</summary>
public sealed class SceneLoad : Component
{
    public float _progressSpeed = 0.4f;
    public readonly FloatEvent _OnLoadProgreass = new();
    public readonly SceneEvent _OnFinishLoad = new();
    public readonly SceneEvent _OnFailed = new();

    readonly RoutineSlot _run;
    /// <summary>
    /// Written with its namespace because this class bears the same name.
    /// </summary>
    Zelk.Engine.SceneLoad? _load;

    public SceneLoad() => _run = new RoutineSlot(this);

    public string SceneName { get; private set; } = "";

    public void StartSceneLoad(string loadSceneName)
    {
        // An empty name keeps the last one, so a failed load can be started again without knowing
        // it.
        if (!string.IsNullOrEmpty(loadSceneName)) SceneName = loadSceneName;
        _run.Replace(Load());
    }

    IEnumerator<Wait> Load()
    {
        _load = World.Scenes.Load(SceneName);
        // Holds the new scene back until this routine has told its listeners.
        _load.MayActivate = false;
        var shown = 0f;
        while (!_load.IsBuilt && _load.Fault is null)
        {
            // Time moves the bar, not the work done: at 0.4 a second it reaches 0.9 after 2.25
            // seconds and waits there until the scene is built.
            shown = Math.Min(shown + _progressSpeed * (float)Clock.RealDelta, 0.9f);
            _OnLoadProgreass.Raise(shown);
            yield return Wait.Frame;
        }

        if (_load.Fault is not null)
        {
            _OnFailed.Raise();
            RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = RpcRequester.MultilanguageText("noNetWork") }, "", true);
            yield break;
        }

        // The bar is filled, and the listeners and the chat room are told, before MayActivate lets
        // the new scene in. Setting it earlier could bring the scene while they still work.
        _OnLoadProgreass.Raise(1);
        _OnFinishLoad.Raise();
        if (ChatRoomDataBaseProxy.IsExist()) ChatRoomDataBaseProxy.Instance.StateLoading();
        _load.MayActivate = true;
    }
}
