/// <summary>Sees the canvas take its new shape after a turn of the screen.</summary>
public sealed class RectTransformDetector : MonoSingleton<RectTransformDetector>, IFrame
{
    public readonly SceneEvent OnRecttransformChange = new();

    Vector2 _size;

    /// <summary>A turn has begun in this scene.</summary>
    public bool IsRotation { get; set; }

    /// <summary>The canvas has reported its size since.</summary>
    public bool IsDimensionsChange { get; private set; }

    protected override void Created()
    {
        base.Created();
        _size = World.Size;
    }

    public void EachFrame()
    {
        if (!IsRotation || _size == World.Size)
            return;
        _size = World.Size;
        OnRecttransformChange.Raise();
        IsDimensionsChange = true;
    }
}
