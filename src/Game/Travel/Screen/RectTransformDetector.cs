/// <summary>Sees the canvas take its new shape after a turn of the screen.</summary>
public sealed class RectTransformDetector : MonoSingleton<RectTransformDetector>, IFrame
{
    public readonly SceneEvent OnRecttransformChange = new();

    /// <summary>The outermost rectangle, which has the screen's shape.</summary>
    public SceneObject CanvasRect => Owner.Root;

    /// <summary>The canvas as it was last seen.</summary>
    public Vector2 AwakeResolution { get; private set; }

    /// <summary>A turn has begun in this scene.</summary>
    public bool IsRotation { get; set; }

    /// <summary>The canvas has reported its size since.</summary>
    public bool IsDimensionsChange { get; private set; }

    protected override void Created()
    {
        base.Created();
        AwakeResolution = CanvasRect.Size;
    }

    public void EachFrame()
    {
        if (!IsRotation)
            return;
        // A screen that lay or stood rightly keeps its size, and nobody has to wait for another.
        IsDimensionsChange = true;
        if (AwakeResolution == CanvasRect.Size)
            return;
        AwakeResolution = CanvasRect.Size;
        Debug.LogFormat("[RectTransformDetector] NEW--- Width:{0} , Height:{1}", AwakeResolution.X, AwakeResolution.Y);
        OnRecttransformChange.Raise();
    }
}
