/// <summary>Changes the scene behind the loading screen, once from each scene.</summary>
public sealed class ShortCuter : MonoSingleton<ShortCuter>
{
    public readonly StringEvent _AddressableLoadSceneEvent = new();

    public required LoadingControl _loadingControl { get; init; }

    bool isRunningShortCuter;

    /// <summary>The screen has the scene's shape.</summary>
    public bool IsRotation { get; set; }

    public void GoTo(string sceneName)
    {
        if (isRunningShortCuter) return;
        isRunningShortCuter = true;
        _loadingControl.SetSceneData(World.Scenes.ActiveName, sceneName);
        _AddressableLoadSceneEvent.Raise(sceneName);
    }

    /// <summary>The scene could not be loaded; the player may try again.</summary>
    public void LoadFailed() => isRunningShortCuter = false;
}
