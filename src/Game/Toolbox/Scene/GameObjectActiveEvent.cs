/// <summary>Tells when its object is shown and hidden.</summary>
public sealed class GameObjectActiveEvent : Component
{
    public readonly SceneEvent _OnEnableEvent = new();
    public readonly SceneEvent _OnDisableEvent = new();

    protected override void Shown() => _OnEnableEvent.Raise();

    protected override void Hidden() => _OnDisableEvent.Raise();
}
