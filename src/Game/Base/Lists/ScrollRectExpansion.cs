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

    public void EachFrame()
    {
        if (CloudRootParent is null || ChildRoot is null || ChildRoot.Size.X == 0)
            return;
        var moved = -ChildRoot.AnchoredPosition.X;
        Fade(RightBlackCloud, ChildRoot.Size.X > CloudRootParent.Size.X + moved + 0.5f);
        Fade(LeftBlackCloud, moved >= LeftGate);
    }

    void Fade(Image? cloud, bool shown)
    {
        if (cloud is null)
            return;
        var step = CloudFadeInOutDuration > 0 ? (float)Clock.Delta / CloudFadeInOutDuration : 1;
        var alpha = Math.Clamp(cloud.Alpha + (shown ? step : -step), 0, 1);
        if (alpha != cloud.Alpha)
            cloud.Alpha = alpha;
    }
}
