// What no scene uses today, ready for new ones.

/// <summary>Puts a thing into the middle of the screen, or of something else.</summary>
public sealed class UITransScript : Component
{
    public SceneObject? _screenCenterTrans;

    public void SetTransform(SceneObject target) => Owner.Position = (_screenCenterTrans ?? target).Position;

    public void SetToScreenCenterTransform()
    {
        if (_screenCenterTrans is not { } middle)
            return;
        (Owner.Rotation, Owner.Position) = (middle.Rotation, middle.Position);
    }

    public void SetToScreenCenterTransformRotationOnly()
    {
        if (_screenCenterTrans is { } middle)
            Owner.Rotation = middle.Rotation;
    }
}

/// <summary>Writes down what lies on a layer.</summary>
public sealed class LayerFinder : Component
{
    public int Layer;

    /// <summary>Where to look; its own object where it isn't set.</summary>
    public SceneObject? Root;

    public void GetObjectsInLayer() => GetObjectsInLayer(Root ?? Owner, Layer);

    public static void GetObjectsInLayer(SceneObject root, int layer)
    {
        foreach (var group in root.FindAll<Group>(hiddenToo: true))
            if (group.Layer == layer)
                Debug.LogFormat("layer {0}: {1}", layer, group.Owner.Name);
    }
}
