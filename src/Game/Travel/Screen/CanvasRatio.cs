/// <summary>
/// Fits what was laid out for a 16:9 screen to one of another shape, once the screen has taken the scene's shape.
/// </summary>
public abstract class CanvasRatio : Component
{
    readonly Dictionary<SceneObject, (Vector3 Scale, Vector3 Place, Vector2 Min, Vector2 Max)> _authored = [];

    /// <summary>The rectangle that has the screen's shape; by default the outermost one.</summary>
    public SceneObject? canvasRect;

    /// <summary>The layout is an upright one.</summary>
    public bool IsVertical { get; set; }

    /// <summary>Width to height, as last measured.</summary>
    public float screenRatio { get; private set; }

    /// <summary>Everything that may be moved, so that it can be put back.</summary>
    protected abstract IEnumerable<SceneObject?> Members { get; }

    protected override void Created()
    {
        canvasRect ??= Owner.Root;
        SetInfoInit();
    }

    protected override void Started() => Run(AdaptWhenSettled());

    /// <summary>Remembers how the scene laid its rectangles out.</summary>
    public void SetInfoInit()
    {
        foreach (var item in Members)
            if (item is not null)
                _authored.TryAdd(item, (item.LocalScale, item.AnchoredPosition3D, item.OffsetMin, item.OffsetMax));
    }

    /// <summary>Fits everything anew, after the screen was turned.</summary>
    public void SecondSetScreen()
    {
        foreach (var (item, was) in _authored)
        {
            if (!item.Exists())
                continue;
            item.LocalScale = was.Scale;
            (item.OffsetMin, item.OffsetMax) = (was.Min, was.Max);
            item.AnchoredPosition3D = was.Place;
        }

        Measure();
    }

    protected virtual IEnumerator<Wait> Settled()
    {
        yield return ShortCuter.IsExist() ? Wait.Until(static () => ShortCuter.Instance.IsRotation) : Wait.Seconds(1);
        if (RectTransformDetector.IsExist() && RectTransformDetector.Instance.IsRotation)
            yield return Wait.Until(static () => RectTransformDetector.Instance.IsDimensionsChange);
    }

    protected abstract void Adapt(float ratio);

    protected static void Inset(SceneObject? item, Vector2 by)
    {
        if (item is null)
            return;
        item.OffsetMin += by;
        item.OffsetMax -= by;
    }

    void Measure()
    {
        screenRatio = canvasRect!.Size.X / canvasRect.Size.Y;
        Adapt(screenRatio);
    }

    IEnumerator<Wait> AdaptWhenSettled()
    {
        yield return Wait.For(Settled());
        Measure();
        // A window changes its shape at any time.
        canvasRect!.Resized.To(this, static r => r.SecondSetScreen());
    }
}
