/// <summary>Loads scenes in place of this one or beside it, and tells of all that come and go.</summary>
public class SceneLoader : Component
{
    public readonly FloatEvent _OnProgress = new();
    public readonly LoadSceneEvent _OnSceneLoaded = new();
    public readonly UnloadSceneEvent _OnSceneUnloaded = new();

    /// <summary>With the scene that was held and is let in.</summary>
    public readonly StringEvent _LoadSceneUI = new();

    /// <summary>Off, a scene is let in as soon as it is there.</summary>
    public bool _Async;

    /// <summary>Off, a scene waits for <see cref="AllowSceneActicationTrue"/>.</summary>
    public bool _allowSceneActivation = true;

    Zelk.Engine.SceneLoad? operation;
    string loadingScene = "";

    public LoadMode Mode { get; set; }

    protected override void Created()
    {
        World.Scenes.Loaded.Add(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Add(_OnSceneUnloaded.Raise);
    }

    protected override void Destroyed()
    {
        World.Scenes.Loaded.Remove(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Remove(_OnSceneUnloaded.Raise);
        // Nobody could let it in any more.
        if (operation is { MayActivate: false })
            operation.Cancel();
    }

    public void LoadScene(string sceneName)
    {
        loadingScene = sceneName;
        var isLetIn = !_Async || _allowSceneActivation;
        if (_Async && isLetIn)
            LeaveChat();
        operation = World.Scenes.Load(sceneName, Mode);
        operation.MayActivate = isLetIn;
        if (_Async)
            Run(Follow(operation));
    }

    IEnumerator<Wait> Follow(Zelk.Engine.SceneLoad load)
    {
        while (!load.IsDone)
        {
            _OnProgress.Raise(load.Progress);
            yield return Wait.Frame;
        }

        if (load.Fault is not null)
            SceneLoad.Fail();
    }

    /// <summary>Lets the scene in that is held, or that will be.</summary>
    public void AllowSceneActicationTrue() => Run(Wait.Until(() => operation is not null).Then(LetIn));

    void LetIn()
    {
        LeaveChat();
        _LoadSceneUI.Raise(loadingScene);
        operation!.MayActivate = true;
    }

    public void UnloadScene(string sceneName) => World.Scenes.Unload(sceneName);

    /// <summary>Beside those that are on.</summary>
    public void AttachScene(string sceneName) => World.Scenes.Load(sceneName, LoadMode.Added);

    static void LeaveChat()
    {
        if (ChatRoomDataBaseProxy.IsExist())
            ChatRoomDataBaseProxy.Instance.StateLoading();
    }
}

/// <summary>Loads a scene by its number in the list of all.</summary>
public sealed class LoadScene : Component
{
    public void Load(int index) => World.Scenes.Load(World.Scenes.Names[index]);
}
