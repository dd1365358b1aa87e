/// <summary>Makes objects of a template where it stands. The last one ends with it.</summary>
public sealed class GameObjectCreator : Component
{
    /// <summary>Where they appear; the own object, where no other is named.</summary>
    public SceneObject Rect
    {
        get => field ??= Owner;
        init;
    }

    public readonly TransformEvent _OnGameObjectEvent = new();

    SceneObject? _obj;

    public void CreatorObject(Recipe template)
    {
        CreatorObjectWithRoot(template, Rect);
        _OnGameObjectEvent.Raise(_obj!);
    }

    public void CreatorObjectWithRoot(Recipe template, SceneObject root)
    {
        _obj = root.Child("Copy", template);
        (_obj.Position, _obj.Rotation) = (Rect.Position, Rect.Rotation);
    }

    protected override void Destroyed()
    {
        if (_obj.Exists())
            _obj!.Destroy();
    }
}
