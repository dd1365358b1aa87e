/// <summary>Hears that the player has seen enough: by a press beside all buttons, or the space key where it has nothing else to do.</summary>
public sealed class Impatience : Component
{
    public readonly SceneEvent _OnHurry = new();

    protected override void Created()
    {
        var scene = Owner;
        while (scene.Parent is { } above)
            scene = above;
        scene.FindObject("Backdrop")?.Add(new TouchEvents()).OnClick.To(_OnHurry, static (hurry, _) => hurry.Raise());
    }

    protected override void Shown() => World.Keys.Pressed.Add(Heard);

    protected override void Hidden() => World.Keys.Pressed.Remove(Heard);

    void Heard(Key key)
    {
        if (key == Key.Space)
            _OnHurry.Raise();
    }
}
