/// <summary>Tells in every frame whether it is held down.</summary>
public sealed class ButtonPointer : Touchable, IFrame
{
    public readonly SceneEvent _OnDownState = new();
    public readonly SceneEvent _OnUpState = new();

    public bool DownState { get; private set; }

    /// <summary>How long it has been held.</summary>
    public float timer { get; private set; }

    protected override void PointerDown(Vector2 point) => DownState = true;

    protected override void PointerUp(Vector2 point) => DownState = false;

    protected override void PointerExit() => DownState = false;

    public void EachFrame()
    {
        timer = DownState ? timer + (float)Clock.Delta : 0;
        (DownState ? _OnDownState : _OnUpState).Raise();
    }
}
