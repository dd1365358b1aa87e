/// <summary>Tells its scene, as soon as that is built, whether whoever plays has the developers' tools.</summary>
public sealed class HackerCheckEvent : Component
{
    public SceneEvent _OnHacker { get; } = new();

    public SceneEvent _OnNotHacker { get; } = new();

    protected override void Created() => (DeveloperTools.AreOn ? _OnHacker : _OnNotHacker).Raise();
}
