/// <summary>Has a figure begin anew: its pictures are painted before it is seen, and it moves from its first moment.</summary>
public class SkeletonReload : Component
{
    /// <summary>A figure that stands still, or is moved by others.</summary>
    public SceneObject? _skeletonGraphic;

    public StateMachine? _skeletonAnimator;

    public void ReloadAnimator()
    {
        if (_skeletonAnimator is not { } figure)
            return;
        Reload(figure.Owner);
        figure.Play(figure.State().Name);
        figure.Advance(0);
    }

    public void ReloadGraphic()
    {
        if (_skeletonGraphic is { } figure)
            Reload(figure);
    }

    public static void Reload(SceneObject figure)
    {
        if (SkeletonDataAssetIsValid(figure))
            Sprite.Prepare(PicturesOf(figure));
    }

    /// <summary>There is something to paint.</summary>
    public static bool SkeletonDataAssetIsValid(SceneObject figure) => PicturesOf(figure).Length > 0;

    static Sprite[] PicturesOf(SceneObject figure) =>
        [.. figure.FindAll<Image>(hiddenToo: true).Select(static image => image.Sprite).OfType<Sprite>().Distinct()];
}
