/// <summary>
/// A manager that outlives its scene. A copy that a later scene brings stays, and carries that scene's listeners: what
/// the survivor raises reaches them through the copy.
/// </summary>
public abstract class MonoSingletonDontDestroy<T> : MonoSingletonBase
    where T : MonoSingletonDontDestroy<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created()
    {
        if (IsExist())
            UpdateEvent();
        else
            Single<T>.TakeForGood((T)this, SceneUnloaded);
    }

    protected override void Destroyed() => Single<T>.GiveUp((T)this, SceneUnloaded);

    protected virtual void SceneUnloaded(Scene scene) { }

    /// <summary>Drops what code added to the survivor's events, so that nothing of an unloaded scene stays behind.</summary>
    public void RemoveAllInvoke() => SurvivorEvents.RemoveAll(Instance);

    protected void UpdateEvent() => SurvivorEvents.Rebind(Instance, copyOn: Owner);
}
