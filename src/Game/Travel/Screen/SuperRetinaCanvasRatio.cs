/// <summary>Keeps the edges free on very long screens, the more so the longer they are.</summary>
public sealed class SuperRetinaCanvasRatio : CanvasRatio
{
    /// <summary>A scale in the one list, a way to move in the other.</summary>
    public sealed class SuperRetinaRectTransformGroup
    {
        public Vector3 vectorScale;
        public SceneObject?[] childRect = [];
    }

    public SceneObject?[] childRect = [];
    public float _verticalRatio = 0.5f,
        normalRatio = 2;

    /// <summary>The inset at the threshold; each further <see cref="perRatio"/> adds <see cref="perAddWidth"/>.</summary>
    public float normalChange = 50;

    public float perRatio = 0.1f,
        perAddWidth = 10;
    public SuperRetinaRectTransformGroup[] _SuperRetinaRectTransformGroup = [];
    public SuperRetinaRectTransformGroup[] _SuperRetinaRectTransformVectorGroup = [];

    protected override IEnumerable<SceneObject?> Members =>
        [.. childRect, .. _SuperRetinaRectTransformGroup.Concat(_SuperRetinaRectTransformVectorGroup).SelectMany(static g => g.childRect)];

    protected override void Adapt(float ratio)
    {
        var excess = IsVertical ? _verticalRatio - ratio : ratio - normalRatio;
        if (excess < 0)
            return;
        var inset = excess / perRatio * perAddWidth + normalChange;
        foreach (var item in childRect)
            Inset(item, IsVertical ? new Vector2(0, inset) : new Vector2(inset, 0));
        if (excess == 0)
            return;
        foreach (var group in _SuperRetinaRectTransformGroup)
        foreach (var item in group.childRect)
            item?.LocalScale = group.vectorScale;
        foreach (var group in _SuperRetinaRectTransformVectorGroup)
        foreach (var item in group.childRect)
            item?.AnchoredPosition3D += group.vectorScale;
    }
}
