/// <summary>
/// Passes a click on as an event without its point, for listeners that need only know that it
/// happened.
/// </summary>
public sealed class PointerEvents : Touchable
{
    public readonly SceneEvent _OnPointerClick = new();

    protected override void PointerClick(Vector2 point) => _OnPointerClick.Raise();
}
