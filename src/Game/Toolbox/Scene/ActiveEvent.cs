/// <summary>Tells when its object is shown and hidden.</summary>
public sealed class ActiveEvent : Component
{
    public readonly SceneEvent _OnEnable = new(),
        _OnDisable = new();

    protected override void Shown() => _OnEnable.Raise();

    protected override void Hidden() => _OnDisable.Raise();
}
