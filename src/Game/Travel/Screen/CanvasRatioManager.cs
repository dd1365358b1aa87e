/// <summary>Scales, insets and shifts what the scene names, on screens that are clearly narrower or wider than planned.</summary>
public sealed class CanvasRatioManager : CanvasRatio
{
    public sealed class ScaleGroup
    {
        /// <summary>
        /// Replaces the laid-out scale instead of multiplying it: an item laid out at 0.5 ends at
        /// 0.8.
        /// </summary>
        public Vector3 vectorScale = new(0.8f);
        public SceneObject?[] childRect = [];
        public SceneObject?[] childTrans = [];
    }

    /// <summary>Positive values move the edges inwards.</summary>
    public sealed class InsetGroup
    {
        /// <summary>
        /// Negative values move edges outwards, so -100 makes the rectangle 200 wider, 100 on the
        /// left and 100 on the right.
        /// </summary>
        public float normalChange = -100;
        public float normalTopBottomChange;
        public SceneObject?[] childRect = [];
    }

    public sealed class ShiftGroup
    {
        public Vector3 vectorTransform;
        public SceneObject?[] childRect = [];
    }

    /// <summary>An upright layout is fitted above the one, a wide one below the other.</summary>
    public float verticalRatio = 0.668f,
        normalRatio = 1.5f;

    public ScaleGroup[] _CanvasRatioScaleGroup = [new()];
    public InsetGroup[] _CanvasRatioRectTransformGroup = [new()];
    public ShiftGroup[] _CanvasRatioRectTransformVectorGroup = [];

    /// <summary>
    /// What is listed here is remembered and put back before a new fit. A shifted or inset item
    /// left out would move further with every resize.
    /// </summary>
    protected override IEnumerable<SceneObject?> Members =>
        [
            .. _CanvasRatioScaleGroup.SelectMany(static g => g.childRect.Concat(g.childTrans)),
            .. _CanvasRatioRectTransformGroup.SelectMany(static g => g.childRect),
            .. _CanvasRatioRectTransformVectorGroup.SelectMany(static g => g.childRect),
        ];

    /// <summary>
    /// Counts on the laid-out state, as insets and shifts add to what is there. An upright 9:16
    /// screen (0.5625) stays as it is and a 3:4 one (0.75) is fitted; of wide ones, 16:9 (1.78)
    /// stays and 4:3 (1.33) is fitted.
    /// </summary>
    protected override void Adapt(float ratio)
    {
        if (IsVertical ? ratio <= verticalRatio : ratio >= normalRatio)
            return;
        foreach (var group in _CanvasRatioScaleGroup)
        foreach (var item in group.childRect.Concat(group.childTrans))
            item?.LocalScale = group.vectorScale;
        foreach (var group in _CanvasRatioRectTransformGroup)
        foreach (var item in group.childRect)
            Inset(item, new Vector2(group.normalChange, group.normalTopBottomChange));
        foreach (var group in _CanvasRatioRectTransformVectorGroup)
        foreach (var item in group.childRect)
            item?.AnchoredPosition3D += group.vectorTransform;
    }
}
