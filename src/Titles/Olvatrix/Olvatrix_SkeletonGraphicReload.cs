/// <summary>Has what stands still painted anew, when the scene is about to show it.</summary>
public sealed class Olvatrix_SkeletonGraphicReload : SkeletonReload
{
    public void SkeletonReload() => ReloadGraphic();
}
