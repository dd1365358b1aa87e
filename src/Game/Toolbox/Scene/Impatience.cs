/// <summary>Hears that the player has seen enough: by a press beside all buttons, or the space key where it has nothing else to do.</summary>
public sealed class Impatience : Component
{
    public readonly SceneEvent _OnHurry = new();

    /// <summary>Where presses are heard, if not on the scene's backdrop.</summary>
    public SceneObject? Place { get; init; }

    /// <summary>He has seen enough of what has begun last.</summary>
    public bool IsHurried { get; private set; }

    /// <summary>Something new begins, which he has not seen yet.</summary>
    public void Begin() => IsHurried = false;

    /// <summary>Ends early when he has seen enough.</summary>
    public Wait Pause(double seconds)
    {
        var end = Clock.Now + seconds;
        return Wait.Until(() => IsHurried || Clock.Now >= end);
    }

    protected override void Created() =>
        (Place ?? Owner.Root.FindObject("Backdrop"))?.Add(new TouchEvents()).OnClick.To(this, static (i, _) => i.Hurry());

    protected override void Shown() => World.Keys.Pressed.Add(Heard);

    protected override void Hidden() => World.Keys.Pressed.Remove(Heard);

    void Heard(Key key)
    {
        if (key == Key.Space)
            Hurry();
    }

    void Hurry()
    {
        IsHurried = true;
        _OnHurry.Raise();
    }
}
