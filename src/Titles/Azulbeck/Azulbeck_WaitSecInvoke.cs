/// <summary>Passes a call on a while later.</summary>
public sealed class Azulbeck_WaitSecInvoke : Component
{
    public float _WatiForSec;

    public readonly SceneEvent _OnStart = new();

    public void Play() => Run(Wait.Seconds(_WatiForSec).Then(_OnStart.Raise));
}

/// <summary>A figure that moves begins anew whenever it is seen again, with all its pictures painted.</summary>
public sealed class Azulbeck_SkeletonAnimatorReload : SkeletonReload
{
    public void SkeletonReload() => ReloadAnimator();

    protected override void Shown() => SkeletonReload();
}

/// <summary>Begins a figure anew that stands still.</summary>
public sealed class Azulbeck_SkeletonGraphicReload : SkeletonReload
{
    public void SkeletonReload() => ReloadGraphic();

    protected override void Shown() => SkeletonReload();
}
