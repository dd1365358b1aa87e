/// <summary>Says when its scene begins and ends.</summary>
public sealed class SceneStarter : Component
{
    public readonly SceneEvent _OnStart = new(),
        _OnDestroy = new();

    protected override void Started() => _OnStart.Raise();

    protected override void Destroyed() => _OnDestroy.Raise();
}
