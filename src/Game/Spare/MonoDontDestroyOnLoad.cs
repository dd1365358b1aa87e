public abstract class MonoDontDestroyOnLoadBase : Component;

/// <summary>A manager that outlives its scene. A second one says so in the log and lives on unregistered.</summary>
public abstract class MonoDontDestroyOnLoad<T> : MonoDontDestroyOnLoadBase
    where T : MonoDontDestroyOnLoad<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created()
    {
        if (Single<T>.TakeOrSay((T)this))
            World.Scenes.Keep(Owner);
    }

    protected override void Destroyed() => Single<T>.Free();
}
