/// <summary>A manager that outlives its scene and is told of every scene change. A copy that a later scene brings destroys itself.</summary>
public abstract class MonoSingletonDontDestroyOnLoad<T> : MonoSingletonBase
    where T : MonoSingletonDontDestroyOnLoad<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created()
    {
        if (IsExist())
        {
            Owner.DestroyNow();
            return;
        }

        World.Scenes.Loaded.Add(Sceneloaded);
        Single<T>.TakeForGood((T)this, SceneUnloaded);
    }

    protected override void Destroyed()
    {
        Single<T>.GiveUp((T)this, SceneUnloaded);
        World.Scenes.Loaded.Remove(Sceneloaded);
    }

    protected virtual void SceneUnloaded(Scene scene) { }

    protected virtual void Sceneloaded(Scene scene, LoadMode mode) { }
}
