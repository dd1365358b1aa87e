/// <summary>Shrinks whole layouts until they fit into a less long screen, and widens those that fill it.</summary>
public sealed class CanvasRatioResizeManager : CanvasRatio
{
    public SceneObject?[] _ResizeNestLayouts = [],
        _ResizeSceneLayouts = [];
    public Vector2 _DefaultHorizontalSize = ScreenProcessor.DefaultHorizontal,
        _DefaultVerticalSize = ScreenProcessor.DefaultVertical;

    public bool isVertical
    {
        get => IsVertical;
        set => IsVertical = value;
    }

    protected override IEnumerable<SceneObject?> Members => [.. _ResizeNestLayouts, .. _ResizeSceneLayouts];

    protected override IEnumerator<Wait> Settled()
    {
        // Where there is no ShortCuter, only the fixed second below is waited for.
        if (ShortCuter.IsExist())
            yield return Wait.Until(static () => ShortCuter.Instance.IsRotation);
        yield return Wait.Seconds(1);
    }

    protected override void Adapt(float ratio)
    {
        if (IsVertical)
            SetVerticalSize();
        else
            SetHorizontalSize();
    }

    /// <summary>
    /// With a default of 1600 by 800 and a screen ratio of 1.5, the scale is 1.5 / 2 = 0.75 and the
    /// stretch (800 * 1.5 - 1600) / 2 = -200 for each side.
    /// </summary>
    public void SetHorizontalSize()
    {
        var (width, height) = (_DefaultHorizontalSize.X, _DefaultHorizontalSize.Y);
        Resize(screenRatio / (width / height), new((height * screenRatio - width) / 2, 0));
    }

    /// <summary>
    /// Here the height gives way, so the ratio is turned over. A default of 800 by 1600 on a ratio
    /// of 0.625 gives a scale of 0.8 and a stretch of (1280 - 1600) / 2 = -160.
    /// </summary>
    public void SetVerticalSize()
    {
        var (width, height) = (_DefaultVerticalSize.X, _DefaultVerticalSize.Y);
        Resize(width / height / screenRatio, new(0, (width / screenRatio - height) / 2));
    }

    /// <summary>
    /// A scale of 1 or more means that the screen is at least as long as the default, and the
    /// layouts stay untouched.
    /// </summary>
    void Resize(float scale, Vector2 stretch)
    {
        // Nobody knows the screen before it was measured.
        if (screenRatio <= 0 || scale >= 1)
            return;
        foreach (var item in Members)
        {
            // Multiplies, so a layout keeps its own scale in proportion, and each further call
            // shrinks it again.
            item?.LocalScale *= scale;
            // Differing anchors mean that the item stretches with its parent, so shrinking alone
            // would leave gaps. In the horizontal example 1200 grows by 200 on both sides to 1600,
            // and 0.75 of that is 1200 again.
            if (item is not null && item.AnchorMin != item.AnchorMax)
                Inset(item, stretch);
        }
    }
}
