/// <summary>Scales objects with the width of the screen, or with an upright one's height.</summary>
public sealed class ResolutionCanvasRatio : CanvasRatio
{
    public SceneObject[] _objects = [];

    /// <summary>The size of the screen at which the objects keep their own.</summary>
    public int _basicRatio = 720;

    protected override IEnumerable<SceneObject?> Members => _objects;

    protected override IEnumerator<Wait> Settled()
    {
        yield break;
    }

    protected override void Adapt(float ratio)
    {
        var scale = (IsVertical ? canvasRect!.Size.Y : canvasRect!.Size.X) / _basicRatio;
        foreach (var item in _objects)
            item.LocalScale *= new Vector3(scale, scale, 1);
    }
}
