/// <summary>Has what depends on the language loaded when its scene begins.</summary>
public sealed class MultiLanguageBundleLoad : Component
{
    public readonly SceneEvent OnStartLoad = new();

    protected override void Started() => OnStartLoad.Raise();
}
