/// <summary>Loads scenes by name without a loading screen: in place of the others, or beside them.</summary>
public sealed class SceneLoader : Component
{
    public LoadMode Mode { get; set; }

    /// <summary>Off, a loaded scene waits until <see cref="AllowSceneActicationTrue"/>.</summary>
    public bool _allowSceneActivation = true;

    public readonly FloatEvent _OnProgress = new();
    public readonly LoadSceneEvent _OnSceneLoaded = new();
    public readonly UnloadSceneEvent _OnSceneUnloaded = new();

    /// <summary>A scene that waited comes now.</summary>
    public readonly StringEvent _LoadSceneUI = new();

    Zelk.Engine.SceneLoad? operation;

    protected override void Created()
    {
        World.Scenes.Loaded.Add(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Add(_OnSceneUnloaded.Raise);
    }

    protected override void Destroyed()
    {
        World.Scenes.Loaded.Remove(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Remove(_OnSceneUnloaded.Raise);
    }

    public void LoadScene(string sceneName)
    {
        operation = World.Scenes.Load(sceneName, Mode);
        operation.MayActivate = _allowSceneActivation;
        if (_allowSceneActivation)
            TellChat();
        Run(TellProgress(operation));
    }

    public void AllowSceneActicationTrue()
    {
        if (operation is not { MayActivate: false })
            return;
        TellChat();
        _LoadSceneUI.Raise(operation.Name);
        operation.MayActivate = true;
    }

    public void UnloadScene(string sceneName) => World.Scenes.Unload(sceneName);

    public void AttachScene(string sceneName) => World.Scenes.Load(sceneName, LoadMode.Added);

    IEnumerator<Wait> TellProgress(Zelk.Engine.SceneLoad load)
    {
        while (!load.IsDone)
        {
            _OnProgress.Raise(load.Progress);
            yield return Wait.Frame;
        }
    }

    static void TellChat()
    {
        if (ChatRoomDataBaseProxy.IsExist())
            ChatRoomDataBaseProxy.Instance.StateLoading();
    }
}
