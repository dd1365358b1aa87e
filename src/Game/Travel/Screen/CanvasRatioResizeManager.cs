/// <summary>Shrinks whole layouts until they fit into a less long screen, and widens those that fill it.</summary>
public sealed class CanvasRatioResizeManager : CanvasRatio
{
    public SceneObject?[] _ResizeNestLayouts = [],
        _ResizeSceneLayouts = [];
    public Vector2 _DefaultHorizontalSize = ScreenProcessor.DefaultHorizontal,
        _DefaultVerticalSize = ScreenProcessor.DefaultVertical;

    protected override IEnumerable<SceneObject?> Members => [.. _ResizeNestLayouts, .. _ResizeSceneLayouts];

    /// <summary>
    /// Waits a further second after the turn, where the base asks the detector.
    /// </summary>
    protected override IEnumerator<Wait> Settled()
    {
        if (ShortCuter.IsExist())
            yield return Wait.Until(static () => ShortCuter.Instance.IsRotation);
        yield return Wait.Seconds(1);
    }

    protected override void Adapt(float ratio)
    {
        var planned = IsVertical ? _DefaultVerticalSize : _DefaultHorizontalSize;
        // With a plan of 1600 by 900, a 4:3 screen gives 1.333 / 1.778 = 0.75.
        var scale = IsVertical ? planned.X / planned.Y / ratio : ratio / (planned.X / planned.Y);
        if (scale >= 1)
            return;
        // Negative whenever the scale is below 1, so the inset widens. In the same example it is
        // (1200 - 1600) / 2 = -200 a side: a width of 1200 grows to 1600, and 0.75 of that fills
        // 1200 again.
        var stretch = IsVertical
            ? new Vector2(0, (planned.X / ratio - planned.Y) / 2)
            : new Vector2((planned.Y * ratio - planned.X) / 2, 0);
        foreach (var item in Members)
        {
            item?.LocalScale *= scale;
            // Where the anchors coincide, the size doesn't follow the parent, and scaling alone is
            // enough.
            if (item is not null && item.AnchorMin != item.AnchorMax)
                Inset(item, stretch);
        }
    }
}
