/// <summary>Cleans up behind every scene.</summary>
public sealed class GameSceneManager : MonoSingletonDontDestroyOnLoad<GameSceneManager>
{
    protected override void SceneUnloaded(Scene scene)
    {
        // Whoever goes on beside it still waits for his answers.
        if (World.Scenes.On.Count == 0)
            WebRequester.ReleaseWebRequests();
        MemoryTool.FreeMemory();
    }
}
