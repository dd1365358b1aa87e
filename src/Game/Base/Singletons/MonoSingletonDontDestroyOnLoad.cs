/// <summary>A manager that outlives its scene and is told of every scene change. A copy that a later scene brings destroys itself.</summary>
public abstract class MonoSingletonDontDestroyOnLoad<T> : MonoSingletonBase where T : MonoSingletonDontDestroyOnLoad<T>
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
        World.Scenes.Unloaded.Add(SceneUnloaded);
        Single<T>.Take((T)this);
        Owner.Name += "DT";
        World.Scenes.Keep(Owner);
    }

    protected override void Destroyed()
    {
        if (Instance != this) return;
        Single<T>.Free();
        World.Scenes.Unloaded.Remove(SceneUnloaded);
        World.Scenes.Loaded.Remove(Sceneloaded);
    }

    protected virtual void SceneUnloaded(Scene scene) { }

    protected virtual void Sceneloaded(Scene scene, LoadMode mode) { }
}
