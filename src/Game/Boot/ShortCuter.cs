/// <summary>Changes the scene behind the loading screen, once from each scene.</summary>
public sealed class ShortCuter : MonoSingleton<ShortCuter>
{
    public readonly StringEvent _AddressableLoadSceneEvent = new();
    public SceneLoad? _SceneLoad;
    public LoadingControl? _loadingControl;

    bool isRunningShortCuter;

    /// <summary>Off, the next scene is only made ready, and comes when it is let.</summary>
    public bool GoToSceneImmediately { get; set; } = true;

    /// <summary>The screen has the scene's shape.</summary>
    public bool IsRotation { get; set; }

    public void GoTo(string sceneName)
    {
        _loadingControl?.SetSceneData(World.Scenes.ActiveName, sceneName);
        if (_SceneLoad is not null) _SceneLoad.allowSceneActivation = GoToSceneImmediately;
        _loadingControl?.DoLeaveEvent();
        Load(sceneName);
    }

    public void PreLoadScene(string sceneName)
    {
        GoToSceneImmediately = false;
        _loadingControl?.SetSceneData(World.Scenes.ActiveName, sceneName);
        Load(sceneName);
    }

    public void GoToPreLoadScene()
    {
        _loadingControl?.DoLeaveEvent();
        GoToSceneImmediately = true;
    }

    public void Load(string sceneName)
    {
        if (isRunningShortCuter) return;
        isRunningShortCuter = true;
        _AddressableLoadSceneEvent.Raise(sceneName);
    }

    /// <summary>The scene could not be loaded; the player may try again.</summary>
    public void LoadFailed() => isRunningShortCuter = false;
}
