/// <summary>Notes that the player has gone to the wheel with free turns, so that the guide goes on there.</summary>
public sealed class GuideFingerDropDown : Touchable
{
    public readonly SceneEvent OnClick = new();

    public required GuideFingerProxy Guide { get; init; }

    protected override void PointerDown(Vector2 point)
    {
        OnClick.Raise();
        if (Guide.IsFreeSpinProcess == 0)
            Guide.IsFreeSpinProcess = 1;
    }
}
