/// <summary>Shades an edge of a row of content as long as there is more beyond it.</summary>
public sealed class ScrollRectExpansion : Component, IFrame
{
    public Image? RightBlackCloud;
    public Image? LeftBlackCloud;
    public float CloudFadeInOutDuration = 0.4f;
    public SceneObject? CloudRootParent;
    public SceneObject? ChildRoot;

    /// <summary>How far the content must have gone to the left.</summary>
    public float LeftGate;

    readonly RoutineSlot LeftCoroutine,
        RightCoroutine;

    public ScrollRectExpansion() => (LeftCoroutine, RightCoroutine) = (new(this), new(this));

    public void EachFrame()
    {
        if (CloudRootParent is null || ChildRoot is null || ChildRoot.Size.X == 0)
            return;
        var moved = -ChildRoot.AnchoredPosition.X;
        var (right, left) = (ChildRoot.Size.X > CloudRootParent.Size.X + moved + 0.5f ? 1 : 0, moved >= LeftGate ? 1 : 0);
        if (RightBlackCloud is { } onRight && onRight.Alpha != right)
            RightImageFade(onRight, right);
        if (LeftBlackCloud is { } onLeft && onLeft.Alpha != left)
            LeftImageFade(onLeft, left);
    }

    /// <summary>A fade that has begun is not cut short.</summary>
    public void LeftImageFade(Image image, float destination) => LeftCoroutine.Start(Fade(image, destination));

    public void RightImageFade(Image image, float destination) => RightCoroutine.Start(Fade(image, destination));

    IEnumerator<Wait> Fade(Image image, float destination)
    {
        var origin = image.Alpha;
        for (double elapsed = 0; elapsed < CloudFadeInOutDuration; elapsed += Clock.Delta)
        {
            image.Alpha = origin + (destination - origin) * (float)(elapsed / CloudFadeInOutDuration);
            yield return Wait.Frame;
        }

        image.Alpha = destination;
    }
}
