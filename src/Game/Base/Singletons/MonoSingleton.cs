public abstract class MonoSingletonBase : Component;

/// <summary>
/// A manager of which a scene has one. The first registers itself; a second one says so in the log and lives on
/// unregistered.
/// </summary>
public abstract class MonoSingleton<T> : MonoSingletonBase
    where T : MonoSingleton<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created() => Single<T>.TakeOrSay((T)this);

    protected override void Destroyed() => Single<T>.Free();
}

/// <summary>The base for managers that belong to one game.</summary>
public abstract class GameBaseProxy<T> : MonoSingleton<T>
    where T : GameBaseProxy<T>;
