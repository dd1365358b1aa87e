/// <summary>Sends an object from here to a target.</summary>
public sealed class FlyObjectCreator : Component
{
    /// <summary>Where the object begins, and what it belongs to.</summary>
    public SceneObject? rect;

    public SceneObject? targetTransform;

    /// <summary>Builds the object; it flies if it has a <see cref="FlyToTargetPosCtrl"/>.</summary>
    public Recipe? obj;

    public readonly SceneEvent OnEndEvent = new();

    public void CreatorObject()
    {
        var item = rect!.Child("Flying", obj!);
        item.Position = rect.Position;
        item.Get<FlyToTargetPosCtrl>()?.Initialize(targetTransform, OnEndEvent.Raise);
    }
}

/// <summary>Nears its target by the same share of the way in each frame, and is gone when it is there.</summary>
public sealed class FlyToTargetPosCtrl : Component, IFrame
{
    const float Arrived = 0.1f;

    public float speed = 0.2f;
    public SceneObject? targetTransform;
    public Action? callBackAction;

    public void Initialize(SceneObject? target, Action? callBack) => (targetTransform, callBackAction) = (target, callBack);

    public void EachFrame()
    {
        if (targetTransform is null)
            return;
        if (targetTransform.Exists() && Vector3.Distance(Owner.Position, targetTransform.Position) >= Arrived)
        {
            Owner.Position = Vector3.Lerp(Owner.Position, targetTransform.Position, Math.Clamp(speed, 0, 1));
            return;
        }

        targetTransform = null;
        callBackAction?.Invoke();
        Owner.DestroyNow();
    }
}
