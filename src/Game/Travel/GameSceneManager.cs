/// <summary>Cleans up behind every scene.</summary>
public sealed class GameSceneManager : MonoSingletonDontDestroyOnLoad<GameSceneManager>
{
    protected override void SceneUnloaded(Scene scene) => MemoryTool.FreeMemory();
}
